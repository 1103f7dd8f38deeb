import type { SkillRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { CombatConst } from "../CombatConst";
import type { CombatFieldBase } from "../CombatFieldBase";
import type { CombatStage } from "../CombatStage";
import { DmgType } from "../DmgType";
import type { ActionInfo, SkillEffect, SkillTarget } from "../FightRecord";
import { ActionBase } from "./ActionBase";
import { AoeType } from "./AoeType";
import { HitPlay } from "./HitPlay";
import { ResolveEffType } from "./ResolveEffType";
import { SkillEffects } from "./SkillEffects";

const { SHARE_PAIN, SHARE_PAIN_PUPPET, SPLASH } = ResolveEffType;

/** The row and the column group of each position. */
const index2Row = [0, 1, 2, 0, 1, 2];
const index2Col = [0, 0, 0, 3, 3, 3];

/** The position at which a skill for several aims, by that of one whom it hits. */
const aims: { readonly [aoeType: number]: (position: number) => number } = {
  [AoeType.ROW]: position => index2Row[position],
  [AoeType.COL]: position => index2Col[position],
  [AoeType.TOTAL_FRONT]: () => 0,
  [AoeType.TOTAL_CENTER]: () => 3,
};

/** The words that fly up for casts that follow from others, by what called them forth. */
const castWords: { readonly [castType: number]: string } = {
  5: "bn_baozhui.png",
  9: "bn_zhuisha.png",
  10: "bn_zhuisha.png",
};
/** Chains have a word for each kind of damage. */
const CHAIN = 1;
const chainWords = ["bn_wulian.png", "bn_falian.png"];

/**
 * Plays a cast of a skill. The server has decided who is hit, and how hard; the skill's row tells what that looks like. The
 * kinds of skills differ in the order of their steps.
 */
export abstract class SkillAct extends ActionBase {
  protected readonly _effects: SkillEffects;
  protected readonly _hits: HitPlay;

  constructor(
    field: CombatFieldBase,
    info: ActionInfo,
    protected readonly _skillTpl: SkillRow,
  ) {
    super(field, info);
    this._effects = new SkillEffects(field, _skillTpl);
    this._hits = new HitPlay(this, field, this._effects);
  }

  override get skillTpl(): SkillRow {
    return this._skillTpl;
  }
  get targets(): readonly SkillTarget[] {
    return this.actInfo.castskills?.targets ?? [];
  }

  override getActor(): CombatStage | undefined {
    return this.getStage(this.actInfo.tmpid);
  }
  getStage(tmpId: number | undefined): CombatStage | undefined {
    return this._field.getCombatStage(tmpId);
  }
  /** The place of this number on the other side. */
  private getStageByIndex(index: number, casterIsFoe: boolean): CombatStage | undefined {
    return casterIsFoe ? this._field.getLeftStage(index) : this._field.getRightStage(index);
  }

  // ---- the steps

  protected hitOne(start: number, index: number): number {
    return this._hits.hitOne(start, index);
  }
  protected hitSkill(start: number): number {
    return this._hits.hitSkill(start);
  }

  protected checkMoveTo(start: number, target: CombatStage | undefined): number {
    return start + (target ? (this.getActor()?.move2Target(target, this._skillTpl, start) ?? 0) : 0);
  }

  /** The caster's part. Against a single target he does nothing when the blow turns out to heal it. */
  protected castSkill(start: number, target?: SkillTarget): number {
    if (target?.maineffect && this._hits.healsFoe(target.maineffect)) return start;
    const actor = this.getActor();
    const time = this.playCastMotion(start, actor);
    if (!actor) return start + time;
    this.tRun(start, this, this.announce, [actor]);
    this.checkProtectMove(start);
    this.tRun(start, this._effects, this._effects.cast, [actor]);
    const { feedback } = this._field;
    feedback.checkPlaySound(this._skillTpl.castTalk, start);
    feedback.checkPlaySound(this._skillTpl.castSound, start);
    return start + time;
  }

  /** Gives the length of the motion. */
  private playCastMotion(start: number, actor: CombatStage | undefined): number {
    const { castMotion } = this._skillTpl;
    const { tmpid } = this.actInfo;
    if (!castMotion || castMotion === "0") return 0;
    if (this._field.isRelic(tmpid)) {
      const relic = this._field.getRelicModel(tmpid);
      if (!relic?.template) return 0;
      this.tRun(start, relic, relic.changeMotion, [castMotion, false]);
      return relic.getMotionOrigT(castMotion);
    }
    const model = actor?.model;
    if (!model) return 0;
    this.tRun(start, model, model.gotoAndPlay, [false, castMotion, true]);
    return model.doll.getMotionT(castMotion);
  }

  private announce(actor: CombatStage): void {
    const { feedback } = this._field;
    feedback.flyWord(actor, this._skillTpl.castWord);
    const castType = this.actInfo.castskills?.casttype ?? 0;
    feedback.flyImgWord(
      actor,
      (castType === CHAIN ? chainWords[this._skillTpl.dmgElement] : castWords[castType]) ?? "0",
    );
  }

  /** Heroes who take the blow for others are there before it falls. */
  private checkProtectMove(start: number): void {
    const early = start - CombatConst.MOVE_TIME;
    let isGuarded = false;
    for (const { tmpid, attackertmpid, effecttype } of this.targets.flatMap(({ specialeffects }) => specialeffects)) {
      const guard = this.getStage(tmpid);
      const source = this.getStage(attackertmpid);
      if (!guard || !source) continue;
      if (effecttype === SHARE_PAIN_PUPPET) this.tRun(early, guard, guard.genPuppet, [source]);
      if (effecttype !== SHARE_PAIN || isGuarded) continue;
      isGuarded = true;
      this.tRun(early, guard, guard.move2Target, [source]);
    }
  }

  private checkProcessBuffAfterSkill(start: number): number {
    const actor = this.getActor();
    const changes = this.actInfo.selfstatuschange?.changeInfo;
    return start + (actor ? this._field.statuses.processBuffs(actor, changes, start) : 0);
  }

  /** What follows the hits: the caster's own statuses, and what the skill has triggered; gives the last signal. */
  protected dispatchRest(hits: readonly number[]): number {
    const own = this.dispatchProc(this.checkProcessBuffAfterSkill, hits);
    return this.hasToggleActs ? this.dispatchToggleActs([own]) : own;
  }

  /** The end for those who have left their places: they go home after the cast, or after what that has triggered. */
  protected dispatchWayHome(hits: readonly number[], cast: readonly number[]): void {
    const { hasToggleActs } = this;
    const rest = this.dispatchRest(hits);
    const home = this.dispatchProc(this.checkMoveBack, hasToggleActs ? [rest, ...cast] : cast);
    this.dispatchProc(this.finish, [rest, home]);
  }

  override finish(offset: number): void {
    super.finish(offset + this._skillTpl.finishOffT);
  }

  // ---- whom it reaches

  /** Where a skill for several aims; nothing when it hits nobody. */
  getAoeAimTarget(): CombatStage | undefined {
    const last = this.targets.findLast(({ maineffect }) => maineffect && this.isAimedAt(maineffect));
    const position = last && this.getStage(last.maineffect!.tmpid)?.index;
    const isFoe = this.getActor()?.isFoe;
    if (position === undefined || isFoe === undefined) return undefined;
    const aim = aims[this._skillTpl.aoeType]?.(position);
    return aim === undefined ? undefined : this.getStageByIndex(aim, isFoe);
  }

  private isAimedAt(effect: SkillEffect): boolean {
    return effect.effecttype !== SPLASH && this._hits.showSkillRetEff(effect);
  }

  /** Whether a blow goes straight to somebody, so that one walks or shoots there. */
  protected isDirect({ maineffect }: SkillTarget): boolean {
    return Boolean(maineffect && DmgType.isDirect(maineffect.damagemask));
  }
}
