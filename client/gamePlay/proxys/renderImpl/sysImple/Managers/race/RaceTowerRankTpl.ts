import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What places of the faction towers' ranking pay; a row goes up to its rank. */
export class RaceTowerRankTpl extends rowsOf({ rank: int("名次"), rwd: text("奖励") }) {}
