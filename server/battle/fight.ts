import { attributeIds } from "#client/gamePlay/rules/attributes";
import { constants } from "#client/gamePlay/rules/constants";
import { pbSingleCardAction } from "#messages/codes";
import type { Tables } from "#server/world/tables";
import { type Action, Cast, type Moment } from "./cast";
import { Dice } from "./dice";
import { Fighter, FULL_ENERGY } from "./Fighter";
import { type Skill, SkillBook, Trigger } from "./skills";
import { give, liveThrough } from "./statuses";
import { isOfUse, targetsOf } from "./targets";
import type { Side, Unit } from "./teams";

const { CAT_NORMAL, CAT_BEFORE, CAT_XIANSHU } = pbSingleCardAction;

type Round = netData.Body<netData.pbSingleRound>;
type StatusEffect = netData.Body<netData.pbStatusEffect>;
export type FightRecord = netData.Body<netData.pbFightResult>;

/** After some rounds blows grow by so much with each further one, so that no fight lasts for ever. */
const growingFury = 0.3;
/** The part of a full spell that each round brings. */
const energyOfRound = 0.1;

export interface Contest {
  /** Decides all chance: the same seed and sides give the same fight. */
  seed: number;
  /** The row of mydb_fightins_tbl. */
  insid: number;
  /** The attacker. */
  left: Side;
  right: Side;
}

export interface Outcome {
  /** The whole course of the fight, as the client plays it. */
  record: FightRecord;
  /** Whether the left side has won. */
  win: boolean;
  rounds: number;
  /** What is left of everybody, as a part of his whole life, in the order of the sides' units and, behind them, backups. */
  life: { left: number[]; right: number[] };
}

/** Lets two sides fight until one has nobody left. When the rounds are over, the attacker has lost. */
export const fight = (tables: Tables, contest: Contest): Outcome => new Fight(tables, contest).run();

class Fight {
  private readonly _book: SkillBook;
  private readonly _dice: Dice;
  private readonly _calmRounds: number;
  private readonly _mostRounds: number;
  /** Everybody, also those who are not on the field yet. */
  private readonly _all: Fighter[] = [];
  private readonly _start: readonly Fighter[];
  private readonly _backups: readonly Fighter[];
  private _field: readonly Fighter[];
  private _waiting: readonly Fighter[];
  private readonly _rounds: Round[] = [];
  /** What happens in the running round. */
  private _actions: Action[] = [];

  constructor(
    tables: Tables,
    private readonly _contest: Contest,
  ) {
    const row = tables.get("mydb_fightins_tbl").find(_contest.insid);
    if (!row) throw new Error(`no battle ${_contest.insid}`);
    this._mostRounds = Math.max(row.number("最大回合"), 1);
    this._calmRounds = tables.constant(constants.CALM_ROUNDS) || this._mostRounds;
    this._book = SkillBook.of(tables);
    this._dice = new Dice(_contest.seed);
    const { left, right } = _contest;
    const fighters = [...this.enlist(left.units, true), ...this.enlist(right.units, false)];
    this._backups = this._waiting = [...this.enlist(left.backups, true), ...this.enlist(right.backups, false)];
    const relics = [this.enlist(left.relic && [left.relic], true), this.enlist(right.relic && [right.relic], false)];
    this._start = this._field = [...fighters, ...relics.flat()];
  }

  /** Gives everybody a number, from 1 up: the client takes 0 for nobody. Those who have no life left stay away. */
  private enlist(units: readonly Unit[] = [], isLeft: boolean): Fighter[] {
    const fighters = units.map((unit, index) => new Fighter(this._all.length + index + 1, unit, isLeft, this._book));
    this._all.push(...fighters);
    return fighters.filter(({ isAlive }) => isAlive);
  }

  run(): Outcome {
    // the client plays nothing without a round
    do this.playRound();
    while (!this.isOver && this._rounds.length < this._mostRounds);
    const win = this.hasFighters(true) && !this.hasFighters(false);
    const lifeOf = (isLeft: boolean) =>
      this._all.filter(one => one.isLeft === isLeft && !one.isRelic).map(({ life, maxLife }) => life / maxLife);
    return {
      record: this.describe(win),
      win,
      rounds: this._rounds.length,
      life: { left: lifeOf(true), right: lifeOf(false) },
    };
  }

  private living(isLeft: boolean): Fighter[] {
    return this._field.filter(one => one.isLeft === isLeft && one.isAlive && !one.isRelic);
  }

  private hasFighters(isLeft: boolean): boolean {
    return this.living(isLeft).length > 0;
  }

  private get isOver(): boolean {
    return !this.hasFighters(true) || !this.hasFighters(false);
  }

  private get round(): number {
    return this._rounds.length;
  }

  private get moment(): Moment {
    const fury = 1 + growingFury * Math.max(this.round - this._calmRounds, 0);
    return { dice: this._dice, round: this.round, fury };
  }

  /** The client plays what comes before the round first, then the statuses, then everybody's turn. */
  private playRound(): void {
    const round: Round = { roundindex: this._rounds.length + 1 };
    this._rounds.push(round);
    this._actions = [];
    for (const fighter of this._field) fighter.acted = false;
    round.xsenergychanges = this.gatherEnergy();
    this.actBefore();
    round.statuseffects = this.liveThroughStatuses();
    this.takeTurns();
    round.allaction = { actions: this._actions };
    for (const { statuses } of this._all) for (const status of statuses) status.rounds--;
  }

  private gatherEnergy(): Round["xsenergychanges"] {
    const casters = this._field.filter(({ spell, isAlive }) => spell && isAlive);
    if (this.round > 1)
      for (const caster of casters) caster.gather(energyOfRound * FULL_ENERGY * (1 + caster.part(attributeIds.XS_POW)));
    return casters.map(({ id, energy }) => ({ tmpid: id, finalval: energy }));
  }

  /** Relics that are charged, and spells whose energy is full. */
  private actBefore(): void {
    for (const relic of this._field.filter(({ isRelic }) => isRelic)) {
      const skills = relic.skills.filter(({ trigger }) => !trigger);
      // what is fused into it strikes in the same moment
      if (skills[0] && relic.isReady(skills[0], this.round))
        for (const skill of skills) this.act(relic, skill, CAT_BEFORE);
    }
    for (const caster of this.inOrder())
      if (caster.spell && caster.energy >= FULL_ENERGY && caster.canAct) this.act(caster, caster.spell, CAT_XIANSHU);
  }

  private liveThroughStatuses(): StatusEffect[] {
    const effects: StatusEffect[] = [];
    for (const fighter of [...this._field]) {
      if (this.isOver) break;
      const brought = this.round === 1 ? (fighter.unit.statuses ?? []) : [];
      const kinds = brought.map(one => this._book.status(one)).filter(kind => kind !== undefined);
      const changeInfo = [...kinds.flatMap(kind => give(this.round, fighter, fighter, kind)), ...liveThrough(fighter)];
      if (!changeInfo.length) continue;
      const switchs = this.bringIn();
      const statusactions = switchs.length ? { actions: [{ tmpid: fighter.id, switchs }] } : undefined;
      effects.push({ tmpid: fighter.id, selfstatuschange: { changeInfo }, statusactions });
    }
    return effects;
  }

  /** The fastest first, also when somebody has become faster on the way; the left side and lower positions before equals. */
  private inOrder(): Fighter[] {
    const { SPEED } = attributeIds;
    return this._field
      .filter(({ isAlive, isRelic, acted }) => isAlive && !isRelic && !acted)
      .sort(
        (one, other) =>
          other.get(SPEED) - one.get(SPEED) ||
          Number(other.isLeft) - Number(one.isLeft) ||
          one.unit.pos - other.unit.pos,
      );
  }

  private takeTurns(): void {
    for (let [next] = this.inOrder(); next && !this.isOver; [next] = this.inOrder()) {
      next.acted = true;
      const skill = this.choose(next);
      if (skill) this.act(next, skill, CAT_NORMAL);
    }
  }

  private choose(actor: Fighter): Skill | undefined {
    if (!actor.canAct) return undefined;
    const friends = this.living(actor.isLeft);
    let best: Skill | undefined;
    for (const skill of actor.readySkills(this.round))
      if (isOfUse(skill, friends) && (!best || skill.priority > best.priority)) best = skill;
    return best;
  }

  /** A cast with all that follows from it. */
  private act(actor: Fighter, skill: Skill, actiontype: number): void {
    const targets = this.targetsOf(actor, skill);
    if (!targets.length) return;
    const cast = new Cast(this.moment, actor, skill, targets, actiontype);
    this._actions.push(cast.action);
    if (actiontype === CAT_NORMAL) {
      this.follow(actor, cast.events);
      for (const struck of cast.struck) this.follow(struck, [Trigger.STRUCK], actor);
    }
    // the client brings them in when everything that belongs to this action is over
    cast.action.switchs = this.bringIn();
  }

  /** A skill that such an event calls forth; it calls forth no others. */
  private follow(actor: Fighter, events: readonly number[], against?: Fighter): void {
    const skill = events.length ? actor.answerTo(events, this.round) : undefined;
    if (!skill || against?.isAlive === false) return;
    const targets = against && !skill.helps ? [against] : this.targetsOf(actor, skill);
    if (!targets.length) return;
    this._actions.push(new Cast(this.moment, actor, skill, targets, CAT_NORMAL, skill.trigger).action);
  }

  private targetsOf(actor: Fighter, skill: Skill): Fighter[] {
    return targetsOf(this._dice, actor, skill, this.living(actor.isLeft), this.living(!actor.isLeft));
  }

  /** Backups take the places of those who have fallen; their turns begin with the next round. */
  private bringIn(): netData.Body<netData.pbActionSwitchFightObj>[] {
    const isHeld = ({ unit, isLeft }: Fighter): boolean =>
      this._field.some(one => one.isLeft === isLeft && one.unit.pos === unit.pos && one.isAlive);
    const comers = this._waiting.filter(one => !isHeld(one));
    if (!comers.length) return [];
    const isReplaced = ({ unit, isLeft }: Fighter): boolean =>
      comers.some(comer => comer.isLeft === isLeft && comer.unit.pos === unit.pos);
    for (const comer of comers) comer.acted = true;
    this._waiting = this._waiting.filter(one => !comers.includes(one));
    this._field = [...this._field.filter(one => !isReplaced(one)), ...comers];
    return comers.map(({ unit, isLeft }) => ({ listtype: isLeft ? 0 : 1, pos: unit.pos }));
  }

  private describe(win: boolean): FightRecord {
    const { insid, left, right } = this._contest;
    return {
      ver: 1,
      win,
      insid,
      carobjs: this._start.map(showUnit),
      backobjs: this._backups.map(showUnit),
      newrounds: { rounds: this._rounds },
      newroundsize: this._rounds.length,
      attackername: left.name,
      targetname: right.name,
      lHeadId: left.headId,
      rHeadId: right.headId,
      leftheadframeid: left.headFrameId,
      rightheadframeid: right.headFrameId,
      leftzhenfatype: left.zhenfa?.type,
      leftzhenfalev: left.zhenfa?.lev,
      rightzhenfatype: right.zhenfa?.type,
      rightzhenfalev: right.zhenfa?.lev,
    };
  }
}

function showUnit({ id, unit, isLeft, startLife, maxLife }: Fighter): netData.Body<netData.pbCardObjOnMap> {
  return {
    tmpid: id,
    cardid: unit.cardid,
    cardlev: unit.lev,
    isplayerteam: isLeft,
    cardpos: unit.pos,
    nowhp: startLife,
    maxhp: maxLife,
    // the body stands first, the skin in the fourth place, and behind it that of what is fused into a relic
    feature: [unit.model, 0, 0, unit.skin ?? 0, unit.fused?.skin ?? 0, 0],
    fusionindex: unit.fused?.index,
    task: unit.task,
    iscrystalslothero: Number(unit.isLent ?? false),
  };
}
