/*
 * Plays the inscription screens against a test server, from filling a page and wearing it to
 * raising, dissolving and naming. Each test gives the player what it needs on the server, opens
 * the study for a fresh hero and then taps as a player would. The pass() calls between steps leave
 * time for answers and windows. Results are read from the screens and, where it matters, compared
 * with the server's own figures.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { CheckBox } from "#engine/controls/CheckBox";
import type { List } from "#engine/controls/List";
import { WealthType } from "#server/feature";
import { powerOf } from "#server/features/heroes/strength";
import { addInscription, inscriptionBag, inscriptions } from "#server/features/inscriptions/inscriptions";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { answer, know, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { CardPanel } from "../card/CardPanel";
import "../card/cardBase/CardBagManager";
import { CardTool } from "../card/cardBase/CardTool";
import "../card/format/CardFormatManager";
import "../combat/CombatChlgManager";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { MessageBox } from "../messageBox/MessageBox";
import { partsOf } from "../Others/ListCell";
import { CPChangeTip } from "../rolePortrait/CPChangeTip";
import "./GraphManager";
import type { GraphEntry } from "./graphEntry";
import type { GraphOperGrid } from "./runtime/GraphOperGrid";
import { GraphBagTip } from "./tip/GraphBagTip";
import { GraphCardPanel } from "./tip/GraphCardPanel";
import { GraphOperPanel } from "./tip/GraphOperPanel";
import { GraphRenameTip } from "./tip/GraphRenameTip";
import { GraphResolveTip } from "./tip/GraphResolveTip";
import { GraphTips } from "./tip/GraphTips";
import { GraphUpTip } from "./tip/GraphUpTip";
import { ResolvePrePanel } from "./tip/ResolvePrePanel";

/**
 * Builds the id of an inscription from its parts: type 1, level 3, kind 1 gives 10301, and type 1,
 * level 1, kind 2 gives 10102.
 */
const strokes = (type: number, level: number, kind = 1): number => type * 10_000 + level * 100 + kind;
const [ink, knife] = [702301, 702013];

startScreens();
know(CardPanel, GraphTips, GraphOperPanel, GraphResolveTip);
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
// Keeps the tip about changed power from coming up over the screens under test.
vi.spyOn(CPChangeTip.getMe(), "showCPChange").mockReturnValue();
const server = joinWorld(...heroFeatures, inscriptions);
tell(BASE_LOADED);
const message = vi.spyOn(SendMsgTools, "message");

let hero = 0;

beforeEach(() => {
  // Every test gets a hero of its own, who wears no page yet, and a player of level 60.
  server.change(player => {
    player.wallet.set(WealthType.LEVEL, 60);
    hero = player.heroes.add(10308, { lev: 100 }).cardonlyid;
  });
  // Old messages are forgotten, so that lastCall can only come from the running test.
  message.mockClear();
});

const give = (...kinds: number[]): void =>
  server.change(player => {
    for (const kind of kinds) addInscription(player, kind);
  });

/** Opens the study for the hero. */
function openStudy() {
  // Opening the study names no hero, so the card panel has to be on the right one first.
  CardPanel.getMe().openCard(CardTool.getCard(hero));
  SysRef.graphMan.openMe();
  pass(500);
  return screenOf(SysRef.graphMan);
}

/**
 * The places of a group are counted from 1.
 */
const placeIn = (group: Container, index: number): GraphOperGrid => group.getChildByName<GraphOperGrid>(`box${index}`)!;
/**
 * The index counts the cells on the screen and not the entries, so a long list must be scrolled to
 * the right spot first.
 */
const part = <Part extends Container>(list: List, index: number, name: string): Part =>
  partsOf<Record<string, Part>>(list.cells[index])[name];
const names = (list: List): string[] => (list.array as GraphEntry[]).map(({ baseInfo }) => baseInfo.name);

/** Puts what stands first in the open list into the place. */
function putFirst(): void {
  tap(part<Button>(screenOf(GraphOperPanel.getMe()).listEquip, 0, "use"));
  pass(500);
}

test("a page is written, worn, and worth as much as the server says", () => {
  // Two kinds of type 1 and one of type 2, so that the list for a place of the first group has
  // something to leave out.
  give(strokes(1, 3), strokes(1, 1, 2), strokes(2, 2));
  const { box1, box2, labLev, btnTakeOn, imgTipTake, listPage } = openStudy();
  // Taken before anything is worn; dropping the inscription at the end has to bring the power back
  // to exactly this.
  const before = CardTool.getCard(hero)!.Cp;
  expect([placeIn(box1, 1).canTake, placeIn(box2, 1).canTake, btnTakeOn.label]).toEqual([true, true, "穿戴"]);
  tap(placeIn(box1, 1));
  // Only type 1 is offered here, the higher level first; the one of type 2 stays away.
  expect(names(screenOf(GraphOperPanel.getMe()).listEquip)).toEqual(["力拔山兮.3级", "十步一杀"]);
  putFirst();
  expect([labLev.text, placeIn(box1, 1).canTake]).toEqual(["3", false]);
  tap(btnTakeOn);
  pass(500);
  const onServer = () => powerOf(server.player, server.player.heroes.find(hero)!);
  expect([btnTakeOn.label, btnTakeOn.disabled, imgTipTake.visible]).toEqual(["已穿戴", true, false]);
  // The client works out the power itself, so it must not only rise but match the server's figure.
  expect([CardTool.getCard(hero)!.Cp > before, CardTool.getCard(hero)!.Cp]).toEqual([true, onServer()]);
  expect(part(listPage, 0, "equiped").visible).toBe(true);

  tap(placeIn(box1, 1));
  const tip = screenOf(GraphTips.getMe());
  // An inscription on a page can be raised, exchanged or dropped, but the button that leads to
  // dissolving is hidden.
  expect([tip.btnAct, tip.btnUP, tip.btnTake, tip.btnDrop].map(({ visible }) => visible)).toEqual([
    false,
    true,
    true,
    true,
  ]);
  tap(tip.btnDrop);
  pass(500);
  expect([labLev.text, CardTool.getCard(hero)!.Cp]).toEqual(["0", before]);
});

test("a page makes its heroes as strong as it is, whatever is told first", () => {
  give(strokes(1, 3));
  const { box1, btnTakeOn } = openStudy();
  tap(placeIn(box1, 1));
  putFirst();
  tap(btnTakeOn);
  pass(500);
  CardPanel.getMe().closeMe();
  // The number is copied out before the message, since the card may change in place.
  const { CP2 } = CardTool.getCard(hero)!;
  // An update of the page that holds no inscriptions. No message about the hero goes with it, so
  // his power must fall from the page's update alone.
  answer("3.169", { info: { index: 1 } });
  expect(CardTool.getCard(hero)!.CP2).toBeLessThan(CP2);
});

test("what a page takes no more of is grey, but in the place of its own kind", () => {
  // Three of one kind, of which a page takes two, and one of another kind that is still welcome.
  give(...Array(3).fill(strokes(1, 1)), strokes(1, 1, 2));
  const { box1 } = openStudy();
  for (const place of [1, 2]) {
    tap(placeIn(box1, place));
    putFirst();
  }
  const { listEquip } = screenOf(GraphOperPanel.getMe());
  const greys = () => [0, 1].map(index => part<Button>(listEquip, index, "use").gray);
  tap(placeIn(box1, 3));
  // The third of the same kind is grey and the other kind isn't. Grey doesn't stop the tap, which
  // is answered with a message instead.
  expect(greys()).toEqual([true, false]);
  putFirst();
  expect(message.mock.lastCall?.[0]).toBe("该种铭文在本页已达上限");
  tap(placeIn(box1, 1));
  tap(screenOf(GraphTips.getMe()).btnTake);
  // Place 1 already holds this kind, so an exchange there leaves two on the page and nothing has
  // to be grey.
  expect(greys()).toEqual([false, false]);
});

test("a great work waits for the levels of the others", () => {
  // Pairs of each kind, because a page takes no more than two alike.
  give(strokes(4, 2), ...[1, 1, 2, 2].map(kind => strokes(1, 10, kind)), ...[1, 1].map(kind => strokes(2, 10, kind)));
  const { box1, box2, box4, imgLock, labLev } = openStudy();
  expect([imgLock.visible, box4.gray]).toEqual([true, false]);
  tap(box4);
  putFirst();
  // The great work may be put in before its condition is met; it then stays grey.
  expect([imgLock.visible, box4.gray]).toEqual([false, true]);
  for (const place of [1, 2, 3, 4]) {
    tap(placeIn(box1, place));
    putFirst();
  }
  for (const place of [1, 2]) {
    tap(placeIn(box2, place));
    putFirst();
  }
  // Six inscriptions of level 10 make 60. The great work has level 2, which isn't added.
  expect([labLev.text, box4.gray]).toEqual(["60", false]);
});

test("an extra place is opened with a knife", () => {
  const { box6, imgTip1, imgTip2 } = openStudy();
  expect([placeIn(box6, 1).isLocked, imgTip1.visible]).toEqual([true, false]);
  server.change(player => player.bag.add(knife, 1));
  // One knife would open either place, so both tips show.
  expect([imgTip1.visible, imgTip2.visible]).toEqual([true, true]);
  // The question is caught in place of being shown, and calling its second argument with true
  // stands for the player's yes.
  const ask = vi.spyOn(MessageBox, "showMsg").mockReturnValue(undefined as never);
  tap(placeIn(box6, 1));
  expect(ask.mock.lastCall![0]).toContain("铭文刻刀*1");
  ask.mock.lastCall![1]!(true);
  ask.mockRestore();
  pass(500);
  // The only knife is spent: the first place is open, the second still locked, and its tip is
  // gone.
  expect([placeIn(box6, 1).isLocked, placeIn(box6, 2).isLocked, imgTip2.visible]).toEqual([false, true, false]);
});

test("an inscription rises, and stays chosen while the list moves", () => {
  give(strokes(1, 1), strokes(1, 1, 2));
  server.change(player => {
    player.bag.add(ink, 5);
    player.wallet.set(WealthType.GOLD, 100_000);
  });
  openStudy();
  GraphBagTip.getMe().openMe();
  pass(500);
  tap(screenOf(GraphBagTip.getMe()).listGraph.cells[0]);
  tap(screenOf(GraphTips.getMe()).btnUP);
  pass(500);
  const { labLev, btnUp, listBag, labCP, labAddCP } = screenOf(GraphUpTip.getMe());
  expect([labLev.text, labCP.text, labAddCP.text]).toEqual(["力拔山兮", "20", "32"]);
  // Going on to the raising window closes the bag.
  expect([GraphBagTip.getMe().isOpen, part(listBag, 0, "tip").visible]).toEqual([false, true]);
  tap(btnUp);
  pass(1000);
  // The first level has no suffix in its name, the second has. The selection must still point at
  // the raised inscription after the list was built again.
  expect([labLev.text, listBag.selectedIndex, names(listBag)]).toEqual([
    "力拔山兮.2级",
    0,
    ["力拔山兮.2级", "十步一杀"],
  ]);
  // The ink went into the first inscription. With five more the other one can rise again, which
  // shows that ink and not gold was lacking.
  expect(part(listBag, 1, "tip").visible).toBe(false);
  server.change(player => player.bag.add(ink, 5));
  expect(part(listBag, 1, "tip").visible).toBe(true);
  // the whole bag may be told in place of the one
  const [{ onlyId }] = listBag.array as { onlyId: number }[];
  // Carries the same onlyId with the id of level 3, so the window must find its inscription again
  // by onlyId in a bag that now holds nothing else.
  answer("3.161", { packageData: [{ onlyId, baseId: 10301 }] });
  expect(labLev.text).toBe("力拔山兮.3级");
});

test("what stands on no page becomes ink, after a look at what comes back", () => {
  // Eighteen and one make 19, more than the 15 that can go at once.
  give(...Array(18).fill(strokes(1, 1)), strokes(2, 2));
  openStudy();
  GraphBagTip.getMe().openMe();
  pass(500);
  tap(screenOf(GraphBagTip.getMe()).listGraph.cells[0]);
  tap(screenOf(GraphTips.getMe()).btnAct);
  pass(500);
  const { labCnt, btnAuto, btnSure, listGrah } = screenOf(GraphResolveTip.getMe());
  // The one picked in the bag comes already ticked and stands last here, at index 18.
  expect([labCnt.text, listGrah.selectedIndex]).toEqual(["1/15", 18]);
  tap(btnAuto);
  expect(labCnt.text).toBe("15/15");
  // The list opened near its end; cell 0 shows the first entry only after scrolling back.
  listGrah.scrollTo(0);
  pass(100);
  const box = (index: number) => part<CheckBox>(listGrah, index, "checkBox");
  tap(btnSure);
  const preview = screenOf(ResolvePrePanel.getMe());
  // fourteen of the first level, and one of the second
  expect(preview.listItems.array).toMatchObject([{ dwBaseId: ink, dwCount: 14 * 4 + 8 }]);
  tap(preview.btnCancel);
  pass(500);
  // Cancelling the preview must lose neither the ticks nor any inscription.
  expect([labCnt.text, inscriptionBag(server.player).length]).toEqual(["15/15", 19]);
  tap(box(0));
  expect([labCnt.text, box(0).selected]).toEqual(["14/15", false]);
  tap(btnSure);
  tap(screenOf(ResolvePrePanel.getMe()).btnSell);
  pass(500);
  // One tick was taken away, so 14 of 19 go and 5 stay, and the choice starts again from none.
  expect([labCnt.text, listGrah.array.length, inscriptionBag(server.player).length]).toEqual(["0/15", 5, 5]);
  ItemGetPanel.getMe().closeMe();
  tap(btnSure);
  expect(message.mock.lastCall).toEqual(["未选择材料"]);
});

test("pages have names, and the catalogue every inscription at its last level", () => {
  const { btnRename, labName, btnAGift } = openStudy();
  tap(btnRename);
  const rename = screenOf(GraphRenameTip.getMe());
  // An empty name is refused with a message and leaves the window open.
  rename.textName.text = "";
  tap(rename.btnDone);
  expect(message.mock.lastCall).toEqual(["修改失败，请输入名称"]);
  rename.textName.text = "竹谱";
  tap(rename.btnDone);
  pass(1000);
  // This name is turned down: the window stays open for another try and the page keeps its old
  // name.
  expect([GraphRenameTip.getMe().isOpen, labName.text]).toEqual([true, "兰谱"]);
  rename.textName.text = "先锋";
  tap(rename.btnDone);
  pass(1000);
  expect([GraphRenameTip.getMe().isOpen, labName.text]).toEqual([false, "先锋"]);
  tap(btnAGift);
  pass(500);
  tap(screenOf(GraphBagTip.getMe()).btnPreview);
  pass(500);
  const { tabSkill, listGraph } = screenOf(GraphCardPanel.getInstance());
  // The player was given no inscriptions in this test, yet the catalogue lists them, each at level
  // 10.
  expect(names(listGraph)[0]).toBe("力拔山兮.10级");
  tabSkill.selectedIndex = 4;
  expect(names(listGraph)).toEqual(
    ["兰亭序", "出师表", "将进酒", "洛神赋", "正气歌", "逍遥游"].map(name => `${name}.10级`),
  );
  tap(listGraph.cells[2]);
  const tip = screenOf(GraphTips.getMe());
  // An entry of the catalogue isn't owned, so its tip shows the skill but none of the actions.
  expect([tip.boxAct.visible, tip.boxSkill.visible]).toEqual([false, true]);
});
