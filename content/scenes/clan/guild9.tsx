/*
 * Offers two donation cards side by side, with the guild's level above them and a line on the
 * daily limit below. Both cards come from one cell, so picture, gains and price are filled in per
 * card through the names inside it.
 */
import { colors, sizes } from "#builder/art/palette";
import { Btn, Dialog, Frame, Html, Mark, Small, Strong, Text } from "#kit";
import { boxes } from "./_clan";
import { Coin } from "./_life";

/**
 * The list takes its size from here: 2 * 300 + 20 = 620 wide, one card high. A change of width
 * also moves the centred gains, but not the picture, whose 15 + 270 + 15 is fixed.
 */
const card = { width: 300, height: 446 };

/** What a donation brings. */
const Gain = ({ label, name, y }: { label: string; name: string; y: number }) => (
  <row x={0} y={y} width={card.width} justify="center" gap={10}>
    <Text text={label} />
    <Strong name={name} fontSize={sizes.heading} color={colors.good} width={60} sample={{ text: "60" }} />
  </row>
);

/**
 * Parts are stacked by fixed y: the picture ends at 216, the gains start at 232 and 276, the price
 * fills 324 to 364 and the button follows at 368. A taller part would push into the next.
 */
const donation = (
  <control is={`${boxes}.ClanDonateBox`} {...card}>
    <Frame kind="row" {...card} />
    <picture name="bg" x={15} y={16} width={270} height={200} sample={{ skin: "ui/guild/img_juanxian1.png" }} />
    <Gain label="个人贡献 +" name="contri" y={232} />
    <Gain label="家族资金 +" name="exp" y={276} />
    <box name="cost" y={324} width={120} height={40} pin={{ centerX: 0 }}>
      <Coin name="imgIcon" x={0} y={2} />
      <Strong name="val" x={44} y={6} sample={{ text: "20000" }} />
    </box>
    <Btn name="btnCon" label="捐 献" x={55} y={368} />
  </control>
);

/** Members give gold or ingots to the guild. */
export default (
  <Dialog title="家族捐献" width={710} height={710}>
    <row width={620} gap={12} height={48}>
      <Text text="家族等级" />
      <Strong var="labLev" fontSize={sizes.heading} width={44} sample={{ text: "3" }} />
      <Small var="labDesc" width={330} color={colors.good} sample={{ text: "人数上限提升至18人" }} />
      <Mark kind="help" var="btnTip" />
    </row>
    <list
      var="listType"
      width={2 * card.width + 20}
      height={card.height}
      repeatX={2}
      repeatY={1}
      spaceX={20}
      scroll=""
      cell={donation}
    />
    <Html var="htmlDesc" width={620} align="center" sample={{ html: "今日可捐献1次，每日0点重置捐献次数" }} />
  </Dialog>
);
