import { world } from "#client/game/acg/logic/world";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { Pool } from "#engine/Pool";
import { timer } from "#engine/Timer";
import { EscortCell } from "./EscortCell";

export type Cart = netData.pbEscortSimpleInfo;

/** Room for a cart on one of the tracks. */
export interface TrackSlot {
  index: number;
  id: number;
  key: string;
  /** The cart drives. */
  isMove: boolean;
  data?: { obj: { addTime: number; data: Cart } };
}

const TRACKCOUNT = 3;
const TRACKPREFABSCOUNT = 2;
/** Where carts stand on the tracks. */
const heights = [220, 349, 477];
/** A cart with less of its journey left doesn't set out any more, in seconds. */
const LEAST_LEFT = 60;
/** Between two carts on one track. */
const DISTANCE = 30;
const PACE = 10_000;
const BEHIND_EDGE = 0.9;

const anyOf = <Value>(list: readonly Value[]): Value => list[Math.floor(1000 * Math.random()) % list.length];

/** The carts that drive across the screen: every ten seconds another one sets out, on three tracks. */
export class EscortRoad {
  /** The player's own cart sets out before all others. */
  ownFirst = false;

  private _trackPrefabs = new Map<string, TrackSlot>();
  private _tracks: readonly Container[] = [];
  private _started = false;

  constructor(private readonly _carts: ReadonlyMap<number, Cart>) {
    this.empty();
  }

  /** The screen is there, with a box for each track. */
  build(tracks: readonly Container[]): void {
    this._tracks = tracks;
    for (let cell = 0; cell < TRACKCOUNT * TRACKPREFABSCOUNT; cell++) Pool.put(EscortCell.POOL, create(EscortCell));
  }

  /** No cart stands anywhere. */
  private empty(): void {
    for (let id = 0; id < TRACKPREFABSCOUNT; id++)
      for (let index = 0; index < TRACKCOUNT; index++)
        this.setSlot({ index, id, key: `${index}_${id}`, isMove: false });
  }

  setSlot(slot: TrackSlot): void {
    this._trackPrefabs.set(slot.key, slot);
  }

  private get cells(): EscortCell[] {
    return this._tracks.flatMap(({ children }) => children as EscortCell[]);
  }

  /** The screen opens: nothing drives before the carts are known. */
  open(): void {
    this.close();
    this._started = false;
    this.empty();
  }

  /** The first list of carts has come. */
  start(): void {
    if (!this._started) this.goOn();
    this._started = true;
  }

  private goOn(): void {
    this.fill();
    timer.loop(PACE, this, this.fill);
  }

  /** Takes all carts off the road, and lets them set out anew. */
  reset(): void {
    this.clear();
    this.empty();
    this.goOn();
  }

  /** Carts show what has changed, such as a robbery. */
  redraw(): void {
    for (const cell of this.cells) cell.redraw();
  }

  close(): void {
    timer.clearAll(this);
    this.ownFirst = false;
    this.clear();
  }

  private clear(): void {
    for (const cell of this.cells) cell.leave();
  }

  private fill(): void {
    const now = world.data.srvSysSec;
    const slots = [...this._trackPrefabs.values()];
    const placed = new Set(slots.map(({ data }) => data?.obj.data.playeronlyid));
    const waiting = [...this._carts.values()].filter(
      ({ playeronlyid, escortendtick }) => !placed.has(playeronlyid) && escortendtick - now > LEAST_LEFT,
    );
    if (!this._tracks.length || !waiting.length) return;
    const busy = new Set(slots.flatMap(({ index, data }) => (data && now - data.obj.addTime < DISTANCE ? index : [])));
    const free = heights.map((_, index) => index).filter(index => !busy.has(index));
    const track = anyOf(free);
    const own = this.ownFirst && waiting.find(({ playeronlyid }) => playeronlyid === world.data.OnlyId);
    const slot = slots.find(({ index, data }) => index === track && !data);
    if (slot) slot.data = { obj: { addTime: now, data: own || anyOf(waiting) } };
    this.launch(slots);
  }

  private launch(slots: readonly TrackSlot[]): void {
    const isNext = ({ data, isMove }: TrackSlot): boolean =>
      data !== undefined && !isMove && (!this.ownFirst || data.obj.data.playeronlyid === world.data.OnlyId);
    const slot = slots.find(isNext);
    const cell = slot && Pool.take<EscortCell>(EscortCell.POOL);
    if (!cell) return;
    this.ownFirst = false;
    slot.isMove = true;
    this._tracks[slot.index].addChild(cell);
    cell.pos(-BEHIND_EDGE * cell.width, heights[slot.index]);
    cell.show(slot);
  }
}
