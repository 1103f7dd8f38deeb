/*
 * Plays the wargod screens in a real page against a server world held by the same process. It
 * first logs which panels are open while the day changes, then slows the socket, reloads and taps
 * buttons in quick succession to list the requests that reach the server. Results go to the
 * console and to screenshots for a person to read; no value is asserted, so the test fails only
 * when an uncaught step throws or time runs out.
 */
import { test } from "vitest";
import { WealthType, seconds } from "#server/feature";
import { inWeek } from "#server/features/contests/timetable";
import { lineUpsOf, tellLineUps } from "#server/features/heroes/formations";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const { world } = await road.game;
world.change(() => world.openingTime);
/**
 * Lets pass what lies between now and the wanted moment, in milliseconds, so calls must name ever
 * later moments. From day 8, hour 12, to day 9, hour 1, that is 13 hours or 46,800,000 ms, less
 * what has gone by since.
 */
const goTo = (day: number, hour = 12) => world.letPass((inWeek(world, 1, day, hour) - seconds()) * 1000);
goTo(8);
const game = await road.visit(() => { globalThis.pageSpeed = 1; });
game.informed = true;
await game.begin();
const [player] = world.online;
world.change(() => player.wallet.set(WealthType.LEVEL, 45));
const W = "gamePlay.proxys.renderImpl.sysImple.Managers.wargod.";
/**
 * The code travels as text and becomes a function only inside the page, so it sees S and cls but
 * no variable of this test, and needs its own return to give a value back.
 */
const run = (code: string) => game.page.evaluate(code => { const S = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as any; return new Function("S", "cls", code)(S, globalThis.classes); }, code);
const state = () => run(`return [S.wgEntranMan.isOpen, S.actEntranceManager.isOpen, cls('${W}battle.WbBetOpenPanel').getMe().isOpen].join()`);
const wait = (ms: number) => game.page.waitForTimeout(ms);
/**
 * Notes a state only when it differs from the last one, with the milliseconds since the start. A
 * change that comes and goes between two looks, 150 ms apart, is missed.
 */
const watch = async (name: string, ms: number) => { const seen: string[] = []; const start = Date.now(); let last = ""; for (const end = Date.now() + ms; Date.now() < end; await wait(150)) { const now = String(await state()); if (last !== now) seen.push(`${Date.now() - start}: ${last = now}`); } console.log(name, seen); };
test("news", { timeout: 600_000 }, async () => {
  await game.tap("imgClose").catch(() => {});
  await wait(3000);
  await run("S.wgEntranMan.openMe()");
  await game.see("imgWorship");
  goTo(9, 1);
  await watch("at the altar", 5000);
  await game.page.screenshot({ path: "/tmp/wargod/n1.png" });
  await game.tap("btnHome");
  await watch("home", 12000);
  await game.page.screenshot({ path: "/tmp/wargod/n2.png" });

  // a slow line and a quick finger
  const pause = (ms: number) => new Promise(r => setTimeout(r, ms));
  const asked: string[] = [];
  const { world: w } = await road.game;
  const old = w.features.handlerOf.bind(w.features);
  w.features.handlerOf = ((id: string) => { asked.push(id); return old(id as never); }) as never;
  world.change(() => {
    player.wallet.set(WealthType.KR_RANK, 300);
    const heroes = [10316, 10416, 10516, 10616, 20316, 20416].map(id => player.heroes.add(id, { lev: 300, insqua: 6 }));
    lineUpsOf(player)[10].heroes = heroes.map(({ cardonlyid: id }, pos) => ({ id, pos }));
    tellLineUps(player);
  });
  // Set before the reload, since only sockets opened afterwards are routed. With 300 ms each way
  // an answer takes at least 600 ms, while eight taps with pauses of 80 ms can begin within 560
  // ms, before the first answer.
  await game.page.routeWebSocket("**", line => {
    const server = line.connectToServer();
    line.onMessage(message => void pause(300).then(() => server.send(message)));
    server.onMessage(message => void pause(300).then(() => line.send(message)));
  });
  await game.page.reload();
  await game.enter();
  await pause(4000);
  let n = 0;
  const shot = (name: string) => game.page.screenshot({ path: `/tmp/wargod/i${String(++n).padStart(2, "0")}-${name}.png` });
  // The place is looked up once, so later taps hit the same spot even if another panel has opened
  // there. An error is logged and the next steps still run.
  async function hammer(wanted: Parameters<typeof game.see>[0], times = 8) {
    try {
      const { x, y } = await game.see(wanted);
      await pause(600);
      // Emptied in place, because the wrapped handlerOf keeps pushing to this same array.
      asked.length = 0;
      for (let k = 0; k < times; k++) { await game.page.touchscreen.tap(x, y); await pause(80); }
      await pause(1500);
      console.log(JSON.stringify(wanted), asked.join(" "));
      await shot(typeof wanted === "object" ? String(wanted.name) : String(wanted));
    } catch (e) { console.log(JSON.stringify(wanted), String(e).slice(0, 200)); await shot("fail"); }
  }
  const inst = (path: string) => `cls('${W}${path}').getMe()`;
  await run("S.wgEntranMan.openMe()");
  await hammer("imgWorship");
  const bag = () => [player.bag.count(702102), player.wallet.get(WealthType.GOLD), player.wallet.get(WealthType.YB)];
  console.log(bag());
  await hammer({ in: "进度+10", name: "btnBuy" });
  console.log(bag());
  await game.tapAway("btnConfirm").catch(() => {});
  await hammer("btnRefresh"); console.log(bag());
  await run("S.worShipManager.closeMe()");
  await run(`${inst("boss.BossPanel")}.openMe()`);
  await hammer("btnReport");
  await run(`${inst("boss.BossChlgRcdPanel")}.closeMe()`);
  await pause(600);
  await hammer("btnChlg");
  // out of a battle, by the home button, and back
  await shot("battle");
  await game.page.reload();
  await game.enter(); await pause(4000);
  await shot("after-reload");
  await run("S.wgEntranMan.openMe()"); await pause(1500);
  await run(`${inst("boss.BossPanel")}.openMe()`); await pause(1500);
  await shot("boss-after-reload");
  await run(`${inst("boss.BossPanel")}.closeMe()`);
  await run("S.wbInfoManager.openMe()"); await pause(1500);
  await hammer("btnTop");
  await hammer("btnLook");
  await hammer("btnQuizLeft", 1);
  await hammer("btnAdd");
  await hammer("btnConfim");
  console.log(player.wallet.get(WealthType.KR_RANK));
  // a new day while it is open
  goTo(10, 0.01); await pause(4000); await shot("newday");
  console.log("ERRORS", game.errors);
});
