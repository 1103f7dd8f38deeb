/*
 * Sets two halves side by side, each with its attributes above its skills, so one look compares
 * the whole stone without tabs. Places inside the halves are the same, and box2 lies 300 to the
 * right of box1. The two empty frames come before listSkill2, so rolled skills are drawn over
 * them, and labAttrNil lies where the new attributes appear. Costs and the buttons to roll and to
 * save follow below.
 */
import type { Common } from "#builder/scenes/elements";
import { Btn, Dialog, IconRoom, Mark, Small, Strong } from "#kit";
import { Half, RollCosts, StoneAttr, StoneSkills } from "../_stones";

/**
 * Rows are tighter than in the dialog with tabs, because the skills start at 164 in the same half.
 * Three rows take 3 * 27 + 2 * 2 = 85 of 86, and the list, placed at 64, ends at 150.
 */
const Attrs = (props: Common) => (
  <list
    repeatX={1}
    spaceY={2}
    width={246}
    height={86}
    {...props}
    cell={
      <control is="gamePlay.proxys.renderImpl.sysImple.Managers.Others.AttrCell" width={246} height={27}>
        <Small name="labName" sample={{ text: "攻击:" }} />
        <Strong name="labAttr" x={60} fontSize={20} sample={{ text: "60" }} />
      </control>
    }
  />
);

/** Re-rolls everything that a divine stone has. */
export default (
  <Dialog title="神石洗练" height={960} padding={0}>
    <picture var="imgBg" width={1} height={1} visible={false} />
    <IconRoom var="imgIcon" name="imgIcon" x={40} y={112} />
    <Strong var="labName" x={164} y={146} fontSize={28} sample={{ text: "赤霄神石" }} />
    <Mark kind="help" var="btnTip" x={566} y={112} />
    <list var="listCur" width={1} height={1} visible={false} cell={<StoneAttr />} />
    <box var="box1" x={30} y={232} width={290} height={420}>
      <Half title="当 前" height={420} />
      <Attrs var="listAttr1" x={20} y={64} />
      <StoneSkills var="listSkill1" x={12} y={164} />
    </box>
    <box var="box2" x={330} y={232} width={290} height={420}>
      <Half title="洗 练 后" height={420} />
      <Attrs var="listAttr2" x={20} y={64} />
      <Small var="labAttrNil" text="洗练后显示新的属性" x={20} y={90} width={250} align="center" />
      <picture var="imgNull1" skin="ui/baseUI/kuang_bskong.png" x={12} y={164} width={106} height={106} />
      <picture var="imgNull2" skin="ui/baseUI/kuang_bskong.png" x={12} y={282} width={106} height={106} />
      <StoneSkills var="listSkill2" x={12} y={164} />
    </box>
    <RollCosts x={36} y={668} />
    <hbox var="boxBottom" y={838} height={68} space={40} pin={{ centerX: 0 }}>
      <Btn var="btnRoll" label="洗 练" />
      <Btn var="btnSave" label="保 存" color="green" />
    </hbox>
  </Dialog>
);
