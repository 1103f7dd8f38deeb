/*
 * Lets two phones talk to each other through one server: in the world's channel, as friends, and
 * by a letter to one who is away. What one types is looked for on the page of the other. The tests
 * go on from each other, as the chat stays open and the friendship is used where it was made.
 */
import { expect, test } from "vitest";
import { sendMail, WealthType } from "#server/feature";
import { befriend } from "#server/features/social/acquaintance";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const WORLD = "世界";
/** So long, in milliseconds, a player rests between two lines. */
const pause = 5000;
/**
 * Both come at the same time, so the order in world.online needn't be that of first and second;
 * names keeps it.
 */
const [first, second] = await Promise.all([road.visit(), road.visit()]);
const names = await Promise.all([first.begin(), second.begin()]);
const { world } = await road.game;
world.change(() => {
  for (const player of world.online) player.wallet.set(WealthType.LEVEL, 20);
});

test("two players talk on their phones", async () => {
  await first.tap("btnChat");
  await first.see({ in: WORLD, name: "btnSend" });
  await first.type("inputWords", "有人在吗");
  await second.tap("btnChat");
  await second.see({ in: "有人在吗", name: "head" });
  await second.type("inputWords", "我在呢");
  await first.see({ in: "我在呢", name: "head" });
  expect((await first.see({ in: "我在呢", name: "name" })).text).toBe(names[1]);
});

test("one finds the other among his friends, and writes to him alone", async () => {
  // Which of them is which doesn't matter here, since only these two are online.
  const [one, other] = world.online;
  world.change(() => befriend(one, other));
  await first.tap({ in: WORLD, name: "item3" });
  await first.tap("btnFriend");
  await first.tap("btnPM");
  // nobody writes twice in a moment
  await first.page.waitForTimeout(pause);
  await first.type("inputWords", "只告诉你");
  await first.see({ in: "只告诉你", name: "head" });
  await second.tap({ in: WORLD, name: "item3" });
  await second.see({ in: "只告诉你", name: "head" });
});

test("a letter comes while he is away", async () => {
  // Found by name, and the id kept, because he is about to leave the list of those online.
  const { id } = world.online.find(({ role }) => role.name === names[1])!;
  await second.page.goto("about:blank");
  // The server notices a closed line a little later; a letter sent before that would reach
  // somebody who is still there.
  await expect.poll(() => world.online.length).toBe(1);
  world.change(() => sendMail(world.player(id)!, { title: "远方来信", text: "想你", things: [] }));
  // Going back loads the game again, so he has to log in, and finds the letter as somebody who
  // returns.
  await second.page.goBack();
  await second.tap("btnLoginAsGuest");
  await second.tap("btnConfirmNotice");
  await second.tap("btnEnterGame");
  await second.enter();
  await second.tap("btnMail");
  await second.tap({ in: "远方来信", name: "imgMail" });
  await second.see({ in: "想你", name: "btnGet" });
  // Errors are gathered over all three tests, on both phones.
  expect([first.errors, second.errors]).toEqual([[], []]);
});
