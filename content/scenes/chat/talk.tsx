import { frames, marks, money } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Choice, Dialog, Field, Frame, OnDark, Portrait, RedDot, Small, Strong, Text } from "#kit";

/**
 * The order matters: a label's index gives the names item0 to item5 and tip0 to tip5, and
 * selectedIndex 1 opens the second channel.
 */
const channels = ["系统", "世界", "同省", "私聊", "家族", "跨服"];
/**
 * The step from one tab to the next, of which the tab itself takes 100. Six of them make 648,
 * which still fits the room's 660; a seventh would not.
 */
const tab = 108;
/** Rows are 620 wide. */
const room = { width: 660, height: 790 };
/**
 * Height of the strip with the conversations; what lies below is counted from it. The lower tray
 * starts at 160 and is 630 high, and the private panel ends at 776, just as the public one does.
 * The hint to choose a friend lies between two equal trays, so imgContent covers it while visible.
 */
const talks = 150;

/**
 * One partner in the private list. The selection box comes first and so lies behind the portrait
 * and the name. The close button is inside it and therefore appears only together with the
 * selection.
 */
const conversation = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.chat.ChatPMCell" width={108} height={134} mouse>
    <box name="selectBox" width={108} height={134} visible={false}>
      <Frame kind="rowSelected" x={0} y={0} width={108} height={134} />
      <button {...marks.close} stateNum={1} name="imgClose" x={78} y={-4} width={34} height={34} />
    </box>
    <Portrait x={12} y={10} size={84} level="labLev" />
    <Small name="labName" y={102} width={108} align="center" color={colors.text} sample={{ text: "慕容雪" }} />
    <RedDot name="tip" x={6} y={4} />
  </control>
);

/** The chat: a channel's lines, or private conversations, and below them what the player writes. */
export default (
  <Dialog title="聊 天" width={730} height={1130}>
    <box width={channels.length * tab} height={48}>
      <radio var="tabType" x={0} y={0} width={channels.length * tab} height={48} selectedIndex={1}>
        {channels.map((label, index) => (
          <Choice name={`item${index}`} label={label} x={index * tab} y={0} width={tab - 8}>
            <RedDot var={`tip${index}`} x={tab - 30} y={-8} />
          </Choice>
        ))}
      </radio>
    </box>
    <box {...room}>
      <Frame kind="tray" var="imgChat" x={0} y={0} {...room} />
      <panel var="pMsg" x={16} y={14} width={room.width - 24} height={room.height - 28} scroll="vertical">
        <vbox var="boxMsg" x={0} y={0} width={620} gap={10} />
      </panel>
      <box var="boxPM" x={0} y={0} {...room} visible={false}>
        <Frame kind="tray" x={0} y={0} width={room.width} height={talks} />
        <list
          var="listPMTargets"
          x={12}
          y={8}
          width={room.width - 150}
          height={134}
          spaceX={6}
          repeatY={1}
          scroll="horizontal"
          cell={conversation}
        />
        <Btn var="btnFriend" label="好 友" size="small" color="blue" x={room.width - 132} y={50} />
        <Frame kind="tray" x={0} y={talks + 10} width={room.width} height={room.height - talks - 10} />
        <Small text="从好友列表选择一位好友，与他说说悄悄话" y={460} width={room.width} align="center" />
        <Frame kind="tray" var="imgContent" x={0} y={talks + 10} width={room.width} height={room.height - talks - 10} />
        <panel
          var="pPMMsg"
          x={16}
          y={talks + 24}
          width={room.width - 24}
          height={room.height - talks - 38}
          scroll="vertical"
        >
          <vbox var="boxPMMsg" x={0} y={0} width={620} gap={10} />
        </panel>
      </box>
      <picture
        var="imgInput"
        skin="ui/baseUI/kuang_shade.png"
        sizeGrid="20,20,20,20"
        x={0}
        y={0}
        width={room.width}
        height={52}
        visible={false}
      >
        <OnDark var="textInput" x={20} y={12} width={room.width - 40} wordWrap />
      </picture>
    </box>
    <box width={room.width} height={64}>
      <row var="boxSend" x={0} y={0} width={room.width} height={64} gap={14}>
        <picture {...frames.input} grow={1} height={56}>
          <Field var="inputWords" skin="" x={16} y={0} width={room.width - 196} />
        </picture>
        <Btn var="btnSend" label="发 送" width={150} />
      </row>
      <Text var="imgBan" text="这里是江湖上的大小消息" width={room.width} height={64} align="center" valign="middle" />
    </box>
    <row var="boxCost" gap={6} visible={false}>
      <Small text="每次发言消耗" />
      <picture {...money.coin} width={30} height={30} />
      <Strong var="labCsNum" width={80} sample={{ text: "1000" }} />
    </row>
  </Dialog>
);
