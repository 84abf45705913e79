import { go } from '../../builder/actions';
import { equals, includes, isMore, lacks } from '../../builder/conditions';
import { appBar, icon, imageSlider } from '../../builder/library';
import { avatarList, chipList } from '../../builder/libraryLists';
import { all, ascending, count } from '../../builder/lists';
import {
  around,
  at,
  column,
  inset,
  keepShape,
  label,
  section,
  showIf,
  stack,
  wide,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { colors, flushRight, fonts } from '../../builder/theme';
import { me, route, row } from '../../builder/values';
import { images } from '../../definition/images';
import { product, productTags, subcategories, wishlists } from '../../definition/tables/products';
import { sliderImages } from '../../definition/tables/storefront';
import { users } from '../../definition/tables/users';
import { tabBar } from '../shared/bars';
import { logInFirst } from '../shared/guestCard';
import { productGrid, recordAsSeen } from '../shared/products';
import { heading, textLink } from '../shared/texts';

const searchBar = around('search', [
  section(
    'bar',
    inset(44),
    { backgroundColor: colors.surface, borderRadius: 22, accessibilityLabel: 'Search' },
    [
      icon('icon', at(4, 0, 44, 44), 'search', undefined, { iconColor: colors.muted }),
      label('text', at(48, 11, 200, 22), 'Search...', { ...fonts.body, color: colors.muted }),
    ],
    go('search', 'none'),
  ),
  showIf(
    isMore(count(me(users.likedProducts)), 0),
    icon('likes', at(326, 0, 44, 44), 'favorite-border', go('likedProducts'), {
      accessibilityLabel: 'Liked products',
    }),
  ),
]);

const banners = imageSlider('banners', wide(230), {
  images: all(sliderImages, { where: [includes(sliderImages.code, '1133')] }),
  image: row(sliderImages.image),
  action: go('newCollection'),
  autoplay: 4,
});

const tags = chipList('tags', wide(44), {
  records: all(productTags, { sort: ascending(productTags.sortNumber), limit: 8 }),
  title: row(productTags.tag),
  onPress: go('productTags'),
});

const categories = column('categories', 4, [
  around('head', [
    heading('title', 'Shop by Category', at(16, 8, 250, 28)),
    textLink('more', at(286, 0, 88, 44), 'See more', go('category2', 'none'), flushRight),
  ]),
  avatarList('list', wide(104), {
    records: all(subcategories),
    image: row(subcategories.image),
    title: row(subcategories.name),
    onPress: go('subcategoryPage'),
  }),
]);

const collection = imageSlider('collection', wide(230), {
  images: all(sliderImages, { where: [equals(sliderImages.code, '2211')] }),
  image: row(sliderImages.image),
  action: go('specialCollection'),
});

const wishlistHeart = (name: string, x: number) =>
  showIf(
    lacks(me(users.wishlists, wishlists.products), route(product)),
    icon(name, at(x, 10, 24, 24), 'favorite', undefined, { iconSize: 18, iconColor: '#c2a58f' }),
  );

const picks = column('picks', 12, [
  around('head', [
    heading('title', 'Our Picks for You', at(16, 8, 250, 28)),
    wishlistHeart('firstHeart', 326),
    wishlistHeart('secondHeart', 350),
  ]),
  productGrid('list', {
    products: all(product, { paged: true }),
    // The page must not wait for the record of the visit.
    onPress: [go('productPage'), recordAsSeen()],
  }),
]);

/** The shop's landing page. */
export const home = screen('home', {
  header: [
    appBar('appBar', {
      logo: images.logoDark,
      right: [{ icon: 'notifications-none', action: [logInFirst(), go('notificationList')] }],
    }),
  ],
  body: stack(80, 16, [
    searchBar,
    keepShape(banners),
    tags,
    categories,
    keepShape(collection),
    picks,
  ]),
  footer: [tabBar({ active: 'home' })],
});
