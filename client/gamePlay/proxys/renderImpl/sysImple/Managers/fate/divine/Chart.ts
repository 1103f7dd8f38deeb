/*
 * Draws the fates on the chart and the flights to and from it. receive marks a place as coming and
 * show leaves its cell blank until the flight has landed; then the caller's landed callback has to
 * draw the chart again. send looks up its cells in the entries of the last show, so it must be
 * called before the chart is redrawn without those fates.
 */
import { centreOf, fly, placeOf } from "#client/game/acg/render/sysTools/utils/flight";
import { Container } from "#engine/Container";
import { ease } from "#engine/ease";
import type { zhanbu1UI } from "#ui/zhanbu1UI";
import { type FateEntry, sampleOf } from "../fateEntry";
import { FatePicture } from "../runtime/FatePicture";

type Waiting = netData.pbDivineTempPackItem;

const SIZE = 106;
const COMING = 500;
const GOING = 200;
const PACE = 50;

/** The chart on which new fates appear: they fly there from their diviner, and away into the bag. */
export class Chart {
  static readonly PLACES = 10;

  private _entries: readonly FateEntry[] = [];
  /** Places whose fates are still on their way. */
  private readonly _coming = new Set<number>();

  constructor(private readonly _ui: zhanbu1UI) {}

  show(entries: readonly FateEntry[]): void {
    this._entries = entries;
    // A fate in flight keeps its cell, but as an empty object, so the others do not move when it
    // lands. Every entry needs data with a pos.
    this._ui.listBag.array = entries.map(entry => (this._coming.has(entry.data!.pos!) ? {} : entry));
  }

  /** A diviner has read a fate in the stars. */
  receive({ pos, baseid }: Waiting, diviner: number, entries: readonly FateEntry[], landed: () => void): void {
    this._coming.add(pos);
    this.show(entries);
    const from = this._ui.listDivine.cells[diviner];
    const to = this._ui.listBag.cells[this.indexOf(pos)];
    const land = (): void => {
      // The mark goes first, because landed redraws the chart and would otherwise leave the cell
      // blank.
      this._coming.delete(pos);
      landed();
    };
    // Without both ends or a visible screen there is no flight, and the fate lands at once so that
    // its place does not stay marked.
    if (!from || !to || !this._ui.onStage) return land();
    fly(this.picture(baseid), this._ui, placeOf(from), placeOf(to), COMING, { ease: ease.backIn, done: land });
  }

  /** Fates leave for the bag. */
  send(items: readonly Waiting[], target: Container): void {
    for (const [index, { pos, baseid }] of items.entries()) {
      const cell = this._ui.listBag.cells[this.indexOf(pos)];
      if (!cell || !this._ui.onStage) continue;
      const values = { scaleX: 0.4, scaleY: 0.4, alpha: 0.3 };
      // The flights start one after another: three fates wait 50, 100 and 150.
      fly(this.picture(baseid), this._ui, placeOf(cell), centreOf(target), GOING, {
        values,
        delay: (index + 1) * PACE,
      });
    }
  }

  private indexOf(place: number): number {
    return this._entries.findIndex(({ data }) => data?.pos === place);
  }

  private picture(fate: number): Container {
    const frame = new Container().size(SIZE, SIZE);
    new FatePicture(frame).show(sampleOf(fate));
    return frame;
  }
}
