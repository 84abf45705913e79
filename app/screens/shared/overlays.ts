import { back, type Tap } from '../../builder/actions';
import { button, icon } from '../../builder/library';
import {
  at,
  CANVAS_WIDTH,
  getEnd,
  inset,
  label,
  line,
  lower,
  section,
  stack,
  wide,
  type Box,
  type Part,
} from '../../builder/parts';
import { screen, type Screen, type ScreenSettings } from '../../builder/screen';
import { centred, colors, fonts } from '../../builder/theme';
import type { Content } from '../../builder/values';
import type { ScreenKey } from '../ids';

interface OverlaySettings extends Pick<ScreenSettings, 'needs' | 'onVisit'> {
  title: Content;
  /** They count from the line under the title. */
  parts: Part[];
}

const paper = { backgroundColor: '@background', borderRadius: 16 };
const CARD_WIDTH = 358;
const HEAD = 56;

/** The width of a card between its margins. */
export const inCard = (height: number): Box => at(20, 0, CARD_WIDTH - 40, height);

const withHead = (width: number, title: Content, parts: Part[], close: Tap = back()): Part[] => [
  label('title', at(56, 15, width - 112, 25), title, {
    ...fonts.heading,
    ...centred,
    fontSize: 18,
  }),
  icon('close', at(width - 52, 4, 48, 48), 'close', close),
  line('divider', at(0, HEAD - 1, width, 1)),
  ...parts.map((part) => lower(HEAD, part)),
];

interface CardSettings extends OverlaySettings {
  /** For a card that grows and shrinks while the user types into it. */
  atTop?: boolean;
  /** What the close icon does, if it does not go back. */
  close?: Tap;
}

/** A card in the middle of the dimmed screen below. Its parts are as wide as `inCard`. */
export function card(
  key: ScreenKey,
  { title, parts, atTop, close, ...settings }: CardSettings,
): Screen {
  const content = withHead(CARD_WIDTH, title, parts, close);
  return screen(key, {
    ...settings,
    overlay: atTop ? 'topCard' : 'card',
    body: [section('card', at(16, 0, CARD_WIDTH, getEnd(content) + 20), paper, content)],
  });
}

interface SheetSettings extends OverlaySettings {
  /** Stays in view while the sheet scrolls: an `actionBar` or a `messageBar`. */
  footer?: Part[];
}

/** A sheet at the foot of the dimmed screen below. Its parts are as wide as those of a page. */
export function sheet(key: ScreenKey, settings: SheetSettings): Screen {
  const { title, parts, footer = [], ...rest } = settings;
  const content = withHead(CANVAS_WIDTH, title, parts);
  // Its colour also fills the inset at the foot of a phone.
  const foot = section(
    'foot',
    wide(Math.max(8, getEnd(footer))),
    { backgroundColor: '@background' },
    footer,
  );
  return screen(key, {
    ...rest,
    overlay: 'sheet',
    avoidKeyboard: true,
    body: [section('sheet', wide(getEnd(content) + 16), { ...paper, squareBottom: true }, content)],
    footer: [foot],
  });
}

interface QuestionSettings extends Omit<OverlaySettings, 'parts'> {
  text: Content;
  /** The words on the button that does it, and what it does. */
  yes: string;
  action: Tap;
  no?: string;
}

/** Asks before something is done that cannot be undone. */
export const question = (
  key: ScreenKey,
  { text, yes, action, no = 'Cancel', ...settings }: QuestionSettings,
): Screen =>
  sheet(key, {
    ...settings,
    parts: stack(20, 8, [
      label('text', inset(42, 32), text, { ...fonts.body, ...centred }),
      button('yes', { ...inset(48), y: 12 }, yes, action, { primaryColor: colors.error }),
      button('no', inset(48), no, back(), { type: 'text' }),
    ]),
  });
