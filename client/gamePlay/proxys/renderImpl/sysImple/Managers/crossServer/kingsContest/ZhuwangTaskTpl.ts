import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { contestTask } from "#client/gamePlay/rules/kingsContest";

/** What a player can do in the contest of kings each day. */
export class ZhuwangTaskTpl extends rowsOf(contestTask) {}
