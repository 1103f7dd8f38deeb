import { int, text } from "#client/game/resource/format/columns";
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";

/** A position of the guild war: who holds it in a guild of another server, and what a victory there brings. */
export class ClanBattleTpl extends rowsOf({
  id: int("主键"),
  clanLev: text("公会等级"),
  pos: int("位置编号"),
  /** Heroes and their places. */
  cardInfo: text("机器人阵容"),
  robotCP: int("机器人战斗力"),
  robotName: text("机器人名字"),
  /** Merit for one, two and three stars. */
  simpleContr: int("简单难度功勋"),
  normalContr: int("普通难度功勋"),
  hardContr: int("困难难度功勋"),
}) {}
