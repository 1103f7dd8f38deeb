import { MyFilters } from "#client/game/acg/render/sysTools/utils/MyFilters";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { Button } from "#engine/controls/Button";
import { Tween } from "#engine/Tween";

const PRESSED = 2;
const PRESSED_SCALE = 0.9;

const darkFilter = MyFilters.getAddClrFilter(-20, -20, -20);

/** The outline that the label of each base button has; a colour serves its other sizes too. */
const outlines: Record<string, string> = {
  sbtn_orange: "#aa471d",
  sbtn_huang2: "#aa471d",
  sbtn_green: "#2f6829",
  sbtn_green1: "#2f6829",
  sbtn_blue: "#285a8d",
  sbtn_red: "#6f2609",
};
const baseFolder = getFullResUrl("uiACBase", "");

/** The game's button: it shrinks and darkens while it is pressed. */
export class ScaleButton extends Button {
  /** Milliseconds that it takes to shrink, and to grow again. */
  scaleTime = 100;
  private _darken = false;
  private _scaling?: Tween;

  constructor(skin?: string, label = "") {
    super();
    if (skin) this.skin = skin;
    if (label) this.label = label;
  }

  override get skin(): string {
    return super.skin;
  }
  override set skin(value: string | undefined) {
    const name = value?.startsWith(baseFolder)
      ? value.slice(baseFolder.length).replace(/(_wide|_small)?\.png$/, "")
      : "";
    if (Object.hasOwn(outlines, name)) this.labelStrokeColor = outlines[name];
    super.skin = value;
  }

  override get state(): number {
    return super.state;
  }
  override set state(value: number) {
    super.state = value;
    const pressed = value === PRESSED;
    this.darken = pressed;
    this.scaleTo(pressed ? PRESSED_SCALE : 1);
  }

  private scaleTo(scale: number): void {
    this._scaling?.clear();
    if (scale === this.scaleX && scale === this.scaleY) return;
    this._scaling = Tween.to<ScaleButton>(this, { scaleX: scale, scaleY: scale }, this.scaleTime, { replace: false });
  }

  /** A finger at its edge still presses it when it has shrunk away from there. */
  protected override hitsArea(x: number, y: number): boolean {
    const { pivotX, pivotY } = this;
    const [scaleX, scaleY] = [this.scaleX, this.scaleY].map(scale => Math.min(scale, 1));
    return super.hitsArea(pivotX + (x - pivotX) * scaleX, pivotY + (y - pivotY) * scaleY);
  }

  get darken(): boolean {
    return this._darken;
  }
  set darken(value: boolean) {
    if (value === this._darken) return;
    this._darken = value;
    this.refreshFilters();
  }

  override get gray(): boolean {
    return super.gray;
  }
  override set gray(value: boolean) {
    super.gray = value;
    this.refreshFilters();
  }

  /** A grey button stays as it is while it is pressed. */
  refreshFilters(): void {
    const others = this.filters.filter(({ kind }) => kind !== "color");
    this.filters = this._darken && !this.gray ? [...others, darkFilter] : others;
  }
}
