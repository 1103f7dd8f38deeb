/*
 * Lists the VIP levels in a dialog, each with its rewards and a button to claim them, and puts a
 * sign for more below the list.
 */
import { Btn, Dialog, Frame, IconCell, Sign, Strong } from "#kit";

/**
 * Common start of the class path for the cell.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/**
 * As wide as the list, so levels stand in one column. The rewards end at 408, before the button at
 * 420.
 */
const Level = () => (
  <control is={`${screens}.vip.VipNewGiftCell`} width={590} height={164}>
    <Frame kind="row" width={590} height={164} />
    <Strong name="labVIP" x={20} y={14} sample={{ text: "【VIP3】特权" }} />
    <list name="rwds" x={18} y={48} width={390} height={106} spaceX={10} scroll="horizontal" cell={<IconCell />} />
    <Btn name="btnGet" label="领取" color="red" x={420} y={66} width={152} height={64} />
  </control>
);

/** What each VIP level gives once for nothing. */
export default (
  <Dialog title="等级福利" width={690} height={1010}>
    <list var="listRwds" width={590} height={850} spaceY={8} scroll="vertical" cell={<Level />} />
    <Sign kind="more" var="imgTipDown" x={323} y={960} />
  </Dialog>
);
