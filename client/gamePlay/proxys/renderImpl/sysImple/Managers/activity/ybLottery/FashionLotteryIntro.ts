/*
 * Offers one shared rules window through `getMe`, with the numbers that `LotteIntroPanel` works
 * from.
 */
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { LotteIntroPanel } from "./LotteIntroPanel";

/** The rules of the costume lottery. */
export class FashionLotteryIntro extends LotteIntroPanel {
  static override readonly getMe = single(() => create(FashionLotteryIntro, { rules: 1136, odds: 1137, draws: 36084 }));
}
