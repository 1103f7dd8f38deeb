/*
 * Lets a player activate formation arrays and raise the one level that they share. The record
 * holds this level, the experience towards the next one and the types that are active. Level 0
 * means that nothing was activated yet; the first activation sets it to 1, and raising is refused
 * before that. Each request ends in raise or activate, and the answer is read from the record
 * afterwards. The line-ups are told again only when the level changes.
 */
import { readInts } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { pbZhenFaQuery, pbZhenFaQueryRet } from "#messages/codes";
import { feature, HeroBook, type Player, type Row, refuseBy } from "#server/feature";
import { isClaimed } from "../achievements";
import { isOpen } from "../functions";
import { accept, type Payment } from "./costs";
import { arrays, tellLineUps } from "./formations";
import { refuseFull, useUp } from "./returns";

declare global {
  interface Deeds {
    /** The formation arrays were raised by so many steps. */
    formationUp: object;
  }
}

const { EC_SUCC, EC_ACTED, EC_ERRORPARM, EC_ERRORCARD, EC_MAXLEV, EC_NOITEM, EC_TASKERR } = pbZhenFaQueryRet;
const { EC_NOBAG, EC_NOFATE, EC_NOAMULET, EC_TARGETERR, EC_NOZHENFA, EC_NORES, EC_NOFUNC } = pbZhenFaQueryRet;

/** Formation arrays: they are activated one by one, and share a level. */
export const formationArrays = feature({
  order: 8,
  enter: tellArrays,
  shows(player) {
    const { level: zhenfalev, active: actedzhenfa } = arrays.of(player);
    return { zhenfalev, actedzhenfa };
  },

  "2.81"(player, { querytype, parm1, Parm1OnlyId: named, Parm2OnlyId: others, Parm2Item: cards }) {
    const refuse = (thecode: number) => refuseBy("2.82", { thecode, querytype, parm1 });
    if (!isOpen(player, functions.ZHENFA)) refuse(EC_NOFUNC);
    // The meaning of parm1 depends on the query: for a raise, 1 chooses the special item and
    // anything else the ordinary price; for an activation it is the type of the array.
    if (querytype === pbZhenFaQuery.QT_UP) raise(player, parm1 === 1, refuse);
    else activate(player, parm1, { named, others, cards }, refuse);
    const { level, exp } = arrays.of(player);
    player.send("2.82", { thecode: EC_SUCC, querytype, parm1, parm2: exp, parm3: level });
    if (querytype === pbZhenFaQuery.QT_ACT) tellArrays(player);
    else player.did("formationUp");
  },
});

/**
 * The return type never lets a refusal stand after ?? and tells the compiler that nothing follows
 * it.
 */
type Refuse = (code: number) => never;

function activate(player: Player, type: number, payment: Payment, refuse: Refuse): void {
  const kept = arrays.of(player);
  const row = findArray(player, type) ?? refuse(EC_ERRORPARM);
  if (!row.number("允许激活")) refuse(EC_ERRORPARM);
  if (kept.active.includes(type)) refuse(EC_ACTED);
  // An array without tasks passes, since every holds for an empty list.
  if (!tasksOf(row).every(task => isClaimed(player, task))) refuse(EC_TASKERR);
  const named = row.text("激活消耗指定卡牌");
  // The text "0" stands for no demand. A row that names a hero ignores its column for other
  // heroes, and the code of the refusal follows the same choice.
  const others = named === "0" ? row.text("激活消耗卡牌") : "0";
  const heroes = accept(player, payment, { named, others }, () => refuse(named === "0" ? EC_ERRORCARD : EC_TARGETERR));
  payItems(player, row, "激活消耗道具", refuse);
  useUp(player, heroes, refuseFull({ bag: EC_NOBAG, fates: EC_NOFATE, stones: EC_NOAMULET }, refuse));
  kept.active.push(type);
  if (!kept.level) {
    kept.level = 1;
    player.atEnd(tellLineUps);
  }
}

/** One step: by the special item, or by items and a currency. Experience beyond a level counts for the next. */
function raise(player: Player, byScroll: boolean, refuse: Refuse): void {
  const { tables } = player.world;
  const kept = arrays.of(player);
  if (!kept.active.length) refuse(EC_NOZHENFA);
  const levels = tables.get("mydb_zhenfashengji_tbl");
  // The last level is the one without a row after it, so the table alone sets the limit.
  if (!levels.find(kept.level + 1)) refuse(EC_MAXLEV);
  // The price and the experience gained come from the row of the present level, not of the next.
  const row = levels.find(kept.level)!;
  if (byScroll) {
    const book = HeroBook.of(tables);
    if (!player.bag.take(book.constant(constants.ARRAY_SCROLL), 1)) refuse(EC_NOITEM);
    kept.exp += book.constant(constants.ARRAY_SCROLL_EXPERIENCE);
  } else {
    payItems(player, row, "消耗道具", refuse);
    const price = row.pairs("消耗资源").slice(0, 1);
    if (!player.has(price)) refuse(EC_NORES);
    player.pay(price, EC_NORES);
    kept.exp += row.number("单次获得经验");
  }
  const before = kept.level;
  // One step can bring several levels. If level 1 needs 100 and level 2 needs 150, 270 experience
  // at level 1 leaves 170 at level 2 and then 20 at level 3.
  while (levels.find(kept.level + 1)) {
    const needed = levels.find(kept.level)!.number("升级所需经验");
    if (kept.exp < needed) break;
    kept.exp -= needed;
    kept.level++;
  }
  // At the last level there is nothing left to grow towards, so the rest is dropped.
  if (!levels.find(kept.level + 1)) kept.exp = 0;
  if (kept.level > before) player.atEnd(tellLineUps);
}

/** Only the first item of such a list counts. */
function payItems(player: Player, row: Row, heading: string, refuse: Refuse): void {
  const price = row.pairs(heading).slice(0, 1);
  // Asking first lets a shortage be answered through refuse, with the query in the answer.
  if (!player.has(price)) refuse(EC_NOITEM);
  player.pay(price, EC_NOITEM);
}

const findArray = (player: Player, type: number): Row | undefined =>
  player.world.tables.get("mydb_zhenfaact_tbl").rows.find(row => row.number("阵法类型") === type);

const tasksOf = (row: Row): number[] => readInts(row.text("激活任务"), "|");

function tellArrays(player: Player): void {
  const { level: lev, exp, active } = arrays.of(player);
  const infos = player.world.tables.get("mydb_zhenfaact_tbl").rows.map(row => {
    const zhenfatype = row.number("阵法类型");
    // Bit n stands for the task at place n of the row's list: with the first and third claimed,
    // the sum is 1 + 4 = 5. The order of the tasks in the table therefore matters to whoever reads
    // the bits.
    const task = tasksOf(row).reduce((bits, id, index) => bits + (isClaimed(player, id) ? 2 ** index : 0), 0);
    return { zhenfatype, task, act: active.includes(zhenfatype) };
  });
  // Arrays that are neither active nor have a claimed task are left out.
  player.send("2.83", { lev, exp, infos: infos.filter(({ task, act }) => task || act) });
}
