import { PLACES } from "#client/gamePlay/rules/lineUps";
import { HeroBook, type Player, seconds, WealthType, type World } from "#server/feature";
import { inWeek } from "#server/features/contests/timetable";
import { freeFamilies } from "#server/features/kingsContest/pool";
import { recommended } from "#server/features/kingsContest/skills";
import { ownTier, standingOf, takePlace } from "#server/features/kingsContest/standing";
import { tiersOf } from "#server/features/kingsContest/tiers";

/** Milliseconds until the first morning of the contest's first season. */
export const untilContest = (world: World): number => (inWeek(world, 3, 1, 10) - seconds()) * 1000;

/** Lets a player stand in a tier, with teams of free heroes and, if `hasSkills`, what is recommended for them. */
export function enlist(player: Player, tier = 1, hasSkills = true): void {
  const { world } = player;
  const own = standingOf(player);
  player.wallet.set(WealthType.LEVEL, 45);
  own.points = tiersOf(world.tables)[tier - 1].rankPoints;
  takePlace(player);
  const free = freeFamilies(world, ownTier(player));
  own.teams = Array.from({ length: free.length / PLACES }, (_, team) => ({
    ...{ relic: 0, array: 0 },
    heroes: free.slice(PLACES * team, PLACES * (team + 1)),
  }));
  const book = HeroBook.of(world.tables);
  const skillsOf = (family: number) => Array.from({ length: 8 }, (_, slot) => recommended(book.formOf(family)!, slot));
  own.skills = Object.fromEntries(hasSkills ? free.map(family => [family, skillsOf(family)]) : []);
}
