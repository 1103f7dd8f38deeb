/*
 * Plays a tomb and then a mine through the page, and checks the costs on the server and the
 * progress on the screen. The first test sets the level and the line-up on the server and leaves
 * its windows open; the second begins by closing two of them and goes on from there.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { curiosOf } from "#server/features/curios/curioBag";
import { ADVENTURE, tellScores } from "#server/features/heroes/formations";
import { setLineUp } from "#test/kit/lineUps";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;
const TOKEN = 702011;

/** Goes through the town and the hub of the rifts. */
async function enter(place: string): Promise<void> {
  await game.drag("imgMythShop", "imgSummon");
  await game.press("imgRift", { in: place, name: "imgBg" });
}

test("the tomb opens for nothing, then for tokens, and remembers both", async () => {
  world.change(() => {
    player.wallet.set(WealthType.LEVEL, 45);
    setLineUp(player, ADVENTURE, [10413, 20613, 30313], { lev: 300, insqua: 12 });
    tellScores(player);
  });
  await enter("提上灯");
  // Both counts are taken before the first go, and the player object is read no more after the
  // reload below.
  const [tokens, curios] = [player.bag.count(TOKEN), curiosOf(player).length];
  await game.press("btn1", "btnConfirm");
  // The first single go costs no token.
  expect(player.bag.count(TOKEN)).toBe(tokens);
  await game.press("btn10", "btnConfirm");
  // Ten goes cost ten tokens. How many curios come out isn't fixed, so their number just has to
  // grow.
  expect([player.bag.count(TOKEN), curiosOf(player).length > curios]).toEqual([tokens - 10, true]);

  await game.page.reload();
  await game.press("btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame");
  await game.enter();
  await enter("提上灯");
  // The free go counts too: 1 + 10 = 11, which is past the first mark of 10. Claiming the prize
  // leaves the 11 and moves the mark to 25.
  expect((await game.see("labPro")).text).toBe("11/10");
  // the first prize of the cycle, in a window that stays
  await game.press("imgItem", 702421, "btnConfirm");
  await expect.poll(async () => (await game.see("labPro")).text).toBe("11/25");
});

test("a mine is cleared, and its dragon is asked for gems", async () => {
  await game.press("btnClose", "btnClose", { in: "矿道里闪着光", name: "imgBg" });
  await game.press("box0", "btnCha", "btnSave", "btnSkip", "btnNext");
  expect((await game.see("labLeft")).text).toBe("2");
  // The dragon has a count of its own: ten goes give 10/10, without the eleven from the tomb.
  await game.press("btnSummon", "btn10", "btnConfirm");
  expect((await game.see("labPro")).text).toBe("10/10");
  expect(game.errors).toEqual([]);
});
