import { int, pairs, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";

/** A chest that opens after so many challenges of a season. */
export class TeamArenaCntTpl extends rowsOf({ id: int("编号"), cnt: int("次数"), rwd: pairs("奖励") }) {}
