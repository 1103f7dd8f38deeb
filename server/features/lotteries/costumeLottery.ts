/*
 * Runs a lottery on tab 36, 84 and answers its two requests. Message 28.109 either asks for the
 * state, which tell sends, or draws once or ten times; Lottery picks the payment, and 28.110
 * carries the prizes or the reason for a refusal.
 */
import { constants } from "#client/gamePlay/rules/constants";
import { stFashionComeRet as codes, stFashionLottey } from "#messages/codes";
import { feature, type Player, refuseBy } from "#server/feature";
import { Lottery, type Obstacle } from "./Lottery";

/**
 * No ingotDraws is set below, so "spent" doesn't come up here.
 */
const obstacles: Readonly<Record<Obstacle, number>> = {
  closed: codes.ER_OPEN,
  room: codes.ER_BAG,
  ingots: codes.ER_YB,
  free: codes.ER_YB,
  tokens: codes.ER_YB,
  spent: codes.ER_YB,
};

const lottery = new Lottery({
  tab: [36, 84],
  token: constants.COSTUME_LOTTERY_TICKET,
  price: constants.COSTUME_LOTTERY_PRICE,
  inRounds: true,
  tell,
});

/**
 * Handed to the lottery above before that constant is set, so it may read it only when called.
 */
function tell(player: Player): void {
  player.send("28.111", {
    timetotal: lottery.drawsOf(player),
    free: lottery.todayOf(player).free,
    ...lottery.winsFor(player),
  });
}

/** Costumes for heroes, drawn for tokens or ingots. */
export const costumeLottery = feature({
  "28.109"(player, { ntype, operate }) {
    if (operate === stFashionLottey.FS_UI) return tell(player);
    const item = lottery.drawForAny(player, ntype === stFashionLottey.FS_TEN ? 10 : 1, obstacle =>
      refuseBy("28.110", { errcode: obstacles[obstacle] }),
    );
    player.send("28.110", { item, errcode: codes.ER_SUCC });
  },
});
