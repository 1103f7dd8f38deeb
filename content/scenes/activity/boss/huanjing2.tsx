/*
 * Stacks a picture with the model, two reward panels of the same make and a line with the time
 * left, above the button that starts the fight. The model hangs on a box of one pixel at x 305,
 * the middle of the 610 width, and the shaded bar with name and strength covers the lowest 54 of
 * the picture.
 */
import { colors, sizes } from "#builder/art/palette";
import { Btn, Dialog, Frame, Heading, IconCell, Mark, OnDark, Strong } from "#kit";

/**
 * The list's var comes from the caller, so that two panels in one dialog stay apart for the game
 * code; it must differ for each use. A panel is 176 high: the first runs from y 414 to 590 and the
 * second starts at 602, which leaves a gap of 12.
 */
const Rewards = ({ title, list, y }: { title: string; list: string; y: number }) => (
  <Frame kind="panel" x={0} y={y} width={610} height={176}>
    <Heading title={title} x={145} y={10} />
    <list var={list} x={24} y={58} width={562} height={106} spaceX={12} repeatY={1} cell={<IconCell />} />
  </Frame>
);

/** A mirage: whom it resembles, how strong it is, and what it leaves. */
export default (
  <Dialog title="幻 影" width={690} height={1092}>
    <box width={610} height={860}>
      <picture skin="ui/common/bg_huanying.jpg" width={610} height={400} />
      <Mark kind="help" var="btnIntro" x={552} y={10} />
      <box var="boxModel" x={305} y={330} width={1} height={1} scale={1.5} />
      <Frame kind="shade" x={0} y={346} width={610} height={54} />
      <OnDark
        var="labName"
        x={20}
        y={358}
        width={180}
        fontSize={sizes.heading}
        color={colors.gold}
        sample={{ text: "墟烛" }}
      />
      <row x={330} y={346} width={262} height={54} gap={8} justify="end">
        <OnDark text="战力" fontSize={sizes.small} />
        <OnDark var="labFight" width={110} color={colors.gold} sample={{ text: "420000" }} />
      </row>
      <Rewards title="击杀奖励" list="listKill" y={414} />
      <Rewards title="追加奖励" list="listAdd" y={602} />
      <row y={794} width={610} height={30} gap={8} justify="center">
        <Strong var="labTimeDesc" text="剩余时间" fontSize={sizes.small} />
        <Strong var="labTime" width={140} color={colors.good} fontSize={sizes.small} sample={{ text: "12小时30分" }} />
      </row>
    </box>
    <Btn var="btnFighting" label="挑 战" color="red" size="wide" />
  </Dialog>
);
