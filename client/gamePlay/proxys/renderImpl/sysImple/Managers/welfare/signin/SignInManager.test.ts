/*
 * Plays the daily sign-in through its screen against a joined test server, checking the cells, the
 * red dots and the wallet after each press. The tests share one server and one clock, and each
 * moves the time onward, so their order matters.
 */
import { expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { WealthType } from "#server/feature";
import { recharge } from "#server/features/recharge";
import { role } from "#server/features/role";
import { signIn } from "#server/features/welfare/signIn";
import { SysRef } from "#sys/SysRef";
import { day, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "./SignInManager";

startScreens();
const shop = { openMe: vi.fn() };
standIn({ actEntranceManager: { setBtnState() {}, hideByCmder() {} }, choiceNessManager: shop });
const server = joinWorld(role, recharge, signIn);
tell("baseLoadingOk");

/**
 * Read anew on each call, so that a redrawn list is never judged by old cells.
 */
const cells = () => screenOf(SysRef.signManager).listRwd.cells;
const shows = (cell: number, part: string) => cells()[cell].getChildByName(part)!.visible;
const gold = () => server.player.wallet.get(WealthType.GOLD);
/** The window with what he has got. */
function closeGains(): void {
  // Time passes before and after closing, so that the next press doesn't meet the window of gains.
  pass(500);
  ItemGetPanel.getMe().closeMe();
  pass(500);
}
function press(cell: number): void {
  tap(cells()[cell]);
  closeGains();
}

test("each day has a reward, and one more for those who recharge then", () => {
  const message = vi.spyOn(SendMsgTools, "message");
  open(SysRef.signManager);
  expect([shows(0, "tip"), shows(1, "tip"), RDBinder.tipType(RDType.SIGN_IN)]).toEqual([true, false, true]);
  const before = gold();
  tap(cells()[0], cells()[0]);
  expect(gold()).toBe(before + 50_000);
  // The first claim alone is done. The dot goes out, because the second one needs a recharge.
  expect([shows(0, "state2"), shows(0, "state1"), RDBinder.tipType(RDType.SIGN_IN)]).toEqual([true, false, false]);
  closeGains();

  // The second day hasn't been reached, so the press brings a message instead of a claim.
  press(1);
  expect(message).toHaveBeenCalledWith("未到达领取天数");
  // one ingot tier is enough
  server.buy(1);
  closeGains();
  // The recharge opens the second claim of the same day and lights the dot again.
  expect([shows(0, "tip"), RDBinder.tipType(RDType.SIGN_IN)]).toEqual([true, true]);
  press(0);
  // The second claim pays the same 50,000 once more, which makes 100,000 in all.
  expect([gold(), shows(0, "state1")]).toEqual([before + 100_000, true]);
});

test("a day that is over can't be recharged for; the next month begins anew", () => {
  pass(day);
  open(SysRef.signManager);
  press(0);
  expect([shows(0, "state1"), shows(1, "tip")]).toEqual([true, true]);
  press(1);
  // The second day is today, so its recharge claim is still open and the cell shows the half-done
  // state.
  expect([shows(1, "state2"), world.data.bag.getItemCountByBaseId(702_101)]).toEqual([true, 20]);
  // it's the middle of May; June has other rewards
  pass(16 * day);
  const { listRwd } = open(SysRef.signManager);
  // The tip on day 1 and none on day 2 show that the count of login days has started over.
  expect([shows(0, "state1"), shows(0, "tip"), shows(1, "tip")]).toEqual([false, true, false]);
  // June has 30 days, and the table's rows are cut to that.
  expect(listRwd.array).toHaveLength(30);
  const before = server.player.wallet.get(WealthType.YB);
  press(0);
  expect(server.player.wallet.get(WealthType.YB)).toBe(before + 50);
});

test("whoever comes back after a year finds nothing of that month", () => {
  // He joins and leaves at once, which puts his first login a year before the next.
  server.world.leave(server.join("晚霞").player);
  pass(365 * day);
  const month = server
    .join("晚霞")
    .hear()
    .findLast(([id]) => id === "13.19")?.[1];
  // The newest month message must count one login day, not carry on from the old number.
  expect(month).toMatchObject({ monthlogindays: 1 });
});
