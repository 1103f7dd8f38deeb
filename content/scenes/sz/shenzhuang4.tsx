/*
 * Lays out a window of 600 by 900 for raising a piece: its present state, the odds, the cost, an
 * optional helping item and the button. Inside boxCost2, labFull is a sibling of boxCost and not
 * its child, so the message for the highest level can show while the costs are hidden. The mask
 * comes last and spans the whole window, so it lies over the other blocks; its picture starts
 * hidden, and the box around it is mouseThrough.
 */
import { colors, sizes } from "#builder/art/palette";
import { Btn, CostLine, Frame, Html, IconCell, Mark, Ribbon, Strong, Text } from "#kit";
import { growingAttribute, material } from "../_growth";

/**
 * One star of listLev, which repeats it ten times in a row. The list's width follows from that: 10
 * * 40 + 9 * 4 = 436. Another star size, gap or count needs a new width, and a new x of (600 -
 * width) / 2, now 82, to keep the row centred.
 */
const star = (
  <box width={40} height={40}>
    <picture name="star" width={40} height={40} sample={{ skin: "ui/baseUI/img_szqh1.png" }} />
  </box>
);

/** A piece gains a level, or fails to. Ten stars tell how far it is. The blocks stand one below the other. */
export default (
  <scene width={600} height={900} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" name="backGround" width={600} height={900} mouse />
    <Ribbon title="神装强化" name="backGroundTitle" x={90} y={-24} />
    <box var="boxTop" x={0} y={0} width={600} height={400}>
      <Mark kind="close" var="btnClose" x={544} y={-18} />
      <Mark kind="help" var="btnIntro" x={36} y={60} />
      <IconCell var="boxItem" x={247} y={72} />
      <Strong var="labHisLev" y={186} width={600} align="center" sample={{ text: "乾坤护腕+7" }} />
      <list var="listLev" x={82} y={222} width={436} height={40} repeatX={10} spaceX={4} cell={star} />
      <Frame kind="panel" name="plate" x={40} y={276} width={520} height={110} />
      <list var="listAttrs" x={60} y={292} width={480} height={80} repeatX={1} spaceY={6} cell={growingAttribute} />
    </box>
    <box var="boxDesc" x={0} y={404} width={600} height={50}>
      <Html
        var="htmlEff"
        x={40}
        y={10}
        width={520}
        align="center"
        sample={{ html: "成功率80%，失败后强化等级降低1级" }}
      />
    </box>
    <box var="boxCost2" x={0} y={460} width={600} height={180}>
      <box var="boxCost" width={600} height={180}>
        <Strong var="labCost" text="强化消耗" width={600} align="center" />
        <list var="listCost" x={174} y={34} width={252} height={140} repeatY={1} spaceX={12} cell={material} />
      </box>
      <Strong
        var="labFull"
        text="已强化至最高等级"
        y={70}
        width={600}
        align="center"
        color={colors.amber}
        visible={false}
      />
    </box>
    <box var="boxNewItem" x={0} y={650} width={600} height={52}>
      <check var="checkItem1" skin="ui/baseUI/check.png" x={130} y={4} width={40} height={40} mouse />
      <Text var="labDef" x={182} y={10} fontSize={sizes.text} sample={{ text: "使用护器符" }} />
      <CostLine var="boxItem1" x={330} y={6} />
    </box>
    <box name="boxButton" x={0} y={706} width={600} height={80}>
      <Btn var="btnIntens" label="强 化" x={207} y={6} />
    </box>
    <box var="boxMask" name="backGroundMask" width={600} height={900} mouseThrough>
      <picture
        var="imgMask"
        skin="ui/baseUI/zhezhao1.png"
        sizeGrid="15,15,15,15"
        x={4}
        width={590}
        height={900}
        visible={false}
        mouse
      />
    </box>
  </scene>
);
