import { Period, SubPeriod } from "#client/gamePlay/rules/warGodBattlefield";
import { WealthType } from "#server/feature";
import type { Gamer } from "../Gamer";
import { takeLineUp } from "./contests";

const LINE_UP = 10;
/** The most coins in one bet; the limits take care of the rest. */
const STAKE = 200;

/** The player comes with his best team, and bets on those who are far stronger than the others. */
export function warGodBattlefield(me: Gamer): void {
  const { period = 0, singlefieldinfo = [] } = { ...me.heard("31.105").at(-1) };
  if (!period || !me.isFirstNow("warGodBattlefield")) return;
  takeLineUp(me, LINE_UP);
  if (period < Period.GROUPS || singlefieldinfo[0].subperiod !== SubPeriod.BETTING) return;
  me.ask("31.112", { belongtype: 0, period });
  const matches = (me.heard("31.112").at(-1)?.fightinfos ?? [])
    .filter(({ sectioninfos }) => !sectioninfos?.length)
    .map(({ fightid, playerinfos = [] }) => {
      const [left, right] = playerinfos.map(({ fightscore = 0 }) => fightscore);
      return { fightid, winside: left > right ? 0 : 1, gap: Math.abs(Math.log(left / right)) };
    })
    .sort((one, other) => other.gap - one.gap);
  for (const { fightid, winside } of matches.slice(0, 3)) {
    const betnum = Math.min(STAKE, me.player.wallet.get(WealthType.KR_RANK));
    me.ask("31.108", { fightid, betnum, winside });
  }
}
