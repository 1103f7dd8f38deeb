import { Container } from "#engine/Container";
import type { DropItem } from "./drops/DropItem";
import type { MagicEffect } from "./effect/MagicEffect";
import type { MapEffect } from "./effect/MapEffect";
import type { MasterRole } from "./role/MasterRole";
import type { RoleBase } from "./role/RoleBase";

/** An effect, or another thing that lies in a layer until somebody ends it. */
type Shown = Container & { dispose(): void };

/**
 * The layers in which creatures are shown, and who is there. It imports only types, so that roles, which are made by
 * others, can use it; `AvatarProxy` fills it.
 */
export class AvatarScene {
  // what the player doesn't want to see
  static hideDrama = false;
  static hideGuildSame = false;
  static hideGuildOther = false;
  static hideBeauty = false;
  static hideSkill = false;

  protected static _instance: AvatarScene;

  /** Holds the other layers; words fly above them. */
  readonly avatarLayer = new Container();
  /** Map effects under everything, and the auras of monsters. */
  readonly lowMapEffectLayer = this.addLayer();
  readonly roleShadowLayer = this.addLayer();
  readonly groundMagicLayer = this.addLayer();
  readonly dropItemLayer = this.addLayer();
  /** Creatures and the effects among them; who stands further down is in front. */
  readonly roleLayer = this.addLayer(true);
  readonly highMapEffectLayer = this.addLayer();

  /** Creatures of the map and of stories by temporary id. Fighters and figures on screens belong to who made them. */
  readonly avatarList = new Map<number, RoleBase>();
  readonly mapEffectList = new Map<number, MapEffect>();
  /** Creatures that are shown as one effect. */
  readonly magicEffectList = new Map<number, MagicEffect>();
  readonly dropItemList = new Map<number, DropItem>();
  /** Effects of skills that play now. */
  readonly skillEffectList = new Set<Shown>();
  /** The player's own. */
  master: MasterRole | null = null;

  private _mouseOverRole: RoleBase | null = null;
  private _chosenRole: RoleBase | null = null;

  constructor() {
    AvatarScene._instance = this;
    // the ground takes the pointer where nobody stands
    this.avatarLayer.mouseThrough = true;
  }

  /** There from "gamePlayLoaded" on. */
  static getInstance(): AvatarScene {
    return AvatarScene._instance;
  }

  private addLayer(mouseEnabled = false): Container {
    const layer = this.avatarLayer.addChild(new Container());
    layer.mouseEnabled = mouseEnabled;
    return layer;
  }

  getRole(tmpId: number): RoleBase | undefined {
    return this.avatarList.get(tmpId);
  }

  addSkillEffect(effect: Shown): void {
    this.skillEffectList.add(effect);
  }

  /** Every effect of a skill calls this when it ends. */
  removeSkillEffect(effect: Shown): void {
    this.skillEffectList.delete(effect);
  }

  /** The role under the pointer. */
  get mouseOverRole(): RoleBase | null {
    return this._mouseOverRole;
  }
  set mouseOverRole(role: RoleBase | null) {
    if (role === this._mouseOverRole) return;
    if (this._mouseOverRole) this._mouseOverRole.mouseOver = false;
    this._mouseOverRole = role;
    if (role) role.mouseOver = true;
  }

  /** The role that the player aims at. */
  get chosenRole(): RoleBase | null {
    return this._chosenRole;
  }
  set chosenRole(role: RoleBase | null) {
    if (role === this._chosenRole) return;
    if (this._chosenRole) this._chosenRole.chosen = false;
    this._chosenRole = role;
    if (role && !AvatarScene.hideDrama) role.chosen = true;
  }
}
