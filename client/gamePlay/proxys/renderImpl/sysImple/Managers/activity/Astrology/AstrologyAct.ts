import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { create } from "#engine/create";
import { provideManager } from "#sys/SysRef";
import { BtnID } from "../../funEntrance/BtnID";
import { RDType } from "../../Others/RDType";
import { ActFrameManager } from "../ActFrameManager";
import type { TabPlace } from "../ActivityImpl";
import { ActivityType } from "../ActivityType";
import { AstrologyGift } from "./AstrologyGift";
import { AstrologyManager } from "./AstrologyManager";
import { AstrologyShop } from "./AstrologyShop";
import { AstrologyTaskManager } from "./AstrologyTaskManager";
import { AstrologyWeekCard } from "./AstrologyWeekCard";

const WHEEL = 104;

/** The event of the star wheel. It has no screen of its own: the wheel opens, and from there all else. */
export class AstrologyAct extends ActFrameManager {
  readonly _astrology = create(AstrologyManager, ...this.place(WHEEL));
  readonly _astrologyShop = create(AstrologyShop, ...this.place(108));
  readonly _astrologyTask = create(AstrologyTaskManager, ...this.place(106));
  readonly _astrologyWeekCard = create(AstrologyWeekCard, ...this.place(107));
  readonly _astrologyGift = create(AstrologyGift, ...this.place(109), "占星礼包");

  private place(kind: number): TabPlace {
    return [ActivityType.ASTROLOGY, kind, this];
  }

  override get MainID(): readonly number[] {
    return [ActivityType.ASTROLOGY];
  }

  override get ButtonID(): number {
    return BtnID.ASTROLOGY;
  }

  override get RdType(): number {
    return RDType.ASTROLOGY;
  }

  protected override onSubActChange(): void {
    // ways from elsewhere lead here before its level, too
    if (this.actIsOpen && this.getSubID(ActivityType.ASTROLOGY, WHEEL) > 0) this._astrology.openMe();
    else SendMsgTools.message("活动未开启");
  }

  /** A page has found out whether something waits there. */
  override updateSubActTip(type: number, subType: number, dot: boolean): void {
    const slot = this.slotOf(type, subType);
    if (slot) slot.hasdot = dot;
    this._astrology.checkTip();
  }

  /** The server doesn't call for the shop. */
  protected override sendTip(on: boolean): void {
    super.sendTip(on || (this.actIsOpen && this._astrology.isCalling));
  }
}

provideManager("astrologyAct", AstrologyAct);
