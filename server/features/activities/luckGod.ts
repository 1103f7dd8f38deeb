/*
 * Spending and recharging are added up for each player while the activity runs, and the total
 * spent decides which chests he may claim. Deeds reach the kind, which keeps the sums; the "28.65"
 * request then works on the same kept state, either claiming one chest or starting a new round.
 * Claims and resets both end in tellChange. Chests still waiting when the run is over are handed
 * out through takeRest.
 */
import { readPairs } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { earnedResets, type LuckGodChest, luckGodChest } from "#client/gamePlay/rules/luckGod";
import { pbCostYBRewardRet as codes, pbCostYBRewardOpt } from "#messages/codes";
import { feature, refuse, WealthType } from "#server/feature";
import { activityKind } from "./kinds";
import { tellChange } from "./news";
import { Part } from "./Part";

interface Spending {
  spent: number;
  /** Ten for a yuan. */
  recharged: number;
  resets: number;
  /** The claimed chests. */
  claimed: number[];
}

const chestsOf = ({ player, run }: Part<Spending>): LuckGodChest[] =>
  player.world.tables
    .get("mydb_fushenjianglin_tbl")
    .as(luckGodChest)
    .filter(({ mainid }) => Number(mainid) === run.row.mainID);

/** The chests that he has reached and that wait for him. */
const waiting = (part: Part<Spending>): LuckGodChest[] =>
  chestsOf(part).filter(({ id, cost }) => cost <= part.kept.spent && !part.kept.claimed.includes(id));

const luckGod = activityKind<Spending>({
  tabs: [[19, 45]],
  start: () => ({ spent: 0, recharged: 0, resets: 0, claimed: [] }),
  // Spending anything but YB returns false, as does every deed other than a recharge.
  counts({ kept }, deed) {
    const isSpent = deed.name === "spent" && deed.thing === WealthType.YB;
    if (isSpent) kept.spent += deed.count;
    else if (deed.name === "recharge") kept.recharged += deed.count;
    else return false;
    return true;
  },
  // its only line says what a reset costs
  reaches: () => false,
  takeRest: part => waiting(part).flatMap(({ rwd }) => readPairs(rwd)),
  dot: part => waiting(part).length > 0,
  tell({ player, kept, run }) {
    player.send("28.64", {
      version: run.row.verNo,
      rechargeyb: kept.recharged,
      costyb: kept.spent,
      resettimes: kept.resets,
      gotprizes: kept.claimed,
    });
  },
});

/** The god of luck: ingots that are spent open chests, and for what is recharged one can begin anew. */
export const luckGodChests = feature({
  "28.65"(player, { opttype, prizeindex }) {
    const part = Part.in(player, luckGod);
    if (!part?.isOpen) refuse(codes.EC_OPEN);
    const isReset = opttype === pbCostYBRewardOpt.EOT_RESET;
    // Any opttype but EOT_RESET counts as a claim.
    if (isReset) reset(part);
    else claim(part, prizeindex);
    tellChange(part);
    return isReset ? codes.EC_RESET : codes.EC_PRIZE;
  },
});

function claim(part: Part<Spending>, chest: number): void {
  const { player, kept } = part;
  const { id, cost, rwd } = chestsOf(part).find(({ id }) => id === chest) ?? refuse(codes.EC_ETC);
  if (kept.claimed.includes(id)) refuse(codes.EC_GOT);
  if (kept.spent < cost) refuse(codes.EC_COST);
  // The chest is noted as claimed only afterwards, so if this throws he can still claim it.
  player.reward(readPairs(rwd), codes.EC_BAG);
  kept.claimed.push(id);
}

function reset(part: Part<Spending>): void {
  const { player, kept } = part;
  const most = player.world.tables.constant(constants.LUCK_GOD_RESETS);
  if (kept.resets >= most) refuse(codes.EC_TIMES);
  // Resets used are set against all that was recharged: with one used and one earned he is
  // refused, with two earned he may go on.
  if (kept.resets >= earnedResets(kept.recharged, most)) refuse(codes.EC_RECHARGE);
  // Clearing `spent` would put unclaimed chests out of reach again.
  if (waiting(part).length) refuse(codes.EC_LEFT);
  // `recharged` stays, since earned resets are worked out from its total. Surplus spending is
  // dropped: 800 spent with a last chest at 500 still restarts at 0.
  Object.assign(kept, { spent: 0, resets: kept.resets + 1, claimed: [] });
}
