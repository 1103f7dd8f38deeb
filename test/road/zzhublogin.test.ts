/*
 * Watches how the login screen builds up when the line is very slow. A script in the page waits
 * for the login classes and patches them before they are used, leaving marks in globals. The test
 * reloads the page and keeps walking the display tree, printing a line whenever the marks, the
 * button or the description text differ from the last look.
 */
import { test } from "vitest";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const pause = (ms: number): Promise<void> => new Promise(resolve => setTimeout(resolve, ms));
const game = await road.visit(() => {
  globalThis.pageSpeed = 1;
  // The classes are registered some time after this script starts, so it looks every millisecond
  // and stops itself once both are there, which keeps the patch from being applied twice.
  const timer = setInterval(() => {
    const api = globalThis.classes?.("pf.PfApi") as any;
    const leader = globalThis.classes?.("game.acg.login.LoginLeader") as any;
    if (!api?.getMe || !leader) return;
    clearInterval(timer);
    const old = leader.prototype.takeRecommended;
    // Reads "function" if the method was found, and shows up first in every printed line.
    (globalThis as any).patched = typeof old;
    api.getMe().showLogin = true;
    // Has to be a plain function, since it needs the caller's this both for the framework and for
    // the old method. The flag is redefined before the old method runs, so that method already
    // sees false.
    leader.prototype.takeRecommended = function (list: unknown) {
      Object.defineProperty(this.framework, "isDebug", { value: false, configurable: true });
      (globalThis as any).chosen = true;
      old.call(this, list);
    };
  }, 1);
});
// Five seconds each way, so no answer can be back in the first ten seconds of a connection.
await game.page.routeWebSocket("**", line => {
  const server = line.connectToServer();
  line.onMessage(message => void pause(5000).then(() => server.send(message)));
  server.onMessage(message => void pause(5000).then(() => line.send(message)));
});
const shot = (name: string) => game.page.screenshot({ path: `/tmp/hubboss/${name}.png`, scale: "css" });

test("login button", { timeout: 200_000 }, async () => {
  // Returns as soon as the navigation is committed, without waiting for the load, so the loop sees
  // the start-up as well.
  await game.page.reload({ waitUntil: "commit" });
  let last = "";
  // The pauses alone add up to 15 seconds, longer than one round trip.
  for (let i = 0; i < 150; i++) {
    // While the page is still changing over, evaluate may throw; the cut error text then counts as
    // the current look.
    const now = await game.page.evaluate(() => {
      const render = globalThis.classes?.("game.acg.render.ACGRender") as any;
      const stage = (globalThis.classes?.("engine.Stage") as any)?.stage ?? render?.displayMaster?.getGameStage().getStage();
      const open = stage ? [stage] : [];
      const out: unknown[] = [(globalThis as any).patched, (globalThis as any).chosen, Boolean(stage)];
      // Walks the tree with a stack instead of recursion; without a stage the stack starts empty
      // and only the marks are returned.
      for (let node = open.pop(); node; node = open.pop()) {
        if (node.name === "btnLogin") out.push("btn", node.visible, node.onStage);
        if (node.name === "labDesc") out.push(String(node.html).replace(/<[^>]*>/g, ""));
        open.push(...(node.children ?? []));
      }
      return JSON.stringify(out);
    }).catch(error => String(error).slice(0, 80));
    // Only three file names are used in turn, so later pictures replace earlier ones: look 31
    // writes login1, and so would look 34.
    if (now !== last) { console.log(i, now); if (now.includes("btn")) await shot(`login${i % 3}`); }
    last = now;
    await pause(100);
  }
});
