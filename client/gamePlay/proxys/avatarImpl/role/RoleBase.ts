import type { ModelArray } from "#client/game/acg/logic/world";
import { MyFilters } from "#client/game/acg/render/sysTools/utils/MyFilters";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import type { RowOf } from "#client/game/resource/pattern/resource/templates/columns";
import type { ModelConfigTpl } from "#client/game/resource/pattern/resource/templates/ModelConfigTpl";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { ModelType } from "#client/gamePlay/proxys/logicImpl/types/ModelType";
import { SimAPI } from "#client/simAPI/SimAPI";
import { Sprite } from "#client/simAPI/Sprite";
import { Logger } from "#client/vudra/tools/log/Logger";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { ease } from "#engine/ease";
import type { Filter } from "#engine/filters";
import { Tween } from "#engine/Tween";
import { AttrType } from "#sys/Managers/attr/AttrType";
import { AvatarScene } from "../AvatarScene";
import { DollAnimation } from "../animation/DollAnimation";
import { BallsEffect } from "../effect/BallsEffect";
import { DyeTools } from "../publics/DyeTools";
import { MapStates } from "./MapStates";
import { MotionCfg } from "./MotionCfg";
import { OverHeadInfo } from "./OverHeadInfo";
import type { RoleData } from "./RoleData";
import { RoleHiding } from "./RoleHiding";
import { RoleSkills } from "./RoleSkills";
import { RoleType } from "./RoleType";
import { RoleWalk } from "./RoleWalk";
import { RoleWords } from "./RoleWords";
import { StatusEffects, type StatusLook } from "./StatusEffects";

export type ModelRow = RowOf<ModelConfigTpl>;

const isEmpty = (model: string | number | undefined): boolean => !model || model === "0" || model === "0-0";

/** Directions in which a figure is seen in a mirror: down left, left and up left. */
const leftwards: readonly number[] = [5, 6, 7];

/**
 * One creature as it is drawn: its figure, what it wears and the marks over its head. It stands on its own origin. What
 * only creatures of the world map do lies in `walk`, `skills`, `states` and `words`.
 */
export class RoleBase extends Sprite {
  data: RoleData = {};
  readonly doll = new DollAnimation();
  overHead?: OverHeadInfo;
  shadow?: Container;
  /** While it is carried somewhere it can begin no motion. */
  motionLocking = false;
  /** Where the figure is hit, from its feet. */
  beatenAnchorX = 0;
  beatenAnchorY = 0;

  readonly walk: RoleWalk;
  readonly skills = new RoleSkills(this);
  readonly states = new MapStates(this);
  readonly words = new RoleWords(this);
  readonly hiding = new RoleHiding(this);

  private readonly _statuses = new StatusEffects(this);
  private _ballsEffect?: BallsEffect;
  private _starEffects: Container[] = [];
  private _dir = 0;
  private _bodyHeight = 0;
  private _dead = false;
  private _dying = false;
  private _stayAlpha = -1;
  private _dyeingType = 0;
  private _mouseOver = false;
  private _chosen = false;

  /**
   * @param roleType one of `RoleType`
   * @param clickable whether the pointer finds it on the map
   * @param appendsPath whether new points of its way come after the old ones
   */
  constructor(
    public roleType: string = RoleType.BASE,
    clickable = false,
    appendsPath = false,
  ) {
    super();
    this.mouseEnabled = clickable;
    this.takesMouse = clickable;
    this.walk = new RoleWalk(this, appendsPath);
  }

  /** Its temporary id; 0 for figures that show no creature. */
  get tmpID(): number {
    return this.data.cret?.tmpID ?? 0;
  }

  // ---- making

  /** Builds it; called once, by whoever made it. */
  init(data: RoleData): this {
    this.data = data;
    if (data.point) this.pos(data.point.x, data.point.y);
    this.initDoll();
    this.initOverHead();
    this.initShadow();
    this.walk.changeMoveSpeed(data.cret?.feature?.dwMoveSpeed ?? 0);
    this.hiding.checkHide4All();
    return this;
  }

  protected initDoll(): void {
    this.doll.init();
    this.addChild(this.doll).on("motionComplete", this, this.motionComplete);
  }

  protected initOverHead(): void {
    this.overHead = this.addChild(new OverHeadInfo(this));
    this.overHead.placeOver(this.bodyHeight);
  }

  protected initShadow(): void {}

  /** A figure lies around its origin, and what it shows gives it no size. */
  protected override measureWidth(): number {
    return 0;
  }
  protected override measureHeight(): number {
    return 0;
  }

  // ---- model

  /** Its models by slot. Those of a creature are the creature's own, so that it keeps what it wears. */
  protected get models(): ModelArray | undefined {
    return this.data.cret?.feature?.Feature.arModels ?? this.data.arModels;
  }

  /** Puts on all that the model array holds. */
  protected wearAll(): void {
    for (const [type, model] of (this.models ?? []).entries()) this.changeModel({ type, model });
  }

  /** Puts a model into a slot of `ModelType`; "0" takes away what is there. */
  changeModel({ type, model }: { type: number; model: string | number | undefined }): void {
    if (type === ModelType.TALISMAN1) return this.updateBallsEffect(String(model || 0), "start", 1);
    if (!model) return;
    this.changeDollUnit(type, model);
    // the light of a war beam has a second half, in front of the body
    if (type === ModelType.WARBEAM)
      this.changeDollUnit(ModelType.WHOLE_BODY, isEmpty(model) ? "0" : Number.parseInt(String(model), 10) + 1);
  }

  private changeDollUnit(slot: number, model: string | number): void {
    const text = String(model);
    const { models } = this;
    if (models && slot < models.length) models[slot] = text;
    if (slot === ModelType.CLOTHS && !isEmpty(text)) this.initModelConfig();
    this.doll.changeUnitSkin(String(slot), text);
  }

  /** The balls of a talisman circle beside its head. */
  private updateBallsEffect(model: string, motion: string, slot: number): void {
    if (!isEmpty(model)) {
      this._ballsEffect ??= AvatarScene.getInstance().roleLayer.addChild(create(BallsEffect, this));
      this._ballsEffect.updateBall(model, motion, slot);
    } else if (this._ballsEffect?.updateBall("0", motion, slot) === 0) {
      this._ballsEffect.dispose();
      this._ballsEffect = undefined;
    }
  }

  /** Takes the sizes and times of the body that it has now. */
  protected initModelConfig(): void {
    const model = this.models?.[ModelType.CLOTHS] ?? 0;
    const row = QueryTools.findTpl(Number.parseInt(String(model), 10), "mydb_moxingshuju_tbl");
    if (!row) return Logger.getMe().error(`没有配置模型对应的动作周期数据：${model}`);
    this.doll.changeConfig(row);
    this.doll.pivotX = row.pivotX;
    this.doll.pivotY = row.pivotY;
    this.beatenAnchorX = row.beatenAnchorX - row.pivotX;
    this.beatenAnchorY = row.beatenAnchorY - row.pivotY;
    this.bodyHeight = row.bodyHeight;
    this.takeHitArea(row);
  }

  /** Lets the pointer find it where its body is. */
  protected takeHitArea({ hitAreaW, hitAreaH }: ModelRow, scale = 1): void {
    const [width, height] = [hitAreaW * scale, hitAreaH * scale];
    if (width || height) this.hitArea = { x: -width / 2, y: -height, width, height };
  }

  get bodyHeight(): number {
    return this._bodyHeight;
  }
  set bodyHeight(value: number) {
    if (value === this._bodyHeight) return;
    this._bodyHeight = value;
    this.overHead?.placeOver(value);
  }

  changeTitle(id: number): void {
    this.overHead?.changeTitle(id);
  }

  // ---- motion

  /** Begins a motion; false when the one before must end first, or it can't move at all. */
  gotoAndPlay(loop: boolean, motion: string, force = false): boolean {
    if (this.motionLocking || !(force || this.canPlay(motion))) return false;
    this.doll.changeMotion(motion, loop);
    return true;
  }

  private canPlay(motion: string): boolean {
    if (this._dead) return false;
    return MotionCfg.checkCanChangeMotion(this.doll.motion) || this.doll.motionFinished || motion === MotionCfg.DIE;
  }

  toStand(): void {
    this.gotoAndPlay(true, MotionCfg.IDLE, true);
  }

  /** Whoever runs up waits until the motion before has ended. */
  toRun(motion: string, dir: number): void {
    this.changeDir(dir);
    this.gotoAndPlay(true, motion, dir !== 0);
  }

  toBeaten(): void {
    this.gotoAndPlay(false, MotionCfg.BEATEN, true);
  }

  /** Falls. A silent one has lain there before. */
  toDead(silent = false): void {
    this.gotoAndPlay(false, MotionCfg.DIE, silent);
    if (!silent) this.playDeathSound();
  }

  protected playDeathSound(): void {}

  /** Players stand still to strike. */
  stopToAttack(): void {
    this.walk.stopMove();
  }

  relive(): void {
    this.gotoAndPlay(true, MotionCfg.IDLE);
  }

  /** After a motion that has ended it goes on with what it was about. */
  motionComplete(): void {
    if (!this._dead) this.gotoAndPlay(true, this.walk.hasEnd ? MotionCfg.RUN : MotionCfg.IDLE);
  }

  get isMoving(): boolean {
    return this.walk.isMoving;
  }

  /** The direction of its eyes, 0 to 7 clockwise from up. */
  get dir(): number {
    return this._dir;
  }

  /** Turns it; -1 leaves it as it is. Figures are drawn looking to the right, and up and down are no reason to turn. */
  changeDir(dir: number): void {
    if (dir < 0) return;
    this._dir = dir;
    if (dir % 4) this.doll.changeDir(leftwards.includes(dir) ? 1 : 0);
  }

  // ---- life

  /** Whether the figure is shown dead: it fades while it falls. */
  get dead(): boolean {
    return this._dead;
  }
  set dead(value: boolean) {
    if (value === this._dead) return;
    this._dead = value;
    this._dying = value;
    Tween.clearAll(this);
    this.alpha = this._stayAlpha === -1 ? 1 : this._stayAlpha;
    if (value) this.fade();
    this._statuses.refresh();
  }

  private fade(): void {
    Tween.to<Container>(this, { alpha: 0 }, this.doll.getMotionT(MotionCfg.DIE), {
      ease: ease.circIn,
      timer: SimAPI.combatTimer,
      owner: this,
      done: this.faded,
    });
  }

  private faded(): void {
    this._dying = false;
    if (this._stayAlpha !== -1) this.alpha = this._stayAlpha;
  }

  /** How clearly it is seen because of a state; -1 for the usual way. */
  get stayAlpha(): number {
    return this._stayAlpha;
  }
  set stayAlpha(value: number) {
    if (value === this._stayAlpha) return;
    this._stayAlpha = value;
    if (this._dying) return;
    if (value === -1) this.alpha = this._dead ? 0 : 1;
    else this.alpha = value;
  }

  // ---- effects

  addStateEff(row: StatusLook, count = 1): void {
    this._statuses.add(row, count);
  }

  delStateEff(statusId: number): void {
    this._statuses.remove(statusId);
  }

  /** Plays the effects of its stars, "<effect>_<0 for behind it>" between "|", in the place of those before. */
  addStarEff(text: string, small = false): void {
    for (const effect of this._starEffects) effect.destroy();
    this._starEffects = [];
    for (const { type, value } of AttrType.splitAsPair(text)) {
      const effect = ResGetTools.playSkEffect(this, type, "texiao", true, 0, false);
      if (!effect) continue;
      if (small) effect.scale(0.5);
      effect.y += 30;
      if (!value) this.setChildIndex(effect, 0);
      this._starEffects.push(effect);
    }
  }

  // ---- colour

  /** Colours it by a type of `DyeTools`; 0 for its own colours. */
  dyeRole(type: number): void {
    if (type === this._dyeingType) return;
    this._dyeingType = type;
    this.freshDollFilters();
  }

  /** The pointer is on it. */
  get mouseOver(): boolean {
    return this._mouseOver;
  }
  set mouseOver(value: boolean) {
    if (value === this._mouseOver) return;
    this._mouseOver = value;
    this.freshDollFilters();
  }

  /** The player aims at it. */
  get chosen(): boolean {
    return this._chosen;
  }
  set chosen(value: boolean) {
    if (value === this._chosen) return;
    this._chosen = value;
    this.freshDollFilters();
  }

  private freshDollFilters(): void {
    if (this.doll.destroyed) return;
    const filters: Filter[] = [];
    const dye = DyeTools.getColorFilter(this._dyeingType);
    if (dye) filters.push(dye);
    if (this._mouseOver || this._chosen) filters.push(MyFilters.getBrightnessFilter());
    this.doll.filters = filters;
  }

  // ---- hidden and shown

  addDoll(): void {
    if (!this.doll.parent) this.addChildAt(this.doll, 0);
    if (this.shadow && !this.shadow.parent) this.placeShadow(this.shadow);
    if (this._ballsEffect) this._ballsEffect.visible = true;
  }

  removeDoll(): void {
    this.doll.removeSelf();
    this.shadow?.removeSelf();
    if (this._ballsEffect) this._ballsEffect.visible = false;
  }

  /** Lays the shadow under the figure. */
  protected placeShadow(shadow: Container): void {
    this.addChildAt(shadow, 0);
  }

  // ---- end

  dispose(): void {
    this.destroy();
  }

  override destroy(): void {
    if (this.destroyed) return;
    Tween.clearAll(this);
    this.doll.destroy();
    const scene = AvatarScene.getInstance();
    if (scene.chosenRole === this) scene.chosenRole = null;
    if (scene.mouseOverRole === this) scene.mouseOverRole = null;
    this.walk.dispose();
    this._statuses.removeAll();
    this.states.dispose();
    this.words.chatDispose();
    this.shadow?.destroy();
    this._ballsEffect?.dispose();
    super.destroy();
  }
}
