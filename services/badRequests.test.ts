/*
 * Sends a running shop requests that are malformed, mistaken or too costly, and checks that it
 * answers with the expected status and keeps its posts as they were. The tests share one shop,
 * opened before the first of them, in which anna has made a single post. The refused requests
 * compare the list of posts from before and after, and the odd queries then count on finding that
 * one post, so a request that slips through can fail later tests too.
 */
import assert from 'node:assert/strict';
import { randomBytes } from 'node:crypto';
import { after, before, test } from 'node:test';
import { tables } from '../app/definition/tables';
import { openShop, type Person } from './testing/shop';

const { post, product, productTags, users } = tables;

let shop: Awaited<ReturnType<typeof openShop>>;
let anna: Person;
before(async () => {
  shop = await openShop();
  anna = await shop.signUp('anna');
  await shop.create(post, [[post.caption, 'Hello']], anna.token);
});
after(() => shop.close());

const products = `/tables/${product.tableId}`;
const posts = `/tables/${post.tableId}`;
/**
 * Wraps one condition in two arrays and sends it as the base64url of its JSON, so that signs like
 * = or & in it can not break up the query.
 */
const filter = (condition: unknown) =>
  `${products}?column_filter=${Buffer.from(JSON.stringify([[condition]])).toString('base64url')}`;

const requests: [status: number, method: string, path: string, body?: unknown][] = [
  [404, 'GET', '/tables/t_none'],
  [404, 'GET', '/tables/constructor'],
  [404, 'GET', `${products}/1;drop table users`],
  [404, 'GET', `${products}/99999999999999999999`],
  [400, 'GET', `${products}?column_filter=nonsense`],
  [400, 'GET', filter({ field: null, type: '==', value: 1 })],
  [400, 'GET', filter({ field: product.name.fieldId, type: 'like', value: 1 })],
  [400, 'GET', filter({ field: product.name.fieldId, type: '==', value: '\0' })],
  [400, 'GET', `${products}?filter=${users.tableId}.1.${users.bio.fieldId}`],
  [400, 'GET', `${products}?filter=${users.tableId}.1.${users.posts.fieldId}`],
  [400, 'GET', filter({ field: product.name.fieldId, type: '==', value: { toString: 1 } })],
  [400, 'POST', posts, []],
  [400, 'PUT', '/tables/users/1', { username: randomBytes(9000).toString('hex') }],
  [400, 'POST', posts, { constructor: 'x' }],
  [400, 'POST', posts, { [post.likedBy.fieldId]: ['x'] }],
  [400, 'POST', posts, { [post.image.fieldId]: { url: '../session.key' } }],
  [400, 'POST', posts, { [post.image.fieldId]: { url: 'a.png', filename: '\0' } }],
  [404, 'POST', posts, { [post.likedBy.fieldId]: [99] }],
  [400, 'POST', `${posts}/1/${post.caption.fieldId}`, { id: 1 }],
  [404, 'POST', `${posts}/1/${post.likedBy.fieldId}`, { id: 99 }],
  [404, 'POST', `${posts}/1/${post.likedBy.fieldId}`, {}],
  [404, 'PUT', `${posts}/99`, {}],
  [401, 'POST', '/sessions', { email: { $ne: null }, password: ['x'] }],
  [400, 'POST', '/sessions', { email: '\0', password: 'x' }],
  [400, 'POST', '/sessions', { email: JSON.parse(`${'['.repeat(99)}${']'.repeat(99)}`) }],
  [400, 'POST', '/sessions', { email: Array(60_000).fill(0) }],
  [400, 'POST', '/sessions/forgot_password', {}],
];

for (const [status, method, path, body] of requests) {
  test(`${method} ${path.slice(0, 90)} ${JSON.stringify(body)?.slice(0, 90) ?? ''} is refused`, async () => {
    // Hides the hook of the same name in here: these are the posts just before the request.
    const before = await shop.list(post);
    const answer = await shop.fetch(`${shop.base}${path}`, {
      method,
      headers: { Authorization: `Bearer ${anna.token}` },
      body: body === undefined ? undefined : JSON.stringify(body),
    });
    assert.equal(answer.status, status);
    // json() throws on an answer that is not JSON, so a refusal has to come with a readable body.
    assert.ok(await answer.json());
    assert.deepEqual(await shop.list(post), before);
  });
}

const odd: [what: string, query: Record<string, string>][] = [
  [
    'names that all objects have',
    { include: '__proto__.x,constructor.prototype', sort: 'toString' },
  ],
  ['words for numbers', { limit: 'x', offset: '-1', sortReference: 'a,b' }],
  ['relations that do not exist', { include: 'c_none', counts: 'c_none' }],
];

for (const [what, query] of odd) {
  test(`${what} in a query do no harm`, async () => {
    const { body } = await shop.list(post, query);
    assert.equal(body.length, 1);
    // The in operator also looks through the prototype, so an x that the path __proto__.x had put
    // on Object.prototype would show up in this new object.
    assert.ok(!('x' in {}));
  });
}

test('relations that lead to millions of records are refused', async () => {
  const moderator = await shop.signUp('mo');
  // The token from signing up goes on working: getSession looks the right up in the database with
  // each request.
  await shop.makeModerator(moderator);
  const ids: number[] = [];
  for (let index = 0; index < 20; index += 1) {
    ids.push((await shop.create(product, [], moderator.token)).body.id);
  }
  // Ties 20 tags to the same 20 products, so a step along the relation multiplies the records by
  // 20: five steps make 20^5 = 3,200,000 from a single product.
  for (let index = 0; index < 20; index += 1) {
    await shop.create(productTags, [[productTags.products, ids]], moderator.token);
  }
  const include = Array<string>(5).fill(product.tags.fieldId).join('.');
  assert.equal((await shop.list(product, { include })).status, 400);
});
