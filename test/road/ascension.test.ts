/*
 * Raises three heroes in three ways, by a skill, by a layer and by a trial, and compares the
 * server with the page. Each step is tapped on the page and then awaited on the server. At the end
 * both sides are reduced to the same short form and compared twice, before and after a reload, so
 * that a page which only guessed right by itself would be found out.
 */
import { expect, test } from "vitest";
import type { SysRef } from "#sys/SysRef";
import { RoadWorld } from "#test/kit/road";

// three heroes of a new player: one can learn a skill, one has a layer before him, one the trial of his realm
const [pupil, climber, challenger] = [20409, 40313, 30313];

const world = await RoadWorld.open();
const game = await world.visit();
await game.begin();
const { world: place } = await world.game;
const [player] = place.online;

/**
 * These objects are kept for the whole test, and the server changes them in place; so heroes[2] is
 * still the challenger after his template has become another.
 */
const heroes = [pupil, climber, challenger].map(
  template => player.heroes.all.find(({ cardid }) => cardid === template)!,
);
const onServer = () => heroes.map(({ cardid, task, juexue = [] }) => [cardid, task, juexue.map(({ lev }) => lev)]);
/**
 * Gives the same triples in the same order as onServer, so the two can be compared as they are.
 * Only ids go into the page, since a function that runs there can't see the variables of the test.
 */
const onPage = () =>
  game.page.evaluate(
    ids => {
      const managers = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as unknown as typeof SysRef;
      const cards = ids.map(id => managers.cardBagManager.CardDic.get(id)!);
      return cards.map(({ CardID, Task, tskill }) => [CardID, Task, tskill.map(({ lev }) => lev)]);
    },
    heroes.map(({ cardonlyid }) => cardonlyid),
  );

test("heroes learn, break through and take their trials, and all is so after a reload", async () => {
  place.change(() => {
    // 60 of each thing are enough for all that follows.
    player.gain([702103, 702105, 706170].map(type => ({ type, value: 60 })));
    // strong enough to win
    heroes[2].lev = 2000;
    player.heroes.tell(heroes[2]);
    // the crystal is as high as the lowest of those who carry it, and bears nobody who rises above it
    for (const hero of player.heroes.all.filter(hero => hero.lev < 280 && !heroes.includes(hero))) {
      hero.lev = 280;
      player.heroes.tell(hero);
    }
  });
  await game.press("btnAibo", pupil, "btnSkill", "box0", "btnLearn");
  await expect.poll(() => onServer()[0]).toEqual([pupil, 1, [1]]);
  await game.press("box0", "btnUp");
  await expect.poll(() => onServer()[0]).toEqual([pupil, 1, [2]]);
  await game.press("box0", "btnReset", "btnSure");
  await expect.poll(() => onServer()[0]).toEqual([pupil, 1, []]);
  // He learns again after the reset, so that there is a skill to be found after the reload.
  await game.press("box0", "btnLearn");
  await game.tap("btnClose");

  await game.press(climber, "btnStar");
  await game.press({ in: "7星英雄", name: "imgIcon" }, "btnAuto", "btnSure", "btnDone");
  // Eight bits, all set, make 255: the whole layer is done at once.
  await expect.poll(() => onServer()[1]).toEqual([climber, 0b11_111_111, []]);
  await game.tap("btnClose");

  await game.press(challenger, "btnStar", "btnChlg");
  await game.press("btnFormat", "btnAuto", "btnSave");
  await game.see("boxSelfStage0");
  await game.page.evaluate(() => {
    const managers = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as unknown as typeof SysRef;
    // Ends the trial at once instead of waiting for its battle; the strength given above decides
    // it.
    managers.cardRiseMan.field.checkFinishChlg();
  });
  await game.see("listRwd");
  await game.tap("btnDone");
  await game.see("boxTask");
  // The trial turns template 30313 into 30314 and starts the tasks again from 0.
  expect(onServer()[2]).toEqual([challenger + 1, 0, []]);

  await expect.poll(onPage).toEqual(onServer());
  await game.page.reload();
  await game.press("btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame");
  await game.enter();
  await expect.poll(onPage).toEqual(onServer());
  expect(game.errors).toEqual([]);
});
