import { ScaleButton } from "#client/customUI/ScaleButton";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import { Drawing } from "#engine/Drawing";
import { stage } from "#engine/Stage";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { provideManager, SysRef } from "#sys/SysRef";
import { hearing, ManagerBase } from "../ManagerBase";
import { avatars } from "./avatars";
import { PlotAction } from "./PlotAction";
import { PlotActors } from "./PlotActors";
import { PlotCast } from "./PlotCast";
import { PlotCommand } from "./PlotCommand";
import { type PlotRow, PlotTpl } from "./PlotTpl";

const BEAT = 30;
const FAREWELL = 1000;
const LIGHT_UP = 2000;
const SKIP_PLACE = { x: 200, y: 93 };
const HIDE_DRAMA = 1;

/**
 * Plays scenes on the world map: creatures come, walk, speak and fight on a timetable, and the view follows one of them.
 * Nobody sends for one yet. In the console of a page that was opened with "?debug":
 * `classes("gamePlay.proxys.mapImpl.MapTrial").enter()`, and then
 * `classes("gamePlay.proxys.renderImpl.sysImple.SysRef").sendNotice("cpp_0x", { btCGID: 1 })`.
 */
export class PlotManager extends ManagerBase {
  private _plotMode = false;
  /** What is still to come, in its order. */
  private _actions: PlotRow[] = [];
  private _startTime = 0;
  private _skip?: ScaleButton;

  protected override readonly hears = hearing({
    [PlotCommand.PLAY_PLOT_CG]: ({ btCGID }: { btCGID: number }) => {
      const actions = TplTable.getTbl("mydb_plot_tbl").getTplInfo(btCGID);
      if (actions) this.play(actions);
    },
  });

  override initManager(): void {
    this.registerTplParser("mydb_plot_tbl", PlotTpl);
  }

  get plotMode(): boolean {
    return this._plotMode;
  }

  play(actions: readonly PlotRow[]): void {
    this._actions = [...actions];
    this._startTime = timer.now;
    timer.clear(this, this.terminatePlot);
    this.enterPlotMode();
    timer.loop(BEAT, this, this.checkActions);
  }

  /** Starts what is due. An action waits for those before it, also when they are to begin later. */
  private checkActions(): void {
    const elapsed = timer.now - this._startTime;
    while (this._actions.length && this._actions[0].startTime < elapsed) {
      const action = this._actions.shift()!;
      if (action.startTime !== -1) new PlotAction(action).checkStartAction();
    }
    if (this._actions.length) return;
    timer.clear(this, this.checkActions);
    timer.once(FAREWELL, this, this.terminatePlot);
  }

  terminatePlot(): void {
    this._actions = [];
    PlotAction.focusActorID = 0;
    PlotActors.disposeCreatedCrets();
    PlotCast.killAllAction();
    timer.clear(this, this.checkActions);
    timer.clear(this, this.terminatePlot);
    this.quitPlotMode();
  }

  // ---- what is seen besides

  enterPlotMode(): void {
    if (this._plotMode) return;
    this._plotMode = true;
    this.lightUp();
    this._skip ??= this.makeSkip();
    ACGRender.myFloat.addChild(this._skip);
    stage.on("resize", this, this.placeSkip);
    this.placeSkip();
    ACGRender.myMain.visible = false;
    SysRef.funEntranceManager?.hideByCmder(this, true);
    ACGRender.logicLeader?.handleMapCommand("changeBehave", null);
    avatars()?.hideSomething({ type: HIDE_DRAMA, bHide: true });
  }

  /** The scene comes out of the dark. The stage itself stays whole: the picture of the loading screen lies behind it. */
  private lightUp(): void {
    const dark = ACGRender.myFloat.addChild(new Drawing());
    dark.draw([{ kind: "rect", x: 0, y: 0, width: stage.width, height: stage.height, color: "#000000" }]);
    Tween.to<Container>(dark, { alpha: 0 }, LIGHT_UP, { done: () => dark.destroy() });
  }

  quitPlotMode(): void {
    if (!this._plotMode) return;
    this._plotMode = false;
    stage.off("resize", this, this.placeSkip);
    this._skip?.removeSelf();
    ACGRender.myMain.visible = ACGRender.myMain.mouseEnabled = true;
    SysRef.funEntranceManager?.hideByCmder(this, false);
    avatars()?.hideSomething({ type: HIDE_DRAMA, bHide: false });
  }

  private makeSkip(): ScaleButton {
    const skip = new ScaleButton(getFullResUrl("uiACBase", "sbtn_blue.png"), "跳过剧情");
    Object.assign(skip, { name: "btnSkip", labelFont: "Title", labelSize: 30, labelStroke: 3 });
    return skip.on("click", this, this.terminatePlot);
  }

  private placeSkip(): void {
    this._skip?.pos(stage.width - SKIP_PLACE.x, stage.height - SKIP_PLACE.y);
  }
}

provideManager("plotManager", PlotManager);
