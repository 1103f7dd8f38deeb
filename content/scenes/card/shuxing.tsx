/*
 * Draws a window with a hero's combat power, his base attributes with icons and a longer list of
 * the others. A further block begins hidden and lies over the end of that list: the list runs from
 * 344 to 783, the block starts at 660. When the block is shown, the list has to be shortened or
 * the block moved down.
 */
import { colors } from "#builder/art/palette";
import { Frame, Heading, Mark, Ribbon, Sign, Strong, Text } from "#kit";

/**
 * Start of the class paths of both kinds of cell.
 */
const cells = "gamePlay.proxys.renderImpl.sysImple.Managers";

/**
 * Two rows of 40 and a gap of 8 fill the list's 88.
 */
const baseCell = (
  <control is={`${cells}.Others.AttrCell`} width={246} height={40}>
    <picture name="imgIcon" x={8} y={3} width={34} height={34} sample={{ skin: "ui/baseUI/img_attr2.png" }} />
    <Text name="labName" x={50} y={6} sample={{ text: "攻击:" }} />
    <Strong name="labAttr" x={112} y={6} sample={{ text: "1258000" }} />
  </control>
);

/**
 * Eleven rows of 29 with gaps of 12 make 439, the height of listAttr.
 */
const cell = (
  <control is={`${cells}.card.AttrCellL`} width={246} height={29}>
    <Text name="labName" x={10} y={1} fontSize={22} sample={{ text: "暴击伤害:" }} />
    <Strong name="labAttr" x={120} y={1} fontSize={22} sample={{ text: "12.5%" }} />
  </control>
);
/**
 * Shared by both lists to keep their columns in line; each sets its own height.
 */
const columns = { width: 500, repeatX: 2, spaceX: 8, spaceY: 12, cell } as const;

/** All attributes of a hero, with the combat power that they give. The window is as high as they need. */
export default (
  <scene width={620} height={860} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" var="imgBg" x={0} y={24} width={620} height={836} mouse />
    <Ribbon title="属性详情" x={100} y={0} />
    <hbox y={100} height={44} gap={8} align="center" pin={{ centerX: 0 }}>
      <Sign kind="fight" />
      <Strong var="labCP" fontSize={36} color={colors.amber} sample={{ text: "1582000" }} />
    </hbox>
    <Frame kind="tray" x={44} y={160} width={532} height={112}>
      <list
        var="listBaseAttr"
        x={16}
        y={12}
        width={500}
        height={88}
        repeatX={2}
        spaceX={8}
        spaceY={8}
        cell={baseCell}
      />
    </Frame>
    <Heading title="其他属性" x={150} y={288} />
    <list var="listAttr" x={60} y={344} height={439} {...columns} />
    <box var="boxConfer" x={44} y={660} width={532} height={120} visible={false}>
      <Heading title="封神属性" x={106} y={0} />
      <list var="listConfer" x={16} y={50} height={70} {...columns} />
    </box>
    <Mark kind="close" var="btnClose" x={558} y={12} />
  </scene>
);
