/*
 * Plays the koi lottery through its real screens against a simulated server: packs are bought,
 * time passes, and the tests read texts, places and letters. The set-up joins the world, answers
 * the service from the server's own state, raises the player's level and starts the activity.
 * Draws happen while `pass` moves the clock, so chance has to be fixed before that call.
 */
import { expect, test, vi } from "vitest";
import { SimAPI } from "#client/simAPI/SimAPI";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import { showRound, showWinners } from "#server/features/activities/koi";
import { packs } from "#server/features/activities/packs";
import { neighbours } from "#server/features/neighbours";
import { role } from "#server/features/role";
import { setChance } from "#server/world/chance";
import { mailbox } from "#server/world/letters";
import { SysRef } from "#sys/SysRef";
import { day, open, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { partsOf } from "../../Others/ListCell";
import { EconomySrv } from "../../Server/EconomySrv";
import "../ActivityManager";
import { KoiLotteryNames } from "./KoiLotteryNames";
import "./KoiManager";
import { KoiPreview } from "./KoiPreview";
import { KoiWatchRewards } from "./KoiWatchRewards";

const hour = 3_600_000;
/**
 * The middle pack is skipped, as no test buys it.
 */
const [SMALL, , BIG] = [23701, 23702, 23703];

startScreens();
vi.spyOn(GameArgs, "dataHost", "get").mockReturnValue("http://here");
const server = joinWorld(role, neighbours, activities, packs);
/** The winners as a service tells them that knows the first portrait as 0. */
const winners = (): object => JSON.parse(JSON.stringify(showWinners(server.world)).replace(/"head":\d+/g, '"head":0'));
vi.spyOn(SimAPI, "sendURLRequest").mockImplementation(async (url, _data, _type, done) => {
  // The address for the running round ends in "LayerRet.php"; other requests get the winners.
  const reply = url.endsWith("LayerRet.php") ? showRound(server.world, server.player) : winners();
  done?.(server.world.change(() => reply) as never);
});
tell("baseLoadingOk");
server.change(player => player.wallet.set(WealthType.LEVEL, 20));
startActivity(server.world, 237);
/**
 * Counts only the letters of the prize, so that other mail doesn't matter.
 */
const letters = () => mailbox.of(server.player).letters.filter(({ title }) => title === "锦鲤大奖").length;
const enter = () => open(SysRef.koiManager);

/** What stands at the places of a day: the names, and locks. */
function placesOn(round: number): string[] {
  enter();
  tap(enter().lotteryNames);
  const days = screenOf(KoiLotteryNames.getMe()).listRound;
  // The list has cells only for what is in view, so the day is scrolled to first. Days count from
  // 1, rows from 0.
  days.scrollTo(round - 1);
  pass(100);
  // Found by its heading, since the day needn't be in the first cell after scrolling.
  const row = days.cells.find(cell => partsOf<{ txtDay: Label }>(cell).txtDay.text === `第${round}天中奖名额`)!;
  const { listNames } = partsOf<{ listNames: typeof days }>(row);
  return listNames.cells.map(cell => {
    const { imgLock, name } = partsOf<{ imgLock: Container; name: Label }>(cell);
    return imgLock.visible ? "locked" : name.text;
  });
}

test("packs bring numbers, and in the evening some of them win", () => {
  server.buy(SMALL);
  server.buy(BIG);
  const ui = enter();
  // The two packs together bring 16 numbers; the small one alone brings 1, as the purchase after
  // the draw shows.
  expect(ui.selfDesc.html).toContain(">16<");
  expect(ui.txtRewardTime.text).toBe("09小时59分钟");
  expect(placesOn(1)[0]).toBe("虚位以待");
  // The second round isn't running and has no winners: one place waits and the other five are
  // locked.
  expect(placesOn(2)).toEqual(["虚位以待", ...Array(5).fill("locked")]);

  setChance(() => 0);
  // A minute more than ten hours, while 9 hours and 59 minutes were left, so the draw falls within
  // this step.
  pass(10 * hour + 60_000);
  expect(letters()).toBe(1);
  const [first, ...others] = placesOn(1);
  expect(first).toBe(server.player.role.name.replace("s1.", ""));
  // After the draw the other places hold winners or locks, but none still waits.
  expect(others).not.toContain("虚位以待");

  // what is bought now is for tomorrow's draw, which is told at once
  server.buy(SMALL);
  // `enter` stands first because it brings the page up to date before the countdown is read from
  // the same screen.
  const later = () => [enter().selfDesc.html.includes(">1<"), ui.txtRewardTime.text];
  expect(later()).toEqual([true, "23小时58分钟"]);
  pass(3 * hour);
  expect(later()).toEqual([true, "20小时58分钟"]);
});

test("after the last draw nothing is sold, and nobody loses a draw", () => {
  // This leads to the day of the seventh and last round; the 11 hours below go past its draw.
  pass(6 * day);
  server.buy(SMALL);
  setChance(() => 0);
  pass(11 * hour);
  expect(letters()).toBe(1);
  expect(() => server.buy(SMALL)).toThrow();
  // Either text is right: the page tells that all places are open before it looks whether the
  // lottery is over.
  expect(enter().lotteryDesc.html).toMatch(/抽奖已全部结束|已开启所有中奖名额/);
  // These two hours lead past the end of the activity, where the page has to be closed without a
  // click.
  pass(2 * hour);
  expect(SysRef.koiManager.isOpen).toBe(false);
});

test("a pack shows what is in it and how many are left", () => {
  const { listGift, imgWatchReward } = enter();
  const [pack] = listGift.cells.map(cell => partsOf<{ imgGift: Container; btnBuy: Container }>(cell));
  tap(pack.imgGift);
  expect(screenOf(KoiPreview.getMe()).listReward.array).toHaveLength(3);
  KoiPreview.getMe().closeMe();
  tap(imgWatchReward);
  expect(screenOf(KoiWatchRewards.getMe()).listRounds.array).toHaveLength(7);
  KoiWatchRewards.getMe().closeMe();
  pass(500);
  // Replaces the real order, so that the button can be tested by the id it passes on.
  const order = vi.spyOn(EconomySrv, "rechargeGoods").mockReturnValue(true);
  tap(pack.btnBuy);
  expect([order.mock.lastCall, SysRef.koiManager.isOpen]).toEqual([[SMALL], false]);
});
