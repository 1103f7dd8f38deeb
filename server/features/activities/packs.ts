import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { type ActivityPack, activityPack, activityRow } from "#client/gamePlay/rules/activityTables";
import { readPicks } from "#client/gamePlay/rules/packChoice";
import { pbQueryLuaOAFreePackRet as codes } from "#messages/codes";
import { feature, ok, type Player, record, refuse, sells, today, type World } from "#server/feature";
import { kindOf } from "./kinds";
import { Part } from "./Part";

/** From this id on packs are free. */
const FREE = 10_000_000;

interface Purchases {
  /** The day on which the activity began, or the day itself for packs that can be bought every day anew. */
  since: number;
  times: number;
}

const purchases = record("activityPacks", (): Record<number, Purchases> => ({}));

/** A pack that is sold since some day, mostly by an activity that runs. */
interface Offer {
  pack: ActivityPack;
  since: number;
  part?: Part;
}

/** Packs that are sold to a player outside of activities, and the day on which that began. */
type Shelf = (player: Player) => { packs: readonly number[]; since: number } | undefined;

const shelves: Shelf[] = [];

/** Sells packs that belong to no activity. */
export const offerPacks = (shelf: Shelf): void => void shelves.push(shelf);

function offersTo(player: Player, parts = Part.all(player)): Offer[] {
  const others = shelves.flatMap(shelf => shelf(player) ?? []);
  return player.world.tables
    .get("mydb_rmblibao_tbl")
    .as(activityPack)
    .flatMap((pack): Offer[] => {
      const activities = pack.mainIDs.split("|").map(Number);
      const part = parts.find(({ run }) => activities.includes(run.row.mainID));
      if (part) return [{ pack, since: part.run.begin, part }];
      const other = others.find(({ packs }) => packs.includes(pack.id));
      return other ? [{ pack, since: other.since }] : [];
    });
}

/** How often a player has bought a pack; what he bought in an earlier round or day doesn't count. */
function purchasesOf(player: Player, { pack, since: begin }: Offer): Purchases {
  const all = purchases.of(player);
  const since = pack.reset ? today() : begin;
  if (all[pack.id]?.since !== since) all[pack.id] = { since, times: 0 };
  return all[pack.id];
}

const shown = (player: Player, offer: Offer): netData.Body<netData.pbLuaOARechargePack> => ({
  rechargeindex: offer.pack.id,
  boughttimes: purchasesOf(player, offer).times,
  actversion: offer.part?.run.row.verNo,
});

/** Tells a player how often he has bought what is on offer. */
export function tellPacks(player: Player, parts: readonly Part[]): void {
  player.send("28.14", { infos: offersTo(player, [...parts]).map(offer => shown(player, offer)) });
}

const offerOf = (player: Player, id: number): Offer | undefined => offersTo(player).find(({ pack }) => pack.id === id);

/** Why a player can't have a pack now. */
function obstacleTo(player: Player, offer?: Offer): number | undefined {
  if (!offer) return codes.EC_NOOPEN;
  const { pack, part } = offer;
  if (part?.kind.packs?.isOpen?.(part, pack.id) === false) return codes.EC_NOOPEN;
  if (pack.vip > player.vipLevel) return codes.EC_VIP;
  return purchasesOf(player, offer).times < pack.limitCnt ? undefined : codes.EC_NOTIMES;
}

/** Whether an activity has a pack that costs him nothing. */
export const hasFreePack = (part: Part): boolean =>
  offersTo(part.player, [part]).some(offer => offer.part && offer.pack.id >= FREE && !obstacleTo(part.player, offer));

function count(player: Player, offer: Offer): void {
  purchasesOf(player, offer).times++;
  player.send("28.15", { packinfo: shown(player, offer) });
  offer.part?.kind.packs?.sold?.(offer.part, offer.pack.id);
}

function isCard({ tables }: World, { mainID }: ActivityPack): boolean {
  const row = tables.get("mydb_huodongzhu_tbl_utf8").find(mainID)?.as(activityRow);
  return Boolean(row && kindOf(row)?.packs?.isCard);
}

/** Some platforms put more before it. */
const picksIn = (choice: string): number => Number(choice.split("|").at(-1));

/** What is in a pack, with what was chosen for it; nothing while a choice is missing. */
function thingsOf(pack: ActivityPack, picks: number): Pair[] | undefined {
  const chosen = readPicks(pack, picks);
  return chosen && [...readPairs(pack.rwd), ...chosen];
}

/** The packs of activities, which players buy for money or get for nothing. */
export const packs = feature({
  shop: sells({
    table: "mydb_rmblibao_tbl",
    goods: "充值编号",
    things: (_, row, choice) => thingsOf(row.as(activityPack), picksIn(choice)) ?? [],
    name: "礼包名称",
    isSpare(player, row) {
      const pack = row.as(activityPack);
      return isCard(player.world, pack) && obstacleTo(player, offerOf(player, pack.id)) !== undefined;
    },
    isOpen(player, row, choice) {
      const pack = row.as(activityPack);
      return !obstacleTo(player, offerOf(player, pack.id)) && thingsOf(pack, picksIn(choice)) !== undefined;
    },
    sold(player, row) {
      const offer = offerOf(player, row.as(activityPack).id);
      if (offer) count(player, offer);
    },
  }),

  "28.16"(player, { recharindex, chooseval }) {
    if (recharindex < FREE) refuse(codes.EC_NOFREE);
    const rows = player.world.tables.get("mydb_rmblibao_tbl");
    if (!rows.find(recharindex)) refuse(codes.EC_NOPACK);
    const offer = offerOf(player, recharindex);
    const obstacle = obstacleTo(player, offer);
    if (!offer || obstacle) refuse(obstacle!);
    player.reward(thingsOf(offer.pack, chooseval) ?? refuse(codes.EC_NOPACK), codes.EC_BAG);
    count(player, offer);
    return ok;
  },
});
