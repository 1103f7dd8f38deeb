import { Frame, Heading, Html, Small, Strong, Text } from "#kit";

/** The tip of a skill. Its blocks stand one below the other, and those that have nothing to say are hidden. */
export default (
  <scene width={560} height={640} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" name="backGround" width={560} height={640} mouse />
    <box var="boxItem" x={0} y={0} width={560} height={170}>
      <box var="imgCtn" x={44} y={44} width={106} height={106} />
      <Strong var="labName" x={170} y={54} fontSize={30} sample={{ text: "烈焰焚城" }} />
      <Text var="labLev" x={306} y={60} sample={{ text: "3级" }} />
      <Small var="labType" x={170} y={104} sample={{ text: "主动技能" }} />
    </box>
    <box var="boxDesc" x={0} y={180} width={560} height={70}>
      <Html
        var="htmlDesc"
        x={44}
        y={6}
        width={472}
        sample={{ html: "对敌方全体造成<span color='#bc3131'>180%</span>攻击的伤害，并有一半机会使其灼烧两回合。" }}
      />
    </box>
    <box var="boxBuff" x={0} y={260} width={560} height={250}>
      <Heading title="附加状态" x={120} y={10} />
      <panel var="pBuff" x={44} y={60} width={472} height={190} scroll="vertical">
        <vbox var="bBuff" x={0} y={0} width={472} align="start" />
      </panel>
    </box>
    <box var="boxUp" x={0} y={520} width={560} height={60}>
      <Html var="htmlUp" x={44} y={12} width={472} sample={{ html: "英雄达到五星后提升至4级" }} />
    </box>
    <box x={0} y={590} width={560} height={20} />
  </scene>
);
