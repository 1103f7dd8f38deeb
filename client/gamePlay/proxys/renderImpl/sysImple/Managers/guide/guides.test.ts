import { readFileSync } from "node:fs";
import { join } from "node:path";
import { expect, test } from "vitest";
import type { SceneNode } from "#engine/scene/SceneNode";
import "../combat/adventure/AutoHuntingManager";
import "../funcOpen/FuncOpenManager";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { startScreens } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import "./GuideManager";
import { GuideType } from "./GuideType";

const { SPEAK, CLICK_LIST_ITEM, SHOW_CREATE_ROLE } = GuideType;
const build = join(import.meta.dirname, "../../../../../../../build/res");
const scenes: Record<string, SceneNode> = JSON.parse(readFileSync(join(build, "uiCfg/ui.json"), "utf8"));

startScreens();
giveGameTables();
const steps = QueryTools.getTplList("mydb_yindao_tbl")!.flat();
const levels = QueryTools.getTplList("mydb_exp_tbl")!;

/** Whether a scene, or the cell of a list, has something of this name. */
const has = (node: unknown, key: "var" | "name", name: string): boolean =>
  typeof node === "object" &&
  node !== null &&
  (Reflect.get(node, key) === name || Object.values(node).some(part => has(part, key, name)));

test.each(steps.map(step => [`${step.guideID}, step ${step.prog}`, step] as const))(
  "guide %s can be done",
  (_, step) => {
    const { type, uiName, compName, cellItem, words, forceGuide, showSkipT } = step;
    if (type === SPEAK) expect(words.length).toBeGreaterThan(5);
    else if (type !== SHOW_CREATE_ROLE) {
      expect(has(scenes[uiName], "var", compName)).toBe(true);
      if (type === CLICK_LIST_ITEM) expect(has(scenes[uiName], "name", cellItem)).toBe(true);
    }
    if (forceGuide) expect(showSkipT).toBeGreaterThan(0);
  },
);

test("no level brings two guides at once", () => {
  const functions = QueryTools.getTplList("mydb_FunctionOpen_tbl")!;
  for (const { level, guideID } of levels) {
    const opened = functions.filter(
      ({ dwOpenLevel, idAfterOpen, openSoon }) => dwOpenLevel === level && idAfterOpen && !openSoon,
    );
    expect(opened.length + Number(guideID > 0), `level ${level}`).toBeLessThan(2);
  }
});
