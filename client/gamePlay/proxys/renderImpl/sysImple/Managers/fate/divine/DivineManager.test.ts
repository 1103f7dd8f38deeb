/*
 * Plays the divination screen against a server that runs inside the test, with time moved on by
 * hand through pass. Presses go through the real managers to the server's features, and the checks
 * look at both the screen and the server's player. That player and the managers live through the
 * whole file, so begin sets up a new day for each test, and a test that turns a checkbox on turns
 * it off at its end. Where the order or loss of answers matters, the server's replies are held
 * back and given by hand.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { BASE_LOADED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { readPairs } from "#client/game/resource/format/lists";
import { WealthType } from "#server/feature";
import { divination } from "#server/features/fates/divination";
import { fateBag, fates, removeFates } from "#server/features/fates/fates";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { answer, day, know, pass, screenOf, standIn, startScreens, takeRequests, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../../activity/limit/LimitManager";
import "../../activity/loop/LoopDivine";
import "../../card/cardBase/CardBagManager";
import "../../card/format/CardFormatManager";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "../../sound/SoundCtrl";
import "../FateMainManager";
import "./DivineManager";
import "../FateManager";
import { MessageBox } from "../../messageBox/MessageBox";
import { FateDevourTip } from "../FateDevourTip";
import { FateTips } from "../FateTips";
import { DivineRetPanel } from "./DivineRetPanel";
import { DivineTipPanel } from "./DivineTipPanel";

startScreens();
know(FateTips);
// Every function counts as open here, so no test depends on the level or day that would open it.
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
const server = joinWorld(...heroFeatures, fates, divination);
tell(BASE_LOADED);
/**
 * The spy records the calls and still lets them through.
 */
const message = vi.spyOn(SendMsgTools, "message");
const { player } = server;

/** Fodder: a purple fate takes much of it. */
const [fodder, green, purple] = [600001, 600011, 600013];
const insight = () => player.wallet.get(WealthType.EXPERIENCE);
/**
 * The level is set on the server's player and also sent, so that the client's copy follows.
 */
const setVip = (vipLevel: number) =>
  server.change(one => {
    one.vipLevel = vipLevel;
    one.send("2.3", { dwVipLevel: vipLevel });
  });

/** Opens the terrace on a day of its own, with so much money and nothing on the chart. */
function begin(money = 10_000) {
  // A new day brings back the free divination and starts the count of called diviners afresh.
  pass(day);
  setVip(0);
  server.change(one => {
    one.wallet.set(WealthType.LEVEL, 60);
    one.wallet.set(WealthType.EXPERIENCE, money);
    removeFates(one, fateBag(one));
  });
  SysRef.divineManager.openMe();
  pass(1000);
  const ui = screenOf(SysRef.divineManager);
  // What an earlier test left on the chart can be removed by collecting it; the bag is then
  // emptied a second time.
  if (!ui.btnGet.disabled) tap(ui.btnGet);
  pass(1000);
  server.change(one => removeFates(one, fateBag(one)));
  // Requests and messages of the preparation are dropped, so that a test counts just its own.
  takeRequests();
  message.mockClear();
  return ui;
}

// A fixed draw makes the outcome certain. Tests that need the diviners to move on set 0 instead.
beforeEach(() => setChance(() => 0.99));
afterEach(() => setChance());

test("the first divination of a day is free; the fate flies onto the chart, and from there into the bag", () => {
  const { labDivCost, btnDivineOne, listBag, btnGet, imgNil, checkAuto } = begin();
  expect([labDivCost.text, RDBinder.tipType(RDType.DIVINE_TAB), imgNil.visible]).toEqual(["免费", true, true]);
  tap(btnDivineOne);
  // The answer is already in, but the fate is still flying, so its cell is an empty object.
  expect(listBag.array).toEqual([{}]);
  pass(1000);
  // The free divination left the money at 10,000, and the label now names the price of the next
  // one.
  expect([listBag.array.length, labDivCost.text, insight()]).toEqual([1, "60", 10_000]);
  expect([RDBinder.tipType(RDType.DIVINE_TAB), imgNil.visible]).toEqual([false, false]);
  tap(btnDivineOne);
  pass(1000);
  tap(listBag.cells[0]);
  tap(screenOf(FateTips.getMe()).btnGet);
  pass(1000);
  // Two fates were divined and one was collected, which leaves one on each side. Only the second
  // cost something: 10,000 - 60 = 9,940.
  expect([listBag.array.length, fateBag(player).length, insight()]).toEqual([1, 1, 9940]);

  // the tenth one makes room for all
  tap(checkAuto);
  // One fate lies on the chart already, so nine more fill its ten places. The check that follows
  // the last redraw collects all of them, and the bag holds 1 + 10 = 11.
  for (let i = 0; i < 9; i++) {
    tap(btnDivineOne);
    pass(1000);
  }
  expect([listBag.array.length, fateBag(player).length, btnGet.disabled]).toEqual([0, 11, true]);
  tap(checkAuto);
});

test("one key asks again until the last diviner is there, and ends with the money or the line", () => {
  const { btnDivine, btnDivineOne, listDivine } = begin();
  const here = () => (listDivine.array as { curr: number }[])[0].curr;
  setChance(() => 0);
  tap(btnDivine);
  pass(2000);
  // With a draw of 0 each divination leads to the next diviner, so four requests go from 0 to 4,
  // where the run ends by itself. Nothing is collected on the way.
  expect([here(), btnDivine.label, fateBag(player).length]).toEqual([4, "一键占卜", 0]);
  expect(takeRequests().filter(([id]) => id === "3.65")).toHaveLength(4);

  // he leaves, and the next run ends without money
  server.change(({ wallet }) => wallet.set(WealthType.EXPERIENCE, 200));
  tap(btnDivine);
  pass(2000);
  expect([message.mock.lastCall, insight(), btnDivineOne.disabled]).toEqual([["资源不足"], 0, false]);

  // an answer is lost with the line
  const lose = vi.spyOn(SysRef, "sendRpcNotice").mockReturnValue(undefined);
  // The request is swallowed, so no answer ever reaches goOn and the run stays on until
  // SERVER_READY resets it.
  tap(btnDivine);
  lose.mockRestore();
  expect([btnDivine.label, btnDivineOne.disabled]).toEqual(["正在占卜", true]);
  tell(SERVER_READY);
  expect([btnDivine.label, btnDivineOne.disabled]).toEqual(["一键占卜", false]);
});

test("one key goes on when the chart is told after each divination, too", () => {
  const { btnDivine } = begin(0);
  // The server stays silent for three requests, and the test gives the answers itself.
  vi.spyOn(server, "ask").mockReturnValueOnce().mockReturnValueOnce().mockReturnValueOnce();
  tap(btnDivine);
  for (const curdivineindex of [1, 2]) {
    answer("3.66", { curdivineindex, items: [{ baseid: green }] });
    answer("3.67", { curdivineindex, items: [{ baseid: green }], free: true });
  }
  // One request comes from the press and one from each of the two 3.66 answers. The 3.67 between
  // them neither ends the run nor asks a second time.
  expect([btnDivine.label, takeRequests().length]).toEqual(["正在占卜", 3]);
  answer("3.66", { errcode: 4 });
  expect(btnDivine.label).toBe("一键占卜");
});

test("a full bag takes what fits, and leads to where the best fates devour the rest", () => {
  const ask = vi.spyOn(MessageBox, "showMsg").mockReturnValue(undefined as never);
  const { btnDivineOne, btnGet, listBag, checkAuto } = begin();
  for (let i = 0; i < 3; i++) {
    tap(btnDivineOne);
    pass(1000);
  }
  // 96 + 1 + 1 = 98 fates leave room for two of the hundred, while three wait on the chart.
  server.change(one => one.gain(readPairs(`${fodder}_96|${green}_1|${purple}_1`)));
  tap(btnGet);
  pass(1000);
  // Two of the three fit and one stays behind. The player is asked through the message box instead
  // of being told by a message.
  expect([listBag.array.length, fateBag(player).length, message.mock.lastCall]).toEqual([1, 100, undefined]);
  // The box is replaced by the spy, so its callback is called here as if the player had agreed.
  ask.mock.lastCall![1]!(true);
  pass(500);
  const tip = screenOf(FateDevourTip.getMe());
  const first = tip.labLev.text;
  tap(tip.radio1);
  tap(tip.btnDevour);
  pass(500);
  // the first has grown up, and the next one is fed
  expect([first, tip.labLev.text, fateBag(player).length]).toEqual(["武曲高照.1级", "武曲初现.1级", 84]);
  tap(tip.btnClose);
  pass(500);
  // This fills the bag to exactly 100 again, whatever the devouring has left.
  server.change(one => one.gain(readPairs(`${fodder}_${100 - fateBag(player).length}`)));
  // a full chart tries only once to get rid of its fates
  for (let i = 0; i < 9; i++) {
    tap(btnDivineOne);
    pass(1000);
  }
  takeRequests();
  tap(checkAuto);
  pass(5000);
  // The bag has no room, so the answer brings no items and the chart is not redrawn. As checkFull
  // is timed by a redraw, no further request follows.
  expect(takeRequests().filter(([id]) => id === "3.65")).toHaveLength(1);
  tap(checkAuto);
  ask.mockRestore();
});

test("nobles call a better diviner; an impatient finger pays once", () => {
  const { btnLuck, listDivine } = begin();
  expect(btnLuck.visible).toBe(false);
  setVip(5);
  server.change(({ wallet }) => wallet.set(WealthType.YB, 500));
  tap(btnLuck);
  const { labCnt, btnConfirm } = screenOf(DivineTipPanel.getMe());
  expect(labCnt.text).toBe("2");
  // Two presses without time between them must cost one price: 500 - 200 leaves 300, where paying
  // twice would leave 100.
  tap(btnConfirm, btnConfirm);
  pass(1000);
  expect([(listDivine.array as { curr: number }[])[0].curr, player.wallet.get(WealthType.YB)]).toEqual([3, 300]);
  expect(DivineTipPanel.getMe().isOpen).toBe(false);
});

test("crazy divination shows all that it has brought", () => {
  const { checkCrazy, btnCrazy, btnDivineOne } = begin(1000);
  setVip(5);
  pass(100);
  tap(checkCrazy);
  expect([btnDivineOne.visible, btnCrazy.visible]).toEqual([false, true]);
  tap(btnCrazy);
  pass(1000);
  const { listItems, labCost } = screenOf(DivineRetPanel.getMe());
  // begin emptied the bag, so all that lies in it now came from this one request.
  expect(listItems.array).toHaveLength(fateBag(player).length);
  expect(labCost.text).toBe(`${1000 - insight()}`);
  DivineRetPanel.getMe().closeMe();
  pass(2000);
  // An answer without fates must give the message and leave the closed panel closed.
  answer("3.66", { errcode: 13, opttype: 4 });
  expect([message.mock.lastCall, DivineRetPanel.getMe().isOpen]).toEqual([["资源不足"], false]);
  tap(checkCrazy);
});

test("midnight sends everybody home", () => {
  begin();
  // A whole day is certain to cross midnight, whatever hour the test began at.
  pass(day);
  expect([SysRef.divineManager.isOpen, SysRef.fateMainMan.isOpen]).toEqual([false, false]);
});
