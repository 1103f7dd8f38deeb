import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";

/** A player whom the servers make up for the ladder, and for the championship that they hold together. */
export class LadderRotTpl extends rowsOf({
  /** His place. */
  rank: int("排名"),
  id: int("机器人id"),
  name: text("名字"),
  sex: int("性别"),
  lev: int("等级"),
  cp: int("战力"),
  wing: int("翅膀外观"),
  warbeam: int("光环类型"),
  /** Monsters and their positions: "1019001_0|1019005_1". */
  card: text("阵容"),
  /** The file of his portrait without its ending; "0" for the one of his sex. */
  head: text("头像"),
  /** What his figure looks like. */
  body: int("形象"),
  zhenfatype: int("阵法类型"),
  zhenfalev: int("阵法等级"),
}) {}

/** The robot whom messages mean with a number. The table itself goes by places. */
export const findLadderRobot = (botid: number) =>
  TplTable.getTbl("mydb_tiantijiqiren_tbl_utf8").getTplUnits({ id: botid })[0];
