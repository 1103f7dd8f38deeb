import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { Container } from "#engine/Container";
import { ease } from "#engine/ease";
import type { Picture } from "#engine/Picture";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import type { Label } from "#engine/text/Label";
import { CardCamp } from "../../../card/type/CardCamp";
import { ListCell } from "../../../Others/ListCell";
import { MAGIC, type Tile } from "../game/Board";
import { TileType } from "./TileType";

interface Parts {
  icon: Picture;
  ctn: Picture;
  bg: Picture;
  /** Only on the board. */
  select?: Picture;
  /** Only among the goals. */
  goalNum?: Label;
}

/** Where a tile's picture rests, and the middle of a cell. */
const REST = -11;
const MIDDLE = 39;
/** From one cell to the next. */
const STEP = 80;
const CLEARED = "1177";

/** The effects that mark special tiles. */
const markers: { readonly [effType: number]: string } = {
  [TileType.EFF_COL]: "1184",
  [TileType.EFF_ROW]: "1184",
  [TileType.EFF_BOMB]: "1178",
  [TileType.EFF_SAME]: "1181",
};

const pictureOf = (file: string): string => file && getFullResUrl("uiAtlasClip", "xiaoxiaole", file);

/** A cell of the board with its tile; also a goal, which looks like one. */
export class TileGrid extends ListCell<Tile, Parts> {
  /** The tile: its picture, and what marks a special one. */
  private readonly _tile = new Container();
  private readonly _marks = new Container();
  /** What is seen over the ice. */
  private readonly _top = new Container();
  private _marker?: SkeletonEffect;
  private _shownEff = 0;

  protected override prepare(): void {
    const { icon } = this.parts;
    icon.pos(REST, REST);
    this.addChildAt(this._tile, this.getChildIndex(icon));
    this._tile.addChild(icon);
    this._tile.addChild(this._marks);
    this.addChild(this._top);
    for (const layer of [this._marks, this._top]) layer.pos(MIDDLE, MIDDLE);
  }

  protected override render(): void {
    this.refreshGrid();
    this.refreshIcon();
    this.refreshEff();
  }

  // ---- the record

  get index(): number {
    return this.dataSource?.index ?? -1;
  }

  get grid(): number {
    return this.dataSource?.grid ?? 0;
  }

  get valid(): boolean {
    return this.grid !== 0;
  }

  /** The kind by which it matches others. */
  get type(): number {
    if (!this.valid) return -1;
    return this.effType === TileType.EFF_SAME ? MAGIC : this.dataSource!.type;
  }

  get effType(): number {
    return this.dataSource?.effType ?? TileType.EFF_NONE;
  }
  set effType(value: number) {
    this.dataSource!.effType = value;
    this.refreshEff();
  }

  get icon(): Picture {
    return this.parts.icon;
  }

  /** What is left of a goal. */
  set goalNum(value: number) {
    this.parts.goalNum!.text = value;
  }

  /** Shows or hides the tile with its marker. */
  set vis(value: boolean) {
    this._tile.visible = value;
  }

  changeType(kind: number): void {
    this.dataSource!.type = kind;
    timer.frameOnce(1, this, this.refreshIcon);
  }

  /** Takes a layer of ice away; false where there is none. */
  breakIce(): boolean {
    if (this.grid <= 1) return false;
    this.dataSource!.grid--;
    this.refreshGrid();
    return true;
  }

  // ---- what is seen

  refreshGrid(): void {
    this.visible = this.valid;
    this.parts.ctn.skin = pictureOf(this.grid > 1 ? `img_lock${4 - this.grid}.png` : "");
  }

  refreshIcon(): void {
    const { icon, select } = this.parts;
    const { type } = this;
    icon.skin = pictureOf(type < 0 ? "" : CardCamp.getFlagRes(type));
    if (select) select.skin = pictureOf(type < 0 ? "" : `img_select${type}.png`);
  }

  refreshEff(): void {
    const { effType } = this;
    if (effType === this._shownEff) return;
    this._shownEff = effType;
    this._marker?.dispose();
    this._marker = ResGetTools.playSkEffect(this._marks, markers[effType], "texiao", true);
    this._marks.rotation = effType === TileType.EFF_ROW ? 90 : 0;
    this.zOrder = effType === TileType.EFF_COL || effType === TileType.EFF_ROW ? 1 : 0;
    if (effType === TileType.EFF_SAME) this.refreshIcon();
  }

  /** What is seen when the tile goes. */
  burst(): void {
    if (!this._top.childCount) ResGetTools.playSkEffect(this._top, CLEARED);
  }

  // ---- how tiles move

  /** The tile comes from another place, so far away; over all others, which lie in `sky`. */
  slideFrom(x: number, y: number, ms: number, sky: Container): void {
    this.settle();
    sky.addChild(this._tile);
    this._tile.pos(this.x + x, this.y + y);
    Tween.to(this._tile, { x: this.x, y: this.y }, ms, { done: () => this.settle() });
  }

  /** The tile comes down, and is seen from the top of its column on: so many cells lie above this one. */
  fallFrom(height: number, ms: number, room: number): void {
    this.settle();
    const tile = this._tile;
    // nothing of it before it is half there
    const appear = (): void => void (tile.alpha = Math.max(0, Math.min(1, 1 + 2 * (room + tile.y / STEP))));
    tile.y = -height;
    appear();
    Tween.to(tile, { y: 0 }, ms, { ease: ease.bounceOut, step: appear });
  }

  /** The tile lies where it belongs. */
  rest(): void {
    this.settle();
    this.vis = true;
  }

  private settle(): void {
    const tile = this._tile;
    Tween.clearAll(tile);
    if (tile.parent !== this) this.addChildAt(tile, this.getChildIndex(this.parts.ctn));
    tile.pos(0, 0);
    tile.alpha = 1;
  }
}
