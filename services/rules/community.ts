import type { FieldHandle, RelationHandle } from '../../app/definition/tables/defineTable';
import { conversationMessages, conversations } from '../../app/definition/tables/messages';
import { review } from '../../app/definition/tables/products';
import { block } from '../../app/definition/tables/social';
import { users } from '../../app/definition/tables/users';
import { forbid, getAuthors } from '../database/checkWrite';
import type { Guard, LinkGuard } from '../database/guards';
import type { Context } from '../database/rights';
import { name, sql } from '../database/sql';
import { Refusal } from '../refusal';

/** Refuses the writer what reaches somebody whom they have blocked, or who has blocked them. */
async function requireNoBlock(people: unknown[], { queries, session }: Context): Promise<void> {
  const [writer, others] = [sql`${session?.userId}::int`, sql`any(${people}::int[])`];
  const blocks = await queries.query(sql`select from ${name(users.blocked.fieldId)}
    where (source = ${writer} and target = ${others}) or (target = ${writer} and source = ${others})`);
  if (blocks.length > 0) throw new Refusal('forbidden', 'You cannot reach this person');
}

/** Who belongs to a conversation or a room. */
async function getPeople({ fieldId }: FieldHandle, id: unknown, { queries }: Context) {
  const links = await queries.query<{ source: number }>(
    sql`select source from ${name(fieldId)} where target = ${id}::int`,
  );
  return links.map(({ source }) => source);
}

function refuseOneself(verb: 'follow' | 'block'): never {
  throw new Refusal('invalid', `You cannot ${verb} yourself`);
}

export const guardFollow: LinkGuard = async ({ source, target, isAdded }, context) => {
  if (!isAdded) return;
  if (source === target) refuseOneself('follow');
  await requireNoBlock([source, target], context);
};

export const guardBlock: LinkGuard = ({ source, target, isAdded }) => {
  if (isAdded && source === target) refuseOneself('block');
};

export const guardBlockRecord: Guard = ({ after }) => {
  const [blocking, blocked] = [block.blockingUser, block.blockedUser].map(
    ({ fieldId }) => after?.[fieldId],
  );
  if (blocked && blocked === blocking) refuseOneself('block');
};

/** Nobody comments on a post across a block. */
export const guardComment =
  (post: RelationHandle): Guard =>
  async ({ after, fieldIds }, context) => {
    if (!after?.[post.fieldId] || !fieldIds.includes(post.fieldId)) return;
    const postId = Number(after[post.fieldId]);
    await requireNoBlock(await getAuthors(post.type.tableId, [postId], context), context);
  };

export const guardDirectMessage: Guard = async ({ after }, context) => {
  const conversation = after?.[conversationMessages.conversation.fieldId];
  if (!conversation) return;
  await requireNoBlock(await getPeople(conversations.participants, conversation, context), context);
};

/** Others are added only while there is nothing to read, and people remove only themselves. */
export const guardMembers =
  (messages: RelationHandle): LinkGuard =>
  async ({ source: person, target: id, isAdded }, context) => {
    if (person === context.session?.userId) return;
    const written = await context.queries.query(
      sql`select from ${name(messages.type.tableId)} where ${name(messages.fieldId)} = ${id} limit 1`,
    );
    if (!isAdded || written.length > 0) forbid();
    await requireNoBlock([person], context);
  };

/** Nobody deletes a conversation or a room for the others in it. */
export const guardSharedHistory =
  (members: FieldHandle): Guard =>
  async ({ before, after }, context) => {
    if (!before || after) return;
    const people = await getPeople(members, before.id, context);
    if (people.some((id) => id !== context.session?.userId)) forbid();
  };

/** Across a block a conversation can be read and left, but not renamed or moved up. */
export const guardConversation: Guard = async (change, context) => {
  const { participants } = conversations;
  await guardSharedHistory(participants)(change, context);
  const { before, after } = change;
  if (before && after)
    await requireNoBlock(await getPeople(participants, after.id, context), context);
};

/** A field that names a person names nobody but its writer. */
export const guardOwnName =
  ({ fieldId }: FieldHandle): Guard =>
  ({ after, fieldIds }, { session }) => {
    const named = after?.[fieldId];
    if (named && fieldIds.includes(fieldId) && named !== session?.userId) forbid();
  };

export const guardRating: Guard = ({ after }) => {
  const rating = Number(after?.[review.rating.fieldId] ?? 1);
  if (rating < 1 || rating > 5) throw new Refusal('invalid', 'Please give one to five stars.');
};
