/*
 * Lists the rounds in a scrolling dialog, where every round is a row with its own line of prizes.
 */
import { Dialog, Frame, IconCell, Sign, Strong } from "#kit";

/**
 * Sizes the row and its frame; the list spreads it too, then replaces the height with 750.
 */
const row = { width: 570, height: 166 };

/**
 * The prizes keep 24 free on both sides: 24 + 522 + 24 = 570.
 */
const round = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.activity.koi.KoiRoundsCell" {...row}>
    <Frame kind="row" {...row} />
    <Strong name="txtRound" y={14} width={row.width} align="center" sample={{ text: "第1轮大奖" }} />
    <list name="listRewards" x={24} y={48} width={522} height={106} spaceX={14} repeatY={1} cell={<IconCell />} />
  </control>
);

/** The grand prizes of all rounds. */
export default (
  <Dialog title="每轮大奖" width={650} height={920}>
    <box var="boxMark" {...row} height={750} mouseThrough>
      <list var="listRounds" {...row} height={750} spaceY={8} scroll="vertical" cell={round} />
    </box>
    <Sign kind="more" var="imgArrow" pin={{ bottom: 6, centerX: 0 }} />
  </Dialog>
);
