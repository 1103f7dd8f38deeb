/*
 * Checks the hero library through its screens, against a world that plays the server. Heroes are
 * added there, time is passed so that messages and delayed drawing arrive, and then the texts,
 * dots and buttons are read. The cases cover the growing groups, the claim of a reward, and the
 * panels for single heroes.
 */
import { expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { answer, know, open, pass, screenOf, standIn, startScreens, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../../combat/CombatChlgManager";
import { partsOf } from "../../Others/ListCell";
import type { Card } from "../cardBase/Card";
import "../cardBase/CardBagManager";
import { CardTool } from "../cardBase/CardTool";
import "../format/CardFormatManager";
import { LibraCardPanel } from "../LibraCardPanel";
import { CardLegendTip } from "./CardLegendTip";
import type { CardLibraCell } from "./CardLibraCell";
import "./CardLibraryManager";

const [ferryman, chaos] = [20305, 70305];
/** A form of a later group, and one that the library doesn't list. */
const [ascended, hidden] = [20313, 20306];

startScreens();
know(CardLegendTip, LibraCardPanel);
const server = joinWorld(...heroFeatures);
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
/**
 * The spy records the calls and still lets the real method run.
 */
const message = vi.spyOn(SendMsgTools, "msgByOper");
const viewer = LibraCardPanel.getMe();

/**
 * Cells that are not in use may remain among the children, so only the visible ones count.
 */
const sections = (ui: { boxCard: { children: readonly unknown[] } }): CardLibraCell[] =>
  (ui.boxCard.children as CardLibraCell[]).filter(({ visible }) => visible);
const heroesIn = ({ cards }: CardLibraCell): Card[] => cards.array as Card[];

test("heroes stand in groups, and the next group shows once there is somebody of the one before", () => {
  const ui = open(SysRef.cardLibraManager);
  const counts = () => sections(ui).map(({ title, num }) => `${title.text}${num.text}`);
  expect(counts()).toEqual(["市井百态0/2", "名动一方0/4", "声震四海0/4", "威镇八荒0/4"]);
  server.change(({ heroes }) => {
    heroes.add(ferryman);
    heroes.add(hidden);
  });
  // The manager puts off its redraw with `callLater`, so the counts are right only after some time
  // has passed.
  pass(100);
  // Two heroes came but one is counted, as the other has no entry. The ferryman stands in the
  // second group, which calls for 2 + 1 = 3 groups, fewer than the four shown from the start.
  expect(counts()[1]).toBe("名动一方1/4");
  server.change(({ heroes }) => heroes.add(ascended));
  pass(100);
  // A hero of the sixth group opens the one behind it, which makes 6 + 1 = 7.
  expect([counts().length, counts()[5]]).toEqual([7, "灵动境1/4"]);
  const dots = ui.tabBelong.items.map(item => partsOf<{ tip: { visible: boolean } }>(item).tip.visible);
  expect(dots).toEqual([true, false, false, false, false, false, false]);
});

test("a hero is looked at, and his reward claimed once", () => {
  const ui = open(SysRef.cardLibraManager);
  server.change(({ heroes }) => heroes.add(ferryman));
  pass(100);
  const [, group] = sections(ui);
  // The cells follow the order of the array, so the hero's index in it is also that of his cell.
  const place = heroesIn(group).findIndex(({ CardID }) => CardID === ferryman);
  tap(group.cards.cells[place]);
  const { labLevel, imTipLegend, btnLegend, btnNext, btnPrev, labName } = screenOf(viewer);
  expect([labLevel.text, imTipLegend.visible, btnPrev.visible]).toEqual(["120", true, true]);
  tap(btnLegend);
  const { btnGet, imgGot, labRwd } = screenOf(CardLegendTip.getMe());
  // The amount is copied before the claim, so that the difference can be compared with the reward
  // shown on the tip.
  const { yb } = world.data.wealth;
  tap(btnGet);
  pass(100);
  // The return code 0 means success: the button gives way to the mark, and the dot in the hero
  // panel goes out.
  expect([message.mock.lastCall, btnGet.visible, imgGot.visible, imTipLegend.visible]).toEqual([
    ["3.128", 0],
    false,
    true,
    false,
  ]);
  expect(world.data.wealth.yb - yb).toBe(Number(labRwd.text));
  expect([SysRef.cardLibraManager.hasGet(ferryman), SysRef.cardLibraManager.isTip(ferryman)]).toEqual([true, false]);

  CardLegendTip.getMe().closeMe();
  pass(500);
  const before = labName.text;
  tap(btnNext);
  expect(labName.text).not.toBe(before);
});

test("who could serve a great hero, and what is told of nobody", () => {
  const floating = vi.spyOn(SendMsgTools, "message");
  SysRef.cardLibraManager.openCardPanel(chaos);
  expect(screenOf(viewer).boxSis.visible).toBe(false);
  SysRef.cardLibraManager.openCardPanel(20310);
  const { boxSis, box0, box1 } = screenOf(viewer);
  const locked = [box0, box1].map(box => partsOf<{ _imgS: { visible: boolean } }>(box)._imgS.visible);
  expect([boxSis.visible, locked]).toEqual([true, [false, true]]);
  viewer.closeMe();
  CardLegendTip.getMe().open(CardTool.getNewCard(1000001, true));
  expect(floating).toHaveBeenCalledWith("该英雄尚无人物志");
  // what the server says counts
  answer("3.127", { log: [{ itemid: ferryman, itemcount: 0 }] });
  // The message replaces the whole log. The ferryman is in it with a count of 0, so his reward
  // waits; the other hero is missing from it and is no longer lit.
  expect([SysRef.cardLibraManager.isTip(ferryman), SysRef.cardLibraManager.isLit(ascended)]).toEqual([true, false]);
});
