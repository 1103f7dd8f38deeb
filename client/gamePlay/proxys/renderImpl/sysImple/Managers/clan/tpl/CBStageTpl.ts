import { int, ints, text } from "#client/game/resource/format/columns";
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";

/** A stage of the guild war, which guilds reach by their score. */
export class CBStageTpl extends rowsOf({
  id: int("段位"),
  /** The lowest and the highest score. */
  scoreSec: ints("分数区间"),
  name: text("段位名称"),
  bgEff: text("图标资源id"),
  fgEff: text("图标特效"),
  seasonRwd: text("赛季奖励"),
  winRwd: text("获胜宝箱"),
  failRwd: text("失败宝箱"),
  topClanRwd: text("最强公会奖励"),
  topPlayerRwd: text("最强个人奖励"),
  likeRwd: text("膜拜奖励"),
  nameRes: text("段位名称资源"),
  icon: text("段位小图标"),
}) {}
