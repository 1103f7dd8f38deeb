/*
 * Builds the dialog that compares the present level of the whole set with the next one, under a
 * row of the four pieces. The message in labFull fills the column of the right panel, x 348 and
 * 262 wide, and starts hidden. It is no child of box2, so it can stay visible when that panel is
 * hidden.
 */
import { bars } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Dialog, Frame, IconRoom, Mark, OnDark, Sign, Small, Strong, Text } from "#kit";
import { gear, gearAttribute } from "./_divineGear";

/**
 * One of the four pieces in listEquip; 4 * 126 + 3 * 10 = 534 is the list's width. The icon's x of
 * 10 centres a room 106 wide.
 */
const piece = (
  <control is={`${gear}.runtime.SZIntensIcon`} width={126} height={170} mouse>
    <IconRoom x={10} />
    <Small name="name" y={110} width={126} align="center" color={colors.text} />
    <bar name="bar" {...bars.green} x={3} y={140} width={120} />
    <OnDark name="lev" x={3} y={142} width={120} align="center" fontSize={18} sample={{ text: "7/9" }} />
  </control>
);

/**
 * One level with its attributes. The colour marks both the number and the cells, while the title
 * stays plain. Two sides and the arrow fit as 40 + 262 + 6 + 34 + 6 = 348, the x of the right one.
 */
const Side = ({
  box,
  level,
  list,
  x,
  title,
  color,
}: Record<"box" | "level" | "list" | "title" | "color", string> & { x: number }) => (
  <Frame kind="panel" var={box} x={x} y={330} width={262} height={270}>
    <row x={0} y={18} width={262} gap={6} justify="center">
      <Text text={title} />
      <Strong var={level} color={color} sample={{ text: "2" }} />
    </row>
    <list
      var={list}
      x={26}
      y={66}
      width={220}
      height={190}
      repeatX={1}
      spaceY={6}
      cell={gearAttribute("Others.runtime.AttrCellMH", 220, color)}
    />
  </Frame>
);

/** What four pieces give together, and what is missing for more. */
export default (
  <Dialog title="强化大师" height={740} padding={0}>
    <Mark kind="help" var="btnTip" x={40} y={92} />
    <Small var="labInten" text="点击神装可以强化" y={106} width={650} align="center" />
    <list var="listEquip" x={58} y={142} width={534} height={170} repeatX={4} spaceX={10} cell={piece} />
    <Side box="box1" level="labLev" list="listAttr1" x={40} title="当前等级" color={colors.strong} />
    <Sign kind="right" x={308} y={440} width={34} height={40} />
    <Side box="box2" level="labLev2" list="listAttr2" x={348} title="下一等级" color={colors.good} />
    <Strong
      var="labFull"
      text="已满级"
      x={348}
      y={452}
      width={262}
      align="center"
      color={colors.amber}
      visible={false}
    />
    <Strong
      var="labLevTotal"
      y={620}
      width={650}
      align="center"
      fontSize={sizes.text}
      sample={{ text: "注：[全身强化+9]可升至下一级" }}
    />
    <Small var="labIntenLev" y={654} width={650} align="center" />
  </Dialog>
);
