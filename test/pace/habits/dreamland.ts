import { killTarget, PLACES_EACH } from "#client/gamePlay/rules/dreamland";
import { functions } from "#client/gamePlay/rules/functions";
import { party } from "#server/features/dreamland/party";
import { foesOf, roundOf, secretsOf } from "#server/features/dreamland/round";
import { isOpen } from "#server/features/functions";
import type { Gamer } from "../Gamer";
import { takeAlong } from "./battles";

/** Whoever has less life left takes a potion. */
const weak = 0.5;

/** The dreamland once a day, floor by floor, until nobody is left who could beat the next foe. */
export function dreamland(me: Gamer): void {
  const { player, world } = me;
  if (!isOpen(player, functions.FOOD_RIFT) || !me.isFirstToday("dreamland")) return;
  takeAlong(me, party.kind.type);
  for (let floor = -1; floor < roundOf(player).cleared; me.ask("9.33")) {
    floor = roundOf(player).cleared;
    if (!foesOf(player, roundOf(player)).every(foe => beat(me, foe))) break;
  }
  for (const { id } of world.tables.get("mydb_shenjiemubiao_tbl").as(killTarget)) me.ask("9.35", { nIndex: id });
}

/** The healthiest goes first, then the others. Where a guard is gone, he takes whatever lies there. */
function beat(me: Gamer, monsterId: number): boolean {
  const { player } = me;
  const members = party.membersOf(player).sort((one, other) => other.life - one.life);
  for (const { hero, life } of members) if (life < weak) me.ask("9.27", { cardOnlyId: hero.cardonlyid });
  const battle = secretsOf(player, roundOf(player)).number("副本编号");
  const isBeaten =
    members.some(({ hero }) => me.fight(battle, "9.26", { cardOnlyId: hero.cardonlyid, monsterId })) ||
    me.ask("9.28", { monsterId });
  if (isBeaten) for (let nIndex = 0; nIndex < PLACES_EACH; nIndex++) me.ask("9.31", { monsterId, nIndex });
  return isBeaten;
}
