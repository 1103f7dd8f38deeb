import { addUp, multiply, type Pair } from "#client/game/resource/format/lists";
import { inSeconds } from "#client/game/resource/format/times";
import {
  asItem,
  feature,
  type Item,
  ok,
  type Player,
  type Result,
  type Row,
  refuse,
  refuseBy,
  seconds,
} from "#server/feature";
import { fragments } from "./bag";
import { giveFrame } from "./looks/frames";
import { giveTitle } from "./looks/titles";

const itemTable = "mydb_item_base_tbl_utf8";
const lookTable = "mydb_server_lookItems";

/** What players do with their things: they use them, sell them, and make heroes of fragments. */
export const items = feature({
  "2.21": (player, { i64id }) => useItem(player, i64id, 1),
  "3.26": (player, { nItemID, nItemNum }) => useItem(player, nItemID, nItemNum),

  "3.105"(player, { itemOnlyIds }) {
    const prices: Pair[] = [];
    for (const id of itemOnlyIds) {
      const item = player.bag.find(id) ?? refuse(1);
      if (item.gemstoneID) refuse(3);
      const price = player.world.tables.get(itemTable).find(item.dwBaseID)!.pairs("卖出价格");
      if (!price.length) refuse(4);
      prices.push(...price);
      // the client takes out by itself what the result lists
      player.bag.remove(item, item.dwCount, false);
    }
    player.gain(addUp(prices));
    return { code: ok, deleteitems: itemOnlyIds };
  },

  "3.43"(player, { pieceid, count }) {
    const refuse = (thecode: number) => refuseBy("3.44", { thecode });
    const { tables } = player.world;
    const owned = fragments.of(player);
    const row = tables.get("mydb_suipian_tbl").find(pieceid) ?? refuse(1);
    const heroes = multiply(row.pairs("获得道具"), count);
    const price = row.number("消耗数量") * count;
    if (!heroes.length) refuse(2);
    if (price <= 0 || price > (owned[pieceid] ?? 0)) refuse(3);
    owned[pieceid] -= price;
    player.send("3.42", { pieceid, finalcount: owned[pieceid] });
    if (!player.heroes.fits(heroes.reduce((sum, { value }) => sum + value, 0))) refuse(4);
    for (const { type, value } of heroes) for (let i = 0; i < value; i++) player.heroes.add(type);
    player.send("3.44", { thecode: 0, heros: heroes.map(asItem) });
  },
});

/** Uses up some of a stack, and gives and shows what the table has for it. */
function useItem(player: Player, id: number, count: number): Result | void {
  const item = player.bag.find(id) ?? refuse(1);
  const { tables } = player.world;
  const look = tables.get(lookTable).find(item.dwBaseID);
  if (look) return unlockLook(player, item, look);
  const gains = multiply(
    tables.get("mydb_server_itemGains").find(item.dwBaseID)?.pairs("获得道具") ?? refuse(2),
    count,
  );
  if (player.level < tables.get(itemTable).find(item.dwBaseID)!.number("等级需求")) refuse(3);
  if (count > item.dwCount) refuse(4);
  player.bag.remove(item, count);
  player.gain(gains, fullCode(player, gains) ?? 5);
  player.show(gains);
}

/** The code of the bag that has no room for its part of these things, if it has one of its own. */
export function fullCode(player: Player, gains: readonly Pair[]): number | undefined {
  const keepers = player.bag.fits(gains) ? gains.map(({ type }) => player.world.keeperOf(type)) : [];
  return keepers.find(keeper => keeper?.full)?.full;
}

/** Uses up an item that brings a title or a portrait's frame. */
function unlockLook(player: Player, item: Item, look: Row): Result {
  const [title, frame, days] = ["称号ID", "头像框ID", "天数"].map(heading => look.number(heading));
  const isNew = title
    ? giveTitle(player, title, days ? seconds() + days * inSeconds.day : undefined)
    : giveFrame(player, frame, days);
  if (!isNew) refuse(6);
  player.bag.remove(item, 1);
  return ok;
}
