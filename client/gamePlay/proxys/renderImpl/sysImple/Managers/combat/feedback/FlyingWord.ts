import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { CombatStage } from "../CombatStage";
import { stayInside } from "./stayInside";

/** The word of a status or of a cast. It rises over its fighter, and goes along when he moves. */
export class FlyingWord extends IconApe {
  private _bearer?: CombatStage;
  private _low = 0;
  private _risen = 0;

  constructor() {
    super();
    this.anchorX = this.anchorY = 0.5;
  }

  /** @param low how far below him it begins */
  setWord(picture: string, bearer: CombatStage, low: number): void {
    this.resID = picture;
    this._bearer = bearer;
    this._low = low;
  }

  /** How far it has come. */
  get risen(): number {
    return this._risen;
  }
  set risen(value: number) {
    this._risen = value;
    const { parent, _bearer: bearer } = this;
    if (!parent || !bearer) return;
    const { x, y } = parent.fromOther(bearer.modelStage, { x: 0, y: this._low });
    this.pos(stayInside(parent, x, this.width * this.scaleX), y - value);
  }
}
