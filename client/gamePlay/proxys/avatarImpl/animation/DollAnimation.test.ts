/*
 * Dresses a DollAnimation with parts and checks their stacking, dye, common timing and hit flash.
 * One small skeleton stands behind all model urls and three small tables supply pivots, times and
 * dyes, so the expected speeds follow from a motion's duration divided by its table time. The
 * pass() helper runs whole engine frames of 10 ms and lets loads settle between them; the clock
 * only moves forward, also across tests.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { MyFilters } from "#client/game/acg/render/sysTools/utils/MyFilters";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { SimAPI } from "#client/simAPI/SimAPI";
import { Logger } from "#client/vudra/tools/log/Logger";
import { runFrame } from "#engine/frame";
import { loader } from "#engine/load/Loader";
import { stage } from "#engine/Stage";
import type { SkeletonData } from "#engine/skeleton/SkeletonData";
import { Page } from "#engine/Texture";
import { giveTables, table } from "#test/kit/tables";
import { DyeTools } from "../publics/DyeTools";
import { DollAnimation } from "./DollAnimation";

/**
 * Without tracks nothing moves; the tests need only names and durations.
 */
const motion = (name: string, duration: number) => ({ name, duration, tracks: [] });
const data: SkeletonData = {
  rate: 30,
  bones: [{ name: "root" }],
  parts: [{ bone: 0, frame: [0, 0, 8, 8], pivot: [4, 4] }],
  motions: [motion("idle", 1000), motion("attack", 400), motion("beaten", 300), motion("texiao", 400)],
};

let now = 0;
async function pass(ms: number): Promise<void> {
  for (const end = now + ms; now < end; ) {
    runFrame((now += 10));
    await new Promise(resolve => setImmediate(resolve));
  }
}

beforeEach(() => {
  Logger.getMe().level = "OFF";
  // The battle timer is shared, and the flash test leaves it at double speed.
  SimAPI.combatTimer.scale = 1;
  loader.source = {
    ...loader.source,
    text: async () => JSON.stringify(data),
    picture: async (_url, name) => new Page(name, 8, 8),
  };
  giveTables(
    table("mydb_texiaocanshu_tbl", "特效编号 特效子名称 x轴心点 y轴心点 周期 使用叠加效果", "1201 texiao 5 6 800 0"),
    table("mydb_moxingshuju_tbl", "id attack beaten bored", "1205 200 100 0"),
    table("mydb_ranse_tbl", "编号 red1 red5 green2 blue3 alpha4", "3 0.5 20 1 1 1"),
  );
});

afterEach(() => stage.removeChildren());

function wearing(parts: Record<string, string>): DollAnimation {
  const doll = stage.addChild(new DollAnimation());
  doll.init();
  for (const [name, model] of Object.entries(parts)) doll.changeUnitSkin(name, model);
  return doll;
}

/**
 * Reads the real child order of the doll, so a unit that is sorted in the array but not moved on
 * the stage would be noticed.
 */
const stackOf = (doll: DollAnimation) => doll.children.map(unit => doll.aniUnitArr.find(one => one === unit)?.unitName);

test("parts lie over each other in a fixed order, whatever came first", () => {
  const doll = stage.addChild(new DollAnimation());
  for (const name of ["3", "0", "5", "1", "2"]) doll.changeUnitSkin(name, "1205");
  // The layers are 0 for "2", 1 for "1", 2 for "0" and 3 for "5"; "3" has none of its own and gets
  // 999.
  expect(stackOf(doll)).toEqual(["2", "1", "0", "5", "3"]);
  for (const nothing of ["0-0", "0"]) {
    doll.changeUnitSkin("3", nothing);
    expect(stackOf(doll)).toEqual(["2", "1", "0", "5"]);
    doll.changeUnitSkin("3", "7");
    expect(stackOf(doll).at(-1)).toBe("3");
  }
  // Direction 2 is ignored, so the mirror of direction 1 stays until 0 comes.
  for (const [dir, scale] of [
    [1, -1],
    [2, -1],
    [0, 1],
  ]) {
    doll.changeDir(dir);
    expect(new Set(doll.aniUnitArr.map(({ scaleX }) => scaleX))).toEqual(new Set([scale]));
  }
});

test("a part wears the dye of its model text", () => {
  const doll = wearing({ 0: "1205-3" });
  const body = doll.clothsUnit!;
  // The dye number is cut off before the url is made, so dyed and plain figures use the same
  // skeleton file.
  expect([body.url, body.dyeType]).toEqual(["avatar/1205/1205.sk", 3]);
  expect(body.filters).toHaveLength(1);
  expect(body.filters[0]).toMatchObject({ matrix: expect.arrayContaining([0.5, 20]) });
  // Another model with dye 3 gets the very same filter object.
  expect(wearing({ 0: "7-3" }).clothsUnit!.filters[0]).toBe(body.filters[0]);
  doll.changeUnitSkin("0", "1205");
  expect([body.dyeType, body.filters]).toEqual([0, []]);
  // The dye table has no row 99, so there is no filter to wear.
  doll.changeUnitSkin("0", "1205-99");
  expect(body.filters).toEqual([]);
});

test("all parts play a motion in the body's time, and the light around it its own", async () => {
  const doll = wearing({ 0: "1205", 2: "1201", 3: "7" });
  const complete = vi.fn();
  doll.on("motionComplete", doll, complete);
  // The doll doesn't find its times by the skin; without this row attack would take the usual 400
  // ms.
  doll.changeConfig(TplTable.getTbl("mydb_moxingshuju_tbl").getTplInfo(1205));
  doll.changeMotion("attack", false);
  await pass(50);
  const played = () => Object.fromEntries(doll.aniUnitArr.map(unit => [unit.unitName, unit.motionPlayed?.name]));
  expect(played()).toEqual({ 0: "attack", 2: "texiao", 3: "attack" });
  // The light, at the back, plays 400 ms in 800, which is speed 0.5. Body and part "3" squeeze 400
  // ms into the 200 of the row, which is speed 2.
  expect(doll.aniUnitArr.map(({ speed }) => speed)).toEqual([0.5, 2, 2]);
  expect(doll.aniUnitArr[0]).toMatchObject({ pivotX: 5, pivotY: 6 });
  expect(doll.motionFinished).toBe(false);
  doll.pause();
  // Far longer than the 200 ms of the attack, so only the pause can keep it unfinished.
  await pass(500);
  expect(doll.motionFinished).toBe(false);
  doll.resume();
  await pass(200);
  // Part "3" plays the attack as well, but the doll listens to the body alone, so the event comes
  // once.
  expect([doll.motionFinished, complete.mock.calls]).toEqual([true, [["attack"]]]);
  // Without a body there is nothing to wait for, and the motion counts as finished.
  doll.changeUnitSkin("0", "0");
  expect(doll.motionFinished).toBe(true);
});

test("a motion without a time takes the usual one and is told", () => {
  const error = vi.spyOn(Logger.getMe(), "error");
  const doll = wearing({ 0: "1205" });
  expect([doll.getMotionT("0"), doll.getMotionT(""), doll.getMotionT("run")]).toEqual([0, 0, 400]);
  expect(error).not.toHaveBeenCalled();
  // The doll has no motion yet, so taking the row looks up no time and logs nothing. The 0 under
  // bored counts as missing and gives 400 with an error.
  doll.changeConfig(TplTable.getTbl("mydb_moxingshuju_tbl").getTplInfo(1205));
  expect([doll.getMotionT("attack"), doll.getMotionT("bored")]).toEqual([200, 400]);
  expect(error.mock.calls.map(([text]) => text)).toEqual(["没有配置动作周期数据：1205->bored"]);
});

test("whoever is hit flashes white for a moment of the battle's time and has his own colours again", async () => {
  const doll = wearing({ 0: "1205" });
  DyeTools.dye(doll, DyeTools.DYEING_PLAGUE);
  const plague = doll.filters;
  doll.changeMotion("beaten", false);
  expect(doll.filters).toEqual([MyFilters.whiteFilter]);
  SimAPI.combatTimer.scale = 0;
  // More than the 200 ms of the flash, but battle time stands still.
  await pass(300);
  expect(doll.filters).toEqual([MyFilters.whiteFilter]);
  SimAPI.combatTimer.scale = 2;
  // At double speed 120 ms are 240 ms of battle time, enough to end the flash.
  await pass(120);
  expect(doll.filters).toBe(plague);
  // The same motion with the same loop flag returns early, so there is no second flash.
  doll.changeMotion("beaten", false);
  expect(doll.filters).toBe(plague);
});
