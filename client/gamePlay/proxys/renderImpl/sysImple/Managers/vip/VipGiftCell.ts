/*
 * Shows one pack in a list cell and starts its purchase. Filling the cell and buying meet only in
 * dataSource, the pack that the cell holds at the moment.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { ItemTool } from "../item/ItemTool";
import { ListCell } from "../Others/ListCell";
import { buyPack, type VipPack, waits } from "./vipPack";

interface Parts {
  desc: Label;
  rwds: List;
  orig: Label;
  tip: Container;
  done: ScaleButton;
}

/** A pack for a VIP level with its things and its price. */
export class VipGiftCell extends ListCell<VipPack, Parts> {
  protected override prepare(): void {
    // Reads dataSource at the press and not when the listener is attached, so a cell that has been
    // given another pack buys that one.
    this.parts.done.on("click", this, () => buyPack(this.dataSource!));
  }

  protected override render(pack: VipPack): void {
    const { desc, rwds, orig, tip, done } = this.parts;
    const { tpl, isBought } = pack;
    desc.text = tpl.name;
    rwds.array = ItemTool.splitAsItems(tpl.rwds);
    orig.text = tpl.orig;
    tip.visible = waits(pack);
    done.disabled = isBought;
    // The label stays empty while the pack is for sale, because the coin and its price take that
    // place.
    done.label = isBought ? "已购买" : "";
    const coin = done.getChildByName("coin")!;
    coin.visible = !isBought;
    const money = coin.getChildByName<Label>("money")!;
    money.text = `${tpl.money}购买`;
    // Must follow the new price text, whose width decides where the coin box ends.
    coin.width = money.x + money.textWidth;
  }
}
