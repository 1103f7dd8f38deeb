/*
 * Plays a hero's star growth through the screens against a test server. The helpers follow a
 * player's path: enlist gives a hero, openStars shows his star tab, and choose fills a cost
 * through the picker. The tests then compare labels, dots, sent requests and item counts with what
 * the hero has become. They cover the plain step, locked heroes, star tasks and the picker's
 * closing.
 */
import { expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { heroFeatures, raiseCrystal } from "#test/kit/heroes";
import { ask, know, pass, screenOf, standIn, startScreens, takeRequests, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../../combat/CombatChlgManager";
import { GetWayTip } from "../../tips/GetWayTip";
import { CardPanel } from "../CardPanel";
import { CardStarBag } from "../CardStarBag";
import "../cardBase/CardBagManager";
import { CardOper } from "../cardBase/CardOper";
import { CardTool } from "../cardBase/CardTool";
import "../format/CardFormatManager";
import { StarTaskPanel } from "../StarTaskPanel";
import { UpStarSucPanel } from "../UpStarSucPanel";

const STARS = 1;
// 焦大釜 with five stars, and what his next stars take besides heroes
const cook = 10305;
const sand = 702102;
const seals = [702111, 702113];
const anyCard = 706150;

startScreens();
know(CardPanel, StarTaskPanel);
const server = joinWorld(...heroFeatures);
raiseCrystal(server.player);
standIn({
  funcopenManager: { sysAvailable: () => true },
  levCrystalManager: { crystalLev: 400, isAdded: () => false },
});
const message = vi.spyOn(SendMsgTools, "message");

/** Gives the player a hero, and tells his own id. */
function enlist(template: number, more: { lev?: number; task?: number } = {}): number {
  // The id is set inside the callback, so change has to run it before it returns.
  let id = 0;
  server.change(({ heroes }) => {
    id = heroes.add(template, { insqua: 6, ...more }).cardonlyid;
  });
  return id;
}

/** Shows how a hero gets his next star. */
function openStars(heroId: number) {
  CardPanel.getMe().openCardTabs(heroId, STARS);
  return screenOf(CardPanel.getMe());
}

/** Lets the picker choose for a cost. */
function choose(cell: Parameters<typeof tap>[0]): void {
  // The picker's screen is read only after this tap, which opens it. The automatic choice has to
  // come before the confirmation, and time passes before the caller looks at the result.
  tap(cell);
  const { btnAuto, btnSure } = screenOf(CardStarBag.getMe());
  tap(btnAuto, btnSure);
  pass(1000);
}

const countOf = (item: number): number => world.data.bag.getItemCountByBaseId(item);

test("a hero gets his next star for heroes, cards and sand, and keeps it", () => {
  // Two rows above the five-star one: he has seven stars here and eight at the end.
  const hero = enlist(cook + 2, { lev: 100 });
  const [copy, first, second] = [enlist(cook, { lev: 20 }), enlist(10505), enlist(10605)];
  // The sand is one short of the 80 needed, so that the first try has to fail.
  server.give(`706161_1|${sand}_79`);
  const ui = openStars(hero);
  const texts = [ui.labLev1, ui.labLev2, ui.labTipSkill, ui.labAttrUp, ui.labStarCost].map(({ text }) => text);
  expect(texts).toEqual(["160", "180", "锅在人在", "13%/13%/13%", "79/80"]);
  const costs = () => ui.listCardStar.array.map(cost => (cost as { curCount: number }).curCount);
  // The first cost is already filled when the screen opens; the other two wait for the picker.
  expect([costs(), ui.btnUpStar.disabled, ui.imgTipStar.visible]).toEqual([[1, 0, 0], true, false]);
  for (const cell of ui.listCardStar.cells.slice(1)) choose(cell);
  // The chosen 1 + 1 + 2 are the three heroes and the one 706161, which are all gone at the end.
  // The button opens up although sand is still short.
  expect([costs(), ui.btnUpStar.disabled]).toEqual([[1, 1, 2], false]);

  // Drops earlier requests, so that the next call returns only what this tap sends. A lack of sand
  // has to open GetWayTip and send nothing.
  takeRequests();
  tap(ui.btnUpStar);
  expect([GetWayTip.getMe().isOpen, takeRequests()]).toEqual([true, []]);
  GetWayTip.getMe().closeMe();
  server.give(`${sand}_1`);
  pass(1000);
  // The missing sand lights the dot, and the choice made before it came still stands.
  expect([ui.imgTipStar.visible, costs()]).toEqual([true, [1, 1, 2]]);
  tap(ui.btnUpStar);

  const success = screenOf(UpStarSucPanel.getMe());
  expect([success.labLev1.text, success.labLev2.text, success.labSkillLev2.text]).toEqual(["160", "180", "2"]);
  tap(success);
  const look = () => [
    CardTool.getCard(hero)?.Star,
    [copy, first, second].map(id => CardTool.getCard(id)?.disposed ?? true),
  ];
  expect([look(), countOf(sand), countOf(706161)]).toEqual([[8, [true, true, true]], 0, 0]);
  const power = CardTool.getCard(hero)!.Cp;
  // Stars, used-up heroes and power must still be the same after the server is asked once more.
  server.ask("2.5");
  pass(1000);
  expect([look(), CardTool.getCard(hero)!.Cp]).toEqual([[8, [true, true, true]], power]);
  CardPanel.getMe().closeMe();
});

test("heroes who can't be used up light no dot", () => {
  const hero = enlist(cook + 2, { lev: 100 });
  enlist(cook);
  const first = enlist(10505);
  enlist(10605);
  server.give(`706161_1|${sand}_80`);
  expect(openStars(hero).imgTipStar.visible).toBe(true);
  CardPanel.getMe().closeMe();
  // The step takes all three heroes, so locking one of them leaves it short. The screen is closed
  // before and opened again after.
  ask("3.122", { opttype: CardOper.LOCK, param1: first });
  expect(openStars(hero).imgTipStar.visible).toBe(false);
  CardPanel.getMe().closeMe();
});

test("star tasks are done one by one, and the last one raises the hero", () => {
  // Each bit of task stands for a finished one: 0b11 has tasks 0 and 1 done, so only the dots of 2
  // and 3 may light.
  const hero = enlist(cook + 4, { lev: 100, task: 0b11 });
  server.give(`${anyCard}_3|${sand}_100|${seals[0]}_6|${seals[1]}_4`);
  const ui = openStars(hero);
  const dots = () => [ui.imgTipTask0, ui.imgTipTask1, ui.imgTipTask2, ui.imgTipTask3].map(({ visible }) => visible);
  expect([ui.boxTask.visible, dots()]).toEqual([true, [false, false, true, true]]);

  tap(ui.box2);
  const task = screenOf(StarTaskPanel.getMe());
  // Titles count from one, so box2 opens "任务3". Its button stays disabled until the cost is
  // chosen.
  expect([task.labTitle.text, task.labLev1.text, task.btnSure.disabled]).toEqual(["任务3", "5", true]);
  choose(task.listCost.cells[0]);
  tap(task.btnSure);
  pass(1000);
  // Finishing task 2 sets the third bit, 0b11 to 0b111, and leaves the star alone.
  expect([CardTool.getCard(hero)!.Task, task.btnSure.label, task.btnSure.disabled]).toEqual([0b111, "已完成", true]);
  expect([countOf(sand), countOf(anyCard), dots()]).toEqual([0, 0, [false, false, false, true]]);

  StarTaskPanel.getMe().closeMe();
  tap(ui.box3);
  pass(1000);
  choose(task.listCost.cells[0]);
  tap(task.btnSure);
  pass(1000);
  // The fourth task completes the set: the hero goes to 10 stars, the task panel closes and the
  // success panel opens.
  expect([CardTool.getCard(hero)!.Star, StarTaskPanel.getMe().isOpen, UpStarSucPanel.getMe().isOpen]).toEqual([
    10,
    false,
    true,
  ]);
  UpStarSucPanel.getMe().closeMe();
  CardPanel.getMe().closeMe();
});

test("a task that takes only an item of its own needs no choice", () => {
  const hero = enlist(cook + 8, { lev: 200 });
  const spirit = 702103;
  // Nine are one too few and bring only the message; the tenth lets the task through, and all ten
  // are spent. The picker is never used.
  server.give(`${spirit}_9`);
  const ui = openStars(hero);
  tap(ui.box0);
  const task = screenOf(StarTaskPanel.getMe());
  tap(task.btnSure);
  expect(message).toHaveBeenLastCalledWith("升星条件不足");
  server.give(`${spirit}_1`);
  pass(1000);
  tap(task.btnSure);
  pass(1000);
  expect([CardTool.getCard(hero)!.Task, countOf(spirit)]).toEqual([1, 0]);
});

test("the picker goes with the hero for whom it was opened", () => {
  // The test before doesn't close the hero's screen itself, and this one needs it freshly opened
  // for its own hero.
  CardPanel.getMe().closeMe();
  const hero = enlist(cook, { lev: 20 });
  // A second copy gives the click on the cost something to choose from.
  enlist(cook);
  tap(openStars(hero).listCardStar.cells[0]);
  pass(1000);
  expect(CardStarBag.getMe().isOpen).toBe(true);
  CardPanel.getMe().closeMe();
  expect(CardStarBag.getMe().isOpen).toBe(false);
});
