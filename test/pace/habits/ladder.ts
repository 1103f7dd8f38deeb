import { functions } from "#client/gamePlay/rules/functions";
import { pbQueryTianti } from "#messages/codes";
import { entryOf } from "#server/features/contests/entrants";
import { isOpen } from "#server/features/functions";
import { membersOf, scoreOf } from "#server/features/heroes/formations";
import { LINE_UP } from "#server/features/ladder/fights";
import type { Gamer } from "../Gamer";

/** So much of his power a rival may have whom he dares to challenge. */
const courage = 0.95;

/** The challenges of the ladder, each against the highest whom he hopes to beat. */
export function ladder(me: Gamer): void {
  if (!isOpen(me.player, functions.LADDER) || !me.isFirstNow("ladder") || !membersOf(me.player, 0).length) return;
  const most = courage * scoreOf(me.player);
  let fights = true;
  while (fights) {
    me.ask("31.20", { querytype: pbQueryTianti.QT_UI });
    const rivals = (me.heard("31.21").at(-1)?.targets ?? []).map(({ basemsg }) => basemsg!);
    const powerOf = ({ onlyid = 0, botid = 0 }) => entryOf(me.world, onlyid || -botid, LINE_UP)!.power;
    const rival = rivals.find(one => powerOf(one) < most) ?? rivals.at(-1);
    const { rank: parm1, botid: parm2, onlyid: parm3 } = rival ?? {};
    fights = me.ask("31.20", { querytype: pbQueryTianti.QT_FIGHT, parm1, parm2, parm3 }, 60);
  }
}
