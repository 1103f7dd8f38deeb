/*
 * Draws a raffle card: its back while it has no prize, the icon and short name once it has one.
 * The turning moves only the back and leaves the card's data alone, so the face appears when the
 * card is given data with a prize.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import { Tween } from "#engine/Tween";
import type { Label } from "#engine/text/Label";
import type { KnownItem } from "../../../item/ItemTool";
import { ListCell } from "../../../Others/ListCell";

const FLIP = 200;
/** The backs of the cards, by their pools. */
const backs = [
  "ui/huodong/img_backcard1.png",
  "ui/huodong/img_backcard2.png",
  "ui/huodong/img_backcard3.png",
  "ui/huodong/img_backcard4.png",
];

export interface RaffleCard {
  readonly pool: number;
  /** The prize, once the card has been turned over. */
  readonly prize?: KnownItem;
}

export class QixiLootManBox extends ListCell<RaffleCard, { imgKabei: Picture; imgIcon: Container; labName: Label }> {
  protected override render({ pool, prize }: RaffleCard): void {
    const { imgKabei, imgIcon, labName } = this.parts;
    // Pools count from 0, and there are backs for 0 to 3.
    imgKabei.skin = backs[pool];
    imgKabei.visible = !prize;
    imgIcon.visible = prize !== undefined;
    labName.text = prize ? StrTools.getSimpleName(prize.baseInfo.name) : "";
    if (prize) UITools.showItem(imgIcon, prize);
  }

  /** Turns its back round once. */
  flip(done: () => void): void {
    // Runs from the mirrored back to its present scale, so the back must be at scale 1 when this
    // begins.
    Tween.from(this.parts.imgKabei, { scaleX: -1 }, FLIP, { done });
  }

  lieStill(): void {
    Tween.clearAll(this.parts.imgKabei);
    // Stopping the tween leaves the back at whatever width it had reached, so the scale is put
    // right by hand.
    this.parts.imgKabei.scaleX = 1;
  }
}
