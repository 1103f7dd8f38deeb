import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { type BigPrize, CARDS, type CardRound, cardRound } from "#client/gamePlay/rules/prizeCards";
import { stZixuanFanpai as codes } from "#messages/codes";
import { feature, pick, refuseBy, type World } from "#server/feature";
import { activityKind } from "../kinds";
import { Part } from "../Part";

/** The big prize lies behind the normal ones. */
const BIG = CARDS - 1;

interface Board {
  /** The round, from 1. */
  round: number;
  /** What the player has chosen for it. */
  big?: Pair;
  /** The cards that were turned over: where they lie, and which of the prizes was on them. */
  turned: { place: number; prize: number }[];
  /** How many of each big prize he has drawn, by its item. */
  drawn: Record<number, number>;
}

type Refuse = (errcode: number) => never;

const roundsOf = ({ tables }: World): readonly CardRound[] => tables.get("mydb_zixuanfanpai_tbl").as(cardRound);

const leftOf = ({ kept }: Part<Board>, { type, limit }: BigPrize): number => limit - (kept.drawn[type] ?? 0);

const isBigDrawn = ({ kept }: Part<Board>): boolean => kept.turned.some(({ prize }) => prize === BIG);

const asItem = (thing?: Pair) => ({ itemid: thing?.type ?? 0, itemcount: thing?.value ?? 0 });

const boardKind = activityKind<Board>({
  tabs: [[37, 89]],
  start: () => ({ round: 1, turned: [], drawn: {} }),
  // its line only names the packs
  reaches: () => false,
  tell: tellBoard,
});

function tellBoard(part: Part<Board>): void {
  const { player, kept } = part;
  player.send("28.121", {
    round: kept.round,
    bigprize: asItem(kept.big),
    prizepool: kept.turned.map(({ place, prize }) => ({ index: place, prize: asItem(thingOf(part, prize)) })),
    existprize: roundsOf(player.world).flatMap(({ loop, bigRwds }) =>
      bigRwds.map(prize => ({ prize: asItem(prize), index: leftOf(part, prize), round: loop })),
    ),
  });
}

const roundOf = ({ player, kept }: Part<Board>): CardRound | undefined =>
  roundsOf(player.world).find(({ loop }) => loop === kept.round);

const thingOf = (part: Part<Board>, prize: number): Pair | undefined =>
  prize === BIG ? part.kept.big : roundOf(part)?.normalRwds[prize];

/** Cards among which players hide a prize that they want, and turn them over until they have found it. */
export const prizeCards = feature({
  "28.120"(player, { optype, bigprize, index }) {
    const refuse: Refuse = errcode => refuseBy("28.120", { optype, index, errcode });
    const part = Part.in(player, boardKind);
    if (!part?.isOpen) return refuse(codes.ER_OPEN);
    const answer: netData.Body<netData.stZixuanFanpai> = { optype, index, errcode: codes.ER_SUCC };
    if (optype === codes.OP_CONFIRM) answer.bigprize = asItem(choose(part, bigprize, refuse));
    else if (optype === codes.OP_CONTINUE) goOn(part, refuse);
    else answer.lotteryret = asItem(turn(part, index, refuse));
    // with the answer the client lays out what it was told before
    tellBoard(part);
    player.send("28.120", answer);
  },
});

function choose(part: Part<Board>, wish: netData.stBaseItemInfo | null, refuse: Refuse): Pair {
  const { player, kept } = part;
  if (isBigDrawn(part)) refuse(codes.ER_GET);
  const prize = roundsOf(player.world)
    .flatMap(({ loop, bigRwds }) => (loop <= kept.round ? bigRwds : []))
    .find(({ type, value }) => type === wish?.itemid && value === wish.itemcount);
  if (!prize) return refuse(codes.ER_EXIST);
  if (leftOf(part, prize) <= 0) refuse(codes.ER_EXHAUSTED);
  kept.big = { type: prize.type, value: prize.value };
  return kept.big;
}

function turn(part: Part<Board>, place: number, refuse: Refuse): Pair {
  const { player, run, kept } = part;
  const round = roundOf(part) ?? refuse(codes.ER_ROUND);
  if (!kept.big) refuse(codes.ER_EXIST);
  if (place < 0 || place >= CARDS || kept.turned.some(card => card.place === place)) refuse(codes.ER_READY);
  const [cost] = readPairs(round.costItem);
  if (!player.bag.take(cost.type, cost.value)) refuse(codes.ER_ITEM);
  const hidden = Array.from({ length: CARDS }, (_, prize) => prize).filter(
    prize => !kept.turned.some(card => card.prize === prize),
  );
  const prize = pick(hidden);
  kept.turned.push({ place, prize });
  const thing = thingOf(part, prize)!;
  if (prize === BIG) kept.drawn[thing.type] = (kept.drawn[thing.type] ?? 0) + 1;
  // what finds no room comes by mail, and the card shows the prize itself
  player.gain([thing]);
  player.did("draw", 1, { type: run.row.mainID });
  return thing;
}

function goOn(part: Part<Board>, refuse: Refuse): void {
  const { player, kept } = part;
  const hasNext = roundsOf(player.world).some(({ loop }) => loop === kept.round + 1);
  if (!isBigDrawn(part) || !hasNext) refuse(codes.ER_ROUND);
  Object.assign(kept, { round: kept.round + 1, big: undefined, turned: [] });
}
