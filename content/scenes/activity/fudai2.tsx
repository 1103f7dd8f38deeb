/*
 * Lays out a scrolling record of winnings, one line per entry with the prize at the left and its
 * time at the right.
 */
import { Dialog, Frame, Strong, Text } from "#kit";

/**
 * Spread into the list as well, where the later height={580} replaces this 62.
 */
const row = { width: 570, height: 62 } as const;

const entry = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.welfare.lucky.LuckyWelfareBagLogBox" {...row}>
    <Frame kind="row" {...row} />
    <Strong name="labName" x={24} y={18} width={340} sample={{ text: "高级招募令*10" }} />
    <Text name="labTime" x={370} y={18} width={176} align="right" sample={{ text: "1-23 12:30" }} />
  </control>
);

/** What the player has won, and when. */
export default (
  <Dialog title="我的记录" titleVar="labName" width={650} height={760}>
    <list var="listSelfLog" nothing="还没有领过奖励" {...row} height={580} spaceY={6} scroll="vertical" cell={entry} />
  </Dialog>
);
