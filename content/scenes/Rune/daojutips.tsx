import { Btn, Frame, Heading, Html, IconRoom, Mark, Small, Strong, Text } from "#kit";
import { SkillRow } from "../_stones";

/** The tip of an item. Its blocks stand one below the other, and those that have nothing to say are hidden. */
export default (
  <scene width={560} height={600} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" name="backGround" width={560} height={600} mouse />
    <control
      var="boxItem"
      is="gamePlay.proxys.renderImpl.sysImple.Managers.item.box.ItemInfoBox"
      x={0}
      y={0}
      width={560}
      height={230}
    >
      <IconRoom x={44} y={44} />
      <Strong var="labName" name="name" x={170} y={42} fontSize={30} sample={{ text: "玄铁重剑" }} />
      <Small var="labType" x={170} y={84} sample={{ text: "兵器" }} />
      <picture var="imgLimit" skin="ui/baseUI/tx_xian.png" x={270} y={80} visible={false} />
      <Small var="labTime" x={336} y={84} color="#bc3131" sample={{ text: "2天5小时" }} />
      <Text name="num" x={170} y={118} sample={{ text: "拥有12个" }} />
      <Text name="req" x={330} y={118} text="需要等级" />
      <Text name="reqLev" x={436} y={118} sample={{ text: "30" }} />
      <Html name="desc" x={44} y={170} width={472} sample={{ html: "以千年玄铁锻造，沉重无比，寻常人难以挥动。" }} />
      <Mark kind="close" var="btnClose" x={498} y={-14} />
    </control>
    <box var="boxTime" x={0} y={240} width={560} height={40}>
      <Small x={44} y={8} text="有效期至" />
      <Small var="labTime2" x={136} y={8} sample={{ text: "2031-5-6 12:00:00" }} />
    </box>
    <box var="boxSkill" x={0} y={290} width={560} height={130} visible={false}>
      <Heading title="技能" var="labSkillType" x={120} y={0} />
      <Mark kind="help" var="btnSkill" x={470} y={0} />
      <list
        var="listSkill"
        x={44}
        y={52}
        width={470}
        height={92}
        repeatX={1}
        spaceY={24}
        scroll=""
        cell={<SkillRow plate />}
      />
    </box>
    <box var="boxGetWay" x={0} y={430} width={560} height={64}>
      <Btn var="btnGetWay" label="获取途径" color="blue" size="small" x={218} y={8} />
    </box>
    <box var="boxUse" x={0} y={500} width={560} height={86}>
      <box var="boxUse1" width={452} height={61} pin={{ centerX: 0, top: 8 }}>
        <Btn var="btnMelt" label="熔炼" color="green" x={-5} y={-5} />
        <Btn var="btnVault" label="存放" color="blue" x={261} y={-5} />
        <Btn var="btnUse" label="使用" x={261} y={82} />
      </box>
    </box>
  </scene>
);
