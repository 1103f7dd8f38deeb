import { Picture } from "../Picture";
import { Texture } from "../Texture";

/** The looks cut from a picture, so that all buttons of one skin share them. */
const cuts = new WeakMap<Texture, Texture[]>();

/** Cuts a picture into looks of one height, from the top. */
function cut(whole: Texture, count: number): Texture[] {
  const known = cuts.get(whole);
  if (known?.length === count) return known;
  const height = whole.height / count;
  const { frame, trim } = whole;
  const looks = Array.from({ length: count }, (_, index) => {
    // what is left of the empty border that was cut off when the picture was packed
    const top = Math.max(trim.y, index * height);
    const bottom = Math.max(top, Math.min(trim.y + frame.height, (index + 1) * height));
    return new Texture(
      whole.url,
      whole.page,
      { x: frame.x, y: frame.y + top - trim.y, width: frame.width, height: bottom - top },
      { x: trim.x, y: top - index * height, width: whole.width, height },
    );
  });
  cuts.set(whole, looks);
  return looks;
}

/** A picture that holds several looks, one below the other, and shows one of them. */
export class StatePicture extends Picture {
  private _whole?: Texture;
  private _count = 1;
  private _look = 0;

  override get texture(): Texture | undefined {
    return this._whole;
  }
  override set texture(value: Texture | undefined) {
    this._whole = value;
    this.showLook();
  }

  /** How many looks there are. */
  get count() {
    return this._count;
  }
  set count(value: number) {
    this._count = Math.max(1, value);
    this.showLook();
  }

  get look() {
    return this._look;
  }
  set look(value: number) {
    this._look = value;
    this.showLook();
  }

  private showLook(): void {
    const looks = this._whole && this._count > 1 ? cut(this._whole, this._count) : undefined;
    super.texture = looks ? looks[Math.min(this._look, this._count - 1)] : this._whole;
  }
}
