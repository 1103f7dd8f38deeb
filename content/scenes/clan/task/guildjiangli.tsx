/*
 * Shows a scrolling list with one row per activity level, holding its rewards and the state of
 * claiming them. The dialog's list and the list inside a row are both called listRwd, but the
 * outer one is a var and the inner one a name within its row.
 */
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, Html, IconCell, Sign, Small } from "#kit";

const width = 640;
/**
 * The width is 640 less 12 on both sides. Four rows and part of a fifth are in view: 4 * 178 + 3 *
 * 8 = 736 of 796.
 */
const row = { width: 616, height: 178 };

/**
 * The button is visible at first, the other two states are not. The tick lies over the button, so
 * they exclude each other, while unGoal stands above it.
 */
const reward = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.clan.task.ClanTaskRwdCell" {...row}>
    <Frame kind="row" {...row} />
    <Html name="desc" x={10} y={14} width={360} sample={{ html: "【活跃等级3级可领取】" }} />
    <list
      name="listRwd"
      x={24}
      y={56}
      width={354}
      height={106}
      repeatX={3}
      repeatY={1}
      spaceX={14}
      scroll=""
      cell={<IconCell />}
    />
    <Small
      name="unGoal"
      text="尚未达到"
      x={412}
      y={40}
      width={190}
      align="center"
      color={colors.faint}
      visible={false}
    />
    <Btn name="btn" label="领取" x={412} y={76} />
    <Sign kind="ticked" name="finish" x={478} y={86} visible={false} />
  </control>
);

/** The rewards of all activity levels. */
export default (
  <Dialog title="活跃奖励" width={710} height={970}>
    <box width={width} height={820}>
      <Frame kind="tray" x={0} y={0} width={width} height={820} />
      <list var="listRwd" x={12} y={12} width={row.width} height={796} spaceY={8} scroll="vertical" cell={reward} />
    </box>
  </Dialog>
);
