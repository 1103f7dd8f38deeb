import type { Pair } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { pbGodFightQueryRet as codes, pbGodFightQuery as kinds } from "#messages/codes";
import { bulletin, dailyRecord, feature, type Player, type Row, record, refuseBy, WealthType } from "#server/feature";
import { MallPrivilege, mallBonus } from "../dailySelection";
import { isOpen } from "../functions";
import { seasonOf } from "../warGodBattlefield/season";
import { BATTLEFIELD, CHIYOU } from "./battles";

/** Each job of heroes has offerings of its own. */
const jobs = [0, 1, 2, 3];

/** What was offered for a job. */
interface Offering {
  lev: number;
  /** Progress within the level. */
  step: number;
  /** How often each good was bought since the last refresh. */
  bought: number[];
}

const kept = record("offerings", () => ({}) as Record<number, Offering>);
const offeringOf = (player: Player, job: number): Offering =>
  (kept.of(player)[job] ??= { lev: 0, step: 0, bought: [0, 0] });

/** The refreshes of today, by jobs. */
const refreshes = dailyRecord("offeringRefreshes", () => ({}) as Record<number, { free: number; paid: number }>);
const refreshesOf = (player: Player, job: number) => (refreshes.of(player)[job] ??= { free: 0, paid: 0 });

// ---- levels

const levelRow = ({ world }: Player, job: number, lev: number): Row | undefined =>
  world.tables
    .get("mydb_wushentanshuxing_tbl")
    .rows.find(row => row.number("职业") === job && row.number("等级") === lev);

const isHighest = (player: Player, job: number): boolean => !levelRow(player, job, offeringOf(player, job).lev + 1);

/** What is left over counts for the next level; the highest one needs no progress. */
function advance(player: Player, job: number, progress: number): void {
  const offering = offeringOf(player, job);
  offering.step += progress;
  while (!isHighest(player, job)) {
    const needed = levelRow(player, job, offering.lev)!.number("升级所需进度");
    if (offering.step < needed) return;
    offering.step -= needed;
    offering.lev++;
  }
  offering.step = 0;
}

// ---- goods

interface Good {
  thing: Pair;
  coin: number;
  price: number;
  progress: number;
}

/** Whoever has it pays the second price, and may buy all at once. */
const hasPrivilege = (player: Player): boolean => mallBonus(player, MallPrivilege.OFFERING_PAID_REFRESHES) > 0;

/** The goods of a job, one for gold and one for ingots. */
function goodsOf(player: Player, job: number): Good[] {
  const row = player.world.tables.get("mydb_wushenjisi_tbl").rows.find(row => row.number("职业") === job)!;
  const price = Number(hasPrivilege(player));
  return [
    { name: "金币", coin: WealthType.GOLD },
    { name: "元宝", coin: WealthType.YB },
  ].map(({ name, coin }) => ({
    thing: row.pairs(`${name}商品`)[0],
    coin,
    price: Number(row.text(`${name}价格`).split("_")[price]),
    progress: row.number(`${name}进度`),
  }));
}

/** Buys a good; gives the code of what is in the way. */
function buy(player: Player, job: number, index: number): number {
  const good = goodsOf(player, job)[index];
  if (!good) return codes.EC_NODATA;
  const { thing, coin, price, progress } = good;
  const { bought } = offeringOf(player, job);
  if (bought[index]) return codes.EC_GOT;
  if (isHighest(player, job)) return codes.EC_MAXLEV;
  if (!player.fits([thing])) return codes.EC_NOBAG;
  if (!player.wallet.spend(coin, price)) return coin === WealthType.YB ? codes.EC_NOYB : codes.EC_NORES;
  bought[index]++;
  advance(player, job, progress);
  player.gain([thing]);
  return codes.EC_SUCC;
}

/** What the next refresh of today costs; nothing when there is none. */
function refreshPrice(player: Player, job: number): number | undefined {
  const { tables } = player.world;
  const { free, paid } = refreshesOf(player, job);
  const isLeft = (used: number, constant: number, privilege: number): boolean =>
    used < tables.constant(constant) + mallBonus(player, privilege);
  if (isLeft(free, constants.OFFERING_REFRESHES, MallPrivilege.OFFERING_REFRESHES)) return 0;
  if (isLeft(paid, constants.OFFERING_PAID_REFRESHES, MallPrivilege.OFFERING_PAID_REFRESHES))
    return tables.constant(constants.OFFERING_REFRESH_PRICE);
  return undefined;
}

/** Lets a job's goods be bought once more; gives the code of what is in the way. */
function refresh(player: Player, job: number): number {
  const offering = offeringOf(player, job);
  if (isHighest(player, job)) return codes.EC_MAXLEV;
  if (!offering.bought.some(Boolean)) return codes.EC_NONEED;
  const price = refreshPrice(player, job);
  if (price === undefined) return codes.EC_NOTIME;
  if (!player.wallet.spend(WealthType.YB, price)) return codes.EC_NOYB;
  refreshesOf(player, job)[price ? "paid" : "free"]++;
  offering.bought = offering.bought.map(() => 0);
  return codes.EC_SUCC;
}

// ---- all that is left today

type Bill = netData.Body<netData.pbGodFightJiSiDetailOneKey>;

/** Whether there is money for a good after the next refresh. */
function isWorthwhile(player: Player, job: number): boolean {
  const refreshing = refreshPrice(player, job) ?? 0;
  return goodsOf(player, job).some(
    ({ coin, price }) => player.wallet.get(coin) >= price + (coin === WealthType.YB ? refreshing : 0),
  );
}

/** Buys and refreshes as long as there is money and room; gives what it has cost and brought. */
function buyAll(player: Player, job: number): Bill {
  const purse = () => ({ gold: player.wallet.get(WealthType.GOLD), yb: player.wallet.get(WealthType.YB) });
  const [before, used] = [purse(), { ...refreshesOf(player, job) }];
  const goods = goodsOf(player, job);
  const [{ thing }] = goods;
  let gotitemcount = 0;
  do for (const [index, good] of goods.entries()) if (!buy(player, job, index)) gotitemcount += good.thing.value;
  while (isWorthwhile(player, job) && player.fits([thing]) && !refresh(player, job));
  const [after, { free, paid }] = [purse(), refreshesOf(player, job)];
  const { lev: finallev, step: finalstep } = offeringOf(player, job);
  return {
    costfreetime: free - used.free,
    costpaytime: paid - used.paid,
    costgold: before.gold - after.gold,
    costyb: before.yb - after.yb,
    gotitemid: thing.type,
    gotitemcount,
    job,
    finalstep,
    finallev,
  };
}

/** Why nothing could be bought at all. */
function findObstacle(player: Player, job: number): number {
  if (isHighest(player, job)) return codes.EC_MAXLEV;
  const isOver = offeringOf(player, job).bought.every(Boolean) && refreshPrice(player, job) === undefined;
  if (isOver) return codes.EC_NOTIME;
  return player.fits([goodsOf(player, job)[0].thing]) ? codes.EC_NORES : codes.EC_NOBAG;
}

/** What players were told last that it would cost. */
const offers = new WeakMap<Player, string>();

// ---- requests

const offerings = bulletin("2.100", player => ({
  ver: seasonOf(player.world).season,
  infos: jobs.map(job => {
    const { lev, step, bought: buyedtime } = offeringOf(player, job);
    const { free: usedfreetime, paid } = refreshesOf(player, job);
    return { job, lev, step, buyedtime, usedfreetime, dayusedtotal: usedfreetime + paid };
  }),
}));

type Operation = (player: Player, job: number, index: number) => number;

/** What players do with offerings; each gives a code. */
const operations: { readonly [querytype: number]: Operation | undefined } = {
  [kinds.QT_BUYITEM](player, job, index) {
    const code = buy(player, job, index);
    if (!code) player.show([goodsOf(player, job)[index].thing]);
    return code;
  },
  [kinds.QT_REFRESH]: refresh,
  // it is tried out, and nothing of it stays
  [kinds.QT_ONEKEYPREPAIR](player, job) {
    if (!hasPrivilege(player)) return codes.EC_NORIGHT;
    const obstacle = findObstacle(player, job);
    const bill = buyAll(player, job);
    if (!bill.gotitemcount) return obstacle;
    offers.set(player, JSON.stringify(bill));
    return refuseBy("2.113", bill);
  },
  [kinds.QT_ONEKEYREAL](player, job) {
    if (!hasPrivilege(player)) return codes.EC_NORIGHT;
    const bill = buyAll(player, job);
    if (JSON.stringify(bill) !== offers.get(player)) return codes.EC_ETC;
    player.show([{ type: bill.gotitemid!, value: bill.gotitemcount! }]);
    return codes.EC_SUCC;
  },
};

/** Offerings to the war gods: they make the heroes of a job stronger in the battles of the altar. */
export const warGodOfferings = feature({
  enter: player => offerings.tell(player),
  midnight: player => offerings.tell(player),
  // the privilege brings more refreshes, and other prices
  hears(player, { name }) {
    if (name === "packBought") offerings.tell(player);
  },
  shows: player => ({ jisilev: jobs.map(job => offeringOf(player, job).lev) }),
  heroes: {
    inBattle(player, hero, kind) {
      if (kind !== BATTLEFIELD && kind !== CHIYOU) return {};
      const { job } = player.heroes.formOf(hero);
      return { attributes: levelRow(player, job, offeringOf(player, job).lev)?.pairs("属性") };
    },
  },
  "2.101"(player, { querytype: optype, job, parm1 }) {
    const answer = (thecode: number) => ({ thecode, optype, job });
    const refuse = (code: number): never => refuseBy("2.102", answer(code));
    if (!isOpen(player, functions.WARGOD)) refuse(codes.EC_NOTOPEN);
    if (!jobs.includes(job)) refuse(codes.EC_NODATA);
    const operate = operations[optype] ?? refuse(codes.EC_ETC);
    const code = operate(player, job, parm1);
    if (code) refuse(code);
    player.send("2.102", answer(code));
    offerings.tell(player);
  },
});
