import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { SkTplRef } from "#client/gamePlay/proxys/avatarImpl/animation/SkTplRef";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { SkillRow, StatusRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { Logger } from "#client/vudra/tools/log/Logger";
import { ease } from "#engine/ease";
import { loader } from "#engine/load/Loader";
import { Tween } from "#engine/Tween";
import { SysRef } from "#sys/SysRef";
import { MapActType } from "../../Others/MapActType";
import { skillOf } from "../action/skillOf";
import type { CombatFieldBase } from "../CombatFieldBase";
import type { ActionInfo, Round, StatusChange } from "../FightRecord";
import { effectIds, effectsOfSkill } from "./skillEffects";

/** For new players the loading takes at least so long. */
const LEAST_TIME = 2000;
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
  /** What was asked for by its address, and whether it is there. */
  private readonly _resDic = new Map<string, boolean>();
  private readonly _statuses = new Set<number>();

  constructor(private readonly _field: CombatFieldBase) {}

  get resReady(): boolean {
    return this._resReady;
  }

  /** How much there is to load, and how much of that is done. */
  get resNum(): number {
    return this._wanted + this._resDic.size;
  }
  get fakeLoaded(): number {
    let loaded = this._curFakeResNum;
    for (const isThere of this._resDic.values()) if (isThere) loaded += 1;
    return loaded;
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
    this._wanted = MyLogicData.getLevel() <= (SysRef.combatInfoManager?.fakeLoadingLev ?? 0) ? this._fakeResNum : 0;
    this.showLoading();
    for (const { feature } of [...chlgInfo.carobjs, ...chlgInfo.backobjs])
      for (const model of feature) if (model) this.loadSkeleton(getFullResUrl("avatar", model, `${model}.sk`));
    const skills = new Set<SkillRow>();
    for (const round of chlgInfo.rounds.slice(Math.max(0, curRound - 1))) this.loadRound(round, skills);
    if (this._wanted) Tween.to<CombatLoading>(this, { curFakeResNum: this._wanted }, LEAST_TIME, { ease: ease.circIn });
    else this.checkAllLoadOk();
  }

  private loadRound({ statuseffects, allaction }: Round, skills: Set<SkillRow>): void {
    for (const { selfstatuschange } of statuseffects) this.checkLoadBuffs(selfstatuschange);
    for (const action of allaction?.actions ?? []) this.loadAction(action, skills);
  }

  private loadAction(action: ActionInfo, skills: Set<SkillRow>): void {
    const { tmpid, castskills, selfstatuschange } = action;
    const actor = this._field.getCardObj(tmpid);
    if (!actor) return;
    this.checkLoadBuffs(selfstatuschange);
    if (!castskills) return;
    const { targets } = castskills;
    for (const { maineffect, specialeffects } of targets)
      for (const effect of [maineffect, ...specialeffects]) this.checkLoadBuffs(effect?.statuschange);
    const skill = skillOf(this._field, action);
    if (!skill || skills.has(skill)) return;
    skills.add(skill);
    for (const { ids, isSkeleton } of effectsOfSkill(skill, actor.isplayerteam, targets.length))
      for (const id of ids) this.loadEffect(id, isSkeleton);
  }

  private checkLoadBuffs(changes?: { changeInfo: readonly StatusChange[] } | null): void {
    for (const { statusid } of changes?.changeInfo ?? []) {
      if (this._statuses.has(statusid)) continue;
      this._statuses.add(statusid);
      const row = QueryTools.getLevelTpl(statusid, 1, "mydb_status_tbl");
      if (row) this.loadBuffEff(row);
      else Logger.getMe().error(`战斗未找到buff，id=${statusid}`, this);
    }
  }

  private loadBuffEff({ effID, isFrameEff }: StatusRow): void {
    for (const id of effectIds(effID)) this.loadEffect(id, !isFrameEff);
  }

  private loadEffect(id: string, isSkeleton: boolean): void {
    if (isSkeleton) return this.loadSkeleton(getFullResUrl("effect", id, `${id}.sk`));
    const url = getFullResUrl("effect", id, "start/A0.json");
    if (this.rcdLoadInfo(url)) loader.load(url, { kind: "atlas", done: () => this.resLoaded(url) });
  }

  private loadSkeleton(url: string): void {
    if (this.rcdLoadInfo(url)) SkTplRef.refTpl(this, url, () => this.resLoaded(url));
  }

  /** Remembers what is asked for; false when it was before. */
  private rcdLoadInfo(url: string): boolean {
    if (this._resDic.has(url)) return false;
    this._resDic.set(url, false);
    return true;
  }

  /** It is there, or can't be had: the battle doesn't wait for it. */
  private resLoaded(url: string): void {
    if (this._resDic.get(url) !== false) return;
    this._resDic.set(url, true);
    this.checkAllLoadOk();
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
    const isStory = insTpl.mapActType === MapActType.STORY;
    const tips = QueryTools.findTpl(TIPS, "mydb_String_tbl")?.content.split("|") ?? [""];
    view.imgTipArena.visible = view.boxChlgInfo.visible = false;
    view.progLoading.value = view.progSimLoading.value = 0;
    view.labGameTips.text = tips[oneOf(tips.length)];
    view.imgField.skin = getFullResUrl("map", insTpl.mapRes, `${insTpl.mapRes}.jpg`);
    view.imgLoadingFg.skin = getFullResUrl("uiCommon", `img_jiazairenwu${1 + oneOf(PICTURES)}.png`);
    view.boxPVP.visible = insTpl.balanceMode === 1;
    view.progSimLoading.visible = isStory;
    view.progLoading.visible = view.labGameTips.visible = view.imgLoadingFg.visible = !isStory;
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
    this._field.view?.boxAniRoot.removeSelf();
    this.releaseCombatResRef();
  }

  /** Nothing more is needed of what was loaded; figures on the field keep their own. */
  releaseCombatResRef(): void {
    for (const url of this._resDic.keys()) if (url.endsWith(".sk")) SkTplRef.releaseTpl(this, url);
    this._resDic.clear();
    this._statuses.clear();
  }
}
