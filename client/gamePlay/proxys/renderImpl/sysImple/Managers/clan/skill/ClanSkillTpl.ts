import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { guildSkill } from "#client/gamePlay/rules/guildSkills";

/** A step or level of what members learn in guilds. */
export class ClanSkillTpl extends rowsOf(guildSkill) {}
