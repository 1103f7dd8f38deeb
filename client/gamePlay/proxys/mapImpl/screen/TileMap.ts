import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { Container } from "#engine/Container";
import { Picture } from "#engine/Picture";
import type { Texture } from "#engine/Texture";
import type { MapConfig } from "../engine/MapConfig";
import { MapClip } from "./MapClip";

/** How far the borders at the sides lie over their tiles. */
const OVERLAP = 6;
/** How much a preview is enlarged while the map's size is unknown. */
const UNKNOWN_SCALE = 10;

const twoDigits = (value: number): string => String(value).padStart(2, "0");

/** The ground of the map: the tiles around the view over a stretched preview, and borders where the map ends. */
export class TileMap extends Container {
  /** Files of tiles that are yet to be loaded, the first one first. */
  awaitLoadClip: string[] = [];

  private _tiles: MapClip[] = [];
  private _idleTiles: MapClip[] = [];
  /** The tiles that can be seen, by their numbers. */
  private _addedTiles = new Map<number, MapClip>();
  /** Tiles across and down, and the size of one. */
  private _tCols = 0;
  private _tRows = 0;
  private _tWidth = 1;
  private _tHeight = 1;
  /** The columns and rows that are shown, -1 for none. */
  private _startShowX = -1;
  private _endShowX = -1;
  private _startShowY = -1;
  private _endShowY = -1;

  private readonly _preview = this.addChild(new Picture());
  private readonly _tilesRoot = this.addChild(new Container());
  private readonly _borderRoot = this.addChild(new Container());
  private readonly _borders = {
    top: this.addBorder("ditu_bian1.png"),
    right: this.addBorder("ditu_bian2.png"),
    bottom: this.addBorder("ditu_bian1.png"),
    left: this.addBorder("ditu_bian2.png"),
  };

  constructor() {
    super();
    this._tilesRoot.mouseEnabled = false;
    this._borders.top.scaleY = -1;
    this._borders.left.scaleX = -1;
  }

  private addBorder(picture: string): IconApe {
    return this._borderRoot.addChild(new IconApe(picture, true, false));
  }

  // ---- another map

  /** Takes the sizes of another map. */
  reset({ width, height, tcols, trows, twidth, theight, tcount }: MapConfig): void {
    this.awaitLoadClip = [];
    this._borderRoot.visible = false;
    this.size(width, height);
    this._tCols = tcols;
    this._tRows = trows;
    this._tWidth = twidth;
    this._tHeight = theight;
    this._startShowX = this._endShowX = this._startShowY = this._endShowY = -1;
    while (this._tiles.length < tcount) this._tiles.push(this._idleTiles.pop() ?? new MapClip());
    this._idleTiles.push(...this._tiles.splice(tcount));
    for (const [index, clip] of this._tiles.entries()) {
      clip.index = index;
      clip.clipX = index % tcols;
      clip.clipY = Math.floor(index / tcols);
      clip.size(twidth, theight);
      clip.pos(clip.clipX * twidth, clip.clipY * theight);
    }
  }

  /** Gives back the pictures of the map. */
  dispose(): void {
    for (const clip of this._tiles) clip.clear();
    this._tilesRoot.removeChildren();
    this._addedTiles.clear();
    this._preview.texture?.drop();
    this._preview.texture = undefined;
  }

  // ---- its pictures

  /** Stretches the preview over the whole map. */
  resetMakerImage(texture: Texture | undefined): void {
    this._preview.texture?.drop();
    this._preview.texture = texture;
    this._preview.scaleX = (texture && this.width / texture.width) || UNKNOWN_SCALE;
    this._preview.scaleY = (texture && this.height / texture.height) || UNKNOWN_SCALE;
  }

  clipLoaded(index: number, texture: Texture): void {
    if (this.clipNeedLoad(index)) this._tiles[index].texture = texture;
    else texture.drop();
  }

  clipNeedLoad(index: number): boolean {
    return index < this._tiles.length && !this._tiles[index].texture;
  }

  // ---- what is seen

  /** Shows the tiles of the view, and one more on each side. */
  updateShowClips(viewX: number, viewY: number, width: number, height: number): void {
    const x = Math.max(viewX, 0);
    const y = Math.max(viewY, 0);
    const startX = Math.max(Math.floor(x / this._tWidth) - 1, 0);
    const endX = Math.min(Math.ceil((x + width) / this._tWidth) + 1, this._tCols - 1);
    const startY = Math.max(Math.floor(y / this._tHeight) - 1, 0);
    const endY = Math.min(Math.ceil((y + height) / this._tHeight) + 1, this._tRows - 1);
    if (
      startX !== this._startShowX ||
      endX !== this._endShowX ||
      startY !== this._startShowY ||
      endY !== this._endShowY
    ) {
      this._startShowX = startX;
      this._endShowX = endX;
      this._startShowY = startY;
      this._endShowY = endY;
      this.checkRemoveTile();
      this.checkAddTile();
      this.checkAddBorders();
    }
    this.updateBorderPos(x, y, width, height);
  }

  private checkRemoveTile(): void {
    for (const [index, { clipX, clipY }] of this._addedTiles) {
      const seenX = clipX >= this._startShowX && clipX <= this._endShowX;
      if (seenX && clipY >= this._startShowY && clipY <= this._endShowY) continue;
      this._tiles[index].removeSelf();
      this._addedTiles.delete(index);
    }
  }

  private checkAddTile(): void {
    for (let row = this._startShowY; row <= this._endShowY; row++) {
      for (let column = this._startShowX; column <= this._endShowX; column++) {
        const index = column + row * this._tCols;
        if (this._addedTiles.has(index)) continue;
        if (this.clipNeedLoad(index)) this.awaitLoadClip.push(`yx_${twoDigits(row)}_${twoDigits(column)}.jpg`);
        this._addedTiles.set(index, this._tilesRoot.addChild(this._tiles[index]));
      }
    }
  }

  private checkAddBorders(): void {
    const { top, right, bottom, left } = this._borders;
    top.visible = this._startShowY === 0;
    right.visible = this._endShowX === this._tCols - 1;
    bottom.visible = this._endShowY === this._tRows - 1;
    left.visible = this._startShowX === 0;
  }

  private updateBorderPos(x: number, y: number, width: number, height: number): void {
    const { top, right, bottom, left } = this._borders;
    this._borderRoot.visible = true;
    top.width = bottom.width = width;
    right.height = left.height = height;
    top.pos(x, top.height);
    right.pos(this._endShowX * this._tWidth + OVERLAP, y);
    bottom.pos(x, this._endShowY * this._tHeight);
    left.pos(this._tWidth - OVERLAP, y);
  }
}
