// The treasure hunts: their tables, and the prizes for having hunted often, which begin anew when all of them are claimed.
import { int, text } from "#client/game/resource/format/columns";

/** What a hunt can find. */
export const huntFind = {
  index: int("Index"),
  type: int("类型"),
  /** How often it comes in every tenth hunt, which is a better one. */
  cheatPer: int("作弊概率"),
  /** The package whose things it gives one of. */
  group: int("组包id"),
  /** How often it comes in all others. */
  per: int("正常概率"),
};

export const huntPrize = {
  index: int("Index"),
  type: int("类型"),
  /** Its bit among those that are claimed. */
  order: int("序号"),
  /** After so many hunts of a cycle. */
  cnt: int("次数"),
  item: text("道具"),
};

interface Prize {
  readonly order: number;
  readonly cnt: number;
}

/** What the server tells of a hunt. */
interface Hunt {
  /** All hunts so far. */
  readonly nVal: number;
  readonly nPrizeBit: number;
  readonly nPrizeReset: number;
}

/** How many hunts a cycle takes. */
export const cycleOf = (prizes: readonly Prize[]): number => prizes.at(-1)?.cnt ?? 0;

/** The hunts of this cycle. */
export const progressOf = ({ nVal, nPrizeReset }: Hunt, prizes: readonly Prize[]): number =>
  nVal - nPrizeReset * cycleOf(prizes);

export const isClaimed = ({ nPrizeBit }: Hunt, { order }: Prize): boolean => (nPrizeBit & (1 << order)) !== 0;
