import { test } from "vitest";
import { RoadWorld } from "#test/kit/road";

const world = await RoadWorld.open();
const game = await world.visit();
await game.begin();

test("look", async () => {
  const state = () => game.page.evaluate(() => {
    const c = globalThis.classes as any;
    const p = c("gamePlay.proxys.renderImpl.sysImple.Managers.card.CardPanel").getMe();
    return [p.isOpen, p.card?.CardID];
  });
  const close = () => game.page.evaluate(() => (globalThis.classes as any)("gamePlay.proxys.renderImpl.sysImple.Managers.card.CardPanel").getMe().closeMe());
  const wait = (ms: number) => game.page.waitForTimeout(ms);
  // at once, while the page opens
  await game.tap("btnAibo");
  for (let i = 0; i < 12; i++) {
    await game.page.touchscreen.tap(50, 172);
    await wait(150);
    console.log("early", i, await state());
  }
  await wait(1000); await close(); await wait(1000);
  await game.page.touchscreen.tap(50, 172); await wait(1500);
  console.log("touch again", await state());
  await close(); await wait(1000);
  await game.page.mouse.click(50, 172); await wait(1500);
  console.log("mouse click", await state());
  await close(); await wait(1000);
  await game.page.mouse.click(120, 172, { delay: 80 }); await wait(1500);
  console.log("mouse click slow", await state());
  await close(); await wait(1000);
  for (const name of ["icon", "ctn", "level", "tip", "star"]) {
    await game.tap(name).catch(e => console.log(String(e))); await wait(1500);
    console.log("tap", name, await state());
    await close(); await wait(1000);
  }
  await game.tap("btnAibo"); await wait(1000);
  await game.page.screenshot({ path: "/tmp/h1.png" });
  await game.page.touchscreen.tap(50, 172); await wait(1500);
  console.log("after tapping the tab again", await state());
  console.log(game.errors);
});
