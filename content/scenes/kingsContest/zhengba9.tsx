/*
 * Lets the player choose skills for the heroes of his three teams. A tab picks the team, the upper
 * strip shows its six heroes, and the lower list shows the skill slots, two in a row. The tabs
 * start at -1, which is none of them, so a team has to be chosen before there is anything to show.
 * The buttons below go back, lead to the pages of skills, or confirm.
 */
import { cells } from "#builder/art/names";
import { Btn, Dialog, Frame, HeroCell, heroCell, Sign, Small, Strong, Tabs } from "#kit";
import { screens } from "./_matches";

/**
 * The tabs' choice depends on it: three tabs with two gaps of 6 leave (660 - 12) / 3 = 216 for
 * each.
 */
const width = 660;
/**
 * Fits six heroes into the tray. With 17 free at either side 626 remain, so the strip may be 626 /
 * 0.78, about 802, wide before scaling.
 */
const scale = 0.78;
/**
 * Two slots and their gap are 2 * 318 + 6 = 642, which leaves 9 at either side of the tray. Four
 * rows fill the list exactly: 4 * 142 + 3 * 10 = 598.
 */
const slot = { width: 318, height: 142 } as const;

/**
 * The card takes no mouse itself, so that taps reach the control around it. The mark of the chosen
 * hero is hidden at first and reaches 3 beyond the card's corner.
 */
const hero = (
  <control is={`${screens}.skills.ZhuwangCardSkillCell`} {...heroCell} mouse>
    <HeroCell name="card" signs={null} mouseEnabled={false}>
      <picture name="imgConvert" {...cells.selected} x={-3} y={-3} width={133} height={133} visible={false} />
    </HeroCell>
  </control>
);

/**
 * The empty, add and locked pictures share the place of the skill's icon and start hidden, so the
 * state of the slot decides which is shown. The icon comes later and lies in front; it takes the
 * mouse as imgAdd does, and must be hidden for taps to reach imgAdd.
 */
const skill = (
  <control is={`${screens}.skills.ZhuwangSkillCell`} {...slot}>
    <Frame kind="row" {...slot} />
    <picture name="imgEmpty" {...cells.empty} x={14} y={18} visible={false} />
    <picture name="imgAdd" {...cells.add} x={14} y={18} mouse visible={false} />
    <picture name="imgOpen" {...cells.locked} x={14} y={18} visible={false} />
    <icon name="imgSkill" x={14} y={18} width={106} height={106} mouse sample={{ resID: "skill_sword_0_7.png" }} />
    <Strong name="labName" x={130} y={18} width={180} fontSize={20} sample={{ text: "百步穿杨(神石1)" }} />
    <Small name="labCondition" x={130} y={48} width={184} fontSize={16} sample={{ text: "开启条件：校尉四阶" }} />
    <Btn name="btnChange" label="更换" color="red" size="small" x={130} y={78} width={150} height={50} />
  </control>
);

/** The skills that the player's heroes have in the contest of kings. */
export default (
  <Dialog title="技能选择" width={730} height={1070} padding={[98, 35, 0]}>
    <Tabs
      var="tabTeams"
      width={width}
      height={58}
      gap={6}
      selectedIndex={-1}
      words={["队伍一", "队伍二", "队伍三"]}
      choice={216}
    />
    <Frame kind="tray" width={width} height={122}>
      <list
        var="listCard"
        x={17}
        y={11}
        width={6 * heroCell.width + 5 * 8}
        height={heroCell.height}
        scale={scale}
        repeatX={6}
        repeatY={1}
        spaceX={8}
        cell={hero}
      />
    </Frame>
    <Frame kind="tray" width={width} height={622}>
      <list
        var="listCardSkill"
        nothing="还没有学会技能"
        x={9}
        y={12}
        width={2 * slot.width + 6}
        height={598}
        repeatX={2}
        spaceX={6}
        spaceY={10}
        scroll="vertical"
        cell={skill}
      />
      <Sign kind="more" var="imgArrow" x={308} y={590} visible={false} />
    </Frame>
    <row gap={20} height={68}>
      <Btn var="btnFanhui" label="返 回" color="green" width={180} />
      <Btn var="btnPrefab" label="技能页" color="blue" width={180} />
      <Btn var="btnSave" label="确 定" width={220} />
    </row>
  </Dialog>
);
