import { stZixuanFanpai as codes } from "#messages/codes";

type Prize = netData.stBaseItemInfo;

/** How a player's cards lie. */
export interface Board {
  readonly round: number;
  /** The big prize that he has chosen for the round. */
  readonly big?: Prize;
  /** What is on the cards that were turned over, by their places. */
  readonly turned: ReadonlyMap<number, Prize>;
  /** How many of each big prize are left, by its item. */
  readonly left: ReadonlyMap<number, number>;
}

export const firstBoard: Board = { round: 1, turned: new Map(), left: new Map() };

const NOTHING: Prize = { itemid: 0, itemcount: 0 };

export const readBoard = ({ round, bigprize, prizepool, existprize }: netData.stSyncZixuanFanpai): Board => ({
  round,
  big: bigprize?.itemid ? bigprize : undefined,
  turned: new Map(prizepool.map(({ index, prize }) => [index, prize ?? NOTHING])),
  left: new Map(existprize.map(({ index, prize }) => [prize?.itemid ?? 0, index])),
});

/** The same after a request that went well. */
export function changed(board: Board, { optype, index, bigprize, lotteryret }: netData.stZixuanFanpai): Board {
  if (optype === codes.OP_CONFIRM && bigprize) return { ...board, big: bigprize };
  if (optype === codes.OP_LOTTERY && lotteryret?.itemid)
    return { ...board, turned: new Map(board.turned).set(index, lotteryret) };
  return board;
}

/** The place of the card that hid the big prize, once it is found. */
export function placeOfBig({ big, turned }: Board): number | undefined {
  for (const [place, { itemid, itemcount }] of turned)
    if (itemid === big?.itemid && itemcount === big.itemcount) return place;
  return undefined;
}
