/*
 * Lays the seeds offered by a plot's land out in a bubble that grows out of the plot and shrinks
 * back. `open` keeps the plot, and from it the offers are built anew whenever the list is filled,
 * with each seed in its current quality. `refresh` and `plot` depend on that plot, which stays
 * known after hiding.
 */
import type { Container } from "#engine/Container";
import { Tween } from "#engine/Tween";
import { SysRef } from "#sys/SysRef";
import type { farmUI } from "#ui/farmUI";
import { landOf, seedOf } from "./farmRows";
import type { Field, LandCell } from "./LandCell";
import type { SeedOffer } from "./SeedCell";

const CELL = 106;
/** Between the list and the edges of its bubble. */
const MARGIN = 18;
const TIP = 14;
/** Between the bubble and the edges of the screen. */
const GAP = 8;
const DURATION = 150;

/**
 * Gaps lie only between cells: 3 cells with a space of 10 take 3 * 106 + 2 * 10 = 338.
 */
const lengthOf = (cells: number, space: number): number => cells * CELL + (cells - 1) * space;

/** The seeds that grow on a plot, in a bubble over it. */
export class SeedBubble {
  private _field?: Field;

  constructor(private readonly _ui: Pick<farmUI, "width" | "boxLand" | "boxSeed" | "imgSeedBg" | "listSeed">) {}

  /** The plot over which it was opened last. */
  get plot(): number | undefined {
    return this._field?.fieldindex;
  }

  private get offers(): SeedOffer[] {
    const { fieldindex: landindex, fieldlandindex: landQua } = this._field!;
    // Seeds without a row for their quality are dropped, and unknown land gives an empty list.
    return (landOf(landQua)?.type ?? []).flatMap(seed => {
      const tpl = seedOf(seed, SysRef.farmManager.qualityOf(landindex, seed));
      return tpl ? { tpl, landindex, landQua } : [];
    });
  }

  open(field: Field, cell: LandCell): void {
    this._field = field;
    const { boxLand, boxSeed, imgSeedBg, listSeed } = this._ui;
    const { offers } = this;
    // Up to 3 offers make one row, 4 to 6 make two rows of 3, and 7 or 8 two rows of 4.
    const columns = offers.length > 6 ? 4 : 3;
    const rows = offers.length > columns ? 2 : 1;
    listSeed.repeatX = columns;
    listSeed.size(lengthOf(Math.min(offers.length, columns), listSeed.spaceX), lengthOf(rows, listSeed.spaceY));
    listSeed.array = offers;
    listSeed.pos(MARGIN, MARGIN);
    imgSeedBg.size(listSeed.width + MARGIN * 2, listSeed.height + MARGIN * 2 + TIP);
    boxSeed.size(imgSeedBg.width, imgSeedBg.height);
    // Keeps the bubble on the screen. With 3 columns and no space it is 318 + 36 = 354 wide, so
    // the edge is 185, and a plot whose middle is at 60 gets its bubble at 185.
    const edge = boxSeed.width / 2 + GAP;
    const middle = boxLand.x + cell.x + cell.width / 2;
    boxSeed.pos(Math.min(Math.max(middle, edge), this._ui.width - edge), boxLand.y + cell.y + 20);
    boxSeed.visible = true;
    boxSeed.scale(0);
    Tween.to<Container>(boxSeed, { scaleX: 1, scaleY: 1 }, DURATION);
  }

  /** The qualities of seeds have changed. */
  refresh(): void {
    // Only the cells are filled anew; size and place remain as `open` set them.
    if (this._field && this._ui.boxSeed.visible) this._ui.listSeed.array = this.offers;
  }

  hide(atOnce = false): void {
    const { boxSeed } = this._ui;
    const end = (): void => {
      boxSeed.visible = false;
    };
    // Hiding waits for the end of the shrinking, which would otherwise not be seen.
    if (atOnce || !boxSeed.visible) end();
    else Tween.to<Container>(boxSeed, { scaleX: 0, scaleY: 0 }, DURATION, { done: end });
  }
}
