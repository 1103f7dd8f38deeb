/*
 * Shows won heroes as cards, reusing the flow of ItemGetPanel. read reduces a gain to its id, and
 * fill turns the ids into heroes for HeroDrop.
 */
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { gongxihuodeUI } from "#ui/gongxihuodeUI";
import type { GotItem } from "../item/box/ItemGetBox";
import { type Gain, ItemGetPanel } from "../item/ItemGetPanel";
import { HeroDrop, newHero } from "./HeroDrop";

/** Heroes that the player has got, as cards. */
export class SummonRetPanel extends ItemGetPanel {
  private _heroes!: HeroDrop;

  static override readonly getMe = single(() => create(SummonRetPanel, gongxihuodeUI, "gongxihuode", "", false));

  override initPanel(): void {
    super.initPanel();
    const { listCard, listRwd } = this._ui;
    listCard.visible = true;
    // The inherited reward list gives way to the card list, which fill uses instead.
    listRwd.visible = false;
    this._heroes = new HeroDrop(listCard);
  }

  /** Some servers name heroes by their templates, which are no items. */
  protected override read(gain: Gain): GotItem {
    // The two shapes of a gain are told apart by whether the key dwBaseId is present, not by its
    // value.
    return { dwBaseId: "dwBaseId" in gain ? gain.dwBaseId : gain.itemid };
  }

  protected override fill(items: readonly GotItem[]): void {
    this._heroes.show(items.map(({ dwBaseId }) => newHero(dwBaseId)));
  }
}
