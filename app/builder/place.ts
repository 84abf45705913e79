import type { Binding } from '../../lib/types';
import { makeId } from './makeId';
import type { Reading } from './values';

/** Something on a screen that holds what the user enters. */
export interface Input {
  name: string;
  id: string;
  reading: Reading;
  /** The table of the records that a select offers. */
  tableId?: string;
  /** The lists in whose rows it stands, the outermost first. */
  lists: string[];
}

/** Where a value stands: what it reads by name gets its id from here. */
export interface Place {
  screen: string;
  /** The names down to the part that holds the value. */
  part: string[];
  /** The names down to the value itself, which make its id. */
  path: string[];
  /** The innermost list around the value for each table, by table id. */
  lists: Readonly<Record<string, string>>;
  /** The inputs of the screen and the fields of its forms. */
  inputs: readonly Input[];
  /** The screen fetches what these bindings read. */
  bindings: Record<string, Binding>;
}

export const enter = (place: Place, ...names: string[]): Place => ({
  ...place,
  path: [...place.path, ...names],
});

export const getId = ({ screen, path }: Pick<Place, 'screen' | 'path'>): string =>
  makeId(screen, ...path);

/** Tells the author of a screen what is wrong, and where. */
export function refuse({ screen, part }: Place, mistake: string): never {
  throw new Error(`Screen "${screen}", part "${part.join('/')}": ${mistake}`);
}
