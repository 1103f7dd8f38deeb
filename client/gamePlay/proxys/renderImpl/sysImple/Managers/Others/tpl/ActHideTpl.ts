import { int, ints, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";

/** In which kinds of scene a part of the interface is shown or hidden. */
export class ActHideTpl extends rowsOf({
  id: int("索引"),
  actList: ints("活动地图类型", "|"),
  showInAct: int("活动中显示"),
}) {}
