import { yuanbaochoujiang3UI } from "#ui/yuanbaochoujiang3UI";
import type { ActFrameManager } from "../ActFrameManager";
import { PackTab } from "../others/PackTab";

/** Where the list stands below the title, or below the remark that packs come back every day. */
const places = { plain: { y: 127, height: 590 }, daily: { y: 171, height: 537 } } as const;

/** The packs of a lottery. */
export class YBLotteGiftManager extends PackTab<yuanbaochoujiang3UI> {
  constructor(type: number, subType: number, hub: ActFrameManager, title = "") {
    super(yuanbaochoujiang3UI, "yuanbaochoujiang3", type, subType, hub, title);
  }

  protected override renderPanel(): void {
    super.renderPanel();
    const { labDesc, listGift, labPanelTitle } = this._ui;
    const isDaily = Boolean(this.packs[0]?.tpl?.reset);
    labDesc.text = `${labPanelTitle.text}每日重置`;
    labDesc.visible = isDaily;
    Object.assign(listGift, isDaily ? places.daily : places.plain);
  }
}
