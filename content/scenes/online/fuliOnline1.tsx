/*
 * Shows timed rewards as a grid of cells in a tray, with a clock line below it. The cell is
 * described once and handed to the list as its template, so its parts have names of their own
 * while the dialog's parts are bound by var. That is why labTime can occur both in the cell and in
 * the dialog.
 */
import { frames } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Dialog, Frame, IconRoom, OnDark, RedDot, Sign, Small, Text } from "#kit";

/**
 * The grid is cut to this size: four cells and three gaps take 4 * 136 + 3 * 10 = 574, the list's
 * width, and two lines take 2 * 168 + 14 = 350, its height. Change one and the other has to
 * follow.
 */
const room = { width: 136, height: 168 } as const;

/**
 * The shade with its words comes after the icon so that it covers it, and it starts hidden. The
 * red dot comes last and hangs over the corner, at x 136 - 24 = 112 and y -4.
 */
const reward = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.online.OnlineRwdBox" {...room}>
    <Frame kind="row" {...room} />
    <IconRoom name="imgIcon" x={15} y={14} mouse />
    <Small name="labTime" y={126} width={room.width} align="center" color={colors.text} sample={{ text: "10分钟" }} />
    <picture name="labState" {...frames.shade} x={15} y={46} width={106} height={42} visible={false}>
      <OnDark text="已领取" width={106} height={42} align="center" valign="middle" fontSize={sizes.small} />
    </picture>
    <RedDot name="imgTip" x={room.width - 24} y={-4} />
  </control>
);

/** What players get for being online. */
export default (
  <Dialog title="在线奖励" width={690} height={590}>
    <Frame kind="tray" width={610} height={382}>
      <list var="listRwd" x={18} y={16} width={574} height={350} repeatX={4} spaceX={10} spaceY={14} cell={reward} />
    </Frame>
    <box var="boxTime" width={610} height={36}>
      <Sign kind="clock" x={20} />
      <Text text="在线越久，奖励越多" x={62} height={34} valign="middle" />
      <Text
        var="labTime"
        x={400}
        width={190}
        height={34}
        align="right"
        valign="middle"
        bold
        color={colors.good}
        sample={{ text: "00:03:20" }}
      />
    </box>
  </Dialog>
);
