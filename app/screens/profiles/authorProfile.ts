/*
 * Shows the author of a feed post. The route carries the post, not the user, so every read about
 * the author goes through `feedPosts.author`. The counts and the follow buttons use the feed's own
 * followers, apart from those of the other profiles.
 */
import { among, count } from '../../builder/lists';
import { inset, lower, showIf, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { commas, me, route } from '../../builder/values';
import { feedPosts } from '../../definition/tables/social';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';
import { feedFollows, followButtons } from '../shared/follow';
import { guestCard, isSignedIn } from '../shared/guestCard';
import { personRow } from '../shared/people';
import { centredPortrait, figures, nameLine } from './profileParts';

/**
 * Used in the bar at the top as well as under the portrait.
 */
const name = route(feedPosts.author, users.fullName);
/**
 * Serves both the count and the test whether the signed-in user is among them.
 */
const followers = route(feedPosts.author, users.feedFollowers);

/**
 * The user's own row, shown at the foot of the page to those who are signed in.
 */
const viewer = personRow('viewer', inset(44), {
  picture: me(users.avatar),
  name: me(users.fullName),
  detail: 'You',
});

/** The writer of a post of the feed, with the follows that the feed keeps for itself. */
export const authorProfile = screen('authorProfile', {
  needs: [feedPosts],
  header: [backBar(name)],
  body: stack(92, 12, [
    centredPortrait(route(feedPosts.author, users.avatar)),
    nameLine(name),
    figures(
      ['Followers', commas(count(followers))],
      ['Following', commas(count(route(feedPosts.author, users.feedFollowing)))],
    ),
    followButtons(inset(44), route(feedPosts.author), feedFollows, among(followers, me(users))),
    guestCard('Log in to follow this author.'),
    lower(12, showIf(isSignedIn, viewer)),
  ]),
});
