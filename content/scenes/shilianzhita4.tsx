/*
 * Shows the goal rewards as a scrolling list in a tray, one row for each goal.
 */
import { Btn, Dialog, Frame, GoalRow, RedDot } from "#kit";

/**
 * The row is as wide as the list, 630, and the tray's 660 leaves 15 at either side.
 */
const goal = (
  <GoalRow is="gamePlay.proxys.renderImpl.sysImple.Managers.practice.PracticeTowerRwdItem" width={630} rewards={3}>
    <Btn name="btnGo" label="领 取" size="small" x={490} y={42} />
    <RedDot name="imgTip" x={598} y={34} />
  </GoalRow>
);

/** Floors of the trial tower that pay when they are reached. */
export default (
  <Dialog title="目标奖励" width={720} height={980}>
    <Frame kind="tray" width={660} height={800}>
      <list var="listRwd" x={15} y={14} width={630} height={772} spaceY={8} scroll="vertical" cell={goal} />
    </Frame>
  </Dialog>
);
