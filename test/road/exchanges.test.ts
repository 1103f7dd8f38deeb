/*
 * Trades treasures, curios and heroes for others in the tabs of several activities, and checks the
 * bag and the heroes on the server. The setup at the top gives the player what he trades away and
 * starts the activities, then reloads the page before the first test. The tests share this player
 * and run in order. Tabs are opened by a call into the client, everything inside them by taps.
 */
import { expect, test } from "vitest";
import { type Player, WealthType } from "#server/feature";
import { startActivity } from "#server/features/activities/activities";
import { addCurios, curiosOf } from "#server/features/curios/curioBag";
import type { SysRef } from "#sys/SysRef";
import { RoadWorld } from "#test/kit/road";

/**
 * Each number serves twice: alone it names the tab to open, and with 2000 added it is the activity
 * to start, so treasures are tab 46 and activity 2046.
 */
const kinds = { treasures: 46, heritage: 66, heroes: 95, curios: 97, yinYang: 62, draws: 80 } as const;
const LAUNCH = 34001;
const [SCABBARD, CONCH, LAMP] = [716104, 716205, 716706];
const [SWORD, MOON, BULL, FERRYMAN, LANCER] = [733200, 50305, 40305, 20305, 40405];
const VOUCHER = 702022;

const road = await RoadWorld.open({ beginners: true });
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const player = (): Player => world.online[0];

async function loadAnew(): Promise<void> {
  await game.page.reload();
  for (const button of ["btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
  await game.enter();
}

/** Opens a tab of the activities, or of the hub of a new hero. */
const open = (kind: number, hub = 2): Promise<void> =>
  game.page.evaluate(
    ([hub, kind]) => {
      // Hub 2 belongs to the limited activities, any other to the frame of the new hero. A call
      // with 1 and 34 thus opens tab 1 of hub 34 there.
      const { limitManager, newCardFrame } = globalThis.classes!(
        "gamePlay.proxys.renderImpl.sysImple.SysRef",
      ) as unknown as typeof SysRef;
      (hub === 2 ? limitManager : newCardFrame).openByType(hub, kind);
    },
    [hub, kind],
  );

/** The bag of a tab, beside the time that is left; the town has one too. */
const ownBag = { in: "剩余", name: "btnBag" };

world.change(() => {
  const { wallet, bag, heroes } = player();
  wallet.set(WealthType.LEVEL, 60);
  // The 6 is the level that the first test follows from the scabbard to the conch and on to the
  // lamp.
  bag.add(SCABBARD, 1, { gemstoneID: 6 });
  for (const [item, count] of [
    [LAMP, 1],
    [702241, 10],
    [702242, 2],
    [701015, 2],
    [207014, 2],
  ])
    bag.add(item, count);
  for (const hero of [MOON, BULL, FERRYMAN]) heroes.add(hero, { lev: 40 });
  addCurios(player(), SWORD);
});
for (const kind of Object.values(kinds)) startActivity(world, 2000 + kind);
startActivity(world, LAUNCH);
// whoever comes back hears no more of the new level
await loadAnew();

/**
 * Gives a pair of id and level for each of the three treasures in the bag, in the bag's order; one
 * without a level counts as 0, and other items are left out.
 */
const treasures = (): number[][] =>
  player().bag.all.flatMap(({ dwBaseID, gemstoneID = 0 }) =>
    [SCABBARD, CONCH, LAMP].includes(dwBaseID) ? [[dwBaseID, gemstoneID]] : [],
  );

test("a treasure becomes another one, which hands its level on to that of the new hero", async () => {
  await open(kinds.treasures);
  await game.press(ownBag, SCABBARD, "btnVis", "box2", CONCH, "btnVis", "btnTrans");
  // The scabbard is gone and the conch has its 6. The lamp comes first because it was already in
  // the bag when the conch arrived.
  await expect.poll(treasures).toEqual([
    [LAMP, 0],
    [CONCH, 6],
  ]);
  await game.press("btnConfirm", "btnClose");

  await open(1, 34);
  await game.press(ownBag, CONCH, "btnVis", "btnTrans", "btnConfirm", "btnClose");
  expect(treasures()).toEqual([
    [LAMP, 6],
    [CONCH, 0],
  ]);
});

test("two offers wait while the page loads anew; one is taken, the other given up", async () => {
  await open(kinds.curios);
  await game.press(ownBag, SWORD, "btnVis", "btnTrans");
  // The button shows that the offer has come; leaving the tab earlier might leave nothing to wait
  // for him.
  await game.see("btnDone");
  await open(kinds.yinYang);
  await game.press(ownBag, MOON, "btnVis", "btnTrans");
  await game.see("btnDone");

  await loadAnew();
  await open(kinds.curios);
  await game.tap("btnDone");
  await game.see("imgOpenCard");
  // Checks two things at once: a single curio is left, and it isn't the sword any more.
  expect(curiosOf(player()).map(({ baseid }) => baseid === SWORD)).toEqual([false]);
  await open(kinds.yinYang);
  await game.tap("btnCancel");
  await game.see("imgOpenCard");
  // Giving up the offer must leave him the hero he had put in.
  expect(player().heroes.all.some(({ cardid }) => cardid === MOON)).toBe(true);
});

test("heroes are given for another one, and draws open a shop", async () => {
  const count = () =>
    [BULL, FERRYMAN, LANCER].map(hero => player().heroes.all.filter(({ cardid }) => cardid === hero).length);
  const before = count();
  // Differences are compared instead of totals, so heroes he owned before don't matter. The
  // expected values mean one bull and one ferryman less, one lancer more.
  const heroes = () => count().map((now, hero) => now - before[hero]);
  await open(kinds.heroes);
  // of the trades that can be made twice, the last one is on top
  const place = { in: ">2<", name: "imgAdd" };
  for (const step of [place, { in: "舟不语", name: "labName" }, "btnSure"]) await game.tap(step);
  for (const step of [place, { in: "牛轰天", name: "labName" }, "btnSure", "btnSure"]) await game.tap(step);
  await game.tap({ in: ">2<", name: "btnBuy" });
  await game.tapAway("labSuperName");
  await game.tap("btnConfirm");
  expect(heroes()).toEqual([-1, -1, 1]);

  await open(kinds.draws);
  // Ten draws are reported on the server without being made; the open tab has to follow and show
  // 10.
  world.change(() => player().did("draw", 10, { type: 1 }));
  expect((await game.see("labCurNum")).text).toBe("10");
  for (const step of ["btnRwd", { in: "已解锁", name: "btnGet" }, "btnBuy", "btnConfirm"]) await game.tap(step);
  await expect.poll(() => player().bag.count(VOUCHER)).toBe(0);
  expect(game.errors).toEqual([]);
});
