/*
 * Plays the tab of QuickChlgAct against a joined server world: first without the pack, then after
 * buying it, then after claiming. The label of the button, whether it is disabled and the dot of
 * the tab are compared together at each stage. At the end the clock runs on until the tab is gone.
 */
import { expect, test } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { activities, startActivity } from "#server/features/activities/activities";
import "#server/features/activities/quickChallenge";
import { dailySelection } from "#server/features/dailySelection";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { day, open, pass, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { huodongzi5UI } from "#ui/huodongzi5UI";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import type { TabEntry } from "../listTabs";
import "./NewSerManager";

const ACTIVITY = 4032;
const PACK = 403_201;
const RECRUIT = 702_020;

startScreens();
const server = joinWorld(role, activities, dailySelection);
tell(BASE_LOADED);

/**
 * Closes the panel that shows what was gained, with time before it to appear and after it to go.
 */
const takeGains = () => {
  pass(500);
  ItemGetPanel.getMe().closeMe();
  pass(500);
};

test("whoever has the pack gets something besides, once", () => {
  startActivity(server.world, ACTIVITY);
  SysRef.newSerManager.openByType(4, 32);
  pass(1000);
  const { btnDone } = SysRef.newSerManager.UI!.boxContent.children.at(-1) as huodongzi5UI;
  // The entry is looked up anew at each call, so that the dot is the present one; mainID here is
  // the number of the activity, not its main type.
  const dot = () => (SysRef.newSerManager.ActList!.array as TabEntry[]).find(({ tpl }) => tpl.mainID === ACTIVITY)!.dot;
  expect([btnDone.label, btnDone.disabled, dot()]).toEqual(["30元购买", false, false]);

  server.buy(PACK);
  takeGains();
  // Buying the pack alone turns the price into a claim and lights the dot.
  expect([btnDone.label, btnDone.disabled, dot()]).toEqual(["领取", false, true]);
  const before = world.data.bag.getItemCountByBaseId(RECRUIT);
  tap(btnDone);
  takeGains();
  // The count is compared with the one before the tap, so only what the claim brings is measured:
  // 5.
  expect(world.data.bag.getItemCountByBaseId(RECRUIT)).toBe(before + 5);
  expect([btnDone.label, btnDone.disabled, dot()]).toEqual(["已领取", true, false]);

  pass(14 * day);
  expect((open(SysRef.newSerManager).listTab.array as TabEntry[]).some(({ tpl }) => tpl.mainID === ACTIVITY)).toBe(
    false,
  );
});
