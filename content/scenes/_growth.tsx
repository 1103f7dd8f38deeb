import { colors, sizes } from "#builder/art/palette";
import { IconRoom, Sign, Strong, Text } from "#kit";

// What the windows share in which a treasure or a piece of divine gear grows.

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/** An attribute, and what becomes of it. */
export const growingAttribute = (
  <control is={`${screens}.Others.AttrCell`} width={480} height={32}>
    <Text name="labName" x={20} sample={{ text: "攻击:" }} />
    <Strong name="labAttr" x={90} sample={{ text: "420" }} />
    <Sign kind="right" name="imgNextArrow" x={262} y={0} width={28} height={30} />
    <Strong name="labNextAttr" x={320} color={colors.good} sample={{ text: "483" }} />
  </control>
);

/** A material with what the player has of it. */
export const material = (
  <control is={`${screens}.combine.CostItem`} width={120} height={140}>
    <IconRoom x={7} y={0} mouse />
    <Strong
      name="labCost"
      y={112}
      width={120}
      align="center"
      fontSize={sizes.small}
      sample={{ text: "60/45", color: colors.text }}
    />
  </control>
);
