import type { Pair } from "#client/game/resource/format/lists";
import { type Player, WealthType } from "#server/feature";

/** How much of these rewards is experience, beside what the player has; called before he gets them. */
export function showExperience({ world, wallet, level }: Player, things: readonly Pair[]) {
  const learnt = things.filter(({ type }) => world.wealthOf(type) === WealthType.CUR_EXP);
  return {
    oldlevel: level,
    oldexp: wallet.get(WealthType.CUR_EXP),
    addexp: learnt.reduce((sum, { value }) => sum + value, 0),
  } satisfies netData.Body<netData.pbExpChangeDetail>;
}
