import { identifier, sql } from '@electric-sql/pglite/template';

export { sql };

/** SQL text whose values travel as parameters; pieces can stand inside each other. */
export type Sql = ReturnType<typeof sql>;

/** A table's or column's name, quoted. Names come from the schema, never from a request. */
export const name = (text: string) => identifier`${text}`;

export const join = (pieces: Sql[], separator: Sql): Sql =>
  pieces.reduce((all, piece) => sql`${all}${separator}${piece}`);

export const list = (pieces: Sql[]): Sql => join(pieces, sql`, `);
export const all = (conditions: Sql[]): Sql => join([sql`true`, ...conditions], sql` and `);
export const any = (conditions: Sql[]): Sql =>
  sql`(${join([sql`false`, ...conditions], sql` or `)})`;
