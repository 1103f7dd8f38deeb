import { world } from "#client/game/acg/logic/world";
import type { Point } from "#engine/Container";
import { SysRef } from "#sys/SysRef";
import { DyeTools } from "../../avatarImpl/publics/DyeTools";
import type { AI } from "../behave/AI";
import type { BehaveCmd } from "../behave/BehaveCmd";
import { Constant } from "../Constant";
import { QueryTools } from "../QueryTools";
import type { CretRow, MapCretRow, SkillRow, StatusRow } from "../rows";
import { CretType } from "../types/CretType";
import { ModelType } from "../types/ModelType";
import { MonsterType } from "../types/MonsterType";
import { StatusSpEff } from "../types/StatusSpEff";
import type { AvatarModel } from "./AvatarModel";
import { CretRecord } from "./CretRecord";
import type { Skill } from "./Skill";
import type { Status } from "./Status";
import { type SkillRequest, useSkill } from "./skillUse";

/** Change kinds of a fight record that put a status newly on: added, and with another stack count. */
const NEWLY_PUT_ON = [1, 4];
/** Values that statuses set, by their special effect. */
const controls = {
  [StatusSpEff.SHACKLED]: "shackled",
  [StatusSpEff.PARALYSIS]: "paralysis",
  [StatusSpEff.SKILL_SILENT]: "skillSilent",
  [StatusSpEff.BEATEN_DOWN]: "beatenDown",
} as const;

const changesModel = (row?: StatusRow) => Boolean(row?.changeModel) && row?.changeModel !== "0";
const changesAlpha = (row?: StatusRow) => row !== undefined && row.changeAlpha >= 0;

/** One fighter or figure of the map: what it is, how it is doing, and the statuses on it. */
export class Cret extends CretRecord {
  /** The least time between two requests for skills. */
  static readonly _skillReqCD = 300;

  /** The statuses in the order in which they are shown. */
  readonly stateArr: Status[] = [];
  /** When the last skill was asked for; it may lie ahead by the skill's motion. */
  lastSkillReqT = 0;
  /** The start of the last skill's motion and its length. */
  motionTime = 0;
  motionCycle = 0;
  /** The models before any status changed them. */
  origModels?: readonly (string | number)[];
  /** Whether a status goes by itself when its rounds are over. */
  autoDelBuf = false;
  private _ai?: AI;
  private _tpl?: CretRow;

  /** @param templateId a hero or monster; 0 leaves open what the creature is */
  constructor(templateId = 0) {
    super();
    this._data.states = new Map();
    if (!templateId) return;
    const arModels = ModelType.newModelArr();
    arModels[ModelType.CLOTHS] = QueryTools.getCretTpl(templateId)?.sceneModel ?? 0;
    this._data.feature = { dwCretTypeId: templateId, Feature: { arModels } };
  }

  get common() {
    return world.data;
  }
  get ai(): AI | undefined {
    return this._ai;
  }

  // ---- what it is, whom it aims at

  /** Its row of the hero or the monster table. */
  getTplInfo(): CretRow | undefined {
    const id = this.feature?.dwCretTypeId;
    if (!this._tpl && id) this._tpl = QueryTools.getCretTpl(id);
    return this._tpl;
  }

  bindAI(ai: AI): void {
    this._ai = ai;
  }

  /** False when there is no such creature or it is the target already. */
  lockTarget(tmpId: number): boolean {
    if (!this.common.crets.has(tmpId) || this.targetID === tmpId) return false;
    this._data.targetTmpId = tmpId;
    return true;
  }

  unLockTarget(clearLast = false): void {
    this._data.targetTmpId = 0;
    if (clearLast) this._data.lastTargetID = 0;
  }

  allowAttackTarget(cret?: Cret): boolean {
    if (!cret || cret.lifeState) return false;
    switch (cret.feature?.btCretType) {
      case CretType.NPC:
        return false;
      case CretType.MONSTER: {
        const row: MapCretRow | undefined = QueryTools.getTpl(cret.feature.dwCretTypeId ?? 0, "mydb_monster_tbl");
        return row !== undefined && row.type !== MonsterType.STUFF;
      }
      default:
        return true;
    }
  }

  /** Halts its walk on the map; fighters of a battle aren't there, though somebody may have the same temporary id. */
  stopMove(): void {
    if (this.model || !world.avatar?.avatarProxy?.getRole(this.tmpID)?.isMoving) return;
    world.tellAvatars("moveMudule", { id: this.tmpID, dir: -1, point: [], moveType: "run" });
  }

  // ---- statuses

  /** Puts a status on, over the one of the same id. */
  attachState(status: Status, render = false, list = true): void {
    const row = QueryTools.getLevelTpl(status.dwStatusId, status.dwLevel, "mydb_status_tbl");
    const before = this.states.get(status.dwStatusId);
    for (const other of this.states.values()) other.bNew = false;
    if (NEWLY_PUT_ON.includes(status.changetype ?? 0)) {
      status.bNew = true;
      status.dwRestRound = row?.lastRound;
      if (row) this.showChange(row);
    } else if (before) status.dwRestRound = before.dwRestRound;

    this.unlist(before);
    if (list) this.stateArr.push(status);
    this.states.set(status.dwStatusId, status);
    status.templateInfo = row;
    if (row) {
      this.addSpEffOfBuff(row);
      this.model?.addStateEff(row, status.statusplies);
    }
    if (render) this.renderAvatarStates();
  }

  /** @param again works out anew what the statuses that are left do */
  deleteStatus(statusId: number, again = false): void {
    const status = this.states.get(statusId);
    if (!status) return;
    this.unlist(status);
    this.states.delete(statusId);
    if (this.model) {
      const row = status.templateInfo;
      if (changesModel(row) && this.origModels)
        this.model.changeModel({ type: ModelType.CLOTHS, model: this.origModels[ModelType.CLOTHS] });
      if (changesAlpha(row)) this.model.stayAlpha = -1;
      this.model.delStateEff(statusId);
    }
    if (!again) return;
    this.clearControls();
    for (const { templateInfo } of this.states.values()) if (templateInfo) this.addSpEffOfBuff(templateInfo);
    this.renderAvatarStates();
  }

  /** Takes all statuses off and puts these on. */
  refreshStates(statuses: readonly Status[]): void {
    this.clearControls();
    for (const statusId of this.states.keys()) this.deleteStatus(statusId);
    for (const status of statuses) this.attachState(status);
    this.renderAvatarStates();
  }

  /** Counts a round down. A status whose rounds are over does nothing more, and goes when `autoDelBuf` is set. */
  updateStatesAfterRound(): void {
    this.clearControls();
    for (const status of this.states.values()) {
      status.dwRestRound = (status.dwRestRound ?? 0) - 1;
      if (status.dwRestRound === 0) {
        if (this.autoDelBuf) this.deleteStatus(status.dwStatusId);
      } else if (status.templateInfo) this.addSpEffOfBuff(status.templateInfo);
    }
    this.renderAvatarStates();
  }

  /** What a status keeps its bearer from doing. */
  addSpEffOfBuff(row: StatusRow): void {
    const control = controls[row.spEffect as keyof typeof controls];
    if (!control) return;
    this._data[control] = true;
    if (control !== "skillSilent") this.stopMove();
  }

  /** Shows the statuses on the model of the battle, or on the avatar of the map. */
  renderAvatarStates(): void {
    if (this.model) this.showOnModel(this.model);
    else this.showOnMap();
  }

  private showOnModel(model: AvatarModel): void {
    DyeTools.dye(model, this.dye);
    if (this.paralysis) model.doll.pause();
    else model.doll.resume();
  }

  /** The colour of the last status that has one. */
  private get dye(): number {
    let dye = 0;
    for (const { templateInfo: row } of this.states.values()) dye = row?.dyeType || dye;
    return dye;
  }

  private showOnMap(): void {
    const now = Date.now();
    const states = [];
    for (const { templateInfo: row, bNew, dwCreateTime = now, dwRestTime = 0 } of this.states.values()) {
      if (!row) continue;
      const forEver = dwRestTime === Constant.IFINIT_STATE_TIME;
      states.push({
        dwStatusId: row.id,
        bNew,
        effectId: row.effectId,
        startTime: dwCreateTime,
        time: forEver ? dwRestTime : dwRestTime - (now - dwCreateTime),
        index: row.index,
        tplInfo: row,
      });
    }
    states.sort((a, b) => a.startTime - b.startTime);
    world.tellAvatars("avatarAcceptStateBuff", { dwTmpId: this.tmpID, states });
    world.tellAvatars("avatarRoleDyeing", { dwTmpId: this.tmpID, dwDyeType: this.dye });
  }

  /** The skill of highest priority that a status brings for friends or, with `positive` off, for foes. */
  checkBuffToggleSkill(positive: boolean): Skill | undefined {
    const skills: Skill[] = [];
    for (const { templateInfo: row } of this.states.values()) {
      if (!row?.toggleSkill) continue;
      const skill: Skill = { dwBaseId: row.toggleSkill, dwLevel: row.level };
      QueryTools.readSkillTemplate(skill);
      if (Boolean(skill.baseInfo?.isPositive) === positive) skills.push(skill);
    }
    return mostUrgent(skills);
  }

  private showChange(row: StatusRow): void {
    if (!this.model) return;
    if (changesModel(row)) {
      const skin = row.fashionModel ? this.insData?.fashionTpl?.modelOff : undefined;
      this.model.changeModel({ type: ModelType.CLOTHS, model: `${skin || ""}${row.changeModel}` });
    }
    if (changesAlpha(row)) this.model.stayAlpha = row.changeAlpha / 100;
  }

  private unlist(status?: Status): void {
    const place = status ? this.stateArr.indexOf(status) : -1;
    if (place >= 0) this.stateArr.splice(place, 1);
  }

  private clearControls(): void {
    for (const control of Object.values(controls)) this._data[control] = false;
  }

  // ---- skills on the map

  /** Whether the skill has cooled down by the time that its motion would end. */
  skillReady4Cast(skillId: number): boolean {
    const skill = this.skills?.get(skillId);
    return skill?.baseInfo !== undefined && !skill.baseInfo.srvAuto && this.cooledDown(skill);
  }

  cooledDown(skill: Skill, now = Date.now()): boolean {
    return now - (skill.lastCDTime ?? 0) >= (skill.dwRestCDTime ?? 0) - this.cycleTime(skill.baseInfo);
  }

  /** The length of the skill's motion. */
  cycleTime(row?: SkillRow): number {
    return world.avatar?.avatarProxy?.getMasterMotionCycleTime(row?.wieldSingle) ?? 0;
  }

  /** The ready attack of highest priority. */
  getSkill4Attack(): Skill | undefined {
    const skills = [...(this.skills?.values() ?? [])];
    const ready = skills.filter(({ baseInfo, dwBaseId }) => !baseInfo?.isPositive && this.skillReady4Cast(dwBaseId));
    const toggled = this.checkBuffToggleSkill(false);
    return mostUrgent(toggled ? [toggled, ...ready] : ready);
  }

  /** Gives 0, or a code of `SkillUseCode` that says why not. */
  useSkill(skill: Skill | undefined, behave: BehaveCmd): number {
    return useSkill(this, skill, behave, Date.now());
  }

  justAsked(now: number): boolean {
    return now - this.lastSkillReqT < Cret._skillReqCD;
  }

  resetSkillReqT(): void {
    this.lastSkillReqT = 0;
  }

  useSkillReq(_request: SkillRequest, delay: number, now: number): void {
    this.lastSkillReqT = now + delay;
  }

  /** Plays a skill's motion towards a direction, with its sounds. */
  processSkillMotion(
    row: SkillRow,
    dir: number,
    target: number,
    at: Point | undefined,
    cycle: number,
    now: number,
  ): void {
    this.motionTime = now;
    this.motionCycle = cycle;
    const kind = this.feature?.btCretType;
    const template: MapCretRow | undefined = this.getTplInfo();
    const attackSound = kind === CretType.MONSTER || kind === CretType.PET ? template?.atkSound : "0";
    for (const sound of [row.castSound, attackSound])
      if (sound && sound !== "0") SysRef.soundCtrl?.playEffectSound(sound);
    world.tellAvatars("avatarPlayerSkill", {
      dwType: 0,
      dwDir: dir,
      dwCasterId: this.tmpID,
      dwTargetId: target,
      targetPos: at,
      skillInfo: row,
    });
    world.tellAvatars("attackCret", {
      attackerID: this.tmpID,
      targetID: target,
      dir,
      skillTpl: row,
      actType: 1,
      stopRun: !row.isPositive,
    });
  }
}

/** The skill of highest priority; the last one among equals. */
export function mostUrgent(skills: readonly Skill[]): Skill | undefined {
  let best: Skill | undefined;
  for (const skill of skills) if (!best || priority(skill) >= priority(best)) best = skill;
  return best;
}

const priority = (skill: Skill) => skill.baseInfo?.prio ?? 0;
