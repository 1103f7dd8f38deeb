import { column, int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A player whom the server makes up for the team arena. */
export class TeamArenaRobotTpl extends rowsOf({
  id: int("机器人id"),
  name: text("名字_su8"),
  level: int("等级"),
  /** The file of his portrait. */
  head: column("头像id", picture => `${picture}.png`),
  body: int("形象id"),
  point: int("积分"),
  /** Monsters and their positions: "1019001_0|1019005_1". */
  fmt: text("阵容"),
  cp: int("阵容战力"),
}) {}
