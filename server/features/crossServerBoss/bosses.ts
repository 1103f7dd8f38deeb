import { type Row, record, seconds, sendMail, type World } from "#server/feature";
import type { Entrant } from "../contests/entrants";
import { isUnplayed } from "../social/unplayed";

/** What somebody has done to a boss. */
export interface Wound {
  id: Entrant;
  damage: number;
  last: number;
}

interface State {
  wounds: Wound[];
  /** The moment when the boss comes back; 0 while he lives. */
  revives: number;
}

const kept = record("crossServerBosses", () => ({ states: {} as Record<number, State> }));

export const rowsOf = ({ tables }: World): readonly Row[] => tables.get("mydb_kuafuboss_tbl").rows;

export const idOf = (boss: Row): number => boss.number("BOSSid");

/** All of his life. */
export const poolOf = (boss: Row): number => Number(boss.text("BOSS血量").split("_")[0]);

/** The state of a boss. When his time has come he is there again, and nobody has wounded him. */
export function stateOf(world: World, boss: Row): State {
  const { states } = kept.of(world);
  const state = states[idOf(boss)];
  const isBack = state?.revives && state.revives <= seconds();
  return state && !isBack ? state : (states[idOf(boss)] = { wounds: [], revives: 0 });
}

/** Who has wounded him, the most damage first. */
export const woundsOf = (world: World, boss: Row): Wound[] =>
  stateOf(world, boss).wounds.toSorted((one, other) => other.damage - one.damage || one.last - other.last);

/** What is left of his life. */
export const lifeOf = (world: World, boss: Row): number =>
  poolOf(boss) - stateOf(world, boss).wounds.reduce((sum, { damage }) => sum + damage, 0);

/** Somebody takes so much of his life; true when he dies of it. */
export function wound(world: World, boss: Row, id: Entrant, damage: number): boolean {
  const state = stateOf(world, boss);
  const left = lifeOf(world, boss);
  // a boss who heals may end the fight with more than he had
  const done = Math.min(Math.max(damage, 0), left);
  let own = state.wounds.find(one => one.id === id);
  if (!own) state.wounds.push((own = { id, damage: 0, last: 0 }));
  Object.assign(own, { damage: own.damage + done, last: seconds() });
  if (done < left) return false;
  state.revives = seconds() + boss.number("刷新时间");
  payAll(world, boss);
  return true;
}

/** All who have wounded him are paid by their places. */
function payAll(world: World, boss: Row): void {
  const bands = world.tables.get("mydb_server_crossBossPlaces").rows.filter(row => idOf(row) === idOf(boss));
  woundsOf(world, boss).forEach(({ id, damage }, index) => {
    const player = damage ? world.player(id) : undefined;
    const things = bands.find(row => index < row.number("名次"))?.pairs("奖励内容");
    if (!player || !things || isUnplayed(player)) return;
    sendMail(player, {
      title: "跨服首领排名奖励",
      text: `跨服首领{#3b9063 ${boss.text("BOSS名称")}}已被击败，您的伤害排在第${index + 1}名，这是您的奖励。`,
      things,
    });
  });
}
