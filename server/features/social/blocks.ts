import { type Player, type RecordKind, record } from "#server/feature";

const kept = record("blocked", () => ({ ids: [] as number[] }));

const nobody: readonly number[] = [];
/** The blocked players by the connection of who has blocked them: a line in the chat is a question to all who are there. */
const known = new WeakMap<object, readonly number[]>();

/** Players of whom somebody wants to hear nothing, by their ids. */
export const blocked: RecordKind<{ ids: number[] }> = {
  of(owner) {
    const { connection } = owner as Player;
    if (connection) known.delete(connection);
    return kept.of(owner);
  },
  seenOf: kept.seenOf,
};

export function hasBlocked(player: Player, id: number): boolean {
  const { connection } = player;
  let ids = connection && known.get(connection);
  if (!ids) {
    ids = kept.seenOf(player).ids;
    if (connection) known.set(connection, ids.length ? ids : nobody);
  }
  return ids.includes(id);
}
