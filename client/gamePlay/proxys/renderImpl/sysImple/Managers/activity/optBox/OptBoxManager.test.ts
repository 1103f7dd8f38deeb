/*
 * Plays choosing and buying packs against the test server, once in the tab of the limit window and
 * once in the window of the pack with several slots. choose works through OptBoxTip as a player
 * would, and takeGains clears away the panel of gains before the next step. The cases build on one
 * another: bag counts and purchases add up within a test.
 */
import { expect, test } from "vitest";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import { activities, startActivity } from "#server/features/activities/activities";
import "#server/features/activities/choicePacks";
import { packs } from "#server/features/activities/packs";
import { mail } from "#server/features/mail";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { answer, day, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { zixuanlibaoUI } from "#ui/zixuanlibaoUI";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { partsOf } from "../../Others/ListCell";
import "../custom/CustomAct";
import "../limit/LimitManager";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { OptBoxTip } from "./OptBoxTip";
import type { OpenPack } from "./Picks";

const [CHOICE, CUSTOM] = [2019, 21051];
const packIds = { small: 201901, custom: 2105101 };
const SPIRIT = 702102;

startScreens();
standIn({ actEntranceManager: { setBtnState() {}, hideByCmder() {} } });
const server = joinWorld(role, mail, activities, packs);
tell("baseLoadingOk");
const has = (item: number) => server.player.bag.count(item);
/**
 * Time has to pass for the panel of gains to come up, and again after it is closed.
 */
const takeGains = () => {
  pass(500);
  ItemGetPanel.getMe().closeMe();
  pass(500);
};

interface Parts {
  done: Button;
  buy: Button;
  add: List;
}
/**
 * Picks count from 1, one for each slot in order. The button moves on to the next slot and closes
 * the window at the last one, so a full set of picks also stores them.
 */
const choose = (...picks: number[]) => {
  const { listItem2, btnGet } = screenOf(OptBoxTip.getMe());
  for (const pick of picks) {
    tap(listItem2.cells[pick - 1]);
    tap(btnGet);
  }
  pass(500);
};

test("a pack holds what the player has chosen, and can only be had with a choice", () => {
  startActivity(server.world, CHOICE);
  pass(500);
  const calls = () => RDBinder.hasSender(SysRef.limitManager, RDType.LIMIT);
  expect(calls()).toBe(true);
  SysRef.limitManager.openByType(2, 19);
  pass(1000);
  const { listItem } = SysRef.limitManager.UI!.boxContent.children.at(-1) as zixuanlibaoUI;
  // Looks the cell up at each call, since a purchase can move another pack into the row.
  const row = (index: number) => partsOf<Parts>(listItem.cells[index]);
  expect([row(0).done.visible, row(0).buy.visible]).toEqual([true, false]);
  tap(row(0).done);
  choose(1);
  expect([row(0).done.visible, row(0).buy.label]).toEqual([false, "免费领取"]);
  tap(row(0).buy, row(0).buy);
  takeGains();
  // Two quick taps still bring the 10 only once. The free pack is now sold out, so its call is
  // gone and it has moved to the end, which leaves the paid pack in row 0.
  expect([has(SPIRIT), calls(), listItem.array.at(-1)]).toMatchObject([10, false, { rTpl: { name: "每日自选" } }]);

  // The server itself refuses a missing pick, one that isn't on offer, one for a slot too many and
  // one that is no number.
  for (const choice of ["", "9", "101", "x"]) expect(() => server.buy(packIds.small, server.player, choice)).toThrow();
  tap(row(0).done);
  choose(1);
  server.buy(packIds.small, server.player, "1");
  takeGains();
  // what is left of it is chosen anew
  expect([has(SPIRIT), row(0).done.visible]).toEqual([70, true]);
  tap(row(0).done);
  choose(2);
  server.buy(packIds.small, server.player, "2");
  takeGains();
  // Two purchases have used up the limit, so a third is refused even with a valid pick.
  expect(() => server.buy(packIds.small, server.player, "1")).toThrow();
  pass(day);
  SysRef.limitManager.openByType(2, 19);
  pass(1000);
  // The next day the free pack can be had again and is back at the front.
  expect(listItem.array[0]).toMatchObject({ times: 0, rTpl: { name: "每日自选" } });

  const sold = () => (listItem.array as OpenPack[]).map(({ times }) => times).filter(Boolean);
  // This message carries the record of a single pack, while the one below replaces all records, so
  // an empty list has to wipe out the purchase.
  answer("28.15", { packinfo: { rechargeindex: packIds.small, boughttimes: 1 } });
  expect(sold()).toEqual([1]);
  // a server may leave out what can be bought anew
  answer("28.14", { infos: [] });
  expect(sold()).toEqual([]);
});

test("the pack that he puts together himself has a window of its own", () => {
  startActivity(server.world, CUSTOM);
  const { boxRwd } = open(SysRef.customAct);
  pass(500);
  const { done, buy } = partsOf<Parts>(boxRwd);
  tap(done);
  // The second reward in the first slot, the first in the second and the third in the last. Read
  // in pairs of digits from the right, the "30102" below holds the same picks.
  choose(2, 1, 3);
  expect([done.visible, buy.label]).toEqual([false, "68元"]);
  server.buy(packIds.custom, server.player, "30102");
  takeGains();
  // After the purchase the picks are void and the button for choosing is back.
  expect([has(706142), has(SPIRIT), has(720105), done.visible]).toEqual([1, 60, 1, true]);
});
