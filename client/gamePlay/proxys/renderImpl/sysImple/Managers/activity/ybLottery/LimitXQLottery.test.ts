/*
 * Plays the treasure lottery through its screen against a joined server, from the free draw to the
 * point where ingots can pay for no more. Presses are followed by pass(), as the chest and the
 * windows need their time before anything can be read. Each test counts on a fresh state: the
 * second expects 100 ingot draws left although the first uses them all up.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import { packs } from "#server/features/activities/packs";
import { draws } from "#server/features/draws/draws";
import "#server/features/lotteries/packs";
import { treasureLottery } from "#server/features/lotteries/treasureLottery";
import { role } from "#server/features/role";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { startAvatars } from "#test/kit/battle";
import { pass, screenOf, startScreens, tap, tapAtOnce, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { xianshizi11UI } from "#ui/xianshizi11UI";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { ManagerBase } from "../../ManagerBase";
import { CostMessageBox } from "../../Others/CostMessageBox";
import "../limit/LimitManager";

const [TICKET, SEAL] = [702021, 207017];

startScreens();
startAvatars();
const server = joinWorld(role, draws, activities, packs, treasureLottery);
const { player } = server;
tell("baseLoadingOk");
server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 30));
startActivity(server.world, 2072);
const message = vi.spyOn(SendMsgTools, "message");

beforeEach(() => {
  setChance();
  message.mockClear();
});

function enter(): xianshizi11UI {
  SysRef.limitManager.openByType(2, 72);
  pass(1000);
  return ManagerBase.getOpenedUI("xianshizi11") as xianshizi11UI;
}
/**
 * The count stands alone inside its own coloured piece of the html, so the first digits directly
 * enclosed by angle brackets are it; without a match this gives NaN.
 */
const left = (ui: xianshizi11UI) => Number(/>(\d+)</.exec(ui.labYbTime.html)?.[1]);

test("the vault opens for nothing, for tickets, and so often a day for ingots", () => {
  const ui = enter();
  expect([ui.textFree.visible, left(ui)]).toEqual([true, 100]);
  tap(ui.btnOne);
  tapAtOnce(ui.btnOne);
  expect(message).toHaveBeenLastCalledWith("正在抽奖中");
  pass(5000);
  expect([ui.textFree.visible, player.bag.count(SEAL), ui.labPro.text]).toEqual([false, 1, "1/10"]);
  ItemGetPanel.getMe().closeMe();
  pass(600);

  // Nine tickets are one short of ten, so hasTokens(10) fails and each round is paid in ingots:
  // 20000 over ten rounds makes 2000 a round, or 200 a draw. The tickets must stay untouched.
  server.give(`${TICKET}_9|701002_20000`);
  for (let round = 1; round <= 10; round++) {
    tap(ui.btnTen);
    pass(600);
    tap(screenOf(CostMessageBox.getMe()).btnConfirm);
    pass(5000);
    ItemGetPanel.getMe().closeMe();
    pass(600);
    expect(left(ui)).toBe(100 - 10 * round);
  }
  expect([player.bag.count(TICKET), player.wallet.get(WealthType.YB)]).toEqual([9, 0]);
  tap(ui.btnTen);
  pass(600);
  expect([message.mock.lastCall, ManagerBase.getOpenedUI("yuanbaochoujiang3") !== undefined]).toEqual([
    ["道具数量不足"],
    true,
  ]);
});

test("ingots pay for all or for nothing", () => {
  const ui = enter();
  tap(ui.btnTen);
  pass(600);
  // One ingot less than the 2000 that ten draws cost. Nothing may be taken, and the day's count
  // must stay at 100.
  server.give("701002_1999");
  tap(screenOf(CostMessageBox.getMe()).btnConfirm);
  pass(600);
  expect([message.mock.lastCall, player.wallet.get(WealthType.YB), left(ui)]).toEqual([["元宝不足"], 1999, 100]);
  // the refusal has freed the page
  tap(ui.btnOne);
  // Ten at once left the day's free draw alone, so this single one needs neither tickets nor
  // ingots.
  pass(5000);
  expect(ItemGetPanel.getMe().isOpen).toBe(true);
});
