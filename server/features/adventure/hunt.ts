import type { Pair } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { pbAdventureOptRet, pbQueryAdventureOpt } from "#messages/codes";
import { happens, type Player, type Row, refuseBy, seconds, WealthType } from "#server/feature";
import { eventFalls } from "../activities/idleHunt";
import { runsEvent } from "../activities/loops";
import { MallPrivilege, mallBonus } from "../dailySelection";
import { showExperience } from "../experience";
import { isOpen } from "../functions";
import { Privilege, privilegeOf, vipRow } from "../vip";
import { BATTLE, isOver, progress, stageRow, tellProgress, todaysHunts } from "./progress";

declare global {
  interface Deeds {
    /** What the hunt had brought was taken. */
    idleClaimed: object;
  }
}

const { AOT_GETPRIZENOMAL, AOT_GETPRIZEQUICK } = pbQueryAdventureOpt;
const { EC_SUCC, EC_NOTIMES, EC_NOYB, EC_NOPRIZE, EC_LEVEL, EC_PACK } = pbAdventureOptRet;

const EVENT_TIMES = 330;

const QUICK_LEVEL = 15;
const quickHunt = 7200;
/** So much longer an advert makes a hunt, at most. */
const mostDoubled = 7200;
/** Later purchases of a day cost what this one does. */
const LAST_PRICE = 6;

/** The items that stand for what the hunt settles. */
const things = { experience: 701_003, gold: 701_001, heroExperience: 701_013, energy: 701_009, insight: 701_011 };
const minute = 60;
const whole = 10_000;

/** Gives what has gathered since the last time; an advert adds up to two hours. */
export function claimHunt(player: Player, withAdvert: boolean): void {
  const hunt = progress.of(player);
  const today = todaysHunts.of(player);
  const { tables } = player.world;
  const most = tables.constant(constants.HUNT_CAP) + (vipRow(player)?.number("冒险额外累计时长") ?? 0);
  const time = Math.min(seconds() - hunt.since, most);
  if (time < tables.constant(constants.HUNT_PERIOD))
    refuseBy("7.15", { thecode: EC_NOPRIZE, opttype: AOT_GETPRIZENOMAL });
  const isDoubled = withAdvert && today.doubled < tables.constant(constants.HUNT_ADVERTS);
  if (isDoubled) today.doubled++;
  hunt.since = seconds();
  player.did("idleClaimed");
  pay(player, AOT_GETPRIZENOMAL, time + (isDoubled ? Math.min(time, mostDoubled) : 0));
}

/** Two hours of the hunt at once; when the free ones of the day are used up, for ingots. */
export function huntQuickly(player: Player): void {
  const refuse = (thecode: number): never => refuseBy("7.15", { thecode, opttype: AOT_GETPRIZEQUICK });
  const today = todaysHunts.of(player);
  const { tables } = player.world;
  if (player.level < QUICK_LEVEL) refuse(EC_LEVEL);
  if (today.free < mostFree(player)) today.free++;
  else {
    if (today.bought >= mostBought(player)) refuse(EC_NOTIMES);
    today.bought++;
    const prices = tables.get("mydb_shuzhibianhua_tbl");
    const price = (prices.find(today.bought) ?? prices.find(LAST_PRICE))!.number("快速战斗次数购买价格");
    if (!player.wallet.spend(WealthType.YB, price)) refuse(EC_NOYB);
  }
  player.did("quickHunt");
  pay(player, AOT_GETPRIZEQUICK, quickHunt);
}

/** How many free quick hunts he has left today. */
export const freeHunts = (player: Player): number =>
  player.level < QUICK_LEVEL ? 0 : Math.max(0, mostFree(player) - todaysHunts.of(player).free);

const mostFree = (player: Player): number =>
  player.world.tables.constant(constants.FREE_QUICK_HUNTS) + mallBonus(player, MallPrivilege.QUICK_HUNT);

/** How many quick hunts he can buy on a day. */
function mostBought(player: Player): number {
  const { tables } = player.world;
  const more = runsEvent(player, "quickHunt") ? tables.constant(EVENT_TIMES) : 0;
  const bonus = privilegeOf(player, Privilege.QUICK_HUNT) + mallBonus(player, MallPrivilege.QUICK_HUNT_PAID);
  return tables.constant(constants.PAID_QUICK_HUNTS) + bonus + more;
}

/** Pays for the whole periods of a time, by the row of the player's stage. */
function pay(player: Player, opttype: number, time: number): void {
  const row = stageRow(player)!;
  const period = player.world.tables.constant(constants.HUNT_PERIOD);
  const periods = Math.floor(time / period);
  const totaltime = periods * period;
  const settled = settle(player, row, periods);
  const found = findThings(player, row, totaltime);
  const gains = [...settled, ...found].filter(({ value }) => value > 0);
  if (!player.fits(gains)) refuseBy("7.15", { thecode: EC_PACK, opttype });
  const expdetail = showExperience(player, gains);
  player.gain(gains);
  const amountOf = (item: number): number => settled.find(({ type }) => type === item)?.value ?? 0;
  // the client shows both experiences by themselves
  const apart = [things.experience, things.heroExperience];
  player.send("7.15", {
    thecode: EC_SUCC,
    opttype,
    totaltime,
    expdetail,
    items: player.asItems(gains.filter(({ type }) => !apart.includes(type))),
    addgold: amountOf(things.gold),
    addheroexp: amountOf(things.heroExperience),
    addexperience: amountOf(things.insight),
    addjl: amountOf(things.energy),
  });
  // whoever has beaten the last boss meets them all again on his hunts, or he could do none of the tasks about them
  if (isOver(player)) player.did("fought", 1, { type: BATTLE });
  tellProgress(player);
}

/** What so many periods bring for sure. */
function settle(player: Player, row: Row, periods: number): Pair[] {
  const vip = vipRow(player);
  const bonus = (heading: string): number => 1 + (vip?.number(heading) ?? 0) / whole;
  const amounts: [item: number, amount: number][] = [
    [things.experience, row.number("挂机经验结算") * bonus("时长累计经验加成")],
    [things.gold, row.number("挂机金币结算") * bonus("时长累计金币加成")],
    [things.heroExperience, row.number("挂机英雄经验结算")],
    [things.insight, row.number("挂机阅历结算")],
  ];
  return [
    ...amounts.map(([type, amount]) => ({ type, value: Math.floor(periods * amount) })),
    { type: things.energy, value: energyFor(player, periods * row.number("挂机精力结算")) },
  ];
}

/** Energy doesn't rise above what the player can hold. */
function energyFor(player: Player, amount: number): number {
  if (!isOpen(player, functions.ORDER)) return 0;
  const room = (vipRow(player)?.number("寻宝精力上限") ?? 0) - player.wallet.get(WealthType.ORDER_ENERGY);
  return Math.max(0, Math.min(amount, room));
}

/** The things that fall on the way: of each one in so many minutes, and chance decides about the rest. */
function findThings(player: Player, row: Row, time: number): Pair[] {
  const falls = player.world.tables.get("mydb_server_huntThings").find(row.number("挂机奖励索引"));
  return [...(falls?.pairs("每件所需分钟") ?? []), ...eventFalls(player)].map(({ type, value: minutes }) => {
    const expected = time / minute / minutes;
    const sure = Math.floor(expected);
    return { type, value: sure + Number(happens(expected - sure)) };
  });
}
