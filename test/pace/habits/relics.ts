import { RELICS } from "#client/gamePlay/rules/relics";
import { pbQueryGradeGodWeaponLev } from "#messages/codes";
import { firstLocked, isUnlocked, tasksOf } from "#server/features/relics/relicBook";
import type { Gamer } from "../Gamer";

const { GradeType_Lev, GradeType_Skill, GradeType_JL, GradeType_SY } = pbQueryGradeGodWeaponLev;

/** The relic that fights beside his heroes: the first one, in which he has put most. 0 while he has none. */
export const relicOf = ({ player }: Gamer): number => Number(isUnlocked(player, 1));

/** Relics are unlocked one after the other, and what there is goes into the one that fights. */
export function relics(me: Gamer): void {
  if (!me.isFirstNow("relics")) return;
  const index = firstLocked(me.player);
  if (index <= RELICS) for (const taskindex of tasksOf(me.world, index).keys()) me.ask("3.50", { index, taskindex }, 3);
  const own = relicOf(me);
  for (const gradetype of own ? [GradeType_Lev, GradeType_Skill, GradeType_JL, GradeType_SY] : [])
    while (me.ask("3.52", { index: own, gradetype, parm1: 0 }, 1));
}
