import { attributePower, foldAttributes } from "#client/gamePlay/rules/combatPower";
import type { HeroForm } from "#client/gamePlay/rules/heroTables";
import { atStar, type ContestTier } from "#client/gamePlay/rules/kingsContest";
import { PLACES } from "#client/gamePlay/rules/lineUps";
import { Dice } from "#server/battle/dice";
import { HeroBook, type Player, type World } from "#server/feature";
import type { Tables } from "#server/world/tables";
import { standardAttributes } from "./standard";
import { tiersOf } from "./tiers";

const week = 7;
/** One of each job by turns; who stands in front and who helps is needed less often. */
const jobs = [1, 2, 0, 3];
/** Who is free goes on by so many places from one turn to the next, and from one job to the other. */
const steps = { turn: 3, job: 2 };

const byJob = new WeakMap<Tables, readonly (readonly number[])[]>();

/** The families of each job of whom every tier can make a standard hero, the strongest first. */
function familiesOf(tables: Tables): readonly (readonly number[])[] {
  let known = byJob.get(tables);
  if (!known) {
    const highest = tiersOf(tables).at(-1)!;
    const powerOf = (form: HeroForm) => attributePower(foldAttributes(standardAttributes(tables, form, highest).shown));
    const forms = HeroBook.of(tables)
      .forms.filter(({ star, putOut }) => star === highest.heroStar && putOut)
      .sort((one, other) => powerOf(other) - powerOf(one));
    known = jobs.map(job => forms.filter(form => form.job === job).map(({ sign }) => sign));
    byJob.set(tables, known);
  }
  return known;
}

/** All families in an order of their own for each number, the jobs by turns. */
export function shuffledFamilies({ tables }: World, seed: number): number[] {
  const dice = new Dice(seed);
  const lists = familiesOf(tables).map(list =>
    list.map(family => ({ family, chance: dice.next() })).sort((one, other) => one.chance - other.chance),
  );
  const most = Math.max(...lists.map(({ length }) => length));
  return Array.from({ length: most }, (_, turn) => lists.flatMap(list => list[turn]?.family ?? [])).flat();
}

/**
 * The families that everybody can use this week: as many as a tier's teams take, so that nobody who rises is stuck. Strong ones
 * come together with weak ones, so that no week is worse than others. Weeks begin with the day on which the world has opened,
 * as seasons do.
 */
export function freeFamilies({ tables, openDays }: World, { teamNumber }: ContestTier): number[] {
  const first = Math.floor((openDays - 1) / week);
  const lists = familiesOf(tables);
  return Array.from({ length: PLACES * teamNumber }, (_, place) => {
    const [job, turn] = [place % jobs.length, Math.floor(place / jobs.length)];
    return lists[job][(first + steps.job * job + steps.turn * turn) % lists[job].length];
  });
}

/** The same with those of whom the player has a hero of the tier's star or a higher one. */
export function usableFamilies(player: Player, tier: ContestTier): Set<number> {
  const own = player.heroes.all
    .map(hero => player.heroes.formOf(hero))
    .filter(({ star, putOut }) => star >= tier.heroStar && putOut);
  return new Set([...freeFamilies(player.world, tier), ...own.map(({ sign }) => sign)]);
}

/** The template of a family at the star of a tier. */
export const templateOf = ({ tables }: World, family: number, { heroStar }: ContestTier): number =>
  atStar(HeroBook.of(tables).formOf(family)!, heroStar);
