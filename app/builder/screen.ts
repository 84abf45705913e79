import { keyboardBehaviors, objectTypes, statusBarStyles } from '../../lib/platformConstants';
import type { ScreenDefinition, ScreenObject } from '../../lib/types';
import { getRouteParam, type TableHandle } from '../definition/tables/defineTable';
import { screens, type ScreenKey } from '../screens/ids';
import type { Tap } from './actions';
import { compilePart, type Collected } from './compilePart';
import { compileTap } from './compileTap';
import { findInputs } from './inputs';
import { makeId } from './makeId';
import { CANVAS_WIDTH, getEnd, lower, type Box, type Part } from './parts';
import type { Place } from './place';

export interface ScreenSettings {
  /** What scrolls. The first 20 points lie under the phone's status bar. */
  body?: Part[];
  /** Stays at the top edge, over the body. */
  header?: Part[];
  /** Stays at the bottom edge; its parts count from the top of the first one. */
  footer?: Part[];
  /** Doesn't scroll, and keeps its distance from the top and from the bottom edge. */
  backdrop?: Part[];
  /** As `backdrop`, but over all else. */
  veil?: Part[];
  /** Opened without a record of each of these tables, the screen says so and shows nothing else. */
  needs?: TableHandle[];
  /** What is entered belongs to these records of the route, in place of those that the screen needs. */
  about?: TableHandle[];
  /** The body lies over the screen below: in its middle, at its top, or at its foot. */
  overlay?: ScreenDefinition['overlay'];
  /** Runs each time that the screen comes to the top. */
  onVisit?: Tap;
  statusBar?: keyof typeof statusBars;
  backgroundColor?: string;
  /** One of the app's own pictures: it fills the screen behind the body. */
  backgroundImage?: string;
  /** The newest is at the end: the body starts there, and paged lists come from their end. */
  reverseScroll?: boolean;
  /** The footer moves up with the keyboard. */
  avoidKeyboard?: boolean;
}

const statusBars = {
  dark: statusBarStyles.DARK_CONTENT,
  light: statusBarStyles.LIGHT_CONTENT,
  hidden: statusBarStyles.HIDDEN,
} as const;

const CANVAS_HEIGHT = 844;
/** Room below the last part of a body. */
const BODY_MARGIN = 24;

function wrap(
  key: ScreenKey,
  layer: string,
  height: number,
  children: ScreenObject[],
): ScreenObject {
  return {
    id: makeId(key, `${layer} wrapper`),
    type: objectTypes.WRAPPER,
    attributes: { x: 0, y: 0, width: CANVAS_WIDTH, height },
    children,
  };
}

/** A screen in the form that the runtime draws: plain data, with ids that follow from the names. */
function compileScreen(key: ScreenKey, settings: ScreenSettings): ScreenDefinition {
  const { body = [], header = [], footer = [], backdrop = [], veil = [] } = settings;
  const { needs, about, onVisit, overlay } = settings;
  const { id, name } = screens[key];
  const inputs = findInputs([...backdrop, ...header, ...body, ...footer, ...veil], key);
  const place: Place = { screen: key, part: [], path: [], lists: {}, inputs, bindings: {} };
  const collected: Collected = { objects: [], actions: {} };
  const compile = (parts: Part[], getLayout?: (box: Box) => ScreenObject['layout']) =>
    parts.map(
      (part) =>
        ({
          ...compilePart(part, place, collected),
          ...(getLayout && { layout: getLayout(part.box) }),
        }) as ScreenObject,
    );

  const height = Math.max(CANVAS_HEIGHT, getEnd(body));
  const footerTop = height - getEnd(footer);
  const low = footer.map((part) => lower(footerTop, part));
  const stretch = (box: Box) => ({ top: box.y, bottom: CANVAS_HEIGHT - box.y - box.height });
  const fixed = [
    ...compile(backdrop, stretch),
    ...compile(header),
    ...compile(low, () => ({ bottom: 0 })),
    ...compile(veil, stretch),
  ];

  const visit = onVisit && compileTap(onVisit, { ...place, part: ['onVisit'], path: ['visit'] });
  const componentActions = visit && { [visit.ref.actionId]: visit.group };
  return {
    id,
    name,
    type: 'component',
    layout: {
      body: [wrap(key, 'body', getEnd(body) + (overlay ? 0 : BODY_MARGIN), compile(body))],
      fixed: fixed.length ? [wrap(key, 'fixed', height, fixed)] : [],
    },
    objects: collected.objects,
    dataBindings: place.bindings,
    actions: { ...collected.actions, ...(componentActions && { [id]: componentActions }) },
    ...(visit && { componentActions, onVisit: visit.ref }),
    ...(needs && { requiredParams: needs.map(getRouteParam) }),
    ...(about && { subject: about.map(getRouteParam) }),
    overlay,
    backgroundColor: settings.backgroundColor ?? (overlay ? 'transparent' : '@background'),
    backgroundImage: settings.backgroundImage,
    statusBarStyle: statusBars[settings.statusBar ?? 'dark'],
    keyboardBehavior: settings.avoidKeyboard ? keyboardBehaviors.AVOID : keyboardBehaviors.DEFAULT,
    reverseScroll: settings.reverseScroll ?? false,
    layoutVersion: '0.3',
    width: CANVAS_WIDTH,
    height,
  };
}

/** A screen as its author has written it. */
export interface Screen {
  key: string;
  id: string;
  compile(): ScreenDefinition;
}

export const screen = (key: ScreenKey, settings: ScreenSettings): Screen => ({
  key,
  id: screens[key].id,
  compile: () => compileScreen(key, settings),
});

/** The definitions by id. To its reader it is plain data; each is compiled when it is first read. */
export function compileOnDemand(written: Screen[]): Record<string, ScreenDefinition> {
  const definitions = {};
  for (const { key, id, compile } of written) {
    if (id in definitions) throw new Error(`Another screen has the id of "${key}" already.`);
    let compiled: ScreenDefinition | undefined;
    Object.defineProperty(definitions, id, {
      enumerable: true,
      get: () => (compiled ??= compile()),
    });
  }
  return definitions;
}
