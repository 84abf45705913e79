/*
 * Builds two screens for commenting on the post in the route, which both of them require. They
 * share the form, the submit steps and the footer, and differ in whose name stands beside the
 * picture and in whether the bar sits in the header or in the body.
 */
import { back, create, set, when } from '../../builder/actions';
import { isNotEmpty } from '../../builder/conditions';
import { button } from '../../builder/library';
import { input, inset, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { created, me, now, route, typed, type Read } from '../../builder/values';
import { comments, post } from '../../definition/tables/social';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';
import { guestCard } from '../shared/guestCard';
import { socialTabs } from '../shared/socialTabs';
import { postSummary } from './postParts';

/**
 * Ties the input to the steps that read it; both must use the same name.
 */
const COMMENT = 'comment';

/**
 * The steps depend on their order. An empty input creates nothing, so created(comments) stays
 * empty and the screen stays open; once a comment exists, the second step goes back.
 */
const submit = [
  when(
    isNotEmpty(typed(COMMENT)),
    create(
      comments,
      set(comments.time, now()),
      set(comments.post, route(post)),
      set(comments.author, me(users)),
      set(comments.image, me(users.profilePhoto)),
      set(comments.content, typed(COMMENT)),
    ),
  ),
  when(isNotEmpty(created(comments)), back()),
];

const bar = backBar('Write Comment');
const footer = [socialTabs({ myPageLabel: 'Profile' })];

/**
 * Returns a list of parts, which lets the second screen spread it after its bar.
 */
const content = (name: Read) =>
  stack(88, 16, [
    postSummary(150, name),
    input(COMMENT, inset(120), { placeholder: 'Write Comment...', multiline: true }),
    button('submit', inset(48), 'Submit', submit),
    guestCard('Log in or create an account to comment.'),
  ]);

export const writeComments = [
  screen('writeComment', {
    needs: [post],
    header: [bar],
    body: content(route(post.author, users.fullName)),
    footer,
  }),
  screen('writeComment2', { needs: [post], body: [bar, ...content(me(users.fullName))], footer }),
];
