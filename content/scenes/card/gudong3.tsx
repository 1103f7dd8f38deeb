/*
 * Builds a dialog that shows a curio with its level now and after the step, how its attributes
 * grow, and what the step takes. The cost has two parts, a pair of lines in boxCost1 and a list
 * for a curio to be used up. The notice labFull, at y 100, lies over that list, which starts at
 * 104. Whoever fills the dialog must therefore show the notice or the cost, not both.
 */
import { colors } from "#builder/art/palette";
import { Btn, CostLine, Dialog, Frame, IconRoom, Mark, Sign, Small, Strong, Text } from "#kit";
import { CurioHead, chip } from "./_curios";

/**
 * Name, value now, arrow and next value stand in fixed columns, so that the rows line up. Two rows
 * fill the list exactly, 2 * 34 + 6 = 74; a third attribute would need a higher list and panel.
 */
const growing = (
  <box width={520} height={34}>
    <Text name="labName" width={170} align="right" sample={{ text: "攻击：" }} />
    <Strong name="labAttr" x={180} width={110} align="center" sample={{ text: "42" }} />
    <Sign kind="right" name="imgArrow" x={310} y={4} width={20} height={26} />
    <Strong name="labNext" x={350} width={110} align="center" color={colors.good} sample={{ text: "52" }} />
  </box>
);

/**
 * The list is as large as this one cell, 300 by 84, and x 135 centres it in the tray: (570 - 300)
 * / 2. The plus sign comes after the icon room, so it is drawn on top of it.
 */
const material = (
  <control is={`${chip}.runtime.CostItem`} width={300} height={84} mouse>
    <IconRoom x={0} y={0} scale={0.78} />
    <Sign kind="plus" x={22} y={20} width={40} height={40} />
    <Text name="labName" x={100} y={12} sample={{ text: "消耗古董" }} />
    <Strong name="labCost" x={100} y={44} sample={{ text: "0/1" }} />
  </control>
);

/** A curio's next level. */
export default (
  <Dialog title="古董强化" height={770}>
    <CurioHead>
      <Text text="强化等级" x={126} y={58} />
      <Strong var="labLev" x={236} y={58} width={40} align="center" sample={{ text: "3" }} />
      <Sign kind="right" x={284} y={60} width={18} height={24} />
      <Strong var="labLev2" x={312} y={58} color={colors.good} sample={{ text: "4" }} />
      <Mark kind="help" var="btnIntro" x={520} y={4} />
    </CurioHead>
    <Frame kind="panel" width={570} height={126} justify="center">
      <list var="listAttrs" width={520} height={74} repeatX={1} spaceY={6} cell={growing} />
    </Frame>
    <box width={570} height={250}>
      <Frame kind="tray" width={570} height={250} />
      <box var="boxCost1" width={570} height={70} y={16}>
        <CostLine var="boxC1" x={90} y={20} />
        <CostLine var="boxC2" x={330} y={20} />
      </box>
      <list var="listCost" x={135} y={104} width={300} height={84} repeatX={1} cell={material} />
      <Strong var="labFull" text="已经强化到最高等级" y={100} width={570} align="center" color={colors.amber} />
      <Small text="等级越高，属性越强" y={212} width={570} align="center" />
    </box>
    <row gap={48}>
      <Btn var="btnBack" label="重 置" color="blue" />
      <Btn var="btnIntens" goesInSteps label="强 化" />
    </row>
  </Dialog>
);
