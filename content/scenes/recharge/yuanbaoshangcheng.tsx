/*
 * Shows the VIP standing in a tray at the top and a scrolling grid of ingot packs below it.
 * Positions in the tray count from its width, so the progress bar and the button follow the room
 * the page gives. The figures of the progress are a separate label with the bar's x, y and width,
 * drawn after it so that they stay readable on top.
 */
import { marks } from "#builder/art/names";
import { ActivityPage, activityRoom, Btn, Frame, Html, OnDark, Progress, Strong } from "#kit";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * Leaves 24 on both sides of the tray and the list. The description is shrunk to 0.8, so its width
 * is divided by 0.8 first: where 400 is wanted, it is laid out at 500 and appears as 400, just as
 * wide as the bar below it.
 */
const width = activityRoom.width - 48;
/**
 * Two cards and the gap of 8 make 620, which fits the list's 622; a taller card would cut off the
 * second row.
 */
const card = { width: 226, height: 306 };

/** So many ingots and their price, with the bonus of the first purchase on a tag. */
const Tier = () => (
  <control is={`${screens}.recharge.RechargeBox`} {...card} mouse>
    <Frame kind="row" {...card} />
    <Strong name="num" y={46} width={card.width} align="center" fontSize={28} sample={{ text: "680元宝" }} />
    <picture name="icon" x={13} y={82} width={200} height={160} sample={{ skin: "ui/vip/img_yuanbao3.png" }} />
    <Btn name="btn" x={28} y={234} width={170} height={58} />
    <OnDark name="price" x={28} y={248} width={170} align="center" sample={{ text: "68元" }} />
    <box name="tip" x={2} y={2} width={136} height={44}>
      <picture skin="ui/vip/img_shouci.png" width={136} height={44} />
      <OnDark name="bonus" x={50} y={9} width={72} align="center" fontSize={20} sample={{ text: "+680" }} />
    </box>
  </control>
);

/** Ingots for money, and how far the next VIP level is. */
export default (
  <ActivityPage skin="ui/common/bg_yuanbao.png" time={false} centred>
    <Frame kind="tray" x={24} y={26} width={width} height={108}>
      <picture var="imgVIP" x={20} y={20} width={84} height={40} sample={{ skin: "ui/vip/img_vip.png" }} />
      <Strong var="labVIP" x={110} y={24} fontSize={32} sample={{ text: "3" }} />
      <Html
        var="htmlDesc"
        x={168}
        y={20}
        width={(width - 330) / 0.8}
        scale={0.8}
        sample={{ html: "再充值<span color='#a34918'>300000</span>元宝，即可成为<span color='#a34918'>VIP15</span>" }}
      />
      <Progress var="progVal" color="orange" x={168} y={64} width={width - 330} />
      <OnDark
        var="labVal"
        x={168}
        y={64}
        width={width - 330}
        align="center"
        fontSize={20}
        sample={{ text: "600 / 1000" }}
      />
      <Btn var="btnVIP" label="贵族特权" color="blue" x={width - 148} y={22} width={132} height={60} />
      <picture var="imgTipVip" {...marks.redDot} x={width - 36} y={16} />
    </Frame>
    <list
      var="listItem"
      x={24}
      y={146}
      width={width}
      height={622}
      spaceX={4}
      spaceY={8}
      repeatY={2}
      scroll="vertical"
      cell={<Tier />}
    />
  </ActivityPage>
);
