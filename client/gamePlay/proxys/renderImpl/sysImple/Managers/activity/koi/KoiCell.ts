/*
 * Draws one pack of the koi page and handles its two clicks: the picture opens a preview of the
 * contents, the button orders the pack. The handlers are bound once in `prepare` and read
 * `dataSource` at the click, so they act for the pack that the cell holds at that moment.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import type { ActivityPack } from "#client/gamePlay/rules/activityTables";
import type { Picture } from "#engine/Picture";
import type { HtmlText } from "#engine/text/HtmlText";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";
import { priceOf } from "../../recharge/price";
import { EconomySrv } from "../../Server/EconomySrv";
import { KoiPreview } from "./KoiPreview";

/** A pack that brings numbers. */
export interface KoiPack {
  readonly tpl: ActivityPack;
  /** How often it can still be bought. */
  readonly desc: string;
  readonly img: string;
  readonly bg: string;
  /**
   * False when the limit is used up; a pack without a limit keeps it true.
   */
  readonly canBuy: boolean;
}

interface Parts {
  imgGift: Picture;
  imgBg: Picture;
  btnBuy: ScaleButton;
  desc: HtmlText;
}

export class KoiCell extends ListCell<KoiPack, Parts> {
  protected override prepare(): void {
    this.parts.btnBuy.on("click", this, this.buy);
    this.parts.imgGift.on("click", this, () => {
      // The reward text is split only here, when somebody wants to see it.
      KoiPreview.getMe().open(ItemTool.splitAsItems(this.dataSource!.tpl.rwd));
    });
  }

  protected override render({ tpl, desc, img, bg, canBuy }: KoiPack): void {
    const { imgGift, imgBg, btnBuy, desc: left } = this.parts;
    imgGift.skin = img;
    imgBg.skin = bg;
    left.html = desc;
    btnBuy.label = priceOf(tpl.id);
    btnBuy.disabled = !canBuy;
  }

  private buy(): void {
    EconomySrv.rechargeGoods(this.dataSource!.tpl.id);
    // The page closes right after the order, without waiting for its outcome.
    SysRef.koiManager.closeMe();
  }
}
