import { expect, test } from "vitest";
import type { StoryField } from "#sys/Managers/story/StoryField";
import { RoadWorld } from "#test/kit/road";

const patience = 90_000;

const world = await RoadWorld.open({ beginners: true });
const game = await world.visit();

/** What is told at the moment: the step of the battle, -1 without one. */
const step = () =>
  game.page.evaluate(() => {
    const Field = globalThis.classes!(
      "gamePlay.proxys.renderImpl.sysImple.Managers.story.StoryField",
    ) as unknown as typeof StoryField;
    const { rounds, combating } = Field.getMe();
    return combating ? rounds.step : -1;
  });

test("a new player sees how a lantern gets its name, and gives it his own", async () => {
  await game.tap("btnConfirmNotice");
  await game.tap("btnEnterGame");
  // the pictures go on by themselves, and so does the battle
  for (const picture of ["img1", "img2", "img3"]) await game.see(picture);
  await expect.poll(step).toBe(1);
  // whoever has read a line goes on
  for (const end = Date.now() + patience; (await step()) >= 0; await game.page.waitForTimeout(300)) {
    expect(Date.now()).toBeLessThan(end);
    await game.page.touchscreen.tap(180, 400);
  }
  for (const picture of ["img1", "img2", "img3"]) {
    await game.see(picture);
    await game.page.touchscreen.tap(180, 400);
  }
  await game.type("inputName", "晨星");
  await game.tap("btnConfirm");
  expect(await game.enter()).toBe("s1.晨星");
  expect(game.errors).toEqual([]);
}, 180_000);
