/*
 * Draws one round as an entry of a list: a heading, and an inner list that gets the prizes as they
 * are. Choosing is left to the prizes' own `choose()`.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../../../Others/ListCell";
import type { BigPrizeOffer } from "./OptionFanPaiBoxGrid";

/** A round, and the prizes that can be chosen from then on. */
export interface RoundOffer {
  readonly round: number;
  readonly isLocked: boolean;
  readonly prizes: readonly BigPrizeOffer[];
}

export class OptionFanPaiBox extends ListCell<RoundOffer, { listItem: List; labLoop: Label }> {
  protected override render({ round, isLocked, prizes }: RoundOffer): void {
    const { listItem, labLoop } = this.parts;
    // With round 3 the heading reads 【第三轮解锁】 while it is locked and 【第三轮】 afterwards.
    labLoop.text = `【第${StrTools.uint2Chinese(round)}${isLocked ? "轮解锁】" : "轮】"}`;
    listItem.array = prizes;
  }
}
