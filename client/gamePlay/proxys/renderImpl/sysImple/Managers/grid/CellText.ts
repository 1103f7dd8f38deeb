import { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { Container } from "#engine/Container";
import { Label } from "#engine/text/Label";
import type { GridBase } from "./GridBase";

/** Where a text stands in a cell: its distance to the right edge, and where its middle lies. */
export interface TextPlace {
  right: number;
  middle(cellHeight: number): number;
  /** The address of the picture under it, which is as wide as the text needs. */
  plate?: string;
}

const PLATE_MARGIN = 8;
const PLATE_HEIGHT = 28;

/** A white text at the right side of a cell. */
export class CellText extends Container {
  private readonly _label = new Label();
  private readonly _plate?: Image;

  constructor({ right, middle, plate }: TextPlace, cell: Pick<GridBase, "gridHeight" | "markScale">) {
    super();
    this._plate = plate ? this.addChild(Object.assign(new Image(), { skin: plate, sizeGrid: "0,14,0,14" })) : undefined;
    this.addChild(Object.assign(this._label, { fontSize: 22, color: "#ffffff", stroke: 2 }));
    if (plate) this.scale(cell.markScale);
    this.right = right - (plate ? PLATE_MARGIN : 0);
    this.anchorY = 0.5;
    this.y = middle(cell.gridHeight);
  }

  show(text: string): void {
    this.visible = text !== "";
    if (text === this._label.text) return;
    this._label.text = text;
    if (!this._plate) return;
    this._plate.size(this._label.width + 2 * PLATE_MARGIN, PLATE_HEIGHT);
    this._label.pos(PLATE_MARGIN, (PLATE_HEIGHT - this._label.height) / 2);
  }
}
