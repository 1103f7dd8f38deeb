/*
 * Builds a dialog whose pages lie on top of each other: boxPre, with skills and attributes, and
 * boxRefine at the same place. The rows below exist twice as well, boxNewItem with boxNewIten1 and
 * boxBottom with boxrBottom, and the second of each pair starts hidden along with boxRefine and
 * boxrCost. Switching to refining thus means changing several boxes, not one. Halves draws the
 * same two panels for the three pages, and boxes laid over the right one hold what may stand
 * there: the result, added skills, or a choice of attributes.
 */
import { colors } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { Btn, CostLine, Dialog, Frame, Heading, Html, IconRoom, Mark, Sign, Small, Strong, Tabs, Text } from "#kit";
import { RollCosts, SkillFrame, StoneAttr, StoneSkill } from "./_stones";

/**
 * The value starts at a fixed 60, so the label has to stay short, like the two characters and
 * colon of the sample; a longer one would run into the number.
 */
const attribute = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.Others.AttrCell" width={246} height={30}>
    <Text name="labName" sample={{ text: "攻击:" }} />
    <Strong name="labAttr" x={60} sample={{ text: "78" }} />
  </control>
);
/**
 * Defaults stand before the spread and can be replaced by the caller, but the cell stands after it
 * and cannot. Three rows fit: 3 * 30 + 2 * 6 = 102 of 110, while a fourth would need 138.
 */
const Attrs = (props: Common) => <list repeatX={1} spaceY={6} width={246} height={110} {...props} cell={attribute} />;
/**
 * Both uses lie directly in boxRefine, so the right one adds the panel's offset itself: 300 + 20 =
 * 320. The attribute lists differ here, since listAttr2 is in a box that already starts at 300.
 * With a width of 250, 20 stays free on both sides of a panel of 290.
 */
const Refined = (props: Common) => (
  <list repeatX={1} spaceY={8} width={250} height={70} {...props} cell={<StoneAttr near />} />
);
/**
 * The height is two steps of 118 less the last gap: 2 * 118 - 2 = 234. The empty frames at 70 and
 * 188 and the added skills, at 70 + 118 * (place - 1), keep the same step, so the four have to
 * change together if the skill's height does.
 */
const Skills = (props: Common) => (
  <list repeatX={1} spaceY={2} width={270} height={234} {...props} cell={<StoneSkill />} />
);

/** Two halves: what the stone has, and what the last roll has brought. */
const Halves = ({ height }: { height: number }) => (
  <>
    <Frame kind="panel" x={0} width={290} height={height} />
    <Frame kind="panel" x={300} width={290} height={height} />
    <Heading title="当 前" x={-15} y={14} />
    <Heading title="洗 练 后" x={285} y={14} />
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
 * Serves both choosers, on the attribute page and on the refining page, and starts hidden in both.
 * It is as wide as the button in Choice, 150, and three options of 36 without gaps fill its 108.
 * It is a sibling of the chooser's box and not a child of a row, so there is one drop-down for the
 * whole list; neither use gives it an x or y.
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
  <Dialog title="神石洗练" height={1010} padding={0}>
    <picture var="imgBg" width={1} height={1} visible={false} />
    <IconRoom var="imgIcon" name="imgIcon" x={40} y={112} />
    <Strong var="labName" x={164} y={122} fontSize={28} sample={{ text: "九霄神石+50" }} />
    <Mark kind="help" var="btnTip" x={566} y={112} />
    <box var="boxTab" x={164} y={166} width={400} height={56}>
      <Tabs var="tabChange" kind="pill" labels="技能,属性,精炼" />
      <box var="tabRefine" width={1} height={1} />
    </box>

    <box var="boxPre" x={30} y={236} width={590} height={440}>
      <box var="boxSkills" width={590} height={440}>
        <Halves height={330} />
        <box var="box1" x={0} width={290} height={330}>
          <Skills var="listSkill1" x={12} y={70} />
        </box>
        <box var="box2" x={300} width={290} height={330}>
          <box var="boxChange2" width={290} height={330}>
            <picture var="imgNull1" skin="ui/baseUI/kuang_bskong.png" x={12} y={70} width={106} height={106} />
            <picture var="imgNull2" skin="ui/baseUI/kuang_bskong.png" x={12} y={188} width={106} height={106} />
            <Skills var="listSkill2" x={12} y={70} />
          </box>
          <box var="boxAddSkill" width={290} height={330} visible={false}>
            {[1, 2].map(place => (
              <>
                <SkillFrame var={`imgAddSkill${place}`} x={12} y={70 + 118 * (place - 1)} />
                <Strong var={`labNameSkill${place}`} x={124} y={74 + 118 * (place - 1)} />
                <Html var={`labAddSkill${place}`} x={124} y={106 + 118 * (place - 1)} width={156} fontSize={18} />
              </>
            ))}
          </box>
        </box>
      </box>
      <box var="boxAttr" width={590} height={440} visible={false}>
        <Halves height={330} />
        <Attrs var="listAttr1" x={22} y={76} />
        <box var="boxAttrAfter" x={300} width={290} height={330}>
          <Attrs var="listAttr2" x={22} y={76} />
          <Small var="labAttrNil" text="洗练后显示新的属性" x={20} y={110} width={250} align="center" />
        </box>
        <box var="boxSel" x={300} width={290} height={330} visible={false}>
          <Choice var="listSelAttr" x={16} y={76} height={160} />
        </box>
        <Options var="listSelAttr1" />
      </box>
    </box>
    <RollCosts x={36} y={580} />
    <row var="boxNewItem" x={36} y={742} width={578} gap={12} justify="center">
      <check var="checkItem1" skin="ui/baseUI/check.png" width={42} height={42} mouse />
      <Text var="labCostName" text="使用云梦琥珀" />
      <box var="boxItem" width={160} height={36}>
        <CostLine var="boxItem1" />
      </box>
    </row>
    <row var="boxBottom" x={36} y={872} width={578} gap={40} justify="center">
      <Btn var="btnRoll" label="洗 练" />
      <Btn var="btnSave" label="保 存" color="green" />
    </row>

    <box var="boxRefine" x={30} y={236} width={590} height={440} visible={false}>
      <Halves height={330} />
      <Refined var="listRefineAttr0" x={20} y={76} />
      <Refined var="listRefineAttr1" x={320} y={76} />
      <box var="boxSelRefine" x={300} width={290} height={330} visible={false}>
        <Choice var="listSelectRefine" near x={16} y={76} height={110} />
      </box>
      <Options var="listSelectRefine1" />
    </box>
    <row var="boxNewIten1" x={36} y={742} width={578} gap={12} justify="center" visible={false}>
      <check var="checkRItem" skin="ui/baseUI/check.png" width={42} height={42} mouse />
      <Text text="使用乾坤石" />
      <CostLine var="boxNew" />
    </row>
    <row var="boxrCost" x={36} y={808} width={578} gap={40} justify="center" visible={false}>
      <CostLine var="boxrItem" />
      <CostLine var="boxrSrc" />
    </row>
    <row var="boxrBottom" x={36} y={872} width={578} gap={40} justify="center" visible={false}>
      <Btn var="btnRefine" label="精 炼" />
      <Btn var="btnrSvae" label="保 存" color="green" />
    </row>
  </Dialog>
);
