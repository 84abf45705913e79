/*
 * Reads and writes the handwritten page's data through the shared http client, whose requests
 * answerInPage answers within the page, and turns rows keyed by field id into plain products.
 */
import { encode } from 'js-base64';
import { tables } from '../../app/definition/tables';
import { http } from '../../lib/data/protocol/request';
import { getTableURL } from '../answerInPage';

const { product, users } = tables;

export interface Product {
  id: number;
  name: string;
  price: number;
  image: string;
}

type Row = Record<string, unknown> & { id: number };

const readProduct = (row: Row): Product => ({
  id: row.id,
  name: row[product.name.fieldId] as string,
  price: row[product.price.fieldId] as number,
  image: (row[product.image.fieldId] as { url: string }).url,
});

export async function getProducts(search: string): Promise<Product[]> {
  // The condition sits in a group within a list of groups, the shape that answerInPage decodes. An
  // empty search matches every name, so the limit of 500 alone cuts the result.
  const filter = [[{ field: product.name.fieldId, type: 'contains', value: search }]];
  const params = { limit: 500, column_filter: encode(JSON.stringify(filter)) };
  const { data } = await http.get<Row[]>(getTableURL(product), { params });
  return data.map(readProduct);
}

/** The ids of the products that the user likes. */
export async function getLiked(): Promise<number[]> {
  const { data } = await http.get<Row>(`${getTableURL(users)}/1`);
  return (data[`${users.favoriteProducts.fieldId}_value`] as Row[]).map(({ id }) => id);
}

export async function putPrice(id: number, price: number): Promise<Product> {
  const url = `${getTableURL(product)}/${id}`;
  // The answer is the whole record with the new price merged in, so readProduct finds the other
  // fields too.
  const { data } = await http.put<Row>(url, { [product.price.fieldId]: price });
  return readProduct(data);
}
