/*
 * Checks that `takeTurns` runs two pieces of work one after the other, though a lock is left over
 * and the first work fails.
 */
import { spawnSync } from "node:child_process";
import { mkdtempSync, readdirSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { setTimeout as sleep } from "node:timers/promises";
import { expect, test } from "vitest";
import { takeTurns } from "./turns";

test("work waits for the same work elsewhere, but not for a process that has ended", async () => {
  const folder = mkdtempSync(join(tmpdir(), "turns-"));
  const lock = join(folder, "lock");
  // `spawnSync` returns after the process has ended, so the lock names a worker that is gone.
  writeFileSync(lock, String(spawnSync(process.execPath, ["--version"]).pid));
  const steps: string[] = [];
  const work = (name: string) => async () => {
    steps.push(`${name} begins`);
    await sleep(20);
    steps.push(`${name} ends`);
    if (name === "a") throw new Error("failed");
  };
  // The first call takes the lock before it yields, so "a" goes first.
  const [first] = await Promise.allSettled([takeTurns(lock, work("a")), takeTurns(lock, work("b"))]);
  expect(first.status).toBe("rejected");
  expect(steps).toEqual(["a begins", "a ends", "b begins", "b ends"]);
  expect(readdirSync(folder)).toEqual([]);
});
