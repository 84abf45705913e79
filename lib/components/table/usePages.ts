import { useEffect, useLayoutEffect, useMemo, useState, useSyncExternalStore } from 'react';
import { useRuntime, useScreen, useStoreValue } from '../../context';
import { getInputKey } from '../../data/bindings/getInputKey';
import type { StoredRecord } from '../../data/model/StoredRecord';
import { getInputDependencies } from '../../data/dependencies/getInputDependencies';
import { getValue } from '../../data/slices/formInputs';
import type { TableObject } from '../../types';
import { createPager } from './createPager';

/** The rows of the page that a table shows, and the ways from there. */
export function usePages(
  { id, dataBinding }: TableObject,
  records: StoredRecord[],
  pageSize: number,
) {
  const runtime = useRuntime();
  const { isAwake, takeOverRequest } = useScreen();
  // The getters are made anew when the insets change, and fetch the same: the page stays.
  const [getters] = useState({ ...runtime, isAwake });
  const pager = useMemo(
    () => createPager({ id, dataBinding }, pageSize, getters),
    [dataBinding, getters, id, pageSize],
  );
  const { page: wanted, goesOn, failed } = useSyncExternalStore(pager.subscribe, pager.get);

  useEffect(() => takeOverRequest?.(id, pager.refresh), [id, pager, takeOverRequest]);
  useEffect(() => pager.stop, [pager]);

  const inputIds = useMemo(
    () => (dataBinding ? getInputDependencies({ dataBindings: { dataBinding } }) : []),
    [dataBinding],
  );
  const search = useStoreValue((state) =>
    JSON.stringify(inputIds.map((id) => getValue(state, getInputKey(id, getters)))),
  );
  useLayoutEffect(() => pager.goToFirstPage(), [pager, search]);

  // The rows stay until those of the next page have come. A page that has emptied is left for good.
  const lastPage = Math.max(0, Math.ceil(records.length / pageSize) - 1);
  const page = Math.min(wanted, lastPage);
  useEffect(() => {
    if (!goesOn) pager.endAt(lastPage);
  }, [goesOn, lastPage, pager]);

  const rows = records.slice(page * pageSize, (page + 1) * pageSize);
  const hasNext = page < lastPage || (goesOn && rows.length === pageSize);
  return {
    rows,
    currentPage: page,
    goesOn,
    failed,
    nextPageLoading: page < wanted && goesOn && !failed,
    goToPreviousPage: page > 0 ? () => pager.goTo(page - 1) : undefined,
    goToNextPage: hasNext ? () => pager.goTo(page + 1) : undefined,
  };
}

export type Pages = ReturnType<typeof usePages>;
