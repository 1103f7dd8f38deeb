/*
 * Builds the dialog with two pages that share one place, x 40 and y 306: boxAttr for the
 * attributes and boxSkill for the skill. Tab 0 is selected at the start, so boxAttr is visible and
 * boxSkill is hidden; these three settings have to agree. Both pages follow one pattern, with the
 * present state on the left, the result on the right, and costs and buttons underneath. Sizes
 * changed on one page should be matched on the other, or the layout jumps between tabs.
 */
import { colors, sizes } from "#builder/art/palette";
import { Btn, Choice, CostLine, Dialog, Frame, Html, IconCell, Mark, Sign, Small, Strong } from "#kit";
import { gearAttribute } from "./_divineGear";

/**
 * Shared by the four side panels. Two halves and the arrow fill the page: 262 + 6 + 34 + 6 + 262 =
 * 570, which puts the right half at x 308. The height of 280 leaves 20 pixels before the cost row
 * at 300. It holds no x, so spreading it after x leaves that value alone.
 */
const half = { y: 0, width: 262, height: 280 };

/** A skill as it is, or as it could be. */
const SkillSide = ({ id, x, title }: { id: "" | "2"; x: number; title: string }) => (
  <Frame kind="panel" x={x} {...half}>
    <Small text={title} x={0} y={14} width={262} align="center" />
    <box var={`boxSkill${id || "1"}`} width={262} height={280}>
      <icon var={`imgSkill${id}`} x={87} y={44} width={88} height={88} sample={{ resID: "skill_sword_0_7.png" }} />
      <Strong var={`labSkillName${id}`} x={0} y={142} width={262} align="center" sample={{ text: "破军 2级" }} />
      <Html var={`htmlSkillDesc${id}`} x={22} y={178} width={218} align="center" sample={{ html: "攻击加成" }} />
    </box>
  </Frame>
);

/**
 * Takes both var names whole, because they follow no common pattern as those in SkillSide do:
 * listAttr1 goes with boxBefore, and listAttr2 with boxAttrAfter.
 */
const AttrSide = ({
  list,
  box,
  x,
  title,
  color,
}: {
  /**
   * The var of the inner list; the two sides share a dialog, so it must differ between them.
   */
  list: string;
  /**
   * The var of the whole panel, title included.
   */
  box: string;
  x: number;
  title: string;
  /**
   * Reaches the attribute cells only; the title keeps its own colour.
   */
  color: string;
}) => (
  <Frame kind="panel" var={box} x={x} {...half}>
    <Small text={title} x={0} y={14} width={262} align="center" />
    <list
      var={list}
      x={30}
      y={56}
      width={210}
      height={200}
      repeatX={1}
      spaceY={8}
      cell={gearAttribute("Others.AttrCell", 210, color)}
    />
  </Frame>
);

/** A piece becomes another one, or its skill another skill; nothing holds until it is kept. */
export default (
  <Dialog title="神装重铸" height={800} padding={0}>
    <box var="boxItem" x={40} y={104} width={570} height={120}>
      <IconCell name="cell" x={20} />
      <Strong var="labName" x={150} y={36} fontSize={sizes.text} sample={{ text: "乾坤护腕+3" }} />
      <Mark kind="help" var="btnTip" x={500} y={20} />
    </box>
    <tabs var="tabChange" x={185} y={240} width={280} height={50} selectedIndex={0}>
      <Choice name="item0" label="重 铸" x={0} y={0} width={130} />
      <Choice name="item1" var="btnSkill" label="技 能" x={150} y={0} width={130} />
    </tabs>
    <box var="boxAttr" x={40} y={306} width={570} height={480}>
      <AttrSide list="listAttr1" box="boxBefore" x={0} title="当前属性" color={colors.strong} />
      <Sign kind="right" x={268} y={120} width={34} height={40} />
      <AttrSide list="listAttr2" box="boxAttrAfter" x={308} title="重铸结果" color={colors.good} />
      <row var="boxCost" x={0} y={300} width={570} gap={40} justify="center">
        <CostLine var="boxCost1" width={190} />
        <CostLine var="boxCost2" width={160} />
      </row>
      <box var="boxBottom" x={0} y={356} width={570} height={80}>
        <Btn var="btnRoll" label="重 铸" x={192} />
        <Btn var="btnSave" label="保 存" color="green" x={320} />
      </box>
    </box>
    <box var="boxSkill" x={40} y={306} width={570} height={480} visible={false}>
      <SkillSide id="" x={0} title="当前技能" />
      <Sign kind="right" x={268} y={120} width={34} height={40} />
      <SkillSide id="2" x={308} title="领悟结果" />
      <row var="boxCost0" x={0} y={300} width={570} gap={40} justify="center">
        <CostLine var="boxCost3" width={190} />
        <CostLine var="boxCost4" width={160} />
      </row>
      <Btn var="btnSkillRoll" label="领 悟" x={192} y={356} />
      <Btn var="btnSkillSave" label="保 存" color="green" x={320} y={356} />
    </box>
  </Dialog>
);
