import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { guildTask } from "#client/gamePlay/rules/guildTables";

/** Something that members can do every day. */
export class ClanTaskTpl extends rowsOf(guildTask) {}
