import { AxiosHeaders, type InternalAxiosRequestConfig } from 'axios';
import { decode } from 'js-base64';
import { tables } from '../app/definition/tables';
import { datasourceId } from '../app/definition/tables/tableIds';
import { settings } from '../app/settings';
import type { StoredRecord } from '../lib/data/model/StoredRecord';
import type { SentCondition } from '../lib/data/filters/buildColumnFilter';
import { http } from '../lib/data/protocol/request';
import type { ImageFile } from '../lib/types';
import { nextTask } from './stopwatch';

const { product, users } = tables;
const { fieldId: imageId } = product.image;

const PRODUCTS = 5000;

export const getTableURL = ({ tableId }: { tableId: string }): string =>
  `${settings.baseURL}/databases/${datasourceId}/tables/${tableId}`;

/** Thousands of products, made from those of the demo shop. */
async function makeProducts(): Promise<StoredRecord[]> {
  const { data } = await http.get<StoredRecord[]>(`${getTableURL(product)}?limit=200`);
  const shop = data.filter((record) => record[imageId]);
  return Array.from({ length: PRODUCTS }, (_, index) => {
    const model = shop[index % shop.length];
    // Without the blurred preview, which takes a hand-written page longer than the runtime.
    const { url } = model?.[imageId] as ImageFile;
    return { ...model, id: index + 1, [imageId]: { url } };
  });
}

/** The text that a list's filter looks for in the products' names. All else is left to the device. */
function getSearch(url: URL): string {
  const filter = url.searchParams.get('column_filter');
  const groups = filter ? (JSON.parse(decode(filter)) as SentCondition[][]) : [];
  const condition = groups[0]?.find(({ type }) => type === 'contains');
  return String(condition?.value ?? '').toLowerCase();
}

/**
 * From now on every request is answered in the page itself, so that no network is measured. The
 * answers are texts, as they come from a service.
 */
export async function answerInPage(): Promise<void> {
  const products = await makeProducts();
  const rows = products.map((record) => ({
    name: String(record[product.name.fieldId]).toLowerCase(),
    text: JSON.stringify(record),
  }));
  const user = JSON.stringify({
    id: 1,
    [`${users.favoriteProducts.fieldId}_value`]: products.slice(0, 20),
  });

  const answer = ({ method, data, ...config }: InternalAxiosRequestConfig): string => {
    // Reports of usage.
    if (method === 'post') return '{}';
    const url = new URL(http.getUri(config));
    if (url.pathname.includes(users.tableId)) return user;
    if (method === 'put') {
      const id = Number(url.pathname.split('/').pop());
      return JSON.stringify({ ...products[id - 1], ...JSON.parse(data) });
    }
    const search = getSearch(url);
    const found = rows.filter(({ name }) => name.includes(search));
    const limit = Number(url.searchParams.get('limit')) || Infinity;
    return `[${found
      .slice(0, limit)
      .map(({ text }) => text)
      .join(',')}]`;
  };
  http.defaults.adapter = async (config) => {
    // No answer comes within the task that has asked for it.
    await nextTask();
    return {
      data: answer(config),
      status: 200,
      statusText: 'OK',
      headers: new AxiosHeaders(),
      config,
    };
  };
}
