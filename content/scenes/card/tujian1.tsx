import { money } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, Html, RedDot, Sign, Strong, Text } from "#kit";

/** What is told of a hero, and the reward for having had him. */
export default (
  <Dialog title="人物志" height={560}>
    <Strong var="labName" fontSize={26} color={colors.amber} sample={{ text: "【城南火工 孟小糖】" }} />
    <Frame kind="tray" width={560} height={220}>
      <panel x={24} y={20} width={512} height={180} scroll="vertical">
        <Html
          var="htmlDesc"
          width={512}
          sample={{ html: "在城南的老灶房里添了七年柴，脸上总是黑一块白一块。他说火苗会说话，只是别人都嫌它啰嗦。" }}
        />
      </panel>
    </Frame>
    <box width={560} height={90}>
      <row var="boxRwd" x={10} y={22} height={44} gap={8} align="center">
        <Text text="收集奖励" />
        <picture {...money.ingot} />
        <Strong var="labRwd" fontSize={26} width={90} sample={{ text: "20" }} />
      </row>
      <Btn var="btnGet" label="领 取" color="green" x={360} y={12}>
        <RedDot var="imgTip" x={166} y={-4} />
      </Btn>
      <Sign kind="ticked" var="imgGot" x={430} y={20} visible={false} />
    </box>
  </Dialog>
);
