/*
 * Starts the event on a test server and compares the discount that the client's manager reports
 * with the one the server uses, before, during and after it. In between it opens the page to check
 * both prices and to see the dot go out.
 */
import { expect, test } from "vitest";
import { activities, startActivity } from "#server/features/activities/activities";
import { divinationDiscount } from "#server/features/activities/divinationDiscount";
import { packs } from "#server/features/activities/packs";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { day, open, pass, standIn, startScreens, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "./FateUpManger";

const EVENT = 20001;

startScreens();
standIn({
  actEntranceManager: { setBtnState() {}, hideByCmder() {} },
  divineManager: { price: { type: 1, value: 150 } },
});
const server = joinWorld(role, activities, packs);
tell("baseLoadingOk");

test("while it runs, divinations cost less on both sides; it calls until it was looked at", () => {
  const { fateUpManager } = SysRef;
  expect([fateUpManager.discount, divinationDiscount(server.world)]).toEqual([1, 1]);
  startActivity(server.world, EVENT);
  pass(500);
  expect([fateUpManager.discount, divinationDiscount(server.world)]).toEqual([0.8, 0.8]);
  expect(RDBinder.tipType(RDType.FATE_UP)).toBe(true);
  const { labCost, afterCoin } = open(fateUpManager);
  pass(500);
  expect([labCost.text, afterCoin.text, RDBinder.tipType(RDType.FATE_UP)]).toEqual(["150", "120", false]);
  // Five days are enough to end the event, which brings both sides back to the full price.
  pass(5 * day);
  expect([fateUpManager.discount, divinationDiscount(server.world)]).toEqual([1, 1]);
});
