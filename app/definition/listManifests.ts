/*
 * Describes the list components: the prop that holds the records, the settings that count for the
 * list as a whole, and the parts that belong to a single item. Whatever belongs to one item is
 * wrapped in `perItem`, whose first argument repeats the name of the component's 'list' prop,
 * `items` or `imageList`; rename one and the other must follow. Looks, search bar, header and
 * empty state stay outside that wrapper. The constants above the record are fragments that several
 * components share, so an edit to one of them changes more than one manifest.
 */
import type { ComponentManifest } from '../../lib/types';
import { child, perItem, props, text, toggle, type Kind, type Props } from './manifestParts';

/**
 * Spread into card buttons, card styles, the bottom bar of the image list and the background of
 * the simple list, so a key added here turns up in all four. It holds no switch for the part
 * itself: users add their own `enabled` or `background` beside it. Chips, avatars and the search
 * bar name their border props differently, which is why they spell them out instead of taking
 * this.
 */
const frame: Props = {
  backgroundColor: 'color',
  border: 'boolean',
  borderColor: 'color',
  borderSize: 'number',
  rounding: 'number',
  shadow: 'boolean',
};

/**
 * One object shared by all six lists: three name it directly, the other three get it through
 * `listParts`. Changing it in place for one list would change it for the others. It always stands
 * outside `perItem`, since it is shown when there is no item that it could belong to.
 */
const listEmptyState = child('listEmptyState', {
  title: 'text',
  subtitle: 'text',
  textTitleDisplay: 'text',
  emptyStateImageStatus: 'text',
  buttonType: 'text',
  buttonText: 'text',
  buttonIcon: 'icon',
  buttonPrimaryColor: 'color',
  buttonContrastColor: 'color',
  buttonBorderRadius: 'number',
  buttonShadow: 'boolean',
  buttonUpperCase: 'boolean',
});

/**
 * For the lists whose records are in `items`: cards, images and simple rows. The `imageList`
 * components take only the empty state and so have no search bar or header. As the empty state is
 * already the last entry here, a component that spreads this must not name `listEmptyState` again,
 * or it would have that part twice.
 */
const listParts = [
  child('searchBar', {
    enabled: 'boolean',
    placeholderText: 'text',
    placeholderTextColor: 'color',
    inputTextColor: 'color',
    backgroundColor: 'color',
    hasBorder: 'boolean',
    borderColor: 'color',
    borderSize: 'number',
    rounding: 'number',
    hasIcon: 'boolean',
    icon: 'icon',
    iconColor: 'color',
    notFoundText: 'text',
    customStyles: 'text',
  }),
  child('listHeader', { enabled: 'boolean', header: text(24, '600') }),
  listEmptyState,
];

/**
 * `background` switches the fill on or off, while `backgroundColor`, which comes with `frame`,
 * says what it is. The button has its own `onPress`, apart from the one of the card around it.
 */
const cardButton = (name: string) =>
  child(name, {
    enabled: 'boolean',
    text: text(13, '600'),
    background: 'boolean',
    ...frame,
    onPress: 'action',
  });

/**
 * Unlike the icons of the app bar, these take no `toggle` props: a card icon has one icon, one
 * colour and one action.
 */
const cardIcon = (name: string) =>
  child(name, { enabled: 'boolean', icon: 'icon', iconColor: 'color', onPress: 'action' });

/**
 * Four props for each of six places, 24 in all, as flat keys to spread into `imageOverlay`. The
 * digit of a second icon moves to the end of the key: 'tl' gives tl, tlIcon, tlIconColor and
 * tlAction, but 'tl2' gives tl2, tlIcon2, tlIconColor2 and tlAction2. That is what the two slices
 * are for, the first two letters and then the rest, which is empty for a place without a digit. A
 * new place must therefore start with a code of exactly two letters. The declared return type
 * keeps the entries as pairs of name and `Kind`; without it they would widen to string arrays.
 */
const overlayIcons = Object.fromEntries(
  ['tl', 'tl2', 'tr', 'bl', 'bl2', 'br'].flatMap((place): [string, Kind][] => [
    [place, 'boolean'],
    [`${place.slice(0, 2)}Icon${place.slice(2)}`, 'icon'],
    [`${place.slice(0, 2)}IconColor${place.slice(2)}`, 'color'],
    [`${place.slice(0, 2)}Action${place.slice(2)}`, 'action'],
  ]),
);

/** The lists of the material components. */
export const listManifests: Record<string, ComponentManifest> = {
  AvatarList: {
    displayName: 'Avatar List',
    props: [
      ...props({ imageList: 'list', imageSpacing: 'number' }),
      ...perItem('imageList', props({ image: 'image', avatarClickActions: 'action' })),
    ],
    childComponents: [
      child('imageChild', {
        imageSize: 'number',
        imageRounding: 'number',
        cropMenu: 'text',
        background: 'boolean',
        backgroundColor: 'color',
        borderBool: 'boolean',
        borderColor: 'color',
        borderSize: 'number',
      }),
      ...perItem('imageList', [
        child('textChild', { enabled: 'boolean', title: text(12, '500'), textPos: 'number' }),
      ]),
      listEmptyState,
    ],
  },
  CardList: {
    displayName: 'Card List',
    props: [
      ...props({ items: 'list', cardLayout: 'text', columnCount: 'number' }),
      ...perItem('items', props({ onPress: 'action' })),
    ],
    childComponents: [
      child('cardStyles', { background: 'boolean', ...frame }),
      ...perItem('items', [
        child('media', { enabled: 'boolean', image: 'image', position: 'text', shape: 'text' }),
        child('title', { enabled: 'boolean', text: text(15, '600') }),
        child('subtitle', { enabled: 'boolean', text: text(13, '400') }),
        child('body', { enabled: 'boolean', text: text(13, '400') }),
        ...['icon1', 'icon2'].map(cardIcon),
        ...['button1', 'button2'].map(cardButton),
      ]),
      ...listParts,
    ],
  },
  ChipList: {
    displayName: 'Chip List',
    props: [
      ...props({ imageList: 'list', imageSpacing: 'number' }),
      ...perItem('imageList', props({ clickActions: 'action' })),
    ],
    childComponents: [
      child('chipStyles', {
        backgroundColor: 'color',
        border: 'boolean',
        borderColor: 'color',
        borderWidth: 'number',
        chipSize: 'number',
        rounding: 'number',
        shadow: 'boolean',
      }),
      child('rightIcon', { enabled: 'boolean', icon: 'icon', iconColor: 'color' }),
      ...perItem('imageList', [
        child('text', { title: text(13, '500') }),
        child('image', { enabled: 'boolean', image: 'image', imageRounding: 'number' }),
      ]),
      listEmptyState,
    ],
  },
  HorizontalImageList: {
    displayName: 'Horizontal Image List',
    props: [
      ...props({ imageList: 'list', imageSpacing: 'number' }),
      ...perItem('imageList', props({ image: 'image', clickActions: 'action' })),
    ],
    childComponents: [
      child('imageChild', {
        imageSize: 'number',
        imageRounding: 'number',
        shadow: 'boolean',
        shape: 'number',
      }),
      child('bottomBarStyle', { enabled: 'boolean', ...frame }),
      ...perItem('imageList', [
        child('imageOverlay', {
          enabled: 'boolean',
          title: text(14, '600'),
          subtitle: text(12, '400'),
          subtitlePosition: 'text',
          textSwitch: 'boolean',
          textPos: 'number',
          backgroundEffect: 'number',
          backgroundColor: 'color',
          ...overlayIcons,
        }),
        child('bottomBarText', {
          enabled: 'boolean',
          bbTitle: text(12, '500'),
          bbSubtitle: text(12, '400'),
          bbSubtitlePos: 'text',
        }),
        child('bottomBarButtons', {
          enabled: 'boolean',
          text: 'text',
          icon: 'icon',
          color: 'color',
          onPress: 'action',
        }),
      ]),
      listEmptyState,
    ],
  },
  ImageList: {
    displayName: 'Image List',
    props: [
      ...props({ items: 'list', columnCount: 'number' }),
      ...perItem('items', props({ image: 'image', onPress: 'action' })),
    ],
    childComponents: [
      ...perItem('items', [
        child('title', {
          enabled: 'boolean',
          text: text(13, '600'),
          titleLineNum: 'number',
          subtitle: text(12, '400'),
          textPosition: 'text',
          subtitlePosition: 'text',
          backgroundEffect: 'text',
          backgroundColor: 'color',
          textColor: 'color',
        }),
        child('iconButton', {
          enabled: 'boolean',
          icon: 'icon',
          color: 'color',
          iconType: 'text',
          position: 'text',
          onPress: 'action',
          ...toggle,
        }),
      ]),
      child('imageStyles', { shape: 'text', rounding: 'number', shadow: 'boolean' }),
      ...listParts,
    ],
  },
  SimpleList: {
    displayName: 'Simple List',
    props: [
      ...props({ items: 'list', dividerType: 'text', dividerColor: 'color' }),
      ...perItem('items', props({ onPress: 'action' })),
    ],
    childComponents: [
      child('background', { enabled: 'boolean', ...frame }),
      ...perItem('items', [
        child('firstLine', { text: text(16, '500'), titleLineNum: 'number' }),
        child('secondLine', {
          enabled: 'boolean',
          text: text(14, '400'),
          subtitleLineNum: 'number',
        }),
        child('leftSection', {
          enabled: 'boolean',
          type: 'text',
          image: 'image',
          icon: 'icon',
          iconColor: 'color',
          onPress: 'action',
        }),
        child('rightSection', {
          enabled: 'boolean',
          iconType: 'text',
          icon: 'icon',
          iconColor: 'color',
          onPress: 'action',
          ...toggle,
        }),
      ]),
      ...listParts,
    ],
  },
};
