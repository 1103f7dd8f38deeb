import { bulletin, feature, type Player, record } from "#server/feature";
import { deliver } from "./mail";

declare global {
  interface Deeds {
    /** A pack of the daily selection was bought. */
    packBought: { pack: number };
  }
}

/** How often a player has bought each pack. */
const kept = record("dailySelection", (): Record<number, number> => ({}));

const FOR_EVER = -1;

const packs = bulletin("13.35", player => ({
  infos: Object.entries(kept.of(player)).map(([pack, itemcount]) => ({
    itemid: Number(pack),
    itemcount,
    endtime: FOR_EVER,
  })),
}));

export const ownsPack = (player: Player, pack: number): boolean => kept.of(player)[pack] > 0;

/** Packs that are picked out for players to buy them for money. */
export const dailySelection = feature({
  enter: packs.tell,
  paid(player, goods) {
    const rows = player.world.tables.get("mydb_meirijingxuan_tbl").rows;
    const row = rows.find(row => row.number("充值档位") === goods.number("编号|id"));
    if (!row) return;
    const pack = row.number("序号");
    const own = kept.of(player);
    own[pack] = (own[pack] ?? 0) + 1;
    const things = row.pairs("礼包奖励");
    deliver(player, { title: row.text("礼包名称"), text: "背包已满，你购买的礼包通过邮件送达。", things });
    packs.tellNews(player);
    player.did("packBought", 1, { pack });
  },
});
