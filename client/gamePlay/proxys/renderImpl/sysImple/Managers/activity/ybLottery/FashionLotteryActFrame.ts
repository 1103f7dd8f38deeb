/*
 * Describes the costume lottery's entrance as one set of options, from activity family and button
 * to red dot and page, and leaves all behaviour to `Entrance`.
 */
import { provideManager } from "#sys/SysRef";
import { BtnID } from "../../funEntrance/BtnID";
import { RDType } from "../../Others/RDType";
import { ActivityType } from "../ActivityType";
import { Entrance } from "../Entrance";
import { FashionLotteryManager } from "./FashionLotteryManager";

const DRAWS = 84;

/** The entrance of the costume lottery. */
export class FashionLotteryActFrame extends Entrance<FashionLotteryManager> {
  constructor() {
    super({
      families: [ActivityType.FASHION_LOTTERY],
      button: BtnID.SZZL,
      dot: RDType.FASHION_LOTTERY,
      kind: DRAWS,
      panel: FashionLotteryManager,
    });
  }
}

// Look-ups must use exactly this key, which has no final "y".
provideManager("fashionLotter", FashionLotteryActFrame);
