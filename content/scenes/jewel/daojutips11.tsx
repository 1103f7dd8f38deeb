import { Btn, Frame, Html, IconRoom, Mark, Small, Strong, Text } from "#kit";

/** The tip of souls, of which treasures are made. */
export default (
  <scene width={560} height={340} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" name="backGround" width={560} height={340} mouse />
    <control
      var="boxItem"
      is="gamePlay.proxys.renderImpl.sysImple.Managers.item.box.ItemInfoBox"
      x={0}
      y={0}
      width={560}
      height={220}
    >
      <IconRoom x={44} y={44} />
      <Strong name="name" x={170} y={42} fontSize={30} sample={{ text: "英魂" }} />
      <Small var="labType" x={170} y={84} sample={{ text: "英魂" }} />
      <Text name="num" x={170} y={118} sample={{ text: "拥有60个" }} />
      <Html name="desc" x={44} y={170} width={472} sample={{ html: "英雄消散后留下的魂魄，可炼成异宝。" }} />
      <Btn var="btnGetWay" label="获取途径" color="blue" size="small" x={386} y={104} />
      <Mark kind="close" var="btnClose" x={498} y={-14} />
    </control>
    <box var="boxUse" x={0} y={224} width={560} height={90}>
      <box var="boxUse1" y={6} width={400} height={80} pin={{ centerX: 0 }}>
        <Btn var="btnResolve" label="分 解" color="green" x={0} />
        <Btn var="btnComb" label="合 成" x={210} />
      </box>
    </box>
  </scene>
);
