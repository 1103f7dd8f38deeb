/*
 * Stacks a hero's stars in bands: a row of worn ones on top, total power with attributes and
 * buttons in the middle, and a bag that scrolls sideways at the bottom. The worn cells are
 * separate nodes, each with its own `var`, whereas the attributes and the bag are lists that
 * repeat one cell. Inside cells the parts carry `name`, because the same part recurs in each copy.
 */
import { colors, sizes } from "#builder/art/palette";
import { Btn, HeroSheet, Mark, OnDark, RedDot, Sign, Small, Strong, Text } from "#kit";
import { NightPlate, StarCell, StarLevel } from "../_fates";

/**
 * Indexes count from 0 but the `var` counts from 1: index 0 gives `box1` at x 12, index 5 gives
 * `box6` at 12 + 5 * 114 = 582.
 */
const wearing = (index: number) => (
  <StarCell is="runtime.FateEquipedGrid" var={`box${index + 1}`} x={12 + index * 114} y={8} scale={0.86}>
    <StarLevel />
    <Sign kind="lock" name="lock" x={43} y={20} visible={false} />
    <OnDark name="lockDesc" y={74} width={130} align="center" fontSize={sizes.small} />
    <RedDot name="tip" x={94} y={0} />
  </StarCell>
);

/**
 * Two of these with the gap of 10 take 370 of the list's 380, so a wider cell would break the pair
 * of columns.
 */
const attr = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.attr.AttrCellM" width={180} height={30}>
    <Text name="labName" x={0} y={0} fontSize={22} sample={{ text: "攻击" }} />
    <Strong name="labAttr" x={96} y={0} fontSize={22} sample={{ text: "85" }} />
  </control>
);

/**
 * Scaled by 0.9 the cell is drawn about 115 by 122, which fits the bag's height of 130; unscaled,
 * its 136 would not.
 */
const stored = (
  <StarCell is="runtime.FateBagGrid" width={128} height={136} scale={0.9}>
    <NightPlate name="bg" x={-6} y={-8} width={16} height={16} visible={false} />
    <StarLevel />
  </StarCell>
);

/** The stars of a hero, on the sheet below him, and those that wait in the bag. */
export default (
  <scene width={750} height={450} mouseThrough>
    <HeroSheet />
    <NightPlate x={26} y={20} width={698} height={142}>
      {[0, 1, 2, 3, 4, 5].map(wearing)}
    </NightPlate>
    <hbox var="boxCP" x={36} y={172} width={170} height={40} gap={6} align="center">
      <Sign kind="fight" />
      <label var="labCPTitle" text="" width={1} />
      <label var="labCP" fontSize={30} bold color={colors.amber} sample={{ text: "812" }} />
    </hbox>
    <Btn var="btnAttr" label="总属性" size="small" color="blue" x={36} y={220} />
    <list
      var="listAttrs"
      x={196}
      y={178}
      width={380}
      height={80}
      repeatX={2}
      spaceX={10}
      spaceY={8}
      scroll=""
      cell={attr}
    />
    <Btn var="btnRoutte" label="占 卜" size="small" x={590} y={168} />
    <Btn var="btnShop" label="商 店" size="small" color="green" x={590} y={222} />
    <NightPlate x={26} y={284} width={698} height={150} />
    <Mark kind="left" var="imgLeft" x={12} y={330} scale={0.7} visible={false} mouseEnabled={false} />
    <Mark kind="right" var="imgRight" x={702} y={330} scale={0.7} visible={false} mouseEnabled={false} />
    <list
      var="listBag"
      x={46}
      y={296}
      width={658}
      height={130}
      repeatY={1}
      spaceX={4}
      scroll="horizontal"
      cell={stored}
    />
    <Small text="运势背包" x={196} y={258} />
    <Small var="labSize" x={290} y={258} sample={{ text: "12/100" }} />
  </scene>
);
