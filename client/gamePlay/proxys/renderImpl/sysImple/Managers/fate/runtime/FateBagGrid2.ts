import type { Container } from "#engine/Container";
import { SysRef } from "#sys/SysRef";
import type { FateEntry } from "../fateEntry";
import { FateGrid, showFrame } from "./FateGrid";

const COLOR = "#87655e";

/** What a fate is called where level and name stand together. */
const titleOf = ({ tpl, data, isItem }: FateEntry): string => {
  if (!tpl) return "";
  if (tpl.isExpProp) return "运势经验";
  return isItem ? tpl.name : `${data?.level}级${tpl.name}`;
};

/** A fate among all that the player has, also those that heroes wear. */
export class FateBagGrid2<Parts extends object = object> extends FateGrid<
  FateEntry,
  { imgisEquip?: Container } & Parts
> {
  protected readonly color: string = COLOR;

  protected override render(entry: FateEntry): void {
    super.render(entry);
    const { name, ctn, imgisEquip } = this.parts;
    if (name) Object.assign(name, { text: titleOf(entry), color: this.color });
    showFrame(ctn, entry);
    if (imgisEquip) imgisEquip.visible = SysRef.fateManager.is_equiped(entry.data?.onlyId ?? 0);
  }

  protected override onMouseClick(): void {
    const { data, isItem } = this.dataSource ?? {};
    if (!data) return;
    if (isItem) return this.openTip(0);
    const wearer = SysRef.fateManager.fateInCard(data.onlyId ?? 0);
    this.openTip(5, Math.max(wearer, 0));
  }
}
