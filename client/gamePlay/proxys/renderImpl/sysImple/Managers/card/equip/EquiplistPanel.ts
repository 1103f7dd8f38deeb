import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { zhuangbeigenghuanUI } from "#ui/zhuangbeigenghuanUI";
import type { ItemInfo } from "../../item/ItemInfo";
import { TipsBase } from "../../tips/TipsBase";
import type { EquipEntry } from "./EquipOperCell";
import { rankedPieces } from "./pieces";

/** A hero's slot, and what he wears there. */
interface Place {
  index: number;
  equip?: ItemInfo;
  /** His template. */
  cardid?: number;
}

/** The list has the room of the worn piece when there is none. */
const list = { withWorn: { y: 279, height: 441 }, alone: { y: 119, height: 611 } };

/** What a hero can put on in place of what he wears, the best first. */
export class EquiplistPanel extends TipsBase<zhuangbeigenghuanUI, Place> {
  static readonly getMe = single(() => create(EquiplistPanel, zhuangbeigenghuanUI));

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listEquip, this._ui.imgArrow);
  }

  override renderInfo(): void {
    const { boxEquip, listEquip } = this._ui;
    const { index, equip, cardid } = this._info;
    boxEquip.visible = equip !== undefined;
    if (equip) boxEquip.dataSource = { equip, cardid } satisfies EquipEntry;
    Object.assign(listEquip, equip ? list.withWorn : list.alone);
    const cp = equip?.equipInfo?.cp ?? 0;
    listEquip.array = rankedPieces(index, cardid).map((piece): EquipEntry => ({ equip: piece, cp, cardid }));
  }
}
