import type { Pair } from "#client/game/resource/format/lists";
import { feature, ok, type Player, type Row, refuse, refuseBy } from "#server/feature";
import { addUp } from "#server/world/Items";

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
    player.gain(content, 1);
    show(player, content);
    return ok;
  },

  /** Random boxes open with keys. Like every draw they are answered as "3.63". */
  "3.62"(player, { choukatype, counttype: count }) {
    const refuse = (code: number) => refuseBy("2.6", { maincmd: 3, subcmd: 63, code });
    const draws = player.world.tables.get("mydb_lotterycontrol_tbl").rows;
    const draw = draws.find(row => row.number("召唤类型") === choukatype) ?? refuse(11);
    if (count < 1 || count > draw.number("最大批量次数")) refuse(9);
    const price = [{ type: draw.number("对应宝箱id"), value: 1 }, ...draw.pairs("道具消耗")];
    if (!price.every(({ type, value }) => player.bag.take(type, value * count))) refuse(10);
    const content = Array.from({ length: count }, () => lookInside(draw));
    if (!fits(player, content)) refuse(2);
    player.gain(content);
    show(player, content);
    player.sendResult("3.63", { code: 0, parm1: choukatype });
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
    if (!fits(player, made)) refuse(6);
    player.gain(made);
    player.send("2.112", { thecode: 0 });
  },
});

const times = ({ type, value }: Pair, count: number): Pair => ({ type, value: value * count });

function lookInside(draw: Row): Pair {
  const content = draw.pairs(Math.random() < GREAT_CHANCE ? "宝箱极品奖励预览" : "宝箱稀有奖励预览");
  return content[Math.floor(Math.random() * content.length)];
}

/** Currencies need no room. */
const fits = ({ bag, world }: Player, things: readonly Pair[]): boolean =>
  bag.fits(things.filter(({ type }) => !world.wealthOf(type)));

/** The client shows what came out. */
const show = (player: Player, content: readonly Pair[]): void =>
  player.send("28.43", { infos: addUp(content).map(({ type, value }) => ({ itemid: type, itemcount: value })) });
