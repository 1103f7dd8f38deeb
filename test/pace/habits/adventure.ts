import { pbQueryAdventureOpt } from "#messages/codes";
import { seconds, WealthType } from "#server/feature";
import { progress, stageRow } from "#server/features/adventure/progress";
import { scoreOf } from "#server/features/heroes/formations";
import type { Gamer } from "../Gamer";

const { AOT_GETPRIZENOMAL, AOT_GETPRIZEQUICK, AOT_ELITEFIGHT } = pbQueryAdventureOpt;
/** The player doesn't open the chest of the hunt for less than so many seconds. */
const patience = 120;
/** He tries a boss with this part of the recommended power. */
const courage = 0.95;
/** Who has so many ingots buys some of what is cheap. */
const wealthy = 500;

const operate = (me: Gamer, opttype: number, seconds: number): boolean =>
  me.ask("7.14", { opttype, param: 0, useggtime: false }, seconds);

/** The boss of his stage. */
export function adventure(me: Gamer): void {
  const { stage, cleared } = progress.of(me.player);
  const row = stageRow(me.player)!;
  if (cleared >= stage || me.player.level < row.number("开启挑战所需等级")) return;
  if (scoreOf(me.player) < courage * row.number("推荐战力")) return;
  me.fight(row.number("副本编号"), "7.14", { opttype: AOT_ELITEFIGHT, param: 0, useggtime: false });
}

/** What the heroes have found meanwhile, and the quick hunts of the day. */
export function hunt(me: Gamer): void {
  if (seconds() - progress.of(me.player).since < patience) return;
  operate(me, AOT_GETPRIZENOMAL, 4);
  if (me.player.wallet.get(WealthType.YB) > wealthy) while (operate(me, AOT_GETPRIZEQUICK, 6));
  else operate(me, AOT_GETPRIZEQUICK, 6);
}
