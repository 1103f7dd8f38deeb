/*
 * Plays the hero passes through the hub's tab against a server with the same features: when each
 * pass runs, what its button offers, and which wallet receives points from tasks and from ingots.
 * `isOffered` opens the hub anew before each look, so the tab is judged by the current day. Each
 * test counts its days from the start of the world, not from where the other one stopped.
 */
import { expect, test, vi } from "vitest";
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { List } from "#engine/controls/List";
import { WealthType } from "#server/feature";
import { heroPassTasks } from "#server/features/heroPasses";
import { mail } from "#server/features/mail";
import { allPasses } from "#server/features/passes";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { day, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { MessageBox } from "../messageBox/MessageBox";
import "./CardRewardManager";

const GOODS = 15142;
const NEXT_GOODS = 15143;

startScreens();
standIn({ actEntranceManager: { setBtnState() {}, hideByCmder() {} } });
const server = joinWorld(role, mail, allPasses, heroPassTasks);
tell("baseLoadingOk");
// Level 10 is `PASS_LEVEL`, from which players see passes.
server.change(player => player.wallet.set(WealthType.LEVEL, 10));

const ui = () => screenOf(SysRef.cardRewardManager);
const button = (list: List, row: number) => list.getCell(row)!.getChildByName("btnOper") as ScaleButton;
const isOffered = () => {
  SysRef.rewardManager.closeMe();
  SysRef.rewardManager.openMeByIdx(2);
  pass(500);
  return SysRef.cardRewardManager.isOpen;
};

test("the first pass runs in the second and third week, the next one in the two weeks after", () => {
  pass(6 * day);
  expect(isOffered()).toBe(false);
  pass(day);
  // The countdown runs to a midnight, so less than 14 full days are left on the first day.
  expect([isOffered(), ui().labTime.text]).toEqual([true, "13天11小时"]);
  expect(() => server.buy(NEXT_GOODS)).toThrow();
  server.buy(GOODS);
  ItemGetPanel.getMe().closeMe();
  // In this scene `imgActived` shows while the pass is not bought, so buying hides it.
  expect([ui().btnActive.label, ui().btnActive.disabled, ui().imgActived.visible]).toEqual(["已购买", true, false]);
  pass(14 * day);
  // The later pass has a state of its own: that the first one was bought doesn't count here.
  expect([isOffered(), ui().btnActive.label]).toEqual([true, "68元购买"]);
  pass(14 * day);
  expect(isOffered()).toBe(false);
});

test("tasks bring the points of the pass that runs, and so do ingots", () => {
  pass(21 * day);
  isOffered();
  const { tabContentType, listTask } = ui();
  tabContentType.selectedIndex = 1;
  expect(button(listTask, 0).label).toBe("前往");
  server.change(player => player.did("quickHunt", 9));
  expect(button(listTask, 0).label).toBe("领取");
  tap(button(listTask, 0), button(listTask, 0));
  const points = () => [WealthType.CARD_SCORE, WealthType.CARD_SCORE2].map(type => server.player.wallet.get(type));
  // Claimed tasks sort last, so the one from row 0 now stands in row 3. Its points went to the
  // second wallet, as the later pass runs after 21 days.
  expect([points(), button(listTask, 3).label]).toEqual([[0, 25], "已领取"]);

  const message = vi.spyOn(SendMsgTools, "message");
  // Confirms at once, so that the purchase goes through without a dialog.
  vi.spyOn(MessageBox, "showMsg").mockImplementation((_text, confirm) => confirm?.(true) as never);
  server.change(player => player.wallet.set(WealthType.YB, 99));
  tap(ui().btnBuyPoints);
  expect(message).toHaveBeenLastCalledWith("元宝不足");
  server.give("701002_1");
  tap(ui().btnBuyPoints);
  // The 99 ingots and the one just given pay for 100 points: 25 + 100 = 125.
  expect([points(), server.player.wallet.get(WealthType.YB)]).toEqual([[0, 125], 0]);
});
