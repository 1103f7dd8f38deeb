import { int, pairs, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";

/** What a hero fragment becomes, and how many of it that takes. */
export class FragmentTpl extends rowsOf({
  /** The fragment's item. */
  id: int("碎片ID"),
  type: int("碎片类型"),
  reqNum: int("消耗数量"),
  products: pairs("获得道具"),
  /** 1: a red dot tells when there are enough. */
  rdTip: int("是否红点提示"),
  starNum: int("星级"),
  job: int("职业"),
  camp: int("阵营"),
}) {}
