/*
 * Taps the same buttons many times over a slowed connection and logs how many requests the server
 * gets. The top level moves the clock, delays the page's messages and sets a spy on the server's
 * handlers; hammer then does the tapping and since reads the spy. The test goes through the arena
 * first and the territories after it, and prints its numbers and takes pictures instead of
 * asserting.
 */
import { expect, test, vi } from "vitest";
import { inMs } from "#client/game/resource/format/times";
import { HeroBook, type Player, seconds, WealthType } from "#server/feature";
import { pointsOf, season } from "#server/features/crossServerArena/season";
import { ADVENTURE, lineUpsOf, tellLineUps, tellScores } from "#server/features/heroes/formations";
import { findRow, holdingsOf, occupy, stateOf } from "#server/features/territories/cells";
import { ownOf } from "#server/features/territories/own";
import { RoadWorld } from "#test/kit/road";

/**
 * Milliseconds by which a message is late in each direction. A question and its answer take at
 * least 500, in which hammer can tap about five times.
 */
const WAY = 250;
const road = await RoadWorld.open();
const { world } = await road.game;
world.change(() => world.openingTime);
world.letPass(15 * inMs.day);
// The difference is in seconds and letPass takes milliseconds. The clock then stands an hour after
// the start of the next season.
world.letPass((season.nextStart(world) - seconds()) * 1000 + inMs.hour);
const game = await road.visit(() => { globalThis.pageSpeed = 1; });
const pause = (ms: number): Promise<void> => new Promise(resolve => setTimeout(resolve, ms));
// Only sockets opened after this call are routed, so the page has to be reloaded below.
await game.page.routeWebSocket("**", line => {
  const server = line.connectToServer();
  // Each message waits equally long, which keeps them in their order.
  line.onMessage(message => void pause(WAY).then(() => server.send(message)));
  server.onMessage(message => void pause(WAY).then(() => line.send(message)));
});
await game.page.reload();
await game.begin();
const [player] = world.online;
/**
 * The real method still runs, and its calls are recorded from here on, so those of the login don't
 * count.
 */
const asked = vi.spyOn(world.features, "handlerOf");
const countOf = (id: string): number => asked.mock.calls.filter(([one]) => one === id).length;
let before: Record<string, number> = {};
/**
 * Gives the calls of this id since it was last asked about and moves the mark: after 3 calls then
 * and 7 now it returns 4. Where the result is dropped, the call only sets the mark for the next
 * measurement.
 */
const since = (id: string) => { const all = countOf(id); const more = all - (before[id] ?? 0); before[id] = all; return more; };
/**
 * The code travels as text and runs in the page, where it can use S for the managers and cls to
 * look up a class, but nothing of this module.
 */
const run = (code: string) => game.page.evaluate(code => { const S = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as any; return new Function("S", "cls", code)(S, globalThis.classes); }, code);
/**
 * The position is read once, so the taps go on at the same spot even when the button has gone or
 * another window covers it. The last pause, 1250 ms, leaves time for late answers.
 */
async function hammer(wanted: Parameters<typeof game.see>[0], taps = 10): Promise<void> {
  const { x, y } = await game.see(wanted);
  await pause(500);
  // The timer starts before the tap and is awaited after it, so the tap's own time counts towards
  // the 100 ms.
  for (let tap = 0; tap < taps; tap++) { const rest = pause(100); await game.page.touchscreen.tap(x, y); await rest; }
  await pause(5 * WAY);
}
const shot = (name: string) => game.page.screenshot({ path: `/tmp/exam-a/${name}.png` });
function recruit(one: Player): void {
  one.wallet.set(WealthType.DOMAIN, 20000);
  const forms = HeroBook.of(world.tables).forms.filter(({ star, camp }) => star === 5 && camp < 6);
  // The map keeps one form for each sign, the last one found, so no two of these heroes share a
  // sign.
  const families = [...new Map(forms.map(form => [form.sign, form])).values()].slice(0, 24);
  const heroes = families.map(({ id }) => one.heroes.add(id, { lev: 100, insqua: 4 }));
  lineUpsOf(one)[ADVENTURE].heroes = heroes.slice(0, 6).map(({ cardonlyid: id }, pos) => ({ id, pos }));
  // Team 0 takes the same six heroes as the ADVENTURE line-up, teams 1 and 2 the next twelve.
  [0, 1, 2].forEach(team => { lineUpsOf(one)[7 + team].heroes = heroes.slice(6 * team, 6 * team + 6).map(({ cardonlyid: id }, pos) => ({ id, pos })); });
  tellScores(one);
  ownOf(one).claim.since = seconds() - 13 * 3600;
  one.atEnd(tellLineUps);
}
const log = (...x: unknown[]) => console.log(...x);
const P = "gamePlay.proxys.renderImpl.sysImple.Managers.";
test("haste", { timeout: 500_000 }, async () => {
  world.change(() => player.wallet.set(WealthType.LEVEL, 50));
  await pause(2000);
  world.change(() => recruit(player));
  for (const button of ["btnConfirm", "btnClose", "imgClose"]) if (await game.see(button, 1500).catch(() => undefined)) await game.tap(button);
  await run("S.csArenaManager.openMe()");
  await game.see("btnRefresh"); await pause(1500);
  since("31.3"); since("31.10");
  // The reload follows the tap at once, so the page may be gone before the answer to the challenge
  // arrives.
  await game.tap("chlg2"); await game.tap("btnChlg2");
  await game.page.reload();
  for (const button of ["btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
  await game.enter();
  for (const button of ["btnConfirm", "btnClose", "imgClose"]) if (await game.see(button, 1500).catch(() => undefined)) await game.tap(button);
  await run("S.csArenaManager.openMe()"); await game.see("btnRefresh"); await pause(1500); await shot("h6");
  await game.tap("btnRecord"); await pause(1500); await shot("h7");

  // the territories
  await run("S.csArenaManager.recsTip.closeMe(); S.csArenaManager.closeMe(); S.domainManager.openMe()");
  await game.see("btnUp"); await pause(1500); since("31.59");
  const level = ownOf(player).level;
  await hammer("btnUp"); log("up", since("31.59"), ownOf(player).level - level);
  await hammer("boxTreasure"); log("treasure", since("31.59")); await shot("h8");
  // The taps may have closed the window again; one more opens it for the next step.
  if (!(await game.see("btnGetRwd", 1500).catch(() => undefined))) await game.tap("boxTreasure");
  await hammer("btnGetRwd"); log("get", since("31.59")); await shot("h9");
  await run(`cls('${P}item.ItemGetPanel').getMe().closeMe()`); await pause(800);
  await hammer("btnFloor"); await shot("h10");
  world.change(() => { stateOf(world).holdings = []; });
  await run("S.domainManager.openArea(2)"); await game.see("boxFree"); await pause(1000); since("31.59");
  await hammer("box0"); log("cell", since("31.59")); await shot("h11");
  if (!(await game.see("btnCha", 1500).catch(() => undefined))) await game.tap("box0");
  await hammer("btnCha"); await shot("h12");
  await game.tap("btnAuto");
  // Nobody has asked about 7.4 before, so its number counts from the start of the spy.
  await hammer("btnSave"); log("fight", since("7.4"), since("31.59")); await shot("h13");
  await game.endBattle(); await pause(1500); await shot("h14");
  // The fight can end either way, so both result windows are closed, and a class that cls doesn't
  // find is passed over.
  await run(`for (const n of ['clan.battle.ChlgSucRetPanel','combat.result.ChlgFailPanel']) cls('${P}' + n)?.getMe().closeMe()`); await pause(1500); await shot("h15");
  const heroes = player.heroes.all.slice(-6);
  // Gives the player a cell whatever the fight has brought, since the steps below need one.
  world.change(() => { occupy(world, findRow(world, 2, 3)!, { holder: player.id, defenders: heroes.map((h, pos) => ({ hero: h.cardonlyid, pos, life: 1 })) }); });
  await run("S.domainManager.openArea(2)"); await game.see("boxFree"); await pause(1000); since("31.59");
  await game.tap("boxTip"); await hammer("btnConfirm"); log("protect", since("31.59")); await shot("h16");
  await run("S.domainManager.askMine()"); await pause(1000);
  await game.tap("btnEarn"); await pause(1500); since("31.59"); await shot("h17");
  await hammer("btnRwd"); log("collect cell", since("31.59")); await shot("h18");
  const held = holdingsOf(world, player.id).length;
  await hammer("btnCancel"); await shot("h19");
  await hammer("btnConfirm"); log("given up", since("31.59"), held, holdingsOf(world, player.id).length); await shot("h20");
  log(game.errors);
});
