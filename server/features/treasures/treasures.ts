/*
 * Raises, breaks up and resets treasures, and gives their heroes a battle bonus. The level on the
 * item is the shared state: it selects the row that holds the bonus, the cost of the next step and
 * what comes back. Raising and resetting both find the piece with findOwn and write through
 * changeLevel, while breaking up works on the bag alone. Refunds are read through spentOn from the
 * row of the current level, so they have to be worked out before that level changes.
 */
import { addUp, type Pair } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { pbQueryIntensifyYiBaoRet, pbResolveYiBaoRet, stResetYiBaoRet } from "#messages/codes";
import { feature, type Hero, INGOT, type Item, type Player, refuseBy, seconds, type World } from "#server/feature";
import { findPiece, type Piece } from "../heroes/pieces";
import { findLevel, findTreasure, levelOf, levelRowOf, setLevel } from "./treasureBook";

/** So many are broken up at once. */
const most = 20;

/** What was put into a treasure. */
const spentOn = (world: World, item: Item): readonly Pair[] => levelRowOf(world, item)?.backItem ?? [];

/** Treasures gain levels by what is spent on them, lose them again, and are broken up. */
export const treasures = feature({
  heroes: {
    // the equipment counts what a treasure gives to everybody
    inBattle({ world, heroes }: Player, hero: Hero) {
      const worn = hero.worn?.find(item => findTreasure(world, item)?.card === heroes.formOf(hero).sign);
      // Without an end time, or with 0, a treasure lasts; at the very second of its end it no
      // longer counts.
      const isValid = worn && (!worn.endtime || worn.endtime > seconds());
      return { attributes: isValid ? levelRowOf(world, worn)?.buff : [] };
    },
  },

  "3.106"(player, { itemonlyid, cardonlyid, yibaoitems }) {
    const { EC_SUCC, EC_NOBAG, EC_NORES, EC_MAXLEV, EC_NODATA, EC_DATAERR } = pbQueryIntensifyYiBaoRet;
    const about = { itemonlyid, cardonlyid };
    const refuse = (thecode: number) => refuseBy("3.107", { ...about, thecode });
    const { world, bag } = player;
    const piece = findOwn(player, itemonlyid, cardonlyid) ?? refuse(EC_NOBAG);
    const { item } = piece;
    // Without a row for level 1 the treasure can't be raised at all, which is told apart from
    // having reached the last level.
    if (!findLevel(world, item, 1)) refuse(EC_NODATA);
    const { cost } = findLevel(world, item, levelOf(item) + 1) ?? refuse(EC_MAXLEV);

    // A cost entry with the treasure's own base ID means copies of it, picked by the player; the
    // other entries are taken by type below.
    const copies = cost.find(({ type }) => type === item.dwBaseID)?.value ?? 0;
    const used = [...new Set(yibaoitems)].map(id => bag.find(id) ?? refuse(EC_DATAERR));
    // Repeated ids shrink the set: [5, 5] leaves one item for two ids and is refused, so no copy
    // counts twice.
    if (used.length < yibaoitems.length) refuse(EC_DATAERR);
    if (used.some(other => other === item || other.dwBaseID !== item.dwBaseID)) refuse(EC_DATAERR);
    if (used.length !== copies) refuse(used.length < copies ? EC_NORES : EC_DATAERR);
    for (const other of used) bag.remove(other);
    for (const { type, value } of cost) if (type !== item.dwBaseID && !bag.take(type, value, item)) refuse(EC_NORES);
    // Copies may have levels of their own; what their level rows return comes back to the player.
    player.gain(addUp(used.flatMap(other => spentOn(world, other))));

    changeLevel(player, piece, levelOf(item) + 1);
    player.did("exoticUp");
    player.send("3.107", { ...about, thecode: EC_SUCC, newilev: levelOf(item) });
  },

  "3.108"(player, { itemids }) {
    const { EC_SUCC, EC_NONE, EC_NOBAG, EC_NOMANY } = pbResolveYiBaoRet;
    const refuse = (thecode: number) => refuseBy("3.109", { thecode });
    if (itemids.length > most) refuse(EC_NOMANY);
    // Repeated ids are merged here, so each item is refunded once, though the limit above counts
    // them all.
    const items = [...new Set(itemids)].map(id => player.bag.find(id) ?? refuse(EC_NONE));
    if (!items.length) refuse(EC_NONE);
    const gains = addUp(
      items.flatMap(item => [
        ...(findTreasure(player.world, item) ?? refuse(EC_NONE)).backItem,
        ...spentOn(player.world, item),
      ]),
    );
    // The items go first, so that the cells they free count as room for the gains.
    for (const item of items) player.bag.remove(item);
    if (!player.fits(gains)) refuse(EC_NOBAG);
    player.gain(gains);
    player.send("3.109", { thecode: EC_SUCC, itemids });
    player.show(gains);
  },

  "3.137"(player, { itemOnlyId, cardonlyId: cardOnlyId }) {
    const { ER_SUCC, ER_NOITEM, ER_NOINTENSIFY, ER_YB, ER_BAGCELL } = stResetYiBaoRet;
    const about = { itemOnlyId, cardOnlyId };
    const refuse = (retCode: number) => refuseBy("3.138", { ...about, retCode });
    const piece = findOwn(player, itemOnlyId, cardOnlyId) ?? refuse(ER_NOITEM);
    const gains = spentOn(player.world, piece.item);
    // With nothing to return, as at level 0 without a row, it ends before the price is asked.
    if (!gains.length) refuse(ER_NOINTENSIFY);
    const price = { type: INGOT, value: player.world.tables.constant(constants.TREASURE_RESET_PRICE) };
    if (!player.has([price])) refuse(ER_YB);
    player.pay([price], ER_YB);
    if (!player.fits(gains)) refuse(ER_BAGCELL);
    player.gain(gains);
    changeLevel(player, piece, 0);
    player.send("3.138", { ...about, retCode: ER_SUCC });
    player.show(gains);
  },
});

/** A treasure of the player, in the bag or on the hero that he names. */
function findOwn(player: Player, id: number, heroId: number): Piece | undefined {
  const piece = findPiece(player, id);
  // A heroId of 0 accepts the piece wherever it is found; any other has to match its wearer, so a
  // piece in the bag fails.
  const isThere = piece && (!heroId || piece.hero?.cardonlyid === heroId);
  return isThere && findTreasure(player.world, piece.item) ? piece : undefined;
}

/** The answer brings the new level: another record would take the place of the one that the player looks at. */
function changeLevel(player: Player, { item, hero }: Piece, level: number): void {
  // The level is written before the hero is marked as changed; a piece without a hero needs only
  // the first step.
  setLevel(item, level);
  if (hero) player.heroes.change(hero);
}
