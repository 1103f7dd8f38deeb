import { column, int, pairs, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";
import { picture } from "./FarmTpl";

/** A seed in one of its qualities. */
export class FarmSeedTpl extends rowsOf({
  index: int("索引"),
  id: int("种子编号"),
  quality: int("种子品质"),
  name: text("种子名称"),
  icon: picture("种子图标"),
  /** What grows on the plot. */
  icon1: picture("植物资源"),
  quaName: picture("品质名称"),
  /** What follows a backslash is no part of it. */
  desc: column("描述", cell => cell?.split("\\", 1)[0]),
  /** How often it can be sown each day; 0 for as often as one likes. */
  count: int("种植次数"),
  /** Tells those who can't sow it what it takes: a grade of land, or the card. */
  con: text("解锁条件"),
  reqQua: int("需要土地品质"),
  pre: int("特权种子"),
  /** What the next quality takes: things, or else a currency. */
  itemCost: pairs("刷新消耗"),
  srcCost: pairs("刷新消耗资源"),
}) {}
