/*
 * Lays out the tip of a choice box: its icon, name and type, a tray with the rewards on offer, and
 * the buttons. The tray's list scrolls by itself, without a panel around it.
 */
import { Btn, Dialog, Frame, IconRoom, Sign, Small, Strong, Text } from "#kit";

/**
 * Four of these cells fill a line of the list exactly: 4 * 128 + 3 * 4 = 524. Two lines take 2 *
 * 146 + 12 = 304 of its 308, and further ones are reached by scrolling.
 */
const offer = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.tips.SelectTipCell" width={128} height={146} mouse>
    <IconRoom x={11} y={0} />
    <Text name="name" fontSize={20} y={114} width={128} align="center" sample={{ text: "玄铁重剑" }} />
  </control>
);

/** What a choice box offers. */
export default (
  <Dialog title="自选宝箱" width={620} height={694}>
    <box width={540} height={106}>
      <box var="imgIcon" width={106} height={106} />
      <Strong var="labName" x={126} y={14} fontSize={30} sample={{ text: "装备自选箱" }} />
      <Small var="labType" x={126} y={60} sample={{ text: "自选宝箱" }} />
    </box>
    <Frame kind="tray" width={556} height={340}>
      <list
        var="listItems"
        x={16}
        y={16}
        width={524}
        height={308}
        spaceX={4}
        spaceY={12}
        scroll="vertical"
        cell={offer}
      />
      <Sign kind="more" var="imgArrow" x={256} y={300} />
    </Frame>
    <box var="boxGetWay" width={458} height={70}>
      <Btn var="btnVault" label="存 放" color="green" x={-5} />
      <Btn var="btnDone" label="选择奖励" x={273} />
      {/* beside the name, where it leaves no gap when it is hidden */}
      <Btn var="btnGetWay" label="获取途径" color="blue" size="small" x={375} y={-454} />
    </box>
  </Dialog>
);
