import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, Strong, Text } from "#kit";

/** Changes the score that forging has brought into a stone. */
export default (
  <Dialog title="积分兑换" height={480} padding={0}>
    <Frame kind="panel" x={60} y={116} width={530} height={220} />
    <box var="imgItem" x={272} y={136} width={106} height={106} />
    <Strong var="labName" x={60} y={252} width={530} align="center" sample={{ text: "金阳神石" }} />
    <row x={60} y={292} width={530} gap={8} justify="center">
      <Text text="需要锻造积分" />
      <Strong var="labTip" color={colors.amber} sample={{ text: "1000" }} />
    </row>
    <Btn var="btnChange" label="兑 换" x={230} y={358} />
  </Dialog>
);
