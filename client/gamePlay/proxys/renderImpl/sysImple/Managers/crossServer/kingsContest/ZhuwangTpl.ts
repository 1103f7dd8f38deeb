import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { contestTier } from "#client/gamePlay/rules/kingsContest";

/** The tiers of the contest of kings. */
export class ZhuwangTpl extends rowsOf(contestTier) {}
