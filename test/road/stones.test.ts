/*
 * Takes stones through the forge and then follows a single one on a hero: put on, broken through,
 * grown, upgraded and given another skill. The bag is emptied and filled with known stones first,
 * so that the counts are exact. Each step waits for the server's state, because the next works on
 * the stone it leaves behind.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { addStones, kept, makeStone, removeStones, wornBy } from "#server/features/stones/stones";
import { setChance } from "#server/world/chance";
import { RoadWorld } from "#test/kit/road";

/** What the forge takes, three that break through together and what comes of them, and fodder. */
const [green, red, broken, core] = [800001, 800005, 800006, 800022];
/** The skills by which the player tells his red stones apart. */
const skills = { 裂石: 109313, 春回: 109315, 惊雷: 109316 };

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;
const inBag = (kind: number) => kept.of(player).bag.filter(({ baseid }) => baseid === kind).length;
/**
 * The first stone worn by any hero, or undefined as long as nobody wears one.
 */
const worn = () => player.heroes.all.flatMap(wornBy)[0];

test("stones are lost in the forge; a hero's one breaks through, grows, rises and learns something else", async () => {
  world.change(() => {
    player.wallet.set(WealthType.LEVEL, 60);
    removeStones(player, kept.of(player).bag);
    // Three stones of the same kind with different skills, as the lists on the page can be told
    // apart by skill alone.
    const reds = Object.values(skills).map(type => makeStone(player, red, [{ type, value: 1 }]));
    addStones(player, [
      ...reds,
      ...[...Array(4).fill(green), ...Array(8).fill(core)].map(kind => makeStone(player, kind)),
    ]);
  });
  await game.drag("imgPalace", "imgPractice");
  await game.tap("imgCombine");
  await game.tap("btnRune");
  await game.tap("btnDecrease");
  await game.tap("btnAuto");
  // A chance this high makes the forge fail: the four green stones are gone and 20 points of score
  // remain.
  setChance(() => 0.99);
  await game.tap("btnFruitCom");
  await expect.poll(() => [inBag(green), player.wallet.get(WealthType.RUNE_SCORE)]).toEqual([0, 20]);
  // Ends the fixed chance before the next steps.
  setChance();
  await game.tap("btnClose");

  await game.tap("btnAibo");
  // The hero with the highest level; toSorted works on a copy and leaves the player's own list as
  // it is.
  await game.tap(player.heroes.all.toSorted((a, b) => b.lev - a.lev)[0].cardid);
  await game.tap("boxEquip4");
  await game.tap({ in: "[裂石]", name: "btnOper" });
  await expect.poll(() => worn()?.baseid).toBe(red);

  await game.tap("boxEquip4");
  await game.tap("btnCom");
  await game.tap("imgItem1");
  for (const skill of ["[春回]", "[惊雷]"]) await game.tap({ in: skill, name: "state" });
  await game.tap("btnSure");
  await game.tap("btnBreak");
  // One red stone was worn and two lay in the bag: together they become the broken kind, and no
  // red one is left.
  await expect.poll(() => [worn().baseid, inBag(red)]).toEqual([broken, 0]);

  await game.tap("boxEquip4");
  await game.tap("btnCom");
  await game.tap("btnAuto");
  await game.tap("btnInten");
  await expect.poll(() => worn().lev).toBeGreaterThan(9);
  await game.tap("item1");
  await game.tap("btnUpgrade");
  // The upgraded kind has the next number: 800006 becomes 800007.
  await expect.poll(() => worn().baseid).toBe(broken + 1);
  await game.tap("btnClose");

  await game.tap("boxEquip4");
  await game.tap("btnRoll");
  await game.tap("btnRoll");
  // chance may bring the same skill again
  await expect.poll(() => worn().dattrs[1]?.skills.length).toBeGreaterThan(0);
  // The first entry is in force, the second holds what was rolled. Saving must bring over the
  // rolled skills and leave the attributes alone.
  const [{ attrs }, rolled] = worn().dattrs;
  await game.tap("btnSave");
  await expect.poll(() => worn().dattrs[0].skills).toEqual(rolled.skills);
  expect(worn().dattrs[0].attrs).toEqual(attrs);
  expect(game.errors).toEqual([]);
});
