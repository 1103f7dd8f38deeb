/*
 * Plays the summon screens against a server in the same process: tests tap the real controls, let
 * time pass, and compare labels, sent requests and the player on the server. Chance is set to pick
 * great or common heroes, watch taps through those who appear, and closeResults puts the results
 * away. One server and one open summon screen serve the whole file, so a test that leaves results
 * open or the batch switch on would disturb the next.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import type { HtmlLine } from "#client/game/acg/render/sysTools/utils/floatingLines";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import "#server/features/activities/draws";
import { draws } from "#server/features/draws/draws";
import { drawAdverts } from "#server/features/draws/pools";
import { role } from "#server/features/role";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import {
  answer,
  day,
  know,
  open,
  pass,
  screenOf,
  standIn,
  startScreens,
  takeRequests,
  tap,
  tapAtOnce,
  tell,
} from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { dianjiangUI } from "#ui/dianjiangUI";
import "../activity/cardTable/CardTableDerive";
import "../activity/limit/LimitManager";
import "../card/cardBase/CardBagManager";
import "../card/format/CardFormatManager";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { MessageBox } from "../messageBox/MessageBox";
import { CostMessageBox } from "../Others/CostMessageBox";
import { GetWayTip } from "../tips/GetWayTip";
import { CardAniPanel } from "./CardAniPanel";
import { CardRecommTeamPanel } from "./CardRecommTeamPanel";
import { InterGralPanel } from "./InterGralPanel";
import "./SummonManager";
import { SummonProPanel } from "./SummonProPanel";

/**
 * The item that pays for draws of the ADVANCED pool, one for each: ten of them show as 10/10 under
 * the ten draws.
 */
const TOKEN = 702020;
const EVENT = 2014;
/**
 * Positions in the tab, not the types that go to the server: BASE is sent as choukatype 2 and
 * ADVANCED as 3.
 */
const [BASE, FRIENDSHIP, ADVANCED] = [0, 1, 2];

startScreens();
startAvatars();
know(CardAniPanel);
// AutoSaf is a plain flag here, which the test of checkBack reads back.
standIn({
  funcopenManager: { panelCanOpen: () => true, sysAvailable: () => true },
  roleInfoManager: { AutoSaf: false },
});
const server = joinWorld(role, ...heroFeatures, draws, drawAdverts, activities);
const { player } = server;
tell(BASE_LOADED);
const message = vi.spyOn(SendMsgTools, "message");
const ui = open(SysRef.summonManager);
server.change(newcomer => draws.enter(newcomer));
/**
 * Read before any test runs, because later answers with other records change this text.
 */
const firstPromise = ui.labTip.text;

/** The first of the list is a great hero, the last a common one. */
const great = () => setChance(() => 0);
/**
 * Stays just below 1, so that it picks the last entry and not one past the end.
 */
const common = () => setChance(() => 0.999999);

function choose(pool: number): void {
  ui.tabSummon.selectedIndex = pool;
  // quick fingers draw only once
  pass(1100);
}

/** Looks at everybody who appears, until the results are there. */
function watch(): number {
  // Counts those who appear in person, not those who were drawn: ten common heroes go straight to
  // the results and give 0.
  let heroes = 0;
  // Ends after 60 rounds at the latest, which is 30 seconds if nobody appears, so a draw without
  // results fails an expectation instead of hanging.
  for (let i = 0; i < 60 && !ItemGetPanel.getMe().isOpen; i++) {
    pass(500);
    const { boxSuper, imgShield } = screenOf(CardAniPanel.getMe());
    if (!boxSuper.visible) continue;
    heroes++;
    // HeroReveal ignores taps during a hero's first 400 ms and brings the next one 50 ms after a
    // tap. Waiting 400 before and 100 after suits even a hero who came at the very end of the 500.
    pass(400);
    tap(imgShield);
    pass(100);
  }
  pass(1500);
  return heroes;
}

test("a pool from which nobody has drawn yet is open, and one may have no next free draw", () => {
  // Replaces the private map, so that no pool has a record when the screen is asked for its free
  // draw.
  Reflect.set(SysRef.summonManager, "_pools", new Map());
  tell(BASE_LOADED);
  choose(BASE);
  expect(ui.labTipFree.html).toContain("免费");
  tap(ui.btn1);
  expect(takeRequests()).toEqual([["3.62", { choukatype: 2, counttype: 0, autosacrifice: false }]]);
  watch();
  closeResults();
  // The free draw is used and no nextresettime comes with it, so Pool.isFree is false and there is
  // no time to count down to either.
  answer("3.64", { infos: [{ choukatype: 3, freetimesused: 1, totalins: 1 }] });
  choose(ADVANCED);
  expect([ui.labTipFree.html, ui.labFree.visible]).toEqual(["", false]);
});

test("a great hero is promised as the server counts: one that has no such gift doesn't promise the first draw", () => {
  expect(firstPromise).toBe("高级召唤再1次，必得五星英雄");
  // The expected number follows instime and not totalins: 30 less 7 leaves 23, and 40 is already
  // past 30, where the promise stays at 1.
  for (const [record, left] of [
    [{}, 30],
    [{ totalins: 37, instime: 7 }, 23],
    [{ totalins: 40, instime: 40 }, 1],
  ] as const) {
    answer("3.64", { infos: [{ choukatype: 3, ...record }] });
    expect(ui.labTip.text).toBe(`高级召唤再${left}次，必得五星英雄`);
  }
});

test("a great hero who comes as a gift appears in person, others don't", () => {
  const reveal = CardAniPanel.getMe();
  const gift = (itemid: number) => [
    { itemid, itemcount: 1 },
    { itemid: 701_002, itemcount: 100 },
  ];
  // The same gift gives false here and true below: alone it holds nobody great, but behind a great
  // hero it has to wait its turn.
  expect(reveal.showGift(gift(703_001))).toBe(false);
  expect(reveal.showGift(gift(708_504))).toBe(true);
  // another one waits until everybody has appeared, and so does what was drawn
  expect(reveal.showGift(gift(703_001))).toBe(true);
  reveal.showPanel({ errItems: [708_101], operItems: [1] });
  expect(watch()).toBe(1);
  const { listRwd, btnAgain } = screenOf(ItemGetPanel.getMe());
  expect([listRwd.array.length, btnAgain.visible]).toEqual([2, false]);
  // The drawn hero comes before the waiting gift, although the gift was handed over first.
  for (const dwBaseId of [708_101, 703_001]) {
    closeResults();
    watch();
    expect(listRwd.array[0]).toMatchObject({ dwBaseId });
  }
  closeResults();
});

function closeResults(): void {
  tap(screenOf(ItemGetPanel.getMe()).btnConfirm);
  pass(600);
}

// Vitest runs this before each test, also before those that stand above it. Taking the requests
// empties their list, so a test compares just what it sent itself.
beforeEach(() => {
  setChance();
  message.mockClear();
  takeRequests();
});

test("a new player calls a great hero for nothing, and finds him in his roster", () => {
  choose(ADVANCED);
  expect([ui.labTipFree.html.includes("免费"), ui.boxPrice.visible]).toEqual([true, false]);
  great();
  // New heroes are added at the end, so the length before the draw is the index of the one to
  // come.
  const before = player.heroes.all.length;
  // Two taps at once must lead to a single request.
  tap(ui.btn1, ui.btn1);
  expect(takeRequests()).toEqual([["3.62", { choukatype: 3, counttype: 0, autosacrifice: false }]]);
  expect(watch()).toBe(1);
  expect(player.heroes.formOf(player.heroes.all[before]).star).toBe(5);
  expect(SysRef.cardBagManager.Cards.at(-1)!.Star).toBe(5);
  // the free draw takes two days to come back, that of the other pool is still there
  closeResults();
  // Watching took some seconds of the 48 hours, hence a countdown that starts with 47.
  expect([ui.labFree.visible, ui.labFree.text, ui.labTipFree.html]).toEqual([true, expect.stringMatching(/^47:/), ""]);
  expect([2, 3].map(type => SysRef.summonManager.restFreeChance(type))).toEqual([1, 0]);
});

test("ten draws, and ten again from their results, until nothing is left to pay with", () => {
  choose(ADVANCED);
  // Ten tokens pay the first ten draws and 2700 ingots the second ten, so the third attempt finds
  // neither.
  server.give(`${TOKEN}_10|701002_2700`);
  expect(ui.labWealth10.text).toBe("10/10");
  great();
  tap(ui.btn10);
  expect(watch()).toBe(10);

  // ingots are asked for, and pay only when the player agrees
  common();
  const results = screenOf(ItemGetPanel.getMe());
  expect(results.btnAgain.label).toBe("再抽十次");
  tap(results.btnAgain);
  pass(600);
  expect(player.wallet.get(WealthType.YB)).toBe(2700);
  tap(screenOf(CostMessageBox.getMe()).btnConfirm);
  expect(watch()).toBe(0);
  expect(player.wallet.get(WealthType.YB)).toBe(0);

  tap(screenOf(ItemGetPanel.getMe()).btnAgain);
  pass(600);
  expect([message.mock.lastCall, GetWayTip.getMe().isOpen]).toEqual([["道具资源都不足"], true]);
  GetWayTip.getMe().closeMe();
  pass(600);
});

test("a tap skips the call, but nobody who appears", () => {
  choose(ADVANCED);
  server.give(`${TOKEN}_10`);
  great();
  tap(ui.btn10);
  pass(600);
  const reveal = screenOf(CardAniPanel.getMe());
  tapAtOnce(reveal.imgShield);
  pass(100);
  expect(reveal.boxSuper.visible).toBe(true);
  // Only 100 ms have gone since the call was skipped, less than the 400 a hero is looked at, so
  // this tap must change nothing.
  tapAtOnce(reveal.imgShield);
  expect(reveal.boxSuper.visible).toBe(true);
  expect(watch()).toBe(10);
  closeResults();
});

// With 11 tokens the ten draws can be paid besides the single one, with 1 token they are refused.
// The last column holds the sizes of the results after the repeat: its single hero first, then the
// ten that had to wait.
test.each([
  ["drawn", 11, [1, 10]],
  ["refused", 1, [1]],
])("on a slow line results offer the same again, also when more was %s meanwhile", (_how, tokens, left) => {
  choose(ADVANCED);
  server.give(`${TOKEN}_${tokens}`);
  common();
  server.isLate = true;
  tap(ui.btn1);
  pass(1100);
  tapAtOnce(ui.btn10);
  server.isLate = false;
  watch();
  const { btnAgain, listRwd } = screenOf(ItemGetPanel.getMe());
  server.give(`${TOKEN}_20`);
  // Counted after the 20 tokens were added, so the difference is what the repeat alone takes: one,
  // though ten draws were asked for last.
  const before = player.bag.count(TOKEN);
  expect(btnAgain.label).toBe("再抽一次");
  tap(btnAgain);
  expect(before - player.bag.count(TOKEN)).toBe(1);
  for (const count of left) {
    watch();
    expect([listRwd.array.length, btnAgain.label]).toEqual([count, count === 1 ? "再抽一次" : "再抽十次"]);
    closeResults();
  }
});

test.each([
  ["btn10", 10, "btn1"],
  ["btn1", 1, "btnCrazy"],
  ["btnCrazy", 10, "btn1"],
] as const)("on a slow line nobody pays ingots unasked: %s takes all %i tokens, then %s", (first, tokens, second) => {
  choose(ADVANCED);
  common();
  // the free one
  tap(ui.btn1);
  watch();
  closeResults();
  server.give(`${TOKEN}_${tokens}`);
  server.change(({ wallet, heroes }) => {
    wallet.set(WealthType.YB, 1000);
    wallet.set(WealthType.LEVEL, 30);
    world.data.BagSize = heroes.cells;
  });
  // The batch button takes the place of btn10 while checkCrazy is selected, so the switch must fit
  // the buttons of this case.
  const isBatch = [first, second].includes("btnCrazy");
  if (ui.checkCrazy.selected !== isBatch) tap(ui.checkCrazy);
  pass(1100);
  server.isLate = true;
  tap(ui[first]);
  pass(1100);
  tapAtOnce(ui[second]);
  const question = CostMessageBox.getMe();
  // The answer to the first draw is still held back, so the bag seems to hold its tokens. The
  // question shows that they already count as spent; closing it must leave all 1000 ingots.
  expect(question.isOpen).toBe(true);
  question.closeMe();
  server.isLate = false;
  watch();
  closeResults();
  expect([world.data.wealth.yb, player.bag.count(TOKEN)]).toEqual([1000, 0]);
  if (isBatch) tap(ui.checkCrazy);
});

test.each([
  ["is free", 10, "btn1", "btn10"],
  ["is paid with ingots", 5, "btn10", "btn1"],
] as const)("on a slow line a draw that %s leaves the tokens to the next one", (_how, tokens, first, second) => {
  choose(ADVANCED);
  common();
  if (first === "btn10") {
    // the free one
    tap(ui.btn1);
    watch();
    closeResults();
    pass(1100);
  }
  server.give(`${TOKEN}_${tokens}`);
  server.change(({ wallet }) => wallet.set(WealthType.YB, 10_000));
  const question = CostMessageBox.getMe();
  server.isLate = true;
  tap(ui[first]);
  // Five tokens can't pay ten draws, so that case asks for ingots and the player agrees. The free
  // draw asks nothing.
  if (question.isOpen) tap(screenOf(question).btnConfirm);
  pass(1100);
  tapAtOnce(ui[second]);
  expect(question.isOpen).toBe(false);
  server.isLate = false;
  watch();
  closeResults();
  watch();
  closeResults();
  // A free draw leaves all 10 tokens to the ten draws, and none remain. Ten draws for ingots leave
  // all 5, of which the single draw takes one.
  expect(player.bag.count(TOKEN)).toBe(tokens === 10 ? 0 : 4);
});

test("a gift that comes while results are looked at waits until nobody draws again", () => {
  choose(ADVANCED);
  server.give(`${TOKEN}_20`);
  common();
  tap(ui.btn10);
  watch();
  server.change(one => one.reward([{ type: 703_001, value: 3 }]));
  server.isLate = true;
  const { listRwd, btnAgain } = screenOf(ItemGetPanel.getMe());
  tap(btnAgain);
  pass(300);
  // The repeat is still unanswered, and the waiting gift must not use that gap to open the
  // results.
  expect(ItemGetPanel.getMe().isOpen).toBe(false);
  server.isLate = false;
  // The repeated ten come first. The gift follows as one entry, since three of the same item share
  // a line.
  for (const count of [10, 1]) {
    watch();
    expect(listRwd.array.length).toBe(count);
    closeResults();
  }
});

test("great heroes come also when a popup closes while their screen is still on its way", () => {
  // Without its loader the panel has to load its screen again, which gives the time between
  // opening and open that this test needs.
  Reflect.set(CardAniPanel.getMe(), "_uiLoader", undefined);
  for (const type of [703_001, 708_504, 703_002]) server.change(one => one.reward([{ type, value: 1 }]));
  expect(CardAniPanel.getMe().isOpening).toBe(true);
  // This popup belongs to the first, common gift. Closing it must not lose the two behind it, the
  // great hero and the common one after him.
  ItemGetPanel.getMe().closeMe();
  pass(600);
  for (const dwBaseId of [708_504, 703_002]) {
    watch();
    expect(screenOf(ItemGetPanel.getMe()).listRwd.array[0]).toMatchObject({ dwBaseId });
    closeResults();
  }
});

test("friendship points pay one by one, and say when they are short", () => {
  choose(FRIENDSHIP);
  tap(ui.btn1);
  // The refusal happens in the client: no request goes out.
  expect([message.mock.lastCall, takeRequests()]).toEqual([["资源不足"], []]);
  GetWayTip.getMe().closeMe();
  server.give("4_250");
  pass(1100);
  expect(ui.labWealth1.text).toBe("250/100");
  common();
  tap(ui.btn1);
  watch();
  tap(screenOf(ItemGetPanel.getMe()).btnAgain);
  watch();
  // 250 points less two draws at 100 each.
  expect(player.wallet.get(WealthType.FRIEND_POINT)).toBe(50);
  closeResults();
});

test("whoever has no room loses nothing", () => {
  choose(ADVANCED);
  server.give(`${TOKEN}_10`);
  server.change(({ heroes }) => {
    // Stops once ten more don't fit. Some cells may still be free, so it is the size of the draw
    // that is refused.
    while (heroes.fits(10)) heroes.add(10101);
  });
  tap(ui.btn10);
  pass(600);
  expect([message.mock.lastCall, player.bag.count(TOKEN)]).toEqual([["英雄背包放不下了，先到英灵殿献祭或扩充"], 10]);
  server.change(({ heroes }) => heroes.remove(heroes.all.slice(5)));
});

test("the score, the odds and the advice have windows of their own", () => {
  tap(ui.btnIntergral);
  pass(600);
  const score = screenOf(InterGralPanel.getMe());
  expect(score.btnSummon.disabled).toBe(true);
  tap(score.btnClose);
  pass(600);

  tap(ui.btnIntro);
  pass(600);
  const odds = screenOf(SummonProPanel.getMe());
  odds.tabSummonPro.selectedIndex = ADVANCED;
  pass(200);
  // The odds of this pool have rows for five, four and three stars, and the lower two stay hidden.
  expect([5, 4, 3, 2, 1].map(star => odds[`boxStar${star as 5}`].visible)).toEqual([true, true, true, false, false]);
  tap(odds.btnClose);
  pass(600);

  tap(ui.btnRecomm);
  pass(600);
  const teams = screenOf(CardRecommTeamPanel.getInstance());
  const [first] = teams.vBox.children;
  const { height } = first;
  tap(first.getChildByName("imgClick")!);
  pass(200);
  // The same press opens and closes an entry: it grows, then returns to exactly its former height.
  expect(first.height).toBeGreaterThan(height);
  tap(first.getChildByName("imgClick")!);
  pass(200);
  expect(first.height).toBe(height);
  tap(teams.btnClose);
  pass(600);
});

test("a batch takes tokens, else ingots, and no more than there is room for", () => {
  choose(ADVANCED);
  server.change(({ bag, heroes, wallet }) => {
    bag.take(TOKEN, bag.count(TOKEN));
    wallet.set(WealthType.YB, 1000);
    wallet.set(WealthType.LEVEL, 30);
    heroes.enlarge(100);
    world.data.BagSize = heroes.cells;
  });
  tap(ui.checkCrazy);
  pass(100);
  // Without tokens a batch takes ingots at 270 a draw: 1000 pay for 3 whole draws, which is 810.
  expect([ui.btnCrazy.visible, ui.btn10.visible, ui.labWealth10.text]).toEqual([true, false, "1000/810"]);
  server.change(({ heroes }) => {
    // Leaves room for 40 heroes at most. Of 150 tokens a batch then takes the smallest of 100, 150
    // and 40, and 110 remain.
    while (heroes.fits(41)) heroes.add(10101);
  });
  server.give(`${TOKEN}_150`);
  pass(100);
  expect(ui.labWealth10.text).toBe("150/40");
  tap(ui.btnCrazy);
  pass(1500);
  // so many heroes are only listed
  expect([CardAniPanel.getMe().isOpen, ItemGetPanel.getMe().isOpen, player.bag.count(TOKEN)]).toEqual([
    false,
    true,
    110,
  ]);
  closeResults();
  tap(ui.checkCrazy);
});

test("a batch takes no more ingots than the player was asked for, also when some come meanwhile", () => {
  choose(ADVANCED);
  common();
  server.change(({ bag, heroes, wallet }) => {
    bag.take(TOKEN, bag.count(TOKEN));
    wallet.set(WealthType.YB, 900);
    wallet.set(WealthType.LEVEL, 30);
    heroes.enlarge(100);
    world.data.BagSize = heroes.cells;
  });
  tap(ui.checkCrazy);
  const agree = (): string => {
    tap(ui.btnCrazy);
    const { labItem, btnConfirm } = screenOf(CostMessageBox.getMe());
    const price = labItem.html.replace(/<.*?>/g, "");
    // The ingots arrive while the question is open. 900 paid for 3 draws at 270, but 1900 would
    // pay for 7, so the agreed 810 no longer fits; nothing is taken and the player is asked again.
    if (price === "810") server.change(({ wallet }) => wallet.add(WealthType.YB, 1000));
    tap(btnConfirm);
    pass(1500);
    return `${price}: ${player.wallet.get(WealthType.YB)}`;
  };
  expect(agree()).toBe("810: 1900");
  expect(message).toHaveBeenLastCalledWith("价格已变化，请重新确认");
  // Now 7 draws at 270 make 1890, and 10 of the 1900 ingots remain.
  expect(agree()).toBe("1890: 10");
  closeResults();
  tap(ui.checkCrazy);
});

test("common heroes leave at once only when the player has said so twice", () => {
  const ask = vi.spyOn(MessageBox, "showMsg");
  // Hides the imported answer inside this test: it ticks the box, presses a button of the newest
  // message box, and returns the tick and the flag, which must agree.
  const answer = (button: "btnConfirm" | "btnCancel") => {
    tap(ui.checkBack);
    pass(600);
    tap(screenOf(ask.mock.results.at(-1)!.value as MessageBox)[button]);
    pass(600);
    return [ui.checkBack.selected, SysRef.roleInfoManager.AutoSaf];
  };
  expect(answer("btnCancel")).toEqual([false, false]);
  expect(answer("btnConfirm")).toEqual([true, true]);
  // Taking the tick away needs no question and works at once.
  tap(ui.checkBack);
  expect(SysRef.roleInfoManager.AutoSaf).toBe(false);
});

test("what was drawn is told once, and what came for heroes who left at once after that", () => {
  const told = () => SendMsgTools.msgTexts.map(line => (line as HtmlLine).html.replace(/<[^>]*>/g, ""));
  // Gives earlier floating lines time to go, because told reads whatever is still listed.
  pass(3000);
  answer("2.2", { type: 3, changed: 5000, finalValue: 5000 });
  answer("2.2", { type: 13, changed: 30, finalValue: 30 });
  // Both gains came before this answer. Neither is told while the results are open; afterwards the
  // 30 are, but the 5000 are not repeated.
  answer("2.6", { maincmd: 3, subcmd: 63, parm1: 3, parm3: 1, erritems: [701001, 708101], deleteitems: [5000, 1] });
  watch();
  expect(told()).toEqual([]);
  closeResults();
  expect(told()).toEqual(["获得  隐士徽章30"]);
});

test("events let their heroes appear in the same way, and count their draws", () => {
  // Keeps five heroes, so that the event's draw has room.
  server.change(({ heroes }) => heroes.remove(heroes.all.slice(5)));
  SysRef.summonManager.closeMe();
  startActivity(server.world, EVENT);
  SysRef.limitManager.openByType(2, 14);
  pass(1500);
  const event = SysRef.limitManager.UI!.boxContent.children.at(-1) as dianjiangUI;
  great();
  tap(event.btnOne);
  expect(watch()).toBe(1);
  expect(SysRef.cardBagManager.Cards.at(-1)!.Name).toContain("燕归烬");
  closeResults();
  expect(event.labPro.text).toBe("1/10");
  SysRef.limitManager.closeMe();
  // The next test taps the same shared screen, which was closed above for the event.
  open(SysRef.summonManager);
});

test("the free draw is back in its time", () => {
  choose(ADVANCED);
  // Two days cover the whole countdown, so the label offers the free draw again and the remaining
  // time disappears.
  pass(2 * day);
  expect([ui.labTipFree.html.includes("免费"), ui.labFree.visible]).toEqual([true, false]);
});
