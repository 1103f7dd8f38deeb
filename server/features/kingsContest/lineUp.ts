import { type ContestTier, gradesOf, skillSlots } from "#client/gamePlay/rules/kingsContest";
import { PLACES } from "#client/gamePlay/rules/lineUps";
import { HeroBook, type Player, refuse } from "#server/feature";
import { arrays } from "../heroes/formations";
import { isUnlocked } from "../relics/relicBook";
import { codes } from "./codes";
import { hasFullTeams, usableMembers } from "./contestants";
import { usableFamilies } from "./pool";
import { fittingSkills, hasAllSkills, qualityOf } from "./skills";
import { ownTier, standingOf, type Team } from "./standing";

/** Marks the relic among the heroes of a team. */
const RELIC = -1;

// ---- teams

/** A team as it was sent, when the player can field it. */
function readTeam(
  player: Player,
  tier: ContestTier,
  usable: ReadonlySet<number>,
  { setinfos, zhenfatype: array }: netData.pbSetFullDataFormation,
): Team {
  const book = HeroBook.of(player.world.tables);
  const relic = setinfos.find(({ cardpos }) => cardpos === RELIC)?.cardonlyid ?? 0;
  if (relic && !isUnlocked(player, relic)) refuse(codes.WRONG_RELIC);
  if (array && !arrays.of(player).active.includes(array)) refuse(codes.WRONG_ARRAY);
  const heroes: number[] = [];
  for (const { cardonlyid, cardpos } of setinfos) {
    if (cardpos === RELIC) continue;
    if (cardpos < 0 || cardpos >= PLACES || heroes[cardpos]) refuse(codes.WRONG_PLACE);
    if (!cardonlyid) continue;
    const form = book.form(cardonlyid);
    if (form?.star !== tier.heroStar || !usable.has(form.sign)) refuse(codes.WRONG_HERO);
    heroes[cardpos] = form!.sign;
  }
  const taken = heroes.filter(Boolean).length;
  if (!taken) refuse(codes.EMPTY_TEAM);
  if (taken < PLACES) refuse(codes.EMPTY_PLACE);
  return { heroes, relic, array };
}

const hasRepeated = (numbers: readonly number[]): boolean => new Set(numbers).size < numbers.length;

/** Sets all teams of the player's tier at once. */
export function setTeams(player: Player, groups: readonly netData.pbSetFullDataFormation[]): void {
  const tier = ownTier(player);
  if (groups.length !== tier.teamNumber) refuse(codes.WRONG_COUNT);
  const usable = usableFamilies(player, tier);
  const teams = groups.map(group => readTeam(player, tier, usable, group));
  if (hasRepeated(teams.flatMap(({ heroes }) => heroes))) refuse(codes.REPEATED);
  if (hasRepeated(teams.flatMap(({ relic }) => relic || []))) refuse(codes.WRONG_RELIC);
  standingOf(player).teams = teams;
}

// ---- skills

/** The skills of all heroes who stand in his teams; where one is missing or no longer fits, those from there on are left out. */
export function tellSkills(player: Player): void {
  const tier = ownTier(player);
  const infos = usableMembers(player).flatMap((members, team) =>
    members.map(({ form, pos: heropos, skills }) => ({
      groups: team + 1,
      heropos,
      skills: fittingSkills(player.world.tables, form, tier, skills).map((itemid, itemcount) => ({
        itemid,
        itemcount,
      })),
    })),
  );
  player.send("31.133", { infos });
}

/** Sets the skills of all heroes. What a closed slot holds waits there until a tier opens it. */
export function setSkills(player: Player, infos: readonly netData.stZhuwangzhengbaInnerSkills[]): void {
  const { tables } = player.world;
  const tier = ownTier(player);
  const grades = gradesOf(tier);
  const own = standingOf(player);
  if (!hasFullTeams(player)) refuse(codes.EMPTY_PLACE);
  usableMembers(player).forEach((members, team) => {
    for (const { form, pos, skills: before } of members) {
      const chosen = infos.find(({ groups, heropos }) => groups === team + 1 && heropos === pos)?.skills ?? [];
      const skills = grades.map((grade, slot) => {
        const found = chosen.find(({ itemcount }) => itemcount === slot)?.itemid;
        return (grade ? found : before[slot]) ?? 0;
      });
      if (!hasAllSkills(tables, form, tier, skills)) refuse(codes.WRONG_SKILL);
      own.skills[form.sign] = skills;
    }
  });
}

// ---- pages of skills

export function tellPages(player: Player): void {
  const infos = standingOf(player).pages.map((skills, page) => ({
    page,
    infos: skills.map((itemcount, itemid) => ({ itemid, itemcount })),
  }));
  player.send("31.155", { infos });
}

/** Sets pages, each with a stone skill for every slot. */
export function setPages(player: Player, infos: readonly netData.dbsaveZhuwangzhengbaDskills[]): void {
  const { pages } = standingOf(player);
  for (const { page, infos: chosen } of infos) {
    if (!pages[page]) refuse(codes.WRONG_SKILL);
    pages[page] = skillSlots.map((_, slot) => {
      const skill = chosen.find(({ itemid }) => itemid === slot)?.itemcount ?? 0;
      return qualityOf(player.world.tables, skill) ? skill : refuse(codes.WRONG_SKILL);
    });
  }
}
