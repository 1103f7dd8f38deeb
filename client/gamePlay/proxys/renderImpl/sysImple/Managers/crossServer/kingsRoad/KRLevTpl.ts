import { int, ints, pairs, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A tier of the kings' road. */
export class KRLevTpl extends rowsOf({
  id: int("段位ID"),
  name: text("段位名称"),
  /** The picture of its name. */
  nameRes: text("名称资源"),
  /** How many points of a season fill this tier and all below it, and how many fill it alone. */
  totalPoints: int("需要积分"),
  reqPoints: int("段位积分"),
  /** What a player can lose at its lower end before he falls back. */
  downPoints: int("缓冲积分"),
  /** The rewards for who reaches the level for the first time in a season, and at the season's end. */
  levRwd: pairs("首达奖励"),
  seasonRwd: pairs("赛季奖励"),
  icon: text("段位图标"),
  /** The emblem, and what shines before it. */
  bgEff: text("段位大图标"),
  fgEff: text("段位图标特效"),
  /** How many wins lead to the next tier, and of how many matches. */
  upLevReq: ints("升段赛胜利场数", "_"),
}) {}

export type Tier = RowOf<KRLevTpl>;
