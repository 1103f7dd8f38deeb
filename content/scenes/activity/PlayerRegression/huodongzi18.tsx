/*
 * Shows the contents of a pack in a panel, then its price and the button to buy it, one below the
 * other and centred across the page.
 */
import { ActivityPage, activityRoom, Btn, Frame, IconCell, Strong, Text } from "#kit";

/**
 * Leaves 42 on each side, which is the panel's x; change both together.
 */
const inside = activityRoom.width - 84;

/** A pack that returned players can buy once. */
export default (
  <ActivityPage centred banner="imgAD">
    <Frame kind="panel" x={42} y={120} width={inside} height={330}>
      <Strong text="山水有相逢" y={30} width={inside} align="center" fontSize={34} />
      <Text text="这份厚礼只为归来的你备下，仅此一份" y={84} width={inside} align="center" />
      <list
        var="listPrevRwd"
        x={20}
        y={156}
        width={inside - 40}
        height={106}
        spaceX={14}
        repeatY={1}
        cell={<IconCell />}
      />
    </Frame>
    <Strong var="labPrice" y={486} width={activityRoom.width} align="center" fontSize={34} sample={{ text: "98元" }} />
    <Btn var="btnBuy" label="立即购买" color="red" size="wide" x={(activityRoom.width - 270) / 2} y={544} />
  </ActivityPage>
);
