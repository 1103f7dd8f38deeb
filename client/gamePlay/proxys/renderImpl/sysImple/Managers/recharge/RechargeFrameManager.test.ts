/*
 * Opens two pages in the reduced edition and checks that they stand inside the hub, that closing
 * ends page and hub together, and that the hub then opens again on its first tab. The edition flag
 * is static and shared: it is "1" while the screens start and the world is joined, "0" between
 * cases, and each case switches it on and back.
 */
import { expect, test } from "vitest";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { dailySelection } from "#server/features/dailySelection";
import { recharge } from "#server/features/recharge";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../choiceness/ChoicenessManager";
import "../spMall/SPMallManager";
import "./ReChargeManager";

LoginInfo.varsiontype = "1";
startScreens();
standIn({ actEntranceManager: { setBtnState() {}, hideByCmder() {} } });
joinWorld(role, recharge, dailySelection);
tell("baseLoadingOk");
LoginInfo.varsiontype = "0";

test.each(["spMallManager", "choiceNessManager"] as const)("the reduced edition opens %s in the hub", name => {
  LoginInfo.varsiontype = "1";
  const page = open(SysRef[name] as typeof SysRef.choiceNessManager);
  const { tabRecharge, boxRecharge, btnClose } = screenOf(SysRef.rechargeFrame);
  expect(boxRecharge.contains(page)).toBe(true);
  // Turns the visible tabs into their positions and drops the hidden ones as empty arrays.
  expect(tabRecharge.items.flatMap(({ visible }, tab) => (visible ? tab : []))).not.toContain(3);
  tap(btnClose);
  pass(600);
  expect([SysRef[name].isOpen, SysRef.rechargeFrame.isOpen]).toEqual([false, false]);
  // the hub itself begins with the ingots
  open(SysRef.rechargeManager);
  expect([tabRecharge.selectedIndex, SysRef[name].isOpen]).toEqual([0, false]);
  LoginInfo.varsiontype = "0";
});
