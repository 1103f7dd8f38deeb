/*
 * Shows one or two slots out of the gear that the equipment section holds. The hero passed to
 * render isn't used, so that section must already hold the gear of the same hero.
 */
import type { PK5UI } from "#ui/PK5UI";
import { EquipType } from "../../item/EquipType";
import { FunID } from "../../Others/FunID";
import type { EquipSection } from "./EquipSection";
import { hasCome, InfoSection } from "./InfoSection";

/** His treasure and, once there are any on the server, his fairy artifact. */
export class JewelSection extends InfoSection {
  protected override readonly functions = [FunID.JEWEL, FunID.FAIRY];

  constructor(
    ui: PK5UI,
    private readonly _equipment: EquipSection,
  ) {
    super(ui, ui.boxJewel);
  }

  protected override render(): void {
    const { labJewel, listJewel } = this._ui;
    // The box appears when either function has come, so the artifact needs a check of its own.
    const hasArtifacts = hasCome(FunID.FAIRY);
    const slots = hasArtifacts ? [EquipType.JEWEL, EquipType.FAIRY] : [EquipType.JEWEL];
    labJewel.text = hasArtifacts ? "【异宝/仙器】" : "【异宝】";
    listJewel.array = slots.map(slot => this._equipment.gear.get(slot) ?? {});
  }
}
