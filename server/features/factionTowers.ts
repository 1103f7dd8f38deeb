/*
 * Lets a player climb towers stage by stage, sweep stages already cleared, and collect points for
 * a weekly ranking. A request is dispatched by its query type; a challenge only starts a battle,
 * and progress and points change later, when that battle is settled, whereas a sweep pays at once.
 * Both draw on one daily count of tries and end in the same scoring step. Progress is kept per
 * player and survives the week; the ranking holds the points themselves, so clearing it resets
 * everybody's score.
 */
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { isTowerOpen } from "#client/gamePlay/rules/towers";
import { stZZTQuery, stZZTQueryBuyTimeRet, stZZTQueryFightRet, stZZTQuerySweepRet } from "#messages/codes";
import { battleKind, waitingKinds } from "#server/battle/battles";
import {
  clearRanking,
  feature,
  findPlace,
  monday,
  type Player,
  RankKind,
  type Row,
  rank,
  ranking,
  record,
  refuseBy,
  seconds,
  sendMail,
  tries,
  type World,
} from "#server/feature";
import { MallPrivilege, mallBonus } from "./dailySelection";
import { isOpen } from "./functions";
import { sideOf } from "./heroes/sides";

const { QT_UI, QT_FIGHT, QT_SWEEP, QT_BUYTIME } = stZZTQuery;

const BATTLE = 27;
const LINE_UP = 11;
/** Only the first round of the table is in use. */
const ROUND = 1;

/** The last stage that a player has cleared in each tower. */
const kept = record("factionTowers", () => ({ cleared: {} as Record<number, number> }));
/** The Monday of the week in which the ranking's scores were won; 0 while there are none. */
const week = record("factionTowersWeek", () => ({ began: 0 }));
/**
 * One count serves all towers, and challenges and sweeps alike. The privileges from the mall raise
 * the free tries and the buyable ones separately.
 */
const challenges = tries("factionTowersTries", {
  free: player =>
    player.world.tables.constant(constants.FACTION_TOWER_CHALLENGES) + mallBonus(player, MallPrivilege.FACTION_TOWER),
  buys: player =>
    player.world.tables.constant(constants.FACTION_TOWER_BUYS) + mallBonus(player, MallPrivilege.FACTION_TOWER_PAID),
  price: ({ world }) => world.tables.constant(constants.FACTION_TOWER_PRICE),
});

const findStage = ({ tables }: World, race: number, round: number, order: number): Row | undefined =>
  tables
    .get("mydb_zhongzuta_tbl")
    .rows.find(row => row.number("种族") === race && row.number("轮数") === round && row.number("序号") === order);

const isOpenToday = ({ tables }: World, race: number): boolean =>
  isTowerOpen(tables.get("mydb_zhongzutakaiqi_tbl").find(race)?.text("开放时间") ?? "", seconds());

/** The player's victories of this week. */
const scoreOf = (player: Player): number => findPlace(player, RankKind.FACTION_TOWERS)?.value ?? 0;

/**
 * Sent anew after whatever changes progress, points or tries. A tower in which nothing has been
 * cleared has no entry in infos.
 */
function tell(player: Player): void {
  const { cleared } = kept.of(player);
  const point = scoreOf(player);
  const { bought: daybuytime, used: dayfighttime } = challenges.today(player);
  const infos = Object.entries(cleared).map(([race, itemcount]) => ({ itemid: Number(race), itemcount }));
  player.send("16.62", { wave: ROUND, infos, daybuytime, dayfighttime, point });
}

function addScore(player: Player, row: Row): void {
  // Only the first score after a reset sets the Monday; later ones must not move it, or the change
  // of week would go unnoticed.
  week.of(player.world).began ||= monday();
  // The ranking takes a total, not an increase: with 30 points so far and a stage worth 10, 40 is
  // entered.
  rank(player, RankKind.FACTION_TOWERS, scoreOf(player) + row.number("积分"));
}

const battle = battleKind<{ race: number; order: number }>({
  type: BATTLE,
  settle(player, { win, data: { race, order } }) {
    const { cleared } = kept.of(player);
    // Progress may have moved since the battle began, so the order is checked again. With stage 4
    // cleared only stage 5 counts; a second victory on 5 would then find 6 expected and bring
    // nothing.
    if (!win || order !== (cleared[race] ?? 0) + 1) return;
    const row = findStage(player.world, race, ROUND, order)!;
    cleared[race] = order;
    addScore(player, row);
    player.did("factionTower", 1, { race });
    tell(player);
    return { things: row.pairs("通关奖励") };
  },
});

declare global {
  interface Deeds {
    /** A stage of a faction's tower was cleared or swept. */
    factionTower: { race: number };
  }
}

/**
 * Checks the request, spends a try and starts the battle. Each refusal ends the call, so the lines
 * after it can rely on what was checked.
 */
function challenge(player: Player, race: number, round: number, order: number): void {
  const { EC_PARMERR, EC_NOPRE, EC_NOCAMPOPEN, EC_NOTIME, EC_NOFUNC, EC_RUSHMAX, EC_FORMARTONERR, EC_FIGHTERR } =
    stZZTQueryFightRet;
  const refuse = (thecode: number) => refuseBy("16.64", { thecode });
  if (!isOpen(player, functions.RACETOWER)) refuse(EC_NOFUNC);
  if (round !== ROUND) refuse(EC_PARMERR);
  const row = findStage(player.world, race, round, order) ?? refuse(EC_RUSHMAX);
  if (!isOpenToday(player.world, race)) refuse(EC_NOCAMPOPEN);
  const next = (kept.of(player).cleared[race] ?? 0) + 1;
  // With 4 stages cleared the next is 5: asking for 6 is refused because 5 is still missing,
  // asking for 4 because it is already done.
  if (order !== next) refuse(order > next ? EC_NOPRE : EC_PARMERR);
  if (!challenges.use(player)) refuse(EC_NOTIME);
  if (waitingKinds(player).includes(BATTLE)) refuse(EC_FIGHTERR);
  const left = sideOf(player, BATTLE, LINE_UP);
  const heroes = player.world.tables.get("mydb_cardobj_tbl");
  // Other heroes may stand in the line-up too; only the number of those from the tower's faction
  // has to reach what the stage demands.
  const fitting = left.units.filter(({ cardid }) => heroes.find(cardid)?.number("阵营") === race);
  if (fitting.length < row.number("阵营要求")) refuse(EC_FORMARTONERR);
  // This merely announces the prize to the client; the settled battle hands it over.
  const prizeitems = player.asItems(row.pairs("通关奖励"));
  player.send("16.64", { parm1: race, parm2: round, parm3: order, prizeitems });
  battle.start(player, { insid: row.number("关卡id"), left, data: { race, order } });
}

function sweep(player: Player, race: number, round: number, order: number): void {
  const { EC_NOTSUCC, EC_NOTIME, EC_NOBAG, EC_NOTTODAY } = stZZTQuerySweepRet;
  const refuse = (thecode: number) => refuseBy("16.65", { thecode });
  const row = findStage(player.world, race, round, order) ?? refuse(EC_NOTSUCC);
  // Any stage up to the last cleared one can be swept, and a tower without progress counts as 0,
  // which refuses its first stage.
  if (order > (kept.of(player).cleared[race] ?? 0)) refuse(EC_NOTSUCC);
  if (!isOpenToday(player.world, race)) refuse(EC_NOTTODAY);
  if (!challenges.use(player)) refuse(EC_NOTIME);
  const things = row.pairs("扫荡奖励");
  if (!player.fits(things)) refuse(EC_NOBAG);
  player.gain(things);
  // A sweep earns the same points as a victory on that stage, but leaves the progress as it is.
  addScore(player, row);
  player.did("factionTower", 1, { race });
  tell(player);
  player.send("16.65", { prizeitems: player.asItems(things) });
}

function buy(player: Player): void {
  const { EC_NOYB, EC_NOTIME } = stZZTQueryBuyTimeRet;
  const refuse = (thecode: number) => refuseBy("16.66", { thecode });
  challenges.buy(player, { soldOut: () => refuse(EC_NOTIME), tooDear: () => refuse(EC_NOYB) });
  tell(player);
  player.send("16.66", {});
}

const requests: { readonly [kind: number]: (player: Player, race: number, round: number, order: number) => void } = {
  [QT_UI]: tell,
  [QT_FIGHT]: challenge,
  [QT_SWEEP]: sweep,
  [QT_BUYTIME]: buy,
};

/** "701002,600;702112,12" */
const readPrize = (text: string) =>
  text.split(";").map(thing => {
    const [type, value] = thing.split(",").map(Number);
    return { type, value };
  });

/** The week is over: its best get their prizes, and everybody begins anew. */
function endWeek(world: World): void {
  const { rows } = world.tables.get("mydb_zhongzutapaihang_tbl");
  for (const [index, { role }] of ranking(world, RankKind.FACTION_TOWERS).entries()) {
    // The index starts at 0, so a row covers places up to its own number. With rows for 1 and 3,
    // the second place (index 1) skips the first row and gets the one for 3. This needs the rows
    // in ascending order, and once no row fits, none will for later places either.
    const prize = rows.find(row => row.number("名次") > index);
    if (!prize) break;
    const text = `恭喜你在上周的种族塔排行中获得第${index + 1}名，这是你的奖励。`;
    sendMail(world.player(role)!, { title: "种族塔排行奖励", text, things: readPrize(prize.text("奖励")) });
  }
  clearRanking(world, RankKind.FACTION_TOWERS);
}

/** Six towers, each open on two days a week, which ask for heroes of one faction. */
export const factionTowers = feature({
  enter: tell,
  midnight: tell,
  newDay(world) {
    const scored = week.of(world);
    // Comparing Mondays instead of asking whether today is one also closes a week whose Monday was
    // missed. Without any scores there is nothing to close.
    if (!scored.began || scored.began === monday()) return;
    scored.began = 0;
    endWeek(world);
  },
  "16.63"(player, { querytype, parm1, parm2, parm3 }) {
    // An unknown query type is ignored without an answer.
    requests[querytype]?.(player, parm1, parm2, parm3);
  },
});
