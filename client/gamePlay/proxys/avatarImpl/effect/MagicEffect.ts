import { AvatarScene } from "../AvatarScene";
import { EffectAnimation } from "../animation/EffectAnimation";
import type { FigureRow, RoleData } from "../role/RoleData";
import { EffectManager } from "./EffectManager";

/** What the creature's row tells besides. */
interface MagicRow extends FigureRow {
  readonly deadEffectID?: string;
}

/** Magic on the ground: a creature that is shown as an effect. */
export class MagicEffect extends EffectAnimation {
  private _deadEffectId = "0";

  /** @param data the creature; it comes after the effect was made */
  override init(data?: RoleData): void {
    if (!data) return;
    this._deadEffectId = (data.templateInfo as MagicRow | undefined)?.deadEffectID || "0";
    this.changeSkin(data.szModel ?? "", "start");
    this.play(0, true);
  }

  /** What is seen when the magic breaks. */
  showDeadEffect(): void {
    if (this._deadEffectId === "0") return;
    const effect = EffectManager.getEffect(this._deadEffectId, "bomb");
    AvatarScene.getInstance().groundMagicLayer.addChild(effect).pos(this.x, this.y);
  }
}
