import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../Others/ListCell";
import type { BorderEntry } from "./BorderSetManager";
import { FeatureTool } from "./FeatureTool";

/** A frame of portraits in the list, grey as long as it can't be worn. */
export class BorderCell extends ListCell<BorderEntry, { imgBorder: IconApe; labName: Label }> {
  protected override render({ tpl: { id, name } }: BorderEntry): void {
    const { imgBorder, labName } = this.parts;
    FeatureTool.setCosPortBorder(imgBorder, id);
    labName.text = name;
    this.gray = !SysRef.borderSetManager.isActive(id);
  }
}
