/*
 * Shows a notice in a frame, a large icon over rays and a button to go and pay, stacked from top
 * to bottom on an activity page.
 */
import { ActivityPage, activityRoom, Btn, Frame, Html, Sign, Strong } from "#kit";

/**
 * Each part takes off half its width to be centred, so the 220 wide icon starts at middle - 110; a
 * new width needs a new offset.
 */
const middle = activityRoom.width / 2;

/** Tells that first purchases bring their bonus once more. */
export default (
  <ActivityPage centred>
    <Frame kind="panel" x={42} y={44} width={650} height={118}>
      <Html
        var="descript"
        x={30}
        y={26}
        width={590}
        align="center"
        sample={{ html: "活动期间，充值商城各档位的首充双倍全部重置，每档可再享受一次！" }}
      />
    </Frame>
    <Sign kind="rays" x={middle - 180} y={180} />
    <picture skin="icon/701002.png" x={middle - 110} y={250} width={220} height={220} />
    <Strong text="首充双倍 再来一次" x={0} y={560} width={activityRoom.width} align="center" fontSize={34} />
    <Btn var="btnCharge" label="前往充值" size="wide" x={middle - 135} y={634} />
  </ActivityPage>
);
