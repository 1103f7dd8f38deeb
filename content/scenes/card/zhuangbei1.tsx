/*
 * Sets two Side panels next to each other with an arrow between them, and below them the cost and
 * the button. The index of a Side goes into its var names, so the left one yields boxItem1 and
 * listAttr1, the right one boxItem2 and listAttr2, and index 2 also turns the title to the good
 * colour.
 */
import { colors } from "#builder/art/palette";
import { Btn, CostLine, Dialog, Frame, ItemCell, Mark, Sign, Strong, Text } from "#kit";

/**
 * Cell of both attribute lists. Four of these fit a list without scrolling: 4 * 30 plus three gaps
 * of 4 make 132 of 136.
 */
const attribute = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.attr.AttrPureCell" width={200} height={30}>
    <Text name="labName" fontSize={22} sample={{ text: "攻击:" }} />
    <Strong name="labAttr" x={104} fontSize={22} sample={{ text: "1250" }} />
  </control>
);

/** A piece as it is, or as it will be. */
const Side = ({ index, title }: { index: 1 | 2; title: string }) => (
  <Frame kind="panel" width={252} height={390}>
    <Strong text={title} y={20} width={252} align="center" color={index === 2 ? colors.good : colors.text} />
    <ItemCell var={`boxItem${index}`} x={73} y={64} />
    <list var={`listAttr${index}`} x={34} y={232} width={200} height={136} repeatX={1} spaceY={4} cell={attribute} />
  </Frame>
);

/** A piece of equipment awakens: what it is, and what it becomes. */
export default (
  <Dialog title="装备觉醒" height={720}>
    <row gap={10}>
      <Side index={1} title="觉醒前" />
      <Sign kind="right" width={38} height={50} />
      <Side index={2} title="觉醒后" />
    </row>
    <box var="boxCost" width={400} height={40}>
      <list var="listCost" width={400} height={40} repeatY={1} spaceX={40} cell={<CostLine width={180} />} />
    </box>
    <Btn var="btnDone" label="觉 醒" />
    <Mark kind="help" var="btnIntro" x={560} y={606} />
  </Dialog>
);
