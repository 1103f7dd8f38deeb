/*
 * Builds one row for an event, with its icon, text and a sideways list of items, and hands it to a
 * scrolling list as the pattern for its rows.
 */
import { Dialog, Frame, IconCell, Sign, Text } from "#kit";

/**
 * Gives the control, its frame and the outer list one width. With the gap of 10 a row takes 206,
 * so the list's height of 876 shows four rows and the top 52 of a fifth.
 */
const row = { width: 640, height: 196 } as const;

/** A kind of event: what happens there, and what it brings. */
const event = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.activity.adventure.AdventureEventCell" {...row}>
    <Frame kind="row" {...row} />
    <icon name="imgIcon" x={22} y={50} width={96} height={96} sample={{ resID: "tu_hangshang.png" }} />
    <Text
      name="txtDesc"
      x={140}
      y={16}
      width={476}
      height={58}
      wordWrap
      leading={4}
      sample={{ text: "行商摆出几样货物，每样只卖一件，价钱公道。" }}
    />
    <list name="listDesc" x={176} y={78} width={404} height={106} spaceX={10} scroll="horizontal" cell={<IconCell />} />
    <Sign kind="left" name="arrowLeft" x={140} y={112} width={28} height={38} />
    <Sign kind="right" name="arrowRight" x={590} y={112} width={28} height={38} />
  </control>
);

/** All that can happen on the dice board. */
export default (
  <Dialog title="事件一览" width={720} height={1060}>
    <list var="listEvents" width={row.width} height={876} spaceY={10} scroll="vertical" cell={event} />
    <Sign kind="more" var="imgTipNext" x={338} y={1000} />
  </Dialog>
);
