import type { LoaderArgs } from "#client/game/resource/loader/impl/LoaderArgs";
import { LoaderTask } from "#client/game/resource/loader/impl/LoaderTask";
import { device } from "#engine/host/device";
import { loader } from "#engine/load/Loader";
import { Picture } from "#engine/Picture";
import { Scene } from "#engine/scene/Scene";
import type { Texture } from "#engine/Texture";
import { timer } from "#engine/Timer";

/** How long a picture is kept while its control is off the stage. */
const PATIENCE = 120_000;

/**
 * The picture element of every screen. Pictures of loaded atlases show at once and cost nothing; any other is loaded while
 * the control is on the stage, and given back some time after it has left.
 */
export class Image extends Picture {
  /** Skins that are pictures of their own, not parts of an atlas. */
  private static readonly _ownFiles = new Set<string>();

  private readonly _loadTask = LoaderTask.getTask("uiAtlasClip");
  private _url = "";

  override get skin(): string {
    return this._url;
  }
  override set skin(value: string | undefined) {
    const url = value ?? "";
    if (url === this._url) return;
    if (this.isSeparate) this.clearImgRef();
    this._url = url;
    const texture = url ? loader.findTexture(url) : undefined;
    if (texture) {
      if (this.isSeparate) this._loadTask.addRefOnceByUrl(this, url);
      this.texture = texture;
    } else if (url) {
      Image._ownFiles.add(url);
      this.checkLoadImgRes();
    } else this.texture = undefined;
  }

  private get isSeparate(): boolean {
    return Image._ownFiles.has(this._url);
  }

  protected override displayed(): void {
    super.displayed();
    if (this.isSeparate) this.checkLoadImgRes();
  }

  protected override undisplayed(): void {
    super.undisplayed();
    if (this.isSeparate) this.checkClearImgRef();
  }

  /** Asks for the picture while the control is on the stage. */
  checkLoadImgRes(): void {
    if (!this.onStage) return;
    timer.clear(this, this.clearImgRef);
    if (this.texture?.url === this._url) return;
    const asked = this._loadTask.runByUrl(this._url, this.imgLoaded, this, undefined, true);
    if (!asked) this.texture = undefined;
  }

  imgLoaded(texture: Texture | undefined, { url }: LoaderArgs): void {
    if (url === this._url) this.texture = texture;
  }

  /** Gives the picture back later, unless its screen keeps it; the little memory of iOS devices doesn't wait. */
  checkClearImgRef(): void {
    if (this.onStage || this.isKept()) return;
    if (device.iOS) this.clearImgRef();
    else timer.once(PATIENCE, this, this.clearImgRef);
  }

  private isKept(): boolean {
    for (let node = this.parent; node; node = node.parent) if (node instanceof Scene && node.cacheImg) return true;
    return false;
  }

  clearImgRef(): void {
    this.texture = undefined;
    this._loadTask.clearRefOnceByUrl(this, this._url);
    timer.clear(this, this.clearImgRef);
  }

  override destroy(): void {
    if (this.isSeparate) this.clearImgRef();
    super.destroy();
  }
}
