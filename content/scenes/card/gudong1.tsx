/*
 * Builds a dialog with the summed attributes of a hero's curios in two columns and, below, a
 * scrolling column for the texts of their skills. The list and the picture imgNil overlap in
 * boxAttr, so they are meant for different cases. The note on having no curios is a child of that
 * picture and is shown, hidden and faded with it.
 */
import { Frame, Mark, Ribbon, Small, Strong, Text } from "#kit";
import { chip } from "./_curios";

/**
 * Two columns fill the list exactly: 2 * 270 + 16 = 556.
 */
const attribute = (
  <control is={`${chip}.runtime.AttrCell`} width={270} height={28}>
    <Text name="labName" sample={{ text: "攻击" }} />
    <Strong name="labAttr" x={64} sample={{ text: "480" }} />
  </control>
);

/** What a hero has by all his curios. Its blocks stand one below the other. */
export default (
  <scene width={650} height={820} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" name="backGround" width={650} height={820} mouse />
    <Ribbon title="古董属性" name="backGroundTitle" x={115} y={-24} />
    <box x={0} y={0} width={650} height={82}>
      <Mark kind="close" var="btnClose" x={588} y={-12} />
    </box>
    <box var="boxAttr" x={0} y={100} width={650} height={270}>
      <list var="listAttr" x={52} y={6} width={556} height={120} repeatX={2} spaceX={16} spaceY={4} cell={attribute} />
      <picture var="imgNil" skin="icon/curio_shards_3.png" x={265} y={46} width={120} height={120} alpha={0.7}>
        <Small text="这位英雄还没有古董" x={-90} y={136} width={300} align="center" />
      </picture>
    </box>
    <box var="boxSkill" x={0} y={380} width={650} height={420}>
      <panel var="pSkill" x={52} y={10} width={556} height={380} scroll="vertical">
        <vbox var="boxDesc" x={0} y={0} width={550} space={10} />
      </panel>
    </box>
  </scene>
);
