/*
 * Plays the conversion of heroes through the real page against a test server: choosing,
 * converting, keeping and giving up, then one offer seen from two hubs, then requests around the
 * end of the event. Server, screens and spies are made once for all tests, while chance, level and
 * the first activity are set anew before each of them.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { pbYyExchangeHeroRet as codes } from "#messages/codes";
import { WealthType } from "#server/feature";
import { activities, endActivity, startActivity } from "#server/features/activities/activities";
import { yinYang } from "#server/features/activities/exchanges/yinYang";
import { packs } from "#server/features/activities/packs";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { know, pass, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { xianshizi7UI } from "#ui/xianshizi7UI";
import "../../card/cardBase/CardBagManager";
import { CardTool } from "../../card/cardBase/CardTool";
import "../../card/format/CardFormatManager";
import "../limit/LimitManager";
import "../newSer/NewSerManager";
import { YYTransAct } from "./YYTransAct";

const [MOON, SUN, FIRE] = [50305, 60305, 10305];
const SCALE = 701015;

startScreens();
know(YYTransAct);
startAvatars();
const server = joinWorld(...heroFeatures, activities, yinYang, packs);
tell(BASE_LOADED);
const message = vi.spyOn(SendMsgTools, "message");
const code = vi.spyOn(SendMsgTools, "msgByOper");

beforeEach(() => {
  // With chance fixed at 0 the draw can be repeated, so the new hero's name and id can be written
  // down below.
  setChance(() => 0);
  code.mockClear();
  server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 60));
  startActivity(server.world, 2062);
});

/**
 * Gives back the heroes' own ids, which the requests need, and not the ids of their templates.
 */
const enlist = (...templates: number[]): number[] =>
  server.world.change(() => templates.map(template => server.player.heroes.add(template, { lev: 50 }).cardonlyid));
const heroes = (): number[][] => server.player.heroes.all.map(({ cardid, lev }) => [cardid, lev]);

/**
 * Hub type and number together match the activity's id: 2 and 62 open 2062, 4 and 62 open 4062.
 * The page is then the last child of the hub's content.
 */
function openPage(hub: "limitManager" | "newSerManager" = "limitManager"): xianshizi7UI {
  SysRef[hub].openByType(hub === "limitManager" ? 2 : 4, 62);
  pass(1000);
  return SysRef[hub].UI!.boxContent.children.at(-1) as xianshizi7UI;
}

/**
 * Opens the bag, taps a place in its sorted list and closes the bag again.
 */
function choose({ btnBag, listBag, btnVis }: xianshizi7UI, place: number): void {
  tap(btnBag);
  pass(500);
  tap(listBag.cells[place]);
  tap(btnVis);
  pass(500);
}

test("a hero turns into another one, whom the player gives up or keeps", () => {
  enlist(MOON, FIRE, SUN);
  server.give(`${SCALE}_2`);
  const ui = openPage();
  expect([ui.imgOpenCard.visible, ui.btnTrans.visible]).toEqual([true, false]);
  tap(ui.btnBag);
  // Three heroes were enlisted, but the one of fire belongs to neither camp and isn't listed.
  expect(ui.listBag.array).toHaveLength(2);
  tap(ui.btnVis);
  pass(500);
  // another tab forgets who was chosen
  choose(ui, 0);
  ui.tabType.selectedIndex = 1;
  expect(ui.btnTrans.visible).toBe(false);
  ui.tabType.selectedIndex = 0;
  // The higher camp is sorted first, so the sun's hero has place 0 and the moon's has place 1.
  choose(ui, 1);
  expect([ui.labName0.text, ui.labName1.text, ui.labCnt.text]).toEqual(["陵不归", "???", "2"]);
  tap(ui.btnTrans);
  pass(5000);
  expect([ui.boxDone.visible, ui.labName1.text]).toEqual([true, "墨无眠"]);
  tap(ui.btnCancel);
  // Giving up leaves the old hero as he was, yet his scale is spent: of two scales none is left
  // after the second conversion below.
  expect([heroes().length, heroes()[0], ui.imgOpenCard.visible]).toEqual([3, [MOON, 50], true]);

  choose(ui, 1);
  tap(ui.btnTrans);
  pass(5000);
  tap(ui.btnDone);
  // The new hero keeps level 50 and comes last, while the one he was made of is gone.
  expect(heroes()).toEqual([
    [FIRE, 50],
    [SUN, 50],
    [50405, 50],
  ]);
  expect([server.player.bag.count(SCALE), ui.imgOpenCard.visible]).toEqual([0, true]);
  // Without a scale the request fails, and the button must be free for another try.
  choose(ui, 1);
  tap(ui.btnTrans);
  expect([code.mock.lastCall?.[1], ui.btnTrans.disabled]).toEqual([codes.EC_NOITEM, false]);
});

test("the hero is busy on all pages, and free again on all of them", () => {
  // A second activity in another hub gives a second page that must share the offer.
  startActivity(server.world, 4062);
  const [moon] = enlist(MOON);
  server.give(`${SCALE}_1`);
  const ui = openPage();
  choose(ui, 0);
  tap(ui.btnTrans);
  // he leaves before the answer has been shown
  SysRef.limitManager.closeMe();
  pass(1000);
  // The closed page still holds the hero, so he can't be converted and disOper answers -4.
  expect([YYTransAct.isAdded(moon), CardTool.canConvert(moon), CardTool.getCard(moon)?.disOper(true)]).toEqual([
    ...[true, false, -4],
  ]);
  expect(message).toHaveBeenLastCalledWith("该英雄未完成转换");
  const other = openPage("newSerManager");
  expect([other.boxDone.visible, other.labName0.text, other.labName1.text]).toEqual([true, "陵不归", "墨无眠"]);
  // Finishing on the second page must also free the first, which is why isAdded is asked for each
  // hero afterwards.
  tap(other.btnDone);
  expect(heroes()).toEqual([[50405, 50]]);
  expect(server.player.heroes.all.some(({ cardonlyid }) => YYTransAct.isAdded(cardonlyid))).toBe(false);
});

test("once the event is over the hero is free, and nobody is made of one who has risen", () => {
  const [moon] = enlist(MOON);
  server.give(`${SCALE}_1`);
  // Sends the request directly, since the page would not offer these steps at such a time.
  const ask = (body: netData.Request<"28.81">) => {
    SysRef.sendRpcNotice("28.81", body);
    pass(1000);
  };
  // The page must be open, because it reports an answer's code only then.
  openPage();
  ask({ cardonlyid: moon });
  const obstacles = () => server.player.heroes.obstaclesOf(server.player.heroes.find(moon)!);
  expect(obstacles()).toEqual(["conversion"]);
  endActivity(server.world, 2062);
  // nobody gives up what can't be kept now
  ask({ iscancel: true });
  // The cancel is refused, but the offer is no obstacle while the event is over.
  expect([code.mock.lastCall?.slice(0, 2), obstacles()]).toEqual([["28.82", codes.EC_NOSTART], []]);
  startActivity(server.world, 2062);
  // The offer has outlasted the break: it binds the hero again as soon as the event is back.
  expect(obstacles()).toEqual(["conversion"]);
  endActivity(server.world, 2062);
  // The hero rises during the break, when nothing holds him, so the waiting offer no longer fits
  // him.
  server.change(({ heroes }) => {
    const hero = heroes.find(moon)!;
    hero.cardid = 50306;
    heroes.tell(hero);
  });
  startActivity(server.world, 2062);
  openPage();
  ask({ issave: true });
  expect([code.mock.lastCall?.[1], heroes()]).toEqual([codes.EC_NOVALIDTARGET, [[50306, 50]]]);
});
