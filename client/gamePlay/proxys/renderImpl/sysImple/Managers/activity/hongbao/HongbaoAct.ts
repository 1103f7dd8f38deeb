import { create } from "#engine/create";
import { provideManager } from "#sys/SysRef";
import { BtnID } from "../../funEntrance/BtnID";
import { RDType } from "../../Others/RDType";
import { ActFrameManager } from "../ActFrameManager";
import { ActivityType } from "../ActivityType";
import { HongbaoManager } from "./HongbaoManager";

/** The entrance of the packet rain. It has no screen of its own: its one activity opens instead. */
export class HongbaoAct extends ActFrameManager {
  private _panel!: HongbaoManager;

  override get MainID(): readonly number[] {
    return [ActivityType.HONGBAO];
  }

  override get ButtonID(): number {
    return BtnID.HONGBAO;
  }

  override get RdType(): number {
    return RDType.HONGBAO;
  }

  override initManager(): void {
    this._panel = create(HongbaoManager, ActivityType.HONGBAO, 1, this as ActFrameManager);
  }

  protected override onSubActChange(): void {
    this._panel.openMe();
  }
}

declare module "#client/game/acg/render/managers" {
  interface Managers {
    hongbao: HongbaoAct;
  }
}
provideManager("hongbao", HongbaoAct);
