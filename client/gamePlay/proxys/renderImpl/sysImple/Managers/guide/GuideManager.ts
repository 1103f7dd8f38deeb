import { TimerCountMode } from "#client/game/acg/render/sysTools/utils/timer/TimerCountMode";
import { TimerServer } from "#client/game/acg/render/sysTools/utils/timer/TimerServer";
import { UINotice } from "#client/game/acg/render/UINotice";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { timer } from "#engine/Timer";
import { provideManager, SysRef } from "#sys/SysRef";
import { hearing, ManagerBase } from "../ManagerBase";
import { MapActType } from "../Others/MapActType";
import { MapSwitchTool } from "../Others/MapSwitchTool";
import { StorySumTpl } from "../story/StorySumTpl";
import { StoryTpl } from "../story/StoryTpl";
import { Guide } from "./Guide";
import { GuideTpl } from "./GuideTpl";
import { LittleFairy } from "./LittleFairy";
import { SysTipBubble } from "./SysTipBubble";

const TICK = 100;
/** So long the player has the town for himself before a new function is shown. */
const MOMENT = 1000;

/**
 * Runs the guides that lead new players, one at a time. Whoever starts one decides whether it is shown again. Most begin at
 * once. Those of new functions wait until the player is in the town with nothing before him; each time he comes back there he
 * sees one.
 */
export class GuideManager extends ManagerBase {
  private readonly _guideList: Guide[] = [];
  private readonly _ofFunctions: Guide[] = [];
  private _curGuide?: Guide;
  /** Since when nothing keeps the next function from being shown. */
  private _freeSince = 0;
  /** The player has gone somewhere, and has seen no new function since. */
  private _hasArrived = true;
  private readonly _timer = new TimerServer(TimerCountMode.SYS_TIME, false, "");

  override initManager(): void {
    this.registerTplParser("mydb_yindao_tbl", GuideTpl);
    this.registerTplParser("mydb_jiazhandou_tbl", StoryTpl);
    this.registerTplParser("mydb_tupianpianyi_tbl", StorySumTpl);
    this._timer.timerListener = () => this.runGuide();
  }

  protected override readonly hears = hearing({
    [UINotice.MAP_CHANGE]: () => void (this._hasArrived = true),
    [UINotice.MASTER_LEVEL_CHANGE]: (change: never) => this.levelChanged(change),
  });

  private levelChanged({ finalValue = 0, changed = 0 }: { finalValue?: number; changed?: number } = {}): void {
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

  /** Starts a guide; 0 is none. It ends the one that runs, and comes after those that wait; one of a function waits. */
  pushGuide(id: number): void {
    if (!id) return;
    const guide = new Guide(id);
    if (guide.isSysGuide) this._ofFunctions.push(guide);
    else {
      this.makeWay();
      this._guideList.push(guide);
    }
    if (this._timer.running) return;
    this._freeSince = timer.now;
    this._timer.startCount(0, 0, TICK);
  }

  /** Ends the guide that runs. A function that was being shown comes again another time. */
  private makeWay(): void {
    const guide = this._curGuide;
    if (guide?.isSysGuide && !guide.finished) this._ofFunctions.unshift(new Guide(guide.guideID));
    guide?.terminate();
  }

  terminateCurGuide(): void {
    this._curGuide?.terminate();
  }

  /** The player has clicked while somebody speaks to him. */
  checkPassSpeakProg(): void {
    this._curGuide?.curProg?.checkFinishSpeakByClick();
  }

  private runGuide(): void {
    this._curGuide ??= this._guideList.shift() ?? this.nextFunction();
    const guide = this._curGuide;
    if (guide && !guide.finished) {
      SysTipBubble.getMe().visible = false;
      this._freeSince = timer.now;
      return guide.checkProg();
    }
    this._curGuide = undefined;
    if (this._guideList.length) return;
    if (guide) this.rest();
    if (!this._ofFunctions.length) this._timer.stopCount();
  }

  /** The guide of a new function that can begin now, after a moment in which nothing else happens. */
  private nextFunction(): Guide | undefined {
    const isFree = this._hasArrived && MapSwitchTool.isInAct(MapActType.MAIN_TOWN);
    const place = isFree ? this._ofFunctions.findIndex(({ canGoOn }) => canGoOn) : -1;
    if (place < 0) this._freeSince = timer.now;
    if (timer.now - this._freeSince < MOMENT) return undefined;
    this._hasArrived = false;
    return this._ofFunctions.splice(place, 1)[0];
  }

  private rest(): void {
    LittleFairy.getMe().hide();
    SysTipBubble.getMe().visible = true;
    SysRef.funcopenManager?.checkAwaitSysGuide();
  }
}

provideManager("guideManager", GuideManager);
