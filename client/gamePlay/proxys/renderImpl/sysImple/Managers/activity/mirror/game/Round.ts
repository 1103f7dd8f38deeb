import type { MatchStage } from "#client/gamePlay/rules/matchThree";
import { TileType } from "../runtime/TileType";
import { Board, COL, DOWN, KINDS, LEFT, MAGIC, RIGHT, ROW, type Tile, UP } from "./Board";
import { checkTrigger } from "./combos";
import { checkPoint } from "./groups";

/** Tiles that go. */
export interface Clear {
  /** Their cells. One that is named twice is hit twice. */
  readonly hits: readonly number[];
  /** Cells under a beam or a blast, which is seen instead of their own effect. */
  readonly covered: ReadonlySet<number>;
  /** The special tiles that have gone off. */
  readonly fired: readonly { readonly cell: number; readonly effType: number }[];
  /** The special tiles that come of it, by their cells. */
  readonly made: ReadonlyMap<number, number>;
}

/** A tile that has come down into a cell. */
export interface Fallen {
  readonly cell: number;
  readonly rows: number;
}

/** What happens after a wave in which nothing new was cleared. */
export type Next = "move" | "bonus" | "bonusStep" | "over";

/** A tile that the bonus turns into one that clears a line. */
export interface Light {
  readonly cell: number;
  readonly effType: number;
}

/** Hears what happens to the score. */
export interface RoundWatcher {
  log?(line: string): void;
  /** The score has changed by so much. */
  gained?(points: number): void;
  /** A special tile has gone off. */
  fired?(effType: number): void;
}

/** What points are given for. */
const Points = { LINE: 0, ROW: 1, COLUMN: 2, BOMB: 3, KIND: 4 } as const;

/** What the log calls it. */
const pointNames = ["基础分", "横消", "列销", "炸弹", "同元素消除"];

const areaPoints: { readonly [effType: number]: number } = {
  [TileType.EFF_ROW]: Points.ROW,
  [TileType.EFF_COL]: Points.COLUMN,
  [TileType.EFF_BOMB]: Points.BOMB,
};

/** Points without the dust of their fractions. */
export const tidy = (points: number): number => Math.round(points * 100) / 100;

const nothing = { covered: new Set<number>(), fired: [], made: new Map<number, number>() };

/**
 * A stage as it is played, without a screen: the board, the score, the goals and the moves. Whoever plays it keeps the time
 * and goes from step to step:
 *
 *     let wave = round.swap(one, other);
 *     while (wave) {
 *       round.thaw(wave);
 *       wave = round.follow(round.drop(wave));
 *     }
 *     round.next();
 */
export class Round {
  board!: Board;
  /** The moves that were used. */
  totalStep = 0;
  /** The wave of a move; 0 is what the move itself clears. */
  step = 0;
  isBonus = false;
  private _point = 0;
  /** Cleared tiles by their kinds. */
  private readonly _breakGrids = new Map<number, number>();
  /** How far the ice of each cell has gone: half a layer that lies on another, one for the last. */
  private readonly _breakIce = new Map<number, number>();

  constructor(
    readonly tpl: MatchStage,
    private readonly _baseWeight: number,
    private readonly _watcher: RoundWatcher = {},
    private readonly _chance: () => number = Math.random,
    board?: Board,
  ) {
    if (board) this.board = board;
    else this.initMap();
  }

  /** Another one with the same tiles and score, to see what a move would bring. */
  copy(): Round {
    const copy = new Round(this.tpl, this._baseWeight, {}, this._chance, this.board.clone());
    copy._point = this._point;
    return copy;
  }

  // ---- the board

  /** Deals the stage's tiles. Ice that was broken before stays broken. */
  initMap(): void {
    const old = this.board as Board | undefined;
    const tiles = this.tpl.map.split("|").map((cell, index): Tile => {
      const [, grid = 0, kind = 0] = cell.split("_").map(Number);
      const type = kind ? kind - 1 : Math.floor(this._chance() * KINDS);
      const isMagic = type === KINDS;
      return {
        index,
        grid: old?.tiles[index].grid ?? grid,
        type: isMagic ? MAGIC : type,
        effType: isMagic ? TileType.EFF_SAME : TileType.EFF_NONE,
      };
    });
    this.board = new Board(tiles);
  }

  // ---- a move

  /** Clears what two tiles do that have changed places, and uses a move; nothing when they have to go back. */
  swap(second: number, first: number): Clear | undefined {
    this.step = 0;
    const wave = this.resolve(second, first);
    if (wave) this.totalStep++;
    return wave;
  }

  private resolve(second: number, first: number): Clear | undefined {
    const { board } = this;
    const combo = checkTrigger(board, second, first);
    if (combo) {
      this.add(this.tpl.ptSeries * combo.hits.length, combo.name);
      return this.clear({ ...nothing, hits: combo.hits });
    }
    const magic = [second, first].find(cell => board.tiles[cell].effType === TileType.EFF_SAME);
    if (magic !== undefined) {
      const hits = [...board.ofKind(board.kindOf(magic === second ? first : second)), magic];
      const fired = [{ cell: magic, effType: TileType.EFF_SAME }];
      this.calPt(hits.length, Points.KIND);
      return this.clear({ ...nothing, hits, fired });
    }
    if (board.kindOf(second) === board.kindOf(first)) return undefined;
    return this.checkLine([second, first], [second, first]);
  }

  /** Clears the lines through some cells. */
  private checkLine(cells: readonly number[], swapped: readonly number[] = []): Clear | undefined {
    const { board } = this;
    const found = new Set<number>();
    const areas: number[] = [];
    const fired: { cell: number; effType: number }[] = [];
    for (const cell of cells)
      for (const matched of board.lineAt(cell)) {
        found.add(matched);
        const { effType } = board.tiles[matched];
        if (!effType) continue;
        const area = board.getEffCells(matched);
        this._watcher.fired?.(effType);
        this.calPt(area.length, areaPoints[effType]);
        areas.push(...area);
        fired.push({ cell: matched, effType });
        board.tiles[matched].effType = TileType.EFF_NONE;
      }
    if (!found.size) return undefined;
    const { lines, made } = checkPoint(board, found, swapped);
    for (const line of lines) this.calPt(line.length, Points.LINE);
    const covered = new Set(areas);
    const hits = [...areas, ...lines.flat().filter(cell => !covered.has(cell))];
    return this.clear({ hits, covered, fired, made });
  }

  private clear(wave: Clear): Clear {
    for (const cell of wave.hits) {
      const kind = this.board.kindOf(cell);
      this._breakGrids.set(kind, (this._breakGrids.get(kind) ?? 0) + 1);
    }
    return wave;
  }

  /** Breaks a layer of ice for each hit; gives the cells where one went. */
  thaw({ hits }: Clear): number[] {
    return hits.filter(cell => {
      const tile = this.board.tiles[cell];
      if (tile.grid <= 1) return false;
      tile.grid--;
      this._breakIce.set(cell, (this._breakIce.get(cell) ?? 0) + (tile.grid > 1 ? 0.5 : 1));
      this.add(this.tpl.ptIce, "破冰");
      return true;
    });
  }

  // ---- what comes down

  /**
   * Fills the cells that were cleared: tiles come down from above, as far as the next hole, and new ones follow. Gives those
   * that have moved, column by column from the right and from the bottom up.
   */
  drop({ hits, made }: Clear): Fallen[] {
    const gone = new Set(hits);
    const fallen: Fallen[] = [];
    const empty: number[] = [];
    for (let x = COL - 1; x >= 0; x--) fallen.push(...this.dropColumn(x, gone, made, empty));
    for (const cell of empty.sort((a, b) => b - a)) this.board.tiles[cell].type = this.fillTile(cell);
    return fallen;
  }

  /** Lets the tiles of one column come down, and adds the cells to `empty` that none has reached. */
  private dropColumn(x: number, gone: ReadonlySet<number>, made: Clear["made"], empty: number[]): Fallen[] {
    const fallen: Fallen[] = [];
    const taken = new Set<number>();
    let rows = 0;
    for (let y = ROW - 1; y >= 0; y--) {
      const cell = Board.at(x, y);
      const tile = this.board.tiles[cell];
      if (!this.board.isValid(cell)) rows = 0;
      else if (made.has(cell)) {
        // the bonus makes no special tiles
        tile.effType = this.isBonus ? TileType.EFF_NONE : made.get(cell)!;
        fallen.push({ cell, rows: 0 });
      } else if (gone.has(cell) || taken.has(cell)) {
        const { source, steps } = this.findAbove(cell, gone, taken);
        rows = Math.max(rows, steps);
        if (source) taken.add(source.index);
        else empty.push(cell);
        tile.type = source?.type ?? tile.type;
        tile.effType = source?.effType ?? TileType.EFF_NONE;
        fallen.push({ cell, rows });
      }
    }
    return fallen;
  }

  /** The next tile above that can come down; without one, how far away the hole or the edge is. */
  private findAbove(cell: number, gone: ReadonlySet<number>, taken: ReadonlySet<number>) {
    for (let steps = 1; ; steps++) {
      const above = Board.beside(cell, UP, steps);
      if (!this.board.isValid(above)) return { steps };
      if (!gone.has(above) && !taken.has(above)) return { steps, source: this.board.tiles[above] };
    }
  }

  /** Draws a new tile: the fewer there are of a kind, the likelier it is. */
  private fillTile(cell: number): number {
    const { board } = this;
    const kinds = Array.from({ length: KINDS }, (_, kind) => kind);
    const share = Math.round(board.valid.length / KINDS);
    const counts = kinds.map(kind => board.ofKind(kind).length);
    const missing = counts.indexOf(0);
    if (missing >= 0) return missing;
    const weights = counts.map((count, kind) =>
      Math.ceil((this._baseWeight * share * this.likelihood(cell, kind)) / count),
    );
    let drawn = Math.floor(this._chance() * weights.reduce((sum, weight) => sum + weight, 0));
    return kinds.find(kind => (drawn -= weights[kind]) <= 0) ?? 0;
  }

  /** How much likelier or less likely a kind is beside tiles of its own. */
  private likelihood(cell: number, kind: number): number {
    const { diff2, diff3 } = this.tpl;
    if (this.board.completes(cell, kind, UP)) return diff3 / 100;
    const isBeside = [LEFT, DOWN, RIGHT].some(way => this.board.kindOf(Board.beside(cell, way)) === kind);
    return isBeside ? diff2 / 100 : 1;
  }

  /** The next wave: what the fallen tiles clear. */
  follow(fallen: readonly Fallen[]): Clear | undefined {
    this.step++;
    return this.checkLine(fallen.map(({ cell }) => cell).reverse());
  }

  // ---- the score

  /** The score, a whole number. */
  get point(): number {
    return Math.round(this._point);
  }

  /** The score with the fraction of what came last. */
  get exactPoint(): number {
    return this._point;
  }

  private add(points: number, name?: string): void {
    const before = this._point;
    this._point = this.point + points;
    if (name) this._watcher.log?.(`${name}${points}`);
    this._watcher.gained?.(this._point - before);
  }

  private calPt(count: number, kind: number): void {
    const { pt3, pt4, pt5, ptAll, ptBomb, ptSameType, ptCombo } = this.tpl;
    const ofLine = count < 3 ? 0 : ([pt3, pt4][count - 3] ?? pt5);
    const points = [ofLine, count * ptAll, count * ptAll, count * ptBomb, count * ptSameType][kind];
    const total = points * (1 + (ptCombo / 1000) * this.step);
    const tiles = kind === Points.LINE ? "" : `${count}个`;
    this._watcher.log?.(`${pointNames[kind]}${tiles}${points},${this.step}联销 = ${tidy(total)}`);
    this.add(total);
  }

  // ---- goals

  /** How far the player is with a goal: 1 to 4 are tiles of a kind, 5 cells without their ice, 6 those with two layers. */
  getGoalValue(type: number): number {
    if (type <= KINDS) return this._breakGrids.get(type - 1) ?? 0;
    const tallies = [...this._breakIce.values()];
    return tallies.filter(tally => (type === KINDS + 1 ? tally >= 1 : tally === 1.5)).length;
  }

  get goals(): readonly { type: number; value: number }[] {
    return this.tpl.goal.filter(({ type }) => type > 0);
  }

  private get hasGoals(): boolean {
    return this.goals.every(({ type, value }) => this.getGoalValue(type) >= value);
  }

  get left(): number {
    return this.tpl.steps - this.totalStep;
  }

  /** What follows when all has come to rest. The bonus begins when the goals are reached. */
  next(): Next {
    if (this.left <= 0) return "over";
    if (this.isBonus) return "bonusStep";
    if (!this.hasGoals) return "move";
    this.isBonus = true;
    return "bonus";
  }

  // ---- the bonus

  /** Lets the last special tile of the board go off; nothing when there is none. */
  fireLast(): Clear | undefined {
    const cell = this.board.valid.findLast(cell => this.board.tiles[cell].effType);
    if (cell === undefined) return undefined;
    const { effType } = this.board.tiles[cell];
    const area = this.board.getEffCells(cell);
    return this.clearForBonus([...area, cell], [{ cell, effType }]);
  }

  /** Chooses a tile for each move that is left, and pays for them. */
  chooseLights(): Light[] {
    const cells = this.board.valid;
    const lights = Array.from({ length: Math.min(this.left, cells.length) }, (): Light => {
      const [cell] = cells.splice(Math.floor(this._chance() * cells.length), 1);
      return { cell, effType: this._chance() < 0.5 ? TileType.EFF_COL : TileType.EFF_ROW };
    });
    this.add(lights.reduce((sum, _, index) => sum + (this.tpl.ptMagic[index + 1] ?? 0), 0));
    return lights;
  }

  /** A tile becomes one that clears a line. */
  light({ cell, effType }: Light): void {
    this.board.tiles[cell].effType = effType;
  }

  /** All of them go off at once. */
  fireLights(lights: readonly Light[]): Clear {
    const hits = new Set(lights.flatMap(({ cell, effType }) => this.board.getEffCells(cell, effType)));
    return this.clearForBonus([...hits], lights);
  }

  private clearForBonus(hits: readonly number[], fired: Clear["fired"]): Clear {
    this.add(this.tpl.ptmagic2 * hits.length, "魔法消除");
    return this.clear({ ...nothing, hits, fired });
  }
}
