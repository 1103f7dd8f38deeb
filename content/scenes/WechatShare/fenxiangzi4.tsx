/*
 * Shows the packets as a grid, with a hint to share lying in the same area. The hint starts hidden
 * and should be visible only while the list is empty, since the two overlap.
 */
import { ActivityPage, activityRoom, Frame, Mark, OnDark, Strong, Text } from "#kit";
import { Counter, ShareButton, sharing } from "./_sharing";

/**
 * The list is cut to this size: 3 * 200 + 2 * 20 = 640 across, 2 * 232 + 20 = 484 down.
 */
const cell = { width: 200, height: 232 };

/**
 * The whole cell takes the mouse, so picture, caption and margin act as one target.
 */
const RedPacket = () => (
  <control is={`${sharing}.WechatHBListCell`} {...cell} mouse>
    <Frame kind="row" {...cell} />
    <picture skin="ui/common/hongbao.png" x={25} y={14} width={150} height={150} />
    <Strong text="点击打开" x={0} y={180} width={cell.width} align="center" />
  </control>
);

/** Red packets that the shares of the day have brought. */
export default (
  <ActivityPage banner="imgAD" time={false} buttons={<Mark kind="help" var="btnIntro" />}>
    <Counter>
      <OnDark text="今日已打开" />
      <OnDark var="labHBStr" sample={{ text: "(2/5)" }} />
    </Counter>
    <box var="imgBj" x={(activityRoom.width - 400) / 2} y={150} width={400} height={270} visible={false}>
      <picture skin="ui/common/hongbao.png" x={100} width={200} height={200} alpha={0.6} />
      <Text text="分享一次游戏，就有一个红包" y={230} width={400} align="center" />
    </box>
    <list
      var="listHB"
      x={47}
      y={52}
      width={640}
      height={484}
      repeatX={3}
      spaceX={20}
      spaceY={20}
      scroll="vertical"
      cell={<RedPacket />}
    />
    <ShareButton />
  </ActivityPage>
);
