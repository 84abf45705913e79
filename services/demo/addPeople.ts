/*
 * Adds the users first and then, once all ids are known, the follows and blocks between them. The
 * position in the people list decides a person's role, so the order of that list matters. Each
 * relation is written from both sides, and the returned ids keep the order of the list, on which
 * the other steps rely.
 */
import { tables } from '../../app/definition/tables';
import { DAYS, getTimeAgo, type Chooser } from './createChooser';
import type { Collector } from './createCollector';
import { getAddress, people } from './people';

const { users } = tables;

/**
 * The people, who follow each other, and a few of whom have blocked somebody. The first three can
 * log in. The password is given as it is stored.
 */
export function addPeople(collector: Collector, chooser: Chooser, password: string): number[] {
  const { add, getPicture, link } = collector;
  const { between, isLikely, pick, pickSome } = chooser;
  const ids = people.map(([fullName, username, city, portrait, bio], index) => {
    // The first word becomes the first name and all the rest the last name, so "A B C" gives "A"
    // and "B C". A single word leaves the last name empty.
    const [firstName = '', ...names] = fullName.split(' ');
    const canLogIn = index < 3;
    // Somebody has to do without a picture.
    const picture = index === people.length - 1 ? null : getPicture('portrait', ...portrait);
    return add(users, {
      fullName,
      username,
      email: getAddress(username),
      password: canLogIn ? password : null,
      firstName,
      lastName: names.join(' '),
      bio,
      city,
      profilePicture: picture,
      avatar: picture,
      profilePhoto: picture,
      bannerPhoto: getPicture('still', pick(['spring', 'dresses', 'tops', 'sleeveless'])),
      points: between(0, 900),
      isAdmin: index === 1,
      agreedToLicence: true,
      createdAt: getTimeAgo((600 - 12 * index - between(0, 11)) * DAYS),
    });
  });

  for (const id of ids) {
    const others = ids.filter((other) => other !== id);
    for (const followed of pickSome(others, between(4, 12))) {
      // Both directions are linked together, or the two lists would contradict each other. The
      // feed's follows are a subset of these, about half.
      link(users.following, id, [followed]);
      link(users.followers, followed, [id]);
      if (isLikely(0.5)) {
        link(users.feedFollowing, id, [followed]);
        link(users.feedFollowers, followed, [id]);
      }
    }
  }

  const [demo = 0, moderator = 0] = ids;
  // The positions reach up to 21, so the list needs at least 22 people; a missing one would turn
  // into id 0.
  for (const [blocker, blocked] of [
    [demo, ids[20] ?? 0],
    [ids[21] ?? 0, demo],
    [ids[15] ?? 0, moderator],
    [ids[18] ?? 0, ids[19] ?? 0],
  ] as const) {
    // A block is kept twice, as a link on the blocker and as a row of its own, where userId is the
    // blocked id as text.
    link(users.blocked, blocker, [blocked]);
    const names = { blockingUser: blocker, blockedUser: blocked };
    add(tables.block, { userId: String(blocked), isBlocked: true, ...names });
  }
  return ids;
}
