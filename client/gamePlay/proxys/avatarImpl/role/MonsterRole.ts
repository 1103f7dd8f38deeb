/*
 * Builds a monster's figure from its data, either as one model or from the parts that it wears,
 * and takes pivot, hit point, height and hit area from the model's row. Shadow and aura lie on
 * layers of the scene and not inside the role, so this class has to place them and keep them in
 * step with it. Death fades the role before it is disposed of.
 */
import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { ModelType } from "#client/gamePlay/proxys/logicImpl/types/ModelType";
import { MonsterType } from "#client/gamePlay/proxys/logicImpl/types/MonsterType";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { Tween } from "#engine/Tween";
import { SysRef } from "#sys/SysRef";
import { AvatarScene } from "../AvatarScene";
import { RoleBaseEffect } from "../effect/RoleBaseEffect";
import { RoleBase } from "./RoleBase";
import type { RoleData } from "./RoleData";
import { RoleType } from "./RoleType";

/** The sizes of monsters whose model has none of its own. */
const USUAL_MONSTER = 99999993;
const WHOLE_SIZE = 10_000;
const FADE_TIME = 1000;

/** Whether a role is a monster that looks like a player, with all that those wear. */
export const isMirrored = ({ templateInfo }: RoleData): boolean =>
  templateInfo?.type === MonsterType.MIR_ROLE_FOE || templateInfo?.type === MonsterType.MIR_ROLE_FRIEND;

/** A monster of the world map. */
export class MonsterRole extends RoleBase {
  private _aura?: RoleBaseEffect;

  constructor(roleType: string = RoleType.MONSTER, clickable = true) {
    super(roleType, clickable, true);
  }

  protected override initDoll(): void {
    super.initDoll();
    const { szModel, dir = -1 } = this.data;
    // Mirrored monsters go by what they wear even when they have a model; so does whoever has
    // none.
    if (szModel && !isMirrored(this.data)) this.changeModel({ type: ModelType.CLOTHS, model: szModel });
    else this.wearAll();
    this.changeDir(dir);
    this.toStand();
  }

  // ---- size

  protected get modelScale(): number {
    // Ten-thousandths: 15000 gives 1.5, while 0 or no entry gives 1.
    return (this.data.templateInfo?.scaleModel || WHOLE_SIZE) / WHOLE_SIZE;
  }

  protected override initModelConfig(): void {
    const model = this.data.szModel || this.models?.[ModelType.CLOTHS];
    // Only the leading digits of the model count; a model without a row takes the usual one.
    const row =
      QueryTools.findTpl(Number.parseInt(String(model), 10), "mydb_moxingshuju_tbl") ??
      QueryTools.findTpl(USUAL_MONSTER, "mydb_moxingshuju_tbl");
    const scale = this.modelScale;
    this.doll.scale(scale);
    if (!row) return;
    const { pivotX, pivotY, beatenAnchorX, beatenAnchorY, bodyHeight } = row;
    // Comes before the hit point, which is measured from the pivot. A row with 0 for both keeps
    // the pivot that the doll has.
    if (pivotX || pivotY) {
      this.doll.pivotX = pivotX;
      this.doll.pivotY = pivotY;
    }
    if (beatenAnchorX || beatenAnchorY) {
      // From the pivot, in the scaled size: anchor 90, pivot 150 and scale 1.5 give -90.
      this.beatenAnchorX = (beatenAnchorX - this.doll.pivotX) * scale;
      this.beatenAnchorY = (beatenAnchorY - this.doll.pivotY) * scale;
    }
    if (bodyHeight) this.bodyHeight = bodyHeight * scale;
    this.takeHitArea(row, scale);
  }

  // ---- shadow and aura, which lie on the ground below all roles

  protected override initShadow(): void {
    this.shadow = new IconApe("yingzi.png");
    this.shadow.anchorX = this.shadow.anchorY = 0.5;
    this.placeShadow(this.shadow);
  }

  protected override placeShadow(shadow: Container): void {
    AvatarScene.getInstance().roleShadowLayer.addChild(shadow).pos(this.x, this.y);
  }

  /**
   * Overriding the setter alone would hide the inherited getter, so both are here.
   */
  override get x(): number {
    return super.x;
  }
  override set x(value: number) {
    super.x = value;
    // The shadow is no child of the role and would stay behind; before it is made there is nothing
    // to move.
    if (this.shadow) this.shadow.x = value;
  }

  override get y(): number {
    return super.y;
  }
  override set y(value: number) {
    super.y = value;
    if (this.shadow) this.shadow.y = value;
  }

  override addDoll(): void {
    super.addDoll();
    const aura = this.data.templateInfo?.auraEff;
    // The check for an aura keeps a repeated call from laying a second one under the role.
    if (this._aura || this.roleType !== RoleType.MONSTER || !aura || !StrTools.validResID(aura)) return;
    // Follows the role and loops, so nothing but the end of the role or of its doll stops it.
    this._aura = create(RoleBaseEffect, this, aura, "start", true, true);
    AvatarScene.getInstance().lowMapEffectLayer.addChild(this._aura);
  }

  override removeDoll(): void {
    super.removeDoll();
    this._aura?.dispose();
    // Forgotten as well, so that addDoll can make a new one later.
    this._aura = undefined;
  }

  // ---- fight

  /** Monsters attack while they walk. */
  override stopToAttack(): void {}

  protected override playDeathSound(): void {
    SysRef.soundCtrl?.playEffectSound(this.data.templateInfo?.dieSound ?? "");
  }

  /** Whoever dies on the map fades and is gone; figures on screens belong to those. */
  override toDead(silent = false): void {
    super.toDead(silent);
    if (this.roleType === RoleType.MONSTER_UI) return;
    // Disposes only when the fade is over, so the role stays in place for another second.
    Tween.to<Container>(this, { alpha: 0 }, FADE_TIME, { owner: this, done: this.dispose });
  }

  override destroy(): void {
    // Destroying the role does not reach the aura, which hangs on a layer of the scene.
    this._aura?.dispose();
    this._aura = undefined;
    super.destroy();
  }
}
