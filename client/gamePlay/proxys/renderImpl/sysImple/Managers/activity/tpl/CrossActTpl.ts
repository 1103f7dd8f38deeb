import { int, rowsBy, text } from "#client/game/resource/pattern/resource/templates/columns";
import { selectedTab } from "#client/gamePlay/rules/activityTables";

/** An activity of several servers, by its versions. */
export class CrossActTpl extends rowsBy("version", {
  id: int("类型"),
  start: text("开始时间"),
  end: text("结束时间"),
  btnRes: text("页签资源"),
  btnRes2: selectedTab("页签资源"),
  version: int("版号"),
}) {}
