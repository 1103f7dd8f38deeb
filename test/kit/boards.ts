import { Board, ways } from "#sys/Managers/activity/mirror/game/Board";
import type { Round } from "#sys/Managers/activity/mirror/game/Round";

/** Two tiles of a match-3 board that change places. */
export type Move = readonly [from: number, to: number];

/** A special tile is worth so much to whoever thinks ahead. */
const FORESIGHT = 40;

export const movesOf = ({ board }: Round): Move[] =>
  board.valid.flatMap(cell =>
    ways
      .map(way => [cell, Board.beside(cell, way)] as const)
      .filter(([from, to]) => to > from && (board.isMove(from, to) || board.isMove(to, from))),
  );

/** The move that brings most at once, as a careful player sees it. */
export function bestMove(round: Round, moves: readonly Move[] = movesOf(round)): Move | undefined {
  const worthOf = ([from, to]: Move): number => {
    const trial = round.copy();
    trial.board.swap(from, to);
    const wave = trial.swap(to, from);
    return wave ? trial.point - round.point + FORESIGHT * wave.made.size : -1;
  };
  const worths = moves.map(worthOf);
  return moves[worths.indexOf(Math.max(...worths))];
}
