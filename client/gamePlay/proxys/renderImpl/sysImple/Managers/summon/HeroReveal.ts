import { gamePlay, type SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { ResType } from "#client/game/resource/utils/ResType";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { SkTplRef } from "#client/gamePlay/proxys/avatarImpl/animation/SkTplRef";
import type { HeroRow } from "#client/gamePlay/proxys/logicImpl/rows";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { ease } from "#engine/ease";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { SysRef } from "#sys/SysRef";
import type { zhaohuan2UI } from "#ui/zhaohuan2UI";
import { CardTool } from "../card/cardBase/CardTool";
import { CardCamp } from "../card/type/CardCamp";
import { CardJob } from "../card/type/CardJob";
import { showBasePicture } from "../grid/basePicture";
import { ManagerBase } from "../ManagerBase";
import { EventSoundRes } from "../sound/EventSoundRes";

/** Effects: the call, light over the screen as it begins and as it breaks, and what is behind heroes. */
const effects = {
  call: "1014",
  begin: "1015",
  burst: "1016",
  beams: "1017",
  rare: "1165",
  light: "1168",
} as const;
/** An effect that can't be had, or that stands still, must not keep anybody from his heroes. */
const PATIENCE = 6000;
/** So long a hero is looked at, whatever the fingers still do. */
const LOOK = 400;
const PAUSE = 50;
const FIVE_STARS = 5;
const SKILL = 100;
const STAR_PAUSE = 110;

/** Light gathers over a terrace, and heroes step out of it in person. */
export abstract class HeroReveal extends ManagerBase<zhaohuan2UI> {
  protected override readonly keepsOthers = true;

  protected _state: "idle" | "calling" | "walking" | "showing" = "idle";
  private _shownAt = 0;
  private _call?: SkeletonEffect;
  private _flash: SkeletonEffect[] = [];
  private _beams?: SkeletonEffect;
  private _figure?: Container;
  /** Skeletons that are kept ready: those of the light for good, those of heroes while it is open. */
  private readonly _ready = new Set<string>();
  private _figures: readonly string[] = [];

  /** Has the light ready before it is needed: on a slow line nobody would see it. */
  prepare(): void {
    for (const id of Object.values(effects)) this.fetch(getFullResUrl(ResType.EFFECT, id, `${id}.sk`));
  }

  private fetch(url: string): void {
    if (this._ready.has(url) || !gamePlay("SkEffect")) return;
    this._ready.add(url);
    SkTplRef.refTpl(this, url, () => {});
  }

  /** Has the heroes' skeletons ready while the light still gathers. */
  protected prepareFigures(models: readonly string[]): void {
    this.letGo();
    this._figures = models.map(model => getFullResUrl(ResType.AVATAR, model, `${model}.sk`));
    for (const url of this._figures) this.fetch(url);
  }

  private letGo(): void {
    for (const url of this._figures) if (this._ready.delete(url)) SkTplRef.releaseTpl(this, url);
    this._figures = [];
  }

  override initPanel(): void {
    const { btnSure, btnAgain } = this._ui;
    UIStage.getInstance().setStagePosConfig(this._ui, { strict4Close: true, noShield: true, noTween: true });
    btnSure.visible = btnAgain.visible = false;
  }

  override afterOpen(): void {
    const { imgShield, imgMask, boxSuper, imgWhite } = this._ui;
    this.clear();
    imgShield.alpha = imgWhite.alpha = 0;
    Tween.to(imgShield, { alpha: 1 }, 1000);
    imgMask.visible = boxSuper.visible = false;
    this.call(this.isRare);
  }

  override afterClose(): void {
    this.clear();
    this.letGo();
    this._ui.boxSuper.visible = false;
  }

  private clear(): void {
    timer.clearAll(this);
    this._state = "idle";
    this.endCall();
    this._figure?.destroy();
    this._figure = undefined;
  }

  private endCall(): void {
    this._call?.offAll();
    for (const effect of [this._call, ...this._flash]) effect?.dispose();
    this._call = undefined;
    this._flash = [];
  }

  // ---- the call

  private call(isRare: boolean): void {
    const { soundCtrl } = SysRef;
    this._state = "calling";
    this._call = ResGetTools.playSkEffect(this._ui.boxEff, effects.call, "zhaomu1");
    if (!this._call) return this.goOn();
    timer.once(PATIENCE, this, this.goOn);
    this._call.once("loaded", this, () => {
      soundCtrl.playEffectSound(isRare ? EventSoundRes.SUMMON_2 : EventSoundRes.SUMMON_1, true);
      this.light(effects.begin);
    });
    if (isRare) this._call.on("label", this, ({ name }: { name: string }) => name === "white" && this.flash());
    this._call.once("motionComplete", this, () => (isRare ? this.breakOut() : this.goOn()));
  }

  /** Somebody great will step out of the light. */
  protected abstract get isRare(): boolean;

  /** Shows the next one, or what comes after all of them. */
  protected abstract next(): void;

  /** Something great is coming: the night is over. */
  private breakOut(): void {
    const { imgMask, boxEff } = this._ui;
    this._call?.offAll();
    this._call?.dispose();
    imgMask.visible = true;
    this._call = ResGetTools.playSkEffect(boxEff, effects.call, "zhaomu2");
    this.light(effects.burst);
    this._call?.on("label", this, ({ name }: { name: string }) => name === "open" && this.goOn());
  }

  private light(id: string): void {
    const effect = ResGetTools.playSkEffect(this._ui.ani1, id);
    if (effect) this._flash.push(effect);
  }

  private flash(): void {
    const { imgWhite } = this._ui;
    Tween.to(imgWhite, { alpha: 1 }, 333, { done: () => Tween.to(imgWhite, { alpha: 0 }, 1666) });
  }

  /** The call is over, or nobody wants to see more of it. */
  private goOn(): void {
    if (this._state !== "calling") return;
    timer.clear(this, this.goOn);
    this._state = "walking";
    this.next();
  }

  // ---- a hero

  /** Shows a hero under a name, as he looks now. */
  protected present(name: string, hero: HeroRow, figure: Container | undefined): void {
    const { boxSuper, boxAni, imgSuperHead, imgMask, labSuperName, imgType, imgJob, labPos } = this._ui;
    this._state = "showing";
    this._shownAt = timer.now;
    this.endCall();
    imgMask.visible = boxSuper.visible = true;
    labSuperName.text = name;
    labPos.text = hero.jobName;
    showBasePicture(imgType, CardCamp.getFlagRes(hero.camp));
    showBasePicture(imgJob, CardJob.getIcon(hero.job));
    this.showSkills(hero);
    this.showFigure(figure);
    SysRef.soundCtrl.playEffectSound(EventSoundRes.SUMMON_3);
    if (hero.rare && hero.star === FIVE_STARS) {
      this.halo(effects.light, "texiao");
      this.halo(effects.rare, "loop");
    }
    boxAni.alpha = 0;
    imgSuperHead.scale(0);
    Tween.to(imgSuperHead, { scaleX: 1, scaleY: 1 }, 260, {
      ease: ease.backOut,
      done: () => Tween.to(boxAni, { alpha: 1 }, 200),
    });
    this.countStars(hero.star);
  }

  /** One star after the other. */
  private countStars(star: number, lit = 0): void {
    this._ui.listStar.Star = lit;
    if (lit < star) timer.once(STAR_PAUSE, this, () => this.countStars(star, lit + 1));
  }

  private showFigure(figure: Container | undefined): void {
    const { imgSuperHead } = this._ui;
    this._figure?.destroy();
    this._beams ??= ResGetTools.playSkEffect(imgSuperHead, effects.beams, "texiao", true);
    this._figure = figure && imgSuperHead.addChild(figure).pos(imgSuperHead.width / 2, imgSuperHead.height);
    this._figure?.scale(2);
  }

  private halo(id: string, motion: string): void {
    const effect = ResGetTools.playSkEffect(this._ui.boxLight, id, motion, true);
    if (effect) this._flash.push(effect);
  }

  private showSkills({ id }: HeroRow): void {
    const { listSkill } = this._ui;
    const skills = CardTool.getNewCard(id).showSkills;
    listSkill.width = skills.length * (SKILL + listSkill.spaceX) - listSkill.spaceX;
    listSkill.array = skills;
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    if (this._state === "calling") {
      this._ui.imgMask.visible = true;
      this.endCall();
      this.goOn();
    } else if (this._state === "showing" && target.name !== "imgIcon" && timer.now - this._shownAt >= LOOK) {
      this._state = "walking";
      this._ui.boxSuper.visible = false;
      this.endCall();
      timer.once(PAUSE, this, this.next);
    }
  }
}
