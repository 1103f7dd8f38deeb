import { rollBack } from "#client/gamePlay/rules/heroTables";
import { rowsForCamps } from "./rowsForCamps";

/** What heroes of a star give when they are turned back. */
export class CardRecoveryTpl extends rowsForCamps(rollBack) {}
