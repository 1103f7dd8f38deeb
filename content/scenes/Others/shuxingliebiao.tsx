/*
 * Shows names and values of attributes in two columns on a framed box.
 */
import { Frame, Ribbon, Strong, Text } from "#kit";

/**
 * Two cells and the gap fill the list, 2 * 240 + 20 = 500, and four rows its height, 4 * 33 + 3 *
 * 8 = 156. That is room for eight attributes.
 */
const cell = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.Others.AttrCell" width={240} height={33}>
    <Text name="labName" x={16} y={2} sample={{ text: "暴击伤害:" }} />
    <Strong name="labAttr" x={126} y={2} sample={{ text: "12.5%" }} />
  </control>
);

/** A plain list of attributes. The box is as high as the list. */
export default (
  <scene width={600} height={330} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" var="imgBg" x={0} y={0} width={600} height={330} mouse />
    <Ribbon title="属性加成" x={90} y={-30} />
    <list var="listUplevAttr" x={50} y={84} width={500} height={156} repeatX={2} spaceX={20} spaceY={8} cell={cell} />
  </scene>
);
