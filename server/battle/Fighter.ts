import type { Pair } from "#client/game/resource/format/lists";
import { attributeIds } from "#client/gamePlay/rules/attributes";
import { foldAttributes, sumAttributes } from "#client/gamePlay/rules/combatPower";
import { acts, Control, type Skill, type SkillBook, type StatusKind, Trigger } from "./skills";
import { isMonster, type Unit } from "./teams";

/** Whoever has no skill of his own strikes with this one. */
const anyAttack = { id: 900_011, level: 1 };
/** Records carry life as 32 bits. */
const mostLife = 2 ** 31 - 1;
export const FULL_ENERGY = 10_000;

/** A skill that does so many percent more of what it is for. */
function refine(skill: Skill | undefined, percent = 0): Skill[] {
  if (!skill || !percent) return skill ? [skill] : [];
  const deed = (["damage", "heal", "shield"] as const).find(one => skill[one] > 0);
  return [deed ? { ...skill, [deed]: skill[deed] + percent / 100 } : skill];
}

/** A status on somebody. */
export interface Status {
  kind: StatusKind;
  giver: Fighter;
  /** The giver's attack when he put it on. */
  power: number;
  /** How many times it is on him. */
  count: number;
  /** Rounds that are left, with the running one. */
  rounds: number;
  /** So many times it still harms or heals. */
  ticks: number;
}

/** One who fights: what he has, what is left of his life, and what is on him. */
export class Fighter {
  readonly isRelic: boolean;
  readonly isMonster: boolean;
  readonly maxLife: number;
  readonly startLife: number;
  readonly skills: readonly Skill[];
  readonly spell?: Skill;
  life: number;
  shield = 0;
  /** The shield that spells give. */
  spellShield = 0;
  energy = 0;
  statuses: Status[] = [];
  /** Whether the fighter has had his turn in this round. */
  acted = false;
  /** Before this round nothing can keep him from acting again. */
  holdableFrom = 0;
  /** When each skill is ready again. */
  private readonly _readyAt = new Map<Skill, number>();
  private readonly _own: readonly Pair[];
  private _values = new Map<number, number>();

  constructor(
    /** His number in the record. */
    readonly id: number,
    readonly unit: Unit,
    readonly isLeft: boolean,
    book: SkillBook,
  ) {
    this.isRelic = unit.pos < 0;
    this.isMonster = isMonster(unit);
    const known = unit.skills.flatMap(one => refine(book.skill(one), one.refined));
    this._own = sumAttributes(unit.attrs, ...known.map(({ attributes }) => attributes));
    this.refresh();

    const cast = known.filter(acts);
    const attack = cast.some(({ trigger }) => !trigger) || this.isRelic ? undefined : book.skill(anyAttack);
    this.skills = attack ? [attack, ...cast] : cast;
    const spell = unit.spell && book.skill(unit.spell);
    // a copy, since he may also cast the same skill in his turn
    this.spell = spell && { ...spell };
    // the client counts the rounds of relics from 1
    for (const skill of this.skills) this._readyAt.set(skill, skill.firstPause + (this.isRelic ? 0 : 1));

    this.maxLife = Math.min(Math.max(Math.round(this.get(attributeIds.MAX_HP)), 1), mostLife);
    const { life = 1 } = unit;
    this.startLife = this.life = life && Math.max(Math.round(life * this.maxLife), 1);
  }

  get isAlive(): boolean {
    return this.life > 0;
  }

  /** An attribute with all that is on him. */
  get(attribute: number): number {
    return this._values.get(attribute) ?? 0;
  }

  /** The same for a percentage, as a part of 1. */
  part(attribute: number): number {
    return this.get(attribute) / 10_000;
  }

  /** What the strength of a skill is reckoned from. */
  powerOf(skill: Skill): number {
    return this.get(skill === this.spell ? attributeIds.XS_ATK : attributeIds.ATK);
  }

  /** Reckons the attributes anew, after a status has come or gone. */
  refresh(): void {
    const given = this.statuses.flatMap(({ kind, count }) =>
      kind.attributes.map(({ type, value }) => ({ type, value: value * count })),
    );
    this._values = new Map(foldAttributes(sumAttributes(this._own, given)).map(({ type, value }) => [type, value]));
  }

  suffers(...controls: number[]): boolean {
    return this.statuses.some(({ kind, rounds }) => rounds > 0 && controls.includes(kind.control));
  }

  /** Whether nothing keeps him from acting. */
  get canAct(): boolean {
    return this.isAlive && !this.suffers(Control.PARALYSED, Control.BEATEN_DOWN);
  }

  isReady(skill: Skill, round: number): boolean {
    return (this._readyAt.get(skill) ?? 0) <= round;
  }

  /** The skills that he could cast in his turn. */
  readySkills(round: number): Skill[] {
    const own = this.skills.filter(({ trigger }) => !trigger);
    if (this.suffers(Control.SILENCED)) return own.slice(0, 1);
    return own.filter(skill => this.isReady(skill, round) && this.reaches(skill));
  }

  /** Who is rooted can't walk to his foes. */
  private reaches({ ranged, helps }: Skill): boolean {
    return ranged || helps || !this.suffers(Control.ROOTED);
  }

  /** The skill with which he answers one of these events. */
  answerTo(events: readonly number[], round: number): Skill | undefined {
    if (!this.canAct || this.suffers(Control.SILENCED)) return undefined;
    const answers = this.skills.filter(({ trigger }) => trigger !== Trigger.NONE && events.includes(trigger));
    return answers.find(skill => this.isReady(skill, round) && this.reaches(skill));
  }

  /** The fighter has cast a skill. */
  rest(skill: Skill, round: number): void {
    this._readyAt.set(skill, round + Math.max(skill.pause, 1));
    if (this.spell) this.gather(skill.energy * (1 + this.part(attributeIds.XS_POW)));
  }

  gather(energy: number): void {
    this.energy = Math.min(this.energy + Math.round(energy), FULL_ENERGY);
  }

  /** Takes damage, shields first; gives what it costs him of his life, which may be more than he has. */
  hurt(damage: number): number {
    const bySpells = Math.min(this.spellShield, damage);
    const byShield = Math.min(this.shield, damage - bySpells);
    this.spellShield -= bySpells;
    this.shield -= byShield;
    const loss = damage - bySpells - byShield;
    this.life = Math.max(this.life - loss, 0);
    return loss;
  }

  /** Gives by how much his life has risen. */
  heal(amount: number): number {
    const gain = Math.min(amount, this.maxLife - this.life);
    this.life += gain;
    return gain;
  }
}
