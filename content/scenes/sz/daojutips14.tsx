/*
 * Lays out a tip window of 560 by 820 for one piece of gear: a header, its attributes, its skill
 * and a group of six buttons. The tree attaches no handlers, so the elements are told apart by
 * their var and name. The blocks have fixed places with gaps of 12, 10 and 10, so a block that
 * grows needs the y of those below it moved too: boxAttr ends at 170 + 110 = 280, and boxSkill
 * starts at 290.
 */
import { Btn, Html, IconRoom, Mark, OnDark, RedDot, Sign } from "#kit";
import { gold } from "../_stones";

/**
 * Shared start of the dotted class paths given to the is props; the cell, the header and the
 * button box add their own endings. These are plain strings, so they don't follow by themselves
 * when a class is renamed.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/**
 * Pattern for one row of listAttr, as wide as the list itself. Its children carry a name and no
 * var because one cell stands for many rows. The dot is centred in the height, 6 + 12 + 6 = 24,
 * and the label has 70 pixels before the value begins at 90.
 */
const attribute = (
  <control is={`${screens}.Others.AttrCell`} width={470} height={24}>
    <picture name="dot" skin="ui/baseUI/img_biaoji1.png" x={0} y={6} width={12} height={12} />
    <OnDark name="labName" x={20} sample={{ text: "攻击:" }} />
    <OnDark name="labAttr" x={90} sample={{ text: "585" }} />
  </control>
);

/** The tip of divine gear. Its blocks stand one below the other. */
export default (
  <scene width={560} height={820} pin={{ centerX: 0, centerY: 0 }}>
    <picture name="backGround" skin="ui/baseUI/kuang_tip.png" sizeGrid="30,30,30,30" width={560} height={820} mouse />
    <control var="boxItem" is={`${screens}.item.box.ItemInfoBox`} x={0} y={0} width={560} height={158}>
      <IconRoom x={40} y={36} />
      <OnDark var="labName" name="name" x={166} y={36} fontSize={30} bold sample={{ text: "乾坤护腕+3" }} />
      <OnDark var="labType" x={166} y={78} fontSize={20} color="#c5c5c5" sample={{ text: "神装" }} />
      <Sign kind="fight" x={164} y={106} width={34} height={34} />
      <OnDark var="labCP" x={202} y={108} color={gold} bold sample={{ text: "1170" }} />
      <Mark kind="close" var="btnClose" x={504} y={-20} />
    </control>
    <box var="boxAttr" x={0} y={170} width={560} height={110}>
      <OnDark text="【神装属性】" x={32} y={6} color={gold} />
      <list var="listAttr" x={44} y={42} width={470} height={52} repeatX={1} spaceY={6} cell={attribute} />
      <box name="padding" height={8} />
    </box>
    <box var="boxSkill" x={0} y={290} width={560} height={150}>
      <OnDark text="【神装技能】" x={32} y={10} color={gold} />
      <Mark kind="search" var="btnSkill" x={470} y={0} />
      <icon var="imgSkill" x={44} y={50} width={84} height={84} sample={{ resID: "skill_sword_0_7.png" }} />
      <OnDark var="labSkillName" x={144} y={50} sample={{ text: "破军 2级" }} />
      <Html
        var="htmlSkillDesc"
        x={144}
        y={82}
        width={370}
        color="#c5c5c5"
        sample={{ html: "永久生效：攻击提高2.6%。" }}
      />
      <box name="padding" height={8} />
    </box>
    <box var="boxBtn" x={0} y={450} width={560} height={260}>
      <control
        var="boxUse1"
        is={`${screens}.Others.runtime.BtnBox`}
        y={12}
        width={270}
        height={240}
        pin={{ centerX: 0 }}
      >
        <Btn var="btnInten" name="btn0" label="强 化">
          <RedDot var="imgTipIntens" x={166} y={-4} />
        </Btn>
        <Btn var="btnOff" name="btn1" label="卸 下" color="green" />
        <Btn var="btnRoll" name="btn2" label="更 换" color="blue">
          <RedDot var="imgTipRpl" x={166} y={-4} />
        </Btn>
        <Btn var="btnRedo" name="btn3" label="重 铸" color="blue" />
        <Btn var="btnMelt" name="btn4" label="熔 炼" color="green" />
        <Btn var="btnRise" name="btn5" label="突 破" />
      </control>
    </box>
  </scene>
);
