/*
 * Stacks a description, a panel of sample goods, the player's balance and the button to the shop
 * within the shared activity page.
 */
import { ActivityPage, activityRoom, Btn, Frame, Heading, Html, ItemCell, Strong, Text } from "#kit";

/**
 * The room less a margin of 42 on both sides, hence the x of 42 on the blocks that use it.
 */
const inside = activityRoom.width - 84;
/**
 * Used as a computed key that attaches this script to the currency picture.
 */
const currency = "gamePlay.proxys.renderImpl.sysImple.Managers.shop.CoinIcon";

/** An event whose currency is gathered elsewhere and spent in a shop. */
export default (
  <ActivityPage centred banner="imgBg" time={{ label: "labEnd1", color: "#15d334" }}>
    <Html var="htmlDesc" x={42} y={44} width={inside} leading={12} sample={{ html: "冒险挂机会额外掉落挂机币。" }} />
    <Frame kind="panel" x={42} y={200} width={inside} height={272}>
      <Heading title="珍稀兑换" x={(inside - 320) / 2} y={26} />
      <list var="listItems" x={10} y={96} width={inside - 20} height={148} spaceX={16} cell={<ItemCell />} />
    </Frame>
    <row x={42} y={524} width={inside} justify="center" gap={10}>
      <Text text="我的" />
      <picture var="imgIcon" width={56} height={56} mouse scripts={{ [currency]: {} }} />
      <Strong var="labNum" width={130} fontSize={32} sample={{ text: "1280" }} />
    </row>
    <Btn var="btnDone" label="兑换商城" size="wide" x={(activityRoom.width - 270) / 2} y={630} />
  </ActivityPage>
);
