/*
 * Draws a skill's tip and two item tips and saves a picture of each for viewing; nothing compares
 * the pictures, so the test fails only if a step throws.
 */
import { expect, test } from "vitest";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { takePicture } from "#test/kit/picture";
import { startScreens } from "#test/kit/screens";
import { TplBase } from "#client/game/resource/pattern/resource/templates/TplBase";
import { SkillTpl } from "../skill/SkillTpl";
import { SkillTips } from "./SkillTips";
import { ItemTips } from "./ItemTips";

startScreens();
// Comes before the skill row is read, so that the row can be made as a SkillTpl.
TplBase.registerTpl("mydb_skillinfo_tbl", SkillTpl);
test("x", async () => {
  const row = QueryTools.getLevelTpl(104032, 2, "mydb_skillinfo_tbl");
  SkillTips.getMe().open({ baseInfo: row, act: true } as never);
  await takePicture("/tmp/t1.png");
  // Closed first, to keep it out of the next picture.
  SkillTips.getMe().closeMe();
  ItemTips.getIns().openId(708104);
  await takePicture("/tmp/t2.png");
  ItemTips.getIns().openId(706154);
  await takePicture("/tmp/t3.png");
  expect(1).toBe(1);
});
