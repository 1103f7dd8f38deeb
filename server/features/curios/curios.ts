/*
 * Connects the curios with requests, items and heroes. Requests are handed on to the functions for
 * placing and growth, which refuse by themselves, so a handler answers ok once they have returned.
 * The hooks for heroes read the grid and the cabinet afresh whenever they are asked, and keep no
 * state of their own.
 */
import { curioAttributes, curioSuit, suitSkills } from "#client/gamePlay/rules/curios";
import { eOptType, pbCollectionOptRet } from "#messages/codes";
import { feature, ok, type Player, refuse } from "#server/feature";
import {
  addCurios,
  cabinetOf,
  carriedBy,
  curiosBy,
  freeCells,
  handOver,
  kindOf,
  levelOf,
  openSlots,
  slotsOf,
  takeBack,
  tellAll,
} from "./curioBag";
import { intensify, keepRoll, reroll, reset, takeApart } from "./growth";
import { hasGrid, move, store, takeAllOff, takeOff, takeOut, wear } from "./placing";

/** The type of curios in the item table: whoever gets such an item gets the curio. */
const CURIO = 10;
/** The result of using an item whose curios find no room. */
const BAG_FULL = 27;

/**
 * One shape serves all operations, and its fields change their meaning with opttype: param1 counts
 * nameless curios when a level is raised, but is a wanted attribute in a re-roll with the compass.
 */
type Request = netData.Requests["3.179"];

const operations: Readonly<Record<number, (player: Player, request: Request) => void>> = {
  // The request has an id, posx and posy of its own, so it can stand as the only place in the
  // list.
  [eOptType.EOT_WEAR]: (player, request) => wear(player, request.cardonlyid, [request]),
  [eOptType.EOT_TAKEOFF]: (player, { collectiononlyid }) => takeOff(player, collectiononlyid),
  [eOptType.EOT_UPLEVEL]: intensify,
  [eOptType.EOT_RESOLVE]: (player, { resolveids }) => takeApart(player, resolveids),
  [eOptType.EOT_MOVE]: move,
  [eOptType.EOT_TAKEOFFALL]: (player, { cardonlyid }) => takeAllOff(player, cardonlyid),
  [eOptType.EOT_XILIAN]: reroll,
  [eOptType.EOT_XLSAVE]: (player, { collectiononlyid }) => keepRoll(player, collectiononlyid),
  [eOptType.EOT_RESET]: (player, { collectiononlyid }) => reset(player, collectiononlyid),
};

/** Great heroes carry curios on a grid, and have a cabinet for the best ones. */
export const curios = feature({
  // heroes come after them: their power counts what they carry
  order: 5,
  enter: tellAll,
  rooms: { curios: freeCells },
  keeps: {
    [CURIO]: {
      add: (player, item, count) => void addCurios(player, item, count),
      // A curio takes one cell whatever its kind, so the values are summed over all things: two
      // and two don't fit into three free cells.
      fits: (player, things) => things.reduce((sum, { value }) => sum + value, 0) <= freeCells(player),
      full: BAG_FULL,
    },
  },
  heroes: {
    attributes(player, hero) {
      const { world } = player;
      const carried = carriedBy(player, hero);
      const stored = cabinetOf(player, hero);
      if (!carried.length && !stored.length) return [];
      const isSlotOpen = openSlots(player, hero);
      // A stored curio counts only through the gains of its place, not through its own level.
      // While the place is closed it gives nothing, though the curio stays in it.
      const slots = stored.map(({ posx }) => slotsOf(world)[posx]).filter(isSlotOpen);
      const levels = carried.map(curio => levelOf(world, curio));
      return [...curioAttributes(levels, player.heroes.formOf(hero)), ...slots.flatMap(({ gains }) => gains)];
    },
    skills(player, hero) {
      // Only kinds on the grid make up a suit; the cabinet doesn't count.
      const kinds = carriedBy(player, hero).map(curio => kindOf(player.world, curio));
      return suitSkills(kinds, player.world.tables.get("mydb_gudongtaozhuang_tbl").as(curioSuit));
    },
    shows(player, hero) {
      const isSlotOpen = openSlots(player, hero);
      return {
        collections: carriedBy(player, hero).map(({ baseid, level }) => ({ baseid, level })),
        collectionstores: cabinetOf(player, hero)
          .filter(({ posx }) => isSlotOpen(slotsOf(player.world)[posx]))
          .map(({ posx: storeid, baseid, level }) => ({ storeid, baseid, level })),
      };
    },
    investment(player, hero, { curios }) {
      curios.push(...carriedBy(player, hero).map(({ baseid: type }) => ({ type, value: 1 })));
    },
    // This clears the cabinet as well as the grid.
    undress: (player, hero) => takeBack(player, curiosBy(player, hero)),
    weakened(player, hero) {
      // A hero who still meets the demands of a grid after being weakened keeps his curios.
      if (!hasGrid(player, hero)) takeBack(player, curiosBy(player, hero));
    },
    replaced: handOver,
  },

  "3.179"(player, request) {
    // An opttype that isn't in the table is refused before anything is touched.
    const operate = operations[request.opttype] ?? refuse(pbCollectionOptRet.EC_ETC);
    operate(player, request);
    return ok;
  },
  "3.183"(player, { cardonlyid, wearinfos }) {
    wear(player, cardonlyid, wearinfos);
    return ok;
  },
  "3.188"(player, { cardonlyid, storeinfos }) {
    store(player, cardonlyid, storeinfos);
    return ok;
  },
  "3.189"(player, { cardonlyid, storeids }) {
    takeOut(player, cardonlyid, storeids);
    return ok;
  },
});
