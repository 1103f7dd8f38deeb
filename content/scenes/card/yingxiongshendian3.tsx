/*
 * Shows a hero for reading only, in a dialog of three parts from top to bottom: his card with
 * name, type, grade and power, then a tray of attributes, then his skills. There are no buttons of
 * its own here; the two lists repeat a cell template for each entry they are given.
 */
import { colors } from "#builder/art/palette";
import { Dialog, Frame, HeroCell, Sign, SkillCell, Strong, Text } from "#kit";

/**
 * Two columns take 2 * 250 + 14 = 514 of the list's 520. Four rows fill its height to the last
 * pixel, 4 * 36 + 3 * 4 = 156, and what comes after them is reached by scrolling.
 */
const attribute = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.Others.AttrCell" width={250} height={36}>
    <picture name="imgIcon" x={2} y={2} width={32} height={32} sample={{ skin: "ui/baseUI/img_attr2.png" }} />
    <Text name="labName" x={42} y={4} sample={{ text: "攻击:" }} />
    <Strong name="labAttr" x={112} y={4} sample={{ text: "1258000" }} />
  </control>
);

/** A hero whom the player needn't have: what he is worth and what he can do. */
export default (
  <Dialog title="英雄详情" height={612}>
    <row width={550} gap={24} align="center">
      <HeroCell var="boxCard" />
      <column gap={8} align="start" grow={1}>
        <Strong var="labName" width={300} fontSize={30} sample={{ text: "孟小糖" }} />
        <row gap={10}>
          <Text var="labType" sample={{ text: "战士" }} />
          <Text var="labGrade" color={colors.amber} sample={{ text: "(6阶)" }} />
        </row>
        <row gap={6}>
          <Sign kind="fight" />
          <Strong var="labCP" fontSize={32} color={colors.amber} sample={{ text: "1582000" }} />
        </row>
      </column>
    </row>
    <Frame kind="tray" width={566} height={182}>
      <list
        var="listAttr"
        x={26}
        y={14}
        width={520}
        height={156}
        repeatX={2}
        spaceX={14}
        spaceY={4}
        scroll="vertical"
        cell={attribute}
      />
    </Frame>
    <box width={566} height={110}>
      <list
        var="listSkill"
        width={454}
        height={106}
        repeatY={1}
        spaceX={10}
        pin={{ centerX: 0 }}
        cell={<SkillCell size={106} />}
      />
    </box>
  </Dialog>
);
