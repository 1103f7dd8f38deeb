import { PackPage } from "../PackPage";

/** Packs for money, the festival's own. */
export class FestShopAct extends PackPage {
  /** Each line names one. */
  protected override get packs(): readonly number[] {
    return this._subTpls.map(({ param1 }) => param1);
  }
}
