/*
 * Runs a lottery on tab 16, 2, for which a constant sets the free draws of a day. Message 3.140
 * asks for the state or for draws, and 3.141 answers with the request's own two values, so that a
 * refusal names what was asked.
 */
import { constants } from "#client/gamePlay/rules/constants";
import { stTjgQueryRet as codes, stTjgQuery } from "#messages/codes";
import { feature, type Player, refuseBy } from "#server/feature";
import { Lottery, type Obstacle } from "./Lottery";

const obstacles: Readonly<Record<Obstacle, number>> = {
  closed: codes.EC_NOOA,
  room: codes.EC_NOBAG,
  ingots: codes.EC_YB,
  free: codes.EC_ETC,
  tokens: codes.EC_ETC,
  spent: codes.EC_ETC,
};

const lottery = new Lottery({
  tab: [16, 2],
  token: constants.INGOT_LOTTERY_TICKET,
  price: constants.INGOT_LOTTERY_PRICE,
  free: constants.INGOT_LOTTERY_FREE_DRAWS,
  inRounds: true,
  tell,
});

function tell(player: Player): void {
  player.send("3.139", {
    oanum: lottery.drawsOf(player),
    dayfreenum: lottery.todayOf(player).free,
    ...lottery.winsFor(player),
  });
}

/** Chests full of gears and stars, opened for tokens or ingots. */
export const ingotLottery = feature({
  "3.140"(player, { querytype, queryparm1 }) {
    if (querytype === stTjgQuery.QT_UI) return tell(player);
    const count = queryparm1 === stTjgQuery.QT_TEN ? 10 : 1;
    // A single draw is free while today's free ones are below the constant. Ten at once never are:
    // they take ten tokens or, with only nine in the bag, ingots for all ten.
    const gotitems = lottery.drawForAny(player, count, obstacle =>
      refuseBy("3.141", { querytype, queryparm1, thecode: obstacles[obstacle] }),
    );
    player.send("3.141", { querytype, queryparm1, thecode: codes.EC_SUCC, gotitems });
  },
});
