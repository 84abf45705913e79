import { bindingTypes } from '../../lib/platformConstants';
import type { ActionGroup, ScreenObject } from '../../lib/types';
import { isRecord } from '../../lib/types/isRecord';
import { compileTap, isTap } from './compileTap';
import { checkField, compileContent, compileRead, compileTest } from './compileValue';
import { getPartId } from './inputs';
import type { Part } from './parts';
import { enter, getId, refuse, type Place } from './place';
import { getListTable, isRead, type Read } from './values';

/** How far what a page shows stands from the edges of the screen. */
const PAGE_MARGIN = 16;

/** What the parts of a screen add up to, besides their tree. */
export interface Collected {
  objects: ScreenObject[];
  actions: Record<string, Record<string, ActionGroup>>;
}

interface Compiled {
  attributes: Record<string, unknown>;
  actions: Record<string, ActionGroup>;
  actionRefs: string[];
}

/** Texts and values that belong together, as opposed to a list of records such as form fields. */
const isTemplate = (value: unknown[]): value is (string | Read)[] =>
  value.every((entry) => typeof entry === 'string' || isRead(entry));

function compileAttribute(value: unknown, name: string, place: Place, into: Compiled): unknown {
  if (isTap(value)) {
    const { group, ref } = compileTap(value, place);
    into.actions[ref.actionId] = group;
    into.actionRefs.push(`attributes.${name}`);
    return ref;
  }
  if (isRead(value)) return compileContent(value, place);
  if (Array.isArray(value)) {
    if (isTemplate(value)) return compileContent(value, place);
    return value.map((entry, index) => {
      const key = isRecord(entry) && typeof entry.fieldId === 'string' ? entry.fieldId : `${index}`;
      return compileAttribute(entry, `${name}.${index}`, enter(place, key), into);
    });
  }
  if (!isRecord(value)) return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, inner]) => [
      key,
      compileAttribute(inner, `${name}.${key}`, enter(place, key), into),
    ]),
  );
}

/** The lists that an object's other settings may call by `row()`. */
function getOwnLists(attributes: object, place: Place): Record<string, string> {
  return Object.fromEntries(
    Object.entries(attributes).flatMap(([name, value]) => {
      const tableId = getListTable(value);
      return tableId ? [[tableId, getId(enter(place, name))]] : [];
    }),
  );
}

/** Turns a part and what it holds into objects of the stored form. */
export function compilePart(part: Part, outer: Place, collected: Collected): ScreenObject {
  const path = [...outer.path, part.name];
  const place = { ...outer, path, part: path };
  const id = getPartId(part, place);
  part.writes?.fields.forEach((field) => checkField(field, part.writes?.tableId, place));
  const into: Compiled = { attributes: {}, actions: {}, actionRefs: [] };

  const listTable = getListTable(part.list);
  const inner = listTable ? { ...place, lists: { ...place.lists, [listTable]: id } } : place;

  const ownLists = getOwnLists(part.attributes, place);
  for (const [name, value] of Object.entries(part.attributes)) {
    const lists = getListTable(value) ? outer.lists : { ...inner.lists, ...ownLists };
    const here = enter({ ...place, lists }, name);
    into.attributes[name] = compileAttribute(value, name, here, into);
  }

  if (part.tap) {
    const { group, ref } = compileTap(part.tap, inner);
    into.actions[ref.actionId] = group;
  }

  const object = {
    id,
    type: part.type,
    name: part.name,
    attributes: {
      ...part.box,
      ...into.attributes,
      ...(part.shown && {
        visibility: compileTest(part.shown, enter(place, 'shown'), bindingTypes.VISIBILITY),
        ...(part.expected && { expected: { margin: PAGE_MARGIN } }),
      }),
    },
    ...(part.responsivity && { responsivity: part.responsivity }),
    ...(Object.keys(into.actions).length && { actions: into.actions }),
    ...(into.actionRefs.length && { actionRefs: into.actionRefs }),
    ...(part.list && { dataBinding: compileList(part.list, place) }),
    ...Object.fromEntries(
      Object.entries(part.devices ?? {}).map(([device, attributes]) => [device, { attributes }]),
    ),
  } as ScreenObject;

  if (collected.objects.some((other) => other.id === id)) {
    refuse(place, 'another part has this name. That of an input is its own on the whole screen.');
  }
  collected.objects.push(object);
  if (object.actions) collected.actions[id] = object.actions;
  if (part.children) {
    object.children = part.children.map((child) => compilePart(child, inner, collected));
  }
  return object;
}

/** What a list or a form is drawn for is known by the id of the object itself. */
const compileList = (records: Read, place: Place) =>
  compileRead(
    records,
    place,
    getListTable(records) ? bindingTypes.LIST : bindingTypes.LIBRARY_PROP,
  );
