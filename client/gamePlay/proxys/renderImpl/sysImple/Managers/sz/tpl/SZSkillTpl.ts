import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { divineSkill } from "#client/gamePlay/rules/divineGear";

/** The skills that divine gear can have. */
export class SZSkillTpl extends rowsOf(divineSkill) {}
