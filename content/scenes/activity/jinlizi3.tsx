import { Dialog, Frame, ItemCell } from "#kit";

/** What is in a pack that brings numbers. */
export default (
  <Dialog title="礼包内容" width={690} height={330}>
    <Frame kind="tray" var="boxMark" width={610} height={186}>
      <list
        var="listReward"
        x={16}
        y={18}
        width={578}
        height={150}
        spaceX={12}
        spaceY={12}
        repeatX={5}
        cell={<ItemCell />}
      />
    </Frame>
  </Dialog>
);
