/*
 * Checks through client messages that an open race for stones lowers the essence a re-roll needs,
 * and that the essence taken adds up in the race's own message. One helper gives the player
 * exactly the reduced amount and asks for a re-roll, and it runs before, during and after the
 * race, so only the state of the event can change the answer.
 */
import { expect, test } from "vitest";
import { pbQueryReburnAmulet, pbQueryReburnAmuletRet } from "#messages/codes";
import { WealthType } from "#server/feature";
import { day, pass, startScreens } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { stoneRolls } from "../stones/rolls";
import { kindOf } from "../stones/stoneBook";
import { addStones, makeStone, priceIn, stones } from "../stones/stones";
import { activities, endActivity, startActivity } from "./activities";
import "./races";

const STONES = 26001;
const RED = 800005;

startScreens();
const server = joinWorld(activities, stones, stoneRolls);

test("while players race for stones, a re-roll takes a tenth less essence, and just that counts", () => {
  const visitor = server.join("石匠");
  const { player } = visitor;
  const { stone, price } = server.world.change(() => {
    player.wallet.set(WealthType.LEVEL, 60);
    player.wallet.set(WealthType.GOLD, 1_000_000);
    const made = makeStone(player, RED);
    addStones(player, [made]);
    return { stone: made, price: priceIn(kindOf(player.world, made).itemCost)[0] };
  });
  // Rounded down, so a price of 25 would leave 22.
  const reduced = Math.floor(price.value * 0.9);
  const roll = () => {
    // The bag is emptied of essence first, so leftovers can't pay the full price and hide a
    // missing discount.
    server.world.change(() => {
      player.bag.take(price.type, player.bag.count(price.type));
      player.bag.add(price.type, reduced);
    });
    // Discards what the change of the bag has sent, so only answers to the request are searched
    // below.
    visitor.hear();
    visitor.ask("3.87", { optype: pbQueryReburnAmulet.OT_REFRESH, inbag: true, amuletonlyid: stone.onlyid });
    const answers = visitor.hear();
    const bodyOf = (id: string) => answers.findLast(([name]) => name === id)?.[1];
    const { thecode } = bodyOf("3.88") as netData.pbQueryReburnAmuletRet;
    return [thecode, (bodyOf("2.96") as netData.pbZhuBaoSync | undefined)?.num];
  };
  const { EC_SUCC, EC_NOITEM } = pbQueryReburnAmuletRet;
  expect(roll()).toEqual([EC_NOITEM, undefined]);
  startActivity(server.world, STONES);
  // The second number is the running total of the race, hence twice the amount after two re-rolls.
  expect([roll(), roll()]).toEqual([
    [EC_SUCC, reduced],
    [EC_SUCC, 2 * reduced],
  ]);
  pass(day);
  endActivity(server.world, STONES);
  expect(roll()[0]).toBe(EC_NOITEM);
});
