/*
 * Offers a batch of hunting gains in a dialog: the rates per minute, the possible drops, the free
 * tries left, and two buttons. The rates come from a table whose rows become Rate lines, so
 * another gain needs just another row there. The tray has room for that: two lines of 250 and a
 * gap of 10 go side by side, so five rates take three rows and leave one place free.
 */
import { money } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, Heading, Html, IconCell, OnDark, Sign, Strong, Text } from "#kit";

/** What a minute of the hunt brings, and the items that stand for it. */
const rates: [field: string, item: number, name: string][] = [
  ["labExpEff", 701003, "经验"],
  ["labGoldEff", 701001, "金币"],
  ["labCardExpEff", 701013, "英雄经验"],
  ["labEngrgyEff", 701009, "精力"],
  ["labPrest", 701011, "阅历"],
];

/**
 * The field becomes the var of the value, so it must be unique in the scene, and the item number
 * picks the picture: 701003 gives icon/701003.png. The widths use up the row exactly, 40 + 100 +
 * 90 with two gaps of 10 making 250.
 */
const Rate = ({ field, item, name }: { field: string; item: number; name: string }) => (
  <row width={250} height={44} gap={10} align="center">
    <picture skin={`icon/${item}.png`} width={40} height={40} />
    <Text text={name} width={100} />
    <Strong var={field} width={90} color={colors.good} sample={{ text: "128/m" }} />
  </row>
);

/** Two hours of the hunt at once. */
export default (
  <Dialog title="快速作战" height={862}>
    <Html
      var="labDesc"
      width={560}
      height={60}
      align="center"
      sample={{ html: "立即获得<span color='#3b9063'>2小时</span>的挂机收益，<br/>每天都有免费次数！" }}
    />
    <Frame kind="tray" width={570} height={182} direction="row" wrap padding={[14, 20]} gap={10}>
      {rates.map(([field, item, name]) => (
        <Rate field={field} item={item} name={name} />
      ))}
    </Frame>
    <Heading title="可能掉落" />
    <list var="listItems" width={560} height={110} spaceX={8} repeatY={1} scroll="horizontal" cell={<IconCell />} />
    <Html var="labRestT" width={560} height={34} align="center" sample={{ html: "今日免费1/1次" }} />
    <box width={560} height={82}>
      <Btn var="btnFreeCombat" size="wide" x={145}>
        <box var="boxCost" x={85} y={18} width={110} height={40}>
          <picture {...money.ingot} width={40} height={40} />
          <OnDark var="labCost" x={48} y={4} fontSize={28} color={colors.white} text="50" />
        </box>
      </Btn>
    </box>
    <box width={560} height={70}>
      <Btn var="btnAct" label="激活特权" color="green" x={185} />
      <Sign kind="ticked" var="imgAct" x={96} y={10} visible={false} />
      <Strong var="labAct" y={20} width={560} align="center" color={colors.good} />
    </box>
  </Dialog>
);
