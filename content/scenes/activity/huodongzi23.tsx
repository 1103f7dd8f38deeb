/*
 * Lays out a full-screen scene with a packet in the middle, a countdown, a button to join and the
 * rules. The picture is 1625 high and centred, so it reaches past the 1334 of the scene on taller
 * screens. The tiny boxHbEff marks a point on the centre line, x = 375, and boxJIhuoEff is centred
 * there too: 225 + 300 / 2.
 */
import { colors, fonts, sizes } from "#builder/art/palette";
import { Btn, Frame, Html, Mark, OnDark, Ribbon } from "#kit";

/**
 * Goes to htmlStr as its sample; the break splits it into two lines, which have to fit the shade
 * of 116 behind them.
 */
const rules = "每天12:00与20:00，红包从天而降，各持续半小时。<br/>点中的红包越多，奖励越丰厚，每场可参加一次。";

/** When packets rain, and the way into the rain. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture
      var="img_BJ"
      skin="ui/common/bg_hongbaoyu.jpg"
      width={750}
      height={1625}
      pin={{ centerX: 0, centerY: 0 }}
    />
    <box width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <box var="boxHbEff" x={375} y={600} width={1} height={1} />
      <Ribbon title="红包雨" x={165} y={60} />
      <box var="boxJIhuoEff" x={225} y={590} width={300} height={300} mouse>
        <picture skin="ui/baseUI/hongbao.png" x={60} y={60} width={180} height={180} />
      </box>
      <Frame kind="shade" x={95} y={880} width={560} height={92} />
      <OnDark var="labStr" x={95} y={886} width={560} align="center" sample={{ text: "下一波红包雨倒计时" }} />
      <OnDark
        var="labTimer"
        x={95}
        y={922}
        width={560}
        align="center"
        font={fonts.title}
        fontSize={sizes.title}
        color={colors.gold}
        sample={{ text: "01小时24分钟" }}
      />
      <Btn var="btnPlay" label="抢红包" size="wide" x={240} y={990} />
      <Frame kind="shade" x={35} y={1092} width={680} height={116} />
      <Html
        var="htmlStr"
        x={60}
        y={1110}
        width={630}
        align="center"
        color={colors.pale}
        leading={8}
        sample={{ html: rules }}
      />
    </box>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
