/*
 * Plays the star wheel's event through its screens, with taps and passing time on one side and the
 * joined server features on the other. One server and one spy on messages are set up for the whole
 * file, and each test starts the event itself. Small helpers open the wheel, press a button and
 * let time run, read the cells of a list, and close the prize window. Tests advance time with
 * pass, and so choose how far a draw or a day has got before they look.
 */
import { expect, test, vi } from "vitest";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { WealthType } from "#server/feature";
import { activities, endActivity, startActivity } from "#server/features/activities/activities";
import { astrology } from "#server/features/activities/astrology/astrology";
import "#server/features/activities/idleHunt";
import { packs } from "#server/features/activities/packs";
import "#server/features/lotteries/packs";
import { role } from "#server/features/role";
import { setChance } from "#server/world/chance";
import { mailbox } from "#server/world/letters";
import { SysRef } from "#sys/SysRef";
import { ask, day, pass, screenOf, startScreens, takeRequests, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { duihuan1UI } from "#ui/duihuan1UI";
import type { yuanbaochoujiang3UI } from "#ui/yuanbaochoujiang3UI";
import type { zhanxing1UI } from "#ui/zhanxing1UI";
import type { zhanxing2UI } from "#ui/zhanxing2UI";
import type { zhanxing3UI } from "#ui/zhanxing3UI";
import type { zhanxingzhuUI } from "#ui/zhanxingzhuUI";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { ManagerBase } from "../../ManagerBase";
import { partsOf } from "../../Others/ListCell";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { ShopTip } from "../newSer/afkAct/ShopTip";
import type { Pack } from "../PackCell";
import "./AstrologyAct";
import "./AstrologyPreview";
import type { CardDay } from "./AstrologyWeekTaskCell";

const EVENT = 46104;
/**
 * Plates pay for draws; the lights are the points that draws bring and the shop takes.
 */
const [PLATE, LIGHT] = [702238, 702239];

startScreens();
const server = joinWorld(role, activities, packs, astrology);
tell("baseLoadingOk");
const message = vi.spyOn(SendMsgTools, "message");
server.change(player => {
  player.wallet.set(WealthType.LEVEL, 30);
  player.bag.add(PLATE, 15);
});

const screen = <UI>(scene: string): UI => ManagerBase.getOpenedUI(scene) as UI;
function enter(): zhanxingzhuUI {
  SysRef.astrologyAct.open();
  pass(1000);
  return screen("zhanxingzhu");
}
const count = (id: number): number => server.player.bag.count(id);
const press = (target: Container): void => {
  tap(target);
  pass(500);
};
/**
 * A list may hold more cells than entries, so only those that have data behind them are read.
 */
const rows = <Parts extends object>({ cells, array }: List): Parts[] =>
  cells.slice(0, array.length).map(cell => partsOf<Parts>(cell));

function confirm(): void {
  ItemGetPanel.getMe().closeMe();
  pass(500);
}

test("the stars choose once for a quick finger, tell everybody, and show prizes at once when nobody waits for them", () => {
  const setLevel = (level: number): void => server.change(player => player.wallet.set(WealthType.LEVEL, level));
  // The event runs, but at level 19 the hub is still closed and only says so. One level more opens
  // it and lights its red dot.
  setLevel(19);
  startActivity(server.world, EVENT);
  SysRef.astrologyAct.open();
  pass(100);
  expect([message.mock.lastCall?.[0], SysRef.astrologyAct._astrology.isOpen]).toEqual(["活动未开启", false]);
  setLevel(20);
  pass(100);
  expect(RDBinder.tipType(RDType.ASTROLOGY)).toBe(true);
  const ui = enter();
  // The first draw is free, so no price is shown; without points and records their marks are
  // hidden as well.
  expect([ui.labFree.visible, ui.boxCost1.visible, ui.imgShopTip.visible, ui.imgRecord.visible]).toEqual([
    true,
    false,
    false,
    false,
  ]);
  expect(ui.htmlMIG.html.replace(/<.*?>/g, "")).toBe("剩余50次抽奖必出内圈奖励");

  setChance(() => 0.99);
  tap(ui.btn1);
  // 900 ms lie within the 1700 ms in which the prizes fly, so the second tap is refused and
  // nothing is revealed yet.
  pass(900);
  tap(ui.btn1);
  expect(message).toHaveBeenLastCalledWith("正在抽奖中");
  expect([ItemGetPanel.getMe().isOpen, ui.listRec.array.length]).toEqual([false, 0]);
  // the line is back: what was drawn is still shown before the next draw
  tell(SERVER_READY);
  // The same message is expected again; without clearing, the earlier call would satisfy the
  // check.
  message.mockClear();
  tap(ui.btn10);
  expect(message).toHaveBeenLastCalledWith("正在抽奖中");
  pass(2000);
  expect([ItemGetPanel.getMe().isOpen, ui.listRec.array.length, count(PLATE), count(LIGHT)]).toEqual([true, 1, 15, 10]);
  confirm();
  expect([ui.labFree.visible, ui.htmlMIG.html.includes("49")]).toEqual([false, true]);

  tap(ui.btn10);
  pass(300);
  // Closed after 300 ms, the page must show its prizes at once, so no time passes before the
  // check. Ten draws took 10 of 15 plates and added 100 points to the 10 from before.
  SysRef.astrologyAct._astrology.closeMe();
  expect([ItemGetPanel.getMe().isOpen, count(PLATE), count(LIGHT)]).toEqual([true, 5, 110]);
  confirm();

  const again = enter();
  // At most two records are listed. 110 points are above the 100 from which the shop's mark shows.
  expect([again.listRec.array.length, again.imgShopTip.visible, again.labPoints.text]).toEqual([2, true, "110"]);
  press(again.btn10);
  expect(message).toHaveBeenLastCalledWith("星盘数量不足");
  press(again.btnPreview);
  const { listNQ, listNormalCard } = screen<zhanxing1UI>("zhanxing1");
  const odds = [listNQ, listNormalCard].flatMap(list => rows<{ labName: Label }>(list).map(row => row.labName.text));
  expect([odds.length, odds[0]]).toEqual([18, "0.20%"]);
  expect(odds.reduce((sum, text) => sum + Number.parseFloat(String(text)), 0)).toBeCloseTo(100);

  endActivity(server.world, EVENT);
  pass(100);
  expect([SysRef.astrologyAct.actIsOpen, RDBinder.tipType(RDType.ASTROLOGY)]).toEqual([false, false]);
});

test("tasks pay for draws and begin anew each day, and many of them open chests", () => {
  startActivity(server.world, EVENT);
  const wheel = enter();
  expect(wheel.imgTaskTip.visible).toBe(true);
  press(wheel.btnTask);
  const ui = screen<zhanxing2UI>("zhanxing2");
  // Rows are read anew at each call, because a claim reorders the list.
  const tasks = () => rows<{ oper: Button; pro: Label }>(ui.listTask);
  const progress = () => tasks().map(({ pro }) => pro.text);
  press(tasks()[0].oper);
  confirm();
  expect([count(PLATE), ui.labPro.text, ui.imgTipDaily.visible, wheel.imgTaskTip.visible]).toEqual([
    16,
    "1",
    false,
    false,
  ]);
  server.change(player => {
    player.did("quickHunt", 12);
    player.did("dailyInstance", 15);
    player.did("idleClaimed", 2);
    player.did("draw", 25, { type: 3 });
    player.did("starUp", 3, { star: 5 });
  });
  pass(100);
  expect([ui.imgTipDaily.visible, ui.imgTipWeek.visible, progress().slice(0, 2)]).toEqual([true, true, ["2/2", "2/2"]]);
  for (const page of [0, 1]) {
    ui.tabContentType.selectedIndex = page;
    pass(100);
    // The first row is pressed again and again: claimed tasks move down and the next ready one
    // takes its place. Four tasks on each of two pages, and the one before, make 9.
    for (let task = 0; task < 4; task++) {
      press(tasks()[0].oper);
      confirm();
    }
  }
  expect([ui.labPro.text, ui.imgTipWeek.visible]).toEqual(["9", false]);
  const [chest, next] = rows<{ btnBox: Button; imgTipRwd: Container }>(ui.listRwd);
  expect([chest.imgTipRwd.visible, wheel.imgTaskTip.visible]).toEqual([true, true]);
  const before = count(PLATE);
  press(chest.btnBox);
  confirm();
  press(next.btnBox);
  expect([count(PLATE), ui.imgPreviewBG.visible, ui.listPrivew.array.length, wheel.imgTaskTip.visible]).toEqual([
    before + 1,
    true,
    2,
    false,
  ]);

  // The new day closes the page. Daily progress starts again, while the number of finished tasks
  // stays at 9.
  pass(day);
  expect(SysRef.astrologyAct._astrologyTask.isOpen).toBe(false);
  press(enter().btnTask);
  expect([progress().slice(0, 3), ui.labPro.text]).toEqual([["1/1", "0/2", "0/2"], "9"]);
});

test("a week card pays for the days before it, and what was forgotten comes by mail", () => {
  startActivity(server.world, EVENT);
  // Two days later it is day 3, so a card bought now pays for days 1 to 3.
  pass(2 * day);
  const wheel = enter();
  press(wheel.btnWeekCard);
  const ui = screen<zhanxing3UI>("zhanxing3");
  const days = () => rows<{ btnOper: Button }>(ui.listTask).map(({ btnOper }) => btnOper);
  const status = () => ui.htmlStr.html.replace(/<.*?>/g, "");
  expect([ui.btnDone.label, status(), days().some(({ disabled }) => !disabled)]).toEqual([
    "30元",
    "现在购买直接领取3天奖励",
    false,
  ]);
  // The buttons are disabled, so the request goes straight to the server, which must refuse it by
  // itself.
  ask("28.139", { optype: 4, index: 1 });
  expect(message).toHaveBeenLastCalledWith("尚未购买占星周卡");
  server.buy(4610701);
  confirm();
  expect([ui.btnDone.visible, status(), wheel.imgWeekTip.visible, count(PLATE)]).toEqual([false, "已领0天", true, 23]);
  press(days()[0]);
  confirm();
  // The claimed day has moved down the list, so this row is day 3, and day 2 stays unclaimed.
  press(days()[1]);
  confirm();
  // the second was left out
  expect([status(), count(PLATE), (ui.listTask.array as CardDay[]).filter(({ hasGet }) => hasGet).length]).toEqual([
    "已领3天",
    29,
    2,
  ]);
  // On day 3, index 3 has been claimed, 4 is still to come, and -1 is no day at all but gets the
  // same answer as one not yet reached.
  for (const [index, text] of [
    [3, "已领取过该奖励"],
    [4, "未达到领取条件"],
    [-1, "未达到领取条件"],
  ] as const) {
    ask("28.139", { optype: 4, index });
    expect(message).toHaveBeenLastCalledWith(text);
  }
  pass(5 * day);
  const [letter] = mailbox.of(server.player).letters.filter(({ title }) => title === "占星周卡");
  // Days 2 and 4 to 7 were left unclaimed; their plates, 20 in all, come in one letter.
  expect(letter.things.find(({ type }) => type === PLATE)?.value).toBe(3 + 4 + 4 + 4 + 5);
});

test("points buy goods until these are sold out, and packs that are sold out stand last", () => {
  startActivity(server.world, EVENT);
  server.change(player => player.bag.add(LIGHT, 1000));
  const wheel = enter();
  press(wheel.btnShop);
  // after a broken line the server tells of changes only to those who ask again
  takeRequests();
  tell(SERVER_READY);
  // Both open pages, the wheel and the shop above it, must ask again for their own activity.
  const asked = takeRequests().flatMap(([id, body]) => (id === "28.21" ? (body as { subid: number }).subid : []));
  expect(asked).toEqual([EVENT, 46108]);
  const shop = screen<duihuan1UI>("duihuan1");
  const goods = () => rows<{ limit: Label; nil: Container; btnGet: Button }>(shop.listItem);
  press(goods()[0].btnGet);
  press(screenOf(ShopTip.getMe()).btnBuy);
  confirm();
  expect([shop.labNum.text, goods()[0].limit.text, goods()[0].nil.visible, count(704013)]).toEqual([
    "400",
    "1/1",
    true,
    1,
  ]);
  // A request past the shop's own button must change neither points nor goods once the limit of 1
  // is reached.
  ask("28.12", { mainid: 46108, subid: 1, num: 1 });
  expect([count(LIGHT), count(704013)]).toEqual([400, 1]);
  SysRef.astrologyAct._astrologyShop.closeMe();
  pass(500);

  press(wheel.btnGift);
  const { listGift, imgTipDown } = screen<yuanbaochoujiang3UI>("yuanbaochoujiang3");
  const ids = () => (listGift.array as Pack[]).map(({ tpl }) => tpl!.id);
  // Five purchases use up the limit of the first pack, which then stands behind the others; these
  // keep the order of their ids.
  for (let time = 0; time < 5; time++) server.buy(4610901);
  pass(500);
  expect(ids()).toEqual([4610902, 4610903, 4610904, 4610901]);
  expect(imgTipDown.visible).toBe(false);
  // Unlike the task page, this one stays open at midnight, since its notice list leaves out
  // DAY_CHANGED.
  pass(day);
  expect(SysRef.astrologyAct._astrologyGift.isOpen).toBe(true);
});
