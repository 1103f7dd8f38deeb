/*
 * Plays the treasure screens against a joined server and compares what both sides hold afterwards.
 * Items and heroes are put in on the server's side, taps and hand-made messages go out from the
 * client, and the results are read from the client's records, the server's bag and wallet, and the
 * last code reported. Each test starts with a fresh swordsman in hero, which the helpers use by
 * default.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { pbQueryIntensifyYiBaoRet, pbResolveYiBaoRet, stItemSynthesiseReturn, stResetYiBaoRet } from "#messages/codes";
import { type Hero, type Item, WealthType } from "#server/feature";
import { powerOf } from "#server/features/heroes/strength";
import { items } from "#server/features/items";
import { melting } from "#server/features/melting";
import { making } from "#server/features/treasures/making";
import { treasures } from "#server/features/treasures/treasures";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { know, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../bags/BagManager";
import "../card/cardBase/CardBagManager";
import { CardPanel } from "../card/CardPanel";
import { CardTool } from "../card/cardBase/CardTool";
import "../card/equip/CardEquipManager";
import { EquipOperCell } from "../card/equip/EquipOperCell";
import { findBetterTreasure } from "../card/equip/treasures";
import "../card/format/CardFormatManager";
import "../combine/awakeComb/AwakeCombManager";
import "../combine/EquipComPanel";
import { ItemGetPanel } from "../item/ItemGetPanel";
import type { ItemInfo } from "../item/ItemInfo";
import { MessageBox } from "../messageBox/MessageBox";
import { partsOf } from "../Others/ListCell";
import "../Rune/CombineManager";
import "../Rune/RuneForgePanel";
import "../Rune/RuneManager";
import { CardSoulResolveTip } from "./CardSoulResolveTip";
import { CardSoulTip } from "./CardSoulTip";
import "./JewelCombManager";
import "./JewelIntenManager";
import { JewelListPanel } from "./JewelListPanel";
import "./JewelManager";
import "./JewelRedoManager";
import { JewelTip } from "./JewelTip";
import { JewResolveTip } from "./JewResolveTip";

const [gourd, lamp, scabbard] = [716001, 716011, 716104];
const [soul, forgeStone] = [721001, 706001];
/** The hero of the scabbard, one of his camp, and one of another; all with ten stars. */
const [swordsman, miller, ferryman] = [10410, 10310, 20310];

startScreens();
know(CardPanel, JewelListPanel, JewelTip, EquipOperCell);
// Answers yes to each question whether a feature is open, so the player's progress locks no screen
// here.
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
const server = joinWorld(...heroFeatures, items, treasures, making, melting);
/**
 * Only watches: without a mock implementation the real method still runs.
 */
const message = vi.spyOn(SendMsgTools, "msgByOper");

let hero: Hero;

/**
 * Finds by kind, so with several of one kind in the bag a test has to pick by id or level itself.
 */
const inBag = (kind: number) => world.data.bag.getItemByBaseId(kind)!;
/**
 * Treasures are read from slot 4. The result is looked up anew on each call, so it shows the level
 * after the latest answer.
 */
const worn = (id = hero.cardonlyid) => CardTool.getEquip(id, 4)!;
/**
 * The second argument of msgByOper is the code of the answer.
 */
const lastCode = () => message.mock.calls.at(-1)?.[1];
const ownPower = () => powerOf(server.player, server.player.heroes.find(hero.cardonlyid)!);
/**
 * The trait gemstoneID is the level on the server's side; the client sees it as param1.
 */
const give = (kind: number, count = 1, traits?: Partial<Item>): void =>
  server.change(player => player.bag.add(kind, count, traits));
/**
 * Goes past the screens, and lets time pass so that the next line sees the outcome.
 */
const send: typeof SysRef.sendRpcNotice = (id, body) => {
  SysRef.sendRpcNotice(id, body);
  pass(1000);
};
const wear = (kind: number, id = hero.cardonlyid): void =>
  send("3.6", { i64WearId: inBag(kind).i64Id, cardonlyid: id });
const intensify = () => tap(screenOf(SysRef.jewIntensMan).btnIntens);

beforeEach(() => {
  // Otherwise lastCode could report an answer from the test before.
  message.mockClear();
  server.change(player => {
    player.wallet.set(WealthType.LEVEL, 60);
    player.wallet.set(WealthType.YB, 1000);
    hero = player.heroes.add(swordsman, { lev: 100 });
  });
  // Makes JewelCombManager collect its recipes, without which its page would have no entries.
  tell(BASE_LOADED);
});

test("a worn treasure gains levels, uses up others of its kind, and loses its levels again", () => {
  give(gourd);
  give(gourd, 1, { gemstoneID: 2 });
  give(soul, 100);
  // Two gourds are in the bag, one with level 2; the one without levels is to be worn, so that the
  // other is left as material.
  const first = [...world.data.bag.items.values()].find(({ dwBaseId, param1 }) => dwBaseId === gourd && !param1)!;
  send("3.6", { i64WearId: first.i64Id, cardonlyid: hero.cardonlyid });
  const before = ownPower();
  SysRef.jewIntensMan.open(worn());
  intensify();
  pass(1000);
  intensify();
  pass(1000);
  intensify();
  pass(1000);
  // Three levels took 100 - 40 = 60 souls and left the second gourd alone.
  expect([worn().param1, server.player.bag.count(soul), server.player.bag.count(gourd)]).toEqual([3, 40, 1]);
  expect(ownPower()).toBeGreaterThan(before);
  expect(CardTool.getCard(hero.cardonlyid)!.Cp).toBe(ownPower());

  // the next level takes the other one, which has levels of its own: their materials come back
  const ask = vi.spyOn(MessageBox, "showMsg").mockImplementation((_text, yes) => yes?.(true) as never);
  intensify();
  pass(1000);
  expect(ask).toHaveBeenCalledOnce();
  // The fourth level costs 40 souls and the gourd, whose two levels give 30 back: 40 - 40 + 30 =
  // 30.
  expect([worn().param1, server.player.bag.count(soul), server.player.bag.count(gourd)]).toEqual([4, 30, 0]);
  intensify();
  // With no gourd left and 30 souls, the fifth level is refused and the treasure stays at 4.
  expect([lastCode(), worn().param1]).toEqual([pbQueryIntensifyYiBaoRet.EC_NORES, 4]);

  SysRef.jewRedoMan.open(worn());
  tap(screenOf(SysRef.jewRedoMan).btnOper);
  // All that the four levels took comes back: 30 + 60 + 40 = 130 souls and one gourd.
  expect([worn().param1, server.player.bag.count(soul), server.player.bag.count(gourd)]).toEqual([0, 130, 1]);
  // The reset costs 100 of the 1000 from beforeEach, and the power is again that of the treasure
  // without levels.
  expect([server.player.wallet.get(WealthType.YB), ownPower()]).toEqual([900, before]);
});

test("only a treasure that is made for him is better for a hero", () => {
  give(gourd);
  wear(gourd);
  const heroes: Hero[] = [hero];
  server.change(player => heroes.push(player.heroes.add(miller), player.heroes.add(ferryman)));
  // worn() without an id reads the swordsman's slot, so all three heroes are measured against the
  // same gourd.
  const better = () =>
    heroes.map(({ cardonlyid }) => findBetterTreasure(CardTool.getCard(cardonlyid)!, worn())?.dwBaseId);
  give(lamp);
  // The lamp suits the camp of the first two heroes, but not the ferryman's.
  expect(better()).toEqual([lamp, lamp, undefined]);
  give(scabbard);
  // The scabbard is the swordsman's own, so it beats the lamp for him alone.
  expect(better()).toEqual([scabbard, lamp, undefined]);
});

test("what the next level wakes has room above its costs, also after a level", () => {
  // At level 4 the next level wakes nothing; once level 5 is reached, the next one does, and the
  // hidden block has to appear.
  give(scabbard, 1, { gemstoneID: 4 });
  give(soul, 500);
  SysRef.jewIntensMan.open(inBag(scabbard));
  const { boxDesc, boxCost, listCost } = screenOf(SysRef.jewIntensMan);
  expect(boxDesc.visible).toBe(false);
  intensify();
  expect([inBag(scabbard).param1, boxDesc.visible]).toEqual([5, true]);
  // The costs must begin where the effect's block ends, or the two would overlap.
  expect(boxCost.y).toBe(boxDesc.y + boxDesc.height);
  // Changes the bag while the tip is open, so the shown count is right only if the tip draws
  // again.
  give(soul, 7);
  expect(listCost.array[0]).toMatchObject({ count: server.player.bag.count(soul) });
});

test("requests made by hand change nothing", () => {
  const { EC_NOBAG, EC_DATAERR, EC_NORES } = pbQueryIntensifyYiBaoRet;
  // Level 3 is chosen because the next level takes another gourd, so the list of copies matters.
  give(gourd, 2, { gemstoneID: 3 });
  give(lamp);
  give(soul, 500);
  const [one, other] = server.player.bag.all.filter(({ dwBaseID }) => dwBaseID === gourd);
  // By default it names the first gourd and no wearer, as both lie in the bag; passing undefined
  // keeps that default.
  const ask = (yibaoitems: number[], itemonlyid = one.i64ItemID, cardonlyid = 0) => {
    send("3.106", { itemonlyid, cardonlyid, yibaoitems });
    return lastCode();
  };
  // In turn: no copy given, the treasure as its own material, and one copy named twice.
  expect([ask([]), ask([one.i64ItemID]), ask([other.i64ItemID, other.i64ItemID])]).toEqual([
    EC_NORES,
    EC_DATAERR,
    EC_DATAERR,
  ]);
  // In turn: a copy of another kind, an id that nobody owns, and a hero who does not wear the
  // treasure.
  expect([ask([inBag(lamp).i64Id]), ask([], 77), ask([], undefined, hero.cardonlyid)]).toEqual([
    EC_DATAERR,
    EC_NOBAG,
    EC_NOBAG,
  ]);
  // The lamp has gained no level, so there is nothing to reset.
  send("3.137", { itemOnlyId: inBag(lamp).i64Id });
  expect(lastCode()).toBe(stResetYiBaoRet.ER_NOINTENSIFY);
  // A soul is not a treasure and cannot be broken up as one.
  send("3.108", { itemids: [inBag(soul).i64Id] });
  expect(lastCode()).toBe(pbResolveYiBaoRet.EC_NONE);
  // After all the refusals both the souls and the two gourds are untouched.
  expect([server.player.bag.count(soul), server.player.bag.count(gourd)]).toEqual([500, 2]);
});

test("heroes of other camps have half of a camp's treasure, and its own hero wakes what it can do", () => {
  server.change(player => {
    for (const form of [miller, ferryman]) player.heroes.add(form, { lev: 100 });
  });
  // The two heroes just added stand last, in the order of the loop: the miller, then the ferryman.
  const [own, foreign] = server.player.heroes.all.slice(-2).map(({ cardonlyid }) => cardonlyid);
  give(lamp);
  const attackOf = (id: number) => CardTool.getCard(id)!.Attrs.find(({ type }) => type === 2)!.value;
  const gains = [own, foreign].map(id => {
    const before = attackOf(id);
    wear(lamp, id);
    JewelTip.getMe().openTips(worn(id), true, false);
    const note = screenOf(JewelTip.getMe()).labAddAttr.text;
    // Measured while the lamp is worn; the next line takes it off again, so that the second hero
    // can wear the same one.
    const gain = attackOf(id) - before;
    send("3.7", { itemid: worn(id).i64Id, cardonlyid: id });
    return [gain, note];
  });
  expect(gains[0][1]).toBe("");
  expect(gains[1][1]).toBe(" (仅激活50%属性)");
  // Each entry mixes a number with a text, so Number narrows the type for the comparison.
  expect(Number(gains[0][0])).toBeGreaterThan(Number(gains[1][0]));

  give(scabbard, 1, { gemstoneID: 6 });
  const inBattle = (id: number) => treasures.heroes.inBattle!(server.player, server.player.heroes.find(id)!, 1);
  wear(scabbard, own);
  // The miller gets no battle attributes from a scabbard of level 6, while its own hero, further
  // down, gets two.
  expect(inBattle(own).attributes).toEqual([]);
  send("3.7", { itemid: worn(own).i64Id, cardonlyid: own });
  wear(scabbard);
  expect(inBattle(hero.cardonlyid).attributes).toEqual([
    { type: 4, value: 500 },
    { type: 14, value: 800 },
  ]);
});

test("treasures with levels are no material", () => {
  // Finds a recipe that uses up a gourd, so the test does not depend on a certain treasure being
  // made.
  const takes = (row: { cost: string }) => readPairs(row.cost).some(({ type }) => type === gourd);
  const { id } = QueryTools.getTplList("mydb_hecheng_tbl")!.find(takes)!;
  give(gourd, 1, { gemstoneID: 1 });
  // Souls and stones are given in plenty, so that the gourd alone decides whether the recipe is
  // ready.
  give(soul, 500);
  give(forgeStone, 50);
  const { listItems, box1 } = open(SysRef.jewCombMan);
  const place = listItems.array.findIndex(item => (item as ItemInfo).dwBaseId === id);
  listItems.selectedIndex = place;
  // Brings the row into view before its cell is asked for.
  listItems.scrollTo(place);
  const { tip } = partsOf<{ tip: Container }>(listItems.getCell(place)!);
  const look = () => [partsOf<{ cost: Label }>(box1).cost.text, tip.visible];
  // The gourd with a level is in the bag, yet it counts as none.
  expect(look()).toEqual(["0/1", false]);
  give(gourd);
  pass(100);
  // One gourd without levels is enough to change both the count and the mark on the row.
  expect(look()).toEqual(["1/1", true]);
});

test("souls become a treasure, and a treasure souls", () => {
  give(soul, 60);
  give(forgeStone, 2);
  CardSoulTip.getIns().openTips(inBag(soul), undefined, true);
  tap(screenOf(CardSoulTip.getIns()).btnComb);
  const screen = screenOf(SysRef.jewCombMan);
  // The page opens without a selection, so there is nothing to make yet.
  expect(screen.btnComb.disabled).toBe(true);
  screen.listItems.selectedIndex = screen.listItems.array.findIndex(item => (item as ItemInfo).dwBaseId === gourd);
  tap(screen.btnComb);
  // The gourd took 40 of the 60 souls.
  expect([lastCode(), server.player.bag.count(soul), server.player.bag.count(gourd)]).toEqual([
    stItemSynthesiseReturn.EC_SUCC,
    20,
    1,
  ]);
  ItemGetPanel.getMe().closeMe();
  tap(screen.btnComb);
  // The 20 souls left do not pay for another 40, so the server refuses and the one gourd remains.
  expect([lastCode(), server.player.bag.count(gourd)]).toEqual([stItemSynthesiseReturn.EC_ITEM_NUMBER, 1]);

  JewResolveTip.getMe().open(inBag(gourd));
  tap(screenOf(JewResolveTip.getMe()).btnResolve);
  // Breaking the gourd up gives 60 souls: 20 + 60 = 80.
  expect([server.player.bag.count(soul), server.player.bag.count(gourd)]).toEqual([80, 0]);

  const gold = server.player.wallet.get(WealthType.GOLD);
  CardSoulResolveTip.getMe().open(inBag(soul));
  screenOf(CardSoulResolveTip.getMe()).sliderNum.value = 30;
  tap(screenOf(CardSoulResolveTip.getMe()).btnResolve);
  // Melting 30 of the 80 leaves 50, and at 500 gold each brings 15000.
  expect([server.player.bag.count(soul), server.player.wallet.get(WealthType.GOLD) - gold]).toEqual([50, 15_000]);
});
