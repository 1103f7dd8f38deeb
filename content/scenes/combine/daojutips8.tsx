/*
 * Lays out a tall panel, 560 by 1000, as a column of blocks over one background: the item's head,
 * then attributes, gem, gem skill, suit, description, the awake button and a box of nine buttons.
 * The blocks start at y 0, 170, 280, 390, 510, 660, 740 and 830, which are plain numbers, so a
 * block made higher here does not push down those after it. The rows of the three lists are
 * declared first as cells and passed in by value. `boxAwake` is hidden from the start, and the
 * nine buttons have no x or y here.
 */
import { colors } from "#builder/art/palette";
import { Btn, Html, IconRoom, Mark, OnDark, RedDot, Sign } from "#kit";

/**
 * Prefix of the dotted paths given to `is`: with ".item.box.ItemInfoBox" added it names the class
 * of the head. A change here moves all four bindings of this scene at once.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/**
 * Row of both the base list and the gem list, so a change shows in both. Its columns start at 0,
 * 70 and 130, which leaves 70 for the name and 60 for the value before the bonus begins. With the
 * lists' gap of 8, rows follow each other every 32.
 */
const attribute = (
  <control is={`${screens}.attr.AttrCellE`} width={470} height={24}>
    <OnDark name="labName" sample={{ text: "攻击:" }} />
    <OnDark name="labAttr" x={70} sample={{ text: "300" }} />
    <OnDark name="markAttr" x={130} fontSize={20} sample={{ text: "(+30 火系加成)" }} />
  </control>
);

/**
 * Row of the suit list. It is a plain box without `is`, unlike the row above, so no class is named
 * for it. Three rows fill the list exactly: 3 × 24 + 2 × 8 = 88, its height.
 */
const stage = (
  <box width={470} height={24}>
    <Sign kind="point" name="imgDot" x={2} y={6} />
    <OnDark name="labName" x={26} sample={{ text: "【2件】" }} />
    <OnDark name="labAttr" x={120} sample={{ text: "攻击 200" }} />
  </box>
);

/** The tip of equipment. Its blocks stand one below the other, and those that have nothing to say are hidden. */
export default (
  <scene width={560} height={1000} pin={{ centerX: 0, centerY: 0 }}>
    <picture name="backGround" skin="ui/baseUI/kuang_tip.png" sizeGrid="30,30,30,30" width={560} height={1000} mouse />
    <control var="boxItem" is={`${screens}.item.box.ItemInfoBox`} x={0} y={0} width={560} height={158}>
      <IconRoom x={40} y={36} />
      <OnDark var="labName" name="name" x={166} y={36} fontSize={30} bold sample={{ text: "赤焰宝剑" }} />
      <OnDark var="labType" x={166} y={78} fontSize={20} color="#c5c5c5" sample={{ text: "武器" }} />
      <Sign kind="fight" x={164} y={106} width={34} height={34} />
      <OnDark var="labCP" x={202} y={108} color={colors.gold} bold sample={{ text: "1580" }} />
      <Mark kind="close" var="btnClose" x={504} y={-20} />
    </control>
    <box var="boxBaseAttr" x={0} y={170} width={560} height={90}>
      <OnDark var="labAttrTitle" x={32} y={6} color={colors.gold} text="【基础属性】" />
      <list var="listBaseAttr" x={44} y={40} width={470} height={54} spaceY={8} cell={attribute} />
      <box name="padding" height={8} />
    </box>
    <box var="boxGemAttr" x={0} y={280} width={560} height={90}>
      <OnDark var="labGemName" x={32} y={12} height={28} color={colors.gold} sample={{ text: "【红玛瑙·七】" }} />
      <list var="listGemAttr" x={44} y={46} width={470} height={54} spaceY={8} cell={attribute} />
      <box name="padding" height={8} />
    </box>
    <box var="boxGemSkill" x={0} y={390} width={560} height={110}>
      <icon var="imgSkill" x={44} y={16} width={84} height={84} mouse />
      <OnDark var="labSkillName" x={144} y={16} sample={{ text: "烈焰焚城 3级" }} />
      <Html var="htmlSkillDesc" x={144} y={48} width={370} color="#c5c5c5" sample={{ html: "攻击时有机会灼烧敌人" }} />
    </box>
    <box var="boxSuit" x={0} y={510} width={560} height={140}>
      <OnDark var="labSuit" x={32} y={12} color={colors.gold} sample={{ text: "【赤焰套装】" }} />
      <list var="listSuitAttr" x={44} y={48} width={470} height={88} spaceY={8} cell={stage} />
      <box name="padding" height={8} />
    </box>
    <box var="boxDesc" x={0} y={660} width={560} height={60}>
      <Html
        var="htmlDesc2"
        x={44}
        y={16}
        width={472}
        color={colors.pale}
        sample={{ html: "炉火千日方成，触手犹有余温。" }}
      />
    </box>
    <box var="boxAwake" x={0} y={740} width={560} height={86} visible={false}>
      <Btn var="btnAwakeChange" label="更 换" x={185} y={12} />
    </box>
    <control
      var="boxBtn"
      is={`${screens}.Others.runtime.BtnBox`}
      x={140}
      y={830}
      width={270}
      height={162}
      pin={{ centerX: 0 }}
    >
      <Btn var="btnSell" name="btn0" label="出 售" color="green" />
      <Btn var="btnOff" name="btn1" label="卸 下" color="green" />
      <Btn var="btnChange" name="btn2" label="更 换" color="blue" />
      <Btn var="btnCom" name="btn3" label="镶 嵌" />
      <Btn var="btnInlay" name="btn4" label="镶 嵌">
        <RedDot var="imgTipInlay" x={166} y={-4} />
      </Btn>
      <Btn var="btnAwake" name="btn5" label="觉 醒">
        <RedDot var="imgTipAwake" x={166} y={-4} />
      </Btn>
      <Btn var="btnMark" name="btn6" label="铭 刻" color="blue">
        <RedDot var="imgTipMark" x={166} y={-4} />
      </Btn>
      <Btn var="btnRedo" name="btn7" label="重 铸" color="blue" />
      <Btn var="btnOn" name="btn8" label="穿 戴" />
    </control>
  </scene>
);
