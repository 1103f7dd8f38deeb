/*
 * Lays out a window with a panel for the purchase at the top, a strip with a line of rich text
 * below it, and a scrolling list of days. The list repeats `day` as its cell, so what is inside a
 * day has a `name`, which can recur in each cell, while the single parts of the window have a
 * `var`.
 */
import { colors, strokes } from "#builder/art/palette";
import { Btn, Dialog, Frame, Html, IconCell, Sign, Strong, TimeLeft } from "#kit";

/**
 * Shared by the panel, the strip, the list and its cells, so their edges line up. Both buttons are
 * placed from the right: 610 - 178 + 156 and 610 - 212 + 190 both end at 588, 22 from the edge.
 */
const width = 610;
/**
 * A day is 34 higher than this, 164, which holds the rewards from 46 to 152. With gaps of 10 the
 * list of 590 shows three days and 68 pixels of a fourth.
 */
const row = 130;

/** A day of the card. */
const day = (
  <control
    is="gamePlay.proxys.renderImpl.sysImple.Managers.activity.Astrology.AstrologyWeekTaskCell"
    width={width}
    height={row + 34}
  >
    <Frame kind="row" width={width} height={row + 34} />
    <Html name="labReqDesc" x={24} y={14} width={360} sample={{ html: "占星<span color='#bc3131'>第3天</span>奖励" }} />
    <list name="listItem" x={22} y={46} width={380} height={106} spaceX={10} scroll="horizontal" cell={<IconCell />} />
    <Btn name="btnOper" label="领取" color="red" x={width - 178} y={58} width={156} height={64} />
  </control>
);

/** The week card of the stars: what it brings at once, and on each day of the event. */
export default (
  <Dialog title="占星周卡" width={690} height={1060} align="center">
    <TimeLeft />
    <Frame kind="panel" width={width} height={166}>
      <Strong text="购买立得" x={24} y={14} />
      <list var="listRwd" x={22} y={46} width={360} height={106} spaceX={10} scroll="horizontal" cell={<IconCell />} />
      <Btn var="btnDone" label="30元" x={width - 212} y={58} width={190} />
    </Frame>
    <Frame kind="shade" width={width} height={50}>
      <Html
        var="htmlStr"
        y={10}
        width={width}
        align="center"
        stroke={strokes.count}
        strokeColor={colors.strong}
        sample={{ html: "<span style='color:#ffffff'>现在购买直接领取3天奖励</span>" }}
      />
    </Frame>
    <list var="listTask" width={width} height={590} spaceY={10} scroll="vertical" cell={day} />
    <Sign kind="more" var="imgArrow" x={323} y={1006} />
  </Dialog>
);
