/*
 * Shows one pack on an activity page: its contents in a framed list, then a single extra item over
 * an effect box, then the buy button, all placed from the two widths worked out below.
 */
import { ActivityPage, activityRoom, Btn, Frame, Heading, ItemCell, Text } from "#kit";

/**
 * Leaves 42 on either side of the panel, which starts at x 42.
 */
const inside = activityRoom.width - 84;
/**
 * Children subtract half their own width from this to stand centred, as boxEff does with 90 of
 * 180.
 */
const middle = activityRoom.width / 2;

/** A pack with what it holds, and what its owners get besides. */
export default (
  <ActivityPage centred>
    <Frame kind="panel" x={42} y={44} width={inside} height={270}>
      <Heading title="快战特权礼包" x={(inside - 320) / 2} y={24} />
      <list var="listItems" x={74} y={92} width={inside - 148} height={148} spaceX={26} cell={<ItemCell />} />
    </Frame>
    <Text text="拥有特权，再领一份额外奖励" x={0} y={340} width={activityRoom.width} align="center" />
    <box var="boxEff" x={middle - 90} y={384} width={180} height={180} />
    <ItemCell var="boxBouns" x={middle - 53} y={412} />
    <Btn var="btnDone" label="30元购买" size="wide" x={middle - 135} y={642} />
  </ActivityPage>
);
