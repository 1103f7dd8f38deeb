/*
 * Puts two views into one dialog, below a shared head with the stone's icon, name and tabs.
 * Strengthening has the attribute panel, the experience bar, the bag and its two buttons;
 * upgrading has the two `Side` panels, the conditions and the costs. Their blocks overlap:
 * `boxNInten` and both sides start at y 236, and `boxInten` reaches down to 872 while `boxGrade`
 * begins at 580. None of these blocks starts hidden here, so one set has to be hidden through its
 * vars whenever the other is shown. `Side` builds its list vars from `when`, such as
 * `listBaseBefore` and `listBaseAfter`, so changing that word renames five lists.
 */
import { colors, sizes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { Btn, CostLine, Dialog, Frame, IconRoom, Mark, Progress, Sign, Small, Strong, Tabs, Text } from "#kit";
import { NamedSkills, StoneAttr } from "../_stones";

/** Attributes one below the other. */
const Attrs = (props: Common) => <list repeatX={1} spaceY={2} {...props} cell={<StoneAttr />} />;

/** What a stone has, now or with its next grade. */
const Side = ({ when, shown, picture }: { when: "Before" | "After"; shown: string; picture: string }) => (
  <box var={shown} x={when === "Before" ? 36 : 332} y={236} width={282} height={330}>
    <Frame kind="panel" var={picture} width={282} height={330} />
    <Small text={when === "Before" ? "当前" : "升阶后"} x={20} y={14} />
    <Attrs var={`listBase${when}`} x={20} y={42} width={246} height={88} />
    <Attrs var={`listInten${when}`} x={20} y={134} width={246} height={88} />
    <Attrs var={`listRefine${when}`} x={20} y={226} width={246} height={58} />
    <NamedSkills var={`listSkill${when}`} x={20} y={290} width={246} />
  </box>
);

/**
 * One condition for the next grade: its wording on the left, its state aligned to the right edge.
 * The wording ends at 360 and the state begins at 380, so a longer text needs room from the other.
 * The parts carry `name` and not `var`, since the cell is repeated for every row and a var would
 * not be unique. `listGrade` has no scroll and is 166 high: five rows take 5 * 30 + 4 * 3 = 162,
 * while a sixth would need 195.
 */
const Grade = () => (
  <box width={560} height={30}>
    <html name="htmlDesc" y={2} width={360} height={28} fontSize={sizes.small} color={colors.text} />
    <Text
      name="labState"
      x={380}
      y={2}
      width={180}
      align="right"
      fontSize={sizes.small}
      sample={{ text: "(需强化20级)" }}
    />
  </box>
);

/** A divine stone grows by others, and rises by grades. */
export default (
  <Dialog title="神石培养" height={1010} padding={0}>
    <IconRoom var="imgIcon" name="imgIcon" x={40} y={112} />
    <Strong var="labName" x={164} y={122} fontSize={28} sample={{ text: "九霄神石+12" }} />
    <Mark kind="help" var="btnIntro" x={566} y={112} />
    <Tabs var="tabType" kind="pill" labels="强化,升阶" x={164} y={170} />
    <Side when="Before" shown="boxBefore" picture="imgBefore" />
    <Side when="After" shown="boxMax" picture="imgAfter" />
    <box var="boxNInten" x={36} y={236} width={578} height={150}>
      <Frame kind="panel" width={578} height={150} />
      <Small text="强化属性" x={20} y={14} />
      <Attrs var="listNIntenAttr0" x={20} y={44} width={246} height={90} />
      <box var="boxNIntenMax" x={290} y={0} width={280} height={150}>
        <Sign kind="right" x={0} y={58} width={24} height={32} />
        <Attrs var="listNIntenAttr1" x={40} y={44} width={236} height={90} />
      </box>
    </box>
    <box var="imgProBg" x={36} y={398} width={578} height={64}>
      <Progress var="proExp" color="blue" x={0} y={30} width={578} />
      <html var="htmlExp" x={4} y={0} width={400} fontSize={22} sample={{ html: "1200(+500)/2400" }} />
      <Strong var="labNewLev" x={480} y={0} width={94} align="right" color={colors.good} sample={{ text: "+13" }} />
    </box>
    <box var="boxInten" x={36} y={472} width={578} height={400}>
      <Frame kind="tray" width={578} height={400} />
      <list
        var="listBag"
        x={20}
        y={18}
        width={538}
        height={364}
        repeatX={4}
        spaceX={16}
        spaceY={10}
        scroll="vertical"
        cell={
          <control is="gamePlay.proxys.renderImpl.sysImple.Managers.Rune.RuneIntenBagCell" width={122} height={152}>
            <box name="ctn" x={8} width={106} height={106} mouse />
            <check name="select" skin="ui/baseUI/check.png" x={40} y={110} width={42} height={42} mouse />
          </control>
        }
      />
      <Sign kind="more" var="imgTipNext" x={267} y={372} visible={false} />
    </box>
    <row var="boxBtn" x={36} y={888} width={578} gap={40} justify="center">
      <Btn var="btnAuto" label="自动选择" color="blue" />
      <Btn var="btnInten" label="强 化" />
    </row>
    <box var="boxGrade" x={36} y={580} width={578} height={390}>
      <Frame kind="tray" width={578} height={190} />
      <list var="listGrade" x={10} y={14} width={560} height={166} repeatX={1} spaceY={3} cell={<Grade />} />
      <row var="boxCost" y={210} width={578} gap={40} justify="center">
        <CostLine var="boxItem" />
        <CostLine var="boxSrc" />
      </row>
      <Btn var="btnUpgrade" label="升 阶" x={194} y={272} />
    </box>
  </Dialog>
);
