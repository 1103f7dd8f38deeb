import type { LoaderArgs } from "#client/game/resource/loader/impl/LoaderArgs";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { loader } from "#engine/load/Loader";
import { Texture } from "#engine/Texture";
import { timer } from "#engine/Timer";
import { Ape } from "./Ape";

/** How long an icon keeps its picture while it is off the stage. */
const PATIENCE = 60_000;

/** A picture by its id: items, portraits, marks. An empty id and "0" mean none. */
export class IconApe extends Ape {
  constructor(
    resID = "",
    private _baseUI = false,
    /** Whether the icon takes the size of its picture. */
    public resize2Text = true,
  ) {
    super(_baseUI ? "uiACBase" : "icon", resID);
  }

  override get resID(): string {
    return this._resID;
  }
  override set resID(value: string | number | undefined) {
    const id = String(value ?? "");
    if (id === this._resID) return;
    this.leaveRes();
    this._resID = id;
    // a picture that is there already comes within a frame or two; until then the old one stays, or lists would flicker
    if (!this.isValid || !loader.find(getFullResUrl(this.resType, id))) this.texture = undefined;
    this.checkLoadRes();
  }

  /** True: the picture is one of the base atlas; false: it is an icon. */
  get baseUI(): boolean {
    return this._baseUI;
  }
  set baseUI(value: boolean) {
    if (value === this._baseUI) return;
    this.leaveRes();
    this._baseUI = value;
    this.resType = value ? "uiACBase" : "icon";
  }

  /** An icon is set by its id. */
  override get skin(): string {
    return "";
  }
  override set skin(_value: string | undefined) {}

  private get isValid(): boolean {
    return this._resID !== "" && this._resID !== "0";
  }

  override checkLoadRes(): void {
    if (this.isValid) super.checkLoadRes();
  }

  override resLoaded(texture: unknown, { resID }: LoaderArgs): void {
    if (!(texture instanceof Texture) || resID !== this._resID || !this.onStage) return;
    if (this.resize2Text) this.size(texture.width, texture.height);
    this.texture = texture;
  }

  /** Leaves the picture, also while the icon is shown. */
  override checkClearRef(): void {
    if (!this.isValid) return;
    this.texture = undefined;
    this.leaveRes();
  }

  private leaveRes(): void {
    if (this.isValid) this.task.clearRefOnce(this, this._resID);
    timer.clear(this, this.checkClearRef);
  }

  protected override _onAdded(): void {
    timer.clear(this, this.checkClearRef);
    this.checkLoadRes();
  }

  protected override _onRemove(): void {
    timer.once(PATIENCE, this, this.checkClearRef);
  }

  override destroy(): void {
    this.leaveRes();
    super.destroy();
  }
}
