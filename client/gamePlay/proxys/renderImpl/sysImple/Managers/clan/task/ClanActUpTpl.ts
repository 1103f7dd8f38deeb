import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { activityLevel } from "#client/gamePlay/rules/guildTables";

/** A level of a member's activity. */
export class ClanActUpTpl extends rowsOf(activityLevel) {}
