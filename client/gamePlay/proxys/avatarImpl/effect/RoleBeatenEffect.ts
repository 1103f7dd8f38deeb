import { RoleBaseEffect } from "./RoleBaseEffect";

/** An effect where a role is hit. */
export class RoleBeatenEffect extends RoleBaseEffect {
  protected override get lift(): number {
    return this._role.beatenAnchorY;
  }
}
