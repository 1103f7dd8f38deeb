import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A tier, with the points that lead to it and those that a fight moves there. */
export class TeamArenaLevelTpl extends rowsOf({
  id: int("段位ID"),
  name: text("段位名称"),
  icon: text("段位图标"),
  point: int("段位积分"),
  winPoint: int("胜利增加积分"),
  failPoint: int("失败减少积分"),
}) {}
