/*
 * Plays the timed passes from end to end: the client's managers and screens run against a joined
 * server world, so a deed told to the server comes back as messages, claims, points and dots.
 * Tests change the player through server.change, move the clock with pass, and then read the
 * wallet, the buttons or the messages shown. Most steps need a pass() before the check, because
 * the answer isn't there at once. Each test begins with the timed activity started and the message
 * spy emptied.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { List } from "#engine/controls/List";
import type { Scene } from "#engine/scene/Scene";
import { WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import { mail } from "#server/features/mail";
import { allPasses } from "#server/features/passes";
import { role } from "#server/features/role";
import { timedPassTasks } from "#server/features/timedPasses";
import { mailbox } from "#server/world/letters";
import { SysRef } from "#sys/SysRef";
import { day, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../item/ItemGetPanel";
import type { ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { RewardBuy } from "../reward/RewardBuy";
import { EconomySrv } from "../Server/EconomySrv";
import { OpRwdChoosePanel } from "./OpRwdChoosePanel";
import "./OptionReward";
import "./TimeZLManager";

const TIMED = 8028;
const CHOICE = 40101;
const GOODS = 15161;

startScreens();
standIn({ actEntranceManager: { setBtnState() {}, hideByCmder() {} } });
const server = joinWorld(role, mail, activities, allPasses, timedPassTasks);
tell("baseLoadingOk");
// Level 10 is enough to see the pass; the test for newcomers lowers it to 8, where nothing may be
// told.
server.change(player => player.wallet.set(WealthType.LEVEL, 10));
const message = vi.spyOn(SendMsgTools, "message");
beforeEach(() => {
  // Every question is answered with yes at once, so buying points goes straight on to the check of
  // the ingots.
  vi.spyOn(MessageBox, "showMsg").mockImplementation((_text, confirm) => confirm?.(true) as never);
  startActivity(server.world, TIMED);
  // Emptied after the activity has started, so that messages caused by the start don't count in a
  // test.
  message.mockClear();
});

const points = (wallet = WealthType.TIME_ZL_POINT as number) => server.player.wallet.get(wallet);
/**
 * The cell is looked up at each call, so after a redraw the label comes from the row as it stands
 * then.
 */
const button = (list: List, row: number) => list.getCell(row)!.getChildByName("btnOper") as ScaleButton;
/** The page of a pass, which its hub opens with. */
const page = <UI extends Scene>(manager: ManagerBase<UI>): UI => {
  manager.openMe();
  pass(500);
  return screenOf(manager);
};
const closeGains = () => {
  ItemGetPanel.getMe().closeMe();
  pass(500);
};

test("tasks are claimed by themselves, once, and their points bring rewards", () => {
  // a test before this one may have told of tasks just now
  pass(3000);
  // The first step brings 25 points by itself, with no tap on any button: the client claims as
  // soon as the server reports the task.
  server.change(player => player.did("idleClaimed", 2));
  pass(500);
  expect(points()).toBe(25);
  // These three deeds bring the other 75 points, 25 + 75 = 100, which is enough to light the dot
  // of the pass and, through it, that of the reward hub.
  server.change(player => {
    player.did("quickHunt");
    player.did("heroLevel", 5, { level: 5 });
    player.did("targetClaimed", 9);
  });
  pass(500);
  expect([points(), RDBinder.tipType(RDType.TIME_ZL), RDBinder.tipType(RDType.REWARD)]).toEqual([100, true, true]);
  // those that end together are told of once
  expect(message.mock.calls.filter(([text]) => text === "战令任务完成，积分已到账")).toHaveLength(1);

  const { listRwd, tabContentType, listTask } = page(SysRef.timeZLManager);
  // Kept so that only the difference is checked; two taps in a row on the same row may add no more
  // than 20.
  const ingots = server.player.wallet.get(WealthType.YB);
  tap(button(listRwd, 0), button(listRwd, 0));
  expect(server.player.wallet.get(WealthType.YB)).toBe(ingots + 20);
  expect([button(listRwd, 0).label, RDBinder.tipType(RDType.TIME_ZL)]).toEqual(["继续领取", false]);
  closeGains();
  tabContentType.selectedIndex = 1;
  expect([listTask.visible, listTask.array.length, button(listTask, 0).label]).toEqual([true, 4, "已领取"]);
  // the next day brings others, also those that count the same
  pass(day);
  // The points stay at 100 while the first task can be done again, so the deeds of the day before
  // don't count for the new tasks.
  page(SysRef.timeZLManager);
  expect([points(), button(listTask, 0).label]).toEqual([100, "前往"]);
});

test("newcomers hear nothing of passes that they can't see", () => {
  pass(3000);
  server.change(player => player.wallet.set(WealthType.LEVEL, 8));
  // The points still arrive at level 8; only the message must be missing. The spy was emptied
  // before the first wait, so the empty list covers that time too.
  server.change(player => player.did("idleClaimed", 2));
  pass(500);
  expect([points(), message.mock.calls]).toEqual([25, []]);
});

test("who stays in the game for a week gets the points of tasks that come back", () => {
  const hunt = () => {
    server.change(player => player.did("idleClaimed", 2));
    pass(500);
    return points();
  };
  expect(hunt()).toBe(25);
  pass(7 * day);
  // Read again after the week, so that the last check sees just what the second hunt adds,
  // whatever the week itself did to the points.
  const before = points();
  expect(hunt()).toBe(before + 25);
});

test("a task that ends with a new day is claimed once", () => {
  startActivity(server.world, CHOICE);
  // Five days cross five changes of day. The message that something was claimed already must not
  // turn up at any of them.
  pass(5 * day);
  const told = message.mock.calls.map(([text]) => text);
  expect(told).toContain("战令任务完成，积分已到账");
  expect(told).not.toContain("已经领取过了");
});

test("points are sold for ingots, and the paid track for money; what waits at the end comes by mail", () => {
  const { btnBuyPoints, btnActive, listRwd, tabContentType } = page(SysRef.timeZLManager);
  // Chosen here instead of relying on what an earlier test left; the first one switches to tab 1.
  tabContentType.selectedIndex = 0;
  tap(btnBuyPoints);
  // Without ingots the client stops by itself after the question: there are no points, and the
  // last message says that the ingots don't suffice.
  expect([points(), message.mock.lastCall]).toEqual([0, ["元宝不足"]]);
  server.give("701002_250");
  tap(btnBuyPoints);
  closeGains();
  // Of the 250 ingots 150 are left, so the offer costs 100 and brings 100 points.
  expect([points(), server.player.wallet.get(WealthType.YB)]).toEqual([100, 150]);
  // The order is only recorded, as no real payment can run here; server.buy() below plays the part
  // of the payment that arrives.
  const order = vi.spyOn(EconomySrv, "rechargeGoods").mockReturnValue(true);
  tap(btnActive);
  tap(screenOf(RewardBuy.getMe()).btnBuy);
  expect(order).toHaveBeenCalledWith(GOODS);
  pass(500);
  server.buy(GOODS);
  closeGains();
  // The button loses its grey once the pass is bought, as render() in TimedPass sets it from
  // isBought.
  expect([btnActive.gray, button(listRwd, 0).label]).toEqual([false, "一键领取"]);
  // Nothing was claimed by hand, so by the end of these 14 days the waiting rewards have to be in
  // a letter, and the points are gone.
  pass(14 * day);
  const letters = mailbox.of(server.player).letters;
  expect(letters.some(({ things }) => things?.some(({ type }) => type === 702102))).toBe(true);
  expect(points()).toBe(0);
});

test("the main reward is chosen for good before anything is claimed or bought", () => {
  startActivity(server.world, CHOICE);
  server.give("701044_100");
  const ui = page(SysRef.optionReward);
  expect(ui.btnLockCus.disabled).toBe(true);
  tap(button(ui.listRwd, 0));
  tap(ui.btnActive);
  // One message for each tap: the first refuses the claim, the second the purchase, both because
  // the choice isn't locked yet.
  expect(message.mock.calls).toEqual([["请先锁定自选奖励"], ["请先锁定主要奖励"]]);

  tap(ui.imgTipSelectCus);
  const choice = screenOf(OpRwdChoosePanel.getMe());
  tap(choice.btnConfirm);
  expect(message).toHaveBeenLastCalledWith("未选择奖励");
  // Index 1 is the second choice, which makes the rows of the pass those of grade 2. Confirming
  // alone doesn't lock it, as the failing purchase below shows.
  choice.listItem2.selectedIndex = 1;
  tap(choice.btnConfirm);
  pass(500);
  expect(SysRef.optionReward.pass.rows[0].tpl.grade).toBe(2);
  // nobody sells the track of a reward that isn't chosen for good
  expect(() => server.buy(15164)).toThrow();
  tap(ui.btnLockCus);
  pass(500);
  expect([ui.btnLockCus.label, ui.btnLockCus.disabled, ui.imgTipSelectCus.visible]).toEqual(["已锁定", true, false]);
  // The lock opens the sale of the chosen track alone: 15163 is still refused, while 15164,
  // refused before the lock, now goes through.
  expect(() => server.buy(15163)).toThrow();
  server.buy(15164);
  closeGains();
  tap(button(ui.listRwd, 0));
  closeGains();
  expect(button(ui.listRwd, 0).label).toBe("已领取");
});
