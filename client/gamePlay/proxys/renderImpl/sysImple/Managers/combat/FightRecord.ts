import type { FightUnit } from "#client/gamePlay/proxys/logicImpl/materias/CretValues";
import type { StoryRow } from "../story/StoryTpl";

/** The whole course of a battle, as the server has worked it out. Battle screens dress its units before they play it. */
export interface FightRecord extends netData.pbFightResult {
  carobjs: FightUnit[];
  backobjs: FightUnit[];
  /** The defender is a player of the ladder whom the server makes up. */
  tiantibotid?: number;
}

export type Round = netData.pbSingleRound;
/** What one unit does within a round. */
export type ActionInfo = netData.pbSingleCardAction & {
  /** The step of a story that it plays. */
  tpl?: StoryRow;
};
/** What a skill does to somebody, and what follows from that for him and others. */
export type SkillTarget = netData.pbSkillEffectTarget;
/** What a skill does to one unit. */
export type SkillEffect = netData.pbSkillEffectDetail & {
  /** The fight comes from a hero who rises; its numbers look different. */
  fromRising?: boolean;
};
export type StatusChange = netData.pbStatusChangeDetail;
