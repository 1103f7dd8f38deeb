import { PrizeWindow } from "../_lottery";

/** The prizes of a treasure hunt. */
export default (
  <PrizeWindow
    cell="curio.CurioRwdCell"
    groove="imgProBg"
    sample={{ heading: "当前寻宝次数", line: "达到指定次数，可获得对应奖励" }}
  />
);
