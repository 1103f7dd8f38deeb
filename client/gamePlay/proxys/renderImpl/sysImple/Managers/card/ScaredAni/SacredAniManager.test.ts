/*
 * Plays the beast screen by taps against a joined test world and compares labels, bag and heroes'
 * power with what the server holds. Some tests feed answers by hand to fix the state or the moment
 * at which they arrive; others let the server answer the taps. Time moves on through pass, which
 * gives answers and delayed redraws their turn before anything is compared.
 */
import { beforeEach, expect, test } from "vitest";
import type { Container } from "#engine/Container";
import { type Hero, WealthType } from "#server/feature";
import { developers } from "#server/features/developers";
import { powerOf } from "#server/features/heroes/strength";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { companionFeatures, heroFeatures } from "#test/kit/heroes";
import { answer, ask, day, hold, open, pass, screenOf, standIn, startScreens, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { CardStarBag } from "../CardStarBag";
import { CardTool } from "../cardBase/CardTool";
import "../cardBase/CardBagManager";
import "../cardBase/CardFrameManager";
import "../format/CardFormatManager";
import { partsOf } from "../../Others/ListCell";
import { GetWayTip } from "../../tips/GetWayTip";
import { type Offering, SAChaosTip } from "./SAChaosTip";
import { SAGradePanel } from "./SAGradePanel";
import "./SacredAniManager";

/**
 * The first two are offerings for worship; the third is the item that a rise costs.
 */
const [fish, pepper, sand] = [206050, 206051, 702102];

startScreens();
// Both gates must be open: without the first no red dot lights up, and the second decides whether
// the page may open.
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
const server = joinWorld(role, developers, ...heroFeatures, ...companionFeatures);
const beasts = SysRef.sacredAniManager;

// the beasts come with the seventh day
pass(9 * day);

let hero: Hero;

beforeEach(() => {
  // Leaves exactly one hero, so the tests can count heroes afterwards, and enough gold that the
  // offerings are what runs out.
  server.change(({ heroes, wallet }) => {
    heroes.remove(heroes.all);
    wallet.set(WealthType.LEVEL, 70);
    wallet.set(WealthType.GOLD, 10_000_000);
    hero = heroes.add(20305, { lev: 50 });
  });
});

/** Both sides reckon his strength. */
const powers = () => [CardTool.getCard(hero.cardonlyid)!.Cp, powerOf(server.player, hero)];
/** Opens the page of a camp's beast: how it is worshipped, or how it rises. */
function openPage(camp: number, tab: number) {
  // The camp is given as the place of its tab, not as its id: the tab at place 0 shows camp 1, as
  // the answers below rely on.
  const ui = open(beasts);
  tap(ui.tabBelong.items[camp]);
  tap(ui.tabSASys.items[tab]);
  return ui;
}
const grow = (level: number) => ask("9.9", { nIndex: 124, szinput: `${level}` });

test("a beast that the server leaves out is at its beginning", () => {
  // The empty answer clears the map, and the page must still show level 0 with 0/10. One fish is
  // enough for the dot.
  answer("14.2", {});
  server.give(`${fish}_1`);
  const ui = openPage(0, 0);
  expect([ui.labName.text, ui.labUplevProg.text, ui.imgTipUplev1.visible]).toEqual(["沧尾:", "0/10", true]);
});

test("what an answer leaves out has not changed", () => {
  answer("14.2", { infos: [{ camptype: 1, curlevel: 11, curexp: 8, currank: 2 }] });
  const ui = openPage(0, 0);
  // Code 6 tells level and progress, code 7 tells the rank. After the rank answer the level 11 and
  // the 9/10 must still stand, though it carries neither.
  const grown = (code: number, more: object) => {
    answer("2.6", { maincmd: 14, subcmd: 1, code, parm2: 1, ...more });
    pass(100);
    return [ui.labLev.text, ui.labUplevProg.text, beasts.curGrade];
  };
  expect(grown(6, { parm3: 11, parm4: 9 })).toEqual(["11", "9/10", 2]);
  expect(grown(7, { parm5: 3 })).toEqual(["11", "9/10", 3]);
});

test("a beast is worshipped for its camp, level after level", () => {
  const ui = openPage(0, 0);
  expect(ui.labName.text).toBe("沧尾:");
  expect([powers()[0], ui.imgTipUplev1.visible]).toEqual([powers()[1], false]);
  const [before] = powers();
  server.give(`${fish}_30`);
  pass(100);
  expect(ui.imgTipUplev1.visible).toBe(true);
  tap(ui.btnUplev);
  pass(100);
  // Client and server must agree, which fails if the client keeps the power it reckoned before the
  // worship.
  const [own, told] = powers();
  expect([ui.labUplevProg.text, own]).toEqual(["1/10", told]);
  expect(own).toBeGreaterThan(before);
  // Nine more after the first make ten, which fills the bar: level 1 begins at 0/10.
  for (let i = 1; i < 10; i++) tap(ui.btnUplev);
  pass(100);
  expect([ui.labLev.text, ui.labUplevProg.text]).toEqual(["1", "0/10"]);
  // a finger that stays goes on until nothing is left
  hold(ui.btnUplev, 1000);
  expect(Number.parseInt(ui.labUplevProg.text, 10)).toBeGreaterThan(2);
  // Long enough to use up the remaining fish; the next try then opens the tip that tells where to
  // get more.
  hold(ui.btnUplev, 10_000);
  expect([server.player.bag.count(fish), GetWayTip.getMe().isOpen]).toEqual([0, true]);
});

test("it rises for heroes of its camp", () => {
  grow(5);
  server.give(`${sand}_20`);
  // Three more make four heroes. The rise takes two, so two are left at the end.
  server.change(({ heroes }) => heroes.all.length === 1 && [20104, 20204, 10104].map(template => heroes.add(template)));
  const ui = openPage(0, 1);
  expect([ui.btnUpgrade.label, ui.labUpgradeReqCardNum.text]).toEqual(["进 阶", "0/2"]);
  const [before] = powers();
  const choose = () => {
    tap(ui.labSelectCard);
    const picker = screenOf(CardStarBag.getMe());
    tap(picker.btnAuto);
    tap(picker.btnSure);
    pass(500);
    return ui.labUpgradeReqCardNum.text;
  };
  expect(choose()).toBe("2/2");
  // whoever leaves the page chooses anew
  beasts.closeMe();
  pass(500);
  open(beasts);
  // Closing the page drops the choice, so the same heroes have to be chosen a second time.
  expect(ui.labUpgradeReqCardNum.text).toBe("0/2");
  expect(choose()).toBe("2/2");
  tap(ui.btnUpgrade);
  pass(500);
  const [own, told] = powers();
  // The choice is empty again, and the next rank asks for one hero instead of two.
  expect([ui.labUpgradeReqCardNum.text, server.player.heroes.all.length, own]).toEqual(["0/1", 2, told]);
  expect(own).toBeGreaterThan(before);
  tap(ui.btnPrevGrade);
  const ranks = screenOf(SAGradePanel.getMe()).listGrade;
  expect(ranks.array).toHaveLength(5);
  SAGradePanel.getMe().closeMe();
  pass(500);
});

test("on a slow line what was chosen for another one stays", () => {
  // Both beasts could rise. The page stands on the second tab while the answer for camp 1 comes
  // in; the 2/2 chosen here would fall to 0/2 if that answer reset the choice.
  const infos = [0, 1].map(camptype => ({ camptype, curlevel: 5, curexp: 0, currank: 0 }));
  server.give(`${sand}_20`);
  server.change(({ heroes }) => [20104, 20204, 10104, 10204].map(template => heroes.add(template)));
  answer("14.2", { infos });
  const ui = openPage(1, 1);
  tap(ui.labSelectCard);
  const picker = screenOf(CardStarBag.getMe());
  tap(picker.btnAuto, picker.btnSure);
  // the first one rises only now
  answer("2.6", { maincmd: 14, subcmd: 1, code: 7, parm2: 1, parm5: 1 });
  pass(500);
  expect([ui.labName.text, ui.labUpgradeReqCardNum.text]).toEqual(["赤羽:", "2/2"]);
});

test("the beast of chaos gets what the player chooses", () => {
  const ui = openPage(6, 0);
  expect(ui.labName.text).toBe("饕团:");
  server.give(`${pepper}_1`);
  tap(ui.labSwitch);
  const { listItem } = screenOf(SAChaosTip.getMe());
  expect(listItem.array).toHaveLength(6);
  // Looked up by item, so the test doesn't depend on the order of the offerings.
  const place = (listItem.array as Offering[]).findIndex(({ item }) => item === pepper);
  tap(partsOf<{ checkTips: Container }>(listItem.cells[place]).checkTips);
  pass(500);
  tap(ui.btnUplev);
  pass(100);
  // The pepper is gone, so the worship used the chosen item and not the one set at first.
  expect([ui.labUplevProg.text, server.player.bag.count(pepper)]).toEqual(["1/10", 0]);
});
