/*
 * Draws two alternative sheets for reaching the next star, one that asks a price and one that asks
 * for four tasks. Both start hidden and lie on the same spot, so the game has to open the one that
 * fits the hero. The priced sheet shows the stars before and after, the gains, the materials and a
 * button. The one with tasks has no such button, just the next star, the tasks and their dots.
 * Each plate for combat power has a var of its own, boxCP1 and boxCP2, so that the game can tell
 * them apart.
 */
import { cells, marks } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, CostCell, CPPlate, Frame, HeroSheet, RedDot, Sign, Small, StarList, Strong, Text } from "#kit";

/**
 * Both sheets spread this and pin themselves 118 above the bottom, which matches 1334 - 766 - 450.
 * The hero's main page has its own constant with the same values, so a change here has to be made
 * there too if the sheets are to stay in line. In each sheet the background comes first, since
 * what follows is drawn over it.
 */
const sheet = { y: 766, width: 750, height: 450 };
/**
 * Prefix for the class of a task's box, joined to it with a dot.
 */
const runtime = "gamePlay.proxys.renderImpl.sysImple.Managers.card.runtime";

/** The stars of a form, of which there are up to five. */
const Stars = ({ var: name }: { var: string }) => (
  <hbox var={name} height={34} space={2}>
    {[1, 2, 3].map(() => (
      <picture {...marks.starRed} />
    ))}
  </hbox>
);

/** From what he is to what he becomes. */
const Onward = () => (
  <box width={26} height={28}>
    <picture {...marks.up} rotation={90} x={26} y={2} width={24} height={26} />
  </box>
);

/** Between one gain and the next. */
const Divider = ({ var: name }: { var: string }) => (
  <picture var={name} skin={marks.more.skin} width={2} height={50} x={180} y={8} alpha={0.35} />
);

/** What the hero gains with the star; the game puts those that there are side by side. */
const Gains = () => (
  <>
    <box var="boxLev" x={85} y={72} width={202} height={64}>
      <Text text="等级上限" width={202} align="center" fontSize={20} />
      <row y={28} width={202} gap={8} justify="center">
        <Strong var="labLev1" width={60} align="right" sample={{ text: "100" }} />
        <Onward />
        <Strong var="labLev2" width={60} color={colors.good} sample={{ text: "120" }} />
      </row>
      <Divider var="imgLine1" />
    </box>
    <box var="boxStarSkill" x={269} y={72} width={202} height={64}>
      <Text text="技能提升" width={202} align="center" fontSize={20} />
      <Strong var="labTipSkill" y={28} width={202} align="center" color={colors.good} sample={{ text: "糖画飞龙" }} />
      <Divider var="imgLine2" />
    </box>
    <box var="boxAttrUp" x={476} y={72} width={202} height={64}>
      <Text var="labAttrName" width={202} align="center" fontSize={20} sample={{ text: "生命/攻击/防御提升" }} />
      <Strong var="labAttrUp" y={28} width={202} align="center" color={colors.good} sample={{ text: "22%/22%/22%" }} />
    </box>
  </>
);

/** The next star has a price. */
const StarUp = () => (
  <box var="boxStar" {...sheet} mouseThrough visible={false} pin={{ bottom: 118 }}>
    <HeroSheet />
    <CPPlate var="boxCP1" x={205} y={-46} />
    <hbox y={34} height={34} space={26} align="center" pin={{ centerX: 0 }}>
      <Stars var="boxStar1" />
      <Onward />
      <Stars var="boxStar2" />
    </hbox>
    <Gains />
    <list
      var="listCardStar"
      y={150}
      width={532}
      height={158}
      repeatY={1}
      spaceX={8}
      cell={<CostCell />}
      pin={{ centerX: 0 }}
    />
    <box x={64} y={344} width={170} height={44}>
      <icon var="imgStarCost" width={44} height={44} mouse sample={{ resID: "702102.png" }} />
      <Strong var="labStarCost" x={52} height={44} valign="middle" sample={{ text: "20/120" }} />
    </box>
    <Btn var="btnUpStar" label="升 星" size="wide" x={240} y={324} />
  </box>
);

/**
 * The length of this array sets how many tasks are drawn, and the index gives their names, box0 to
 * box3 and imgTipTask0 to imgTipTask3. A task starts every 166 and is 154 wide, so the last runs
 * from 49 + 3 * 166 = 547 to 701, which leaves the same margin of 49 on the right of the 750. A
 * fifth would begin at 713 and run off the sheet. The dots are siblings of the tasks rather than
 * children, so their place repeats the same sum, plus 134.
 */
const taskNames = ["任务一", "任务二", "任务三", "任务四"];

/** A star task with its sign, which is grey once it is done. */
const Task = ({ index }: { index: number }) => (
  <control
    is={`${runtime}.CardTaskBox`}
    var={`box${index}`}
    x={49 + index * 166}
    y={192}
    width={154}
    height={190}
    mouse
  >
    <box name="imgBG" width={154} height={190}>
      <Frame kind="row" width={154} height={190} />
      <picture {...cells.item[3]} x={24} y={18} />
      <icon resID="703011.png" x={32} y={26} width={90} height={90} />
    </box>
    <Strong text={taskNames[index]} y={138} width={154} align="center" />
    <Sign kind="ticked" name="com" x={49} y={46} visible={false} />
  </control>
);

/** Tasks lead to the next star. */
const StarTasks = () => (
  <box var="boxTask" {...sheet} mouseThrough visible={false} pin={{ bottom: 118 }}>
    <HeroSheet />
    <CPPlate var="boxCP2" x={205} y={-46} />
    <picture {...cells.item[4]} x={150} y={56} />
    <icon var="imgTaskIcon" x={158} y={64} width={90} height={90} sample={{ resID: "20104.png" }} />
    <Strong text="下一星级" x={284} y={62} />
    <StarList var="listStarTask" size={36} x={396} y={56} />
    <picture var="imgTaskBg" x={392} y={46} width={145} height={59} visible={false} />
    <Small text="完成全部任务后即可升星" x={284} y={112} />
    {taskNames.map((_, index) => (
      <>
        <Task index={index} />
        <RedDot var={`imgTipTask${index}`} x={49 + index * 166 + 134} y={184} />
      </>
    ))}
  </box>
);

/** How a hero gets his next star. */
export const StarPage = () => (
  <>
    <StarUp />
    <StarTasks />
  </>
);
