import { AdventureEvents, type BoardFoe, boardCell, boardFoe, CELLS } from "#client/gamePlay/rules/diceBoard";
import { drawSeveral, type Player, pick } from "#server/feature";
import { scoreOf } from "../../heroes/formations";
import { drawOffers, type Offer } from "../../merchants";
import type { Part } from "../Part";

/** The type of the merchants' goods, and how many each brings along. */
export const MERCHANT = 5;
const GOODS = 4;

/** So many events of each kind are on the board in a lap. */
const events: readonly (readonly [event: number, count: number])[] = [
  [AdventureEvents.BOX, 6],
  [AdventureEvents.REDPACK, 4],
  [AdventureEvents.FIGHT, 4],
  [AdventureEvents.SHOP, 3],
  [AdventureEvents.DICE, 2],
];

/** Foes have this part of the player's combat power at most, and he meets one of the strongest of them. */
const strength = 0.95;
const choice = 4;

interface Cell {
  event: number;
  /** The foe who stands there. */
  foe: number;
  isDone: boolean;
}

/** How far a player has come. */
export interface Board {
  /** The player's place, from 1. */
  place: number;
  laps: number;
  /** The laps whose rewards he has claimed. */
  claimed: number[];
  /** The cells of this lap; none before the player has seen them. */
  cells: Cell[];
  /** What the merchant offers with whom he stands, and how much others have offered before. */
  offers: Offer[];
  shown: number;
}

export const newBoard = (): Board => ({ place: 1, laps: 0, claimed: [], cells: [], offers: [], shown: 0 });

/** All who are about as strong as the player, or the weakest. */
function drawFoe(player: Player): BoardFoe {
  const foes = foesOf(player);
  const beatable = foes.filter(({ score }) => score <= strength * scoreOf(player));
  return pick(beatable.length ? beatable.slice(-choice) : foes.slice(0, 1));
}

export const foesOf = ({ world }: Player): readonly BoardFoe[] => world.tables.get("mydb_qimiaorobot_tbl").as(boardFoe);

export const cellRow = ({ world }: Player, place: number) =>
  world.tables.get("mydb_qimiaoshijian_tbl").as(boardCell)[place - 1];

/** Each lap has its events on other cells. */
function layOut(player: Player): Cell[] {
  const rows = player.world.tables.get("mydb_qimiaoshijian_tbl").as(boardCell);
  const chosen = events.flatMap(([event, count]) =>
    drawSeveral(
      rows.filter(row => row.event === event),
      count,
      () => 1,
    ),
  );
  return rows.map(row => ({
    event: chosen.includes(row) ? row.event : AdventureEvents.NONE,
    foe: row.event === AdventureEvents.FIGHT ? drawFoe(player).id : 0,
    isDone: false,
  }));
}

export function boardOf({ kept, player }: Part<Board>): Board {
  if (!kept.cells.length) kept.cells = layOut(player);
  return kept;
}

export const cellAt = ({ cells, place }: Board): Cell => cells[place - 1];

/** The player goes on by so many cells. Behind the last one a new lap begins. */
export function goOn(player: Player, board: Board, steps: number): void {
  board.place += steps;
  if (board.place > CELLS) {
    board.place -= CELLS;
    board.laps++;
    board.cells = layOut(player);
  }
  board.shown += board.offers.length;
  board.offers = cellAt(board).event === AdventureEvents.SHOP ? drawOffers(player, MERCHANT, GOODS) : [];
}

/** The board as messages carry it. */
export const showCells = ({ cells }: Board): netData.Body<netData.pbFAEventDetail>[] =>
  cells.map((_, index) => showCell(cells, index + 1));

export function showCell(cells: readonly Cell[], place: number): netData.Body<netData.pbFAEventDetail> {
  const { event, foe, isDone } = cells[place - 1];
  return { cellindex: place, eventtype: event, param1: foe, bprocess: isDone };
}
