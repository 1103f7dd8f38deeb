import { marks, money } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Frame, Html, Ribbon, Strong, Text } from "#kit";

/** What is so now, and what will be. */
const change = (
  <box width={480} height={30}>
    <picture name="icon" x={8} y={1} width={28} height={28} />
    <Text name="name" x={46} y={1} sample={{ text: "等级上限" }} />
    <Strong name="now" x={180} y={1} width={110} align="right" sample={{ text: "1258000" }} />
    <picture {...marks.up} x={336} y={2} rotation={90} width={24} height={26} />
    <Strong name="next" x={346} y={1} width={124} align="right" color={colors.good} sample={{ text: "1358000" }} />
  </box>
);

/** A hero's next rank. With a new skill the window is higher; the manager fits it. */
export default (
  <scene width={600} height={700} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" var="imgBg" x={0} y={0} width={600} height={725} mouse />
    <Ribbon title="英雄进阶" x={90} y={-34} />
    <Frame kind="tray" x={48} y={62} width={504} height={286}>
      <list var="listAttr1" x={12} y={10} width={480} height={30} repeatY={1} cell={change} />
      <picture skin="ui/baseUI/img_line.png" sizeGrid="0,50,0,50" x={20} y={43} width={464} height={6} />
      <list
        var="listAttr2"
        x={12}
        y={54}
        width={480}
        height={222}
        repeatX={1}
        spaceY={2}
        scroll="vertical"
        cell={change}
      />
    </Frame>
    <control
      is="gamePlay.proxys.renderImpl.sysImple.Managers.grid.SkillGrid"
      var="boxSkill"
      x={48}
      y={370}
      width={504}
      height={170}
    >
      <Frame kind="tray" x={0} y={0} width={504} height={170} />
      <Text text="新技能" y={14} width={504} align="center" />
      <picture skin="ui/baseUI/icon4.png" x={146} y={48} width={106} height={106} />
      <icon name="icon" x={155} y={56} width={88} height={88} mouse sample={{ resID: "1001012.png" }} />
      <Strong name="name" x={276} y={84} fontSize={28} sample={{ text: "烈火燎原" }} />
    </control>
    <box var="boxOper" x={0} y={560} width={600} height={140}>
      <picture var="imgCost1" {...money.coin} x={92} y={-4} width={38} height={38} />
      <Html var="htmlCost1" x={138} y={2} width={180} wordWrap={false} sample={{ html: "1234万/5万" }} />
      <picture var="imgCost2" skin="icon/702101.png" x={336} y={-6} width={42} height={42} />
      <Html var="htmlCost2" x={386} y={2} width={160} wordWrap={false} sample={{ html: "120/50" }} />
      <Btn var="btnUp" label="进 阶" size="wide" x={165} y={46} />
    </box>
  </scene>
);
