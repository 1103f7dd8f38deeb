import { column, int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A player whom the server makes up for the arena. */
export class ArenaRobotTpl extends rowsOf({
  id: int("排名"),
  /** The file of his portrait. */
  head: column("头像id", picture => `${picture}.png`),
  name: text("名字_su8"),
  sex: int("性别"),
  lev: int("等级"),
  fightscore: int("战力"),
  /** Monsters and their positions: "1019001_0|1019005_1". */
  card: text("阵容"),
  wing: text("翅膀外观"),
  warbeam: text("光环外观"),
}) {}
