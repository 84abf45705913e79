import type { RecordId, Source } from '../../types';
import { getExternalQuery } from '../bindings/externalCollections';
import { getSourceTable } from '../model/getSourceTable';
import { isRecordId } from '../model/getRecordId';
import type { MaybeSilent } from '../slices/dataState';
import type { ActionRun } from './ActionRun';

export interface Target {
  datasourceId: string;
  tableId: string;
  objectId: RecordId;
}

/**
 * The record that an action works on. Inside list rows the row's own record is given beside the
 * source: it stands in only where the source leads to the same table.
 */
export function getTarget(
  source: Source | undefined,
  value: unknown,
  row: Partial<Target> = {},
): Target | undefined {
  const { datasourceId = '', tableId = '' } = source ? getSourceTable(source) : row;
  const given = row.tableId === tableId ? row.objectId : undefined;
  const objectId = isRecordId(value) ? value : given;
  return isRecordId(objectId) ? { datasourceId, tableId, objectId } : undefined;
}

/** Where an action writes. */
export interface WrittenTable extends MaybeSilent {
  datasourceId: string;
  tableId: string;
}

/** What a write needs to know of its table. */
export function describeTable(
  { datasourceId, tableId, isSilent }: WrittenTable,
  { runtime, getContext, hasLedOn }: ActionRun,
) {
  const datasource = runtime.getDatasources()[datasourceId];
  const external = getExternalQuery({ datasource, tableId }, getContext());
  return { datasourceId, tableId, datasource, external, isSilent: isSilent ?? hasLedOn };
}
