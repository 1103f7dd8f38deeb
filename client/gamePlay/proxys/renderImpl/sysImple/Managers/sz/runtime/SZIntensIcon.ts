import type { ProgressBar } from "#engine/controls/ProgressBar";
import type { Label } from "#engine/text/Label";
import { found } from "../../found";
import { IconGridNameCellL } from "../../Others/IconGridNameCellL";
import type { DivineItem } from "../piece";

/** A worn piece, and the level that it needs for the next master. */
type Aspirant = DivineItem & { maxLev: number; piece: DivineItem };

/** A worn piece on its way to the next master; a press goes on with it. */
export class SZIntensIcon extends IconGridNameCellL<Aspirant, { bar: ProgressBar; lev: Label }> {
  protected override prepare(): void {
    this.on("click", this, () => found("SZIntensTip")?.getMe().open(this.dataSource!.piece));
  }

  protected override render(piece: Aspirant): void {
    super.render({ ...piece, clan: true } as Aspirant);
    const { bar, lev } = this.parts;
    const { swhislev = 0, maxLev } = piece;
    bar.value = maxLev ? swhislev / maxLev : 1;
    lev.text = `${swhislev}/${maxLev}`;
  }
}
