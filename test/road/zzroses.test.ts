import { test } from "vitest";
import { WealthType } from "#server/feature";
import { startRoses } from "#server/features/roses/roses";
import { RoadWorld } from "#test/kit/road";
const road = await RoadWorld.open();
const { world } = await road.game;
for (let round = 0; round < 3; round++) test(`x${round}`, async () => {
  const games = await Promise.all([road.visit(), road.visit()]);
  const names = await Promise.all(games.map(g => g.begin()));
  world.change(() => { for (const n of names) world.playerNamed(n)!.wallet.set(WealthType.LEVEL, 60); });
  startRoses(world);
  for (const game of games)
    for (const button of ["btnClose", "imgClose"])
      if (await game.see(button, 1500).catch(() => undefined)) await game.tap(button);
  await games[0].page.waitForTimeout(2500);
  for (const game of games) console.log(await game.page.evaluate(() => {
    const { festActManager: f, roseAct, actEntranceManager: a } = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as any;
    return JSON.stringify([f._actState?.infos.map((i: any) => i.mainid), f._actOpen, roseAct.version, a.getBtnFuncVis(20), a._ui?.btnFest?.visible, a._ui?.btnFest?.x]);
  }));
  for (const [i, game] of games.entries()) { await game.page.screenshot({ path: `/tmp/roses/c${round}${i}.png` }); await game.page.close(); }
});
