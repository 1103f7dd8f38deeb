/*
 * Checks which calls reach the engine when music and effects are asked for, and which are held
 * back. The engine's functions are replaced by spies that write each call as a string into one
 * shared list; `take` empties it, so an expectation sees what came since the last one. A single
 * manager serves all tests and keeps its track, switches and recent effects between them, so the
 * hook before each test brings time and music to a known start.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { ScaleButton } from "#client/customUI/ScaleButton";
import { managers } from "#client/game/acg/render/managers";
import { sound } from "#engine/host/sound";
import { Picture } from "#engine/Picture";
import { stage } from "#engine/Stage";
import { SysRef } from "#sys/SysRef";
import { pass, startScreens, tap } from "#test/kit/screens";
import "./SoundCtrl";

startScreens();
const { soundCtrl } = SysRef;
/** What the engine is told, such as "playMusic sound/gold.mp3". */
const heard: string[] = [];
for (const name of ["playMusic", "pauseMusic", "stopMusic", "stop", "unlock"] as const)
  vi.spyOn(sound, name).mockImplementation((url = "") => void heard.push(`${name} ${url}`.trim()));
/**
 * Returns an object because a played effect is told from a refused one by whether a channel comes
 * back. The callback for the sound's end doesn't run by itself, so a voice counts as playing until
 * a test calls it.
 */
const play = vi.spyOn(sound, "play").mockImplementation(url => {
  heard.push(`play ${url}`);
  return {} as ReturnType<typeof sound.play>;
});
const take = () => heard.splice(0);

beforeEach(() => {
  // Outlasts the 500 ms in which an effect isn't repeated, so nothing is refused for what an
  // earlier test played.
  pass(600);
  soundCtrl.checkPlayBGM(undefined, "BG_login.mp3");
  take();
});

test("the same effect is heard once in half a second, and none while effects are off", () => {
  const obtain = () => soundCtrl.playEffectSound("ty_obtain.mp3");
  expect(obtain()).toBeDefined();
  // At 300 ms the effect is refused, and the refusal doesn't renew its time: at 600 ms it plays
  // again, which makes two.
  pass(300);
  expect(obtain()).toBeUndefined();
  pass(300);
  obtain();
  for (const silent of ["", "0"]) soundCtrl.playEffectSound(silent);
  expect(take()).toEqual(Array(2).fill("play sound/ty_obtain.mp3"));
  soundCtrl.enableSE = false;
  pass(600);
  expect(obtain()).toBeUndefined();
  soundCtrl.enableSE = true;
  expect([take(), sound.soundMuted]).toEqual([["stop"], false]);
});

test("one voice ends the other, also its own line", () => {
  soundCtrl.playEffectSound("a.mp3", true);
  // Well within the pause, yet the line plays again, because ending the old voice also forgets
  // when this name was started.
  pass(100);
  soundCtrl.playEffectSound("a.mp3", true);
  expect(take()).toEqual(["play sound/a.mp3", "stop sound/a.mp3", "play sound/a.mp3"]);
  // Reports the end of the second a.mp3, which frees the exclusive place; b.mp3 then starts with
  // no stop before it.
  play.mock.lastCall![1]!();
  soundCtrl.playEffectSound("b.mp3", true);
  expect(take()).toEqual(["play sound/b.mp3"]);
  soundCtrl.playStoryEffSound("c.mp3");
  for (let twice = 0; twice < 2; twice++) soundCtrl.checkStopLastStorySound();
  expect(take()).toEqual(["play sound/c.mp3", "stop sound/c.mp3"]);
});

test("music follows the scene, and what is asked for while it is off is forgotten", () => {
  for (let twice = 0; twice < 2; twice++) soundCtrl.checkPlayBGM();
  soundCtrl.checkPlayBGM({ mapActType: 1, bgm: "BG_boss.mp3" });
  expect(take()).toEqual(["playMusic sound/BG_zhucheng.mp3", "playMusic sound/BG_boss.mp3"]);
  soundCtrl.enableBGM = false;
  // With music off this returns before the track is stored, so BG_boss is what resumes.
  soundCtrl.checkPlayBGM(undefined, "BG_wushentan.mp3");
  stage.event("focus");
  expect(take()).toEqual(["pauseMusic"]);
  soundCtrl.enableBGM = true;
  expect(take()).toEqual(["playMusic sound/BG_boss.mp3"]);
  Object.assign(managers, Object.assign(SysRef, { combatInfoManager: { autoHunting: true } }));
  soundCtrl.checkPlayBGM();
  expect(take()).toEqual(["playMusic sound/BG_login.mp3"]);
});

test("a hidden page is silent", () => {
  for (const [leave, visible] of [["blur"], ["visibility", false]] as const) {
    stage.event(leave, visible);
    expect(take()).toEqual(["pauseMusic", "stop"]);
  }
  soundCtrl.playEffectSound("ty_obtain.mp3");
  // Unlike music that is switched off, a hidden page does store the new track, and it starts once
  // the page shows.
  soundCtrl.checkPlayBGM(undefined, "BG_boss.mp3");
  expect(take()).toEqual([]);
  stage.event("visibility", true);
  expect(take()).toEqual(["playMusic sound/BG_boss.mp3"]);
});

test("a touch wakes the browser's sound, and buttons click", () => {
  const button = stage.addChild(new ScaleButton()).size(100, 50);
  const picture = stage.addChild(new Picture()).size(100, 50).pos(0, 100);
  picture.takesMouse = true;
  tap(picture);
  expect(take()).toEqual(["unlock"]);
  tap(button);
  expect(take()).toEqual(["unlock", "play sound/ty_onclick.mp3"]);
});

test("the app shell has effects of its own format, but the same music", () => {
  globalThis.appShell = {} as typeof globalThis.appShell;
  soundCtrl.playEffectSound("ty_switch.mp3");
  soundCtrl.checkPlayBGM(undefined, "BG_zhucheng.mp3");
  expect(take()).toEqual(["play sound/ty_switch.wav", "playMusic sound/BG_zhucheng.mp3"]);
  globalThis.appShell = undefined;
});
