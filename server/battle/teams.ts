import type { Pair } from "#client/game/resource/format/lists";
import { attributeIds } from "#client/gamePlay/rules/attributes";
import { attributePower, foldAttributes, type SkillLevel } from "#client/gamePlay/rules/combatPower";
import type { Tables } from "#server/world/tables";

/** Ids from here on are monsters; those below are heroes. */
const firstMonster = 1_000_000;

/** A skill of somebody who fights; refining adds so many percent to what it does. */
export interface BattleSkill extends SkillLevel {
  refined?: number;
}

/** One who fights: a hero, a monster or a relic, as plain data. */
export interface Unit {
  /** Hero or monster template; the index of a relic. */
  cardid: number;
  lev: number;
  /** 0 to 2 in front, 3 to 5 behind them; -1 for a relic. */
  pos: number;
  /** 0 tank, 1 warrior, 2 mage, 3 supporter. */
  job: number;
  /** All that he has. Percentages may stand beside what they raise. */
  attrs: readonly Pair[];
  /** The first is his ordinary attack. Relics cast all of theirs together. */
  skills: readonly BattleSkill[];
  /** The skill that the unit casts when his spell energy is full. */
  spell?: SkillLevel;
  /** The number in 战斗模型. */
  model: number;
  skin?: number;
  /** His level is the crystal's: the client shows it in a colour of its own. */
  isLent?: boolean;
  /** What earlier fights have left of his life, as a part of the whole; all of it without this. With 0 he stays away. */
  life?: number;
  /** Statuses that he brings along. */
  statuses?: readonly SkillLevel[];
  /** Star tasks that are done; from them the client knows who has spell energy. */
  task?: number;
  /** The relic that is fused into this one, and its skin. */
  fused?: { index: number; skin?: number };
}

export interface Side {
  /** Empty for monsters: the client shows the name of the battle. */
  name?: string;
  headId?: number;
  headFrameId?: number;
  /** The formation array; what it gives is in the attributes already. */
  zhenfa?: { type: number; lev: number };
  units: readonly Unit[];
  /** The relic fights beside the units, and nothing can harm it. */
  relic?: Unit;
  /** Units who come in when nobody lives at their position any more. */
  backups?: readonly Unit[];
}

export const isMonster = ({ cardid }: Unit): boolean => cardid >= firstMonster;

/** The combat power of all who fight on a side, by their attributes. */
export const powerOf = ({ units }: Side): number =>
  units.reduce((sum, { attrs }) => sum + attributePower(foldAttributes(attrs)), 0);

/** These attributes grow with somebody's strength. */
const growing: readonly number[] = [attributeIds.MAX_HP, attributeIds.ATK, attributeIds.DEF];

/** Somebody who is stronger than he was: 1.5 is half as strong again. */
export const strengthened = (unit: Unit, strength: number): Unit => ({
  ...unit,
  attrs: unit.attrs.map(({ type, value }) => ({ type, value: growing.includes(type) ? value * strength : value })),
});

/** A monster as its table tells, made stronger or weaker. */
export function monster(tables: Tables, id: number, pos: number, strength = 1): Unit {
  const row = tables.get("mydb_monster_tbl").find(id);
  if (!row) throw new Error(`no monster ${id}`);
  const unit = {
    cardid: id,
    lev: row.number("等级"),
    pos,
    job: row.number("职业"),
    attrs: row.pairs("怪物属性"),
    skills: row.pairs("怪物技能").map(({ type, value }) => ({ id: type, level: value })),
    model: row.number("战斗模型"),
  };
  return strengthened(unit, strength);
}

/** The monsters of a battle, as strong as mydb_server_fightins says unless told. */
export function monstersOf(tables: Tables, insid: number, strength = strengthOf(tables, insid)): Side {
  const row = tables.get("mydb_insgenmon_tbl").find(insid);
  if (!row) throw new Error(`battle ${insid} has no monsters`);
  return {
    zhenfa: { type: row.number("阵法类型"), lev: row.number("阵法等级") },
    units: row.pairs("刷怪").map(({ type, value }) => monster(tables, type, value, strength)),
  };
}

/** The side with the monsters that help the attacker in this battle, where he has left their places free. */
export function withHelpers(tables: Tables, insid: number, side: Side): Side {
  const helpers = tables.get("mydb_fightins_tbl").find(insid)?.pairs("助手怪") ?? [];
  const free = helpers.filter(({ value }) => side.units.every(({ pos }) => pos !== value));
  const strength = strengthOf(tables, insid);
  return { ...side, units: [...side.units, ...free.map(({ type, value }) => monster(tables, type, value, strength))] };
}

export const strengthOf = (tables: Tables, insid: number): number =>
  (tables.get("mydb_server_fightins").find(insid)?.number("强度") ?? 100) / 100;
