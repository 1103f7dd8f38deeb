import { groupOfLevel } from "#client/gamePlay/rules/warGodBattlefield";
import { Dice } from "#server/battle/dice";
import { ExpectedTeams, evened, type Team } from "#server/battle/expected";
import { powerOf, type Side } from "#server/battle/teams";
import type { World } from "#server/feature";
import type { Tables } from "#server/world/tables";
import { type Entrant, type Entry, entryOf, teamOf } from "../contests/entrants";
import { progressIn } from "../contests/strangers";

/** The line-up with which players come, and the kind of the battles. */
export const LINE_UP = 10;
const KIND = 33;

/** How many there are in each battlefield group. */
export const FIELD = 64;

/** Players of other servers who only come here have ids from here on. */
const firstId = 810_001;
const servers = 9;

/** The weakest and the strongest stranger of each group, by what players have at the world's age. */
const strengths = [
  [0.7, 1.2],
  [1, 1.5],
  [1.3, 2],
] as const;

const rangesOf = ({ tables }: World): (readonly [number, number])[] =>
  tables.get("mydb_wushentanfenzu_tbl").rows.map(row => {
    const [least, most] = row.text("等级区间").split("_").map(Number);
    return [least, most];
  });

/** The group to which somebody of this level belongs; below the first one there is none. */
export const groupOf = (world: World, level: number): number => groupOfLevel(rangesOf(world), level);

export const isStranger = (entrant: Entrant): boolean =>
  entrant >= firstId && entrant < firstId + strengths.length * FIELD;

/** All strangers of a group. */
export const strangersIn = (group: number): Entrant[] =>
  Array.from({ length: FIELD }, (_, place) => firstId + group * FIELD + place);

const names = new WeakMap<Tables, readonly string[]>();

/** Nobody has the name of another one. */
function nameOf({ tables }: World, place: number): string {
  let all = names.get(tables);
  if (!all) {
    const { rows } = tables.get("mydb_playername_tbl_utf8");
    const [surnames, ...given] = [1, 2, 3, 4].map(kind =>
      rows.filter(row => row.number("字库标志") === kind).map(row => row.text("字库内容_su8")),
    );
    const whole = surnames.flatMap(surname => given.flat().map(name => surname + name));
    const dice = new Dice(firstId);
    all = whole
      .map(name => ({ name, chance: dice.next() }))
      .sort((one, other) => one.chance - other.chance)
      .slice(0, strengths.length * FIELD)
      .map(({ name }) => `s${2 + Math.floor(dice.next() * servers)}.${name}`);
    names.set(tables, all);
  }
  return all[place];
}

const teams = new WeakMap<Tables, Map<Entrant, { wanted: number; power: number; team: Team }>>();

/**
 * The least team of a stranger that has this combat power, and how much it really has: asked for that, he comes with the same
 * team again. It takes a while to make, and he fights with it several times.
 */
function strangerTeam({ tables }: World, id: Entrant, wanted: number) {
  let known = teams.get(tables);
  if (!known) teams.set(tables, (known = new Map()));
  const before = known.get(id);
  if (before && (before.wanted === wanted || before.power === wanted)) return before;
  const team = ExpectedTeams.of(tables).make(wanted, id);
  const made = { wanted, power: Math.floor(powerOf(team)), team };
  known.set(id, made);
  return made;
}

/** A stranger as he is now: he grows with the age of this world. */
function showStranger(world: World, id: Entrant): Entry {
  const place = id - firstId;
  const group = Math.floor(place / FIELD);
  const progress = progressIn(world);
  const [weakest, strongest] = strengths[group];
  const strength = weakest + ((strongest - weakest) * (place % FIELD)) / (FIELD - 1);
  const { power, team } = strangerTeam(world, id, Math.round(progress.power * strength));
  const [least, most] = rangesOf(world)[group];
  const dice = new Dice(id);
  const looks = world.tables.get("mydb_server_strangers").rows;
  const look = looks[Math.floor(dice.next() * looks.length)];
  return {
    role: id,
    robot: 0,
    name: nameOf(world, place),
    sex: look.number("性别"),
    level: Math.min(Math.max(progress.level + Math.floor(dice.next() * 8), least), most),
    power,
    headId: look.number("形象"),
    headframeid: look.number("头像框"),
    bodyId: look.number("形象"),
    titleId: 0,
    array: 0,
    team: team.units.map(({ cardid, pos, lev }) => ({ type: cardid, value: pos, lev })),
  };
}

/** What others see of an entrant now. */
export const show = (world: World, entrant: Entrant): Entry =>
  isStranger(entrant) ? showStranger(world, entrant) : entryOf(world, entrant, LINE_UP)!;

/** An entrant as he goes into a battle: players with what they have now, strangers as they were shown. */
export function sideFor(world: World, { role, name, power, headId, headframeid }: Entry, kind = KIND): Side {
  if (!isStranger(role)) return teamOf(world, role, kind, LINE_UP);
  return { name, headId, headFrameId: headframeid, units: evened(strangerTeam(world, role, power).team.units) };
}
