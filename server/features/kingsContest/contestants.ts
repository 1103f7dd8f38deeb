import type { Pair } from "#client/game/resource/format/lists";
import { attributePower, foldAttributes, strongestSkills, sumAttributes } from "#client/gamePlay/rules/combatPower";
import type { HeroForm } from "#client/gamePlay/rules/heroTables";
import { type ContestTier, skillSlots } from "#client/gamePlay/rules/kingsContest";
import { PLACES } from "#client/gamePlay/rules/lineUps";
import { monster, powerOf, type Side, type Unit } from "#server/battle/teams";
import { HeroBook, type Player, type World } from "#server/feature";
import { type Entrant, isRobot } from "../contests/entrants";
import { type Stranger, strangerOf } from "../contests/strangers";
import { arrays, attributesAt } from "../heroes/formations";
import { bornSkills, campBonusOf } from "../heroes/sides";
import { relicUnit } from "../relics/relicBook";
import { looksOf } from "../settings";
import { shuffledFamilies, templateOf, usableFamilies } from "./pool";
import { activeSkills, hasAllSkills, recommended } from "./skills";
import { standardAttributes } from "./standard";
import { current, ownTier, pointsOf, standingOf } from "./standing";
import { tierOf, tiersOf } from "./tiers";

type SideInfo = netData.Body<netData.stZhuwangzhengbaSideInfo>;

/** A team as it goes into a fight. */
export interface ReadyTeam {
  side: Side;
  array: number;
  power: number;
}

/** Somebody who takes part: a player, one of another server, or the robot of a tier. */
export interface Contestant {
  name: string;
  /** As messages show him, but for his teams. */
  info: SideInfo;
  teams: readonly ReadyTeam[];
}

/** Robots are told apart by their tiers. */
export const robotOfTier = ({ rankId }: ContestTier): Entrant => -rankId;

/** A hero who stands somewhere with his skills. */
interface Member {
  form: HeroForm;
  pos: number;
  skills: readonly number[];
}

/** Standard heroes who fight together. `placeAttributes` is what a formation array gives to a position. */
function makeTeam(
  world: World,
  tier: ContestTier,
  members: readonly Member[],
  placeAttributes: (pos: number) => readonly Pair[] = () => [],
): { units: Unit[]; power: number } {
  const { tables } = world;
  const camps = campBonusOf(
    { world },
    members.map(({ form }) => ({ cardid: form.id })),
  );
  let power = 0;
  const units = members.map(({ form, pos, skills }) => {
    const { shown, inBattle } = standardAttributes(tables, form, tier);
    const seen = sumAttributes(shown, placeAttributes(pos));
    power += attributePower(foldAttributes(seen));
    return {
      cardid: form.id,
      lev: tier.heroLev,
      pos,
      job: form.job,
      attrs: sumAttributes(seen, inBattle, camps),
      skills: [...bornSkills(form.skills, tier.heroUpScale), ...strongestSkills(activeSkills(tier, skills))],
      model: Number(form.sceneModel),
    };
  });
  return { units, power };
}

// ---- players

/** The teams that a player has saved, as many as his tier has, with the templates that his heroes have in it. */
function membersOf(player: Player, tier = ownTier(player)): Member[][] {
  const { teams, skills } = standingOf(player);
  const { world } = player;
  return teams.slice(0, tier.teamNumber).map(({ heroes }) =>
    heroes.flatMap((family, pos) => {
      const form = family && HeroBook.of(world.tables).form(templateOf(world, family, tier));
      return form ? [{ form, pos, skills: skills[family] ?? [] }] : [];
    }),
  );
}

/** The same without heroes whom he can't use any more. */
export function usableMembers(player: Player): Member[][] {
  const tier = ownTier(player);
  const usable = usableFamilies(player, tier);
  return membersOf(player, tier).map(members => members.filter(({ form }) => usable.has(form.sign)));
}

/** Whether all places of all teams are taken by heroes whom he can use. */
export function hasFullTeams(player: Player): boolean {
  const teams = usableMembers(player);
  return teams.length === ownTier(player).teamNumber && teams.every(({ length }) => length === PLACES);
}

/** Whether each of his heroes has a skill in each open slot. */
export const hasSkills = (player: Player): boolean =>
  usableMembers(player)
    .flat()
    .every(({ form, skills }) => hasAllSkills(player.world.tables, form, ownTier(player), skills));

function teamsOf(player: Player): ReadyTeam[] {
  const { world, role } = player;
  const tier = ownTier(player);
  const { teams } = standingOf(player);
  const { headId, headframeid: headFrameId } = looksOf(player);
  const { level: lev } = arrays.of(player);
  return membersOf(player, tier).map((members, index) => {
    const { array, relic } = teams[index];
    const { units, power } = makeTeam(world, tier, members, pos => attributesAt(player, array, pos) ?? []);
    const zhenfa = { type: array, lev };
    return {
      side: { name: role.name, headId, headFrameId, zhenfa, units, relic: relicUnit(player, relic) },
      array,
      power,
    };
  });
}

// ---- players of other servers

/** Ids of players lie closer together than this. */
const seasonStep = 10_000;
/** From tanks to supporters. */
const positions = [1, 0, 2, 4, 3, 5];

/** A stranger has other heroes each season, and the skills that are recommended. */
function strangerTeams(world: World, { id, name, look: headId, headFrame: headFrameId }: Stranger): ReadyTeam[] {
  const tier = tierOf(world.tables, pointsOf(world, id));
  const book = HeroBook.of(world.tables);
  const families = shuffledFamilies(world, id + seasonStep * current.seenOf(world).number);
  const forms = families.map(family => book.form(templateOf(world, family, tier))!);
  return Array.from({ length: tier.teamNumber }, (_, team) => {
    const own = forms.slice(team * PLACES, (team + 1) * PLACES).sort((one, other) => one.job - other.job);
    const members = own.map((form, index) => ({
      form,
      pos: positions[index],
      skills: skillSlots.map((_, slot) => recommended(form, slot)),
    }));
    const { units, power } = makeTeam(world, tier, members);
    return { side: { name, headId, headFrameId, units }, array: 0, power };
  });
}

// ---- robots

const robotRow = ({ tables }: World, tier: number) => tables.get("mydb_zhuwangrobot_tbl_utf8").find(tier)!;

function robotTeams(world: World, tier: number): ReadyTeam[] {
  const row = robotRow(world, tier);
  const headings = ["刷怪信息1", "刷怪信息2", "刷怪信息3"].slice(0, tiersOf(world.tables)[tier - 1].teamNumber);
  return headings.map(heading => {
    const units = row.pairs(heading).map(({ type, value }) => monster(world.tables, type, value));
    const side = { name: row.text("名字"), headId: row.number("头像"), units };
    return { side, array: 0, power: powerOf(side) };
  });
}

// ---- all of them

/** Somebody as lists show him; nothing when there is no such player any more. */
export function faceOf(world: World, entrant: Entrant): SideInfo | undefined {
  if (isRobot(entrant)) return { index: -entrant, robot: true };
  const stranger = strangerOf(world, entrant);
  if (stranger) {
    const { id: onlyId, name: szName, level: lev, look: headId, headFrame: headFrameId } = stranger;
    const playVal = pointsOf(world, entrant);
    return { index: tierOf(world.tables, playVal).rankId, onlyId, szName, playVal, lev, headId, headFrameId };
  }
  const player = world.player(entrant);
  if (!player) return undefined;
  const { headId, headframeid: headFrameId } = looksOf(player);
  return {
    index: ownTier(player).rankId,
    onlyId: player.id,
    szName: player.role.name,
    playVal: standingOf(player).points,
    lev: player.level,
    headId,
    headFrameId,
  };
}

/** The same with his teams as they are now, ready to fight. */
export function contestantOf(world: World, entrant: Entrant): Contestant | undefined {
  const info = faceOf(world, entrant);
  if (!info) return undefined;
  if (isRobot(entrant))
    return { name: robotRow(world, -entrant).text("名字"), info, teams: robotTeams(world, -entrant) };
  const stranger = strangerOf(world, entrant);
  const teams = stranger ? strangerTeams(world, stranger) : teamsOf(world.player(entrant)!);
  return { name: info.szName!, info, teams };
}

/** The heroes of a team by their positions, 0 for nobody. */
export const idsOf = ({ units }: Side): number[] =>
  Array.from({ length: PLACES }, (_, place) => units.find(({ pos }) => pos === place)?.cardid ?? 0);

/** Somebody with his teams. */
export const showSide = ({ info, teams }: Contestant): SideInfo =>
  info.robot
    ? info
    : {
        ...info,
        groups: teams.map(({ side, array, power }) => ({
          zhenfa: array,
          scoreVal: Math.round(power),
          ids: idsOf(side),
        })),
      };
