/*
 * Lists daily gifts in a scrolling dialog, a row per VIP level with its rewards and a button to
 * claim them.
 */
import { Btn, Dialog, Frame, IconCell, Sign, Strong } from "#kit";

/**
 * Shared by the list, its rows and their frames, so they change together.
 */
const width = 610;

/**
 * Five rows fill the list exactly: 5 * 140 + 4 * 10 = 740. A new height here needs a new one
 * there.
 */
const row = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.choiceness.VipGiftRow" width={width} height={140}>
    <Frame kind="row" width={width} height={140} />
    <Strong name="labVip" x={10} y={54} width={120} align="center" sample={{ text: "【VIP1】" }} />
    <list name="listRwd" x={136} y={17} width={300} height={106} spaceX={10} scroll="horizontal" cell={<IconCell />} />
    <Btn name="btnGet" label="领取" size="small" x={448} y={44} width={146} height={54} />
  </control>
);

/** What each VIP level gets every day. */
export default (
  <Dialog title="贵族福利" width={690} height={920}>
    <list var="listVip" width={width} height={740} spaceY={10} scroll="vertical" cell={row} />
    <Sign kind="more" var="imgTipDown" x={323} y={866} />
  </Dialog>
);
