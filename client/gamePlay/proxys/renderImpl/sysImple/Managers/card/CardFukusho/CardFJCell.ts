import type { Pair } from "#client/game/resource/format/lists";
import { fujiang3UI } from "#ui/fujiang3UI";

/** What a deputy gives from a combat power on. */
export interface Bracket {
  least: number;
  /** That of somebody who could serve; nothing where there is nobody. */
  power?: number;
  attributes: readonly Pair[];
}

/** Two attributes side by side, in a colour that tells whether they are reached. */
export interface PairRow {
  pairs: readonly Pair[];
  color: string;
}

const ROW = 24;
const [REACHED, REACHED_ATTR, OPEN] = ["#493333", "#3b9063", "#878787"];

/** A combat power as titles write it: "12万", "1.2亿". */
function shorten(power: number): string {
  if (power >= 100_000_000) return `${Math.floor(power / 10_000_000) / 10}亿`;
  return power >= 10_000 ? `${Math.floor(power / 10_000)}万` : String(power);
}

/** One of several combat powers, and what deputies give from there on. */
export class CardFJCell extends fujiang3UI {
  show({ least, power = 0, attributes }: Bracket): void {
    const { labHName, listAttr } = this;
    const isReached = power > least;
    labHName.text = `【羁绊英雄战力${shorten(least)}】`;
    labHName.color = isReached ? REACHED : OPEN;
    const rows = Math.ceil(attributes.length / 2);
    listAttr.height = rows * ROW + (rows - 1) * listAttr.spaceY;
    listAttr.array = Array.from(
      { length: rows },
      (_, row): PairRow => ({
        pairs: attributes.slice(2 * row, 2 * row + 2),
        color: isReached ? REACHED_ATTR : OPEN,
      }),
    );
    this.height = listAttr.y + listAttr.height;
  }
}
