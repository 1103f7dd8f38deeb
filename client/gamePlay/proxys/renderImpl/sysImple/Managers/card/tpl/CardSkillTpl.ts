import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { learnedSkill } from "#client/gamePlay/rules/heroTables";

/** The skills that heroes learn, a row for each level. */
export class CardSkillTpl extends rowsOf(learnedSkill) {}
