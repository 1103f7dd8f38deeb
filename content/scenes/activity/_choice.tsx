/*
 * Supplies a row for a pack whose contents are partly chosen by the player. `ChoicePack` shows the
 * fixed reward, a plus, and a list whose cells are `SlotCell`, with the buttons on the right. The
 * buttons for choosing and for buying share one place, and the second starts hidden, so only one
 * should be visible at a time.
 */
import { cells } from "#builder/art/names";
import type { Common } from "#builder/scenes/elements";
import { Btn, Frame, Html, IconRoom, Sign, Strong } from "#kit";

/**
 * Both classes come from here. Three slots of 106 with gaps of 6 fill the list's 330; it ends 490
 * from the left, and the buttons start 168 from the right, so a pack needs a width of at least 658
 * to keep them apart.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.activity.optBox";

/** A slot that the player fills. */
export const SlotCell = (props: Common) => (
  <control is={`${screens}.OptItemBox`} width={106} height={106} mouse {...props}>
    <IconRoom x={0} y={0} />
    <picture {...cells.add} name="add" x={0} y={0} />
    <Sign kind="refresh" name="change" x={66} y={66} width={36} height={36} visible={false} />
  </control>
);

/** A pack: what is in it, and beside that what the player chooses. */
export const ChoicePack = ({ width, ...props }: Common & { width: number }) => (
  <control is={`${screens}.OptBoxCell`} width={width} height={206} {...props}>
    <Frame kind="row" width={width} height={206} />
    <Strong name="name" x={18} y={16} width={300} sample={{ text: "【英雄自选礼包】" }} />
    <IconRoom name="rwd" x={26} y={68} />
    <box name="add" x={136} y={58} width={width - 314} height={126} mouseThrough>
      <Strong text="+" x={2} y={42} fontSize={34} />
      <list name="rwds" x={24} y={10} width={330} height={106} spaceX={6} selectEnable cell={<SlotCell />} />
    </box>
    <Html name="desc" x={width - 188} y={26} width={190} align="center" sample={{ html: "每日限购1次" }} />
    <Btn name="done" label="选择奖励" color="green" x={width - 168} y={92} width={150} height={64} />
    <Btn name="buy" label="30元" x={width - 168} y={92} width={150} height={64} visible={false} />
    <picture name="gotted" skin="ui/baseUI/tx_ysq.png" x={width - 172} y={14} visible={false} />
  </control>
);
