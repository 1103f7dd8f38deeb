/*
 * Lists worn fates together with the bag, while the size label counts the bag alone. FateManager
 * calls refresh when wearers or bag change while the window is open, and each call reads
 * everything anew.
 */
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { yunshitips3UI } from "#ui/yunshitips3UI";
import { single } from "../Others/single";
import { TipsBase } from "../tips/TipsBase";

/** All fates that the player has, those that heroes wear first. */
export class FateBagTips extends TipsBase<yunshitips3UI, undefined> {
  static readonly getMe = single(() => create(FateBagTips, yunshitips3UI));

  override renderInfo(): void {
    this.refresh();
  }

  refresh(): void {
    const { listBag, labSize } = this._ui;
    const { list, listLength, maxsize } = SysRef.fateManager.getAllBagInfo();
    listBag.array = list;
    labSize.text = `${listLength}/${maxsize}`;
  }
}
