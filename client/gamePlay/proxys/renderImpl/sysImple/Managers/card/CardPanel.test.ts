/*
 * Plays a hero's screen from the outside: the tests tap its buttons, let time pass and compare
 * what the widgets, the server's player and the requests say. They share one panel and one joined
 * server, so a test enlists its own heroes and links them by hand when it pages. Setting
 * server.isLate holds the answers back, which lets several presses fall between a request and its
 * answer. Checks of a redrawn screen often need pass first, because the panel puts its drawing off
 * to the end of the frame.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import {
  answer,
  know,
  pass,
  screenOf,
  standIn,
  startScreens,
  takeRequests,
  tap,
  tapAtOnce,
  tell,
} from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../combat/CombatChlgManager";
import { FunID } from "../Others/FunID";
import { CPChangeTip } from "../rolePortrait/CPChangeTip";
import { GetWayTip } from "../tips/GetWayTip";
import { CardPanel } from "./CardPanel";
import { CardStarBag } from "./CardStarBag";
import { CardupTip } from "./CardupTip";
import "./cardBase/CardBagManager";
import { CardTool } from "./cardBase/CardTool";
import "./format/CardFormatManager";
import { MonsCardPanel } from "./MonsCardPanel";
import { HeroPage } from "./panel/HeroPage";

// 焦大釜, a boy who has all the stars that he can get, and a bandit
const cook = 10305;
const singer = 10405;
const boy = 10105;
const bandit = 1000001;
const gold = 701001;
const heroExp = 701013;
const rankPill = 702101;
const sand = 702102;
const bambooSword = 710001;
const ironSword = 711001;

startScreens();
know(CardPanel, MonsCardPanel, GetWayTip);
const server = joinWorld(...heroFeatures);
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
const message = vi.spyOn(SendMsgTools, "message");
/**
 * The animation is replaced, so its calls can be counted while nothing plays.
 */
const rise = vi.spyOn(CPChangeTip.getMe(), "showCPChange").mockReturnValue();
const panel = CardPanel.getMe();

/**
 * Returns the id that the server gave the new hero; tests need it because several heroes may share
 * a template.
 */
function enlist(template: number, more: { lev?: number; insqua?: number } = {}): number {
  let id = 0;
  server.change(({ heroes }) => {
    id = heroes.add(template, more).cardonlyid;
  });
  return id;
}

function openHero(id: number) {
  panel.openCard(CardTool.getCard(id));
  return screenOf(panel);
}

// mockClear forgets the calls but keeps the replaced showCPChange.
beforeEach(() => {
  panel.closeMe();
  rise.mockClear();
  message.mockClear();
});

test("whoever can't pay a level learns where the missing comes from", () => {
  // There is gold but no hero experience, so the way to get heroExp must come up.
  server.give(`${gold}_100000`);
  const { btnLevUp } = openHero(enlist(cook, { lev: 3, insqua: 1 }));
  tap(btnLevUp);
  expect(message.mock.lastCall?.[0]).toBe("资源不足");
  expect(screenOf(GetWayTip.getMe()).boxItem.dataSource).toMatchObject({ dwBaseId: heroExp });
  GetWayTip.getMe().closeMe();
});

test("a press raises as many levels as the button says, and the combat power grows before the player's eyes", () => {
  server.give(`${gold}_100000|${heroExp}_100000`);
  const id = enlist(cook, { lev: 3, insqua: 1 });
  const { btnLevUp, labLevel, boxCP, labFull, boxUp, btnQuaUp } = openHero(id);
  // From level 3 the button offers five levels, so one tap has to end at 8.
  expect([btnLevUp.label, labFull.visible, boxUp.visible, btnQuaUp.visible]).toEqual(["升5级", false, true, false]);
  const before = boxCP.cp;
  tap(btnLevUp);
  pass(100);
  expect([labLevel.text, rise.mock.calls]).toEqual(["8", [[before, boxCP.cp]]]);
  // another hero's power is no growth
  openHero(enlist(cook, { lev: 60, insqua: 3 }));
  // This hero stands at level 60, yet the count stays at 1, since a change of hero isn't a raise.
  expect(rise).toHaveBeenCalledTimes(1);
});

test("on a slow line the next hero needn't wait until the first one is raised", () => {
  server.give(`${gold}_100000|${heroExp}_100000`);
  const ids = [1, 2].map(() => enlist(cook, { lev: 3, insqua: 1 }));
  const [first, second] = ids.map(id => CardTool.getCard(id)!);
  // Linked by hand, so that btnNext leads from the first to the second.
  Object.assign(first, { Next: second });
  const { btnLevUp, btnNext } = openHero(ids[0]);
  server.isLate = true;
  tap(btnLevUp);
  tapAtOnce(btnNext);
  pass(100);
  // The second hero gets two presses before an answer comes; he must still end at 3 + 5 = 8 and
  // not at 13.
  tapAtOnce(btnLevUp, btnLevUp);
  server.isLate = false;
  pass(100);
  expect(ids.map(id => CardTool.getCard(id)?.Level)).toEqual([8, 8]);
});

test("on a slow line each hero gets his own sword, and the lock of the first isn't shown for the second", () => {
  server.give(`${bambooSword}_1|${ironSword}_1`);
  const ids = [1, 2].map(() => enlist(cook));
  Object.assign(CardTool.getCard(ids[0])!, { Next: CardTool.getCard(ids[1]) });
  const { btnEquip, btnLock, btnNext } = openHero(ids[0]);
  server.isLate = true;
  // Equip and lock are pressed for the first hero, then the second is shown and equipped, all
  // before the server answers.
  for (const button of [btnEquip, btnLock, btnNext, btnEquip]) {
    tapAtOnce(button);
    pass(500);
  }
  server.isLate = false;
  pass(500);
  const swords = ids.map(id => server.player.heroes.find(id)!.worn?.map(({ dwBaseID }) => dwBaseID));
  // The button is selected while a hero is unlocked, so true means that the lock of the first
  // hasn't reached the second's screen.
  expect([swords, btnLock.selected]).toEqual([[[ironSword], [bambooSword]], true]);
});

test("at the end of a rank the next one comes first", () => {
  const id = enlist(cook, { lev: 40, insqua: 1 });
  const { btnLevUp, btnQuaUp, imgTipQua, labFull, labIns } = openHero(id);
  // Level 40 is the limit of rank 1, so the rank button takes the place of the level button.
  expect([btnLevUp.visible, btnQuaUp.visible, labFull.visible, labIns.text]).toEqual([false, true, true, "一\n阶"]);
  server.give(`${gold}_1000000|${rankPill}_100`);
  pass(100);
  // The dot must light up by the gift alone, without a press.
  expect(imgTipQua.visible).toBe(true);
  tap(btnQuaUp);
  const { listAttr1, listAttr2, btnUp } = screenOf(CardupTip.getMe());
  expect(listAttr1.array).toEqual([{ name: "等级上限", now: 40, next: 60 }]);
  // what stays as it is isn't told
  const raised = (listAttr2.array as { name: string; now: string; next: string }[]).filter(
    ({ now, next }) => now !== next,
  );
  // The length check keeps an empty list from passing as one without unchanged rows.
  expect([raised.length > 0, listAttr2.array]).toEqual([true, raised]);
  message.mockClear();
  // The second tap must not start another rise, which is why one message is expected below.
  tap(btnUp, btnUp);
  pass(1000);
  expect([CardupTip.getMe().isOpen, labIns.text, btnLevUp.visible]).toEqual([false, "二\n阶", true]);
  expect(message).toHaveBeenCalledTimes(1);
});

test("however much changes in a frame, he is drawn once", () => {
  const id = enlist(cook);
  openHero(id);
  // The spy sits on the prototype, because the panel makes its own HeroPage in initPanel.
  const draw = vi.spyOn(HeroPage.prototype, "render");
  server.isLate = true;
  server.change(({ heroes }) => heroes.add(cook));
  for (let change = 0; change < 5; change++) tell("updateBagWealth", { type: 3 }, true);
  server.isLate = false;
  // Sixteen milliseconds are about one frame at 60 a second, so the drawing put off to the frame's
  // end runs now.
  pass(16);
  expect(draw).toHaveBeenCalledTimes(1);
  draw.mockRestore();
});

test("who is chosen for the next star stays when other heroes change, unless he is gone", () => {
  server.give(`${sand}_20`);
  const [id, first, second, other] = [cook, cook, cook, singer, singer].map(template => enlist(template));
  const { btnStar, listCardStar, btnUpStar } = openHero(id);
  /** Turns heroes on and off in the picker. */
  const choose = (cost: number, ...places: number[]) => {
    tap(listCardStar.cells[cost]);
    const { listCard, btnSure } = screenOf(CardStarBag.getMe());
    for (const place of places) tap(listCard.cells[place]);
    tap(btnSure);
    pass(100);
  };
  tap(btnStar);
  choose(1, 1);
  server.change(({ heroes }) => heroes.remove([heroes.find(other)!]));
  pass(100);
  // Another singer is still there, but he mustn't slip into the place of the one removed, so the
  // button is disabled.
  expect(btnUpStar.disabled).toBe(true);
  // by itself the screen takes the first copy
  choose(0, 0, 1);
  choose(1, 1);
  // News about the first copy, who was turned off, must not bring him back in place of the second.
  server.change(({ heroes }) => heroes.tell(heroes.find(first)!));
  pass(100);
  // Earlier requests are taken away, so that the check sees just the one for the star.
  takeRequests();
  tap(btnUpStar);
  expect(takeRequests()).toMatchObject([["3.56", { HeroOnlyId: id, Parm1OnlyId: [second] }]]);
});

test("a page that a hero doesn't have gives way", () => {
  const { tabType, btnStar, boxBase, boxStar } = openHero(enlist(boy));
  tap(btnStar);
  expect([message.mock.lastCall?.[0], tabType.selection?.name, boxBase.visible]).toEqual([
    "该英雄已达满星",
    "btnHero",
    true,
  ]);
  openHero(enlist(cook));
  tap(btnStar);
  expect([boxBase.visible, boxStar.visible]).toEqual([false, true]);
  // This time the star page is already open when the boy comes, so the panel itself must leave it.
  panel.openCard(CardTool.getCard(enlist(boy)));
  pass(16);
  expect([boxBase.visible, boxStar.visible, tabType.selection?.name]).toEqual([true, false, "btnHero"]);
});

test("the player pages through his heroes, but not to those who serve others", () => {
  const [first, deputy, last] = [enlist(cook), enlist(cook), enlist(cook)].map(id => CardTool.getCard(id)!);
  Object.assign(first, { Prev: undefined, Next: deputy });
  Object.assign(deputy, { Prev: first, Next: last });
  Object.assign(last, { Prev: deputy, Next: undefined });
  // The deputy lies between the two in the links, so paging must jump from first to last and back.
  standIn({ cardFukushoGrid: { isSISCard: (id: number) => id === deputy.OnlyID, canHasSisCard: () => false } });
  const { btnNext, btnPrev } = openHero(first.OnlyID);
  expect([btnPrev.visible, btnNext.visible]).toEqual([false, true]);
  tap(btnNext);
  expect([panel.card === last, btnNext.visible]).toEqual([true, false]);
  tap(btnPrev);
  expect(panel.card).toBe(first);
  standIn({ cardFukushoGrid: undefined });
});

test("a hero whom the tables don't know has no page, and is passed over", () => {
  // Template 99999 isn't in the tables, so this hero has no Tpl and openCard returns before it
  // shows him.
  answer("3.46", { cardinfo: { cardid: 99999, lev: 200, cardonlyid: 7000 } });
  const [first, stranger, last] = [enlist(cook), 7000, enlist(cook)].map(id => CardTool.getCard(id)!);
  panel.openCard(stranger);
  expect(panel.isOpen).toBe(false);
  Object.assign(first, { Next: stranger });
  Object.assign(stranger, { Next: last });
  tap(openHero(first.OnlyID).btnNext);
  expect(panel.card).toBe(last);
});

test("a hero whom the player only looks at can't grow", () => {
  panel.openID(cook);
  const { boxOper, operMask, btnOper, btnReborn, boxCP, btnLevUp } = screenOf(panel);
  const parts = [boxOper, btnOper, btnReborn, operMask];
  expect([parts.map(({ visible }) => visible), boxCP.cp > 0]).toEqual([[false, false, false, true], true]);
  // The mask covers the buttons, and tap throws when something lies over its target.
  expect(() => tap(btnLevUp)).toThrow("operMask is there");
  MonsCardPanel.getMe().openCard(CardTool.getNewCard(bandit, true));
  const { labName, boxName } = screenOf(MonsCardPanel.getMe());
  expect([labName.text, boxName.x, panel.isOpen]).toEqual(["山贼", 466, true]);
  MonsCardPanel.getMe().closeMe();
});

test("a lock turns when the server has answered, however often it is pressed before", () => {
  const { btnLock } = openHero(enlist(cook));
  // Both presses come before the answer; the second mustn't unlock him again, so there is one
  // message.
  tap(btnLock, btnLock);
  pass(100);
  expect([panel.card?.locked, btnLock.selected, message.mock.calls]).toEqual([true, false, [["已上锁"]]]);
});

test("after a broken line he is shown as he is now, and goes with his hero", () => {
  const id = enlist(cook);
  openHero(id);
  const before = panel.card;
  // The card object must stay the same and just take level 7, since the panel holds a reference to
  // it.
  answer("3.45", { cards: [{ cardonlyid: id, cardid: cook, lev: 7 }] });
  pass(100);
  expect([panel.card === before, panel.card?.Level]).toEqual([true, 7]);
  answer("3.21", { cardonlyid: [id] });
  pass(100);
  expect([panel.isOpen, SysRef.cardBagManager.Cards.some(({ OnlyID }) => OnlyID === id)]).toEqual([false, false]);
});

test("the channels for sharing a hero go with the next press, and with his screen", () => {
  const { btnShare, boxShare, btnLock, boxEquip0 } = openHero(enlist(cook));
  expect(boxShare.visible).toBe(false);
  // The channels must close by the share button itself, by another button and by a gear slot.
  for (const elsewhere of [btnShare, btnLock, boxEquip0]) {
    tap(btnShare);
    expect(boxShare.visible).toBe(true);
    tap(elsewhere);
    expect(boxShare.visible).toBe(false);
  }
  tap(btnShare);
  panel.closeMe();
  expect(openHero(enlist(cook)).boxShare.visible).toBe(false);
});

test("the tab of a function that the player doesn't have yet is grey from the beginning", () => {
  const funcopenManager = { sysAvailable: (id: number) => id !== FunID.FATE, panelCanOpen: () => true };
  standIn({ funcopenManager });
  const { btnFate, btnStar } = openHero(enlist(cook));
  expect([btnFate.gray, btnStar.gray]).toEqual([true, false]);
  // The method is swapped on the same object, and the grey must go at the next refresh without
  // reopening the screen.
  funcopenManager.sysAvailable = () => true;
  panel.refresh();
  pass(100);
  expect(btnFate.gray).toBe(false);
});
