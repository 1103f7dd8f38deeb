import { ascension } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Frame, Heading, Html, OnDark, Strong, Text } from "#kit";

/** The tip of a layer of a realm. Its blocks stand one below the other, and those that have nothing to say are hidden. */
export default (
  <scene width={560} height={640} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" name="backGround" width={560} height={640} mouse />
    <box var="boxItem" x={0} y={0} width={560} height={150}>
      <picture {...ascension.sky} x={28} y={28} width={504} height={116} sizeGrid="20,40,20,40" />
      <picture {...ascension.seat} x={52} y={43} />
      <icon var="imgSkill" x={70} y={59} width={48} height={48} sample={{ resID: "skill_flame_0_109001.png" }} />
      <box var="imgCtn" x={54} y={43} width={80} height={80} />
      <OnDark var="labName" x={156} y={66} fontSize={30} color={colors.gold} sample={{ text: "灵动境·三重天" }} />
    </box>
    <box var="boxDesc" x={0} y={150} width={560} height={150}>
      <list
        var="listAttrs"
        x={54}
        y={16}
        width={452}
        height={112}
        repeatX={1}
        spaceY={8}
        cell={
          <box width={452} height={24}>
            <Text name="name" height={24} valign="middle" sample={{ text: "生命成长" }} />
            <Strong name="value" x={160} height={24} valign="middle" color={colors.good} sample={{ text: "+3%" }} />
          </box>
        }
      />
    </box>
    <box var="boxBuff" x={0} y={310} width={560} height={150}>
      <Heading title="仙术状态" x={120} y={4} />
      <control
        is="gamePlay.proxys.renderImpl.sysImple.Managers.Others.runtime.BuffBox"
        var="boxBuff1"
        x={54}
        y={54}
        width={452}
        height={90}
      >
        <icon name="icon" y={2} width={56} height={56} sample={{ resID: "buff900002.png" }} />
        <Strong name="name" x={72} y={2} sample={{ text: "【焚天】" }} />
        <Html name="desc" x={80} y={34} width={372} sample={{ html: "攻击提高25%，暴击提高10%" }} />
      </control>
    </box>
    <box var="boxCondi" x={0} y={470} width={560} height={90}>
      <Html
        var="htmlCondi"
        x={54}
        y={20}
        width={452}
        sample={{ html: "突破条件：灵元*40，山河玺印/星辰玺印/日月玺印*20" }}
      />
    </box>
    <box x={0} y={590} width={560} height={20} />
  </scene>
);
