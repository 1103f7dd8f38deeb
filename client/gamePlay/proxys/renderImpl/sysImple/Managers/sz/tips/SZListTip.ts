/*
 * Lists the bag's pieces for one slot, strongest first and the higher level first among equals. It
 * opens either with the worn piece, which is shown above the list and gives the slot, or with a
 * bare index. The cells call checkTip back to mark what beats the worn piece.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { create } from "#engine/create";
import { shenzhuang2UI } from "#ui/shenzhuang2UI";
import { piecesInBag } from "../../card/equip/pieces";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";
import type { DivineItem } from "../piece";

/** The piece that a hero wears, or only the slot. */
type Place = DivineItem | { index: number };

const isPiece = (place: Place): place is DivineItem => "dwBaseId" in place;

/**
 * Both end at 730, so only the top of the list moves to make room for the worn piece.
 */
const rooms = { withWorn: { y: 260, height: 470 }, alone: { y: 120, height: 610 } };

/** What a hero can put on in a slot for divine gear. */
export class SZListTip extends TipsBase<shenzhuang2UI, Place> {
  static readonly getMe = single(() => create(SZListTip, shenzhuang2UI));

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listEquip, this._ui.imgArrow);
  }

  private get worn(): DivineItem | undefined {
    return this._info && isPiece(this._info) ? this._info : undefined;
  }

  override renderInfo(): void {
    const { boxEquip, listEquip } = this._ui;
    const { worn } = this;
    const slot = isPiece(this._info) ? (this._info.equipInfo?.index ?? 0) : this._info.index;
    boxEquip.visible = worn !== undefined;
    if (worn) boxEquip.dataSource = worn;
    Object.assign(listEquip, worn ? rooms.withWorn : rooms.alone);
    listEquip.array = piecesInBag(slot).sort(
      (a, b) => (b.equipInfo?.cp ?? 0) - (a.equipInfo?.cp ?? 0) || b.swhislev - a.swhislev,
    );
  }

  /** Whether a piece is stronger than the worn one. */
  checkTip({ equipInfo }: DivineItem): boolean {
    // With nothing worn the power to beat is 0; an equal piece gets no mark.
    return (equipInfo?.cp ?? 0) > (this.worn?.equipInfo?.cp ?? 0);
  }
}
