import { ColorMatrixFilter, type Filter as PixiFilter } from "pixi.js";
import type { ColorFilter, Filter } from "../filters";
import { PixiGlow } from "./PixiGlow";

/** One PixiJS filter for each of ours, shared by all that wear it. */
const made = new WeakMap<Filter, PixiFilter>();

function makeColorFilter(filter: ColorFilter): PixiFilter {
  const result = new ColorMatrixFilter();
  // PixiJS counts the offsets of the fifth column 0 to 1
  result.matrix = filter.matrix.map((value, index) =>
    index % 5 === 4 ? value / 255 : value,
  ) as unknown as ColorMatrixFilter["matrix"];
  return result;
}

export function toPixiFilters(filters: readonly Filter[]): PixiFilter[] {
  return filters.map(filter => {
    let drawn = made.get(filter);
    if (!drawn) made.set(filter, (drawn = filter.kind === "color" ? makeColorFilter(filter) : new PixiGlow(filter)));
    return drawn;
  });
}
