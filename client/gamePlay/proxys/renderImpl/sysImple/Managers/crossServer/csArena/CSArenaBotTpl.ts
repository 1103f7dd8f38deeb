import { int, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";

/** A player whom the server makes up for the arena of all servers. Messages name him by a number below 0. */
export class CSArenaBotTpl extends rowsOf({
  id: int("机器人id"),
  name: text("名字_su8"),
  level: int("等级"),
  head: int("头像id"),
  body: int("形象id"),
  cp1: int("阵容1战力"),
  cp2: int("阵容2战力"),
  cp3: int("阵容3战力"),
  cp: int("总战力"),
  /** The points with which he begins. */
  rank: int("积分"),
  /** Monsters and their positions: "1019001_0|1019005_1". */
  fmt1: text("阵容1"),
  fmt2: text("阵容2"),
  fmt3: text("阵容3"),
  typeName: text("类型名称"),
}) {}

export type CSArenaBot = RowOf<CSArenaBotTpl>;

/** The robot whom a message names; nothing for players. */
export const findBot = (botid: number): CSArenaBot | undefined =>
  botid < 0 ? QueryTools.findTpl(botid, "mydb_kflt_jiqiren_tbl_utf8") : undefined;

export const portraitOf = ({ head }: CSArenaBot): string => `${head}.png`;
