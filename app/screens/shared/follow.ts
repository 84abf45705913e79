import { link, unlink, update, type Step } from '../../builder/actions';
import { differs, isFalse, isTrue } from '../../builder/conditions';
import { button } from '../../builder/library';
import { among } from '../../builder/lists';
import { expectIf, group, showIf, type Box, type Part } from '../../builder/parts';
import { me, type Read, type Test } from '../../builder/values';
import { users } from '../../definition/tables/users';
import { isSignedIn } from './guestCard';

/** A follow is kept twice: by the one who follows, and by the one who is followed. */
export const follows = { following: users.following, followers: users.followers };
export const feedFollows = { following: users.feedFollowing, followers: users.feedFollowers };

export type Follows = typeof follows;

/** The side that the buttons read comes last: they never tell of half a follow. */
const writeBothSides =
  (write: typeof link) =>
  (person: Read, { following, followers }: Follows = follows): Step[] => [
    update(person, write(followers, me(users))),
    update(me(users), write(following, person)),
  ];

export const follow = writeBothSides(link);
export const unfollow = writeBothSides(unlink);

/** Two parts that take turns in one place: the first while a value is true. A guest sees neither. */
export const eitherOr = (name: string, box: Box, value: Read, [on, off]: [Part, Part]): Part =>
  expectIf(
    isSignedIn,
    group(name, box, [showIf(isTrue(value), on), expectIf(isFalse(value), off)]),
  );

/** "Following" or "Follow", which turn into each other. Nobody follows themselves. */
export function followButtons(
  box: Box,
  person: Read,
  relations: Follows = follows,
  isFollowed: Read = among(me(relations.following), person),
): Part {
  const place = { ...box, x: 0, y: 0 };
  const buttons = eitherOr('follow', box, isFollowed, [
    button('following', place, 'Following', unfollow(person, relations), { type: 'outlined' }),
    button('follow', place, 'Follow', follow(person, relations)),
  ]);
  return expectIf(differs(person, me(users)), buttons);
}

/** Holds for everybody whom the user has not blocked; for a guest, that is everybody. */
export const isNotBlocked = (person: Read): Test => isFalse(among(me(users.blocked), person));
