import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { tables } from '../../app/definition/tables';
import { openShop, type Person } from '../testing/shop';

const { product, productTags, order, orderItems, users } = tables;

let shop: Awaited<ReturnType<typeof openShop>>;
let anna: Person;
before(async () => {
  shop = await openShop();
  anna = await shop.signUp('anna');
  await shop.makeModerator(anna);
});
after(() => shop.close());

const encode = (groups: object[][]) => Buffer.from(JSON.stringify(groups)).toString('base64');

async function addProduct(name: string, price: number | null): Promise<number> {
  const { body } = await shop.create(
    product,
    [
      [product.name, name],
      [product.price, price],
    ],
    anna.token,
  );
  return body.id;
}

test('a created record comes back with its fields, and with what the service adds', async () => {
  const { status, body } = await shop.create(
    product,
    [
      [product.name, 'Scarf'],
      [product.price, '1,039.90'],
    ],
    anna.token,
  );
  assert.equal(status, 200);
  assert.equal(body[product.price.fieldId as 'id'], 1039.9);
});
