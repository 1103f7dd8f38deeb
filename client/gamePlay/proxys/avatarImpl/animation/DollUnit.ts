import { ModelDyeType } from "../publics/ModelDyeType";
import { SkAnimation } from "./SkAnimation";

/** Motions that most figures play all the time; they share the frames of these. */
const shared = new Set(["idle", "die", "beaten"]);
const [SHARED, OWN] = [0, 2];

/** One part of a figure: the body, a wing, a weapon. */
export class DollUnit extends SkAnimation {
  unitName = "";
  /** Its layer in each direction. */
  zIndices: readonly number[] = [];
  private _dyeType = 0;

  override get resID(): string {
    return super.resID;
  }
  /** "1205", or "1205-3" with a dye. */
  override set resID(model: string | number) {
    const [id, dye] = String(model).split("-");
    super.resID = id;
    this.dyeType = Number(dye) || 0;
  }

  /** The row of its dye; 0 for none. */
  get dyeType(): number {
    return this._dyeType;
  }
  set dyeType(value: number) {
    if (value === this._dyeType) return;
    this._dyeType = value;
    const filter = value ? ModelDyeType.getColorFilter(value) : undefined;
    this.filters = filter && [filter];
  }

  getZIndex(dir: number): number {
    return this.zIndices[dir] ?? 0;
  }

  /** 1 shows it in a mirror. */
  changeDir(dir: number): void {
    this.scaleX = dir === 1 ? -1 : 1;
  }

  protected override motionChanged(): void {
    this._mode = shared.has(this.motion) ? SHARED : OWN;
  }
}
