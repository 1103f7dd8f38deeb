/*
 * Tries out impatient play on a line with half a second of delay each way: buttons hit many times,
 * a tap at the end of a countdown, and a window closed right after its request was sent. Two lists
 * collect evidence, the messages shown to the player in the page and the watched request ids on
 * the server. Each call of state prints and empties both, so a report covers just the time since
 * the one before. The spy and the message wrapper must be in place before the first tap, or early
 * entries would be lost.
 */
import { test, vi } from "vitest";
import { inMs } from "#client/game/resource/format/times";
import { WealthType } from "#server/feature";
import { setPoints } from "#server/features/arena/season";
import { ADVENTURE, lineUpsOf, tellLineUps, tellScores } from "#server/features/heroes/formations";
import { roadOf } from "#server/features/kingsRoad/roads";
import { RoadWorld } from "#test/kit/road";
const road = await RoadWorld.open();
const { world } = await road.game;
world.change(() => world.openingTime);
world.letPass(15 * inMs.day);
const WAY = 500;
const game = await road.visit(() => { globalThis.pageSpeed = 1; });
const pause = (ms: number) => new Promise<void>(r => setTimeout(r, ms));
await game.page.routeWebSocket("**", line => {
  const server = line.connectToServer();
  line.onMessage(m => void pause(WAY).then(() => server.send(m)));
  server.onMessage(m => void pause(WAY).then(() => line.send(m)));
});
await game.page.reload();
await game.begin();
const [player] = world.online;
const act = (action: number) => game.page.evaluate(a => { (globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.Managers.Others.GameAction") as any).doAction(a); }, action);
/**
 * The number is raised before use, so the first picture is s31.
 */
let n = 30;
const shot = async (name: string) => { await game.page.screenshot({ path: `/tmp/lk/s${String(++n).padStart(2, "0")}-${name}.png` }); };
/**
 * A failed tap is printed and photographed, and the run goes on with the next name.
 */
const tap = async (...names: any[]) => { for (const x of names) { try { await game.tap(x); } catch (e) { console.log("FAILED", JSON.stringify(x), String(e)); await shot("failed"); } } };
/**
 * splice(0) hands over the whole list and leaves it empty in one go; before the list exists the
 * result is undefined.
 */
const said = () => game.page.evaluate(() => (globalThis as any).said?.splice(0));
/**
 * The target is looked up once, so all later taps hit the same spot, even if another window has
 * come up there by then. The closing wait of 1500 ms covers the 1000 ms round trip of the last
 * tap.
 */
async function hammer(wanted: any, taps = 10) {
  const { x, y } = await game.see(wanted); await pause(500);
  for (let i = 0; i < taps; i++) { await game.page.touchscreen.tap(x, y); await pause(100); }
  await pause(3 * WAY);
}
/**
 * Uses asked, which is declared below it; that works because state is first called inside the
 * test, when the declaration has already run.
 */
const state = async (name: string) => { console.log(name, JSON.stringify(await said()), JSON.stringify(asked.splice(0)), roadOf(player).feats.fights, roadOf(player).rival, player.wallet.get(WealthType.YB)); await shot(name); };
const asked: string[] = [];
test("x", { timeout: 400_000 }, async () => {
  world.change(() => {
    setPoints(world, player.id, 3000);
    player.wallet.set(WealthType.LEVEL, 45);
    const heroes = [10305, 20405, 30505, 40605, 50305, 60307].map(id => player.heroes.add(id, { lev: 160, insqua: 5 }));
    // The same six heroes fill all three line-ups, so each kind of fight entered below finds a
    // team.
    for (const l of [ADVENTURE, 10, 3]) lineUpsOf(player)[l].heroes = heroes.map(({ cardonlyid: id }, pos) => ({ id, pos }));
    tellScores(player); tellLineUps(player);
  });
  // Taken before the spy is set; looked up later, it would be the mock itself and call itself
  // without end.
  const old = world.features.handlerOf.bind(world.features);
  vi.spyOn(world.features, "handlerOf").mockImplementation(((id: string) => {
    const run = old(id as never) as any;
    // Other ids, and ids without a handler, pass through unrecorded. The handler returned is the
    // real one in every case, so the game behaves as usual.
    if (!run || !["31.71", "31.20"].includes(id)) return run;
    asked.push(id); return run;
  }) as never);
  await game.page.evaluate(() => {
    (globalThis as any).said = [];
    const S = globalThis.classes!("game.acg.render.sysTools.utils.SendMsgTools") as any;
    if (!S) return (globalThis as any).said.push("no class");
    // Notes the text and then calls the old function with S as its this, so the player still sees
    // the message.
    const m = S.message; S.message = (t: string, c: any) => { (globalThis as any).said.push(t); m.call(S, t, c); };
  });
  await tap("imgClose");
  await act(33);
  await hammer("btnGetLevRwd"); await state("krPrize");
  await tap("btnConfirm").catch(String);
  await hammer("btnFindTarget"); await state("krHammerFind");
  await pause(2500); await state("krAfterHammer");
  // countdown ends, and then the tap
  for (let i = 0; i < 200; i++) { const s = await (game as any).find("labCD4Fight"); if (!s || s.text === "1") break; await pause(50); }
  // The loop above leaves when the label is gone or reads 1, or after 200 looks; this second lets
  // the last count run out before the taps.
  await pause(1000);
  // The button inside the named window is preferred, and the plain name serves when that window
  // isn't there.
  const b = await (game as any).find({ in: "跳过战前布阵", name: "btnFindTarget" }) ?? await (game as any).find("btnFindTarget");
  for (let i = 0; i < 5; i++) { await game.page.touchscreen.tap(b.x, b.y); await pause(100); }
  await pause(3000); await state("krCountdownTap");
  await game.endBattle().catch(String); await pause(1500); await state("krRet");
  await hammer("btnBack2Sys"); await state("krBack");
  // match, close at once, go into another fight meanwhile
  await act(33); await pause(1500);
  await tap("btnFindTarget"); await pause(800);
  // After these 300 ms the tap's message is still on the line, so the window closes before the
  // server has received it.
  await tap({ in: "跳过战前布阵", name: "btnFindTarget" }); await pause(300);
  await game.page.evaluate(() => { const r = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as any; r.krManager.closeMe(); });
  await shot("krClosedAtOnce");
  await act(13); await pause(2500);
  await tap("box4", { in: "天梯阵容", name: "btnAdd" }); await pause(2500); await state("ladderWhileCountdown");
  // Ten more seconds give the match made earlier time to start its fight while the player is busy
  // elsewhere.
  await pause(10000); await state("krStartsInLadderFight");
  await game.endBattle().catch(String); await pause(2500); await state("end1");
  // Asked a second time in case another fight followed the first; if there is none, the failure is
  // swallowed.
  await game.endBattle().catch(String); await pause(2500); await state("end2");
  console.log(game.errors);
});
