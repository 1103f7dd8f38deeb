import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { platformPlace } from "#client/gamePlay/rules/companionTables";

/** The places on the platform of the deified, the same for every camp. */
export class ConferGodTpl extends rowsOf(platformPlace) {}
