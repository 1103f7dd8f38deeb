/*
 * Plays one skill row of a plot as a chain of timed steps. `start` shows the cast and schedules
 * `fire`, which shows the flight and works out a `Hit` for each target; `settle` then applies that
 * hit, at once or after the flight. HP and landing cells are fixed at launch from what
 * `PlotActors` and the avatars' side know then, so `settle` only carries them out. Delayed steps
 * share the class itself as their timer owner, which lets a single call drop them together.
 */
import { world } from "#client/game/acg/logic/world";
import { ACGMapNotice } from "#client/game/acg/map/ACGMapNotice";
import { LogicUtil } from "#client/gamePlay/proxys/logicImpl/LogicUtil";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { MapCretRow, SkillRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { BalanceType } from "#client/gamePlay/proxys/logicImpl/types/BalanceType";
import { MonsterType } from "#client/gamePlay/proxys/logicImpl/types/MonsterType";
import { SkillTargetType } from "#client/gamePlay/proxys/logicImpl/types/SkillTargetType";
import { MapUtil } from "#client/gamePlay/proxys/mapImpl/MapUtil";
import type { Point } from "#engine/Container";
import { timer } from "#engine/Timer";
import { SysRef } from "#sys/SysRef";
import { avatars } from "./avatars";
import { PlotActors } from "./PlotActors";
import type { PlotRow } from "./PlotTpl";

/** Columns that the tables of the battles don't have: all count as 0. */
type PlotSkillRow = SkillRow & {
  readonly isMotionShift?: number;
  /** The effect hits at once; others fly. */
  readonly isMoment?: number;
  readonly explodeType?: number;
  readonly showBlood?: number;
  readonly wepEffect?: string;
  readonly relateStatus1?: number;
  readonly relateStatus2?: number;
  readonly relateStatus3?: number;
};

/** Bits of an action's `spEffect`: what its hits do besides. */
const KNOCK_BACK = 2;
/**
 * Bits add up: a `spEffect` of 6 is 2 + 4, so the hit throws its target back and shakes the
 * screen.
 */
const SHAKE = 4;
const PUT_THERE = 16;
const PUT_THERE_STATUS = 10300;

const FIRE_TIME = 500;
/** Cells that effects fly in a second. */
const FLIGHT = 15;
const BLOOD = 43092;
const MONSTER_BLOOD = 43105;
const earthShake = { mode: 1, times: 5, offsetX: 40, offsetY: 40, speed: 32 };

const { SINGLE_SELF, SINGLE_TARGET, MULTI_SELF, MULTI_TARGET, MULTI_EARTH, MIX_EARTH_DOT } = SkillTargetType;
/** Moments of a skill, as `avatarPlayerSkill` counts them. */
const moments = { cast: 0, fly: 1, hit: 2, bleed: 4 } as const;

/**
 * Answers in pixels, not cells, and with nothing while the avatars' side isn't there.
 */
const placeOf = (id: number): Point | null | undefined => avatars()?.getRolePixPoint(id);

/** A skill that is cast in a plot: the cast now, what flies a little later, and the hits when it has arrived. */
export class PlotCast {
  private readonly _skill: PlotSkillRow | undefined;
  private readonly _goal: Point;

  constructor(private readonly _row: PlotRow) {
    // Plots take skills at level 1. An id without a row leaves this undefined, and `start` then
    // does nothing.
    this._skill = QueryTools.getLevelTpl(_row.skillID, 1, "mydb_skillinfo_tbl");
    this._goal = MapUtil.grid2Pix(_row.targetCoord, true);
  }

  /** Nothing that was to follow from casts comes any more. */
  static killAllAction(): void {
    timer.clearAll(PlotCast);
  }

  start(): void {
    const skill = this._skill;
    // `get` answers for full creatures only, so a caster who is shown as a single effect casts
    // nothing.
    if (!skill || !PlotActors.get(this._row.actorID)) return;
    this.cast(skill);
    later(FIRE_TIME, () => this.fire(skill));
  }

  private get mainTarget(): number {
    // Without targets this is 0, which is also the id of the player's own figure.
    return this._row.targetActors[0] ?? 0;
  }

  // ---- the cast

  private cast(skill: PlotSkillRow): void {
    const { actorID } = this._row;
    const from = placeOf(actorID);
    const motionRand = Math.random();
    const endPos = this.aim(skill, from);
    if (!from || !endPos) return;
    const isOnSelf = skill.targetType === SINGLE_SELF || skill.targetType === MULTI_SELF;
    const dir = isOnSelf ? -1 : LogicUtil.parseDir(endPos.x - from.x, endPos.y - from.y);
    world.tellAvatars("attackCret", {
      dir,
      targetID: this.mainTarget,
      attackerID: actorID,
      endPos,
      actType: 0,
      skillTpl: skill,
      wepEffect: skill.wepEffect,
      motionRand,
    });
    this.show(skill, moments.cast, this.mainTarget, endPos, { dwDir: dir, motionRand });
    SysRef.soundCtrl.playEffectSound(skill.castSound);
  }

  /** Where the skill goes; those who move with it arrive there. */
  private aim(skill: PlotSkillRow, from: Point | null | undefined): Point | null | undefined {
    // A shift goes to the row's cell whatever its target type, so it is decided before the switch.
    // Only the recorded cell changes here; the figure is moved by `settle`, unless `isMotionShift`
    // is set.
    if (skill.isShift) {
      PlotActors.place(this._row.actorID, this._row.targetCoord);
      return this._goal;
    }
    switch (skill.targetType) {
      case SINGLE_SELF:
      case MULTI_SELF:
        return from;
      case SINGLE_TARGET:
      case MULTI_TARGET:
        return placeOf(this.mainTarget);
      case MULTI_EARTH:
      case MIX_EARTH_DOT:
        return this._goal;
    }
    return undefined;
  }

  private show(
    skill: PlotSkillRow,
    dwType: number,
    dwTargetId: number,
    targetPos: Point | null | undefined,
    more = {},
  ) {
    const moment = { dwType, dwCasterId: this._row.actorID, dwTargetId, targetPos, skillInfo: skill, ...more };
    world.tellAvatars("avatarPlayerSkill", moment);
  }

  // ---- what flies

  private fire(skill: PlotSkillRow): void {
    const { actorID, targetActors, spEffect } = this._row;
    const from = placeOf(actorID);
    if (!from) return;
    // Set only with bit 16. From here on its presence alone tells `settle` to put the target
    // there.
    const castEndPos = spEffect & PUT_THERE ? this._goal : undefined;
    if (!skill.isMoment) {
      // A `MULTI_EARTH` skill sends one effect to each target, unless `explodeType` is 1; other
      // skills send one to the main target. This concerns only what is seen: all targets are still
      // prepared for a hit below.
      const isSpread = skill.targetType === MULTI_EARTH && skill.explodeType !== 1;
      const aims = isSpread ? targetActors : [this.mainTarget];
      for (const id of aims) this.show(skill, moments.fly, id, placeOf(id), { castEndPos });
    }
    for (const id of targetActors) this.prepareHit(skill, id, from, castEndPos);
  }

  private prepareHit(skill: PlotSkillRow, target: number, from: Point, castEndPos: Point | undefined): void {
    const { actorID, skillDamage, balanceType, spEffect } = this._row;
    const actor = PlotActors.get(target);
    const to = placeOf(target);
    if (!actor || !to) return;
    const cell = spEffect & KNOCK_BACK ? this.knockBack(target, from, to) : MapUtil.pix2Grid(to, true);
    // The HP left are worked out at launch: 100 HP and 30 damage give 70, or 130 when the skill is
    // positive.
    const hit = {
      targetTmpId: target,
      playerTmpId: actorID,
      targetDamage: skillDamage,
      playerDamage: 0,
      balanceType,
      targetResHp: actor.curHP + (skill.isPositive ? skillDamage : -skillDamage),
      btSpEffect: spEffect,
      nCoordX: cell.x,
      nCoordY: cell.y,
      castEndPos,
    };
    if (skill.isMoment) return this.settle(skill, hit, to);
    const cells = Math.hypot(to.x - from.x, to.y - from.y) / MapUtil.curCfg.gwidth;
    // The flight time grows with the distance in cell widths: 15 cells take 1000 * 15 / 15 = 1000
    // ms.
    later((1000 * cells) / FLIGHT, () => this.settle(skill, hit, to));
  }

  /** Where a target lands that is thrown two cells away from the caster. */
  private knockBack(target: number, from: Point, to: Point): Point {
    const dir = LogicUtil.parseDir(to.x - from.x, to.y - from.y);
    const { wCurX = 0, wCurY = 0 } = PlotActors.get(target)?.location ?? {};
    const cell = { x: wCurX, y: wCurY };
    // Directions 1 to 3 add to x and those above 4 take from it; 3 to 5 add to y, while 0, 1 and
    // those above 6 take from it. So direction 2 throws a target from 20,5 to 22,5, and 3 moves it
    // on both axes. A negative direction leaves the cell as it is.
    if (dir > 0 && dir < 4) cell.x += 2;
    else if (dir > 4) cell.x -= 2;
    if (dir > 2 && dir < 6) cell.y += 2;
    else if (dir > 6 || (dir >= 0 && dir < 2)) cell.y -= 2;
    return cell;
  }

  // ---- the hits

  private settle(skill: PlotSkillRow, hit: Hit, at: Point): void {
    const { actorID, spEffect, balanceType } = this._row;
    const { targetTmpId: target, castEndPos, nCoordX: x, nCoordY: y } = hit;
    const actor = PlotActors.get(target);
    actor?.sv("curHP", hit.targetResHp);
    world.tellAvatars("avatarRoleBeaten", hit);
    if (spEffect & KNOCK_BACK) PlotActors.throwTo(target, { x, y }, actorID);
    const row: MapCretRow | undefined = actor?.getTplInfo();
    if (skill.showBlood && balanceType === BalanceType.DAMAGE && row) {
      // Rounding gives 0, 1 or 2, so the effect is 43105, 43106 or 43107, the middle one about
      // half of the time.
      const effectId = row.type === MonsterType.BOSS ? BLOOD : MONSTER_BLOOD + Math.round(2 * Math.random());
      this.show(skill, moments.bleed, target, at, { effectId: String(effectId) });
    }
    this.show(skill, moments.hit, target, at);
    if (spEffect & SHAKE) world.map?.handleLogicCommand(ACGMapNotice.MAP_SHAKE_SCREEN, earthShake);
    // Comes after the throw, so with both bits set the target ends at the row's cell and not where
    // it was thrown.
    if (castEndPos) {
      PlotActors.momentMove(target, castEndPos);
      PlotActors.attachStatus(target, PUT_THERE_STATUS);
    }
    if (skill.isShift && !skill.isMotionShift) PlotActors.momentMove(actorID, this._goal);
    // A `SINGLE_SELF` skill gives its statuses to the caster, even if the row names somebody else
    // as target.
    const bearer = skill.targetType === SINGLE_SELF ? actorID : target;
    for (const status of [skill.relateStatus1, skill.relateStatus2, skill.relateStatus3])
      if (status) PlotActors.attachStatus(bearer, status);
  }
}

interface Hit {
  targetTmpId: number;
  targetResHp: number;
  /** The cell where the target is then. */
  nCoordX: number;
  nCoordY: number;
  castEndPos?: Point;
}

/**
 * `PlotCast` as the owner is what `killAllAction` clears by; a step scheduled under another owner
 * would outlive a skipped plot.
 */
const later = (ms: number, run: () => void): void => timer.once(ms, PlotCast, run, undefined, false);
