import { int, text } from "#client/game/resource/format/columns";
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";

/** A level of guilds: its room for members, and the funds that lead to it. */
export class ClanLevelTpl extends rowsOf({
  id: int("Index"),
  lev: int("行会大厅等级"),
  limit: int("行会人数上限"),
  /** Kinds of donations, as "1-20000|10|10": what one costs, and what it brings the member and the guild. */
  payGet: text("捐献消耗和产出"),
  money4up: int("升级所需行会资金"),
  money4upHall: int("升级议事堂所需行会资金"),
  money4upTotem: int("升级图腾建筑所需行会资金"),
  descUp: text("议事堂升级条件描述"),
  descUpTotem: text("图腾建筑升级条件描述"),
}) {}
