import { functions } from "#client/gamePlay/rules/functions";
import { pbCYQueryOperate, pbGodFightQuery } from "#messages/codes";
import { isOpen } from "#server/features/functions";
import type { Gamer } from "../Gamer";
import { takeLineUp } from "./contests";

const LINE_UP = 10;
const CHIYOU = 21_034;
const MOST_FIGHTS = 5;
const { QT_BUYITEM, QT_REFRESH } = pbGodFightQuery;
const { emOpType_SL, emOpType_CFight } = pbCYQueryOperate;

/** Offerings for all jobs as long as their goods are renewed for nothing, and the fights against Chiyou. */
export function warGodAltar(me: Gamer): void {
  if (!isOpen(me.player, functions.WARGOD) || !me.isFirstNow("warGodAltar")) return;
  for (const job of [0, 1, 2, 3]) {
    const buy = () => {
      for (const parm1 of [0, 1]) me.ask("2.101", { querytype: QT_BUYITEM, job, parm1 });
    };
    buy();
    if (me.heard("2.100").at(-1)?.infos?.[job].usedfreetime) continue;
    me.ask("2.101", { querytype: QT_REFRESH, job });
    buy();
  }
  takeLineUp(me, LINE_UP);
  // a defeat brings something too
  for (const optype of [emOpType_SL, emOpType_CFight])
    for (let fight = 0; fight < MOST_FIGHTS; fight++) me.fight(CHIYOU, "2.107", { optype });
}
