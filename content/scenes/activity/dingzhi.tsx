/*
 * Stacks a line of text, the pack with its choices and a bar with the time left, centred in a
 * dialog.
 */
import { Dialog, Frame, OnDark, Sign, Text } from "#kit";
import { ChoicePack } from "./_choice";

/**
 * Leaves 40 on both sides of the dialog's 742.
 */
const width = 662;

/** The pack that the player puts together himself. */
export default (
  <Dialog title="定制礼包" width={742} height={470} align="center">
    <Text text="一份礼包，三件心仪之物，由你来定！" />
    <ChoicePack var="boxRwd" width={width} />
    <Frame kind="shade" direction="row" width={260} height={44} padding={[0, 14]} gap={8} align="center">
      <Sign kind="clock" width={28} height={28} />
      <OnDark var="labTime" width={190} fontSize={20} sample={{ text: "5天03小时" }} />
    </Frame>
  </Dialog>
);
