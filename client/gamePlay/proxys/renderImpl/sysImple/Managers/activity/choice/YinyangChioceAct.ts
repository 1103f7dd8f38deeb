import { create } from "#engine/create";
import { provideManager } from "#sys/SysRef";
import { BtnID } from "../../funEntrance/BtnID";
import { RDType } from "../../Others/RDType";
import { ActFrameManager } from "../ActFrameManager";
import { ActivityType } from "../ActivityType";
import type { WantedHero } from "./wantedHero";
import { YinyangChioceManager } from "./YinyangChioceManager";
import { YinyangChoiceTpl } from "./YinyangChoiceTpl";

const DRAWS = 91;

/** The entrance of the choice between sun and moon. It has no screen of its own: the draws open instead. */
export class YinyangChioceAct extends ActFrameManager {
  private _panel!: YinyangChioceManager;

  override get MainID(): readonly number[] {
    return [ActivityType.YINYANG_CHOICE];
  }

  override get ButtonID(): number {
    return BtnID.YINYANG_CHIOCE;
  }

  override get RdType(): number {
    return RDType.YINYANG_CHIOCE;
  }

  override initManager(): void {
    this.registerTplParser("mydb_yinyangjueze_tbl", YinyangChoiceTpl);
    this._panel = create(YinyangChioceManager, ActivityType.YINYANG_CHOICE, DRAWS, this as ActFrameManager);
  }

  protected override onSubActChange(): void {
    this._panel.openMe();
  }

  /** The player waits for somebody else from now on. */
  set card(hero: WantedHero) {
    this._panel.want(hero);
  }
}

declare module "#client/game/acg/render/managers" {
  interface Managers {
    yinyangChoice: YinyangChioceAct;
  }
}
provideManager("yinyangChoice", YinyangChioceAct);
