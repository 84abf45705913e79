import { tables } from '../../app/definition/tables';
import { getRouteParam, type TableHandle } from '../../app/definition/tables/defineTable';
import type { TableKey } from '../../app/definition/tables/tableIds';
import type { ScreenKey } from '../../app/screens/ids';
import type { Records } from './records';

type Ids = Partial<Record<TableKey, number>>;

/** Records that show more than the first of their table. */
async function findTelling(records: Records): Promise<Ids> {
  const withPicture = async (table: typeof tables.forumPost | typeof tables.boardPosts) =>
    (await records.list(table)).find(({ image }) => image)?.id;
  return {
    users: (await records.list(tables.users)).at(-4)?.id,
    product: (await records.list(tables.review)).at(-1)?.product as number,
    post: (await records.list(tables.post))[0]?.id,
    forumPost: await withPicture(tables.forumPost),
    boardPosts: await withPicture(tables.boardPosts),
  };
}

/** Checks the cart out as far as the last step, if there is one. */
async function openOrder(records: Records): Promise<Ids> {
  const lines = (await records.list(tables.orderItems)).filter(({ order }) => !order);
  const [address] = await records.list(tables.orderInformation);
  if (lines.length === 0) return {};
  const { id } = await records.create(tables.order, {
    lines: lines.map(({ id }) => id),
    total: lines.reduce((sum, { amount }) => sum + Number(amount), 0).toFixed(2),
    information: address?.id,
    time: new Date(),
  });
  return { order: id, orderItems: lines[0]?.id };
}

/** These screens are about an order that has been placed; all others get an open one. */
const afterPlacing: ScreenKey[] = [
  'thankYouPage',
  'thankYouPage2',
  'orderReceipt',
  'orderDetails',
  'orderItems',
  'writeReview',
];

/** For each screen, route parameters with a record of every table that somebody gets to see. */
export async function getDemoRoutes(records: Records) {
  const entries = Object.entries(tables) as [TableKey, TableHandle][];
  const oldest: Ids = Object.fromEntries(
    await Promise.all(
      entries.map(async ([key, table]) => [key, (await records.list(table)).at(-1)?.id]),
    ),
  );
  const [telling, open] = [await findTelling(records), await openOrder(records)];
  const [message] = (await records.list(tables.conversationMessages)).sort((a, b) => a.id - b.id);
  const chat = { conversations: message?.conversation, users: message?.sender } as Ids;
  return (screen: ScreenKey) => {
    const ids = {
      ...oldest,
      ...telling,
      ...(!afterPlacing.includes(screen) && open),
      ...(screen === 'directChat' && chat),
    };
    return Object.fromEntries(
      entries.map(([key, table]) => [getRouteParam(table), ids[key] ?? oldest[key]]),
    );
  };
}
