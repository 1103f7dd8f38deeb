import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { found } from "../../found";
import { type FateEntry, powerOf } from "../fateEntry";
import { FateGrid, showFrame } from "./FateGrid";

interface Parts {
  attrs: List;
  /** The gain in combat power. */
  rank: Label;
  /** One of the two: puts it on, or takes it off. */
  use?: Container;
  drop?: Container;
}

/** A fate in the list of what a hero can wear, or the one that he does. */
export class FateEquipCell extends FateGrid<FateEntry, Parts> {
  protected override prepare(): void {
    super.prepare();
    this.parts.use?.on("click", this, this.onTake);
    this.parts.drop?.on("click", this, this.onDrop);
  }

  protected override render(entry: FateEntry): void {
    super.render(entry);
    const { ctn, name, attrs, rank } = this.parts;
    const { tpl, data } = entry;
    showFrame(ctn, entry);
    if (!tpl) return;
    if (name) Object.assign(name, { text: `${tpl.name}.${data?.level}级`, color: "#493333" });
    attrs.array = [...tpl.attr];
    rank.text = `战力:${powerOf(tpl)}`;
  }

  /** Only its buttons do something. */
  protected override onMouseClick(): void {}

  private onTake(): void {
    const { data, gridIndex = 1 } = this.dataSource!;
    SysRef.fateManager.reqtTakeOn(data!.onlyId!, gridIndex - 1);
    found("FateEquipTip")?.getMe().closeMe();
  }

  private onDrop(): void {
    SysRef.fateManager.reqTakeOff(this.dataSource!.data!.onlyId!);
    found("FateEquipTip")?.getMe().closeMe();
  }
}
