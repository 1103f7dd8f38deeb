/*
 * Lays out the page of formation arrays: five marks to choose from on top, and one dialog below
 * for the array that is chosen. Raise and Activate take the same stretch of the dialog and both
 * start hidden, so one of them has to be shown once it is known whether the player has the array.
 * The wide button below belongs to neither and stays in place for both. Inside Raise, boxSrc and
 * boxItem share a place in the same way, with boxItem hidden at first.
 */
import { marks } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, CostLine, Frame, Mark, PlaceGains, Progress, RedDot, Sign, Small, Strong, Text } from "#kit";

/**
 * The class names that follow differ in their capitals, ZhenfaTypeBox but ZhenFaTaskBox, and have
 * to be kept just so.
 */
const runtime = "gamePlay.proxys.renderImpl.sysImple.Managers.card.runtime";
/**
 * One index for each array; it decides the var, the place and the picture of the mark. A sixth
 * would begin at 8 + 5 * 126 = 638, outside the 630 of boxType.
 */
const kinds = [0, 1, 2, 3, 4];

/**
 * The var counts from 0 and the pictures from 1, so box0 goes with img_zhenfa1 and box4 with
 * img_zhenfa5. Marks begin 126 apart and are 104 wide, which leaves 22 between them.
 */
const Kind = ({ index }: { index: number }) => (
  <control
    var={`box${index}`}
    is={`${runtime}.ZhenfaTypeBox`}
    x={8 + index * 126}
    y={4}
    width={104}
    height={104}
    anchorX={0.5}
    anchorY={0.5}
    mouse
  >
    <picture name="type" width={104} height={104} sample={{ skin: `ui/baseUI/img_zhenfa${index + 1}.png` }} />
    <RedDot name="tip" x={80} y={-2} />
  </control>
);

/** The way to the next level, which all arrays share. */
const Raise = () => (
  <box var="boxUp" x={40} y={418} width={670} height={190} visible={false}>
    <Progress var="proUp" color="green" x={85} y={8} width={500} value={0.4} />
    <picture var="imgMax" skin="ui/baseUI/tx_ymj.png" pin={{ centerX: 0 }} y={44} visible={false} />
    <Strong var="labUpPro" x={270} y={40} text="120/400" />
    <row var="imgAddExp" x={370} y={40} gap={4}>
      <Sign kind="up" width={20} height={22} />
      <Text var="labAddExp" color={colors.good} text="500" />
    </row>
    <box var="boxSrc" x={135} y={86} width={400} height={40}>
      <CostLine var="boxUpCostItem" x={30} />
      <CostLine var="boxUpCostSrc" x={220} />
    </box>
    <box var="boxItem" x={135} y={86} width={400} height={40} visible={false}>
      <CostLine var="boxItem1" x={130} />
    </box>
    <check
      var="checkItem"
      {...marks.check}
      x={230}
      y={136}
      width={230}
      label="使用阵法秘卷"
      labelSize={sizes.small}
      labelColors={colors.text}
    />
  </box>
);

/**
 * What goes into ctn is laid out at 106 by 106 and shrunk by 0.56 to about 59, which lets it fit
 * the 76 high row and end before the text at 92. Two rows fill listTask exactly, 2 * 76 + 6 = 158,
 * and the list sets no scroll for a third.
 */
const Task = (
  <control is={`${runtime}.ZhenFaTaskBox`} width={640} height={76}>
    <Frame kind="row" width={640} height={76} />
    <box name="ctn" x={12} y={8} width={106} height={106} scale={0.56} />
    <Text name="desc" x={92} y={24} sample={{ text: "任意英雄达到140级 120/140" }} />
    <Btn name="get" label="前往" size="small" color="blue" x={500} y={13} />
    <RedDot name="tip" x={608} y={4} />
  </control>
);

/** What it takes to have an array. */
const Activate = () => (
  <box var="boxTask" x={40} y={410} width={670} height={230} visible={false}>
    <list var="listTask" x={15} width={640} height={158} repeatX={1} spaceY={6} cell={Task} />
    <box var="boxActCostCard" x={15} y={172} width={420} height={50}>
      <Text text="献上" y={11} />
      <Strong var="labActCost" x={54} y={11} text="[全系]5星英雄" />
      <Strong var="labActCostNum" x={230} y={11} width={60} align="right" text="0/2" />
      <Btn var="labActChoose" label="选择" size="small" color="green" x={304} />
    </box>
    <CostLine var="boxActCostItem" x={490} y={180} />
  </box>
);

/** The formation arrays, on a page of the hero frame. */
export default (
  <scene width={750} height={1334} mouseThrough>
    <box y={206} width={750} height={884} mouseThrough pin={{ centerY: -19 }}>
      <box var="boxType" x={60} y={0} width={630} height={120} mouseThrough>
        {kinds.map(index => (
          <Kind index={index} />
        ))}
      </box>
      <box x={0} y={130} width={750} height={754} mouseThrough>
        <Frame kind="dialog" x={4} y={0} width={742} height={754} />
        <picture var="imgName" y={24} height={46} pin={{ centerX: 0 }} sample={{ skin: "ui/baseUI/tx_zhenfa1.png" }} />
        <Mark kind="help" var="btnIntro" x={672} y={26} />
        <Small
          var="labTip"
          y={78}
          width={750}
          align="center"
          color={colors.text}
          sample={{ text: "一箭穿云：前排加攻击与暴击，后排加攻击与速度。" }}
        />
        <Frame kind="tray" x={40} y={112} width={670} height={286} />
        <Strong var="labName" y={124} width={750} align="center" fontSize={26} sample={{ text: "【鱼鳞阵.3级】" }} />
        <PlaceGains growth x={78} y={174} />
        <Raise />
        <Activate />
        <Btn var="btnUp" goesInSteps label="升级" size="wide" x={240} y={650} />
        <RedDot var="imgTipUp" x={488} y={646} />
      </box>
    </box>
  </scene>
);
