/*
 * Shows a relic's attributes, its progress towards the next level, the cost and two ways to level
 * up. The progress text has the bar's place and is drawn after it. The notice of the highest level
 * lies over the same spot and starts hidden, so it is meant to be seen instead of the bar, not
 * with it.
 */
import { bars } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, OnDark, Strong, Text } from "#kit";
import { relics, StepCost } from "./_relics";

/**
 * Value and gain stand side by side, 920 and +300, not added up. Two cells of 300 and the gap of
 * 20 fill the list's 620; two rows take 74 of its 78.
 */
const attr = (
  <control is={`${relics}.subsys.RelicAttrCell`} width={300} height={34}>
    <Text name="labName" y={3} sample={{ text: "攻击:" }} />
    <Strong name="labAttr" x={70} y={3} sample={{ text: "920" }} />
    <Text name="labMore" x={140} y={3} color={colors.good} sample={{ text: "+300" }} />
  </control>
);

/** The level of a relic, step by step. */
export default (
  <scene width={710} height={384} mouseThrough>
    <list
      var="listAttrLev"
      x={60}
      y={14}
      width={620}
      height={78}
      repeatX={2}
      spaceX={20}
      spaceY={6}
      scroll=""
      cell={attr}
    />
    <bar var="barExp" {...bars.green} x={105} y={112} width={500} value={0.4} />
    <OnDark
      var="labExp"
      x={105}
      y={112}
      width={500}
      height={26}
      align="center"
      valign="middle"
      fontSize={sizes.small}
      sample={{ text: "20/50" }}
    />
    <Strong var="labFull" text="已达最高等级" y={110} width={710} align="center" fontSize={26} visible={false} />
    <box var="boxCost" x={145} y={164} width={420} height={44} mouseThrough>
      <StepCost var="boxCost1" icon="imgCost1" label="labLevCost1" />
      <StepCost var="boxCost2" label="labLevCost2" coin x={220} />
    </box>
    <box var="boxBtn" x={125} y={236} width={460} height={80} mouseThrough>
      <Btn var="btnLevUp" goesInSteps label="升 级" x={20} />
      <Btn var="btnLevUpAll" label="一键升级" color="green" x={250} />
    </box>
  </scene>
);
