import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import { Tween } from "#engine/Tween";
import type { Label } from "#engine/text/Label";
import { ItemTool } from "../../item/ItemTool";
import { ListCell, partsOf } from "../../Others/ListCell";

/** A slot of the box; without an item nobody has picked it. */
export interface BoxSlot extends Partial<netData.stClanBattleDropPrizeDB> {
  /** The box was picked at this moment, and turns over. */
  flap?: boolean;
}

interface Parts {
  imgBack: Container;
  imgFront: Container;
}

/** Half of a turn, in milliseconds. */
const HALF = 50;

/** A slot of the box after a match: its back, or what was in it and for whom. */
export class CBFieldBoxCell extends ListCell<BoxSlot, Parts> {
  protected override render(slot: BoxSlot): void {
    const { imgBack, imgFront } = this.parts;
    for (const face of [imgBack, imgFront]) {
      Tween.clearAll(face);
      face.scaleX = 1;
    }
    imgBack.visible = !slot.info;
    imgFront.visible = Boolean(slot.info);
    if (!slot.info) return;
    const { labPlayerName, imgCtn } = partsOf<{ labPlayerName: Label; imgCtn: Container }>(imgFront);
    UITools.showItem(imgCtn, ItemTool.querySrvItems([slot.info])[0]);
    labPlayerName.text = StrTools.cutSrvSuffix(slot.szName ?? "");
    if (slot.flap) this.turn();
    slot.flap = false;
  }

  private turn(): void {
    const { imgBack, imgFront } = this.parts;
    const showFront = (): void => {
      imgBack.visible = false;
      Tween.to<Container>(imgFront, { scaleX: 1 }, HALF);
    };
    imgBack.visible = true;
    imgFront.scaleX = 0;
    Tween.to<Container>(imgBack, { scaleX: 0 }, HALF, { done: showFront });
  }
}
