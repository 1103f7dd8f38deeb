/*
 * Edits ready-made pages of skills. A tab picks one of five pages, whose name stands below it
 * beside a button to rename it, and the list shows the skill in each slot of that page. No tab is
 * chosen at the start, since -1 is none of them. Changes are made slot by slot and saved with the
 * button at the bottom.
 */
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, Small, Strong, Tabs } from "#kit";
import { screens } from "./_matches";

/**
 * Five tabs with four gaps of 6 share it: (640 - 24) / 5 = 123.2, hence their choice of 123.
 */
const width = 640;
/**
 * Two slots and a gap are 2 * 306 + 8 = 620, with 10 free at either side. Four rows need 4 * 132 +
 * 3 * 8 = 552, the whole height of the list. It is not set to scroll, so eight slots are what a
 * page has room for.
 */
const slot = { width: 306, height: 132 } as const;

/**
 * labSlot tells which slot the skill belongs to, as the place in the list alone does not say it.
 */
const skill = (
  <control is={`${screens}.skills.ZhuwangDefaultCell`} {...slot}>
    <Frame kind="row" {...slot} />
    <icon name="imgSkill" x={14} y={13} width={106} height={106} mouse sample={{ resID: "skill_sword_0_7.png" }} />
    <Strong name="labName" x={132} y={14} width={166} fontSize={20} sample={{ text: "百步穿杨" }} />
    <Small name="labSlot" x={132} y={42} width={166} fontSize={18} color={colors.text} sample={{ text: "神石技能1" }} />
    <Btn name="btnChange" label="更换" color="red" size="small" x={132} y={72} width={140} height={48} />
  </control>
);

/** Pages of skills, from which heroes get theirs at one tap. */
export default (
  <Dialog title="技能页" width={720} height={930}>
    <Tabs
      var="tabPage"
      width={width}
      height={58}
      gap={6}
      selectedIndex={-1}
      words={["一", "二", "三", "四", "五"]}
      choice={123}
    />
    <row width={width} height={50} gap={20} justify="center">
      <Strong var="labName" width={180} align="center" fontSize={28} sample={{ text: "技能页1" }} />
      <Btn var="btnRename" label="改 名" color="blue" size="small" width={120} height={48} />
    </row>
    <Frame kind="tray" width={width} height={572}>
      <list
        var="listCardSkill"
        x={10}
        y={11}
        width={2 * slot.width + 8}
        height={552}
        repeatX={2}
        repeatY={4}
        spaceX={8}
        spaceY={8}
        cell={skill}
      />
    </Frame>
    <row gap={30} height={68}>
      <Btn var="btnFanhui" label="返 回" color="green" width={200} />
      <Btn var="btnSave" label="保存" width={220} />
    </row>
  </Dialog>
);
