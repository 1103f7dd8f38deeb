/*
 * Plays the line-up editor through its screen: taps, drags and long presses go in, and places,
 * texts, callbacks and requests are checked. The tests share one server world and one editor, so
 * the set-up before each of them closes the editor, empties the line-ups and refills `ids`. A hero
 * is named by his index in `ids`, both in what openLineUp returns and in the expected places.
 * Requests are taken out when they are read, so each check sees only what came since the last one.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import { arrays } from "#server/features/heroes/formations";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { answer, drag, hold, know, pass, screenOf, standIn, startScreens, takeRequests, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { MessageBox } from "../../messageBox/MessageBox";
import { partsOf } from "../../Others/ListCell";
import { CardPanel } from "../CardPanel";
import "../cardBase/CardBagManager";
import "../ZhenFaManager";
import { CardTool } from "../cardBase/CardTool";
import { CardCamp } from "../type/CardCamp";
import "./CardFormatManager";
import { MultiFmtSumPanel } from "./MultiFmtSumPanel";
import type { CardFormatBox } from "./runtime/CardFormatBox";
import type { FormatNumBox } from "./runtime/FormatNumBox";

// forms of five stars and different families, the last of the first one's
const forms = [10305, 10405, 20105, 50405, 60405, 20205, 40505, 10306];
/**
 * The numbers are line-up types and also positions in the server's `teams` and `scores`. DEFENCE
 * is the first of three teams that are edited together, so its teams are 4, 5 and 6.
 */
const [HUNT, ARENA, CHAPION, DEFENCE] = [0, 1, 2, 4];

startScreens();
know(CardPanel);
const server = joinWorld(...heroFeatures);
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
const message = vi.spyOn(SendMsgTools, "message");
const lineUps = SysRef.cardFormatManager;
let ids: number[] = [];

beforeEach(() => {
  // Closing comes first, so that the emptied line-ups and the new heroes meet no open editor with
  // choices of the test before.
  lineUps.closeMe();
  answer("7.1", { teams: [] });
  server.change(({ heroes }) => {
    heroes.remove(heroes.all);
    // The levels fall from 100 to 93, and `ids` keeps the order of `forms`: hero 0 is 10305, and
    // hero 7 is 10306 of the same family.
    ids = forms.map((form, index) => heroes.add(form, { lev: 100 - index }).cardonlyid);
  });
  pass(100);
  // Cleared last, after the time has passed, so that nothing the set-up caused is counted in a
  // test.
  message.mockClear();
  takeRequests();
});

function openLineUp(type?: number, saved?: () => void, isChlg?: boolean) {
  lineUps.openID(type, saved, undefined, isChlg);
  const ui = screenOf(lineUps);
  // The editor is shared, so the list could still stand where the test before had scrolled it.
  ui.listCard.scrollTo(0);
  const boxes: FormatNumBox[] = [ui.box1, ui.box2, ui.box3, ui.box4, ui.box5, ui.box6];
  // An empty place reads as -1: its id counts as 0, which isn't in `ids`.
  return {
    ui,
    boxes,
    /** The heroes on the places, by the order in which they came to the player. */
    heroes: () => boxes.map(({ dataSource }) => ids.indexOf(dataSource?.cardonlyid ?? 0)),
    // Searched anew at each call, so it holds however the list is sorted. The hero must have a
    // cell at that moment; the `!` only quiets the type check.
    cellOf: (hero: number) =>
      (ui.listCard.cells as CardFormatBox[]).find(({ dataSource }) => dataSource?.OnlyID === ids[hero])!,
  };
}
/** What a finger touches of who stands on a place. */
const bodyOf = (box: FormatNumBox): Container =>
  partsOf<{ boxDragProxy: Container }>(box.getChildByName("model")!).boxDragProxy;
/**
 * Takes all waiting requests and drops those with another command, so two commands can't be
 * checked by two calls in a row.
 */
const sent = (id: string) => takeRequests().filter(([command]) => command === id);

test("a tap puts a hero on the first free place, and another one takes him away", () => {
  const { boxes, heroes, cellOf, ui } = openLineUp();
  tap(cellOf(0), cellOf(1));
  expect(heroes()).toEqual([0, 1, -1, -1, -1, -1]);
  // Hero 7 is of hero 0's family: while one stands in the line-up, the other's cell is grey and a
  // tap only brings the message.
  const same = cellOf(7);
  tap(same);
  expect([same.gray, message.mock.lastCall?.[0]]).toEqual([true, "已有同名英雄出阵"]);
  tap(cellOf(0));
  // Hero 0 left by a second tap on his cell, hero 1 leaves by a tap on his body. He is still on
  // place 1, since nobody moves up when a place gets free.
  tap(bodyOf(boxes[1]));
  expect(heroes()).toEqual([-1, -1, -1, -1, -1, -1]);
  expect(same.gray).toBe(false);

  tap(...[1, 2, 3, 4, 5, 6].map(cellOf));
  // None of the six is of hero 0's family, so it is the lack of a free place that keeps him out.
  tap(cellOf(0));
  expect([heroes(), message.mock.lastCall?.[0]]).toEqual([[1, 2, 3, 4, 5, 6], "上阵英雄已满"]);
  const power = ids.slice(1, 7).reduce((sum, id) => sum + CardTool.getCard(id)!.Cp, 0);
  expect(ui.labCP.text).toBe(String(power));
});

test("a hero is dragged to another place, and who stands there goes to his", () => {
  const { boxes, heroes, cellOf } = openLineUp();
  tap(cellOf(0), cellOf(1));
  drag(bodyOf(boxes[0]), bodyOf(boxes[1]));
  expect(heroes()).toEqual([1, 0, -1, -1, -1, -1]);
  // Nobody stands on place 5, so the box itself is the goal instead of a body.
  drag(bodyOf(boxes[0]), boxes[5]);
  expect(heroes()).toEqual([-1, 0, -1, -1, -1, 1]);
  // Both ways end on no other place, and the hero goes back to his own. They are too long for a
  // tap, which would take him out as the roll of 5 and 3 does below.
  for (const nowhere of [
    { x: 20, y: 0 },
    { x: 0, y: 250 },
  ])
    drag(bodyOf(boxes[5]), nowhere);
  expect(heroes()).toEqual([-1, 0, -1, -1, -1, 1]);
  expect(boxes.map(({ zOrder }) => zOrder)).toEqual([0, 3, 0, 0, 0, 2]);
  // a finger that taps rolls a little
  drag(bodyOf(boxes[5]), { x: 5, y: 3 });
  expect(heroes()).toEqual([-1, 0, -1, -1, -1, -1]);
});

test("a long press shows a hero, and a finger that scrolls chooses nobody", () => {
  // With 28 heroes the list is long enough to scroll.
  server.change(({ heroes: all }) => Array.from({ length: 20 }, () => all.add(forms[0])));
  const { ui, heroes, cellOf } = openLineUp();
  drag(cellOf(1), { x: 0, y: -60 });
  pass(2000);
  ui.listCard.scrollTo(0);
  hold(cellOf(0), 1100);
  // The -1 covers two things: neither the scrolling finger on hero 1 nor the long press on hero 0
  // put anybody on the first free place. A press of 1100 opens the hero's panel, while one of 900
  // still counts as a tap.
  expect([heroes()[0], CardPanel.getMe().card?.OnlyID]).toEqual([-1, ids[0]]);
  CardPanel.getMe().closeMe();
  pass(1000);
  hold(cellOf(0), 900);
  expect(heroes()[0]).toBe(0);
});

test("a contest without a line-up begins with the one that would fight", () => {
  // Only HUNT is stored, with heroes 0 and 3 on the places of the same numbers. CHAPION has
  // nothing and shows these two with relic 3.
  const infos = [0, 3].map(hero => ({ cardonlyid: ids[hero], belongtype: HUNT, postype: hero }));
  answer("7.1", { teams: [{ infos, godweapon: 3 }] });
  const { heroes, ui } = openLineUp(CHAPION);
  expect([heroes(), lineUps.Relic1]).toEqual([[0, -1, -1, 3, -1, -1], 3]);
  tap(ui.btnSave);
  // The borrowed heroes are saved under CHAPION, not under HUNT where they came from. The array
  // must have exactly two entries to match, so empty places aren't sent here.
  expect(sent("7.2")[0][1]).toMatchObject({
    ftype: CHAPION,
    godweaponindex: 3,
    cardids: [{ belongtype: CHAPION }, {}],
  });
});

test("what is saved is what the server has, and its power is the one that was shown", () => {
  server.change(player => Object.assign(arrays.of(player), { level: 5, active: [1] }));
  answer("7.1", { teams: [], zhenfalev: 5 });
  const saved = vi.fn();
  const { ui, cellOf } = openLineUp(ARENA, saved);
  tap(cellOf(0), cellOf(3));
  const plain = Number(ui.labCP.text);
  lineUps.setZhenfa(ARENA, 1);
  const power = Number(ui.labCP.text);
  expect(power).toBeGreaterThan(plain);
  // The second tap comes before anything has changed again: it neither sends another request nor
  // calls `saved` twice.
  tap(ui.btnSave, ui.btnSave);
  expect([sent("7.2").length, saved.mock.calls.length]).toEqual([1, 1]);
  expect([lineUps.getCP(ARENA), lineUps.getZhenfa(ARENA)]).toEqual([power, 1]);
  expect(lineUps.getFmtsByID(ids[3])).toEqual([ARENA]);
  // nothing is new, and a quick finger hears it once
  tap(ui.btnSave, ui.btnSave, ui.btnSave);
  // Without a change no request goes out, yet `saved` is called, once for three quick taps: 1
  // before and 1 now make 2.
  expect([sent("7.2").length, saved.mock.calls.length]).toEqual([0, 2]);
  // what a change is worth stands beside it, also where the server counts more than heroes
  answer("2.60", { scores: [0, power + 5000] });
  expect(ui.labChange.text).toBe("");
  tap(cellOf(0));
  // The server's score is 5000 above the shown power. The change is counted from the shown power,
  // or taking hero 0 out would look 5000 worse than it is.
  expect(ui.labChange.text).toBe(String(Number(ui.labCP.text) - power));
});

test("whoever saves in order to fight the boss of the stage fights him", () => {
  const { ui, cellOf } = openLineUp(HUNT, undefined, true);
  expect(ui.imgOper.skin).toBe(lineUps.operChlgRes);
  tap(cellOf(0));
  tap(ui.btnSave);
  expect(sent("7.14")).toEqual([["7.14", { opttype: 2 }]]);
});

test("what was saved before, and is answered late, doesn't begin the battle for which he chooses now", () => {
  const before = openLineUp(HUNT);
  tap(before.cellOf(0));
  // Holds the answer back, so that the editor is closed and opened for another purpose while the
  // first save is still on its way.
  server.isLate = true;
  tap(before.ui.btnSave);
  lineUps.closeMe();
  const fight = vi.fn();
  const { ui, cellOf } = openLineUp(HUNT, fight, true);
  server.isLate = false;
  pass(1000);
  // The late answer belongs to the first opening. Only a save made in the second one may call its
  // `fight`.
  expect(fight).not.toHaveBeenCalled();
  tap(cellOf(1));
  tap(ui.btnSave);
  expect(fight).toHaveBeenCalledOnce();
});

test("the strongest of the chosen camp line up by themselves", () => {
  const { ui, heroes, cellOf } = openLineUp();
  tap(cellOf(2));
  tap(ui.btnAuto);
  const cards = heroes().map(index => CardTool.getCard(ids[index])!);
  expect(new Set(cards.map(({ Sign }) => Sign)).size).toBe(6);
  // Automatic places go by ascending job, whatever was chosen by hand before.
  expect(cards.map(({ job }) => job)).toEqual(cards.map(({ job }) => job).sort());
  ui.tabBelong.selectedIndex = CardCamp.allCampArr.indexOf(CardCamp.WATER);
  tap(ui.btnAuto);
  // Heroes 2 and 5 are the only ones of this camp, so four places stay empty instead of being
  // filled from others.
  expect(heroes().toSorted()).toEqual([-1, -1, -1, -1, 2, 5]);
  lineUps.closeMe();
  expect(openLineUp().ui.tabBelong.selectedIndex).toBe(0);
});

test("a line-up without a tab stands alone", () => {
  const { ui } = openLineUp(12);
  expect([ui.pTab.visible, ui.tabTeams.visible]).toEqual([false, false]);
  lineUps.closeMe();
  // Type 13 has the seventh tab, index 6, and the strip that was hidden for type 12 comes back.
  expect([openLineUp(13).ui.tabType.selectedIndex, ui.pTab.visible]).toEqual([6, true]);
});

test("news of the server leave what isn't saved, unless they bring another line-up", () => {
  const { heroes, cellOf } = openLineUp(HUNT);
  // Tells a HUNT line-up in which the first hero named stands on place 0, the next on place 1 and
  // so on. The ARENA team never changes.
  const tellPlaces = (...heroes: number[]) => {
    const infos = heroes.map((hero, postype) => ({ cardonlyid: ids[hero], belongtype: HUNT, postype }));
    answer("7.1", { teams: [{ infos }, { infos: [{ cardonlyid: ids[6], belongtype: ARENA }] }] });
  };
  tellPlaces(2);
  tap(cellOf(0), cellOf(1));
  answer("2.60", { scores: [1] });
  // The same stored line-up once more: heroes 0 and 1, chosen but not saved, stay beside hero 2.
  tellPlaces(2);
  expect(heroes().slice(0, 3)).toEqual([2, 0, 1]);
  // who leaves the player leaves the line-up
  server.change(({ heroes: all }) => all.remove([all.find(ids[0])!]));
  tellPlaces(2);
  expect(heroes().slice(0, 3)).toEqual([2, -1, 1]);
  // Now the stored line-up differs from the last one, so it replaces the draft, and hero 1 is gone
  // too.
  tellPlaces(3, 4);
  expect(heroes().slice(0, 3)).toEqual([3, 4, -1]);
});

test("three teams are put together one by one, and saved at once", () => {
  const saved = vi.fn();
  const { ui, heroes, cellOf } = openLineUp(DEFENCE, saved);
  // what was chosen for an empty team stays
  for (const team of [0, 1, 2]) lineUps.setZhenfa(DEFENCE + team, 0);
  expect(ui.tabTeams.visible).toBe(true);
  tap(ui.btnSave);
  expect(message.mock.lastCall?.[0]).toBe("阵容不能设置为空");
  tap(cellOf(0), cellOf(1));
  ui.tabTeams.selectedIndex = 1;
  // Hero 7 may stand here although hero 0 of his family is in the first team: a family is barred
  // twice from one team, but not from two.
  tap(cellOf(2), cellOf(7));
  expect(heroes()).toEqual([2, 7, -1, -1, -1, -1]);

  // he would come, were not one of his family here
  tap(cellOf(0));
  expect(message.mock.lastCall?.[0]).toBe("已有同名英雄出阵");
  // The spy still lets the box open and keeps what showMsg returned, so that its confirm button
  // can be tapped.
  const ask = vi.spyOn(MessageBox, "showMsg");
  tap(cellOf(1));
  tap(screenOf(ask.mock.results[0].value as MessageBox).btnConfirm);
  ask.mockRestore();
  pass(1000);
  // Once confirmed, hero 1 leaves the first team and takes the first free place here.
  expect(heroes()).toEqual([2, 7, 1, -1, -1, -1]);
  ui.tabTeams.selectedIndex = 0;
  expect(heroes()).toEqual([0, -1, -1, -1, -1, -1]);
  // the third of a family
  server.change(({ heroes: all }) => ids.push(all.add(forms[0]).cardonlyid));
  ui.tabTeams.selectedIndex = 2;
  pass(100);
  tap(cellOf(8));
  expect(message.mock.lastCall?.[0]).toBe("不能同时上阵2名同名英雄");

  tap(ui.btnSave);
  // The third team is still empty and doesn't stop the save; only three empty ones did. Hero 2 is
  // in the second team, type 5.
  expect([saved.mock.calls.length, lineUps.getFmtsByID(ids[2])]).toEqual([1, [5]]);
});

test("teams change places when one is dragged onto the other", () => {
  const { ui, cellOf, heroes } = openLineUp(DEFENCE);
  tap(cellOf(0));
  lineUps.setZhenfa(DEFENCE, 1);
  tap(ui.btnMutiSum);
  const panel = screenOf(MultiFmtSumPanel.getMe());
  drag(panel.boxTeam1, panel.boxTeam3);
  // Type 6 is the third team. It got the first one's hidden mark, while array 1 stayed with type
  // 4.
  expect(panel.boxTeam3.dataSource).toMatchObject({ type: 6, zhenfatype: 0, ishide: true });
  expect(panel.boxTeam1.dataSource).toMatchObject({ type: DEFENCE, zhenfatype: 1, cards: {}, ishide: false });
  MultiFmtSumPanel.getMe().closeMe();
  // The editor below follows the exchange at once: its first team is empty, and hero 0 is found
  // under the third tab.
  expect(heroes()[0]).toBe(-1);
  ui.tabTeams.selectedIndex = 2;
  expect(heroes()[0]).toBe(0);
});
