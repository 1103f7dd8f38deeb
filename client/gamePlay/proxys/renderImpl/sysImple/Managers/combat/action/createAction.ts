/*
 * Chooses the class that plays an entry: by its skill row if there is one, else by its story row,
 * else a plain ActionBase. The two flags are set before the caller gets the action.
 */
import { Logger } from "#client/vudra/tools/log/Logger";
import type { CombatFieldBase } from "../CombatFieldBase";
import type { ActionInfo } from "../FightRecord";
import { ActionBase } from "./ActionBase";
import { AoeType } from "./AoeType";
import { SkDisAct } from "./SkDisAct";
import { SkMeleeAct } from "./SkMeleeAct";
import { SkMultiMeleeAct } from "./SkMultiMeleeAct";
import { StoryAct } from "./StoryAct";
import { skillOf } from "./skillOf";

/** Makes what plays an entry of a round. */
export function createAction(
  field: CombatFieldBase,
  info: ActionInfo,
  isolated = false,
  isRoundBuffStep = false,
): ActionBase {
  const action = actionFor(field, info);
  action.setIso(isolated);
  action.setRoundBuffStep(isRoundBuffStep);
  return action;
}

function actionFor(field: CombatFieldBase, info: ActionInfo): ActionBase {
  const skill = skillOf(field, info);
  // Range is asked first, so a ranged skill gets SkDisAct whatever its aoeType.
  if (skill?.isRange) return new SkDisAct(field, info, skill);
  if (skill) return new (skill.aoeType === AoeType.SINGLE ? SkMeleeAct : SkMultiMeleeAct)(field, info, skill);
  if (info.tpl) return new StoryAct(field, info, info.tpl);
  // Only logged: the entry still becomes an ActionBase, so the caller has something to play.
  if (info.castskills) Logger.getMe().error(`战斗未找到技能，id=${info.castskills.skillid}`);
  return new ActionBase(field, info);
}
