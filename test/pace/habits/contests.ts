import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { RaceQueryType } from "#messages/codes";
import { isOpen } from "#server/features/functions";
import { ADVENTURE, lineUpOf, membersOf } from "#server/features/heroes/formations";
import type { Gamer } from "../Gamer";

const { RQT_UI, RQT_RANK, RQT_FIGHT, RQT_WEEK, ROT_WORSHIP } = RaceQueryType;
const ARENA_LINE_UP = 1;
const ARENA = 19_003;

/** Heroes in a line-up, by default his team of the adventure, with the relic and the formation array that he has there. */
export function takeLineUp(me: Gamer, ftype: number, members = membersOf(me.player, ADVENTURE)): void {
  const { relic: godweaponindex, array: zhenfatype } = lineUpOf(me.player, ADVENTURE);
  const cardids = members.map(({ hero, pos }) => ({
    cardonlyid: hero.cardonlyid,
    belongtype: ftype,
    postype: pos,
  }));
  me.ask("7.2", { ftype, cardids, godweaponindex, ishide: false, zhenfatype, selectedbeautys: [] }, 8);
}

/** The free challenges of the arena, each against the weakest who is offered, its chests, and the bows of the day. */
export function arena(me: Gamer): void {
  if (!isOpen(me.player, functions.ARENA) || !me.isFirstNow("arena")) return;
  takeLineUp(me, ARENA_LINE_UP);
  const free = me.world.tables.constant(constants.ARENA_CHALLENGES);
  const page = () => {
    me.ask("16.6", { querytype: RQT_UI });
    return me.heard("16.7").at(-1);
  };
  for (let news = page(); news && (news.dayfreetime ?? 0) < free; news = page()) {
    const [weakest] = (news.targets ?? []).toSorted((one, other) => one.fightscore! - other.fightscore!);
    const { onlyid, botid, name } = weakest;
    const before = news.dayfreetime;
    me.fight(ARENA, "16.6", { querytype: RQT_FIGHT, name, onlyid, parm1: onlyid || botid });
    if (page()?.dayfreetime === before) break;
  }
  for (const chest of [1, 2, 3, 4]) me.ask("16.6", { querytype: RQT_WEEK, parm1: chest });
  me.ask("16.6", { querytype: RQT_RANK });
  for (const { onlyid, botid } of me.heard("16.10").at(-1)?.infos?.slice(0, 3) ?? [])
    me.ask("16.6", { querytype: ROT_WORSHIP, onlyid: onlyid || botid });
}
