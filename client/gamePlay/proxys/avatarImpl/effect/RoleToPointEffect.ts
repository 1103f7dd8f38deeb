/*
 * Copies a fixed place into the aim before each step, so that the flight of the base class ends
 * there.
 */
import type { Point } from "#engine/Container";
import type { RoleBase } from "../role/RoleBase";
import { FlyingEffect } from "./FlyingEffect";

const CELLS_PER_SECOND = 20;

/** Flies to a place. */
export class RoleToPointEffect extends FlyingEffect {
  constructor(
    caster: RoleBase | undefined,
    private readonly _point: Point | undefined,
    id: string,
    motion: string,
  ) {
    super(caster, id, motion, CELLS_PER_SECOND);
  }

  protected override takeAim(): boolean {
    // Without a place the effect is disposed of at its first update.
    if (!this._point) return false;
    this._aim.x = this._point.x;
    this._aim.y = this._point.y;
    return true;
  }
}
