import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { found } from "../../found";
import { showBasePicture } from "../../grid/basePicture";
import { QualityType } from "../../item/QualityType";
import { ListCell } from "../../Others/ListCell";
import type { FateEntry } from "../fateEntry";
import { FatePicture } from "./FatePicture";

export interface FateParts {
  /** Holds the picture, and is its frame in some places. */
  ctn: Container;
  name?: Label;
  nameBg?: Container;
  lev?: Label;
}

/** A fate: its picture, its name and its level. A click tells more about it; places that offer more derive their own. */
export class FateGrid<Entry extends FateEntry = FateEntry, Parts extends object = object> extends ListCell<
  Entry,
  FateParts & Parts
> {
  private _picture!: FatePicture;

  protected override prepare(): void {
    this._picture = new FatePicture(this.parts.ctn);
    this.on("click", this, this.onMouseClick);
  }

  /** Without an entry the cell is empty. */
  protected override showData(entry: Entry | undefined): void {
    super.showData(entry ?? ({} as Entry));
  }

  protected override render(entry: Entry): void {
    const { tpl, item, data } = entry;
    const { name, nameBg, lev } = this.parts;
    const quality = item?.quality ?? 0;
    this._picture.show(entry);
    if (nameBg) nameBg.visible = tpl !== undefined;
    if (name) Object.assign(name, { text: tpl?.name ?? "", color: colorOn(name, quality) });
    if (lev) Object.assign(lev, { text: tpl && data ? this.levelOf(entry) : "", color: colorOn(lev, quality) });
  }

  protected levelOf({ tpl, data }: Entry): string {
    return tpl?.isExpProp ? "经验" : `${data?.level}级`;
  }

  protected onMouseClick(): void {
    this.openTip(0);
  }

  /** Opens the tip with what belongs to a place: `mode` is one of its modes. */
  protected openTip(mode: number, heroId = 0): void {
    const tip = found("FateTips")?.getMe();
    const entry = this.dataSource;
    if (tip && !tip.isOpen && entry?.tpl) tip.open({ data: entry, pos: mode, onlyid: heroId });
  }
}

/** What has an outline stands on the night sky, what has none on parchment. */
const colorOn = (label: Label, quality: number): string =>
  label.stroke ? QualityType.getNightColor(quality) : QualityType.getDeepColor(quality);

/** The small frame of an item's quality, for cells whose picture stands in one. */
export const showFrame = (ctn: Container, { item }: FateEntry): void =>
  showBasePicture(ctn as Picture, item ? QualityType.getGridBg(item.quality) : "");
