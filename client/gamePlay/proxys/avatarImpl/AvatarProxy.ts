import type { ACGAvatar } from "#client/game/acg/avatar/ACGAvatar";
import { type AvatarSide, type ModelArray, world } from "#client/game/acg/logic/world";
import { RpcDecoderFac } from "#client/game/acg/netconnection/business/RpcDecoderFac";
import { MyMath } from "#client/game/acg/render/sysTools/utils/MyMath";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container, Point } from "#engine/Container";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import type { CretRow } from "../logicImpl/rows";
import { CretType } from "../logicImpl/types/CretType";
import { ModelType } from "../logicImpl/types/ModelType";
import { MonsterType } from "../logicImpl/types/MonsterType";
import { MapUtil } from "../mapImpl/MapUtil";
import { AvatarHideType } from "./AvatarHideType";
import { AvatarScene } from "./AvatarScene";
import { BallsEffect } from "./effect/BallsEffect";
import { MovableEffect } from "./effect/MovableEffect";
import { RoleBaseEffect } from "./effect/RoleBaseEffect";
import { HitShow } from "./HitShow";
import { MapThings } from "./MapThings";
import { MasterRole } from "./role/MasterRole";
import { MonsterRole } from "./role/MonsterRole";
import { MonsterShadowRole } from "./role/MonsterShadowRole";
import { MonsterUIRole } from "./role/MonsterUIRole";
import { NPCRole } from "./role/NPCRole";
import { PetRole } from "./role/PetRole";
import { PlayerRole } from "./role/PlayerRole";
import { PlayerUIRole } from "./role/PlayerUIRole";
import { RoleBase } from "./role/RoleBase";
import type { FigureRow, RoleData } from "./role/RoleData";
import { RoleType } from "./role/RoleType";
import { RoleWalk } from "./role/RoleWalk";
import { RoleWords } from "./role/RoleWords";
import { StuffRole } from "./role/StuffRole";
import { splitEffect } from "./role/splitEffect";
import { SkillShow } from "./SkillShow";
import { FlyWord } from "./words/FlyWord";
import { worldMap } from "./worldMap";

/** Frames between two looks at who stands in front of whom. */
const SORT_PERIOD = 20;

/** Who is taken off the map; `removeType` 0 shows the end of what is only an effect. */
export interface Removal {
  id: number;
  cretType?: number;
  removeType?: number;
}

type RoleClass = new () => RoleBase;

/** Templated creatures that are no plain monsters, by the type of their row. */
const byMonsterType: { readonly [type: number]: RoleClass | undefined } = {
  [MonsterType.PET]: PetRole,
  [MonsterType.NORMAL_ACTIVE]: PetRole,
  [MonsterType.ASSISTANT]: PetRole,
  8: NPCRole,
  [MonsterType.STUFF]: StuffRole,
};

function classOf({ cret, templateInfo }: RoleData): RoleClass | undefined {
  const kind = cret?.feature?.btCretType;
  if (kind === CretType.PLAYER) return PlayerRole;
  if (kind === CretType.NPC) return NPCRole;
  return CretType.isTemplated(kind) ? (byMonsterType[templateInfo?.type ?? -1] ?? MonsterRole) : undefined;
}

/** Data with a model array of its own, so that the caller's stays as it is. */
function withOwnModels(data: RoleData): RoleData {
  if (data.arModels) return { ...data, arModels: [...data.arModels] };
  const arModels: ModelArray = ModelType.newModelArr();
  if (data.szModel) arModels[ModelType.CLOTHS] = data.szModel;
  return { ...data, arModels };
}

/**
 * Draws every creature of the game. Battles and screens get theirs here and own them; those of the world map and of
 * stories are kept here, and do what the commands of `ACGAvatar` say.
 */
export class AvatarProxy extends AvatarScene implements AvatarSide {
  readonly things = new MapThings(this);
  readonly skillShow = new SkillShow();
  readonly hits = new HitShow(this);

  static override getInstance(): AvatarProxy {
    return AvatarScene._instance as AvatarProxy;
  }

  constructor(private readonly _leader: ACGAvatar) {
    super();
  }

  setUp(): void {
    RpcDecoderFac.getIns()?.registerDecoder("2.57x", "netData.stNoticeSpecialSkill");
    timer.frameLoop(1, this, this.updatePos);
    timer.frameLoop(SORT_PERIOD, this, this.updateRoleLayerIndex);
    this.avatarLayer.on("mouseover", this, this.pointAt).on("mouseout", this, this.pointAway);
    this.avatarLayer.on("mousedown", this, this.keepPress).on("click", this, this.clicked);
  }

  /** Shows the creatures on the map's screen. */
  layerInit(layer: Container): void {
    layer.addChild(this.avatarLayer);
  }

  // ---- figures for others, who place and dispose them

  /** A fighter. It wears what its creature wears, and changes with it. */
  getPlayerRole(data: RoleData): PlayerRole {
    return new PlayerRole().init(data);
  }

  /** A figure for a screen. */
  getPlayerUIRole(data: RoleData): PlayerUIRole {
    return new PlayerUIRole().init(withOwnModels(data));
  }

  /** The same with a shadow. */
  getMonsterRole(data: RoleData): MonsterShadowRole {
    return new MonsterShadowRole().init(withOwnModels(data));
  }

  getMonsterUIRole(data: RoleData): MonsterUIRole {
    return new MonsterUIRole().init(data);
  }

  // ---- who is on the map

  createRole(data: RoleData): void {
    if (data.bSingle) return this.things.createMagicEffect(data);
    const Role = classOf(data);
    const { cret } = data;
    if (!Role || !cret) return;
    this.removeRole(cret.tmpID);
    const role = this.enter(new Role(), data);
    const row: (CretRow & FigureRow) | undefined = CretType.isTemplated(cret.feature?.btCretType)
      ? cret.getTplInfo()
      : undefined;
    const [effect, motion] = splitEffect(row?.respawnEff);
    if (effect) this.roleLayer.addChild(create(RoleBaseEffect, role, effect, motion, true));
  }

  /** The player's own. */
  createMaster(data: RoleData): void {
    this.master = this.enter(new MasterRole(), data);
    this._leader.send("addMasterOk", { id: this.master.tmpID, point: data.point });
  }

  private enter<Role extends RoleBase>(role: Role, data: RoleData): Role {
    role.init(data);
    this.avatarList.set(role.tmpID, role);
    return this.roleLayer.addChild(role);
  }

  removeModule({ id, cretType, removeType }: Removal): void {
    if (cretType === CretType.DROPITEMS) return void this.things.removeDropItem({ id });
    this.things.removeMagicEffect(id, removeType);
    this.removeRole(id);
  }

  private removeRole(id: number): void {
    this.getRole(id)?.dispose();
    this.avatarList.delete(id);
  }

  /** A dead monster is no longer there, though it is still seen for a moment. */
  roleDead({ id }: { id: number }): void {
    const role = this.getRole(id);
    role?.toDead();
    if (role instanceof MonsterRole) this.avatarList.delete(id);
  }

  /** The player came back under another temporary id. */
  changeMasterTmpId({ value }: { value: number }): void {
    const { master, avatarList } = this;
    if (!master) return;
    for (const [id, role] of avatarList) if (role.roleType === RoleType.MASTER) avatarList.delete(id);
    avatarList.get(value)?.dispose();
    avatarList.set(value, master);
  }

  /** Leaves nobody but the player. */
  clearScene(): void {
    for (const [id, role] of this.avatarList) if (role.roleType !== RoleType.MASTER) this.removeRole(id);
    this.things.clear();
    FlyWord.clearAll();
    RoleWords.clearFlyImg();
    for (const effect of this.skillEffectList) effect.dispose();
    this.skillEffectList.clear();
  }

  // ---- each frame

  /** Effects follow where their roles have gone in the same frame. */
  private updatePos(): void {
    RoleWalk.updatePos();
    MovableEffect.updatePos();
    BallsEffect.updateInstancesPos();
  }

  /** Puts those who stand further down in front. Effects of skills stay above all. */
  private updateRoleLayerIndex(): void {
    const { roleLayer } = this;
    if (roleLayer.childCount < 2) return;
    const standing: Container[] = [];
    for (const list of [this.avatarList, this.mapEffectList, this.magicEffectList])
      for (const [, thing] of [...list].sort(([a], [b]) => a - b)) if (thing.parent === roleLayer) standing.push(thing);
    standing.sort((a, b) => a.y - b.y);
    for (const [index, thing] of standing.entries())
      if (roleLayer.children[index] !== thing) roleLayer.setChildIndex(thing, index);
  }

  // ---- questions; temporary ids of creatures that aren't there get nothing

  getRolePixPoint(tmpId: number): Point | null {
    return placeOf(this.getRole(tmpId));
  }
  getRoleGridPoint(tmpId: number): Point | null {
    return cellOf(this.getRole(tmpId));
  }
  getMasterPixPoint(): Point | null {
    return placeOf(this.master);
  }
  getMasterGridPoint(): Point | null {
    return cellOf(this.master);
  }

  roleIsMoving(tmpId: number): boolean {
    return this.getRole(tmpId)?.isMoving ?? false;
  }
  masterIsMoving(): boolean {
    return this.master?.isMoving ?? false;
  }
  /** Nothing that is drawn keeps a creature from going. */
  roleCanMove(tmpId: number): boolean {
    return this.avatarList.has(tmpId);
  }

  cretSameDest(cell: Point, tmpId: number): boolean {
    const role = this.getRole(tmpId);
    if (!role?.isMoving) return false;
    const end = role.walk.destGridPoint;
    return end.x === cell.x && end.y === cell.y;
  }
  masterDestPoint(): Point | undefined {
    return this.master?.walk.destGridPoint;
  }

  getMouseOverRoleTempId(): number {
    return this.mouseOverRole?.tmpID ?? 0;
  }

  getMasterMotionCycleTime(motion?: string): number {
    return this.master?.doll.getMotionT(motion ?? "") ?? 0;
  }

  // ---- what single ones do

  RoleChangeDir(tmpId: number, dir: number): void {
    this.getRole(tmpId)?.changeDir(dir);
  }

  roleGoToAndPlay(tmpId: number, loop: boolean, motion: string): void {
    this.getRole(tmpId)?.gotoAndPlay(loop, motion);
  }

  roleChat({ dwTmpId, message }: { dwTmpId: number; message: string }): void {
    this.getRole(dwTmpId)?.words.chat(message);
  }

  /** Carries a role somewhere within a moment. */
  skillSpaceMove({ dwTmpId, dwTarget, pos }: { dwTmpId: number; dwTarget: number; pos: Point }): void {
    const role = this.getRole(dwTmpId);
    const target = this.getRole(dwTarget);
    if (!role || !target) return;
    const [from, to] = [MapUtil.pix2Grid(role, true), MapUtil.pix2Grid(target, true)];
    const same = from.x === to.x && from.y === to.y;
    role.walk.dash(pos, same ? -1 : MyMath.getDirByTwoPoint(role, target));
  }

  /** Marks show no health that another map would change. */
  mapChange(): void {}

  // ---- items on the ground

  getDropItem(tmpId: number) {
    return this.dropItemList.get(tmpId);
  }
  addDropItem(...drop: Parameters<MapThings["addDropItem"]>): void {
    this.things.addDropItem(...drop);
  }
  removeDropItem(drop: { id: number }) {
    return this.things.removeDropItem(drop);
  }

  // ---- what the player wants to see

  hideSomething({ type, bHide }: { type: number; bHide: boolean }): void {
    const setting = settings[type];
    if (!setting || AvatarScene[setting.name] === bHide) return;
    AvatarScene[setting.name] = bHide;
    for (const role of this.avatarList.values()) setting.check?.(role);
  }

  // ---- the pointer, and whom the player aims at

  selectTarget(role: RoleBase): void {
    this.chosenRole = role;
  }

  acceptSelectTarget({ tmpId }: { tmpId: number }): void {
    const role = this.getRole(tmpId);
    if (role || !tmpId) this.chosenRole = role ?? null;
  }

  private pointAt({ target }: ClickEvent): void {
    if (target instanceof RoleBase) this.mouseOverRole = target;
  }

  private pointAway(): void {
    this.mouseOverRole = null;
  }

  /** The ground below doesn't take it as a press of its own. */
  private keepPress(event: ClickEvent): void {
    if (event.target instanceof RoleBase) event.stopPropagation();
  }

  private clicked({ target }: ClickEvent): void {
    if (target instanceof RoleBase && !isOwnBox(target))
      worldMap()?.handleAvatarCommand("cretClicked", { id: target.tmpID, isDouble: false });
  }
}

const placeOf = (role?: RoleBase | null): Point | null => (role ? { x: role.x, y: role.y } : null);
const cellOf = (role?: RoleBase | null): Point | null => (role ? MapUtil.pix2Grid(role, true) : null);

/** Boxes that the player's guild guards are not for him to break. */
function isOwnBox({ roleType, data }: RoleBase): boolean {
  const guild = data.cret?.feature?.dwGuildId;
  const isBox = roleType === RoleType.MONSTER && data.templateInfo?.type === MonsterType.BOXES_HP;
  return isBox && Boolean(guild) && guild === world.data.mainRole.feature.dwGuildId;
}

/** What can be hidden, and what roles do about it. */
const settings: {
  readonly [type: number]: {
    name: "hideDrama" | "hideGuildSame" | "hideGuildOther" | "hideBeauty" | "hideSkill";
    check?(role: RoleBase): void;
  };
} = {
  [AvatarHideType.HIDE_DRAMA]: { name: "hideDrama", check: role => role.hiding.checkHide4Drama() },
  [AvatarHideType.HIDE_GUILD_SAME]: { name: "hideGuildSame", check: role => role.hiding.checkHide4GuildSame() },
  [AvatarHideType.HIDE_GUILD_OTHER]: { name: "hideGuildOther", check: role => role.hiding.checkHide4GuildOther() },
  [AvatarHideType.HIDE_BEAUTY]: { name: "hideBeauty", check: role => role.hiding.checkHide4Beauty() },
  [AvatarHideType.HIDE_SKILL]: { name: "hideSkill" },
};
