import { Sprite } from "#client/simAPI/Sprite";
import type { Container } from "#engine/Container";
import { Tween } from "#engine/Tween";
import { DollUnit } from "../animation/DollUnit";
import type { RoleBase } from "../role/RoleBase";

const FADE_TIME = 2000;

/** What a fast role leaves behind: its figure as it stood, which fades. */
export class IllusionRoleEffect extends Sprite {
  constructor(private readonly _role: RoleBase) {
    super();
  }

  setUp(): void {
    const { doll } = this._role;
    this.scale(this._role.scaleX * doll.scaleX, this._role.scaleY * doll.scaleY);
    this.pivotX = doll.pivotX;
    this.pivotY = doll.pivotY;
    for (const unit of doll.aniUnitArr) this.addChild(copyOf(unit));
    this.alpha = 0.9;
    Tween.to<Container>(this, { alpha: 0.1 }, FADE_TIME, { owner: this, done: this.destroy });
  }
}

/** A part of a figure that stands still where the other one is now. */
function copyOf(unit: DollUnit): DollUnit {
  const { position } = unit;
  const copy = new DollUnit();
  copy.resID = unit.dyeType ? `${unit.resID}-${unit.dyeType}` : unit.resID;
  copy.scaleX = unit.scaleX;
  copy.on("loaded", copy, () => {
    copy.position = position;
    copy.pause();
  });
  return copy;
}
