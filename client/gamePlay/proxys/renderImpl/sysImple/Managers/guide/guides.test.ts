/*
 * Holds the tables of guides against the built screens and against whatever can begin a guide. The
 * rows are read while the module loads, since one test is made for each step. The first test looks
 * at every step by itself, the others compare guides with levels, functions, tasks and stages. It
 * needs the built gameUI.json on disk.
 */
import { readFileSync } from "node:fs";
import { join } from "node:path";
import { expect, test } from "vitest";
import type { SceneNode } from "#engine/scene/SceneNode";
import "../combat/adventure/AutoHuntingManager";
import "../combat/CombatInfoManager";
import "../funcOpen/FuncOpenManager";
import "../task/MainTaskManager";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { startScreens } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import "./GuideManager";
import { GuideType } from "./GuideType";

const { SPEAK, CLICK_LIST_ITEM, SHOW_CREATE_ROLE } = GuideType;
const build = join(import.meta.dirname, "../../../../../../../build/res");
const scenes: Record<string, SceneNode> = JSON.parse(readFileSync(join(build, "uiCfg/gameUI.json"), "utf8"));

// Screens and tables have to be ready before the lookups below, and these can't move into a hook:
// test.each needs its rows while tests are still being collected.
startScreens();
giveGameTables();
const steps = QueryTools.getTplList("mydb_yindao_tbl")!.flat();
const levels = QueryTools.getTplList("mydb_exp_tbl")!;
const functions = QueryTools.getTplList("mydb_FunctionOpen_tbl")!;
/** The opening, a lost battle, and battles with other servers. */
const byCode = [1, 9001, 9002, 1300, 1301];
/** Wider bubbles take two lines and cover more than they should. */
const mostLetters = 7;

/** Whether a scene, or the cell of a list, has something of this name. */
const has = (node: unknown, key: "var" | "name", name: string): boolean =>
  typeof node === "object" &&
  node !== null &&
  (Reflect.get(node, key) === name || Object.values(node).some(part => has(part, key, name)));

test.each(steps.map(step => [`${step.guideID}, step ${step.prog}`, step] as const))(
  "guide %s can be done",
  (_, step) => {
    const { type, uiName, compName, cellItem, words, bbWords, forceGuide, showSkipT } = step;
    if (type === SPEAK) expect(words.length).toBeGreaterThan(5);
    else if (type !== SHOW_CREATE_ROLE) {
      // The guide finds a control as a property of the opened screen, under compName, so the scene
      // must declare that as a var. An unknown uiName gives undefined, which has() answers with
      // false, so the step fails as an ordinary expectation.
      expect(has(scenes[uiName], "var", compName)).toBe(true);
      if (type === CLICK_LIST_ITEM) expect(has(scenes[uiName], "name", cellItem)).toBe(true);
    }
    // A step without a bubble has "0" here, which passes as one letter.
    expect(bbWords.length).toBeLessThanOrEqual(mostLetters);
    // Spotlight hides the skip button in a forced step and shows it after this time; with 0 it
    // would never appear, and the player would have no way out.
    if (forceGuide) expect(showSkipT).toBeGreaterThan(0);
  },
);

test("no level brings two guides at once", () => {
  for (const { level, guideID } of levels) {
    const opened = functions.filter(
      ({ dwOpenLevel, idAfterOpen, openSoon }) => dwOpenLevel === level && idAfterOpen && !openSoon,
    );
    // The level's own guide counts as one. A level with a guideID and one function that brings a
    // guide makes 1 + 1 = 2 and fails.
    expect(opened.length + Number(guideID > 0), `level ${level}`).toBeLessThan(2);
  }
});

test("somebody begins each guide; those of functions wait in the town", () => {
  const ofFunctions = [...levels.map(({ guideID }) => guideID), ...functions.map(({ idAfterOpen }) => idAfterOpen)];
  const tasks = QueryTools.getTplList("mydb_task_tbl")!.flatMap(({ guildStart, guildEnd }) => [guildStart, guildEnd]);
  const stages = QueryTools.getTplList("mydb_maoxianfuben_tbl")!.map(({ finishGuideID }) => finishGuideID);
  const begun = new Set([...ofFunctions, ...tasks, ...stages, ...byCode]);
  for (const { guideID, guideType } of steps) {
    // The id stands in both pairs so that a failure tells which guide it is about.
    expect([guideID, begun.has(guideID)]).toEqual([guideID, true]);
    // A guide begun by a level or a function must have type 2, even if a task or stage begins it
    // as well; the rest have type 1.
    expect([guideID, guideType]).toEqual([guideID, ofFunctions.includes(guideID) ? 2 : 1]);
  }
});
