import { create } from "#engine/create";
import { provideManager } from "#sys/SysRef";
import { BtnID } from "../../funEntrance/BtnID";
import { RDType } from "../../Others/RDType";
import { ActFrameManager } from "../ActFrameManager";
import { ActivityType } from "../ActivityType";
import { FashionLotteryManager } from "./FashionLotteryManager";

const DRAWS = 84;

/** The entrance of the costume lottery. It has no screen of its own: the lottery opens instead. */
export class FashionLotteryActFrame extends ActFrameManager {
  private _panel!: FashionLotteryManager;

  override get MainID(): readonly number[] {
    return [ActivityType.FASHION_LOTTERY];
  }

  override get ButtonID(): number {
    return BtnID.SZZL;
  }

  override get RdType(): number {
    return RDType.FASHION_LOTTERY;
  }

  override initManager(): void {
    this._panel = create(FashionLotteryManager, ActivityType.FASHION_LOTTERY, DRAWS, this as ActFrameManager);
  }

  protected override onSubActChange(): void {
    this._panel.openMe();
  }
}

declare module "#client/game/acg/render/managers" {
  interface Managers {
    fashionLotter: FashionLotteryActFrame;
  }
}
provideManager("fashionLotter", FashionLotteryActFrame);
