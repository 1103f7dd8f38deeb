/*
 * Checks how roles dress, move, fade, carry effects and place their marks, on real roles made by
 * an `AvatarProxy` or by `MonsterRole.init`. The setup gives the model table two rows before a
 * role exists, because putting on a body looks up its sizes there. Time moves on through `pass`,
 * which runs one frame at a later total, so a test decides how much of a fade or a freeze has gone
 * by.
 */
import { beforeAll, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { Data } from "#client/gamePlay/proxys/logicImpl/Data";
import { Cret } from "#client/gamePlay/proxys/logicImpl/materias/Cret";
import { ModelType } from "#client/gamePlay/proxys/logicImpl/types/ModelType";
import { SimAPI } from "#client/simAPI/SimAPI";
import { registerClass } from "#client/vudra/tools/classes";
import { Logger } from "#client/vudra/tools/log/Logger";
import { create } from "#engine/create";
import { runFrame } from "#engine/frame";
import { giveTables, table } from "#test/kit/tables";
import { AvatarProxy } from "../AvatarProxy";
import { SkEffect } from "../animation/SkEffect";
import { MonsterRole } from "./MonsterRole";
import type { RoleBase } from "./RoleBase";

/**
 * The first two numbers after the id are where the figure is hit, the next two its pivot.
 * `RoleBase` keeps the difference: 10 - 4 = 6 and 20 - 8 = 12 for 1201.
 */
const headings =
  "id 锚点x轴心点 锚点y轴心点 脚底x轴心点 脚底y轴心点 模型身高 点击矩形宽 点击矩形高 attack idle die beaten cast1";
/**
 * Never set back between tests, so each one counts on from where the last stopped.
 */
let now = 0;
const pass = (ms: number) => runFrame((now += ms));
let proxy: AvatarProxy;

beforeAll(() => {
  Logger.getMe().level = "OFF";
  registerClass("gamePlay.proxys.avatarImpl.animation.SkEffect", SkEffect);
  const rows = ["1201 10 20 4 8 200 100 180 800 500 600 300 900", "1301 0 -80 0 0 160 80 160 800 500 600 300 900"];
  giveTables(table("mydb_moxingshuju_tbl", headings, ...rows));
  world.data = new Data();
  proxy = create(AvatarProxy, { send: vi.fn() } as never);
  // Fades run on this timer; at scale 1 the milliseconds of a frame count in full.
  SimAPI.combatTimer.scale = 1;
  pass(0);
});

const figure = (...arModels: (string | number)[]) => proxy.getPlayerUIRole({ arModels });
const parts = (role: RoleBase) => role.doll.aniUnitArr.map(({ unitName, resID }) => `${unitName}:${resID}`).join(" ");

test("a figure wears what its slots say", () => {
  const models = ["1201-3", 0, 0, 0, 0];
  const role = figure(...models);
  expect(parts(role)).toBe("0:1201");
  // A war beam also fills unit 5 with its number plus one: "1205-7" is read as 1205 and gives
  // 1206. The number 0 means no change and returns early, while the text "0" empties both units.
  for (const [model, worn] of [
    [1201, "2:1201 0:1201 5:1202"],
    ["1205-7", "2:1205 0:1201 5:1206"],
    [0, "2:1205 0:1201 5:1206"],
    ["0", "0:1201"],
  ] as const) {
    role.changeModel({ type: ModelType.WARBEAM, model });
    expect(parts(role)).toBe(worn);
  }
  role.changeModel({ type: ModelType.CLOTHS, model: "1301" });
  expect([role.bodyHeight, role.beatenAnchorY]).toEqual([160, -80]);
  // Taking the body away looks up no new row, so the height stays at the 160 of 1301.
  role.changeModel({ type: ModelType.CLOTHS, model: "0-0" });
  expect([parts(role), role.bodyHeight]).toEqual(["", 160]);
  expect(models).toEqual(["1201-3", 0, 0, 0, 0]);
});

test("a fighter and his creature wear the same", () => {
  const cret = new Cret();
  cret.sv("feature", { Feature: { arModels: ["1201", 0, 0, 0, 0] } });
  // The role writes into the creature's own array, and as text: 77 becomes "77".
  proxy.getPlayerRole({ cret }).changeModel({ type: ModelType.WEAPON, model: 77 });
  expect(cret.feature?.Feature.arModels).toEqual(["1201", 0, 0, "77", 0]);
});

test("the size of a monster goes for all of it", () => {
  // 5000 ten-thousandths is half size, so the height 200 becomes 100, the hit point (6, 12)
  // becomes (3, 6), and the 100 by 180 hit area becomes 50 by 90.
  const role = new MonsterRole().init({ szModel: "1201-3", templateInfo: { scaleModel: 5000 } });
  const { doll, beatenAnchorX, beatenAnchorY, bodyHeight, hitArea } = role;
  expect([doll.scaleX, beatenAnchorX, beatenAnchorY, bodyHeight]).toEqual([0.5, 3, 6, 100]);
  expect(hitArea).toEqual({ x: -25, y: -90, width: 50, height: 90 });
});

test("a motion that matters is played to its end", () => {
  const role = figure("1201");
  const finished = vi.spyOn(role.doll, "motionFinished", "get").mockReturnValue(false);
  expect(role.gotoAndPlay(false, "cast1")).toBe(true);
  expect(role.gotoAndPlay(false, "attack")).toBe(false);
  // Direction 0 doesn't force the run, so it has to wait for "cast1"; direction 6 does force it
  // and mirrors the doll.
  role.toRun("run", 0);
  expect(role.doll.motion).toBe("cast1");
  role.toRun("run", 6);
  expect([role.doll.motion, role.doll.dir, role.dir]).toEqual(["run", 1, 6]);
  role.gotoAndPlay(false, "cast1", true);
  finished.mockReturnValue(true);
  expect(role.gotoAndPlay(false, "attack")).toBe(true);
  finished.mockReturnValue(false);
  // Dying may cut off an unfinished attack without being forced.
  expect(role.gotoAndPlay(false, "die")).toBe(true);
  // The lock goes before everything, even a forced motion.
  role.motionLocking = true;
  expect(role.gotoAndPlay(true, "idle", true)).toBe(false);
});

test("the dead fade, and come back as a state wants them", () => {
  const role = figure("1201");
  role.stayAlpha = 0.3;
  expect(role.alpha).toBe(0.3);
  role.dead = true;
  expect(role.gotoAndPlay(true, "idle")).toBe(false);
  // Half of the 600 ms that 1201 takes to die.
  pass(300);
  expect(role.alpha).toBeLessThan(0.3);
  // While the fade runs the new value is only stored; it takes effect once the fade is done.
  role.stayAlpha = 0.4;
  expect(role.alpha).toBeLessThan(0.3);
  pass(300);
  expect(role.alpha).toBe(0.4);
  // Without a state the dead are unseen, so the alpha is 0 until the role lives again.
  role.stayAlpha = -1;
  expect(role.alpha).toBe(0);
  role.dead = false;
  expect(role.alpha).toBe(1);
});

test("a status shows its effects once, and others when it is stacked", () => {
  const role = figure("1201");
  const shown = () =>
    role.children
      .filter(child => child instanceof SkEffect)
      .map(({ resID, motion, visible }) => [resID, motion, visible]);
  // Commas part the stack counts and "|" the effects of one count: one stack shows 31 and 32, two
  // show 33, three show 34, which names no motion and gets "texiao".
  const row = { id: 5, effID: "0", stackableEff: "31_a|32_b,33_c,34", coverRole: 1, hideByDeath: 1 };
  role.addStateEff(row);
  role.addStateEff(row);
  expect(shown()).toEqual([
    ["31", "a", true],
    ["32", "b", true],
  ]);
  role.addStateEff(row, 2);
  expect(shown()).toEqual([["33", "c", true]]);
  role.dead = true;
  expect(shown()).toEqual([["33", "c", false]]);
  // Effects that begin after death are hidden from the start.
  role.addStateEff(row, 3);
  expect(shown()).toEqual([["34", "texiao", false]]);
  role.delStateEff(5);
  role.addStateEff({ id: 6, effID: "41_0|42_1", coverRole: 1 });
  // 42 is the first child of all, so it lies behind the figure.
  expect(shown().map(([id]) => id)).toEqual(["42", "41"]);
  expect(role.children[0]).toBeInstanceOf(SkEffect);
  role.delStateEff(6);
  role.addStateEff({ id: 7, effID: "0", stackableEff: "0" });
  expect(shown()).toEqual([]);
});

test("a state that freezes lasts its time, or until it is taken away", () => {
  const role = new MonsterRole().init({ szModel: "1301" });
  const freeze = (time: number) => role.states.addStateBuff([{ dwStatusId: 9, time, tplInfo: { id: 9, spAttr: 3 } }]);
  const frozen = () => role.doll.clothsUnit?.extPaused;
  freeze(100);
  pass(60);
  // Freezing again starts the time anew: 120 ms after the first call it still holds, and 120 ms
  // after this one it has ended.
  freeze(100);
  pass(60);
  expect(frozen()).toBe(true);
  pass(60);
  expect(frozen()).toBe(false);
  // A time of 0 sets no end, so only `removeStateBuff` thaws it.
  freeze(0);
  pass(5000);
  expect(frozen()).toBe(true);
  role.states.removeStateBuff(9);
  expect(frozen()).toBe(false);
});

test("marks stand one above the other over the head", () => {
  const { overHead } = new MonsterRole().init({ szModel: "1301" });
  const guild = { guildId: 3, kingGuildId: 3, guildName: "食神会" };
  overHead!.changeGuildInfo(guild);
  overHead!.changeGuildInfo({ ...guild, kingGuildId: 4 });
  // Changing the guild only asks for a new layout in a later frame, so frames must run before the
  // bar is measured.
  pass(16);
  pass(16);
  expect(overHead!.children).toHaveLength(1);
  const [bar] = overHead!.children;
  // For height 160 the marks are moved by -160 + 168 = 8, and the bar stands at -168 less its
  // height and 5, which adds up to this.
  expect(overHead!.y + bar.y).toBe(-160 - bar.height - 5);
  overHead!.changeGuildInfo({});
  expect(overHead!.children).toHaveLength(0);
});
