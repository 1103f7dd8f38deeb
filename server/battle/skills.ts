// What skills and statuses do in a fight. How they look stands in mydb_skillinfo_tbl and mydb_status_tbl, which the client
// reads too; how strong they are in mydb_server_skill, mydb_server_status and mydb_server_ward.
//
// These columns of the client's tables decide a fight:
//
//   对本方释放 or 增益技能    the skill is for the caster's own side
//   目标数目, 攻击范围类型    at most so many targets, and where they stand (`Area`)
//   对象条件                 who comes first (`Choice`)
//   优先级, 初始CD, 技能CD    of the ready skills the one with the highest number is cast
//   是否远程                 the caster stays where he is
//   触发类技能, 触发类型      not cast in turn, but when something happens (`Trigger`)
//   附加状态, 额外给自己添加状态   what the targets and the caster get, each by its chance in mydb_server_skill
//   特殊效果 1               takes off what harms friends, or what helps foes
//   属性                     the one who has the skill always has these attributes
//   特殊表现, 持续回合        what a status keeps its bearer from doing (`Control`), and for how long
//   多层调用特效              a status with several entries is put on top of itself, up to so many times
import { type Pair, readInts } from "#client/game/resource/format/lists";
import type { SkillLevel } from "#client/gamePlay/rules/combatPower";
import type { Row, Tables } from "#server/world/tables";

/** Where the targets of a skill stand, seen from the first of them. */
export const Area = { SINGLE: 0, ROW: 1, COLUMN: 2, ALL_FROM_FRONT: 3, ALL_FROM_CENTER: 4 } as const;

/** Whom a skill takes first. */
export const Choice = {
  /** Foes in front, those of the caster's own row before others; friends with the least life. */
  USUAL: 0,
  /** The units with the least life. */
  WEAKEST: 1,
  /** The units with the highest attack. */
  STRONGEST: 2,
  /** The units who stand behind. */
  BACK: 3,
  CHANCE: 4,
  SELF: 5,
} as const;

/** What lets a skill follow an action. The client shows the same number as a word over the caster. */
export const Trigger = { NONE: 0, ATTACK: 1, STRUCK: 2, CRITICAL: 5, KILL: 9 } as const;

/** What a status keeps its bearer from doing: from walking, from acting at all, or from all skills but his first. */
export const Control = { ROOTED: 1, PARALYSED: 3, SILENCED: 4, BEATEN_DOWN: 23 } as const;

/** What a skill may put on somebody, and how likely. */
export interface Gift {
  status: StatusKind;
  probability: number;
}

/** Shares are parts of the caster's attack. */
export interface Skill {
  id: number;
  level: number;
  priority: number;
  /** So many rounds pass before the first cast, and from one cast to the next. */
  firstPause: number;
  pause: number;
  helps: boolean;
  ranged: boolean;
  magic: boolean;
  count: number;
  area: number;
  choice: number;
  trigger: number;
  purges: boolean;
  attributes: readonly Pair[];
  damage: number;
  heal: number;
  shield: number;
  /** The part of the damage that heals the caster. */
  drain: number;
  /** Spell energy that the cast brings. */
  energy: number;
  gift?: Gift;
  ownGift?: Gift;
}

/** Shares are parts of the attack of the one who put the status on. */
export interface StatusKind {
  id: number;
  level: number;
  rounds: number;
  /** So many times it can be on somebody at once. */
  most: number;
  good: boolean;
  control: number;
  attributes: readonly Pair[];
  damage: number;
  heal: number;
  /** The part of a blow that the giver takes in the bearer's place. */
  guard: number;
  /** The part of a blow that returns to the attacker. */
  thorns: number;
  /** The part of his life with which the bearer rises again, once. */
  revival: number;
}

/** A status that lasts so many rounds never ends. */
const FOR_GOOD = 9999;
const PERCENT = 100;
const everybody = 6;

const books = new WeakMap<Tables, SkillBook>();

/** All skills and statuses, read once. */
export class SkillBook {
  private readonly _skills = new Map<string, Skill | undefined>();
  private readonly _statuses = new Map<string, StatusKind | undefined>();

  static of(tables: Tables): SkillBook {
    let book = books.get(tables);
    if (!book) books.set(tables, (book = new SkillBook(tables)));
    return book;
  }

  private constructor(private readonly _tables: Tables) {}

  /** Nothing for a skill that no table knows at this level. */
  skill({ id, level }: SkillLevel): Skill | undefined {
    return remember(this._skills, `${id}_${level}`, () => this.readSkill(id, level));
  }

  status({ id, level }: SkillLevel): StatusKind | undefined {
    return remember(this._statuses, `${id}_${level}`, () => this.readStatus(id, level));
  }

  private readSkill(id: number, level: number): Skill | undefined {
    const row = this.find("mydb_skillinfo_tbl", "技能等级", id, level);
    if (!row) return undefined;
    const strength = this.find("mydb_server_skill", "技能等级", id, level);
    const share = (heading: string): number => (strength?.number(heading) ?? 0) / PERCENT;
    const gift = (heading: string, probability: number): Gift | undefined => {
      const [statusId, statusLevel = 1] = readInts(row.text(heading));
      const status = statusId && probability ? this.status({ id: statusId, level: statusLevel }) : undefined;
      return status && { status, probability };
    };
    const area = row.number("攻击范围类型");
    return {
      id,
      level,
      priority: row.number("优先级"),
      firstPause: row.number("初始CD"),
      pause: row.number("技能CD"),
      helps: row.number("对本方释放") !== 0 || row.number("增益技能") !== 0,
      ranged: row.number("是否远程") !== 0,
      magic: row.number("伤害类型") === 1,
      count: row.number("目标数目") || (area === Area.SINGLE ? 1 : everybody),
      area,
      choice: row.number("对象条件"),
      trigger: row.number("触发类技能") && row.number("触发类型"),
      purges: row.number("特殊效果") === 1,
      attributes: row.pairs("属性"),
      damage: share("伤害"),
      heal: share("治疗"),
      shield: share("护盾"),
      drain: share("吸血"),
      energy: strength?.number("能量") ?? 0,
      gift: gift("附加状态", share("状态几率")),
      ownGift: gift("额外给自己添加状态", share("自身状态几率")),
    };
  }

  private readStatus(id: number, level: number): StatusKind | undefined {
    const row = this.find("mydb_status_tbl", "状态等级", id, level);
    if (!row) return undefined;
    const strength = this.find("mydb_server_status", "状态等级", id, level);
    const ward = this.find("mydb_server_ward", "状态等级", id, level);
    const rounds = row.number("持续回合");
    return {
      id,
      level,
      rounds: rounds === FOR_GOOD ? Number.POSITIVE_INFINITY : Math.max(rounds, 1),
      most: row.text("多层调用特效").split(",").length,
      good: strength?.number("增益") === 1,
      control: row.number("特殊表现"),
      attributes: strength?.pairs("属性") ?? [],
      damage: (strength?.number("每回合伤害") ?? 0) / PERCENT,
      heal: (strength?.number("每回合治疗") ?? 0) / PERCENT,
      guard: (ward?.number("替伤") ?? 0) / PERCENT,
      thorns: (ward?.number("反伤") ?? 0) / PERCENT,
      revival: (ward?.number("复活") ?? 0) / PERCENT,
    };
  }

  private find(table: string, heading: string, id: number, level: number): Row | undefined {
    return this._tables
      .get(table)
      .findAll(id)
      .find(row => row.number(heading) === level);
  }
}

function remember<Value>(known: Map<string, Value>, key: string, read: () => Value): Value {
  if (!known.has(key)) known.set(key, read());
  return known.get(key) as Value;
}

/** Whether casting the skill does anything; others only give attributes. */
export const acts = ({ damage, heal, shield, gift, ownGift, purges }: Skill): boolean =>
  damage + heal + shield > 0 || Boolean(gift ?? ownGift) || purges;
