/*
 * Plays the choice of a deputy from the hero's page to the saved result, and then his growth and
 * dismissal. Taps go to the page (`deputies`) and to the screen of candidates (`choice`), while
 * the local world answers. The combat power reckoned by the client is compared with the server's,
 * since both have to count a deputy alike. Each test starts with new heroes and the page opened
 * for `owner`.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Pair } from "#client/game/resource/format/lists";
import type { Hero } from "#server/feature";
import { powerOf } from "#server/features/heroes/strength";
import { SysRef } from "#sys/SysRef";
import { companionFeatures, heroFeatures } from "#test/kit/heroes";
import { answer, know, pass, screenOf, standIn, startScreens, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../../combat/CombatChlgManager";
import { MessageBox } from "../../messageBox/MessageBox";
import { CardPanel } from "../CardPanel";
import { CardTool } from "../cardBase/CardTool";
import "../cardBase/CardBagManager";
import "../format/CardFormatManager";
import "./CardFukushoGrid";
import "./CardFukushoManager";
import { CardFukushoTips } from "./CardFukushoTips";
import { CardSisAttr } from "./CardSisAttr";

/**
 * The tab of the hero screen that holds the deputies' page.
 */
const DEPUTIES = 5;

startScreens();
know(CardPanel);
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
const server = joinWorld(...heroFeatures, ...companionFeatures);
const message = vi.spyOn(SendMsgTools, "message");
/**
 * The spy lets the call through, so its results hold the message boxes whose buttons are tapped
 * later.
 */
const question = vi.spyOn(MessageBox, "showMsg");
const { cardFukushoManager: deputies, cardFukushoGrid: choice } = SysRef;

let owner: Hero;
let friend: Hero;
let great: Hero;

// The heroes have to exist before the page opens, as it is opened by the new `cardonlyid`. The
// fourth one, 20306, is there to be left out of the candidates.
beforeEach(() => {
  message.mockClear();
  CardPanel.getMe().closeMe();
  server.change(({ heroes }) => {
    heroes.remove(heroes.all);
    owner = heroes.add(10311, { lev: 200, insqua: 6 });
    friend = heroes.add(10406, { lev: 60 });
    great = heroes.add(10510, { lev: 180, insqua: 6 });
    heroes.add(20306);
  });
  CardPanel.getMe().openCardTabs(owner.cardonlyid, DEPUTIES);
  pass(500);
});

/** Both sides reckon his strength. */
const powers = () => [CardTool.getCard(owner.cardonlyid)!.Cp, powerOf(server.player, owner)];

const deputyOf = (hero: Hero) => CardTool.getCard(hero.cardonlyid)!.sisCards;

test.each(["last", "first"])("a hero gets a deputy, and has more the stronger that one is; results come %s", place => {
  // The same story runs with both orders of result and change, so the screens can't lean on
  // either.
  server.resultsFirst = place === "first";
  const ui = screenOf(deputies);
  const [before] = powers();
  tap(ui.box0);
  const list = screenOf(choice);
  // of his camp, the greatest first
  expect(list.listCard.array).toMatchObject([{ OnlyID: great.cardonlyid }, { OnlyID: friend.cardonlyid }]);
  // The second in the list is `friend`, the weaker one, which leaves him room to grow below.
  tap(list.listCard.cells[1]);
  const gain = (list.listAttr.array as Pair[])[0];
  tap(list.imgtips);
  expect(screenOf(CardFukushoTips.getME()).vBox.children).toHaveLength(4);
  CardFukushoTips.getME().closeMe();
  tap(list.btnsave);
  pass(500);
  expect([message.mock.lastCall?.[0], choice.isOpen]).toEqual(["羁绊已结成", false]);
  const [own, told] = powers();
  expect([gain.value > 0, own]).toEqual([true, told]);
  expect(own).toBeGreaterThan(before);
  // The page shows exactly what the deputy adds to his owner's combat power.
  expect(ui.labCP.text).toBe(`${own - before}`);

  // he grows, and so does what he gives
  server.change(({ heroes }) =>
    heroes.tell(Object.assign(heroes.find(friend.cardonlyid)!, { cardid: 10409, lev: 180 })),
  );
  pass(100);
  // The server told of the deputy alone. The owner's power rises because the grid makes him forget
  // the reckoned value when a deputy of his changes.
  expect([powers()[0] > own, powers()[0]]).toEqual([true, powers()[1]]);
  tap(ui.btnAttr);
  expect(screenOf(CardSisAttr.GetMe()).labCP.text).toBe(`${powers()[0] - before}`);
  CardSisAttr.GetMe().closeMe();
  pass(500);

  // nobody else can have him until he is free
  expect(CardTool.getCard(friend.cardonlyid)!.disOper(true)).toBe(6);
  // `disOper(true)` has also asked whether to free him; the newest result of the spy is that box.
  const [box] = question.mock.results.slice(-1);
  pass(4000);
  tap(screenOf(box.value as MessageBox).btnConfirm);
  pass(500);
  expect([deputyOf(owner), powers()]).toEqual([[], [before, before]]);
});

test("who is dismissed leaves the page also when all heroes are told anew before the result", () => {
  const ui = screenOf(deputies);
  tap(ui.box0);
  tap(screenOf(choice).listCard.cells[0]);
  tap(screenOf(choice).btnsave);
  pass(500);
  // Makes sure that there is something to lose, or the "0" at the end would prove nothing.
  expect(ui.labCP.text).not.toBe("0");
  tap(ui.box0);
  // Both messages are fed in by hand: first all heroes without any deputies, then the result of a
  // dismissal, which closes the choice and shows the page again.
  answer("3.45", {
    cards: server.player.heroes.all.map(({ cardid, lev, cardonlyid }) => ({ cardid, lev, cardonlyid })),
  });
  answer("2.92", {});
  pass(500);
  expect([choice.isOpen, ui.labCP.text]).toEqual([false, "0"]);
});

test("a place takes one family, and nobody who serves has deputies", () => {
  const ui = screenOf(deputies);
  tap(ui.box1);
  const list = screenOf(choice);
  expect(list.listCard.array).toMatchObject([{ OnlyID: friend.cardonlyid }]);
  // Nobody serves here yet, so the request is refused, and the choice stays open for the next
  // taps.
  tap(list.btnRemove);
  pass(500);
  expect(message.mock.lastCall?.[0]).toBe("这里没有羁绊英雄");
  tap(list.listCard.cells[0]);
  tap(list.btnsave);
  pass(500);
  tap(ui.box1);
  pass(500);
  // Who serves is listed first and is already chosen when the screen opens, so this tap unchooses
  // him and saving then sends a dismissal.
  tap(list.listCard.cells[0]);
  // whoever isn't chosen any more is free
  tap(list.btnsave);
  pass(500);
  expect(deputyOf(owner)).toEqual([]);
});
