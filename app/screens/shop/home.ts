/*
 * Declares the landing page as one value, built while the module loads: a header bar, a stack of
 * parts and a tab bar. Calls such as all(...) and row(...) say which records a part shows and
 * which of their fields fill it. Both image sliders draw on the same table and tell their pictures
 * apart by code, one with includes and one with equals, so a slide's code decides where it
 * appears. Taps leave through go(...): the bell puts logInFirst() ahead of it in its list, and a
 * tap in the grid at the bottom opens 'productPage'.
 */
import { go } from '../../builder/actions';
import { equals, includes, isMore, lacks } from '../../builder/conditions';
import { appBar, icon, imageSlider } from '../../builder/library';
import { avatarList, chipList } from '../../builder/libraryLists';
import { all, ascending, count } from '../../builder/lists';
import { at, group, inset, label, section, showIf, stack, wide } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { me, route, row } from '../../builder/values';
import { images } from '../../definition/images';
import { product, productTags, subcategories, wishlists } from '../../definition/tables/products';
import { sliderImages } from '../../definition/tables/storefront';
import { users } from '../../definition/tables/users';
import { tabBar } from '../shared/bars';
import { logInFirst } from '../shared/guestCard';
import { productGrid, recordAsSeen } from '../shared/products';
import { heading } from '../shared/texts';

/**
 * Both hearts beside 'Our Picks for You' share this condition, so they appear and vanish together.
 * It looks at the products on the user's wishlists, reached in two steps: users.wishlists first,
 * then wishlists.products.
 */
const isNotOnWishlist = lacks(me(users.wishlists, wishlists.products), route(product));
/**
 * At 18 the icon is smaller than its box of 24 by 24. The boxes start at 306 and 334, which leaves
 * 4 points between them and ends the row at 358, the width that the search bar has too.
 */
const smallHeart = { iconSize: 18, iconColor: '#c2a58f' };

/** The shop's landing page. */
export const home = screen('home', {
  header: [
    appBar('appBar', {
      logo: images.logoDark,
      right: [{ icon: 'notifications-none', action: [logInFirst(), go('notificationList')] }],
    }),
  ],
  body: stack(84, 20, [
    group('search', inset(48), [
      section(
        'bar',
        at(0, 0, 358, 44),
        { backgroundColor: '#f4f2ef', borderRadius: 22, accessibilityLabel: 'Search' },
        [
          icon('icon', at(8, 0, 44, 44), 'search', undefined, { iconColor: '#6b6762' }),
          label('text', at(52, 12, 200, 20), 'Search...', { fontSize: 15, color: '#6b6762' }),
        ],
        go('search', 'none'),
      ),
      showIf(
        isMore(count(me(users.likedProducts)), 0),
        icon('likes', at(306, 0, 44, 44), 'favorite-border', go('likedProducts'), {
          accessibilityLabel: 'Liked products',
        }),
      ),
    ]),
    imageSlider('banners', wide(230), {
      images: all(sliderImages, { where: [includes(sliderImages.code, '1133')] }),
      image: row(sliderImages.image),
      action: go('newCollection'),
      autoplay: 4,
    }),
    chipList('tags', wide(44), {
      records: all(productTags, { sort: ascending(productTags.sortNumber), limit: 8 }),
      title: row(productTags.tag),
      onPress: go('productTags'),
    }),
    group('categories', inset(32), [
      heading('title', 'Shop by Category', at(0, 0, 250, 28)),
      label(
        'more',
        at(270, 4, 88, 24),
        'See more',
        { fontSize: 14, fontWeight: '500', textAlignment: 'right' },
        go('category2', 'none'),
      ),
    ]),
    avatarList('subcategories', wide(104), {
      records: all(subcategories),
      image: row(subcategories.image),
      title: row(subcategories.name),
      onPress: go('subcategoryPage'),
    }),
    imageSlider('collection', wide(180), {
      images: all(sliderImages, { where: [equals(sliderImages.code, '2211')] }),
      image: row(sliderImages.image),
      action: go('specialCollection'),
    }),
    group('picks', inset(32), [
      heading('title', 'Our Picks for You', at(0, 0, 250, 28)),
      showIf(
        isNotOnWishlist,
        icon('heart1', at(306, 4, 24, 24), 'favorite', undefined, smallHeart),
      ),
      showIf(
        isNotOnWishlist,
        icon('heart2', at(334, 4, 24, 24), 'favorite', undefined, smallHeart),
      ),
    ]),
    productGrid('products', {
      products: all(product, { paged: true }),
      // The page must not wait for the record of the visit.
      onPress: [go('productPage'), recordAsSeen()],
    }),
  ]),
  footer: [tabBar({ active: 'home' })],
});
