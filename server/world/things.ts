import type { Pair } from "#client/game/resource/format/lists";

/** A thing as messages carry it. `player.asItems` adds several up, and knows the items that stand for currencies. */
export const asItem = ({ type, value }: Pair) => ({ itemid: type, itemcount: value });
