import { createApp } from '../../app/definition/app';
import { bars } from './bars';
import { controls } from './controls';
import { forms } from './forms';
import { grids } from './grids';
import { rowLists } from './lists';
import { media } from './media';
import { rows } from './strips';

const pages = [...controls, ...bars, ...grids, ...rowLists, ...rows, ...media, ...forms];

/** Every component in its states, drawn with the records of the demo shop. */
export const app = createApp(Object.fromEntries(pages.map((page) => [page.id, page])));
