/*
 * Builds three gallery screens: pictures and videos, zoom and stars, and long or formatted texts.
 * Ordinary samples stand beside ones whose source cannot be loaded or whose content is too large,
 * so that placeholders and failures can be seen too. Two small helpers make the video and web view
 * parts by hand as plain objects; the rest comes from builders or from libraryPart. Samples that
 * use row() are wrapped in a list, which supplies the record they read.
 */
import {
  imageZoom,
  libraryPart,
  markdown,
  qrCode,
  starInput,
  starRating,
} from '../../app/builder/library';
import { all } from '../../app/builder/lists';
import {
  at,
  group,
  image,
  inset,
  label,
  list,
  wide,
  type Box,
  type Part,
} from '../../app/builder/parts';
import { me, row, typed, withPlaceholder } from '../../app/builder/values';
import { images } from '../../app/definition/images';
import { product, productTags, review } from '../../app/definition/tables/products';
import { users } from '../../app/definition/tables/users';
import { objectTypes } from '../../lib/platformConstants';
import { clip } from './clip';
import { caption, longText, oddPeople, page, withAttributes } from './page';

/**
 * The caller's attributes are spread last, so they can replace the defaults: the 'missing' sample
 * overrides videoURL this way, while 'tap', 'plays' and 'bare' keep the clip.
 */
const video = (name: string, box: Box, attributes: object): Part => ({
  type: objectTypes.VIDEO,
  name,
  box,
  attributes: { videoType: 'url', videoURL: clip, borderRadius: 8, ...attributes },
});

/**
 * The name goes into both the part and its attributes. The uri is passed on unchanged, so a data:
 * address works and the sample needs no server.
 */
const web = (name: string, box: Box, uri: string): Part => ({
  type: objectTypes.WEB_VIEW,
  name,
  box,
  attributes: { name, uri },
});

/**
 * Four columns start 73 apart and are 64 wide, which leaves gaps of 9; the last is a list from 219
 * to 358 that holds two pictures. Both read the same field of the same person, once bare and once
 * with a placeholder, so the difference comes from withPlaceholder alone. For 'named',
 * withAttributes lays an address over what the image builder has set, and the label gives it a
 * text that 'unnamed' lacks.
 */
const pictures = page('productPage', 'Pictures and videos', [
  caption('The app’s own, a whole one, a field; a missing one, its placeholder'),
  group('images', inset(64), [
    image('own', at(0, 0, 64, 64), images.forumTile, { borderRadius: 32 }),
    image('whole', at(73, 0, 64, 64), images.thankYou, {
      imageResize: 'contain',
      borderWidth: 1,
      borderColor: '#c9c5c0',
      borderRadius: 8,
    }),
    image('field', at(146, 0, 64, 64), me(users.profilePicture), { borderRadius: 8 }),
    list('missing', at(219, 0, 139, 64), oddPeople(1), [
      image('nothing', at(0, 0, 64, 64), row(users.profilePicture), { backgroundColor: '#f4f2ef' }),
      image(
        'placeholder',
        at(73, 0, 64, 64),
        withPlaceholder(row(users.profilePicture), images.avatarPlaceholder),
      ),
    ]),
  ]),
  caption('Pictures that do not load'),
  group('broken', inset(64), [
    withAttributes(
      image('named', at(0, 0, 64, 64), '', {
        backgroundColor: '#f4f2ef',
        accessibilityLabel: 'A dress',
      }),
      { imageType: 'url', imageURL: '/images/nothing.png' },
    ),
    image('unnamed', at(73, 0, 64, 64), 'nothing.png', { backgroundColor: '#f4f2ef' }),
  ]),
  caption('Videos: waits for a tap, plays by itself, does not exist'),
  video('tap', inset(150), {
    videoAutoPlay: false,
    imageType: 'uploaded',
    filename1x: images.welcomePhoto,
  }),
  group('others', inset(100), [
    video('plays', at(0, 0, 171, 100), {
      videoAutoPlay: true,
      videoLoop: true,
      videoControls: false,
    }),
    video('missing', at(187, 0, 171, 100), {
      videoURL: '',
      videoAutoPlay: true,
      videoBinding: {
        options: { placeholderImageEnabled: true, placeholderImage: images.productPlaceholder },
      },
    }),
  ]),
  video('bare', inset(100), { videoAutoPlay: false, backgroundColor: '#f4f2ef' }),
  caption('Web view'),
  web('A page', inset(120), 'data:text/html,<h1>A page</h1><p>from elsewhere'),
]);

/**
 * The zoomable image and the average each sit in a list limited to one record, because row() needs
 * a record to read from. The last label reads the star input through typed('mine'), so that name
 * and the name of the input have to change together.
 */
const zoom = page('zoomIn', 'Zoomable image', [
  list('one', wide(400), all(product, { limit: 1 }), [
    imageZoom('zoom', wide(400), row(product.image)),
  ]),
  caption('Stars: an average, nothing yet, to be set'),
  list('rated', inset(24), all(review, { limit: 1 }), [
    starRating('average', at(0, 0, 200, 24), row(review.rating), 22),
  ]),
  starRating('none', inset(24), me(users.counter1), 14),
  starInput('mine', at(16, 0, 220, 44)),
  label('set', inset(20), ['Stars set: ', typed('mine')]),
]);

/**
 * The empty strings become blank lines once joined, and they matter: they part the numbered list
 * from the bullets and keep the table from running on into the quote. In CommonMark a numbered
 * list may follow a paragraph without a blank line only if it starts at 1, as it does here. The
 * row of dashes is what makes the lines with bars a table.
 */
const article = [
  '# A heading',
  'A paragraph with **strong**, *slanted* and [linked](https://korve.example) words.',
  '1. First',
  '2. Second',
  '',
  '- A point',
  '- Another one, which is long enough to need a second line on any phone',
  '',
  '> Somebody said so.',
  '',
  '| Size | Chest |',
  '| --- | --- |',
  '| S | 88 cm |',
].join('\n');

/**
 * The picture is declared 800 by 200, wider than a phone, and its viewBox of 4 by 1 has the same
 * ratio, so scaling it evenly keeps the circles round. The drawing sits inside a src in double
 * quotes, so its own attributes have to use single ones. The line break within the link is plain
 * white space in HTML.
 */
const html = `<h2>A heading</h2><p>A paragraph with <b>strong</b> and <a href="https://korve.example">
linked</a> words.</p><ul><li>A point</li><li>Another one</li></ul><img width="800" height="200" src="data:image/svg+xml,<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 4 1'><circle r='1'/><circle cx='4' r='1'/></svg>"><iframe src="x"></iframe>`;

/**
 * The last QR code is meant to fail: longText has 86 characters, and 50 copies make 4300, while
 * the largest QR code holds 2953 bytes. Shortening longText or the repeat count could bring it
 * under that limit and turn the sample into an ordinary code. The text for 'more' is the same
 * sentence twice, so that there is something to fold away.
 */
const texts = page('productDescription', 'Texts', [
  markdown('markdown', inset(400), article),
  caption('HTML'),
  libraryPart('quenbrisk-html-renderer', 'QuenbriskHTMLRenderer', 'html', inset(260), {
    htmlContent: html,
    fontSize: 14,
    fontColor: '@text',
    scrollingView: 'true',
  }),
  caption('View more'),
  libraryPart('viewmorelib', 'Viewmore', 'more', inset(90), {
    variableHeight: true,
    text: `${longText}. ${longText}.`,
    viewMoreText: 'View more',
    viewLessText: 'View less',
  }),
  caption('Several choices'),
  libraryPart('multiselect-dropdown', 'MultiselectDropdown', 'tags', inset(48), {
    variableHeight: true,
    itemList: all(productTags),
    itemLabel: row(productTags.tag),
    stringOverrides: { search: 'Search', selectSomeItems: 'Select some items...' },
  }),
  caption('QR code'),
  qrCode('code', at(95, 0, 200, 200), me(users.email)),
  caption('A component that fails'),
  qrCode('broken', inset(60), longText.repeat(50)),
]);

export const media = [pictures, zoom, texts];
