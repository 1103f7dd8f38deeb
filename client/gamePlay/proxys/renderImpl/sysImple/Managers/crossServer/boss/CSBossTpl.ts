import { int, ints, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A boss whom all servers fight. */
export class CSBossTpl extends rowsOf({
  id: int("主键"),
  name: text("BOSS名称"),
  /** The monster; messages name him by it. */
  bossid: int("BOSSid"),
  /** A star, and how many heroes of it a player needs. */
  condi: ints("挑战条件", "_"),
  /** Seconds until he comes back. */
  refTime: int("刷新时间"),
  packRwd: text("组包奖励"),
  /** All of his life, and what is left of it when its bar begins to pulse. */
  bossHP: ints("BOSS血量", "_"),
  killRwd: text("击杀奖励"),
  oppoRwd: text("概率奖励展示"),
  insID: int("关卡id"),
  /** How likely the rewards of chance are, in percent. */
  rwdScale: int("奖励附加系数"),
  chlgRwd: text("挑战奖励"),
}) {}

export type CSBoss = RowOf<CSBossTpl>;
