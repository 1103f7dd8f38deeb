import { countSuits, RED } from "#client/gamePlay/rules/curios";
import { by, type Chip } from "./chip";
import type { Place } from "./placement";

export type Stored = Omit<Place, "posy">;

const tiers = [6, 4, 2];

/** Red curios that could stand in a cabinet: those on no grid. */
export const isForCabinet = ({ baseInfo, chipInfo }: Chip): boolean =>
  baseInfo.quality === RED && !(chipInfo.cardonlyid && chipInfo.posy !== -1);

/**
 * Proposes what goes into the free places: first what completes suits, the highest tiers before the others, then whatever is
 * left, of the lowest level.
 */
export function planCabinet(free: readonly number[], counted: readonly Chip[], offered: readonly Chip[]): Stored[] {
  const slots = [...free];
  const left = offered.filter(({ chipInfo }) => !chipInfo.cardonlyid).sort(by(({ chipInfo }) => chipInfo.level));
  const counts = countSuits(counted.map(({ chipTpl }) => chipTpl));
  const places: Stored[] = [];
  const store = (chip: Chip): void => {
    left.splice(left.indexOf(chip), 1);
    places.push({ collectiononlyid: chip.chipInfo.onlyid, posx: slots.shift()! });
  };
  const done = new Set<number>();
  for (const tier of tiers) {
    const near = [...counts]
      .filter(([suit, count]) => !done.has(suit) && count < tier && count + slots.length >= tier)
      .sort(([, a], [, b]) => b - a);
    for (const [suit, count] of near) {
      const missing = tier - count;
      const members = left.filter(({ chipTpl }) => chipTpl.suitID === suit).slice(0, missing);
      if (members.length < missing || slots.length < missing) continue;
      members.forEach(store);
      done.add(suit);
    }
  }
  while (slots.length && left.length) store(left[0]);
  return places;
}
