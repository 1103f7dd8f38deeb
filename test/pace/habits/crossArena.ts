import { PLACES } from "#client/gamePlay/rules/lineUps";
import { pbQueryLeiTai } from "#messages/codes";
import { membersOf } from "#server/features/heroes/formations";
import type { Gamer } from "../Gamer";

const { QT_FIGHT, QT_THUMB, QT_RANK, QT_GETITEM, QT_DAYBOX } = pbQueryLeiTai;
const ATTACK = 1;
const TEAMS = 3;
/** So long the fights of a challenge take that are skipped, in seconds. */
const FIGHTS = 15;

/** His best team, and behind it the next best heroes, each family once. */
function setTeams(me: Gamer): void {
  const { heroes } = me.player;
  const best = membersOf(me.player, 0).map(({ hero }) => hero);
  const families = new Set(best.map(hero => heroes.formOf(hero).sign));
  const strongest = heroes.all.toSorted((one, other) => other.lev - one.lev);
  const others = strongest.filter(hero => {
    const { sign } = heroes.formOf(hero);
    return !families.has(sign) && families.add(sign);
  });
  const teams = Array.from({ length: TEAMS }, (_, team) => {
    const members = team ? others.slice((team - 1) * PLACES, team * PLACES) : best;
    const cardids = members.map(({ cardonlyid }, postype) => ({ cardonlyid, postype }));
    return { cardids, godweaponindex: 0, ishide: false, zhenfatype: 0 };
  });
  me.ask("7.20", { specialtype: ATTACK, teams });
}

/** After so many challenges all boxes are open; the last ones cost tickets. */
const WANTED = 5;

/** What an open day in the arena of all servers has: challenges with their cards, boxes and thumbs. */
export function crossArena(me: Gamer): void {
  if (!me.heard("31.4").at(-1)?.open || !me.isFirstToday("crossArena")) return;
  setTeams(me);
  for (let challenge = 0; challenge < WANTED; challenge++) {
    const { targets = [] } = me.heard("31.4", "31.6").at(-1) ?? {};
    me.ask("31.3", { querytype: QT_FIGHT, parm1: targets[0]?.rank });
    const { thecode, resultid } = me.heard("31.7").at(-1) ?? {};
    if (thecode) break;
    me.pass(FIGHTS);
    me.ask("31.3", { querytype: QT_GETITEM, parm2: resultid });
  }
  for (const box of [1, 2, 3]) me.ask("31.3", { querytype: QT_DAYBOX, parm1: box });
  me.ask("31.3", { querytype: QT_RANK });
  const targetonlyid = me
    .heard("31.17")
    .at(-1)
    ?.infos?.find(({ sinfo }) => sinfo)?.sinfo?.onlyId;
  while (targetonlyid && me.ask("31.3", { querytype: QT_THUMB, targetonlyid }));
}
