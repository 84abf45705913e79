import { link, unlink, update, type Step } from '../../builder/actions';
import { holds, isFalse, lacks, type Test } from '../../builder/conditions';
import { button } from '../../builder/library';
import { among } from '../../builder/lists';
import { group, showIf, type Box, type Part } from '../../builder/parts';
import { me, type Read } from '../../builder/values';
import { users } from '../../definition/tables/users';

/** A follow is kept twice: by the one who follows, and by the one who is followed. */
export const follows = { following: users.following, followers: users.followers };
export const feedFollows = { following: users.feedFollowing, followers: users.feedFollowers };

export type Follows = typeof follows;

const writeBothSides =
  (write: typeof link) =>
  (person: Read, { following, followers }: Follows = follows): Step[] => [
    update(me(users), write(following, person)),
    update(person, write(followers, me(users))),
  ];

export const follow = writeBothSides(link);
export const unfollow = writeBothSides(unlink);

/** "Follow" and "Following" in one place. A guest sees neither. */
export function followButtons(box: Box, person: Read, relations: Follows = follows): Part {
  const place = { ...box, x: 0, y: 0 };
  const followed = me(relations.following);
  return group('follow', box, [
    showIf(
      holds(followed, person),
      button('following', place, 'Following', unfollow(person, relations), { type: 'outlined' }),
    ),
    showIf(lacks(followed, person), button('follow', place, 'Follow', follow(person, relations))),
  ]);
}

/** Holds for everybody whom the user has not blocked; for a guest, that is everybody. */
export const isNotBlocked = (person: Read): Test => isFalse(among(me(users.blocked), person));
