/*
 * Uses, renames, stores, sells and merges things from the bag, and after each test compares the
 * page's own data with the server's. The tests share one role and build on each other's stock: the
 * gift yields an iron sword that is counted again at the merging, and the tickets are split
 * between bag and warehouse. The bag is opened once before the first test, and tests that leave it
 * for another window close that one again.
 */
import { afterEach, expect, test } from "vitest";
import type { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { WealthType } from "#server/feature";
import { RoadWorld } from "#test/kit/road";

// kinds of items
const ticket = 702001;
const renameCard = 702002;
const expScroll = 703011;
const gift = 704001;
const bambooSword = 710001;
const ironSword = 711001;
const heavySword = 712001;
const starSword = 714001;
const awakenedSword = 715001;
/** The bag's tab of equipment. */
const equipment = "item1";

const world = await RoadWorld.open();
const game = await world.visit();
await game.begin();
await game.tap("btnBag");

/** Everything that the player has, as the page knows it: counts by kind, and the gold. */
const onPage = () =>
  game.page.evaluate(() => {
    const { data } = globalThis.classes!("game.acg.render.sysTools.utils.MyLogicData") as unknown as typeof MyLogicData;
    const count = (items: Iterable<{ dwBaseId: number; dwCount: number }>) => {
      const counts: Record<number, number> = {};
      // Stacks of the same kind are added up, so a stack of 3 and one of 2 count as 5.
      for (const { dwBaseId, dwCount } of items) counts[dwBaseId] = (counts[dwBaseId] ?? 0) + dwCount;
      return counts;
    };
    return { bag: count(data.bag.items.values()), vault: count(data.vault.items.values()), gold: data.wealth.gold };
  });

/** The same as the server knows it. */
async function onServer(): ReturnType<typeof onPage> {
  const [{ bag, warehouse, wallet }] = (await world.game).world.online;
  // A kind that lies in several stacks gets the same key with the same total again. A kind that
  // has run out has no key at all, so its count is undefined and not 0.
  const count = (place: typeof bag) =>
    Object.fromEntries(place.all.map(({ dwBaseID }) => [dwBaseID, place.count(dwBaseID)]));
  return { bag: count(bag), vault: count(warehouse), gold: wallet.get(WealthType.GOLD) };
}

afterEach(async () => {
  // The server is read once, and then the page is polled until it agrees. Whatever a test sets
  // going must therefore have reached the server when the test ends.
  await expect.poll(onPage).toEqual(await onServer());
});

const text = async (name: string): Promise<string> => (await game.see(name)).text;

test("a tip tells what an item is, and where there is more of it", async () => {
  await game.tap(ticket);
  expect([await text("name"), await text("labType"), await text("num")]).toEqual([
    expect.stringContaining("挑战券"),
    "道具",
    "拥有5个",
  ]);
  await game.tap("btnGetWay");
  expect(await text("textWay")).toBeTruthy();
  // beside the panel
  await game.page.touchscreen.tap(187, 640);
});

test("a gift is used, and what was in it is there", async () => {
  const before = await onServer();
  await game.tap(gift);
  await game.tap("btnUse");
  await game.tap("btnConfirm");
  const { bag, gold } = await onServer();
  // The gift is gone from the bag, so its count is undefined, and the gold is compared with what
  // was there before.
  expect([bag[gift], bag[ironSword], gold - before.gold]).toEqual([undefined, 1, 5000]);
});

test("a typed count is how many are used", async () => {
  // Read before the scrolls are used, as the expected count is this one less 5.
  const { bag } = await onServer();
  await game.tap(expScroll);
  await game.tap("inputCnt");
  await game.page.keyboard.type("5");
  await game.tap("btnUse");
  await expect.poll(async () => (await onServer()).bag[expScroll]).toBe(bag[expScroll] - 5);
  await game.tap("btnConfirm");
});

test("a name that an input method is still putting together is the role's at a tap on the button", async () => {
  await game.tap(renameCard);
  await game.tap("btnUse");
  await game.tap("inputName");
  // The composition is set through the DevTools protocol of Chromium, because typing with
  // Playwright's keyboard would commit the text at once. Here the two characters are still
  // unfinished, with the cursor after them, when the button is tapped.
  const keyboard = await game.page.context().newCDPSession(game.page);
  await keyboard.send("Input.imeSetComposition", { text: "晨曦", selectionStart: 2, selectionEnd: 2 });
  await game.tap("btnDone");
  // The role's name carries the prefix "s1." in front of what was typed.
  await expect.poll(async () => (await world.game).world.online[0].role.name).toBe("s1.晨曦");
});

test("some of a stack go into the warehouse, and one comes back", async () => {
  await game.tap(ticket);
  await game.tap("btnVault");
  await game.tap("btnRec");
  // One tap on btnRec takes one off the full stack of 5, so 4 go and 1 stays in the bag.
  expect(await text("labNum")).toBe("放入数量：4/5");
  await game.tap("btnDone");
  await expect.poll(async () => (await onServer()).vault[ticket]).toBe(4);

  await game.tap("btnVault");
  await game.tap(ticket);
  await game.tap("btnVault");
  // The way back starts at 4, and three taps bring it down to 1. With the ticket that had stayed,
  // the bag then holds 2.
  for (const press of ["btnRec", "btnRec", "btnRec", "btnDone"]) await game.tap(press);
  await expect.poll(async () => (await onServer()).bag[ticket]).toBe(2);
  await game.tap("btnClose");
});

test("equipment is sold for gold", async () => {
  const before = await onServer();
  await game.tap(equipment);
  await game.tap(heavySword);
  await game.tap("btn0");
  await game.tap("btnSell");
  await expect.poll(async () => (await onServer()).gold - before.gold).toBe(300);
  await game.tap("btnClose");
});

test("swords are merged into a better one, and awakened", async () => {
  await game.tap("imgCombine");
  await game.tap("btnCom");
  // One iron sword came out of the gift, and merging adds the second.
  await expect.poll(async () => (await onServer()).bag[ironSword]).toBe(2);

  await game.tap("btnAwake");
  await game.tap("btnCom");
  await game.tap("btnConfirm");
  const { bag } = await onServer();
  // The awakening uses up the star sword and leaves the awakened one in its place, while one
  // bamboo sword is left over from the merging.
  expect([bag[bambooSword], bag[starSword], bag[awakenedSword]]).toEqual([1, undefined, 1]);
  await game.tap("btnClose");
});

test("after a reload everything is as it was", async () => {
  // Taken from the page and not from the server, so that the page is compared with itself across
  // the reload.
  const before = await onPage();
  await game.page.reload();
  await game.tap("btnLoginAsGuest");
  await game.tap("btnConfirmNotice");
  await game.tap("btnEnterGame");
  await game.enter();
  await expect.poll(onPage).toEqual(before);
  expect(game.errors).toEqual([]);
});
