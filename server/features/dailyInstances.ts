import { multiply } from "#client/game/resource/format/lists";
import { functions } from "#client/gamePlay/rules/functions";
import { emDailyInsQueryInRet } from "#messages/codes";
import { battleKind, waitingKinds } from "#server/battle/battles";
import { feature, ok, type Player, type Row, record, refuse, today, tries, WealthType } from "#server/feature";
import { runsEvent } from "./activities/loops";
import { isOpen } from "./functions";
import { scoreOf } from "./heroes/formations";
import { sideOf } from "./heroes/sides";
import { Privilege, privilegeOf } from "./vip";

const { EC_FUNC, EC_ERROR, EC_TIMES, EC_YB, EC_FIGHT, EC_LEVEL, EC_SCORE } = emDailyInsQueryInRet;

const BATTLE = 2;
/** The constant by which prices change while an event for these instances runs, in ten thousandths. */
const EVENT_PRICE = 382;

/** The highest difficulty of each kind that a player has cleared. */
const cleared = record("dailyInstances", () => ({}) as Record<number, number>);

/** Each kind has its own; what one costs is up to the difficulty. */
const challenges = tries<Row>("dailyInstancesTries", {
  idOf: row => row.number("副本类型"),
  free: (_, row) => row.number("每日免费次数"),
  buys: player => privilegeOf(player, Privilege.DAILY_INSTANCE),
  price(player, _, row) {
    const factor = runsEvent(player, "dailyInstance") ? player.world.tables.constant(EVENT_PRICE) / 10_000 : 1;
    return row.number("单次扫荡价格") * factor;
  },
  pledge: true,
});

const findRow = ({ world }: Player, kind: number, level: number): Row | undefined =>
  world.tables
    .get("mydb_richangfuben_tbl_utf8")
    .rows.find(row => row.number("副本类型") === kind && row.number("副本难度") === level);

/** The free challenges that a player has left today, with the highest difficulty that he has cleared of each kind. */
export const freeChallenges = (player: Player): { kind: number; level: number; left: number }[] =>
  Object.entries(cleared.of(player)).map(([kind, level]) => {
    const row = findRow(player, Number(kind), level)!;
    return { kind: Number(kind), level, left: Math.min(row.number("每日免费次数"), challenges.left(player, row)) };
  });

/** What a challenge or sweep has taken, so that it can be given back. */
interface Charge {
  day: number;
  used: number;
  bought: number;
  price: number;
}

/** Free ones go first; the others are bought. */
function charge(player: Player, row: Row, count: number): Charge {
  const bought = Math.max(0, count - challenges.left(player, row));
  const refusals = { soldOut: () => refuse(EC_TIMES), tooDear: () => refuse(EC_YB) };
  const price = challenges.buy(player, refusals, row, bought);
  challenges.use(player, row, count);
  return { day: today(), used: count, bought, price };
}

function giveBack(player: Player, row: Row, { day, used, bought, price }: Charge): void {
  player.wallet.add(WealthType.YB, price);
  if (day !== today()) return;
  const uses = challenges.today(player, row);
  uses.used -= used;
  uses.bought -= bought;
}

/** Nothing of it comes back any more. */
function reportPrice(player: Player, { price }: Charge): void {
  if (price) player.did("spent", price, { thing: WealthType.YB });
}

const battle = battleKind<{ kind: number; level: number; charge: Charge }>({
  type: BATTLE,
  settle(player, { win, data: { kind, level, charge } }) {
    const row = findRow(player, kind, level)!;
    if (!win) {
      giveBack(player, row, charge);
      return tell(player);
    }
    const levels = cleared.of(player);
    levels[kind] = Math.max(levels[kind] ?? 0, level);
    player.did("dailyInstance");
    reportPrice(player, charge);
    tell(player);
    return { things: row.pairs("通关奖励") };
  },
});

function tell(player: Player): void {
  const { rows } = player.world.tables.get("mydb_richangfuben_tbl_utf8");
  const kinds = new Map(rows.map(row => [row.number("副本类型"), row]));
  const datas = [...kinds].map(([nType, row]) => {
    const { used, bought } = challenges.today(player, row);
    return { nType, nLevel: cleared.of(player)[nType], nFree: used - bought, nBuy: bought };
  });
  player.send("7.17", { datas });
}

/** Six places with a ladder of difficulties each: every one is fought for once, and swept from then on. */
export const dailyInstances = feature({
  enter: tell,
  midnight: tell,
  "7.18"(player, { nType, nLevel, num }) {
    if (!isOpen(player, functions.DAILYINS)) refuse(EC_FUNC);
    const row = findRow(player, nType, nLevel) ?? refuse(EC_ERROR);
    if (player.level < row.number("进入等级")) refuse(EC_LEVEL);
    const reached = cleared.of(player)[nType] ?? 0;
    if (nLevel <= reached) return sweep(player, row, Math.max(1, num));
    if (nLevel > reached + 1 || num) refuse(EC_ERROR);
    if (scoreOf(player) < row.number("挑战需求战力")) refuse(EC_SCORE);
    if (waitingKinds(player).includes(BATTLE)) refuse(EC_FIGHT);
    const data = { kind: nType, level: nLevel, charge: charge(player, row, 1) };
    battle.start(player, { insid: row.number("副本id"), left: sideOf(player, BATTLE), data });
    return ok;
  },
});

/** A sweep needs no fight; its rewards come like those of a victory. */
function sweep(player: Player, row: Row, count: number): void {
  reportPrice(player, charge(player, row, count));
  const things = multiply(row.pairs("通关奖励"), count);
  player.gain(things);
  player.did("dailyInstance", count);
  tell(player);
  player.send("7.13", { win: true, insid: row.number("副本id"), items: player.asItems(things) });
}
