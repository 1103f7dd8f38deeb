/*
 * Drives the hero draw page, its goal window and its window of packs through taps and server
 * messages, then checks labels, visible parts and outgoing requests. The setup runs once at load,
 * so the tests share one joined world; beforeEach clears three of the mocks but not that world. In
 * each test openTab starts an activity and returns its page, tellDraws or an answer supplies the
 * figures, and pass lets time go by for opening, closing and sliding.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Button } from "#engine/controls/Button";
import type { HtmlText } from "#engine/text/HtmlText";
import { WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import "#server/features/activities/draws";
import { packs } from "#server/features/activities/packs";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { startAvatars } from "#test/kit/battle";
import { answer, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { dianjiangUI } from "#ui/dianjiangUI";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { partsOf } from "../../Others/ListCell";
import { ActivityCmd } from "../cmd/ActivityCmd";
import type { TabEntry } from "../listTabs";
import "./CardTable";
import "./CardTableDerive";
import { CardTableGift } from "./CardTableGift";
import { CardTableRwd } from "./CardTableRwd";

const TICKET = 702020;

startScreens();
startAvatars();
/**
 * Since tipCost is a mock, a ten-draw to be paid with ingots ends there, and its arguments can be
 * checked without a further press.
 */
const summonManager = { againInfo: undefined, tipCost: vi.fn() };
standIn({ summonManager, funcopenManager: { panelCanOpen: () => true, sysAvailable: () => true } });
const server = joinWorld(role, activities, packs);
tell(BASE_LOADED);
const message = vi.spyOn(SendMsgTools, "message");
/**
 * ACGRender.net has to exist by now: the "!" checks nothing at run time, and spyOn needs an
 * object.
 */
const send = vi.spyOn(ACGRender.net!, "checkSendSes2Srv");
const claim = vi.spyOn(ActivityCmd, "getSubActRwd");
/**
 * The spy records other requests too, so draws are picked out by their message id and reduced to
 * their bodies.
 */
const draws = () => send.mock.calls.filter(([id]) => id === "3.62").map(([, body]) => body);

beforeEach(() => {
  message.mockClear();
  send.mockClear();
  summonManager.tipCost.mockClear();
});

/**
 * The tips are put together from separately coloured pieces, so the tags must go before the text
 * can be compared as one string.
 */
const plain = ({ html }: HtmlText) => html.replace(/<[^>]*>/g, "");

/** What the server tells of the player's draws. */
const tellDraws = (draws: netData.Body<netData.pbChoukaData>, record = {}) =>
  answer("3.64", { ...draws, infos: [{ choukatype: 29, freetimesused: 1, nextresettime: 9, ...record }] });

/**
 * Type 2 opens in the limit hub, other types in the newSer hub. The hub is closed first so that a
 * repeated call opens the page anew, which the check of the kept hero order relies on. The page is
 * taken from the end of boxContent, so it must be the child added last.
 */
function openTab(activity: number, type: number, subType: number) {
  startActivity(server.world, activity);
  const hub = type === 2 ? SysRef.limitManager : SysRef.newSerManager;
  hub.closeMe();
  pass(500);
  hub.openByType(type, subType);
  pass(1000);
  return hub.UI!.boxContent.children.at(-1) as dianjiangUI;
}

test("draws are free, then paid with items, else with ingots", () => {
  tellDraws({}, { freetimesused: 0 });
  const ui = openTab(2014, 2, 14);
  const dot = () => (SysRef.limitManager.ActList!.array as TabEntry[])[0].dot;
  expect([ui.labTime.visible, ui.boxCost.visible, dot()]).toEqual([true, false, true]);
  // quick fingers draw only once while the answer is on its way
  send.mockImplementationOnce(() => {});
  // The request is swallowed once, so no answer comes between the two taps; the second tap must
  // not send another draw.
  tap(ui.btnOne, ui.btnOne);
  expect(draws()).toEqual([{ choukatype: 29, counttype: 0 }]);

  // The helper's default freetimesused of 1 ends the free draw. An oainstime of 48 leaves 2 draws
  // to the promise, and 50 leaves none, which switches the tip to the next draw.
  tellDraws({ oachoukaybtimes2: 95 }, { oainstime: 48 });
  expect([ui.labTime.visible, ui.boxCost.visible, dot()]).toEqual([false, true, false]);
  expect(plain(ui.htmlTip)).toBe("剩余2次点将必出【燕归烬】");
  tap(ui.btnOne);
  expect(message).toHaveBeenLastCalledWith("元宝不足");

  // nine items don't help with ten draws, and ingots pay only so many a day
  server.change(player => player.wallet.set(WealthType.YB, 5000));
  server.give(`${TICKET}_9`);
  tap(ui.btnTen);
  expect(message).toHaveBeenLastCalledWith("本日元宝点将次数不足");
  // With 95 ingot draws used, fewer than ten were left and the ten-draw was refused; with 90 used,
  // ten fit into the day's limit again.
  tellDraws({ oachoukaybtimes2: 90 }, { oainstime: 50 });
  expect(plain(ui.htmlTip)).toBe("下次必出【燕归烬】");
  tap(ui.btnTen);
  expect(summonManager.tipCost).toHaveBeenCalledWith({
    type: 29,
    counttype: 1,
    id: TICKET,
    cnt: 10,
    srcType: 2,
    price: 2700,
  });
  expect(draws()).toHaveLength(1);

  // the next hero comes to the front, and stays there
  tap(ui.btnNext);
  // The slide takes 500 ms, so 600 lets it finish. Turning forward brings the last hero of the
  // order to the front, hence kind 31.
  pass(600);
  tap(ui.btnOne);
  expect(draws().at(-1)).toEqual({ choukatype: 31, counttype: 0 });
  expect(plain(openTab(2014, 2, 14).htmlTip)).toContain("岚牙");
});

test("goals come in rounds, and their window shows what changes", () => {
  const ui = openTab(2014, 2, 14);
  const tellGoals = (awardedBit: number) =>
    answer("28.22", {
      mainid: 2,
      subid: 2014,
      loopVal: 1,
      awardedBit,
      begintime: Math.floor(world.data.srvSysSec),
      duretime: 7,
    });
  // The last goal stands at 120, so in the second round 145 draws count as 145 - 1 * 120 = 25. The
  // first goal is claimed, so the label measures against the second, at 20.
  tellDraws({ oaupchoukatimes: 145 });
  tellGoals(0b01);
  expect([ui.labPro.text, ui.imgTip.visible]).toEqual(["25/20", true]);
  tap(ui.imgItem);
  const goals = screenOf(CardTableRwd.getMe());
  expect([goals.labCountTip.text, goals.labCount.text]).toEqual(["第2轮点将次数", "25"]);
  const { cells } = goals.listRwd;
  // The first cell is already claimed and the third not yet reached, so neither press may send a
  // claim.
  tap(cells[0], cells[2]);
  expect(claim).not.toHaveBeenCalled();
  tap(cells[1]);
  expect(claim).toHaveBeenCalledWith(2014, 2);
  // The message arrives while the goal window is open, so this also checks that the page passes
  // changes on to it. The third goal is out of reach at 25, so the dot goes out.
  tellGoals(0b11);
  expect([goals.listRwd.cells[1].gray, ui.imgTip.visible]).toEqual([true, false]);
  // two of six are reached, and a half of the way to the third
  expect(goals.proVal.value * goals.proVal.width).toBeCloseTo(2 * 86 + 13 + (86 + 13) / 2);
  tap(goals.btnClose);
});

test("the window of packs shows what was bought", () => {
  const ui = openTab(2014, 2, 14);
  tap(ui.btnGift);
  const offer = screenOf(CardTableGift.getMe());
  const lines = () => offer.listGift.cells.map(cell => partsOf<{ html: HtmlText; buy: Button }>(cell));
  expect(lines().map(({ html, buy }) => [plain(html), buy.label])).toEqual([
    ["剩余5次", "6元"],
    ["剩余3次", "30元"],
    ["剩余2次", "98元"],
  ]);
  // The third pack has two purchases left, so two use it up. Its button must then be disabled but
  // still show the price.
  for (let times = 0; times < 2; times++) server.buy(201403);
  pass(100);
  const last = lines()[2];
  expect([plain(last.html), last.buy.label, last.buy.disabled]).toEqual(["剩余0次", "98元", true]);
  pass(500);
  ItemGetPanel.getMe().closeMe();
  pass(500);
  expect(offer.height).toBeLessThan(700);
  tap(offer.btnClose);
  pass(500);
});

test("one hero stands there in person, five in a circle", () => {
  const five = openTab(2076, 2, 76);
  expect([five.img4.visible, five.btnNext.visible, five.boxmodel.visible]).toEqual([true, true, false]);
  // Type 4 goes through the other hub, and its single hero is shown as a figure, without pictures
  // or arrows.
  const one = openTab(4014, 4, 14);
  expect([one.img0.visible, one.btnNext.visible, one.boxmodel.visible]).toEqual([false, false, true]);
});
