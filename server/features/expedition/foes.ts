import { isFoe, SIGHT, stageKinds } from "#client/gamePlay/rules/expedition";
import { monstersOf, powerOf, type Side, type Unit } from "#server/battle/teams";
import { type Player, RankKind, rankedBetween, record } from "#server/feature";
import { ADVENTURE, membersOf, scoreOf } from "../heroes/formations";
import { sideOf } from "../heroes/sides";
import { healthOf } from "../parties";
import { showAlone } from "../social/shownHero";
import { BATTLE, diceOf, kindAt, levelOf, type Run, rowOf } from "./run";

type Shown = netData.Body<netData.pbDisPlayFormationSingle>;

/** Who waits on a stage. Other players are taken as they were when they came in sight. */
export interface Foe {
  /** Empty for monsters. */
  name: string;
  power: number;
  side: Side;
  /** His heroes as lists show them, in the order of the side. */
  heroes: Shown[];
}

/** The battles of the adventure, whose monsters also roam here. */
const firstTeam = 10_001;
const lastTeam = 10_060;
/** A player is met whose combat power differs from what is wanted by this part at most. */
const tolerance = 0.12;

/**
 * Monsters know fewer arts than heroes, which tells the more the further heroes have come: by how much the attributes of
 * monsters have to be worth more, so that an equal fight follows, for the combat power of the heroes.
 */
const handicaps: readonly [power: number, factor: number][] = [
  [45_000, 2.1],
  [64_000, 2.6],
  [170_000, 2.8],
];

const kept = record("expeditionFoes", () => ({ byStage: {} as Record<string, Foe> }));

const keyOf = ({ seed, floor }: Run, level: number, index: number): string => [seed, floor, level, index].join();

/** Whether the player sees who waits on a stage. */
export const isInSight = (run: Run, level: number, index: number): boolean =>
  isFoe(kindAt(run, level, index) ?? stageKinds.ABANDONED) && level > levelOf(run) && level <= levelOf(run) + SIGHT;

export function foeAt(player: Player, run: Run, level: number, index: number): Foe {
  const foes = kept.of(player).byStage;
  const key = keyOf(run, level, index);
  foes[key] ??= findPlayer(player, run, level, index) ?? findMonsters(player, run, level, index);
  return foes[key];
}

/** Forgets those whom the player can't meet any more. */
export function forgetFoes(player: Player, run: Run): void {
  const { byStage } = kept.of(player);
  for (const key of Object.keys(byStage)) {
    const [seed, floor, level] = key.split(",").map(Number);
    if (seed !== run.seed || floor !== run.floor || level <= levelOf(run)) delete byStage[key];
  }
}

function powerAt(player: Player, run: Run, level: number, index: number): number {
  const heading = kindAt(run, level, index) === stageKinds.MOB ? "普通战力" : "精英战力";
  const row = player.world.tables.get("mydb_server_expedition").find(rowOf(player, run, level)!.number("关卡id"));
  return (run.power * (row?.number(heading) ?? 100)) / 100;
}

/** Another player whose line-up is about as strong; everybody is met once. */
function findPlayer(player: Player, run: Run, level: number, index: number): Foe | undefined {
  const power = powerAt(player, run, level, index);
  const { world } = player;
  const met = Object.values(kept.of(player).byStage).map(({ name }) => name);
  const rivals = rankedBetween(world, RankKind.POWER, power * (1 - tolerance), power * (1 + tolerance))
    .filter(({ role }) => role !== player.id)
    .map(({ role }) => world.player(role)!)
    .filter(({ role }) => !met.includes(role.name));
  const rival = rivals[Math.floor(diceOf(run, level, index).next() * rivals.length)];
  const heroes = rival ? membersOf(rival, ADVENTURE).map(({ hero }) => showAlone(rival, hero)) : [];
  if (!heroes.length) return undefined;
  return { name: rival.role.name, power: scoreOf(rival), side: sideOf(rival, BATTLE), heroes };
}

function handicapAt(power: number): number {
  const next = handicaps.findIndex(([from]) => power < from);
  if (next <= 0) return handicaps.at(next)![1];
  const [[from, low], [to, high]] = [handicaps[next - 1], handicaps[next]];
  return low + ((high - low) * (power - from)) / (to - from);
}

/** Monsters who are about that strong by themselves, made a little stronger or weaker. */
function findMonsters(player: Player, run: Run, level: number, index: number): Foe {
  const { tables } = player.world;
  const wanted = powerAt(player, run, level, index);
  const teams = Array.from({ length: lastTeam - firstTeam + 1 }, (_, at) => firstTeam + at).map(insid => ({
    insid,
    power: powerOf(monstersOf(tables, insid, 1)),
  }));
  const distance = ({ power }: { power: number }): number => Math.abs(Math.log(power / wanted));
  const nearest = teams.sort((one, other) => distance(one) - distance(other)).slice(0, 8);
  const { insid, power } = nearest[Math.floor(diceOf(run, level, index).next() * nearest.length)];
  const side = monstersOf(tables, insid, (wanted / power) * handicapAt(run.power));
  return { name: "", power: Math.round(wanted), side, heroes: side.units.map(showMonster) };
}

const showMonster = ({ cardid, lev }: Unit): Shown => ({ cardid, cardlev: lev });

/** What a fight has left of a foe; he waits with that for the next one. */
export function woundFoe(foe: Foe, lives: readonly number[]): void {
  foe.side = { ...foe.side, units: foe.side.units.map((unit, place) => ({ ...unit, life: lives[place] })) };
}

/** A foe as his panel shows him. */
export function showFoe(player: Player, run: Run, level: number, index: number) {
  const { name, power, side, heroes } = foeAt(player, run, level, index);
  const row = rowOf(player, run, level)!;
  const battle = player.world.tables.get("mydb_fightins_tbl").find(row.number("副本id"));
  const infos = side.units.map(({ attrs, life, pos }, place) => {
    const { now: nowHP, whole: maxHP } = healthOf(attrs, life);
    return { _info: heroes[place], nowHP, maxHP, robot: !name, pos };
  });
  return {
    id: row.number("关卡id"),
    infos,
    szName: name || battle?.text("副本名称"),
    scoreVal: power,
    zhenfatype: side.zhenfa?.type,
    zhenfalev: side.zhenfa?.lev,
  };
}
