import { dataTypes, objectTypes } from '../../lib/platformConstants';
import type { DataType, ObjectType } from '../../lib/types';
import type { Field } from './forms';
import { getInputId } from './makeId';
import type { Part } from './parts';
import { getId, refuse, type Input, type Place } from './place';
import { getListTable, type InputName, type Reading } from './values';

const readings: Partial<Record<ObjectType, Reading>> = {
  [objectTypes.INPUT]: 'typed',
  [objectTypes.CHECKBOX]: 'typed',
  [objectTypes.DATE_PICKER]: 'typed',
  [objectTypes.LOCATION_INPUT]: 'located',
  [objectTypes.SELECT]: 'picked',
  [objectTypes.IMAGE_UPLOAD]: 'uploaded',
  [objectTypes.FILE_UPLOAD]: 'uploaded',
};

const fieldReadings: Partial<Record<DataType, Reading>> = {
  [dataTypes.IMAGE]: 'uploaded',
  [dataTypes.LOCATION]: 'located',
};

export const getPartId = (part: Part, place: Pick<Place, 'screen' | 'path'>): string =>
  readings[part.type] || part.holds ? getInputId(place.screen, part.name) : getId(place);

function getOwnInputs(part: Part, screen: string, path: string[]): Omit<Input, 'lists'>[] {
  const { name, type, holds, attributes } = part;
  const id = getPartId(part, { screen, path });
  if (type === objectTypes.FORM) {
    return (attributes as { fields: Field[] }).fields.map(({ fieldId, type }) =>
      typeof type === 'object'
        ? {
            name: fieldId,
            id: getId({ screen, path: [...path, 'fields', fieldId, 'binding'] }),
            reading: 'picked',
            tableId: type.tableId,
          }
        : {
            name: fieldId,
            id: `${id}-${fieldId}`,
            reading: fieldReadings[type] ?? 'typed',
          },
    );
  }
  if (holds) return [{ name, id: `${id}.${holds}`, reading: 'typed' }];
  const reading = readings[type];
  const tableId = getListTable((attributes as { select?: unknown }).select);
  return reading ? [{ name, id, reading, tableId }] : [];
}

/** The inputs among some parts, however deep. */
export const findInputs = (
  parts: Part[],
  screen: string,
  outer: string[] = [],
  lists: string[] = [],
): Input[] =>
  parts.flatMap((part) => {
    const path = [...outer, part.name];
    const inner = getListTable(part.list) ? [...lists, getId({ screen, path })] : lists;
    return [
      ...getOwnInputs(part, screen, path).map((input) => ({ ...input, lists })),
      ...findInputs(part.children ?? [], screen, path, inner),
    ];
  });

/** The input that a value calls, if it can be read from there and in that way. */
export function getInput({ name, told, reading, tableId }: InputName, place: Place): Input {
  const [input, second] = place.inputs.filter((input) => input.name === name);
  if (!input) refuse(place, `the screen has no input "${told}".`);
  if (second) refuse(place, `the screen has two inputs "${told}".`);
  if (reading && input.reading !== reading) refuse(place, `read "${told}" by ${input.reading}().`);
  if (tableId && input.tableId !== tableId) {
    refuse(place, `"${told}" offers the records of another table.`);
  }
  if (input.lists.some((list) => !Object.values(place.lists).includes(list))) {
    refuse(place, `"${told}" stands in the rows of a list, and can be read only there.`);
  }
  return input;
}
