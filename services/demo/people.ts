/*
 * Holds the members of the demo shop and derives login addresses from their user names. Position
 * matters: demoAccounts takes the shopper from index 0, the moderator from index 1 and the friend
 * from index 2, so an entry put before them hands these roles to somebody else. A portrait lists
 * its values in the order in which the portrait and selfie painters of drawPicture.ts read the
 * parts of a picture's name. Those painters accept hair from 1 to 63, body from 1 to 25 and lips
 * from 1 to 30 and draw nothing beyond, so a new entry must keep to these ranges.
 */
import type { ColorName } from './pictures/colors';

/** Name, user name, town, portrait (ground, hair, body, lips) and what somebody says of himself. */
type Person = [
  fullName: string,
  username: string,
  town: string,
  portrait: [ground: ColorName, hair: number, body: number, lips: number],
  bio: string,
];

/** The people of the demo shop. The first one is the demo account, the second moderates, the third is her friend. */
export const people: Person[] = [
  [
    'Mia Laurent',
    'mialaurent',
    'Lyon',
    ['Blush', 46, 15, 3],
    'Vintage finds, slow mornings and far too many scarves.',
  ],
  [
    'Jonas Berg',
    'jonasberg',
    'Oslo',
    ['Teal', 24, 18, 5],
    'Looking after the community. Say hello any time!',
  ],
  [
    'Priya Nair',
    'priya.nair',
    'London',
    ['Mustard', 28, 11, 23],
    'Colour is my neutral. Textile designer by day.',
  ],
  ['Sofia Almeida', 'sofialmeida', 'Lisbon', ['Sky', 36, 21, 17], 'Linen from May to October.'],
  [
    'Ethan Brooks',
    'ethanbrooks',
    'Portland',
    ['Sage', 32, 9, 22],
    'Boots, flannel, coffee. In that order.',
  ],
  [
    'Amara Okafor',
    'amara.o',
    'Manchester',
    ['Coral', 20, 22, 14],
    'Sewing my way through one pattern a month.',
  ],
  [
    'Lena Vogel',
    'lenavogel',
    'Hamburg',
    ['Lilac', 41, 13, 3],
    'Capsule wardrobe, 33 pieces, no regrets.',
  ],
  ['Hugo Martín', 'hugomartin', 'Madrid', ['Sand', 35, 16, 6], 'I iron on Sundays and enjoy it.'],
  [
    'Yuki Tanaka',
    'yukitanaka',
    'Osaka',
    ['Blush', 10, 14, 17],
    'Tokyo street style, translated for everyday life.',
  ],
  [
    'Chloe Whitfield',
    'chloewhit',
    'Bristol',
    ['Mustard', 59, 24, 5],
    'Thrift first. Tailor second. Repeat.',
  ],
  [
    'Mateo Rossi',
    'mateorossi',
    'Milan',
    ['Navy', 19, 20, 22],
    'Loafers without socks, all year round.',
  ],
  ['Zara Haddad', 'zarahaddad', 'Montreal', ['Teal', 63, 21, 23], 'Modest fashion, bold prints.'],
  [
    'Nora Lindqvist',
    'noralindqvist',
    'Stockholm',
    ['Sky', 47, 12, 3],
    'Knitting needles in every bag I own.',
  ],
  ['Daniel Osei', 'danielosei', 'Accra', ['Rust', 49, 25, 8], 'Tailor. Ask me about buttonholes.'],
  [
    'Ines Moreau',
    'inesmoreau',
    'Paris',
    ['Ivory', 2, 17, 17],
    'Black, navy and the occasional red lip.',
  ],
  ['Tom Fletcher', 'tomfletcher', 'Leeds', ['Grey', 13, 23, 6], 'Runner with a sneaker problem.'],
  [
    'Aisha Khan',
    'aishakhan',
    'Birmingham',
    ['Plum', 62, 11, 14],
    'Wedding guest outfits are my sport.',
  ],
  ['Felix Wagner', 'felixwagner', 'Vienna', ['Olive', 1, 10, 5], 'Denim nerd. Yes, I freeze them.'],
  [
    'Grace Liu',
    'graceliu',
    'San Francisco',
    ['Coral', 8, 19, 3],
    'Office looks that survive the bike ride.',
  ],
  ['Oliver Hart', 'oliverhart', 'Dublin', ['Forest', 5, 3, 22], 'Wool is a lifestyle.'],
  ['Camila Torres', 'camilatorres', 'Mexico City', ['Red', 37, 15, 14], 'Colourful on purpose.'],
  ['Ben Carter', 'bencarter', 'Austin', ['Denim', 16, 7, 6], 'Same five shirts, always clean.'],
  [
    'Freya Nielsen',
    'freyanielsen',
    'Copenhagen',
    ['Lilac', 30, 22, 17],
    'Florals? For autumn, too.',
  ],
  ['Ravi Menon', 'ravimenon', 'Singapore', ['Sand', 33, 18, 23], 'Packing light since 2012.'],
  [
    'Hannah Weiss',
    'hannahweiss',
    'Zurich',
    ['Sage', 11, 14, 5],
    'Hiking boots on weekdays as well.',
  ],
  [
    'Leo Dubois',
    'leodubois',
    'Brussels',
    ['Mustard', 54, 9, 3],
    'Photographer of other people’s good taste.',
  ],
  ['Maya Cohen', 'mayacohen', 'Tel Aviv', ['Sky', 48, 13, 14], 'Beach bag essentials tester.'],
  [
    'Sam Rivera',
    'samrivera',
    'Chicago',
    ['Burgundy', 9, 4, 8],
    'They/them. Suits are for everyone.',
  ],
  ['Elif Demir', 'elifdemir', 'Istanbul', ['Camel', 23, 12, 17], 'Handbags tell stories.'],
  [
    'Alexandria Featherstonehaugh-Montgomery',
    'alexandria.featherstonehaugh.montgomery',
    'Edinburgh',
    ['Grey', 45, 21, 23],
    'Yes, the name fits on a label. Barely.',
  ],
];

/**
 * Each run of characters other than a to z becomes a single dot, so 'ab_12c' turns into 'ab.c'
 * before the @. The user names in the list hold just lowercase letters and single dots, and a dot
 * is replaced by a dot, so they come through unchanged. Capitals are not lowered but replaced:
 * 'Abc' turns into '.bc'. Different user names can end up with one address, as 'ab1' and 'ab2'
 * both turn into 'ab.', so new names must still differ after the replacement if their addresses
 * are to differ. demoAccounts goes through the same rule, so changing it changes those logins too.
 */
export const getAddress = (username: string): string =>
  `${username.replaceAll(/[^a-z]+/g, '.')}@example.com`;

/** Who can log in to the demo shop. */
export const demoAccounts = {
  shopper: getAddress(people[0]?.[1] ?? ''),
  friend: getAddress(people[2]?.[1] ?? ''),
  moderator: getAddress(people[1]?.[1] ?? ''),
};
