import type { FieldHandle, TableHandle } from '../../app/definition/tables/defineTable';
import { datasourceId } from '../../app/definition/tables/tableIds';

export interface Account {
  email: string;
  password: string;
}

/** A record by the names that its fields have in code; related records stand there as their ids. */
type Named<Table> = { [Name in Exclude<keyof Table, 'tableId'>]?: unknown };
type Stored<Table> = Named<Table> & { id: number };

/** The fields of a table, each with its name in code. */
export const getFields = (table: TableHandle) =>
  Object.entries(table).filter((entry): entry is [string, FieldHandle] => entry[0] !== 'tableId');

/** The shop's records as somebody may read and write them without the app; a guest has no account. */
export async function openRecords(address: string, account?: Account) {
  // An idle connection may be closed by the service just when it is used again.
  const headers: Record<string, string> = { Connection: 'close' };

  async function send<T>(method: string, path: string, body?: object): Promise<T> {
    const init = { method, headers, body: JSON.stringify(body) };
    const answer = await fetch(`${address}/api/databases/${datasourceId}/${path}`, init);
    if (!answer.ok) throw new Error(`${answer.status} ${await answer.text()}`);
    return (await answer.json()) as T;
  }

  const { token } = account ? await send<{ token?: string }>('POST', 'sessions', account) : {};
  if (token) headers.Authorization = `Bearer ${token}`;

  const toNamed = <Table extends TableHandle>(table: Table, record: Record<string, unknown>) =>
    Object.fromEntries(
      getFields(table).map(([name, { fieldId }]) => [name, record[fieldId]]),
    ) as Stored<Table>;

  const toBody = <Table extends TableHandle>(table: Table, values: Named<Table>) =>
    Object.fromEntries(
      getFields(table).map(([name, { fieldId }]) => [fieldId, values[name as keyof typeof values]]),
    );

  return {
    token,
    /** The newest first. The relations of many that are named come as lists of ids. */
    async list<Table extends TableHandle>(table: Table, ...relations: FieldHandle[]) {
      const include = relations.map(({ fieldId }) => `${fieldId}.id`).join();
      const path = `tables/${table.tableId}?sort=-id&include=${include}`;
      return (await send<Record<string, unknown>[]>('GET', path)).map((record) =>
        toNamed(table, record),
      );
    },
    create: async <Table extends TableHandle>(table: Table, values: Named<Table>) =>
      toNamed(table, await send('POST', `tables/${table.tableId}`, toBody(table, values))),
    update: <Table extends TableHandle>(table: Table, id: number, values: Named<Table>) =>
      send('PUT', `tables/${table.tableId}/${id}`, toBody(table, values)),
    remove: ({ tableId }: TableHandle, id: number) => send('DELETE', `tables/${tableId}/${id}`),
    link: ({ tableId, fieldId }: FieldHandle, id: number, relatedId: number) =>
      send('POST', `tables/${tableId}/${id}/${fieldId}`, { id: relatedId }),
  };
}

export type Records = Awaited<ReturnType<typeof openRecords>>;
