/*
 * Lets the player choose an amount between two buttons and a slider, and shows below it what he
 * owns and what he can win. The slider runs from 0 to 10 and starts at 5, while labCnt has room
 * for an amount and its limit. Coins builds both lower lines, and its caller gives the var names,
 * so they stay distinct.
 */
import { bars } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, Html, Mark, Strong, Text } from "#kit";

/**
 * Shared by the text, the panel and the rows, so that their centred contents have one middle; it
 * leaves 40 on either side of the dialog.
 */
const width = 560;

/** An amount of coins. */
const Coins = ({ name, icon, amount, sample }: { name: string; icon: string; amount: string; sample: string }) => (
  <row width={width} gap={8} justify="center">
    <Text text={name} />
    <icon var={icon} width={36} height={36} sample={{ resID: "701007.png" }} />
    <Strong var={amount} width={130} fontSize={28} sample={{ text: sample }} />
  </row>
);

/** How many coins to bet on somebody. */
export default (
  <Dialog title="竞猜投注" width={640} height={600}>
    <Html var="htmlName" width={width} height={40} align="center" sample={{ html: "正在投注玩家s1.慕容雪竞猜正确" }} />
    <Frame kind="panel" width={width} height={146}>
      <row x={0} y={18} width={width} height={40} gap={8} justify="center">
        <Text text="竞猜数量：" />
        <icon var="imgIcon1" width={36} height={36} sample={{ resID: "701007.png" }} />
        <Strong var="labCnt" width={150} fontSize={28} color={colors.amber} sample={{ text: "30/1000" }} />
      </row>
      <row x={0} y={76} width={width} height={50} gap={16} justify="center">
        <Mark kind="minus" var="btnDecrease" />
        <slider {...bars.slider} var="sliPully" width={330} value={5} min={0} max={10} />
        <Mark kind="plus" var="btnAdd" />
      </row>
    </Frame>
    <Coins name="当前总共拥有：" icon="imgIcon2" amount="labWealthNum" sample="120" />
    <Coins name="可获得奖励：" icon="imgIcon3" amount="labGetNum" sample="54" />
    <row gap={40}>
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnConfim" label="确 定" />
    </row>
  </Dialog>
);
