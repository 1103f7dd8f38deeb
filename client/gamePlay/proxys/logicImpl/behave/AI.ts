import { world } from "#client/game/acg/logic/world";
import { Logger } from "#client/vudra/tools/log/Logger";
import type { Point } from "#engine/Container";
import { type Cret, mostUrgent } from "../materias/Cret";
import type { Skill } from "../materias/Skill";
import { QueryTools } from "../QueryTools";
import { aimsAtCreature, type MapCretRow } from "../rows";
import { CretType } from "../types/CretType";
import { MonsterType } from "../types/MonsterType";
import { SkillUseCode } from "../types/SkillUseCode";
import type { BehaveCmd } from "./BehaveCmd";
import { BehaveDestIdType } from "./BehaveDestIdType";
import type { BehaveReq } from "./BehaveReq";
import { BehaveType } from "./BehaveType";
import { createBehave } from "./createBehave";
import { cellOf, findWalk, hasArrived, isNear, targetOf, type Walk } from "./spot";

/** After these a skill is tried again instead of given up. */
const WAITING = [SkillUseCode.JUST_ASKED, SkillUseCode.IN_MOTION, SkillUseCode.COOLING_DOWN];

/**
 * What a creature of the map does by itself: a queue of behaviours, of which one is current. Each beat it walks to the
 * current one's place or carries it out; hunting and patrols bring new ones.
 */
export class AI {
  /** How much life, as a share, a creature must have lost before it heals. */
  static healHPPercent = 0;
  private static readonly _all: AI[] = [];

  /** Has the AI updated with every beat of the map. */
  static addAI(ai: AI): void {
    if (this._all.includes(ai)) Logger.getMe().warn(`duplicate ai creation, role id:${ai.cret.tmpID}`);
    else this._all.push(ai);
  }

  static deleteAI(ai: AI): void {
    const place = this._all.indexOf(ai);
    if (place >= 0) this._all.splice(place, 1);
  }

  static updateIns(): void {
    for (const ai of [...this._all]) ai.update();
  }

  private _curBehave?: BehaveCmd;
  private _queue: BehaveCmd[] = [];
  private _autoHuntCmd?: BehaveCmd;
  private _autoHunting = false;
  private _patrolPath: Point[] = [];
  private _patrolSpot?: Point;

  constructor(readonly cret: Cret) {}

  /** The hunt that was asked for. */
  get autoHuntCmd(): BehaveCmd | undefined {
    return this._autoHuntCmd;
  }

  get autoHunting(): boolean {
    return this._autoHunting;
  }
  set autoHunting(value: boolean) {
    if (value === this._autoHunting) return;
    this._autoHunting = value;
    if (!value) this._autoHuntCmd = undefined;
    this.huntingChanged(value);
  }

  get curBehave(): BehaveCmd | undefined {
    return this._curBehave;
  }
  /** A behaviour whose target or skill is missing is refused, and the one before stays. */
  set curBehave(behave: BehaveCmd | undefined) {
    if (behave === this._curBehave || (behave && !this.takeAim(behave))) return;
    if (behave?.type === BehaveType.AUTO_HUNT) this._autoHuntCmd = behave;
    this.cret.stopMove();
    this._curBehave = behave;
  }

  /** Called when a hunt began or ended. */
  protected huntingChanged(_hunting: boolean): void {}

  // ---- what it is asked to do

  /** Drops everything for this; for nothing when there is no request. */
  changeBehave(req?: BehaveReq | null): void {
    this.autoHunting = false;
    this._queue = [];
    this.curBehave = createBehave(req, this.cret);
  }

  /** Does this first and goes on with the current behaviour afterwards. */
  unShiftBehave2Queue(req: BehaveReq): void {
    const behave = createBehave(req, this.cret);
    const before = this._curBehave;
    if (!behave) return;
    this.curBehave = behave;
    if (before && this._curBehave === behave) this._queue.unshift(before);
  }

  pushBehave2Queue(req: BehaveReq): void {
    const behave = createBehave(req, this.cret);
    if (behave) this._queue.push(behave);
  }

  /** Asks for a behaviour again that there was before. */
  applyCmd(behave: BehaveCmd): void {
    const hasCell = behave.destGridX !== 0 && behave.destGridY !== 0;
    const byTemplate = behave.destIdType === BehaveDestIdType.TEMPLATE;
    this.changeBehave({
      dwType: behave.type,
      dwMapId: behave.destMap,
      dwDestIdType: behave.destIdType,
      skill: behave.skill,
      spotArriven: behave.spotArriven,
      ...(hasCell && { dwGridX: behave.destGridX, dwGridY: behave.destGridY }),
      ...(byTemplate ? { dwBaseId: behave.destId } : { dwTargetTmpId: behave.destId }),
    });
  }

  /** @param cells each as x,y, with semicolons between */
  setPatrolPath(cells: string): void {
    this._patrolPath = cells.split(";").map(cell => {
      const [x, y] = cell.split(",").map(text => Number.parseInt(text, 10));
      return { x, y };
    });
    this._patrolSpot = this._patrolPath[0];
  }

  behaveAttacking(): boolean {
    return (this._curBehave ?? this._queue[0])?.type === BehaveType.ATTACK;
  }

  /** Locks the target of a behaviour; false when what it needs is missing. */
  private takeAim(behave: BehaveCmd): boolean {
    switch (behave.type) {
      case BehaveType.ATTACK:
      case BehaveType.PICK_STUFF:
      case BehaveType.VISIT_NPC:
        return behave.destIdType !== BehaveDestIdType.TEMP || this.lock(behave);
      case BehaveType.USE_SKILL:
        if (!behave.skill?.baseInfo) return false;
        return !aimsAtCreature(behave.skill.baseInfo) || this.lock(behave);
      case BehaveType.PICK_GROUND_ITEM:
        return world.data.dropItems.has(behave.destId);
      default:
        return true;
    }
  }

  private lock(behave: BehaveCmd): boolean {
    if (!targetOf(behave)) return false;
    this.cret.lockTarget(behave.destId);
    return true;
  }

  // ---- a beat

  /** Does one step; true when the creature found something to do by itself. */
  update(): boolean {
    if (this.cret.lifeState) return false;
    this.checkAddBuff();
    if (!this._curBehave) this.curBehave = this._queue.shift();
    const behave = this._curBehave;
    if (!behave) return this.checkFollowOperRole();
    if (behave.spotArriven || hasArrived(this, behave)) {
      behave.spotArriven = true;
      this.cret.stopMove();
      this.exeBehave(behave);
    } else if (!(behave.moveReqed && world.avatar?.avatarProxy?.getRole(this.cret.tmpID)?.isMoving)) {
      this.move2BehaveSpot(behave);
    }
    return false;
  }

  private move2BehaveSpot(behave: BehaveCmd): void {
    behave.moveReqed = true;
    const walk = findWalk(this, behave);
    if (!walk) this.curBehave = undefined;
    else if (walk !== "stay") this.move2TaskPos(walk);
  }

  protected move2TaskPos({ mapId, cell, posCanMove }: Walk, hideAuto = true): void {
    world.map?.handleLogicCommand("mapMove2TaskPos", {
      tmpID: this.cret.tmpID,
      dwMapId: mapId ?? world.data.map?.dwBaseId,
      pos: cell,
      posCanMove,
      hideAuto,
    });
  }

  private exeBehave(behave: BehaveCmd): void {
    const byTemplate = behave.destIdType === BehaveDestIdType.TEMPLATE;
    const target = byTemplate ? this.getCretNearby(behave.destId) : targetOf(behave);
    switch (behave.type) {
      case BehaveType.VISIT_NPC:
        return this.visitNPC(target);
      case BehaveType.ATTACK:
        return this.attackTarget(behave, target);
      case BehaveType.USE_SKILL:
        return this.useSkill(behave);
      case BehaveType.AUTO_HUNT:
        this.autoHunting = true;
        if (!this.checkProcessTarget(behave)) this.checkPatrol();
        return;
      case BehaveType.PICK_STUFF:
        if (target || !byTemplate) this.curBehave = undefined;
        return;
      case BehaveType.PICK_GROUND_ITEM:
        return this.pickItem(behave);
      default:
        this.curBehave = undefined;
    }
  }

  /** Only roles have something to say to an NPC. */
  protected visitNPC(_npc?: Cret): void {
    this.curBehave = undefined;
  }

  private attackTarget(behave: BehaveCmd, target?: Cret): void {
    if (!this.cret.allowAttackTarget(target)) {
      this.curBehave = undefined;
      return;
    }
    behave.skill = this.cret.getSkill4Attack();
    // without a ready skill the next beat tries again
    if (!behave.skill) behave.spotArriven = false;
    else this.unShiftBehave2Queue({ dwType: BehaveType.USE_SKILL, dwTargetTmpId: behave.destId, skill: behave.skill });
  }

  private useSkill(behave: BehaveCmd): void {
    if (!WAITING.includes(this.cret.useSkill(behave.skill, behave))) this.curBehave = undefined;
  }

  /** Only roles pick things up. */
  protected pickItem(_behave: BehaveCmd): void {
    this.curBehave = undefined;
  }

  // ---- hunting

  /** Turns to the next prey; false when there is none. */
  private checkProcessTarget(behave: BehaveCmd): boolean {
    const prey = this.getAutoHuntTarget(behave);
    if (!prey) return false;
    const row: MapCretRow | undefined = prey.getTplInfo();
    this.unShiftBehave2Queue({
      dwType: row?.type === MonsterType.STUFF ? BehaveType.PICK_STUFF : BehaveType.ATTACK,
      dwTargetTmpId: prey.tmpID,
      dwDestIdType: BehaveDestIdType.TEMP,
    });
    return true;
  }

  /** The nearest monster that the behaviour is after. */
  getAutoHuntTarget(behave: BehaveCmd): Cret | undefined {
    if (!behave.destId) return this.getCretNearby(0, CretType.MONSTER);
    return QueryTools.getTpl(behave.destId, "mydb_monster_tbl") && this.getCretNearby(behave.destId);
  }

  /** The nearest creature of a template and a kind; 0 stands for any. */
  getCretNearby(templateId = 0, kind = 0): Cret | undefined {
    let nearest: Cret | undefined;
    let least = Number.POSITIVE_INFINITY;
    for (const cret of world.data.crets.values()) {
      const { dwCretTypeId, btCretType } = cret.feature ?? {};
      if ((templateId && dwCretTypeId !== templateId) || (kind && btCretType !== kind) || isNoPrey(cret)) continue;
      const distance = this.getTargetDistance(cret);
      if (distance >= least) continue;
      nearest = cret;
      least = distance;
    }
    return nearest;
  }

  /** Steps along both axes together. */
  getTargetDistance(cret: Cret): number {
    const own = this.cret.location;
    const { location } = cret;
    if (!own || !location) return Number.POSITIVE_INFINITY;
    return Math.abs(location.wCurX - own.wCurX) + Math.abs(location.wCurY - own.wCurY);
  }

  /** Walks on to the next cell of the patrol; false at its end. */
  protected checkPatrol(): boolean {
    const own = cellOf(this.cret);
    if (!this._patrolSpot || isNear(own, this._patrolSpot, 0)) {
      if (this._patrolPath.length <= 1) return false;
      const place = this._patrolPath.indexOf(this._patrolSpot!);
      this._patrolSpot = this._patrolPath[place + 1];
    }
    if (!this._patrolSpot) return false;
    this.unShiftBehave2Queue({ dwType: BehaveType.MOVE_BY_AUTO_HUTING, targetPos: this._patrolSpot });
    return true;
  }

  /** Only roles follow somebody. */
  protected checkFollowOperRole(): boolean {
    return false;
  }

  // ---- buffs

  /** Puts a buff on that is missing, the most urgent first, and one after the other. */
  private checkAddBuff(): boolean {
    if (isBuff(this._curBehave) || this._queue.some(isBuff)) return false;
    const skills = [...(this.cret.skills?.values() ?? [])].filter(skill => this.isDue(skill));
    const skill = mostUrgent(skills);
    if (!skill) return false;
    const target = this.buffTarget(skill);
    this.unShiftBehave2Queue({ dwType: BehaveType.USE_SKILL, dwTargetTmpId: target.tmpID, skill });
    return true;
  }

  private isDue(skill: Skill): boolean {
    const row = skill.baseInfo;
    if (!row?.isPositive || !row.addState || this.cret.states.has(row.addState)) return false;
    return (!row.isHeal || this.needsHealing()) && this.cret.skillReady4Cast(skill.dwBaseId);
  }

  protected needsHealing(): boolean {
    return this.cret.curHP / this.cret.maxHP <= AI.healHPPercent;
  }

  /** Whom a buff is for. */
  protected buffTarget(_skill: Skill): Cret {
    return this.cret;
  }
}

const isBuff = (behave?: BehaveCmd): boolean =>
  behave?.type === BehaveType.USE_SKILL && Boolean(behave.skill?.baseInfo?.isPositive);

/** Some monsters are not hunted. */
function isNoPrey(cret: Cret): boolean {
  if (cret.feature?.btCretType !== CretType.MONSTER) return false;
  const row: MapCretRow | undefined = cret.getTplInfo();
  return row?.specialType === 1 || row?.type === MonsterType.MIR_ROLE_FRIEND;
}
