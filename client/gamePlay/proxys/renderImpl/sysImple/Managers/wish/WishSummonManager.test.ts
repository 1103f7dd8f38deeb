/*
 * Plays the altar's screens against a server in the same process, with one player created at load.
 * Each test gives items or heroes, taps through a screen, lets time pass and then compares what is
 * shown with what the server holds. Covered are wishes by lamp, the preview's odds, the stars'
 * choice for points, and conversions with their offers, including late and lost answers.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { WealthType } from "#server/feature";
import { conversion } from "#server/features/altar/conversion";
import "#server/features/altar/wishes";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { timer } from "#engine/Timer";
import { draws } from "#server/features/draws/draws";
import { oddsOf } from "#server/features/draws/kinds";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { open, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../card/cardBase/CardBagManager";
import { CardTool } from "../card/cardBase/CardTool";
import "../card/format/CardFormatManager";
import { ItemGetPanel } from "../item/ItemGetPanel";
import "../summon/SummonManager";
import { GetWayTip } from "../tips/GetWayTip";
import "./FellowTransManager";
import { RwdPreviewPanel } from "./RwdPreviewPanel";
import "./StarSummonManager";
import "./WishMainManager";
import "./WishSummonManager";

/**
 * The first two entries of the altar's costs: one is spent on wishes, the other on conversions.
 */
const [LANTERN, SCALE] = [207013, 207014];
/**
 * The place of the lamp on the wishing screen, not the camp: the hero drawn from it below has camp
 * 0.
 */
const FIRE = 1;

startScreens();
startAvatars();
const server = joinWorld(...heroFeatures, draws, conversion);
const { player } = server;
server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 30));
const message = vi.spyOn(SendMsgTools, "message");

beforeEach(() => {
  // Called without a source, so the fixed zero set in the first test does not decide later draws.
  setChance();
  message.mockClear();
});

test("a lamp is lit, a wish is made, and the hero is there", () => {
  // Building the panel writes the count with a blank after the slash, a later recount without one,
  // so the expected text depends on whether the screen existed before.
  const isNew = !SysRef.wishSummonMan.uiLoader;
  server.give(`${LANTERN}_12`);
  const ui = open(SysRef.wishSummonMan);
  // Opening the wishes also opens the altar around them. The button stays disabled until a lamp is
  // chosen.
  expect([SysRef.wishMan.isOpen, ui.btnDone.disabled, ui.boxTip.visible, ui.labHave.text]).toEqual([
    true,
    true,
    false,
    isNew ? "12/ 1" : "12/1",
  ]);
  ui.tabType.selectedIndex = FIRE;
  pass(100);
  expect([ui.btnDone.disabled, ui.boxEff3.visible]).toEqual([false, true]);
  // With the dice held at zero the draw falls on a five-star hero.
  setChance(() => 0);
  const before = player.heroes.all.length;
  tap(ui.btnDone, ui.btnDone);
  expect(player.heroes.all.length).toBe(before + 1);
  expect(player.heroes.formOf(player.heroes.all[before])).toMatchObject({ star: 5, camp: 0 });
  // whoever has seen enough of the light gets his things at once
  expect(ItemGetPanel.getMe().isOpen).toBe(false);
  pass(300);
  // A tap on the mask ends the light early, which brings up the results and puts the mask away.
  tap(ui.imgMask);
  pass(600);
  const results = screenOf(ItemGetPanel.getMe());
  expect([results.btnAgain.label, ui.imgMask.alpha, ui.imgMask.mouseEnabled, ui.labHave.text]).toEqual([
    "再抽一次",
    0,
    false,
    "11/1",
  ]);

  // again from the results, now without the light
  tap(results.btnAgain);
  pass(600);
  // Eleven lamps less one leaves ten, just enough for the next step.
  expect([ItemGetPanel.getMe().isOpen, player.bag.count(LANTERN)]).toEqual([true, 10]);
  tap(results.btnConfirm);
  tap(ui.btnTen);
  pass(6000);
  // Two single wishes and one of ten make twelve, and 240 points come to 20 for each.
  expect([results.btnAgain.label, player.bag.count(LANTERN), player.wallet.get(WealthType.WISH_POINT)]).toEqual([
    "再抽十次",
    0,
    240,
  ]);
  tap(results.btnAgain);
  pass(600);
  // No lamps are left, so the repeat is refused with a message and a hint where to get more.
  expect([GetWayTip.getMe().isOpen, message.mock.lastCall]).toEqual([true, ["道具不足"]]);
  GetWayTip.getMe().closeMe();
  pass(600);
});

test("the light goes with the screen, and what was wished for is shown", () => {
  server.give(`${LANTERN}_1`);
  const ui = open(SysRef.wishSummonMan);
  ui.tabType.selectedIndex = FIRE;
  tap(ui.btnDone);
  pass(300);
  // Closing the altar in the middle of the light must finish it: the results still appear, the
  // mask returns to its panel and the lamp is put out.
  SysRef.wishMan.closeMe();
  pass(600);
  expect([ItemGetPanel.getMe().isOpen, ui.imgMask.parent === ui, ui.tabType.selectedIndex]).toEqual([true, true, -1]);
  // no lamp is lit any more, so there is nothing to wish for again
  expect(screenOf(ItemGetPanel.getMe()).btnAgain.visible).toBe(false);
  ItemGetPanel.getMe().closeMe();
  pass(600);
});

test("the preview shows the odds of the dice", () => {
  const ui = open(RwdPreviewPanel.getMe());
  ui.tabWishType.selectedIndex = 4;
  pass(200);
  expect(ui.oppo1.html).toContain("10%");
  // Five-star prizes come first, then four-star ones, the order in which the server lists its
  // odds.
  const shown = [ui.list1, ui.list2].flatMap(list => list.array as { dwBaseId: number; tpl: { oppo: number } }[]);
  // The server's weights are ten times finer than the table: a row of 150 stands for 1500 and may
  // meet a weight from 1491 to 1509.
  const real = oddsOf(player, 17);
  expect(shown.map(({ dwBaseId }) => dwBaseId)).toEqual(real.map(({ type }) => type));
  // the dice are finer
  for (const [place, { tpl }] of shown.entries()) expect(Math.abs(tpl.oppo * 10 - real[place].weight)).toBeLessThan(10);
  // The panel shows the second share as 100 less the first, which holds only if the pool adds up
  // to the full 100 percent.
  expect(shown.reduce((sum, { tpl }) => sum + tpl.oppo, 0)).toBe(10_000);
  tap(ui.btnClose);
  pass(600);
});

test("the stars name a hero of a camp for wish points", () => {
  const ui = open(SysRef.starSummonMan);
  expect(ui.btnDone.disabled).toBe(true);
  ui.listItems.selectedIndex = 5;
  pass(100);
  expect(ui.labHave.text).toBe("0/2000");
  // The button depends on the choice and the VIP level alone, so it can be pressed with 0 points
  // and the refusal comes back as a message.
  tap(ui.btnDone);
  pass(600);
  expect(message.mock.lastCall).toEqual(["积分不足"]);
  server.give("23_2000");
  pass(100);
  const before = player.heroes.all.length;
  tap(ui.btnDone);
  pass(600);
  expect(player.heroes.formOf(player.heroes.all[before])).toMatchObject({ star: 5, camp: 4 });
  ItemGetPanel.getMe().closeMe();
  SysRef.starSummonMan.closeMe();
  pass(600);
});

test("a hero becomes another one, who is kept or given up", () => {
  server.change(({ heroes }) => heroes.add(10405, { lev: 90 }));
  const source = player.heroes.all.at(-1)!;
  server.give(`${SCALE}_2`);
  const ui = open(SysRef.fellowTransMan);
  expect([ui.imgLock.visible, ui.btnDone.visible]).toEqual([true, false]);
  tap(ui.imgLock);
  pass(100);
  const heroes = ui.listFmt.array as { OnlyID: number }[];
  ui.listFmt.selectedIndex = heroes.findIndex(({ OnlyID }) => OnlyID === source.cardonlyid);
  tap(ui.btnVis);
  pass(100);
  // Two scales are held and one is needed; the new hero stays unknown until the conversion is
  // done.
  expect([ui.labName0.text, ui.labName1.text, ui.labNum.text]).toEqual(["燕归烬", "???", "2/1"]);
  tap(ui.btnDone);
  pass(5000);
  // The scale is spent when the offer is made, before the player accepts it, and TransID names the
  // hero the offer belongs to.
  expect([ui.boxAct.visible, player.bag.count(SCALE), SysRef.fellowTransMan.TransID]).toEqual([
    true,
    1,
    source.cardonlyid,
  ]);
  expect(ui.labName1.text).not.toMatch(/燕归烬|\?/);
  // While the offer is open the source hero is barred from other uses.
  expect(CardTool.getCard(source.cardonlyid)!.disOper()).toBe(-3);

  tap(ui.btnCancel);
  pass(600);
  // Declining clears the offer, and the scale that is left allows another try.
  expect([ui.boxAct.visible, SysRef.fellowTransMan.TransID, ui.btnDone.disabled]).toEqual([false, 0, false]);
  tap(ui.btnDone);
  pass(5000);
  // the offer is still there after another login
  server.change(({ wallet }) => wallet.add(WealthType.GOLD, 1));
  tap(ui.btnConfirm);
  pass(600);
  // Accepting removes the source; the hero who takes its place keeps level 90.
  expect(player.heroes.find(source.cardonlyid)).toBeUndefined();
  expect(player.heroes.all.at(-1)).toMatchObject({ lev: 90 });
  expect([ui.imgLock.visible, SysRef.fellowTransMan.TransID]).toEqual([true, 0]);
});

test("an offer waits for whoever looks at others meanwhile, or leaves", () => {
  server.change(({ heroes }) => {
    for (const lev of [90, 91]) heroes.add(10405, { lev });
  });
  server.give(`${SCALE}_2`);
  const net = ACGRender.net!;
  // Taken before the spy is set, or the delayed call would run into the spy again.
  const send = net.checkSendSes2Srv;
  // Holds each request back by 400, which leaves time to choose another hero or leave before the
  // answer.
  vi.spyOn(net, "checkSendSes2Srv").mockImplementation((...request) =>
    timer.once(400, {}, () => send.apply(net, request)),
  );
  const ui = open(SysRef.fellowTransMan);
  const choose = (index: number): number => {
    tap(ui.imgLock.visible ? ui.imgLock : ui.btnCards);
    ui.listFmt.selectedIndex = index;
    tap(ui.btnVis);
    return (ui.listFmt.selectedItem as { OnlyID: number }).OnlyID;
  };
  const source = choose(0);
  tap(ui.btnDone);
  const other = choose(1);
  pass(5000);
  // The offer belongs to the hero it was asked for, although another one was selected when the
  // answer came.
  expect([ui.boxAct.visible, SysRef.fellowTransMan.TransID]).toEqual([true, source]);
  tap(ui.btnCancel);
  pass(1000);

  // Now the second hero is converted, and the altar closes before the request has even gone out.
  // Reopening must still show the offer.
  tap(ui.btnDone);
  SysRef.wishMan.closeMe();
  pass(1000);
  open(SysRef.fellowTransMan);
  expect([ui.boxAct.visible, SysRef.fellowTransMan.TransID]).toEqual([true, other]);
  vi.mocked(net.checkSendSes2Srv).mockRestore();
});

test("a conversion that was lost with the line can be asked for again", () => {
  server.change(({ heroes }) => heroes.add(10405, { lev: 90 }));
  server.give(`${SCALE}_1`);
  const ui = open(SysRef.fellowTransMan);
  ui.listFmt.selectedIndex = 0;
  // Swallows the request, so no answer will ever come.
  const lost = vi.spyOn(ACGRender.net!, "checkSendSes2Srv").mockImplementation(() => undefined);
  tap(ui.btnDone);
  lost.mockRestore();
  expect(ui.btnDone.disabled).toBe(true);
  // The button is locked while an answer is awaited; the server being ready again has to release
  // it.
  tell(SERVER_READY);
  expect(ui.btnDone.disabled).toBe(false);
});

test("each camp remembers who was chosen", () => {
  server.change(({ heroes }) => {
    for (const lev of [90, 91]) heroes.add(10405, { lev });
  });
  const { tabType, listFmt } = open(SysRef.fellowTransMan);
  // These tabs are numbered apart from the lamps, where fire is 1.
  const fire = 2;
  // The two tabs get different places, so a selection shared between them would fail the first
  // check below.
  for (const [tab, index] of [
    [0, 1],
    [fire, 0],
  ]) {
    tabType.selectedIndex = tab;
    listFmt.selectedIndex = index;
  }
  tabType.selectedIndex = 0;
  expect(listFmt.selectedIndex).toBe(1);
  tabType.selectedIndex = fire;
  expect(listFmt.selectedIndex).toBe(0);
});
