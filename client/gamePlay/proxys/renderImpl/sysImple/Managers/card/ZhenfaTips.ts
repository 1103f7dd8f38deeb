/*
 * Fills the tip with the title, description and gains of one formation array; the opener hands
 * over the type and level, as `ZhenFaPanel` does for each array that it offers.
 */
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { zhenfa2UI } from "#ui/zhenfa2UI";
import { TipsBase } from "../tips/TipsBase";
import { arrayKinds } from "./zhenfa/FormationArrays";
import { gainsAt, titleOf } from "./zhenfa/gains";

/** What a formation array gives to each place of a line-up at a level. */
export class ZhenfaTips extends TipsBase<zhenfa2UI, { type: number; lev: number }> {
  static readonly getMe = single(() => create(ZhenfaTips, zhenfa2UI, "zhenfa2", "zhenfa.json"));

  override renderInfo(): void {
    const { labName, labDesc, listAttr } = this._ui;
    const { type } = this._info;
    // Level 0 counts as 1, for title and gains alike.
    const level = this._info.lev || 1;
    labName.text = titleOf(type, level);
    labDesc.text = arrayKinds().find(kind => kind.type === type)?.desc ?? "";
    listAttr.array = gainsAt(type, level);
  }
}
