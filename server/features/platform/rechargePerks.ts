import { constants } from "#client/gamePlay/rules/constants";
import { pbWechathaoliGetPrize } from "#messages/codes";
import {
  bulletin,
  countedStartOf,
  dayOf,
  feature,
  type Player,
  record,
  refuseBy,
  startOf,
  type World,
  YUAN,
} from "#server/feature";

const { EC_SUCC, EC_GOT, EC_CONDITION, EC_PACK, EC_ETC } = pbWechathaoliGetPrize;
const CLAIM = "28.103";

const rewardsOf = ({ tables }: World) => tables.get("mydb_zhuanshuhaoli_tbl").rows;

/** Rounds follow each other from the day on which the server opened. After the last of the table comes the first again. */
function currentRound(world: World) {
  const days = world.tables.constant(constants.RECHARGE_ROUND_DAYS);
  const past = Math.floor((world.openDays - 1) / days);
  const rounds = Math.max(...rewardsOf(world).map(row => row.number("轮数")));
  return { number: (past % rounds) + 1, begin: startOf(dayOf(world.openingTime) + past * days) };
}

/** What a player has paid in the round that began then, in yuan, and the rewards that he has claimed. */
const kept = record("rechargePerks", () => ({ begin: 0, paid: 0, claimed: [] as number[] }));

function stateOf(player: Player) {
  const state = kept.of(player);
  const { begin } = currentRound(player.world);
  if (state.begin !== begin) Object.assign(state, { begin, paid: 0, claimed: [] });
  return state;
}

const progress = bulletin("28.102", player => {
  const { begin, paid, claimed } = stateOf(player);
  return {
    curround: currentRound(player.world).number,
    roundstarttime: countedStartOf(dayOf(begin)),
    currechargermb: paid,
    gotindexs: claimed,
  };
});

/** Rewards for what is recharged, beyond what was bought; some platforms offer them. */
export const rechargePerks = feature({
  enter: progress.tell,
  midnight: progress.tellNews,
  hears(player, { name, count }) {
    if (name !== "recharge") return;
    stateOf(player).paid += count / YUAN;
    progress.tellNews(player);
  },
  [CLAIM](player, { getindex }) {
    const refuse = (errcode: number) => refuseBy(CLAIM, { getindex, errcode });
    const { number } = currentRound(player.world);
    const row =
      rewardsOf(player.world).find(row => row.number("序号") === getindex && row.number("轮数") === number) ??
      refuse(EC_ETC);
    const { paid, claimed } = stateOf(player);
    if (claimed.includes(getindex)) refuse(EC_GOT);
    if (paid < row.number("充值额度")) refuse(EC_CONDITION);
    const things = row.pairs("对应奖励");
    if (!player.fits(things)) refuse(EC_PACK);
    claimed.push(getindex);
    player.reward(things);
    player.send(CLAIM, { getindex, errcode: EC_SUCC });
    progress.tellNews(player);
  },
});
