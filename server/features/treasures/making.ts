/*
 * Answers a request to make items by recipe. The checks run from cheapest to most specific and
 * each has its own code. Only then are the materials taken, the product given and the answer sent
 * with the type and total.
 */
import { multiply } from "#client/game/resource/format/lists";
import { functions } from "#client/gamePlay/rules/functions";
import { stItemSynthesiseReturn } from "#messages/codes";
import { answeredAs, feature, refuse } from "#server/feature";
import { isOpen } from "../functions";

const { EC_SUCC, EC_FUNC, EC_TARGET, EC_ITEM_NUMBER, EC_PACKAGE, EC_ETC, EC_LIMIT } = stItemSynthesiseReturn;
const most = 99;

/** Treasures are made by recipe. */
export const making = feature({
  "3.34": answeredAs("3.35", (player, { synthesiseid, syncount }) => {
    if (!isOpen(player, functions.JEWEL)) refuse(EC_FUNC);
    const recipe = player.world.tables.get("mydb_hecheng_tbl").find(synthesiseid) ?? refuse(EC_TARGET);
    if (recipe.number("面板类型") !== 0) refuse(EC_TARGET);
    // Written as a negated range so that NaN, which fails both comparisons, is refused too.
    if (!(syncount >= 1 && syncount <= most)) refuse(EC_ETC);
    if (player.level < recipe.number("合成等级")) refuse(EC_LIMIT);
    player.pay(multiply(recipe.pairs("消耗材料"), syncount), EC_ITEM_NUMBER);
    // A recipe that yields 2, made 3 times, gives one pair with value 6.
    const made = { type: recipe.number("获得物品ID"), value: recipe.number("获得物品数量") * syncount };
    player.gain([made], EC_PACKAGE);
    player.did("exoticUp", syncount);
    return { code: EC_SUCC, parm1: made.type, parm2: made.value };
  }),
});
