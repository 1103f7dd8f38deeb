import { colors } from "#builder/art/palette";
import { Btn, Mark, OnDark, Sign, Text } from "#kit";
import { packet } from "./_redPackets";

/** A closed red packet for those who have come for it. */
const Welcome = () => (
  <box var="boxWelcome" {...packet}>
    <picture skin="ui/shouq/img_xinchun.png" x={0} y={0} />
    <picture skin="ui/shouq/tx_gongxi.png" y={86} pin={{ centerX: 0 }} />
    <hbox y={392} height={74} gap={10} align="center" pin={{ centerX: 0 }}>
      <OnDark text="已有" fontSize={28} />
      <bmp var="labPlayerNum" font="num_hongbao" sample={{ text: "12万" }} />
      <OnDark text="人" fontSize={28} />
    </hbox>
    <OnDark
      var="labRMB"
      text="领到了新春现金红包"
      y={474}
      width={packet.width}
      align="center"
      fontSize={28}
      color={colors.gold}
    />
    <Btn var="btnJoin" label="我也要领" size="wide" y={540} pin={{ centerX: 0 }} />
  </box>
);

/** What a task has paid, on the slip in an open packet. */
const Paid = () => (
  <box var="boxHongbao" {...packet} visible={false}>
    <picture skin="ui/shouq/img_xinchun1.png" x={0} y={0} />
    <picture skin="ui/shouq/tx_gongxi.png" y={58} pin={{ centerX: 0 }} />
    <Text text="获得现金红包" y={176} width={packet.width} align="center" fontSize={28} />
    <bmp var="labTaskRMB" font="num_hongbao" y={226} height={74} pin={{ centerX: 0 }} sample={{ text: "0.66元" }} />
    <Text text="已存入红包余额" y={318} width={packet.width} align="center" />
    <Btn var="btnConfirm" label="开心收下" size="wide" y={540} pin={{ centerX: 0 }} />
  </box>
);

/** A red packet: the one that greets players, and the one that a task has filled. */
export default (
  <scene {...packet} pin={{ centerX: 0, centerY: 0 }}>
    <Sign kind="rays" x={-120} y={-60} width={800} height={800} alpha={0.8} />
    <Welcome />
    <Paid />
    <Mark kind="close" var="btnClose" x={packet.width - 62} y={-14} />
  </scene>
);
