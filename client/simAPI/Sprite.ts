/*
 * Keeps one texture and hands it to the view that the painter supplies, while the children stay
 * with the base class. A new texture is shown at once if there is a view; otherwise it is only
 * stored until showAll passes it on.
 */
import { Container } from "#engine/Container";
import type { Painter, PictureView } from "#engine/Painter";
import type { Texture } from "#engine/Texture";

/** A container that can show one texture behind its children. The texture belongs to whoever set it. */
export class Sprite extends Container {
  /**
   * Only narrows the type; a real field would start as undefined and wipe out a value set by the
   * base constructor.
   */
  declare protected _view?: PictureView;
  private _bitmapData?: Texture;

  get bitmapData(): Texture | undefined {
    return this._bitmapData;
  }
  set bitmapData(value: Texture | undefined) {
    if (value === this._bitmapData) return;
    this._bitmapData = value;
    this.showBitmap();
  }

  private showBitmap(): void {
    const texture = this._bitmapData;
    this._view?.show(texture, texture?.width ?? 0, texture?.height ?? 0);
  }

  protected override measureWidth(): number {
    // The larger one counts, not the sum: 50 from the base class and a texture 80 wide give 80.
    return Math.max(super.measureWidth(), this._bitmapData?.width ?? 0);
  }

  protected override measureHeight(): number {
    return Math.max(super.measureHeight(), this._bitmapData?.height ?? 0);
  }

  protected override makeView(painter: Painter): PictureView {
    return painter.picture();
  }

  protected override showAll(): void {
    super.showAll();
    this.showBitmap();
  }
}
