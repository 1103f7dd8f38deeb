/*
 * Hits the claim and buy buttons of the festival windows many times over a slow line, and switches
 * tabs faster than answers come back. What matters is counted on the server: how often the claim's
 * handler was looked up and how many orders are stored afterwards. The spy has to be set before
 * the claims, as it counts from then on. The figures are printed for a reader to judge, not
 * asserted.
 */
import { test, vi } from "vitest";
import { WealthType } from "#server/feature";
import { startActivity } from "#server/features/activities/activities";
import { startRoses } from "#server/features/roses/roses";
import { RoadWorld } from "#test/kit/road";
const WAY = 250;
const pause = (ms: number): Promise<void> => new Promise(resolve => setTimeout(resolve, ms));
const road = await RoadWorld.open();
const game = await road.visit(() => { globalThis.pageSpeed = 1; });
await game.page.routeWebSocket("**", line => {
  const server = line.connectToServer();
  line.onMessage(message => void pause(WAY).then(() => server.send(message)));
  server.onMessage(message => void pause(WAY).then(() => line.send(message)));
});
await game.page.reload();
await game.begin();
const { world } = await road.game;
/**
 * Finds the target once and then taps that spot, with 750 ms at the end for the last answers to
 * arrive.
 */
async function hammer(wanted: Parameters<typeof game.see>[0], taps = 10) {
  const { x, y } = await game.see(wanted);
  await pause(500);
  // The pause starts before the tap and is awaited after it, so taps come every 100 ms rather than
  // 100 ms plus the time a tap takes.
  for (let tap = 0; tap < taps; tap++) { const rest = pause(100); await game.page.touchscreen.tap(x, y); await rest; }
  await pause(3 * WAY);
}
let n = 0;
/**
 * The 900 ms let windows settle first, so callers need no pause of their own. Numbering starts at
 * e00.
 */
const shot = async (name = "") => { await pause(900); await game.page.screenshot({ path: `/tmp/roses/e${String(n++).padStart(2, "0")}${name}.png` }); };
test("exam", { timeout: 240_000 }, async () => {
  const [player] = world.online;
  world.change(() => player.wallet.set(WealthType.LEVEL, 60));
  const other = world.change(() => world.createRole("", "s1.闲人", 1)!);
  // Without an implementation of its own the spy still calls the real method, so it just records.
  const asked = vi.spyOn(world.features, "handlerOf");
  // Counts look-ups by their first argument, the message id, over the whole time since the spy was
  // set.
  const count = (id: string) => asked.mock.calls.filter(([one]) => one === id).length;
  for (const id of [45004, 45005, 45006]) startActivity(world, id);
  startRoses(world);
  await pause(2000);
  // Closes whatever greets the player; a button not seen within 1.5 seconds is skipped, so with
  // nothing open this takes about 4.5 seconds.
  for (const button of ["btnConfirm", "btnClose", "imgClose"]) if (await game.see(button, 1500).catch(() => undefined)) await game.tap(button);
  await shot("home");
  await game.page.evaluate(() => { (globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as any).festBAct.openMe(); });
  await game.tap("招募有礼");
  // 45 draws are put down at once, more than the 10 that the prize claimed below asks for.
  world.change(() => player.did("draw", 45, { type: 3 }));
  await game.tap("btnRwdList");
  await hammer({ in: "累计招募10次", name: "btnGet" });
  console.log("claims while hammering", count("28.12"));
  await shot("listClaimed");
  // Up to two confirm windows may follow the claim; when none shows, the loop just moves on.
  for (let i = 0; i < 2; i++) if (await game.see("btnConfirm", 1000).catch(() => undefined)) await game.tap("btnConfirm");
  await shot("after");
  // tabs as quickly as fingers go
  await game.page.evaluate(() => { (globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.Managers.activity.fest.FestSmRwdPanel") as any).getMe().closeMe(); });
  await pause(700);
  const spots = [] as { x: number; y: number }[];
  // All places are found beforehand, so no look-up slows down the taps.
  for (const tab of ["灯会好礼", "灯会商铺", "招募有礼"]) spots.push(await game.see(tab));
  // At 60 ms a step, several tabs are chosen before the first answer can be back after 500 ms. The
  // last tap is i = 13, and 13 % 3 is 1, so the second tab should be the one left open.
  for (let i = 0; i < 14; i++) { await game.page.touchscreen.tap(spots[i % 3].x, spots[i % 3].y); await pause(60); }
  await pause(2500);
  await shot("tabs");
  await game.tap("灯会商铺");
  await hammer({ in: "剩余", name: "done" });
  // Read straight from the database, so it shows how many orders the taps really left behind,
  // whatever the page displays.
  console.log("orders", world.database.prepare("SELECT count(*) n FROM orders").all());
  const goods = world.database.prepare("SELECT * FROM orders").all();
  console.log(goods);
  await shot("shopAfter");
  console.log(game.errors);
});
