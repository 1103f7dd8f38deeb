/*
 * Draws an inscription as a list cell, with the quality picture and icon of its item row and the
 * level of its own row. The base class adds the icon and listens for clicks; a click then opens
 * the details, unless the cell is grey or is only there to be selected.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { found } from "../../found";
import { showBasePicture } from "../../grid/basePicture";
import { QualityType } from "../../item/QualityType";
import type { GraphEntry } from "../graphEntry";
import { GraphGrid } from "./GraphGrid";

const MARGIN = 8;
const SIZE = 90;

/** An inscription in a list. One with a "selectBox" is only selected by a click; others tell more about theirs. */
export class GraphBagGrid<Parts extends object = object> extends GraphGrid<
  GraphEntry,
  { name: Label; lev: Label; selectBox?: Container } & Parts
> {
  protected override prepare(): void {
    super.prepare();
    this._icon.pos(MARGIN, MARGIN).size(SIZE, SIZE);
  }

  protected override render({ baseInfo, tpl }: GraphEntry): void {
    const { ctn, name, lev } = this.parts;
    showBasePicture(ctn as Picture, QualityType.getBigGridBg(baseInfo.quality));
    this._icon.resID = `${baseInfo.icon}.png`;
    // Shows only what stands before the first dot, or the whole name if it has none.
    name.text = baseInfo.name.split(".")[0];
    lev.text = tpl.lev;
  }

  protected override onClick(_event: ClickEvent): void {
    // Grey is set from outside by the list's owner, and goes before the other cases.
    if (this.gray) SendMsgTools.message("该铭文已配置");
    else if (!this.parts.selectBox && this.dataSource) found("GraphTips")?.getMe().open(this.dataSource);
  }
}
