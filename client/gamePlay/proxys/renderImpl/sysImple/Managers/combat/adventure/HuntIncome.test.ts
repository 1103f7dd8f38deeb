import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { PfApi } from "#client/pf/PfApi";
import { seconds, WealthType } from "#server/feature";
import { adventure } from "#server/features/adventure/adventure";
import { progress, tellProgress } from "#server/features/adventure/progress";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { answer, open, pass, screenOf, standIn, startScreens, takeRequests, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { MessageBox } from "../../messageBox/MessageBox";
import { MapActType } from "../../Others/MapActType";
import { MapSwitchTool } from "../../Others/MapSwitchTool";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "../../sound/SoundCtrl";
import "../CombatChlgManager";
import "../CombatInfoManager";
import { AdTipPanel } from "../../task/AdTipPanel";
import { HuntRstPanel } from "./HuntRstPanel";
import "./QuickHuntManager";

startScreens();
const server = joinWorld(role, ...heroFeatures, adventure);
const controls = SysRef.combatInfoManager;
const { income } = controls;
const message = vi.spyOn(SendMsgTools, "message");
const hour = 3_600_000;
const hunting = { usedCnt: 0, totalCnt: 3 };
standIn({ autoHuntingManager: hunting });

/** What the player is asked. */
const question = vi.spyOn(MessageBox, "showMsg").mockReturnValue({} as MessageBox);
const setEnergy = (amount: number) => server.change(player => player.wallet.set(WealthType.ORDER_ENERGY, amount));

// Puts the player back on the hunt's map and empties the question's calls and the waiting
// requests, so that a test sees only its own.
beforeEach(() => {
  controls.autoHunting = true;
  MapSwitchTool.handleMapChange();
  expect(MapSwitchTool.mapActID).toBe(MapActType.AUTO_HUNT);
  question.mockClear();
  takeRequests();
});

test("the treasure box fills up to the cap, and its press brings what was won", () => {
  const ui = open(controls);
  // The seconds are cut off and the bar is read in twelfths, so that one hour gives "1:00" and 1
  // for a cap of twelve hours.
  const look = () => [ui.labHuntTime.text?.slice(0, -3), Math.round(ui.progHuntT.value * 12), ui.imgTipRwd.visible];
  expect(look()).toEqual(["0:00", 0, false]);
  pass(hour + 2000);
  expect(look()).toEqual(["1:00", 1, true]);
  // 21 hours have passed by now, but time and bar stop at 12.
  pass(20 * hour);
  expect(look()).toEqual(["12:00", 12, true]);

  // Messages from opening the screen mustn't count against the check after the double tap.
  message.mockClear();
  tap(ui.boxHuntTreasure, ui.boxHuntTreasure);
  expect(message, "quick fingers aren't told that there is no more").not.toHaveBeenCalled();
  const won = screenOf(HuntRstPanel.getMe());
  expect([won.labHuntT.text, won.listItems.array.length, look()[0]]).toEqual(["12:00", 9, "0:00"]);
  // 2160 lead from the first level over 100, 220, 480 and 840 to the fifth: a second for each
  expect(won.labLev.text).toBe("Lv.2");
  pass(4200);
  // The first four levels use up 100 + 220 + 480 + 840 = 1640, which leaves 520 of the 1280 for
  // the fifth.
  expect([won.labLev.text, won.labExp.text]).toEqual(["Lv.5", "520/1280"]);
  HuntRstPanel.getMe().closeMe();
});

test("the player is asked before energy is lost", () => {
  // 100 minutes bring as much energy
  server.change(player => {
    // 6000 seconds are the 100 minutes that the box has been filling.
    Object.assign(progress.of(player), { stage: 25, cleared: 24, since: seconds() - 6000 });
    tellProgress(player);
  });
  // 1390 + 100 = 1490 still fits, so the box is claimed without a question; 1390 + 120 = 1510 is
  // too much, so the quick hunt has to ask.
  setEnergy(1390);
  income.checkEnergy2Battle(0);
  expect([question.mock.calls, takeRequests()]).toEqual([[], [["7.14", { opttype: 0, param: 0 }]]]);
  // a quick hunt brings 120 of it
  income.checkEnergy2Battle(1);
  // The question alone sends nothing; the request follows when its first callback is answered with
  // true.
  expect([question.mock.lastCall![0], takeRequests()]).toEqual([
    "寻宝精力超出上限后不再增加<br/>是否确定快速作战?",
    [],
  ]);
  pass(16);
  question.mock.lastCall![1]!(true);
  expect(takeRequests()).toEqual([["7.14", { opttype: 1, param: 0 }]]);
  pass(16);

  // whoever has an order to take can do that first
  const orderManager = { isOffering: true, openMe: vi.fn() };
  standIn({ orderManager });
  income.checkEnergy2Battle(1);
  // Saying no through the second callback leads to the orders, and nothing is claimed.
  question.mock.lastCall![2]!(false);
  expect([orderManager.openMe.mock.calls.length, takeRequests()]).toEqual([1, []]);
  orderManager.isOffering = false;

  question.mockClear();
  // Agreeing to the question raised by this answer claims the treasure box. With the energy at 0
  // even 199 of the same thing raise none.
  answer("7.19", { ntype: 0, prizes: [{ itemid: 701_009, itemcount: 5 }] });
  question.mock.lastCall![1]!(true);
  expect(takeRequests()).toEqual([["7.14", { opttype: 0, param: 0 }]]);
  setEnergy(0);
  question.mockClear();
  answer("7.19", { ntype: 0, prizes: [{ itemid: 701_009, itemcount: 199 }] });
  expect(question).not.toHaveBeenCalled();
});

test("an advert is offered for the treasure box, as long as the day has some", () => {
  // The advert counts as watched at once, so claim sees the request that follows it.
  const tipAd = vi.spyOn(AdTipPanel.getMe(), "tipAd").mockImplementation((_advert, _text, answer) => answer(true));
  vi.spyOn(PfApi.getMe(), "supportAd", "get").mockReturnValue(true);
  const claim = (kind: number) => {
    income.checkEnergy2Battle(kind);
    pass(16);
    return takeRequests()[0][1];
  };
  expect(claim(0)).toEqual({ opttype: 0, param: 0, useggtime: true });
  // None of the three adverts is used yet, and the offer names two hours as the most that doubling
  // adds.
  expect(tipAd.mock.lastCall![1]).toContain("视频双倍 (最高2小时额外收益) 0/3");
  expect(claim(1)).toEqual({ opttype: 1, param: 0 });
  server.change(player => {
    // Three hours in the box and the full bonus of two give the 5:00 below, of which 2:00 are
    // shown as doubled.
    progress.of(player).since = seconds() - 3 * 3600;
    tellProgress(player);
  });
  claim(0);
  const { labHuntT, labBonus } = screenOf(HuntRstPanel.getMe());
  expect([labHuntT.text, labBonus.text]).toEqual(["5:00", "含双倍2:00"]);
  HuntRstPanel.getMe().closeMe();
  // With 3 of 3 used the claim goes out without useggtime.
  hunting.usedCnt = 3;
  expect(claim(0)).toEqual({ opttype: 0, param: 0 });
  // the next period may be told before the gains of the last one
  answer("7.16", { curroundindex: 1, starttick: seconds() });
  // 7200 seconds read 2:00, and the bonus label is empty again instead of keeping the 2:00 from
  // before.
  answer("7.15", { totaltime: 7200 });
  expect([screenOf(HuntRstPanel.getMe()).labHuntT.text, labBonus.text]).toEqual(["2:00", ""]);
});

/**
 * The labels hold markup for their colours; only the words are compared.
 */
const plain = (html: string): string => html.replace(/<[^>]+>/g, "");

test("quick hunts are open from a level on, and tell what the next one costs", () => {
  const { quickHuntManager: quick } = SysRef;
  // One level below the limit, so that opening is refused with a message; level 15 then lets the
  // same call through.
  server.change(player => player.wallet.set(WealthType.LEVEL, 14));
  expect([quick.openMe(), message.mock.lastCall]).toEqual([false, ["快速作战15级开启"]]);
  server.change(player => {
    player.wallet.set(WealthType.LEVEL, 15);
    player.wallet.set(WealthType.YB, 1000);
  });
  expect(RDBinder.hasSender(quick, RDType.QUICK_HUNT)).toBe(true);
  const ui = open(quick);
  // The third entry is the price, or false while the price box is hidden.
  const look = () => [plain(ui.labRestT.html), ui.btnFreeCombat.label, ui.boxCost.visible && ui.labCost.text];
  expect(look()).toEqual(["今日免费1/1次", "本次免费", false]);
  const hunt = () => {
    pass(600);
    tap(ui.btnFreeCombat);
    screenOf(HuntRstPanel.getMe());
    HuntRstPanel.getMe().closeMe();
    return look();
  };
  // Each entry is the look after a hunt: the free one uncovers the price of 30, the next that of
  // 50, and after the second purchase no price is left.
  expect([hunt(), hunt(), hunt()]).toEqual([
    ["今日可购买2/2次", "", "30"],
    ["今日可购买1/2次", "", "50"],
    ["今日可购买0/2次", "获取更多次数", false],
  ]);
  pass(1000);
  expect(RDBinder.hasSender(quick, RDType.QUICK_HUNT)).toBe(false);

  // Only kind 0 has a value, 1, which raises the free hunts from one to two. One was used above,
  // so 1/2 is left and the button is free again.
  const mall = { openMe: vi.fn(), getValueByType: (kind: number) => Number(kind === 0), getTimeByType: () => -1 };
  standIn({ spMallManager: mall });
  quick.renderHuntInfo();
  expect([...look(), ui.labAct.text]).toEqual(["今日免费1/2次", "本次免费", false, "特权已激活"]);
});
