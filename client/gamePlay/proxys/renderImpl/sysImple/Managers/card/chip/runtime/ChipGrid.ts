import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { ClickEvent } from "#engine/ClickEvent";
import { Box } from "#engine/controls/Box";
import { Drag } from "#engine/controls/Drag";
import { pointer } from "#engine/Pointer";
import { Pool } from "#engine/Pool";
import { timer } from "#engine/Timer";
import { Label } from "#engine/text/Label";
import { found } from "../../../found";
import { basePicture, showBasePicture } from "../../../grid/basePicture";
import { QualityType } from "../../../item/QualityType";
import { CardCamp } from "../../type/CardCamp";
import { CardJob } from "../../type/CardJob";
import type { Chip } from "../chip";
import type { ChipList } from "./ChipList";

/** Pieces are kept by their pictures: a curio that lies there again shows its own at once. */
const signOf = (picture: string): string => `chipGrid ${picture}`;
/** A cell of the grid, and the gap to the next. */
export const cell = { size: 92, gap: 3 } as const;
const step = cell.size + cell.gap;
/** Who presses longer wants to drag. */
const PATIENCE = 200;
/** How far a finger may have moved that only tapped. */
const SLACK = 2;
const BADGE = 34;

const lengthOf = (cells: number): number => cells * step - cell.gap;

/** A small picture on a plate in the corner of a curio. */
class Badge extends Box {
  private readonly _plate = basePicture("", BADGE, BADGE);
  private readonly _sign = basePicture("", BADGE, BADGE);

  constructor() {
    super();
    this.size(BADGE, BADGE);
    this.addChildren(this._plate, this._sign);
  }

  show(picture: string, quality: number): void {
    this.visible = picture !== "";
    showBasePicture(this._plate, QualityType.getCampBg(quality));
    showBasePicture(this._sign, picture);
  }
}

/** A curio that lies on a hero's grid. A tap tells about it; held longer, it can be dragged to other cells. */
export class ChipGrid extends Box {
  /** Its width and height in cells. */
  row = 1;
  col = 1;
  /** Cells within its rectangle that it leaves free, as bits. */
  bit = 0;
  info!: Chip;
  posx = -1;
  posy = -1;
  /** The cells that it covered last. */
  lastCells: readonly number[] = [];
  parentList!: ChipList;

  private readonly _picture = new IconApe("", false, false);
  private readonly _camp = new Badge();
  private readonly _job = new Badge();
  private readonly _level = new Label();
  private readonly _drag = new Drag(this);
  private _pressed = { x: 0, y: 0 };
  private _held = false;

  constructor() {
    super();
    Object.assign(this._level, { fontSize: 22, bold: true, color: "#ffffff", stroke: 3, strokeColor: "#3a2016" });
    this._level.align = "right";
    this.addChildren(this._picture, this._camp, this._job, this._level);
    this.takesMouse = true;
    this.on("mousedown", this, this.press)
      .on("mouseup", this, this.letGo)
      .on("mouseout", this, this.letGo)
      .on("click", this, this.tapped)
      .on("dragmove", this, () => this.parentList.checkGrid(this))
      .on("dragend", this, this.drop);
  }

  static getNewGrid(picture: string, row: number, col: number, bit: number, info: Chip): ChipGrid {
    const piece = Pool.take<ChipGrid>(signOf(picture)) ?? new ChipGrid();
    Object.assign(piece, { row, col, bit, info, posx: -1, posy: -1, lastCells: [] });
    piece.render(picture);
    return piece;
  }

  /** How many cells it covers. */
  get gridNum(): number {
    const holes = this.bit.toString(2).replaceAll("0", "").length;
    return this.row * this.col - holes;
  }

  private render(picture: string): void {
    const { baseInfo, chipInfo, chipTpl2 } = this.info;
    const [width, height] = [lengthOf(this.row), lengthOf(this.col)];
    this.size(width, height);
    this._picture.size(width, height);
    this._picture.resID = picture;
    this._camp.show(chipTpl2.camp < 0 ? "" : CardCamp.getFlagRes(chipTpl2.camp), baseInfo.quality);
    this._job.show(CardJob.getIcon(chipTpl2.job), baseInfo.quality);
    this._job.x = width - BADGE;
    this._level.text = chipInfo.level ? `+${chipInfo.level}` : "";
    this._level.width = width - 8;
    this._level.y = height - 30;
  }

  /** Goes back to where others take it from. */
  disPose(): void {
    this.settle();
    this.removeSelf();
    Pool.put(signOf(this._picture.resID), this);
  }

  /** Lies again where it lay before. */
  goBack(): void {
    if (this.lastCells.length) this.parentList.setGrid(this, this.lastCells);
  }

  // ---- the finger

  private press({ stageX: x, stageY: y }: ClickEvent): void {
    this._pressed = { x, y };
    timer.once(PATIENCE, this, this.lift);
  }

  private letGo(): void {
    timer.clear(this, this.lift);
  }

  private lift(): void {
    this._held = true;
    this.parentList.gridOut(this);
    this.alpha = 0.5;
    this.zOrder = 1;
    this._drag.start();
    this.parentList.checkGrid(this);
  }

  private drop(): void {
    if (!this._held) return;
    this.settle();
    this.parentList.checkGrid(this, true);
  }

  private settle(): void {
    this.letGo();
    this._held = false;
    this._drag.stop();
    this.alpha = 1;
    this.zOrder = 0;
  }

  private tapped({ stageX, stageY }: ClickEvent): void {
    const { x, y } = this._pressed;
    const isNear = Math.abs(stageX - x) <= SLACK && Math.abs(stageY - y) <= SLACK;
    if (isNear && pointer.heldFor < PATIENCE) found("ChipTips")?.getMe().open(this.info);
  }
}
