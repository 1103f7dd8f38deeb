import { constants } from "#client/gamePlay/rules/constants";
import {
  type Area,
  type CarriedCurio,
  type CurioKind,
  type CurioLevel,
  type CurioSlot,
  curioKind,
  curioLevel,
  curioSlot,
  isSlotOpen,
} from "#client/gamePlay/rules/curios";
import { eSyncType, pbCollectionOptRet } from "#messages/codes";
import { type Hero, type Player, record, refuse, type World } from "#server/feature";

/** A curio as messages carry it: in the bag, on a hero's grid, or, with a row of -1, in his cabinet. */
export interface Curio {
  onlyid: number;
  baseid: number;
  level: number;
  /** Its first column, or the place in the cabinet. */
  posx: number;
  posy: number;
  /** Who has it, 0 for nobody. */
  cardonlyid: number;
  /** What the last re-roll has brought, until somebody keeps it. */
  xilianbaseid: number;
}

const kept = record("curios", () => ({ curios: [] as Curio[] }));

// ---- the bag

export const curiosOf = (player: Player): readonly Curio[] => kept.of(player).curios;

export const freeCells = (player: Player): number =>
  player.world.tables.constant(constants.CURIO_BAG) - curiosOf(player).length;

/** Who has curios for a while, with whom nothing else can be done then. */
const holders: ((player: Player) => number)[] = [];

/** Declares an event that holds a curio; `held` gives its id, 0 for none. */
export const holdsCurio = (held: (player: Player) => number): void => void holders.push(held);

/** A curio that a request names. */
export function findCurio(player: Player, id: number): Curio {
  if (id && holders.some(held => held(player) === id)) refuse(pbCollectionOptRet.EC_EXCHANGE);
  return curiosOf(player).find(({ onlyid }) => onlyid === id) ?? refuse(pbCollectionOptRet.EC_NOTFIND);
}

const tell = (player: Player, synctype: number, curios: readonly Curio[]): void =>
  player.send("3.178", { synctype, iteminfos: curios.map(curio => ({ ...curio })) });

export const tellAll = (player: Player): void => tell(player, eSyncType.EST_INIT, curiosOf(player));

/** Shows the player curios that have changed. */
export function tellChanged(player: Player, ...curios: readonly Curio[]): void {
  if (curios.length) tell(player, eSyncType.EST_UPDATE, curios);
}

const inBag = { posx: -1, posy: -1, cardonlyid: 0 } as const;

/** New curios come into the bag. Nothing is lost when it is full: whoever wants to refuse asks `freeCells` before. */
export function addCurios(player: Player, baseid: number, count = 1, level = 0): Curio[] {
  const curios = Array.from({ length: count }, () => ({
    ...{ onlyid: player.world.newId(), baseid, level },
    ...inBag,
    xilianbaseid: 0,
  }));
  kept.of(player).curios.push(...curios);
  tell(player, eSyncType.EST_ADD, curios);
  return curios;
}

export function removeCurios(player: Player, curios: readonly Curio[]): void {
  if (!curios.length) return;
  const own = kept.of(player);
  own.curios = own.curios.filter(curio => !curios.includes(curio));
  tell(player, eSyncType.EST_DEL, curios);
}

// ---- tables

export function kindOf({ tables }: World, { baseid }: Pick<Curio, "baseid">): CurioKind {
  return tables.get("mydb_gudongshuxing_tbl").find(baseid)?.as(curioKind) ?? refuse(pbCollectionOptRet.EC_NODATA);
}

/** The row of a curio at its level, or at another one; nothing beyond the last. */
export const findLevel = ({ tables }: World, { baseid, level }: Curio, at = level): CurioLevel | undefined =>
  tables.get("mydb_gudongshengji_tbl").findAll(baseid)[at]?.as(curioLevel);

export const levelOf = (world: World, curio: Curio): CurioLevel =>
  findLevel(world, curio) ?? refuse(pbCollectionOptRet.EC_NODATA);

// ---- heroes

export const isOnGrid = ({ cardonlyid, posy }: Curio): boolean => cardonlyid > 0 && posy >= 0;
const isInCabinet = ({ cardonlyid, posy }: Curio): boolean => cardonlyid > 0 && posy < 0;

const hasIt =
  ({ cardonlyid }: Hero) =>
  (curio: Curio): boolean =>
    curio.cardonlyid === cardonlyid;

/** What a hero has, on his grid and in his cabinet. */
export const curiosBy = (player: Player, hero: Hero): Curio[] => curiosOf(player).filter(hasIt(hero));
export const carriedBy = (player: Player, hero: Hero): Curio[] => curiosBy(player, hero).filter(isOnGrid);
export const cabinetOf = (player: Player, hero: Hero): Curio[] => curiosBy(player, hero).filter(isInCabinet);

export function areaOf(world: World, curio: Curio, { posx: x, posy: y }: Pick<Curio, "posx" | "posy"> = curio): Area {
  const { row: width, col: height } = kindOf(world, curio);
  return { x, y, width, height };
}

/** The places of a hero's cabinet that he has opened. */
export function openSlots(player: Player, hero: Hero): (slot: CurioSlot | undefined) => boolean {
  const { world } = player;
  const carried = carriedBy(player, hero).map(
    (curio): CarriedCurio => ({
      level: curio.level,
      type: levelOf(world, curio).type,
      quality: kindOf(world, curio).quality,
    }),
  );
  return slot => slot !== undefined && isSlotOpen(slot, carried);
}

export const slotsOf = ({ tables }: World): readonly CurioSlot[] => tables.get("mydb_gudongshoucang_tbl").as(curioSlot);

/** Puts curios back into the bag. */
export function takeBack(player: Player, curios: readonly Curio[]): void {
  for (const curio of curios) Object.assign(curio, inBag);
  tellChanged(player, ...curios);
}

/** Gives all that a hero has to another one, who comes in his place. */
export function handOver(player: Player, from: Hero, to: Hero): void {
  const curios = curiosBy(player, from);
  for (const curio of curios) curio.cardonlyid = to.cardonlyid;
  tellChanged(player, ...curios);
}
