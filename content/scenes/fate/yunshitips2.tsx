/*
 * Shows a hero's summed power over two blocks of attributes, basic and awakened, with a line that
 * starts hidden for when no fate is worn.
 */
import { colors } from "#builder/art/palette";
import { Frame, Heading, Mark, Ribbon, Sign, Small } from "#kit";
import { attrRow } from "../_fates";

/**
 * The list in `attrs` is placed for this value and does not follow it.
 */
const width = 600;
/**
 * The argument becomes the list's `var`, so each call needs a name of its own. Two cells and the
 * gap fill the width exactly, 250 + 10 + 250 = 510, and y 54 leaves room for the block's heading.
 */
const attrs = (name: string) => (
  <list
    var={name}
    x={50}
    y={54}
    width={510}
    height={64}
    repeatX={2}
    spaceX={10}
    scroll=""
    cell={attrRow("Others.AttrCell", 250)}
  />
);

/** All that the fates of a hero give him together. */
export default (
  <scene width={width} height={480} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" name="backGround" width={width} height={480} mouse />
    <box name="boxHead" width={width} height={120}>
      <Ribbon title="运势总属性" x={90} y={-30} />
      <Mark kind="close" var="btnClose" x={546} y={-18} />
      <hbox var="boxCP" y={70} height={40} gap={8} align="center" pin={{ centerX: 0 }}>
        <Sign kind="fight" />
        <label var="labCPTitle" text="战力" fontSize={26} color={colors.text} />
        <label var="labCP" fontSize={32} bold color={colors.amber} sample={{ text: "812" }} />
      </hbox>
    </box>
    <box var="boxAttr" y={130} width={width} height={124}>
      <Heading title="基础属性" x={140} y={6} />
      {attrs("listAttr")}
    </box>
    <box var="boxSkill" y={260} width={width} height={124}>
      <Heading title="觉醒属性" x={140} y={6} />
      {attrs("listAttr2")}
    </box>
    <Small var="labNil" text="还没有穿戴运势" y={400} width={width} height={60} align="center" visible={false} />
  </scene>
);
