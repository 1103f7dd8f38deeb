/*
 * Lists the rewards for each place in a scrolling tray and repeats the player's own place and
 * rewards in a highlighted strip below it. In that strip the rank picture and the rank text share
 * one spot.
 */
import { Dialog, Frame, IconCell, Place, Small, Strong } from "#kit";

const width = 610;
/**
 * Narrower than the tray by 16 on either side: 610 - 32 = 578.
 */
const row = { width: 578, height: 130 } as const;

/**
 * The inner listRwd is a name within each row, distinct from the var listRwd of the list that
 * holds the rows.
 */
const band = (
  <box {...row}>
    <Frame kind="row" {...row} />
    <Place x={26} y={33} />
    <list name="listRwd" x={124} y={12} width={440} height={106} repeatY={1} spaceX={10} cell={<IconCell />} />
  </box>
);

/** What places among those bring who have wounded the boss. */
export default (
  <Dialog title="排名奖励" width={680} height={1000}>
    <Small text="首领被击败后，按伤害排名通过邮件发放" />
    <Frame kind="tray" width={width} height={630}>
      <list var="listRwd" x={16} y={14} width={row.width} height={602} spaceY={8} scroll="vertical" cell={band} />
    </Frame>
    <Frame kind="rowSelected" width={width} height={134}>
      <Small text="我的排名" x={16} y={14} width={100} align="center" />
      <picture var="imgMyRank" x={36} y={50} width={60} height={60} sample={{ skin: "ui/baseUI/2nd.png" }} />
      <Strong var="labMyRank" x={16} y={64} width={100} align="center" />
      <list var="listMyRwd" x={140} y={14} width={440} height={106} repeatY={1} spaceX={10} cell={<IconCell />} />
    </Frame>
  </Dialog>
);
