import type { SkillLevel } from "#client/gamePlay/rules/combatPower";
import { dailyRecord, type Player, type Row, record } from "#server/feature";
import { partyKind } from "../parties";
import { hiredBy } from "../support";

/** What stays from day to day: the highest floor, and the floors whose first reward was taken. */
export const kept = record("endless", () => ({ top: 0, taken: [] as number[] }));

/** The way from floor to floor, until somebody stops the player. */
export interface Run {
  /** The floor that waits. */
  floor: number;
  /** The blessings of which he may choose one. */
  offer: SkillLevel[];
  blessing?: SkillLevel;
}

const days = dailyRecord("endlessToday", () => ({
  /** Where all runs of the day begin; 0 until somebody asks. */
  begin: 0,
  /** The highest floor that was cleared today, and the one up to which rewards were paid. */
  top: 0,
  paid: 0,
  /** What is left of those who have fought today. */
  lives: {} as Record<string, number>,
  run: undefined as Run | undefined,
}));

/** Choices of blessings come every few floors; a day begins with one. */
const step = 5;
/** So much of the way to his highest floor a player needn't go again. */
const known = 0.6;

/** His day. It begins below the floors that are hard for him. */
export function todayOf(player: Player) {
  const today = days.of(player);
  today.begin ||= 1 + step * Math.floor((known * kept.of(player).top) / step);
  return today;
}

export const floorRow = ({ world }: Player, floor: number): Row | undefined =>
  world.tables.get("mydb_wujinshilian_tbl").find(floor);

/** From each of these pools one blessing is offered; none on most floors. */
export const poolsAt = (player: Player, floor: number) =>
  [1, 2, 3].map(pool => floorRow(player, floor)?.pairs(`增益buff池${pool}`) ?? []).filter(({ length }) => length);

export const hasBegun = (player: Player): boolean => {
  const { run, begin } = todayOf(player);
  return run !== undefined && run.floor > begin;
};

/** A hero among those of all players. */
export const keyOf = (owner: number, id: number): string => `${owner}_${id}`;

const lifeOf = (player: Player, owner: number, id: number): number => todayOf(player).lives[keyOf(owner, id)] ?? 1;

/** The heroes of friends who go with the player. */
export const lentTo = (player: Player) =>
  hiredBy(player).map(({ hero, lender }) => ({
    hero,
    lender,
    owner: lender.id,
    life: lifeOf(player, lender.id, hero.cardonlyid),
  }));

/** Whoever has gone up stays together. */
export const party = partyKind({
  type: 0,
  lifeOf: (player, { cardonlyid }) => lifeOf(player, player.id, cardonlyid),
  lent: lentTo,
  isFixed: hasBegun,
});
