import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

const columns = {
  id: int("序号"),
  /** So many stages must be cleared. */
  reqStage: int("需求关卡数"),
  /** "701001_100|702001_5" */
  rwdInfo: text("奖励"),
};

/** The chests along the way of the adventure. */
export class StageRwdTpl extends rowsOf(columns) {}

/** Rewards for players who watch adverts. */
export class StageRwdAdTpl extends rowsOf(columns) {}
