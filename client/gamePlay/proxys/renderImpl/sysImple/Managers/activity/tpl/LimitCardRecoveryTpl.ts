import { limitedRollBack } from "#client/gamePlay/rules/heroTables";
import { rowsForCamps } from "../../palace/rowsForCamps";

/** What heroes of a star give back when they begin anew during an activity. */
export class LimitCardRecoveryTpl extends rowsForCamps(limitedRollBack) {}
