/*
 * Carries out work on divine pieces and tells what worn ones give their hero, as attributes and as
 * skills in battle. A request "3.184" names an operation; the handler finds the piece, bundles it
 * with a way to refuse into a Work, and the matching entry of doings changes the fields of the
 * item itself. A drawn skill (nparm) or a drawn exchange (swrefinepreview) waits as a preview
 * until its save operation takes it over, and drawing one discards the other. The answer then
 * reports the state of the piece.
 */
import type { Pair } from "#client/game/resource/format/lists";
import {
  type DivinePiece,
  divineAttributes,
  isDivineSlot,
  readSkillCode,
  skillCode,
} from "#client/gamePlay/rules/divineGear";
import { functions } from "#client/gamePlay/rules/functions";
import { pbSuperWeaponSkillRandRet as codes, pbQuerySuperWeapon as works } from "#messages/codes";
import {
  draw,
  feature,
  type Hero,
  HeroBook,
  happens,
  type Item,
  type Player,
  pick,
  refuseBy,
  type World,
} from "#server/feature";
import { isOpen } from "../functions";
import { findPiece } from "../heroes/pieces";
import { bestRow, equipRowOf, findPieceRow, levelRow, mastersOf } from "./gearBook";

/**
 * Odds are stored in ten-thousandths: an oppo of 2500 is a chance of 0.25.
 */
const WHOLE = 10_000;

/** A piece that is worked on, and how that is refused. */
interface Work {
  player: Player;
  item: Item;
  /**
   * Read before the work begins, so it still describes the old piece after OP_GRADE has changed
   * dwBaseID.
   */
  row: DivinePiece;
  /**
   * It never returns, which lets operations write a value or else refuse and go on with the value.
   */
  refuse(code: number): never;
  /** The pieces that are offered for it. */
  offered: readonly number[];
  useCharm: boolean;
}

/** What is done with a piece; gives the code of the answer. */
const doings: { readonly [operation: number]: (work: Work) => number } = {
  [works.OP_SKILL](work) {
    const { item, row } = work;
    pay(work, [...row.randCostItem, ...row.randCostCoin]);
    item.nparm = drawSkill(row);
    delete item.swrefinepreview;
    return codes.EC_SUCC;
  },

  // Price and odds come from the highest level reached, the charm from the present one. At level 5
  // with a highest of 7, row 7 sets the odds; a failure leads to 4, or stays at 5 when a charm was
  // paid, and the highest remains 7. Where the row names no charm, asking for one doesn't prevent
  // the fall.
  [works.OP_INTEN](work) {
    const { player, item, refuse, useCharm } = work;
    const level = item.swlev ?? 0;
    if (!levelRow(player.world, item, level + 1)) refuse(codes.EC_MAXLEV);
    const { costItem, costCoin, oppo } = bestRow(player.world, item)!;
    const charm = useCharm ? levelRow(player.world, item, level)!.intenDef : [];
    if (!player.has(charm)) refuse(codes.EC_NOSTONE);
    pay(work, [...charm, ...costItem, ...costCoin]);
    const succeeds = happens(oppo / WHOLE);
    if (succeeds) item.swlev = level + 1;
    else if (!charm.length) item.swlev = Math.max(level - 1, 0);
    item.swhislev = Math.max(item.swhislev ?? 0, item.swlev ?? 0);
    return succeeds ? codes.EC_SUCC : codes.EC_INTENFAIL;
  },

  [works.OP_XI](work) {
    const { player, item, row } = work;
    pay(work, [...row.redoCostItem, ...row.redoCostCoin]);
    item.swrefinepreview = pick(othersLike(player.world, item.dwBaseID));
    delete item.nparm;
    return codes.EC_SUCC;
  },

  [works.OP_SKILL_SAVE]({ item, refuse }) {
    // A preview of 0 counts as none, just like a missing one.
    item.swskillinfo = item.nparm || refuse(codes.EC_NODATA);
    delete item.nparm;
    return codes.EC_SUCC;
  },

  [works.OP_XI_SAVE]({ item, refuse }) {
    item.dwBaseID = item.swrefinepreview || refuse(codes.EC_NO_XI_PREVIEW);
    delete item.swrefinepreview;
    return codes.EC_SUCC;
  },

  [works.OP_GRADE](work) {
    const { player, item, row, refuse } = work;
    if (!row.riseEnable) refuse(codes.EC_CANTGRADE);
    // This has to come before dwBaseID changes, because the offered pieces are compared with the
    // kind that the piece has now.
    useUp(work);
    pay(work, row.riseCost);
    item.dwBaseID = row.riseItem;
    item.swskillinfo = raised(player.world, item.swskillinfo ?? 0);
    // Both previews were drawn for the old piece, so neither may be saved onto the new one.
    delete item.nparm;
    delete item.swrefinepreview;
    return codes.EC_SUCC;
  },
};

/** Four pieces that great heroes wear besides their equipment. */
export const divineGear = feature({
  // A new piece gets its first skill here without a preview; pieces whose row isn't marked isRand
  // start with none.
  born: (player, thing) => {
    const row = findPieceRow(player.world, thing);
    return row?.isRand ? { swskillinfo: drawSkill(row) } : undefined;
  },
  heroes: {
    attributes: (player, hero) => (hero.worn ? gains(player, hero) : []),
    inBattle: ({ world }, hero) => ({
      skills: wornPieces(world, hero).flatMap(({ swskillinfo }) => (swskillinfo ? [readSkillCode(swskillinfo)] : [])),
    }),
  },

  "3.184"(player, { optype, itemonlyid, cardonlyid, costitemonlyids, intenusestone }) {
    const about = { optype, itemonlyid, cardid: cardonlyid };
    const refuse = (thecode: number) => refuseBy("3.185", { ...about, thecode });
    if (!isOpen(player, functions.SZ)) refuse(codes.EC_NOFUNC);
    const { item, hero } = findPiece(player, itemonlyid) ?? refuse(codes.EC_NOITEM);
    // A cardonlyid of 0 skips this check; any other must be that of the hero who wears the piece,
    // so a piece without a hero is refused.
    if (cardonlyid && hero?.cardonlyid !== cardonlyid) refuse(codes.EC_NOCARD);
    const row = findPieceRow(player.world, item.dwBaseID) ?? refuse(codes.EC_ITEMNOSW);
    // Kept to tell whether the work exchanged the piece: the answer carries 0 as the new id when
    // it is still the same.
    const before = item.dwBaseID;
    const work: Work = { player, item, row, refuse, offered: costitemonlyids, useCharm: intenusestone };
    const thecode = (doings[optype] ?? (() => refuse(codes.EC_ETC)))(work);
    if (hero) player.heroes.change(hero);
    // the client takes over every field, also those that the work has nothing to do with
    player.send("3.185", {
      ...about,
      thecode,
      itemintenlev: item.swlev,
      itemskillinfo: item.swskillinfo,
      itemnewbaseid: item.dwBaseID === before ? 0 : item.dwBaseID,
      itemskillpreview: item.nparm,
      itemhistoplev: item.swhislev,
      itemrefinepreview: item.swrefinepreview,
    });
  },
});

// ---- what it takes

function pay({ player, item, refuse }: Work, price: readonly Pair[]): void {
  // What wealthOf knows is spent from the wallet, anything else is taken from the bag, and each
  // way has its own code for a shortage.
  for (const { type, value } of price) {
    const wealth = player.world.wealthOf(type);
    if (wealth && !player.wallet.spend(wealth, value)) refuse(codes.EC_NORES);
    if (!wealth && !player.bag.take(type, value, item)) refuse(codes.EC_NOITEMCOST);
  }
}

/** Takes other pieces of the bag that are like this one. */
function useUp({ player, item, row, offered, refuse }: Work): void {
  // The set catches an id that is named twice: for a riseNum of 2, the offer 7, 7 has the right
  // length but only one distinct piece. Nothing is removed until all offers have passed every
  // check.
  if (offered.length !== row.riseNum || new Set(offered).size < offered.length) refuse(codes.EC_NOTENOUGH);
  const others = offered.map(id => player.bag.find(id) ?? refuse(codes.EC_NOTENOUGH));
  const kind = kindOf(player.world, item.dwBaseID);
  if (others.some(other => other === item || kindOf(player.world, other.dwBaseID) !== kind)) refuse(codes.EC_MUSTSAME);
  for (const other of others) player.bag.remove(other);
}

/** Slot, star and quality of a piece: those that agree in all can take each other's place. */
function kindOf(world: World, id: number): string {
  // The id needs a row in both the equipment and the item table.
  const equipment = equipRowOf(world, id)!;
  const quality = world.tables.get("mydb_item_base_tbl_utf8").find(id)!.number("道具品质");
  return [equipment.number("装备部位"), equipment.number("星级"), quality].join();
}

function othersLike(world: World, id: number): number[] {
  const ids = world.tables.get("mydb_superweapon_tbl").rows.map(row => row.number("神装ID"));
  return ids.filter(other => other !== id && kindOf(world, other) === kindOf(world, id));
}

// ---- skills

const drawSkill = ({ randSkill }: DivinePiece): number => draw(randSkill, ({ value }) => value).type;

/** The next level of a skill, where it has one. */
function raised({ tables }: World, code: number): number {
  const { id, level } = readSkillCode(code);
  const hasNext = tables
    .get("mydb_skillinfo_tbl")
    .findAll(id)
    .some(row => row.number("技能等级") === level + 1);
  // At the highest level the code comes back unchanged, so raising the piece still works.
  return hasNext ? skillCode(id, level + 1) : code;
}

function bonusOf({ tables }: World, code = 0): number {
  const { id, level } = readSkillCode(code);
  return HeroBook.of(tables).skillPower(id, level);
}

// ---- what it gives

const wornPieces = (world: World, { worn = [] }: Hero): Item[] =>
  worn.filter(({ dwBaseID }) => isDivineSlot(equipRowOf(world, dwBaseID)?.number("装备部位") ?? -1));

/**
 * Both the row and the level follow swhislev, so a failed strengthening costs the hero no
 * attributes.
 */
function gains(player: Player, hero: Hero): Pair[] {
  const { world } = player;
  const pieces = wornPieces(world, hero).map(item => ({
    attributes: bestRow(world, item)?.attr ?? [],
    bonus: bonusOf(world, item.swskillinfo),
    level: item.swhislev ?? 0,
  }));
  return divineAttributes(pieces, mastersOf(world), player.heroes.formOf(hero).camp);
}
