import { addUp, type Pair } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { pbGetWarHornPrize, stQueryBuyWarhornVal } from "#messages/codes";
import {
  bulletin,
  dayOf,
  feature,
  type Player,
  type Row,
  record,
  refuse,
  refuseBy,
  seconds,
  sells,
  sendMail,
  startOf,
  WealthType,
  type World,
} from "#server/feature";
import { offerCommand, readNumber } from "./developers";

/** A stage of a pass: from one day to another, the player climbs the rows of this step. */
export interface Stage {
  step: number;
  /** The days on which it begins and ends, as `today` counts them. */
  begin: number;
  end: number;
}

/** A pass. Its rows stand in the table of passes. */
export interface Pass {
  /** Its number there. */
  type: number;
  /** The wallet with its points; each stage begins without any. */
  points: number;
  /** What runs now, if anything does. */
  stage(player: Player): Stage | undefined;
  /**
   * Constants: how many points are sold at once for as many ingots, and the item that stands for them. They are sold at
   * the end of a stage, or always.
   */
  sale?: { price: number; item: number; isAlways?: boolean };
  /** Players choose the rows that they climb; until then the stage has step 0. */
  isChosen?: boolean;
}

const passes: Pass[] = [];

/** Declares a pass; whatever gives its points, and all else is done here. */
export const pass = (kind: Pass): void => void passes.push(kind);

/** Stages of so many days that follow each other since the server opened; after the last one comes the first again. */
const inTurn =
  (days: number, steps: number) =>
  ({ world }: Player): Stage => {
    const past = Math.floor((world.openDays - 1) / days);
    const begin = dayOf(world.openingTime) + past * days;
    return { step: (past % steps) + 1, begin, end: begin + days };
  };

pass({
  type: 1,
  points: WealthType.DAILY_SCORE,
  stage: inTurn(30, 2),
  sale: { price: constants.DAILY_PASS_PRICE, item: constants.DAILY_PASS_ITEM },
});
pass({
  type: 2,
  points: WealthType.WAR_SROCE,
  stage: inTurn(30, 2),
  sale: { price: constants.WAR_PASS_PRICE, item: constants.WAR_PASS_ITEM },
});
pass({ type: 3, points: WealthType.VCT_DWR, stage: inTurn(30, 1) });

/** What a player has of a pass. */
interface State extends Stage {
  /** Claimed rewards of both tracks, a bit for each row. */
  free: number;
  paid: number;
  /** The paid track is open. */
  isBought: boolean;
  /** The player has chosen his rows. */
  hasChosen?: boolean;
}

const kept = record("passes", (): Record<number, State> => ({}));

const rowsOf = ({ tables }: World, type: number, step: number): Row[] =>
  tables.get("mydb_ZhanLing_tbl").rows.filter(row => row.number("战令类型") === type && row.number("轮数") === step);

/** What waits for him in a row that he has reached. */
function rewardsOf({ free, paid, isBought }: State, row: Row): Pair[] {
  const bit = 1 << row.number("奖励排序");
  return [...(free & bit ? [] : row.pairs("免费奖励")), ...(isBought && !(paid & bit) ? row.pairs("付费奖励") : [])];
}

/** The player's state in a pass that runs. A stage that is over is closed with that. */
function stateOf(player: Player, { type, points, stage }: Pass): State | undefined {
  const own = kept.of(player);
  const now = stage(player);
  const old = own[type];
  if (old && old.begin === now?.begin) return old;
  // whoever has chosen nothing gets the first rewards
  if (old) sendRest(player, old, rowsOf(player.world, type, old.step || 1), player.wallet.get(points));
  delete own[type];
  player.wallet.set(points, 0);
  if (now) own[type] = { ...now, free: 0, paid: 0, isBought: false };
  return own[type];
}

/** What was reached and not claimed comes by mail. */
function sendRest(player: Player, state: State, rows: readonly Row[], points: number): void {
  const things = rows.filter(row => row.number("领取条件值") <= points).flatMap(row => rewardsOf(state, row));
  if (things.length)
    sendMail(player, {
      title: "战令奖励补发",
      text: "本期战令已结束，你还有{#3b9063 已达成的奖励}未领取，现通过邮件补发，请查收！",
      things: addUp(things),
      isPaid: state.isBought,
    });
}

const news = bulletin("13.39", player => ({
  info: passes.flatMap(pass => {
    const state = stateOf(player, pass);
    if (!state) return [];
    const { step, paid: nawardlog, free: nawardfreelog, end, isBought, hasChosen: lock } = state;
    const nresettime = startOf(end);
    return [{ type: pass.type, step, nawardlog, nawardfreelog, nresettime, npay: Number(isBought), lock }];
  }),
}));

/** Tells a player how his passes stand, when he doesn't know. */
export const tellPasses = news.tellNews;

/** The player climbs these rows from now on. */
export function chooseRows(player: Player, type: number, step: number): "done" | "over" | "chosen" | "missing" {
  const state = stateOf(player, passes.find(pass => pass.type === type)!);
  if (!state) return "over";
  if (state.hasChosen) return "chosen";
  if (!rowsOf(player.world, type, step).length) return "missing";
  Object.assign(state, { step, hasChosen: true });
  news.tellNews(player);
  return "done";
}

/** Claims rows of a pass, all that waits in each. */
function claim(player: Player, type: number, orders: readonly number[]): number {
  const { EC_SUCC, EC_BAG, EC_NODATA, EC_NO, EC_CONDI, EC_GET } = pbGetWarHornPrize;
  const pass = passes.find(pass => pass.type === type) ?? refuse(EC_NO);
  const state = stateOf(player, pass) ?? refuse(EC_NO);
  const rows = rowsOf(player.world, type, state.step);
  const things = orders.flatMap(order => {
    const row = rows.find(row => row.number("奖励排序") === order) ?? refuse(EC_NODATA);
    if (row.number("领取条件值") > player.wallet.get(pass.points)) refuse(EC_CONDI);
    const rewards = rewardsOf(state, row);
    if (!rewards.length) refuse(EC_GET);
    state.free |= 1 << order;
    if (state.isBought) state.paid |= 1 << order;
    return rewards;
  });
  if (!things.length) refuse(EC_NODATA);
  player.gain(things, EC_BAG);
  player.show(addUp(things));
  news.tellNews(player);
  return EC_SUCC;
}

offerCommand(142, "战令积分", "输入积分数量，每个进行中的战令各获得这么多", (player, input) => {
  for (const pass of passes) if (stateOf(player, pass)) player.wallet.add(pass.points, readNumber(input));
});

const passOf = (row: Row): Pass | undefined => passes.find(({ type }) => type === row.number("战令类型"));

/** Passes: stages in which players earn points, and the rewards on the way, some of them for who has bought the pass. */
export const allPasses = feature({
  enter: news.tell,
  midnight: news.tellNews,

  shop: sells({
    table: "mydb_ZhanLing_tbl",
    goods: "充值类型id",
    things: "战令激活奖励",
    name: () => "战令激活奖励",
    isSpare(player, row) {
      const pass = passOf(row);
      return (pass && stateOf(player, pass))?.isBought ?? true;
    },
    isOpen(player, row) {
      const pass = passOf(row)!;
      return !pass.isChosen || stateOf(player, pass)?.step === row.number("轮数");
    },
    sold(player, row) {
      stateOf(player, passOf(row)!)!.isBought = true;
      news.tellNews(player);
    },
  }),

  "13.38": (player, { type, order }) => claim(player, type, [order]),
  "13.62": (player, { type, order }) => claim(player, type, order),

  "13.61"(player, { nType }) {
    const { EC_TIME, EC_YB, EC_TYPE, EC_SUCC } = stQueryBuyWarhornVal;
    const refuse = (nRet: number) => refuseBy("13.61", { nType, nRet });
    const pass = passes.find(({ type, sale }) => sale && type === nType) ?? refuse(EC_TYPE);
    const state = stateOf(player, pass) ?? refuse(EC_TYPE);
    const { tables } = player.world;
    const sale = pass.sale!;
    if (!sale.isAlways && startOf(state.end) - seconds() > tables.constant(constants.PASS_SALE)) refuse(EC_TIME);
    const price = tables.constant(sale.price);
    if (!player.wallet.spend(WealthType.YB, price)) refuse(EC_YB);
    player.gain([{ type: tables.constant(sale.item), value: price }]);
    player.send("13.61", { nType, nRet: EC_SUCC });
  },
});
