/*
 * Lays out a dialog that sets the present attributes beside the redrawn ones, with two pairs of
 * pickers below them, then the costs and the two buttons. Each Selector is matched by an Options
 * list with the same x, which begins hidden and opens just under it: a selector at y 456 ends at
 * 506 and its list starts at 508. The four lists are the last children of the dialog because later
 * siblings are drawn over earlier ones, and an open list has to cover the rows below.
 */
import { colors, fonts } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { Btn, CostLine, Dialog, Frame, Mark, Sign, Strong, Text } from "#kit";
import { CurioHead, gain } from "./_curios";

/**
 * The panel is 46 high in a box of 40, so it reaches 6 into the next row; the list sets no gap
 * between rows. The text has a name and not a var, since the cell is repeated for each entry.
 */
const option = (
  <box width={240} height={40} mouse>
    <Frame kind="panel" width={240} height={46} />
    <Text name="name" width={240} height={40} align="center" valign="middle" sample={{ text: "火系" }} />
  </box>
);

/**
 * The three strings become the vars of three separate elements, so they must be unique within the
 * dialog. What is left of the props goes to the outer box after its own size, so x and y land
 * there and a given width would win.
 */
type SelectorProps = Common & { box: string; label: string; button: string };

/** What is chosen, with the button that opens its list. */
const Selector = ({ box, label, button, ...props }: SelectorProps) => (
  <box var={box} width={240} height={50} mouse {...props}>
    <Frame kind="row" width={240} height={50} />
    <Text var={label} width={200} height={50} align="center" valign="middle" sample={{ text: "随机阵营" }} />
    <Mark kind="drop" var={button} x={200} y={15} />
  </box>
);

/** A list that drops down over what stands below. */
const Options = ({ var: name, x, y }: { var: string; x: number; y: number }) => (
  <list
    var={name}
    x={x}
    y={y}
    width={240}
    height={286}
    repeatX={1}
    scroll="vertical"
    selectEnable
    visible={false}
    cell={option}
  />
);

/**
 * Returns a fragment, so its coordinates count from the box around it, which has to be 272 by 150
 * like the panel. The list width and the width given to gain must stay equal.
 */
const Side = ({ title, list }: { title: string; list: string }) => (
  <>
    <Frame kind="panel" width={272} height={150} />
    <Strong text={title} y={14} width={272} align="center" font={fonts.title} fontSize={26} />
    <list var={list} x={18} y={56} width={244} height={80} repeatX={1} spaceY={8} cell={gain(244)} />
  </>
);

/** Draws another curio in the place of one. */
export default (
  <Dialog title="古董洗炼" height={880} padding={0}>
    <CurioHead x={40} y={104} title="labName">
      <Text text="等级不变，换一件形状相同的" x={126} y={58} />
      <Mark kind="help" var="btnTip" x={520} y={4} />
    </CurioHead>
    <box x={40} y={232} width={272} height={150}>
      <Side title="当前" list="listAttr1" />
    </box>
    <box var="boxAttr2" x={338} y={232} width={272} height={150}>
      <Side title="洗炼结果" list="listAttr2" />
      <Sign kind="right" x={-23} y={60} width={20} height={28} />
    </box>
    <Frame kind="tray" x={40} y={398} width={570} height={260} />
    <Strong text="阵营" x={64} y={424} />
    <Selector box="boxCamp" label="labCamp" button="btnChoose1" x={64} y={456} />
    <Strong text="职业" x={346} y={424} />
    <Selector box="boxJob" label="labJob" button="btnChoose2" x={346} y={456} />
    <box var="boxSel2" x={0} y={520} width={650} height={60} mouseThrough>
      <Selector box="boxCampAttr" label="labCamp2" button="btnCamp2" x={64} y={0} />
      <Selector box="boxJobAttr" label="labJob2" button="btnJob2" x={346} y={0} />
    </box>
    <check var="checkUseProp" skin="ui/baseUI/check.png" x={64} y={594} width={42} height={42} mouse />
    <Text text="使用洗炼罗盘，指定结果" x={116} y={600} />
    <CostLine var="boxProp" x={430} y={598} color={colors.strong} />
    <row x={40} y={682} width={570} gap={60} justify="center">
      <CostLine var="boxCost1" />
      <CostLine var="boxCost2" />
    </row>
    <Btn var="btnSave" label="保留结果" color="green" x={90} y={756} />
    <Btn var="btnRoll" label="洗 炼" x={370} y={756} />
    <Options var="listCamp" x={64} y={508} />
    <Options var="listJob" x={346} y={508} />
    <Options var="listCampAttr" x={64} y={572} />
    <Options var="listJobAttr" x={346} y={572} />
  </Dialog>
);
