import { Dialog, Heading, ItemCell, Mark, TimeLeft } from "#kit";
import { RaceTop } from "./_race";

/** The race for ingots: its first three, and what can be won. */
export default (
  <Dialog title="元宝争霸" width={730} height={950} align="center">
    <picture skin="ui/common/bg_ybzb.jpg" width={650} height={300}>
      <TimeLeft label="labTime" x={12} y={244} />
      <Mark kind="help" var="btnIntro" x={592} y={12} />
    </picture>
    <RaceTop width={676} />
    <Heading title="奖励预览" />
    <list var="listRwd" width={640} height={148} spaceX={10} repeatY={1} cell={<ItemCell />} />
  </Dialog>
);
