import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, test } from "vitest";
import { type LocalWorld, startWorld } from "#server/start";
import { type Browser, launchBrowser } from "#test/kit/browser";
import { GamePage } from "#test/kit/game";

declare global {
  /** Textures on the graphics card. */
  var textures: number;
}

let world: LocalWorld;
let browser: Browser;

beforeAll(async () => {
  const data = join(mkdtempSync(join(tmpdir(), "growth-")), "world.db");
  [world, browser] = await Promise.all([startWorld({ port: 0, data }), launchBrowser()]);
});
afterAll(async () => {
  await browser.close();
  await world.stop();
});

test("a screen that was opened and closed a thousand times leaves nothing behind", async () => {
  const game = await GamePage.open(browser, world.address, () => {
    globalThis.textures = 0;
    const { createTexture, deleteTexture } = WebGL2RenderingContext.prototype;
    WebGL2RenderingContext.prototype.createTexture = function () {
      globalThis.textures += 1;
      return createTexture.call(this);
    };
    WebGL2RenderingContext.prototype.deleteTexture = function (texture) {
      if (texture) globalThis.textures -= 1;
      deleteTexture.call(this, texture);
    };
  });
  await game.tap("btnConfirmNotice");
  await game.tap("btnEnterGame");
  await game.tap("btnConfirm");
  await game.enter();

  const openAndClose = (times: number) =>
    game.page.evaluate(async times => {
      const SysRef = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as unknown as {
        vault: { openMe(): void; closeMe(): void; isOpen: boolean };
        actEntranceManager: { hideByCmder(commander: string, hide: boolean): void };
      };
      // the town lives, and what is in it comes and goes
      SysRef.actEntranceManager.hideByCmder("test", true);
      const MessageBox = globalThis.classes!(
        "gamePlay.proxys.renderImpl.sysImple.Managers.messageBox.MessageBox",
      ) as unknown as { showMsg(text: string): { closeMe(): void; isOpen: boolean } };
      const { myStage: stage } = globalThis.classes!("game.acg.render.ACGRender") as unknown as {
        myStage: { children: object[]; _listeners: Map<string, unknown[]> };
      };
      const frame = () => new Promise(resolve => requestAnimationFrame(resolve));
      for (let i = 0; i < times; i++) {
        const box = MessageBox.showMsg("开了又关");
        SysRef.vault.openMe();
        for (let wait = 0; wait < 60 && !(box.isOpen && SysRef.vault.isOpen); wait++) await frame();
        box.closeMe();
        SysRef.vault.closeMe();
      }
      // the last animation ends, and what waits for its release goes
      await new Promise(resolve => setTimeout(resolve, 1500));
      const count = (node: { children: object[] }): number =>
        node.children.reduce<number>((sum, child) => sum + count(child as typeof node), 1);
      const listeners = [...stage._listeners.values()].reduce((sum, list) => sum + list.length, 0);
      return { nodes: count(stage), listeners, textures: globalThis.textures };
    }, times);

  // what the town had shown goes first
  await openAndClose(10);
  const before = await openAndClose(10);
  expect(await openAndClose(1000)).toEqual(before);
  expect(game.errors).toEqual([]);
}, 180_000);
