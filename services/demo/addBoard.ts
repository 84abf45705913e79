/*
 * Fills the collector with the demo's discussion board: topics, their posts and the replies to
 * them. The texts are fixed, while most authors, the ages, the edited marks and the pictures come
 * from the chooser. The ids that add returns tie a post to its topic and a reply to its post, so
 * the upper record has to be added first. Last come a hidden post and a hidden reply, which give
 * the demo something moderated.
 */
import { tables } from '../../app/definition/tables';
import { DAYS, getTimeAgo, HOURS, type Chooser } from './createChooser';
import type { Collector } from './createCollector';
import { getPostPicture } from './addPosts';

/** What the shop's team does in a topic. */
type Team = 'writes' | 'answers' | null;

/**
 * Within a post the first text is the post itself and the rest are its replies, oldest first. The
 * team value belongs to the topic and so holds for all of its posts.
 */
const topics: [name: string, team: Team, ...posts: [text: string, ...replies: string[]][]][] = [
  [
    'Announcements',
    'writes',
    [
      'The spring collection is online! Tell us which piece you would keep for ten years.',
      'The Amalfi dress, without a doubt.',
      'The camel coat. It will outlive me.',
      'Can I say all the linen?',
    ],
    [
      'Free returns now last 60 days. We know that deciding takes time.',
      'Finally enough for me!',
      'Great news, thank you.',
    ],
  ],
  [
    'Outfit of the day',
    null,
    [
      'Show us what you are wearing right now. Pyjamas count.',
      'Pyjamas. Silk ones, at least.',
      'Ballerinas, jeans and my partner’s shirt.',
      'A blanket. Does it count as a wrap?',
    ],
    ['Yellow skirt, grey sky. One of them had to start.', 'It worked, the sun is out here!'],
    ['Matching socks today. Please clap.', '👏👏👏'],
  ],
  [
    'Wish list',
    null,
    [
      'Please bring back the green corduroy trousers.',
      'Yes! Mine are falling apart.',
      'Signed.',
      'In brown as well, please.',
    ],
    [
      'Pockets in every dress. That is the whole wish.',
      'Louder for those in the back!',
      'Real ones, not those for a single coin.',
    ],
  ],
  [
    'Swap and share',
    null,
    [
      'I have a Breton tee in S and need an M. Anybody?',
      'Same problem the other way round. I will write to you!',
    ],
    [
      'Giving away patterns for three summer dresses, sizes 36 to 42.',
      'Are they still available?',
      'You are an angel.',
    ],
  ],
  [
    'Questions to the team',
    'answers',
    [
      'Where are the wool coats made?',
      'In a family-run mill near Covilhã in Portugal. We visit it twice a year.',
      'Love that you answer these.',
    ],
    ['Will there be a shop in Vienna one day?', 'We are working on it. More in autumn!'],
  ],
];

/** The discussion board. The moderator has opened its topics, and hidden what was out of place. */
export function addBoard(
  collector: Collector,
  chooser: Chooser,
  people: number[],
  moderator: number,
): void {
  const { add } = collector;
  const { between, isLikely, pick, pickOther } = chooser;
  // As the random picks below draw from this list, the moderator speaks only where a topic's team
  // value says so.
  const others = people.filter((id) => id !== moderator);
  const addPost = (
    topic: number,
    team: Team,
    [text, ...replies]: [string, ...string[]],
    isHidden = false,
  ) => {
    const age = between(1, 30) * DAYS;
    const author = team === 'writes' ? moderator : pick(others);
    const post = add(tables.boardPosts, {
      text,
      topic,
      author,
      isHidden,
      isEdited: isLikely(0.15),
      image: isLikely(0.3) ? getPostPicture(collector, chooser, author, between(0, 9)) : null,
      createdAt: getTimeAgo(age),
    });
    // A reply is two hours younger than the one before it: a post from one day ago gets replies
    // from 22, 20 and 18 hours ago. No post here has more than three, so even the youngest post
    // keeps its replies in the past.
    replies.forEach((reply, index) =>
      add(tables.boardReplies, {
        text: reply,
        post,
        author: team === 'answers' && index === 0 ? moderator : pickOther(others, author),
        isHidden: false,
        createdAt: getTimeAgo(age - (index + 1) * 2 * HOURS),
      }),
    );
    return post;
  };

  for (const [name, team, ...posts] of topics) {
    const topic = add(tables.boardTopics, { name, creator: moderator });
    for (const post of posts) addPost(topic, team, post);
  }
  const offer = 'CHEAP WATCHES!!! Write to me for a very special price.';
  // The topic is given as a plain number here, not as an id from the loop. Counted from 1 in the
  // order of adding, 2 is "Outfit of the day", so a topic inserted before it would move this post
  // elsewhere.
  const spam = addPost(2, null, [offer], true);
  add(tables.boardReplies, {
    text: 'Also handbags!!!',
    post: spam,
    author: pick(others),
    isHidden: true,
  });
}
