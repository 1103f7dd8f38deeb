/*
 * Builds a dialog with a scrolling grid of items to tick, a line that counts the ticked ones, and
 * buttons to choose automatically or to melt.
 */
import { Btn, Dialog, Frame, IconRoom, Strong, Text } from "#kit";

/**
 * Four cells fill the list exactly: 4 * 122 + 3 * 14 = 530. The check box takes no mouse input
 * itself, so a press on it belongs to the cell.
 */
const cell = (
  <box width={122} height={158} mouse>
    <IconRoom x={8} y={0} mouse />
    <picture name="imgSelect" width={1} height={1} visible={false} />
    <check name="checkBox" skin="ui/baseUI/check.png" x={40} y={116} width={42} height={42} mouseEnabled={false} />
  </box>
);

/** Chooses artifacts that are to be melted. */
export default (
  <Dialog title="仙器分解" height={860}>
    <Frame kind="tray" width={570} height={540}>
      <list
        var="listItems"
        x={20}
        y={18}
        width={530}
        height={504}
        repeatX={4}
        spaceX={14}
        spaceY={8}
        scroll="vertical"
        cell={cell}
      />
    </Frame>
    <row gap={8}>
      <Text text="已选择" />
      <Strong var="labCount" width={80} sample={{ text: "3/20" }} />
    </row>
    <row gap={48}>
      <Btn var="btnCancel" label="自动选择" color="green" />
      <Btn var="btnResolve" label="分 解" />
    </row>
  </Dialog>
);
