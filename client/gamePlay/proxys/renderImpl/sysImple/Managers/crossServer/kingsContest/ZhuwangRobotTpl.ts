import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The opponent whom each tier has for those who meet nobody else. */
export class ZhuwangRobotTpl extends rowsOf({
  index: int("索引"),
  rankId: int("段位ID"),
  name: text("名字"),
  headIcon: text("头像"),
  lev: int("等级"),
  rankName: text("段位名称"),
  /** "monster_position|...", "0" for a team that he doesn't have. */
  cards1: text("刷怪信息1"),
  cards2: text("刷怪信息2"),
  cards3: text("刷怪信息3"),
}) {}
