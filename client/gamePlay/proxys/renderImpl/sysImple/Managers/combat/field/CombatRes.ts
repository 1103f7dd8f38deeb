import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { SkTplRef } from "#client/gamePlay/proxys/avatarImpl/animation/SkTplRef";
import type { FightUnit } from "#client/gamePlay/proxys/logicImpl/materias/CretValues";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { SkillRow, StatusRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { Logger } from "#client/vudra/tools/log/Logger";
import { loader } from "#engine/load/Loader";
import { skillOf } from "../action/skillOf";
import type { CombatFieldBase } from "../CombatFieldBase";
import type { ActionInfo, FightRecord, Round, StatusChange } from "../FightRecord";
import { effectIds, effectsOfSkill } from "./skillEffects";

/** The sign with which every battle begins. */
export const OPENING_EFFECT = "kaishizhandou";

/** The figures and effects that a battle needs: it asks for each once, and holds them until they are released. */
export class CombatRes {
  /** What was asked for by its address, and whether it is there. */
  private readonly _resDic = new Map<string, boolean>();
  private readonly _statuses = new Set<number>();

  /** @param _changed called whenever something has come */
  constructor(
    private readonly _field: CombatFieldBase,
    private readonly _changed: () => void = () => undefined,
  ) {}

  get wanted(): number {
    return this._resDic.size;
  }
  get loaded(): number {
    let loaded = 0;
    for (const isThere of this._resDic.values()) if (isThere) loaded += 1;
    return loaded;
  }

  /** Asks for everybody, and for what the rounds from this one on show. */
  load({ carobjs, backobjs, rounds }: FightRecord, from = 0): void {
    this.loadEffect(OPENING_EFFECT);
    this.loadUnits([...carobjs, ...backobjs]);
    const skills = new Set<SkillRow>();
    for (const round of rounds.slice(from)) this.loadRound(round, skills);
  }

  loadUnits(units: readonly FightUnit[]): void {
    for (const { feature } of units)
      for (const model of feature) if (model) this.loadSkeleton(getFullResUrl("avatar", model, `${model}.sk`));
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

  loadEffect(id: string, isSkeleton = true): void {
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

  /** The file is there, or can't be had: the battle doesn't wait for it. */
  private resLoaded(url: string): void {
    if (this._resDic.get(url) !== false) return;
    this._resDic.set(url, true);
    this._changed();
  }

  /** Nothing of it is needed any more; figures on the field keep their own. */
  release(): void {
    for (const url of this._resDic.keys()) if (url.endsWith(".sk")) SkTplRef.releaseTpl(this, url);
    this._resDic.clear();
    this._statuses.clear();
  }
}
