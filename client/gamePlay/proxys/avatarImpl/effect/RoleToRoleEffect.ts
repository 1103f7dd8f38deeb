/*
 * Steers at a role that may walk: its hit point is read anew before each step, so the flight bends
 * after it.
 */
import type { RoleBase } from "../role/RoleBase";
import { FlyingEffect } from "./FlyingEffect";

const CELLS_PER_SECOND = 10;

/** Flies after a role until it hits. */
export class RoleToRoleEffect extends FlyingEffect {
  constructor(
    caster: RoleBase | undefined,
    private readonly _target: RoleBase | undefined,
    id: string,
    motion: string,
    turn = 0,
  ) {
    super(caster, id, motion, CELLS_PER_SECOND, turn);
  }

  protected override takeAim(): boolean {
    // A target that was taken off its parent ends the flight without a hit.
    if (!this._target?.parent) return false;
    this._aim.x = this._target.x + this._target.beatenAnchorX;
    this._aim.y = this._target.y + this._target.beatenAnchorY;
    return true;
  }
}
