/*
 * Lays out a dark tip for one item: icon, name and fight value on top, then base attributes, the
 * effect of strengthening, and the buttons. The four blocks are boxes of their own at y 0, 170,
 * 330 and 660, so each can be handled as a whole. The button block holds two sets in the same
 * spot, one with take off and change, the other with put on and split. As both sets belong to one
 * scene, the buttons they share need different vars, such as btnIntens and btnIntens2.
 */
import { Btn, Html, IconRoom, Mark, OnDark, Sign } from "#kit";
import { attribute, gold } from "../_stones";

/** Where the buttons stand: those that belong together side by side. */
const place = (index: number) => ({ x: 75 + 220 * (index % 2), y: 12 + 80 * Math.floor(index / 2) });
/**
 * Both button sets get this same area, so just one of them should be visible at a time. The
 * function above fills it in two columns by index: 0 gives x 75, y 12, while 3 gives x 75 + 220 =
 * 295 and y 12 + 80 = 92. A fifth button would start at y 172, below the area's height of 170.
 */
const room = { x: 0, y: 0, width: 560, height: 170 } as const;

/** The tip of a treasure, and of a fairy artifact. Its blocks stand one below the other. */
export default (
  <scene width={560} height={860} pin={{ centerX: 0, centerY: 0 }}>
    <picture name="backGround" skin="ui/baseUI/kuang_tip.png" sizeGrid="30,30,30,30" width={560} height={860} mouse />
    <control
      var="boxItem"
      is="gamePlay.proxys.renderImpl.sysImple.Managers.item.box.ItemInfoBox"
      x={0}
      y={0}
      width={560}
      height={158}
    >
      <IconRoom x={40} y={36} />
      <OnDark name="name" x={166} y={36} fontSize={30} bold sample={{ text: "斩仙飞剑" }} />
      <OnDark var="labIntens" x={310} y={36} fontSize={30} bold sample={{ text: "+3" }} />
      <OnDark var="labOnlyID" x={380} y={78} fontSize={18} color="#a1a1a1" text="" />
      <OnDark var="labType" x={166} y={78} fontSize={20} color="#c5c5c5" sample={{ text: "风系" }} />
      <Sign kind="fight" x={164} y={106} width={34} height={34} />
      <OnDark var="labCP" x={202} y={108} color={gold} bold sample={{ text: "1600" }} />
      <Mark kind="close" var="btnClose" x={504} y={-20} />
    </control>
    <box var="boxBaseAttr" x={0} y={170} width={560} height={150}>
      <OnDark text="【基础属性】" x={32} y={6} color={gold} />
      <OnDark var="labAddAttr" x={176} y={8} fontSize={20} color="#fa5050" text="" />
      <list
        var="listBaseAttr"
        x={44}
        y={40}
        width={470}
        height={108}
        repeatX={1}
        spaceY={4}
        cell={attribute("Others.AttrCell")}
      />
      <box name="padding" height={8} />
    </box>
    <box var="boxEff" x={0} y={330} width={560} height={320}>
      <OnDark text="【强化效果】" x={32} y={12} color={gold} />
      <OnDark var="labEff" x={176} y={14} fontSize={20} color="#c5c5c5" sample={{ text: "已激活" }} />
      <Html var="htmlEff" x={44} y={46} width={472} color="#c5c5c5" html="" />
      <vbox var="boxDesc2" x={44} y={48} width={472} height={30} space={4} />
      <box name="padding" height={10} />
    </box>
    <box var="boxBtn" x={0} y={660} width={560} height={177}>
      <box var="boxUse1" {...room}>
        <Btn var="btnIntens" label="强 化" {...place(0)} />
        <Btn var="btnOff" label="卸 下" color="green" {...place(1)} />
        <Btn var="btnChange" label="更 换" color="blue" {...place(2)} />
        <Btn var="btnRedo" label="重 铸" color="blue" {...place(3)} />
      </box>
      <box var="boxUse2" {...room}>
        <Btn var="btnOn" label="佩 戴" color="green" {...place(0)} />
        <Btn var="btnIntens2" label="强 化" {...place(1)} />
        <Btn var="btnResolve" label="分 解" color="blue" {...place(2)} />
        <Btn var="btnRedo2" label="重 铸" color="blue" {...place(3)} />
      </box>
    </box>
  </scene>
);
