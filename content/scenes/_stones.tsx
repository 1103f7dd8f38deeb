import { colors, fonts, sizes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { Btn, Frame, Html, IconRoom, OnDark, Progress, pieceRow, Small, Strong, Text } from "#kit";

// Divine stones as their screens show them.

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
export const gold = "#ffd16d";

/** A skill with what it does, on dark ground; it brings its own with `plate`. */
export const SkillRow = ({ plate = false }) => (
  <control is={`${screens}.Rune.RuneTipSkillBox`} width={470} height={92}>
    {plate && <Frame kind="tip" x={-10} y={-8} width={492} height={112} />}
    <icon name="imgSkill" width={84} height={84} mouse sample={{ resID: "skill_sword_0_7.png" }} />
    <OnDark name="labName" x={100} y={2} sample={{ text: "开天 1级" }} />
    <Html
      name="htmlDesc"
      x={100}
      y={34}
      width={370}
      color="#c5c5c5"
      sample={{ html: "攻击提升6%，造成的伤害提升2%" }}
    />
  </control>
);

/** An attribute on dark ground. */
export const attribute = (is: string) => (
  <control is={`${screens}.${is}`} width={470} height={24}>
    <picture name="imgDian" skin="ui/baseUI/img_biaoji1.png" x={0} y={6} width={12} height={12} />
    <OnDark name="labName" x={20} sample={{ text: "攻击:" }} />
    <OnDark name="labAttr" x={90} sample={{ text: "60" }} />
  </control>
);

/** The names of skills, each with a tip of its own. */
export const SkillNames = (props: Common) => (
  <list
    name="skill"
    repeatY={1}
    spaceX={6}
    {...props}
    cell={
      <box width={132} height={28} mouse>
        <Text name="name" fontSize={sizes.small} sample={{ text: "[开天]" }} />
      </box>
    }
  />
);

/** A stone that a hero can put on, or with `worn` the one that he wears. */
export const StoneRow = ({ worn, ...props }: Common & { worn?: boolean }) => (
  <control is={`${screens}.Rune.RuneBagBox`} {...pieceRow} {...props}>
    <Frame kind={worn ? "rowSelected" : "row"} {...pieceRow} />
    <IconRoom x={20} y={20} />
    <list
      name="attr"
      x={144}
      y={14}
      width={290}
      height={92}
      repeatX={1}
      spaceY={2}
      cell={
        <control is={`${screens}.Others.AttrCell`} width={290} height={28}>
          <Text name="labName" fontSize={sizes.small} sample={{ text: "攻击:" }} />
          <Strong name="labAttr" x={60} fontSize={sizes.small} sample={{ text: "60" }} />
        </control>
      }
    />
    <SkillNames x={144} y={112} width={290} height={28} />
    {worn && <Small text="穿戴中" x={446} y={28} width={124} align="center" />}
    <Btn name="btnOper" label="穿 戴" size="small" color={worn ? "blue" : "green"} x={446} y={worn ? 62 : 50} />
    <check name="state" skin="ui/baseUI/check.png" x={486} y={56} width={40} height={40} visible={false} mouse />
  </control>
);

/** An attribute of a stone, with a sign when it is new; `near` tells how near it comes to the best value. */
export const StoneAttr = ({ near, ...props }: Common & { near?: boolean }) => (
  <control is={`${screens}.Rune.RuneIntenAttrCell`} width={246} height={27} {...props}>
    <Text name="labName" fontSize={sizes.small} sample={{ text: "攻击:" }} />
    <Strong name="labAttr" x={60} fontSize={sizes.small} sample={{ text: "60" }} />
    {near && <Small name="per" x={170} color={colors.good} sample={{ text: "(85%)" }} />}
    <box name="imgNew" x={130} width={40} height={24} visible={false} />
  </control>
);

/** Skills by their names side by side. */
export const NamedSkills = (props: Common) => (
  <list
    repeatY={1}
    spaceX={4}
    height={28}
    {...props}
    cell={
      <box width={120} height={28} mouse>
        <Text name="labName" fontSize={sizes.small} sample={{ text: "[开天]" }} />
        <box name="imgNew" x={80} width={36} height={24} visible={false} />
      </box>
    }
  />
);

/** A skill with what it does, on parchment. */
const StoneSkill = () => (
  <control is={`${screens}.Rune.SkillBox`} width={270} height={116}>
    <box name="icon" width={106} height={106} />
    <Strong name="name" x={112} y={4} fontSize={sizes.text} sample={{ text: "开天" }} />
    <Html name="desc" x={112} y={36} width={156} fontSize={18} sample={{ html: "攻击提升6%" }} />
  </control>
);

/** The skills of a stone. */
export const StoneSkills = (props: Common) => (
  <list repeatX={1} spaceY={2} width={270} height={234} {...props} cell={<StoneSkill />} />
);

/** A half of a screen on which stones are rolled: what there is, or what would come. */
export const Half = ({ title, height = 330, ...props }: Common & { title: string; height?: number }) => (
  <Frame kind="panel" width={290} height={height} {...props}>
    <Strong text={title} y={16} width={290} align="center" font={fonts.title} fontSize={sizes.heading} />
  </Frame>
);

/** What a roll costs, and from `counterY` on how far the next great one is. */
export const RollCosts = ({ counterY = 62, ...props }: Common & { counterY?: number }) => (
  <box width={578} height={counterY + 86} {...props}>
    <row var="boxCost" width={578} gap={12} justify="center">
      <picture var="imgIconItem" width={40} height={40} mouse sample={{ skin: "icon/720101.png" }} />
      <Small var="labNumItem" sample={{ text: "30/10" }} />
      <box width={20} height={10} />
      <picture var="imgIconCoin" width={40} height={40} mouse sample={{ skin: "ui/baseUI/jinbi.png" }} />
      <Small var="labNumCoin" sample={{ text: "12万/2.5万" }} />
    </row>
    <box var="boxSuper" y={counterY} width={578} height={86}>
      <Progress var="proVal" color="orange" x={0} y={12} width={330} />
      <OnDark var="labPro" x={0} y={10} width={330} align="center" fontSize={18} sample={{ text: "12/30" }} />
      <row var="boxTip" x={0} y={46} gap={4}>
        <Small text="再洗练" />
        <Small var="labCnt" color={colors.good} sample={{ text: "18" }} />
        <Small text="次必出最好的技能" />
      </row>
      <Small var="labTip" text="本次必出最好的技能" x={0} y={46} color={colors.good} visible={false} />
      <picture var="imgItem" x={400} y={8} width={60} height={60} mouse sample={{ skin: "icon/stone_sand_3.png" }} />
      <Small var="labItem" x={464} y={26} sample={{ text: "2/1" }} />
      <check var="checkItem" skin="ui/baseUI/check.png" x={530} y={18} width={42} height={42} mouse />
    </box>
  </box>
);

/** A skill that can be chosen. */
export const SkillOffer = () => (
  <control is={`${screens}.Rune.SelectRuneBox`} width={130} height={176}>
    <icon name="ctn" x={22} width={86} height={86} mouse sample={{ resID: "skill_sword_0_7.png" }} />
    <Small name="name" y={92} width={130} align="center" color={colors.text} sample={{ text: "开天" }} />
    <check name="state" skin="ui/baseUI/check.png" x={44} y={124} width={42} height={42} mouse />
  </control>
);

/** Two frames for chosen skills. */
export const SkillFrame = (props: Common) => (
  <picture width={106} height={106} mouse {...props} sample={{ skin: "ui/baseUI/kuang_bskong.png" }} />
);
