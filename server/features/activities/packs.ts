import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { type ActivityPack, activityPack } from "#client/gamePlay/rules/activityTables";
import { pbQueryLuaOAFreePackRet as codes } from "#messages/codes";
import { feature, ok, type Player, record, refuse, today } from "#server/feature";
import { deliver } from "../mail";
import { kept as role } from "../role";
import { Part } from "./Part";

/** From this id on packs are free. */
const FREE = 10_000_000;

interface Purchases {
  /** The day on which the activity began, or the day itself for packs that can be bought every day anew. */
  since: number;
  times: number;
}

const purchases = record("activityPacks", (): Record<number, Purchases> => ({}));

/** A pack of an activity that runs. */
interface Offer {
  pack: ActivityPack;
  part: Part;
}

function offersTo(player: Player, parts = Part.all(player)): Offer[] {
  const packs = player.world.tables.get("mydb_rmblibao_tbl").rows.map(row => row.as(activityPack));
  return packs.flatMap(pack => {
    const activities = pack.mainIDs.split("|").map(Number);
    const part = parts.find(({ run }) => activities.includes(run.row.mainID));
    return part ? [{ pack, part }] : [];
  });
}

/** How often a player has bought a pack; what he bought in an earlier round or day doesn't count. */
function purchasesOf(player: Player, { pack, part }: Offer): Purchases {
  const all = purchases.of(player);
  const since = pack.reset ? today() : part.run.begin;
  if (all[pack.id]?.since !== since) all[pack.id] = { since, times: 0 };
  return all[pack.id];
}

const shown = (player: Player, offer: Offer): netData.Body<netData.pbLuaOARechargePack> => ({
  rechargeindex: offer.pack.id,
  boughttimes: purchasesOf(player, offer).times,
  actversion: offer.part.run.row.verNo,
});

/** Tells a player how often he has bought what is on offer. */
export function tellPacks(player: Player, parts: readonly Part[]): void {
  player.send("28.14", { infos: offersTo(player, [...parts]).map(offer => shown(player, offer)) });
}

/** Gives what was paid for. */
export const giveBought = (player: Player, title: string, things: readonly Pair[]): void =>
  deliver(player, { title, text: "背包已满，你购买的礼包通过邮件送达。", things });

function give(player: Player, { name, rwd }: ActivityPack, offer?: Offer): void {
  giveBought(player, name, readPairs(rwd));
  if (!offer) return;
  purchasesOf(player, offer).times++;
  player.send("28.15", { packinfo: shown(player, offer) });
}

/** The packs of activities, which players buy for money or get for nothing. */
export const packs = feature({
  paid(player, goods) {
    const id = goods.number("编号|id");
    const pack = player.world.tables.get("mydb_rmblibao_tbl").find(id)?.as(activityPack);
    // whoever has paid gets it, also when the activity ended meanwhile
    if (pack)
      give(
        player,
        pack,
        offersTo(player).find(offer => offer.pack.id === id),
      );
  },

  "28.16"(player, { recharindex }) {
    if (recharindex < FREE) refuse(codes.EC_NOFREE);
    const rows = player.world.tables.get("mydb_rmblibao_tbl");
    if (!rows.find(recharindex)) refuse(codes.EC_NOPACK);
    const offer = offersTo(player).find(({ pack }) => pack.id === recharindex);
    if (!offer) return codes.EC_NOOPEN;
    const { pack } = offer;
    if (pack.vip > role.of(player).vipLevel) refuse(codes.EC_VIP);
    if (purchasesOf(player, offer).times >= pack.limitCnt) refuse(codes.EC_NOTIMES);
    if (!player.fits(readPairs(pack.rwd))) refuse(codes.EC_BAG);
    give(player, pack, offer);
    return ok;
  },
});
