import { readInts } from "#client/game/resource/format/lists";
import { MotionCfg } from "#client/gamePlay/proxys/avatarImpl/role/MotionCfg";
import type { CombatFieldBase } from "../CombatFieldBase";
import type { CombatStage } from "../CombatStage";
import { DmgType } from "../DmgType";
import type { SkillEffect, SkillTarget } from "../FightRecord";
import { playOnce } from "../playOnce";
import { ResolveEffType } from "./ResolveEffType";
import type { SkillAct } from "./SkillAct";
import type { SkillEffects } from "./SkillEffects";

const { BUFF_ONLY, LEECH, REFLECT_DMG, SHARE_PAIN, SHARE_PAIN_PUPPET, SPLASH } = ResolveEffType;
const BLOCK_EFFECT = "20005";
/** Guards stay so long after the blow. */
const GUARD_STAYS = 500;
const whole = 10_000;

/** Signs that show beside the number. */
const besides = [DmgType.BLOCK, DmgType.DICE_GOOD, DmgType.DICE_BAD];
/** The kinds of numbers; the first that fits shows. Those with `true` bring shields and energy with them. */
const kinds: readonly (readonly [kind: number, withShields?: boolean])[] = [
  [DmgType.CRIT, true],
  [DmgType.CRIT_HEAL, true],
  [DmgType.DODGE],
  [DmgType.RELIVE, true],
  [DmgType.KEEP_ALIVE, true],
  [DmgType.BUFF, true],
  [DmgType.LEECH],
  [DmgType.REFLECT],
  [DmgType.NORMAL, true],
];

/** How a unit takes what a skill does to it. */
interface Blow {
  effect: SkillEffect;
  /** Only its statuses change, without a show. */
  isPureBuff: boolean;
  /** The number of the hit within a chain; -1 without one. */
  infectionIndex: number;
  /** The blow may knock somebody down, and shakes the screen. */
  isBeatDown: boolean;
}

const sideEffect = (effect: SkillEffect): Blow => ({
  effect,
  isPureBuff: false,
  infectionIndex: -1,
  isBeatDown: false,
});

const sum = (values: readonly number[]): number => values.reduce((total, value) => total + value, 0);

/** Plays what a cast does to those whom it reaches: effects, motions, numbers, statuses, and what follows from them. */
export class HitPlay {
  /** The hits of a chain: how long each waits, and which was the last. */
  private readonly _infectionDelay: readonly number[];
  private _infectionIndex = -1;
  /** When each part of the damage falls. */
  private readonly _dmgDelay: readonly number[];

  constructor(
    private readonly _act: SkillAct,
    private readonly _field: CombatFieldBase,
    private readonly _effects: SkillEffects,
  ) {
    const { infectionHit, infectionDelay, dmgDelay } = _act.skillTpl;
    this._infectionDelay = infectionHit ? readInts(infectionDelay, "|") : [];
    this._dmgDelay = readInts(dmgDelay, "|");
  }

  private get skill() {
    return this._act.skillTpl;
  }

  // ---- what shows

  /** A blow that turns out to heal. */
  healsFoe({ changehp }: SkillEffect): boolean {
    return !this.skill.isPositive && changehp > 0;
  }
  isPureBuffTarget({ effecttype, damagemask }: SkillEffect): boolean {
    return effecttype === BUFF_ONLY || DmgType.hasType(damagemask, DmgType.DIE_AFFECT);
  }
  /** Whether somebody is seen to be hit. */
  showSkillRetEff(effect: SkillEffect, isPureBuff = this.isPureBuffTarget(effect)): boolean {
    return DmgType.isDirect(effect.damagemask) && (Boolean(this.skill.isPositive) || !isPureBuff);
  }
  private showSkillBeatMotion({ damagemask }: SkillEffect, isPureBuff: boolean): boolean {
    return DmgType.isDirect(damagemask) && !this.skill.isPositive && !isPureBuff;
  }
  private willBeatDown(stage: CombatStage, effect: SkillEffect): boolean {
    const isHit = !this.healsFoe(effect) && !this.isPureBuffTarget(effect) && DmgType.isDirect(effect.damagemask);
    return isHit && this.canBeatDown(stage);
  }
  private canBeatDown({ cret }: CombatStage): boolean {
    return Boolean(this.skill.beatDown && cret?.getTplInfo()?.canBeatDown);
  }

  /** Only the last hit of a chain knocks down. */
  private isBeatDownTarget(index: number): boolean {
    if (!this.skill.infectionHit) return true;
    const last = this._act.targets.findLastIndex(
      ({ maineffect: main }) =>
        main && DmgType.isDirect(main.damagemask) && main.effecttype !== SPLASH && !this.isPureBuffTarget(main),
    );
    return last <= index;
  }

  /** Whether the damage adds up to something worth a counter. */
  private get showAccumDmg(): boolean {
    const { targets, actInfo } = this._act;
    const hurt = targets.filter(({ maineffect: main }) => main && main.changehp < 0 && main.tmpid !== actInfo.tmpid);
    return this._dmgDelay.length > 1 || hurt.length > 1;
  }

  // ---- the hits

  /** Hits all at once; gives the time when the last is over. */
  hitSkill(start: number): number {
    const { aoeType, explodeOnTarget } = this.skill;
    const aim = aoeType && !explodeOnTarget ? this._act.getAoeAimTarget() : undefined;
    if (aim) this.processExplode(start, aim);
    const end = Math.max(start, ...this._act.targets.map((_, index) => this.hitOne(start, index)));
    const actor = this._act.getActor();
    const { feedback } = this._field;
    if (actor?.cret) this._act.tRun(end, feedback, feedback.refreshEnergy, [actor, this._act.actInfo.xsenergyfinal]);
    return end;
  }

  /** Hits one of the targets, with all that follows for him and others; gives the time when that is over. */
  hitOne(start: number, index: number): number {
    const target = this._act.targets[index];
    const main = target.maineffect && this.fromRelic(target.maineffect);
    const stage = main && this._act.getStage(main.tmpid);
    if (!main || !stage) return start;
    const isPureBuff = this.isPureBuffTarget(main);
    const isBeatDown = this.isBeatDownTarget(index);
    let time = start + (!isPureBuff && DmgType.isDirect(main.damagemask) ? this.nextInfectionDelay() : 0);
    if (this.explodesOn(main)) this.processExplode(time, stage);
    time += this.skill.retDelay;
    const blowAt = time;
    const blow: Blow = { effect: main, isPureBuff, infectionIndex: this._infectionIndex, isBeatDown };
    time += this.processAtkRet(stage, blow, time);
    time += this._field.statuses.processBuffs(stage, main.statuschange?.changeInfo, time);
    const lying = isBeatDown && this.willBeatDown(stage, main) ? (stage.model?.doll.getMotionT(MotionCfg.DIE) ?? 0) : 0;
    return Math.max(time + lying, this.playSpecialEffects(target, blowAt, time));
  }

  /** Relics always hit hard. */
  private fromRelic(effect: SkillEffect): SkillEffect {
    if (effect.changehp >= 0 || !this._field.isRelic(effect.attackertmpid)) return effect;
    return { ...effect, damagemask: effect.damagemask | DmgType.CRIT };
  }

  private nextInfectionDelay(): number {
    const { _infectionDelay: delays } = this;
    if (!delays.length) return 0;
    this._infectionIndex = Math.min(this._infectionIndex + 1, delays.length - 1);
    return delays[this._infectionIndex];
  }

  private explodesOn(main: SkillEffect): boolean {
    const { aoeType, explodeOnTarget } = this.skill;
    return this.showSkillRetEff(main) && (!aoeType || Boolean(explodeOnTarget)) && !this.healsFoe(main);
  }

  /**
   * What a hit causes besides: others take a share of it, it comes back, it feeds, it is survived.
   * @param blowAt when the blow falls, and with it what guards take
   * @param start when it is over, which is the time for all else
   */
  private playSpecialEffects({ specialeffects }: SkillTarget, blowAt: number, start: number): number {
    let guardAt = blowAt;
    let last = start;
    for (const effect of specialeffects) {
      const stage = this._act.getStage(effect.tmpid);
      if (!stage) continue;
      if (this.isGuard(effect)) guardAt += this.playGuard(stage, effect, guardAt);
      else this.playSpecialEffect(stage, this.fromRelic(effect), start);
      last = Math.max(last, start + this._field.statuses.processBuffs(stage, effect.statuschange?.changeInfo, start));
    }
    return last;
  }

  private isGuard({ effecttype, attackertmpid }: SkillEffect): boolean {
    const guards = effecttype === SHARE_PAIN || effecttype === SHARE_PAIN_PUPPET;
    return guards && this._act.getStage(attackertmpid) !== undefined;
  }

  /** Gives the time that the guard's share takes; he, or his puppet, goes a little later. */
  private playGuard(stage: CombatStage, effect: SkillEffect, at: number): number {
    if (effect.effecttype === SHARE_PAIN_PUPPET) {
      const time = sum(this._dmgDelay);
      this._act.tRun(at + time + GUARD_STAYS, stage, stage.breakPuppet);
      return time;
    }
    const time = this.processAtkRet(stage, sideEffect({ ...effect, damagemask: DmgType.BUFF }), at);
    this._act.tRun(at + time + GUARD_STAYS, stage, stage.moveBack, [0]);
    return time;
  }

  private playSpecialEffect(stage: CombatStage, effect: SkillEffect, at: number): void {
    const { changehp, finalhp, effecttype } = effect;
    const { feedback } = this._field;
    if (effecttype === REFLECT_DMG)
      this._act.tRun(at, feedback, feedback.flyNum, [stage, DmgType.BUFF, changehp, finalhp, effect]);
    else if (effecttype === SHARE_PAIN)
      this.processAtkRet(stage, sideEffect({ ...effect, damagemask: DmgType.BUFF }), at);
    else if (effecttype !== SHARE_PAIN_PUPPET) this._act.tRun(at, this, this.processDmgRet, [stage, effect]);
  }

  // ---- damage

  /** Plays a blow, in as many parts as the skill has; gives the time that they take. */
  private processAtkRet(stage: CombatStage, blow: Blow, at: number): number {
    const { _dmgDelay: delays } = this;
    if (delays.length < 2) {
      this.processBeaten(stage, blow, at);
      return delays[0] ?? 0;
    }
    const { effect } = blow;
    const shares = readInts(this.skill.dotDmgs, "|");
    let left = stage.cret?.curHP ?? 0;
    let time = 0;
    delays.forEach((delay, index) => {
      const isLast = index === delays.length - 1;
      const part = (change: number): number => Math.ceil((change * (shares[index] ?? 0)) / whole) || 0;
      const [changehp, elechangehp] = [part(effect.changehp), part(effect.elechangehp)];
      left = Math.max(0, left + changehp + elechangehp);
      time += delay;
      const share = { ...effect, changehp, elechangehp, finalhp: isLast ? effect.finalhp : left };
      this.processBeaten(stage, { ...blow, effect: share, isBeatDown: blow.isBeatDown && isLast }, at + time);
    });
    return time;
  }

  private processBeaten(stage: CombatStage, blow: Blow, at: number): void {
    const { effect, isPureBuff, infectionIndex, isBeatDown } = blow;
    if (this.healsFoe(effect)) return this._act.tRun(at, this, this.processDmgRet, [stage, effect]);
    const motionDelay = this._dmgDelay.length === 1 ? this._dmgDelay[0] : 0;
    if (this.showSkillRetEff(effect, isPureBuff)) {
      const { feedback } = this._field;
      this._act.tRun(at, this._effects, this._effects.beat, [stage, infectionIndex]);
      feedback.checkPlaySound(this.skill.beatSound, at);
      if (isBeatDown) feedback.checkShakeScreen(this.skill.shakeScreen, at, !stage.isFoe);
    }
    this._act.tRun(at + motionDelay, this, this.takeBlow, [stage, blow]);
  }

  private takeBlow(stage: CombatStage, { effect, isPureBuff, isBeatDown }: Blow): void {
    if (this.showSkillBeatMotion(effect, isPureBuff)) {
      if (DmgType.hasType(effect.damagemask, DmgType.DODGE)) stage.checkDodge();
      else if (isBeatDown && this.canBeatDown(stage)) stage.model?.gotoAndPlay(false, MotionCfg.DIE, true);
      else stage.model?.gotoAndPlay(false, MotionCfg.BEATEN);
    }
    this.processDmgRet(stage, effect);
  }

  /** Shows what a unit has lost or won, and how. */
  private processDmgRet(stage: CombatStage, result: SkillEffect): void {
    const { feedback } = this._field;
    const effect = { ...result, fromRising: this._act.getStage(result.attackertmpid)?.isRising ?? false };
    const { changehp, elechangehp, finalhp, effecttype } = effect;
    const mask = effect.damagemask || DmgType.NORMAL;
    const has = (kind: number): boolean => DmgType.hasType(mask, kind);
    if (!changehp && effecttype !== BUFF_ONLY && effecttype !== LEECH) feedback.refreshShields(stage, effect);
    if (changehp < 0 && this.showAccumDmg) feedback.showAccumDmg(stage, -changehp);
    if (has(DmgType.BLOCK)) playOnce(stage.modelStage, BLOCK_EFFECT);
    for (const kind of besides) if (has(kind)) feedback.flyNum(stage, kind, changehp, finalhp);
    const kind = kinds.find(([kind]) => has(kind));
    if (kind) feedback.flyNum(stage, kind[0], changehp, finalhp, kind[1] ? effect : undefined);
    if (elechangehp < 0) feedback.flyNum(stage, DmgType.ELE, elechangehp, finalhp);
  }

  // ---- explosions

  private processExplode(at: number, stage: CombatStage): void {
    const { explodeDelay, explodeSound, explodeShake } = this.skill;
    this._act.tRun(at + explodeDelay, this._effects, this._effects.explode, [stage]);
    this._field.feedback.checkPlaySound(explodeSound, at);
    this._field.feedback.checkShakeScreen(explodeShake, at, !stage.isFoe);
  }
}
