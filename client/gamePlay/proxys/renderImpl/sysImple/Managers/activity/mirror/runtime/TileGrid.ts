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
  /** What marks a special tile, and what is seen over the ice. */
  private readonly _marks = new Container();
  private readonly _top = new Container();
  private _marker?: SkeletonEffect;
  private _shownEff = 0;

  protected override prepare(): void {
    this.addChildAt(this._marks, this.getChildIndex(this.parts.icon) + 1);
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
    this.icon.visible = this._marks.visible = value;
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

  /** The tile comes from another place, so far away. */
  slideFrom(x: number, y: number, ms: number): void {
    this.comeFrom(x, y, ms, ease.linear);
  }

  fallFrom(height: number, ms: number): void {
    this.comeFrom(0, -height, ms, ease.bounceOut);
  }

  private comeFrom(x: number, y: number, ms: number, ease: (t: number) => number): void {
    const { icon, _marks: marks } = this;
    Tween.clearAll(icon);
    icon.pos(REST + x, REST + y);
    const follow = (): void => void marks.pos(icon.x - REST + MIDDLE, icon.y - REST + MIDDLE);
    follow();
    Tween.to(icon, { x: REST, y: REST }, ms, { ease, step: follow, done: follow });
  }

  /** The tile lies where it belongs. */
  rest(): void {
    Tween.clearAll(this.icon);
    this.icon.pos(REST, REST);
    this._marks.pos(MIDDLE, MIDDLE);
    this.vis = true;
  }
}
