/*
 * Nests two lists in a dialog: the outer one scrolls down through the rounds, and each round holds
 * a row of prizes with a check box. Cancel and confirm stand below, outside the scrolling part.
 */
import { Btn, Dialog, Frame, IconRoom, Sign, Small, Strong } from "#kit";

/**
 * Common path of both cell classes.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.activity.option.box";
const width = 610;
/**
 * Four of these with gaps of 14 make 4 * 126 + 3 * 14 = 546, the width of the list in a round.
 */
const cell = { width: 126, height: 186 } as const;

/** A big prize: how many are left, and the box that chooses it. */
const prize = (
  <control is={`${screens}.OptionFanPaiBoxGrid`} {...cell} mouse>
    <IconRoom name="imgIcon" x={10} y={4} />
    <Sign kind="lock" name="imgLock" x={41} y={30} visible={false} />
    <Small name="labLoop" y={116} width={cell.width} align="center" sample={{ text: "2/2" }} />
    <check name="check" skin="ui/baseUI/check.png" x={42} y={142} width={42} height={42} mouse />
  </control>
);

/**
 * The frame is 8 lower than the control; that strip is the gap between rounds, since the outer
 * list sets no spacing.
 */
const round = (
  <control is={`${screens}.OptionFanPaiBox`} width={width} height={256}>
    <Frame kind="row" width={width} height={248} />
    <Strong name="labLoop" y={16} width={width} align="center" sample={{ text: "【第一轮】" }} />
    <list name="listItem" x={32} y={50} width={546} height={190} spaceX={14} repeatY={1} scroll="" cell={prize} />
  </control>
);

/** Chooses the big prize of a round. */
export default (
  <Dialog title="选择大奖" width={690} height={1010}>
    <list var="lisgRwd" width={width} height={758} scroll="vertical" cell={round} />
    <Sign kind="more" var="imgTipDown" x={323} y={858} />
    <row gap={60}>
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnSure" label="确 定" />
    </row>
  </Dialog>
);
