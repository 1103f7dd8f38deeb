import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { progress } from "#server/features/adventure/progress";
import { ADVENTURE, membersOf } from "#server/features/heroes/formations";
import { setChance } from "#server/world/chance";
import type { SysRef } from "#sys/SysRef";
import { RoadWorld } from "#test/kit/road";
import { look, type Target } from "#test/pace/sight";

const road = await RoadWorld.open({ beginners: true });
const game = await road.visit();
game.guided = true;
// frames of a small page take less time
await game.page.setViewportSize({ width: 188, height: 334 });
const { world } = await road.game;

/** What somebody presses where no hand points: the first of these that he sees, or his quest. */
const obvious = ["btnConfirm", "btnChlg", "btnClose"];
/** So often he looks whether a hand comes. */
const calm = 12;

/** Does what the guides want, until he has followed the last one; gives those on the way. */
async function follow(last: number, patience: number): Promise<number[]> {
  const seen: number[] = [];
  let before: Target | undefined;
  let looks = 0;
  for (const end = Date.now() + patience; !seen.includes(last); await game.page.waitForTimeout(200)) {
    expect(Date.now(), `led by ${seen}`).toBeLessThan(end);
    const { hand, buttons = [], quest, fights } = (await look(game.page)) ?? {};
    // the hand flies there first
    const isStill = hand && before && Math.hypot(hand.x - before.x, hand.y - before.y) < 1;
    before = hand;
    looks = hand || fights ? 0 : looks + 1;
    if (hand ? !isStill : looks < calm) continue;
    looks = 0;
    const button = obvious.map(name => buttons.findLast(one => one.name === name)).find(one => one);
    // a hero who appears goes wherever he is tapped
    const { x, y } = hand ?? button ?? quest ?? { x: 94, y: 150 };
    await game.page.touchscreen.tap(x, y);
    const guide = hand && guideOf(hand);
    if (guide && !seen.includes(guide)) seen.push(guide);
  }
  return seen;
}

const guideOf = ({ name }: Target): number => Number(name.split(" ")[1]);

test("whoever follows the hand, and else his quest, wins his first battles and gets stronger heroes", async () => {
  // battles go the same way each time
  setChance(() => 0.5);
  await game.beginAnew();
  expect(await follow(113, 480_000)).toEqual([101, 102, 103, 121, 122, 104, 113]);
  const [player] = world.online;
  // two are raised, and one was called, who has a place now
  expect(player.heroes.all.map(({ lev }) => lev > 1).filter(Boolean)).toHaveLength(2);
  expect([player.heroes.all.length, progress.of(player).stage, player.level]).toEqual([6, 4, 3]);
  await game.press("btnAuto", "btnSave");
  await expect.poll(() => membersOf(player, ADVENTURE).length).toBe(6);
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
    await expect.poll(async () => (await look(game.page))?.hand?.name).toBe(`guide ${guide}`);
  }
  expect(game.errors).toEqual([]);
}, 120_000);
