import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { startRoses } from "#server/features/roses/roses";
import { RoadWorld } from "#test/kit/road";

const ROSE = 702015;

const road = await RoadWorld.open();
const [giver, receiver] = await Promise.all([road.visit(), road.visit()]);
// what others send opens by itself
for (const game of [giver, receiver]) game.informed = true;
const names = await Promise.all([giver.begin(), receiver.begin()]);
const { world } = await road.game;
const [one, other] = names.map(name => world.playerNamed(name)!);

test("x", async () => {
  const look = (game: typeof giver) => game.page.evaluate(() => {
    const { festActManager: f, roseAct } = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as any;
    return JSON.stringify([f._actState?.infos.map((i: any) => [i.mainid, i.begintime, i.endtime]).filter((i: any) => i[0] === 11), f._actOpen, roseAct.version, !!f.isBlocked]);
  });
  world.change(() => { for (const { wallet } of [one, other]) wallet.set(WealthType.LEVEL, 60); });
  startRoses(world);
  for (let i = 0; i < 4; i++) { console.log(await look(giver), await look(receiver)); await giver.page.waitForTimeout(1000); }
  for (const game of [giver, receiver])
    for (const button of ["btnClose", "imgClose"])
      if (await game.see(button, 1500).catch(() => undefined)) await game.tap(button);
  for (let i = 0; i < 2; i++) { console.log(await look(giver), await look(receiver)); await giver.page.waitForTimeout(1000); }
  await giver.page.screenshot({ path: "/tmp/roses/a.png" });
  await receiver.page.screenshot({ path: "/tmp/roses/b.png" });
});
