import { Btn, Frame, Html, IconRoom, Mark, Small, Strong, Text } from "#kit";

/** The tip of a hero fragment. Its blocks stand one below the other, and those that have nothing to say are hidden. */
export default (
  <scene width={560} height={390} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" name="backGround" width={560} height={390} mouse />
    <control
      var="boxItem"
      is="gamePlay.proxys.renderImpl.sysImple.Managers.item.box.ItemInfoBox"
      x={0}
      y={0}
      width={560}
      height={220}
    >
      <IconRoom x={44} y={44} />
      <Strong var="labName" name="name" x={170} y={42} fontSize={30} sample={{ text: "赵子龙碎片" }} />
      <Small var="labType" x={170} y={84} sample={{ text: "英雄碎片" }} />
      <Text name="num" x={170} y={118} sample={{ text: "拥有12个" }} />
      <Html name="desc" x={44} y={170} width={472} sample={{ html: "集齐50个即可合成五星英雄赵子龙。" }} />
      <Mark kind="search" var="btnDetail" x={458} y={92} />
      <Mark kind="close" var="btnClose" x={498} y={-14} />
    </control>
    <box var="boxBtn" x={0} y={224} width={560} height={146}>
      <Btn var="btnWay" label="获取途径" color="blue" size="small" x={218} y={8} />
      <box var="boxUse1" y={106} width={251} height={68} pin={{ centerX: 0 }}>
        <Btn var="btnMelt" label="熔炼" color="green" x={-94} y={-34} />
        <Btn var="btnComp" label="合成" x={156} y={-34} />
      </box>
    </box>
  </scene>
);
