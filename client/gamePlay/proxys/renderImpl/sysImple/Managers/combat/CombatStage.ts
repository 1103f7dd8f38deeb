import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { MotionCfg } from "#client/gamePlay/proxys/avatarImpl/role/MotionCfg";
import type { PlayerRole } from "#client/gamePlay/proxys/avatarImpl/role/PlayerRole";
import type { Cret } from "#client/gamePlay/proxys/logicImpl/materias/Cret";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { SkillRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { ModelType } from "#client/gamePlay/proxys/logicImpl/types/ModelType";
import { SimAPI } from "#client/simAPI/SimAPI";
import { Logger } from "#client/vudra/tools/log/Logger";
import type { Container } from "#engine/Container";
import { Box } from "#engine/controls/Box";
import { CardTool } from "../card/cardBase/CardTool";
import { CardCamp } from "../card/type/CardCamp";
import { CombatTween } from "./CombatTween";
import type { StatusChange } from "./FightRecord";
import { playOnce } from "./playOnce";
import { AfterImages } from "./stage/AfterImages";
import { Puppets } from "./stage/Puppets";
import { StageHud } from "./stage/StageHud";
import { StageWalk } from "./stage/StageWalk";
import { ToggleWord } from "./ToggleWord";

/**
 * One position of a battlefield, with the fighter who stands there and the bars over his head. Its root is what moves; the
 * positions of the right side are seen in a mirror, so that forward is towards the others for all.
 */
export class CombatStage extends Box {
  /** Its position within its side. */
  index = -1;
  /** Revivals that were announced and not yet shown. */
  reliveLater = 0;

  private _root!: Container;
  private _modelStage!: Container;
  private _hud!: StageHud;
  private _walk!: StageWalk;
  private _origRootX = 0;
  private _origRootY = 0;
  private _isFoe = false;
  private _cret?: Cret;
  private _model?: PlayerRole;
  private _isDead = false;
  private _showHud = true;
  /** The statuses with which he rises. */
  private readonly _riseStatuses = new Set<number>();
  private readonly _puppets = new Puppets(this);
  private readonly _afterImages = new AfterImages(this);

  get cret(): Cret | undefined {
    return this._cret;
  }
  get model(): PlayerRole | undefined {
    return this._model;
  }
  /** What moves: the fighter with his bars. */
  get root(): Container {
    return this._root;
  }
  /** Holds the fighter's figure. */
  get modelStage(): Container {
    return this._modelStage;
  }
  get isFoe(): boolean {
    return this._isFoe;
  }
  get origRootX(): number {
    return this._origRootX;
  }
  get origRootY(): number {
    return this._origRootY;
  }
  /** The position of whoever he has gone to; -1 at home. */
  get movedIndex(): number {
    return this._walk.movedIndex;
  }
  get moved(): boolean {
    return this._walk.movedIndex !== -1;
  }
  get moving(): boolean {
    return this._walk.moving;
  }
  set moving(value: boolean) {
    this._walk.moving = value;
  }
  get isRising(): boolean {
    return this._riseStatuses.size > 0;
  }

  checkInit(isFoe: boolean): void {
    this._isFoe = isFoe;
    if (this._root) return;
    this._root = this.getChildByName("boxRoot")!;
    this._modelStage = this._root.getChildByName("boxModel")!;
    this._hud = new StageHud(this._root.getChildByName("boxHud")!);
    const { x, y } = this._root;
    this._origRootX = x;
    this._origRootY = y;
    this._walk = new StageWalk(this, { x, y });
  }

  // ---- who stands here

  /** Takes a fighter in, in the place of whoever was here. */
  attachCret(cret: Cret, hideHud = false): void {
    this.checkRemoveModel();
    this._cret = cret;
    this._riseStatuses.clear();
    this._model = this._modelStage.addChildAt(ModelType.getSceneModel(cret) as PlayerRole, 0);
    cret.sv("model", this._model);
    this.reliveLater = 0;
    this._isDead = false;
    this.recoverStagePos();
    this._showHud = !hideHud;
    this._hud.visible = this._showHud;
    this._hud.introduce(cret);
    this.refreshHPNFury(true);
    this.refreshStatusList();
    this._hud.stopTrails();
    const row = cret.getTplInfo();
    if (row && CardTool.canRise(row)) this._afterImages.start();
    else this._afterImages.stop();
    this._hud.showEnergy(cret);
  }

  removeCret(): void {
    SimAPI.combatTimer.clearAll(this);
    this._afterImages.stop();
    this._puppets.clear();
    this.checkRemoveModel();
    this._cret = undefined;
  }

  /** Takes the figure away with all that plays on it. */
  checkRemoveModel(): void {
    for (const child of [...this._modelStage.children]) child.destroy();
    this._model = undefined;
  }

  // ---- life

  /** Shows life, shields and energy, and whether he has fallen or risen again. */
  refreshHPNFury(noTween = false): void {
    const { _cret: cret, _model: model } = this;
    if (!cret || !model) return;
    this._hud.refresh(cret, noTween);
    if (cret.curHP <= 0) this.fall(model);
    else if (this._isDead) this.riseAgain(model);
  }

  private fall(model: PlayerRole): void {
    if (this._isDead) return;
    this._isDead = true;
    model.dead = true;
    model.gotoAndPlay(false, MotionCfg.DIE, true);
    this._hud.visible = false;
  }

  private riseAgain(model: PlayerRole): void {
    this._isDead = false;
    this.reliveLater -= 1;
    CombatTween.clearAll(model);
    model.dead = false;
    model.gotoAndPlay(true, MotionCfg.IDLE, true);
    this._hud.visible = this._showHud;
  }

  // ---- statuses

  /** Puts a status on; those that aren't to be seen change nothing here. */
  attachStatus(change: StatusChange): void {
    const { statusid, statuslv } = change;
    const row = QueryTools.getLevelTpl(statusid, statuslv, "mydb_status_tbl");
    if (!row) return Logger.getMe().error(`战斗未找到buff，id=${statusid}，等级=${statuslv}`, this);
    if (!this._cret || !row.show) return;
    this._cret.attachState({ ...change, dwStatusId: statusid, dwLevel: statuslv }, true);
    for (const effect of row.toggleEff.split("|")) playOnce(this._modelStage, effect, this._isFoe);
    if (row.isRise) this._riseStatuses.add(statusid);
    this.refreshStatusList();
  }

  deleteStatus(statusId: number): void {
    this._cret?.deleteStatus(statusId, true);
    this._riseStatuses.delete(statusId);
    this.refreshStatusList();
  }

  changeStateRound(statusId: number, delta: number): void {
    const status = this._cret?.states.get(statusId);
    if (status) status.dwRestRound = (status.dwRestRound ?? 0) + delta;
  }

  updateStatesAfterRound(): void {
    this._cret?.updateStatesAfterRound();
    this.refreshStatusList();
  }

  refreshStatusList(): void {
    this._hud.showStatuses(this._cret);
    if (this._cret) this.showRising(this._cret);
  }

  /** Who rises bears the power of his camp, which has no icon. */
  private showRising(cret: Cret): void {
    const dwStatusId = CardCamp.getRisingBuffID(cret.getTplInfo()?.camp ?? -1);
    if (!dwStatusId || this.isRising === cret.states.has(dwStatusId)) return;
    if (this.isRising) cret.attachState({ dwStatusId, dwLevel: 1 }, false, false);
    else cret.deleteStatus(dwStatusId);
  }

  // ---- movements

  /** Goes to another fighter; gives the time that it takes. */
  move2Target(target: CombatStage, skill?: SkillRow, delay = 0): number {
    return this._walk.to(target, skill, delay);
  }

  moveBack(delay: number): number {
    return this._walk.back(delay);
  }

  /** Whoever has gone to one of his own side turns round to him. */
  moveFinish(skill?: SkillRow, target?: CombatStage): void {
    this._walk.moving = false;
    if (skill && target?.isFoe === this._isFoe) this._root.scaleX = this._isFoe ? 1 : -1;
  }

  checkDodge(): void {
    this._walk.dodge();
  }

  /** Puts the fighter back to his place. Whoever has fallen elsewhere lies there until he is gone. */
  recoverStagePos(): void {
    this._walk.reset();
    const { _model: model } = this;
    if (model?.dead && model.alpha > 0)
      SimAPI.combatTimer.once(model.doll.getMotionT(MotionCfg.DIE), this, this.recoverStagePos);
    else this._root.pos(this._origRootX, this._origRootY);
  }

  clearFlyWordOnMe(): void {
    for (const child of [...this._root.children]) if (child instanceof ToggleWord) child.recover();
  }

  /** Lifts the fighter to another layer, or takes him back to his own; he stays where he is. */
  changeRootLayer(layer: Container): void {
    UITools.changeLayer(this._root, layer);
    this._root.scaleX = this._isFoe && layer !== this ? -1 : 1;
  }

  /** Sends a puppet to take the blow for another. */
  genPuppet(source: CombatStage): void {
    this._puppets.send(source);
  }

  breakPuppet(): void {
    this._puppets.breakAll();
  }
}
