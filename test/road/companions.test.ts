/*
 * Strengthens heroes by way of others: the crystal, a beast, elixirs and a deputy. The first test
 * moves the time on and hands out what both of them need. The second ends by comparing id, level
 * and power of every hero on the server with those on the page, before and after a reload.
 */
import { expect, test } from "vitest";
import { inMs } from "#client/game/resource/format/times";
import { WealthType } from "#server/feature";
import { powerOf } from "#server/features/heroes/strength";
import type { SysRef } from "#sys/SysRef";
import { RoadWorld } from "#test/kit/road";

/** A great hero whom every developer has, one who can serve him, and one of the line-up who needs the crystal. */
const [lord, deputy, guest] = [40313, 40305, 20605];
/** What the beast of the water likes, and elixirs. */
const things = [206050, 702008];

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;
const heroOf = (template: number) => player.heroes.all.find(({ cardid }) => cardid === template)!;

const onServer = () => player.heroes.all.map(hero => [hero.cardonlyid, hero.lev, powerOf(player, hero)]);
/**
 * The page works with its own figures for power, so equal lists mean that both sides agree on all
 * that makes a hero strong. The order of the heroes has to be the same too.
 */
const onPage = () =>
  game.page.evaluate(() => {
    const managers = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as unknown as typeof SysRef;
    return managers.cardBagManager.Cards.map(({ OnlyID, Level, Cp }) => [OnlyID, Level, Cp]);
  });

test("the crystal lends a hero its level, and a beast is worshipped", async () => {
  // beasts come with the second week
  world.letPass(8 * inMs.day);
  world.change(() => {
    player.wallet.set(WealthType.LEVEL, 150);
    // Five of each are enough for one gift to the beast and one elixir.
    player.gain(things.map(type => ({ type, value: 5 })));
  });
  await game.tap("imgPalace");
  await game.tap("btnCrys");
  await game.tap("imgAddCard");
  await game.tap(guest);
  await game.tap("btnConfirm");
  // The level is read from the server after the crystal has taken him in, so no number has to be
  // kept up here.
  expect((await game.see({ in: "共鸣成功", name: "labCurLev" })).text).toBe(`${heroOf(guest).lev}`);
  // A tap on a bare point of the screen puts the notice away before the window under it is closed.
  await game.page.touchscreen.tap(187, 640);
  await game.tap("btnClose");

  await game.tap("btnAibo");
  await game.tap("imgTipSacredAni");
  await game.tap("btnUplev");
  await expect.poll(async () => (await game.see("labUplevProg")).text).toBe("1/10");
  await game.tap("imgTipCard");
});

test("a hero gets elixirs and a deputy, and all is so after a reload", async () => {
  await game.tap(lord);
  await game.tap("btnPellet");
  await game.tap("btnUse");
  await game.tap({ in: "服用仙丹", name: "btnClose" });
  await game.tap("_btnRot");
  await game.tap("btnFukusho");
  await game.tap("box0");
  await game.tap(deputy);
  await game.tap("btnsave");
  // The deputy is noted in his lord under the id of that one hero, not under his template, which
  // several heroes may share.
  await expect.poll(() => heroOf(lord).siscards).toEqual([{ itemid: heroOf(deputy).cardonlyid, itemcount: 0 }]);
  expect(heroOf(lord).danyao).toHaveLength(1);

  await expect.poll(onPage).toEqual(onServer());
  await game.page.reload();
  for (const button of ["btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
  await game.enter();
  // player is still the one from the first login, so the new page is held against what was true
  // before the reload.
  await expect.poll(onPage).toEqual(onServer());
  expect(game.errors).toEqual([]);
});
