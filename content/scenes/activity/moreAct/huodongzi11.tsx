/*
 * Shows how many heroes were drawn, the rewards of the next step, the vouchers in hand and the
 * button to the shop. The two fields handed to Vouchers become the screen's own, so they must
 * differ from its other var names. Widths follow the activity room, while heights are fixed
 * numbers.
 */
import { colors, sizes } from "#builder/art/palette";
import { ActivityPage, activityRoom, Btn, Frame, Heading, Html, ItemCell, Strong, Text } from "#kit";
import { Vouchers } from "./_vouchers";

/**
 * The 42 at which text and panel start, taken off both sides.
 */
const inside = activityRoom.width - 84;
/**
 * Centre line of the room: a part is centred by subtracting half its width, as with 135 for a
 * button 270 wide.
 */
const middle = activityRoom.width / 2;

/** Draws of heroes bring vouchers, and open more and more goods for them. */
export default (
  <ActivityPage
    centred
    buttons={<Btn var="btnGift" label="益善礼包" size="small" color="red" width={134} height={46} />}
  >
    <Html
      var="htmlDesc"
      x={42}
      y={44}
      width={inside}
      align="center"
      sample={{ html: "招募英雄，次数越多，可以兑换的珍宝越多！" }}
    />
    <row x={0} y={132} width={activityRoom.width} justify="center" align="center" gap={10}>
      <Text text="累计招募" fontSize={sizes.heading} />
      <Strong var="labCurNum" width={100} align="center" fontSize={48} color={colors.bad} sample={{ text: "0" }} />
      <Text text="次" fontSize={sizes.heading} />
    </row>
    <Frame kind="panel" x={42} y={216} width={inside} height={266}>
      <Heading counts var="labNext" title="招募10次的奖励" x={(inside - 320) / 2} y={24} />
      <list var="listPrevRwd" x={60} y={92} width={inside - 120} height={148} spaceX={26} cell={<ItemCell />} />
    </Frame>
    <Vouchers icon="boxCost" amount="htmlCost" x={middle - 134} y={522} />
    <Btn var="btnRwd" label="兑换商店" size="wide" x={middle - 135} y={586} />
  </ActivityPage>
);
