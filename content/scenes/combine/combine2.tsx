/*
 * Asks for a confirmation above a list of items and, below it, the price in gold. The question and
 * boxContent take the same space at the top, and the latter starts hidden, so one replaces the
 * other. The list is a sibling of the box with the tray and comes later, which puts the items
 * above the tray.
 */
import { Btn, Dialog, Frame, Html, IconRoom, Strong, Text } from "#kit";

/**
 * Five cells fit a line, 5*106 + 4*11 = 574 of 577, and the list is one cell high, so further
 * items are reached by scrolling.
 */
const reward = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.mail.RwdItem" width={106} height={106}>
    <IconRoom name="imgIcon" x={0} y={0} />
  </control>
);

/** Items in a row with a question above, or with a text of its own. */
export default (
  <Dialog title="提示" width={650} height={600} close={false}>
    <box width={610} height={380} pin={{ top: 98 }}>
      <Text
        var="labTips"
        x={15}
        y={20}
        width={580}
        align="center"
        fontSize={28}
        sample={{ text: "是否合成以下装备？" }}
      />
      <Frame kind="tray" x={10} y={76} width={590} height={250} />
      <box var="boxContent" x={15} y={10} width={580} height={60} visible={false}>
        <Html var="htmlContent" x={0} y={0} width={580} align="center" />
      </box>
      <row var="hBoxGold" x={15} y={342} width={580} gap={8} justify="center">
        <Text text="消耗" />
        <picture skin="ui/baseUI/jinbi.png" width={34} height={34} />
        <Strong var="labTip" sample={{ text: "1000" }} />
      </row>
    </box>
    <list
      var="listItem"
      x={37}
      y={232}
      width={577}
      height={106}
      spaceX={11}
      spaceY={13}
      scroll="vertical"
      cell={reward}
      pin={{ centerX: 0 }}
    />
    <row x={60} y={486} width={530} justify="between">
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnSure" label="确 定" />
    </row>
  </Dialog>
);
