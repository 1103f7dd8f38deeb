import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A draw that is paid with ingots. */
export class YBLotteryTpl extends rowsOf({
  id: int("排序"),
  type: int("类型"),
  packID: int("组包id"),
  /** So many draws bring the grand prize for certain. */
  time: int("保底次数"),
  costItem: text("抽奖消耗道具"),
  costYB: text("抽奖消耗元宝"),
  reset: int("是否重置"),
  freeTime: int("免费次数"),
}) {
  /** Of several with one key the first counts. */
  override getCustome(records: readonly string[][]) {
    return super.getCustome(records.slice(0, 1));
  }
}
