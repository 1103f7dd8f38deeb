import { int, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";

/** What a swap takes of heroes of a star. */
export class CardTranTpl extends rowsOf({
  index: int("索引"),
  star: int("星级"),
  /** So many of the new hero's first form. */
  cardCnt: int("消耗本体"),
  /** So many of the swap's item. */
  item: int("消耗道具"),
}) {}
