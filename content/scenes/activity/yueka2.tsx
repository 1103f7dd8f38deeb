/*
 * Sets two cards side by side that differ only in their number. The number is built into each var,
 * so card 1 has listRwd11 for what comes at once and listRwd12 for every day, and card 2 has
 * listRwd21 and listRwd22. The buttons for buying and claiming share one place, and the claiming
 * one starts hidden, so the two must take turns.
 */
import { colors, strokes } from "#builder/art/palette";
import { Btn, Dialog, Frame, Html, IconCell, RedDot, Strong } from "#kit";

/**
 * The dialog is measured from this: two cards and the gap make 2 * 308 + 10 = 626, which leaves 80
 * of its 706 for the margins.
 */
const card = { width: 308, height: 626 } as const;
/**
 * Room between margins of 12 on both sides: 308 - 24 = 284.
 */
const inner = card.width - 24;
const icon = 76;

/**
 * The row is 280 wide, so three icons fit, 3 * 76 + 2 * 8 = 244, and a fourth is reached by
 * scrolling.
 */
const Things = ({ var: name, ...props }: { var: string; y: number }) => (
  <list
    var={name}
    x={14}
    width={inner - 4}
    height={icon}
    spaceX={8}
    scroll="horizontal"
    cell={<IconCell size={icon} />}
    {...props}
  />
);

/** A card: what it brings at once and on every day, and the button that buys it or claims what waits. */
const Card = ({ number }: { number: 1 | 2 }) => (
  <Frame kind="row" {...card}>
    <picture
      var={`imgBg${number}`}
      x={12}
      y={12}
      width={inner}
      height={130}
      sample={{ skin: `ui/common/img_zhouka1${number}.png` }}
    />
    <Strong text="购买立得" x={0} y={156} width={card.width} align="center" />
    <Things var={`listRwd${number}1`} y={188} />
    <Strong text="每日可领" x={0} y={286} width={card.width} align="center" />
    <Things var={`listRwd${number}2`} y={318} />
    <Frame kind="shade" x={12} y={418} width={inner} height={44}>
      <Html
        var={`labDesc${number}`}
        y={10}
        width={inner}
        align="center"
        color={colors.white}
        stroke={strokes.count}
        strokeColor={colors.strong}
        fontSize={20}
        sample={{ html: "现在购买直接领取3天奖励" }}
      />
    </Frame>
    <Btn var={`btnDone${number}`} label="30元购买" x={(card.width - 200) / 2} y={478} width={200} />
    <Btn
      var={`btnGet${number}`}
      label="领取"
      color="red"
      x={(card.width - 200) / 2}
      y={478}
      width={200}
      visible={false}
    />
    <RedDot var={`imgTip${number}`} x={(card.width + 200) / 2 - 26} y={470} />
    <Frame kind="shade" x={12} y={566} width={inner} height={44}>
      <Html
        var={`labGet${number}`}
        y={10}
        width={inner}
        align="center"
        color={colors.white}
        stroke={strokes.count}
        strokeColor={colors.strong}
        fontSize={20}
        sample={{ html: "活动时间:6天08小时" }}
      />
    </Frame>
  </Frame>
);

/** The two cards of a week. */
export default (
  <Dialog title="神石周卡" titleVar="labTitle" width={706} height={card.height + 124}>
    <row gap={10}>
      <Card number={1} />
      <Card number={2} />
    </row>
  </Dialog>
);
