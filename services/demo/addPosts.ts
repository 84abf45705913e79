/*
 * Writes the posts of two feeds from one list of captions, going back in time by nine hours a
 * step. Each step settles an author and a picture, then adds a row to the first feed, to the
 * second or to both, with comments drawn from shared answers. The products linked to a post are
 * found by comparing picture names, so people and products must have been added before. Authors
 * are matched to their faces by id, which needs user ids that count from 1 in the order of the
 * people list.
 */
import { tables } from '../../app/definition/tables';
import type { ImageFile } from '../../lib/types';
import { DAYS, getTimeAgo, HOURS, type Chooser } from './createChooser';
import type { Collector } from './createCollector';
import { people as faces } from './people';
import type { ColorName } from './pictures/colors';

const captions = [
  'Sunday uniform: linen, coffee and absolutely no plans.',
  'Finally found a coat that survives both the rain and my dog.',
  'Wore this to a wedding and danced until the shoes gave up. They did not.',
  'First day at the new job. Wish me luck!',
  'Thrifted jacket, new tee. Who says that you need to choose?',
  'Polka dots make every Monday a little better.',
  'Packing for two weeks with hand luggage only. Challenge accepted.',
  'My grandmother had a bag just like this one.',
  'The colour of the year is whatever makes you smile.',
  'Autumn can come. I have scarves.',
  'Three ways to wear one skirt. Which is your favourite?',
  'Market day. The tomatoes match, and that was not even planned.',
  'I said one pair of sneakers. I lied.',
  'Beach bag checklist: towel, book, second book, snacks.',
  'Borrowed from my brother. Not giving it back.',
  'Golden hour and a good dress, that is all.',
  'Trying out stripes on stripes. Too much?',
  'Mended the hem myself and I am ridiculously proud.',
  'Rooftop evening in the softest blazer.',
  'This hat has seen four countries by now.',
  'Cosy season is officially open.',
  'Denim on denim, no regrets.',
  'Small wardrobe, big moods.',
  'Rainy day, bright umbrella.',
  'Date night look. He wore socks with fish on them. Keeper.',
  'Matching with my best friend by accident. Again.',
  'From the archive: last summer in Lisbon.',
  'New boots, who dis?',
  'If you need me, I am in the garden pretending to read.',
  'Office look for days when the air conditioning wins.',
  'Ironed it, wore it, spilled on it. A full day.',
];

const answers = [
  'Love this!',
  'Where is the bag from?',
  'That colour on you!',
  'Okay, now I need it too.',
  'The dog approves, I am sure.',
  'How does it fit? Should I size up?',
  'Stunning. Where was this taken?',
  'Saving this for later.',
  'You make it look so easy.',
  'I have the same one in green and live in it.',
  'Stripes on stripes forever!',
  'So good!',
  'Would this work for a winter wedding?',
  'Teach me how to pack like that.',
  'My favourite look of yours so far.',
  'The shoes! The shoes!',
  'I was on the fence, now I have ordered it. Thanks for that.',
  'Goals.',
];

/**
 * Each piece is written as garment, color and print with hyphens, the form that getShown builds
 * from a product's picture. Another spelling or order would stop the match, and the post would
 * link random products instead.
 */
const outfits = [
  ['dress-Forest-flowers', 'heels-Sand-plain', 'sunglasses-Black-plain', 'clutch-Mustard-plain'],
  ['coat-Camel-plain', 'boots-Black-plain', 'hat-Burgundy-plain', 'scarf-Grey-plain'],
  ['tee-Navy-stripes', 'jeans-Denim-plain', 'cap-Red-plain', 'sunglasses-Rust-plain'],
  ['blazer-Sage-plain', 'loafers-Camel-plain', 'watch-Grey-plain', 'briefcase-Black-plain'],
  ['swimsuit-Coral-plain', 'hat-Sand-plain', 'sunglasses-Teal-plain', 'sandals-Camel-plain'],
  ['skirt-Mustard-plain', 'ballerinas-Blush-plain', 'purse-Red-plain', 'sunglasses-Black-plain'],
  ['kimono-Plum-flowers', 'sandals-Black-plain', 'ring-Mustard-plain', 'clutch-Blush-plain'],
  ['shorts-Sand-plain', 'sneakers-Ivory-plain', 'cap-Navy-plain', 'backpack-Teal-plain'],
  ['shirt-Denim-checks', 'loafers-Rust-plain', 'watch-Navy-plain', 'umbrella-Plum-plain'],
  ['dress-Coral-flowers', 'flats-Sand-plain', 'hat-Ivory-plain', 'handbag-Camel-plain'],
];

const grounds: ColorName[] = ['Blush', 'Sky', 'Sage', 'Sand', 'Lilac', 'Mustard', 'Coral', 'Teal'];

/** Somebody in new clothes, or the clothes alone. */
export function getPostPicture(
  { getPicture }: Collector,
  { isLikely, pick }: Chooser,
  author: number,
  index: number,
): ImageFile {
  // Ids count from 1 and the list from 0, so author 1 has the first entry. Position 3 holds the
  // portrait: its ground first, then the face. An unknown author gets the fixed face at the end.
  const [ground, ...face] = faces[author - 1]?.[3] ?? ['Sand', 1, 1, 3];
  // About a third are selfies, which may also use the ground of the author's own portrait. The
  // others go through the outfits in turn: with ten of them, index 23 shows the fourth.
  return isLikely(0.35)
    ? getPicture('selfie', pick([ground, ...grounds]), ...face)
    : getPicture('outfit', pick(grounds), ...(outfits[index % outfits.length] ?? []));
}

/** The products that are to be seen in a picture: the names of both pictures tell their looks. */
const getShown = ({ getValue }: Collector, products: number[], { url }: ImageFile): number[] =>
  products.filter((id) => {
    // The url is read without a check, so every product passed in needs a picture. The list that
    // addProducts returns meets this, as it leaves out the box without one.
    const image = getValue(tables.product, id, 'image') as ImageFile;
    // Drops the first three dotted parts and the last, and joins the rest: dress, Forest and
    // flowers become dress-Forest-flowers. The dots around it make sure that a whole part of the
    // other name matches, not a piece of a longer one.
    return url.includes(`.${image.url.split('.').slice(3, -1).join('-')}.`);
  });

/** The posts of both feeds with their comments, likes and linked products. */
export function addPosts(
  collector: Collector,
  chooser: Chooser,
  people: number[],
  products: number[],
): void {
  const { add } = collector;
  const { between, isLikely, pick, pickOther, pickSome } = chooser;
  // Everybody gets a turn; the demo account has several, and the last one writes below.
  const [demo = 0, ...waiting] = people.slice(0, -1);

  // The 31 captions are followed by the first 24 again, in reverse, which makes 55 steps. The
  // second part starts at index 31 with the 24th caption and ends with the first one.
  for (const [index, caption] of [...captions, ...captions.slice(0, 24).reverse()].entries()) {
    // The lowest index is the newest: index 0 is nine hours old, index 54 is 495 hours, nearly
    // three weeks.
    const age = (index + 1) * 9 * HOURS;
    // The demo account writes at 0, 11, 22, 33 and 44, and nobody leaves the queue on those turns.
    // Once the queue is empty, authors are drawn at random.
    const author = index % 11 === 0 ? demo : (waiting.shift() ?? pick(people));
    const image = getPostPicture(collector, chooser, author, index);
    const isOnBothFeeds = index % 3 === 0;
    // The first feed takes each caption once. The second takes every third of these, with the same
    // author and picture, and all the repeated ones: 11 and 24, so 35 posts.
    if (index < captions.length) {
      const picked = pickSome(products, between(1, 4));
      const shown = getShown(collector, products, image);
      // Products seen in the picture go first; the random ones only step in when there are none.
      // The post has four fields with one product each, so a fifth match is dropped, and missing
      // ones leave an empty list.
      const [first = 0, ...others] = shown.length > 0 ? shown : picked;
      const post = add(tables.post, {
        caption,
        image,
        author,
        time: getTimeAgo(age),
        createdAt: getTimeAgo(age),
        likedBy: pickSome(people, between(0, 18)),
        savedBy: pickSome(people, between(0, 4)),
        linkedProducts1: [first],
        linkedProducts2: others.slice(0, 1),
        linkedProducts3: others.slice(1, 2),
        linkedProducts4: others.slice(2, 3),
      });
      for (const content of pickSome(answers, between(0, 6))) {
        // The post's age is the upper limit, so that no comment is older than what it answers.
        const time = getTimeAgo(between(1, age));
        const likedBy = pickSome(people, between(0, 4));
        add(tables.comments, {
          content,
          time,
          createdAt: time,
          post,
          author: pickOther(people, author),
          likedBy,
        });
      }
    }
    // Tests the index again rather than using else, because a post on both feeds has to pass
    // through both blocks.
    if (index >= captions.length || isOnBothFeeds) {
      const post = add(tables.feedPosts, {
        text: caption,
        image: isLikely(0.85) ? image : null,
        author,
        createdAt: getTimeAgo(age),
        likedBy: pickSome(people, between(0, 15)),
        bookmarkedBy: pickSome(people, between(0, 5)),
      });
      // These comments are drawn separately, so a post that is on both feeds has a different
      // conversation on each.
      for (const text of pickSome(answers, between(0, 5))) {
        const createdAt = getTimeAgo(between(1, age));
        add(tables.feedComments, { text, createdAt, post, author: pickOther(people, author) });
      }
    }
  }

  // A post at the limits of what a page has to bear.
  add(tables.post, {
    caption: `No picture, but a lot to say. ${captions.join(' ')}`,
    author: people.at(-1),
    time: getTimeAgo(90 * DAYS),
    createdAt: getTimeAgo(90 * DAYS),
    likedBy: people,
  });
}
