import { constants } from "#client/gamePlay/rules/constants";
import { pbJianBaoExchangeRet, pbJianBaoOpenRet, pbJianBaoQuery, pbJianBaoUpRet } from "#messages/codes";
import { draw, feature, type Player, type Row, record, refuseBy, WealthType } from "#server/feature";
import { findRuns } from "./calendar";
import { activityKind } from "./kinds";
import { Part } from "./Part";

/** The family of the appraisal, and the kinds of its tabs. */
const FAMILY = 27;
const [BENCH, TASKS, SPENDING] = [59, 60, 61];
/** Lines count tenths of an ingot. */
const TENTHS = 10;

/** The ore on a player's bench, as a row of its table; 0 for none. It stays there until the next appraisal. */
const bench = record("ores", () => ({ ore: 0 }));

const tellOre = (player: Player): void => player.send("3.155", { kindex: bench.of(player).ore });

activityKind({ tabs: [[FAMILY, BENCH]], tell: ({ player }) => tellOre(player) });
activityKind({ tabs: [[FAMILY, TASKS]] });

/** Rewards for the ingots that are spent while it runs. */
activityKind<{ spent: number }>({
  tabs: [[FAMILY, SPENDING]],
  start: () => ({ spent: 0 }),
  counts({ kept }, deed) {
    if (deed.name !== "spent" || deed.thing !== WealthType.YB) return false;
    kept.spent += deed.count;
    return true;
  },
  progress: ({ kept }) => kept.spent * TENTHS,
  details: ({ kept }) => ({ dbindexvalue: kept.spent * TENTHS }),
});

/** Whether ores are appraised now; then there are tasks that bring some. */
export const oresRun = (player: Player): boolean => findRuns(player.world).some(({ row }) => row.type === FAMILY);

/** Whether a player can use the bench. */
const isOpen = (player: Player): boolean =>
  Part.all(player).some(({ run: { row }, isOpen }) => row.type === FAMILY && row.subType === BENCH && isOpen);

const oresOf = ({ world }: Player): readonly Row[] => world.tables.get("mydb_jianbaohang_tbl").rows;

/** What a cut brings to light. */
const cut = (player: Player): number => draw(oresOf(player), row => row.number("概率（权值）")).number("序号");

/** A raw ore is cut; the player takes what the ore is worth, or has it cut once more, which never makes it worse. */
export const ores = feature({
  "3.156"(player, { querytype }) {
    const { QT_EXCHANGE, QT_UP } = pbJianBaoQuery;
    if (querytype === QT_EXCHANGE) exchange(player);
    else if (querytype === QT_UP) cutAgain(player);
    else open(player);
  },
});

function open(player: Player): void {
  const { EC_SUCC, EC_NOOPEN, EC_NOITEM, EC_HAVE } = pbJianBaoOpenRet;
  const refuse = (thecode: number) => refuseBy("3.157", { thecode });
  const own = bench.of(player);
  if (!isOpen(player)) refuse(EC_NOOPEN);
  if (own.ore) refuse(EC_HAVE);
  if (!player.bag.take(player.world.tables.constant(constants.ORE), 1)) refuse(EC_NOITEM);
  own.ore = cut(player);
  player.send("3.157", { thecode: EC_SUCC });
  tellOre(player);
}

function cutAgain(player: Player): void {
  const { EC_SUCC, EC_NOOPEN, EC_NOSTONE, EC_NOYB, EC_UP } = pbJianBaoUpRet;
  const refuse = (thecode: number) => refuseBy("3.159", { thecode });
  const own = bench.of(player);
  if (!isOpen(player)) refuse(EC_NOOPEN);
  if (!own.ore) refuse(EC_NOSTONE);
  if (own.ore >= oresOf(player).length) refuse(EC_UP);
  if (!player.wallet.spend(WealthType.YB, player.world.tables.constant(constants.ORE_PRICE))) refuse(EC_NOYB);
  own.ore = Math.max(own.ore, cut(player));
  player.send("3.159", { thecode: EC_SUCC });
  tellOre(player);
}

function exchange(player: Player): void {
  const { EC_SUCC, EC_NOOPEN, EC_NOSTONE, EC_BAGFULL } = pbJianBaoExchangeRet;
  const refuse = (thecode: number) => refuseBy("3.158", { thecode });
  const own = bench.of(player);
  if (!isOpen(player)) refuse(EC_NOOPEN);
  const row = oresOf(player)[own.ore - 1] ?? refuse(EC_NOSTONE);
  const things = row.pairs("兑换奖励");
  if (!player.fits(things)) refuse(EC_BAGFULL);
  own.ore = 0;
  player.reward(things);
  tellOre(player);
  player.send("3.158", { thecode: EC_SUCC });
}
