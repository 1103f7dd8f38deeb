import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";
import { selectedTab } from "#client/gamePlay/rules/activityTables";

/** An offer of packs for a while. */
export class LoopBagMainTpl extends rowsOf({
  mainID: int("序号"),
  btnRes: text("资源按钮"),
  btnRes2: selectedTab("资源按钮"),
  picRes: text("广告图资源"),
}) {}
