import type { PlayerRole } from "#client/gamePlay/proxys/avatarImpl/role/PlayerRole";
import type { Cret } from "#client/gamePlay/proxys/logicImpl/materias/Cret";
import type { SkillRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { ModelType } from "#client/gamePlay/proxys/logicImpl/types/ModelType";
import type { Container } from "#engine/Container";
import { Box } from "#engine/controls/Box";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import type { StatusChange } from "./FightRecord";

/** One position of a battlefield, with the fighter who stands there and the bars over his head. */
export class CombatStage extends Box {
  /** Its position within its side. */
  index = -1;
  moving = false;
  /** Revivals that were announced and not yet shown. */
  reliveLater = 0;

  private _root!: Container;
  private _modelStage!: Container;
  private _hudStage!: Container;
  private _isFoe = false;
  private _cret?: Cret;
  private _model?: PlayerRole;
  private _movedIndex = -1;
  private _origRootX = 0;
  private _origRootY = 0;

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
  get movedIndex(): number {
    return this._movedIndex;
  }
  get moved(): boolean {
    return this._movedIndex !== -1;
  }
  get isRising(): boolean {
    return false;
  }

  checkInit(isFoe: boolean): void {
    this._isFoe = isFoe;
    if (this._root) return;
    this._root = this.getChildByName("boxRoot")!;
    this._modelStage = this._root.getChildByName("boxModel")!;
    this._hudStage = this._root.getChildByName("boxHud")!;
    this._origRootX = this._root.x;
    this._origRootY = this._root.y;
  }

  attachCret(cret: Cret, hideHud = false): void {
    this.checkRemoveModel();
    this._cret = cret;
    this._model = this._modelStage.addChildAt(ModelType.getSceneModel(cret) as PlayerRole, 0);
    cret.sv("model", this._model);
    this._movedIndex = -1;
    this.reliveLater = 0;
    this._hudStage.visible = !hideHud;
    this.refreshHPNFury(true);
  }

  removeCret(): void {
    this.checkRemoveModel();
    this._cret = undefined;
  }

  checkRemoveModel(): void {
    this._model?.dispose();
    this._model = undefined;
  }

  refreshHPNFury(_noTween = false): void {
    if (!this._cret || !this._model) return;
    const { curHP, maxHP } = this._cret;
    const back = this._hudStage.getChildByName("imgHPBg")!;
    for (const name of ["progHP", "progHP1"]) back.getChildByName<ProgressBar>(name)!.value = curHP / maxHP;
    const dead = curHP <= 0;
    if (dead === this._model.dead) return;
    this._model.dead = dead;
    this._model.doll.changeMotion(dead ? "die" : "idle", !dead);
    this._hudStage.visible = !dead;
  }

  attachStatus(_change: StatusChange): void {}
  deleteStatus(_statusId: number): void {}
  changeStateRound(_statusId: number, _delta: number): void {}
  updateStatesAfterRound(): void {}
  refreshStatusList(): void {}

  move2Target(_target: CombatStage, _skill?: SkillRow, _delay = 0): number {
    return 0;
  }
  moveBack(_delay: number): number {
    return 0;
  }
  moveFinish(_skill?: SkillRow, _target?: CombatStage): void {}
  checkDodge(): void {}

  /** Puts the fighter back to his place. */
  recoverStagePos(): void {
    this._root.pos(this._origRootX, this._origRootY);
  }

  clearFlyWordOnMe(): void {}
  changeRootLayer(_layer: Container): void {}
  genPuppet(_source: CombatStage): void {}
  breakPuppet(): void {}
}
