/*
 * Shows the total of ingots received, the rule behind it and a button for sharing. Ingot and
 * amount sit in a box pinned to the middle, and the amount does not wrap, so the pair stays
 * centred on one line as the number grows.
 */
import { money } from "#builder/art/names";
import { ActivityPage, activityRoom, Frame, Heading, Html, Mark } from "#kit";
import { ShareButton } from "./_sharing";

/**
 * Panel width with 42 free on both sides, matching the panel's `x`.
 */
const inside = activityRoom.width - 84;

/** Ingots that come when friends recharge. */
export default (
  <ActivityPage banner="imgAD" time={false} buttons={<Mark kind="help" var="btnFx" />} centred>
    <Heading title="累计获得返利" x={(activityRoom.width - 320) / 2} y={64} />
    <Frame kind="tray" var="imgK" x={122} y={130} width={activityRoom.width - 244} height={150}>
      <hbox height={150} gap={16} align="center" pin={{ centerX: 0 }}>
        <picture {...money.ingot} width={68} height={68} />
        <Html var="htmlStr" wordWrap={false} sample={{ html: "元宝1280" }} />
      </hbox>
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
