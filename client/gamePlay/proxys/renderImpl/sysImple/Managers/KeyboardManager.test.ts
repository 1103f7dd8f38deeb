/*
 * Sends key presses and taps through the real stage and checks what they do before and after the
 * player enters the game. The debug flag, the browser's alert and the spark effect are replaced,
 * so the tests can switch the first and count calls of the others. Call counts run on from test to
 * test, while the flag and the manager's stage listeners are reset before each one.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { Framework } from "#client/vudra/framework/Framework";
import { Container } from "#engine/Container";
import { page } from "#engine/host/page";
import { sound } from "#engine/host/sound";
import { pointer } from "#engine/Pointer";
import { stage } from "#engine/Stage";
import { SysRef } from "#sys/SysRef";
import { open, pass, startScreens, tell } from "#test/kit/screens";
import "./KeyboardManager";
import "./vault/VaultManager";

const ESCAPE = 27;

startScreens();
const framework = { isDebug: false };
vi.spyOn(Framework, "getInstance").mockReturnValue(framework as Framework);
const alert = vi.spyOn(page, "alert").mockReturnValue();
const spark = new Container() as SkeletonEffect;
/**
 * Stands in for the effect and returns the one spark, because the manager places whatever this
 * call gives back.
 */
const play = vi.spyOn(ResGetTools, "playSkEffect").mockImplementation(layer => layer.addChild(spark));

/**
 * A letter is sent as its character code, so "H" becomes 72; a number goes out as it is.
 */
const press = (key: number | string, ctrlKey = false) =>
  stage.event("keydown", { keyCode: typeof key === "string" ? key.charCodeAt(0) : key, ctrlKey });

/** The player is in the game. */
const begin = () => tell("2.47");

beforeEach(() => {
  framework.isDebug = false;
  stage.offAll(SysRef.keyboardManager);
});

test("keys and sparks begin with the game", () => {
  const { vault } = SysRef;
  // The same three steps run before and after the start of the game. The count is a running total,
  // so 1 in the second round means that the first tap made no spark.
  const act = () => {
    pointer.tap(300, 40);
    open(vault);
    press(ESCAPE);
    return [play.mock.calls.length, vault.isOpen];
  };
  expect(act()).toEqual([0, true]);
  vault.closeMe();
  pass(1000);
  begin();
  expect(act()).toEqual([1, false]);
  expect(play).toHaveBeenCalledWith(ACGRender.myAlert, "10004", "texiao", false, 0, false);
  // Reading the position back in stage coordinates shows that the tap was converted into the
  // layer's own.
  expect(spark.localToGlobal({ x: 0, y: 0 })).toEqual({ x: 300, y: 40 });
});

test("a panel that is still opening stays", () => {
  begin();
  SysRef.vault.openMe();
  pass(100);
  press(ESCAPE);
  expect(SysRef.vault.isOpen).toBe(true);
});

test("only developers have keys of their own", () => {
  begin();
  press("H");
  press("B", true);
  expect(alert).not.toHaveBeenCalled();
  framework.isDebug = true;
  press("H");
  expect(alert).toHaveBeenLastCalledWith("经验：0/1");
  // With Ctrl held the same letter shows nothing, so the count stays at one.
  press("H", true);
  expect(alert).toHaveBeenCalledTimes(1);
});

test("volumes turn by hundredths and stay within their range", () => {
  begin();
  framework.isDebug = true;
  const message = vi.spyOn(SendMsgTools, "message");
  const volume = vi.spyOn(sound, "musicVolume", "set");
  const [LEFT, UP] = [37, 38];
  press(LEFT, true);
  expect([message.mock.lastCall, volume.mock.lastCall]).toEqual([["音乐音量：0.89"], [0.89]]);
  // From 0.89, 89 steps reach 0 and the other six must leave it there.
  for (let times = 0; times < 95; times++) press(LEFT, true);
  press(UP, true);
  expect([volume.mock.lastCall, message.mock.calls.slice(-2)]).toEqual([[0], [["音乐音量：0"], ["音效音量：1"]]]);
});
