import type { ActionValues } from '../dependencies/getSingleActionDependencies';

type Body = Record<string, unknown>;

const BASE64 = /^(data:[^,]*;base64,)?[A-Za-z0-9+/\s]{256,}={0,2}\s*$/;

/** The contents of a file, which is uploaded and never written into a record. */
const isBase64EncodedFile = (value: unknown): boolean =>
  typeof value === 'string' && BASE64.test(value);

function getWrittenValue(value: unknown): unknown {
  if (typeof value === 'number' || Array.isArray(value)) return value;
  // The service knows one kind of nothing.
  if (!value || typeof value !== 'object') return value || null;
  return Object.fromEntries(
    Object.entries(value).filter(([, member]) => !isBase64EncodedFile(member)),
  );
}

/** The body of a write, from the values of an action's fields. A "." in a field id leads deeper. */
export function createRequestObject(fields: ActionValues['fields'] = {}): Body {
  const body: Body = {};
  for (const [fieldId, { value }] of Object.entries(fields)) {
    const path = fieldId.split('.');
    const last = path.pop() ?? fieldId;
    const parent = path.reduce((record, key) => (record[key] ??= {}) as Body, body);
    parent[last] = getWrittenValue(value);
  }
  return body;
}
