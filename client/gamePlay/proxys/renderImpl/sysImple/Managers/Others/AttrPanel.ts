/*
 * Shows attributes in two columns and makes the list, its background and the panel as high as the
 * number of rows demands.
 */
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { shuxingliebiaoUI } from "#ui/shuxingliebiaoUI";
import type { AttrEntry } from "../attr/AttrEntry";
import { TipsBase } from "../tips/TipsBase";

const COLUMNS = 2;
const ROW_HEIGHT = 33;
/** Below the list. */
const MARGIN = 90;

/** A plain list of attributes. */
export class AttrPanel extends TipsBase<shuxingliebiaoUI, { attr: readonly AttrEntry[] }> {
  static readonly getMe = single(() => create(AttrPanel, shuxingliebiaoUI));

  /** The panel must have its height before it appears. */
  override preOpen(): void {
    super.preOpen();
    this.renderInfo();
  }

  override renderInfo(): void {
    const { listUplevAttr, imgBg } = this._ui;
    const { attr } = this._info;
    const rows = Math.ceil(attr.length / COLUMNS);
    listUplevAttr.array = attr;
    // Five entries make three rows: 3 * 33 plus two gaps. `Math.max` keeps an empty list at 0,
    // where `rows - 1` would take a gap away.
    listUplevAttr.height = ROW_HEIGHT * rows + Math.max(0, rows - 1) * listUplevAttr.spaceY;
    imgBg.height = this._ui.height = listUplevAttr.y + listUplevAttr.height + MARGIN;
  }
}
