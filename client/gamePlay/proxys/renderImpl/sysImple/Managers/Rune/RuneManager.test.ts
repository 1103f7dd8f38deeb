/*
 * Plays through the divine stones from the player's side: tests change a simulated server, open
 * the real screens, tap their parts and compare what the client shows with what the server holds.
 * The server, the screens and the message spy are shared by the whole module, so beforeEach
 * empties the stone bag and refills wallet and materials, and afterEach closes windows. Time moves
 * on through pass, which lets answers and closings finish before the next check. Several tests
 * hold answers back with isLate, to check what happens when a window has turned to another stone
 * meanwhile.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import { WealthType } from "#server/feature";
import { powerOf } from "#server/features/heroes/strength";
import { stoneForge } from "#server/features/stones/forge";
import { stoneGrowth } from "#server/features/stones/growth";
import { stoneRolls } from "#server/features/stones/rolls";
import { addStones, kept, makeStone, removeStones, stones } from "#server/features/stones/stones";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { answer, know, pass, screenOf, standIn, startScreens, tap, tapAtOnce, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { CardPanel } from "../card/CardPanel";
import "../card/cardBase/CardBagManager";
import { CardTool } from "../card/cardBase/CardTool";
import "../card/equip/CardEquipManager";
import "../card/format/CardFormatManager";
import "../combat/CombatChlgManager";
import "../combine/awakeComb/AwakeCombManager";
import "../combine/EquipComPanel";
import "../fate/FateMainManager";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { partsOf } from "../Others/ListCell";
import { CPChangeTip } from "../rolePortrait/CPChangeTip";
import { SkillTips } from "../tips/SkillTips";
import "./CombineManager";
import { RuneBagDerive } from "./RuneBagDerive";
import { RuneBagPanel } from "./RuneBagPanel";
import { RuneBreakPanel } from "./RuneBreakPanel";
import { RuneChange } from "./RuneChange";
import { RuneChangePanel } from "./RuneChangePanel";
import "./RuneForgePanel";
import { RuneFreePanel } from "./RuneFreePanel";
import { RuneIntensPanel } from "./RuneIntensPanel";
import "./RuneManager";
import { RuneSkill } from "./RuneSkill";
import { RuneSkillPanel } from "./RuneSkillPanel";
import { RuneTips } from "./RuneTips";
import { SelectRunePanel } from "./SelectRunePanel";

startScreens();
know(CardPanel, RuneBagPanel, RuneBreakPanel, RuneChange, RuneChangePanel, RuneIntensPanel);
know(RuneSkill, RuneSkillPanel, RuneTips, SelectRunePanel);
const server = joinWorld(...heroFeatures, stones, stoneGrowth, stoneRolls, stoneForge);
// Answers yes to both questions about what is open, so that no test depends on what the player has
// unlocked.
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
vi.spyOn(CPChangeTip.getMe(), "showCPChange").mockReturnValue();
/**
 * The spy still calls the real method; it is here to record the texts that refusals show.
 */
const message = vi.spyOn(SendMsgTools, "message");

/**
 * A breakthrough turns the red kind into the broken one, as the second test shows; core serves as
 * material.
 */
const [green, red, broken, core] = [800001, 800005, 800006, 800023];
const panel = CardPanel.getMe();

/**
 * Changes the server's player, so the client learns of the stones through messages. Each piece is
 * made by a call of its own.
 */
const give = (kind: number, pieces = 1): void =>
  server.change(player =>
    addStones(
      player,
      Array.from({ length: pieces }, () => makeStone(player, kind)),
    ),
  );
/**
 * Kinds in the client's bag in its own order, which is by falling quality, with stones that only
 * give experience included.
 */
const bag = (): number[] => SysRef.runeManager.allRune.map(({ baseid }) => baseid);
/**
 * The body of a message with the whole bag, in which just the stone with this id is left out.
 */
const bagWithout = (gone: number) =>
  SysRef.runeManager.allRune.flatMap(({ onlyid, baseid }) => (onlyid === gone ? [] : { onlyid, baseid }));
const part = (list: List, index: number, name: string): Container =>
  partsOf<Record<string, Container>>(list.cells[index])[name];

beforeEach(() => {
  tell(BASE_LOADED);
  // Several tests expect the same text, so a call left from an earlier one could make a check pass
  // by mistake.
  message.mockClear();
  server.change(player => {
    player.wallet.set(WealthType.LEVEL, 60);
    player.wallet.set(WealthType.GOLD, 5_000_000);
    player.bag.add(720101, 999);
    // Takes out the stones in the bag. What the tests add to the item bag isn't cleared here.
    removeStones(player, kept.of(player).bag);
  });
});
afterEach(() => {
  for (const one of [RuneTips, RuneIntensPanel, RuneChange, RuneChangePanel, RuneBagPanel]) one.getMe().closeMe();
  panel.closeMe();
  // Gives the closings time to finish before the next test opens the same windows.
  pass(500);
});

test("a hero puts on a stone from the list, and is as strong as the server says", () => {
  let id = 0;
  server.change(({ heroes }) => {
    id = heroes.add(10308, { lev: 120 }).cardonlyid;
  });
  give(red);
  give(core);
  const hero = CardTool.getCard(id)!;
  // A function, because the strength has to be worked out anew after the stone is on.
  const onServer = () => powerOf(server.player, server.player.heroes.find(id)!);
  const before = hero.Cp;
  panel.openCard(hero);
  const ui = screenOf(panel);
  tap(ui.boxEquip4);
  const { listBag, boxEquip } = screenOf(RuneBagPanel.getMe());
  // The bag holds two stones but the list has one row: the core isn't offered for wearing.
  expect([listBag.array.length, boxEquip.visible]).toEqual([1, false]);
  tap(part(listBag, 0, "btnOper"));
  pass(500);
  // wearResult closes the bag panel and drops the worn stone by its id, which leaves the core.
  expect([RuneBagPanel.getMe().isOpen, bag()]).toEqual([false, [core]]);
  // The first check is needed too: without it, equal values would also pass if the stone gave
  // nothing on either side.
  expect([hero.Cp > before, hero.Cp]).toEqual([true, onServer()]);

  // The same tap opens the tip now, since the place is filled.
  tap(ui.boxEquip4);
  const tip = screenOf(RuneTips.getMe());
  expect([tip.labName.text, tip.btnMelt.label, tip.btnCom.label]).toEqual(["赤霄神石", "卸 下", "突 破"]);
  tap(tip.btnMelt);
  pass(500);
  // The red stone comes back last yet stands first, as the bag is sorted by quality. The strength
  // returns to exactly what it was.
  expect([RuneTips.getMe().isOpen, bag(), hero.Cp]).toEqual([false, [red, core], before]);
});

test("a stone breaks through with two others, then grows and rises", () => {
  give(red, 3);
  give(core, 15);
  RuneBreakPanel.getMe().showPanel(SysRef.runeManager.runeBag[0].data);
  const ui = screenOf(RuneBreakPanel.getMe());
  tap(ui.btnBreak);
  // Without chosen material the breakthrough is refused, and the three red stones stay for the
  // next try.
  expect(message).toHaveBeenLastCalledWith("需消耗两个材料神石");
  tap(ui.imgItem1);
  const { listBag, btnSure } = screenOf(RuneBagDerive.getMe());
  for (const row of [0, 1]) tap(part(listBag, row, "state"));
  tap(btnSure);
  pass(500);
  tap(ui.btnBreak);
  pass(500);
  // Of three red stones two are spent and one becomes the broken kind, so the bag goes from 18
  // stones to 16, and a core follows directly.
  expect(bag().slice(0, 2)).toEqual([broken, core]);

  RuneIntensPanel.getMe().showMe(SysRef.runeManager.runeBag[0].data);
  const grow = screenOf(RuneIntensPanel.getMe());
  tap(grow.btnInten);
  expect(message).toHaveBeenLastCalledWith("未选择材料神石");
  for (const row of [0, 1]) tap(part(grow.listBag, row, "select"));
  // Read before the tap, because growing redraws the label with the level after the next one.
  const promised = grow.labNewLev.text;
  tap(grow.btnInten);
  pass(100);
  // Fetched again, since handleRet puts a newly read stone into the bag in place of the old one.
  const [stone] = SysRef.runeManager.runeBag;
  // One grown stone and 15 cores less the two spent make 14.
  expect([`+${stone.lev}`, grow.labName.text, bag().length]).toEqual([promised, `九霄神石${promised}`, 14]);
  // what has just grown is marked
  expect(grow.listNIntenAttr0.array.every(row => (row as { isnew: boolean }).isnew)).toBe(true);
  grow.tabType.selectedIndex = 1;
  pass(100);
  tap(grow.btnUpgrade);
  pass(100);
  // The first seven characters are the name, the dot and the grade; a level that may follow is cut
  // off.
  expect([SysRef.runeManager.runeBag[0].tpl.star, grow.labName.text.slice(0, 7)]).toEqual([1, "九霄神石·一阶"]);
});

// The two messages take different ways through the manager: the change has no isadd, so changeRune
// drops the id, while the whole bag makes refreshRuneBag build its list anew. Both end in showBag,
// which refreshes the open window.
test.each([
  ["by itself", "3.73" as const, (gone: number) => ({ changed: [{ onlyid: gone }] })],
  ["with the whole bag", "3.33" as const, (gone: number) => ({ amulets: bagWithout(gone) })],
])("what has left the bag can't be chosen any more, told %s", (_, id, body) => {
  give(broken);
  give(core, 3);
  RuneIntensPanel.getMe().showMe(SysRef.runeManager.runeBag.find(({ baseid }) => baseid === broken)!.data);
  const { listBag, btnInten } = screenOf(RuneIntensPanel.getMe());
  tap(part(listBag, 0, "select"));
  answer(id, body((listBag.array[0] as { onlyid: number }).onlyid));
  // Three cores were on offer and one has gone. The refusal below shows that the choice went with
  // it, and not just its row.
  expect(listBag.array).toHaveLength(2);
  tap(btnInten);
  expect(message).toHaveBeenLastCalledWith("未选择材料神石");
});

test("on a slow line a stone that has grown doesn't take the place of the one in view", () => {
  give(broken, 2);
  give(core, 3);
  const window = RuneIntensPanel.getMe();
  const [first, second] = SysRef.runeManager.runeBag.filter(({ baseid }) => baseid === broken);
  window.showMe(first.data);
  const { listBag, btnInten, labName } = screenOf(window);
  tap(part(listBag, listBag.array.length - 1, "select"));
  // From here on the answer is held back, so that the window can close and open for the second
  // stone before the first one's growth is told.
  server.isLate = true;
  tap(btnInten);
  window.closeMe();
  pass(500);
  window.showMe(second.data);
  server.isLate = false;
  pass(2000);
  // A level above 0 proves that the late answer did arrive. Without that the name lacking a level
  // would prove nothing.
  expect([SysRef.runeManager.runeBag.some(({ lev }) => lev > 0), labName.text]).toEqual([true, "九霄神石"]);
});

test("a roll shows beside what the stone has, and only what is kept counts", () => {
  give(red);
  RuneChange.getMe().showMe(SysRef.runeManager.runeBag[0].data);
  const ui = screenOf(RuneChange.getMe());
  expect(ui.btnSave.visible).toBe(false);
  // The stone's own skills, to be compared after the roll, which must leave them alone until it is
  // saved.
  const before = ui.listSkill1.array;
  tap(ui.btnRoll);
  expect([ui.btnSave.visible, ui.listAttr2.array.length, ui.labPro.text]).toEqual([true, 2, "1/30"]);
  server.change(({ bag: things }) => things.take(720101, 900));
  // beforeEach adds to this item without clearing it, so the expected number is read from the
  // server instead of being written down.
  expect(ui.labNumItem.text).toMatch(new RegExp(`^${server.player.bag.count(720101)}/`));
  const rolled = ui.listSkill2.array;
  expect(ui.listSkill1.array).toEqual(before);
  tap(ui.btnSave);
  // Saving moves the roll over to the stone's own list, and with nothing left to keep the button
  // goes.
  expect([ui.btnSave.visible, ui.listSkill1.array]).toEqual([false, rolled]);
});

test("a roll is there at the next opening when the window was closed before the answer", () => {
  give(red);
  const show = () => RuneChange.getMe().showMe(SysRef.runeManager.runeBag[0].data);
  show();
  tapAtOnce(screenOf(RuneChange.getMe()).btnRoll);
  RuneChange.getMe().closeMe();
  // The answer comes while the window is closed. takeRoll belongs to the manager, so it still
  // stores the count and renews the stone's lists.
  pass(500);
  show();
  const { btnSave, listSkill2, labPro } = screenOf(RuneChange.getMe());
  expect([btnSave.visible, listSkill2.array.length > 0, labPro.text]).toEqual([true, true, "1/30"]);
});

// The same steps run on the two roll screens, one for each kind of stone. The parts are fetched by
// a function, so that this happens once the screen is showing.
test.each([
  ["before the breakthrough", red, RuneChange.getMe(), () => screenOf(RuneChange.getMe())],
  ["after it", broken, RuneChangePanel.getMe(), () => screenOf(RuneChangePanel.getMe())],
])("on a slow line each roll is paid for the stone in view and counts for all, %s", (_when, kind, screen, uiOf) => {
  give(kind, 2);
  const { runeBag } = SysRef.runeManager;
  server.isLate = true;
  screen.showMe(runeBag[0].data);
  const { btnRoll, labPro } = uiOf();
  tap(btnRoll);
  screen.closeMe();
  pass(500);
  // The second stone is in view before the answer for the first one comes.
  screen.showMe(runeBag[1].data);
  pass(1500);
  server.isLate = false;
  pass(500);
  // The second stone hasn't been rolled, yet the count reads 1: it is kept by tier and not by
  // stone.
  expect(labPro.text).toBe("1/30");
  tap(btnRoll);
  // Each stone has a waiting roll of its own, so the second tap paid for the second stone and the
  // late answer didn't land on it.
  expect(SysRef.runeManager.runeBag.map(({ data }) => data.tmpskills.length > 0)).toEqual([true, true]);
});

test("after the breakthrough each part is rolled by itself, or chosen", () => {
  give(broken);
  // The single item that the choice ticked at checkItem1 needs.
  server.change(player => player.bag.add(702016, 1));
  RuneChangePanel.getMe().showMe(SysRef.runeManager.runeBag[0].data);
  const ui = screenOf(RuneChangePanel.getMe());
  tap(ui.btnRoll);
  expect([ui.listSkill2.array.length, ui.btnSave.visible, ui.tabRefine.visible]).toEqual([2, true, false]);
  ui.tabChange.selectedIndex = 1;
  pass(1000);
  // The waiting roll is one of skills, so on the tab of attributes there is nothing to save yet.
  expect([ui.listAttr1.array.length, ui.btnSave.visible]).toEqual([2, false]);
  tap(ui.checkItem1);
  tap(ui.btnRoll);
  // With the box ticked, a roll is refused until each row has its attribute.
  expect(message).toHaveBeenLastCalledWith("有尚未选择的属性");
  for (const row of [0, 1]) {
    tap(part(ui.listSelAttr, row, "btnChoose"));
    // Takes the second attribute offered for each row; the types 1 and 10 expected below are these
    // choices.
    tap(ui.listSelAttr1.cells[1]);
  }
  pass(1000);
  tap(ui.btnRoll);
  pass(100);
  expect(ui.listAttr2.array).toMatchObject([{ type: 1 }, { type: 10 }]);
  // who chooses once goes on choosing, until he turns to the attributes anew
  expect([ui.checkItem1.selected, ui.boxSel.visible, ui.btnSave.visible]).toEqual([true, true, false]);
  // The tick survives the way to the skills, where it shows boxAddSkill. The way back clears it,
  // and the waiting attributes can be saved.
  ui.tabChange.selectedIndex = 0;
  expect([ui.checkItem1.selected, ui.boxAddSkill.visible]).toEqual([true, true]);
  ui.tabChange.selectedIndex = 1;
  expect([ui.checkItem1.selected, ui.btnSave.visible]).toEqual([false, true]);
});

test("stones of one quality are forged, and their score buys one", () => {
  give(green, 3);
  give(red);
  SysRef.combineManager.openMan(SysRef.runeForge);
  pass(1000);
  const ui = screenOf(SysRef.runeForge);
  tap(ui.btnAuto);
  // Three stones of one kind are too few for btnAuto, while picking them by hand is enough to
  // enable the forging at 50%.
  expect(message).toHaveBeenLastCalledWith("数量不足");
  for (const row of [0, 1, 2]) tap(ui.listBag.cells[row]);
  expect([ui.labSucRate.text, ui.btnFruitCom.disabled]).toEqual(["50%", false]);
  tap(ui.btnFruitCom);
  pass(500);
  // Forging uses up the three green stones whether or not it succeeds in giving a better one, and
  // it brings a score of 15.
  expect([bag().includes(green), ui.btnFruitCom.disabled, ui.labWish.text]).toEqual([false, true, "15"]);
  ItemGetPanel.getMe().closeMe();
  pass(500);
  // Sets the score to exactly the price: the purchase brings it from 1000 to 0 and gives a stone
  // of kind 800004.
  server.change(player => player.wallet.set(WealthType.RUNE_SCORE, 1000));
  tap(ui.btnWish);
  tap(screenOf(RuneFreePanel.getMe()).btnChange);
  pass(500);
  expect([bag().includes(800004), ui.labWish.text]).toEqual([true, "0"]);
  // afterEach doesn't know this window or the one of combining, so the test closes both itself.
  ItemGetPanel.getMe().closeMe();
  SysRef.combineManager.closeMe();
});

test("a stone is made to order with two skills", () => {
  server.change(player => player.bag.add(720103, 1));
  SelectRunePanel.getMe().openMe();
  const ui = screenOf(SelectRunePanel.getMe());
  for (const row of [0, 1, 2]) tap(part(ui.listSkill, row, "state"));
  // The third tap is refused and the count stays at two. lastCall is the list of arguments, hence
  // the inner brackets.
  expect([message.mock.lastCall, ui.labCount.text]).toEqual([["只能选择2个神石技能"], "(2/2)"]);
  tap(ui.btnComp);
  pass(500);
  expect([SelectRunePanel.getMe().isOpen, ItemGetPanel.getMe().isOpen, bag()]).toEqual([false, true, [800033]]);
  // its tip lies over what he has got, and that of its skill over both
  RuneTips.getMe().open(SysRef.runeManager.allRune[0] as never);
  tap(part(screenOf(RuneTips.getMe()).listSkill, 0, "imgSkill"));
  tap(screenOf(SkillTips.getMe()));
  // Closed from the top down; SkillTips and ItemGetPanel aren't among the windows that afterEach
  // closes.
  for (const window of [SkillTips, RuneTips, ItemGetPanel]) window.getMe().closeMe();
});
