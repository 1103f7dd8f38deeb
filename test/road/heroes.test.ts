import { test } from "vitest";
import { RoadWorld } from "#test/kit/road";

const world = await RoadWorld.open();
const game = await world.visit();
await game.begin();

test("look", async () => {
  await game.tap("btnAibo");
  await game.page.waitForTimeout(1500);
  const chain = await game.page.evaluate(() => {
      const render = (globalThis.classes as any)("game.acg.render.ACGRender");
      const stage = render?.displayMaster?.getGameStage().getStage();
      const chain = (n: any) => { const r = []; for (; n; n = n.parent) r.push(n.constructor.name + ":" + n.name); return r; };
        const open = [stage];
        for (let node = open.pop(); node; node = open.pop()) {
          if (!node.visible) continue;
          if (node.name === "icon") {
            const p = node.localToGlobal({ x: node.width / 2, y: node.height / 2 });
            return [p, node.width, chain(node), chain(stage.hitTest(p.x, p.y))];
          }
          open.push(...node.children);
        }
  });
  console.log(JSON.stringify(chain));
});
