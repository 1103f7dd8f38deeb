/*
 * Lays out a dialog with tabs above a scrolling grid of skills and a button below. The caller
 * chooses title and tabs and can add to the grid's box.
 */
import { colors } from "#builder/art/palette";
import type { Children } from "#builder/scenes/jsx-runtime";
import { Btn, Dialog, Frame, Small, Tabs } from "#kit";

/**
 * Four of these with gaps of 8 take 4 * 126 + 3 * 8 = 528 of the list's 532, so a wider cell would
 * not fit.
 */
const skill = (
  <box width={126} height={138} mouse>
    <icon name="imgSkill" x={15} width={96} height={96} sample={{ resID: "skill_sword_0_7.png" }} />
    <picture name="imgType" x={8} y={-2} width={34} height={34} />
    <Small name="name" y={104} width={126} align="center" color={colors.text} sample={{ text: "开天" }} />
  </box>
);

interface Props {
  title: string;
  tabs: string;
  tabsAt: number;
  /**
   * Comes after the list in `boxBag`, so it lies above the skills and is placed from that box's
   * corner.
   */
  children?: Children;
}

/** All skills that something of the heroes can have. */
export const SkillBook = ({ title, tabs, tabsAt, children }: Props) => (
  <Dialog title={title} height={800} padding={0}>
    <Tabs var="tabSkill" kind="pill" labels={tabs} x={tabsAt} y={112} />
    <box var="boxBag" x={36} y={170} width={578} height={490}>
      <Frame kind="tray" width={578} height={490} />
      <list
        var="listSkill"
        x={24}
        y={22}
        width={532}
        height={450}
        repeatX={4}
        spaceX={8}
        spaceY={14}
        scroll="vertical"
        cell={skill}
      />
      {children}
    </box>
    <Btn var="btnSure" label="确 定" x={230} y={678} />
  </Dialog>
);
