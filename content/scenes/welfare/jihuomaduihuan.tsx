/*
 * Lays out a panel with a picture above a dialog frame, which holds a heading, a hint, an input
 * field and a button. The outer box is pinned to the middle of the screen, so the panel keeps
 * together on taller screens.
 */
import { Btn, Field, Frame, Heading, Sign, Text } from "#kit";

/**
 * Width of the frame, from which its parts are centred: the frame stands at (750 - 640) / 2 = 55
 * and the button at (640 - 270) / 2 = 185.
 */
const width = 640;

/** Takes the codes that bring gifts. */
export default (
  <scene width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
    <box y={236} width={750} height={764} mouseThrough pin={{ centerY: -49 }}>
      <Sign kind="rays" x={195} y={0} />
      <picture skin="icon/large_704001.png" x={255} y={60} width={240} height={240} />
      <Frame kind="dialog" x={(750 - width) / 2} y={324} width={width} height={440}>
        <Heading title="礼包兑换" x={(width - 320) / 2} y={50} />
        <Text text="输入官方活动发放的激活码，即可领取专属礼包" x={0} y={116} width={width} align="center" />
        <Field
          var="txtInput"
          x={90}
          y={180}
          width={width - 180}
          height={68}
          align="center"
          fontSize={28}
          prompt="请输入激活码"
        />
        <Btn var="btnGetRwd" label="兑换" size="wide" x={(width - 270) / 2} y={296} />
      </Frame>
    </box>
  </scene>
);
