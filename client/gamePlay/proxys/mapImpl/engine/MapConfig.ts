import { world } from "#client/game/acg/logic/world";
import { SocketUtil } from "#client/game/acg/netconnection/socket/cpp/socket/SocketUtil";
import type { ByteArray } from "#client/simAPI/ByteArray";
import type { Point } from "#engine/Container";
import type { Cret } from "../../logicImpl/materias/Cret";
import { CretType } from "../../logicImpl/types/CretType";
import { MapGridType } from "./MapGridType";
import { findPath } from "./pathFinding/findPath";

/** An NPC that stands on a cell. */
export interface GridNPC {
  gridX: number;
  gridY: number;
}

/** Bytes that a cell has in the file; the first holds its flags. */
const CELL = 4;
const FLAGS = MapGridType.BLOCKED | MapGridType.MASKED | MapGridType.SAFE;

/** The grid of one map: its cells and tiles, who blocks them now, and the ways across. */
export class MapConfig {
  /** Sizes in pixels of the map, its background tiles and its cells; like the counts, only a grid file sets them. */
  id = 0;
  width = 1;
  height = 1;
  twidth = 1;
  theight = 1;
  gwidth = 54;
  gheight = 36;
  /** Cells across, down and together; then the same of tiles. */
  cols = 1;
  rows = 1;
  gcount = 1;
  tcols = 1;
  trows = 1;
  tcount = 1;
  /** The flags of each cell as the file holds them. */
  points = new Uint8Array(0);

  /** Whether each cell can be walked on now. */
  private _moveAttrs = new Uint8Array(0);
  private _npcInMap = new Map<number, GridNPC>();
  /** Cells beside an NPC. */
  private _maskPlayerIndices = new Set<number>();
  /** Who blocks a cell by standing on it, by cell, and the cell that each blocks. */
  private _collideCrets = new Map<number, Set<number>>();
  private _blockedCells = new Map<number, number>();

  // ---- the grid file

  set data(bytes: ByteArray) {
    this.setDatadata(bytes);
  }

  /** Reads a grid file. Who blocks cells stays as it is until `changeMapNPCInfos`. */
  setDatadata(bytes: ByteArray): this {
    this.dispose();
    const readSize = () => SocketUtil.readShort(bytes) & 0xffff;
    [this.id, this.width, this.height, this.twidth, this.theight] = Array.from({ length: 5 }, readSize);
    this.gwidth = bytes.readUnsignedByte();
    this.gheight = bytes.readUnsignedByte();
    this.cols = Math.ceil(this.width / this.gwidth);
    this.rows = Math.ceil(this.height / this.gheight);
    this.gcount = this.cols * this.rows;
    this.tcols = Math.ceil(this.width / this.twidth);
    this.trows = Math.ceil(this.height / this.theight);
    this.tcount = this.tcols * this.trows;
    if (!(bytes.bytesAvailable >= this.gcount * CELL)) throw new RangeError(`the grid of map ${this.id} is cut off`);

    const start = bytes.position;
    this.points = Uint8Array.from({ length: this.gcount }, (_, index) => bytes.byteAt(start + index * CELL) & FLAGS);
    this._moveAttrs = this.points.map(flags => (flags & MapGridType.BLOCKED ? 0 : 1));
    // the stored file is read again when the map is visited again
    bytes.position = 0;
    return this;
  }

  /** Forgets the cells; until the next file nobody can walk. */
  dispose(): void {
    this.points = new Uint8Array(0);
    this._moveAttrs = new Uint8Array(0);
  }

  /** Throws for a walkable cell without a walkable one beside, above or below it; for whoever draws grid files. */
  checkIsolatedCoord(): void {
    for (let y = 0; y < this.rows; y++) {
      for (let x = 0; x < this.cols; x++) {
        if (!this.canMove(x, y)) continue;
        if (this.canMove(x + 1, y) || this.canMove(x - 1, y) || this.canMove(x, y + 1) || this.canMove(x, y - 1))
          continue;
        throw new Error(`有被不可行走点夹起来的可行走点，坐标x=${x}y=${y}`);
      }
    }
  }

  // ---- cells and tiles by point, by number and by pixel

  getGridIdByPoint(x: number, y: number): number {
    return x + y * this.cols;
  }
  getGridPointById(index: number): Point {
    return { x: index % this.cols, y: Math.floor(index / this.cols) };
  }
  getGridId(px: number, py: number): number {
    return Math.floor(px / this.gwidth) + Math.floor(py / this.gheight) * this.cols;
  }
  getGridPoint(px: number, py: number): Point {
    return { x: Math.floor(px / this.gwidth), y: Math.floor(py / this.gheight) };
  }
  /** The centre of a cell. */
  grid2Pix(x: number, y: number): Point {
    return { x: (x + 0.5) * this.gwidth, y: (y + 0.5) * this.gheight };
  }
  gridToPix(x: number, y: number): Point {
    return this.grid2Pix(Math.floor(x), Math.floor(y));
  }

  getClipId(px: number, py: number): number {
    return Math.floor(px / this.twidth) + Math.floor(py / this.theight) * this.tcols;
  }
  getClipIdByPoint(x: number, y: number): number {
    return x + y * this.tcols;
  }
  getClipPointById(index: number): Point {
    return { x: index % this.tcols, y: Math.floor(index / this.tcols) };
  }
  getClipPoint(px: number, py: number): Point {
    return { x: Math.floor(px / this.twidth), y: Math.floor(py / this.theight) };
  }

  // ---- what a cell is like

  /** Only the number of the cell counts: a column before the first is the last one of the row above. */
  canMove(x: number, y: number): boolean {
    return this._moveAttrs[x + y * this.cols] === 1;
  }

  gridIn(x: number, y: number): boolean {
    return x + y * this.cols < this.gcount;
  }

  isMasked(cell: Point): boolean {
    return this.hasFlag(this.getGridIdByPoint(cell.x, cell.y), MapGridType.MASKED);
  }

  isSafeSpot(x: number, y: number): boolean {
    return this.isSafeIndex(this.getGridIdByPoint(x, y));
  }

  isSafeIndex(index: number): boolean {
    return this.hasFlag(index, MapGridType.SAFE);
  }

  /** The grid has no mines. */
  isMineSpot(_x: number, _y: number): boolean {
    return false;
  }

  /** True for a safe cell beside an NPC. */
  maskPlayer(x: number, y: number): boolean {
    const index = this.getGridIdByPoint(x, y);
    return this.isSafeIndex(index) && this._maskPlayerIndices.has(index);
  }

  private hasFlag(index: number, flag: number): boolean {
    return (this.points[index] & flag) !== 0;
  }

  // ---- who blocks cells

  /** Forgets everyone who blocks a cell and puts these NPCs on theirs. */
  changeMapNPCInfos(npcs: readonly GridNPC[]): void {
    const blocked = [...this._npcInMap.keys(), ...this._collideCrets.keys()];
    this._npcInMap.clear();
    this._maskPlayerIndices.clear();
    this._collideCrets.clear();
    this._blockedCells.clear();
    for (const index of blocked) this.free(index);
    for (const npc of npcs) {
      const index = this.getGridIdByPoint(npc.gridX, npc.gridY);
      this._npcInMap.set(index, npc);
      this._moveAttrs[index] = 0;
      for (let y = npc.gridY - 1; y <= npc.gridY + 1; y++)
        for (let x = npc.gridX - 1; x <= npc.gridX + 1; x++) this._maskPlayerIndices.add(this.getGridIdByPoint(x, y));
    }
  }

  addCollideCret(tmpId: number, index: number): void {
    const crets = this._collideCrets.get(index) ?? new Set();
    this._collideCrets.set(index, crets.add(tmpId));
    this._blockedCells.set(tmpId, index);
    this._moveAttrs[index] = 0;
  }

  removeCollideCret(tmpId: number, index: number): void {
    const crets = this._collideCrets.get(index);
    if (!crets) return;
    crets.delete(tmpId);
    this._blockedCells.delete(tmpId);
    if (crets.size > 0) return;
    this._collideCrets.delete(index);
    if (!this._npcInMap.has(index)) this.free(index);
  }

  private free(index: number): void {
    if (!this.hasFlag(index, MapGridType.BLOCKED)) this._moveAttrs[index] = 1;
  }

  /** A creature stands on its cell, and blocks it if it is of that kind. */
  handleCretAdded(tmpId: number): void {
    const cret = world.data.crets.get(tmpId);
    if (!cret?.location) return;
    const index = this.getGridIdByPoint(cret.location.wCurX, cret.location.wCurY);
    if (this.blocks(cret, index)) this.addCollideCret(tmpId, index);
  }

  /** A creature leaves the cell that it blocks; by then the player's data may know it no more, or elsewhere. */
  handleCretRemove(tmpId: number): void {
    const index = this._blockedCells.get(tmpId);
    if (index !== undefined) this.removeCollideCret(tmpId, index);
  }

  private blocks(cret: Cret, index: number): boolean {
    switch (cret.feature?.btCretType) {
      case CretType.PLAYER:
        return !this.isSafeIndex(index) && !world.data.isMyRole(cret.tmpID);
      case CretType.NPC:
        return true;
      case CretType.MONSTER:
      case CretType.PET:
        return Boolean(world.data.map?.templateInfo?.collideMon);
      default:
        return false;
    }
  }

  // ---- the way from cell to cell

  /** The centres of the cells from one to the other, both included; nothing when there is no way. */
  handleRoutine(from: Point | undefined, to: Point | undefined): Point[] | undefined {
    if (!from || !to || to.x < 0 || to.x >= this.cols) return undefined;
    if (!this.canMove(to.x, to.y) || !this.gridIn(to.x, to.y)) return undefined;
    if (from.x === to.x && from.y === to.y) return undefined;
    const route: Point[] = [];
    let node = findPath(this.cols, this.rows, this._moveAttrs, from, to);
    for (; node; node = node.parent) route.push(this.grid2Pix(node.coordX, node.coordY));
    return route.length > 0 ? route.reverse() : undefined;
  }
}
