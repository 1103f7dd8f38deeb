/*
 * Drives the curio screens by taps and drags against a joined server world, then checks what
 * shows, what the manager keeps and what the server's player holds. A test gives curios on the
 * server, lets the update reach ChipManager, presses buttons and reads the result through small
 * helpers. The tests share `server`, the `message` spy and `hero`, which is a fresh hero before
 * each test. Steps must be parted by `pass`, since answers and opening screens need time to
 * arrive; the room has to be open before `pieces` or `topRow` can read its grid.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { foldAttributes } from "#client/gamePlay/rules/combatPower";
import type { Container } from "#engine/Container";
import type { CheckBox } from "#engine/controls/CheckBox";
import type { List } from "#engine/controls/List";
import { pointer } from "#engine/Pointer";
import { WealthType } from "#server/feature";
import { addCurios } from "#server/features/curios/curioBag";
import { curios } from "#server/features/curios/curios";
import { powerOf } from "#server/features/heroes/strength";
import { items } from "#server/features/items";
import { showAlone } from "#server/features/social/shownHero";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { answer, drag, know, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../../combat/CombatChlgManager";
import { MessageBox } from "../../messageBox/MessageBox";
import { partsOf } from "../../Others/ListCell";
import { CPChangeTip } from "../../rolePortrait/CPChangeTip";
import { CardPanel } from "../CardPanel";
import "../cardBase/CardBagManager";
import { CardTool } from "../cardBase/CardTool";
import type { DisplayRecord } from "../cardBase/HeroRecord";
import "../format/CardFormatManager";
import "./ChipManager";
import type { Chip } from "./chip";
import { ChipRollManager } from "./roll/ChipRollManager";
import type { ChipGrid } from "./runtime/ChipGrid";
import { ChipAttrPanel } from "./tip/ChipAttrPanel";
import { ChipBackTip } from "./tip/ChipBackTip";
import { ChipIntenBagTip } from "./tip/ChipIntenBagTip";
import { ChipIntenTip } from "./tip/ChipIntenTip";
import { ChipRedoManager } from "./tip/ChipRedoManager";
import { ChipResolvePrePanel } from "./tip/ChipResolvePrePanel";
import { ChipTips } from "./tip/ChipTips";

/** For heroes of the water: a great cauldron and a crossbow for all who fight, and a small tally. */
const [cauldron, crossbow, tally] = [733411, 733311, 733114];
/** One for the same hero, and an orange thing of the tally's shape. */
const [cup, seal, common] = [734114, 730014, 730001];
/**
 * Materials. The nameless thing can take a curio's place as fodder, a re-roll by choice costs one
 * compass, and lacquer comes back when curios are taken apart.
 */
const [lacquer, nameless, compass, gold] = [702421, 702422, 702014, 701001];

startScreens();
know(CardPanel, ChipTips, ChipIntenBagTip, ChipIntenTip, ChipRedoManager);
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
vi.spyOn(CPChangeTip.getMe(), "showCPChange").mockReturnValue();
const server = joinWorld(...heroFeatures, items, curios);
// ChipManager reads the table of the cabinet's places on this notice. Until then `slots` is empty
// and `checkLock` calls every place closed.
tell(BASE_LOADED);
const message = vi.spyOn(SendMsgTools, "message");

let hero = 0;

/** Presses something until it can be dragged, and takes it so many pixels further. */
function hold(target: Container, way: { x: number; y: number }): void {
  const { x, y } = target.localToGlobal({ x: target.width / 2, y: target.height / 2 });
  pointer.down(x, y);
  pass(250);
  // The way is taken in two moves, so there is a point halfway before the piece is let go at its
  // goal.
  pointer.move(x + way.x / 2, y + way.y / 2);
  pass(16);
  pointer.move(x + way.x, y + way.y);
  pass(16);
  pointer.up(x + way.x, y + way.y);
  // Leaves time for the server's answer, so that callers can check the new place at once.
  pass(100);
}

beforeEach(() => {
  server.change(player => {
    // Level 60 is enough for curios; the second test drops it to 30 and is refused.
    player.wallet.set(WealthType.LEVEL, 60);
    hero = player.heroes.add(20409, { lev: 180, insqua: 6 }).cardonlyid;
  });
  // Otherwise `told` could return a message from the test before.
  message.mockClear();
});

/**
 * Adds one curio per kind, repeated kinds included, and returns their own numbers in the order of
 * the arguments.
 */
function give(...kinds: number[]): number[] {
  const ids: number[] = [];
  server.change(player => ids.push(...kinds.map(kind => addCurios(player, kind)[0].onlyid)));
  return ids;
}
/**
 * Gives 900 of each material and 9,000,000 of gold; later counts such as 899 start from here.
 */
const afford = (): void =>
  server.change(player =>
    player.gain(
      [lacquer, nameless, compass, gold, 701002].map(type => ({ type, value: type === gold ? 9_000_000 : 900 })),
    ),
  );

/** Opens the room of curios for the hero. */
function openRoom() {
  CardPanel.getMe().openCardTabs(hero, 6);
  pass(500);
  return screenOf(SysRef.chipManager);
}

/**
 * The drawn pieces of the hero's curios in the manager's order, so `pieces()[0]` belongs to
 * `placesOf()[0]`.
 */
const pieces = (): ChipGrid[] =>
  SysRef.chipManager.getItemByCard(hero).map(({ chipInfo }) => {
    // Matched by identity: `keep` swaps `chipInfo` on each update, so a piece that still holds an
    // old record isn't found.
    const list = screenOf(SysRef.chipManager).listChip;
    return list.children
      .flatMap(({ children }) => children as ChipGrid[])
      .find(one => one.info?.chipInfo === chipInfo)!;
  });
/** The taken cells of the first row, as bits. */
const topRow = (): number => screenOf(SysRef.chipManager).listChip.getBit()[0];
/**
 * Pairs of column and row on the grid, in the order in which the bag keeps the curios, not by
 * place. What stands in the cabinet is left out.
 */
const placesOf = (): number[][] =>
  SysRef.chipManager.getItemByCard(hero).map(({ chipInfo: { posx, posy } }) => [posx, posy]);
const curio = (id: number): Chip => SysRef.chipManager.bag.get(id)!;
/**
 * The client's own sum; `onServer` reckons the same hero from the server's player, and the two
 * have to agree.
 */
const power = (): number => CardTool.getCard(hero)!.Cp;
const onServer = (): number => powerOf(server.player, server.player.heroes.find(hero)!);
const box = (list: List, index: number): CheckBox => partsOf<{ checkBox: CheckBox }>(list.cells[index]).checkBox;
/**
 * Undefined if nothing was said since the test began. A message lingers until the next one, so a
 * check proves something new only when the text differs from the last.
 */
const told = (): unknown => message.mock.lastCall?.[0];

/** Answers the next question. */
function agree(yes = true): void {
  // The box is mocked, so its callbacks are called by hand: argument 1 for yes, argument 2 for no.
  // A question must have been asked before, but either callback may be absent.
  const ask = vi.mocked(MessageBox.showMsg);
  ask.mock.lastCall![yes ? 1 : 2]?.(yes);
  pass(100);
}
vi.spyOn(MessageBox, "showMsg").mockReturnValue(undefined as never);

test("one press fills the grid, and what lies there can be dragged", () => {
  const { btnAutoSet, btnAutoOff, imgTip, listBag } = openRoom();
  const before = power();
  tap(btnAutoSet);
  expect(told()).toBe("没有可以放入的古董");
  give(tally, cauldron, crossbow);
  expect(imgTip.visible).toBe(true);
  tap(btnAutoSet);
  pass(100);
  // In the order given: tally, cauldron, crossbow. The tally lies to the right of the two others,
  // though it came first.
  expect(placesOf()).toEqual([
    [4, 0],
    [0, 0],
    [2, 0],
  ]);
  expect([imgTip.visible, power() > before, power()]).toEqual([false, true, onServer()]);

  const [small, large] = pieces();
  // A cell is 95 pixels wide, so this would be one column right and three rows down, from [4, 0]
  // to [5, 3].
  drag(small, { x: 95, y: 95 * 3 });
  expect(placesOf()[0]).toEqual([4, 0]);
  // a finger has to rest before it drags
  hold(small, { x: 95, y: 95 * 3 });
  expect(placesOf()[0]).toEqual([5, 3]);
  // what lies there anew has its picture from before
  expect(pieces()[0]).toBe(small);
  // Five columns left and three rows up from [5, 3] is [0, 0], where the cauldron lies, so the
  // piece stays and springs back to x = 475.
  hold(pieces()[0], { x: -95 * 5, y: -95 * 3 });
  expect(placesOf()[0]).toEqual([5, 3]);
  expect([pieces()[0].x, large.x]).toEqual([95 * 5, 0]);

  tap(partsOf<{ ctn: Container }>(listBag.cells[0]).ctn);
  const { btnInten, btnRoll } = screenOf(ChipTips.getMe());
  expect([btnInten.visible, btnRoll.visible]).toEqual([true, true]);
  // only the red ones can be rolled
  ChipTips.getMe().open(curio(give(seal)[0]));
  pass(500);
  expect([btnInten.visible, btnRoll.visible]).toEqual([true, false]);
  ChipTips.getMe().closeMe();
  tap(pieces()[0]);
  tap(screenOf(ChipTips.getMe()).btnOff);
  pass(500);
  expect(placesOf()).toHaveLength(2);
  tap(btnAutoOff);
  pass(100);
  // `before` was taken with an empty grid, so nothing of the curios' gains may be left.
  expect([placesOf(), power()]).toEqual([[], before]);
});

test("what the server refuses goes back, and a second copy too many isn't asked for", () => {
  openRoom();
  const [first] = give(tally, tally, tally);
  // The tally isn't worn yet, and the client sends the move unchecked, so this refusal is the
  // server's.
  SysRef.chipManager.reqMove(first, 3, 3);
  pass(100);
  expect(told()).toBe("该古董尚未穿戴");
  // `setGrid` counts what the hero wears by the server's updates, hence the wait after each. The
  // counts are 0, 1 and 2, and at 2 the client itself says no without a request.
  for (const chip of SysRef.chipManager.bags) {
    SysRef.chipManager.setGrid(chip);
    pass(700);
  }
  expect([told(), placesOf()]).toEqual([
    "已达最大穿戴数量",
    [
      [0, 0],
      [1, 0],
    ],
  ]);
  // a piece that was laid there in vain is gone again
  const [other] = give(cup);
  server.change(player => player.wallet.set(WealthType.LEVEL, 30));
  SysRef.chipManager.setGrid(curio(other));
  pass(100);
  // Bits 0 and 1 are the two tallies. The cup's cells are free again because a refused request
  // makes the manager draw the panel anew.
  expect([told(), topRow()]).toEqual(["古董尚未开启", 0b11]);
});

test("a curio that lies in the ordinary bag joins the others", () => {
  server.change(player => player.bag.add(common, 1));
  ChipTips.getMe().open(world.data.bag.getItemByBaseId(common)!);
  pass(500);
  const { btnUse, boxUse1 } = screenOf(ChipTips.getMe());
  expect([btnUse.visible, boxUse1.visible]).toEqual([true, false]);
  tap(btnUse);
  pass(100);
  // Only the server's update fills `bags`, so finding it there shows that using the item made a
  // curio of it.
  expect(SysRef.chipManager.bags.map(({ dwBaseId }) => dwBaseId)).toEqual([common]);
});

test("the cabinet gives what its places give, and counts for suits", () => {
  const { btnAutoSet, btnCollect, btnAutoOff, listChip2, imgTip } = openRoom();
  give(tally, cauldron, cup);
  // The second in the bag is the cauldron; it goes onto the grid because the cabinet isn't showing
  // yet.
  SysRef.chipManager.setGrid(SysRef.chipManager.bags[1]);
  pass(700);
  // Taken with the cauldron already worn, so that later differences come from the cabinet alone.
  const before = power();
  tap(btnCollect);
  tap(btnAutoSet);
  pass(100);
  expect(imgTip.visible).toBe(false);
  tap(btnCollect);
  // the grid has room for the cup
  expect(imgTip.visible).toBe(true);
  // Back to the cabinet: the next press of `btnAutoSet` has to find that one full.
  tap(btnCollect);
  const [stored] = SysRef.chipManager.getItemByCard(hero, true);
  // the tally completes a suit with the cauldron on the grid
  expect([stored.dwBaseId, SysRef.chipManager.getSuitNum2(tally, hero)]).toEqual([tally, 2]);
  expect([power() > before, power()]).toEqual([true, onServer()]);
  // whoever looks at him sees the same
  const { owner, ...record } = showAlone(server.player, server.player.heroes.find(hero)!);
  // Here the gains come from `collections` and `collectionstores` in the record, while the
  // player's own hero is reckoned from the bag. Both ways must give the same.
  const seen = { ...owner, ...record } as DisplayRecord;
  expect(foldAttributes(CardTool.getInsAttr(seen))).toEqual(foldAttributes(CardTool.getInsAttrByID(hero)));
  expect(SysRef.chipManager.getSkills(seen)).toEqual(SysRef.chipManager.getSkills({ cardonlyid: hero }));
  tap(btnAutoSet);
  expect(told()).toBe("收藏槽已满");
  SysRef.chipManager.openAttr();
  pass(500);
  expect(screenOf(ChipAttrPanel.getMe()).boxSkill.visible).toBe(true);
  ChipAttrPanel.getMe().closeMe();
  tap(listChip2.cells[0]);
  expect(screenOf(ChipTips.getMe()).boxCollect.visible).toBe(true);
  ChipTips.getMe().closeMe();
  // While the cabinet shows, this empties the cabinet and leaves the grid: power falls back to
  // that with the cauldron worn.
  tap(btnAutoOff);
  pass(100);
  expect(power()).toBe(before);
});

test("a curio rises, and takes others on some levels", () => {
  openRoom();
  const [id, , raised] = give(tally, seal, seal);
  ChipIntenTip.getMe().open(curio(id));
  pass(500);
  const { btnIntens, listCost, labLev } = screenOf(ChipIntenTip.getMe());
  tap(btnIntens);
  expect(told()).toBe("材料不足");
  afford();
  // Leaves one nameless thing of 900, just enough for the single level below that takes a curio.
  server.change(player => {
    player.bag.take(nameless, 899);
  });
  // The first three levels cost materials alone; the step from 3 to 4 also asks for one curio.
  for (let level = 0; level < 3; level++) tap(btnIntens);
  expect([labLev.text, listCost.visible]).toEqual(["3", true]);
  SysRef.chipManager.reqIntens(raised);
  pass(100);
  tap(btnIntens);
  expect([told(), curio(id).chipInfo.level]).toEqual(["消耗的古董不足", 3]);

  tap(listCost.cells[0]);
  pass(500);
  const { listBag, btnCancel, btnSure, labCnt } = screenOf(ChipIntenBagTip.getMe());
  // a nameless thing, the plain one, and the one that was raised
  expect((listBag.array as Chip[]).map(({ chipInfo }) => chipInfo?.level)).toEqual([undefined, 0, 1]);
  // A raised curio isn't ticked until a question is answered, so the count stays at 0/1 before
  // `agree`.
  tap(box(listBag, 2));
  expect([box(listBag, 2).selected, labCnt.text]).toEqual([false, "0/1"]);
  agree();
  expect([box(listBag, 2).selected, labCnt.text]).toEqual([true, "1/1"]);
  tap(box(listBag, 1));
  expect([told(), box(listBag, 1).selected]).toEqual(["已达最大数量", false]);
  tap(box(listBag, 2));
  // Pressing this picks the nameless thing by itself and leaves both seals unticked.
  tap(btnCancel);
  expect([0, 1, 2].map(index => box(listBag, index).selected)).toEqual([true, false, false]);
  tap(btnSure);
  pass(500);
  // The nameless thing has no `chipInfo`, so `reqIntens` sends no `resolveids` and `param1` = 1 -
  // 0 = 1. All three curios therefore remain.
  tap(btnIntens);
  expect([labLev.text, server.player.bag.count(nameless), SysRef.chipManager.bag.size]).toEqual(["4", 0, 3]);

  tap(screenOf(ChipIntenTip.getMe()).btnBack);
  pass(500);
  expect((screenOf(ChipBackTip.getMe()).listItems.array as Chip[]).map(({ dwBaseId }) => dwBaseId)).toEqual([
    ...[lacquer, nameless, gold],
  ]);
  // Counted just before the reset, so the difference afterwards is what came back, 20 lacquer.
  const spent = server.player.bag.count(lacquer);
  tap(screenOf(ChipBackTip.getMe()).btnResolve);
  pass(500);
  expect([curio(id).chipInfo.level, server.player.bag.count(nameless)]).toEqual([0, 1]);
  expect(server.player.bag.count(lacquer) - spent).toBe(20);
});

test("a re-roll brings another curio of the same shape, which the player may keep", () => {
  openRoom();
  const [id] = give(crossbow);
  afford();
  ChipRollManager.getMe().open(curio(id));
  pass(500);
  const { btnRoll, btnSave, boxAttr2, checkUseProp, listCamp, listJob, listCampAttr, listJobAttr } = screenOf(
    ChipRollManager.getMe(),
  );
  // Fixes the server's draw, so that the result doesn't vary from run to run.
  setChance(() => 0);
  tap(btnRoll);
  pass(100);
  // The offered kind waits here beside the old `baseid` until it is kept.
  const result = curio(id).chipInfo.xilianbaseid;
  expect([boxAttr2.visible, result !== crossbow, result > 0]).toEqual([true, true, true]);
  tap(btnSave);
  pass(100);
  expect([curio(id).dwBaseId, curio(id).chipTpl.gridType, boxAttr2.visible]).toEqual([result, 2, false]);

  tap(checkUseProp);
  const missing = ["请选择阵营", "请选择职业", "请选择职业属性", "请选择阵营属性"];
  const steps = [
    () => (listCamp.selectedIndex = 5),
    () => (listJob.selectedIndex = 3),
    () => (listJobAttr.selectedIndex = 0),
  ];
  // Each press names the next missing choice, and the step then makes it. There are four messages
  // but three steps, so the last choice, the camp's attribute, is made after the loop.
  for (const [index, text] of missing.entries()) {
    tap(btnRoll);
    expect(told()).toBe(text);
    steps[index]?.();
  }
  listCampAttr.selectedIndex = 1;
  tap(btnRoll);
  pass(100);
  const { camp, job } = { camp: 5, job: 3 };
  tap(btnSave);
  pass(100);
  expect([curio(id).chipTpl2.camp, curio(id).chipTpl2.job]).toEqual([camp, job]);
  // The first re-roll went without a compass and the four refused presses cost none: 900 - 1 =
  // 899.
  expect(server.player.bag.count(compass)).toBe(899);
});

test("a re-roll shows also when all curios are told anew", () => {
  openRoom();
  const [id] = give(crossbow);
  ChipRollManager.getMe().open(curio(id));
  pass(500);
  const { boxAttr2 } = screenOf(ChipRollManager.getMe());
  expect(boxAttr2.visible).toBe(false);
  // Tells the curio again with an offer on it. `refreshTips` then opens the roll screen anew for
  // the curio it shows, without a press on `btnRoll`.
  answer("3.178", { iteminfos: [{ ...curio(id).chipInfo, xilianbaseid: crossbow }] });
  expect(boxAttr2.visible).toBe(true);
});

test("curios are taken apart after a look at what comes back", () => {
  const { btnAutoSet } = openRoom();
  give(cauldron);
  tap(btnAutoSet);
  pass(100);
  const [worn] = SysRef.chipManager.getItemByCard(hero);
  const free = give(730001, 730002);
  ChipRedoManager.getMe().open(curio(free[0]));
  pass(500);
  const { btnAuto, btnOper, listBag, labCount } = screenOf(ChipRedoManager.getMe());
  // Worn curios are listed too; this finds the cauldron by its own number, as the order of the
  // list isn't relied on.
  const place = (listBag.array as Chip[]).findIndex(({ chipInfo }) => chipInfo.onlyid === worn.chipInfo.onlyid);
  tap(box(listBag, place));
  agree(false);
  // The curio that the screen was opened with is already chosen, and the worn one isn't added
  // after a no.
  expect(labCount.text).toBe("1/20");
  tap(btnAuto);
  // Choosing by button adds the other free curio but passes over the worn one.
  expect(labCount.text).toBe("2/20");
  tap(btnOper);
  agree();
  pass(500);
  const preview = screenOf(ChipResolvePrePanel.getMe());
  expect((preview.listItems.array as Chip[]).map(({ dwBaseId, dwCount }) => [dwBaseId, dwCount])).toEqual([
    [lacquer, 17],
  ]);
  tap(preview.btnSell);
  pass(500);
  // The player had no lacquer before, so the count equals the 17 of the preview.
  expect([server.player.bag.count(lacquer), free.some(id => SysRef.chipManager.bag.has(id))]).toEqual([17, false]);
});
