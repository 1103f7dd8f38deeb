import { int, text, texts } from "#client/game/resource/format/columns";
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";

/** A contest between servers that runs at certain hours of the week. */
export class OnlineActTpl extends rowsOf({
  id: int("活动类型"),
  name: text("活动名称"),
  sortID: int("活动排序"),
  icon: text("活动图标"),
  bgRes: text("玩法面板底图"),
  reqLev: int("等级需求"),
  /** The activity is held from the day after this one of the server on. */
  openDay: int("开服几天"),
  timeDesc: text("活动时间说明"),
  intro: text("规则介绍"),
  /** On which days of the week, from 0 for Sunday; "6_10_0_22_0" also says from when to when. */
  openTime: texts("开放时间", "|"),
  /** The hours between which guilds fight, where those stand apart. */
  time: texts("帮会战战斗时段", "|"),
}) {}
