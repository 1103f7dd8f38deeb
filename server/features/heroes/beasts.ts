/*
 * Keeps one beast per camp for each player and turns its level, worships and rank into attributes
 * for the heroes of that camp. A request either worships, which fills the present level and then
 * moves to the next, or raises the rank, which needs a high enough level and uses up heroes. Both
 * change the beast in place; the handler then has the heroes of the camp reckoned anew and answers
 * from the same object.
 */
import { camps } from "#client/gamePlay/rules/camps";
import { beastAttributes, beastRow } from "#client/gamePlay/rules/companions";
import { beastLevel, beastRank } from "#client/gamePlay/rules/companionTables";
import { functions } from "#client/gamePlay/rules/functions";
import { emSaintMonsterRet, pbSaintMonsterOpt } from "#messages/codes";
import { feature, type Player, record, refuse } from "#server/feature";
import { offerCommand, readNumber } from "../developers";
import { isOpen } from "../functions";
import { accept, type Mistake } from "./costs";
import { refuseFull, useUp } from "./returns";

const { EC_FUNC, EC_CAMP, EC_MAX, EC_ITEM, EC_RES, EC_LEV_SUCC, EC_RANK_SUCC, EC_LEV, EC_CARD } = emSaintMonsterRet;
const { EC_REPEAT, EC_CANT, EC_CARDITEM, EC_CONDITION, EC_FULL, EC_AMULETFULL, EC_FATEFULL } = emSaintMonsterRet;

/** What can be wrong with the heroes who are given; all others are busy. */
const mistakes: Readonly<Partial<Record<Mistake, number>>> = {
  unknown: EC_CARD,
  repeated: EC_REPEAT,
  noCard: EC_CARDITEM,
  wrong: EC_CONDITION,
  tooMany: EC_CONDITION,
  tooFew: EC_CONDITION,
};
/**
 * The answer to mistakes that the table above doesn't list is EC_CANT.
 */
const stop = (mistake: Mistake): never => refuse(mistakes[mistake] ?? EC_CANT);
const stopFull = refuseFull({ bag: EC_FULL, fates: EC_FATEFULL, stones: EC_AMULETFULL });

/** A sacred beast: its level, the worships in it, and its rank. */
interface Beast {
  level: number;
  worships: number;
  rank: number;
}

/**
 * The place in the list is the number of the camp; lookups and messages rely on this order.
 */
const kept = record("beasts", () => ({
  byCamp: Array.from({ length: camps.NUM }, (): Beast => ({ level: 0, worships: 0, rank: 0 })),
}));

const levelRow = (player: Player, camp: number, level: number) =>
  player.world.tables.get("mydb_shengshou_tbl").find(beastRow(camp, level));
const rankRow = (player: Player, camp: number, rank: number) =>
  player.world.tables.get("mydb_shengshoushengjie_tbl").find(beastRow(camp, rank));

const show = (player: Player): netData.Body<netData.pbSaintMonsterCellInfo>[] =>
  kept.seenOf(player).byCamp.map(({ level, worships, rank }, camptype) => ({
    camptype,
    curlevel: level,
    curexp: worships,
    currank: rank,
  }));

/** Each camp has a beast that players worship. It makes all heroes of its camp stronger. */
export const beasts = feature({
  // the client reckons with them as soon as it knows the heroes
  order: 4,
  enter: player => player.send("14.2", { infos: show(player) }),
  shows: player => ({ saintmonsterinfo: show(player) }),
  heroes: {
    attributes(player, hero) {
      const { camp } = player.heroes.formOf(hero);
      const { level, worships, rank } = kept.seenOf(player).byCamp[camp];
      const row = levelRow(player, camp, level)?.as(beastLevel);
      // Without a row for the level the beast gives nothing, whereas a missing row for the rank is
      // passed on as undefined.
      return row ? beastAttributes(row, rankRow(player, camp, rank)?.as(beastRank), worships) : [];
    },
  },

  "14.1"(player, request) {
    const { opttype, camptype: camp } = request;
    if (!isOpen(player, functions.SACRED_ANI)) refuse(EC_FUNC);
    // A camp outside the list has no beast and is refused before anything is paid.
    const beast = kept.of(player).byCamp[camp] ?? refuse(EC_CAMP);
    if (opttype === pbSaintMonsterOpt.ET_WORSHIP) worship(player, camp, beast, request.costitemid);
    else raise(player, camp, beast, request);
    player.heroes.changeAll(camp);
    return {
      code: opttype === pbSaintMonsterOpt.ET_WORSHIP ? EC_LEV_SUCC : EC_RANK_SUCC,
      parm1: opttype,
      parm2: camp,
      parm3: beast.level,
      parm4: beast.worships,
      parm5: beast.rank,
    };
  },
});

/** A full level becomes the next one; only the last stays full. */
function worship(player: Player, camp: number, beast: Beast, chosen: number): void {
  const row = levelRow(player, camp, beast.level)!.as(beastLevel);
  // Only the last level can be found full, because worship empties a full one as soon as there is
  // a next.
  if (beast.worships >= row.reqTime) refuse(EC_MAX);
  const [item, count] = row.reqTool;
  // An item of 0 in the row leaves the choice to the player, but only among the items that the
  // beasts ask for at level 0. A fixed item makes the chosen one irrelevant.
  if (!item && !offeringsOf(player).includes(chosen)) refuse(EC_ITEM);
  player.pay([{ type: item || chosen, value: count }], EC_ITEM);
  const [type, value] = row.reqRes;
  player.pay([{ type, value }], EC_RES);
  beast.worships++;
  // If a level takes 10 worships, the tenth brings the next level with 0 worships. Where no next
  // level exists the count stays at 10, and the next request is refused with EC_MAX.
  if (beast.worships < row.reqTime || !levelRow(player, camp, beast.level + 1)) return;
  beast.level++;
  beast.worships = 0;
}

/** The items of all beasts that take one of their own: the beast of chaos takes any of them. */
const offeringsOf = (player: Player): number[] =>
  kept.of(player).byCamp.flatMap((_, camp) => levelRow(player, camp, 0)?.as(beastLevel).reqTool[0] || []);

function raise(player: Player, camp: number, beast: Beast, request: netData.pbSaintMonsterOpt): void {
  // The demands stand in the row of the rank to be reached, unlike in worship, which pays by the
  // row of the present level.
  const next = rankRow(player, camp, beast.rank + 1) ?? refuse(EC_MAX);
  const { reqLev, reqTool, reqCard } = next.as(beastRank);
  if (beast.level < reqLev) refuse(EC_LEV);
  const { costcardonlyids: others, costcarditems } = request;
  // Each entry must ask for at least one card and no more than the rank needs. This comes before
  // the next line, which makes an array of that length.
  if (costcarditems.some(({ itemcount }) => itemcount < 1 || itemcount > reqCard[2])) refuse(EC_CONDITION);
  // Entries become single cards: item 7 with a count of 3 turns into 7, 7, 7.
  const cards = costcarditems.flatMap(({ itemid, itemcount }) => Array<number>(itemcount).fill(itemid));
  const heroes = accept(player, { named: [], others, cards }, { named: "0", others: next.text("消耗卡牌") }, stop);
  player.pay([{ type: reqTool[0], value: reqTool[1] }], EC_ITEM);
  beast.rank++;
  useUp(player, heroes, stopFull);
}

offerCommand(124, "圣兽等级", "输入目标等级，全部圣兽一起升级", (player, input) => {
  // Levels start at 0 and every camp is taken to have equally many rows. With 5 camps, 505 rows
  // would give 505 / 5 - 1 = 100 as the highest level.
  const level = readNumber(input, 0, player.world.tables.get("mydb_shengshou_tbl").rows.length / camps.NUM - 1);
  // The worships start over, since they count within a level; the rank stays as it was.
  for (const beast of kept.of(player).byCamp) Object.assign(beast, { level, worships: 0 });
  player.heroes.changeAll();
  player.send("14.2", { infos: show(player) });
});
