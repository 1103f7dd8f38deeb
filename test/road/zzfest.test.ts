import { expect, test } from "vitest";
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
async function snap(name: string) {
  await pause(1200);
  await game.page.screenshot({ path: `${out}${String(n++).padStart(2, "0")}-${name}.png` });
}
async function tall(name: string) {
  await game.page.setViewportSize({ width: size.width, height: Math.round((size.width * 1625) / 750) });
  await snap(`${name}-tall`);
  await game.page.setViewportSize(size);
  await pause(300);
}
const tab = (hub: "festActManager" | "festBAct", type: number, kind: number) =>
  game.page.evaluate(
    ([hub, type, kind]) => {
      const managers = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as unknown as typeof SysRef;
      managers[hub].openByType(type, kind);
    },
    [hub, type, kind] as const,
  );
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

test("look", { timeout: 400_000 }, async () => {
  world.change(() => player.wallet.set(WealthType.LEVEL, 60));
  for (const id of [11004, 11086, 11087, 11088, 217, 11005, 45004, 45063, 45006, 45005]) startActivity(world, id);
  await pause(2500);
  await game.page.evaluate(() => {
    const managers = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as unknown as typeof SysRef;
    (managers as any).openActivityManager.closeMe?.();
  });
  await snap("home");
  await tab("festActManager", 11, 4);
  await snap("days");
  await tall("days");
  await tab("festActManager", 11, 57);
  await snap("spending");
  await tall("spending");
  await tab("festActManager", 11, 87);
  await snap("wheel-empty");
  await tall("wheel-empty");
  await hammer("btnFRJL", 4);
  await snap("chooser");
  await tall("chooser");
  for (const id of [709205, 704013, 704012, 702102, 702101, 702105, 702121, 703012, 703013, 701001, 701013, 704003])
    await game.page.evaluate(() => 0).then(() => game.see(id)).then(({ x, y }) => game.page.touchscreen.tap(x, y));
  await snap("chosen");
  console.log("label", await game.see("btnGet").then(({ text }) => text));
});
