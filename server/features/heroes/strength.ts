import type { Pair } from "#client/game/resource/format/lists";
import {
  type HeroStrength,
  heroPower,
  type SkillLevel,
  strongestSkills,
  sumAttributes,
} from "#client/gamePlay/rules/combatPower";
import { baseAttributes, taskAttributes } from "#client/gamePlay/rules/heroAttributes";
import { type Hero, HeroBook, type Player } from "#server/feature";

/** Everything that a hero has, as it is added up: percentages stand beside what they raise. */
export function attributesOf(player: Player, hero: Hero): Pair[] {
  const book = HeroBook.of(player.world.tables);
  const form = player.heroes.formOf(hero);
  const tasks = taskAttributes(book.doneTasks(hero));
  return sumAttributes(
    baseAttributes(hero, form, book.family(form.sign), tasks, book.constants),
    ...player.world.features.heroParts("attributes").map(part => part.attributes(player, hero)),
  );
}

/** The skills that features give a hero, beside those that he was born with. */
export const skillsOf = (player: Player, hero: Hero): SkillLevel[] =>
  strongestSkills(player.world.features.heroParts("skills").flatMap(part => part.skills(player, hero)));

/** What decides a hero's combat power, alone and in a line-up. */
export function strengthOf(player: Player, hero: Hero): HeroStrength {
  const book = HeroBook.of(player.world.tables);
  const powers = skillsOf(player, hero).map(({ id, level }) => book.skillPower(id, level));
  return {
    attributes: attributesOf(player, hero),
    camp: player.heroes.formOf(hero).camp,
    skillPower: powers.reduce((sum, power) => sum + power, 0),
  };
}

/** The combat power that a hero shows. */
export const powerOf = (player: Player, hero: Hero): number => Math.round(heroPower(strengthOf(player, hero)));
