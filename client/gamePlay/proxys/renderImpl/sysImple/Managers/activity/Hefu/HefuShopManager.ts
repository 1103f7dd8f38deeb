import { PackPage } from "../PackPage";

/** Packs for money, the celebration's own. */
export class HefuShopManager extends PackPage {
  /** The only line names them. */
  protected override get packs(): readonly number[] {
    return this._subTpls[0].bgRes.split("|").map(Number);
  }
}
