import { Frame, GetWay, Strong } from "#kit";

/** What the player lacks, and where he gets it. */
export default (
  <scene width={560} height={560} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" name="backGround" width={560} height={560} mouse />
    <box var="boxItem" x={0} y={0} width={560} height={214}>
      <Strong var="labTitle" x={44} y={36} width={472} align="center" fontSize={30} sample={{ text: "英雄背包" }} />
      <box var="imgCtn" x={44} y={92} width={106} height={106} />
      <Strong var="labName" x={170} y={124} fontSize={30} sample={{ text: "慕容雪" }} />
    </box>
    <box var="boxGetWay" x={0} y={220} width={560} height={300}>
      <list var="listGetWay" x={44} y={6} width={472} height={294} spaceY={4} cell={<GetWay width={472} />} />
    </box>
  </scene>
);
