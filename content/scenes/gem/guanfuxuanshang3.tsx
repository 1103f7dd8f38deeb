/*
 * Two reward lists lie on top of each other under a pair of tabs, and the daily one is shown
 * first. Both use the same reward row at its default width of 620.
 */
import { colors } from "#builder/art/palette";
import { Dialog, RedDot, Sign, Strong, Tabs, Text } from "#kit";
import { Reward } from "./_mines";

/**
 * Visibility at the start hangs on the literal name boxDaily, so renaming that box at the call
 * alone would leave both lists hidden. The arrow begins at y 734, just under the 732 high list.
 */
const Rewards = ({ box, list, more }: { box: string; list: string; more: string }) => (
  <box var={box} x={0} y={0} width={620} height={740} mouseThrough visible={box === "boxDaily"}>
    <list var={list} width={620} height={732} spaceY={10} scroll="vertical" cell={<Reward />} />
    <Sign kind="more" var={more} x={288} y={734} />
  </box>
);

/** What stars bring every day, and what perfect chapters bring. */
export default (
  <Dialog title="宝石奖励" width={700} height={1040}>
    <box width={620} height={58}>
      <Tabs var="tabRwd" labels="每日奖励,章节奖励" x={185} y={0} />
      <RedDot var="imgTipDaily" x={292} y={-10} />
      <RedDot var="imgTipChapter" x={420} y={-10} />
    </box>
    <row var="boxCount" gap={8} height={30}>
      <Text text="当前星数" />
      <Strong var="labCount" color={colors.amber} sample={{ text: "18" }} />
    </row>
    <box width={620} height={770} mouseThrough>
      <Rewards box="boxDaily" list="listRwd" more="imgTipDailyNext" />
      <Rewards box="boxChapter" list="listChapter" more="imgTipChapterNext" />
    </box>
  </Dialog>
);
