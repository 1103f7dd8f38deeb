import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { ease } from "#engine/ease";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { SysRef } from "#sys/SysRef";
import { MapActType } from "../../Others/MapActType";
import { StringTpl } from "../../Others/tpl/StringTpl";
import type { CombatFieldBase } from "../CombatFieldBase";
import { CombatRes } from "./CombatRes";

/** For new players the loading takes at least so long. */
const LEAST_TIME = 2000;
/** Then the battle begins without what a broken line still keeps away. */
const LONGEST_TIME = 30_000;
const TIPS = 1038;
const PICTURES = 4;
/** Where what moves lies in the scene: over the background, under all else. */
const FIELD_PLACE = 2;

const oneOf = (count: number): number => Math.floor(Math.random() * count);

/** Fetches the figures and effects of a battle before it is seen, and shows how far that is. */
export class CombatLoading {
  /** The share that only time decides. */
  private readonly _fakeResNum = 20;
  private _curFakeResNum = 0;
  private _wanted = 0;
  private _resReady = false;
  private readonly _res: CombatRes;

  constructor(private readonly _field: CombatFieldBase) {
    this._res = new CombatRes(_field, () => this.checkAllLoadOk());
  }

  get resReady(): boolean {
    return this._resReady;
  }

  /** How much there is to load, and how much of that is done. */
  get resNum(): number {
    return this._wanted + this._res.wanted;
  }
  get fakeLoaded(): number {
    return this._curFakeResNum + this._res.loaded;
  }

  get curFakeResNum(): number {
    return this._curFakeResNum;
  }
  set curFakeResNum(value: number) {
    this._curFakeResNum = value;
    this.checkAllLoadOk();
  }

  // ---- loading

  /** Loads what the rounds from the present one on need. */
  checkLoadCombatRes(): void {
    const { chlgInfo, curRound } = this._field;
    if (!chlgInfo) return;
    this.releaseCombatResRef();
    this._resReady = false;
    this._curFakeResNum = 0;
    this._wanted = this.takesItsTime ? this._fakeResNum : 0;
    this.showLoading();
    timer.once(LONGEST_TIME, this, this.finishLoading);
    this._res.load(chlgInfo, Math.max(0, curRound - 1));
    if (this._wanted) Tween.to<CombatLoading>(this, { curFakeResNum: this._wanted }, LEAST_TIME, { ease: ease.circIn });
    else this.checkAllLoadOk();
  }

  private get isStory(): boolean {
    return this._field.insTpl?.mapActType === MapActType.STORY;
  }

  /** A story goes on as soon as it can. */
  private get takesItsTime(): boolean {
    return !this.isStory && MyLogicData.getLevel() <= (SysRef.combatInfoManager?.fakeLoadingLev ?? 0);
  }

  private checkAllLoadOk(): void {
    const { view } = this._field;
    if (!view || this._resReady) return;
    const share = Math.min(1, this.fakeLoaded / (this.resNum || 1));
    view.progLoading.value = view.progSimLoading.value = share;
    if (this.fakeLoaded >= this.resNum) this._field.finishLoading();
  }

  // ---- the loading screen

  private showLoading(): void {
    const { view, insTpl } = this._field;
    if (!view || !insTpl) return;
    const { isStory } = this;
    const tips = StringTpl.getTexts(TIPS);
    view.imgTipArena.visible = view.boxChlgInfo.visible = false;
    view.progLoading.value = view.progSimLoading.value = 0;
    view.labGameTips.text = tips[oneOf(tips.length)];
    view.imgField.skin = getFullResUrl("map", insTpl.mapRes, `${insTpl.mapRes}.jpg`);
    if (!isStory) view.imgLoadingFg.skin = getFullResUrl("uiCommon", `img_jiazairenwu${1 + oneOf(PICTURES)}.png`);
    view.boxPVP.visible = insTpl.balanceMode === 1;
    view.progSimLoading.visible = isStory;
    view.progLoading.visible = view.labGameTips.visible = view.imgLoadingFg.visible = !isStory;
    view.boxAniRoot.removeSelf();
    view.imgLoadingBg.visible = true;
    view.imgFightStartMask.alpha = 1;
    view.imgFightStartMask.visible = false;
    if (SysRef.combatInfoManager) SysRef.combatInfoManager.hideWLoading = true;
  }

  /** All is there: the field is seen. */
  finishLoading(): void {
    const { view } = this._field;
    if (!view || this._resReady) return;
    this._resReady = true;
    timer.clear(this, this.finishLoading);
    view.addChildAt(view.boxAniRoot, FIELD_PLACE);
    view.imgLoadingBg.visible = false;
    view.imgFightStartMask.visible = !this._field.hasBegun;
    view.boxChlgInfo.visible = true;
    if (this._field.isOpen && SysRef.combatInfoManager) SysRef.combatInfoManager.hideWLoading = false;
    this._field.readyGo();
  }

  // ---- the end

  resetLoading(): void {
    Tween.clearAll(this);
    timer.clear(this, this.finishLoading);
    this._field.view?.boxAniRoot.removeSelf();
    this.releaseCombatResRef();
  }

  /** Nothing more is needed of what was loaded; figures on the field keep their own. */
  releaseCombatResRef(): void {
    this._res.release();
  }
}
