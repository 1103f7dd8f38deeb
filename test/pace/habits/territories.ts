import { inSeconds } from "#client/game/resource/format/times";
import { OWN, RAID } from "#client/gamePlay/rules/territories";
import { pbTerritoryQueryOpt } from "#messages/codes";
import { seconds } from "#server/feature";
import { ADVENTURE, membersOf, scoreOf } from "#server/features/heroes/formations";
import { holdingAt, holdingsOf, rowsOf } from "#server/features/territories/cells";
import { enterArea, isAdmitted, ownOf } from "#server/features/territories/own";
import type { Gamer } from "../Gamer";

const { ETOT_GETPRIZE, ETOT_UPGRADE, ETOT_CANCELGUARD, ETOT_CHALLENGE } = pbTerritoryQueryOpt;
/** Guards of this part of his combat power are beaten for sure. */
const caution = 0.85;

/** What has grown since yesterday. His heroes come home from their cells, since he needs them all day. */
export function harvest(me: Gamer): void {
  if (!isAdmitted(me.player)) return;
  const isRipe = (since: number): boolean => since < seconds() - inSeconds.hour;
  for (const { since, area: areatype, pos: cellindex } of holdingsOf(me.world, me.player.id))
    if (isRipe(since)) me.ask("31.59", { opttype: ETOT_CANCELGUARD, areatype, cellindex });
  if (isRipe(ownOf(me.player).claim.since)) me.ask("31.59", { opttype: ETOT_GETPRIZE, areatype: OWN });
  while (me.ask("31.59", { opttype: ETOT_UPGRADE }));
}

/** Before he goes he sends them to the best cell whose guards they beat. */
export function occupy(me: Gamer): void {
  const { player, world } = me;
  if (!isAdmitted(player) || holdingsOf(world, player.id).length) return;
  const target = rowsOf(world)
    .filter(
      ({ type, pos, cp }) => cp < caution * scoreOf(player) && !holdingAt(world, type, pos) && enterArea(player, type),
    )
    .at(-1);
  if (!target) return;
  const heroes = membersOf(player, ADVENTURE).map(({ hero, pos: cardpos }) => ({
    playeronlyid: player.id,
    cardonlyid: hero.cardonlyid,
    cardpos,
  }));
  me.ask("7.4", { formationtype: RAID, setinfos: heroes, zhenfatype: 0 });
  me.ask("31.59", { opttype: ETOT_CHALLENGE, areatype: target.type, cellindex: target.pos });
}
