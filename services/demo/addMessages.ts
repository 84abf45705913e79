/*
 * Fills the collector with all that people send each other in the demo, and with the notices that
 * everybody receives. There are four independent parts, one loop each: channels, conversations of
 * two, chat rooms and notifications with cards. In each part the parent record comes first,
 * because its id goes into the messages or cards below it. Times are ages counted back from now,
 * so subtracting more from an age means a later message.
 */
import { tables } from '../../app/definition/tables';
import { DAYS, getTimeAgo, type Chooser } from './createChooser';
import type { Collector } from './createCollector';
import { people as faces } from './people';
import type { ColorName } from './pictures/colors';
import type { GarmentName } from './pictures/garments';

const channels: [name: string, ...messages: string[]][] = [
  [
    'General',
    'Good morning, everyone!',
    'Morning! Coffee first.',
    'Has anybody tried the new linen range?',
    'Yes, and I am never taking it off.',
    'The Sunday Market Dress is back in stock, by the way.',
    'And gone again. That was me.',
  ],
  [
    'Sneakerheads',
    'Cloud Runner or Court Classic?',
    'Cloud Runner for walking, Court Classic for looking good.',
    'Both. The answer is always both.',
    'I like how you think.',
  ],
  [
    'Sewing circle',
    'Which needle for stretch fabric?',
    'A ballpoint, size 75.',
    'And a narrow zigzag, otherwise the seam pops.',
    'It worked! You have saved my Saturday.',
  ],
  [
    'Lisbon meet-up',
    'Who is in town on the 14th?',
    'Me! Coffee in Alfama?',
    'I land at noon, count me in.',
    'I will wear a red hat, you cannot miss me.',
  ],
];

/** Conversations of the demo account, in turns; the other one begins. */
const conversations: string[][] = [
  [
    'Hi! Is your green dress from this season?',
    'Hello! Yes, it is the Orchard Floral Dress.',
    'Ordered. You are a bad influence.',
    'Happy to help!',
  ],
  [
    'Thank you for the tip with the conditioner, the jumper is saved!',
    'So good to hear! Send me a picture.',
  ],
  [
    'Are you going to the meet-up on the 14th?',
    'I would love to. Are there still places?',
    'For you, always.',
  ],
  [
    'Your parcel with the scarf has arrived. It is perfect!',
    'I am so glad. Wear it well!',
    'Every single day.',
  ],
  ['Which size do you take in the wool coats?', 'M, and there is room for a jumper.'],
];

/** What the demo account and her friend have told each other over the weeks, again and again. */
const chatter = [
  'Look what I found!',
  'Oh, that is lovely. Which size did you take?',
  'The usual. It runs a little wide, but with a belt it is just right.',
  'Would it go with my green coat?',
  'Everything goes with your green coat.',
  'Ha! True.',
  'Coffee on Saturday? I want to see it for real.',
  'Ten o’clock, the usual place.',
  'Deal.',
];

const rooms: string[][] = [
  [
    'Girls, what do we wear on Saturday?',
    'Something with sleeves, it will be windy.',
    'Gingham for everybody!',
    'I am not wearing gingham.',
    'You will.',
  ],
  ['Book club moves to Thursday.', 'Perfect, I have not finished it anyway.', 'Nobody ever has.'],
];

/** A notice, with cards that each picture a garment in a colour. */
type Card = [text: string, garment: GarmentName, color: ColorName];

const notices: [title: string, content: string, cards: Card[]][] = [
  [
    'Welcome to KORVE',
    'Nice to have you here! Have a look around, follow people with good taste, and tell us what you are wearing.',
    [
      ['Follow people', 'hat', 'Camel'],
      ['Save what you like', 'handbag', 'Forest'],
      ['Share your first look', 'sunglasses', 'Navy'],
    ],
  ],
  [
    '15 % off for you',
    'Sign up for our newsletter and get 15 % off your next order.',
    [
      ['One mail a week', 'scarf', 'Mustard'],
      ['First to know about new pieces', 'sneakers', 'Teal'],
    ],
  ],
  [
    'Your order is on its way',
    'We have packed your parcel and handed it to the courier. It should be with you in two to five days.',
    [['Packed with care', 'coat', 'Plum']],
  ],
  [
    'New collection: spring',
    'Soft colours, light fabrics, deep pockets. The spring collection is online now.',
    [
      ['Dresses', 'dress', 'Coral'],
      ['Tops', 'shirt', 'Denim'],
    ],
  ],
  [
    'Somebody likes your post',
    'Your latest look has found new friends. Go and see who they are!',
    [],
  ],
];

/** Channels, conversations, chat rooms and notices. */
export function addMessages(
  { add, change, getPicture }: Collector,
  { between, pick, pickOther, pickSome }: Chooser,
  people: number[],
): void {
  // The demo account has to be first in people. The friend is the third person: the second, whom
  // the caller treats as the moderator, is skipped by the empty place in the pattern.
  const [demo = 0, ...others] = people;
  const [, friend = 0] = others;

  for (const [index, [name, ...texts]] of channels.entries()) {
    // The demo account is in the first three channels but not in the fourth, "Lisbon meet-up",
    // which leaves one that it has yet to join.
    const members = [...(index < 3 ? [demo] : []), ...pickSome(others, 9)];
    const channel = add(tables.channels, { name, members });
    // The user was added earlier, so the record is changed here, once the id of "General" is
    // known.
    if (index === 0) change(tables.users, demo, { currentChannelId: channel });
    const start = between(1, 5) * DAYS;
    let sender = 0;
    texts.forEach((text, position) => {
      // Passing the previous sender keeps anybody from writing twice in a row. The 0 at the start
      // stands for nobody, so any member may begin.
      sender = pickOther(members, sender);
      const createdAt = getTimeAgo(start - position * 20);
      add(tables.channelMessages, { text, channel, sender, createdAt });
    });
  }

  for (const [index, texts] of conversations.entries()) {
    // Takes every second person: places 1, 3, 5, 7 and 9 of others. The first of them is the
    // friend, so the long chat below lands in the first conversation. Five conversations need at
    // least ten people besides the demo account.
    const other = others[index * 2 + 1] ?? 0;
    // Relies on user ids that start at 1 and follow the order of the list of faces, so that id 1
    // belongs to entry 0.
    const names = [other, demo].map((id) => faces[id - 1]?.[0]);
    // The update lies just after the last message. With four texts, the messages are one day old
    // less 0, 10, 20 and 30, and the conversation is one day old less 40.
    const conversation = add(tables.conversations, {
      name: names.join('\u00a0and\u00a0'),
      participants: [demo, other],
      updatedAt: getTimeAgo((index + 1) * DAYS - texts.length * 10),
    });
    // Runs for the friend only and repeats the nine lines of chatter ten times, which gives 90
    // messages.
    for (let position = 0; other === friend && position < 10 * chatter.length; position += 1) {
      // Nine is odd while the sender alternates by position, so the roles swap with each round:
      // the friend opens the first one, and the demo account the second, at position 9.
      const turn = position % chatter.length;
      // Rounds are three days apart, from 32 days ago down to 5. All of them are thus older than
      // the texts added below, which for this conversation begin one day ago.
      add(tables.conversationMessages, {
        text: chatter[turn],
        image: turn === 0 ? getPicture('still', pick(['spring', 'dresses', 'tops'])) : null,
        conversation,
        sender: position % 2 ? demo : other,
        createdAt: getTimeAgo((32 - 3 * Math.floor(position / chatter.length)) * DAYS - turn * 4),
      });
    }
    texts.forEach((text, position) =>
      add(tables.conversationMessages, {
        text,
        conversation,
        sender: position % 2 ? demo : other,
        createdAt: getTimeAgo((index + 1) * DAYS - position * 10),
      }),
    );
  }

  for (const [index, texts] of rooms.entries()) {
    // The slice drops the first two of others, the second being the friend, so nobody is a member
    // twice.
    const members = [demo, friend, ...pickSome(others.slice(2), 3)];
    const updatedAt = getTimeAgo((index + 1) * DAYS - texts.length * 5);
    const chatroom = add(tables.chatrooms, { members, updatedAt });
    texts.forEach((text, position) => {
      const time = getTimeAgo((index + 1) * DAYS - position * 5);
      // Members speak in the order of the list, beginning with the demo account, and the remainder
      // starts over if there are more texts than members.
      const sender = members[position % members.length];
      add(tables.chatroomMessages, { text, chatroom, sender, time, createdAt: time });
    });
  }

  for (const [index, [title, content, cards]] of notices.entries()) {
    // The list runs from oldest to newest: with five notices, the first is ten days old and the
    // last two days.
    const createdAt = getTimeAgo((notices.length - index) * 2 * DAYS);
    const notification = add(tables.userNotifications, {
      title,
      content,
      recipients: people,
      createdAt,
    });
    // A notice without cards, such as the last one, adds nothing here.
    for (const [text, garment, color] of cards) {
      const ground = pick(['Blush', 'Sky', 'Sage']);
      const image = getPicture('product', ground, 'circle', garment, color, 'plain');
      add(tables.notificationCards, { text, image, notification });
    }
  }
}
