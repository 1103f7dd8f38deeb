import type { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { SkillTargetType } from "./types/SkillTargetType";

/** The row of a table, by the table's name. */
export type RowIn<Name extends string> =
  ReturnType<typeof TplTable.getTbl<Name>> extends TplTable<infer Row> ? Row : never;
/** The row of one level, in tables that keep several for an id. */
export type LevelRowIn<Name extends string> = RowIn<Name>[keyof RowIn<Name>];

export type ItemRow = RowIn<"mydb_item_base_tbl_utf8">;
export type EquipRow = RowIn<"mydb_item_equip_tbl">;
export type HeroRow = RowIn<"mydb_cardobj_tbl">;
export type MonsterRow = RowIn<"mydb_monster_tbl">;
/** A hero's or a monster's row; both tell what the creature looks like. */
export type CretRow = HeroRow | MonsterRow;

// Creatures of the world map use columns that the tables of the battles don't have.

export type MapCretRow = CretRow & {
  /** One of `MonsterType`. */
  readonly type?: number;
  /** 1 for monsters that are not hunted. */
  readonly specialType?: number;
  /** Where the monster lives. */
  readonly gridX?: number;
  readonly gridY?: number;
  readonly atkSound?: string;
};

export type SkillRow = LevelRowIn<"mydb_skillinfo_tbl"> & {
  /** One of `SkillTargetType`. */
  readonly targetType?: number;
  readonly needTarget?: number;
  /** How far the skill reaches and how far its area goes, in cells on each axis. */
  readonly castDistanceMax?: number;
  readonly AOEExtend?: number;
  /** The caster must stand on one of the eight lines through the target. */
  readonly targetInSameDir?: number;
  /** The skill moves the caster. */
  readonly isShift?: number;
  /** The motion waits for the server, or for the end of a chant. */
  readonly svrVerify?: number;
  readonly chantTime?: number;
  /** The server casts it by itself. */
  readonly srvAuto?: number;
  readonly spProp?: number;
  readonly wieldSingle?: string;
  /** The status that it puts on, and whether it heals. */
  readonly addState?: number;
  readonly isHeal?: number;
};

export type StatusRow = LevelRowIn<"mydb_status_tbl"> & {
  readonly effectId?: string;
  readonly index?: number;
  /** A skill that its bearer casts before others. */
  readonly toggleSkill?: number;
};

/** Whether a skill needs a creature to be cast at. */
export const aimsAtCreature = ({ targetType, needTarget }: SkillRow): boolean =>
  targetType === SkillTargetType.SINGLE_TARGET ||
  targetType === SkillTargetType.MULTI_TARGET ||
  targetType === SkillTargetType.SELF_TROOPS ||
  Boolean(needTarget);
