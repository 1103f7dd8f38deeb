import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { sound } from "#engine/host/sound";
import type { Picture } from "#engine/Picture";
import type { Scene } from "#engine/scene/Scene";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { SysRef } from "#sys/SysRef";
import { ManagerBase, type ScreenClass } from "../ManagerBase";
import type { StorySumRow } from "./StorySumTpl";

/** A scene with pictures named img1, img2 and so on. */
export interface StoryScene extends Scene {
  btnSkip: Container;
  boxBgEff: Container;
}

const ENTRANCE = 500;
const FAREWELL = 1000;
/** How long a picture stays when no row tells. */
const USUAL_TIME = 4000;
/** How long a picture may take to come before its turn goes by without it. */
const PATIENCE = 5000;

/** Tells a story in pictures, one after the other. They slide in; a click hurries on. */
export class StorySumPanel extends ManagerBase<StoryScene> {
  protected _row?: StorySumRow;
  private _pictures: Picture[] = [];
  private _skins: string[] = [];
  /** The picture that was shown last, from 0; -1 before the first. */
  private _current = -1;
  private _entrance?: Tween;
  private _closing = false;

  /**
   * @param _scene the name of the scene, and of its row in the table
   * @param _closed called when the story was closed
   */
  constructor(
    uiClass: ScreenClass<StoryScene>,
    private readonly _scene: string,
    private readonly _closed?: () => void,
  ) {
    super(uiClass, _scene, "zhandou.json", false);
  }

  override initPanel(): void {
    const { _ui: ui } = this;
    UIStage.getInstance().setStagePosConfig(ui, { strict4Close: true, noTween: true });
    for (let number = 1; ui.getChildByName(`img${number}`); number++)
      this._pictures.push(ui.getChildByName(`img${number}`) as Picture);
    // on a slow line the first comes soonest when it comes alone
    this._skins = this._pictures.map(({ skin }) => skin);
    for (const picture of this._pictures) picture.skin = "";
  }

  private fetch(index: number): void {
    const picture = this._pictures[index];
    if (!picture || picture.skin || this._closing) return;
    picture.once("loaded", this, () => this.fetch(index + 1));
    picture.skin = this._skins[index];
  }

  override afterOpen(): void {
    this._row = TplTable.getTbl("mydb_tupianpianyi_tbl").getTplInfo(this._scene);
    this._ui.alpha = 1;
    for (const picture of this._pictures) picture.visible = false;
    this._current = -1;
    this._closing = false;
    this.fetch(0);
    this.showNext();
  }

  // ---- one picture after the other

  private showNext(): void {
    const picture = this._pictures[++this._current];
    if (!picture) return this.fadeOut();
    this.fetch(this._current);
    if (picture.texture) return this.enter();
    picture.once("loaded", this, this.enter);
    timer.once(PATIENCE, this, this.enter);
  }

  private enter(): void {
    const picture = this._pictures[this._current];
    picture.off("loaded", this, this.enter);
    timer.clear(this, this.enter);
    const { soundCtrl } = SysRef;
    soundCtrl.checkStopLastStorySound();
    const voice = this._row?.sounds[this._current];
    if (voice) soundCtrl.playStoryEffSound(voice);
    picture.visible = true;
    this._entrance = this.easeIn(picture, this._current, ENTRANCE, this.entered);
  }

  /** Lets a picture come, and calls `done` when it is there. */
  protected easeIn(picture: Picture, index: number, ms: number, done: () => void): Tween {
    const [x = 0, y = 0] = this._row?.offsets[index] ?? [];
    return Tween.from<Container>(picture, { x: picture.x + x, y: picture.y + y }, ms, { owner: this, done });
  }

  private entered(): void {
    this._entrance = undefined;
    this.hideCovered();
    const time = this._row?.lastTimes[this._current] ?? USUAL_TIME;
    timer.once(time - ENTRANCE, this, this.showNext);
  }

  /** Pictures under one that fills the screen would shine through when all fades. */
  private hideCovered(): void {
    const { width, height } = this._pictures[this._current];
    if (width < this._ui.width || height < this._ui.height) return;
    for (const picture of this._pictures.slice(0, this._current)) picture.visible = false;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnSkip) this.fadeOut();
    else if (!this._closing) this.hurry();
  }

  /** Shows the present picture wholly, or the next one. */
  private hurry(): void {
    sound.stop();
    if (this._entrance) return this._entrance.complete();
    if (!this._pictures[this._current].visible) return this.enter();
    timer.clear(this, this.showNext);
    this.showNext();
  }

  // ---- the end

  private fadeOut(): void {
    if (this._closing) return;
    this._closing = true;
    this.stopTelling();
    Tween.to<Container>(this._ui, { alpha: 0 }, FAREWELL, { owner: this, done: this.closeMe });
  }

  /** Nothing more comes, neither in its time nor over a slow line. */
  private stopTelling(): void {
    timer.clearAll(this);
    this._pictures[this._current]?.off("loaded", this, this.enter);
  }

  override afterClose(): void {
    this._entrance?.clear();
    this.stopTelling();
    this._closed?.();
    SysRef.soundCtrl.checkStopLastStorySound();
  }
}
