import type { FieldHandle, RelationHandle } from '../../app/definition/tables/defineTable';
import {
  channelMessages,
  channels,
  conversationMessages,
  conversations,
} from '../../app/definition/tables/messages';
import { block } from '../../app/definition/tables/social';
import { users } from '../../app/definition/tables/users';
import { forbid, getAuthors } from '../database/checkWrite';
import { getDeleted, getWritten } from '../database/guards';
import type { Context, Guard, LinkGuard, Pair } from '../database/rights';
import { name, sql } from '../database/sql';
import { Refusal } from '../refusal';

/** Refuses the writer what reaches somebody whom they have blocked, or who has blocked them. */
async function requireNoBlock(people: unknown[], { queries, session }: Context): Promise<void> {
  if (people.length === 0) return;
  const [writer, others] = [sql`${session?.userId}::int`, sql`any(${people}::int[])`];
  const blocks = await queries.query(sql`select from ${name(users.blocked.fieldId)}
    where (source = ${writer} and target = ${others}) or (target = ${writer} and source = ${others})
    limit 1`);
  if (blocks.length > 0) throw new Refusal('forbidden', 'You cannot reach this person');
}

/** Who belongs to these conversations or rooms. */
async function getPeople({ fieldId }: FieldHandle, ids: unknown[], { queries }: Context) {
  if (ids.length === 0) return [];
  const links = await queries.query<{ source: number }>(
    sql`select distinct source from ${name(fieldId)} where target = any(${ids}::int[])`,
  );
  return links.map(({ source }) => source);
}

function refuseOneself(verb: 'follow' | 'block'): never {
  throw new Refusal('invalid', `You cannot ${verb} yourself`);
}

const isToOneself = ({ source, target }: Pair) => source === target;

export const guardFollow: LinkGuard = async (pairs, isAdded, context) => {
  if (!isAdded) return;
  if (pairs.some(isToOneself)) refuseOneself('follow');
  const people = pairs.flatMap(({ source, target }) => [source, target]);
  await requireNoBlock(people, context);
};

export const guardBlock: LinkGuard = (pairs, isAdded) => {
  if (isAdded && pairs.some(isToOneself)) refuseOneself('block');
};

export const guardBlockRecord: Guard = (changes) => {
  const { blockingUser, blockedUser } = block;
  const isOfOneself = changes.some(
    ({ after }) =>
      after?.[blockedUser.fieldId] && after[blockedUser.fieldId] === after[blockingUser.fieldId],
  );
  if (isOfOneself) refuseOneself('block');
};

/**
 * Channels are found by their names: who adds one twice, on a slow line, gets one. Messages go with
 * their channel.
 */
export const guardChannel: Guard = async (changes, { queries }) => {
  const deleted = getDeleted(changes);
  if (deleted.length > 0) {
    // From here on nobody writes to them: who is about to waits, and then finds them gone.
    await queries.query(
      sql`select from ${name(channels.tableId)} where id = any(${deleted}::int[]) for update`,
    );
    await queries.query(
      sql`delete from ${name(channelMessages.tableId)}
        where ${name(channelMessages.channel.fieldId)} = any(${deleted}::int[])`,
    );
  }
  const names = getWritten(changes, channels.name.fieldId);
  if (names.length === 0) return;
  // One after the other: each sees the names that were given before it.
  await queries.query(sql`select pg_advisory_xact_lock(hashtext(${channels.tableId}))`);
  const named = await queries.query(
    sql`select from ${name(channels.tableId)}
      where ${name(channels.name.fieldId)} = any(${names}::text[]) limit 2`,
  );
  if (named.length > 1) throw new Refusal('invalid', 'There is a channel of this name already.');
};

/** Nobody comments on a post across a block. */
export const guardComment =
  (post: RelationHandle): Guard =>
  async (changes, context) => {
    const posts = getWritten(changes, post.fieldId);
    if (posts.length === 0) return;
    await requireNoBlock(await getAuthors(post.type.tableId, posts, context), context);
  };

export const guardDirectMessage: Guard = async (changes, context) => {
  const { fieldId } = conversationMessages.conversation;
  const ids = changes.flatMap(({ after }) => after?.[fieldId] ?? []);
  await requireNoBlock(await getPeople(conversations.participants, ids, context), context);
};

/** Others are added only while there is nothing to read, and people remove only themselves. */
export const guardMembers =
  (messages: RelationHandle): LinkGuard =>
  async (pairs, isAdded, context) => {
    const others = pairs.filter(({ source }) => source !== context.session?.userId);
    if (others.length === 0) return;
    const ids = [...new Set(others.map(({ target }) => target))];
    const written = await context.queries.query(
      sql`select from ${name(messages.type.tableId)}
        where ${name(messages.fieldId)} = any(${ids}::int[]) limit 1`,
    );
    if (!isAdded || written.length > 0) forbid();
    await requireNoBlock(
      others.map(({ source }) => source),
      context,
    );
  };

/** Nobody deletes a conversation or a room for the others in it. */
export const guardSharedHistory =
  (members: FieldHandle): Guard =>
  async (changes, context) => {
    const people = await getPeople(members, getDeleted(changes), context);
    if (people.some((id) => id !== context.session?.userId)) forbid();
  };

/** Across a block a conversation can be read and left, but not renamed or moved up. */
export const guardConversation: Guard = async (changes, context) => {
  const { participants } = conversations;
  await guardSharedHistory(participants)(changes, context);
  const changed = changes.flatMap(({ before, after }) => (before && after ? after.id : []));
  await requireNoBlock(await getPeople(participants, changed, context), context);
};

/** A field that names a person names nobody but its writer. */
export const guardOwnName =
  ({ fieldId }: FieldHandle): Guard =>
  (changes, { session }) => {
    if (getWritten(changes, fieldId).some((named) => named !== session?.userId)) forbid();
  };
