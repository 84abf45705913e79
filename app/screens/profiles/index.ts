/*
 * Gathers the profile screens in one list; the modules that make several are spread into it.
 */
import { authorProfile } from './authorProfile';
import { myProfile, myProfile2 } from './myProfile';
import { myQr } from './myQr';
import { othersProfiles } from './othersProfile';
import { peopleLists } from './people';

export const screens = [
  myProfile,
  myProfile2,
  ...othersProfiles,
  authorProfile,
  ...peopleLists,
  myQr,
];
