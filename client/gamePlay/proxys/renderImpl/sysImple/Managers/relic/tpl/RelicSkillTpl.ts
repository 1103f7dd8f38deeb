import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { relicSkill } from "#client/gamePlay/rules/relics";

/** The levels of each relic's skill. */
export class RelicSkillTpl extends rowsOf(relicSkill) {}
