// A world of its own, whose time passes only when somebody lets it.
import { join } from "node:path";
import { openDatabase } from "#server/database";
import { root } from "#server/settings";
import { GameServer } from "#server/socket/GameServer";
import { Features } from "#server/world/features";
import { Tables } from "#server/world/tables";
import { World } from "#server/world/World";

/** The world opens on a Monday. */
const opening = { year: 2027, month: 2, day: 1 };
const SECOND = 1000;

let now = timeOf(0, 10);
Date.now = () => now;

/** An hour of one of the world's days, counted from 0, in milliseconds. */
function timeOf(day: number, hour: number): number {
  return new Date(opening.year, opening.month, opening.day + day, hour).getTime();
}

/** A new world with all features, and the server that lets players in. */
export async function openWorld(): Promise<{ world: World; server: GameServer }> {
  const features = await Features.load(join(root, "server/features"));
  const tables = new Tables(join(root, "build/server/tables"));
  const world = new World(openDatabase(":memory:"), tables, features);
  world.tick();
  return { world, server: new GameServer(world) };
}

/** Lets time go by for somebody who is in the game. */
export function pass(world: World, seconds: number): void {
  for (let left = seconds; left > 0; left--) {
    now += Math.min(left, 1) * SECOND;
    world.tick();
  }
}

/** Lets time go by until an hour of a day, while nobody is there. */
export function passUntil(world: World, day: number, hour: number): void {
  for (const end = timeOf(day, hour); now < end; world.tick()) now = Math.min(end, now + 600 * SECOND);
}
