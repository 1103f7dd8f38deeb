/*
 * Follows skeleton players from the request for their file to the end of a motion, first the plain
 * SkAnimation and then the effects, box and model built around it. The pass() helper runs engine
 * frames of 10 ms and lets promises settle, and slowly() holds files back until a test lets them
 * arrive. The fetch log shows when a skeleton was shared or kept and when it had to be loaded
 * again. Kept files are dropped after each test, while the clock runs on.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { ResRef } from "#client/game/acg/render/sysTools/utils/ResRef";
import { SimAPI } from "#client/simAPI/SimAPI";
import { registerClass } from "#client/vudra/tools/classes";
import { Logger } from "#client/vudra/tools/log/Logger";
import { Container } from "#engine/Container";
import { runFrame } from "#engine/frame";
import { loader } from "#engine/load/Loader";
import { stage } from "#engine/Stage";
import type { SkeletonData } from "#engine/skeleton/SkeletonData";
import { Page } from "#engine/Texture";
import { EffBox } from "#sys/Managers/Others/runtime/EffBox";
import { giveTables, table } from "#test/kit/tables";
import { SkAnimation } from "./SkAnimation";
import { SkEffect } from "./SkEffect";
import { SkLongEff } from "./SkLongEff";
import { SkModel } from "./SkModel";
import { SkTplRef } from "./SkTplRef";

const motion = (name: string, duration: number) => ({ name, duration, tracks: [] });
const data: SkeletonData = {
  rate: 30,
  bones: [{ name: "root" }],
  parts: [{ bone: 0, frame: [0, 0, 8, 8], pivot: [4, 4] }],
  motions: [motion("idle", 1000), motion("attack", 400), motion("texiao", 400)],
};

let now = 0;
/** How long files take. */
let network: Promise<void> = Promise.resolve();
const fetched: string[] = [];

async function pass(ms: number): Promise<void> {
  for (const end = now + ms; now < end; ) {
    runFrame((now += 10));
    await new Promise(resolve => setImmediate(resolve));
  }
}

function slowly(): () => void {
  // The promise runs its function at once, so this empty one is already replaced by the real
  // resolver when it is returned.
  let arrive = (): void => {};
  network = new Promise(resolve => {
    arrive = resolve;
  });
  return arrive;
}

beforeEach(() => {
  Logger.getMe().level = "OFF";
  SimAPI.combatTimer.scale = 1;
  network = Promise.resolve();
  fetched.length = 0;
  loader.source = {
    ...loader.source,
    text: async url => {
      // Noted before the wait, so the log counts requests, also those whose file hasn't arrived.
      fetched.push(url);
      await network;
      if (url.includes("404")) throw new Error("404");
      return JSON.stringify(data);
    },
    picture: async (_url, name) => new Page(name, 8, 8),
  };
  giveTables(
    table("mydb_texiaocanshu_tbl", "特效编号 特效子名称 x轴心点 y轴心点 周期 使用叠加效果", "7 texiao 5 6 800 1"),
    table("mydb_moxingshuju_tbl", "id 脚底x轴心点 attack", "3 0 200"),
  );
});

afterEach(() => {
  stage.removeChildren();
  // The players' leaving gets a frame to take effect before the kept files are dropped; otherwise
  // a later test could find them loaded.
  runFrame((now += 10));
  ResRef.clearCheckingRes();
});

function show<T extends SkAnimation>(player: T, id: string | number): T {
  // The id is set before the player is on the stage.
  player.resID = id;
  return stage.addChild(player);
}

test("players of one file share it, and it stays for a while after the last has left", async () => {
  const players = [show(new SkAnimation(), 1), show(new SkAnimation(), 1)];
  await pass(50);
  // Two players, one request; "idle" plays though nobody asked for a motion.
  expect([fetched, players[0].template, players[0].motionPlayed?.name]).toEqual([
    ["avatar/1/1.sk"],
    players[1].template,
    "idle",
  ]);
  players[0].removeSelf();
  await pass(20);
  // The one that left lets go of the skeleton, and the other keeps its own.
  expect([players[0].template, players[1].template?.url]).toEqual([undefined, "avatar/1/1.sk"]);
  players[1].removeSelf();
  await pass(20);
  stage.addChild(players[0]);
  await pass(20);
  // Nobody used the file for a while, yet it was still there and no second request was made.
  expect([players[0].template?.url, fetched.length]).toEqual(["avatar/1/1.sk", 1]);
  players[0].removeSelf();
  await pass(20);
  // Ends the grace period at once, so the next user has to load the file again.
  ResRef.clearCheckingRes();
  stage.addChild(players[0]);
  await pass(30);
  expect(fetched.length).toBe(2);
});

test("a file that nobody waits for any more is asked for again by the next, and a missing one only once", async () => {
  const arrive = slowly();
  const [left, late] = [show(new SkAnimation(), 2), new SkAnimation()];
  await pass(20);
  // Leaves while its file is still on the way; the arrival must not give it a skeleton any more.
  left.removeSelf();
  await pass(20);
  show(late, 2);
  await pass(20);
  arrive();
  await pass(30);
  expect([left.template, late.template?.url]).toEqual([undefined, "avatar/2/2.sk"]);

  const handler = vi.fn();
  SkTplRef.refTpl({}, "avatar/404/404.sk", handler);
  await pass(30);
  SkTplRef.refTpl({}, "avatar/404/404.sk", handler);
  // The failure is already known, but the handler isn't called from within refTpl; the answer
  // comes with a later frame.
  expect(handler).toHaveBeenCalledTimes(1);
  await pass(10);
  expect(handler.mock.calls).toEqual([[undefined], [undefined]]);
  // The second caller was answered from the remembered failure.
  expect(fetched.filter(url => url.includes("404"))).toHaveLength(1);
});

test("a motion ends when it would have ended, had the file been there at once", async () => {
  const arrive = slowly();
  const player = show(new SkAnimation(), 4);
  const complete = vi.fn();
  player.on("motionComplete", player, complete);
  player.changeMotion("attack", false);
  await pass(300);
  arrive();
  await pass(20);
  // The 300 ms of waiting count as played, so the motion joins at about 320 of its 400 ms instead
  // of starting at 0.
  expect([player.curFrameT >= 300, player.motionFinished]).toEqual([true, false]);
  await pass(100);
  expect([player.motionFinished, complete.mock.calls.length]).toEqual([true, 1]);
  // Asking again for the motion that has just ended doesn't restart it; the third argument forces
  // that.
  player.changeMotion("attack", false);
  expect(player.playing).toBe(false);
  player.changeMotion("attack", false, true);
  expect(player.playing).toBe(true);
  player.changeMotion("no such motion", true);
  await pass(10);
  // The skeleton has no such motion, so the last one that it had stays.
  expect(player.motionPlayed?.name).toBe("attack");
});

test("back on the stage it goes on where it stood, and another skeleton begins anew", async () => {
  const player = show(new SkAnimation(), 1);
  player.circleT = 2000;
  await pass(500);
  const stood = player.curFrameT;
  player.removeSelf();
  await pass(200);
  stage.addChild(player);
  await pass(20);
  // Idle lasts 1000 ms and is spread over 2000, so 500 ms bring it to about 250, less the time for
  // loading. Had the 200 ms off the stage counted, it would be 100 further on.
  expect([stood > 200 && stood < 260, player.curFrameT - stood < 20, player.speed]).toEqual([true, true, 0.5]);
  player.resID = 5;
  await pass(30);
  expect([player.template?.url, player.curFrameT < 20]).toEqual(["avatar/5/5.sk", true]);
  player.extPaused = true;
  player.changeMotion("attack", true);
  await pass(50);
  // While paused the new motion is only remembered; lifting the pause starts it at once, without
  // waiting for a frame.
  expect(player.motionPlayed?.name).toBe("idle");
  player.extPaused = false;
  expect([player.motionPlayed?.name, player.playing]).toEqual(["attack", true]);
});

test("an effect takes its place and time from the table, and leaves by itself unless it loops", async () => {
  const [once, loop] = [show(new SkEffect(), 7), show(new SkEffect(), 7)];
  const removed = vi.fn();
  once.on("removed", once, removed);
  once.changeMotion("texiao", false);
  loop.changeMotion("texiao", true);
  // The row stretches 400 ms to 800, so at 700 the single run is still on, and 150 ms more take it
  // past its end.
  await pass(700);
  expect([once.parent, once.pivotX, once.pivotY, once.blend, once.speed]).toEqual([stage, 5, 6, "add", 0.5]);
  await pass(150);
  expect([once.parent, once.template, loop.parent]).toEqual([undefined, undefined, stage]);
  expect(removed).toHaveBeenCalledOnce();
});

test("a box draws one of its motions after the other, without end, and plays nothing without an effect", async () => {
  registerClass("gamePlay.proxys.avatarImpl.animation.SkEffect", SkEffect);
  const chance = vi.spyOn(Math, "random").mockReturnValue(0);
  const boxOf = (effId: string): Container => {
    const owner = stage.addChild(new Container());
    // The properties are set in this order, with the owner last.
    Object.assign(new EffBox(), { effId, motion: "texiao|attack", owner });
    return owner;
  };
  const [owner, empty] = [boxOf("8"), boxOf("")];
  const seen: unknown[] = [];
  for (const random of [0, 0.9, 0, 0]) {
    chance.mockReturnValue(random);
    // A little longer than one motion of 400 ms, so the motion seen at the end of a round was
    // drawn with that round's number: 0 picks texiao, 0.9 attack.
    await pass(410);
    const [effect] = owner.children as SkEffect[];
    seen.push(effect?.motion);
  }
  expect([seen, empty.children]).toEqual([["texiao", "attack", "texiao", "texiao"], []]);
  // The afterEach above restores no spies, so Math.random has to be given back here.
  chance.mockRestore();
});

test("a model stands idle after each motion, and a lasting effect keeps its skeleton off the stage", async () => {
  const model = show(new SkModel(), 3);
  model.changeMotion("attack", false);
  await pass(60);
  // Row 3 gives attack 200 ms for its 400, which is speed 2.
  expect([model.template?.url, model.speed, model.motion]).toEqual(["avatar/3/3.sk", 2, "attack"]);
  await pass(200);
  // Unlike a single effect, the model stays on the stage when its motion ends.
  expect([model.motion, model.loop, model.parent]).toEqual(["idle", true, stage]);

  const lasting = show(new SkLongEff(), 8);
  lasting.changeMotion("texiao", true);
  await pass(60);
  lasting.removeSelf();
  await pass(60);
  // A plain player would have lost its skeleton by now; this one only stops, and plays again once
  // it is back.
  expect([lasting.template?.url, lasting.playing]).toEqual(["effect/8/8.sk", false]);
  stage.addChild(lasting);
  await pass(20);
  expect(lasting.playing).toBe(true);
});
