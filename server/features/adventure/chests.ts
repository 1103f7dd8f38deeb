/*
 * Gives out one-time rewards for cleared stages: chests, newcomers' gifts and advert chests. Each
 * way checks everything first, then notes the reward as taken, pays it and sends the new progress.
 * Chests and gifts share take() and answer with "7.15", while advert chests answer with "2.121"
 * and codes of their own.
 */
import { pbAdventureOptRet, pbQueryAdventureOpt, pbWeChatQueryStepPrizeRet } from "#messages/codes";
import { type Player, type Row, refuseBy } from "#server/feature";
import { progress, tellProgress } from "./progress";

const { AOT_STEPPRIZE, AOT_NEWPLAYERPRIZE } = pbQueryAdventureOpt;
const { EC_SUCC, EC_PACK, EC_VALUE, EC_GOT, EC_ETC } = pbAdventureOptRet;

const canTake = (player: Player, row: Row): boolean => progress.of(player).cleared >= row.number("需求关卡数");

/** The chests that stand along the way, each for so many stages. */
export function takeChest(player: Player, id: number): void {
  take(player, AOT_STEPPRIZE, player.world.tables.get("mydb_maoxianjieduanjiangli_tbl").find(id), "chests");
}

/** The gifts for newcomers come one after the other. */
export function takeGift(player: Player, id: number): void {
  const { rows } = player.world.tables.get("mydb_maoxianxinshoujiangli_tbl");
  // The number of gifts taken is the index of the next one, which relies on rows being in
  // ascending order. After the last gift there is none.
  const next = rows[progress.of(player).gifts.length];
  const row = rows.find(row => row.number("序号") === id);
  // Only later gifts are refused here; earlier ones go on to take(), which finds them taken.
  if (row && next && row.number("序号") > next.number("序号")) refuse(AOT_NEWPLAYERPRIZE, EC_VALUE);
  take(player, AOT_NEWPLAYERPRIZE, row, "gifts");
}

const refuse = (opttype: number, thecode: number): never => refuseBy("7.15", { thecode, opttype });

function take(player: Player, opttype: number, row: Row | undefined, list: "chests" | "gifts"): void {
  const taken = progress.of(player)[list];
  // An unknown id ends here, so row is present in all that follows.
  const id = row?.number("序号") ?? refuse(opttype, EC_ETC);
  if (taken.includes(id)) refuse(opttype, EC_GOT);
  if (!canTake(player, row!)) refuse(opttype, EC_VALUE);
  const things = row!.pairs("奖励");
  if (!player.fits(things)) refuse(opttype, EC_PACK);
  taken.push(id);
  if (list === "chests") player.rewardInPassing(things);
  else player.reward(things);
  player.send("7.15", { thecode: EC_SUCC, opttype });
  tellProgress(player);
}

/** The chests for those who watch adverts come one after the other too. */
export function takeAdvertChest(player: Player, id: number): void {
  const codes = pbWeChatQueryStepPrizeRet;
  const refuse = (thecode: number): never => refuseBy("2.121", { thecode });
  const kept = progress.of(player);
  const row = player.world.tables.get("mydb_maoxianguanggaojiangli_tbl").find(id) ?? refuse(codes.EC_NODATA);
  // One number is enough as memory because nothing can be skipped: with 2 taken, 1 and 2 are
  // refused as taken, 3 may follow, and 4 has to wait.
  if (id <= kept.advertChest) refuse(codes.EC_GOTED);
  if (id > kept.advertChest + 1) refuse(codes.EC_NOPRE);
  if (!canTake(player, row)) refuse(codes.EC_NOCON);
  const things = row.pairs("奖励");
  if (!player.fits(things)) refuse(codes.EC_NOBAG);
  kept.advertChest = id;
  player.rewardInPassing(things);
  tellProgress(player);
  player.send("2.121", { thecode: codes.EC_SUCC });
}
