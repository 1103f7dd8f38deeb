/*
 * Turns a hero into one of another family at the same star, paid for with copies of that other
 * hero and a swap item. The request is checked from the source to the copies, the target form and
 * the price; then the copies are used up, the player gets as many copies of the old hero as items,
 * and heroes.replace puts the target in the source's place. Worn things and extras are told to the
 * client afterwards, when the new hero stands.
 */
import { camps } from "#client/gamePlay/rules/camps";
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { pbQueryHeroZhiHuanRet } from "#messages/codes";
import { feature, type Hero, HeroBook, type Player, refuseBy } from "#server/feature";
import { isOpen } from "../functions";
import { tellWorn } from "./equipment";
import { useUp } from "./returns";
import { tellExtras } from "./roster";

/** The stars of the copies that are given. */
const COPY_STAR = 5;

const { EC_SUCC, EC_NOSRC, EC_SRCERR, EC_NODATA, EC_ITEM_NOTENOUGH, EC_ITEM_5_STAR, EC_ITEM_SAME } =
  pbQueryHeroZhiHuanRet;
const { EC_ITEM_NEED, EC_NOFUNC, EC_NOBAG, EC_ITEM_REPEAT, EC_CANTFIND_ITEMCARD } = pbQueryHeroZhiHuanRet;
const { EC_ERROR_ITEMCARDS, EC_NONEWCARDDATA, EC_CAMPERR, EC_BAG_ENOUGH, EC_ETC } = pbQueryHeroZhiHuanRet;

const refuse = (thecode: number) => refuseBy("2.128", { thecode });

/** A hero becomes another one of the same star, of whom the player gives copies; he gets as many copies of the old one. */
export const swap = feature({
  "2.127"(player, { srconlyid, itemcards }) {
    if (!isOpen(player, functions.CARD_TRAN)) refuse(EC_NOFUNC);
    const { heroes, world } = player;
    const source = heroes.find(srconlyid) ?? refuse(EC_NOSRC);
    if (heroes.obstaclesOf(source).length) refuse(EC_SRCERR);
    const book = HeroBook.of(world.tables);
    const { star, sign } = heroes.formOf(source);
    const row =
      world.tables.get("mydb_zhihuan_tbl").rows.findLast(row => row.number("星级") === star) ?? refuse(EC_NODATA);
    // Star tasks already done raise the price by the copies they took: a base of 2 and two tasks
    // with a selfCnt of 1 each make 4. The same number is given back as copies of the old hero.
    const needed = book.doneTasks(source).reduce((sum, { selfCnt }) => sum + selfCnt, row.number("消耗本体"));
    const copies = findCopies(player, itemcards, needed);
    const target = findTarget(player, source, copies[0]);
    if (!player.bag.take(book.constant(constants.SWAP_ITEM), row.number("消耗道具"))) refuse(EC_ITEM_NEED);
    if (!heroes.fits(1)) refuse(EC_BAG_ENOUGH);

    const ownCopies = { type: book.itemsOf.hero(book.formOf(sign)!.id), value: needed };
    useUp(player, copies, room => refuse(room === "heroes" ? EC_BAG_ENOUGH : EC_NOBAG), [ownCopies]);
    heroes.replace(source, target);
    tellWorn(player);
    tellExtras(player);
    player.send("2.128", { thecode: EC_SUCC });
  },
});

function findCopies(player: Player, ids: readonly number[], needed: number): Hero[] {
  // An id named twice shrinks the set, as [7, 7] gives size 1 against length 2, so one hero can't
  // count as two copies.
  if (new Set(ids).size < ids.length) refuse(EC_ITEM_REPEAT);
  if (ids.length !== needed) refuse(ids.length < needed ? EC_ITEM_NOTENOUGH : EC_ETC);
  const copies = ids.map(id => player.heroes.find(id) ?? refuse(EC_CANTFIND_ITEMCARD));
  // Comparing each copy with the first makes them all the same card, which is why the caller can
  // derive the target from copies[0] alone.
  for (const copy of copies) {
    if (player.heroes.obstaclesOf(copy).length) refuse(EC_ERROR_ITEMCARDS);
    if (player.heroes.formOf(copy).star !== COPY_STAR) refuse(EC_ITEM_5_STAR);
    if (copy.cardid !== copies[0].cardid) refuse(EC_ITEM_SAME);
  }
  return copies;
}

/** The form of the copies' family at the hero's star. */
function findTarget(player: Player, source: Hero, copy: Hero): number {
  const from = player.heroes.formOf(source);
  const family = player.heroes.formOf(copy).sign;
  const target = HeroBook.of(player.world.tables).formOf(family, from.star);
  // Copies from the hero's own family would lead back to the form he already has, so they are
  // refused, as is a form that isn't put out.
  if (!target?.putOut || target.id === from.id) return refuse(EC_NONEWCARDDATA);
  // Camps from MOON upwards form one group and those below it another; a swap must stay within its
  // group.
  const isRare = (camp: number): boolean => camp >= camps.MOON;
  if (isRare(target.camp) !== isRare(from.camp)) refuse(EC_CAMPERR);
  return target.id;
}
