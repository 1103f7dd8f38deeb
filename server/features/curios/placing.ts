/*
 * Puts curios onto a hero's grid or into his cabinet and takes them back. Both write the hero's id
 * into cardonlyid, so a curio is in one place at most and has to come back to the bag before it
 * goes elsewhere. On the grid posx and posy name a cell; in the cabinet posx is the number of the
 * place and posy is -1. After the checks the player is told of the curios, and the hero is
 * reported as changed where his values depend on it.
 */
import { hasRoom, masksOf, mostAtOnce, RED } from "#client/gamePlay/rules/curios";
import { functions } from "#client/gamePlay/rules/functions";
import { pbCollectionOptRet } from "#messages/codes";
import { type Hero, type Player, refuse } from "#server/feature";
import { isOpen } from "../functions";
import {
  areaOf,
  type Curio,
  cabinetOf,
  carriedBy,
  findCurio,
  isOnGrid,
  kindOf,
  openSlots,
  slotsOf,
  takeBack,
  tellChanged,
} from "./curioBag";

const { EC_FUN, EC_GRIDWRONG, EC_POSWRONG, EC_WORE, EC_NOCARD, EC_LIMIT, EC_NOWEAR } = pbCollectionOptRet;
const { EC_SYSCARD, EC_CONDITION, EC_CARDNOWEAR, EC_FSTCARD, EC_WRONGTYPE, EC_WRONGNUM } = pbCollectionOptRet;
const { EC_NOTFIND, EC_STOREIDWRONG, EC_STOREIDUSE } = pbCollectionOptRet;

/** The row of the table of places that tells from when on a hero has a grid. */
const GRID_ROW = 15;

interface Place {
  collectiononlyid: number;
  posx: number;
  posy: number;
}

const findHero = (player: Player, id: number): Hero => player.heroes.find(id) ?? refuse(EC_NOCARD);

/** Whether a hero has grown far enough for a grid of his own. */
export function hasGrid(player: Player, hero: Hero): boolean {
  // Level and stars must both suffice; without the row nobody has a grid.
  const row = player.world.tables.get("mydb_opengrids_tbl").find(GRID_ROW);
  return (
    row !== undefined && hero.lev >= row.number("需要等级") && player.heroes.formOf(hero).star >= row.number("需要星级")
  );
}

/** The hero who gets curios; the request is refused where he can't have any. */
function findWearer(player: Player, id: number): Hero {
  const hero = findHero(player, id);
  if (!hasGrid(player, hero)) refuse(EC_CONDITION);
  const obstacles = player.heroes.obstaclesOf(hero);
  if (obstacles.includes("deputy")) refuse(EC_SYSCARD);
  if (obstacles.includes("platform")) refuse(EC_FSTCARD);
  return hero;
}

function checkCells(player: Player, curio: Curio, hero: Hero, place: Place): void {
  const { world } = player;
  const area = areaOf(world, curio, place);
  // Tried against an empty grid first, so that a curio that sticks out gets another code than one
  // that meets others.
  if (!hasRoom(masksOf([]), area)) refuse(EC_POSWRONG);
  // The curio's own cells count as free. One of two by two cells can thus go from (1, 1) to (2,
  // 2), though both places share a cell.
  const others = carriedBy(player, hero).filter(other => other !== curio);
  if (!hasRoom(masksOf(others.map(other => areaOf(world, other))), area)) refuse(EC_GRIDWRONG);
}

/** Whether a hero may carry one more of a kind; `except` is one that makes room for it. */
export const isBelowLimit = (player: Player, hero: Hero, kind: Pick<Curio, "baseid">, except?: Curio): boolean =>
  carriedBy(player, hero).filter(other => other !== except && other.baseid === kind.baseid).length <
  kindOf(player.world, kind).equipMax;

/** Puts curios onto a hero's grid. */
export function wear(player: Player, heroId: number, places: readonly Place[]): void {
  if (!isOpen(player, functions.CHIP)) refuse(EC_FUN);
  const hero = findWearer(player, heroId);
  if (!places.length) refuse(EC_NOTFIND);
  if (places.length > mostAtOnce) refuse(EC_WRONGNUM);
  // Each curio is assigned before the next is checked, so the limit and the taken cells include
  // those earlier in the same list, and an id that comes twice is refused as worn.
  const curios = places.map(place => {
    const curio = findCurio(player, place.collectiononlyid);
    if (curio.cardonlyid) refuse(EC_WORE);
    if (!isBelowLimit(player, hero, curio)) refuse(EC_LIMIT);
    checkCells(player, curio, hero, place);
    return Object.assign(curio, { posx: place.posx, posy: place.posy, cardonlyid: heroId });
  });
  // Told only after the whole list has passed, so the player hears nothing of places that a later
  // refusal makes void.
  tellChanged(player, ...curios);
  player.heroes.change(hero);
}

export function move(player: Player, place: Place): void {
  const curio = findCurio(player, place.collectiononlyid);
  if (!isOnGrid(curio)) refuse(EC_NOWEAR);
  checkCells(player, curio, findHero(player, curio.cardonlyid), place);
  Object.assign(curio, { posx: place.posx, posy: place.posy });
  // The hero isn't reported: attributes and suits depend on levels and kinds, not on cells.
  tellChanged(player, curio);
}

export function takeOff(player: Player, id: number): void {
  const curio = findCurio(player, id);
  // Curios in the cabinet don't pass here; they leave by takeOut.
  if (!isOnGrid(curio)) refuse(EC_NOWEAR);
  // The hero must be found first, because takeBack clears the id that leads to him.
  const hero = findHero(player, curio.cardonlyid);
  takeBack(player, [curio]);
  player.heroes.change(hero);
}

export function takeAllOff(player: Player, heroId: number): void {
  const hero = findHero(player, heroId);
  // The cabinet keeps its curios.
  const curios = carriedBy(player, hero);
  if (!curios.length) refuse(EC_CARDNOWEAR);
  takeBack(player, curios);
  player.heroes.change(hero);
}

// ---- the cabinet

/** Puts red curios into places of a hero's cabinet. */
export function store(player: Player, heroId: number, places: readonly Omit<Place, "posy">[]): void {
  if (!isOpen(player, functions.CHIP_COLLECT)) refuse(EC_FUN);
  const hero = findWearer(player, heroId);
  if (!places.length) refuse(EC_NOTFIND);
  const isSlotOpen = openSlots(player, hero);
  const curios = places.map(({ collectiononlyid, posx }) => {
    const curio = findCurio(player, collectiononlyid);
    if (curio.cardonlyid) refuse(EC_WORE);
    if (kindOf(player.world, curio).quality < RED) refuse(EC_WRONGTYPE);
    if (!isSlotOpen(slotsOf(player.world)[posx])) refuse(EC_STOREIDWRONG);
    // Curios stored earlier in the same request are seen here too, so two can't ask for one place.
    if (cabinetOf(player, hero).some(other => other.posx === posx)) refuse(EC_STOREIDUSE);
    return Object.assign(curio, { posx, posy: -1, cardonlyid: heroId });
  });
  tellChanged(player, ...curios);
  player.heroes.change(hero);
}

export function takeOut(player: Player, heroId: number, slots: readonly number[]): void {
  const hero = findHero(player, heroId);
  // Empty places among the slots are passed over: of 0 and 3 with only 0 filled, one curio comes
  // back. Whether a place is open isn't asked, so a closed one can be emptied.
  const curios = cabinetOf(player, hero).filter(({ posx }) => slots.includes(posx));
  if (!curios.length) refuse(EC_CARDNOWEAR);
  takeBack(player, curios);
  player.heroes.change(hero);
}
