import { pbSkillEffectDetail } from "#messages/codes";
import { cure, drainOf, helpOf, Mask, strike } from "./blows";
import type { Dice } from "./dice";
import type { Fighter, Status } from "./Fighter";
import { type Skill, Trigger } from "./skills";
import { type Change, stateOf, takeOff, tryToGive } from "./statuses";

const { SET_NORMAL, SET_ABSOLUTELYGUARD, SET_RETURNDAMAGE, SET_BUFFONLY, SET_LEECH, SET_RELIVE } = pbSkillEffectDetail;

type Effect = netData.Body<netData.pbSkillEffectDetail>;
type Target = netData.Body<netData.pbSkillEffectTarget>;
export type Action = netData.Body<netData.pbSingleCardAction>;

/** When and under which circumstances a skill is cast. */
export interface Moment {
  dice: Dice;
  round: number;
  /** By how much blows are stronger in this round. */
  fury: number;
}

const REVIVED = 1;

const statusWith = (bearer: Fighter, has: (status: Status) => boolean): Status | undefined =>
  bearer.statuses.find(status => status.rounds > 0 && has(status));

/** One cast of a skill: it changes those whom it reaches, and tells of it as the client wants to hear. */
export class Cast {
  readonly action: Action;
  /** Foes who were hit and live. */
  readonly struck: Fighter[] = [];
  /** What the cast was for the caster: one or several of `Trigger`. */
  readonly events: number[] = [];
  /** The damage of which a part heals the caster. */
  private _dealt = 0;

  constructor(
    private readonly _moment: Moment,
    private readonly _actor: Fighter,
    private readonly _skill: Skill,
    targets: readonly Fighter[],
    actiontype: number,
    /** One of `Trigger`, for skills that follow an action. */
    casttype: number = Trigger.NONE,
  ) {
    const { dice, round } = _moment;
    if (_skill === _actor.spell) _actor.energy = 0;
    else _actor.rest(_skill, round);
    const effects = targets.map(target => (_skill.helps ? this.help(target) : this.attack(target)));
    this.drain(effects);
    const own = _skill.ownGift && _actor.isAlive ? tryToGive(dice, round, _actor, _actor, _skill.ownGift) : [];
    this.action = {
      tmpid: _actor.id,
      actiontype,
      castskills: { skillid: _skill.id, skilllv: _skill.level, casttype, targets: effects },
      selfstatuschange: { changeInfo: own },
      xsenergyfinal: _actor.energy,
    };
  }

  /** An entry of the record, with its unit as it is at this moment. */
  private effect(on: Fighter, more: Effect, by = this._actor): Effect {
    return { tmpid: on.id, attackertmpid: by.id, effecttype: SET_NORMAL, ...more, ...stateOf(on) };
  }

  private help(target: Fighter): Target {
    const { dice } = this._moment;
    const { heal, shield } = this._skill;
    const { life, mask } = heal ? cure(dice, this._actor, target, this._skill) : { life: 0, mask: Mask.HIT };
    const changehp = target.heal(life);
    this.protect(target);
    const effecttype = heal || shield ? SET_NORMAL : SET_BUFFONLY;
    const maineffect = this.effect(target, { effecttype, changehp, damagemask: mask });
    return { maineffect: this.withStatuses(maineffect, target) };
  }

  /** A new shield takes the place of a weaker one. */
  private protect(target: Fighter): void {
    const shield = Math.round(helpOf(this._actor.powerOf(this._skill), this._skill.shield));
    if (this._skill === this._actor.spell) target.spellShield = Math.max(target.spellShield, shield);
    else target.shield = Math.max(target.shield, shield);
  }

  private attack(target: Fighter): Target {
    if (!this._skill.damage) {
      const maineffect = this.effect(target, { effecttype: SET_BUFFONLY, damagemask: Mask.HIT });
      return { maineffect: this.withStatuses(maineffect, target) };
    }
    const { dice, fury } = this._moment;
    const { damage, element, mask } = strike(dice, this._actor, target, this._skill, fury);
    if (mask === Mask.DODGE) return { maineffect: this.effect(target, { damagemask: mask }) };

    const specialeffects: Effect[] = [];
    const guarded = this.guard(target, damage, specialeffects);
    const loss = target.hurt(damage - guarded);
    const elementLoss = target.hurt(element);
    this._dealt += loss + elementLoss;
    const change = { changehp: 0 - loss, elechangehp: 0 - elementLoss, damagemask: mask };
    const maineffect = this.withStatuses(this.effect(target, change), target);
    if (target.isAlive) this.returnBlow(target, loss, specialeffects);
    else this.revive(target, specialeffects);

    this.note(target, mask);
    return { maineffect, specialeffects };
  }

  /** What the skill puts on its target and takes off; the dead get nothing. */
  private withStatuses(effect: Effect, target: Fighter): Effect {
    if (!target.isAlive) return effect;
    const { dice, round } = this._moment;
    const { purges, gift, helps } = this._skill;
    const changeInfo: Change[] = purges ? takeOff(target, ({ good }) => good !== helps) : [];
    if (gift) changeInfo.push(...tryToGive(dice, round, this._actor, target, gift));
    return changeInfo.length ? { ...effect, statuschange: { changeInfo } } : effect;
  }

  /** Somebody takes a part of the blow in the target's place; it can't kill him. */
  private guard(target: Fighter, damage: number, effects: Effect[]): number {
    const guarding = statusWith(target, ({ kind, giver }) => kind.guard > 0 && giver !== target && giver.isAlive);
    if (!guarding) return 0;
    const { giver, kind } = guarding;
    const share = Math.min(Math.round(damage * kind.guard), giver.life - 1);
    if (share <= 0) return 0;
    const changehp = 0 - giver.hurt(share);
    effects.push(this.effect(giver, { effecttype: SET_ABSOLUTELYGUARD, changehp, damagemask: Mask.HIT }, target));
    return share;
  }

  /** A part of the blow comes back; it can't kill the attacker. */
  private returnBlow(target: Fighter, loss: number, effects: Effect[]): void {
    const thorns = statusWith(target, ({ kind }) => kind.thorns > 0);
    const damage = Math.min(Math.round(loss * (thorns?.kind.thorns ?? 0)), this._actor.life - 1);
    if (damage <= 0 || this._actor.isRelic) return;
    const changehp = 0 - this._actor.hurt(damage);
    effects.push(this.effect(this._actor, { effecttype: SET_RETURNDAMAGE, changehp, damagemask: Mask.THORNS }, target));
  }

  private revive(target: Fighter, effects: Effect[]): void {
    const blessing = statusWith(target, ({ kind }) => kind.revival > 0);
    if (!blessing) return;
    const changehp = target.heal(Math.max(Math.round(target.maxLife * blessing.kind.revival), 1));
    const changeInfo = takeOff(target, kind => kind === blessing.kind);
    const risen = { effecttype: SET_RELIVE, changehp, damagemask: Mask.REVIVAL, relive: REVIVED };
    effects.push({ ...this.effect(target, risen, blessing.giver), statuschange: { changeInfo } });
  }

  /** The caster drinks from all blows at once, after the last. */
  private drain(effects: readonly Target[]): void {
    const changehp = this._actor.isAlive
      ? this._actor.heal(Math.round(this._dealt * drainOf(this._actor, this._skill)))
      : 0;
    if (!changehp) return;
    const drunk = this.effect(this._actor, { effecttype: SET_LEECH, changehp, damagemask: Mask.DRAIN });
    const last = effects.at(-1)!;
    last.specialeffects = [...(last.specialeffects ?? []), drunk];
  }

  private note(target: Fighter, mask: number): void {
    if (target.isAlive) this.struck.push(target);
    this.events.push(Trigger.ATTACK);
    if (mask & Mask.CRITICAL) this.events.push(Trigger.CRITICAL);
    if (!target.isAlive) this.events.push(Trigger.KILL);
  }
}
