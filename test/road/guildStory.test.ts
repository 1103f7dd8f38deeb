import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { Guild, memberOf } from "#server/features/guild/Guild";
import { RoadWorld } from "#test/kit/road";
import type { GamePage } from "#test/kit/game";
import type { ACGRender } from "#client/game/acg/render/ACGRender";
import type { Container } from "#engine/Container";
import type { HtmlText } from "#engine/text/HtmlText";

const road = await RoadWorld.open();
const [game, second] = await Promise.all([road.visit(), road.visit()]);
const [name, other] = await Promise.all([game.begin(), second.begin()]);
const { world } = await road.game;
const [player, two] = [name, other].map(n => world.playerNamed(n)!);
world.change(() => [player, two].forEach(p => p.wallet.set(WealthType.LEVEL, 18)));
let n = 0;
const shot = async (what: string, g = game) => {
  await g.page.waitForTimeout(900);
  await g.page.screenshot({ path: `/tmp/exam18/c${String(++n).padStart(2, "0")}-${what}.png` });
};
const press = async (...names: Parameters<typeof game.tap>[0][]) => {
  for (const name of names) await game.tap(name);
};
const press2 = async (...names: Parameters<typeof game.tap>[0][]) => {
  for (const name of names) await second.tap(name);
};

async function tapLink(game: GamePage): Promise<void> {
  const spot = await game.page.evaluate(() => {
    const render = globalThis.classes?.("game.acg.render.ACGRender") as unknown as typeof ACGRender;
    const stage = render.displayMaster!.getGameStage().getStage();
    const open: Container[] = [stage];
    for (let node = open.pop(); node; node = open.pop()) {
      if (!node.visible) continue;
      const text = node as HtmlText;
      if (typeof text.linkAt === "function")
        for (let y = 4; y < text.height; y += 8)
          for (let x = 4; x < text.width; x += 8)
            if (text.linkAt(x, y)?.startsWith("1?")) {
              const p = text.localToGlobal({ x: x + 10, y });
              return { x: (p.x * innerWidth) / stage.width, y: (p.y * innerHeight) / stage.height };
            }
      open.push(...node.children);
    }
  });
  if (!spot) throw new Error("no link");
  await game.page.touchscreen.tap(spot.x, spot.y);
}

test("founds and advertises", async () => {
  await press("imgClose");
  await second.tap("imgClose");
  await game.drag("imgPractice", "imgPalace");
  await press("imgClan", "btnCreate");
  await game.type("iName", "长风阁");
  await game.tap({ in: "创建需要", name: "btnCreate" });
  await game.see("labMaster");
  await press("btnMember", { in: "副族长", name: "btnRecruit" }, { in: "加入条件", name: "btnRecruit" });
  await press({ in: "发布招募", name: "btnConfirm" });
  await press2("btnChat", { in: "世界", name: "item1" });
  await shot("chat", second);
  await tapLink(second);
  await second.see("labMaster");
  await shot("hall", second);
  expect(memberOf(two)?.guild).toBe(Guild.of(player)!.id);
  world.letPass(300_000);
  await press({ in: "加入条件", name: "btnClose" }, { in: "家族成员", name: "btnClose" }, "btnMember");
  await shot("members");
}, 120_000);

test("promotes", async () => {
  await press2("btnMember");
  await press({ in: other, name: "btnOper" });
  await shot("opt");
  await press("btnjob2");
  await shot("promoted");
  await shot("promoted-second", second);
  const robot = Guild.of(player)!.players.find(p => p !== player && p !== two)!;
  console.log(robot?.role.name);
  if (robot) {
    await press({ in: robot.role.name, name: "btnOper" }, "btnfire");
    await shot("expel");
    await press({ in: "失去家族", name: "btnConfirm" });
    await shot("expelled");
  }
  // made leader
  await press({ in: other, name: "btnOper" }, "btnjob1");
  await shot("gave-up");
  await shot("leader-now", second);
  expect(memberOf(two)?.rank).toBe(2);
}, 120_000);

test("boss both, then dissolved while the other fights", async () => {
  await press({ in: "家族成员", name: "btnClose" }, "btnBoss");
  await shot("boss");
  await press("btnChlg");
  await game.see("btnSpeed");
  await shot("fight");
  await press2({ in: "家族成员", name: "btnLeave" });
  await second.page.waitForTimeout(5600);
  await press2({ in: "是否解散", name: "btnConfirm" });
  await shot("dissolved", second);
  expect(memberOf(player)).toBeUndefined();
  await game.endBattle();
  await shot("after-battle");
  await press("btnDone").catch(() => {});
  await shot("after-battle2");
}, 120_000);

test("end", async () => {
  console.log(game.errors, second.errors);
});
