/*
 * Lays out a tip as four blocks: the heading with icon and names, the attributes, the skills and
 * the buttons. The blocks have starting positions from top to bottom, and the middle two share the
 * caption and list settings below, so their text lines up. The four buttons get no coordinates
 * here; they carry the names btn0 to btn3 inside their BtnBox as well as vars of their own.
 */
import { Btn, IconRoom, Mark, OnDark, Sign } from "#kit";
import { attribute, gold, SkillRow } from "../_stones";

/**
 * Spread into the captions of both middle blocks; it ends at 6 + 28 = 34, above the lists that
 * start at 40.
 */
const caption = { x: 32, y: 6, height: 28, color: gold } as const;
/**
 * One column, with the height left to the user of it. A block's height is 40 plus the list plus 8
 * of padding: 100 for a list of 52, 140 for one of 92.
 */
const list = { x: 44, y: 40, width: 470, spaceY: 4, repeatX: 1 } as const;

/** The tip of an inscription. Its blocks stand one below the other; those with nothing to say are hidden. */
export default (
  <scene width={560} height={640} pin={{ centerX: 0, centerY: 0 }}>
    <picture name="backGround" skin="ui/baseUI/kuang_tip.png" sizeGrid="30,30,30,30" width={560} height={640} mouse />
    <box var="boxItem" x={0} y={0} width={560} height={158}>
      <IconRoom var="imgCtn" name="imgCtn" x={40} y={36} />
      <icon var="imgIcon" x={48} y={44} width={90} height={90} sample={{ resID: "stele_7834_1.png" }} />
      <OnDark var="labName" x={166} y={36} fontSize={30} bold sample={{ text: "势如破竹.3级" }} />
      <OnDark var="labType" x={166} y={78} fontSize={20} color="#c5c5c5" sample={{ text: "铭文·筋" }} />
      <Sign kind="fight" x={164} y={106} width={34} height={34} />
      <OnDark var="labCPName" x={202} y={108} color={gold} text="评分: " />
      <OnDark var="labCP" x={270} y={108} color={gold} bold sample={{ text: "60" }} />
      <Mark kind="close" var="btnClose" x={504} y={-20} />
    </box>
    <box var="boxAttr" x={0} y={170} width={560} height={100}>
      <OnDark {...caption} text="【铭文属性】" />
      <list var="listAttr" {...list} height={52} cell={attribute("Others.AttrCell")} />
      <box name="padding" height={8} />
    </box>
    <box var="boxSkill" x={0} y={280} width={560} height={140}>
      <OnDark var="labSkillType" {...caption} text="【铭文技能】" />
      <list var="listSkill" {...list} height={92} cell={<SkillRow />} />
      <box name="padding" height={8} />
    </box>
    <control
      is="gamePlay.proxys.renderImpl.sysImple.Managers.Others.runtime.BtnBox"
      var="boxAct"
      x={145}
      y={430}
      width={270}
      height={170}
      pin={{ centerX: 0 }}
    >
      <Btn var="btnAct" name="btn0" label="分 解" color="blue" />
      <Btn var="btnUP" name="btn1" label="提 升" />
      <Btn var="btnTake" name="btn2" label="更 换" color="green" />
      <Btn var="btnDrop" name="btn3" label="卸 下" color="blue" />
    </control>
  </scene>
);
