import { bindingTypes } from '../../platformConstants';
import type { Action, FieldWrite, Value } from '../../types';
import { isSource, readsList } from '../model/sources';

/** The options that actions of one kind or another evaluate. */
const OPTIONS = [
  'bindingId',
  'object1',
  'object2',
  'fieldId',
  'source',
  'url',
  'email',
  'username',
  'password',
  'audience',
  'title',
  'body',
] as const;

type Option = (typeof OPTIONS)[number];

/** One `T` for each option of an action, each field that it writes and each parameter. */
export type ActionOptions<T> = { [O in Option]?: T } & {
  fields?: Record<string, T>;
  params?: Record<string, T>;
};

/** A list is kept under the id of its binding: one that has none gets the same id in every run. */
const nameList = (value: Value, id: string): Value =>
  isSource(value) && readsList(value)
    ? { type: 'binding', id, bindingType: bindingTypes.LIBRARY_PROP, source: value }
    : value;

const nameLists = (values: Record<string, Value>, id: string): Record<string, Value> =>
  Object.fromEntries(
    Object.entries(values).map(([name, value]) => [name, nameList(value, `${id}.${name}`)]),
  );

/** What an action evaluates before it runs. */
export function getActionSources({ id, options }: Action): ActionOptions<Value> {
  const { fields, params, ...rest } = options as Record<Option, Value> & {
    fields?: FieldWrite[];
    params?: Record<string, Value>;
  };
  const single = Object.fromEntries(
    OPTIONS.flatMap((name) => (rest[name] === undefined ? [] : [[name, rest[name]]])),
  );
  const written = fields?.map(({ fieldId, source = null }) => [fieldId, source as Value] as const);
  return {
    ...nameLists(single, id),
    ...(written && { fields: nameLists(Object.fromEntries(written), `${id}.fields`) }),
    ...(params && { params: nameLists(params, `${id}.params`) }),
  };
}
