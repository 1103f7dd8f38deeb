/*
 * Plays the golden egg page against a test server: it presses buttons, lets time pass, and
 * compares labels and windows with what the player's bag holds. Server and player are set up once
 * for all tests, so eggs smashed, prizes claimed and hammers left over carry on from one test to
 * the next. Only the chance and the recorded messages are reset in between.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import { packs } from "#server/features/activities/packs";
import { goldenEggs } from "#server/features/lotteries/goldenEggs";
import { role } from "#server/features/role";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { startAvatars } from "#test/kit/battle";
import { day, open, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { IntroPanel2 } from "../../Others/IntroPanel2";
import { CardTableGift } from "../cardTable/CardTableGift";
import { CardTableRwd } from "../cardTable/CardTableRwd";
import "./GoldEgg";

const HAMMER = 702009;

startScreens();
startAvatars();
const server = joinWorld(role, activities, packs, goldenEggs);
const { player } = server;
tell("baseLoadingOk");
server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 30));
startActivity(server.world, 10030);
const message = vi.spyOn(SendMsgTools, "message");

beforeEach(() => {
  // A chance fixed by one test must not decide the draws of the next.
  setChance();
  message.mockClear();
});

const enter = () => {
  const ui = open(SysRef.goldEgg);
  pass(600);
  return ui;
};

test("the first egg of a day is free, the others take hammers", () => {
  let ui = enter();
  expect([ui.labFree.visible, ui.labPro.text, ui.listRwd.array.length]).toEqual([true, "0/5", 5]);
  // The free smash covers one egg only, so ten without hammers end in a message and the window of
  // packs.
  tap(ui.btnTen);
  pass(600);
  expect([message.mock.lastCall, CardTableGift.getMe().isOpen]).toEqual([["道具不足"], true]);
  CardTableGift.getMe().closeMe();
  pass(600);
  setChance(() => 0);
  // The first press starts the opening; the second finds the page busy and only brings the
  // message.
  tap(ui.btnOne, ui.btnOne);
  expect(message).toHaveBeenLastCalledWith("正在砸蛋中");
  pass(5000);
  expect([screenOf(ItemGetPanel.getMe()).btnAgain.label, player.bag.count(723105), ui.labFree.visible]).toEqual([
    "再砸一次",
    1,
    false,
  ]);
  // the server refuses, and the next egg can be smashed
  tap(screenOf(ItemGetPanel.getMe()).btnAgain);
  pass(600);
  // The button for another go asks the server without counting hammers first, hence its wording
  // and not the page's own "道具不足".
  expect(message).toHaveBeenLastCalledWith("金锤不足");

  server.give(`${HAMMER}_10`);
  tap(ui.btnTen);
  pass(100);
  // Leaving during the opening must not lose the smash: the ten hammers are spent, the bag goes
  // from 1 to 11 prizes, and the prize window opens without the page.
  tap(ui.btnClose);
  pass(600);
  expect([ItemGetPanel.getMe().isOpen, player.bag.count(HAMMER), player.bag.count(723105)]).toEqual([true, 0, 11]);
  ItemGetPanel.getMe().closeMe();
  pass(600);
  ui = enter();
  // The goal of 5 is reached but not claimed, so it stays on show; once claimed, the next one
  // makes it 11/15.
  expect(ui.labPro.text).toBe("11/5");
  tap(ui.imgIcon);
  pass(600);
  tap(screenOf(CardTableRwd.getMe()).listRwd.cells[0]);
  pass(600);
  expect([player.bag.count(723103), ui.labPro.text]).toEqual([1, "11/15"]);
  ItemGetPanel.getMe().closeMe();
  CardTableRwd.getMe().closeMe();

  pass(day);
  ui = enter();
  expect(ui.labFree.visible).toBe(true);
});

test("players see what lies in the eggs, and how often", () => {
  const ui = enter();
  tap(ui.btnIntro);
  pass(600);
  const shown = screenOf(IntroPanel2.getMe()).listRate.array as { dwBaseId: number; rate: string }[];
  expect(shown[0]).toMatchObject({ dwBaseId: 723105, rate: "0.25%" });
  // The rates are added up as floating-point numbers, so the sum may miss 100 by a hair.
  expect(shown.reduce((sum, { rate }) => sum + Number.parseFloat(rate), 0)).toBeCloseTo(100);
});

test("the prizes of another lottery stay on their window", () => {
  enter();
  SysRef.goldEgg.closeMe();
  // Stands in for another lottery that uses the same window while the egg page is closed.
  CardTableRwd.getMe().showPanel([], 3, "当前抽奖次数", "");
  const goals = screenOf(CardTableRwd.getMe());
  server.give(`${HAMMER}_1`);
  pass(100);
  expect([goals.labCountTip.text, goals.labCount.text]).toEqual(["当前抽奖次数", "3"]);
});

test("a gift that comes while the prizes are read waits for them, and the next egg can be smashed", () => {
  const ui = enter();
  server.give(`${HAMMER}_3`);
  tap(ui.btnOne);
  pass(5000);
  const popup = ItemGetPanel.getMe();
  const { btnAgain, btnConfirm, listRwd } = screenOf(popup);
  // Both gifts arrive while the prize window is open, and must not replace its single prize or its
  // button.
  for (const value of [1, 2]) server.change(() => player.reward([{ type: 703001, value }]));
  pass(1500);
  expect([btnAgain.visible, listRwd.array.length]).toEqual([true, 1]);
  // The new smash goes ahead of the waiting gifts, so the window again shows one prize and the
  // button.
  tap(btnAgain);
  pass(1500);
  expect([popup.isOpen, btnAgain.visible, listRwd.array.length]).toEqual([true, true, 1]);
  // Only now do the gifts appear, both in one window and without the offer of another go.
  tap(btnConfirm);
  pass(1500);
  expect([popup.isOpen, btnAgain.visible, listRwd.array]).toMatchObject([
    true,
    false,
    [{ dwCount: 1 }, { dwCount: 2 }],
  ]);
  tap(btnConfirm);
  pass(600);
  // Works only if closing the windows has brought the page back to rest.
  tap(ui.btnOne);
  pass(5000);
  expect([popup.isOpen, btnAgain.visible]).toEqual([true, true]);
});
