/*
 * Builds two gallery screens, one with samples of the library's SimpleList and one with samples of
 * the builder's own lists. Most samples bind fields with row(), so what they show comes from the
 * records their list asks for. Presses either go to another screen or run the shared save action,
 * which is an update of the current user. The two arrays of parts pass through page, which stacks
 * them from top to bottom in the order written, so a caption has to stand right before the samples
 * it describes.
 */
import { go } from '../../app/builder/actions';
import { includes } from '../../app/builder/conditions';
import { libraryPart } from '../../app/builder/library';
import { simpleList } from '../../app/builder/libraryLists';
import { all, among, count } from '../../app/builder/lists';
import { at, image, inset, label, list, section, wide, type Part } from '../../app/builder/parts';
import { currency, me, row } from '../../app/builder/values';
import { categories, product, productColors } from '../../app/definition/tables/products';
import { users } from '../../app/definition/tables/users';
import { caption, longText, MATERIAL, oddPeople, oddProducts, page, save } from './page';

/**
 * The first two samples use the simpleList builder; the others hand props straight to the
 * component, which allows settings such as the toggle icon, the search bar and the empty state. In
 * 'toggles' the input asks whether the row's user is among those the current user follows. The
 * 'none' sample reaches its empty state only as long as no user's full name contains the text in
 * its filter.
 */
const simpleLists = page('search', 'Simple lists', [
  caption('Pictures and arrows; avatars and numbers; a search bar and a header'),
  simpleList('plain', wide(200), {
    records: all(users, { limit: 3 }),
    firstLine: row(users.fullName),
    secondLine: row(users.bio),
    image: row(users.profilePicture),
    onPress: go('home'),
  }),
  simpleList('counts', wide(120), {
    records: oddPeople(2),
    firstLine: row(users.username),
    secondLine: count(row(users.following)),
    avatar: { image: row(users.profilePicture), onPress: go('home') },
    button: { icon: 'remove-circle', action: save },
  }),
  libraryPart(MATERIAL, 'SimpleList', 'toggles', inset(200), {
    variableHeight: true,
    items: all(users, { limit: 4 }),
    firstLine: { text: row(users.fullName) },
    secondLine: { enabled: false },
    leftSection: { enabled: true, type: 'avatar', image: row(users.profilePicture), onPress: save },
    rightSection: {
      enabled: true,
      iconType: 'toggle',
      input: among(me(users.following), row(users)),
      activeIcon: 'bookmark',
      inactiveIcon: 'bookmark-border',
      activeColor: '#040404',
      inactiveColor: '#757575',
    },
    background: {
      enabled: true,
      backgroundColor: '#ffffff',
      border: true,
      borderColor: '#e0e0e0',
      rounding: 8,
    },
    searchBar: { enabled: true, hasIcon: true },
    listHeader: { enabled: true, header: 'People', styles: { header: { color: '#040404' } } },
  }),
  caption('Long texts, no pictures, an icon with its own action'),
  libraryPart(MATERIAL, 'SimpleList', 'odd', wide(200), {
    variableHeight: true,
    items: oddPeople(2),
    onPress: go('home'),
    firstLine: { text: row(users.fullName), titleLineNum: 2 },
    secondLine: { enabled: true, text: [longText, ' ', row(users.bio)], subtitleLineNum: 3 },
    leftSection: { enabled: true, type: 'image', image: row(users.profilePicture) },
    rightSection: { enabled: true, icon: 'remove-circle', iconColor: '#bb0000', onPress: save },
    dividerType: 'full',
  }),
  caption('Nothing found'),
  libraryPart(MATERIAL, 'SimpleList', 'none', inset(100), {
    variableHeight: true,
    items: all(users, { where: [includes(users.fullName, 'Nobody is called so')] }),
    firstLine: { text: row(users.fullName) },
    listEmptyState: {
      title: 'No Posts Yet',
      subtitle: 'Follow somebody to see what they wear.',
      textTitleDisplay: 'titleAndSubtitle',
      emptyStateImageStatus: 'default',
      buttonType: 'contained',
      buttonText: 'Find people',
    },
  }),
]);

/**
 * Shared by the nested, odd and paged lists, so a change here shows in three samples. The photo
 * fills 0 to 80, and the texts begin at 96, which leaves a gap of 16, and end at 96 + 262 = 358.
 * The price ends at 30 + 20 = 50, which leaves room for the colors that 'nested' adds from 56 to
 * 76 within the same height of 80.
 */
const productRow: Part[] = [
  image('photo', at(0, 0, 80, 80), row(product.image), { borderRadius: 6 }),
  label('name', at(96, 4, 262, 22), row(product.name), { fontSize: 16, fontWeight: '500' }),
  label('price', at(96, 30, 262, 20), currency(row(product.price))),
];

/**
 * Turns a finished list into a grid of three columns. The list's own attributes are spread first,
 * so its records, margin and action are kept while the three grid settings win over equal keys.
 * The part passed in is copied, not changed.
 */
const grid = (name: string, part: Part): Part => ({
  ...part,
  name,
  attributes: { ...part.attributes, listType: 'grid', columnCount: 3, masonry: false },
});

/**
 * The grid asks for at most 6 categories, which makes two rows of three. In 'nested' the inner
 * list takes its records from the colors of the outer row's product, so it has to stay inside that
 * list, and its label reads productColors instead of product. The 'paged' list sets no limit and
 * leaves it to paging how much is fetched.
 */
const lists = page('search3', 'Lists', [
  caption('A grid; its rows are as high as their highest cell'),
  grid(
    'grid',
    list(
      'grid',
      inset(120),
      all(categories, { limit: 6 }),
      [
        section('cell', at(0, 0, 114, 44), { backgroundColor: '#f4f2ef', borderRadius: 8 }, [
          label('name', at(8, 12, 98, 20), row(categories.name), { textAlignment: 'center' }),
        ]),
      ],
      { rowMargin: 8 },
      save,
    ),
  ),
  caption('Rows with a list in each'),
  list(
    'nested',
    inset(80),
    all(product, { limit: 2 }),
    [
      ...productRow,
      list('colors', at(96, 56, 262, 20), row(product.colors), [
        label('color', at(0, 0, 262, 20), row(productColors.name), { fontSize: 13 }),
      ]),
    ],
    { rowMargin: 16 },
  ),
  caption('Long names, huge prices, no pictures'),
  list('odd', inset(80), oddProducts(), productRow, { rowMargin: 16 }),
  caption('Page by page'),
  list('paged', inset(80), all(product, { paged: true }), productRow, { rowMargin: 16 }, save),
]);

export const rowLists = [simpleLists, lists];
