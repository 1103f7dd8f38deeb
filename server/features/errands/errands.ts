import { addUp } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { energyFor, priceOfReturn } from "#client/gamePlay/rules/errands";
import { functions } from "#client/gamePlay/rules/functions";
import {
  emTakeawayRet as codes,
  stQuickTakeAwayRefresh as huntCodes,
  stRefreshTakeawayOrders as ways,
} from "#messages/codes";
import {
  answeredAs,
  appointment,
  dailyRecord,
  draw,
  feature,
  type Hero,
  type Player,
  type Row,
  record,
  refuse,
  refuseBy,
  seconds,
  WealthType,
} from "#server/feature";
import { runsEvent } from "../activities/loops";
import { MallPrivilege, mallBonus } from "../dailySelection";
import { offerCommand } from "../developers";
import { isOpen } from "../functions";

// Orders on which players send their heroes. They have nothing to do with the orders of who pays money.

type Order = netData.stTakeawayOrder;
/** An order on which heroes were sent. */
type Errand = Order & { heroes: readonly number[] };

/** The constant with the part of its energy that an event spares an order, in percent. */
const SAVED = 331;

const offered = 8;
/** A quick hunt refreshes no more often. */
const mostRefreshes = 50;
/** What makes orders of a quality come more often. */
const privileges: { readonly [quality: number]: number | undefined } = {
  4: MallPrivilege.LEGENDARY_ORDER,
  5: MallPrivilege.MYTHICAL_ORDER,
};

const kept = record("errands", () => ({ sent: [] as Errand[], lastIndex: 0 }));
const todays = dailyRecord("offers", () => ({ free: 0, open: undefined as Order[] | undefined }));

const rowOf = ({ world }: Player, { nID }: Order): Row => world.tables.get("mydb_waimaidingdan_tbl").find(nID)!;

/** Heroes are on their way; when the time is over, they are back. */
const isAway = ({ nSec }: Order): boolean => nSec > seconds();

// ---- what is offered

/** What waits for heroes; there is something else every day. */
function openOrders(player: Player): Order[] {
  const today = todays.of(player);
  today.open ??= drawOrders(player);
  return today.open;
}

/** Different ones, as long as there are enough of a quality. */
function drawOrders(player: Player): Order[] {
  const { tables } = player.world;
  const weight = (row: Row): number => row.number("权重");
  const orders: Order[] = [];
  for (let place = 0; place < offered; place++) {
    const quality = draw(tables.get("mydb_waimaipinzhizu_tbl").rows, row => {
      const privilege = privileges[row.number("分组")];
      return weight(row) * (1 + (privilege ? mallBonus(player, privilege) : 0));
    }).number("分组");
    const all = tables.get("mydb_waimaidingdanzu_tbl").rows.filter(row => row.number("分组") === quality);
    const others = all.filter(row => !orders.some(({ nID }) => nID === row.number("订单id")));
    const nID = draw(others.length ? others : all, weight).number("订单id");
    orders.push({ nID, nSec: 0, nState: 0, nIndex: ++kept.of(player).lastIndex });
  }
  return orders;
}

/** Pays for other orders, or tells why that isn't possible. */
const payments: Readonly<Record<number, (player: Player) => number>> = {
  [ways.ET_FREE](player) {
    const today = todays.of(player);
    if (today.free >= player.world.tables.constant(constants.ERRAND_REFRESHES)) return codes.EC_FREE;
    today.free++;
    return codes.EC_NONE;
  },
  [ways.ET_YB]: ({ wallet, world: { tables } }) =>
    wallet.spend(WealthType.YB, tables.constant(constants.ERRAND_REFRESH_PRICE)) ? codes.EC_NONE : codes.EC_YB,
  [ways.ET_ITEM]: ({ bag, world: { tables } }) =>
    bag.take(tables.constant(constants.ERRAND_TICKET), 1) ? codes.EC_NONE : codes.EC_ITEM,
};

function refresh(player: Player, way: number): number {
  const refusal = payments[way]?.(player) ?? codes.EC_FREE;
  if (refusal) return refusal;
  todays.of(player).open = drawOrders(player);
  player.did("orderRefresh");
  return codes.EC_NONE;
}

// ---- who goes

function meets({ heroes }: Player, order: Row, team: readonly Hero[]): boolean {
  const forms = team.map(hero => heroes.formOf(hero));
  const camps = order.text("伙伴类型要求").split("|").map(Number);
  return (
    team.length <= order.number("最大派遣数量") &&
    forms.some(({ star }) => star >= order.number("英雄星级要求")) &&
    camps.every(camp => forms.some(form => form.camp === camp))
  );
}

const awayFrom = (player: Player): number[] =>
  kept
    .of(player)
    .sent.filter(isAway)
    .flatMap(({ heroes }) => heroes);

/** The heroes of these numbers, each of them once and at home. */
function findTeam(player: Player, ids: readonly number[]): Hero[] {
  const away = awayFrom(player);
  const isFree = (id: number, place: number): boolean => ids.indexOf(id) === place && !away.includes(id);
  return ids.map((id, place) => (isFree(id, place) && player.heroes.find(id)) || refuse(codes.EC_COND));
}

/** How many percent of the energy are saved while an event counts orders. */
const savedFor = (player: Player): number => (runsEvent(player, "orderDone") ? player.world.tables.constant(SAVED) : 0);

// ---- what the client knows

function tell(player: Player, isquick = false): void {
  const { sent } = kept.of(player);
  player.send("9.14", {
    dailyVal: todays.of(player).free,
    infos: [...sent.map(({ heroes, ...order }) => order), ...openOrders(player)],
    ings: sent.filter(isAway).flatMap(({ heroes, nIndex }) => heroes.map(itemid => ({ itemid, itemcount: nIndex }))),
    isquick,
  });
}

/** The client looks at its clock only when something changes. */
const heroesReturn = appointment("heroesReturn", (player: Player) => tell(player));

function callBack(player: Player, errand: Errand): void {
  errand.nSec = seconds() - 1;
  heroesReturn.cancel(player, { order: errand.nIndex });
}

offerCommand(182, "寻宝归来", "让所有派出的英雄立刻回来", player => {
  for (const errand of kept.of(player).sent) if (isAway(errand)) callBack(player, errand);
  tell(player);
});

function checkOpen(player: Player): void {
  if (!isOpen(player, functions.ORDER)) refuse(codes.EC_FUNC);
}

/** Players send heroes on orders, and get paid when these are back. */
export const errands = feature({
  enter: player => tell(player),
  midnight: player => tell(player),

  "9.15"(player, { rType }) {
    checkOpen(player);
    const refusal = refresh(player, rType);
    if (refusal) refuse(refusal);
    tell(player);
    return codes.EC_NONE;
  },

  "9.16": answeredAs("9.15", (player: Player, { nID, cardOnlyId }: netData.stTakeawayDelivery) => {
    checkOpen(player);
    const { sent } = kept.of(player);
    if (sent.some(({ nIndex }) => nIndex === nID)) refuse(codes.EC_DELIVERY);
    const open = openOrders(player);
    const order = open.find(({ nIndex }) => nIndex === nID) ?? refuse(codes.EC_ORDER);
    const row = rowOf(player, order);
    if (!meets(player, row, findTeam(player, cardOnlyId))) refuse(codes.EC_COND);
    if (!player.wallet.spend(WealthType.ORDER_ENERGY, energyFor(row.number("所需精力值"), savedFor(player))))
      refuse(codes.EC_VAL);
    open.splice(open.indexOf(order), 1);
    const nSec = seconds() + row.number("所需时间");
    sent.push({ ...order, nState: 1, nSec, heroes: cardOnlyId });
    heroesReturn.set(player, nSec + 1, { order: nID });
    tell(player);
    return codes.EC_SUCC;
  }),

  "9.17": answeredAs("9.15", (player: Player, { nID }: netData.stTakeawayPrize) => {
    const own = kept.of(player);
    const wanted = own.sent.filter(({ nIndex }) => !nID || nIndex === nID);
    if (!wanted.length)
      refuse(openOrders(player).some(({ nIndex }) => nIndex === nID) ? codes.EC_BEGIN : codes.EC_ORDER);
    const done = wanted.filter(errand => !isAway(errand));
    if (!done.length) refuse(codes.EC_TIME);
    own.sent = own.sent.filter(errand => !done.includes(errand));
    player.reward(addUp(done.flatMap(errand => rowOf(player, errand).pairs("奖励"))));
    player.did("orderDone", done.length);
    tell(player);
    return codes.EC_NONE;
  }),

  "9.18": answeredAs("9.15", (player: Player, { nID }: netData.stTakeawayDeliverQuickly) => {
    const errand = kept.of(player).sent.find(({ nIndex }) => nIndex === nID) ?? refuse(codes.EC_BEGIN);
    if (!isAway(errand)) refuse(codes.EC_TIEMOVER);
    const read = (row: number): number => player.world.tables.constant(row);
    const price = priceOfReturn(
      errand.nSec - seconds(),
      read(constants.ERRAND_RETURN_PRICE),
      read(constants.ERRAND_RETURN_SPAN),
      read(constants.ERRAND_RETURN_RAISE),
    );
    if (!player.wallet.spend(WealthType.YB, price)) refuse(codes.EC_YB);
    callBack(player, errand);
    tell(player);
    return codes.EC_NONE;
  }),

  "9.47"(player, { rare, useyb }) {
    if (!isOpen(player, functions.ORDER) || !isOpen(player, functions.ORDER_AUTO))
      refuseBy("9.47", { rare, useyb, errcode: huntCodes.ER_OPEN });
    const errcode = hunt(player, rare, useyb);
    tell(player, true);
    player.send("9.47", { rare, useyb, errcode });
  },
});

/** Refreshes until an order of a quality comes. What it has cost until then is gone. */
function hunt(player: Player, quality: number, useIngots: boolean): number {
  const means = [ways.ET_FREE, ways.ET_ITEM, ...(useIngots ? [ways.ET_YB] : [])];
  const best = Math.max(...player.world.tables.get("mydb_waimaipinzhizu_tbl").rows.map(row => row.number("分组")));
  // one who waits for what never comes would pay for all of it
  if (quality > best) return huntCodes.ER_NONE;
  const isThere = (): boolean => openOrders(player).some(order => rowOf(player, order).number("品质") >= quality);
  for (let refreshes = 0; !isThere(); refreshes++) {
    if (refreshes === mostRefreshes) return huntCodes.ER_NONE;
    if (means.every(way => refresh(player, way))) return huntCodes.ER_ENOUGH;
  }
  return huntCodes.ER_SUCC;
}
