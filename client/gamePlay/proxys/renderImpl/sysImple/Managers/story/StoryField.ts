import { ACGRender } from "#client/game/acg/render/ACGRender";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Cret } from "#client/gamePlay/proxys/logicImpl/materias/Cret";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { SimAPI } from "#client/simAPI/SimAPI";
import { Logger } from "#client/vudra/tools/log/Logger";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { loader } from "#engine/load/Loader";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import type { ActionBase } from "../combat/action/ActionBase";
import { APPEARANCE, summoningPicture } from "../combat/action/StoryAct";
import { CombatFieldBase } from "../combat/CombatFieldBase";
import type { CombatStage } from "../combat/CombatStage";
import { CombatTween } from "../combat/CombatTween";
import type { ActionInfo } from "../combat/FightRecord";
import { CombatRes } from "../combat/field/CombatRes";
import { MapActType } from "../Others/MapActType";
import { StepType } from "./StepType";
import { StoryScript } from "./StoryScript";
import { StorySpeakPanel } from "./StorySpeakPanel";

const ENTRANCE = { from: -400, ms: 500 };
/** The same as in pictures and talks. */
const SKIP_PLACE = { top: 26, right: 22 };
const LATER = 5;
/** How long the field stays under the screen that follows. */
const FAREWELL = 1000;

/**
 * Plays stories as battles, without a server: people come, speak and fight as the script says. A story can be got ready while
 * something else is seen.
 */
export class StoryField extends CombatFieldBase {
  /** The story that it holds, 0 for none. */
  private _story = 0;
  private _playing = false;
  private _ending = false;
  /** All that the story shows, also of those who come later. */
  private readonly _res = new CombatRes(this);

  static readonly getMe = single(() => create(StoryField));

  override initManager(): void {
    SysRef.combatChlgManager.registerChlgField(MapActType.STORY, this);
  }

  // ---- from the script to the end

  /** Takes a story and loads what it needs; false when there is nothing to play. */
  prepare(story: number): boolean {
    if (story === this._story) return true;
    const script = new StoryScript(story);
    const instance = QueryTools.findTpl(script.insID, "mydb_fightins_tbl");
    if (!instance) return false;
    const record = script.makeRecord();
    this.setCombatInfo(record, instance, false);
    this.fighters.meet(script.newcomers);
    this._res.load(record);
    this._res.loadUnits(script.newcomers);
    for (const effect of [APPEARANCE, ...script.effects]) this._res.loadEffect(effect);
    loader.load(getFullResUrl("map", instance.mapRes, `${instance.mapRes}.jpg`));
    if (script.effects.length) loader.load(summoningPicture(), { priority: LATER });
    this._story = story;
    return true;
  }

  /** Plays a story; false when it can't. */
  play(story: number): boolean {
    if (this._playing) {
      Logger.getMe().debug("正在播放剧情，无法同时播放另一场剧情", this);
      return false;
    }
    if (this.prepare(story)) return (this._playing = this.openMe());
    SendMsgTools.message("暂未配置表现内容");
    return false;
  }

  /** Ends the story, at its end or earlier. The screen that follows covers the field before that goes. */
  override checkFinishChlg(): void {
    if (!this._playing || this._ending) return;
    // what is about to begin would speak over the screen that follows
    SimAPI.combatTimer.clearAll(this);
    this.rounds.clear();
    StorySpeakPanel.disposeMe();
    const next = this._endOpenPanel;
    this._endOpenPanel = undefined;
    if (!next) return this.cleanUp();
    this._ending = true;
    next.openMe();
    SimAPI.combatTimer.once(FAREWELL, this, this.cleanUp);
  }

  private cleanUp(): void {
    this._playing = this._ending = false;
    this.loading.resetLoading();
    this.cleanField();
    this._res.release();
    this._chlgInfo = undefined;
    this._insTpl = undefined;
    this._story = 0;
    this.closeMe();
  }

  // ---- steps

  override beginStep(action: ActionBase): void {
    const sound = action.actInfo.tpl?.sound ?? "0";
    SysRef.soundCtrl.checkStopLastStorySound();
    if (sound !== "0") SysRef.soundCtrl.playStoryEffSound(sound);
    super.beginStep(action);
  }

  /** Lines that follow each other are spoken in one panel. */
  override finishStep(info: ActionInfo): number {
    const next = this.rounds.drivingActs[this.rounds.step + 1];
    if (next?.actInfo.tpl?.type !== StepType.SPEAK) StorySpeakPanel.hide();
    return super.finishStep(info);
  }

  override respawnCret(cret: Cret, noDropIn = false): void {
    cret.autoDelBuf = true;
    super.respawnCret(cret, noDropIn);
  }

  protected override easeCretIn({ root }: CombatStage, noDropIn = false): void {
    if (!noDropIn) CombatTween.from<Container>(root, { x: ENTRANCE.from }, ENTRANCE.ms);
  }

  // ---- the screen

  override initPanel(): void {
    const { _ui: ui } = this;
    UIStage.getInstance().setStagePosConfig(ui, { fixUI: true, uiStage: ACGRender.myFloat });
    super.initPanel();
    for (const unused of [ui.boxHead, ui.boxChlgInfo, ui.imgRound, ui.boxMySkillDmg, ui.boxFoeSkillDmg])
      unused.removeSelf();
    // also over the loading screen
    Object.assign(ui.addChild(ui.btnSkip), { visible: true, bottom: undefined, ...SKIP_PLACE });
  }

  /** Names are not drawn. */
  override renderName(): void {}

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnSkip) this.checkFinishChlg();
    else this.assistants.hurry();
  }
}
