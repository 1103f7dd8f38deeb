/*
 * Handles the requests by which players become friends, part or block each other, and keeps
 * friends informed. Single requests find the other player first and pass him to a step chosen by
 * btType; the answer to all applicants at once runs through a list. Entering, leaving, a new name
 * or a change in a shown rank sends the player's entry to his friends online.
 */
import { emListType, RelationOperateRet, stRelationVerifyOperate } from "#messages/codes";
import { feature, type Player, RankKind, refuse } from "#server/feature";
import { accept, apply, befriend, block, hasRoom, part, reject, unblock } from "./acquaintance";
import { friendsOf } from "./friendships";
import { asEntry, listTypes, tellList, waiting } from "./relations";

const { ROR_NOROLE, ROR_NOVERIFY, ROR_FRIENDFULL } = RelationOperateRet;

type Step = (player: Player, other: Player) => number | undefined | void;

/** What "10.3" and "10.23" do, by their `btType`. */
const additions: readonly Step[] = [apply, block, accept];
/**
 * The places match those of additions: 0 applies or parts, 1 blocks or unblocks, 2 accepts or
 * rejects.
 */
const removals: readonly Step[] = [part, unblock, reject];

/** What friends see of each other. */
const shownRanks: readonly number[] = [RankKind.LEVEL, RankKind.POWER];

/** Players know each other: friends, those who want to become it, and those of whom somebody wants to hear nothing. */
export const friends = feature({
  enter(player) {
    for (const type of listTypes) tellList(player, type);
    tellFriends(player);
  },
  leave: tellFriends,
  hears(player, deed) {
    if (deed.name === "renamed" || (deed.name === "ranked" && shownRanks.includes(deed.kind)))
      player.atEnd(tellFriends);
  },

  "10.1": (player, { btType }) => tellList(player, btType),
  "10.3": (player, { btType, ...who }) => additions[btType]?.(player, find(player, who)),
  "10.23": (player, { btType, ...who }) => removals[btType]?.(player, find(player, who)),
  "10.12"(player, { szName }) {
    // The name is tried as written, then with what follows the last dot of the player's own name
    // replaced: for "S1.Anna", "Bob" becomes "S1.Bob". The replacement is a function, so a "$" in
    // the name stays as it is.
    const { role, world } = player;
    // nobody writes the server in front of a name
    const other = world.playerNamed(szName) ?? world.playerNamed(role.name.replace(/[^.]*$/, () => szName));
    return apply(player, other ?? refuse(ROR_NOROLE));
  },
  "10.32"(player, { nType }) {
    const applicants = waiting.of(player).applicants.flatMap(id => player.world.player(id) ?? []);
    if (!applicants.length) refuse(ROR_NOVERIFY);
    if (nType === stRelationVerifyOperate.ET_REMOVE) for (const other of applicants) reject(player, other);
    if (nType !== stRelationVerifyOperate.ET_ADD) return;
    // Room is asked for again before each friendship, since the one before may have taken the last
    // place.
    for (const other of applicants) if (hasRoom(player) && hasRoom(other)) befriend(player, other);
    if (waiting.of(player).applicants.length) return ROR_FRIENDFULL;
  },
});

/**
 * An id goes before a name; the name counts when the id is 0.
 */
const find = ({ world }: Player, { szName, dwOnlyId }: { szName: string; dwOnlyId: number }): Player =>
  (dwOnlyId ? world.player(dwOnlyId) : world.playerNamed(szName)) ?? refuse(ROR_NOROLE);

/** Shows his friends how a player is now. */
function tellFriends(player: Player): void {
  const ids = new Set(friendsOf(player));
  const listeners = player.world.online.filter(({ id }) => ids.has(id));
  player.world.sendToAll(listeners, "10.8", { btType: emListType.LIST_FRIEND, friendinfo: asEntry(player) });
}
