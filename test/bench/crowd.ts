import { fork } from "node:child_process";
import { once } from "node:events";
import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { setTimeout as sleep } from "node:timers/promises";
import { WealthType } from "#server/feature";
import { startWorld } from "#server/start";

const players = 1000;
/** In the first seconds the server still compiles what they ask for; it is measured in those after them. */
const [warming, seconds] = [15, 20];
/** Where all that they do is open. */
const level = 30;

/**
 * What the server may need: milliseconds for a new player, hundredths of a processor, with room for twice as many players, and
 * milliseconds until a fight is there.
 */
const limits = { entrance: 30, busy: 40, wait: 100 };

/** A thousand players who fight and chat: how busy they keep the server, and how long they wait for a fight. */
export async function crowd(): Promise<{ name: string; ours: number; plain: number; unit: string }[]> {
  const data = join(mkdtempSync(join(tmpdir(), "crowd-")), "world.db");
  const local = await startWorld({ port: 0, data, internal: true });
  const { world } = await local.game;
  const crowd = fork(
    join(import.meta.dirname, "crowd/players.ts"),
    [local.address, players, warming + seconds].map(String),
  );
  /** The server's next words. */
  const hear = async (): Promise<unknown> => {
    const [said] = await Promise.race([once(crowd, "message"), once(crowd, "exit").then(() => [])]);
    if (!said) throw new Error("the crowd has broken up");
    return said;
  };
  try {
    const begin = performance.now();
    await hear();
    const entrance = (performance.now() - begin) / players;
    world.change(() => {
      for (const player of world.online) player.wallet.set(WealthType.LEVEL, level);
    });
    crowd.send("play");
    await sleep(warming * 1000);
    const before = process.cpuUsage();
    const waits = (await hear()) as number[];
    const { user, system } = process.cpuUsage(before);
    waits.sort((a, b) => a - b);
    return [
      { name: "a new player comes in, beside its limit", ours: entrance, plain: limits.entrance, unit: "ms" },
      {
        name: `server busy with ${players} players, beside its limit`,
        ours: (user + system) / 10_000 / seconds,
        plain: limits.busy,
        unit: "%",
      },
      {
        name: "a fight among them, 95 of 100, beside its limit",
        ours: waits[Math.floor(waits.length * 0.95)],
        plain: limits.wait,
        unit: "ms",
      },
    ];
  } finally {
    crowd.kill();
    await local.stop();
  }
}
