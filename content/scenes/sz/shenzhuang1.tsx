import { colors } from "#builder/art/palette";
import { Dialog, Frame, Sign, Strong, Text } from "#kit";
import { gearAttribute } from "./_divineGear";

/** All that a hero has by his divine gear. */
export default (
  <Dialog title="神装属性" height={560} padding={0}>
    <row var="boxCP" x={40} y={112} width={570} gap={8} justify="center">
      <Text var="labCPTitle" text="神装战力" />
      <Sign kind="fight" />
      <Strong var="labCP" fontSize={30} color={colors.amber} sample={{ text: "5200" }} />
    </row>
    <box var="boxSkill" x={40} y={170} width={570} height={330}>
      <Frame kind="tray" width={570} height={330} />
      <list
        var="listAttr2"
        x={40}
        y={24}
        width={500}
        height={284}
        repeatX={2}
        spaceX={40}
        spaceY={10}
        scroll="vertical"
        cell={gearAttribute("Others.AttrCell")}
      />
    </box>
  </Dialog>
);
