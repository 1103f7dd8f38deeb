import { beforeEach, expect, test } from "vitest";
import { ringFor, rings, starRing } from "#client/gamePlay/rules/astrology";
import { stZhanXingDestinyOperate as codes } from "#messages/codes";
import { WealthType } from "#server/feature";
import { setChance } from "#server/world/chance";
import { payOrder, placeOrder } from "#server/world/orders";
import { startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { role } from "../../role";
import { activities, endActivity, startActivity } from "../activities";
import { packs } from "../packs";
import { astrology } from "./astrology";

const EVENT = 46104;
const PLATE = 702238;
const WEEK_CARD = 4610701;

startScreens();
const server = joinWorld(role, activities, packs, astrology);
const rows = server.world.tables.get("mydb_zhanxingchoujiang_tbl").as(starRing);

let visitor: Neighbour;
beforeEach(() => {
  startActivity(server.world, EVENT);
  visitor = server.join("观星人");
  server.world.change(() => {
    visitor.player.wallet.set(WealthType.LEVEL, 46);
    visitor.player.bag.add(PLATE, 9000);
  });
});

/** What a request brings: the code, the prizes, and how he stands then. */
function ask(optype: number, index = 0) {
  visitor.hear();
  visitor.ask("28.139", { optype, index });
  const heard = visitor.hear().filter(([id]) => id === "28.140" || id === "28.139");
  const [, answer] = heard.at(-1)!;
  const { errcode, prize } = answer as netData.stZhanXingDestinyOperate;
  return { errcode, prize, stars: heard[0][1] as netData.stZhanXingDestinySync, order: heard.map(([id]) => id) };
}
const plates = () => visitor.player.bag.count(PLATE);

test("the level of the first visit decides about the prizes, and refused requests cost nothing", () => {
  expect(ask(codes.OP_CHOUKATEN).errcode).toBe(codes.ER_NOLEV);
  const { stars, order } = ask(codes.OP_LEVEL);
  expect([stars.poollevel, stars.day, order]).toEqual([46, 1, ["28.140", "28.139"]]);
  expect(ask(codes.OP_LEVEL).errcode).toBe(codes.ER_READY);
  expect([ask(codes.OP_PRIZE, 99).errcode, ask(codes.OP_PRIZE, 2).errcode]).toEqual([codes.ER_NONE, codes.ER_DONE]);
  expect([ask(codes.OP_PRIZE, 1).errcode, ask(codes.OP_PRIZE, 1).errcode]).toEqual([codes.ER_SUCC, codes.ER_GET]);
  server.world.change(() => visitor.player.bag.take(PLATE, 8996));
  expect([ask(codes.OP_CHOUKATEN).errcode, plates()]).toEqual([codes.ER_ITEM, 5]);
  // the first one is free
  expect([ask(codes.OP_CHOUKAONE).stars.freetimes, plates(), ask(codes.OP_CHOUKAONE).errcode, plates()]).toEqual([
    1,
    5,
    codes.ER_SUCC,
    4,
  ]);
  endActivity(server.world, EVENT);
  expect([ask(codes.OP_CHOUKAONE).errcode, plates()]).toEqual([codes.ER_OPEN, 4]);
});

test("the odds are those of the preview, and a rare prize comes within fifty draws", () => {
  ask(codes.OP_LEVEL);
  const [inner, outer] = [rings.INNER, rings.OUTER].map(ring => ringFor(rows, ring, 46)!.showRwd);
  const isRare = ({ itemid, itemcount }: netData.stBaseItemInfo) =>
    inner.some(({ type, value }) => type === itemid && value === itemcount);
  expect([...inner, ...outer].reduce((sum, { weight }) => sum + weight, 0)).toBe(10_000);

  setChance(() => 0.99);
  const unlucky = Array.from({ length: 5 }, () => ask(codes.OP_CHOUKATEN));
  expect(unlucky.map(({ prize }) => prize.filter(isRare).length)).toEqual([0, 0, 0, 0, 1]);
  expect(unlucky.map(({ stars }) => stars.cheattimes)).toEqual([10, 20, 30, 40, 0]);

  let seed = 1;
  setChance(() => (seed = (seed * 48271) % 0x7fffffff) / 0x7fffffff);
  const prizes = Array.from({ length: 400 }, () => ask(codes.OP_CHOUKATEN).prize).flat();
  const commonest = outer.at(-1)!;
  const share = prizes.filter(({ itemid, itemcount }) => itemid === commonest.type && itemcount === commonest.value);
  expect(Math.abs(share.length / prizes.length - commonest.weight / 10_000)).toBeLessThan(0.02);
  expect(prizes.filter(isRare).length / prizes.length).toBeGreaterThanOrEqual(0.02);
});

test("there is one week card, and who pays for it when all is over has its price in ingots", () => {
  const { player } = visitor;
  const place = () => server.world.change(() => placeOrder(player, WEEK_CARD));
  const ingots = () => player.wallet.get(WealthType.YB);
  const order = place()!;
  endActivity(server.world, EVENT);
  const before = ingots();
  payOrder(server.world, order);
  expect([ingots() - before, place()]).toEqual([300, undefined]);

  startActivity(server.world, EVENT);
  expect(ask(codes.OP_QUERY).stars.weekcard).toBe(false);
  server.buy(WEEK_CARD, player);
  expect([ask(codes.OP_QUERY).stars.weekcard, place()]).toEqual([true, undefined]);
});
