import { addUp, type Pair } from "#client/game/resource/format/lists";
import { functions } from "#client/gamePlay/rules/functions";
import { pbDivineOpt, pbDivineOptRet } from "#messages/codes";
import { dailyRecord, draw, feature, happens, type Player, pick, type Row, record, refuseBy } from "#server/feature";
import { divinationDiscount } from "../activities/divinationDiscount";
import { runsEvent } from "../activities/loops";
import { isOpen } from "../functions";
import { Privilege, privilegeOf } from "../vip";
import { addFate, freeCells, tellBag } from "./fates";

const { EDOT_DIVINE, EDOT_GETLUCK, EDOT_GETBACK, EDOT_SELL, EDOT_SUPER_DIVINE } = pbDivineOpt;
const { EC_SUCC, EC_SUCC1, EC_SUCC2, EC_SUCC3, EC_SUCC4, EC_SUPER_SUCC } = pbDivineOptRet;
const { EC_PACKFULL, EC_NORES, EC_WRONGINDEX, EC_FUNC, EC_ETC, EC_FATEPACK, EC_NOTIMES } = pbDivineOptRet;

/** Places of the chart on which new fates appear. */
const places = 10;
/** So many divinations happen at once, at most, and the function that opens them. */
const atOnce = 50;
const MANY = 76;
/** The constant by which prices change while an event for divinations runs, in ten thousandths. */
const EVENT_PRICE = 381;
const percent = 100;

interface Waiting {
  pos: number;
  baseid: number;
}

/** Who is there, what lies on the chart, and what was spent since the running event began. */
const kept = record("divination", () => ({ diviner: 0, chart: [] as Waiting[], spent: 0 }));
const today = dailyRecord("divinationToday", () => ({ isFreeUsed: false, calls: 0 }));

/** Whether the player can still divine for nothing today. */
export const isDivinationFree = (player: Player): boolean => !today.of(player).isFreeUsed;

const divinersOf = ({ world }: Player): readonly Row[] => world.tables.get("mydb_zhanbujuese_tbl").rows;

type Answer = netData.Body<netData.pbDivineOptRet>;

const answerFor = (player: Player, opttype: number, answer: Answer): Answer => ({
  opttype,
  curdivineindex: kept.of(player).diviner,
  oacost: kept.of(player).spent,
  ...answer,
});

function tell(player: Player): void {
  const { diviner, chart, spent } = kept.of(player);
  const { isFreeUsed, calls } = today.of(player);
  player.send("3.67", {
    curdivineindex: diviner,
    items: [...chart],
    ntimestoday: calls,
    free: isFreeUsed,
    oacost: spent,
  });
}

// ---- one divination

/** What a diviner asks for now. */
function priceOf(player: Player, diviner: Row): Pair[] {
  const { tables } = player.world;
  const event = runsEvent(player, "divination") ? tables.constant(EVENT_PRICE) / 10_000 : 1;
  const factor = event * divinationDiscount(player.world);
  return diviner.pairs("占卜花费").map(({ type, value }) => ({ type, value: Math.round(value * factor) }));
}

/** What diviners see, by the columns of their chances: fates of four qualities, fodder, and those of the immortal arts. */
const kinds = ["绿色", "蓝色", "紫色", "橙色", "经验", "仙术"] as const;

/** The column for a fate; patterns have none, since they come by fusion only. */
function kindOf({ world }: Player, fate: Row): (typeof kinds)[number] | undefined {
  if (fate.number("是否经验道具")) return "经验";
  if (fate.number("是否为仙术运势")) return "仙术";
  if (fate.number("是否为双属性运势")) return undefined;
  return kinds[world.tables.get("mydb_item_base_tbl_utf8").find(fate.number("运势id"))!.number("道具品质")];
}

/** The fate that a diviner reads in the stars. */
function read(player: Player, diviner: number): number {
  const { tables } = player.world;
  const chances = tables.get("mydb_server_divination").find(diviner)!;
  const kind = draw(kinds, heading => chances.number(heading));
  const first = tables.get("mydb_yunshi_tbl").rows.filter(row => row.number("等级") === 1);
  return pick(first.filter(fate => kindOf(player, fate) === kind)).number("运势id");
}

const sum = (price: readonly Pair[]): number => price.reduce((all, { value }) => all + value, 0);

/**
 * Divines once; the next diviner may come. Gives the fate, what has to be paid for it, and whether he came; nothing when the
 * player can't pay it with what he owes already.
 */
function divine(
  player: Player,
  owed: readonly Pair[] = [],
): { fate: number; price: Pair[]; rises: boolean } | undefined {
  const state = kept.of(player);
  const day = today.of(player);
  const diviners = divinersOf(player);
  const price = day.isFreeUsed ? priceOf(player, diviners[state.diviner]) : [];
  if (!player.has(addUp([...owed, ...price]))) return undefined;
  day.isFreeUsed = true;
  const fate = read(player, state.diviner);
  const isLast = state.diviner === diviners.length - 1;
  const chance = player.world.tables.get("mydb_server_divination").find(state.diviner)!.number("升阶几率");
  const rises = !isLast && happens(chance / percent);
  // the last one leaves when he has spoken
  state.diviner = isLast ? 0 : state.diviner + Number(rises);
  state.spent = runsEvent(player, "divination") ? state.spent + sum(price) : 0;
  player.did("divination");
  return { fate, price, rises };
}

// ---- what players ask for

type Operation = (player: Player, request: netData.pbDivineOpt, refuse: (errcode: number) => never) => Answer;

/** Fates that lie on the chart at these places, each once. */
function chosen(player: Player, places: readonly number[], refuse: (errcode: number) => never): Waiting[] {
  const { chart } = kept.of(player);
  if (!places.length || new Set(places).size < places.length) refuse(EC_ETC);
  return places.map(place => chart.find(({ pos }) => pos === place) ?? refuse(EC_ETC));
}

function clearPlaces(player: Player, taken: readonly Waiting[]): void {
  const state = kept.of(player);
  state.chart = state.chart.filter(one => !taken.includes(one));
}

const operations: Readonly<Record<number, Operation>> = {
  [EDOT_DIVINE](player, _request, refuse) {
    const { chart } = kept.of(player);
    if (chart.length >= places) refuse(EC_PACKFULL);
    const { fate, price, rises } = divine(player) ?? refuse(EC_NORES);
    player.pay(price, EC_NORES);
    const pos = Array.from({ length: places }, (_, place) => place).find(place =>
      chart.every(one => one.pos !== place),
    )!;
    const item = { pos, baseid: fate };
    chart.push(item);
    return { errcode: rises ? EC_SUCC : EC_SUCC1, items: [item], cost: sum(price) };
  },

  [EDOT_GETLUCK](player, { param }, refuse) {
    const state = kept.of(player);
    const day = today.of(player);
    const price = divinersOf(player)[param]?.pairs("开运花费") ?? [];
    if (!price.length || state.diviner === param) refuse(EC_WRONGINDEX);
    if (day.calls >= privilegeOf(player, Privilege.DIVINATION)) refuse(EC_NOTIMES);
    if (!player.has(price)) refuse(EC_NORES);
    player.pay(price, EC_NORES);
    day.calls++;
    state.diviner = param;
    return { errcode: EC_SUCC2 };
  },

  /** As many as the bag has room for. */
  [EDOT_GETBACK](player, { itempos }, refuse) {
    const wanted = chosen(player, itempos, refuse);
    const items = wanted.slice(0, Math.max(freeCells(player), 0));
    for (const { baseid } of items) addFate(player, baseid);
    clearPlaces(player, items);
    if (items.length) tellBag(player);
    return { errcode: items.length < wanted.length ? EC_FATEPACK : EC_SUCC3, items };
  },

  [EDOT_SELL](player, { itempos }, refuse) {
    const items = chosen(player, itempos, refuse);
    const rows = player.world.tables.get("mydb_item_base_tbl_utf8");
    player.gain(addUp(items.flatMap(({ baseid }) => rows.find(baseid)!.pairs("卖出价格"))));
    clearPlaces(player, items);
    return { errcode: EC_SUCC4, items };
  },

  /** Straight into the bag, until it is full or the money ends. */
  [EDOT_SUPER_DIVINE](player, _request, refuse) {
    if (!canDivineMany(player)) refuse(EC_FUNC);
    if (freeCells(player) < 1) refuse(EC_FATEPACK);
    const fates: number[] = [];
    let price: Pair[] = [];
    while (fates.length < atOnce && freeCells(player) > 0) {
      const divined = divine(player, price);
      if (!divined) break;
      addFate(player, divined.fate);
      fates.push(divined.fate);
      price = addUp([...price, ...divined.price]);
    }
    if (!fates.length) refuse(EC_NORES);
    player.pay(price, EC_NORES);
    tellBag(player);
    return { errcode: EC_SUPER_SUCC, fates, cost: sum(price) };
  },
};

/** Either of the two opens it: the player's VIP level or the server's age. */
function canDivineMany(player: Player): boolean {
  const row = player.world.tables.get("mydb_FunctionOpen_tbl").find(MANY);
  return !row || player.vipLevel >= row.number("VIP开启等级") || player.world.openDays > row.number("开服天数");
}

/** Diviners read fates in the stars, each better and dearer than the one before. */
export const divination = feature({
  enter: tell,
  midnight: tell,
  "3.65"(player, request) {
    const { opttype } = request;
    const refuse = (errcode: number) => refuseBy("3.66", answerFor(player, opttype, { errcode }));
    if (!isOpen(player, functions.FATE)) refuse(EC_FUNC);
    const operate = operations[opttype] ?? refuse(EC_ETC);
    player.send("3.66", answerFor(player, opttype, operate(player, request, refuse)));
  },
});
