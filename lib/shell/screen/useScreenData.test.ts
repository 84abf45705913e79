/*
 * Draws the hook over a real store and a fake service, and raises its runs number as finished
 * action runs would. Each new number makes the hook call fetchChanges; the test then counts the
 * list requests or reads the failed state. The steps build on one another, as store, service and
 * mounted screen stay the same throughout.
 */
import { act, renderHook } from '@testing-library/react-native';
import { createElement, type ReactNode } from 'react';
import { Provider } from 'react-redux';
import { request } from '../../data/protocol/request';
import { updateObject } from '../../data/slices/data';
import { bind, table } from '../../data/testing/evaluation';
import { BASE_URL, fakeService } from '../../data/testing/fakeService';
import { makeRuntime } from '../../data/testing/makeRuntime';
import type { ScreenDefinition } from '../../types';
import { makeStore } from '../initializeStore';
import { useScreenData } from './useScreenData';

const PRODUCTS = '/databases/shop/tables/products';

const screen = {
  id: 'home',
  layout: { body: [], fixed: [] },
  dataBindings: { list: bind('list', table('products')) },
  actions: {},
} as unknown as ScreenDefinition;

test('a run has its screen fetch again after a write, and when no service was found', async () => {
  jest.useFakeTimers();
  const service = fakeService({ [`GET ${PRODUCTS}`]: () => [], [`PUT ${PRODUCTS}/1`]: () => ({}) });
  const store = makeStore();
  const { runtime } = makeRuntime(store, { getComponent: () => screen });
  // Only GET requests count, so the PUT of the write does not blur the number of fetches.
  const countLists = () => service.requests.filter(({ route }) => route.startsWith('GET')).length;
  const settle = () => act(() => jest.advanceTimersByTimeAsync(100));

  // The run before has led here.
  const { rerender, result } = renderHook(
    (runs: number) => useScreenData(screen, runtime, true, runs),
    {
      initialProps: 1,
      wrapper: ({ children }: { children: ReactNode }) =>
        createElement(Provider, { store, children }),
    },
  );
  // The number changes before the first fetch is answered, and the two together must still send
  // one request.
  rerender(2);
  await settle();
  expect(countLists()).toBe(1);

  const write = {
    datasourceId: 'shop',
    tableId: 'products',
    objectId: 1,
    object: { name: 'Coat' },
  };
  // The write is awaited before the number goes up, so the fetch that follows finds it done.
  await act(() => store.dispatch(updateObject(BASE_URL, write)));
  rerender(3);
  await settle();
  expect(countLists()).toBe(2);

  // A run that finds no service writes nothing, and the screen says why.
  service.offline = true;
  // Called directly rather than dispatched, so this failure changes no record; the screen has to
  // report it after the next run.
  await expect(request('shop', `${BASE_URL}${PRODUCTS}`)).rejects.toThrow();
  rerender(4);
  await settle();
  expect(result.current.failed).toBe(true);
});
