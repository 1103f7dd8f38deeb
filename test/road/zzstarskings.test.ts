/*
 * Walks through all the windows of the contest and takes a numbered picture at each stop, first
 * with a new player who has no team, then at tiers 8, 12 and 16, on a tall screen and after a jump
 * of the clock. Windows are reached partly by taps and partly by code run in the page. The
 * standing is changed directly in the world, after which the page has to ask for it again before a
 * picture shows the new values. Teams, claims and ingots are printed from the server's side.
 */
import { test } from "vitest";
import { inMs } from "#client/game/resource/format/times";
import { WealthType } from "#server/feature";
import { standingOf, todayOf, challenges } from "#server/features/kingsContest/standing";
import { tiersOf } from "#server/features/kingsContest/tiers";
import { RoadWorld } from "#test/kit/road";
const pause = (ms: number): Promise<void> => new Promise(resolve => setTimeout(resolve, ms));
const road = await RoadWorld.open({ beginners: true });
const { world } = await road.game;
world.change(() => world.openingTime);
// The days pass before the page is opened, so the player first enters an already aged world.
world.letPass(22 * inMs.day);
const game = await road.visit(() => { globalThis.pageSpeed = 1; });
const WAY = 250;
await game.page.routeWebSocket("**", line => {
  const server = line.connectToServer();
  line.onMessage(m => void pause(WAY).then(() => server.send(m)));
  server.onMessage(m => void pause(WAY).then(() => line.send(m)));
});
await game.page.reload();
await game.begin();
let n = 0;
const shot = async (name = "") => { await game.page.screenshot({ path: `/tmp/stars/kings/${String(++n).padStart(2, "0")}-${name}.png` }); };
const tap = async (...names: any[]) => { for (const x of names) { try { await game.tap(x); } catch (e) { console.log("FAILED", JSON.stringify(x), String(e)); await shot("failed"); } } };
/**
 * A target that doesn't show within 5 seconds is logged and photographed, so one missing button
 * doesn't end this long walk.
 */
const hammer = async (wanted: any, taps = 8) => { try { const { x, y } = await game.see(wanted, 5000); await pause(400); for (let i = 0; i < taps; i++) { await game.page.touchscreen.tap(x, y); await pause(90); } } catch (e) { console.log("HAMMER", wanted, String(e)); await shot("failed"); } };
/**
 * Errors thrown by the code in the page are printed and swallowed, so a result may be undefined
 * for that reason too.
 */
const sys = (code: string) => game.page.evaluate(code => { const S = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as any; return new Function("S", code)(S); }, code).catch(e => console.log("SYS", code, String(e)));
const clear = async () => { for (const button of ["btnConfirm", "btnClose", "imgClose"]) if (await game.see(button, 1200).catch(() => undefined)) await game.tap(button).catch(() => {}); };
test("exam", { timeout: 500_000 }, async () => {
  const [player] = world.online;
  // A function rather than a value, so each use reads the standing as it is at that moment.
  const own = () => standingOf(player);
  world.change(() => player.wallet.set(WealthType.LEVEL, 45));
  await pause(2000); await clear(); await shot("home");
  await sys("S.zhuwang.openMe()"); await pause(3000); await shot("main");
  // No team has been saved yet, so this shows how the game answers a battle request without one.
  await hammer("btnBattle", 6); await pause(1500); await shot("battleWithoutTeam");
  await sys("S.zhuwangFmtManager.closeMe()"); await pause(500);
  await tap("btnSkill"); await pause(500); await shot("skillWithoutTeam");
  await tap("btnRwdInfo"); await pause(1500); await shot("pool");
  // Fires the click on the first cell directly. The pool has to be open and hold a hero; otherwise
  // the code throws, and sys prints that.
  await sys("S.zhuwangHeroPool._ui.listCandiFellows.cells[0].event('click')"); await pause(1500); await shot("hero");
  await tap("btnAttr"); await pause(700); await shot("heroAttrs"); await tap("btnClose"); await pause(500);
  // Tabs count from zero, so 7 is the eighth.
  await sys("S.zhuwangHeroPool._ui.tabType.selectedIndex = 7"); await pause(900); await shot("poolChaos");
  await sys("S.zhuwangHeroPool.closeMe()"); await pause(500);
  await tap("btnFmt"); await pause(1500); await shot("editorEmpty");
  // The picture comes after 300 ms, before an answer from the server could be back, so it shows
  // what the page itself does with an empty save.
  await tap("btnSave"); await pause(300); await shot("saveEmpty");
  await hammer("btnAuto", 6); await pause(1000); await shot("editorAuto");
  // Eight taps on save within one round trip or so; the teams printed afterwards are those the
  // server holds.
  await hammer("btnSave", 8); await pause(2500); await shot("saved"); console.log("teams", JSON.stringify(own().teams));
  await sys("S.zhuwangCardSkill.closeMe(); S.zhuwangFmtManager.closeMe()"); await pause(900); await shot("backOnMain");
  await tap("btnIntro"); await pause(900); await shot("rules"); await tap("btnClose"); await pause(500);
  // The claim is tapped six times, and the list printed from the standing shows what was recorded.
  await hammer("imgRwd", 2); await pause(900); await shot("first"); await hammer("btnGet", 6); await pause(1500); await shot("firstClaimed"); console.log("firsts", own().firsts);
  await clear(); await shot("x");
  await sys("S.zhuwang.openMe()"); await pause(1500);
  // First tried with no challenge used up, for comparison with the purchase further down.
  await tap("btnBuy"); await pause(700); await shot("buy"); await tap("btnConfirm"); await pause(900); await shot("notNeeded");
  // One challenge is spent and ingots are given, so that there is something to buy and the means
  // to pay for it.
  world.change(() => { challenges.use(player); player.wallet.set(WealthType.YB, 1000); });
  await sys("S.zhuwang.openMe()"); await pause(900); await sys("S.zhuwang.queryZhuwangZhengba(1)"); await pause(900);
  // Six quick confirms: the ingots and challenges left show how many purchases went through.
  await tap("btnBuy"); await hammer("btnConfirm", 6); await pause(1200); await shot("bought"); console.log("ingots", player.wallet.get(WealthType.YB), challenges.left(player));
  // tier 16
  for (const tier of [8, 12, 16]) {
    // The tiers lie in an array from zero, so tier 8 is read at index 7. Five points above its
    // threshold put the player just inside it, and top is set to match.
    world.change(() => { const o = own(); o.points = tiersOf(world.tables)[tier - 1].rankPoints + 5; o.top = tier; });
    await sys("S.zhuwang.openMe()"); await sys("S.zhuwang.queryZhuwangZhengba(1); S.zhuwang.queryZhuwangZhengba(2)"); await pause(2500); await shot(`tier${tier}`);
    await tap("btnFmt"); await pause(1500); await shot(`editor${tier}`);
    // Each of the three teams is filled on its own tab; the index is written into the code text,
    // as the page can't see this loop's variable.
    for (let team = 0; team < 3; team++) { await sys(`S.zhuwangFmtManager._ui.tabTeams.selectedIndex = ${team}`); await pause(500); await tap("btnAuto"); await pause(700); }
    await shot(`editorAuto${tier}`);
    // The extra windows of the editor are visited at the highest tier of the loop only.
    if (tier === 16) {
      await tap("btnZhenfa"); await pause(1000); await shot("zhenfa"); await tap("btnClose"); await pause(500);
      await tap("btnRelic"); await pause(1000); await shot("relic"); await tap("btnClose"); await pause(500);
      await tap("btnMyFmt"); await pause(1000); await shot("camps"); await shot("x");
    }
    // Two saves 200 ms apart, one fired by code and one by a tap, so the second is sent before the
    // first can be answered.
    await sys("S.zhuwangFmtManager._ui.btnSave.event('click')"); await pause(200); await tap("btnSave"); await pause(2000); await shot(`saved${tier}`); console.log("teams", own().teams.length);
    await sys("S.zhuwangCardSkill.closeMe(); S.zhuwangFmtManager.closeMe()"); await pause(700);
  }
  // The same pool and hero as at the start, now seen from tier 16.
  await sys("S.zhuwangHeroPool.openMe()"); await pause(1500); await shot("pool16"); await sys("S.zhuwangHeroPool._ui.listCandiFellows.cells[0].event('click')"); await pause(1500); await shot("hero16"); await tap("btnAttr"); await pause(700); await shot("hero16Attrs"); await tap("btnClose"); await sys("S.zhuwangHeroPool.closeMe()"); await pause(500);
  // From here on the pictures show the layout of a narrow, tall screen.
  await game.page.setViewportSize({ width: 375, height: 812 }); await pause(1500); await shot("tallMain");
  await sys("S.zhuwang.listScrollToById(1)"); await pause(900); await shot("tallLowest"); await sys("S.zhuwang.listScrollToById(9)"); await pause(900); await shot("tall9");
  await sys("S.zhuwangFmtManager.openZhuwangCmt()"); await pause(1500); await shot("tallEditor");
  await sys("S.zhuwangFmtManager.closeMe()"); await sys("S.zhuwangHeroPool.openMe()"); await pause(1300); await shot("tallPool");
  // 13 hours lead into the next day if the world's clock stands at 11:00 or later. The page stays
  // open meanwhile, so the picture shows how it takes the change.
  world.letPass(13 * 3600 * 1000); await pause(2500); await shot("midnight");
  // Opened afresh, to compare with what the page showed right after the jump.
  await clear(); await sys("S.zhuwang.openMe()"); await pause(2000); await shot("newDay");
  console.log("ERRORS", game.errors);
});
