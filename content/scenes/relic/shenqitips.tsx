/*
 * Stacks a relic's details on one plate: a head with icon, name and skill text, then its
 * attributes, then its skill levels. The skill text sits in a panel 104 high that scrolls, so a
 * long one does not run into the attributes. The last box is empty and starts hidden.
 */
import { colors } from "#builder/art/palette";
import { Html, Mark, OnDark } from "#kit";
import { attrCell, jade, landmark, Plate, plainAttr } from "./_relics";

const caption = { x: 34, y: 8, color: jade } as const;
/**
 * Positions count from the surrounding box, so caption and list can use the same values in both
 * sections. The height is left to each list, 100 and 110, as their boxes differ.
 */
const rows = { x: 46, y: 44, width: 470, spaceY: 4, repeatX: 1, scroll: "" } as const;

/** The tip of a relic: what it casts, what it has, and what its skill levels bring. */
export default (
  <scene width={560} height={720} pin={{ centerX: 0, centerY: 0 }}>
    <Plate name="backGround" width={560} height={720} mouse />
    <box var="boxInfo" x={0} y={0} width={560} height={260}>
      <icon var="imgIcon" x={40} y={34} width={100} height={100} sample={{ resID: "relic_1.png" }} />
      <OnDark var="labName" x={160} y={46} fontSize={30} bold color={colors.gold} sample={{ text: "昆仑镜" }} />
      <OnDark var="labLev" x={160} y={90} sample={{ text: "12级" }} />
      <Mark kind="close" var="btnClose" x={494} y={-14} />
      <panel var="pHtml" x={40} y={150} width={480} height={104} scroll="vertical">
        <Html
          var="htmlDesc"
          width={476}
          color={colors.pale}
          sample={{ html: "对所有敌人造成85(70+15)%攻击的伤害。" }}
        />
      </panel>
    </box>
    <box var="boxBaseAttr" x={0} y={270} width={560} height={150}>
      <OnDark {...caption} text="【神器属性】" />
      <list var="listAttr" {...rows} height={100} cell={attrCell(plainAttr, 440, true)} />
      <box name="padding" height={8} />
    </box>
    <box var="boxSpAttr" x={0} y={430} width={560} height={170}>
      <OnDark {...caption} text="【技能等级】" />
      <list var="listSpAttr" {...rows} height={110} cell={landmark(470, 210)} />
    </box>
    <box var="boxRefineEff" x={0} y={620} width={560} height={20} visible={false} />
  </scene>
);
