/*
 * Plays treasure hunts through the real screens against the server's own features, with time moved
 * on by pass. The tests press buttons, let effects and answers run, and compare what the player
 * sees with what his bag and wallet hold on the server. Tomb and hoard share one request, so
 * several tests run for both or let one disturb the other. Many hold the server's answers back
 * with isLate to see what presses do in the meantime.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { timer } from "#engine/Timer";
import { WealthType } from "#server/feature";
import { curiosOf } from "#server/features/curios/curioBag";
import { curios } from "#server/features/curios/curios";
import { gems } from "#server/features/gems/gems";
import { treasureHunts } from "#server/features/treasureHunts/treasureHunts";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { day, open, pass, screenOf, startScreens, takeRequests, tap, tapAtOnce, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../card/chip/ChipManager";
import { GoldDragonPanel } from "../gem/GoldDragonPanel";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { CostMessageBox } from "../Others/CostMessageBox";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { CurioBagPanel } from "./CurioBagPanel";
import { CurioLibPanel } from "./CurioLibPanel";
import { CurioRwdPanel } from "./CurioRwdPanel";
import "./CurioTreaManager";

/**
 * The items that pay for hunts, in the tomb and in the hoard.
 */
const [TOKEN, DRAGON_TOKEN] = [702011, 702012];

startScreens();
startAvatars();
const server = joinWorld(...heroFeatures, curios, gems, treasureHunts);
const { player } = server;
tell("baseLoadingOk");
server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 45));
const message = vi.spyOn(SendMsgTools, "message");

const enter = () => {
  const ui = open(SysRef.curioTrea);
  pass(600);
  return ui;
};
/**
 * Taking the requests empties the record, so each call counts just those since the last one. Both
 * places send 3.181.
 */
const hunts = () => takeRequests().filter(([id]) => id === "3.181");
const popup = () => screenOf(ItemGetPanel.getMe());
const leave = () => {
  ItemGetPanel.getMe().closeMe();
  pass(600);
};

// The amounts follow the order of payment. The free hunt leaves both tokens, the next one costs a
// token, and ten hunts with one token left cost 1000 of the 1500 ingots and no token. The
// remaining 500 don't pay for ten more.
test("the first hunt of a day is free, tokens pay for the next, and ingots when the player agrees", () => {
  server.change(({ wallet }) => wallet.set(WealthType.YB, 1500));
  server.give(`${TOKEN}_2`);
  const ui = enter();
  expect([ui.labTipFree.visible, ui.boxItem1.visible, RDBinder.tipType(RDType.CURIOTREA_FREE)]).toEqual([
    true,
    false,
    true,
  ]);
  // The second press falls into the opening of the tomb and is refused.
  tap(ui.btn1, ui.btn1);
  expect(message).toHaveBeenLastCalledWith("正在寻宝中");
  pass(5000);
  expect([popup().btnAgain.label, player.bag.count(TOKEN), ui.labTipFree.visible]).toEqual(["再抽一次", 2, false]);
  // again, for a token
  tap(popup().btnAgain);
  pass(5000);
  expect(player.bag.count(TOKEN)).toBe(1);
  leave();
  // tokens never pay for a part
  tap(ui.btn10);
  pass(600);
  tap(screenOf(CostMessageBox.getMe()).btnConfirm);
  pass(5000);
  expect([player.bag.count(TOKEN), player.wallet.get(WealthType.YB), popup().btnAgain.label]).toEqual([
    1,
    500,
    "再抽十次",
  ]);
  // The ten paid with ingots are taken from a daily hundred; those for free or for a token didn't
  // count.
  expect(ui.labYbTime.text).toBe("今日元宝寻宝剩余次数:90");
  leave();
  tap(ui.btn10);
  expect(message).toHaveBeenLastCalledWith("资源不足");
  // A new day brings back both the free hunt and the full hundred.
  pass(day);
  expect([ui.labTipFree.visible, ui.labYbTime.text]).toEqual([true, "今日元宝寻宝剩余次数:100"]);
});

// While an answer is out, the client still sees the old number of tokens, so a second hunt could
// seem covered by tokens that are already spent and be paid with ingots instead. The second press
// must therefore do nothing.
test.each([
  ["tomb", () => open(SysRef.curioTrea), TOKEN],
  ["hoard", () => open(GoldDragonPanel.getMe()), DRAGON_TOKEN],
] as const)("on a slow line nobody pays ingots unasked for a hunt: %s", (_place, enter, token) => {
  const ui = enter();
  pass(600);
  // the free one
  tap(ui.btn1);
  pass(5000);
  leave();
  server.change(({ wallet }) => wallet.set(WealthType.YB, 3000));
  for (const [first, second] of [
    [ui.btn10, ui.btn1],
    [ui.btn1, ui.btn10],
  ]) {
    // Fills the tokens up to exactly ten. After ten hunts none is left for the single one, and
    // after a single one the nine left don't cover ten; either way a second hunt would need
    // ingots.
    server.give(`${token}_${10 - player.bag.count(token)}`);
    server.isLate = true;
    tap(first);
    pass(5000);
    tapAtOnce(second);
    pass(5000);
    server.isLate = false;
    pass(5000);
    // All 3000 ingots remain, and just the first press has cost tokens: 10 - 10 = 0 or 10 - 1 = 9.
    expect([player.wallet.get(WealthType.YB), player.bag.count(token)]).toEqual([3000, first === ui.btn1 ? 9 : 0]);
    leave();
  }
  // whoever has his finds hunts on
  tap(ui.btn1);
  pass(5000);
  expect(player.bag.count(token)).toBe(8);
});

test.each([
  ["tomb", () => open(SysRef.curioTrea)],
  ["hoard", () => open(GoldDragonPanel.getMe())],
] as const)("a hunt that no server answers doesn't keep the player from the next for long: %s", (_place, enter) => {
  const { btn1 } = enter();
  takeRequests();
  server.isLate = true;
  // Three presses five seconds apart make two requests: the second falls into the wait for the
  // first, and the third comes after that wait has run out.
  for (let hunt = 0; hunt < 3; hunt++) {
    tap(btn1);
    pass(5000);
  }
  expect(hunts()).toHaveLength(2);
  // nor the next test
  pass(10_000);
});

test("a claimed prize that comes while he hunts isn't taken for what he finds", () => {
  // Ten tokens earn the prize, the other ten pay for the hunt that its answer interrupts.
  server.give(`${TOKEN}_20`);
  const ui = enter();
  tap(ui.btn10);
  pass(5000);
  leave();
  server.isLate = true;
  tap(ui.imgItem);
  tap(screenOf(CurioRwdPanel.getMe()).listRwd.cells[0]);
  CurioRwdPanel.getMe().closeMe();
  pass(1000);
  tapAtOnce(ui.btn10);
  server.isLate = false;
  // Looks at the popup twice. At once it shows the claimed prize, which can't be drawn again; five
  // seconds later it shows the finds, with the button to hunt again.
  const offers = [0, 5000].map(ms => {
    pass(ms);
    return popup().btnAgain.visible;
  });
  expect([offers, player.bag.count(TOKEN)]).toEqual([[false, true], 0]);
});

test("a find from the tomb doesn't end the wait for the hoard's answer", () => {
  const hoard = open(GoldDragonPanel.getMe());
  // the free one
  tap(hoard.btn1);
  pass(5000);
  leave();
  GoldDragonPanel.getMe().closeMe();
  // With ingots at hand, a hunt that slips through would show in the wallet instead of failing for
  // lack of means.
  server.change(({ wallet }) => wallet.set(WealthType.YB, 3000));
  server.give(`${DRAGON_TOKEN}_10`);
  const tomb = enter();
  const net = ACGRender.net!;
  const send = net.checkSendSes2Srv;
  // Holds each request back for five seconds of game time on its way out, so hunts of both places
  // are under way together.
  const slowLine = vi.spyOn(net, "checkSendSes2Srv").mockImplementation((...request) => {
    timer.once(5000, {}, () => send.apply(net, request));
  });
  // Restores the line even when an expectation fails, so later tests aren't slowed.
  onTestFinished(() => slowLine.mockRestore());
  tap(tomb.btn1);
  // Leaving cuts the opening short, so the tomb's request goes out and its find arrives while the
  // hoard is open.
  tapAtOnce(tomb.btnClose);
  open(GoldDragonPanel.getMe());
  pass(2000);
  tapAtOnce(hoard.btn10);
  pass(2000);
  // What has come is the tomb's find, and over the hoard it offers no further hunt.
  expect(popup().btnAgain.visible).toBe(false);
  leave();
  pass(500);
  // The hoard still waits for its own ten. Had the tomb's find ended that wait, this press would
  // be paid with ingots, as the ten tokens go to the hunt before it.
  tapAtOnce(hoard.btn1);
  pass(10_000);
  expect([player.wallet.get(WealthType.YB), player.bag.count(DRAGON_TOKEN)]).toEqual([3000, 0]);
});

test("whoever taps or leaves doesn't wait, and hunts once", () => {
  server.give(`${TOKEN}_30`);
  const ui = enter();
  takeRequests();
  tap(ui.btn10);
  // The background isn't a button, so this press ends the opening early. The request must go out
  // then and not once more when the effect would have ended.
  tap(ui.imgAdptBg);
  pass(5000);
  expect([hunts().length, player.bag.count(TOKEN)]).toEqual([1, 20]);
  leave();
  tap(ui.btn10);
  tap(ui.btnClose);
  pass(5000);
  // The first count emptied the record, so this 1 is the hunt that closing the screen sent off.
  expect([hunts().length, player.bag.count(TOKEN)]).toEqual([1, 10]);
});

test("every tenth hunt finds something better, and a cycle of prizes begins anew when all are claimed", () => {
  server.give(`${TOKEN}_130`);
  const ui = enter();
  // the last of what can come: lacquer, but for the tenth
  setChance(() => 0.999);
  tap(ui.btn10);
  pass(5000);
  // The tenth hunt gives the one curio; the other nine give 180 of the item, 20 each.
  expect([curiosOf(player).length, player.bag.count(702421)]).toEqual([1, 180]);
  leave();
  setChance();
  expect([ui.labPro.text, ui.imgTip.visible]).toEqual(["10/10", true]);
  // Eleven more tens after the first make 120 hunts, which fill the bar of the prizes.
  for (let ten = 0; ten < 11; ten++) {
    tap(ui.btn10);
    pass(5000);
    leave();
  }
  tap(ui.imgItem);
  pass(600);
  const { listRwd, labCount, proVal } = screenOf(CurioRwdPanel.getMe());
  expect([labCount.text, proVal.value]).toEqual(["120", 1]);
  // Walks over a copy, since claiming redraws the list while the loop runs.
  for (const cell of [...listRwd.cells]) {
    tap(cell);
    pass(600);
    expect(popup().btnAgain.visible).toBe(false);
    leave();
  }
  // With the last prize claimed, the 120 hunts are used up and the count starts from 0.
  expect([labCount.text, ui.labPro.text, ui.imgTip.visible]).toEqual(["0", "0/10", false]);
  expect(player.bag.count(704042)).toBe(1);
});

test("a full curio bag refuses the hunt before it costs something", () => {
  // 191 curios and ten finds would make 201, one more than the bag holds.
  server.give(`${TOKEN}_10|730001_191`);
  const ui = enter();
  takeRequests();
  for (let hunt = 0; hunt < 2; hunt++) {
    tap(ui.btn10);
    pass(5000);
    expect(message).toHaveBeenLastCalledWith("古董背包已满，请先整理");
  }
  // Both requests reached the server, so a refusal ends the wait and doesn't block the next press;
  // tokens and curios are unchanged.
  expect([hunts().length, player.bag.count(TOKEN), curiosOf(player).length]).toEqual([2, 10, 191]);
});

test("the catalogue shows curios by their shapes, the bag those that the player has", () => {
  server.give("730001_2|730004_1|733411_1");
  const ui = enter();
  tap(ui.btnLib);
  pass(600);
  const book = screenOf(CurioLibPanel.getMe());
  const all = book.listCurio.array.length;
  tap(book.imgTab4);
  // The mark of the selection moves into the pressed tab, so its parent tells which one is chosen.
  expect([all > 90, book.listCurio.array.length < all, book.selectBox3.parent]).toEqual([true, true, book.imgTab4]);
  tap(book.btnClose);
  tap(ui.btnRec);
  pass(600);
  const bag = screenOf(CurioBagPanel.getMe());
  const kinds = () => (bag.listBag.array as { dwBaseId: number }[]).map(({ dwBaseId }) => dwBaseId);
  // 730001 stands before 730004 although higher numbers come first among equals, so the number
  // isn't what decides here.
  expect([kinds(), bag.labCount.text]).toEqual([[733411, 730001, 730001, 730004], "4/200"]);
  tap(bag.imgTab1);
  expect(kinds()).toEqual([733411]);
  tap(bag.imgTab0, bag.btnBoxFilter);
  bag.tabCamp.selectedIndex = 1;
  expect([kinds(), bag.boxFilter.visible]).toEqual([[733411], true]);
  tap(bag.imgTab2);
  // Pressing a shape tab lies outside the filter box and folds it. The list is empty, but the
  // count still covers the whole bag.
  expect([kinds(), bag.boxFilter.visible, bag.labCount.text]).toEqual([[], false, "4/200"]);
});

test("the golden dragon takes no second click within a second", () => {
  server.give(`${DRAGON_TOKEN}_30`);
  const dragon = GoldDragonPanel.getMe();
  const ui = open(dragon);
  pass(600);
  takeRequests();
  tap(ui.btn10);
  pass(500);
  // Half a second after the first hunt this one is dropped.
  dragon.reqSummon(1);
  expect(hunts()).toHaveLength(1);
  pass(600);
  tap(popup().btnAgain);
  pass(600);
  // Two tens have cost 20 of 30 tokens; the count may run past what the next prize needs, hence
  // 20/10.
  expect([hunts().length, player.bag.count(DRAGON_TOKEN), ui.labPro.text]).toEqual([1, 10, "20/10"]);
});
