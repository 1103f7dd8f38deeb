import { expect, test, vi } from "vitest";
import { inMs } from "#client/game/resource/format/times";
import { isTowerOpen } from "#client/gamePlay/rules/towers";
import { seconds, WealthType } from "#server/feature";
import { payOrder, placeOrder } from "#server/world/orders";
import type { ItemGetPanel } from "#sys/Managers/item/ItemGetPanel";
import type { SysRef } from "#sys/SysRef";
import { RoadWorld } from "#test/kit/road";

type Field = "vipGiftManager" | "rechargeFrame" | "divineManager" | "fateMainMan" | "summonManager";

/** How long the slow line takes for one way, in milliseconds. */
const WAY = 250;
/** An impatient finger taps so often, and so quickly. */
const TAPS = 10;
const PAUSE = 100;

const healer = 20605;
const offering = 206050;
const draw = 702020;
/** Whoever buys these is a VIP. */
const packs = [7, 6];

const road = await RoadWorld.open();
// here time matters, and so it doesn't fly
const game = await road.visit(() => {
  globalThis.pageSpeed = 1;
});
const pause = (ms: number): Promise<void> => new Promise(resolve => setTimeout(resolve, ms));
await game.page.routeWebSocket("**", line => {
  const server = line.connectToServer();
  line.onMessage(message => void pause(WAY).then(() => server.send(message)));
  server.onMessage(message => void pause(WAY).then(() => line.send(message)));
});
await game.page.reload();

const { world } = await road.game;

/** Taps a button as quickly as somebody does who sees no answer. */
async function hammer(wanted: Parameters<typeof game.see>[0]): Promise<void> {
  const { x, y } = await game.see(wanted);
  await pause(500);
  for (let tap = 0; tap < TAPS; tap++) {
    const rest = pause(PAUSE);
    await game.page.touchscreen.tap(x, y);
    await rest;
  }
  await pause(3 * WAY);
}

/** Taps a button with two thumbs in turn, of which each comes down before the other one is up. */
async function drum(wanted: Parameters<typeof game.see>[0]): Promise<void> {
  const { x, y } = await game.see(wanted);
  const hands = await game.page.context().newCDPSession(game.page);
  const thumbs = [0, 1].map(id => ({ id, x: x + 40 * id - 20, y }));
  const move = (type: "touchStart" | "touchEnd", ...touchPoints: typeof thumbs) =>
    hands.send("Input.dispatchTouchEvent", { type, touchPoints });
  await move("touchStart", thumbs[0]);
  for (let tap = 1; tap < TAPS; tap++) {
    await pause(PAUSE / 2);
    await move("touchStart", ...thumbs);
    await pause(PAUSE / 2);
    await move("touchEnd", thumbs[(tap + 1) % 2]);
  }
  await move("touchEnd");
  await pause(3 * WAY);
}

/** Opens or closes a screen without the way there. */
const command = (field: Field, action: "openMe" | "closeMe"): Promise<void> =>
  game.page.evaluate(
    ([field, action]) => {
      const managers = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as unknown as typeof SysRef;
      managers[field][action]();
    },
    [field, action] as const,
  );
const open = (field: Field): Promise<void> => command(field, "openMe");
const close = async (field: Field): Promise<void> => {
  await command(field, "closeMe");
  await pause(800);
};

test("a new player who hammers on the button comes into the game with one name", async () => {
  for (const button of ["btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
  await game.skipStory();
  await hammer("btnConfirm");
  await game.enter();
  expect(world.online).toHaveLength(1);
}, 120_000);

test("ten quick taps do what a person meant, also on a slow line", { timeout: 240_000 }, async () => {
  const [player] = world.online;
  const hero = () => player.heroes.all.find(({ cardid }) => cardid === healer)!;
  const ingots = () => player.wallet.get(WealthType.YB);
  const asked = vi.spyOn(world.features, "handlerOf");
  const countOf = (id: string): number => asked.mock.calls.filter(([one]) => one === id).length;
  // beasts come with the second week
  world.letPass(8 * inMs.day);
  world.change(() => {
    player.wallet.set(WealthType.LEVEL, 150);
    player.gain([offering, draw].map(type => ({ type, value: 100 })));
    for (const hero of player.heroes.all) hero.lev = Math.max(hero.lev, 100);
  });
  for (const goods of packs) payOrder(world, placeOrder(player, goods)!);
  await pause(3000);

  // what makes room for another is bought once
  const before = ingots();
  await open("vipGiftManager");
  await hammer({ in: "VIP0特惠礼包", name: "done" });
  expect(ingots()).toBe(before);
  await hammer("btnConfirm");
  expect(before - ingots()).toBe(120);
  // one of the later taps may have closed the window that shows what was bought
  await game.page.evaluate(() => {
    const { getMe } = globalThis.classes!(
      "gamePlay.proxys.renderImpl.sysImple.Managers.item.ItemGetPanel",
    ) as unknown as typeof ItemGetPanel;
    getMe().closeMe();
  });
  await close("rechargeFrame");

  // as often as the finger wants
  await game.tap("btnAibo");
  await game.tap("imgTipSacredAni");
  await hammer("btnUplev");
  expect(countOf("14.1")).toBe(TAPS);
  await drum("btnUplev");
  expect(countOf("14.1")).toBe(2 * TAPS);
  await game.tap("imgTipCard");

  // each press waits for its answer
  await game.tap(healer);
  await hammer("btnLevUp");
  expect(countOf("3.32")).toBeLessThanOrEqual(1 + (TAPS * PAUSE) / (2 * WAY));

  // the button that puts all on again takes its place
  await game.tap("btnEquip");
  await expect.poll(() => hero().worn?.length).toBe(4);
  await hammer("btnDropAll");
  expect([hero().worn, countOf("3.7")]).toEqual([[], 4]);

  await game.tap("btnComment");
  await game.type("inputWords", "有他在就不怕");
  await hammer("btnSend");
  expect(world.database.prepare("SELECT count(*) AS count FROM comments WHERE role = ?").get(player.id)).toEqual({
    count: 1,
  });
  await game.tap("btnClose");
  await game.tap("btnClose");

  // the way out of the results lies over the button
  await open("divineManager");
  await game.tap("checkCrazy");
  await hammer("btnCrazy");
  expect(countOf("3.65")).toBe(1);
  await close("fateMainMan");

  // while the first hero is still on his way, nobody pays for another
  await game.page.route(/\.(sk|webp|png|json)/, async file => {
    await pause(WAY);
    await file.continue();
  });
  await open("summonManager");
  await game.tap("item2");
  await hammer("btn1");
  expect(countOf("3.62")).toBe(1);
  await game.tapAway("labSuperName");
  await game.tap("btnConfirm");
  await close("summonManager");

  // a fight begins once
  const days = world.tables.get("mydb_zhongzutakaiqi_tbl");
  const race = [0, 1, 2, 3, 4, 5].find(one => isTowerOpen(days.find(one)!.text("开放时间"), seconds()))!;
  const fighter = world.tables
    .get("mydb_cardobj_tbl")
    .rows.find(row => row.number("阵营") === race && row.number("星级") === 5)!;
  world.change(() => player.heroes.add(fighter.number("英雄ID"), { lev: 100, insqua: 4 }));
  await game.page.evaluate(race => {
    const managers = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as unknown as typeof SysRef;
    managers.raceTower.showMe(race);
  }, race);
  await game.tap({ in: "【第1关】", name: "btnChlg" });
  await game.tap("btnAuto");
  const askedBefore = countOf("16.63");
  await hammer("btnSave");
  expect(countOf("16.63") - askedBefore).toBe(1);
  expect(game.errors).toEqual([]);
});
