/*
 * Answers the requests about the crystal and feeds its effects into the heroes' attributes,
 * records and obstacles. What a player has of it is in `kept`: its own level, open slots, guests,
 * pauses and bonus. A request first checks, then takes the price, and only then changes this
 * state, so a refusal leaves the crystal as it was. Afterwards `tell` sends the crystal to the
 * client, and `follow` brings the guests to its level.
 */
import { raised } from "#client/gamePlay/rules/companions";
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { emCrystalRet, stAddCrystalSlotNum } from "#messages/codes";
import { answeredAs, feature, type Player, type Row, refuse, seconds } from "#server/feature";
import { offerCommand, readNumber } from "../developers";
import { isOpen } from "../functions";
import {
  bonusRate,
  bonusRow,
  follow,
  kept,
  lentTo,
  levelOf,
  mostLevel,
  pillarsOf,
  setGrade,
  slotOf,
  tell,
} from "./crystal/resonance";

/** The constants that name what slots are paid with. */
const { CRYSTAL_ITEM: ITEM, CRYSTAL_CURRENCY: CURRENCY } = constants;
/** The crystal's answers all go out as one kind of result. */
const RESULT = "3.121";

/** The crystal lends its level to heroes who sit in its slots, and strengthens all. */
export const crystal = feature({
  // the client reckons with it as soon as it knows the heroes
  order: 4,
  // The guests are brought to the right level first, so that the client is told of a crystal that
  // agrees with them.
  enter(player) {
    follow(player);
    tell(player);
  },
  shows: player => ({ simpleinfo: { crystalattrlev: kept.of(player).bonus, crystalattrper: bonusRate(player) } }),
  heroes: {
    // Before the first step of the bonus there is no row, and the heroes get nothing.
    attributes: player => raised(bonusRow(player)?.pairs("属性") ?? [], bonusRate(player)),
    inBattle: (player, hero) => ({ isLent: slotOf(player, hero) !== undefined }),
    shows: (player, hero) => ({ iscrystalslothero: Number(slotOf(player, hero) !== undefined) }),
    // While he sits in a slot, a hero can't be given as a price: `accept` stops at any obstacle.
    obstacle: (player, hero) => (slotOf(player, hero) ? "crystal" : undefined),
    // Waits for the end of the change, since several carriers may change in one go and the lowest
    // of them decides the level.
    changed: player => player.atEnd(follow),
    left: player => player.atEnd(follow),
  },

  "3.110": tell,

  "3.111": answeredAs(RESULT, player => {
    checkOpen(player);
    const crystal = kept.of(player);
    const level = levelOf(player);
    if (crystal.level) refuse(emCrystalRet.EC_BREACH);
    if (level < player.world.tables.constant(constants.CRYSTAL_BREAK_LEVEL)) refuse(emCrystalRet.EC_BREACH_LEV);
    // Until now this was 0 and the level came from the carriers. Once set, it stands by itself,
    // and it also marks the breakthrough as done.
    crystal.level = level;
    tell(player);
    return emCrystalRet.EC_BREACH_SUCC;
  }),

  "3.112": answeredAs(RESULT, player => {
    checkOpen(player);
    const crystal = kept.of(player);
    if (!crystal.level) refuse(emCrystalRet.EC_BREACH_NOT);
    const next = player.world.tables.get("mydb_dengjitupo_tbl").find(crystal.level + 1);
    // The top is reached when the table has no further row or the heroes allow no more: with a
    // limit of 280, the step from 279 is the last.
    if (!next || crystal.level >= mostLevel(player)) return refuse(emCrystalRet.EC_GRADE_MAX);
    pay(player, next, "消耗道具", "消耗资源");
    crystal.level++;
    follow(player);
    return emCrystalRet.EC_GRADE_SUCC;
  }),

  "3.113": answeredAs(RESULT, (player, { fromType }) => {
    checkOpen(player);
    const { tables } = player.world;
    const crystal = kept.of(player);
    if (crystal.slots >= tables.constant(constants.CRYSTAL_SLOTS)) refuse(emCrystalRet.EC_SLOT_MAX);
    // Each open slot makes the next one dearer. With 2 open the raise counts three times, with 3
    // four times.
    const price = (first: number, more: number): number =>
      tables.constant(first) + (crystal.slots + 1) * tables.constant(more);
    // Anything but the item type is paid with currency.
    if (fromType === stAddCrystalSlotNum.ET_ITEM)
      spend(
        player,
        ITEM,
        price(constants.CRYSTAL_SLOT_ITEMS, constants.CRYSTAL_SLOT_ITEMS_RAISE),
        emCrystalRet.EC_SLOT_ADD_ITEM,
      );
    else
      spend(
        player,
        CURRENCY,
        price(constants.CRYSTAL_SLOT_PRICE, constants.CRYSTAL_SLOT_RAISE),
        emCrystalRet.EC_SLOT_ADD_RES,
      );
    crystal.slots++;
    tell(player);
    return emCrystalRet.EC_SLOT_ADD_SUCC;
  }),

  "3.114": answeredAs(RESULT, (player, { cellIndex, cardonlyid }) => {
    checkOpen(player);
    const { guests, pauses } = kept.of(player);
    checkSlot(player, cellIndex);
    if (guests[cellIndex]) refuse(emCrystalRet.EC_SLOT_USED);
    // `pauses` holds the second at which a slot is free again; a slot without an entry never had
    // to wait.
    if ((pauses[cellIndex] ?? 0) > seconds()) refuse(emCrystalRet.EC_SLOT_CD);
    const hero = player.heroes.find(cardonlyid) ?? refuse(emCrystalRet.EC_ERR_HERO);
    if (slotOf(player, hero)) refuse(emCrystalRet.EC_SLOT_PLACE_REPET_HERO);
    // The crystal's level is reckoned from these heroes, so they can't borrow it.
    if (pillarsOf(player).includes(hero)) refuse(emCrystalRet.EC_SLOT_PLACE_ERR_HERO);
    if (player.heroes.obstaclesOf(hero).includes("platform")) refuse(emCrystalRet.EC_ERR_HERO);
    const { lev, insqua } = hero;
    // Keeps his own level and `insqua` before `setGrade` overwrites them; "3.115" gives back what
    // is noted here.
    guests[cellIndex] = { hero: cardonlyid, lev, insqua };
    delete pauses[cellIndex];
    const grade = lentTo(player, hero, hero);
    // the client shows beside it the level that he has until his record comes
    player.sendResult(RESULT, { code: emCrystalRet.EC_SLOT_PLACE_SUCC, parm1: cardonlyid, parm2: grade.lev });
    setGrade(player, hero, grade);
    // No code is returned, as the result has already gone out.
    tell(player);
  }),

  "3.115": answeredAs(RESULT, (player, { cellIndex }) => {
    checkSlot(player, cellIndex);
    const { guests, pauses } = kept.of(player);
    const { hero: id, lev, insqua } = guests[cellIndex] ?? refuse(emCrystalRet.EC_SLOT_REMOVE_NULL);
    // He leaves the slot before his grade is set back, so that `follow` no longer counts him as a
    // guest.
    delete guests[cellIndex];
    pauses[cellIndex] = seconds() + player.world.tables.constant(constants.CRYSTAL_PAUSE);
    // If the hero is gone, the slot is emptied all the same and there is nothing to restore.
    const hero = player.heroes.find(id);
    if (hero) setGrade(player, hero, { lev, insqua });
    tell(player);
    return emCrystalRet.EC_SLOT_REMOVE_SUCC;
  }),

  "3.116": answeredAs(RESULT, (player, { fromType, index }) => {
    checkOpen(player);
    checkSlot(player, index);
    const { pauses } = kept.of(player);
    // Only a pause that still runs can be bought off; one that ends this second is over, just as
    // in "3.114".
    if ((pauses[index] ?? 0) <= seconds()) refuse(emCrystalRet.EC_SLOT_CD_NOT);
    const { tables } = player.world;
    if (fromType === stAddCrystalSlotNum.ET_ITEM)
      spend(player, ITEM, tables.constant(constants.CRYSTAL_RESET_ITEMS), emCrystalRet.EC_SLOT_CD_ITEM);
    else spend(player, CURRENCY, tables.constant(constants.CRYSTAL_RESET_PRICE), emCrystalRet.EC_SLOT_CD_RES);
    delete pauses[index];
    tell(player);
    return emCrystalRet.EC_NONE;
  }),

  "3.117": answeredAs(RESULT, player => {
    checkOpen(player);
    if (!hasBonus(player)) refuse(emCrystalRet.EC_ATTR_OPEN);
    const crystal = kept.of(player);
    const next = bonusRow(player, crystal.bonus + 1) ?? refuse(emCrystalRet.EC_ATTR_MAX);
    pay(player, next, "升级消耗道具", "升级消耗资源");
    crystal.bonus++;
    // The bonus is part of every hero's attributes, not only of those in the slots.
    player.heroes.changeAll();
    tell(player);
    return emCrystalRet.EC_GRADE_SUCC;
  }),
});

/** Whether the crystal's heroes have ever had enough stars for its bonus, and for its pills. */
export const hasBonus = (player: Player): boolean =>
  kept.of(player).stars >= player.world.tables.constant(constants.CRYSTAL_BONUS_STARS);

export function checkOpen(player: Player): void {
  if (!isOpen(player, functions.LEV_CRYSTAL)) refuse(emCrystalRet.EC_FUNC);
}

function checkSlot(player: Player, index: number): void {
  // Slots count from 1: with two open, 1 and 2 pass, while 0 and 3 are refused.
  if (index < 1 || index > kept.of(player).slots) refuse(emCrystalRet.EC_ERR_SLOT);
}

/** Takes what stands in two columns of a row. */
function pay(player: Player, row: Row, items: string, currency: string): void {
  // Missing items are reported before missing currency.
  player.pay(row.pairs(items), emCrystalRet.EC_GRADE_ITEM);
  player.pay(row.pairs(currency), emCrystalRet.EC_GRADE_RES);
}

/** Takes so much of the item or the currency that a constant names. */
function spend(player: Player, constant: number, value: number, reason: number): void {
  player.pay([{ type: player.world.tables.constant(constant), value }], reason);
}

offerCommand(123, "水晶等级", "输入目标等级：支撑水晶的英雄会一起升级，超过240级则直接突破", (player, input) => {
  const level = readNumber(input, 1, 360);
  const breakLevel = player.world.tables.constant(constants.CRYSTAL_BREAK_LEVEL);
  // Carriers who are already higher keep their level, and none is raised above the breakthrough.
  for (const hero of pillarsOf(player))
    if (hero.lev < level) setGrade(player, hero, { lev: Math.min(level, breakLevel), insqua: 6 });
  // With the breakthrough at 240, an input of 300 brings the carriers to 240 and the crystal to
  // 300. An input of 100 sets this to 0, so the level comes from the carriers again.
  kept.of(player).level = level > breakLevel ? level : 0;
  player.atEnd(follow);
});
