/*
 * Handles three ways to get a stone: merging several from the bag by a recipe, exchanging score
 * for one, and ordering one with two chosen skills. Merging feeds the exchange, since used up
 * stones bring the score that the exchange spends. Each handler makes its checks first and takes
 * payment before it adds the new stone, so a refused request costs nothing.
 */
import { readPairs } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { pbExchangeAmuletRet, pbMerageAmuletRetEC, stAmuletQueryChooseRet } from "#messages/codes";
import { answeredAs, feature, happens, refuse, refuseBy, WealthType } from "#server/feature";
import { chooseSkills } from "./rolls";
import { kindOf } from "./stoneBook";
import { addStones, findInBag, freeCells, makeStone, removeStones } from "./stones";

const { EC_SUCC, EC_NOAMULET, EC_REPEAT, EC_NORULE, EC_QUALITY, EC_NORES, EC_FAIL } = pbMerageAmuletRetEC;

/** The score that a used up stone brings, by quality. */
const scores = [5, 15, 40, 100, 250];
/** The stone that is made to order, and the panel to which the item for it leads. */
const CHOSEN_STONE = 800_033;
const CHOICE_PANEL = 57;
const percent = 10_000;

/** Stones are forged into better ones, changed for the score that this brings, and made to order. */
export const stoneForge = feature({
  "3.83": answeredAs("3.84", (player, { amulets }) => {
    const { world } = player;
    // The same id sent twice would count one stone as two towards the recipe: [5, 5] has a set of
    // size 1, less than 2, and is refused.
    if (new Set(amulets).size < amulets.length) refuse(EC_REPEAT);
    const used = amulets.map(id => findInBag(player, id) ?? refuse(EC_NOAMULET));
    const kinds = used.map(stone => kindOf(world, stone));
    // An empty request must stop here, because the next line reads the first kind.
    if (!kinds.length || kinds.some(({ isExp }) => isExp)) refuse(EC_NORULE);
    const [{ quality }] = kinds;
    if (kinds.some(kind => kind.quality !== quality)) refuse(EC_QUALITY);
    // A recipe must match both the shared quality and the exact number of stones; a surplus stone
    // means another recipe or none.
    const recipe =
      world.tables
        .get("mydb_fuwenhecheng_tbl")
        .rows.find(row => row.number("材料品质") === quality && row.number("材料数量") === used.length) ??
      refuse(EC_NORULE);
    if (player.level < recipe.number("需要等级")) refuse(EC_NORULE);
    const cost = recipe.pairs("消耗资源");
    // Payment comes before the stones are removed, so a player who can't afford the cost keeps
    // them.
    player.pay(cost, EC_NORES);
    removeStones(player, used);
    // The score is credited before the outcome is drawn, so a failed merge brings it too. Three
    // stones of quality 2 bring 40 * 3 = 120.
    player.wallet.add(WealthType.RUNE_SCORE, scores[quality] * used.length);
    // The table gives the chance in ten-thousandths: 2500 becomes 0.25. On failure the stones and
    // the cost stay spent, and the player gets the row's consolation items instead.
    if (!happens(recipe.number("成功率") / percent)) {
      player.rewardInPassing(readPairs(recipe.text("失败获得道具")));
      return EC_FAIL;
    }
    const made = recipe.number("成功获得符文");
    addStones(player, [makeStone(player, made)]);
    player.show([{ type: made, value: 1 }]);
    return EC_SUCC;
  }),

  "3.85": answeredAs("3.86", player => {
    const { tables } = player.world;
    if (freeCells(player) < 1) refuse(pbExchangeAmuletRet.EC_BAG);
    const score = tables.constant(constants.STONE_EXCHANGE_SCORE);
    // spend both checks and takes the score, so it has to follow the check for a free cell;
    // otherwise a full bag would cost the score.
    if (!player.wallet.spend(WealthType.RUNE_SCORE, score)) refuse(pbExchangeAmuletRet.EC_POINT);
    const stone = tables.constant(constants.EXCHANGED_STONE);
    addStones(player, [makeStone(player, stone)]);
    player.show([{ type: stone, value: 1 }]);
    return pbExchangeAmuletRet.EC_SUCC;
  }),

  "3.150"(player, { skill1, skill2 }) {
    const { EC_NOBAG, EC_NOSKILL, EC_SAMESKILL, EC_NOITEM, EC_CANTSKILL } = stAmuletQueryChooseRet;
    const refuseFor = (thecode: number) => refuseBy("3.151", { thecode });
    // chooseSkills names its reason in words because other callers answer with other codes; here
    // each reason becomes a code of this message.
    const codes = { count: EC_NOSKILL, same: EC_SAMESKILL, closed: EC_CANTSKILL };
    const skills = chooseSkills(player, [skill1, skill2], why => refuseFor(codes[why]));
    const rows = player.world.tables.get("mydb_item_base_tbl_utf8").rows;
    // The item to pay with is found by the panel it opens, not by a fixed id.
    const order = rows.find(row => row.number("是否弹出对应面板") === CHOICE_PANEL)?.number("物品编号") ?? 0;
    const price = [{ type: order, value: 1 }];
    if (!player.has(price)) refuseFor(EC_NOITEM);
    if (freeCells(player) < 1) refuseFor(EC_NOBAG);
    player.pay(price, EC_NOITEM);
    const newamulet = makeStone(player, CHOSEN_STONE, skills);
    addStones(player, [newamulet]);
    player.send("3.151", { thecode: stAmuletQueryChooseRet.EC_SUCC, newamulet });
  },
});
