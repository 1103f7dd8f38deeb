import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import type { LittleFairy } from "#sys/Managers/guide/LittleFairy";
import type { SysRef } from "#sys/SysRef";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open({ beginners: true });
const game = await road.visit();
game.guided = true;

/** What the guide wants at the moment: its number, and where its hand points on the page. */
const look = () =>
  game.page.evaluate(() => {
    const managers = "gamePlay.proxys.renderImpl.sysImple";
    const { guideManager } = globalThis.classes!(`${managers}.SysRef`) as unknown as typeof SysRef;
    const Fairy = globalThis.classes!(`${managers}.Managers.guide.LittleFairy`) as unknown as typeof LittleFairy;
    const { curGuide } = guideManager;
    const hand = Fairy.getMe();
    if (!curGuide?.curProg?.waitingOper) return undefined;
    const { x, y } = hand.onStage ? hand.localToGlobal({ x: 0, y: 0 }) : { x: 375, y: 600 };
    const scale = innerWidth / 750;
    return { guide: curGuide.guideID, x: x * scale, y: y * scale };
  });

test("whoever follows the hand wins his first battles and gets a stronger hero", async () => {
  await game.begin();
  const [player] = (await road.game).world.online;
  const strongest = () => Math.max(...player.heroes.all.map(({ lev }) => lev));
  const before = strongest();
  const seen = new Set<number>();
  for (
    const end = Date.now() + 260_000;
    strongest() < before + 2 && Date.now() < end;
    await game.page.waitForTimeout(700)
  ) {
    const wanted = await look();
    if (wanted) {
      seen.add(wanted.guide);
      await game.page.touchscreen.tap(wanted.x, wanted.y);
    }
  }
  expect(strongest()).toBeGreaterThanOrEqual(before + 2);
  expect([...seen]).toEqual([101, 102, 103, 104]);
  expect(player.wallet.get(WealthType.LEVEL)).toBeGreaterThan(1);
  expect(game.errors).toEqual([]);
}, 330_000);
