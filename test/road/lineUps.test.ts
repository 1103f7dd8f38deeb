/*
 * Has a page fill the arena line-up by itself and swap its two ends by dragging, and reads each
 * outcome from the server's player instead of the screen. Polling bridges the time a save takes to
 * arrive.
 */
import { expect, test } from "vitest";
import { lineUpsOf } from "#server/features/heroes/formations";
import { RoadWorld } from "#test/kit/road";

const ARENA = 1;

const world = await RoadWorld.open();

test("a line-up is put together, dragged into order and saved", async () => {
  const game = await world.visit();
  await game.begin();
  /** Who stands where, as the server has it. */
  const saved = async () => {
    const [player] = (await world.game).world.online;
    return Object.fromEntries(lineUpsOf(player)[ARENA].heroes.map(({ pos, id }) => [pos, id]));
  };
  await game.tap("btnAibo");
  await game.tap("btnFormat");
  await game.tap({ in: "竞技场", name: "item1" });
  await game.tap("btnAuto");
  await game.tap("btnSave");
  await expect.poll(async () => Object.keys(await saved())).toHaveLength(6);
  const { 0: first, 5: last } = await saved();
  // Boxes count from 1 and positions from 0, so box1 is position 0 and box6 is position 5.
  await game.drag("box1", "box6");
  await game.tap("btnSave");
  await expect.poll(saved).toMatchObject({ 0: last, 5: first });
  expect(game.errors).toEqual([]);
});
