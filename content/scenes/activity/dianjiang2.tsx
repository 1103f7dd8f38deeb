import { PrizeWindow } from "../_lottery";

/** The goals of an event along a bar. */
export default (
  <PrizeWindow
    cell="activity.cardTable.CardTableRwdBox"
    sample={{ heading: "第1轮点将次数", line: "限定点将期间达到指定次数，可获得对应奖励" }}
  />
);
