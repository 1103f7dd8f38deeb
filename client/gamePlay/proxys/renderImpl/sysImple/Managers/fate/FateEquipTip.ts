import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { fitsCell } from "#client/gamePlay/rules/fates";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { yunshigenghuanUI } from "#ui/yunshigenghuanUI";
import { single } from "../Others/single";
import { TipsBase } from "../tips/TipsBase";
import type { FateEntry } from "./fateEntry";

interface Place {
  /** What the hero wears there. */
  info: { equip?: FateEntry };
  /** The cell, from 1. */
  index: number;
}

/** The list has the room of the worn fate when there is none. */
const list = { withWorn: { y: 279, height: 441 }, alone: { y: 119, height: 611 } };

/** What a hero can wear in a cell, the best first. */
export class FateEquipTip extends TipsBase<yunshigenghuanUI, Place> {
  static readonly getMe = single(() => create(FateEquipTip, yunshigenghuanUI));

  override initPanel(): void {
    super.initPanel();
    UITools.bindListScrollTip(this._ui.listEquip, this._ui.imgArrow);
  }

  override renderInfo(): void {
    const { boxEquip, listEquip } = this._ui;
    const {
      info: { equip },
      index: gridIndex,
    } = this._info;
    const fits = SysRef.fateManager.BagInfo.list.filter(({ tpl }) => tpl && fitsCell(gridIndex - 1, tpl));
    boxEquip.visible = equip !== undefined;
    boxEquip.dataSource = equip;
    Object.assign(listEquip, equip ? list.withWorn : list.alone);
    listEquip.array = fits.map(entry => ({ ...entry, gridIndex }));
  }
}
