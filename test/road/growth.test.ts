/*
 * Looks for leaks by opening and closing two windows over and over and comparing what is left.
 * Counters for textures are put into the page at the visit; one function plays the rounds and
 * returns the counts of nodes, listeners and textures, another measures the heap. A first run
 * warms things up, a second gives the numbers to compare with, and the long run must come back to
 * them.
 */
import { expect, test } from "vitest";
import { RoadWorld } from "#test/kit/road";

declare global {
  /** Textures on the graphics card. */
  var textures: number;
}

const world = await RoadWorld.open();

test("a screen that was opened and closed a thousand times leaves nothing behind", async () => {
  const game = await world.visit(() => {
    globalThis.textures = 0;
    // The original methods are kept and called with the same context, so that drawing works as
    // before and the replacements don't call themselves.
    const { createTexture, deleteTexture } = WebGL2RenderingContext.prototype;
    WebGL2RenderingContext.prototype.createTexture = function () {
      globalThis.textures += 1;
      return createTexture.call(this);
    };
    WebGL2RenderingContext.prototype.deleteTexture = function (texture) {
      // WebGL accepts null here and deletes nothing, so null must not lower the count.
      if (texture) globalThis.textures -= 1;
      deleteTexture.call(this, texture);
    };
  });
  await game.begin();
  // frames of a small page take less time
  await game.page.setViewportSize({ width: 94, height: 167 });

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
        // Goes on as soon as both windows are open, and after 60 frames at the latest, so that one
        // round can't hang.
        for (let wait = 0; wait < 60 && !(box.isOpen && SysRef.vault.isOpen); wait++) await frame();
        box.closeMe();
        SysRef.vault.closeMe();
      }
      // the last animation ends, and what waits for its release goes
      await new Promise(resolve => setTimeout(resolve, 1500));
      // Counts a node together with all below it: a stage with two childless children gives 1 + 1
      // + 1 = 3.
      const count = (node: { children: object[] }): number =>
        node.children.reduce<number>((sum, child) => sum + count(child as typeof node), 1);
      const listeners = [...stage._listeners.values()].reduce((sum, list) => sum + list.length, 0);
      return { nodes: count(stage), listeners, textures: globalThis.textures };
    }, times);

  const browser = await game.page.context().newCDPSession(game.page);
  /** Megabytes that the program still holds. */
  const memory = async () => {
    // Garbage is collected first; otherwise the number would include objects that nobody holds any
    // more.
    await browser.send("HeapProfiler.collectGarbage");
    return (await browser.send("Runtime.getHeapUsage")).usedSize / 1e6;
  };

  // what the town had shown goes first
  await openAndClose(10);
  // The same ten rounds again, now that caches and the town have settled.
  const before = await openAndClose(10);
  const held = await memory();
  const after = await openAndClose(1000);
  // Three megabytes over a thousand rounds means that even 3 kB kept per round would fail.
  expect((await memory()) - held).toBeLessThan(3);
  // what the game had shown at its start may have gone meanwhile
  const [nodes, textures] = [Math.max(before.nodes, after.nodes), Math.max(before.textures, after.textures)];
  // Nodes and textures may shrink but not grow, as the larger of both values is compared with the
  // earlier one: 200 then 190 gives 200 and passes, 200 then 201 gives 201 and fails. Listeners
  // must be exactly as many as before.
  expect({ ...after, nodes, textures }).toEqual(before);
  expect(game.errors).toEqual([]);
}, 300_000);
