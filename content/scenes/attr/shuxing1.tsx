/*
 * Shows the combat power on top, then two scrolling lists: the base attributes in one column on a
 * tray, and the others in two columns under a heading. The cells use the same part names but
 * belong to different classes.
 */
import { colors } from "#builder/art/palette";
import { Dialog, Frame, Heading, Sign, Strong, Text } from "#kit";

/**
 * As wide as its list, which has one column. Four rows with gaps of 1 take 4 * 40 + 3 = 163 of the
 * 164 in height, so a fifth has to be scrolled to.
 */
const baseCell = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.attr.AttrCellM" width={480} height={40}>
    <Text name="labName" x={90} y={6} sample={{ text: "攻击" }} />
    <Strong name="labAttr" x={250} y={6} width={140} align="right" sample={{ text: "12580" }} />
  </control>
);

/**
 * Two columns need 2 * 240 + 16 = 496 of the list's 500, so a wider cell would not fit.
 */
const cell = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.Others.AttrCell" width={240} height={34}>
    <Text name="labName" x={20} y={2} sample={{ text: "暴击伤害:" }} />
    <Strong name="labAttr" x={130} y={2} sample={{ text: "12.5%" }} />
  </control>
);

/** All attributes of something, with the combat power that they give. */
export default (
  <Dialog title="属性总览" width={600} height={740}>
    <box width={520} height={40}>
      <hbox height={40} gap={8} align="center" pin={{ centerX: 0 }}>
        <Sign kind="fight" />
        <Strong var="labCP" fontSize={34} color={colors.amber} sample={{ text: "158200" }} />
      </hbox>
    </box>
    <Frame kind="tray" width={520} height={196}>
      <list
        var="listBaseAttr"
        x={20}
        y={16}
        width={480}
        height={164}
        repeatX={1}
        spaceY={1}
        scroll="vertical"
        cell={baseCell}
      />
    </Frame>
    <Heading title="其他" />
    <list var="listAttr" width={500} height={250} repeatX={2} spaceX={16} spaceY={8} scroll="vertical" cell={cell} />
  </Dialog>
);
