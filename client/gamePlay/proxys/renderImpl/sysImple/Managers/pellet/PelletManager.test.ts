/*
 * Takes one hero from an empty bag to the limit of his stars, with the server's world joined and
 * the messages spied on. Refusals are read from the last message shown, successes from the cells'
 * full signs, the bag and the hero's strength. The steps build on each other: a hero with too few
 * stars, then no elixirs, then eating until nothing more fits.
 */
import { expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { Hero } from "#server/feature";
import { powerOf } from "#server/features/heroes/strength";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { companionFeatures, heroFeatures } from "#test/kit/heroes";
import { pass, screenOf, startScreens, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { CardTool } from "../card/cardBase/CardTool";
import "../card/cardBase/CardBagManager";
import "../card/format/CardFormatManager";
import { partsOf } from "../Others/ListCell";
import "./PelletManager";

startScreens();
const server = joinWorld(role, ...heroFeatures, ...companionFeatures);
const message = vi.spyOn(SendMsgTools, "message");
const elixirs = SysRef.pelletManager;

test("a hero eats elixirs until his stars allow no more", () => {
  let [eater, small]: Hero[] = [];
  server.change(({ heroes }) => {
    [eater, small] = [10307, 10306].map(template => heroes.add(template));
  });
  // Looked up anew at each call, so the strength before and after is read from the card of that
  // moment.
  const card = () => CardTool.getCard(eater.cardonlyid)!;
  elixirs.openCard(CardTool.getCard(small.cardonlyid)!);
  expect([message.mock.lastCall?.[0], elixirs.isOpen]).toEqual(["英雄7星开启", false]);

  elixirs.openCard(card());
  const { btnUse, listAttrs } = screenOf(elixirs);
  tap(btnUse);
  expect([message.mock.lastCall?.[0], elixirs.checkTipCard(card())]).toEqual(["仙丹不足", false]);
  server.give(`${elixirs.itemID}_14`);
  expect(elixirs.checkTipCard(card())).toBe(true);
  const before = card().Cp;
  // Of the 14 elixirs given 12 are eaten, so the thirteenth tap brings the message and 2 stay in
  // the bag.
  for (let count = 0; count < 13; count++) tap(btnUse);
  // The cells count up for 600 ms, and a full sign shows only once the number has reached its
  // limit.
  pass(1000);
  expect(message.mock.lastCall?.[0]).toBe("这个星级能服用的仙丹已经吃满了");
  const isFull = (cell: Container) => partsOf<{ imgMax: Container }>(cell).imgMax.visible;
  expect([listAttrs.cells.map(isFull), elixirs.checkTipCard(card())]).toEqual([[true, true, true], false]);
  const own = card().Cp;
  expect([own > before, server.player.bag.count(elixirs.itemID)]).toEqual([true, 2]);
  expect(own).toBe(powerOf(server.player, server.player.heroes.find(eater.cardonlyid)!));
});
