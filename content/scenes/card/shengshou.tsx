/*
 * Draws a beast with its stars and total attributes, and under it a panel that holds Worship and
 * Rise on the same spot. Both are laid out visible with Rise on top, so only one may be shown at a
 * time, as the tabs above them choose; no tab is selected at the start. The background stands
 * outside the centred box and the camp tabs are pinned to the bottom, so neither moves with the
 * rest.
 */
import { companions, frames, marks } from "#builder/art/names";
import { colors, fonts } from "#builder/art/palette";
import {
  Btn,
  CampTabs,
  Choice,
  CostLine,
  Frame,
  GrowingAttrs,
  Mark,
  OnDark,
  Progress,
  RedDot,
  Strong,
  Text,
} from "#kit";

/**
 * Start of the dotted path that names the class of a cell; it must follow if that class moves.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/**
 * The red star covers the empty one, and it alone has a name: hiding it leaves the outline of a
 * rank not yet reached. Five stars with gaps of 3 take 182 of the list's 200.
 */
const rankStar = (
  <box width={34} height={34}>
    <picture {...marks.starEmpty} x={0} y={0} width={34} height={34} />
    <picture {...marks.starRed} name="imgStar" x={0} y={0} width={34} height={34} />
  </box>
);

/**
 * Four rows of 28 with gaps of 3 take 121 of the 124 that the list has.
 */
const total = (
  <control is={`${screens}.Others.AttrCell`} width={186} height={28}>
    <OnDark name="labName" fontSize={20} sample={{ text: "攻击:" }} />
    <OnDark name="labAttr" x={56} fontSize={20} color={colors.white} sample={{ text: "2200" }} />
  </control>
);

/**
 * Takes dots out of the props so that they don't reach Choice, and uses the first alone; further
 * ones would not be drawn. A tab is 170 wide and the gap is 10, which is why the second stands at
 * x 180.
 */
const Page = ({ dots: [first], ...props }: { var: string; label: string; x: number; dots: string[] }) => (
  <Choice width={170} y={0} {...props}>
    <RedDot var={first} x={146} y={-6} />
  </Choice>
);

/** Who it is: name, level, ranks, and all that it gives. */
const Beast = () => (
  <>
    <picture var="imgPic" x={195} y={286} width={360} height={360} sample={{ skin: "ui/shengshou/beast_0.png" }} />
    <row x={24} y={206} gap={8}>
      <OnDark
        var="labName"
        font={fonts.title}
        fontSize={36}
        color={colors.white}
        stroke={4}
        sample={{ text: "赤羽:" }}
      />
      <OnDark var="labLev" font={fonts.title} fontSize={36} color={colors.gold} stroke={4} sample={{ text: "12" }} />
    </row>
    <list var="listStar" x={24} y={256} width={200} height={34} repeatY={1} spaceX={3} cell={rankStar} />
    <Btn var="btnPrevGrade" label="阶级预览" size="small" color="blue" x={24} y={302} />
    <picture
      skin={frames.shade.skin}
      sizeGrid={frames.shade.sizeGrid}
      x={532}
      y={206}
      width={204}
      height={172}
      mouseEnabled={false}
    >
      <OnDark text="圣兽属性" y={10} width={204} align="center" fontSize={20} />
      <list var="listTotalAttr" x={18} y={40} width={186} height={124} repeatX={1} spaceY={3} cell={total} />
    </picture>
    <Mark kind="help" var="btnIntro" x={24} y={132} />
    <Mark kind="left" var="btnPre" x={116} y={468} />
    <Mark kind="right" var="btnNext" x={582} y={468} />
  </>
);

/**
 * The count is written over the bar, with the same x, y and width, and has to come after it. Bar
 * and text are set separately and must agree, as 0.4 and 4/10 do here.
 */
const Worship = () => (
  <box var="boxUplev" width={710} height={300} mouseThrough>
    <GrowingAttrs var="listUplevAttr" x={40} y={30} />
    <Progress var="progUplev" color="orange" x={130} y={122} width={450} value={0.4} />
    <OnDark var="labUplevProg" x={130} y={122} width={450} height={26} align="center" valign="middle" text="4/10" />
    <CostLine var="boxUplevReqRes" x={130} y={164} />
    <CostLine var="boxUplevReqTool" x={370} y={164} />
    <Text var="labSwitch" text="更换" x={540} y={168} color={colors.blue} underline mouse />
    <Btn var="btnUplev" label="祭 拜" size="wide" x={220} y={210} />
    <RedDot var="imgTipUplev1" x={470} y={206} />
  </box>
);

/**
 * Attributes, button and red dot have the same places as in Worship, so nothing jumps when the tab
 * changes. The requirements sit in a box with its own var and can be hidden together.
 */
const Rise = () => (
  <box var="boxUpgrade" width={710} height={300} mouseThrough>
    <GrowingAttrs var="listUpgradeAttr" x={40} y={30} />
    <box var="boxUpgradeReq" y={138} width={710} height={50} mouseThrough>
      <CostLine var="boxUpgradeReqTool" x={60} y={10} />
      <Text text="献上" x={262} y={12} />
      <Strong var="labUpgradeReqCard" x={316} y={12} text="[火系]5星英雄" />
      <Strong var="labUpgradeReqCardNum" x={490} y={12} text="0/2" />
      <Text var="labSelectCard" text="选择英雄" x={560} y={12} color={colors.blue} underline mouse />
    </box>
    <Btn var="btnUpgrade" label="进 阶" size="wide" x={220} y={210} />
    <RedDot var="imgTipUpgrade1" x={470} y={206} />
  </box>
);

/** The sacred beasts, on a page of the hero frame. */
export default (
  <scene width={750} height={1334} mouseThrough>
    <picture var="imgAdptBg" skin={companions.hollow.skin} width={750} height={1334} mouse />
    <box width={750} height={1334} mouseThrough pin={{ centerY: -19 }}>
      <Beast />
      <tabs var="tabSASys" x={200} y={648} width={350} height={46} space={10} selectedIndex={-1}>
        <Page var="btnUplevPage" label="祭拜" x={0} dots={["imgTipUplev"]} />
        <Page var="btnUpgradePage" label="进阶" x={180} dots={["imgTipUpgrade"]} />
      </tabs>
      <Frame kind="panel" x={20} y={698} width={710} height={306} mouse>
        <box width={710} height={306} mouseThrough>
          <Worship />
          <Rise />
        </box>
      </Frame>
    </box>
    <CampTabs all={false} var="tabBelong" selectedIndex={-1} y={1010} pin={{ centerX: 0, bottom: 252 }} />
  </scene>
);
