/*
 * Checks two pages about payments. The first test pays once and follows the lines of SuperCharge
 * through claiming and reopening, watching both their state and their order. The second opens a
 * page of another hub and checks that its button leads to the shop, which is replaced by a spy.
 */
import { expect, test, vi } from "vitest";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { YUAN } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import "#server/features/activities/recharges";
import { recharge } from "#server/features/recharge";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { day, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { huodongzi6UI } from "#ui/huodongzi6UI";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { partsOf } from "../../Others/ListCell";
import "../limit/SuperChargeDerive";
import "./SuperCharge";

startScreens();
/**
 * Only the call of openMe matters, so the real shop is not needed.
 */
const shop = { openMe: vi.fn() };
standIn({ rechargeManager: shop });
const server = joinWorld(role, activities, recharge);
tell(BASE_LOADED);

const pay = () => {
  // The server counts payments in a smaller unit, so 45 yuan are multiplied before they are
  // recorded.
  server.change(player => player.did("recharge", 45 * YUAN));
  pass(100);
};
const rows = () =>
  screenOf(SysRef.superCharge)
    .listRwd.cells.slice(0, 3)
    .map(cell => partsOf<{ pro: Label; btnGet: Button }>(cell));
/**
 * An exclamation mark stands for a button that can be pressed, which the label alone does not
 * tell: "领取" is also the text of a line not yet reached.
 */
const look = () => rows().map(({ pro, btnGet }) => `${pro.text} ${btnGet.label}${btnGet.disabled ? "" : "!"}`);

test("what was paid for brings rewards; they keep their places until the tab is opened again", () => {
  startActivity(server.world, 4004);
  open(SysRef.newSerManager);
  expect(look()).toEqual(["0/6 领取", "0/30 领取", "0/68 领取"]);
  pay();
  // 45 reaches the goals of 6 and 30, but not that of 68.
  expect(look()).toEqual(["45/6 领取!", "45/30 领取!", "45/68 领取"]);
  tap(rows()[0].btnGet);
  pass(500);
  ItemGetPanel.getMe().closeMe();
  // The claimed line keeps the first place although there are others still to claim.
  expect(look()).toEqual(["45/6 已领取", "45/30 领取!", "45/68 领取"]);
  SysRef.newSerManager.closeMe();
  open(SysRef.newSerManager);
  // Opening again sorts anew: the line of 6 has left the first three, and that of 128 has moved
  // up.
  expect(look()).toEqual(["45/30 领取!", "45/68 领取", "45/128 领取"]);

  pass(14 * day);
  expect(open(SysRef.newSerManager).listTab.array).toEqual([]);
  SysRef.newSerManager.closeMe();
});

test("the reset of first purchases leads to the shop", () => {
  startActivity(server.world, 2048);
  SysRef.limitManager.openByType(2, 48);
  pass(1000);
  const page = SysRef.limitManager.UI!.boxContent.children.at(-1) as huodongzi6UI;
  expect(page.descript.html).toContain("首充双倍");
  tap(page.btnCharge);
  expect(shop.openMe).toHaveBeenCalledOnce();
});
