import { emListType } from "#messages/codes";
import { type Player, record } from "#server/feature";
import { scoreOf } from "../heroes/formations";
import { looksOf } from "../settings";
import { blocked } from "./blocks";
import { friendsOf } from "./friendships";

const { LIST_FRIEND, LIST_BLOCK, LIST_VERIFY, LIST_GIFT } = emListType;

/** What others want of a player: who asks for his friendship, and who has sent gifts that he hasn't collected yet. */
export const waiting = record("relations", () => ({ applicants: [] as number[], gifts: [] as number[] }));

/** The players in each of the lists. */
const lists: { readonly [type: number]: (player: Player) => readonly number[] } = {
  [LIST_FRIEND]: friendsOf,
  [LIST_BLOCK]: player => blocked.of(player).ids,
  [LIST_VERIFY]: player => waiting.of(player).applicants,
  [LIST_GIFT]: player => [...new Set(waiting.of(player).gifts)],
};
export const listTypes: readonly number[] = Object.keys(lists).map(Number);

/** A player as he stands in the lists of others. */
export function asEntry(player: Player): netData.Body<netData.stRelationInfo> {
  const { role, connection, level } = player;
  const { headId, headframeid } = looksOf(player);
  return {
    szName: role.name,
    dwOnlyId: role.id,
    nSex: role.sex,
    btState: connection ? 1 : 0,
    dwFightScore: scoreOf(player),
    dwLevel: level,
    dwLastOnlineTime: role.seen,
    headId,
    headFrameId: headframeid,
  };
}

export const asEntries = ({ world }: Player, ids: readonly number[]): netData.Body<netData.stRelationInfo>[] =>
  ids.flatMap(id => world.player(id) ?? []).map(asEntry);

export const tellList = (player: Player, type: number): void =>
  player.send("10.2", { btType: type, friendlist: asEntries(player, lists[type]?.(player) ?? []) });

/** Somebody has come into a player's list, or has changed. */
export const tellEntry = (player: Player, type: number, other: Player): void =>
  player.send("10.8", { btType: type, friendinfo: asEntry(other) });

export const tellGone = (player: Player, type: number, { id, role }: Player): void =>
  player.send("10.9", { btType: type, szName: role.name, dwOnlyId: id });

/** Takes somebody off a list of ids; false when he wasn't on it. */
export function takeOff(ids: number[], id: number): boolean {
  const place = ids.indexOf(id);
  if (place >= 0) ids.splice(place, 1);
  return place >= 0;
}
