import { world } from "#client/game/acg/logic/world";
import { timer } from "#engine/Timer";
import { SysRef } from "#sys/SysRef";
import { BehaveDestIdType } from "../behave/BehaveDestIdType";
import { BehaveType } from "../behave/BehaveType";
import { Equipment } from "../containers/Equipment";
import { Cret } from "./Cret";
import type { RoleFeature } from "./CretFeature";
import type { DropItem } from "./DropItem";
import type { Skill } from "./Skill";
import type { Status } from "./Status";
import type { SkillRequest } from "./skillUse";

/** A creature of the player's side: the main role, and every own hero in a battle. */
export class Role extends Cret {
  stuffPicking = false;

  /** @param templateId the hero's template; none for the main role, whom the server describes */
  constructor(templateId = 0) {
    super(templateId);
    const { feature } = this._data;
    this._data.feature = { head: 0, btVipLev: 0, ...feature, Feature: { sex: 0, ...feature?.Feature } };
    this._data.skills = new Map();
    this._data.equipment = new Equipment();
    this._data.name = "玩家未起名";
    this._data.level = 0;
  }

  get feature(): RoleFeature {
    return this._data.feature as RoleFeature;
  }
  get skills(): Map<number, Skill> {
    return this._data.skills!;
  }
  get equipment(): Equipment {
    return this._data.equipment!;
  }
  get roleClass(): number | undefined {
    return this._data.class;
  }
  get hotBarItems() {
    return this._data.hotbarItems;
  }
  get lastTargetID(): number {
    return this._data.lastTargetID ?? 0;
  }

  /** True for the role that the player steers on the map. */
  private get steered(): boolean {
    return this.common.operRole === this;
  }

  lockTarget(tmpId: number): boolean {
    if (!super.lockTarget(tmpId)) return false;
    if (this.steered) world.tellAvatars("avatarSelectPlayer", { tmpId });
    return true;
  }

  unLockTarget(clearLast = false): void {
    super.unLockTarget(clearLast);
    if (!this.steered) return;
    world.tellScreens("hideTargetInfoPanel");
    world.tellScreens("closeNpcTalk");
    world.tellAvatars("avatarSelectPlayer", { tmpId: 0 });
  }

  attachState(status: Status, render = false, list = true): void {
    super.attachState(status, render, list);
    world.tellScreens("uiPlayerState", status);
  }

  /** Tells the server where the role stands and, when the last motion is over, what it casts. */
  useSkillReq(request: SkillRequest, delay: number, now: number): void {
    const pos = world.avatar?.avatarProxy?.getRolePixPoint(this.tmpID);
    world.map?.handleLogicCommand("checkSendMove2Server", { tmpID: this.tmpID, pos });
    request.opindex = this.index;
    super.useSkillReq(request, delay, now);
    timer.once(delay, this, this.sendSkill, [request], false);
  }

  /** The line-up has 7.4 for its own message; no message is registered for this one, so the connection says so. */
  private sendSkill(request: SkillRequest): void {
    SysRef.sendRpcNotice("7.4x", request);
  }

  // ---- things on the ground

  /** Walks to a ground item and picks it up. */
  pickItem(item: DropItem): void {
    if (this.lifeState === 1 || !this.common.dropItems.has(item.dwTmpId)) return;
    const behave = {
      dwType: BehaveType.PICK_GROUND_ITEM,
      dwTargetTmpId: item.dwTmpId,
      dwDestIdType: BehaveDestIdType.TEMP,
    };
    if (this.ai?.autoHunting) this.ai.unShiftBehave2Queue(behave);
    else this.ai?.changeBehave(behave);
  }

  pickAllItem(): void {
    if (this.lifeState === 1) return;
    for (const item of this.common.dropItems.values()) this.pickItemReq(item);
  }

  pickItemReq(item: DropItem): void {
    SysRef.sendRpcNotice("0336", { dwItemTmpId: item.dwTmpId, bSpiritPet: false });
  }
}
