import { Btn, Dialog, Frame, Heading, IconCell, LineUpCell } from "#kit";

/** Somebody who stands in the way on the dice board: his line-up, and what beating him brings. */
export default (
  <Dialog title="拦路比武" width={650} height={720}>
    <Frame kind="tray" width={570} height={290}>
      <list
        var="listRobot"
        x={86}
        y={24}
        width={398}
        height={250}
        repeatX={3}
        spaceX={40}
        spaceY={20}
        cell={<LineUpCell />}
      />
    </Frame>
    <Frame kind="panel" width={570} height={180}>
      <Heading title="胜利奖励" x={125} y={10} />
      <list var="listRwd" x={24} y={60} width={522} height={106} repeatY={1} spaceX={12} cell={<IconCell />} />
    </Frame>
    <row width={570} justify="around">
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnChallenge" label="挑 战" color="red" />
    </row>
  </Dialog>
);
