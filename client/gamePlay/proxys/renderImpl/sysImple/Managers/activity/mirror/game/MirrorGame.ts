import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { constants } from "#client/gamePlay/rules/constants";
import { Container, type Point } from "#engine/Container";
import { ease } from "#engine/ease";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { SysRef } from "#sys/SysRef";
import type { xiaoxiaoleUI } from "#ui/xiaoxiaoleUI";
import type { TileGrid } from "../runtime/TileGrid";
import { TileType } from "../runtime/TileType";
import { Board, COL, KINDS, placeOf, type Tile } from "./Board";
import { type Clear, type Fallen, type Light, Round, tidy } from "./Round";
import { scoreShare } from "./scoreShare";

const SWAP_SPEED = 200;
/** Pixels and milliseconds for each row that a tile comes down. */
const OFF_Y = 96;
const DOWN_SPEED = 90;
const SHINE_SPEED = 300;
/** After a clear the ice breaks, then tiles come down, then the goals count it. */
const after = { ice: 500, drop: 1000, goals: 1200 } as const;
const HINT = 10_000;
/** How long the bonus is announced. */
const BANNER = 1600;
const LOG_LINES = 60;

const effects = { spark: "1175", lit: "1176", blast: "1179", beam: "1180", magic: "1182" } as const;
const [HINT_EFFECT, STAR_EFFECT, BANNER_EFFECT] = ["1183", "1185", "1187"];

/** A goal as its cell shows it. */
type GoalTile = Tile & { readonly goal: number; readonly value: number };

/**
 * Plays a stage on the board's screen. What happens on the board stands in `Round`; this shows it step by step. Each step waits
 * for the clock, never for an effect: these stand still while nobody looks.
 */
export class MirrorGame {
  private _round!: Round;
  private _tpl!: RowIn<"mydb_yuansudazhansanxiao_tbl">;
  private readonly _baseWeight = QueryTools.getConstant(constants.TILE_WEIGHT);
  /** The first of two cells that are to be swapped, -1 for none. */
  private _prevIndex = -1;
  /** Tiles move, so taps don't count. */
  private _isBusy = false;
  private _log: string[] = [];
  /** What the score has gained since it was last told. */
  private _gained = 0;
  /** Over the tiles: beams, blasts and the hint. */
  private readonly _sky = new Container();

  constructor(private readonly _ui: xiaoxiaoleUI) {
    const { listMirror, listGoal } = _ui;
    listMirror.addChild(this._sky);
    listMirror.renderHandler = (cell: TileGrid, index) => {
      cell.getChildByName("select")!.visible = index === listMirror.selectedIndex;
    };
    listMirror.selectHandler = index => this.onListSelect(index);
    listGoal.renderHandler = (cell: TileGrid) => this.onRenderGoal(cell);
  }

  // ---- beginning and end

  /** Begins a stage, or begins it anew. */
  initGame(tpl: RowIn<"mydb_yuansudazhansanxiao_tbl">): void {
    this.gameOver();
    this._tpl = tpl;
    this._log = [];
    this._round = new Round(tpl, this._baseWeight, {
      log: line => this.log(line),
      gained: points => this.gained(points),
      fired: effType => SendMsgTools.message(`触发特效${TileType.getEffName(effType)}`),
    });
    const { labRoundNum, labGoal1, labGoal2, labGoal3, listLog } = this._ui;
    labRoundNum.text = `第${StrTools.num2Char(tpl.chapter)}章 第${tpl.stage}关`;
    labGoal1.text = tpl.goal1;
    labGoal2.text = tpl.goal2;
    labGoal3.text = tpl.goal3;
    listLog.array = this._log;
    this.showSteps();
    this.showScore();
    this.showGoals();
    this.showBoard();
    this.awaitMove();
  }

  /** Nothing of the stage goes on. */
  gameOver(): void {
    timer.clearAll(this);
    this.endHint();
    this._sky.removeChildren();
    this._ui.boxSkeff.removeChildren();
    this._ui.boxSkeff.visible = false;
    this._isBusy = false;
    this._gained = 0;
    this.forgetChoice();
  }

  /** All moves are used. */
  get isOver(): boolean {
    return this._round.left <= 0;
  }

  /** The player can move, and is helped if he doesn't. */
  private awaitMove(): void {
    this._isBusy = false;
    timer.once(HINT, this, this.tipLoop);
  }

  // ---- the board

  private tileAt(cell: number): TileGrid {
    return this._ui.listMirror.getCell(cell) as TileGrid;
  }

  private showBoard(): void {
    this._ui.listMirror.array = this._round.board.tiles;
    for (const cell of this._round.board.tiles.keys()) this.tileAt(cell).rest();
  }

  /** Shows what has come into a cell. */
  private redraw(cell: number): TileGrid {
    const grid = this.tileAt(cell);
    grid.refreshIcon();
    grid.refreshEff();
    return grid;
  }

  /** The middle of a cell on the board. */
  private centreOf(cell: number): Point {
    const { x, y, width, height } = this.tileAt(cell);
    return { x: x + width / 2, y: y + height / 2 };
  }

  private playOver(cell: number, effect: string, isUpright = false): void {
    const shown = ResGetTools.playSkEffect(this._sky, effect);
    if (!shown) return;
    const { x, y } = this.centreOf(cell);
    shown.pos(x, y);
    if (isUpright) shown.rotation = 90;
  }

  // ---- moves

  private onListSelect(index: number): void {
    if (index < 0) return;
    if (this._isBusy) return this.forgetChoice();
    const first = this._prevIndex;
    if (first < 0) {
      this._prevIndex = index;
      return;
    }
    this.forgetChoice();
    const { board } = this._round;
    if (Board.areNeighbours(first, index) && board.isValid(first) && board.isValid(index)) this.move(index, first);
  }

  private forgetChoice(): void {
    this._prevIndex = -1;
    this._ui.listMirror.selectedIndex = -1;
  }

  private move(second: number, first: number): void {
    const { board } = this._round;
    // no help comes while they move
    timer.clear(this, this.tipLoop);
    this.log(`交换类型${board.kindOf(second)}**${board.kindOf(first)}`);
    this.swapBox(second, first);
    timer.once(SWAP_SPEED, this, this.checkCommand, [second, first]);
  }

  /** Two tiles change places. */
  private swapBox(second: number, first: number): void {
    this._isBusy = true;
    this._round.board.swap(second, first);
    const [one, other] = [this.redraw(second), this.redraw(first)];
    const [x, y] = [other.x - one.x, other.y - one.y];
    one.slideFrom(x, y, SWAP_SPEED, this._sky);
    other.slideFrom(-x, -y, SWAP_SPEED, this._sky);
  }

  /** The tiles have changed places: now they clear something, or go back. */
  private checkCommand(second: number, first: number): void {
    const wave = this._round.swap(second, first);
    if (wave) {
      this.showSteps();
      return this.clearTiles(wave);
    }
    this.swapBox(second, first);
    timer.once(SWAP_SPEED, this, this.awaitMove);
  }

  // ---- clearing

  private clearTiles(wave: Clear): void {
    this._isBusy = true;
    this.endHint();
    const cells = [...new Set(wave.hits)];
    for (const cell of cells) this.tileAt(cell).vis = false;
    // many at once would hold up a frame
    const bare = cells.filter(cell => !wave.covered.has(cell));
    for (let from = 0; from < bare.length; from += COL)
      timer.frameOnce(1 + from / COL, this, this.burst, [bare.slice(from, from + COL)], false);
    for (const { cell, effType } of wave.fired) this.showFired(cell, effType);
    timer.once(after.ice, this, this.thaw, [wave]);
    timer.once(after.drop, this, this.drop, [wave]);
    timer.once(after.goals, this, this.countGoals);
  }

  private burst(cells: readonly number[]): void {
    for (const cell of cells) this.tileAt(cell).burst();
  }

  private showFired(cell: number, effType: number): void {
    if (effType === TileType.EFF_BOMB) this.playOver(cell, effects.blast);
    else if (effType === TileType.EFF_SAME) this.playOver(cell, effects.magic);
    else this.playOver(cell, effects.beam, effType === TileType.EFF_COL);
  }

  private thaw(wave: Clear): void {
    for (const cell of this._round.thaw(wave)) this.tileAt(cell).refreshGrid();
  }

  private drop(wave: Clear): void {
    const fallen = this._round.drop(wave);
    for (const { cell, rows } of fallen) {
      const grid = this.redraw(cell);
      if (rows) grid.fallFrom(OFF_Y * rows, DOWN_SPEED * rows, this._round.board.roomAbove(cell));
    }
    for (const cell of wave.hits) this.tileAt(cell).vis = true;
    const most = Math.max(0, ...fallen.map(({ rows }) => rows));
    timer.once(DOWN_SPEED * most, this, this.follow, [fallen]);
  }

  private follow(fallen: readonly Fallen[]): void {
    const wave = this._round.follow(fallen);
    if (wave) this.clearTiles(wave);
    else this.checkOver();
  }

  /** All has come to rest. */
  private checkOver(): void {
    const next = this._round.next();
    if (next === "over") SysRef.mirrorAct.submitRes(this._tpl, this._round.point);
    else if (next === "bonus") this.triggerMagic();
    else if (next === "bonusStep") this.checkMagicEff();
    else this.awaitMove();
  }

  // ---- the bonus

  private triggerMagic(): void {
    const { boxSkeff } = this._ui;
    this._isBusy = true;
    boxSkeff.visible = true;
    ResGetTools.playSkEffect(boxSkeff, BANNER_EFFECT);
    timer.once(BANNER, this, this.beginBonus);
  }

  private beginBonus(): void {
    this._ui.boxSkeff.visible = false;
    this.checkMagicEff();
  }

  /** Special tiles go off one after the other; then each move that is left lights one more. */
  private checkMagicEff(): void {
    const wave = this._round.fireLast();
    if (wave) return this.clearTiles(wave);
    const lights = this._round.chooseLights();
    for (const [index, light] of lights.entries())
      timer.once(SHINE_SPEED * index, this, this.sendSpark, [light], false);
    timer.once(SHINE_SPEED * lights.length + SWAP_SPEED, this, this.fireLights, [lights]);
  }

  /** A spark flies from the moves that are left to a tile. */
  private sendSpark(light: Light): void {
    this._round.totalStep++;
    this.showSteps();
    timer.once(SHINE_SPEED, this, this.light, [light], false);
    const spark = ResGetTools.playSkEffect(this._ui, effects.spark, "texiao", true);
    if (!spark) return;
    const { listMirror, labStep } = this._ui;
    const from = this._ui.globalToLocal(labStep.localToGlobal({ x: 60, y: 60 }));
    const to = this._ui.globalToLocal(listMirror.localToGlobal(this.centreOf(light.cell)));
    spark.pos(from.x, from.y).scale(0.3);
    spark.rotation = (-180 / Math.PI) * Math.atan((to.x - from.x) / (to.y - from.y));
    Tween.to(spark, { ...to, scaleX: 0.6, scaleY: 0.7 }, SHINE_SPEED, {
      ease: ease.cubicIn,
      done: () => spark.dispose(),
    });
  }

  private light(light: Light): void {
    this._round.light(light);
    this.playOver(light.cell, effects.lit);
    this.redraw(light.cell);
  }

  private fireLights(lights: readonly Light[]): void {
    this.clearTiles(this._round.fireLights(lights));
  }

  // ---- help

  /** The player has done nothing for a while: he is shown a move, or gets other tiles when there is none. */
  private tipLoop(): void {
    SendMsgTools.message("提示时间到");
    const move = this._round.board.checkCanClear();
    if (move) return this.showHint(...move);
    SendMsgTools.message("没有可消除的点，重置地图");
    this._round.initMap();
    this.forgetChoice();
    this.showBoard();
    this.awaitMove();
  }

  private showHint(from: number, to: number): void {
    this.endHint();
    const [one, other] = [this.centreOf(from), this.centreOf(to)];
    const hint = ResGetTools.playSkEffect(this._sky, HINT_EFFECT, "texiao", true);
    if (!hint) return;
    hint.name = HINT_EFFECT;
    hint.pos((one.x + other.x) / 2, (one.y + other.y) / 2);
    if (placeOf(from).y === placeOf(to).y) hint.rotation = 90;
  }

  private endHint(): void {
    timer.clear(this, this.tipLoop);
    this._sky.getChildByName(HINT_EFFECT)?.removeSelf();
  }

  // ---- goals, moves and score

  private showGoals(): void {
    this._ui.listGoal.array = this._round.goals.map(
      ({ type, value }, index): GoalTile => ({
        index,
        type: type <= KINDS ? type - 1 : -1,
        grid: type <= KINDS ? 1 : type - 3,
        effType: TileType.EFF_NONE,
        goal: type,
        value,
      }),
    );
  }

  private countGoals(): void {
    this._ui.listGoal.refresh();
  }

  private onRenderGoal(cell: TileGrid): void {
    const { goal, value } = cell.dataSource as GoalTile;
    cell.goalNum = Math.max(0, value - this._round.getGoalValue(goal));
  }

  private showSteps(): void {
    this._ui.labStep.text = this._round.left;
  }

  private gained(points: number): void {
    this._gained += points;
    timer.callLater(this, this.tellGain);
  }

  /** What one step brings is told as one sum. */
  private tellGain(): void {
    const before = this._round.exactPoint - this._gained;
    if (this._gained) SendMsgTools.message(`+${tidy(this._gained)}分`);
    this._gained = 0;
    this.showScore(before);
  }

  private showScore(before = Number.POSITIVE_INFINITY): void {
    const { labPt, barPt, imgStar1, imgStar2, imgStar3 } = this._ui;
    const { exactPoint: point } = this._round;
    const goals = [this._tpl.goal1, this._tpl.goal2, this._tpl.goal3];
    labPt.text = tidy(point);
    barPt.value = scoreShare(point, goals);
    for (const [index, star] of [imgStar1, imgStar2, imgStar3].entries()) {
      star.gray = point < goals[index];
      if (before < goals[index] && point >= goals[index]) ResGetTools.playSkEffect(star, STAR_EFFECT);
    }
  }

  private log(line: string): void {
    this._log.unshift(line);
    this._log.length = Math.min(this._log.length, LOG_LINES);
    this._ui.listLog.refresh();
  }
}
