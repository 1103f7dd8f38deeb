/*
 * Keeps a game page and its world open and runs snippets of JavaScript handed over in a file, so
 * that play can be tried out step by step without a new start. After the set-up it writes a ready
 * mark and then polls for a command, runs it with the kit's objects in reach and writes the result
 * or the error to a file. The page also records how long its frame callbacks take.
 */
import { existsSync, readFileSync, unlinkSync, writeFileSync } from "node:fs";
import { test } from "vitest";
import { matchStage } from "#client/gamePlay/rules/matchThree";
import { WealthType } from "#server/feature";
import { startActivity } from "#server/features/activities/activities";
import { Board } from "#sys/Managers/activity/mirror/game/Board";
import { Round } from "#sys/Managers/activity/mirror/game/Round";
import { bestMove } from "#test/kit/boards";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const game = await road.visit(() => {
  globalThis.pageSpeed = 1;
  const w = globalThis as any;
  w.spent = [];
  const next = requestAnimationFrame;
  // Wraps each callback and stores its frame time with the milliseconds it took: one called at
  // 1000.4 that runs for 3 ms adds about [1000, 3] to spent.
  globalThis.requestAnimationFrame = run =>
    next(time => {
      const from = Date.now === undefined ? 0 : performance.now();
      run(time);
      w.spent.push([Math.round(time), performance.now() - from]);
    });
});
await game.begin();
const { world } = await road.game;
const [player] = world.online;
world.change(() => player.wallet.set(WealthType.LEVEL, 30));
startActivity(world, 42042);
const pause = (ms: number) => new Promise(resolve => setTimeout(resolve, ms));
const stages = world.tables.get("mydb_yuansudazhansanxiao_tbl").as(matchStage);
/**
 * The names a snippet can use directly; an import of this module has to be listed here to be
 * reachable.
 */
const kit = { game, road, world, player, pause, stages, Board, Round, bestMove, WealthType, startActivity, ...{} as any };
// 50 minutes for the whole session, not for one command.
test("x", { timeout: 3_000_000 }, async () => {
  // Written after all set-up is done. The folder has to exist already, since writeFileSync does
  // not create it.
  writeFileSync("/tmp/mirror/ready", "");
  for (;;) {
    await pause(100);
    if (!existsSync("/tmp/mirror/cmd.js")) continue;
    const code = readFileSync("/tmp/mirror/cmd.js", "utf8");
    // Removed before the run, so a command is carried out once and the next can be put down while
    // this one is still working.
    unlinkSync("/tmp/mirror/cmd.js");
    if (code.startsWith("QUIT")) return;
    let out = "";
    try {
      // A function built this way is not in strict mode, unlike this module, so with is allowed.
      // The async wrapper lets a snippet use await and return: "return 1 + 1" writes 2.
      const run = new Function("kit", `with(kit){return (async()=>{${code}})()}`);
      // A snippet that returns nothing gives undefined, which is written as "-".
      out = JSON.stringify(await run(kit), null, 1) ?? "-";
    } catch (error) {
      // Syntax errors land here too, since the function is built inside the try, and the loop goes
      // on to the next command.
      out = `ERR ${(error as Error).stack}`;
    }
    writeFileSync("/tmp/mirror/out.tmp", out);
    writeFileSync("/tmp/mirror/out", out);
  }
});
