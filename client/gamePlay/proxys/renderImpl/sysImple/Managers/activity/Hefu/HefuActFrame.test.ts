/*
 * Plays the celebration after a server merge, from the command that starts it to the end of its
 * week, with the server's features and the client's screens working together. The managers that
 * lie outside the hub are replaced by small objects that record what they are told. Each test
 * starts with celebrate, then opens tabs with page, acts through taps, payments or counted deeds,
 * and reads labels and dots from the scenes.
 */
import { expect, test, vi } from "vitest";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Button } from "#engine/controls/Button";
import type { Scene } from "#engine/scene/Scene";
import type { Label } from "#engine/text/Label";
import { activities } from "#server/features/activities/activities";
import "#server/features/activities/commands";
import "#server/features/activities/merge/days";
import "#server/features/activities/merge/points";
import "#server/features/activities/merge/tasks";
import { packs } from "#server/features/activities/packs";
import { paidLines } from "#server/features/activities/paidLines";
import { developers } from "#server/features/developers";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { ask, day, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { hefuzi1UI } from "#ui/hefuzi1UI";
import type { hefuzi2UI } from "#ui/hefuzi2UI";
import type { hefuzi4UI } from "#ui/hefuzi4UI";
import type { hefuzi5UI } from "#ui/hefuzi5UI";
import type { hefuzi6UI } from "#ui/hefuzi6UI";
import type { huodongzi1UI } from "#ui/huodongzi1UI";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { partsOf } from "../../Others/ListCell";
import type { RewardLine } from "../GoalCell";
import type { TabEntry } from "../listTabs";
import type { Pack } from "../PackCell";
import { HefuActGift } from "./HefuActGift";
import { HefuType } from "./HefuType";
import "./HefuActFrame";

const MERGE = 153;
const BUTTON = 52;

startScreens();
/**
 * What the hub tells the main screen: the state of each button by its id, and below the countdown
 * texts by their place.
 */
const entrances = new Map<number, unknown>();
const countdowns = new Map<number, string>();
const shop = { openMe: vi.fn() };
const instances = { openMe: vi.fn() };
standIn({
  actEntranceManager: {
    setBtnState: (id: number, show: unknown) => entrances.set(id, show),
    setEndTime: (place: number, text: string) => countdowns.set(place, text),
    hideByCmder() {},
  },
  choiceNessManager: shop,
  dailyInsManager: instances,
});
const server = joinWorld(role, activities, packs, paidLines, developers);
tell(BASE_LOADED);
const message = vi.spyOn(SendMsgTools, "message");

/**
 * Opens the tab of this kind in the hub and returns its scene, which after a second is the last
 * child of the content box.
 */
function page<UI extends Scene>(kind: number): UI {
  SysRef.hefuActFrame.openByType(3, kind);
  pass(1000);
  return SysRef.hefuActFrame.UI!.boxContent.children.at(-1) as UI;
}
/** Waits until what was got is on the screen, and goes on. */
const takeGains = () => {
  pass(500);
  ItemGetPanel.getMe().closeMe();
  pass(500);
};
/**
 * For buttons that bring items, since the panel that shows them has to be closed before the test
 * goes on. Buttons that open or lead somewhere get a plain tap.
 */
const press = (button: Button) => {
  tap(button);
  takeGains();
};
const pay = (goods: number) => {
  server.buy(goods);
  takeGains();
};
/**
 * The names of the tabs that show a dot, in the order of the tab list.
 */
const dots = () =>
  (SysRef.hefuActFrame.ActList!.array as TabEntry[]).filter(({ dot }) => dot).map(({ tpl }) => tpl.name);

/** The servers have been merged. */
function celebrate(): void {
  ask("9.9", { nIndex: MERGE });
  pass(1000);
}

test("a merged server celebrates: the hub has its button, its countdown and six tabs", () => {
  // The button is told to hide before the merge, so the `true` below comes from the celebration.
  expect(entrances.get(BUTTON)).toBe(false);
  celebrate();
  expect([entrances.get(BUTTON), countdowns.get(8)]).toEqual([true, "6天11小时"]);
  SysRef.hefuActFrame.openMeByName("合服积分");
  pass(1000);
  const { listTab } = SysRef.hefuActFrame.UI!;
  expect([listTab.array.length, (listTab.selectedItem as TabEntry).tpl.name]).toEqual([6, "合服积分"]);
  // At the start there is something to claim in two tabs: the gift and the first day's reward.
  expect(dots()).toEqual(["合服奖励", "合服签到"]);
});

test("points come from playing; each target is claimed once", () => {
  celebrate();
  const { labJifen, btnLibao, imgTipRwd } = page<hefuzi1UI>(HefuType.Accrued);
  expect([labJifen.text, imgTipRwd.visible]).toEqual(["50/100", false]);
  // Sixteen hunts bring 320 points, so 50 become 370. That passes the targets 100 and 300, yet the
  // page stays at 100 until its reward is claimed.
  server.change(player => player.did("quickHunt", 16));
  expect([labJifen.text, imgTipRwd.visible, message.mock.lastCall]).toEqual(["370/100", true, ["获得320合服积分"]]);
  tap(btnLibao);
  const { lisgRwd } = screenOf(HefuActGift.getMe());
  const buttons = () => lisgRwd.cells.map(cell => partsOf<{ btnGet: Button }>(cell).btnGet.label);
  expect(buttons().slice(0, 3)).toEqual(["领取", "领取", "未达成"]);
  press(partsOf<{ btnGet: Button }>(lisgRwd.cells[0]).btnGet);
  // The claimed line has moved to the end, so the first button now belongs to the target of 300,
  // which can be claimed too.
  expect([buttons()[0], labJifen.text, (lisgRwd.array.at(-1) as RewardLine).tpl.subID]).toEqual(["领取", "370/300", 1]);
  press(partsOf<{ btnGet: Button }>(lisgRwd.cells[0]).btnGet);
  // The next target is 600, which 370 points don't reach, so the dot is gone.
  expect([labJifen.text, imgTipRwd.visible]).toEqual(["370/600", false]);
  HefuActGift.getMe().closeMe();
});

test("tasks lead to where they are done, and are claimed then", () => {
  celebrate();
  server.change(player => player.did("quickHunt", 16));
  const { listRwd } = page<hefuzi6UI>(HefuType.Task);
  const rows = () => listRwd.cells.map(cell => partsOf<{ labPro: Label; btnGet: Button }>(cell));
  const look = () => rows().map(({ labPro, btnGet }) => `${labPro.text} ${btnGet.label}`);
  // Reversed, this expects 5/5 before 15/15. Both can be claimed, so they stand in the order of
  // their ids, and neither shows the 16 that were counted.
  expect(look().slice(0, 2)).toEqual(["15/15 领取", "5/5 领取"].reverse());
  // A claimed task moves to the end, so the second press on the first row claims another task.
  press(rows()[0].btnGet);
  press(rows()[0].btnGet);
  server.change(player => player.did("dailyInstance", 7));
  expect(look().slice(0, 3)).toEqual(["0/5 前往", "0/20 前往", "7/10 前往"]);
  // The task at 7/10 can't be claimed yet, so its button leads to the daily instances.
  tap(rows()[2].btnGet);
  expect(instances.openMe).toHaveBeenCalledOnce();
  expect((listRwd.array as RewardLine[]).slice(-2).map(({ hasGet }) => hasGet)).toEqual([true, true]);
});

test("the gift is there once, the packs as often as they are offered", () => {
  celebrate();
  const { btnGet, labTiemr } = page<hefuzi4UI>(HefuType.Reward);
  expect(labTiemr.text).toBe("6天11小时");
  press(btnGet);
  expect([btnGet.label, btnGet.disabled, dots()]).toEqual(["已领取", true, ["合服签到"]]);

  const { listRwds } = page<huodongzi1UI>(HefuType.Shop);
  const packs = () => (listRwds.array as Pack[]).map(({ tpl }) => tpl!.name);
  const [first] = listRwds.cells.map(cell => partsOf<{ done: Button; time: Label }>(cell));
  expect([first.done.label, packs()[0]]).toEqual(["6元", "合服小礼包"]);
  // This pack is offered twice: after one purchase it still stands first, after the second it is
  // sold out and stands last.
  pay(300_601);
  expect(packs()[0]).toBe("合服小礼包");
  pay(300_601);
  expect(packs().at(-1)).toBe("合服小礼包");
});

test("whoever pays enough gets something back, on that day", () => {
  celebrate();
  // Twelve yuan are paid in all, but the label stops at the ten that are wanted.
  pay(300_601);
  pay(300_601);
  const { labRmb, btnGet } = page<hefuzi5UI>(HefuType.FeedBack);
  // two packs of six yuan
  expect([labRmb.text, btnGet.label]).toEqual(["10", "领取奖励"]);
  press(btnGet);
  expect([btnGet.label, btnGet.disabled]).toEqual(["已领取", true]);
  pass(day);
  // Opened again for its effect alone: `labRmb` and `btnGet` from the first opening still show the
  // tab's state. The new day starts at 0, and the button leads to the shop.
  page(HefuType.FeedBack);
  expect([labRmb.text, btnGet.label]).toEqual(["0", "前往充值"]);
  tap(btnGet);
  expect(shop.openMe).toHaveBeenCalledOnce();
});

test("each day on which the player comes has its reward, and one that he can buy", () => {
  celebrate();
  // The gift and a reward for points are claimed beforehand, so that their dots are gone and the
  // list of dots can become empty further down.
  press(page<hefuzi4UI>(HefuType.Reward).btnGet);
  pass(day);
  tap(page<hefuzi1UI>(HefuType.Accrued).btnLibao);
  press(partsOf<{ btnGet: Button }>(screenOf(HefuActGift.getMe()).lisgRwd.cells[0]).btnGet);
  HefuActGift.getMe().closeMe();
  const ui = page<hefuzi2UI>(HefuType.SignIn);
  const { listDays, btnDone, tabType, imgTip0, imgTip1 } = ui;
  const look = () => [listDays.selectedIndex + 1, btnDone.label, btnDone.disabled];
  expect(look()).toEqual([1, "领取", false]);
  press(btnDone);
  // Two days have come by now. Each claim moves the selection on, from 1 to 2 to 3, and the third
  // day's button is disabled because that day is still to come.
  press(btnDone);
  expect([look(), imgTip0.visible, imgTip1.visible]).toEqual([[3, "领取", true], false, true]);

  tabType.selectedIndex = 1;
  pass(100);
  expect(look()).toEqual([1, "6元", false]);
  // the second day hasn't been looked at
  expect(imgTip1.visible).toBe(true);
  // Looking at the second day puts out the last dot, though nothing has been bought.
  tap(listDays.cells[1]);
  expect([look(), imgTip1.visible, dots()]).toEqual([[2, "6元", false], false, []]);
  ask("28.12", { mainid: 3002, subid: 8 });
  expect(message.mock.lastCall).toEqual(["该礼包暂时无法操作"]);
  // These goods belong to the first day: once they are paid for, its button says so and is
  // disabled.
  pay(300_208);
  tap(listDays.cells[0]);
  expect(look()).toEqual([1, "已购买", true]);

  SysRef.hefuActFrame.closeMe();
  // The second day has been claimed above, so the first pass of the loop brings day 3 and the last
  // one day 6.
  for (let number = 3; number <= 6; number++) {
    pass(day);
    page(HefuType.SignIn);
    expect(look()).toEqual([number, "领取", false]);
    press(btnDone);
  }
});

test("it lasts a week, then nothing is left of it", () => {
  celebrate();
  // At first 6 days and 11 hours are left, so after six days some hours remain, and one more day
  // goes past the end.
  pass(6 * day);
  expect([entrances.get(BUTTON), open(SysRef.hefuActFrame).listTab.array.length]).toEqual([true, 6]);
  tap(page<hefuzi1UI>(HefuType.Accrued).btnLibao);
  expect(HefuActGift.getMe().isOpen).toBe(true);
  pass(day);
  // The end also closes the window over the page, without a tap on its close button.
  expect(HefuActGift.getMe().isOpen).toBe(false);
  expect([entrances.get(BUTTON), open(SysRef.hefuActFrame).listTab.array]).toEqual([false, []]);
});
