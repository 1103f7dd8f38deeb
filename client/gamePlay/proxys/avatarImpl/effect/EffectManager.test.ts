/*
 * Checks effects, missiles, states, magic, balls and bursts in a real scene, frame by frame on a
 * clock that the tests move themselves. Before each test the stage gets a new scene, small tables
 * and a loader that finds no files. A test then puts roles and effects on the role layer, lets
 * time go by with pass, and looks at places and at what has been destroyed. The clock is shared
 * and runs on from test to test, so times are meaningful only as differences.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { Sprite } from "#client/simAPI/Sprite";
import { Logger } from "#client/vudra/tools/log/Logger";
import type { Container, Point } from "#engine/Container";
import { create } from "#engine/create";
import { runFrame } from "#engine/frame";
import { loader } from "#engine/load/Loader";
import { stage } from "#engine/Stage";
import { Page } from "#engine/Texture";
import { giveTables, table } from "#test/kit/tables";
import { AvatarScene } from "../AvatarScene";
import type { RoleBase } from "../role/RoleBase";
import { BallsEffect } from "./BallsEffect";
import { EffectManager } from "./EffectManager";
import { MagicEffect } from "./MagicEffect";
import { MovableEffect } from "./MovableEffect";
import { ParticleEffectManager } from "./ParticleEffectManager";
import { RoleBaseEffect } from "./RoleBaseEffect";
import { RoleBeatenEffect } from "./RoleBeatenEffect";
import { RoleStateBuff } from "./RoleStateBuff";
import { RoleToPointEffect } from "./RoleToPointEffect";
import { RoleToRoleEffect } from "./RoleToRoleEffect";
import { SkillEffect10100 } from "./SkillEffect10100";

/**
 * What performance.now gives during the tests. It is not set back between them, so time never runs
 * backwards for the engine's timers.
 */
let now = 0;
let scene: AvatarScene;
// times count from the first frame
runFrame(now);

/**
 * Lets time go by in steps and stops at the first one that reaches the end, so pass(10) is just
 * one frame. Missiles and balls are moved by hand after the frame, as their static updates need
 * the new time.
 */
function pass(ms: number, step = 10): void {
  for (const end = now + ms; now < end; ) {
    runFrame((now += step));
    MovableEffect.updatePos();
    BallsEffect.updateInstancesPos();
  }
}

/** Somebody among the roles, who is hit 80 above the feet. */
function roleAt(x: number, y: number): RoleBase {
  // A plain sprite with just the fields that the effects read. It has to lie on the role layer:
  // BallsEffect, for one, disposes of itself when its role has another parent.
  const role = Object.assign(new Sprite(), { beatenAnchorX: 0, beatenAnchorY: -80, bodyHeight: 160 });
  return scene.roleLayer.addChild(role.pos(x, y)) as unknown as RoleBase;
}

const show = <T extends Container>(effect: T): T => scene.roleLayer.addChild(effect);
const placeOf = ({ x, y }: Point) => [Math.round(x), Math.round(y)];

beforeEach(() => {
  Logger.getMe().level = "OFF";
  vi.spyOn(performance, "now").mockImplementation(() => now);
  // No file can be had, so the effects must keep their times without a picture. A test that needs
  // one sets its own source, and the next test gets this one again.
  loader.source = { ...loader.source, text: () => Promise.reject(new Error("404")) };
  stage.removeChildren();
  scene = new AvatarScene();
  stage.addChild(scene.avatarLayer);
  giveTables(
    table("mydb_texiaocanshu_tbl", "特效编号 特效子名称 x轴心点 y轴心点 周期 使用叠加效果", "40066 start 12 34 500 1"),
    table("mydb_lizitexiao_tbl", "编号 后缀 类型", "1 start 1", "2 start 2", "3 start 3", "4 start 4", "5 start 9"),
  );
});

test("an effect plays once in the time of the table, tells that it is over, and is gone", () => {
  const complete = vi.fn();
  const effect = show(EffectManager.getEffect("40066", "start"));
  scene.addSkillEffect(effect);
  effect.on("effectComplete", effect, complete);
  expect(effect).toMatchObject({ pivotX: 12, pivotY: 34, blend: "add" });
  // The row gives 500 ms. The second effect asks for 800 instead, and the third has no row, so it
  // depends on the 400 it is given.
  const [loop, slow, unknown] = [
    show(EffectManager.getEffect("40066", "start", true)),
    show(EffectManager.getEffect("40066", "start", false, 800)),
    show(EffectManager.getEffect("9", "start", false, 400)),
  ];
  expect([unknown.pivotX, unknown.pivotY]).toEqual([256, 256]);
  // At 490 only the effect of 400 is over; at 540 the one of 500 is gone too; at 940 the one of
  // 800 has followed, and the loop still plays.
  pass(490);
  expect([effect.destroyed, unknown.destroyed]).toEqual([false, true]);
  pass(50);
  expect([effect.destroyed, complete.mock.calls.length, scene.skillEffectList.has(effect)]).toEqual([true, 1, false]);
  expect([slow.destroyed, loop.destroyed]).toEqual([false, false]);
  pass(400);
  expect([slow.destroyed, loop.destroyed]).toEqual([true, false]);
});

test("a control keeps its size when an effect draws attention to it", async () => {
  const frame = { frame: { x: 0, y: 0, w: 64, h: 64 }, sourceSize: { w: 512, h: 512 } };
  loader.source = {
    ...loader.source,
    text: async () => JSON.stringify({ frames: { 0: frame }, meta: {} }),
    picture: async (_url, name) => new Page(name, 64, 64),
  };
  const control = show(new Sprite());
  const effect = control.addChild(EffectManager.getEffect("77", "start", true)).pos(5, 5);
  pass(20);
  // The load goes through promises, which can't settle while pass runs its frames in one go. This
  // real timeout lets them finish, and the next frames can show the result.
  await new Promise(resolve => setTimeout(resolve));
  pass(20);
  // The picture counts with its source size of 512, not the 64 of its cut frame, and still adds
  // nothing to the control's size.
  expect((effect.children[0] as Sprite).bitmapData?.width).toBe(512);
  expect([control.width, control.height]).toEqual([0, 0]);

  // its picture serves the next effect, which has none of its own
  effect.dispose();
  const nothing = control.addChild(EffectManager.getEffect("", "start", true));
  await new Promise(resolve => setTimeout(resolve));
  pass(20);
  expect((nothing.children[0] as Sprite).bitmapData).toBeUndefined();
});

test("an effect on a role goes where he goes, and with him", () => {
  const role = roleAt(100, 200);
  const follower = show(create(RoleBeatenEffect, role, "40066", "start", true, true));
  const rest = show(create(RoleBaseEffect, role, "40066", "start", false, true));
  // The follower is at the point where the role is hit, 200 - 80 = 120; the other one starts at
  // the feet and stays there when the role moves.
  expect([placeOf(follower), placeOf(rest)]).toEqual([
    [100, 120],
    [100, 200],
  ]);
  role.pos(150, 220);
  pass(10);
  expect([placeOf(follower), placeOf(rest)]).toEqual([
    [150, 140],
    [100, 200],
  ]);
  role.removeSelf();
  pass(10);
  expect([follower.destroyed, rest.destroyed]).toEqual([true, false]);
});

test("a missile flies straight, as fast as cells are wide and high, and ends where it hits", () => {
  const caster = roleAt(0, 0);
  const side = show(create(RoleToRoleEffect, caster, roleAt(1080, 360), "1", "start", 90));
  const down = show(create(RoleToPointEffect, caster, { x: 0, y: 640 }, "1", "start"));
  pass(10);
  // Taken after the first frame, so that exactly 500 ms lie between the two measurements.
  const [from, fromDown] = [side.x, down.y];
  pass(500);
  // Sideways 270 in 500 ms is 540 a second, downwards 360 is 720 a second. Both start at y -80, so
  // the way to 1080, 280 rises by 360 on 1080, a third.
  expect([side.x - from, (side.y + 80) / side.x, down.y - fromDown]).toEqual([
    expect.closeTo(270),
    expect.closeTo(1 / 3),
    expect.closeTo(360),
  ]);
  expect(side.rotation).toBeCloseTo(90 + (Math.atan2(1, 3) * 180) / Math.PI);
  // Downwards there are 720 to fly from -80 to 640, which takes 1000 ms: still flying at 990, gone
  // at 1020. Sideways 1080 takes 2000 ms.
  pass(480);
  expect([down.destroyed, side.destroyed]).toEqual([false, false]);
  pass(30);
  expect([down.destroyed, placeOf(down)]).toEqual([true, [0, 640]]);
  pass(1000);
  expect([side.destroyed, placeOf(side)]).toEqual([true, [1080, 280]]);
});

test("a missile without a way is gone at once", () => {
  const [caster, target, left] = [roleAt(5, 5), roleAt(5, 5), roleAt(50, 50).removeSelf()];
  // In turn: no distance between the two, a target that has left the layer, no caster, and no
  // point to fly to.
  const missiles = [
    create(RoleToRoleEffect, caster, target, "1", "start"),
    create(RoleToRoleEffect, caster, left, "1", "start"),
    create(RoleToRoleEffect, undefined, target, "1", "start"),
    create(RoleToPointEffect, caster, undefined, "1", "start"),
  ].map(show);
  pass(10);
  expect(missiles.map(({ destroyed }) => destroyed)).toEqual([true, true, true, true]);
});

test("a state ends after its time, and tells so once", () => {
  const done = vi.fn();
  // A time of 0 sets no end, so that state outlasts the whole minute. The third is disposed of
  // early and must not call done, which leaves the one call to the first.
  const [brief, lasting, taken] = [3000, 0, 3000].map(time => {
    const state = show(create(RoleStateBuff, done));
    state.play();
    state.updateTime(time);
    return state;
  });
  taken.dispose();
  pass(2990);
  expect(brief.destroyed).toBe(false);
  pass(60_000, 100);
  expect([brief.destroyed, lasting.destroyed, done.mock.calls.length]).toEqual([true, false, 1]);
});

test("magic on the ground leaves something behind when it breaks", () => {
  const magic = show(create(MagicEffect)).pos(7, 8);
  magic.init({ szModel: "40066", templateInfo: { deadEffectID: "5" } as object });
  // Four times the 500 ms of its row: the magic doesn't end with a run. It lies on the role layer,
  // so what is found on the ground layer afterwards is the effect left behind.
  pass(2000);
  expect(magic.destroyed).toBe(false);
  magic.showDeadEffect();
  expect(scene.groundMagicLayer.children.map(placeOf)).toEqual([[7, 8]]);
});

test("balls circle beside a head, follow it within a second, and go with the role", () => {
  const role = roleAt(100, 300);
  const balls = show(create(BallsEffect, role));
  expect([balls.updateBall("7", "start", 4), balls.updateBall("8", "start", 1)]).toEqual([1, 2]);
  // The balls aim at 100 - 40 = 60 and 300 - 160 + 30 = 170. They start at the role's own place
  // and come nearer evenly, so after 500 ms they are only halfway, at 80, 235.
  pass(500);
  expect(placeOf(balls)).not.toEqual([60, 170]);
  pass(510);
  expect(placeOf(balls)).toEqual([60, 170]);
  const [first, second] = balls.children;
  expect(Math.hypot(first.x, first.y)).toBeCloseTo(30);
  // Two balls stand 180 degrees apart, so their places cancel out; the 30 is measured before the
  // effect's scale.
  expect([first.x + second.x, first.y + second.y]).toEqual([expect.closeTo(0), expect.closeTo(0)]);
  expect([balls.updateBall("0", "start", 4), balls.updateBall("0", "start", 1)]).toEqual([1, 0]);
  role.removeSelf();
  pass(10);
  expect(balls.destroyed).toBe(true);
});

test.each([
  ["1", [8, 8], [50, 500]],
  ["2", [6, 24], [50, 500]],
  ["3", [8, 8], [500, 50]],
  ["4", [6, 24], [500, 50]],
])("burst %s", (id, counts, radii) => {
  const centre = { x: 1000, y: 1000 };
  const shown = vi.spyOn(scene, "addSkillEffect");
  expect(ParticleEffectManager.play(id, "start", centre)).toBe(true);
  // The burst must have kept the centre's numbers: if it still read this object, later waves would
  // lie far from 1000, 1000.
  centre.x = 0;
  // The first wave is there as soon as play returns, and each further one is read after 100 ms.
  // Each row of the cases names the count and radius of the first and the tenth wave.
  const waves = Array.from({ length: 10 }, () => {
    const places = shown.mock.calls.map(([{ x, y }]) => Math.round(Math.hypot(x - 1000, y - 1000)));
    shown.mockClear();
    pass(100);
    return places;
  });
  expect([waves[0].length, waves[9].length]).toEqual(counts);
  expect([new Set(waves[0]), new Set(waves[9])]).toEqual(radii.map(radius => new Set([radius])));
  pass(500);
  expect(shown).not.toHaveBeenCalled();
});

test("only the table makes an effect a burst; one of an unknown kind shows nothing", () => {
  const played = (id: string, motion: string) => ParticleEffectManager.play(id, motion, { x: 0, y: 0 });
  // The answer only tells whether the table has a row for this id and motion: "5" gives true
  // although its kind draws nothing, while "1" has no row for "bomb".
  expect([played("5", "start"), played("1", "bomb"), played("6", "start")]).toEqual([true, false, false]);
  expect(scene.skillEffectList.size).toBe(0);
});

test("every third cast of the spikes bursts, and never two within half a second", () => {
  const [caster, target] = [roleAt(0, 0), roleAt(100, 0)];
  const play = (casterId: number, effect = "43018") =>
    SkillEffect10100.play(10100, effect, "start", caster, target, casterId);
  // Another effect gives false, the first cast of the spikes bursts, and the second caster comes
  // too soon after it.
  const casts = [play(1, "1"), play(1), play(2)];
  pass(310);
  expect([...scene.skillEffectList].map(({ x, y }) => Math.round(Math.hypot(x, y)))).toEqual(
    [130, 220, 310].flatMap(distance => [distance, distance, distance]),
  );
  // With 600 ms between casts only the count decides: two more pass without a burst, and the third
  // bursts again.
  for (let i = 0; i < 3; i++) {
    pass(600);
    casts.push(play(1));
  }
  expect(casts).toEqual([false, true, false, false, false, true]);
});
