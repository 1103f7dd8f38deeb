/*
 * Turns a wish to use a skill into a server request and, if nothing has to be awaited, a motion on
 * the map. `useSkill` first checks what hinders the caster, then lets a `Cast` take one of three
 * routes by the skill's row: at a creature, at a cell, or around the caster. Each route completes
 * the one request object, sends it, and starts the motion last. The result is a `SkillUseCode`; 0
 * promises no more than that there is nothing to report.
 */
import { world } from "#client/game/acg/logic/world";
import type { Point } from "#engine/Container";
import { MapUtil } from "../../mapImpl/MapUtil";
import type { BehaveCmd } from "../behave/BehaveCmd";
import { LogicUtil } from "../LogicUtil";
import { aimsAtCreature, type SkillRow } from "../rows";
import { SkillTargetType } from "../types/SkillTargetType";
import { SkillUseCode } from "../types/SkillUseCode";
import type { Cret } from "./Cret";
import type { Skill } from "./Skill";

/** What the server is told of a skill that is used on the map. */
export interface SkillRequest {
  skillid: number;
  dir: number;
  dstX: number;
  dstY: number;
  target?: number;
  tpl?: SkillRow;
  opindex?: number;
}

/** Asks the server for a skill and plays its motion, unless the server or a chant comes first. */
export function useSkill(cret: Cret, skill: Skill | undefined, behave: BehaveCmd, now: number): number {
  const row = skill?.baseInfo;
  if (!skill || !row) return SkillUseCode.NO_SKILL;
  const hindrance = findHindrance(cret, skill, now);
  if (hindrance) return hindrance;
  const cast = new Cast(cret, row, behave, now);
  // Comes before the test for ground types, because `needTarget` overrules them: a MULTI_EARTH row
  // (5) with `needTarget` 1 is cast at a creature, not at the cell.
  if (aimsAtCreature(row)) return cast.atCreature();
  if (row.targetType === SkillTargetType.MULTI_EARTH || row.targetType === SkillTargetType.MIX_EARTH_DOT)
    return cast.atGround();
  return cast.aroundSelf();
}

/**
 * The first hindrance found wins: a silenced caster whose skill also cools down gets COOLING_DOWN.
 * Returns 0 for none, which `useSkill` takes as leave to go on.
 */
function findHindrance(cret: Cret, skill: Skill, now: number): number {
  if (cret.justAsked(now)) return SkillUseCode.JUST_ASKED;
  // With a cycle of 800 and a motion begun at 10000, 10799 is refused and 10800 passes; a cycle of
  // 0 blocks nothing.
  if (cret.motionCycle && now - cret.motionTime < cret.motionCycle) return SkillUseCode.IN_MOTION;
  if (!cret.cooledDown(skill, now)) return SkillUseCode.COOLING_DOWN;
  if (cret.skillSilent) return SkillUseCode.SILENCED;
  if (cret.paralysis) return SkillUseCode.PARALYSED;
  if (cret.beatenDown) return SkillUseCode.BEATEN_DOWN;
  return 0;
}

/** One use of a skill. */
class Cast {
  private readonly _request: SkillRequest;
  private readonly _cycle: number;

  constructor(
    private readonly _cret: Cret,
    private readonly _row: SkillRow,
    private readonly _behave: BehaveCmd,
    private readonly _now: number,
  ) {
    // Both stay -1 when no cell is aimed at, as for a positive skill in `aroundSelf`.
    this._request = { skillid: _row.id, dir: 0, dstX: -1, dstY: -1 };
    this._cycle = _cret.cycleTime(_row);
  }

  atCreature(): number {
    const row = this._row;
    const target = world.data.crets.get(this._behave.destId);
    if (!target) return SkillUseCode.NO_TARGET;
    if (!row.isPositive && !this._cret.allowAttackTarget(target)) return SkillUseCode.NOT_TO_ATTACK;
    const cell = cellOf(target.tmpID);
    const pixel = pixelOf(target.tmpID);
    if (!cell || !pixel) return SkillUseCode.TARGET_NOWHERE;
    // Out of range gives HANDLED here with nothing sent, while `atGround` returns OUT_OF_RANGE.
    if (!LogicUtil.targetInSkillRange(cell, cellOf(this._cret.tmpID), row)) return SkillUseCode.HANDLED;

    // A MULTI_SELF row gets here only through `needTarget`. The request then names the caster, but
    // cell and motion still go to the target.
    const onSelf = row.targetType === SkillTargetType.MULTI_SELF && row.spProp !== 4;
    this._request.target = onSelf ? this._cret.tmpID : target.tmpID;
    this._request.tpl = row;
    this.aimAt(cell);
    this.send();
    if (!row.svrVerify && !row.chantTime) this.play(this.dirTo(pixel), target.tmpID, pixel);
    return SkillUseCode.HANDLED;
  }

  aroundSelf(): number {
    const row = this._row;
    this._request.target = this._cret.tmpID;
    let locked: Cret | undefined;
    let at: Point | undefined;
    if (row.targetType === SkillTargetType.MULTI_SELF && !row.isPositive) {
      locked = world.data.crets.get(this._cret.targetID);
      // Without a locked creature, or when it has no cell, the behaviour's destination is aimed
      // at.
      const cell = (locked && cellOf(locked.tmpID)) ?? this.destination;
      this.aimAt(cell);
      at = MapUtil.grid2Pix(cell, true);
    }
    this.send();
    // `svrVerify` holds the motion back only if a creature is locked; a direction of -1 goes with
    // a use that has no aim.
    if (!row.chantTime && !(row.svrVerify && locked)) this.play(at ? this.dirTo(at) : -1, this._cret.tmpID, at);
    return SkillUseCode.HANDLED;
  }

  atGround(): number {
    const row = this._row;
    const cell = this.destination;
    if (!LogicUtil.targetInSkillRange(cell, cellOf(this._cret.tmpID), row)) return SkillUseCode.OUT_OF_RANGE;
    this._request.target = this._behave.destId;
    this.aimAt(cell);
    this.send();
    const pixel = MapUtil.grid2Pix(cell, true);
    if (!row.chantTime) this.play(this.dirTo(pixel), this._behave.destId, pixel);
    return SkillUseCode.HANDLED;
  }

  private get destination(): Point {
    return { x: this._behave.destGridX, y: this._behave.destGridY };
  }

  private aimAt(cell: Point): void {
    this._request.dstX = cell.x;
    this._request.dstY = cell.y;
  }

  private dirTo(pixel: Point): number {
    const own = pixelOf(this._cret.tmpID) ?? pixel;
    return LogicUtil.parseDir(pixel.x - own.x, pixel.y - own.y);
  }

  private send(): void {
    this._cret.useSkillReq(this._request, this._cycle, this._now);
  }

  private play(dir: number, target: number, at?: Point): void {
    this._cret.processSkillMotion(this._row, dir, target, at, this._cycle, this._now);
  }
}

const cellOf = (tmpId: number) => world.avatar?.avatarProxy?.getRoleGridPoint(tmpId) ?? undefined;
const pixelOf = (tmpId: number) => world.avatar?.avatarProxy?.getRolePixPoint(tmpId) ?? undefined;
