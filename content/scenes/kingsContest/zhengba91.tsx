/*
 * Offers the skills that can go into a slot. The panel at the top has the icon, name and
 * description of one skill, the list below has the candidates, and the button confirms the choice.
 * If there is nothing to change to, the list has a text that says so.
 */
import { cells } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, Html, Sign, Small, Strong } from "#kit";
import { screens } from "./_matches";

/**
 * The tray has 18 free at either side of the list: 560 - 2 * 18 = 524, which is two cells and the
 * gap of 8.
 */
const width = 560;
/**
 * Rows repeat every 106 + 8 = 114, so the list's 398 shows three whole rows and about half of the
 * fourth.
 */
const cell = { width: 258, height: 106 } as const;

/**
 * The tick lies over an empty frame, so an unchosen skill still shows where to tick. boxCheck
 * covers everything from x 98 to the right edge and takes the taps there, while the icon, which
 * ends at 96, keeps its own.
 */
const candidate = (
  <control is={`${screens}.skills.ZhuwangListSkillCell`} {...cell}>
    <Frame kind="row" {...cell} />
    <icon name="imgSkill" x={12} y={11} width={84} height={84} mouse sample={{ resID: "skill_sword_0_7.png" }} />
    <Small name="labName" x={102} y={42} width={104} color={colors.text} sample={{ text: "百步穿杨" }} />
    <picture skin={cells.empty.skin} x={207} y={32} width={42} height={42} />
    <Sign kind="ticked" name="imgCheck" x={204} y={28} width={46} height={40} sample={{ visible: true }} />
    <box name="boxCheck" x={98} width={cell.width - 98} height={cell.height} mouse />
  </control>
);

/** Chooses a skill for a slot. */
export default (
  <Dialog title="选择技能" width={640} height={860}>
    <Frame kind="panel" width={width} height={170}>
      <icon var="imgSkill" x={22} y={32} width={106} height={106} sample={{ resID: "skill_sword_0_7.png" }} />
      <Strong var="labSkillName" x={148} y={20} width={390} sample={{ text: "百步穿杨" }} />
      <Html
        var="htmlDesc"
        x={148}
        y={56}
        width={392}
        height={104}
        fontSize={20}
        sample={{ html: "攻击时有几率对后排敌人造成伤害" }}
      />
    </Frame>
    <Frame kind="tray" width={width} height={430}>
      <list
        var="listSkill"
        nothing="没有可以更换的技能"
        x={18}
        y={16}
        width={2 * cell.width + 8}
        height={398}
        repeatX={2}
        spaceX={8}
        spaceY={8}
        scroll="vertical"
        cell={candidate}
      />
      <Sign kind="more" var="imgArrow" x={258} y={398} visible={false} />
    </Frame>
    <Btn var="btnSave" label="确 定" width={220} />
  </Dialog>
);
