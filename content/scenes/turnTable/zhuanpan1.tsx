/*
 * Shows a dialog with a list that pairs each thing's name with its chance.
 */
import { colors } from "#builder/art/palette";
import { Dialog, Frame, Strong, Text } from "#kit";

/**
 * The name ends at 350, just where the right-aligned chance begins. Eight rows of 64 with gaps of
 * 10 take 582 of the list's 590.
 */
const row = (
  <box width={520} height={64}>
    <Frame kind="row" width={520} height={64} />
    <Text name="name" x={30} y={18} width={320} sample={{ text: "高级招募令" }} />
    <Strong
      name="probability"
      x={350}
      y={18}
      width={140}
      align="right"
      color={colors.good}
      sample={{ text: "12.50%" }}
    />
  </box>
);

/** How often the pointer stops at each thing. */
export default (
  <Dialog title="概率公示" height={780}>
    <list var="listDesc" width={520} height={590} spaceY={10} cell={row} sample={{ array: Array(8).fill({}) }} />
  </Dialog>
);
