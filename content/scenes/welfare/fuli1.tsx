/*
 * Shows a scrolling list of day cells on an activity page. Each cell stacks its possible states
 * over the reward icon: a shade, a tick and a line of text, all hidden at first.
 */
import { cells } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { ActivityList, ActivityPage, Frame, IconRoom, OnDark, RedDot, Sign, Strong } from "#kit";

/**
 * Start of the class path that the day cell names in its is attribute.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * The shade is 106 wide at x 12, which leaves 12 on either side. The red dot is placed from the
 * right edge, at 130 - 26 = 104.
 */
const width = 130;
/**
 * The shade comes after the icon and before the tick and text, so that it dims the icon but not
 * them.
 */
const height = 162;

/** A day: its reward, and how much of it was claimed. */
const Day = () => (
  <control is={`${screens}.welfare.signin.SignInBox`} width={width} height={height} mouse>
    <Frame kind="row" width={width} height={height} />
    <Strong name="day" x={0} y={10} width={width} align="center" sample={{ text: "第12天" }} />
    <IconRoom x={12} y={42} sample={{ skin: cells.item[4].skin }} />
    <Frame kind="shade" name="imgMask" x={12} y={42} width={106} height={106} visible={false} />
    <Sign kind="ticked" name="state1" x={37} y={71} visible={false} />
    <OnDark
      name="state2"
      text="充值再领"
      x={12}
      y={83}
      width={106}
      align="center"
      color={colors.gold}
      visible={false}
    />
    <RedDot name="tip" x={width - 26} y={-2} />
  </control>
);

/** The days of the month on which a player comes. */
export default (
  <ActivityPage skin="ui/common/bg_qiandao.png" time={false}>
    <ActivityList var="listRwd" more="imgMore" spaceX={11} cell={<Day />} />
  </ActivityPage>
);
