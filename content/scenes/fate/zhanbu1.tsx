/*
 * Places the title and side buttons on the open sky, and below them a box that holds `Diviners`
 * and `Chart`. That box is pinned to the bottom, so on a taller screen it moves down as a whole,
 * and the two parts count their `y` from its top, not from the scene's. `btnSet` starts hidden on
 * the very spot of `btnFateUp`, so the two should not be visible together.
 */
import { colors, fonts, sizes, strokes } from "#builder/art/palette";
import { Btn, Frame, Html, Mark, OnDark, SideButton } from "#kit";
import { NightPlate, StarCell, StarTitle } from "../_fates";

/**
 * Used for the scene and the lower box; the chart's own 700 with 25 on either side is written out
 * by hand.
 */
const width = 750;
/** From the row of diviners down; on taller phones there is more sky above it. */
const lower = { y: 480, height: 854 } as const;

/**
 * Five of these and four gaps of 7 take 688 of the list's 690. The ring is larger than the cell
 * and starts at -9 to stay centred on the head; it comes first so that it is drawn beneath.
 */
const diviner = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.fate.divine.DivineBox" width={132} height={156}>
    <icon name="ring" x={-9} y={-9} width={150} height={150} visible={false} sample={{ resID: "zbs0_1.png" }} />
    <box name="select" width={132} height={132} visible={false} />
    <icon name="head" x={10} y={10} width={112} height={112} sample={{ resID: "zbs2.png" }} />
    <OnDark name="labName" y={128} width={132} align="center" fontSize={sizes.small} sample={{ text: "观星道人" }} />
  </control>
);

/** What a button costs, above it. */
const price = (box: string, icon: string, label: string, x: number) => (
  <hbox var={box} x={x} y={262} width={190} height={34} gap={4} align="center">
    <picture var={icon} width={32} height={32} sample={{ skin: "icon/701011.png" }} />
    <OnDark var={label} sample={{ text: "110" }} />
  </hbox>
);

/**
 * `name` becomes the `var` of the check. No width is given, so a longer label reaches further
 * right: the first option starts at 140 and has to end before the second at 350.
 */
const option = (name: string, label: string, x: number) => (
  <check
    var={name}
    skin="ui/baseUI/check.png"
    label={label}
    labelSize={20}
    labelColors={colors.pale}
    x={x}
    y={12}
    height={42}
    mouse
  />
);

/**
 * `btnDivineOne` and `btnCrazy` share one spot, and `labCrazy` overlaps `boxCost` above them. The
 * crazy pair starts hidden, so a switch of mode has to toggle both pairs together. A price stands
 * 60 to the right of its button's `x`: 186 over 126, and 594 over 534. Moving a button means
 * moving its price as well.
 */
const Diviners = () => (
  <>
    <list
      var="listDivine"
      x={30}
      y={20}
      width={690}
      height={156}
      repeatX={5}
      repeatY={1}
      spaceX={7}
      scroll=""
      cell={diviner}
    />
    <Frame kind="row" x={55} y={190} width={640} height={52} />
    <Html var="htmlDesc" x={65} y={202} width={620} align="center" />
    {price("boxCost", "imgDivCost", "labDivCost", 186)}
    <OnDark var="labCrazy" text="一次最多五十回" x={126} y={266} width={190} align="center" visible={false} />
    <Btn var="btnDivineOne" goesInSteps label="占 卜" x={126} y={298} />
    <Btn var="btnCrazy" label="疯狂占卜" color="red" x={126} y={298} visible={false} />
    <Btn var="btnDivine" label="一键占卜" color="blue" x={330} y={298} />
    {price("boxLuck", "imgFateCost", "labFateCost", 594)}
    <Btn var="btnLuck" label="求 运" color="green" x={534} y={298} />
  </>
);

/**
 * The grid shows 5 * 2 = 10 cells at once. With its gaps, 666 by 288 leaves each cell at most (666
 * - 4 * 4) / 5 = 130 by (288 - 2) / 2 = 143. `imgNil` is a label in spite of its name; it lies
 * across the grid and starts hidden, to be shown when the chart is empty.
 */
const Chart = () => (
  <NightPlate x={25} y={382} width={700} height={366} mouse>
    <StarTitle text="星 盘" x={20} y={14} width={110} fontSize={30} />
    {option("checkAuto", "满盘自动收取", 140)}
    {option("checkCrazy", "疯狂占卜", 350)}
    <Btn var="btnGet" label="全部收取" size="small" color="green" x={552} y={10} />
    <list
      var="listBag"
      x={17}
      y={68}
      width={666}
      height={288}
      repeatX={5}
      repeatY={2}
      spaceX={4}
      spaceY={2}
      scroll=""
      cell={<StarCell is="runtime.FateDivineGrid" />}
    />
    <label
      var="imgNil"
      text="星盘还空着，请一位卜者看看今夜的天象"
      y={190}
      width={700}
      align="center"
      font={fonts.title}
      fontSize={sizes.text}
      color={colors.blueBright}
      stroke={strokes.count}
      strokeColor="#0b0f2e"
      visible={false}
    />
  </NightPlate>
);

/** Diviners read fates in the stars. What they have found waits on the chart. */
export default (
  <scene width={width} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
    <StarTitle text="观 星 台" x={225} y={116} width={300} fontSize={44} />
    <Mark kind="help" var="btnIntro" x={510} y={120} />
    <SideButton kind="sbtn_yunshi" var="btnFate" x={24} y={190} />
    <SideButton kind="sbtn_shangdian" var="btnShop" x={24} y={300} />
    <SideButton kind="sbtn_tianji" var="btnFateUp" x={24} y={410} />
    <SideButton kind="sbtn_ronghe" var="btnFuse" dot="FuseTip" x={662} y={190} />
    <SideButton kind="sbtn_xingpu" var="btnLibrary" x={662} y={300} />
    <Btn var="btnSet" label="设置" size="small" x={24} y={410} visible={false} />
    <box width={width} {...lower} mouseThrough pin={{ bottom: 0 }}>
      <box var="boxEff" x={375} y={-130} width={1} height={1} scale={0.8} />
      <Diviners />
      <Chart />
    </box>
  </scene>
);
