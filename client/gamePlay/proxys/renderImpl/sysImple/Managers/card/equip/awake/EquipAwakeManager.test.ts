/*
 * Plays awakening and marking through the client's screens against server features joined in the
 * same world, so that a tap travels to the server and its answer comes back to the screen. Time
 * moves only where a test calls pass, which lets it look at a screen halfway through the run of
 * the light. Chance is set by hand wherever the chosen camp matters. Several tests compare what
 * the client shows with what the server holds, since both work out a hero's power on their own.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { type Hero, type Item, WealthType } from "#server/feature";
import { awakening } from "#server/features/heroes/awakening";
import { powerOf } from "#server/features/heroes/strength";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { answer, know, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { MessageBox } from "../../../messageBox/MessageBox";
import { EquipTip } from "../../../tips/EquipTip";
import { CardPanel } from "../../CardPanel";
import "../../cardBase/CardBagManager";
import { CardTool } from "../../cardBase/CardTool";
import "../../format/CardFormatManager";
import "../CardEquipManager";
import "../mark/EquipMarkManager";
import "../mark/EquipRedoManager";
import "./EquipAwakeManager";

const [asleep, awake] = [714001, 715001];
const [awakeningStone, recastStone] = [706002, 706001];
const [WIND, RAIDEN] = [2, 3];
/**
 * A marked piece holds this base plus the camp in nparm, so 103 is camp 3. The client's mark has
 * the base taken off again, which is why an unmarked piece reads as -100.
 */
const MARK_BASE = 100;

startScreens();
// All features count as open, so no screen stays shut because of the player's progress.
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
know(CardPanel);
const server = joinWorld(...heroFeatures, awakening);
const message = vi.spyOn(SendMsgTools, "message");
const tip = EquipTip.getMe();

let hero: Hero;

/** The piece in the bag, as the client knows it. */
const inBag = (kind: number) => world.data.bag.getItemByBaseId(kind)!;
/**
 * Looked up anew at each call, so after awakening it gives the new piece and not the one from
 * before.
 */
const worn = () => CardTool.getEquip(hero.cardonlyid, 0)!;
/**
 * The hero's combat power as the client reckons it, then as the server does; the two should agree.
 */
const powers = () => [
  CardTool.getCard(hero.cardonlyid)!.Cp,
  powerOf(server.player, server.player.heroes.find(hero.cardonlyid)!),
];

// Clearing the spy makes lastCall belong to the running test, and the fixed sum of gold lets a
// test check the exact price.
beforeEach(() => {
  message.mockClear();
  server.change(player => {
    player.wallet.set(WealthType.GOLD, 2_000_000);
    hero = player.heroes.add(30305, { lev: 60 });
  });
});

/**
 * The piece has to be in the bag first, because the request names it by the id found there. The
 * pause gives the answer time to arrive.
 */
function wear(kind: number, traits?: Partial<Item>): void {
  server.change(player => player.bag.add(kind, 1, traits));
  SysRef.sendRpcNotice("3.6", { i64WearId: inBag(kind).i64Id, cardonlyid: hero.cardonlyid });
  pass(1000);
}

test("worn equipment awakens on its hero", () => {
  wear(asleep);
  server.give(`${awakeningStone}_19`);
  tip.openTips(worn(), true, false);
  expect(screenOf(tip).imgTipAwake.visible).toBe(false);
  tap(screenOf(tip).btnAwake);
  const ui = screenOf(SysRef.equipAwakeMan);
  expect([ui.listAttr1.array, ui.listAttr2.array]).toMatchObject([
    [{ value: 1250 }, {}],
    [{ value: 2400 }, {}],
  ]);
  // 19 stones are one too few: the request is refused, the piece stays as it was and the screen
  // remains open for another try.
  tap(ui.btnDone);
  expect([message.mock.lastCall?.[0], worn().dwBaseId, SysRef.equipAwakeMan.isOpen]).toEqual([
    "觉醒所需的道具不足",
    asleep,
    true,
  ]);
  server.give(`${awakeningStone}_1`);
  const [before] = powers();
  tap(ui.btnDone);
  pass(500);
  const [own, told] = powers();
  expect([worn().dwBaseId, SysRef.equipAwakeMan.isOpen, own]).toEqual([awake, false, told]);
  expect(own).toBeGreaterThan(before);
  // Awakening took 500,000 of the 2,000,000 gold, and the refused try before it took nothing.
  expect(server.player.wallet.get(WealthType.GOLD)).toBe(1_500_000);
});

test("the light stops at the camp that the server has chosen", () => {
  server.give(`${awake}_1|${recastStone}_1`);
  tip.openTips(inBag(awake));
  expect(screenOf(tip).imgTipMark.visible).toBe(true);
  tap(screenOf(tip).btnMark);
  const { tabCamp, btnDone, boxItem } = screenOf(SysRef.equipMarkManager);
  // Seven camps share the range from 0 to 1 equally, and 2.5 / 7 lies in the middle of the third
  // share, which is camp 2.
  setChance(() => (WIND + 0.5) / 7);
  tap(btnDone);
  expect(btnDone.disabled).toBe(true);
  // 12 quick steps, then slow ones
  pass(12 * 100 + 5 * 300);
  // 2,700 ms have passed and success isn't told yet; after 2,100 ms more, 4,800 in all, it is.
  expect(message).not.toHaveBeenCalledWith("铭刻成功");
  pass(7 * 300);
  expect([tabCamp.selectedIndex, inBag(awake).mark, (boxItem.dataSource as { mark: number }).mark]).toEqual([
    2,
    WIND,
    WIND,
  ]);
  expect(message.mock.lastCall?.[0]).toBe("铭刻成功");
});

test("who closes the screen early marks nothing else", () => {
  server.change(({ bag }) => [bag.add(awake, 1), bag.add(recastStone, 5), bag.add(awake + 1, 1)]);
  setChance(() => 0);
  const marks = SysRef.equipMarkManager;
  marks.open(inBag(awake));
  tap(screenOf(marks).btnDone);
  pass(500);
  marks.closeMe();
  pass(500);
  marks.open(inBag(awake + 1));
  const { btnDone, boxItem } = screenOf(marks);
  // Far longer than the light runs, so a timer left over from the closed screen would show itself
  // on the second piece.
  pass(10_000);
  expect([btnDone.disabled, (boxItem.dataSource as { mark: number }).mark]).toEqual([false, -MARK_BASE]);
});

test("a late answer marks nothing but the piece that it is about", () => {
  server.change(({ bag }) => [bag.add(awake, 1), bag.add(awake + 1, 1)]);
  const marks = SysRef.equipMarkManager;
  marks.open(inBag(awake + 1));
  // The piece in view is awake + 1, but the answer names the other one. Success is 1 for this
  // command, where awakening uses 0.
  tell("3.160", { errCode: 1, markVal: MARK_BASE, itemOnlyId: inBag(awake).i64Id });
  pass(10_000);
  expect([message.mock.lastCall?.[0], screenOf(marks).btnDone.disabled]).toEqual(["铭刻成功", false]);
  expect((screenOf(marks).boxItem.dataSource as { mark: number }).mark).toBe(-MARK_BASE);
});

test("an answer that names no piece is about the one in view", () => {
  server.give(`${awake}_1`);
  const marks = SysRef.equipMarkManager;
  marks.open(inBag(awake));
  const { btnDone, boxItem } = screenOf(marks);
  // Stands in for the server once, with an answer that lacks itemOnlyId.
  vi.spyOn(server, "ask").mockImplementationOnce(() => answer("3.160", { errCode: 1, markVal: MARK_BASE + WIND }));
  tap(btnDone);
  expect(btnDone.disabled).toBe(true);
  pass(10_000);
  expect((boxItem.dataSource as { mark: number }).mark).toBe(WIND);
});

test("a mark of the hero's own camp makes him stronger, and gives way to another camp's", () => {
  wear(awake, { nparm: MARK_BASE + RAIDEN });
  server.give(`${recastStone}_5`);
  const [before] = powers();
  CardPanel.getMe().openCard(CardTool.getCard(hero.cardonlyid));
  const { boxCP } = screenOf(CardPanel.getMe());
  tip.openTips(worn(), true, false);
  tap(screenOf(tip).btnRedo);
  const ui = screenOf(SysRef.equipRedoManager);
  expect(ui.labCamp.text).toBe("以下英雄需要这件[雷系]印记装备");
  // the camps without that of the mark: fire, water, wind
  setChance(() => 2.5 / 6);
  tap(ui.btnDone);
  // The new mark already counts in the client's data at this point, while the number on the hero's
  // screen waits for the light to stop.
  pass(1000);
  // his screen doesn't tell what the light only looks for
  expect([boxCP.cp, powers()[0] > before]).toEqual([before, true]);
  pass(9000);
  const [own, told] = powers();
  expect(boxCP.cp).toBe(own);
  expect([ui.tabCamp.selectedIndex, worn().mark, own, ui.btnDone.disabled]).toEqual([2, WIND, told, false]);
  expect(own).toBeGreaterThan(before);
  // a mark that suits him isn't given away unasked
  const ask = vi.spyOn(MessageBox, "showMsg").mockReturnValue(undefined as never);
  tap(ui.btnDone);
  pass(10_000);
  expect(worn().mark).toBe(WIND);
  // The second argument of showMsg is the callback for the player's choice. Until it is called
  // with true no new mark is asked for, and then the six camps to choose from no longer include
  // wind.
  ask.mock.lastCall![1]!(true);
  pass(10_000);
  expect(worn().mark).not.toBe(WIND);
  ask.mockRestore();
});

test("nothing else can be marked", () => {
  server.give(`${asleep}_1|${recastStone}_5`);
  // A piece that isn't in the bag is asked for with id 0, which brings the answer that it can't be
  // found.
  const ask = (kind: number, opType: number): string | undefined => {
    SysRef.sendRpcNotice("3.160", { opType, itemOnlyId: inBag(kind)?.i64Id ?? 0 });
    pass(1000);
    return message.mock.lastCall?.[0];
  };
  expect([ask(asleep, 1), ask(1, 1)]).toEqual(["这件装备现在无法铭刻", "找不到该装备"]);
  server.give(`${awake}_1`);
  expect(ask(awake, 2)).toBe("这件装备现在无法铭刻");
  // None of the refused requests used up a stone.
  expect(server.player.bag.count(recastStone)).toBe(5);
});
