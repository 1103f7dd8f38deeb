import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A day's reward for who has recharged so much. */
export class LuxuryChargeTpl extends rowsOf({
  id: int("排序"),
  /** The tier, from 1 on. */
  type: int("累充类型"),
  days: int("累计登陆天数"),
  rwds: text("奖励"),
  /** What the tier is, shown big, and what it brings. */
  desc2: text("文本2"),
  desc3: text("文本3"),
  tabRes: text("页签图片"),
  pic: text("美宣图片"),
}) {}
