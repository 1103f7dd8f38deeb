import type { PK5UI } from "#ui/PK5UI";
import { type Attr, AttrType } from "../../attr/AttrType";
import { InfoSection } from "./InfoSection";
import type { ShownCard } from "./ShownCard";
import { attributesOf } from "./strength";

type AttrUI = Pick<PK5UI, "boxAttr" | "listAttr" | "btnAttr">;

const ROW = 33;
/** From the last row to the lower edge. */
const MARGIN = 19;

/** His attributes: the four that matter most, or all of them. */
export class AttrSection extends InfoSection<AttrUI> {
  /** Attack, defence, life and speed. */
  private readonly _showAttr: readonly number[] = [2, 3, 1, 8];
  private _attr: readonly Attr[] = [];
  private _isFull = false;

  constructor(ui: AttrUI) {
    super(ui, ui.boxAttr);
    ui.btnAttr.on("click", this, this.toggle);
  }

  protected override render(hero: ShownCard): void {
    this._attr = attributesOf(hero);
    this._isFull = false;
    this.showList();
  }

  private toggle(): void {
    this._isFull = !this._isFull;
    this.showList();
  }

  private showList(): void {
    const { boxAttr, listAttr, btnAttr } = this._ui;
    const attrs = this._isFull ? this.withMissing() : this._attr.filter(({ type }) => this._showAttr.includes(type));
    const rows = Math.ceil(attrs.length / 2);
    btnAttr.label = this._isFull ? "收 起" : "详 情";
    listAttr.array = AttrType.getRoundAttrs(attrs);
    listAttr.height = ROW * rows + listAttr.spaceY * Math.max(0, rows - 1);
    boxAttr.height = listAttr.y + listAttr.height + MARGIN;
  }

  /** Players look for some attributes even where a hero has nothing of them. */
  private withMissing(): Attr[] {
    const known = new Set(this._attr.map(({ type }) => type));
    const missing = AttrType.ATTR_SHOW.filter(type => !known.has(type)).map(type => ({ type, value: 0 }));
    return [...this._attr, ...missing].sort((a, b) => a.type - b.type);
  }
}
