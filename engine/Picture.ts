import { Container } from "./Container";
import { loader } from "./load/Loader";
import type { Painter, PictureView, Slice } from "./Painter";
import { parseSlice } from "./slice";
import type { Texture } from "./Texture";

/** Shows one texture, stretched to its size where one was set. Event "loaded" each time a texture is there. */
export class Picture extends Container {
  declare protected _view?: PictureView;
  private _texture?: Texture;
  private _slice?: Slice;
  private _tint = 0xffffff;
  private _holds = false;
  private _skin = "";

  /** The picture's address. A texture that is loaded shows at once; others are fetched while the picture is on the stage. */
  get skin(): string {
    return this._skin;
  }
  set skin(value: string | undefined) {
    const skin = value ?? "";
    if (skin === this._skin) return;
    this._skin = skin;
    this.skinChanged();
  }

  /** Finds the texture of a new skin; the game's own pictures count their references here. */
  protected skinChanged(): void {
    this.texture = this._skin ? loader.findTexture(this._skin) : undefined;
    if (!this.texture && this.onStage) this.loadSkin();
  }

  private loadSkin(): void {
    const skin = this._skin;
    if (!skin) return;
    loader.load(skin, {
      kind: "image",
      caller: this,
      patient: true,
      done: texture => {
        if (skin === this._skin) this.texture = texture as Texture | undefined;
      },
    });
  }

  get texture(): Texture | undefined {
    return this._texture;
  }
  set texture(value: Texture | undefined) {
    if (value === this._texture) return;
    this.letGo();
    this._texture = value;
    if (this.onStage) this.hold();
    if (!this.hasWidth || !this.hasHeight) this.sizeChanged();
    this.showTexture();
    if (value) this.event("loaded");
  }

  /** Borders that keep their size when it is stretched: "top,right,bottom,left[,repeat]". */
  set sizeGrid(value: string | undefined) {
    this._slice = parseSlice(value);
    this.showTexture();
  }

  /** Colours the picture; white leaves it as it is. */
  get tint() {
    return this._tint;
  }
  set tint(value: number) {
    this._tint = value;
    this._view?.tintBy(value);
  }

  protected override measureWidth(): number {
    return this._texture?.width ?? 0;
  }

  protected override measureHeight(): number {
    return this._texture?.height ?? 0;
  }

  protected override makeView(painter: Painter): PictureView {
    return painter.picture();
  }

  protected override showAll(): void {
    super.showAll();
    this.showTexture();
    if (this._tint !== 0xffffff) this._view?.tintBy(this._tint);
  }

  protected override sizeChanged(): void {
    this.showTexture();
    super.sizeChanged();
  }

  private showTexture(): void {
    this._view?.show(this._texture, this.width, this.height, this._slice);
  }

  protected override displayed(): void {
    this.hold();
    this.showTexture();
    if (!this._texture) this.loadSkin();
  }

  protected override undisplayed(): void {
    this.letGo();
    if (!this._texture) loader.cancel(this._skin, this);
  }

  override destroy(): void {
    super.destroy();
    this.letGo();
    this._texture = undefined;
  }

  /** A texture stays on the graphics card while somebody on the stage shows it. */
  private hold(): void {
    if (this._holds || !this._texture) return;
    this._holds = true;
    this._texture.hold();
  }

  private letGo(): void {
    if (!this._holds) return;
    this._holds = false;
    this._texture?.release();
  }
}
