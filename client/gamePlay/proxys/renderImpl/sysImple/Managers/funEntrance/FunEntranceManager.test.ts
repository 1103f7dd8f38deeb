/*
 * Drives one bar and one town, set up once and shared by the tests, by taps, notices and direct
 * calls, with features that merely log what is done to them. Calls land in `told`, `take` reads
 * and empties it, and `pass` moves time on, so an expectation covers which calls came, in what
 * order and after how long. Going home before each test brings the shared screens back to a known
 * state. The later tests cover what waits on a delay: clicks, news of combat power and panels that
 * open by themselves.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { managers } from "#client/game/acg/render/managers";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import { Container } from "#engine/Container";
import { pointer } from "#engine/Pointer";
import { SysRef } from "#sys/SysRef";
import { open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import "../funcOpen/FuncOpenManager";
import { MessageBox } from "../messageBox/MessageBox";
import { tellAtHome } from "../Others/atHome";
import { CPChangeTip } from "../rolePortrait/CPChangeTip";
import "../sound/SoundCtrl";
import "../vault/VaultManager";
import "./ActEntranManager";
import "./FunEntranceManager";

const told: string[] = [];
/**
 * Reading empties the log, so each expectation sees only what happened since the last one.
 */
const take = () => told.splice(0).join(" ");

/** A feature that tells what is done with it. */
const feature = (name: string) => ({
  openMe: () => told.push(`+${name}`),
  closeMe: () => told.push(`-${name}`),
  openOrClose: () => told.push(`±${name}`),
});

const [hunt, tower, arena, info] = ["hunt", "tower", "arena", "info"].map(feature);
/**
 * Changed in place by the tests, because the bar reads `curField` anew on each change of mode.
 */
const battles: { curField?: object } = {};
const features = {
  autoHuntingManager: hunt,
  combatInfoManager: info,
  combatChlgManager: battles,
  bagManager: feature("bag"),
  chatManager: feature("chat"),
};

startScreens();
giveGameTables();
for (const target of [SysRef, managers]) Object.assign(target, features);
const bar = SysRef.funEntranceManager;
const home = SysRef.actEntranceManager;
tell("baseLoadingOk");
tell("2.47");
const ui = screenOf(bar);

// The battle is cleared first, so that going home doesn't close one left by the test before. Going
// home itself logs "-hunt -info", which the last `take` throws away.
beforeEach(() => {
  battles.curField = undefined;
  bar.changeUI2HomeMode(true);
  pass(500);
  take();
});

test("a battle takes the place of the town and of every other battle", () => {
  // An undefined field falls back to the idle hunt. A screen that is the target isn't closed
  // first: from arena to tower gives "-arena -hunt +tower +info", but from tower to tower leaves
  // out "-tower".
  const cases: [field: typeof hunt | undefined, current: typeof hunt | undefined, done: string][] = [
    [undefined, hunt, "+hunt +info"],
    [undefined, undefined, "+hunt +info"],
    [tower, arena, "-arena -hunt +tower +info"],
    [tower, tower, "-hunt +tower +info"],
  ];
  for (const [field, current, done] of cases) {
    battles.curField = current;
    SysRef.vault.openMe();
    pass(500);
    bar.changeUI2CombatMode(field);
    pass(500);
    expect([take(), home.isOpen, SysRef.vault.isOpen]).toEqual([done, false, false]);
  }
  battles.curField = tower;
  SysRef.vault.openMe();
  take();
  // Without an argument the panels stay, so the vault is still open; the hunt is closed before the
  // current battle.
  bar.changeUI2HomeMode();
  expect([take(), home.isOpen, SysRef.vault.isOpen]).toEqual(["-hunt -tower -info", true, true]);
  bar.changeUI2HomeMode(true);
  expect(SysRef.vault.isOpen).toBe(false);
});

test("without a battle the player stays where he is", () => {
  // The default field is looked up at the time of the call, so it is now undefined too, and the
  // town must not be hidden before that is noticed.
  Object.assign(SysRef, { autoHuntingManager: undefined });
  const message = vi.spyOn(SendMsgTools, "message");
  tap(ui.btnAutoHuting);
  expect([take(), home.isOpen, message.mock.lastCall]).toEqual(["", true, ["敬请期待"]]);
  Object.assign(SysRef, { autoHuntingManager: hunt });
});

test("the bar opens and closes screens, and lights what was pressed last", () => {
  tap(ui.btnBag);
  tap(ui.btnBag);
  // The second press clears the old highlight before it sets the new one, so there is one filter
  // and not two.
  expect([take(), ui.btnBag.filters.length]).toEqual(["±bag ±bag", 1]);
  tap(ui.btnShop);
  expect([ui.btnBag.filters.length, ui.btnShop.filters.length]).toEqual([0, 1]);
});

test("the chat's button opens the chat, unless it is held or moved", () => {
  const { btnChat } = ui;
  expect(btnChat.parent).toBe(ACGRender.myTips);
  const press = (ms: number, distance = 0) => {
    pointer.down(btnChat.x, btnChat.y);
    if (distance) pointer.move(btnChat.x, btnChat.y + distance);
    pass(ms);
    pointer.up(btnChat.x, btnChat.y);
    return take();
  };
  // The limit for a press is 500 ms: 100 opens the chat, 600 is a hold, and 100 with a move of 40
  // is a drag.
  expect([press(100), press(600), press(100, 40)]).toEqual(["±chat", "", ""]);
});

test("the chat's button keeps off the bar when the page gets taller or shorter", () => {
  const { myFloat } = ACGRender;
  const { width, height } = myFloat;
  const distance = () => myFloat.height - ui.btnChat.y;
  const before = distance();
  // The button moves by the change in height, 290 down and then 290 up, so its distance from the
  // foot stays the same.
  for (const taller of [290, 0]) {
    myFloat.size(width, height + taller);
    expect(distance()).toBe(before);
  }
});

test("the chat's button comes back when the last tip or page has gone", () => {
  const [tip, page] = [new Container(), new Container()];
  const come = (screen: Container): void => {
    bar.keepChatFrom(screen);
    ACGRender.myFloat.addChild(screen);
  };
  const steps: [step: () => unknown, visible: boolean][] = [
    [() => come(tip), false],
    [() => come(page), false],
    [() => tip.removeSelf(), false],
    // it opens again while it still closes
    [() => [bar.keepChatFrom(page), page.removeSelf(), ACGRender.myFloat.addChild(page)], false],
    [() => page.destroy(), true],
  ];
  for (const [step, visible] of steps) {
    step();
    pass(16);
    expect(ui.btnChat.visible).toBe(visible);
  }
});

test("an invitation is seen in the town only, where it covers nothing", () => {
  const seen: boolean[] = [];
  const look = () => seen.push(ui.btnTipTeamArena.visible);
  bar.openTeamArenaByTip(true);
  look();
  home.hideByCmder(ui, true);
  look();
  // Asking while the town is hidden shows nothing but is remembered, so the button appears on the
  // return without another call.
  bar.openTeamArenaByTip(true);
  look();
  home.hideByCmder(ui, false);
  look();
  bar.openTeamArenaByTip(false);
  look();
  expect(seen).toEqual([true, false, false, true, false]);
});

test("clicks on the town wait until the player's data is there", () => {
  tell("changeState");
  tell("2.47");
  pass(2000);
  // This starts the pause of 1000 ms: after 900 clicks are still off, after 1100 they are on.
  tell("masterBaseAttriChange", {}, true);
  pass(900);
  expect(ACGRender.myMain.mouseEnabled).toBe(false);
  pass(200);
  expect(ACGRender.myMain.mouseEnabled).toBe(true);
  // where loading takes long, the town comes after the data
  world.data.wealth.sv(WealthType.LEVEL, 1);
  tell("changeState", "normal");
  expect(ACGRender.myMain.mouseEnabled).toBe(false);
  pass(1100);
  expect(ACGRender.myMain.mouseEnabled).toBe(true);
});

test("only a rise of combat power is news, and not at the very start", () => {
  const show = vi.spyOn(CPChangeTip.getMe(), "showCPChange").mockReturnValue();
  const change = (power: number) => {
    MyLogicData.Ability = { FightScore: power };
    tell("masterAbilityChange", undefined, true);
  };
  // The first value only starts the quiet time of 2000 ms, and 200 falls within it. After 2100 ms,
  // 150 is a drop and the second 300 no change, which leaves 150 to 300 as the one rise to tell.
  for (const power of [100, 200]) change(power);
  pass(2100);
  for (const power of [150, 300, 300]) change(power);
  expect(show.mock.calls).toEqual([[150, 300]]);
});

test("what opens by itself comes one by one to a player who rests at home, gifts first and offers last", () => {
  const { btnClose } = open(SysRef.vault);
  // Opens once and then answers false, so that the bar's chain of offers goes on to the next
  // feature.
  const wish = (name: string) => {
    let isDue = true;
    return () => {
      const opens = isDue;
      isDue = false;
      if (opens) told.push(name);
      return opens;
    };
  };
  standIn({
    hitRwdManager: { autoCheck: wish("pack") },
    luxFChargeMan: { checkOpen: wish("charge") },
    addLoginManager: { checkOpen: wish("gift") },
    openActivityManager: { checkOpen: wish("showcase") },
  });
  world.data.srvSysSec = 1_900_000_000;
  tellAtHome("old", () => false);
  tellAtHome("contest", () => told.push("first contest"));
  // The same key replaces the news that waits under it, so "first contest" is never told.
  tellAtHome("contest", () => told.push("contest"));
  tell("masterBaseAttriChange", {}, true);
  pass(5000);
  expect(take()).toBe("");
  tap(btnClose);
  pass(500);
  // a finger that taps isn't disturbed
  for (let taps = 0; taps < 5; taps++) {
    tap(ui.btnBag);
    pass(1000);
  }
  expect(take()).toBe("±bag ±bag ±bag ±bag ±bag");
  // nor somebody who is asked something
  const question = MessageBox.showMsg("是否前往？");
  pass(5000);
  expect(take()).toBe("");
  question.closeMe();
  const seen: string[] = [];
  for (let minute = 0; minute < 30; minute++) {
    pass(60_000);
    seen.push(take());
  }
  // Two openings within one minute would be joined into one entry, so this also proves that they
  // come apart.
  expect(seen.filter(Boolean)).toEqual(["gift", "contest", "showcase", "pack", "charge"]);
  expect(seen.indexOf("contest")).toBeGreaterThan(3);
});

test("whoever comes home reads of his new level, and then has peace", () => {
  const checkOpen = vi.fn();
  standIn({ levChange: { checkOpen: () => true }, addLoginManager: { checkOpen } });
  // With a panel to keep, the bar returns before it looks at the new level, so no peace begins
  // yet.
  bar.changeUI2HomeMode(true, SysRef.vault);
  pass(3000);
  const before = checkOpen.mock.calls.length;
  bar.changeUI2HomeMode(true);
  pass(60_000);
  // The new level has opened, so the gifts aren't even asked during the next minute.
  expect(checkOpen).toHaveBeenCalledTimes(before);
});
