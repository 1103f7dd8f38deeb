import { int, pairs, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";

/** What places of the arena bring: each row goes from the one before it to its own last place. */
export class ArenaTpl extends rowsOf({
  id: int("ID"),
  rwd4Daily: pairs("每日奖励"),
  rwd4Version: pairs("赛季奖励"),
  rwd4Suc: pairs("挑战成功奖励"),
  rwd4Lose: pairs("挑战失败奖励"),
}) {}
