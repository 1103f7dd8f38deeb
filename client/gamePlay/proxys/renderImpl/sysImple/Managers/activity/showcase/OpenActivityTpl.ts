import { int, rowsOf, text, texts } from "#client/game/resource/pattern/resource/templates/columns";

/** How the showcase promotes the activities to which an action leads. */
export class OpenActivityTpl extends rowsOf({
  id: int("序号"),
  /** The activities; the server chooses the one that runs. */
  mainId: texts("主条目", "|"),
  img: text("资源图片"),
  activityStr: text("程序字"),
  /** A key of `GameActivity`. */
  jumpId: int("跳转id"),
  /** Its place, from the left. */
  paixu: int("排序"),
}) {}
