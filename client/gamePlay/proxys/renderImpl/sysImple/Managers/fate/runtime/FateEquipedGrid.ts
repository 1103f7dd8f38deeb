import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { CardTool } from "../../card/cardBase/CardTool";
import { found } from "../../found";
import type { FateEntry } from "../fateEntry";
import { FateGrid } from "./FateGrid";

/** One of a hero's cells, and the fate in it. */
export interface CellEntry extends FateEntry {
  /** From 1. */
  index: number;
  /** The star that opens it, and whether he hasn't reached it. */
  star: number;
  lock: boolean;
  /** The hero. */
  OnlyID: number;
}

/** A cell for a fate on a hero's page. An empty one offers what fits. */
export class FateEquipedGrid extends FateGrid<CellEntry, { lock: Container; lockDesc: Label; tip: Container }> {
  protected override render(entry: CellEntry): void {
    super.render(entry);
    const { lev, lock, lockDesc } = this.parts;
    lock.visible = lockDesc.visible = entry.lock;
    lockDesc.text = `${CardTool.getStarStr(entry.star)}解锁`;
    if (lev && entry.data) Object.assign(lev, { text: entry.data.level, color: "#ffffff" });
  }

  protected override onMouseClick(): void {
    const entry = this.dataSource;
    if (!entry) return;
    if (entry.lock) SendMsgTools.message(`英雄${CardTool.getStarStr(entry.star)}解锁`);
    else if (entry.data) this.openTip(2, entry.OnlyID);
    else found("FateEquipTip")?.getMe().open({ info: {}, index: entry.index });
  }
}
