import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { pbQueryChoukaRet as codes } from "#messages/codes";
import { feature, ok, refuse, refuseBy } from "#server/feature";
import { drawKind, type Prize } from "./draws/kinds";
import { fullCode } from "./items";

/** How often a random box holds one of its best things. */
const GREAT_CHANCE = 0.1;

/** Boxes whose content is chosen or drawn, and items that are made of several others. */
export const boxes = feature({
  /** The player says how many boxes go to which reward. */
  "3.39"(player, { dwBaseID, items }) {
    const box = player.world.tables.get("mydb_OptionsBox_tbl").find(dwBaseID) ?? refuse(3);
    const rewards = box.pairs("道具奖励");
    if (!items.length || items.some(({ itemid, itemcount }) => itemcount < 1 || !rewards[itemid])) refuse(3);
    const count = items.reduce((sum, { itemcount }) => sum + itemcount, 0);
    if (!player.bag.take(dwBaseID, count)) refuse(2);
    const content = items.map(({ itemid, itemcount }) => times(rewards[itemid], itemcount));
    // bags for one kind of thing tell that it is them
    player.reward(content, player.bag.fits(content) ? (fullCode(player, content) ?? 4) : 1);
    return ok;
  },

  "2.111"(player, { srcitem, exchangecount: count }) {
    const refuse = (thecode: number) => refuseBy("2.112", { thecode });
    const rows = player.world.tables.get("mydb_item_base_tbl_utf8");
    const [exchange] = (rows.find(srcitem) ?? refuse(2)).pairs("兑换目标");
    if (!exchange) refuse(1);
    const { type: target, value: need } = exchange;
    if (count < 1) refuse(10);
    if (count > (rows.find(target) ?? refuse(4)).number("最大叠加数量")) refuse(5);
    if (!player.bag.take(srcitem, need * count)) refuse(3);
    const made = [{ type: target, value: count }];
    if (!player.fits(made)) refuse(6);
    player.gain(made);
    player.send("2.112", { thecode: 0 });
  },
});

const times = ({ type, value }: Pair, count: number): Pair => ({ type, value: value * count });

/** Random boxes open with keys, so many at once; the best things in them are rare. */
drawKind({
  types: [101, 102],
  count({ row, request }) {
    return request.counttype >= 1 && request.counttype <= row.maxUse ? request.counttype : undefined;
  },
  pay(draw) {
    const { items } = draw.priceOf(draw.count);
    draw.player.pay([{ type: draw.row.boxID, value: draw.count }, ...(items ? [items] : [])], {
      code: codes.EC_ITEM,
      parm1: draw.type,
    });
  },
  prizes: ({ row }) => [...shareOut(row.rwdGreat, GREAT_CHANCE), ...shareOut(row.rwdRare, 1 - GREAT_CHANCE)],
});

const shareOut = (things: string, chance: number): Prize[] =>
  readPairs(things).map((thing, _, { length }) => ({ ...thing, weight: chance / length }));
