/*
 * Shows the event's packs as a tab of its hub, opened by the gift button of the draw page.
 */
import { dianjiang1UI } from "#ui/dianjiang1UI";
import type { ActFrameManager } from "../ActFrameManager";
import { fitToPacks } from "../others/PackPanel";
import { PackTab } from "../others/PackTab";

/** The packs that go with the choice. */
export class YinyangChioceGift extends PackTab<dianjiang1UI> {
  constructor(type: number, subType: number, hub: ActFrameManager) {
    super(dianjiang1UI, "dianjiang1", type, subType, hub, "抉择礼包");
  }

  /**
   * The screen is fitted to the current packs before the inherited rendering runs.
   */
  protected override renderPanel(): void {
    fitToPacks(this._ui, this.packs);
    super.renderPanel();
  }
}
