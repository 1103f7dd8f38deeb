/*
 * Lays out a tip 560 wide: a head with icon, name and power, then blocks for the curio's own
 * attributes, for those of collecting it, for its set and for the buttons. The y values here are
 * the full layout, in which the last block ends at 730 + 170 = 900, the height of the scene. In
 * boxBtn, the group boxUse1 and the single button btnUse take up the same room.
 */
import { Btn, IconRoom, Mark, OnDark, Sign } from "#kit";
import { attribute } from "../_stones";
import { brass, gain } from "./_curios";

/**
 * The common start of the class paths for the head and the button group. The cell of
 * listAttrCollect is instead given the shorter path "Others.AttrCell", as an argument to
 * attribute().
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * Shared by the captions of three blocks. A caption ends at 6 + 28 = 34, so that what follows, at
 * y 40 or 44, stays clear of it.
 */
const caption = { x: 32, y: 6, height: 28, color: brass } as const;
/**
 * Shared by both attribute lists. It has no height, so a list must add its own: 56 and 52 end at
 * 96 and 92, inside blocks 100 high. The width matches the 470 passed to gain(), so change the two
 * together.
 */
const list = { x: 44, y: 40, width: 470, spaceY: 4, repeatX: 1 } as const;

/** The tip of a curio. Its blocks stand one below the other; those with nothing to say are hidden. */
export default (
  <scene width={560} height={900} pin={{ centerX: 0, centerY: 0 }}>
    <picture name="backGround" skin="ui/baseUI/kuang_tip.png" sizeGrid="30,30,30,30" width={560} height={900} mouse />
    <control var="boxItem" is={`${screens}.item.box.ItemInfoBox`} x={0} y={0} width={560} height={158}>
      <IconRoom x={40} y={36} />
      <OnDark var="labName" name="labName" x={166} y={38} fontSize={30} bold sample={{ text: "炎·九州鼎+3" }} />
      <Sign kind="fight" x={164} y={92} width={34} height={34} />
      <OnDark var="labCP" name="labCP" x={202} y={94} color={brass} bold sample={{ text: "400" }} />
      <picture var="imgType" x={452} y={88} width={40} height={40} />
      <Mark kind="close" var="btnClose" x={504} y={-20} />
    </control>
    <box var="boxAttr" x={0} y={170} width={560} height={100}>
      <OnDark {...caption} text="【古董属性】" />
      <list var="listAttr" {...list} height={56} cell={gain(470, true)} />
      <box name="padding" height={8} />
    </box>
    <box var="boxCollect" x={0} y={280} width={560} height={100}>
      <OnDark {...caption} text="【收藏属性】" />
      <list var="listAttrCollect" {...list} height={52} cell={attribute("Others.AttrCell")} />
      <box name="padding" height={8} />
    </box>
    <box var="boxSkill" x={0} y={390} width={560} height={330}>
      <OnDark var="labSuitName" {...caption} sample={{ text: "【逐鹿】" }} />
      <panel var="pDesc" x={44} y={44} width={490} height={270} scroll="vertical">
        <vbox var="boxDesc" width={480} space={8} x={0} y={0} />
      </panel>
    </box>
    <box var="boxBtn" x={0} y={730} width={560} height={170}>
      <control
        is={`${screens}.Others.runtime.BtnBox`}
        var="boxUse1"
        y={10}
        width={270}
        height={150}
        pin={{ centerX: 0 }}
      >
        <Btn var="btnInten" name="btn0" label="强 化" />
        <Btn var="btnRoll" name="btn1" label="洗 炼" color="green" />
        <Btn var="btnRedo" name="btn2" label="分 解" color="blue" />
        <Btn var="btnSet" name="btn3" label="放 入" />
        <Btn var="btnOff" name="btn4" label="卸 下" color="blue" />
      </control>
      <Btn var="btnUse" label="收 藏" x={185} y={30} />
    </box>
  </scene>
);
