import { type Area, grid, hasRoom, masksOf, mostAtOnce, occupy } from "#client/gamePlay/rules/curios";
import { ChipType } from "./ChipType";
import { areaOf, by, type Chip } from "./chip";

/** The hero who is to carry something. */
interface Wearer {
  Camp: number;
  job: number;
}

export interface Place {
  collectiononlyid: number;
  posx: number;
  posy: number;
}

const sizes: Readonly<Record<number, Pick<Area, "width" | "height">>> = {
  [ChipType.SMALL]: { width: 1, height: 1 },
  [ChipType.TALL]: { width: 1, height: 2 },
  [ChipType.WIDE]: { width: 2, height: 1 },
  [ChipType.LARGE]: { width: 2, height: 2 },
};
/** What is tried first in a free cell. */
const largestFirst = [ChipType.LARGE, ChipType.TALL, ChipType.WIDE, ChipType.SMALL];

/** Whether a curio lies in the bag and gives something to the hero. */
const fitsHero = ({ chipInfo, chipTpl2: { camp, job, attrJob } }: Chip, hero: Wearer): boolean =>
  !chipInfo.cardonlyid && (camp === hero.Camp || (attrJob !== "0" && (job === -1 || job === hero.job)));

/** How many of each kind there are. */
export function countKinds(chips: readonly Chip[]): Map<number, number> {
  const counts = new Map<number, number>();
  for (const { dwBaseId } of chips) counts.set(dwBaseId, (counts.get(dwBaseId) ?? 0) + 1);
  return counts;
}

const isBelowLimit = ({ dwBaseId, chipTpl }: Chip, counts: Map<number, number>): boolean =>
  (counts.get(dwBaseId) ?? 0) < chipTpl.equipMax;

/** The cells from the top, each row from the left. */
const cells = Array.from({ length: grid.rows * grid.columns }, (_, index) => ({
  x: index % grid.columns,
  y: Math.floor(index / grid.columns),
}));

/** The best curios for a hero, those of his camp and job first. */
const bestFor = ({ Camp, job }: Wearer) =>
  by<Chip>(
    ({ chipTpl2 }) => -Number(chipTpl2.camp === Camp && chipTpl2.job === job),
    ({ baseInfo }) => -baseInfo.quality,
    ({ dwBaseId }) => dwBaseId,
    ({ chipTpl2 }) => -chipTpl2.rank,
  );

/**
 * Fills the free cells of a hero from the top, each with the largest curio that has room. Those of which he carries enough
 * are passed over.
 */
export function planPlaces(hero: Wearer, carried: readonly Chip[], offered: readonly Chip[]): Place[] {
  const counts = countKinds(carried);
  const masks = masksOf(carried.map(areaOf));
  const left = offered.filter(chip => fitsHero(chip, hero)).sort(bestFor(hero));
  const places: Place[] = [];
  for (const cell of cells) {
    if (places.length === mostAtOnce) break;
    const shape = largestFirst.find(
      one =>
        hasRoom(masks, { ...cell, ...sizes[one] }) &&
        left.some(chip => chip.chipTpl.gridType === one && isBelowLimit(chip, counts)),
    );
    if (shape === undefined) continue;
    const index = left.findIndex(chip => chip.chipTpl.gridType === shape && isBelowLimit(chip, counts));
    const [chip] = left.splice(index, 1);
    counts.set(chip.dwBaseId, (counts.get(chip.dwBaseId) ?? 0) + 1);
    occupy(masks, { ...cell, ...sizes[shape] });
    places.push({ collectiononlyid: chip.chipInfo.onlyid, posx: cell.x, posy: cell.y });
  }
  return places;
}

/** Whether the hero could carry one more of what is offered. */
export function hasMore(hero: Wearer, carried: readonly Chip[], offered: readonly Chip[]): boolean {
  const counts = countKinds(carried);
  const masks = masksOf(carried.map(areaOf));
  const shapes = new Set(
    offered.filter(chip => fitsHero(chip, hero) && isBelowLimit(chip, counts)).map(({ chipTpl }) => chipTpl.gridType),
  );
  if (!shapes.size) return false;
  return [...shapes].some(shape => cells.some(cell => hasRoom(masks, { ...cell, ...sizes[shape] })));
}
