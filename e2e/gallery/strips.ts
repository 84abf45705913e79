/*
 * Builds two screens: strips of chips, avatars and pictures that scroll sideways, and image
 * sliders. Common cases go through builders such as chipList and imageSlider, while libraryPart
 * passes raw props for looks that need more settings. Most strips share one list of products, so
 * differences between them come from the props and not from the records. Samples for absent
 * pictures bind the image to a field that is no picture.
 */
import { go } from '../../app/builder/actions';
import { includes } from '../../app/builder/conditions';
import { imageSlider, libraryPart } from '../../app/builder/library';
import { avatarList, chipList, horizontalImageList } from '../../app/builder/libraryLists';
import { all } from '../../app/builder/lists';
import { inset, wide } from '../../app/builder/parts';
import { currency, row } from '../../app/builder/values';
import { product, productTags, subcategories } from '../../app/definition/tables/products';
import { sliderImages } from '../../app/definition/tables/storefront';
import { caption, longText, MATERIAL, oddProducts, page, save } from './page';

/**
 * The limit keeps these strips at 8 records or fewer, and the same query object is handed to
 * several samples.
 */
const some = all(product, { limit: 8 });
/**
 * Ends with the product's own name, so the long titles still differ from one another. The binding
 * needs a product row and would not fit the lists of tags or subcategories.
 */
const longName = [longText, ' ', row(product.name)];

/**
 * The builders call their source records, while the raw components call it imageList and their
 * press action clickActions, so props cannot be moved from one kind to the other unchanged. In
 * 'lines' the '\n' puts the price on a second line of the same title. The overlay of 'tinted' is
 * written as three spreads without a shared key; they merge into one flat object, and their order
 * has no effect. 'overlaid' and 'tinted' give their corner button its own action, save, next to
 * the go('home') of the picture.
 */
const strips = page('categoryPage', 'Rows that scroll sideways', [
  caption('Chips; small ones with a frame and an icon'),
  chipList('chips', wide(44), {
    records: all(productTags),
    title: row(productTags.tag),
    onPress: go('home'),
  }),
  libraryPart(MATERIAL, 'ChipList', 'frames', wide(28), {
    variableHeight: true,
    imageList: some,
    clickActions: save,
    text: { title: row(product.name) },
    image: { enabled: true, image: row(product.image), imageRounding: 10 },
    rightIcon: { enabled: true, icon: 'cancel', iconColor: '#757575' },
    chipStyles: {
      backgroundColor: '#ffffff',
      border: true,
      borderColor: '#c9c5c0',
      borderWidth: 1,
      chipSize: 28,
      rounding: 14,
    },
    imageSpacing: 8,
  }),
  caption('With a picture, a long name and a second line'),
  chipList('lines', wide(44), {
    records: oddProducts(),
    title: [row(product.name), '\n', currency(row(product.price))],
    image: row(product.image),
    onPress: go('home'),
  }),
  caption('Avatars; without pictures and with long names'),
  avatarList('avatars', wide(104), {
    records: all(subcategories),
    image: row(subcategories.image),
    title: row(subcategories.name),
    onPress: go('home'),
  }),
  avatarList('oddAvatars', inset(104), {
    records: some,
    image: row(product.percentOff),
    title: longName,
    onPress: go('home'),
  }),
  caption('Pictures; without pictures and with long names'),
  horizontalImageList('pictures', wide(190), {
    records: some,
    image: row(product.image),
    title: row(product.name),
    onPress: go('home'),
  }),
  libraryPart(MATERIAL, 'HorizontalImageList', 'overlaid', wide(180), {
    variableHeight: true,
    imageList: some,
    image: row(product.image),
    clickActions: go('home'),
    imageChild: { imageSize: 180, imageRounding: 4, shadow: true, shape: 0 },
    imageOverlay: {
      enabled: true,
      textSwitch: true,
      textPos: 0,
      title: longName,
      subtitle: row(product.description),
      tr: true,
      trIcon: 'more-vert',
      trAction: save,
    },
    imageSpacing: 11,
  }),
  libraryPart(MATERIAL, 'HorizontalImageList', 'tinted', wide(230), {
    variableHeight: true,
    imageList: some,
    image: row(product.image),
    clickActions: go('home'),
    imageChild: { imageSize: 150, imageRounding: 4 },
    imageOverlay: {
      ...{ enabled: true, backgroundEffect: 1, backgroundColor: 'rgba(60, 20, 40, 0.5)' },
      ...{ textSwitch: true, textPos: 1, title: 'New', subtitle: 'today', subtitlePosition: 'row' },
      ...{ br: true, brIcon: 'favorite', brAction: save },
    },
    bottomBarText: {
      enabled: true,
      bbTitle: row(product.name),
      bbSubtitle: currency(row(product.price)),
      bbSubtitlePos: 'above',
    },
    bottomBarButtons: { enabled: true, text: 'Add', icon: 'add', onPress: save },
  }),
  horizontalImageList('odd', wide(190), {
    records: some,
    image: row(product.percentOff),
    title: longName,
    shape: 1,
    size: 90,
  }),
]);

/**
 * Picks the slider images whose code contains 1133 anywhere, so a new code with those digits would
 * join them. Only the source is set here; the slider that spreads this has to name the image field
 * itself.
 */
const banners = { images: all(sliderImages, { where: [includes(sliderImages.code, '1133')] }) };

/**
 * 'moving' is the only slider that advances without a touch, and 'counter' the only one with an
 * action on its pictures. 'missing' binds its image to percentOff, so its three slides have no
 * picture, and it uses the raw component to set the position and colors of the dots and the ground
 * of the arrows.
 */
const sliders = page('shopHome', 'Image slider', [
  caption('Dots on the pictures, moving on by itself'),
  imageSlider('moving', wide(180), { ...banners, image: row(sliderImages.image), autoplay: 3 }),
  caption('Counter and arrows'),
  imageSlider('counter', wide(280), {
    images: some,
    image: row(product.image),
    action: go('home'),
    counter: true,
  }),
  caption('Dots below; pictures are missing'),
  libraryPart('image-slider', 'ImageSlider', 'missing', wide(180), {
    images: all(product, { limit: 3 }),
    image: row(product.percentOff),
    dots: { enabled: true, position: 'outside', activeColor: '#040404', inactiveColor: '#c9c5c0' },
    arrows: { enabled: true, enableBackground: true, backgroundColor: '#ffffff', iconSize: 24 },
  }),
]);

export const rows = [strips, sliders];
