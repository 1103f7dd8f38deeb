/*
 * Builds the main window of the event from the top down: a card with the money, a strip with the
 * progress of the tasks, and a tray with the list of tasks. The card holds two faces in the same
 * place, one for a running event and one for a finished one, under a line about the pool that
 * belongs to both. Task cells name their parts with `name` as they repeat, while the window's own
 * controls have a `var`. The tray and its list are pinned at top and bottom, and the 106 left
 * below keeps the back mark clear.
 */
import { colors } from "#builder/art/palette";
import { Btn, Frame, Mark, OnDark, RedDot, Small, Strong } from "#kit";
import { Link } from "./_redPackets";

/**
 * Only the task cell uses this prefix. The log window in shouq3.tsx writes the same path out in
 * full, so moving these classes means changing both files.
 */
const springAct = "gamePlay.proxys.renderImpl.sysImple.Managers.springAct";

/**
 * The size of the card and of both its faces, which is why one face covers the other exactly.
 * Placed at x 18 it ends at 732, leaving 18 on each side of a scene 750 wide. Placed at y 254 it
 * ends at 558, just 4 above the progress strip at 562, so it can't grow taller unless the strip
 * and the tray move down.
 */
const card = { width: 714, height: 304 };
/**
 * The tray is 702 wide and its list is set in by 20 on each side, which leaves 662. Five rows of
 * 110 with four gaps of 8 make 582, exactly the height of the list. The button and the progress
 * start at 662 - 154 = 508, and the description ends at 132 + 372 = 504, so a wider description
 * would run under them.
 */
const row = { width: 662, height: 110 };

/** What is to be done, what it pays, and the button that claims it. */
const taskCell = (
  <control is={`${springAct}.QQHBTaskCell`} {...row}>
    <Frame kind="row" {...row} />
    <picture skin="ui/baseUI/s_hongbao1.png" x={30} y={8} width={68} height={68} />
    <OnDark name="labRMB" x={8} y={68} width={112} align="center" bold color={colors.gold} sample={{ text: "0.3元" }} />
    <Strong name="labName" x={132} y={18} width={360} sample={{ text: "新春报到" }} />
    <Small name="labDesc" x={132} y={58} width={372} color={colors.text} sample={{ text: "在活动期间进入游戏" }} />
    <button
      name="btnOper"
      skin="ui/shouq/sbtn_lq.png"
      stateNum={1}
      x={row.width - 154}
      y={10}
      width={129}
      height={60}
    />
    <Small
      name="labProg"
      x={row.width - 154}
      y={72}
      width={129}
      align="center"
      color={colors.text}
      sample={{ text: "3/5" }}
    />
    <RedDot name="imgTipGetRwd" x={row.width - 42} y={4} />
  </control>
);

/** The player's money, and the button that pays it out. */
const Running = () => (
  <box var="boxRunning" x={0} y={0} {...card}>
    <OnDark text="我的红包余额" x={48} y={96} />
    <bmp var="labRestRMB" font="num_hongbao" x={44} y={126} height={74} sample={{ text: "6.66元" }} />
    <hbox x={48} y={214} height={32} gap={8}>
      <OnDark text="已提现" />
      <OnDark var="labGotRMB" bold color={colors.gold} sample={{ text: "2.22元" }} />
    </hbox>
    <Btn var="btnGetRMB" label="提 现" size="wide" x={394} y={124} />
    <picture var="imgGetRMBTip" skin="ui/shouq/img_ketixian.png" x={404} y={88} />
    <RedDot var="imgTipGetRMB" x={640} y={118} />
    <Link var="labGotoFest" text="前往新春会场" x={394} y={214} width={270} />
    <box var="boxMinReqTip" x={374} y={80} width={310} height={40} visible={false}>
      <Frame kind="shade" x={0} y={0} width={310} height={40} />
      <OnDark text="余额不足，再做几个任务吧" width={310} height={40} align="center" valign="middle" />
    </box>
  </box>
);

/**
 * The face for when the pool is empty. It lies on top of the running one and starts hidden, so the
 * two have to be switched together or their texts mix. The line about the pool is outside both and
 * ends at y 66, so nothing in either face should start above that.
 */
const Finished = () => (
  <box var="boxFinished" x={0} y={0} {...card} visible={false}>
    <OnDark text="红包已全部领完，累计提现" x={0} y={92} width={card.width} align="center" />
    <bmp var="labFinishRMB" font="num_hongbao" y={118} height={74} pin={{ centerX: 0 }} sample={{ text: "8.88元" }} />
    <Btn var="btnShare" label="分享喜悦" x={150} y={202} />
    <Btn var="btnGotoFest" label="新春会场" color="green" x={374} y={202} />
  </box>
);

/** The red packets of the spring festival: tasks that pay cash, and what the player has got by them. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/shouq/bg_xinchun.jpg" x={0} y={0} width={750} height={1334} mouse />
    <picture skin="ui/shouq/tx_xinchun.png" x={65} y={20} />
    <Frame kind="shade" x={115} y={202} width={520} height={44}>
      <OnDark
        var="labGotPlayerNum"
        text="新春快乐，万事如意"
        width={520}
        height={44}
        align="center"
        valign="middle"
        sample={{ text: "当前已有12345人成功领取现金红包" }}
      />
    </Frame>
    <box x={18} y={254} {...card}>
      <picture skin="ui/shouq/di_xinchun.png" x={0} y={0} />
      <hbox y={26} height={40} gap={6} align="center" pin={{ centerX: 0 }}>
        <OnDark text="红包池还剩" />
        <OnDark var="labRestPFRMB" bold color={colors.gold} text="1000000" />
        <OnDark text="元" />
      </hbox>
      <Running />
      <Finished />
    </box>
    <Frame kind="shade" x={24} y={562} width={702} height={46}>
      <hbox x={18} y={8} height={32} gap={0}>
        <OnDark var="labTaskProg" sample={{ text: "当前任务进度3/10，还有" }} />
        <OnDark var="labRestTaskRMB" bold color={colors.gold} sample={{ text: "5.46" }} />
        <OnDark text="元待领取" />
      </hbox>
      <Link var="labLog" text="红包记录" x={464} y={8} width={110} />
      <Link var="labIntro" text="活动规则" x={582} y={8} width={110} />
    </Frame>
    <Frame kind="tray" x={24} y={616} width={702} height={612} pin={{ top: 616, bottom: 106 }}>
      <list
        var="listTask"
        x={20}
        y={15}
        width={row.width}
        height={582}
        spaceY={8}
        scroll="vertical"
        cell={taskCell}
        pin={{ top: 15, bottom: 15 }}
      />
    </Frame>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
