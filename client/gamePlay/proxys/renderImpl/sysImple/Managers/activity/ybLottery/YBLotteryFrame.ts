import { create } from "#engine/create";
import { provideManager } from "#sys/SysRef";
import { ActFrameManager } from "../ActFrameManager";
import { ActivityType } from "../ActivityType";
import { YBLotteryAct } from "./YBLotteryAct";

const DRAWS = 2;

/** The entrance of the ingot lottery. It has no screen of its own: the lottery opens instead. */
export class YBLotteryFrame extends ActFrameManager {
  private _panel!: YBLotteryAct;

  constructor(
    private readonly _families: readonly number[],
    private readonly _button: number,
    private readonly _dot: number,
  ) {
    super();
  }

  override get MainID(): readonly number[] {
    return this._families;
  }

  override get ButtonID(): number {
    return this._button;
  }

  override get RdType(): number {
    return this._dot;
  }

  override initManager(): void {
    this._panel = create(YBLotteryAct, ActivityType.YB_LOTTE, DRAWS, this as ActFrameManager);
  }

  protected override onSubActChange(): void {
    this._panel.openMe();
  }
}

declare module "#client/game/acg/render/managers" {
  interface Managers {
    ybLotteFrame: YBLotteryFrame;
  }
}
provideManager("ybLotteFrame", YBLotteryFrame);
