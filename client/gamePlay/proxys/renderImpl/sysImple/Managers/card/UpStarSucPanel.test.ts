/*
 * Checks the star-up celebration on a real panel and the helpers that find raised skills and
 * growth. The first test opens the same panel three times with different pairs of forms, tapping
 * it shut between them, and the second calls the helpers directly.
 */
import { expect, test } from "vitest";
import { screenOf, startScreens, tap } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import "../combat/CombatChlgManager";
import "./cardBase/CardBagManager";
import { CardTool } from "./cardBase/CardTool";
import { findGrowth, findRaisedSkills } from "./starUp/starGains";
import { findStarUp } from "./starUp/starUps";
import { UpStarSucPanel } from "./UpStarSucPanel";

startScreens();
giveGameTables();
const panel = UpStarSucPanel.getMe();

/** Celebrates that a hero got from one form to another. */
function celebrate(id: number, newID: number) {
  // Only id and newID of the found row are replaced, so any two forms can be paired, even 10305
  // with itself, where no skill is raised.
  panel.showPanel({ tpl: { ...findStarUp(id)!.row, id, newID }, card: CardTool.getNewCard(newID) });
  return screenOf(panel);
}

test("one stronger skill is compared, of several all are shown, and any press closes it", () => {
  const ui = celebrate(10305, 10306);
  expect([ui.boxSkill.visible, ui.listSkill.visible, ui.labSkillLev1.text, ui.labSkillLev2.text]).toEqual([
    true,
    false,
    "1",
    "2",
  ]);
  // what stays as it is isn't told
  const values = ui.listAttr.array as { labAttr: string; labNew: string }[];
  expect([values.length, values.filter(({ labAttr, labNew }) => labAttr === labNew)]).toEqual([4, []]);
  tap(ui);
  expect(panel.isOpen).toBe(false);

  celebrate(10305, 10309);
  const skills = CardTool.getNewCard(10309).showSkills;
  expect([ui.boxSkill.visible, ui.listSkill.visible, ui.listSkill.array.length]).toEqual([false, true, skills.length]);
  tap(ui);

  celebrate(10305, 10305);
  expect([ui.boxSkill.visible, ui.listSkill.visible]).toEqual([false, false]);
});

test("gains are told by numbers, not by texts", () => {
  // Skill 7 is found although it moved from first to last place. Skill 8 stays at 2, and skill 9
  // has no former level to compare with, so neither is told.
  expect(findRaisedSkills("7_9_0|8_2_0", "9_1_0|8_2_0|7_10_0")).toEqual([{ id: 7, from: 9, to: 10 }]);
  const { Tpl } = CardTool.getNewCard(10305);
  const grown = (...values: number[]) => ({
    ...Tpl,
    starFactors: values.map((value, index) => ({ type: index + 1, value })),
  });
  const percents = findGrowth(grown(1000, 1000, 1000), grown(1125, 1200, 1000)).map(({ percent }) => percent);
  // From 1000 to 1125 is 12.5 percent, rounded to 13. The third factor doesn't change and drops
  // out.
  expect(percents).toEqual([13, 20]);
});
