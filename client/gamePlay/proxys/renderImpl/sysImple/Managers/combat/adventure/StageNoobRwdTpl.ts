import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What newcomers get on their way, one after the other. */
export class StageNoobRwdTpl extends rowsOf({
  id: int("序号"),
  /** So many stages must be cleared. */
  reqStage: int("需求关卡数"),
  /** "701001_100|702001_5"; the first one is shown. */
  rwd: text("奖励"),
  rwdPic: text("大图展示"),
  /** The icon of its title. */
  rwdTitlePic: text("美术字"),
  rwdDesc: text("描述文字"),
}) {}
