/*
 * Shows a formation array as one of several to choose from. Selection decides size, colour and the
 * turning of the ring effect on or off, while canAct decides grey and dot.
 */
import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { MyFilters } from "#client/game/acg/render/sysTools/utils/MyFilters";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import { ListCell } from "../../Others/ListCell";
import type { ArrayKind } from "../tpl/ZhenFaActTpl";
import { CardCamp } from "../type/CardCamp";

interface ArrayChoice {
  kind: ArrayKind;
  /** There is something to do for it. */
  tip: boolean;
  selected: boolean;
}

const RING = "1130";
const SMALL = 0.8;

/** A formation array to choose; the chosen one is larger and in colour. */
export class ZhenfaTypeBox extends ListCell<ArrayChoice, { type: Picture; tip: Container }> {
  private _ring?: SkeletonEffect;

  protected override render({ kind, tip, selected }: ArrayChoice): void {
    const { type, tip: dot } = this.parts;
    type.skin = CardCamp.getBigRes(kind.type);
    // An array with canAct 0 shows no dot, even when its data asks for one.
    dot.visible = tip && kind.canAct !== 0;
    this.gray = kind.canAct === 0;
    this.scale(selected ? 1 : SMALL);
    if (selected) {
      type.filters = [];
      // A cell drawn again while it is selected keeps its ring instead of stacking a second one.
      this._ring ??= ResGetTools.playSkEffect(this, RING, "texiao", true);
    } else {
      MyFilters.setSatMatrix(type);
      this._ring?.destroy();
      // Forgetting the destroyed ring lets the next selection make a new one.
      this._ring = undefined;
    }
  }
}
