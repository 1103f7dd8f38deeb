/*
 * Plays the territories from the first upgrade to a raid. The player gets two teams, takes a cell
 * from its guard and another from a stranger, is attacked himself and gives a cell up. The page
 * shows the steps, while the holdings on the server tell who has what. On the page the cells count
 * from 0, on the server from 1: box1 is cell 2.
 */
import { expect, test } from "vitest";
import { HeroBook, type Player, seconds, WealthType } from "#server/feature";
import { strangersOf } from "#server/features/contests/strangers";
import { ADVENTURE, lineUpsOf, tellScores } from "#server/features/heroes/formations";
import { findRow, holdingAt, holdingsOf, occupy, stateOf } from "#server/features/territories/cells";
import { ownOf } from "#server/features/territories/own";
import { attack } from "#server/features/territories/raids";
import { RoadWorld } from "#test/kit/road";

const AREA = 2;
const road = await RoadWorld.open({ days: 15 });
const { world } = await road.game;
const game = await road.visit();
await game.begin();
const [player] = world.online;

/** Two strong teams: whoever holds a cell can't go for another. */
function arm(one: Player): void {
  one.wallet.set(WealthType.LEVEL, 45);
  one.wallet.set(WealthType.DOMAIN, 2100);
  const forms = HeroBook.of(world.tables).forms.filter(({ star, camp }) => star === 5 && camp < 6);
  // The map keeps one form for each sign, the last one where several share it. Twelve of them make
  // two teams of six.
  const families = [...new Map(forms.map(form => [form.sign, form])).values()].slice(0, 12);
  const heroes = families.map(({ id }) => one.heroes.add(id, { lev: 300, insqua: 10 }));
  // The first six go into the line-up at places 0 to 5; the others stay free for a second battle.
  lineUpsOf(one)[ADVENTURE].heroes = heroes.slice(0, 6).map(({ cardonlyid: id }, pos) => ({ id, pos }));
  tellScores(one);
  // The claim began an hour ago, so there is already something to collect.
  ownOf(one).claim.since = seconds() - 3600;
}

/** From a cell's window into the battle, and back to the map; the result may close by itself. */
async function fight(end: string): Promise<void> {
  await game.press("btnCha", "btnAuto", "btnSave");
  await game.endBattle();
  // If the result has closed by itself, this press fails, and that is no harm: the map seen next
  // is what counts.
  await game.press(end).catch(() => {});
  await game.see("boxFree");
}

test("a territory rises, a guard and a stranger lose their cells, and somebody comes for them", {
  timeout: 240_000,
}, async () => {
  world.change(() => arm(player));
  // Nobody holds a cell at the start, so the counts of holdings are the test's own.
  world.change(() => void Object.assign(stateOf(world), { holdings: [] }));
  await game.drag("imgPractice", "imgPalace");
  await game.drag("imgClan", "imgPractice");
  // the entrances of events hang before the middle of the fortress
  const { x, y } = await game.see("imgCrossServer");
  await game.page.touchscreen.tap(x - 40, y - 20);
  await game.see("listRifts");
  // Looks for the entry and turns the page if it isn't there within a second, three times at most.
  // If it is still missing, the press below fails.
  for (let page = 0; page < 3 && !(await game.see("攻城掠地", 1000).catch(() => undefined)); page++)
    await game.drag("listRifts", "TipsImg");
  await game.press("攻城掠地", "btnUp");
  await expect.poll(() => ownOf(player).level).toBe(2);
  await game.press("boxTreasure", "btnGetRwd");
  await expect.poll(() => player.wallet.get(WealthType.DOMAIN)).toBeGreaterThan(150);
  await game.press("btnConfirm", "btnFloor", "choose", "box0");
  await fight("btnBack");
  expect(holdingsOf(world, player.id)).toHaveLength(1);

  // somebody has been quicker
  const weakest = strangersOf(world).at(-1)!;
  world.change(() => {
    // Six defenders with hardly any life left, so that the player's second team wins.
    const defenders = [0, 1, 2, 3, 4, 5].map(pos => ({ hero: 0, pos, life: 0.01 }));
    occupy(world, findRow(world, AREA, 2)!, { holder: weakest.id, defenders });
    // Held for two hours already, which gives the raid something to carry off.
    holdingAt(world, AREA, 2)!.since -= 7200;
  });
  await game.press("box1", "btnCha", "btnAuto", "btnSave");
  // The attack meant for a free cell ends with the new holder's name on the map; the fight needs a
  // second try.
  await game.see({ in: weakest.name, name: "domainName" });
  await game.tap("box1");
  await game.see({ in: "掠夺奖励", name: "listItem" });
  await fight("btnDone");
  await expect.poll(() => holdingsOf(world, player.id)).toHaveLength(2);

  // The stranger strikes back at the player's first cell, which brings the report.
  world.change(() => attack(world, weakest, holdingAt(world, AREA, 1)!));
  await game.tap("btnReport");
  await game.see({ in: weakest.name, name: "btnClose" });
  await game.press({ in: "战 报", name: "btnClose" }, "boxTip", "btnConfirm");
  await game.see({ in: "保护中", name: "htmlProtect" });
  await game.press("box0", "btnCancel", "btnConfirm");
  // Giving up one of his two cells leaves one.
  await expect.poll(() => holdingsOf(world, player.id)).toHaveLength(1);
  expect(game.errors).toEqual([]);
});
