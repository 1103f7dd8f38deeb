import type { Container } from "#engine/Container";
import { Box } from "#engine/controls/Box";
import { List } from "#engine/controls/List";

/** How a child stands in the height for which the page was drawn. */
interface Place {
  /** Its middle. */
  readonly x: number;
  readonly y: number;
  readonly height: number;
  readonly scale: number;
  /** Of a list that says how many rows it has. */
  readonly rows: number;
  readonly gap: number;
}

/** Between the widest child and the edges, once everything has grown. */
const MARGIN = 22;

/**
 * What a page shows, in proportion: where a tall phone gives it more height, the children grow as far as the width allows, and
 * the gaps between them with the height, also those between the rows of lists. What stands above it stays there.
 */
export class SpreadBox extends Box {
  /** The height for which it was drawn. */
  room = 0;
  private readonly _places = new Map<Container, Place>();

  protected override sizeChanged(): void {
    super.sizeChanged();
    if (this.room && (this.height !== this.room || this._places.size)) this.spread();
  }

  private spread(): void {
    for (const child of this.children) if (child.y >= 0 && !this._places.has(child)) this.remember(child);
    const stretch = Math.max(1, this.height / this.room);
    const growth = Math.min(stretch, this.widthLeft);
    for (const [child, place] of this._places) if (child.parent === this) this.put(child, place, stretch, growth);
  }

  private remember(child: Container): void {
    const { x, y, width, height, pivotX, pivotY, scaleX: scale } = child;
    const rows = child instanceof List ? child.repeatY : 1;
    const gap = child instanceof List ? child.spaceY : 0;
    const middle = { x: x + (width / 2 - pivotX) * scale, y: y + (height / 2 - pivotY) * scale };
    this._places.set(child, { ...middle, height, scale, rows, gap });
  }

  /** How much everything can grow before the widest child reaches the edges. Lines of text may be as wide as the page. */
  private get widthLeft(): number {
    const middle = this.width / 2;
    const reaches = [...this._places]
      .map(([child, { x, scale }]) => Math.abs(x - middle) + (child.width * scale) / 2)
      .filter(reach => reach < middle);
    return Math.max(1, (middle - MARGIN) / Math.max(1, ...reaches));
  }

  private put(child: Container, place: Place, stretch: number, growth: number): void {
    const scale = place.scale * growth;
    const { rows } = place;
    if (child instanceof List && rows > 1) {
      // as much room between two rows as above the first one
      const more = (place.height * (stretch / growth - 1)) / (rows + 1);
      child.spaceY = place.gap + more;
      child.height = place.height + more * (rows - 1);
    }
    const middle = this.width / 2;
    child.scale(scale);
    child.pos(
      middle + (place.x - middle) * growth - (child.width / 2 - child.pivotX) * scale,
      place.y * stretch - (child.height / 2 - child.pivotY) * scale,
    );
  }
}
