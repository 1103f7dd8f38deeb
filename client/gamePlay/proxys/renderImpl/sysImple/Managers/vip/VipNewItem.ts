import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../Others/ListCell";
import { type VipPack, waits } from "./vipPack";

/** A VIP level to look at, with a dot while its pack can be bought. */
export class VipNewItem extends ListCell<VipPack, { labVip: Label; selectBox: Container; imgTip: Container }> {
  protected override render(pack: VipPack): void {
    const { labVip, selectBox, imgTip } = this.parts;
    const name = StrTools.getVIPStr(pack.tpl.vip);
    labVip.text = name;
    selectBox.getChildByName<Label>("labLev")!.text = name;
    imgTip.visible = waits(pack);
  }
}
