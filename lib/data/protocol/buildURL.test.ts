/*
 * Checks the addresses that buildURL makes for a table's list, a record and a relation. The path
 * and the query are compared apart, the query as exact text, so the order of its keys counts too.
 * The last test passes the result of getExternalQuery on to buildURL and reads the query back
 * decoded.
 */
import { getExternalQuery } from '../bindings/externalCollections';
import type { EvaluationContext } from '../context';
import { shop } from '../testing/shop';
import { buildURL, type URLOptions } from './buildURL';

const list = { datasourceId: 'shop', tableId: 'products' };

const getQuery = (options: Partial<URLOptions>) =>
  buildURL('http://db', { ...list, ...options }).split('?')[1];

// An id is encoded as a single segment: its "/" becomes %2F and its "?" becomes %3F, so it can
// neither climb to another table nor start the query.
test.each<[string, Partial<URLOptions>, string]>([
  ['a list', {}, '/products'],
  ['a record', { id: 5 }, '/products/5'],
  [
    'a record whose id tries to leave the table',
    { id: '../users/1?' },
    '/products/..%2Fusers%2F1%3F',
  ],
  ['a relation of a record', { id: 5, fieldId: 'c_tags' }, '/products/5/c_tags'],
])('the path of %s', (_, options, path) => {
  const [start] = buildURL('http://db', { ...list, ...options }).split('?');
  expect(start).toBe(`http://db/databases/shop/tables${path}`);
});

const ALWAYS = 'imageMeta=true&evaluateBindings=true';

// The query leaves out what is undefined but keeps an empty text. No bindings therefore still give
// `bindingIds=`, while an offset of 0 and an empty apiFilter are turned into undefined first and
// vanish.
test.each<[string, Partial<URLOptions>, string]>([
  ['a list always says what it includes', {}, `${ALWAYS}&include=`],
  ['a record only when there is something', { id: 5 }, ALWAYS],
  ['includes of a record', { id: 5, includes: ['a', 'a.b'] }, `${ALWAYS}&include=a%2Ca.b`],
  ['no bindings', { bindingIds: [] }, `bindingIds=&${ALWAYS}&include=`],
  ['two bindings', { bindingIds: ['a', 'b'] }, `bindingIds=a%2Cb&${ALWAYS}&include=`],
  ['the first page', { offset: 0, limit: 20 }, `${ALWAYS}&include=&limit=20`],
  [
    'everything a list may have',
    {
      appId: 'app',
      componentId: 'home',
      appVersion: '1',
      filter: 'users.7.c_cart',
      counts: ['c_likes'],
      sort: '-price',
      sortReference: '1,2',
      limit: 20,
      offset: 40,
      columnFilter: 'e30=',
      apiFilter: '',
    },
    `appId=app&componentId=home&${ALWAYS}&version=1&filter=users.7.c_cart&include=&counts=c_likes` +
      '&sort=-price&sortReference=1%2C2&limit=20&offset=40&column_filter=e30%3D',
  ],
])('the query of %s', (_, options, query) => {
  expect(getQuery(options)).toBe(query);
});

test('an external collection is addressed with its keys filled in', () => {
  const binding = { type: 'binding', id: 'b', bindingType: 'setText', source: 'secret' } as const;
  // The key is a template, a list of texts and bindings, and has to be sent filled in. The
  // endpoint has a plain address, so nothing of it may appear in the query.
  const products = {
    ...shop.tables.products!,
    type: 'api' as const,
    auth: [{ name: 'key', value: ['Token ', binding] }],
    endpoints: { list: { url: 'http://else' } },
  };
  const datasource = { ...shop, tables: { products } };
  const external = getExternalQuery({ datasource, ...list }, {} as EvaluationContext);
  const query = new URLSearchParams(getQuery({ external }));
  // Nested values are written with their path in brackets, which URLSearchParams decodes again.
  expect(query.get('auth[0][name]')).toBe('key');
  expect(query.get('auth[0][value]')).toBe('Token secret');
  expect([...query.keys()].some((key) => key.startsWith('endpoints'))).toBe(false);
});
