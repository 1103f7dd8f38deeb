import { colors, fonts, sizes } from "#builder/art/palette";
import { Btn, Frame, IconCell, Mark, OnDark, Ribbon, TimeLeft } from "#kit";

/** The hollow of the boss whom all players fight. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture skin="ui/common/bg_shijieboss.jpg" width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <box width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <Ribbon title="世界首领" x={165} y={20} />
      <Mark kind="help" var="btnIntro" x={604} y={40} />
      <TimeLeft label="labTime" x={240} y={112} />
      <box var="boxModel" x={375} y={786} width={1} height={1} scale={2.4} />
      <OnDark
        var="labName"
        y={856}
        width={750}
        align="center"
        font={fonts.title}
        fontSize={40}
        sample={{ text: "鼾山兽" }}
      />
      <Frame kind="shade" x={25} y={922} width={700} height={164}>
        <OnDark text="最高奖励" y={12} width={700} align="center" fontSize={sizes.small} color={colors.gold} />
        <list var="listRwd" x={64} y={46} width={584} height={106} repeatY={1} spaceX={12} cell={<IconCell />} />
      </Frame>
      <row x={175} y={1116} width={400} height={36} gap={4} justify="center">
        <OnDark var="labChanceType" width={150} align="right" sample={{ text: "可购买次数：" }} />
        <OnDark var="labChance" width={60} color={colors.gold} sample={{ text: "3" }} />
      </row>
      <Btn var="btnChlg" label="挑 战" color="red" size="wide" x={240} y={1160} />
    </box>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
