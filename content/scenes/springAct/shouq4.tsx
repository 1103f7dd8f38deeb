import { Mark, Sign, Text } from "#kit";
import { Link, packet } from "./_redPackets";

/** What was paid out. */
export default (
  <scene {...packet} pin={{ centerX: 0, centerY: 0 }}>
    <Sign kind="rays" x={-120} y={-60} width={800} height={800} alpha={0.8} />
    <picture skin="ui/shouq/img_xinchun1.png" x={0} y={0} />
    <picture skin="ui/shouq/tx_tixian.png" y={58} pin={{ centerX: 0 }} />
    <Text text="本次到账金额（元）" y={176} width={packet.width} align="center" fontSize={28} />
    <bmp var="labRMB" font="num_hongbao" y={226} height={74} pin={{ centerX: 0 }} sample={{ text: "200" }} />
    <Text text="可在红包记录中查看" y={318} width={packet.width} align="center" />
    <picture skin="ui/shouq/img_jinbidui.png" x={0} y={590} />
    <Link var="labShare" text="分享给好友，一起领红包" y={524} width={packet.width} fontSize={28} />
    <Mark kind="close" var="btnClose" x={packet.width - 62} y={-14} />
  </scene>
);
