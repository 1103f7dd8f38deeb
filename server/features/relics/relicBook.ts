import { type Pair, readInts } from "#client/game/resource/format/lists";
import { sumAttributes } from "#client/gamePlay/rules/combatPower";
import {
  hasAllTasks,
  RELICS,
  type RelicLevel,
  relicAttributes,
  relicEmblem,
  relicLevel,
  relicRefinement,
  relicSkin,
} from "#client/gamePlay/rules/relics";
import type { BattleSkill, Unit } from "#server/battle/teams";
import { type Player, type Row, record, seconds, type World } from "#server/feature";
import { isClaimed } from "../achievements";

/** What a relic has become, and what was spent on that besides gold. */
export interface Growth {
  lev: number;
  exp: number;
  skilllev: number;
  /** The levels of refining and of the emblem. */
  jllev: number;
  sylev: number;
  /** The relic that is fused into it, 0 for none. */
  fusionindex: number;
  spent: Pair[];
}

interface Skin {
  /** Activated by an item: until when, 0 for good. */
  until?: number;
  /** The relic that wears it, 0 for none. */
  relic: number;
}

export const kept = record("relics", () => ({
  grown: {} as Record<number, Growth>,
  skins: {} as Record<number, Skin>,
}));

export const beginning = (): Growth => ({
  lev: 1,
  exp: 0,
  skilllev: 1,
  jllev: 0,
  sylev: 0,
  fusionindex: 0,
  spent: [],
});

export const growthOf = (player: Player, index: number): Growth => kept.of(player).grown[index] ?? beginning();

// ---- tasks

const rowOf = ({ tables }: World, index: number): Row | undefined => tables.get("mydb_shenqi_tbl").find(index);

/** The achievements that unlock a relic. */
export const tasksOf = (world: World, index: number): number[] =>
  readInts(rowOf(world, index)?.text("激活任务") ?? "", "|");

/** Which of some achievements are claimed, one bit for each. */
export const claimedBits = (player: Player, tasks: readonly number[]): number =>
  tasks.reduce((bits, task, place) => bits + (isClaimed(player, task) ? 2 ** place : 0), 0);

/** The first relic that is still locked; one more than there are when none is. */
export function firstLocked(player: Player): number {
  for (let index = 1; index <= RELICS; index++) {
    const tasks = tasksOf(player.world, index);
    if (!hasAllTasks(claimedBits(player, tasks), tasks.length)) return index;
  }
  return RELICS + 1;
}

export const isUnlocked = (player: Player, index: number): boolean => index > 0 && index < firstLocked(player);

/** A relic as messages carry it. */
export function showRelic(player: Player, index: number): netData.Body<netData.pbSingleGodWeapon> {
  const { spent: _, ...growth } = growthOf(player, index);
  return { index, task: claimedBits(player, tasksOf(player.world, index)), ...growth };
}

// ---- skins

export const findSkin = ({ tables }: World, id: number) => tables.get("mydb_shenqipifu_tbl").find(id)?.as(relicSkin);

export function isSkinActive(player: Player, id: number): boolean {
  const row = findSkin(player.world, id);
  if (!row) return false;
  if (!row.actByItem) return hasAllTasks(claimedBits(player, row.reqTask), row.reqTask.length);
  const { until } = kept.of(player).skins[id] ?? {};
  return until === 0 || (until !== undefined && until > seconds());
}

/** The skin that a relic wears now. */
const skinOn = (player: Player, index: number): number | undefined =>
  Object.entries(kept.of(player).skins)
    .filter(([id, { relic }]) => relic === index && isSkinActive(player, Number(id)))
    .map(([id]) => Number(id))[0];

// ---- in battles

const levelRow = ({ tables }: World, index: number, level: number): RelicLevel | undefined =>
  tables
    .get("mydb_shenqishengji_tbl")
    .as(relicLevel)
    .find(row => row.relicID === index && row.level === level);

function attributesOf(player: Player, index: number): Pair[] {
  const { world } = player;
  const growth = growthOf(player, index);
  const emblem = world.tables
    .get("mydb_shenqishengyin_tbl")
    .as(relicEmblem)
    .find(row => row.relicID === index && row.level === growth.sylev);
  const [row, next] = [growth.lev, growth.lev + 1].map(level => levelRow(world, index, level));
  return relicAttributes(growth, row, next, emblem);
}

/** What a relic casts, as far as its skill and refining have come. */
function skillOf(player: Player, index: number, heading: string): BattleSkill {
  const { world } = player;
  const growth = growthOf(player, index);
  const refinement = world.tables
    .get("mydb_shenqijinglian_tbl")
    .as(relicRefinement)
    .find(row => row.relicID === index && row.level === growth.jllev);
  return { id: rowOf(world, index)!.number(heading), level: growth.skilllev, refined: refinement?.dmg };
}

/** A relic as it goes into battles, with the one that is fused into it. Nothing without one. */
export function relicUnit(player: Player, index: number): Unit | undefined {
  if (!isUnlocked(player, index)) return undefined;
  const growth = growthOf(player, index);
  const fused = growth.fusionindex;
  const skin = skinOn(player, index);
  const skinGains = skin ? (findSkin(player.world, skin)?.attr ?? []) : [];
  const skills = [skillOf(player, index, "技能")];
  if (fused) skills.push(skillOf(player, fused, "副神器技能"));
  return {
    cardid: index,
    lev: growth.lev,
    pos: -1,
    job: 2,
    attrs: sumAttributes(attributesOf(player, index), fused ? attributesOf(player, fused) : [], skinGains),
    skills,
    model: rowOf(player.world, index)!.number("战场待机资源"),
    skin,
    fused: fused ? { index: fused, skin: skinOn(player, fused) } : undefined,
  };
}
