import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { packetTier } from "#client/gamePlay/rules/guildTables";

/** A kind of red packet. */
export class ClanRedBagTpl extends rowsOf(packetTier) {}
