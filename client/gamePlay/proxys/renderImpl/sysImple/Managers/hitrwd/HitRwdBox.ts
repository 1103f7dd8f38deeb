/*
 * Renders one offered pack as a list cell: its rewards, and a button with the price or the
 * sold-out label. The click handler is bound in prepare, while render fills in whatever depends on
 * the pack.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { MomentPack } from "#client/gamePlay/rules/momentPacks";
import { PfApi } from "#client/pf/PfApi";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import { ItemTool } from "../item/ItemTool";
import { ListCell } from "../Others/ListCell";
import { EconomySrv } from "../Server/EconomySrv";

/** A pack with its price. */
export interface OfferedPack {
  readonly pack: MomentPack;
  readonly isBought: boolean;
}

const THING = 106;

/** What is in a pack, and the button that buys it. */
export class HitRwdBox extends ListCell<OfferedPack, { rwds: List; tip: Container; btnGet: ScaleButton }> {
  protected override prepare(): void {
    // Reads dataSource at the moment of the click, so the one handler buys the pack that the cell
    // shows then.
    this.parts.btnGet.on("click", this, () => EconomySrv.rechargeGoods(this.dataSource!.pack.rechargeID));
  }

  protected override render({ pack, isBought }: OfferedPack): void {
    const { rwds, tip, btnGet } = this.parts;
    rwds.array = ItemTool.splitAsItems(pack.rwd);
    UITools.centerList(rwds, THING);
    tip.visible = false;
    // Set in both cases, so a cell that showed a bought pack becomes clickable again when it gets
    // an unsold one.
    btnGet.disabled = isBought;
    btnGet.label = isBought ? "已售空" : PfApi.getMe().rmb2PFMoneyDesc(pack.price);
  }
}
