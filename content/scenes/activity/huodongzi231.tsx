import { colors, fonts } from "#builder/art/palette";
import { Frame, OnDark, Progress, Sign } from "#kit";

/** Packets fall, and the player taps as many as he can. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture skin="ui/common/bg_hongbaoyu.jpg" width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <box var="boxHb" width={750} height={1334} mouseThrough />
    <box var="boxEffHb" x={375} y={600} width={1} height={1} />
    <box var="boxCntDown" width={320} height={320} anchorX={0.5} anchorY={0.5} pin={{ centerX: 0, centerY: -60 }}>
      <picture var="imgCntDown" width={320} height={320} sample={{ skin: "ui/huodong/tx_3.png" }} />
    </box>
    <Frame kind="shade" var="boxHbProBar" x={25} y={24} width={700} height={92}>
      <picture var="imgHb" skin="ui/baseUI/s_hongbao1.png" x={18} y={14} width={64} height={64} />
      <Progress var="proBarHbCnt" color="orange" x={96} y={48} width={390} />
      <OnDark
        var="labHongbaoCnt"
        x={96}
        y={12}
        width={390}
        align="center"
        font={fonts.title}
        color={colors.gold}
        sample={{ text: "12 / 30" }}
      />
      <Sign kind="clock" x={512} y={29} />
      <OnDark var="labTimer" x={552} y={30} width={140} sample={{ text: "00:00:14" }} />
    </Frame>
  </scene>
);
