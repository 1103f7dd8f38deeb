/*
 * Lays out a small dialog with the combat power and the attributes that a hero has by his
 * deputies, the base ones in a tray and the others in a list that scrolls.
 */
import { colors } from "#builder/art/palette";
import { Dialog, Frame, Sign, Strong, Text } from "#kit";

/**
 * The two cells use classes from different branches below this path.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/**
 * Two cells of 240 and a gap of 30 fill the width of 510.
 */
const base = (
  <control is={`${screens}.attr.AttrCellMM`} width={240} height={32}>
    <Text name="labName" sample={{ text: "攻击" }} />
    <Strong name="labAttr" x={100} sample={{ text: "480" }} />
  </control>
);
/**
 * Two rows fill the height of 70; more are reached by scrolling.
 */
const other = (
  <control is={`${screens}.Others.AttrCell`} width={240} height={30}>
    <Text name="labName" fontSize={22} sample={{ text: "暴击率:" }} />
    <Strong name="labAttr" x={90} fontSize={22} sample={{ text: "2.0%" }} />
  </control>
);

/** All that a hero has by his deputies. */
export default (
  <Dialog title="羁绊属性" height={430}>
    <row gap={8}>
      <Sign kind="fight" />
      <Strong var="labCP" fontSize={36} color={colors.amber} text="1250" />
    </row>
    <Frame kind="tray" width={570} height={110}>
      <list var="listBaseAttr" x={34} y={18} width={510} height={76} repeatX={2} spaceX={30} spaceY={10} cell={base} />
    </Frame>
    <list var="listAttr" width={510} height={70} repeatX={2} spaceX={30} spaceY={10} scroll="vertical" cell={other} />
  </Dialog>
);
