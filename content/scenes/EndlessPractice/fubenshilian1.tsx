import { colors, sizes } from "#builder/art/palette";
import { Btn, Frame, Html, IconCell, OnDark, RedDot } from "#kit";

/** Stands over a battle of the endless trial: the floor, the blessing that holds there, and what the day has brought. */
export default (
  <scene width={750} height={150} mouseThrough>
    <Frame kind="shade" x={14} y={4} width={722} height={62}>
      <OnDark var="labCurIndex" x={18} height={62} valign="middle" color={colors.gold} sample={{ text: "第16关" }} />
      <icon var="imgBuff" x={126} y={8} width={46} height={46} sample={{ resID: "buff_sword_3_830001.png" }} />
      <Html var="labBuffDesc" x={184} y={18} width={400} fontSize={sizes.small} sample={{ html: "攻击提高12%" }} />
      <Btn var="btnRwd" label="奖励" size="small" x={590} y={6}>
        <RedDot var="imgTipRwd" x={106} y={-6} />
      </Btn>
    </Frame>
    <box var="boxDailyRwd" x={14} y={72} width={722} height={70} mouseThrough>
      <Frame kind="shade" x={0} y={0} width={722} height={70} alpha={0.7} />
      <OnDark text="已获得" x={18} height={70} valign="middle" fontSize={sizes.small} />
      <list
        var="listRwd"
        x={92}
        y={5}
        width={616}
        height={60}
        spaceX={8}
        repeatY={1}
        scroll="horizontal"
        cell={<IconCell size={60} />}
      />
    </box>
  </scene>
);
