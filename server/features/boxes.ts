import type { Pair } from "#client/game/resource/format/lists";
import { answeredAs, feature, happens, ok, pick, type Row, refuse, refuseBy } from "#server/feature";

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
    // the hero bag has a code of its own
    if (player.bag.fits(content) && !player.fits(content)) refuse(4);
    player.gain(content, 1);
    player.show(content);
    return ok;
  },

  /** Random boxes open with keys. */
  "3.62": answeredAs("3.63", (player, { choukatype, counttype: count }) => {
    const draws = player.world.tables.get("mydb_lotterycontrol_tbl").rows;
    const draw = draws.find(row => row.number("召唤类型") === choukatype) ?? refuse(11);
    if (count < 1 || count > draw.number("最大批量次数")) refuse(9);
    const price = [{ type: draw.number("对应宝箱id"), value: 1 }, ...draw.pairs("道具消耗")];
    if (!price.every(({ type, value }) => player.bag.take(type, value * count))) refuse(10);
    const content = Array.from({ length: count }, () => lookInside(draw));
    player.gain(content, 2);
    player.show(content);
    return { code: ok, parm1: choukatype };
  }),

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

const lookInside = (draw: Row): Pair =>
  pick(draw.pairs(happens(GREAT_CHANCE) ? "宝箱极品奖励预览" : "宝箱稀有奖励预览"));
