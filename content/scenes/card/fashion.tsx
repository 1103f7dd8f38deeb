/*
 * Builds a dialog that sets a skin's present level beside the next one, with the attributes of
 * both, and shows below what the step costs. The tray in the middle holds two things in the same
 * place, the notice labFull and the cost in boxCost. Neither is hidden here, so whoever fills the
 * dialog has to show the one that fits. The cost list is as wide as a single cell, 119, and pinned
 * to the middle of the tray.
 */
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, IconRoom, ItemCell, RedDot, Sign, Small, Strong, Text } from "#kit";

/**
 * One attribute in three columns: its name, the value now and, in another colour, the value after
 * the step. Three rows fill the list exactly, 3 * 32 + 2 * 6 = 108, so a fourth would need a
 * higher list.
 */
const attribute = (
  <box width={420} height={32}>
    <Text name="type" sample={{ text: "攻击加成：" }} />
    <Strong name="value" x={150} sample={{ text: "0.9%" }} />
    <Strong name="nextValue" x={280} color={colors.good} sample={{ text: "1.8%" }} />
  </box>
);

/** A skin gains a level, and with it the collection. */
export default (
  <Dialog title="皮肤升级" height={640}>
    <box var="boxTop" width={570} height={190}>
      <ItemCell var="boxItem" x={10} y={14} />
      <Strong var="labName" x={146} y={18} fontSize={26} sample={{ text: "年夜饭掌勺等级：" }} />
      <Strong var="labLev" x={370} y={18} fontSize={26} sample={{ text: "1" }} />
      <Sign kind="right" var="imgArrow" x={410} y={16} width={26} height={34} />
      <Strong var="labLev2" x={454} y={18} fontSize={26} color={colors.good} sample={{ text: "2" }} />
      <list var="listAttrs" x={146} y={72} width={420} height={108} repeatX={1} spaceY={6} cell={attribute} />
    </box>
    <Frame kind="tray" width={570} height={184}>
      <Text var="labFull" text="已达到最高等级" y={76} width={570} align="center" color={colors.amber} />
      <box var="boxCost" x={0} y={0} width={570} height={184}>
        <list
          var="listCost"
          y={14}
          width={119}
          height={158}
          repeatY={1}
          spaceX={12}
          pin={{ centerX: 0 }}
          cell={
            <control is="gamePlay.proxys.renderImpl.sysImple.Managers.combine.CostItem" width={119} height={158}>
              <IconRoom x={6} y={0} />
              <Small name="labName" y={108} width={119} align="center" sample={{ text: "云锦" }} />
              <Strong name="labCost" y={132} width={119} align="center" fontSize={20} sample={{ text: "12/10" }} />
            </control>
          }
        />
      </box>
    </Frame>
    <row gap={48}>
      <Btn var="btnCollect" label="皮肤收藏" color="blue" />
      <Btn var="btnIntens" label="升 级">
        <RedDot var="imgTip" x={166} y={-4} />
      </Btn>
    </row>
  </Dialog>
);
