import { colors } from "#builder/art/palette";
import { Btn, Frame, Html, Mark, Ribbon, Sign, Strong } from "#kit";
import { growingAttribute, material } from "../_growth";

/** A treasure gains a level. The blocks stand one below the other. */
export default (
  <scene width={600} height={780} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" name="backGround" width={600} height={780} mouse />
    <Ribbon title="异宝强化" name="backGroundTitle" x={90} y={-24} />
    <box var="boxTitle" x={0} y={0} width={600} height={250}>
      <Mark kind="close" var="btnClose" x={544} y={-18} />
      <picture var="imgIcon" x={247} y={72} width={106} height={106} sample={{ skin: "ui/baseUI/img_quality4.png" }} />
      <row var="boxName" x={0} y={196} width={600} gap={6} justify="center">
        <Strong var="labName" sample={{ text: "余烬剑鞘等级：" }} />
        <Strong var="labLev" width={34} align="center" color={colors.amber} sample={{ text: "3" }} />
        <Sign kind="right" var="imgArrow" width={28} height={30} />
        <Strong var="labLev2" width={34} align="center" color={colors.good} sample={{ text: "4" }} />
      </row>
    </box>
    <box var="boxAttr" x={0} y={250} width={600} height={130}>
      <Frame kind="panel" name="plate" x={40} width={520} height={124} />
      <list var="listAttrs" x={60} y={20} width={480} height={96} repeatX={1} spaceY={8} cell={growingAttribute} />
    </box>
    <box var="boxDesc" x={0} y={384} width={600} height={60}>
      <Html var="htmlEff" x={60} y={14} width={480} align="center" sample={{ html: "燕归烬专属效果：攻击提高5%" }} />
    </box>
    <box var="boxCost" x={0} y={450} width={600} height={270}>
      <box var="boxCost2" width={600} height={170}>
        <Strong var="labCost" text="强化消耗" width={600} align="center" />
        <list
          var="listCost"
          y={36}
          width={252}
          height={140}
          repeatY={1}
          spaceX={12}
          pin={{ centerX: 0 }}
          cell={material}
        />
      </box>
      <Btn var="btnIntens" label="强 化" x={205} y={186} />
      <Strong
        var="labFull"
        text="已强化至最高等级"
        y={48}
        width={600}
        align="center"
        color={colors.amber}
        visible={false}
      />
    </box>
  </scene>
);
