/*
 * Plays the task window against a server in the same process and reads texts, buttons and dots off
 * the screen. Time is moved by hand, so targets fill, pay and begin anew at midnight or on Monday
 * within a test. Progress comes either from real requests, as in hunt, or from changing the player
 * on the server. The window is opened once for all tests, and two spies collect the messages that
 * the player would see.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { PfApi } from "#client/pf/PfApi";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { WealthType } from "#server/feature";
import { achievements } from "#server/features/achievements";
import { adventure } from "#server/features/adventure/adventure";
import { role } from "#server/features/role";
import { targets } from "#server/features/targets";
import { SysRef } from "#sys/SysRef";
import { ask, day, open, pass, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../funcOpen/FuncOpenManager";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import "./DailyTaskManager";
import type { TaskEntry } from "./TaskEntry";

const [TODAY, WEEK, ACHIEVEMENTS] = [0, 1, 2];
const hour = 3_600_000;

startScreens();
const server = joinWorld(role, adventure, achievements, targets);
tell("baseLoadingOk");
const message = vi.spyOn(SendMsgTools, "message");
const item = vi.spyOn(SendMsgTools, "messageItem");
/**
 * Empties the record as it reads, so each call gives just the messages since the last one.
 */
const told = (): string[] => message.mock.calls.splice(0).map(([text]) => text);
const manager = SysRef.dailyTaskManager;

// One level short of the 10 that achievements need, so their tab is still shut.
server.change(player => player.wallet.set(WealthType.LEVEL, 9));
const ui = open(manager);
// The window stays open from test to test, so the tab and the scroll position would otherwise
// carry over.
beforeEach(() => {
  ui.tabTask.selectedIndex = TODAY;
  ui.listTask.scrollTo(0);
});

/** So many hours go by, each with a claim of what the hunt has brought. */
function hunt(hours: number): void {
  // Three hours make three claims: a daily target of 2 stops at 2/2, while the weekly one of 14
  // shows 3/14.
  for (let time = 0; time < hours; time++) {
    pass(hour);
    ask("7.14", { opttype: 0 });
  }
}

interface Row {
  labDesc: Label;
  labProgress: Label;
  btnGet: ScaleButton;
  btnAD: Container;
  imgGet: Container;
}
const rows = () => ui.listTask.cells.map(cell => partsOf<Row>(cell));
/** A row's text and what stands at its right side. */
const look = (count: number): string[] =>
  rows()
    .slice(0, count)
    .map(({ labDesc, labProgress, btnGet, btnAD, imgGet }) => {
      // Follows the order in which the right side is taken: a visible button gives its label, then
      // comes the advert, then the mark for done. With none of them the text ends in "false".
      const end = btnGet.visible ? btnGet.label : btnAD.visible ? "advert" : imgGet.visible && "done";
      return `${labDesc.text} ${labProgress.text} ${end}`;
    });
/** Scrolls to a row. */
function rowOf(text: string): Row {
  // Scrolling comes first because the search below goes through the cells that the list has at the
  // moment.
  ui.listTask.scrollTo((ui.listTask.array as TaskEntry[]).findIndex(({ tpl }) => tpl.name === text));
  return rows().find(({ labDesc }) => labDesc.text === text)!;
}
const chest = (place: number): Container => partsOf<{ btnBox: Container }>(ui.listRwd.cells[place]).btnBox;
/** Presses something as an impatient player does, and puts away what it has brought. */
function claim(button: Container): void {
  // Two taps in one go must still make a single claim; the tests count the messages to prove it.
  tap(button, button);
  pass(500);
  ItemGetPanel.getMe().closeMe();
  pass(1000);
}
/**
 * The order is the whole screen, today, week, achievements. The week has TAB_3 and the
 * achievements TAB_2, so the constants don't follow the order of the tabs.
 */
const dots = () =>
  [RDType.DAILY_TASK, RDType.DAILY_TASK_TAB_1, RDType.DAILY_TASK_TAB_3, RDType.DAILY_TASK_TAB_2].map(RDBinder.tipType);

test("a day's targets fill by playing, pay, and begin anew at midnight", () => {
  // Joining the world already counts as the day's login, hence 1/1 before anything was played.
  expect(look(2)).toEqual(["登录游戏 1/1 领 取", "领取2次挂机收益 0/2 前 往"]);
  hunt(3);
  expect([look(2)[1], dots()]).toEqual(["领取2次挂机收益 2/2 领 取", [true, true, false, false]]);
  const gold = server.player.wallet.get(WealthType.GOLD);
  claim(rowOf("登录游戏").btnGet);
  tap(rowOf("领取2次挂机收益").btnGet);
  pass(1000);
  expect(ItemGetPanel.getMe().isOpen, "a line is enough").toBe(false);
  expect(item.mock.calls).toEqual([[expect.objectContaining({ dwBaseId: 703011, dwCount: 2 })]]);
  // Both claims together bring 3000 gold and exactly two messages, although the first button was
  // tapped twice.
  expect([server.player.wallet.get(WealthType.GOLD) - gold, told()]).toEqual([3000, ["领取成功", "领取成功"]]);
  expect([ui.labProRwd.text, dots()[0]]).toEqual(["20", false]);

  // a chest that can't be opened yet shows what is in it, until the player presses elsewhere
  tap(chest(0));
  expect([ui.imgPreview.visible, ui.listShowItem.array.length]).toEqual([true, 2]);
  tap(ui.listTask.cells[2]);
  expect(ui.imgPreview.visible).toBe(false);
  server.change(player => player.did("heroLevel", 5, { level: 5 }));
  claim(rowOf("提升5次英雄等级").btnGet);
  // At 20 points the dot was out because nothing was left to claim. The third target brings 30,
  // which is enough for the first chest, and the dot lights again.
  expect([ui.labProRwd.text, dots()[0]]).toEqual(["30", true]);
  claim(chest(0));
  tap(chest(0));
  // The second tap on the chest is answered with a refusal, not with another reward.
  expect([dots()[0], told()]).toEqual([false, ["领取成功", "领取成功", "已领取过该奖励"]]);

  // Half a day leads past midnight: points and hunts are back at 0, but the login of the new day
  // counts at once, so today's dot is on.
  pass(day / 2);
  expect([ui.labProRwd.text, look(2), dots()[1]]).toEqual([
    "0",
    ["登录游戏 1/1 领 取", "领取2次挂机收益 0/2 前 往"],
    true,
  ]);
});

test("a week's targets count on until Monday", () => {
  ui.tabTask.selectedIndex = WEEK;
  hunt(3);
  pass(day / 2);
  // Wednesday and Thursday make two of the five logins. The three hunts count here too, against
  // 14.
  expect(look(2)).toEqual(["一周内登录5天 2/5 未达成", "领取14次挂机收益 3/14 前 往"]);
  // Thursday to Sunday
  pass(3 * day);
  // Three more days bring the logins from 2 to 5.
  expect([look(1), dots()[2]]).toEqual([["一周内登录5天 5/5 领 取"], true]);
  claim(rowOf("一周内登录5天").btnGet);
  expect([ui.labProRwd.text, ui.labTip.text]).toEqual(["20", "注: 周常任务将在每周一0点刷新。"]);
  pass(day);
  // Monday's own login already counts for the new week, so it begins at 1/5 and not at 0/5.
  expect([ui.labProRwd.text, look(2)]).toEqual(["0", ["一周内登录5天 1/5 未达成", "领取14次挂机收益 0/14 前 往"]]);
});

test("a target of the day can be claimed again for an advert, as often as the day allows", () => {
  vi.spyOn(PfApi.getMe(), "supportAd", "get").mockReturnValue(true);
  // Answers as if the advert had been watched to its end, and at once, so a press on btnAD leads
  // straight to the second claim.
  vi.spyOn(PfApi.getMe(), "showAd").mockImplementation((_place, _name, rewarded) => rewarded(undefined));
  // Fills three targets without playing them; the fourth, the login, is done by joining.
  server.change(player => {
    player.did("idleClaimed", 2);
    player.did("giftSent", 3);
    player.did("quickHunt");
  });
  const names = ["登录游戏", "领取2次挂机收益", "赠送3份友情礼物", "进行1次快速作战"];
  for (const name of names) claim(rowOf(name).btnGet);
  const stateOf = (name: string): boolean[] => {
    const { btnAD, imgGet } = rowOf(name);
    return [btnAD.visible, imgGet.visible];
  };
  // After the ordinary claim each row offers the advert in place of the mark for done.
  expect(names.map(stateOf)).toEqual(Array(4).fill([true, false]));
  const gold = server.player.wallet.get(WealthType.GOLD);
  told();
  for (const name of names.slice(0, 3)) claim(rowOf(name).btnAD);
  // Three doublings use up the day, so leftCnt falls to 0.
  expect([server.player.wallet.get(WealthType.GOLD) - gold, manager.leftCnt]).toEqual([8000, 0]);
  expect(told()).toEqual(Array(3).fill("领取成功"));
  // The fourth target was never doubled, but with no adverts left it shows the mark for done like
  // the others.
  expect(names.map(stateOf)).toEqual(Array(4).fill([false, true]));
  // Goes past the buttons, which no longer offer this: one request is refused as already claimed,
  // the other because there is no such target.
  ask("9.11", { theindex: 7, useggtime: true });
  ask("9.11", { theindex: 101, useggtime: true });
  expect(told()).toEqual(["已经领取过了", "没有这个目标"]);
});

test("achievements are done one after the other, from a level on", () => {
  ui.tabTask.selectedIndex = ACHIEVEMENTS;
  // At level 9 the tab springs back to today and says from which level on it opens.
  expect([ui.tabTask.selectedIndex, told(), dots()[3]]).toEqual([TODAY, ["成就10级开启"], false]);
  // Level 20 fulfils the achievements for 10 and for 20 at once, yet the list shows only the first
  // until it is claimed.
  server.change(player => player.wallet.set(WealthType.LEVEL, 20));
  expect(dots()[3]).toBe(true);
  ui.tabTask.selectedIndex = ACHIEVEMENTS;
  expect([look(1), ui.boxPro.visible, ui.labTip.text]).toEqual([["角色达到10级 10/10 领 取"], false, ""]);
  claim(rowOf("角色达到10级").btnGet);
  expect(look(1)).toEqual(["角色达到20级 20/20 领 取"]);
  claim(rowOf("角色达到20级").btnGet);
  expect(rowOf("角色达到30级").labProgress.text).toBe("20/30");
  // what was achieved stays so, also when the hero has gone
  server.change(({ heroes }) => heroes.add(10305, { lev: 20 }));
  server.change(({ heroes }) => heroes.remove(heroes.all));
  claim(rowOf("任意英雄达到20级").btnGet);
  // The best level reached is kept, so the next step starts at 20 although no hero is left.
  expect(rowOf("任意英雄达到40级").labProgress.text).toBe("20/40");
  // nobody gets one twice, or before it is done
  told();
  // Asked for directly, since the screen offers neither of them.
  for (const nIndex of [1101, 1103]) ask("9.44", { nIndex });
  expect(told()).toEqual(["已经领取过了", "尚未达成条件"]);
});

test("a press on what isn't done leads there", () => {
  const friendManager = { openByTab: vi.fn() };
  standIn({ friendManager });
  tap(rowOf("点好友头像切磋1次").btnGet);
  expect(friendManager.openByTab).toHaveBeenCalledOnce();
  ui.tabTask.selectedIndex = WEEK;
  // This weekly target is fulfilled by claiming daily ones, so its button turns to the tab of
  // today.
  tap(rowOf("领取30个目标的奖励").btnGet);
  expect(ui.tabTask.selectedIndex).toBe(TODAY);
});

test("the screen opens with what can be claimed in sight", () => {
  ui.listTask.scrollTo(8);
  // Leaves the list scrolled down, so that the new opening has something to put right.
  manager.closeMe();
  pass(500);
  open(manager);
  expect(ui.listTask.scrollBar.value).toBe(0);
});
