/*
 * Drives the skill editor as a developer would, by typing into its fields and pressing its
 * buttons, and then looks at the figures, effects and table rows that result. One editor serves
 * all the tests, so what was typed or loaded earlier stays until a test replaces it. Time moves
 * only as far as the tests pass it, except for the short real waits in which files arrive.
 */
import { expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { LoaderTask } from "#client/game/resource/loader/impl/LoaderTask";
import { EffectAnimation } from "#client/gamePlay/proxys/avatarImpl/animation/EffectAnimation";
import type { SkAnimation } from "#client/gamePlay/proxys/avatarImpl/animation/SkAnimation";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import type { TextInput } from "#engine/text/TextInput";
import { startAvatars } from "#test/kit/battle";
import "#test/kit/picture";
import { open, pass, startScreens, tap } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import { partsOf } from "../Others/ListCell";
import { SkEditor } from "./SkEditor";
import type { SkEditorModel } from "./SkEditorModel";

/** A hero's skill, with several levels. */
const SKILL = 101012;

// The screens, tables and avatars have to be ready before the editor is created, as it reads them.
startScreens();
giveGameTables();
startAvatars();
const ui = open(create(SkEditor));
const message = vi.spyOn(SendMsgTools, "message");

function type(input: TextInput, text: string): void {
  // The event is sent by hand because the editor places its preview on "input".
  input.text = text;
  input.event("input");
}

/** Lets files come. */
async function load(): Promise<void> {
  // Each round passes 16 ms of game time, moves the loader's queue on and then really waits 2 ms,
  // so that pending reads can finish in between; 20 rounds make 320 ms of game time.
  for (let frame = 0; frame < 20; frame++) {
    pass(16);
    LoaderTask.checkQueue();
    await new Promise(resolve => setTimeout(resolve, 2));
  }
}

test("a skeleton shows its motions, each at any moment", async () => {
  type(ui.inputResID, "10001");
  tap(ui.btnConfirm);
  await load();
  const preview = ui.boxModel.children[0] as SkAnimation;
  const motions = ui.listMotions.array as { name: string; time: number }[];
  const attack = motions.findIndex(({ name }) => name === "attack");
  const { time } = motions[attack];
  ui.listMotions.selectedIndex = attack;
  pass(160);
  expect([preview.motion, preview.playing, time > 0]).toEqual(["attack", true, true]);

  tap(ui.cManualProg);
  // Ticking the box holds the motion and moves the slider to where it stopped, in whole percent:
  // 160 ms of a motion of 800 ms would give 20.
  expect([preview.playing, ui.hsProg.value]).toEqual([false, Math.round((100 * preview.curFrameT) / time)]);
  ui.hsProg.value = 50;
  // Half a second passes without moving the held motion, so the time still is exactly half.
  pass(500);
  expect([preview.curFrameT, ui.labProg.text]).toEqual([time / 2, `${Math.round(time / 2)} / ${Math.round(time)}`]);
  tap(ui.cManualProg);
  expect(preview.playing).toBe(true);
  type(ui.iXOff, "-20");
  expect([preview.x, preview.y]).toEqual([-20, 0]);
});

test("an effect is looked at in the same way", async () => {
  type(ui.inputResID, "61111");
  tap(ui.btnConfirm);
  await load();
  expect((ui.listMotions.array as { name: string }[]).map(({ name }) => name)).toEqual(["texiao"]);
  const preview = ui.boxModel.children[0] as SkAnimation;
  expect([ui.boxModel.children.length, preview.motion, preview.playing]).toEqual([1, "texiao", true]);

  // one that is made of pictures
  type(ui.inputEff, "1031");
  // This id goes the way of the pictures, so an EffectAnimation is expected instead of a skeleton.
  tap(ui.btnPlayEff);
  expect(ui.boxCenter.children).toEqual([expect.any(EffectAnimation)]);
});

test("figures act where they stand or in the middle, with an effect if wanted", async () => {
  type(ui.inputModel, "1_4_10001");
  // Added twice at the same place, the second figure replaces the first, hence one child.
  tap(ui.btnAddModel, ui.btnAddModel);
  await load();
  expect(ui.boxModel1_4.children).toHaveLength(1);
  const model = ui.boxModel1_4.children[0] as SkEditorModel;
  // In turn: no motion is given, nobody stands at that place on the own side, and there is no
  // position 9.
  for (const nothing of ["1_4", "0_4_attack", "1_9_attack"]) {
    type(ui.inputMotion, nothing);
    tap(ui.btnDoAct);
    expect(model.motion).toBe("idle");
  }
  type(ui.inputMotion, "1_4_attack");
  tap(ui.btnDoAct);
  expect([model.motion, model.x]).toEqual(["attack", 0]);
  pass(3000);
  expect(model.motion).toBe("idle");

  type(ui.inputMotion, "1_4_attack_1");
  type(ui.inputEff, "61111_0_80_1");
  tap(ui.btnActNEff);
  // The walk to the middle takes 300 ms. After 200 the figure is still idle and without effect;
  // 120 more make 320, so it has arrived and both have begun.
  pass(200);
  expect([model.motion, model.children.length]).toEqual(["idle", 0]);
  pass(120);
  const centre = ui.fromOther(ui.boxCenter, { x: 0, y: 0 });
  expect([model.motion, model.children.length, ui.fromOther(model, { x: 0, y: 0 })]).toEqual(["attack", 1, centre]);
});

test("a skill's fields change for all levels, and come back", () => {
  // These are the rows of the table itself, so whatever the editor writes shows in them directly.
  const [first, second] = [1, 2].map(level => QueryTools.getLevelTpl(SKILL, level, "mydb_skillinfo_tbl")!);
  const { flyT, name } = first;
  // A value of the second level's own shows that writing one field leaves the others of each level
  // alone.
  Object.assign(second, { retDelay: 77 });
  const fieldOf = (label: string): TextInput => {
    const cells = ui.listSkillArgs.cells.map(cell =>
      partsOf<{ labArgName: { text: string }; iArgValue: TextInput }>(cell),
    );
    return cells.find(({ labArgName }) => labArgName.text === label)!.iArgValue;
  };
  tap(ui.btnEditSkill);
  for (const [id, answer] of [
    ["", "先输入技能id"],
    ["5", "无法查到技能信息，确认id是否正确"],
  ]) {
    type(ui.iSkillID, id);
    tap(ui.btnLoadSkillTpl);
    expect(message.mock.lastCall).toEqual([answer]);
  }
  type(ui.iSkillID, String(SKILL));
  tap(ui.btnLoadSkillTpl);
  expect([ui.labSkillID.text, ui.labSkillName.text, ui.listSkillArgs.array.length]).toEqual([`${SKILL}`, name, 24]);

  type(fieldOf("飞行速度"), "450");
  tap(ui.btnModSkill);
  type(fieldOf("飞行速度"), "x");
  tap(ui.btnModSkill);
  // Text that isn't a number ends as 0 on both levels, and the 77 is untouched.
  expect([first.flyT, second.flyT, second.retDelay]).toEqual([0, 0, 77]);
  tap(ui.btnRestSkill);
  expect([first.flyT, second.flyT, fieldOf("飞行速度").text]).toEqual([flyT, flyT, String(flyT)]);
  tap(ui.btnBack2Eff);
  expect(ui.boxSkillEditor.visible).toBe(false);
});
