/*
 * Shows the ingots earned so far in a tray, the rule of the rebate in a panel below it, and the
 * button to share.
 */
import { money } from "#builder/art/names";
import { ActivityPage, activityRoom, Frame, Heading, Html, Mark } from "#kit";
import { ShareButton } from "./_sharing";

/**
 * Leaves 42 on each side, matching the panel's `x`; a room 600 wide would give 516. The text
 * within is inset by another 30 on both sides.
 */
const inside = activityRoom.width - 84;

/** Ingots that come when friends recharge. */
export default (
  <ActivityPage banner="imgAD" time={false} buttons={<Mark kind="help" var="btnFx" />}>
    <Heading title="累计获得返利" x={(activityRoom.width - 320) / 2} y={64} />
    <Frame kind="tray" var="imgK" x={122} y={130} width={activityRoom.width - 244} height={150}>
      <picture {...money.ingot} x={110} y={41} width={68} height={68} />
      <Html var="htmlStr" x={150} y={50} width={300} align="center" sample={{ html: "元宝1280" }} />
    </Frame>
    <Frame kind="panel" x={42} y={340} width={inside} height={150}>
      <Html
        var="htmlIntro"
        x={30}
        y={42}
        width={inside - 60}
        align="center"
        sample={{ html: "好友每次充值，你都会收到相当于其<span color='#bc3131'>10%</span>的元宝。" }}
      />
    </Frame>
    <ShareButton />
  </ActivityPage>
);
