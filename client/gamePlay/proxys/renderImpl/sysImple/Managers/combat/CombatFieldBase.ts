import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { ResRef } from "#client/game/acg/render/sysTools/utils/ResRef";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { YYTween } from "#client/game/acg/render/sysTools/utils/YYTween";
import { LoaderTask } from "#client/game/resource/loader/impl/LoaderTask";
import type { Cret } from "#client/gamePlay/proxys/logicImpl/materias/Cret";
import type { FightUnit } from "#client/gamePlay/proxys/logicImpl/materias/CretValues";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { SimAPI } from "#client/simAPI/SimAPI";
import type { ClickEvent } from "#engine/ClickEvent";
import { ease } from "#engine/ease";
import { stage as screen } from "#engine/Stage";
import { type Callback, timer } from "#engine/Timer";
import { SysRef } from "#sys/SysRef";
import { zhandouUI } from "#ui/zhandouUI";
import { ItemTool } from "../item/ItemTool";
import { ManagerBase } from "../ManagerBase";
import { MapSwitchTool } from "../Others/MapSwitchTool";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import type { ActionBase } from "./action/ActionBase";
import { battleKind } from "./battleKinds";
import { CombatCmd } from "./CombatCmd";
import { CombatConst } from "./CombatConst";
import { CombatFeedback } from "./CombatFeedback";
import type { CombatStage } from "./CombatStage";
import { CombatTween } from "./CombatTween";
import type { ActionInfo, FightRecord } from "./FightRecord";
import { Assistants } from "./field/Assistants";
import { CombatLoading } from "./field/CombatLoading";
import { OPENING_EFFECT } from "./field/CombatRes";
import { dressUnits } from "./field/dressUnits";
import { FieldInfo } from "./field/FieldInfo";
import { Fighters } from "./field/Fighters";
import { Relic } from "./field/Relic";
import { RoundLoop } from "./field/RoundLoop";
import { StatusPlay } from "./field/StatusPlay";
import { playOnce } from "./playOnce";
import { ChlgFailPanel } from "./result/ChlgFailPanel";
import { ChlgRwdPanel } from "./result/ChlgRwdPanel";

type Instance = RowIn<"mydb_fightins_tbl">;

/** Rows that say where the heads and the sign between them are seen. */
const HEADS_ROW = 2;
const VERSUS_ROW = 5;

/** Milliseconds from the opening to the fighters and to the first round, and how long the field takes to light up. */
const FIGHTERS_AT = 1400;
const FIRST_ROUND_AT = 2100;
const LIGHT_UP = 700;
const LANDING_EFFECT = "jianglinyanwu";
const LANDING = { height: 100, ms: 300, shake: 40 };

/** So long an outcome waits for the record of its fight, in milliseconds. */
const PATIENCE = 1000;

/** Relics and beauties act from this position. */
const OUTSIDERS_PLACE = 3;

/**
 * The battle screen of one kind of battle. It plays one fight record at a time, seen or unseen, and asks for the result at
 * the end. Each kind derives its own from it, registers that for its `MapActType`, and overrides what it wants otherwise:
 * the methods up to "the parts of the screen". The work lies in the objects beside it.
 */
export class CombatFieldBase extends ManagerBase<zhandouUI> {
  readonly fighters = new Fighters(this);
  readonly rounds = new RoundLoop(this);
  readonly statuses = new StatusPlay(this);
  readonly assistants = new Assistants(this);
  readonly loading = new CombatLoading(this);
  readonly info = new FieldInfo(this);
  readonly feedback = new CombatFeedback(this);

  /** The record that is played, and the last one that was. */
  protected _chlgInfo?: FightRecord;
  protected _lastChlgInfo?: FightRecord;
  protected _insTpl?: Instance;
  protected _isReplay = false;
  protected _addFeature = false;
  protected _video = 0;
  protected _combating = false;

  /** The red dot while a battle runs. */
  protected _combatTipType: number = RDType.NONE;
  /** The screen to which the player comes back. */
  protected _endOpenPanel?: { openMe(): unknown };
  protected _open2Combat = true;
  protected _finishAtStart = false;

  private _selfStages: readonly CombatStage[] = [];
  private _tarStages: readonly CombatStage[] = [];
  private readonly _stageDic = new Map<number, CombatStage>();
  private readonly _relics = [new Relic(this, false), new Relic(this, true)];
  private readonly _timeCallers = new Set<unknown>();
  /** The opening has begun. */
  private _go = false;
  /** The player has seen a fight of his to its end, and not yet how it has ended. */
  private _isSeen = false;
  private _tellOutcome?: () => void;

  constructor() {
    super(zhandouUI, "zhandou", "zhandou.json", false);
  }

  // ---- what it plays

  get chlgInfo(): FightRecord | undefined {
    return this._chlgInfo;
  }
  get lastChlgInfo(): FightRecord | undefined {
    return this._lastChlgInfo;
  }
  get insTpl(): Instance | undefined {
    return this._insTpl;
  }
  get isReplay(): boolean {
    return this._isReplay;
  }
  /** What the replay hall wanted with it; 0 for other battles. */
  get isVideo(): number {
    return this._video;
  }
  /** The fight was over before: the player only watches it. */
  get isRecorded(): boolean {
    return this._isReplay || this._video > 0;
  }
  /** The defender's name tells his server. */
  get addFeature(): boolean {
    return this._addFeature;
  }
  get combating(): boolean {
    return this._combating;
  }
  /** The player watches an old fight there. Whatever tells how a fight of his own has ended doesn't lead him away from it. */
  get isWatched(): boolean {
    return this.combating && this.isRecorded;
  }
  get hasBegun(): boolean {
    return this._go;
  }
  get curRound(): number {
    return this.rounds.round;
  }
  get maxRound(): number {
    return this._insTpl?.maxRound ?? 0;
  }
  /** The screen, once it was opened. */
  get view(): zhandouUI | undefined {
    return this._ui;
  }

  get endOpenPanel() {
    return this._endOpenPanel;
  }
  set endOpenPanel(panel: { openMe(): unknown } | undefined) {
    this._endOpenPanel = panel;
  }
  /** Whether a new record takes the player to the battle; else it plays where he is. */
  get open2Combat(): boolean {
    return this._open2Combat;
  }
  set open2Combat(value: boolean) {
    this._open2Combat = value;
  }
  /** Whether a new record is over at once. */
  get finishAtStart(): boolean {
    return this._finishAtStart;
  }
  set finishAtStart(value: boolean) {
    this._finishAtStart = value;
  }

  // ---- from the record to the result

  /** Takes a record; `startChlgCombat`, or opening the screen, plays it. */
  setCombatInfo(record: FightRecord, instance: Instance, isReplay: boolean, addFeature = false, video = 0): void {
    // what came with the record would tell how it ends
    if (battleKind(instance.mapActType).end !== "ask" && !isReplay && !video) SendMsgTools.dropGains();
    dressUnits(record);
    this.fighters.read(record);
    this._chlgInfo = this._lastChlgInfo = record;
    // how the one before has ended may never come
    this._isSeen = false;
    this._insTpl = instance;
    this._isReplay = isReplay;
    this._addFeature = addFeature;
    this._video = video;
  }

  startChlgCombat(): void {
    this.cleanField();
    this._combating = true;
    RDBinder.sendTip(this, this._combatTipType, true);
    this.handleChlgStart();
    if (this.isOpen) this.loading.checkLoadCombatRes();
    else this.readyGo();
  }

  /** A battle begins. */
  protected handleChlgStart(): void {}

  /** All that it needs is there. */
  finishLoading(): void {
    this.loading.finishLoading();
  }

  /** The opening: the field lights up, the fighters come, and the first round begins. Once a battle. */
  readyGo(): void {
    if (this._go || !this._chlgInfo) return;
    this._go = true;
    this.renderName();
    this.info.renderZhenfa();
    this.renderDes();
    this.renderZhuwang();
    if (this._ui) playOnce(this._ui.boxFightStartEff, OPENING_EFFECT);
    this.timeRun(FIGHTERS_AT, this, this.readyCrets);
    this.timeRun(FIRST_ROUND_AT, this, this.startRounds);
  }

  private readyCrets(): void {
    if (!this._chlgInfo) return;
    this.fighters.readyCrets(this._chlgInfo);
    this.assistants.hide();
    this.info.renderCampFmt();
    if (this._ui) CombatTween.to(this._ui.imgFightStartMask, { alpha: 0 }, LIGHT_UP);
  }

  private startRounds(): void {
    if (this._ui) this._ui.imgFightStartMask.visible = false;
    this.assistants.checkRobotSpeak(() => this.rounds.startRound(1));
  }

  /** Puts a fighter on the stage of his position. */
  respawnCret(cret: Cret, noDropIn = false): void {
    const stage = cret.insData?.isplayerteam ? this.getLeftStage(cret.index) : this.getRightStage(cret.index);
    if (!stage) return;
    cret.onCombat = true;
    if (stage.cret) this._stageDic.delete(stage.cret.tmpID);
    stage.attachCret(cret, this.hidesBars(cret));
    stage.visible = true;
    this._stageDic.set(cret.tmpID, stage);
    this.easeCretIn(stage, noDropIn);
  }

  /** Whether somebody fights without the bars over his head. */
  protected hidesBars(_cret: Cret): boolean {
    return false;
  }

  /** Lets a fighter come down from above. */
  protected easeCretIn(stage: CombatStage, noDropIn = false): void {
    if (noDropIn) return;
    const { root, modelStage } = stage;
    const land = () => playOnce(modelStage, LANDING_EFFECT);
    CombatTween.from(root, { y: root.y - LANDING.height }, LANDING.ms, { ease: ease.circIn, done: land });
    this.timeRun(LANDING.ms, this, this.easeCretShake);
  }

  private easeCretShake(): void {
    if (this._ui) YYTween.shake(this._ui, 0, LANDING.shake, LANDING.ms, true);
  }

  beginStep(action: ActionBase): void {
    this.rounds.beginStep(action);
  }

  /** A step has ended; gives how long the next one waits. */
  finishStep(info: ActionInfo): number {
    return this.rounds.finishStep(info);
  }

  /** Ends the battle that it holds; `atOnce` ends one that was never played. */
  checkFinishChlg(atOnce = false): void {
    if (!this._chlgInfo) return;
    this.loading.resetLoading();
    this.finishChlg(atOnce);
  }

  /** The end: the field is cleared, the result asked for and the record dropped. */
  protected finishChlg(noClearing = false): void {
    const { isOpen, _video: video } = this;
    if (!noClearing) {
      this.cleanField();
      this.feedback.showEnd(this._chlgInfo!);
    }
    this.askResult();
    if (!noClearing) RDBinder.sendTip(this, this._combatTipType, false);
    if (video) SysRef.videoManager.handleVideo(video);
    else this.handleChlgFinish(isOpen);
    if (!this.isRecorded) this.tellOutcome();
    this._chlgInfo = undefined;
    this._insTpl = undefined;
  }

  /**
   * Tells how the player's fight has ended, once he has seen it. Results with a message of their own come when they are
   * asked for, and from some servers together with the record or just before it.
   */
  onceSeen(tell: () => void): void {
    this._tellOutcome = tell;
    if (this._isSeen) return this.tellOutcome();
    // what it has brought would tell it too
    SendMsgTools.dropGains();
    timer.once(PATIENCE, this, this.tellUnseen);
  }

  private tellUnseen(): void {
    if (this._tellOutcome && (!this._chlgInfo || this.isRecorded)) this.tellOutcome();
  }

  private tellOutcome(): void {
    const { _tellOutcome: tell } = this;
    this._tellOutcome = undefined;
    this._isSeen = !tell;
    tell?.();
  }

  private askResult(): void {
    const { mapActType = 0, combatType: fighttype = 0 } = this._insTpl ?? {};
    const { end, canGiveUp } = battleKind(mapActType);
    const controls = SysRef.combatInfoManager;
    // after a fight that was asked for elsewhere, the player goes back there
    if (this._video) return;
    if (this._isReplay || end === "leave") return this.checkCloseFieldRelative();
    if (end === "wait") return;
    const gaveUp = controls?.disContinue;
    if (gaveUp) controls.disContinue = false;
    const answer = gaveUp || canGiveUp ? { Giveup: Number(gaveUp) } : {};
    this.sendRpcNotice(CombatCmd.REQ_CHLG_RET, { ...answer, fighttype });
  }

  /** A battle has ended. */
  protected handleChlgFinish(_wasOpen: boolean): void {}

  /** The usual result screens, for those who register it with the router. */
  handleChlgRet({ thecode, win, items }: netData.pbQueryFightResultRet, { id, mapActType }: Instance): void {
    if (thecode) return;
    if (win) ChlgRwdPanel.getMe().showPanel({ rwds: ItemTool.querySrvItems(items) }, mapActType, false, id);
    else ChlgFailPanel.getMe().showPanel(mapActType, id);
  }

  /** Leads the player from the battle back to where he came from. */
  checkCloseFieldRelative(openEndPanel = true): void {
    if (this.isWatched) return;
    const isHere = SysRef.combatChlgManager.curField === this;
    if (isHere) SysRef.funEntranceManager.changeUI2HomeMode();
    const panel = this.endOpenPanel;
    if (!panel || !(isHere || openEndPanel)) return;
    if (panel instanceof ManagerBase) UIStage.getInstance().openFriends(panel);
    panel.openMe();
  }

  /** Brings a running battle back; features ask before they open, since nobody fights twice at a time. */
  openByCombating(): boolean {
    if (this._combating) SysRef.funEntranceManager.changeUI2CombatMode(this);
    return this._combating;
  }

  // ---- what it shows

  renderName(): void {
    this.info.renderName();
  }
  renderDes(): void {
    this.info.renderDes();
  }
  /** Labels of battles between several teams. */
  renderZhuwang(): void {
    const { _ui: ui } = this;
    if (ui) ui.imgRoundNum.visible = ui.labLeftTroop.visible = ui.labRightTroop.visible = false;
  }

  // ---- the screen

  override beforeOpen(): boolean {
    MapSwitchTool.handleMapChange(this._insTpl);
    return true;
  }

  override preOpen(): void {
    SysRef.funEntranceManager?.keepChatFrom(this._ui);
  }

  override initPanel(): void {
    const { _ui: ui } = this;
    UIStage.getInstance().setStagePosConfig(ui, { fixUI: true });
    ui.imgFuryMask.size(screen.width, screen.height);
    for (const hidden of [ui.imgFuryMask, ui.imgRound, ui.boxBossDmg, ui.boxMyCast, ui.boxFoeCast])
      hidden.visible = false;
    MapSwitchTool.bindHideInAct(ui.boxChlgInfo, HEADS_ROW);
    MapSwitchTool.bindHideInAct(ui.imgRound, HEADS_ROW);
    MapSwitchTool.bindHideInAct(ui.imgVS, VERSUS_ROW);
    this._selfStages = this.findStages("boxSelfStage", false);
    this._tarStages = this.findStages("boxTarStage", true);
    this.fighters.showAlters();
  }

  private findStages(name: string, isFoe: boolean): CombatStage[] {
    return Array.from({ length: CombatConst.TROOPS_NUM }, (_, index) => {
      const stage = Reflect.get(this._ui, name + index) as CombatStage;
      stage.checkInit(isFoe);
      stage.index = index;
      stage.visible = false;
      return stage;
    });
  }

  override afterOpen(): void {
    const { _ui: ui, loading } = this;
    const controls = SysRef.combatInfoManager;
    if (controls) controls.hideWLoading = loading.fakeLoaded < loading.resNum;
    SysRef.levChange?.closeMe();
    ui.boxAniRoot.height = ui.height;
    ui.parent?.setChildIndex(ui, 0);
    if (!this._chlgInfo) return;
    if (this._combating) loading.checkLoadCombatRes();
    else this.startChlgCombat();
  }

  /** The battle goes on unseen; one that is only watched is over. */
  override afterClose(): void {
    this.loading.resetLoading();
    // what follows has its controls, also for those who leave while this still loads
    if (SysRef.combatInfoManager) SysRef.combatInfoManager.hideWLoading = false;
    if (this._combating && this.isRecorded) this.forget();
    else if (this._combating) this.readyGo();
    MapSwitchTool.handleMapChange();
  }

  private forget(): void {
    this.cleanField();
    RDBinder.sendTip(this, this._combatTipType, false);
    this._chlgInfo = this._insTpl = undefined;
  }

  override mouse_click({ target }: ClickEvent): void {
    this.assistants.hurry();
    this.info.openTip(target);
  }

  // ---- the parts of the screen

  get stageDic(): ReadonlyMap<number, CombatStage> {
    return this._stageDic;
  }

  getLeftStage(position: number): CombatStage | undefined {
    return this._selfStages[position];
  }
  getRightStage(position: number): CombatStage | undefined {
    return this._tarStages[position];
  }

  /** From where a unit acts. Beauties of both sides come from the left. */
  getCombatStage(tmpId = 0): CombatStage | undefined {
    if (this._chlgInfo && CombatConst.isBeauty(this._chlgInfo, tmpId)) return this.getLeftStage(OUTSIDERS_PLACE);
    if (!this.isRelic(tmpId)) return this._stageDic.get(tmpId);
    const isMine = this.getCardObj(tmpId)?.isplayerteam;
    return isMine ? this.getLeftStage(OUTSIDERS_PLACE) : this.getRightStage(OUTSIDERS_PLACE);
  }

  /** The entry of a unit in the record. */
  getCardObj(tmpId: number): FightUnit | undefined {
    return this.fighters.getCardObj(tmpId);
  }

  isRelic(tmpId: number): boolean {
    return this.getCardObj(tmpId)?.cardpos === -1;
  }
  /** The figure of a relic, which plays its motions. */
  getRelicModel(tmpId: number) {
    return this._relics.find(relic => relic.tmpId === tmpId)?.model;
  }
  relicOf(isFoe: boolean): Relic {
    return this._relics[Number(isFoe)];
  }

  // ---- time

  /** Calls once after so long on the battle's clock, unless the field is cleared before. */
  timeRun(ms: number, owner: unknown, run: Callback, args?: unknown[]): void {
    this._timeCallers.add(owner);
    SimAPI.combatTimer.once(ms, owner, run, args, false);
  }

  frameRun(frames: number, owner: unknown, run: Callback, args?: unknown[]): void {
    this._timeCallers.add(owner);
    SimAPI.combatTimer.frameOnce(frames, owner, run, args, false);
  }

  /** Ends all that moves and waits, and takes everybody off the field. */
  cleanField(): void {
    this._go = this._combating = false;
    for (const owner of this._timeCallers) SimAPI.combatTimer.clearAll(owner);
    this._timeCallers.clear();
    this.rounds.clear();
    this.assistants.clear();
    for (const stage of [...this._selfStages, ...this._tarStages]) this.deleteCret(stage);
    this.fighters.clear();
    for (const relic of this._relics) relic.clear();
    this.feedback.clear();
    this.clearScreen();
    this.loading.releaseCombatResRef();
    ResRef.clearCheckingRes();
    LoaderTask.checkClearNonRefRes(true);
  }

  private deleteCret(stage: CombatStage): void {
    if (stage.cret) this._stageDic.delete(stage.cret.tmpID);
    stage.removeCret();
    stage.visible = false;
    CombatTween.clearAll(stage.root);
    stage.changeRootLayer(stage);
    stage.recoverStagePos();
    stage.clearFlyWordOnMe();
  }

  private clearScreen(): void {
    const { _ui: ui } = this;
    if (!ui) return;
    YYTween.stopShake(ui);
    ui.imgRound.visible = ui.imgFuryMask.visible = false;
    for (const layer of [ui.boxLowEffLayer, ui.boxHighEffLayer, ui.boxWordLayer, ui.boxFightStartEff])
      for (const child of [...layer.children]) child.destroy();
  }
}
