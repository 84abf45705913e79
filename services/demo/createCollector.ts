import type { FieldHandle, TableHandle } from '../../app/definition/tables/defineTable';
import type { ImageFile } from '../../lib/types';
import type { Database } from '../database/connect';
import { getLinks, hasOwnTable, type Schema } from '../database/schema';
import { name, sql } from '../database/sql';
import { describeDrawing } from '../images/metadata';
import { drawPicture, getPictureName } from './pictures/drawPicture';

type Row = Record<string, unknown>;

/** Field values by the names that fields have in code; related records are given by their ids. */
type Values<Table> = { [Name in Exclude<keyof Table, 'tableId'>]?: unknown };

/** Gathers the records of a new database, and writes them at once. */
export function createCollector(schema: Schema) {
  const rows = new Map<string, Row[]>();
  const pictures = new Map<string, ImageFile>();

  const getRows = (table: string): Row[] => {
    const held = rows.get(table) ?? [];
    rows.set(table, held);
    return held;
  };

  /** Links a record with others. Records that belong to it name it themselves. */
  function link({ tableId, fieldId }: FieldHandle, id: number, relatedIds: number[]): void {
    const links = getLinks(schema, tableId, fieldId);
    if (!links || !hasOwnTable(links)) throw new Error(`${fieldId} is not a relation of many`);
    const { table, from, to } = links;
    for (const relatedId of new Set(relatedIds)) {
      getRows(table).push({ [from]: id, [to]: relatedId });
    }
  }

  function change<Table extends TableHandle>(
    table: Table,
    id: number,
    values: Values<Table>,
  ): void {
    for (const [key, value] of Object.entries(values)) {
      const field = table[key as keyof Table] as FieldHandle;
      if (Array.isArray(value)) link(field, id, value);
      else Object.assign(getRows(table.tableId)[id - 1] ?? {}, { [field.fieldId]: value });
    }
  }

  /** Numbers the records of a table by their age, and has all that leads to them follow. */
  function sortByAge(tableId: string, held: Row[]): void {
    held.sort((a, b) => String(a.created_at).localeCompare(String(b.created_at)));
    const newIds = new Map(held.map(({ id }, index) => [id, index + 1]));
    const columns = new Map([[`${tableId}.id`, [tableId, 'id']]]);
    for (const fieldId of schema.tables.get(tableId)?.keys() ?? []) {
      const links = getLinks(schema, tableId, fieldId);
      if (links) columns.set(`${links.table}.${links.from}`, [links.table, links.from]);
    }
    for (const [owner, fields] of schema.tables) {
      for (const fieldId of fields.keys()) {
        const links = getLinks(schema, owner, fieldId);
        if (links?.target === tableId)
          columns.set(`${links.table}.${links.to}`, [links.table, links.to]);
      }
    }
    for (const [table = '', column = ''] of columns.values()) {
      for (const row of rows.get(table) ?? []) row[column] = newIds.get(row[column]);
    }
  }

  return {
    link,
    change,

    /** A field of a record that has been added. */
    getValue: <Table extends TableHandle>(table: Table, id: number, key: keyof Table): unknown =>
      getRows(table.tableId)[id - 1]?.[(table[key] as FieldHandle).fieldId],

    /** Adds a record, and gives its id. */
    add<Table extends TableHandle>(table: Table, values: Values<Table>): number {
      const held = getRows(table.tableId);
      const id = held.length + 1;
      const row: Row = { id, created_at: new Date().toISOString() };
      held.push(row);
      change(table, id, values);
      row.updated_at ??= row.created_at;
      return id;
    },

    /** A drawn picture as the value of an image field. */
    getPicture(...parts: Parameters<typeof getPictureName>): ImageFile {
      const url = getPictureName(...parts);
      const picture = pictures.get(url) ?? { url, filename: url };
      pictures.set(url, picture);
      return picture;
    },

    /** The records that a relation has been given. */
    getLinked({ tableId, fieldId }: FieldHandle, id: number): number[] {
      const { table = '', from = '', to = '' } = getLinks(schema, tableId, fieldId) ?? {};
      return getRows(table)
        .filter((row) => row[from] === id)
        .map((row) => Number(row[to]));
    },

    async save(database: Database): Promise<void> {
      for (const [table, held] of rows) if (schema.tables.has(table)) sortByAge(table, held);
      await Promise.all(
        [...pictures.values()].map(async (picture) => {
          const drawing = drawPicture(picture.url);
          if (!drawing) throw new Error(`Nothing draws ${picture.url}`);
          picture.metadata = await describeDrawing(drawing);
        }),
      );
      await database.transaction(async ({ query }) => {
        await query(sql`set constraints all deferred`);
        // Records come before the links between them.
        for (const isRecord of [true, false]) {
          for (const [table, held] of rows) {
            if (schema.tables.has(table) !== isRecord) continue;
            await query(sql`insert into ${name(table)} select * from
              jsonb_populate_recordset(null::${name(table)}, ${JSON.stringify(held)}::jsonb)`);
            if (isRecord) {
              await query(
                sql`select setval(pg_get_serial_sequence(${`"${table}"`}, 'id'), ${held.length})`,
              );
            }
          }
        }
      });
      await database.execute('vacuum analyze');
    },
  };
}

export type Collector = ReturnType<typeof createCollector>;
