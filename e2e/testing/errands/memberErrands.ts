/*
 * Lists errands as plain data: a screen to open, something to enter there, and the controls to tap
 * afterwards. Nothing runs until a runner such as runHastily or runWith opens the screen, awaits
 * enter if there is one, and works through the taps in order. The satisfies clause checks the
 * entries and keeps their names in the type. Without backTo, runHastily looks for 'Shop by
 * Category' after going back.
 */
import { introduce } from '../accounts';
import { enterText, illustrate, type Errands } from './Errand';

/** What members write to each other, and about each other. */
export const memberErrands = {
  'a post is written': {
    on: 'createPost',
    // Each step is awaited, so CREATE POST is tapped only after the product, the caption and the
    // picture have had their turn.
    async enter(phone) {
      await phone.page.getByLabel('Linked Product 1').selectOption('Little Black Sundress');
      // illustrate only builds a function, so it must be called with the phone here; where it
      // stands directly as enter, the runner makes that call.
      await illustrate('Caption', 'Out in the sun')(phone);
    },
    taps: ['CREATE POST'],
  },
  'a post is liked and saved': { on: 'postPage', taps: ['Like', 'Save'] },
  'a post is commented': {
    on: 'writeComment',
    enter: enterText('Write Comment...', 'What a dress!'),
    taps: ['Submit'],
  },
  'a post of the feed is written': {
    on: 'newPost',
    enter: illustrate('Text', 'Red shoes today'),
    taps: ['POST'],
  },
  'a post of the feed is commented': {
    on: 'commentsModal',
    enter: enterText('Enter Comment', 'They suit you'),
    taps: ['Post'],
  },
  'a forum post is written': {
    on: 'createForumPost',
    async enter(phone) {
      // selectOption takes an option whose value or label is this text and waits until the time
      // limit for it, so the name must match one of the categories.
      await phone.page.getByLabel('Category*').selectOption('Care and repair');
      await phone.type('Title*', 'Moths!');
      await illustrate('Caption*', 'They have found my cardigan.')(phone);
    },
    taps: ['CREATE FORUM POST'],
  },
  'a forum post is answered': {
    on: 'forumPostPage',
    enter: enterText('Write Comment...', 'Try cedar.'),
    taps: ['Send'],
  },
  'the board gets a post': {
    on: 'topicPosts2',
    enter: illustrate('Enter post text...', 'Who can darn?'),
    taps: ['Send'],
  },
  'the board gets a reply': {
    on: 'postDetail',
    enter: illustrate('Enter reply text...', 'I can.'),
    taps: ['Send'],
  },
  'somebody is reported': {
    on: 'postReportDescription',
    enter: enterText('Post Report', 'Spam.'),
    taps: ['Submit'],
  },
  'a chat is begun': { on: 'newChat', taps: [/Ines/] },
  'a message is sent with a picture': {
    on: 'directChat',
    enter: illustrate('Message...', 'Look!'),
    taps: ['Send'],
  },
  'a room gets a message': {
    on: 'chatRoom',
    enter: enterText('Message...', 'Good choice'),
    taps: ['Send'],
  },
  'a room gets a picture': {
    on: 'chatImageMessage',
    enter: illustrate('Message...', 'Our next book'),
    taps: ['Send'],
  },
  'a channel is added': {
    on: 'channelPicker',
    enter: enterText('Search or Add Channel', 'Knitting'),
    taps: ['Add "Knitting"'],
  },
  'a channel gets two messages': {
    on: 'channelChat',
    enter: enterText('Message...', 'Who has wool?'),
    taps: ['Send'],
  },
  'a message is changed': {
    on: 'editMessage',
    enter: enterText('Enter Text', 'Who has red wool?'),
    taps: ['Update'],
  },
  'a channel is renamed': {
    on: 'editChannel',
    enter: enterText('Enter Text', 'Sewing'),
    taps: ['Update'],
  },
  'a channel is deleted': { on: 'editChannel', taps: ['DELETE CHANNEL'] },
  'somebody is followed': {
    on: 'searchUser',
    enter: enterText('Search...', 'Ravi Menon'),
    taps: ['Follow'],
  },
  'somebody is no longer followed': {
    on: 'searchUser',
    enter: enterText('Search...', 'Ravi Menon'),
    taps: ['Following'],
  },
  'somebody is blocked': { on: 'blockUser', taps: ['Block'] },
  'somebody is unblocked': { on: 'unblockUser', taps: ['Unblock'] },
  'an account is made': {
    on: 'signUp',
    // The taps that follow depend on their order: 'I Agree' is looked for once SIGN UP has been
    // clicked. In runHastily, one step back must then show the text in backTo.
    enter: (phone) => introduce(phone),
    taps: ['SIGN UP', 'I Agree'],
    backTo: 'Already have an account?',
  },
} satisfies Errands;
