import { TimerCountMode } from "#client/game/acg/render/sysTools/utils/timer/TimerCountMode";
import { TimerServer } from "#client/game/acg/render/sysTools/utils/timer/TimerServer";
import { UINotice } from "#client/game/acg/render/UINotice";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { provideManager, SysRef } from "#sys/SysRef";
import { ManagerBase } from "../ManagerBase";
import { StorySumTpl } from "../story/StorySumTpl";
import { StoryTpl } from "../story/StoryTpl";
import { Guide } from "./Guide";
import { GuideTpl } from "./GuideTpl";
import { LittleFairy } from "./LittleFairy";
import { SysTipBubble } from "./SysTipBubble";

const TICK = 100;

/** Runs the guides that lead new players, one at a time. Whoever starts one decides whether it is shown again. */
export class GuideManager extends ManagerBase {
  private readonly _guideList: Guide[] = [];
  private _curGuide?: Guide;
  private readonly _timer = new TimerServer(TimerCountMode.SYS_TIME, false, "");

  override initManager(): void {
    this.registerTplParser("mydb_yindao_tbl", GuideTpl);
    this.registerTplParser("mydb_jiazhandou_tbl", StoryTpl);
    this.registerTplParser("mydb_tupianpianyi_tbl", StorySumTpl);
    this._timer.timerListener = () => this.runGuide();
  }

  override getCallList(): string[] {
    return [UINotice.MASTER_LEVEL_CHANGE];
  }

  override exeNotice(notice: TotemNotice): void {
    const { finalValue = 0, changed = 0 } =
      notice.getBody<{ finalValue?: number; changed?: number } | undefined>() ?? {};
    this.checkGuideOfNewLev(finalValue - changed, finalValue);
  }

  private checkGuideOfNewLev(before: number, now: number): void {
    for (let level = before + 1; level <= now; level++)
      this.pushGuide(QueryTools.findTpl(level, "mydb_exp_tbl")?.guideID ?? 0);
  }

  /** The guide that runs. */
  get curGuide(): Guide | undefined {
    return this._curGuide;
  }

  /** Starts a guide; 0 is none. It ends the one that runs, and comes after those that wait. */
  pushGuide(id: number): void {
    if (!id) return;
    this._curGuide?.terminate();
    this._guideList.push(new Guide(id));
    if (this._timer.running) return;
    SysTipBubble.getMe().visible = false;
    this._timer.startCount(0, 0, TICK);
  }

  terminateCurGuide(): void {
    this._curGuide?.terminate();
  }

  /** The player has clicked while somebody speaks to him. */
  checkPassSpeakProg(): void {
    this._curGuide?.curProg?.checkFinishSpeakByClick();
  }

  private runGuide(): void {
    this._curGuide ??= this._guideList.shift();
    if (this._curGuide?.finished) this._curGuide = undefined;
    else this._curGuide?.checkProg();
    if (!this._curGuide && !this._guideList.length) this.rest();
  }

  private rest(): void {
    this._timer.stopCount();
    LittleFairy.getMe().hide();
    SysTipBubble.getMe().visible = true;
    SysRef.funcopenManager?.checkAwaitSysGuide();
  }
}

declare module "#client/game/acg/render/managers" {
  interface Managers {
    guideManager: GuideManager;
  }
}
provideManager("guideManager", GuideManager);
