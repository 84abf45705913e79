/*
 * Fills the collector with the demo's forum: categories, the posts in them and the answers to
 * those. Titles and texts are fixed, while authors, ages, likes, linked products and the presence
 * of a picture come from the chooser. Control runs through three nested loops, and each level
 * hands its id to the one below: a category is added before its posts and a post before its
 * answers. Pictures are derived from the title, with the category's garment as the fallback.
 */
import { tables } from '../../app/definition/tables';
import { DAYS, getTimeAgo, HOURS, type Chooser } from './createChooser';
import type { Collector } from './createCollector';
import type { ColorName } from './pictures/colors';
import type { GarmentName } from './pictures/garments';

/** Topics of the forum with their pictures and the threads in them: title, text, answers. */
const threads: [
  category: string,
  picture: [ColorName, GarmentName, ColorName],
  posts: [title: string, content: string, ...answers: string[]][],
][] = [
  [
    'Style advice',
    ['Blush', 'dress', 'Plum'],
    [
      [
        'What do you wear to a garden wedding?',
        'The invitation says "festive but relaxed". It is in June, outdoors, on grass. Help!',
        'A midi dress and block heels. Stilettos sink in.',
        'Take a cardigan, evenings get chilly.',
        'Anything but white!',
      ],
      [
        'One bag for work and weekend?',
        'I would like to own just one good bag. Laptop has to fit, but it should not look like an office.',
        'The Gallery Handbag takes my 13-inch.',
        'Go for a backpack in leather. Never looked back.',
      ],
      [
        'How do you wear a skirt in winter?',
        'I have three that I love and they sleep in the closet from October on.',
        'Thick tights, chunky jumper, boots. Done.',
        'Two pairs of tights. Trust me.',
        'Wool skirts are warmer than jeans!',
      ],
      [
        'Colours for pale skin',
        'Beige makes me disappear. What works for you?',
        'Forest green and burgundy are magic.',
        'Try teal.',
      ],
    ],
  ],
  [
    'Fit and sizes',
    ['Sky', 'jeans', 'Denim'],
    [
      [
        'Do the Straight Leg Jeans stretch?',
        'I am between two sizes and cannot decide.',
        'They give about half a size after a week. Take the smaller one.',
        'Size up if you like them loose.',
      ],
      [
        'Long arms, short sleeves',
        'Every blazer ends above my wrists. Does anybody know a brand with tall sizes?',
        'Roll them up and call it a look.',
        'Field & Thread run long.',
      ],
      [
        'Boots for wide calves',
        'Looking for ankle boots that close without a fight.',
        'Chelsea boots! The elastic does the work.',
        'The Rainy Day Boots are quite roomy.',
        'A cobbler can widen them for little money.',
      ],
    ],
  ],
  [
    'Care and repair',
    ['Sage', 'scarf', 'Rust'],
    [
      [
        'Rescuing a shrunken jumper',
        'Hot wash. Wool. You know the story. Is there any hope?',
        'Soak it in lukewarm water with hair conditioner, then pull it gently into shape.',
        'Worked for me! Dry it flat.',
        'Otherwise it makes a lovely cushion.',
      ],
      [
        'Visible mending ideas',
        'My favourite jeans have a hole at the knee. Show me your patches!',
        'Sashiko stitching, white on blue.',
        'I embroidered a tiny snail on mine.',
      ],
      [
        'How often do you wash denim?',
        'Asking for a friend who never does.',
        'When they can stand by themselves.',
        'Every ten wears, cold and inside out.',
        'Airing them on the balcony does wonders.',
      ],
    ],
  ],
  [
    'Second hand',
    ['Mustard', 'coat', 'Olive'],
    [
      [
        'Best finds of the month',
        'I will start: a camel coat from the eighties for the price of two pizzas.',
        'A silk scarf, still in its box!',
        'Nothing yet, but I am not giving up.',
        'A pair of loafers in my size. Cried a little.',
      ],
      [
        'How to get rid of the cellar smell',
        'Washed it twice and it still smells of potatoes.',
        'A night in the freezer.',
        'Vinegar in the last rinse. The smell goes with the steam.',
      ],
    ],
  ],
  [
    'Travel',
    ['Coral', 'backpack', 'Teal'],
    [
      [
        'Ten days, one small backpack',
        'Portugal in May. What would you take?',
        'Two dresses, one pair of jeans, three tops, a cardigan.',
        'Wash in the sink and you need half.',
        'Leave room for shoes. There will be shoes.',
      ],
      [
        'Shoes for a city trip',
        'Twenty kilometres a day, and dinner afterwards.',
        'Cloud Runner Sneakers. My feet wrote you a thank-you card.',
        'Break them in before you go!',
      ],
    ],
  ],
  [
    'Off topic',
    ['Lilac', 'umbrella', 'Navy'],
    [
      [
        'What are you listening to while ironing?',
        'I need a podcast that lasts for seven shirts.',
        'Anything about shipwrecks.',
        'I bought non-iron shirts and a novel.',
      ],
      [
        'Introduce yourself',
        'New here? Say hello and tell us what you wear most.',
        'Hello! Running shoes, always.',
        'Hi! Black. Just black.',
        'Hello! I own eleven raincoats.',
        'Welcome, everyone!',
      ],
    ],
  ],
];

/**
 * Searched from top to bottom, and the first word found in a title wins. The search is
 * case-sensitive and also matches within longer words, so "Boots for wide calves" finds "Boots",
 * whereas "Do the Straight Leg Jeans stretch?" finds nothing, as the word listed for jeans is
 * "denim".
 */
const subjects: [word: string, garment: GarmentName][] = [
  ['bag', 'handbag'],
  ['sleeves', 'blazer'],
  ['Boots', 'boots'],
  ['denim', 'jeans'],
  ['Shoes', 'sneakers'],
  ['ironing', 'shirt'],
];

/** The forum, in which a post has one last liker. */
export function addForum(
  collector: Collector,
  { between, isLikely, pick, pickOther, pickSome }: Chooser,
  people: number[],
  products: number[],
): void {
  const { add, getPicture } = collector;
  for (const [name, [ground, garment, color], posts] of threads) {
    /** The garment that a title speaks of, or else that of the category. */
    const illustrate = (title: string) => {
      // For "One bag for work and weekend?" this finds the handbag; "Colours for pale skin"
      // matches no word and keeps the dress of its category.
      const shown = subjects.find(([word]) => title.includes(word))?.[1] ?? garment;
      // Ground and colour stay those of the category whatever the garment is, so the pictures of
      // one category look related: the handbag above is Plum on Blush, like the dress.
      return getPicture('product', ground, 'circle', shown, color, 'plain');
    };
    // None of the current category names contains a word from the subjects, so each category shows
    // its own garment. A new name with such a word, "Shoes" for instance, would get the garment
    // listed there instead.
    const category = add(tables.forumCategories, { name, image: illustrate(name) });
    for (const [title, content, ...answers] of posts) {
      // At least one day, which leaves room for the answers: the longest thread has four, and the
      // last of them comes twelve hours after the post.
      const age = between(1, 40) * DAYS;
      const author = pick(people);
      // Properties are evaluated from top to bottom and draw from the chooser as they go,
      // pickOther only if isLikely(0.7) said yes. Reordering them, or adding a draw, therefore
      // changes the picks that come later in the demo. The picture is left out for some posts, and
      // linkedProducts may be empty.
      const post = add(tables.forumPost, {
        name: title,
        content,
        category,
        image: isLikely(0.5) ? illustrate(title) : null,
        author,
        likedBy: isLikely(0.7) ? pickOther(people, author) : null,
        linkedProducts: pickSome(products, between(0, 3)),
        time: getTimeAgo(age),
        createdAt: getTimeAgo(age),
      });
      answers.forEach((answer, index) => {
        // A larger index gives a smaller age and so a later time: for a post from two days ago,
        // the answers are 45, 42 and 39 hours old. The value is computed once because time and
        // createdAt of a comment have to agree.
        const time = getTimeAgo(age - (index + 1) * 3 * HOURS);
        // The post's author is passed to pickOther to keep people from answering themselves. The
        // picks do not depend on each other, so one person may answer twice in a thread.
        add(tables.forumComments, {
          content: answer,
          post,
          author: pickOther(people, author),
          time,
          createdAt: time,
        });
      });
    }
  }
}
