/*
 * Lays out a fund page with the remaining time among its buttons, a panel with the fund's worth
 * and price at the top, and a scrolling grid of days below. Between the two lies a strip with two
 * boxes in the same place: a plain notice, and a clickable one that is hidden at first. Showing
 * one therefore means hiding the other.
 */
import { colors } from "#builder/art/palette";
import {
  ActivityPage,
  activityRoom,
  Btn,
  Frame,
  Html,
  IconRoom,
  Mark,
  OnDark,
  RedDot,
  Sign,
  Small,
  Strong,
} from "#kit";

/**
 * Leaves 20 free on each side. The price, the button and the bubble are placed back from this
 * width, so they stay at the right edge of the panel if the room's width changes. The heights are
 * fixed: the panel ends at 24 + 150 = 174, the strip runs from 184 to 224, and the list starts at
 * 230. Its height takes off 258, which is that 230 and the 28 left free below.
 */
const width = activityRoom.width - 40;
/**
 * Five cells with gaps of 12 take 5 * 129 + 4 * 12 = 693 across.
 */
const day = { width: 129, height: 158 } as const;

/**
 * Template for each day in the list. The tick comes after the icon so that it is drawn over it,
 * and it stays hidden until something shows it.
 */
const reward = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.welfare.indulgence.IndulgenceCell" {...day} mouse>
    <Frame kind="row" {...day} />
    <Strong name="day" y={10} width={day.width} align="center" sample={{ text: "第1天" }} />
    <IconRoom name="ctn" x={12} y={42} />
    <Sign kind="ticked" name="state1" x={37} y={71} visible={false} />
    <RedDot name="tip" x={day.width - 22} y={-4} />
  </control>
);

/** What the fund is worth, and what it brings at once. */
const Worth = ({ x, words, label }: { x: number; words: string; label: string }) => (
  <>
    <OnDark text={words} x={x} y={18} fontSize={20} />
    <OnDark var={label} x={x} y={46} fontSize={32} color={colors.gold} sample={{ text: "9800" }} />
  </>
);

/** A fund that brings something on each day of a month. */
export default (
  <ActivityPage
    banner="imgTop"
    skin="ui/common/bg_chaozhijijin.png"
    time={false}
    buttons={
      <>
        <Mark kind="help" var="btnIntro" />
        <Frame kind="shade" width={330} height={44}>
          <Sign kind="clock" x={14} y={8} width={28} height={28} />
          <OnDark var="labTimeMaster" text="剩余时间:" x={50} y={9} />
          <OnDark var="labTime" x={164} y={9} color={colors.gold} sample={{ text: "29天08小时" }} />
        </Frame>
      </>
    }
  >
    <Frame kind="tip" x={20} y={24} width={width} height={150}>
      <Worth x={26} words="总价值" label="totalValue" />
      <Worth x={176} words="立即获得元宝" label="buyGet" />
      <Html
        var="desc1"
        x={26}
        y={104}
        width={430}
        color={colors.white}
        sample={{ html: "每日一份补给，30天天天不断" }}
      />
      <box var="boxNormal" x={width - 210} y={14} width={180} height={30}>
        <OnDark var="orig" width={180} align="center" fontSize={20} sample={{ text: "原价98元" }} />
        <picture var="imgRedLine" skin="ui/vip/img_huaxian.png" x={36} y={9} width={108} height={8} />
      </box>
      <Btn var="btnBuy" label="68元" x={width - 214} y={44} width={188} height={68} />
      <picture
        var="imgBubble"
        x={width - 52}
        y={26}
        width={64}
        height={36}
        sample={{ skin: "ui/baseUI/img_tehui.png" }}
      />
      <OnDark
        var="txtHasGet"
        x={width - 214}
        y={116}
        width={188}
        align="center"
        fontSize={20}
        sample={{ text: "已领3天" }}
      />
    </Frame>
    <box var="boxAct" x={20} y={184} width={width} height={40}>
      <Small text="上宾令生效中" y={8} width={width} align="center" />
    </box>
    <box var="boxGo" x={20} y={184} width={width} height={40} mouse visible={false}>
      <Small text="上宾令生效期间才能购买，点击前往激活 >>" y={8} width={width} align="center" color={colors.bad} />
    </box>
    <list
      var="listRwd"
      x={20}
      y={230}
      width={width}
      height={activityRoom.height - 258}
      spaceX={12}
      spaceY={10}
      scroll="vertical"
      pin={{ top: 230, bottom: 28 }}
      cell={reward}
    />
  </ActivityPage>
);
