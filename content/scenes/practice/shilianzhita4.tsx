import { Dialog, Frame, GoalRow } from "#kit";

const width = 648;

const goal = (
  <GoalRow
    is="gamePlay.proxys.renderImpl.sysImple.Managers.practice.PracticeTowerRwdItem"
    button="btnGo"
    width={width}
    rewards={3}
  />
);

/** Floors of the trial tower that pay when they are reached. */
export default (
  <Dialog title="目标奖励" width={730} height={980}>
    <Frame kind="tray" width={672} height={800}>
      <list var="listRwd" x={12} y={14} width={width} height={772} spaceY={8} scroll="vertical" cell={goal} />
    </Frame>
  </Dialog>
);
