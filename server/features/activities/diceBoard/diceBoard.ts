/*
 * Lets players walk a board by rolling dice and take, buy or fight for what is on the cells. A
 * request goes through the table of turns to a fresh Turn, which changes the Board kept in the
 * player's part of the activity and answers with its whole state. A refusal goes out under the
 * same message number with an error code and ends the request. Fights leave this path: their
 * outcome comes in through the battle's settling, which marks the cell and tells the board again.
 */
import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { AdventureEvents, DICE, lapReward } from "#client/gamePlay/rules/diceBoard";
import { pbFAOperateRet as codes, emRsGoodsRet, pbFAQueryOperate } from "#messages/codes";
import { battleKind, waitingKinds } from "#server/battle/battles";
import { dailyRecord, feature, type Player, pick, refuseBy, roll } from "#server/feature";
import { hasTeam } from "../../heroes/formations";
import { sideOf } from "../../heroes/sides";
import { sellOffer, showOffers } from "../../merchants";
import { activityKind } from "../kinds";
import { tellDots } from "../news";
import { Part } from "../Part";
import { type Board, boardOf, cellAt, cellRow, foesOf, goOn, MERCHANT, newBoard, showCell, showCells } from "./board";

/** As battles are numbered. */
const BATTLE = 31;
const SIDES = 6;
const TEN = 10;

const { EOT_DICE, EOT_PROCESSEVENT, EOT_GETROUNDPRIZE, EOT_DICETEN } = pbFAQueryOperate;
const { SHOP, FIGHT, REDPACK, BOX } = AdventureEvents;

const event = activityKind<Board>({
  tabs: [[11, 65]],
  start: newBoard,
  // its only line is there for the client
  reaches: () => false,
  takeRest: part => lapsToClaim(part).flatMap(({ reward }) => readPairs(reward)),
  dot: part => freeRolls(part.player) > 0 || part.player.bag.count(DICE) > 0 || lapsToClaim(part).length > 0,
  tell,
});

/** Only free rolls are counted. */
const rolled = dailyRecord("boardRolls", () => ({ free: 0 }));

const freeRolls = (player: Player): number =>
  player.world.tables.constant(constants.FREE_BOARD_ROLLS) - rolled.of(player).free;

const lapsOf = ({ world }: Player) => world.tables.get("mydb_qimiaoquanshu_tbl").as(lapReward);

/**
 * With 3 laps finished and lap 1 claimed, the rewards with ids 2 and 3 are left. The dot and the
 * payout at the end both rest on this.
 */
const lapsToClaim = ({ player, kept }: Part<Board>) =>
  lapsOf(player).filter(({ id }) => id <= kept.laps && !kept.claimed.includes(id));

// ---- what the player hears

function tellGoods(player: Player, { offers, shown }: Board): void {
  if (offers.length) player.send("4.38", { nType: MERCHANT, goods: showOffers(offers, shown) });
}

function tell(part: Part<Board>): void {
  const { player } = part;
  const board = boardOf(part);
  tellGoods(player, board);
  player.send("28.86", {
    curcellindex: board.place,
    finishedrounds: board.laps,
    eventsinfo: showCells(board),
    roundprizegot: board.claimed,
    daydicecount: rolled.of(player).free,
  });
}

// ---- what happens on a cell

/** What lies on the cell, if that can just be taken. */
function findThings(player: Player, { place }: Board, kind: number): Pair[] {
  // The cell's row lists what can lie there. A red packet gives one entry of that list, drawn anew
  // on each call, and a box gives the whole list.
  const things = readPairs(cellRow(player, place).preview);
  return kind === REDPACK ? [pick(things)] : things;
}

/**
 * What identifies the cell when the battle is settled, as the player may have walked on by then.
 * Run and lap are needed because a place alone comes back in each lap.
 */
interface Fight {
  begin: number;
  laps: number;
  place: number;
  foe: number;
}

/** A lost fight can be tried again until the player goes on. */
const battle = battleKind<Fight>({
  type: BATTLE,
  settle(player, { win, data }) {
    if (!win) return;
    const part = Part.in(player, event);
    // Another run or lap has other cells, so the mark is set only if both are still those of the
    // fight's beginning. The reward for the win doesn't depend on this.
    if (part?.run.begin === data.begin && part.kept.laps === data.laps) {
      part.kept.cells[data.place - 1].isDone = true;
      tell(part);
    }
    return { things: readPairs(foesOf(player).find(({ id }) => id === data.foe)?.reward) };
  },
});

/** How purchases from merchants fail, in the words of the board. */
const failures: { readonly [code: number]: number } = {
  [emRsGoodsRet.EC_N_EXIST]: codes.EC_GOODSNOEXIST,
  [emRsGoodsRet.EC_HAD_BUY]: codes.EC_HADBUY,
  [emRsGoodsRet.EC_RES]: codes.EC_NORES,
};

/** Somebody who does something on the board, and how that is answered. */
class Turn {
  readonly board: Board;

  constructor(
    readonly player: Player,
    private readonly _part: Part<Board>,
    private readonly _request: netData.pbFAQueryOperate,
  ) {
    this.board = boardOf(_part);
  }

  fail(errcode: number): never {
    return refuseBy("28.85", { opttype: this._request.opttype, errcode });
  }

  /** The client takes all of this as it stands, also what hasn't changed. */
  answer(param1 = 0): void {
    const { board, player } = this;
    player.send("28.85", {
      opttype: this._request.opttype,
      param1,
      curcellindex: board.place,
      finishedrounds: board.laps,
      celleventDetail: showCell(board.cells, board.place),
      newmapevents: showCells(board),
      daydicecount: rolled.of(player).free,
    });
    tellDots(player);
  }

  /**
   * The check for room comes first and ends the request when it fails. Callers mark a cell or lap
   * as done only after this, so a full bag leaves it to be taken later.
   */
  private give(things: readonly Pair[]): void {
    if (!this.player.fits(things)) this.fail(codes.EC_NOPACK);
    this.player.reward(things);
  }

  private payDice(count: number): void {
    if (!this.player.bag.take(DICE, count)) this.fail(codes.EC_NODICE);
  }

  roll(): void {
    if (freeRolls(this.player) > 0) rolled.of(this.player).free++;
    else this.payDice(1);
    this.go();
  }

  /**
   * The goods are told after the move, because moving replaces the offers. The steps go out as
   * param1.
   */
  private go(): void {
    const steps = 1 + roll(SIDES);
    goOn(this.player, this.board, steps);
    tellGoods(this.player, this.board);
    this.answer(steps);
  }

  /** What can be taken on the way is taken. Whoever comes to a die rolls again, so the way never ends there. */
  rollTen(): void {
    const { player, board } = this;
    this.payDice(TEN);
    const found: Pair[] = [];
    // A die cell adds back the roll that the loop takes away, so ten rolls that end elsewhere are
    // made. With 1 left, landing on a die makes it 2, then 1 again, and the loop goes on. Whether
    // a cell is done needn't be asked: places only grow within a lap, and a new lap has fresh
    // cells.
    for (let left = TEN; left > 0; left--) {
      goOn(player, board, 1 + roll(SIDES));
      const cell = cellAt(board);
      if (cell.event === AdventureEvents.DICE) left++;
      if (cell.event !== BOX && cell.event !== REDPACK) continue;
      found.push(...findThings(player, board, cell.event));
      cell.isDone = true;
    }
    player.reward(found);
    tellGoods(player, board);
    this.answer();
  }

  process(): void {
    const { player, board } = this;
    const cell = cellAt(board);
    if (!cell.event) this.fail(codes.EC_NOEVENT);
    if (cell.isDone) this.fail(codes.EC_HASDONE);
    // The move itself uses up this cell, so it isn't marked, and go sends the answer.
    if (cell.event === AdventureEvents.DICE) return this.go();
    if (cell.event === FIGHT) return this.fight(cell.foe);
    if (cell.event === SHOP) this.buy();
    else {
      this.give(findThings(player, board, cell.event));
      cell.isDone = true;
    }
    this.answer();
  }

  private buy(): void {
    const { player, board } = this;
    // Offers are numbered on from those shown before. With 4 shown earlier, param1 5 gives index
    // 0, the first offer here, while 4 gives -1 and finds none. Numbers from a previous merchant
    // thus can't buy from this one.
    const offer = board.offers[this._request.param1 - board.shown - 1];
    this.give(
      sellOffer(
        player,
        offer,
        () => true,
        code => this.fail(failures[code]),
      ),
    );
    // The cell stays open until the last offer is bought, so the player can buy them one by one.
    cellAt(board).isDone = board.offers.every(({ isBought }) => isBought);
    tellGoods(player, board);
  }

  private fight(foe: number): void {
    const { player, board, _part: part } = this;
    // Only one battle of this kind may wait at a time. The cell isn't marked here, since only a
    // win does that.
    if (!hasTeam(player) || waitingKinds(player).includes(BATTLE)) this.fail(codes.EC_ETC);
    this.answer();
    battle.start(player, {
      insid: foesOf(player).find(({ id }) => id === foe)!.copyid,
      left: sideOf(player, BATTLE),
      data: { begin: part.run.begin, laps: board.laps, place: board.place, foe },
    });
  }

  /**
   * The lap's number is also the id of its reward. With 2 laps finished and lap 1 claimed, asking
   * for 1 is refused as claimed, 3 as not reached if the table has it, and 2 is paid.
   */
  claimLap(): void {
    const { board, player } = this;
    const { param1: laps } = this._request;
    const reward = lapsOf(player).find(({ id }) => id === laps)?.reward ?? this.fail(codes.EC_NOPRIZE);
    if (board.claimed.includes(laps)) this.fail(codes.EC_PRIZEGOT);
    if (laps > board.laps) this.fail(codes.EC_NOROUND);
    this.give(readPairs(reward));
    board.claimed.push(laps);
    this.answer(laps);
  }
}

const turns: { readonly [opttype: number]: (turn: Turn) => void } = {
  [EOT_DICE]: turn => turn.roll(),
  [EOT_PROCESSEVENT]: turn => turn.process(),
  [EOT_GETROUNDPRIZE]: turn => turn.claimLap(),
  [EOT_DICETEN]: turn => turn.rollTen(),
};

/** A board on which players walk by the dice, lap after lap: with fights, merchants and things that lie about. */
export const diceBoard = feature({
  "28.84"(player, request) {
    const part = Part.in(player, event);
    const { opttype } = request;
    if (!part?.isOpen) refuseBy("28.85", { opttype, errcode: codes.EC_NOOPEN });
    const turn = turns[opttype] ?? refuseBy("28.85", { opttype, errcode: codes.EC_ETC });
    turn(new Turn(player, part, request));
  },
});
