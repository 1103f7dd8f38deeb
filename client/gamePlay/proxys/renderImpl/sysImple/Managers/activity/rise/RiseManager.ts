import { inSeconds } from "#client/game/resource/format/times";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { panshengjihuaUI } from "#ui/panshengjihuaUI";
import { BtnID } from "../../funEntrance/BtnID";
import { RDType } from "../../Others/RDType";
import { ActFrameManager } from "../ActFrameManager";
import { ActivityType } from "../ActivityType";
import { ActivityCmd } from "../cmd/ActivityCmd";

/** The hub of the climbing plan, whose days are tabs of its only page. */
export class RiseManager extends ActFrameManager<panshengjihuaUI> {
  private _family = 0;

  constructor() {
    super(panshengjihuaUI);
  }

  override get MainID(): readonly number[] {
    return [ActivityType.RISE_1, ActivityType.RISE_2];
  }
  override get ButtonID(): number {
    return BtnID.RISE;
  }
  override get RdType(): number {
    return RDType.RISE;
  }

  /** The family whose plan it shows: of two that run, the one that the server names last. */
  get MainId(): number {
    return this._family;
  }

  protected override updateActState(state: netData.stNoticeOAInitInfo): void {
    super.updateActState(state);
    this._family = this.ownStates.at(-1)?.mainid ?? this._family;
  }

  protected override askFamilies(): void {
    this.sendRpcNotice(ActivityCmd.REQ_UPDATE_ACT_STATE, { mainid: this._family });
  }

  /** Whoever has closed it meanwhile wants no page. */
  protected override onSubActChange(): void {
    if (!this.isOpen) return;
    this._man = SysRef.risePanel;
    SysRef.risePanel.openMe();
  }

  protected override loop(left: number): void {
    super.loop(left);
    this._ui.labTime.color = left >= inSeconds.day ? "#493333" : "#bc3131";
  }

  override mouse_click(click: ClickEvent): void {
    super.mouse_click(click);
    if (click.target === this._ui.btnReturn) this.closeMe();
  }
}

provideManager("riseManager", RiseManager);
