import { emOnlineRewardRet } from "#messages/codes";
import { appointment, dailyRecord, feature, type Player, refuseBy, seconds } from "#server/feature";

const { ORR_SUCC, ORR_TIME, ORR_GOT, ORR_BAG, ORR_NONE } = emOnlineRewardRet;

const kept = dailyRecord("online", () => ({
  /** Since when the player has been there, as far as that isn't in `before` yet, and for how many seconds before that. */
  since: seconds(),
  before: 0,
  claimed: [] as number[],
}));

const rewardsOf = ({ world }: Player) => world.tables.get("mydb_zaixianjiangli_tbl").rows;

/** How long he has been there today. That is kept whenever it is asked for, so that little is lost with a killed server. */
function timeOf(player: Player): number {
  const today = kept.of(player);
  today.before += seconds() - today.since;
  today.since = seconds();
  return today.before;
}

/** Nobody loses more than so many seconds with a server that is killed. */
const mostLost = 300;

/** The client can't know the second at which the server unlocks a reward, so it is told then. */
const unlocking = appointment("onlineReward", tell);

function tell(player: Player): void {
  if (!player.connection) return;
  const { claimed } = kept.of(player);
  const rewards = rewardsOf(player);
  const bits = rewards.map((row, index) => (claimed.includes(row.number("ID")) ? 2 ** (index + 1) : 0));
  const time = timeOf(player);
  player.send("28.44", { onlinesec: time, prizegotdata: bits.reduce((sum, bit) => sum + bit, 0) });
  const next = rewards.map(row => row.number("领取时间")).find(needed => needed > time);
  if (next) unlocking.set(player, seconds() + Math.min(next - time, mostLost), {});
}

/** Rewards for being there, one after the other. They begin anew every day. */
export const online = feature({
  enter(player) {
    kept.of(player).since = seconds();
    tell(player);
  },
  leave(player) {
    timeOf(player);
    unlocking.cancel(player, {});
  },
  midnight: tell,
  "28.45"(player, { prizeindex: id }) {
    const refuse = (prizeindex: number) => refuseBy("28.45", { prizeindex });
    const row = rewardsOf(player).find(row => row.number("ID") === id) ?? refuse(ORR_NONE);
    const { claimed } = kept.of(player);
    if (claimed.includes(id)) refuse(ORR_GOT);
    if (row.number("领取时间") > timeOf(player)) refuse(ORR_TIME);
    const things = row.pairs("奖励");
    if (!player.fits(things)) refuse(ORR_BAG);
    claimed.push(id);
    player.reward(things);
    player.send("28.45", { prizeindex: ORR_SUCC });
    tell(player);
  },
});
