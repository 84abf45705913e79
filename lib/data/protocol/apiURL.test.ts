/*
 * Checks the addresses that apiURL gives for endpoints of an API datasource. One datasource serves
 * every row of the table; a row adds the options that pick a collection and an endpoint, and the
 * exact address, or null, that must come out.
 */
import type { ApiDatasource } from '../../types';
import { apiURL, type ApiURLOptions } from './apiURL';

/**
 * joinURL drops the slash that ends this address and the one that starts a path, then puts a
 * single one between them. In `closed` the first detail endpoint is off: the enabled one after it
 * is not tried, so id 7 ends at the list.
 */
const datasource: ApiDatasource = {
  type: 'api',
  baseURL: 'http://weather/',
  collections: {
    cities: {
      baseURL: 'cities',
      endpoints: [
        { id: 'all', type: 'list', enabled: true },
        { id: 'one', type: 'detail', enabled: true },
        { id: 'days', type: 'list', url: '/cities/:city/days?long=1' },
      ],
    },
    closed: {
      baseURL: 'closed',
      endpoints: [
        { id: 'all', type: 'list', enabled: true },
        { id: 'one', type: 'detail' },
        { id: 'another', type: 'detail', enabled: true },
      ],
    },
    none: { baseURL: 'none', endpoints: [{ id: 'all', type: 'list' }] },
  },
};

test.each<[string, ApiURLOptions, string | null]>([
  ['a list', { collectionId: 'cities' }, 'http://weather/cities/'],
  ['a record', { collectionId: 'cities', id: 7 }, 'http://weather/cities/7'],
  [
    'a named endpoint, though it is off',
    { collectionId: 'cities', endpointId: 'days', apiParams: { city: 'Rome' } },
    'http://weather/cities/Rome/days?long=1',
  ],
  [
    'a parameter without a value',
    { collectionId: 'cities', endpointId: 'days' },
    'http://weather/cities//days?long=1',
  ],
  ['a record whose endpoint is off', { collectionId: 'closed', id: 7 }, 'http://weather/closed/'],
  ['a collection without an endpoint', { collectionId: 'none' }, null],
  ['an unknown collection', { collectionId: 'gone' }, null],
])('%s', (_, options, url) => {
  expect(apiURL({ datasource, ...options })).toBe(url);
});
