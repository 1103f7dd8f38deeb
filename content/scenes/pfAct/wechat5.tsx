/*
 * Builds the dialog that pays for invited players. The head shows today's progress as a bar with
 * its count written over it, and the list below repeats one reward template for each step. Parts
 * of the template carry a name because they recur in each cell, while parts that exist once in the
 * dialog carry a var.
 */
import { bars } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Dialog, Frame, IconCell, Mark, OnDark, Strong, Text } from "#kit";
import { PerkHead, perkRow } from "./_perks";

const GIFT = 704001;
/**
 * Spread into both the bar and its label, so the count stays on the bar when this moves. It ends
 * at 140 + 380 = 520, which leaves 40 before the help mark at 560.
 */
const bar = { x: 140, y: 66, width: 380 };

/**
 * The frame takes the same perkRow as the control and so fills the cell. The rewards end at 20 +
 * 430 = 450, just before the button at 468.
 */
const reward = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.pfAct.ShareRwdCell" {...perkRow}>
    <Frame kind="row" {...perkRow} />
    <row name="labReq" x={24} y={16} gap={10}>
      <Text text="累计邀请新玩家" />
      <Strong name="labCnt" width={120} color={colors.good} sample={{ text: "3/5" }} />
    </row>
    <list name="listRwd" x={20} y={52} width={430} height={106} spaceX={10} scroll="horizontal" cell={<IconCell />} />
    <Btn name="btnGet" label="领取" x={468} y={72} width={156} height={64} />
  </control>
);

/** Rewards for the players whom one invites. */
export default (
  <Dialog title="邀请好友" width={720} height={1160}>
    <PerkHead icon={GIFT}>
      <OnDark text="今日邀请" x={140} y={24} />
      <bar {...bars.green} var="progDaily" {...bar} value={0.3} />
      <OnDark
        var="labDaily"
        {...bar}
        height={bars.green.height}
        align="center"
        valign="middle"
        fontSize={sizes.small}
        sample={{ text: "1/3" }}
      />
      <Mark kind="help" var="btnIntro" x={560} y={39} />
    </PerkHead>
    <list var="listShareRwd" width={perkRow.width} height={750} spaceY={10} scroll="vertical" cell={reward} />
    <Btn var="btnShare" label="分享游戏" size="wide" />
  </Dialog>
);
