/*
 * Draws one place of the flip-card shop, with a back and a front of which one shows. When new data
 * comes, render first stops what the last data left running, then fills the front and chooses
 * between the back, the front, and a turn from one to the other. The turn is played only when a
 * card comes where none lay, so a new card laid over a turned one just replaces it. The buy button
 * takes the card from the cell's current data and either asks the server for it or starts a
 * recharge.
 */
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { FlipCard } from "#client/gamePlay/rules/flipCards";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell, partsOf } from "../Others/ListCell";
import { EconomySrv } from "../Server/EconomySrv";
import { FanPaiCmd } from "./FanPaiCmd";

/** A place of the shop, and the card that lies there once it is turned. */
export interface CardSlot {
  readonly index: number;
  readonly card?: { readonly tpl: FlipCard; readonly isBought: boolean };
}

interface Face {
  labDiscount: Label;
  imgIcon: Container;
  imgSold: Container;
  btnBuy: Button;
  boxOrigPrice: Container;
}

/** The cost of a card, on the button and above it. */
interface Prices {
  imgBuyYB: Container;
  labBuyCost: Label;
  imgOrigYB: Container;
  labOrigCost: Label;
  imgOrigCost: Container;
}

/** A turn has two halves; the cards follow each other. */
const HALF = 50;
const GAP = 100;
const RARE = "1038";
const LINE = 4;

/** A card, which shows its back until it is turned. */
export class FanPaiCell extends ListCell<CardSlot, { imgBack: Container; imgFront: Container }> {
  private _face!: Face & Prices;
  private _isTurned = false;
  private _light?: Container;

  protected override prepare(): void {
    const face = partsOf<Face>(this.parts.imgFront);
    const { boxBuy } = partsOf<{ boxBuy: Container }>(face.btnBuy);
    // Both boxes are read as Prices and merged, so showCard can set the two prices side by side.
    this._face = { ...face, ...partsOf<Prices>(boxBuy), ...partsOf<Prices>(face.boxOrigPrice) };
    this._face.btnBuy.on("click", this, this.buy);
  }

  protected override render({ index, card }: CardSlot): void {
    const { imgBack, imgFront } = this.parts;
    // New data may come in the middle of a turn; the old tweens and timer would go on changing the
    // scales and sides that are set below.
    for (const side of [imgBack, imgFront]) Tween.clearAll(side);
    timer.clear(this, this.turn);
    this._light?.destroy();
    this._light = undefined;
    if (card) this.showCard(card);
    // This must be worked out before _isTurned is overwritten in the next line, or no card would
    // ever turn.
    const turns = card !== undefined && !this._isTurned;
    this._isTurned = card !== undefined;
    imgBack.visible = !card || turns;
    imgFront.visible = card !== undefined && !turns;
    imgBack.scaleX = 1;
    imgFront.scaleX = turns ? 0 : 1;
    // The card at index 0 turns at once, the one at index 5 after 500 milliseconds.
    if (turns) timer.once(GAP * index, this, this.turn);
  }

  private showCard({ tpl, isBought }: NonNullable<CardSlot["card"]>): void {
    const face = this._face;
    const [dwBaseId, dwCount] = tpl.item;
    const [usual, price] = tpl.price;
    const unit = tpl.isCostYB ? "" : "元";
    UITools.showItem(face.imgIcon, { dwBaseId, dwCount });
    face.labDiscount.text = tpl.discount;
    face.imgIcon.gray = face.imgSold.visible = face.btnBuy.disabled = isBought;
    face.imgBuyYB.visible = face.imgOrigYB.visible = tpl.isCostYB !== 0;
    face.labBuyCost.text = price + unit;
    face.labOrigCost.text = usual + unit;
    // The width follows the text, so it is measured after the text is set.
    face.imgOrigCost.width = face.labOrigCost.textWidth + LINE;
    if (tpl.isRare && !isBought) this._light = ResGetTools.playSkEffect(this.parts.imgFront, RARE, "texiao", true);
  }

  private turn(): void {
    const { imgBack, imgFront } = this.parts;
    const showFace = (): void => {
      imgBack.visible = false;
      imgFront.visible = true;
      Tween.to(imgFront, { scaleX: 1 }, HALF);
    };
    // The sides are swapped when the back has no width left, so the change isn't seen.
    Tween.to(imgBack, { scaleX: 0 }, HALF, { done: showFace });
  }

  private buy(): void {
    // The button is on the front, which is hidden without a card.
    const { id, isCostYB, rechargeID } = this.dataSource!.card!.tpl;
    if (isCostYB) SysRef.sendRpcNotice(FanPaiCmd.REQ_BUY_GOODS, { indexVal: id });
    else EconomySrv.rechargeGoods(rechargeID);
  }
}
