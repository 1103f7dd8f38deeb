/*
 * Lays out the window in which an artifact is strengthened: its name and level now and next, its
 * attributes, the new effect, and the cost with the button. boxTop, boxDesc and boxCost2 follow
 * each other at y 0, 300 and 370. Inside boxCost2 the hidden labFull lies outside boxCost but in
 * the same area, so the whole cost block can be switched off while the notice of the highest level
 * takes its place.
 */
import { colors } from "#builder/art/palette";
import { Btn, Frame, Html, IconRoom, Mark, Ribbon, Sign, Small, Strong, Text } from "#kit";

/**
 * Start of the runtime path for the cost cells; the part after it must match the class that fills
 * labName and labCost.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/**
 * One attribute in three columns: its type, its value now and, in the same green as the next level
 * above, its value after the upgrade. The children are told apart by name, since the list repeats
 * the cell. Four rows fill the list exactly: 4 * 32 + 3 * 4 = 140.
 */
const attribute = (
  <box width={400} height={32}>
    <Text name="type" sample={{ text: "攻击：" }} />
    <Strong name="value" x={130} sample={{ text: "306" }} />
    <Strong name="nextValue" x={270} color={colors.good} sample={{ text: "365" }} />
  </box>
);

/** An artifact gains a level. The blocks stand one below the other. */
export default (
  <scene width={650} height={760} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" name="backGround" width={650} height={760} mouse />
    <Ribbon title="仙器强化" name="backGroundTitle" x={115} y={-24} />
    <box var="boxTop" x={0} y={0} width={650} height={290}>
      <Mark kind="close" var="btnClose" x={588} y={-12} />
      <IconRoom var="imgIcon" name="imgIcon" x={40} y={96} />
      <box var="boxName" x={176} y={80} width={420} height={40}>
        <Strong var="labName" x={18} fontSize={26} sample={{ text: "斩仙飞剑等级：" }} />
        <Strong var="labLev" x={210} fontSize={26} sample={{ text: "3" }} />
        <Sign kind="right" var="imgArrow" x={250} y={-2} width={26} height={34} />
        <Strong var="labLev2" x={290} fontSize={26} color={colors.good} sample={{ text: "4" }} />
      </box>
      <list var="listAttrs" x={195} y={132} width={400} height={140} repeatX={1} spaceY={4} cell={attribute} />
    </box>
    <box var="boxDesc" x={0} y={300} width={650} height={60}>
      <Html var="htmlEff" x={60} y={14} width={530} align="center" sample={{ html: "新效果：伤害加深提升1%" }} />
    </box>
    <box var="boxCost2" x={0} y={370} width={650} height={320}>
      <Text
        var="labFull"
        text="已达到最高等级"
        y={24}
        width={650}
        align="center"
        color={colors.amber}
        visible={false}
      />
      <box var="boxCost" x={0} y={10} width={650} height={300}>
        <Frame kind="tray" x={40} y={0} width={570} height={184} />
        <Text var="labCost" text="消耗" x={120} y={60} />
        <list
          var="listCost"
          y={14}
          width={250}
          height={158}
          repeatY={1}
          spaceX={12}
          pin={{ centerX: 0 }}
          cell={
            <control is={`${screens}.combine.CostItem`} width={119} height={158}>
              <IconRoom x={6} y={0} />
              <Small name="labName" y={114} width={119} align="center" sample={{ text: "仙灵砂" }} />
              <Strong name="labCost" y={136} width={119} align="center" fontSize={20} sample={{ text: "120/20" }} />
            </control>
          }
        />
        <Btn var="btnIntens" label="强 化" x={230} y={204} />
        <Mark kind="help" var="btnIntro" x={560} y={214} />
      </box>
    </box>
  </scene>
);
