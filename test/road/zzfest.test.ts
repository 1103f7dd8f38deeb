/*
 * Plays through the festival's two hubs over a slowed connection, taps buttons in haste, and logs
 * requests, items left and open windows beside numbered pictures. The top level delays the
 * messages, reloads and enters, and sets the spy that countOf reads. The tests share one page and
 * one player; the first starts the activities that the others open. Nothing is asserted, so a test
 * fails only when a step does.
 */
import { test, vi } from "vitest";
import { WealthType } from "#server/feature";
import { startActivity } from "#server/features/activities/activities";
import type { SysRef } from "#sys/SysRef";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const game = await road.visit(() => {
  globalThis.pageSpeed = 1;
});
const pause = (ms: number): Promise<void> => new Promise(resolve => setTimeout(resolve, ms));
const WAY = 250;
// Applies only to sockets opened later, hence the reload after it. Every message is held back 250
// ms, the same in both directions, so none overtakes another.
await game.page.routeWebSocket("**", line => {
  const server = line.connectToServer();
  line.onMessage(message => void pause(WAY).then(() => server.send(message)));
  server.onMessage(message => void pause(WAY).then(() => line.send(message)));
});
await game.page.reload();
await game.begin();
const { world } = await road.game;
const [player] = world.online;
const out = "/tmp/fest/";
const size = game.page.viewportSize()!;
let n = 0;
/**
 * The running number keeps the files in the order they were taken: 00-hub.png, then 01-filled.png.
 */
async function snap(name: string) {
  await pause(1200);
  await game.page.screenshot({ path: `${out}${String(n++).padStart(2, "0")}-${name}.png` });
}
/**
 * Keeps the width and takes the height from 1625 to 750: a width of 375 gives 812.5, rounded to
 * 813. The usual size is set again, since the taps that follow expect it.
 */
async function tall(name: string) {
  await game.page.setViewportSize({ width: size.width, height: Math.round((size.width * 1625) / 750) });
  await snap(`${name}-tall`);
  await game.page.setViewportSize(size);
  await pause(300);
}
/**
 * Opens a tab through the managers in the page, without a button. The hub's name serves as the key
 * there, so both hubs can use the same helper.
 */
const tab = (hub: "festActManager" | "festBAct", type: number, kind: number) =>
  game.page.evaluate(
    ([hub, type, kind]) => {
      const managers = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as unknown as typeof SysRef;
      managers[hub].openByType(type, kind);
    },
    [hub, type, kind] as const,
  );
/**
 * Finds the button once and then taps that spot, whatever lies there by then. Taps start at least
 * 100 ms apart, so several fall within the 500 ms that a question and its answer need.
 */
async function hammer(wanted: Parameters<typeof game.see>[0], taps = 10): Promise<void> {
  const { x, y } = await game.see(wanted);
  await pause(500);
  for (let tap = 0; tap < taps; tap++) {
    const rest = pause(100);
    await game.page.touchscreen.tap(x, y);
    await rest;
  }
  await pause(3 * WAY);
}


const see = (ids: (string|number)[]) => ids;
/**
 * Goes through the window's class, so no button has to be in sight. Callers that tap again
 * afterwards pause first to let it go.
 */
const closePrizes = () => game.page.evaluate(() => {
  (globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.Managers.item.ItemGetPanel") as any).getMe().closeMe();
});
/**
 * What evaluate returns has to be serialised, so the keys of the opened windows are copied into an
 * array.
 */
const state = () => game.page.evaluate(() => {
  const sys = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as any;
  const BM = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.Managers.ManagerBase") as any;
  return { hub: sys.festActManager.isOpen, hub2: sys.festBAct.isOpen, open: [...BM._openedUI.keys()] };
});
const asked = vi.spyOn(world.features, "handlerOf");
/**
 * Counts from the start of the spy. The tests take the difference of two readings: 4 before and 5
 * after ten taps mean that one request came through.
 */
const countOf = (id: string): number => asked.mock.calls.filter(([one]) => one === id).length;
const PINWHEEL = 702231;

test("play", { timeout: 500_000 }, async () => {
  world.change(() => { player.wallet.set(WealthType.LEVEL, 60); player.bag.add(PINWHEEL, 100); });
  for (const id of [11004, 11086, 11087, 11088, 217, 11005, 45004, 45063, 45006, 45005, 45096]) startActivity(world, id);
  await pause(2500);
  await game.page.evaluate(() => {
    const p = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as any;
    p.openActivityManager.closeMe?.();
  });
  await game.tap({ in: "新功能", name: "imgClose" }).catch(() => console.log("no level up"));
  await hammer("btnFest", 5);
  await snap("hub");
  console.log("hub", await state());
  await tab("festActManager", 11, 87);
  await hammer("btnFRJL", 3);
  await game.see("vBox");
  // Each item is found only when its turn comes, so its position is right even if an earlier
  // choice has moved the list.
  for (const id of [709205, 704013, 704012, 702102, 702101, 702105, 702121, 703012, 703013, 701001, 701013, 704003])
    await game.see(id).then(({ x, y }) => game.page.touchscreen.tap(x, y));
  await hammer({ in: "选好了", name: "btnGet" });
  console.log("confirms", countOf("28.118"), await state());
  await snap("filled");
  await tall("filled");
  // Hides the module's picture counter within this test; snap goes on with its own.
  let n = countOf("28.118");
  await hammer("btnGet1", 10);
  console.log("single draws", countOf("28.118") - n, player.bag.count(PINWHEEL));
  await pause(2500);
  await snap("won1");
  console.log(await state());
  await closePrizes(); await pause(600);
  n = countOf("28.118");
  await hammer("btnGet10", 10);
  await snap("light");
  console.log("ten draws", countOf("28.118") - n, player.bag.count(PINWHEEL));
  await pause(2500);
  await snap("won10");
  await closePrizes(); await pause(600);
  await snap("after10"); await tall("after10");
  // leave the tab before the answer, come back and draw
  if (await game.see("btnGet1", 1500).catch(() => undefined)) {
    // The position is kept for the second tap, after the tab was left and opened again. The tab is
    // changed about 100 ms after the first tap, while the answer needs at least 500.
    const { x, y } = await game.see("btnGet1");
    await game.page.touchscreen.tap(x, y);
    await pause(100);
    await tab("festActManager", 11, 57);
    await pause(200);
    await tab("festActManager", 11, 87);
    await pause(300);
    await game.page.touchscreen.tap(x, y);
    await pause(3000);
    await snap("left-and-back");
    console.log("left", player.bag.count(PINWHEEL), await state());
    await closePrizes(); await pause(600);
  }
  await game.tap("btnLibao"); await snap("goals"); await tall("goals");
  await game.tap("btnClose"); await pause(500);
  await game.tap("btnGift"); await snap("gifts"); await tall("gifts");
  await game.tap("btnClose"); await pause(500);
  await game.tap("btnIntro"); await snap("rules");
  await closePrizes();
  // spending
  world.change(() => { player.wallet.add(WealthType.YB, 9000); player.wallet.spend(WealthType.YB, 2500); });
  // The tab is opened only after the ingots have been spent on the server.
  await tab("festActManager", 11, 57);
  await pause(1000);
  await snap("tasks");
  n = countOf("28.80");
  // The number of requests is logged, not the number of taps, so twelve taps may well give fewer
  // claims.
  await hammer("btnGet", 12);
  console.log("task claims", countOf("28.80") - n);
  await pause(1000); await closePrizes(); await pause(500);
  await snap("tasks-claimed");
});

test("ways", { timeout: 300_000 }, async () => {
  for (const clip of [26, 4, 17, 14, 48, 105, 2, 3, 8, 47, 83]) {
    // Back to the same tab before each action, so that all of them start from the same place.
    await tab("festActManager", 11, 57);
    await pause(900);
    await game.page.evaluate(clip => {
      (globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.Managers.Others.GameAction") as any).doAction(clip);
    }, clip);
    await pause(1500);
    await snap(`way-${clip}`);
    console.log("way", clip, JSON.stringify(await state()));
  }
});

test("second hub", { timeout: 300_000 }, async () => {
  await tab("festBAct", 45, 63);
  await pause(1500);
  await snap("adventure"); await tall("adventure");
  // Done on the server ahead of the taps, and the pause gives the page time to hear of it before
  // anything is claimed.
  world.change(() => player.did("quickHunt", 10));
  await pause(800);
  const n = countOf("28.88");
  await hammer("oper", 12);
  console.log("claims", countOf("28.88") - n, await state());
  await snap("adventure-claimed");
  await closePrizes(); await pause(400);
  // A missing entry is only logged, so that the last picture and the errors still come.
  await game.tap({ in: "每周任务", name: "item1" }).catch(e => console.log(String(e)));
  await snap("weekly");
  console.log("errors", game.errors);
});
