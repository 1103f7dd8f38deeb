/*
 * Compares the present state of a stone on the left with the rolled one on the right, under three
 * tabs. Skills and attributes share boxPre, the roll costs and boxBottom. Refining has its own
 * set, boxRefine, boxrCost, boxNewIten1 and boxrBottom, at the same positions and hidden at first,
 * so a change to that tab must swap the whole set or the two overlap. The first tab is selected at
 * the start, which fits boxSkills being the visible page. The kit's Choice is imported as Tab
 * because a local Choice, the row that opens a list of options, takes the name.
 */
import { colors } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { Btn, CostLine, Dialog, Frame, Html, IconRoom, Mark, Sign, Small, Strong, Choice as Tab, Text } from "#kit";
import { Half, RollCosts, SkillFrame, StoneAttr, StoneSkills } from "../_stones";

/**
 * One attribute, with the name at the left and the value from 60 on. The class behind it also
 * serves the plain attribute list and the other stone dialog, at other sizes but with the same two
 * names, labName and labAttr. Keep these names when the layout changes.
 */
const attribute = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.Others.AttrCell" width={246} height={30}>
    <Text name="labName" sample={{ text: "攻击:" }} />
    <Strong name="labAttr" x={60} sample={{ text: "78" }} />
  </control>
);
/**
 * Used for both halves, so that old and new values stand level: each list is at y 76, and the
 * right one lies 300 further over. Three rows fit into the height, 3 * 30 + 2 * 6 = 102 of 110.
 * The cell comes after the spread props, so a caller can change place and size but not the cell.
 */
const Attrs = (props: Common) => <list repeatX={1} spaceY={6} width={246} height={110} {...props} cell={attribute} />;
/**
 * The same pairing for the refining page. Here both lists are direct children of boxRefine, so the
 * shift of 300 is in their own x, 20 and 320, and not in a box around the right one. As above, the
 * cell is set last and cannot be replaced by a caller.
 */
const Refined = (props: Common) => (
  <list repeatX={1} spaceY={8} width={250} height={70} {...props} cell={<StoneAttr near />} />
);

/** Two halves: what the stone has, and what the last roll has brought. */
const halves = (
  <>
    <Half title="当 前" />
    <Half title="洗 练 后" x={300} />
  </>
);

/** One row for each attribute that is chosen; the list of options drops down below it. */
const Choice = ({ near, ...props }: Common & { near?: boolean }) => (
  <list
    repeatX={1}
    spaceY={8}
    width={260}
    {...props}
    cell={
      <box width={260} height={44}>
        <Frame kind="row" name="btnChoose" width={150} height={44} mouse />
        <Text name="labCon" x={12} y={10} width={110} sample={{ text: "请选择" }} />
        <Sign kind="drop" x={116} y={12} />
        <Strong name="attr" x={158} y={10} />
        {near && <Small name="per" x={212} y={12} color={colors.good} />}
      </box>
    }
  />
);
/**
 * The list that drops down, hidden until it is needed, with room for three options, 3 * 36 = 108.
 * One such list serves all rows of a Choice list, and neither use gives it an x or y, so it has to
 * be placed at the chosen row when it opens. Both stand last in the dialog so that they are drawn
 * over everything else; moved further up, they would be covered by the boxes that follow. The
 * width of 150 matches the field that opens it.
 */
const Options = (props: Common) => (
  <list
    repeatX={1}
    width={150}
    height={108}
    visible={false}
    {...props}
    cell={
      <box width={150} height={36} mouse>
        <picture skin="ui/baseUI/kuang_row.png" sizeGrid="28,28,28,28" width={150} height={36} />
        <Text name="desc" x={12} y={6} sample={{ text: "攻击" }} />
      </box>
    }
  />
);

/** Re-rolls a divine stone that has broken through: skills, attributes, and what the last grade has brought. */
export default (
  <Dialog title="神石洗练" height={950} padding={0}>
    <picture var="imgBg" width={1} height={1} visible={false} />
    <IconRoom var="imgIcon" name="imgIcon" x={40} y={112} />
    <Strong var="labName" x={164} y={122} fontSize={28} sample={{ text: "九霄神石+50" }} />
    <Mark kind="help" var="btnTip" x={566} y={112} />
    <tabs var="tabChange" x={164} y={170} width={354} height={44} space={12} selectedIndex={0}>
      <Tab label="技能" x={0} y={0} />
      <Tab label="属性" x={122} y={0} />
      <Tab var="tabRefine" label="精炼" x={244} y={0} />
    </tabs>

    <box var="boxPre" x={30} y={236} width={590} height={440}>
      <box var="boxSkills" width={590} height={440}>
        {halves}
        <box var="box1" x={0} width={290} height={330}>
          <StoneSkills var="listSkill1" x={12} y={70} />
        </box>
        <box var="box2" x={300} width={290} height={330}>
          <box var="boxChange2" width={290} height={330}>
            <picture var="imgNull1" skin="ui/baseUI/kuang_bskong.png" x={16} y={75} width={96} height={96} />
            <picture var="imgNull2" skin="ui/baseUI/kuang_bskong.png" x={16} y={193} width={96} height={96} />
            <StoneSkills var="listSkill2" x={12} y={70} />
          </box>
          <box var="boxAddSkill" width={290} height={330} visible={false}>
            {[1, 2].map(place => (
              <>
                <SkillFrame var={`imgAddSkill${place}`} x={16} y={75 + 118 * (place - 1)} width={96} height={96} />
                <Strong var={`labNameSkill${place}`} x={124} y={74 + 118 * (place - 1)} />
                <Html var={`labAddSkill${place}`} x={124} y={106 + 118 * (place - 1)} width={156} fontSize={18} />
              </>
            ))}
          </box>
        </box>
      </box>
      <box var="boxAttr" width={590} height={440} visible={false}>
        {halves}
        <Attrs var="listAttr1" x={22} y={76} />
        <box var="boxAttrAfter" x={300} width={290} height={330}>
          <Attrs var="listAttr2" x={22} y={76} />
          <Small var="labAttrNil" text="洗练后显示新的属性" x={20} y={110} width={250} align="center" />
        </box>
        <box var="boxSel" x={300} width={290} height={330} visible={false}>
          <Choice var="listSelAttr" x={16} y={76} height={160} />
        </box>
      </box>
    </box>
    <RollCosts x={36} y={586} counterY={116} />
    <row var="boxNewItem" x={36} y={642} width={578} gap={12} justify="center">
      <check var="checkItem1" skin="ui/baseUI/check.png" width={42} height={42} mouse />
      <Text var="labCostName" text="使用云梦琥珀" />
      <box var="boxItem" width={160} height={36}>
        <CostLine var="boxItem1" />
      </box>
    </row>
    <hbox var="boxBottom" y={812} height={68} space={40} pin={{ centerX: 0 }}>
      <Btn var="btnRoll" label="洗 练" />
      <Btn var="btnSave" label="保 存" color="green" />
    </hbox>

    <box var="boxRefine" x={30} y={236} width={590} height={440} visible={false}>
      {halves}
      <Refined var="listRefineAttr0" x={20} y={76} />
      <Refined var="listRefineAttr1" x={320} y={76} />
      <Small var="labRefineNil" text="精炼后显示新的属性" x={320} y={110} width={250} align="center" />
      <box var="boxSelRefine" x={300} width={290} height={330} visible={false}>
        <Choice var="listSelectRefine" near x={16} y={76} height={110} />
      </box>
    </box>
    <row var="boxNewIten1" x={36} y={642} width={578} gap={12} justify="center" visible={false}>
      <check var="checkRItem" skin="ui/baseUI/check.png" width={42} height={42} mouse />
      <Text text="使用乾坤石" />
      <CostLine var="boxNew" />
    </row>
    <row var="boxrCost" x={36} y={586} width={578} gap={40} justify="center" visible={false}>
      <CostLine var="boxrItem" />
      <CostLine var="boxrSrc" />
    </row>
    <hbox var="boxrBottom" y={812} height={68} space={40} pin={{ centerX: 0 }} visible={false}>
      <Btn var="btnRefine" label="精 炼" />
      <Btn var="btnrSvae" label="保 存" color="green" />
    </hbox>

    <Options var="listSelAttr1" />
    <Options var="listSelectRefine1" />
  </Dialog>
);
