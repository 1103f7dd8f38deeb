/*
 * Drives the wearing of equipment by taps on the hero's panel, its list and its tips, with a
 * joined server that answers. The first four tests compare the power on screen with the one that
 * the server's own records give; the fifth looks at the requests sent, and the last two feed
 * hand-made answers to the client. Server, panel and list are shared by all tests, so heroes are
 * added anew where a panel is needed, and the hook after each test closes the panels and empties
 * the bag.
 */
import { afterEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { heroPower } from "#client/gamePlay/rules/combatPower";
import type { Container } from "#engine/Container";
import { strengthOf } from "#server/features/heroes/strength";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { answer, know, pass, screenOf, standIn, startScreens, takeRequests, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../../combat/CombatChlgManager";
import "../../gem/GemManager";
import type { ItemInfo } from "../../item/ItemInfo";
import "../../jewel/JewelIntenManager";
import { JewelListPanel } from "../../jewel/JewelListPanel";
import "../../jewel/JewelManager";
import { partsOf } from "../../Others/ListCell";
import { CPChangeTip } from "../../rolePortrait/CPChangeTip";
import { EquipTip } from "../../tips/EquipTip";
import { CardPanel } from "../CardPanel";
import "../cardBase/CardBagManager";
import type { Card } from "../cardBase/Card";
import { CardTool } from "../cardBase/CardTool";
import "../format/CardFormatManager";
import "./CardEquipManager";
import { EquiplistPanel } from "./EquiplistPanel";
import { scoreOf } from "./pieces";

// two heroes of the fire and one of the water who wears treasures
const [cook, archer, fisher] = [10305, 10405, 20409];
const [ironSword, flameSword, flameArmour, helmet, flameBoots] = [711001, 713001, 713002, 711003, 713004];
const awakenedSword = 715001;
const gourd = 716001;
const FIRE = 0;
/**
 * Added to a camp in an item's nparm: 100 reads back as mark 0, which is FIRE.
 */
const MARK = 100;

startScreens();
know(CardPanel, EquipTip, EquiplistPanel, JewelListPanel);
const server = joinWorld(...heroFeatures);
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
/**
 * Keeps the tip from showing, but still records the old and new power that it is called with.
 */
const rise = vi.spyOn(CPChangeTip.getMe(), "showCPChange").mockReturnValue();
const panel = CardPanel.getMe();
const list = EquiplistPanel.getMe();

/**
 * Adds a new hero on the server and returns the client's card of him, so that nothing worn in an
 * earlier test counts. The id is set inside the callback, which must have run before the panel
 * opens.
 */
function openHero(template: number): Card {
  let id = 0;
  server.change(({ heroes }) => {
    id = heroes.add(template).cardonlyid;
  });
  panel.openCard(CardTool.getCard(id));
  screenOf(panel);
  return panel.card!;
}

/** The player wears or finds something; the kinds of what the hero has in slots 0 to 4 then. */
function wornBy(hero: Card): (number | undefined)[] {
  pass(100);
  return [0, 1, 2, 3, 4].map(slot => CardTool.getEquip(hero.OnlyID, slot)?.dwBaseId);
}

/**
 * Works from the server's record of the hero, not from the client's card, so an equal number means
 * that both sides count the same pieces. The hero must exist there, as those from openHero do.
 */
function powerOnServer({ OnlyID }: Card): number {
  return heroPower(strengthOf(server.player, server.player.heroes.find(OnlyID)!));
}

/**
 * Looks the row up anew at each call, by the kind of the piece it holds; the piece must be in the
 * open list.
 */
const rowOf = (item: number) => {
  const cells = screenOf(list).listEquip.cells as (Container & { dataSource: { equip: ItemInfo } })[];
  return partsOf<Record<"use" | "tip" | "ctn", Container>>(
    cells.find(cell => cell.dataSource.equip.dwBaseId === item)!,
  );
};

afterEach(() => {
  list.closeMe();
  panel.closeMe();
  server.change(({ bag }) => {
    // The copy keeps the walk whole while pieces are removed from the bag.
    for (const item of [...bag.all]) bag.remove(item);
  });
  pass(1000);
});

test("a hero puts on what the player chooses from the list, and is as strong as the server says", () => {
  const hero = openHero(cook);
  const { boxEquip0, boxCP, btnEquip, btnDropAll } = screenOf(panel);
  expect([boxEquip0.Tip, btnEquip.visible, btnDropAll.visible]).toEqual([false, false, true]);
  server.give(`${ironSword}_1|${flameSword}_1`);
  pass(100);
  expect([boxEquip0.Tip, btnEquip.visible, btnDropAll.visible]).toEqual([true, true, false]);

  // Must be read before the sword is worn, since the tip is expected to get the old power first.
  const before = hero.Cp;
  tap(boxEquip0);
  // The better sword stands first, though it was given last.
  expect(screenOf(list).listEquip.array).toMatchObject([
    { equip: { dwBaseId: flameSword } },
    { equip: { dwBaseId: ironSword } },
  ]);
  tap(rowOf(ironSword).use);
  expect(wornBy(hero)).toEqual([ironSword, undefined, undefined, undefined, undefined]);
  expect([list.isOpen, boxCP.cp, world.data.bag.getItemCountByBaseId(ironSword)]).toEqual([
    false,
    powerOnServer(hero),
    0,
  ]);
  expect(rise.mock.lastCall).toEqual([before, boxCP.cp]);

  // the tip leads to what else there is, with what he wears above
  tap(boxEquip0);
  tap(screenOf(EquipTip.getMe()).btnChange);
  expect([screenOf(list).boxEquip.visible, rowOf(flameSword).tip.visible]).toEqual([true, true]);
  tap(rowOf(flameSword).ctn);
  // This tip was opened from the list, for a sword that isn't worn yet, so there is nothing to
  // take off.
  expect(screenOf(EquipTip.getMe()).btnOff.visible).toBe(false);
  EquipTip.getMe().closeMe();
  tap(rowOf(flameSword).use);
  // The iron sword is back in the bag, because the flame sword took its slot.
  expect([wornBy(hero)[0], boxCP.cp, world.data.bag.getItemCountByBaseId(ironSword)]).toEqual([
    flameSword,
    powerOnServer(hero),
    1,
  ]);
});

test("one press puts on the best of everything, suits count, and one takes all off", () => {
  server.give(`${ironSword}_1|${flameSword}_1|${flameArmour}_1|${helmet}_1|${flameBoots}_1|${gourd}_1`);
  const hero = openHero(archer);
  const { btnEquip, btnDropAll, boxCP, boxEquip0 } = screenOf(panel);
  const bare = boxCP.cp;
  tap(btnEquip);
  // Of two swords the better one is worn, and the gourd stays in the bag: this hero's slot 4
  // remains empty.
  expect(wornBy(hero)).toEqual([flameSword, flameArmour, flameBoots, helmet, undefined]);
  expect([boxCP.cp, btnDropAll.visible]).toEqual([powerOnServer(hero), true]);

  tap(boxEquip0);
  const { listSuitAttr, btnOff } = screenOf(EquipTip.getMe());
  const reached = listSuitAttr.array.map(line => (line as { labName: { color: string } }).labName.color === "#ffffff");
  // With flame sword, armour and boots worn, the first two lines are white and the third isn't
  // reached.
  expect(reached).toEqual([true, true, false]);
  tap(btnOff);
  expect([wornBy(hero)[0], boxCP.cp]).toEqual([undefined, powerOnServer(hero)]);
  tap(btnEquip);
  pass(100);
  tap(btnDropAll);
  expect(wornBy(hero)).toEqual(Array(5).fill(undefined));
  // All six pieces given at the start are in the bag again, the gourd and the iron sword never
  // having left it.
  expect([boxCP.cp, world.data.bag.usedGrid]).toEqual([bare, 6]);
});

test("great heroes wear treasures, others see what their place waits for", () => {
  server.give(`${gourd}_1`);
  openHero(cook);
  expect(screenOf(panel).boxEquip6.visible).toBe(false);
  const hero = openHero(fisher);
  const { boxEquip6 } = screenOf(panel);
  expect(boxEquip6.Tip).toBe(true);
  tap(boxEquip6);
  const [row] = screenOf(JewelListPanel.getMe()).listEquip.cells;
  tap(partsOf<{ use: Container }>(row).use);
  // The treasure is in slot 4 of the hero, although its box on the panel is boxEquip6.
  expect([wornBy(hero)[4], boxEquip6.Tip, screenOf(panel).boxCP.cp]).toEqual([gourd, false, powerOnServer(hero)]);
});

test("a mark counts for heroes of its camp", () => {
  // Two swords of one kind that differ only in their mark, 100 and 101, so any difference in score
  // comes from the mark.
  server.change(({ bag }) => {
    bag.add(awakenedSword, 1, { nparm: MARK + FIRE });
    bag.add(awakenedSword, 1, { nparm: MARK + FIRE + 1 });
  });
  const [marked, other] = world.data.bag.getItemsByBaseId(awakenedSword)!;
  expect(scoreOf(marked, cook)).toBeGreaterThan(scoreOf(marked, fisher));
  // A mark of another camp adds nothing, whichever it is, and without a hero no mark counts.
  expect([scoreOf(other, cook), scoreOf(marked)]).toEqual([scoreOf(marked, fisher), scoreOf(other)]);
  const hero = openHero(cook);
  tap(screenOf(panel).btnEquip);
  expect([wornBy(hero)[0], CardTool.getEquip(hero.OnlyID, 0)?.mark]).toEqual([awakenedSword, FIRE]);
  expect(screenOf(panel).boxCP.cp).toBe(powerOnServer(hero));
});

test("the gem of a piece moves into the one that takes its place", () => {
  vi.spyOn(console, "warn").mockReturnValue();
  server.give(`${ironSword}_1`);
  const hero = openHero(cook);
  tap(screenOf(panel).btnEquip);
  pass(100);
  const old = CardTool.getEquip(hero.OnlyID, 0)!;
  // Set on the client's piece alone; the server isn't told of this gem.
  old.gemstoneID = 723101;
  server.give(`${flameSword}_1`);
  pass(100);
  const { i64Id } = world.data.bag.getItemByBaseId(flameSword)!;
  // Empties the record of requests, so that the next call returns just those of the tap.
  takeRequests();
  tap(screenOf(panel).btnEquip);
  const cardonlyid = hero.OnlyID;
  // The order matters: the gem leaves the old piece first, then the new piece is put on, and then
  // it receives the gem.
  expect(takeRequests()).toEqual([
    ["3.96", { itemOnlyId: old.i64Id, cardonlyid }],
    ["3.17", { i64EquipId: [i64Id], cardonlyid }],
    ["3.95", { stoneId: 723101, itemOnlyId: i64Id, cardonlyid }],
  ]);
});

test("a piece shows also when the list of all comes after the result, and no unknown one keeps it away", () => {
  const hero = openHero(cook);
  server.give(`${ironSword}_1`);
  const { i64Id } = world.data.bag.getItemByBaseId(ironSword)!;
  const putOn = (): void => answer("3.19", { i64WearId: i64Id, roleIndex: hero.OnlyID });
  const slot = screenOf(panel).boxEquip0;
  const shown = (): unknown => (slot.dataSource as { equip?: ItemInfo }).equip?.dwBaseId;
  putOn();
  expect(shown()).toBe(ironSword);
  // The empty list makes the client forget the piece, so the next result names an id it doesn't
  // know and the slot shows nothing.
  answer("3.25", { cardequips: [] });
  putOn();
  expect(shown()).toBeUndefined();
  const unknown = { i64ItemID: 9001, dwBaseID: 99999999 };
  // The unknown kind stands first on purpose: the sword behind it must still be read, and fill the
  // slot that the earlier result named.
  answer("3.25", { cardequips: [unknown, { i64ItemID: i64Id, dwBaseID: ironSword }] });
  expect(shown()).toBe(ironSword);
});

test("messages for one hero leave the others as they are, and what was refused changes nothing", () => {
  const equips = SysRef.cardEquipManager;
  const call = vi.spyOn(ACGRender.proxy!, "commandHandler");
  const item = (i64ItemID: number, dwBaseID: number, nparm = 0) => ({ i64ItemID, dwBaseID, nparm });
  answer("3.25", { cardequips: [item(9001, ironSword), item(9002, awakenedSword, MARK), item(9003, helmet)] });
  const slots = [
    { cardonlyid: 801, itemonlyids: [9001] },
    { cardonlyid: 802, itemonlyids: [9002] },
  ];
  answer("3.24", { theitems: slots });
  // With a cardonlyid the message replaces the pieces of hero 801 only: 9001 goes and 9003 comes,
  // while 802 keeps 9002. The helmet lands in slot 3 though it is first in its list, so the slot
  // follows from the piece.
  answer("3.24", { cardonlyid: 801, theitems: [{ cardonlyid: 801, itemonlyids: [9003] }] });
  expect([equips.getEquip(801, 0), equips.getEquip(801, 3)?.dwBaseId, equips.getOnlyidByEquipId(9002)]).toEqual([
    undefined,
    helmet,
    802,
  ]);
  // Had this been applied, sword 9001 would have taken the helmet's slot 3; the error code must
  // stop it.
  answer("3.19", { nErrorCode: 3, btPos: 3, i64WearId: 9001, roleIndex: 801 });
  answer("3.16", { thecode: 1, itemid: 9003, cardonlyid: 801 });
  expect(equips.getEquip(801, 3)?.i64Id).toBe(9003);
  // Piece 9002 came with a mark, but its first arrival is no change of mark.
  expect(call.mock.calls.filter(([name]) => name === "updateMark")).toEqual([]);
  // The mark goes from 100 to 101, which is told once. The list also lacks 9003, so nobody wears
  // that any more, while 802 still wears 9002 without being named again.
  answer("3.25", { cardequips: [item(9002, awakenedSword, MARK + 1)] });
  expect(call.mock.calls.filter(([name]) => name === "updateMark")).toEqual([["updateMark", { onlyid: 9002 }]]);
  expect([equips.getOnlyidByEquipId(9003), equips.getOnlyidByEquipId(9002)]).toEqual([-1, 802]);
});
