import { inSeconds } from "#client/game/resource/format/times";
import { groupOf, PLACES } from "#client/gamePlay/rules/lineUps";
import { ExpectedTeams, evened, type Team } from "#server/battle/expected";
import { powerOf, type Side } from "#server/battle/teams";
import { HeroBook, seconds, type World } from "#server/feature";
import type { Row, Tables } from "#server/world/tables";

/** A player of another server. He is no role here, but has all that others see of a player. */
export interface Stranger {
  id: number;
  /** Begins with his server, such as "s2.". */
  name: string;
  sex: number;
  level: number;
  vipLevel: number;
  /** His portrait and his body. */
  look: number;
  headFrame: number;
  /** The combat power of his best team. */
  power: number;
}

/** Ids from here on belong to players of other servers; roles never come so far. */
const firstId = 800_001;

/** How many types of line-ups there are. */
const lineUpTypes = 16;

/** What teams have of the best one's combat power, as players have them: the second and the third are far weaker. */
export const shares = [1, 1 / 5, 1 / 8];
/** In which order he sends his three teams; he changes it every day. */
const orders = [
  [0, 1, 2],
  [1, 0, 2],
  [2, 1, 0],
  [0, 2, 1],
  [1, 2, 0],
  [2, 0, 1],
];

/** How far players have come who have been in a world since it has opened. */
export const progressIn = (world: World) =>
  ExpectedTeams.of(world.tables).progressAt((seconds() - world.openingTime) / inSeconds.hour);

function toStranger(row: Row, { level, power }: ReturnType<typeof progressIn>): Stranger {
  return {
    id: row.number("编号"),
    name: row.text("名字"),
    sex: row.number("性别"),
    level: Math.max(1, level + row.number("等级差")),
    vipLevel: row.number("VIP"),
    look: row.number("形象"),
    headFrame: row.number("头像框"),
    power: Math.round((power * row.number("强度")) / 100),
  };
}

/** All of them, the strongest first. They grow with the age of this world, never with a player. */
export function strangersOf(world: World): Stranger[] {
  const progress = progressIn(world);
  const all = world.tables.get("mydb_server_strangers").rows.map(row => toStranger(row, progress));
  return all.sort((one, other) => other.power - one.power);
}

/** The player of another server who has this id; nothing for everybody else. */
export function strangerOf(world: World, id: number): Stranger | undefined {
  if (id < firstId) return undefined;
  const row = world.tables.get("mydb_server_strangers").find(id);
  return row && toStranger(row, progressIn(world));
}

// ---- his teams

const known = new WeakMap<Tables, Map<number, { power: number; teams: readonly Team[] }>>();

/** His three teams, the best first. Nobody is in two of them. */
function teamsOf({ tables }: World, { id, power }: Stranger): readonly Team[] {
  let all = known.get(tables);
  if (!all) known.set(tables, (all = new Map()));
  const before = all.get(id);
  if (before?.power === power) return before.teams;
  const teams: Team[] = [];
  for (const share of shares) {
    const busy = teams.flatMap(({ units }) => units);
    teams.push(ExpectedTeams.of(tables).make(power * share, id, busy));
  }
  all.set(id, { power, teams });
  return teams;
}

/** Which of his teams stands in a line-up: the best one, unless three are set together. */
function teamIn({ id }: Stranger, lineUp: number): number {
  const place = groupOf(lineUp)?.fmts.indexOf(lineUp);
  return place === undefined ? 0 : orders[(id + Math.floor(seconds() / inSeconds.day)) % orders.length][place];
}

/** His line-up of a type. */
export const strangerTeam = (world: World, stranger: Stranger, lineUp: number): Team =>
  teamsOf(world, stranger)[teamIn(stranger, lineUp)];

/** His line-up of a type, as it goes into a battle. */
export function strangerSide(world: World, stranger: Stranger, lineUp: number): Side {
  const { units } = strangerTeam(world, stranger, lineUp);
  return { name: stranger.name, headId: stranger.look, headFrameId: stranger.headFrame, units: evened(units) };
}

// ---- what others see

/** A stranger with his line-ups and the heroes in them, as `showPlayer` shows somebody of this server. */
export function showStranger(world: World, stranger: Stranger): netData.Body<netData.stDisplayInfo> {
  const { id, name, sex, level, vipLevel, look, headFrame } = stranger;
  const teams = teamsOf(world, stranger);
  const heroId = (team: number, index: number): number => id * 100 + team * PLACES + index + 1;
  const lineUps = Array.from({ length: lineUpTypes }, (_, type) => {
    const team = teamIn(stranger, type);
    const { units } = teams[team];
    const onlyId = Array.from({ length: PLACES }, (_, place) => {
      const index = units.findIndex(({ pos }) => pos === place);
      return index < 0 ? 0 : heroId(team, index);
    });
    return { scoreVal: Math.round(powerOf(teams[team])), onlyId, ishide: false, zhenfatype: 0 };
  });
  return {
    simpleinfo: {
      onlyId: id,
      myname: name,
      sex,
      lev: level,
      viplev: vipLevel,
      fightscore: lineUps.map(({ scoreVal }) => scoreVal),
      hideinfo: lineUps.map(({ ishide }) => ishide),
      headId: look,
      bodyId: look,
      headframeid: headFrame,
    },
    formations: teams.flatMap(({ units, gear }, team) =>
      units.map(({ cardid, lev }, index) => ({
        cardid,
        cardlev: lev,
        cardqualev: HeroBook.of(world.tables).level(lev)!.insqua,
        cardonlyid: heroId(team, index),
        equips: gear[index].map((dwBaseID, slot) => ({
          i64ItemID: heroId(team, index) * 10 + slot,
          dwBaseID,
          dwCount: 1,
        })),
      })),
    ),
    formationOnlyIds: lineUps,
  };
}
