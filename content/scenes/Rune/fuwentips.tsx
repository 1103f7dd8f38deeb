/*
 * Builds a tip from separate boxes on one background, each box with a var of its own so that it
 * can be hidden, filled or moved without the others. The y values are those of a full tip; a
 * hidden box leaves a gap until the ones below it are moved up. Attribute and skill blocks share
 * `caption` and `list`, and end in a box named `padding` that keeps 8 free under the last row.
 */
import { Btn, Html, IconRoom, Mark, OnDark, Sign } from "#kit";
import { attribute, gold, SkillRow } from "../_stones";

/**
 * Shared look and place of the block captions; text, and a var where the caption can change, are
 * added at each use. It ends at 6 + 28 = 34, which leaves 6 above the list.
 */
const caption = { x: 32, y: 6, height: 28, color: gold } as const;
/**
 * Shared place of the lists under a caption. Height is left out because each block sets its own,
 * and the box must follow it: 40 + 52 + 8 = 100 for attributes, 40 + 188 + 8 = 236 for skills. A
 * change of `y` here therefore changes four boxes.
 */
const list = { x: 44, y: 40, width: 470, spaceY: 4, repeatX: 1 } as const;

/** The tip of a divine stone, and of a gem. Its blocks stand one below the other; those with nothing to say are hidden. */
export default (
  <scene width={560} height={1120} pin={{ centerX: 0, centerY: 0 }}>
    <picture name="backGround" skin="ui/baseUI/kuang_tip.png" sizeGrid="30,30,30,30" width={560} height={1120} mouse />
    <box var="boxItem" x={0} y={0} width={560} height={158}>
      <picture var="imgQuality" x={40} y={36} width={106} height={106} />
      <IconRoom var="imgCtn" name="imgCtn" x={40} y={36} />
      <OnDark var="labName" x={166} y={36} fontSize={30} bold sample={{ text: "赤霄神石+12" }} />
      <OnDark var="labType" x={166} y={78} fontSize={20} color="#c5c5c5" sample={{ text: "英雄神石" }} />
      <Sign kind="fight" x={164} y={106} width={34} height={34} />
      <OnDark var="labCPName" x={202} y={108} color={gold} sample={{ text: "评分: " }} />
      <OnDark var="labCP" x={270} y={108} color={gold} bold sample={{ text: "600" }} />
      <Mark kind="close" var="btnClose" x={504} y={-20} />
    </box>
    <box var="boxAttr" x={0} y={170} width={560} height={100}>
      <OnDark {...caption} text="【基础属性】" />
      <list var="listAttr" {...list} height={52} cell={attribute("Others.AttrCell")} />
      <box name="padding" height={8} />
    </box>
    <box var="boxIntenAttr" x={0} y={280} width={560} height={100}>
      <OnDark var="labAttrType" {...caption} text="【强化属性】" />
      <list var="listIntenAttr" {...list} height={52} cell={attribute("attr.AttrCellG")} />
      <box name="padding" height={8} />
    </box>
    <box var="boxAttrs" x={0} y={390} width={560} height={40} visible={false}>
      <OnDark var="labActivation" x={44} y={8} color="#a1a1a1" text="" />
    </box>
    <box var="boxRefineAttr" x={0} y={440} width={560} height={100}>
      <OnDark {...caption} text="【精炼属性】" />
      <list var="listRefine" {...list} height={52} cell={attribute("attr.AttrCellG")} />
      <box name="padding" height={8} />
    </box>
    <box var="boxSkill" x={0} y={550} width={560} height={236}>
      <OnDark var="labSkillType" {...caption} text="【神石技能】" />
      <Mark kind="help" var="btnSkill" x={480} y={-2} />
      <list var="listSkill" {...list} height={188} cell={<SkillRow />} />
      <box name="padding" height={8} />
    </box>
    <box var="boxDesc" x={0} y={800} width={560} height={50}>
      <Html
        var="htmlDesc"
        x={44}
        y={10}
        width={472}
        color="#a1a1a1"
        sample={{ html: "戴在英雄身上，赋予属性与技能。" }}
      />
    </box>
    <box var="boxAct" x={36} y={880} width={560} height={160}>
      <Btn var="btnMelt" label="卸 下" color="green" x={20} y={15} />
      <Btn var="btnAct" label="更 换" color="blue" x={277} y={15} />
      <Btn var="btnCom" label="强 化" x={20} y={91} />
      <Btn var="btnRoll" label="洗 练" color="blue" x={277} y={91} />
    </box>
  </scene>
);
