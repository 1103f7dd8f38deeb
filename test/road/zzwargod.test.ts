/*
 * Takes pictures of the worship and betting windows on a tall screen, for a player made strong
 * enough beforehand. The world is first moved to a chosen day and hour, and the player is set up
 * before any window opens. Nearly every picture comes from step, which carries out a row of acts
 * and then photographs the result, even if one of them failed.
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
 * Turns the distance between now and the wanted moment from seconds into ms: two hours ahead gives
 * 7200 * 1000.
 */
const goTo = (day: number, hour = 12) => world.letPass((inWeek(world, 1, day, hour) - seconds()) * 1000);
goTo(1);
const game = await road.visit();
await game.begin();
await game.page.setViewportSize({ width: 375, height: 812 });
const [player] = world.online;
world.change(() => {
  player.wallet.set(WealthType.LEVEL, 62);
  player.wallet.set(WealthType.KR_RANK, 300);
  player.wallet.set(WealthType.GOLD, 1_234_567_890);
  const heroes = [10316, 10416, 10516, 10616, 20316, 20416].map(id => player.heroes.add(id, { lev: 300, insqua: 6 }));
  // The position in the line-up is the index in the id list, 0 to 5.
  lineUpsOf(player)[10].heroes = heroes.map(({ cardonlyid: id }, pos) => ({ id, pos }));
  tellLineUps(player);
});
let n = 0;
const W = "gamePlay.proxys.renderImpl.sysImple.Managers.wargod.";
/**
 * The code text sees two names, S and cls, where cls finds a class by its full path. Errors are
 * not caught here, so outside a step they end the test.
 */
const run = (code: string) => game.page.evaluate(code => { const S = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as any; return new Function("S", "cls", code)(S, globalThis.classes); }, code);
/**
 * Waits 1.8 seconds for windows to settle, so steps need no pause before their picture.
 */
const shot = async (name: string) => { await game.page.waitForTimeout(1800); await game.page.screenshot({ path: `/tmp/wargod/${String(++n).padStart(2, "0")}-${name}.png` }); };
/**
 * A function is awaited, a text starting with "!" is run in the page without that mark, and
 * anything else is tapped: "btnAll" is a tap, "!S.wbInfoManager.openMe()" is code. With no acts at
 * all it just takes the picture.
 */
async function step(name: string, ...acts: (string | object | (() => Promise<unknown>))[]) {
  try {
    for (const act of acts) {
      if (typeof act === "function") await act();
      else if (typeof act === "string" && act.startsWith("!")) await run(act.slice(1));
      else await game.tap(act as any);
    }
  } catch (e) { console.log(name, String(e).slice(0, 300)); }
  // Outside the try, so a step that broke off halfway still leaves a picture of where it stopped.
  await shot(name);
}
const close = (path: string) => `!cls('${W}${path}').getMe().closeMe()`;
/**
 * Gives only the expression for a window's instance; callers add the method and, for a step, the
 * leading "!".
 */
const tip = (path: string) => `cls('${W}${path}').getMe()`;
const up = (path: string) => async () => { for (let k = 0; k < 120 && !(await run(`return ${tip(path)}.isOpen`)); k++) await game.page.waitForTimeout(250); await game.page.waitForTimeout(800); };
/**
 * Returns a function so that the closing happens when the step reaches it, not while its arguments
 * are put together.
 */
const down = (...paths: string[]) => async () => { for (const p of paths) await run(`${tip(p)}.closeMe()`); await game.page.waitForTimeout(1200); };
test("pictures", { timeout: 900_000 }, async () => {
  await game.tap("imgClose").catch(() => {});
  world.change(() => { player.wallet.set(WealthType.YB, 5000); });
  await run("S.sendRpcNotice('13.48', { index: 304 })"); await game.page.waitForTimeout(1500);
  await game.tapAway("btnConfirm").catch(() => {});
  await run("S.worShipManager.openMe()"); await game.see("labLev");
  await step("privilege");
  await step("onekey", "btnAll");
  await step("onekey-after", "btnConfirm");
  await step("onekey-after2", () => game.tapAway("btnConfirm"));
  // the highest level
  const { job } = { job: 1 };
  // Changes the page's own copy and draws it again; the server isn't told, so the level is there
  // for the picture only.
  await run("const m = S.worShipManager; const i = m._info.get(1); i.lev = 30; i.step = 0; m.renderPanel()");
  await step("highest");
  await run("S.worShipManager.closeMe()");
  await step("news", `!${tip("battle.WbBetOpenPanel")}.openMe()`);
  // The window from the step before is closed first, so it can't cover the intro.
  await step("intro", down("battle.WbBetOpenPanel"), "!cls('gamePlay.proxys.renderImpl.sysImple.Managers.Others.IntroPanel').getMe().showIntro(1130)");
  await step("intro2", "!cls('gamePlay.proxys.renderImpl.sysImple.Managers.Others.IntroPanel').getMe().showIntro(1133)");
  // The third act just waits for the button, as the window needs time to open before the tap.
  await step("mails", "!cls('gamePlay.proxys.renderImpl.sysImple.Managers.Others.IntroPanel').getMe().closeMe()", "!S.wbInfoManager.openMe()", () => game.see("btnDazen"), "btnDazen");
  console.log("ERRORS", game.errors);
});
