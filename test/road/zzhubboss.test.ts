/*
 * Plays the boss window in a browser page against a game world living in the same process, with
 * every socket message held back on its way. The set-up moves the world's clock, opens the page,
 * lays the slow line and reloads, and the order matters because the delay has to be there when the
 * game connects. The test then changes the world directly, taps heads and buttons, and prints what
 * the window shows after each stage. Nothing is asserted: the printed states and pictures are the
 * result, and a run fails when an awaited call throws or time runs out.
 */
import { test } from "vitest";
import { inMs } from "#client/game/resource/format/times";
import { seconds, WealthType } from "#server/feature";
import { lifeOf, rowsOf, stateOf, wound, woundsOf } from "#server/features/crossServerBoss/bosses";
import { ADVENTURE, lineUpsOf, tellScores } from "#server/features/heroes/formations";
import type { SysRef } from "#sys/SysRef";
import { enterHub } from "#test/kit/hub";
import { RoadWorld } from "#test/kit/road";

const OUT = "/tmp/hubboss/";
/**
 * One-way delay in ms, so an answer from the server is back after 500 ms at the earliest.
 */
const WAY = 250;
const road = await RoadWorld.open();
const { world } = await road.game;
world.change(() => world.openingTime);
world.letPass(15 * inMs.day);
const game = await road.visit(() => {
  globalThis.pageSpeed = 1;
});
const pause = (ms: number): Promise<void> => new Promise(resolve => setTimeout(resolve, ms));
// Once a handler is set for a side, Playwright no longer forwards its messages by itself, so both
// handlers have to send them on.
await game.page.routeWebSocket("**", line => {
  const server = line.connectToServer();
  line.onMessage(message => void pause(WAY).then(() => server.send(message)));
  server.onMessage(message => void pause(WAY).then(() => line.send(message)));
});
// A route only catches sockets opened after it was set, so the page has to connect anew.
await game.page.reload();
await game.begin();
const [player] = world.online;
const shot = (name: string) => game.page.screenshot({ path: `${OUT}${name}.png`, scale: "css" });
/**
 * Runs inside the page and may return plain data only, hence the damage rows cut down to pairs.
 * While the window has no _ui, the empty value itself is returned.
 */
const state = () =>
  game.page.evaluate(() => {
    const { csBossManager: m, funEntranceManager: f } = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as unknown as typeof SysRef;
    const ui = Reflect.get(m, "_ui");
    return ui && { open: m.isOpen, sel: ui.listBoss.selectedIndex, name: ui.labName.text, hp: ui.labHP.text, time: ui.labTime.text, vis: ui.labTime.visible, grey: ui.btnChlg.gray, left: ui.labChlgTime.text, dmg: ui.listDmg.array.map((d: any) => [d.name, d.damage]) };
  });

test("boss", { timeout: 400_000 }, async () => {
  // The ids handed out by add go into the line-up with the array index as position, 0 to 5.
  world.change(() => {
    player.wallet.set(WealthType.LEVEL, 45);
    const heroes = [10305, 20405, 30505, 40605, 50305, 60305].map(id => player.heroes.add(id, { lev: 120, insqua: 3 }));
    lineUpsOf(player)[ADVENTURE].heroes = heroes.map(({ cardonlyid: id }, pos) => ({ id, pos }));
    tellScores(player);
  });
  await game.tap("imgClose");
  await game.drag("imgPractice", "imgPalace");
  await game.drag("imgClan", "imgPractice");
  await enterHub(game);
  await game.see("跨服首领");
  await pause(12000);
  await shot("hub");
  await game.tap("跨服首领");
  await game.see("btnChlg");
  await pause(2500);
  console.log("first", JSON.stringify(await state()));
  await shot("boss");
  // two quick taps on the heads
  const box = await game.see("listBoss");
  const w = game.page.viewportSize()!.width / 750;
  // Taps one of four heads spaced 132 units apart on a 750 wide layout, counted from the middle of
  // the list. On a 375 px wide page w is 0.5, so head 0 lies 99 px to the left of the middle and
  // head 3 lies 99 px to the right.
  const head = async (index: number) => game.page.touchscreen.tap(box.x + (index - 1.5) * 132 * w, box.y);
  await head(0);
  // Shorter than the round trip, so the second head is tapped before an answer to the first can be
  // back.
  await pause(150);
  await head(2);
  for (let i = 0; i < 10; i++) {
    await pause(100);
    console.log("after heads", JSON.stringify(await state()));
  }
  await head(0);
  await pause(1500);
  // The damage equals the boss's whole life, so this one blow is enough.
  world.change(() => wound(world, rowsOf(world)[0], player.id, lifeOf(world, rowsOf(world)[0])));
  // Going to another head and back selects the first one afresh after the change in the world.
  await head(1);
  await pause(1500);
  await head(0);
  await pause(1500);
  console.log("dead", JSON.stringify(await state()));
  // The two switches below use up about 3 of the 6 seconds, so "soon" is printed with the
  // countdown running, and the 9 second wait after it goes well past the end.
  world.change(() => { stateOf(world, rowsOf(world)[0]).revives = seconds() + 6; });
  await head(1);
  await pause(1500);
  await head(0);
  await pause(1500);
  console.log("soon", JSON.stringify(await state()));
  await pause(9000);
  console.log("back", JSON.stringify(await state()));
  // he taps another head while the answer is on its way
  const { x, y } = await game.see("btnChlg");
  await game.page.touchscreen.tap(x, y);
  // After 60 ms the challenge is still held on the line, so the head changes before the server has
  // heard of it.
  await pause(60);
  await head(3);
  await pause(4000);
  await shot("fight");
  console.log("fight", JSON.stringify(await state()));
  // reload in the middle of the fight
  await game.page.reload();
  // A failed return is printed and swallowed, so that the picture and the error list below are
  // still produced.
  await game.enter().catch(error => console.log(String(error)));
  await pause(3000);
  await shot("after");
  console.log("ERR", game.errors);
});
