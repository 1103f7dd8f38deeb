import { findClass } from "#client/vudra/tools/classes";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import type { Scene } from "#engine/scene/Scene";
import { timer } from "#engine/Timer";
import type { Label } from "#engine/text/Label";
import { ACGRender } from "../../ACGRender";
import { YYTween } from "../utils/YYTween";
import { Ape } from "./Ape";

/** The wheels that turn while a screen takes long to load. */
type GearView = Scene & { imgGear1: Container; imgGear2: Container; labProgress: Label };

const patience = 3000;

/** Loads the atlas of one screen and then makes the screen. Event "loaded" when `view` is there. */
export class UIApe extends Ape {
  private _screen?: Scene;
  private _uiLoading = false;
  private _progress?: GearView;
  /** The share of the atlas that is there. */
  private _share = 0;

  constructor(
    private readonly _uiClass: new () => Scene,
    uiCfg = "",
    private readonly _uiAtlas = "",
  ) {
    super("uiAtlas", uiCfg, _uiAtlas);
  }

  /** The screen; one frame after it was made. */
  get view(): Scene | undefined {
    return this._uiLoading ? undefined : this._screen;
  }

  get uiLoading(): boolean {
    return this._uiLoading;
  }

  override checkLoadRes(): void {
    if (this._uiLoading || this._screen) return;
    this._uiLoading = true;
    const layer = ACGRender.myTips;
    this.pos(layer.width / 2, layer.height / 2);
    timer.once(patience, this, this.showGears);
    this.cfgLoaded();
  }

  private cfgLoaded(): void {
    if (!this._uiAtlas) return this.resLoaded();
    const asked = this.task.run(this._uiAtlas, this.resLoaded, this, undefined, this.uiProgress);
    // an atlas that failed too often is not asked for again; the screen opens without its pictures
    if (!asked) this.resLoaded();
  }

  override resLoaded(): void {
    this._screen = create(this._uiClass);
    this.hideGears();
    this.removeSelf();
    timer.frameOnce(1, this, this.tellLoaded);
  }

  private tellLoaded(): void {
    this._uiLoading = false;
    this.event("loaded", this);
  }

  /** Keeps the atlas; screens never give theirs back. */
  addRef(): void {
    if (this._uiAtlas) this.task.addRefOnce(this, this._uiAtlas);
  }

  delRef(): void {
    if (this._uiAtlas) this.task.clearRefOnce(this, this._uiAtlas);
  }

  override checkClearRef(): void {}

  private showGears(): void {
    const GearScene = findClass("gamePlay.ui.chilunjiazaiUI") as new () => GearView;
    const gears = create(GearScene);
    this._progress = gears;
    gears.anchorX = 0.5;
    gears.anchorY = 0.5;
    this.addChild(gears);
    this.showShare();
    turn(gears.imgGear1, 360);
    turn(gears.imgGear2, -360);
  }

  private hideGears(): void {
    timer.clear(this, this.showGears);
    this._progress?.destroy();
    this._progress = undefined;
  }

  private uiProgress(share: number): void {
    this._share = share;
    this.showShare();
  }

  private showShare(): void {
    if (this._progress) this._progress.labProgress.text = `全力加载UI中...${Math.floor(100 * this._share)}%`;
  }
}

/** Turns a wheel round and round. */
function turn(gear: Container, angle: number): void {
  YYTween.to(gear, { rotation: angle }, 2000, undefined, undefined, true, 0, true);
}
