import { UINotice } from "#client/game/acg/render/UINotice";
import type { Scene } from "#engine/scene/Scene";
import { ItemCmd } from "../item/ItemCmd";
import { hearing, ManagerBase } from "../ManagerBase";

/** A window with goods that also shows what the player has to pay with. */
export abstract class ShopWindow<UI extends Scene> extends ManagerBase<UI> {
  protected override readonly keepsOthers = true;

  protected override readonly hears = hearing({
    [UINotice.UPDATE_WEALTH]: () => this.showPurse(),
    [ItemCmd.UPDATE_BAG_ITEM]: () => this.showPurse(),
  });

  override getNoticeList(): string[] {
    return [];
  }

  protected abstract showPurse(): void;
}
