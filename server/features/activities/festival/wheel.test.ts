/*
 * Tests the festival wheel through its requests, on a joined world with the real prize table.
 * `fill` and `turn` send the two kinds of request by way of `ask`, which gathers the answer and
 * the wheel told after it. The chance is set by hand where a test needs a certain outcome, and
 * left alone where the odds are measured over thousands of draws.
 */
import { beforeEach, expect, test } from "vitest";
import { GRAND, wheelTier } from "#client/gamePlay/rules/festival";
import { stZiXuanLottery as codes } from "#messages/codes";
import { setChance } from "#server/world/chance";
import { startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { activities, endActivity, startActivity } from "../activities";
import { festivalWheel } from "./wheel";

const WHEEL = 11087;
const PINWHEEL = 702231;

startScreens();
const server = joinWorld(activities, festivalWheel);
const tiers = server.world.tables.get("mydb_zixuanchoujiang_tbl").as(wheelTier);
/**
 * Tiers count from 1 and the array from 0, hence the `- 1`. `place` is the index among the prizes
 * of the tier.
 */
const slot = (tier: number, place: number) => {
  const { type: itemid, value: itemcount } = tiers[tier - 1].item[place];
  return { itemid, itemcount, type: tier };
};
/**
 * A valid choice: the first `itemNum` prizes of each tier, in the order of the tiers. That puts
 * the grand prize at 0, the two of the second tier at 1 and 2, and the nine of the third after
 * them.
 */
const pool = tiers.flatMap(({ type, itemNum }) => Array.from({ length: itemNum }, (_, place) => slot(type, place)));

let visitor: Neighbour;
beforeEach(() => {
  startActivity(server.world, WHEEL);
  visitor = server.join("许愿人");
  server.world.change(() => visitor.player.bag.add(PINWHEEL, 9000));
});

/** What a request brings: the code, the prizes, and the wheel as it is then. */
function ask(body: netData.Request<"28.118">) {
  // Drops what was heard earlier, so that only the messages of this request are looked at below. A
  // refused one tells no wheel, which leaves `wheel` undefined.
  visitor.hear();
  visitor.ask("28.118", body);
  const heard = visitor.hear().filter(([id]) => id === "28.118" || id === "28.119");
  const [[, answer], told] = heard;
  const { errcode, itemret } = answer as netData.stZiXuanLottery;
  return { errcode, itemret, wheel: told?.[1] as netData.stSyncZixuanLottery | undefined };
}
const fill = (items = pool) => ask({ optype: codes.ZX_CONFIRM, items });
const turn = (cjtype: number = codes.ZX_ONE) => ask({ optype: codes.ZX_LOTTERY, cjtype });
const pinwheels = () => visitor.player.bag.count(PINWHEEL);

test("only a whole wheel of different prizes from their tiers turns, and refused requests cost nothing", () => {
  const { player } = visitor;
  const [grand, , second] = pool;
  expect(turn().errcode).toBe(codes.ER_READY);
  // In turn: a prize too few, a grand one too many, one prize twice, an amount that the table
  // doesn't have, a prize passed off as one of another tier, and one of a tier that doesn't exist.
  const wrong: [items: typeof pool, code: number][] = [
    [pool.slice(1), codes.ER_POOLEN],
    [[slot(GRAND, 1), ...pool], codes.ER_POOLEN],
    [[...pool.slice(0, -1), pool[3]], codes.ER_POOL],
    [[{ ...grand, itemcount: 5000 }, ...pool.slice(1)], codes.ER_POOL],
    [[{ ...second, type: GRAND }, ...pool.slice(1)], codes.ER_POOL],
    [[...pool, { itemid: 706190, itemcount: 1, type: 4 }], codes.ER_POOL],
  ];
  for (const [items, code] of wrong) expect(fill(items).errcode).toBe(code);
  expect([fill().errcode, fill().errcode]).toEqual([codes.ER_SUCC, codes.ER_CONFIRM]);
  // Leaves 5 of the 9000, since filling costs nothing. Ten draws need 10, and the refusal must not
  // take the 5.
  server.world.change(() => player.bag.take(PINWHEEL, 8995));
  expect([turn(codes.ZX_TEN).errcode, pinwheels()]).toEqual([codes.ER_ENOUGH, 5]);
  endActivity(server.world, WHEEL);
  expect([turn().errcode, pinwheels()]).toEqual([codes.ER_OPEN, 5]);
});

test("what was drawn is out until only the grand prize is left, and ten draws end on the same wheel", () => {
  fill();
  // 0.99 lies above the odds of the grand prize, so these ten draws all come from the eleven other
  // prizes.
  setChance(() => 0.99);
  const first = turn(codes.ZX_TEN);
  expect(new Set(first.itemret.map(({ itemid, itemcount }) => `${itemid}_${itemcount}`)).size).toBe(10);
  expect(first.wheel!.items.filter(({ exist }) => exist)).toHaveLength(10);
  // the eleventh lights them all again
  expect(turn().wheel!.items.some(({ exist }) => exist)).toBe(false);
  // With 0 the grand prize comes at the first of the ten draws. The nine others still come from
  // this wheel, and only then is it emptied.
  setChance(() => 0);
  const last = turn(codes.ZX_TEN);
  expect([last.itemret.length, last.itemret[0].itemid]).toEqual([10, pool[0].itemid]);
  expect(last.wheel).toMatchObject({ items: [], times: 0, timestotal: 1, free: 1 });
});

test("the odds are those that the rules tell", () => {
  let draws = 0;
  let [early, due, grands, fine, plain] = [0, 0, 0, 0, 0];
  // Runs over 8000 only to finish the last wheel, at most 29 draws more, so the 9000 pinwheels
  // suffice.
  while (draws < 8000) {
    fill();
    for (let own = 1; ; own++) {
      const { itemret, wheel } = turn();
      draws++;
      // The server empties the wheel once the grand prize is drawn, so a wheel without items marks
      // the end of a round.
      const isGrand = !wheel!.items.length;
      // Only the first draw of a wheel tells the weights, for later ones choose from fewer prizes.
      if (own === 1 && !isGrand) {
        if (
          pool
            .slice(1, 3)
            .some(({ itemid, itemcount }) => itemid === itemret[0].itemid && itemcount === itemret[0].itemcount)
        )
          fine++;
        else plain++;
      }
      // The thirtieth draw is certain to bring the grand prize and would distort the odds, so it
      // is counted apart in `due`.
      if (own < 30) early++;
      if (isGrand && own < 30) grands++;
      if (!isGrand) continue;
      if (own === 30) due++;
      expect(own).toBeLessThanOrEqual(30);
      break;
    }
  }
  expect(grands / early).toBeGreaterThan(0.02);
  expect(grands / early).toBeLessThan(0.04);
  // About 0.97 to the 29th, or 41 in 100 wheels, get as far as the thirtieth draw.
  expect(due).toBeGreaterThan(0);
  // two of one weight against nine of twice that
  expect(fine / (fine + plain)).toBeLessThan(0.2);
});
