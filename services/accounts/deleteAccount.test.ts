/*
 * Deletes an account while eight loops write posts and comments in its name, then looks for
 * records left without an author. The loops stop only when the deletion has been answered, so that
 * writes fall before, during and after it.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { tables } from '../../app/definition/tables';
import { name, sql } from '../database/sql';
import { openShop } from '../testing/shop';

const { comments, post, users } = tables;

let shop: Awaited<ReturnType<typeof openShop>>;
before(async () => {
  shop = await openShop();
});
after(() => shop.close());

test('what an account writes while it is deleted goes with it', async () => {
  const [anna, ben] = [await shop.signUp('anna'), await shop.signUp('ben')];
  // The comments go under a post of Ben's, which stays when Anna goes.
  const { id } = (await shop.create(post, [], ben.token)).body;
  let isGone = false;
  const write = async (_: unknown, n: number): Promise<void> => {
    while (!isGone) {
      if (n % 2) await shop.create(post, [], anna.token);
      else await shop.create(comments, [[comments.post, id]], anna.token);
    }
  };
  const writing = Array.from({ length: 8 }, write);
  // The body is empty on purpose: the deletion starts once ten comments show that the writers are
  // under way.
  while ((await shop.list(comments)).body.length < 10);
  const { status } = await shop.remove(users, anna.id, anna.token);
  isGone = true;
  await Promise.all(writing);
  assert.equal(status, 200);
  for (const { tableId, author } of [post, comments]) {
    const left = await shop.database.query(
      sql`select from ${name(tableId)} where ${name(author.fieldId)} is null`,
    );
    assert.equal(left.length, 0);
  }
});
