/*
 * Runs a lottery on tab 2, 72, where the player says himself what pays. The request's optype is
 * looked up in a table for count and payment, which go straight to draw, so a missing payment is
 * refused and not replaced by another. Points for the draws follow the prizes.
 */
import { constants } from "#client/gamePlay/rules/constants";
import { pbQueryXQLotteryRet as codes, pbQueryXQLottery } from "#messages/codes";
import { feature, type Player, refuseBy } from "#server/feature";
import { Lottery, type Obstacle, type Payment } from "./Lottery";

const obstacles: Readonly<Record<Obstacle, number>> = {
  closed: codes.EC_NOOA,
  room: codes.EC_NOBAG,
  free: codes.EC_NOFREE,
  tokens: codes.EC_NOITEM,
  ingots: codes.EC_NOYB,
  spent: codes.EC_NOYBTIME,
};

/** What players ask for: how many draws, and what pays for them. */
const requests: { readonly [kind: number]: { count: number; payment: Payment } | undefined } = {
  [pbQueryXQLottery.OP_FREE]: { count: 1, payment: "free" },
  [pbQueryXQLottery.OP_YB_ONE]: { count: 1, payment: "ingots" },
  [pbQueryXQLottery.OP_YB_TEN]: { count: 10, payment: "ingots" },
  [pbQueryXQLottery.OP_ITEM_ONE]: { count: 1, payment: "tokens" },
  [pbQueryXQLottery.OP_ITEM_TEN]: { count: 10, payment: "tokens" },
};

/**
 * The draws asked for count towards the ingot limit at once: with a limit of 50 and 45 paid today,
 * ten more make 55 and are refused as "spent".
 */
const lottery = new Lottery({
  tab: [2, 72],
  token: constants.TREASURE_LOTTERY_TICKET,
  price: constants.TREASURE_LOTTERY_PRICE,
  free: constants.TREASURE_LOTTERY_FREE_DRAWS,
  ingotDraws: constants.TREASURE_LOTTERY_INGOT_DRAWS,
  tell,
});

function tell(player: Player): void {
  const { free, ingots } = lottery.todayOf(player);
  const draws = lottery.drawsOf(player);
  player.send("2.93", { freetime: free, ybtime: ingots, totaltime: draws, instime: draws });
}

/** A vault whose chests hold divine stones; each draw also brings points for a shop. */
export const treasureLottery = feature({
  "2.94"(player, { optype }) {
    const refuse = (thecode: number) => refuseBy("2.95", { optype, thecode });
    // An optype that isn't in the table gives undefined, and refuse ends the request before
    // anything is taken apart.
    const { count, payment } = requests[optype] ?? refuse(codes.EC_ETC);
    const items = lottery.draw(player, count, payment, obstacle => refuse(obstacles[obstacle]));
    // Reached only when draw wasn't refused; ten draws bring 10 points.
    player.gain([{ type: player.world.tables.constant(constants.TREASURE_POINTS), value: count }]);
    player.send("2.95", { optype, thecode: codes.EC_SUCC, items });
  },
});
