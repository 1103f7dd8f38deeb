import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { progress } from "#server/features/adventure/progress";
import { ADVENTURE, membersOf } from "#server/features/heroes/formations";
import type { LittleFairy } from "#sys/Managers/guide/LittleFairy";
import type { CardAniPanel } from "#sys/Managers/summon/CardAniPanel";
import type { SysRef } from "#sys/SysRef";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open({ beginners: true });
const game = await road.visit();
game.guided = true;
// frames of a small page take less time
await game.page.setViewportSize({ width: 188, height: 334 });
const { world } = await road.game;

/** What the guide wants at the moment: its number, and where its hand points on the page. A hero who appears wants a tap. */
const look = () =>
  game.page.evaluate(() => {
    const managers = "gamePlay.proxys.renderImpl.sysImple";
    const { guideManager } = globalThis.classes!(`${managers}.SysRef`) as unknown as typeof SysRef;
    const Fairy = globalThis.classes!(`${managers}.Managers.guide.LittleFairy`) as unknown as typeof LittleFairy;
    const Reveal = globalThis.classes!(`${managers}.Managers.summon.CardAniPanel`) as unknown as typeof CardAniPanel;
    const { curGuide } = guideManager;
    const hand = Fairy.getMe();
    const isAwaited = curGuide?.curProg?.waitingOper;
    if (!curGuide || !(isAwaited || Reveal.getMe().isOpen)) return undefined;
    const { x, y } = isAwaited && hand.onStage ? hand.localToGlobal({ x: 0, y: 0 }) : { x: 375, y: 600 };
    const scale = innerWidth / 750;
    return { guide: curGuide.guideID, x: x * scale, y: y * scale };
  });

/** Does what the guide wants, until something is reached; gives the guides on the way. */
async function follow(isThere: () => boolean, patience: number): Promise<number[]> {
  const seen = new Set<number>();
  let wanted: Awaited<ReturnType<typeof look>>;
  for (const end = Date.now() + patience; !isThere() && Date.now() < end; await game.page.waitForTimeout(200)) {
    const last = wanted;
    wanted = await look();
    // the hand flies there first
    if (!wanted || !last || Math.hypot(wanted.x - last.x, wanted.y - last.y) > 1) continue;
    seen.add(wanted.guide);
    await game.page.touchscreen.tap(wanted.x, wanted.y);
  }
  expect(isThere(), `led by ${[...seen]}`).toBe(true);
  return [...seen];
}

test("whoever follows the hand wins his first battles and gets stronger heroes", async () => {
  await game.beginAnew();
  const [player] = world.online;
  const isReady = () => membersOf(player, ADVENTURE).length === 6;
  expect(await follow(isReady, 480_000)).toEqual([101, 102, 103, 121, 122, 123, 104, 113]);
  // two are raised, and one was called; a hand that still points to a button may be followed twice
  expect(player.heroes.all.map(({ lev }) => lev > 1).filter(Boolean)).toHaveLength(2);
  expect([progress.of(player).stage, player.level]).toEqual([4, 3]);
}, 540_000);

test("what a level opens is shown when the player is back in the town", async () => {
  const [player] = world.online;
  for (const row of world.tables.get("mydb_exp_tbl").rows) {
    const [level, guide] = [row.number("等级"), row.number("触发引导id")];
    if (!guide) continue;
    await game.page.evaluate(() => {
      const { guideManager, funEntranceManager } = globalThis.classes!(
        "gamePlay.proxys.renderImpl.sysImple.SysRef",
      ) as unknown as typeof SysRef;
      guideManager.terminateCurGuide();
      funEntranceManager.changeUI2CombatMode();
    });
    await game.see("btnChlg");
    if (level > player.level) {
      world.change(() => player.wallet.set(WealthType.LEVEL, level));
      if (row.text("功能预告") !== "0") await game.tap("imgClose");
    }
    await game.tap("btnHome");
    await expect.poll(async () => (await look())?.guide, { timeout: 10_000 }).toBe(guide);
  }
  expect(game.errors).toEqual([]);
}, 120_000);
