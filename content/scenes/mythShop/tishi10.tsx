/*
 * Lays out a purchase dialog around a table of tick boxes. The table becomes a grid in the tray,
 * the cost in gold stands below it, and one more tick box for not being asked again sits apart
 * from the grid.
 */
import { money } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, Html, Small, Text } from "#kit";

/**
 * Each pair holds a check box's name and the words beside it, and its index decides its place,
 * three to a line. Index 4 lands at x 26 + 184 = 210 and y 20 + 56 = 76. A sixth entry still fits
 * the tray, but a seventh would start at y 132 and run past its height of 140.
 */
const kinds = [
  ["cItem", "道具"],
  ["cEquip", "装备"],
  ["cRune", "神石"],
  ["cStar3", "三星碎片"],
  ["cStar4", "四星碎片"],
] as const;

/** A box to tick, with its words. */
const Tick = ({ name, text, ...props }: { name: string; text: string; x?: number; y?: number }) => (
  <box width={180} height={44} {...props}>
    <check var={name} skin="ui/baseUI/check.png" x={0} y={0} width={42} height={42} mouse />
    <Text text={text} x={52} y={8} />
  </box>
);

/** Which goods should be bought for gold, all at once? */
export default (
  <Dialog title="一键购买" width={660} height={560} close={false}>
    <Html var="labDesc" width={570} height={30} align="center" sample={{ html: "用金币买下勾选的商品" }} />
    <Frame kind="tray" width={580} height={140}>
      {kinds.map(([name, text], index) => (
        <Tick name={name} text={text} x={26 + (index % 3) * 184} y={20 + Math.floor(index / 3) * 56} />
      ))}
    </Frame>
    <row var="boxCost" gap={8} height={40}>
      <Text text="共需" />
      <picture {...money.coin} width={34} height={34} />
      <html var="labItem" width={160} height={30} fontSize={26} color={colors.text} sample={{ html: "12万" }} />
    </row>
    <Small var="labTips" text="已经买下的和不用金币的商品不在其中" />
    <Tick name="cNoTip" text="不再询问" />
    <row width={480} justify="between">
      <Btn var="btnCancel" label="取消" color="blue" />
      <Btn var="btnConfirm" label="购买" />
    </row>
  </Dialog>
);
