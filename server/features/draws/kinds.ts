import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { type DrawRow, drawOdds, drawRow } from "#client/gamePlay/rules/drawTables";
import { pbQueryChoukaRet as codes } from "#messages/codes";
import { type Player, refuse } from "#server/feature";

declare global {
  interface Deeds {
    /** The player has drawn so often; the type is that of the draw. */
    draw: { type: number };
  }
}

/** Something that can come of a draw. What weighs twice as much comes twice as often. */
export interface Prize extends Pair {
  weight: number;
  star?: number;
}

/** A prize that comes at the latest when `after` draws have passed without it. */
export interface Promised {
  after: number;
  holds(prize: Prize): boolean;
}

/**
 * What draws of one kind do that others don't. Their prices stand in `mydb_lotterycontrol_tbl`, and what comes of them and
 * how often in content/heroes/draws.csv, from which players see the odds. ./draws does all else.
 *
 * ```ts
 * drawKind({ types: [13, 14, 15, 16, 17], record: true, check: draw => void (isOpen(draw.player, 43) || draw.refuse(codes.EC_FUNC)) });
 * ```
 */
export interface DrawKind {
  /** The types in 召唤类型. */
  types: readonly number[];
  /**
   * The client is told how often the player has drawn, under the first of the types unless another is named. Without it
   * nothing is counted, so that nothing is free or promised.
   */
  record?: true | number;
  /** The type that the result names, where it isn't that of the draw. */
  result?: number;
  /** Counting begins anew when this changes; undefined while nobody can draw. */
  era?(player: Player): number | undefined;
  /** Refuses players who can't draw now. */
  check?(draw: Draw): void;
  /** How many the request asks for, nothing where that is too many; `oneOrTen` unless told. */
  count?(draw: Draw): number | undefined;
  /** The second from which a draw is free again, after one was. Rows say in 免费次数 whether any is. */
  freeAgain?(): number;
  /** Uses another free draw, if there is one. */
  spareFree?(player: Player): boolean;
  /** The constant that says what ten draws cost in ingots. */
  tenPrice?: number;
  /** The constant that says how many draws a day can be paid with ingots. */
  ingotDraws?: number;
  /** The code for missing items, where no currency will do. */
  shortage?: number;
  /** Takes what the draw costs, where that isn't items or else a currency. */
  pay?(draw: Draw): void;
  /** What can come of it, where the odds don't stand in the sheet. */
  prizes?(draw: Draw): readonly Prize[];
  promise?(draw: Draw): Promised;
  /** How far on the way to the promise a player is who hasn't drawn yet. */
  headStart?(player: Player): number;
  /** Something that follows from having drawn. */
  drawn?(draw: Draw): void;
}

/** All kinds of draws. Files below server/features are found by themselves. */
export const drawKinds = new Set<DrawKind>();

export function drawKind(kind: DrawKind): DrawKind {
  drawKinds.add(kind);
  return kind;
}

export const oneOrTen = ({ request }: Draw): number | undefined => [1, 10][request.counttype];

/** What a player asks for: so many draws of one type. */
export class Draw {
  readonly row: DrawRow;
  readonly kind: DrawKind;
  readonly count: number;
  private _prizes?: readonly Prize[];

  constructor(
    readonly player: Player,
    readonly request: netData.Requests["3.62"],
  ) {
    const { choukatype } = request;
    const rows = player.world.tables.get("mydb_lotterycontrol_tbl").as(drawRow);
    this.row = rows.find(({ type }) => type === choukatype) ?? this.refuse(codes.EC_NODATA);
    this.kind = [...drawKinds].find(({ types }) => types.includes(choukatype)) ?? this.refuse(codes.EC_NODATA);
    this.kind.check?.(this);
    this.count = (this.kind.count ?? oneOrTen)(this) ?? this.refuse(codes.EC_NUM);
  }

  get type(): number {
    return this.request.choukatype;
  }

  /** Ends the request. The client also learns what was to be drawn. */
  refuse(code: number): never {
    refuse({ code, parm1: this.type });
  }

  /** What so many draws cost in items, and what in a currency; nothing where that can't pay. */
  priceOf(count: number): { items?: Pair; coins?: Pair } {
    const { itemCost, srcCost } = this.row;
    const [[item], [coin]] = [readPairs(itemCost), readPairs(srcCost)];
    const ten = this.kind.tenPrice && count > 1 ? this.player.world.tables.constant(this.kind.tenPrice) : undefined;
    return {
      items: item && { type: item.type, value: item.value * count },
      coins: coin && { type: coin.type, value: ten ? (ten / 10) * count : coin.value * count },
    };
  }

  /** What can come of it: the rows that players see. */
  get prizes(): readonly Prize[] {
    this._prizes ??= this.kind.prizes?.(this) ?? oddsOf(this.player, this.type);
    return this._prizes;
  }
}

/** What can come of a type, as the sheet has it. */
export const oddsOf = ({ world }: Player, draw: number): Prize[] =>
  world.tables
    .get("mydb_zhjiangliyulan_tbl")
    .as(drawOdds)
    .filter(({ type }) => type === draw)
    .map(({ id: type, count: value, oppo: weight, star }) => ({ type, value, weight, star }));
