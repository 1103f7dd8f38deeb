/*
 * Tests two treasure pages through the hubs that hold them. One turns a treasure into another kind
 * for a price; the other hands a treasure's level to one that the player already owns. The helpers
 * give items, open a page by its activity and choose by taps, and the results are read from the
 * server's bag as pairs of kind and level. A further test sends requests past the screens to check
 * the server's refusals.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { pbQueryYibaoTrans, emYibaozhihuanRet as results } from "#messages/codes";
import { type Item, WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import { treasureExchange } from "#server/features/activities/exchanges/treasureExchange";
import "#server/features/newHero/launch";
import { treasures } from "#server/features/treasures/treasures";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { day, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { xianshizi2UI } from "#ui/xianshizi2UI";
import type { xianshizi9UI } from "#ui/xianshizi9UI";
import "../../card/equip/CardEquipManager";
import "../../combat/CombatChlgManager";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import "../../jewel/JewelIntenManager";
import "../../jewel/JewelManager";
import "../limit/LimitManager";
import "../newCard/NewCardActFrame";
import { JewTargetTip } from "./JewTargetTip";

const [scabbard, stove, lamp] = [716104, 716105, 716706];
const marrow = 702241;

startScreens();
const server = joinWorld(...heroFeatures, treasures, activities, treasureExchange);
tell(BASE_LOADED);
const message = vi.spyOn(SendMsgTools, "message");
const code = vi.spyOn(SendMsgTools, "msgByOper");

beforeEach(() => {
  // Cleared so that a lastCall read in a test can't come from the one before.
  message.mockClear();
  code.mockClear();
  server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 60));
});

/**
 * Without a level the item is added with no gemstoneID, which own reads as level 0.
 */
const give = (kind: number, level?: number): void =>
  server.change(({ bag }) => bag.add(kind, 1, level ? { gemstoneID: level } : undefined));
/**
 * Gives pairs such as [716706, 6]. The range keeps treasures and leaves out other items, such as
 * the marrow 702241.
 */
const own = (): number[][] =>
  server.player.bag.all
    .filter(({ dwBaseID }) => dwBaseID > 716_000 && dwBaseID < 717_000)
    .map(({ dwBaseID, gemstoneID = 0 }: Item) => [dwBaseID, gemstoneID]);

function openPage<UI>(hub: "limitManager" | "newCardFrame", activity: number): UI {
  startActivity(server.world, activity);
  // An activity id joins a type and a number within it: 2046 is type 2 and number 46, 34001 is
  // type 34 and number 1.
  const type = Math.floor(activity / 1000);
  SysRef[hub].openByType(type, activity % 1000);
  pass(1000);
  // The hub appends the page it opens, so the last child is the one wanted.
  return SysRef[hub].UI!.boxContent.children.at(-1) as UI;
}

/** Chooses a treasure of the player by its place. */
function choose({ btnBag, listBag, btnVis }: xianshizi2UI | xianshizi9UI, place: number): void {
  tap(btnBag);
  pass(500);
  tap(listBag.cells[place]);
  tap(btnVis);
  pass(500);
}

test.each(["last", "first"])("a treasure becomes another one at its level, for its price; results come %s", place => {
  // The same steps run with both orders of the server's messages, and the page must end in the
  // same state either way.
  server.resultsFirst = place === "first";
  give(scabbard, 6);
  give(stove);
  server.give(`${marrow}_12`);
  const ui = openPage<xianshizi2UI>("limitManager", 2046);
  expect([ui.imgOpenCard.visible, ui.imgNil.visible, ui.btnTrans.visible]).toEqual([true, true, false]);
  choose(ui, 0);
  expect([ui.labName0.text, ui.labCard0.text, ui.boxCost.visible]).toEqual(["火：余烬剑鞘+6", "(燕归烬专属)", false]);

  const wish = (item: number): void => {
    tap(ui.box2);
    const { listBag, btnVis } = screenOf(JewTargetTip.getMe());
    const place = listBag.array.findIndex(entry => (entry as { dwBaseId: number }).dwBaseId === item);
    // The list has a cell only for rows in view, so the row is scrolled to before getCell is asked
    // for it.
    listBag.scrollTo(place);
    pass(100);
    tap(listBag.getCell(place)!);
    tap(btnVis);
    pass(300);
  };
  // The chosen source is a scabbard too, so the wish is refused and the target stays empty.
  wish(scabbard);
  expect([message.mock.lastCall, ui.imgNil.visible]).toEqual([["置换异宝不能前后一致"], true]);
  wish(lamp);
  // The target is shown with the level it will get, and the cost reads as owned/needed once the
  // tags are stripped.
  expect([ui.labName1.text, ui.boxCost.html.html.replace(/<[^>]*>/g, "")]).toEqual(["混沌：尽头残灯+6", "12/10"]);
  tap(ui.btnTrans);
  expect(code.mock.lastCall?.slice(0, 2)).toEqual(["28.69", results.EYR_SUCC]);
  // The scabbard is gone, the lamp has its level 6, the stove is untouched, and 12 - 10 leaves 2
  // marrow.
  expect([own(), server.player.bag.count(marrow)]).toEqual([
    [
      [stove, 0],
      [lamp, 6],
    ],
    2,
  ]);
  expect([ItemGetPanel.getMe().isOpen, ui.imgOpenCard.visible, ui.imgNil.visible]).toEqual([true, true, true]);

  // whoever closes the chooser without a choice has chosen nothing
  ItemGetPanel.getMe().closeMe();
  pass(500);
  message.mockClear();
  tap(ui.box2);
  tap(screenOf(JewTargetTip.getMe()).btnVis);
  pass(300);
  expect([ui.imgNil.visible, message.mock.calls]).toEqual([true, []]);
});

test("a treasure hands its level on, in each hub on a page of its own", () => {
  const limited = openPage<xianshizi9UI>("limitManager", 2066);
  SysRef.limitManager.closeMe();
  give(scabbard, 4);
  give(lamp, 2);
  const ui = openPage<xianshizi9UI>("newCardFrame", 34001);
  // The first hub's page was opened before this one, so a page shared between the hubs would show
  // up here.
  expect(ui).not.toBe(limited);
  expect([ui.btnTrans.disabled, ui.labName0.text, ui.labName1.text]).toEqual([true, "？？？", "混沌：尽头残灯"]);
  choose(ui, 0);
  // Two treasures are in the bag, but only one is offered as a source. Once it is chosen, the
  // target is shown with its level 4.
  expect([ui.listBag.array.length, ui.labName1.text]).toEqual([1, "混沌：尽头残灯+4"]);
  tap(ui.btnTrans);
  // The lamp at level 2 isn't accepted as an heir; the fresh one given next is.
  expect(message).toHaveBeenLastCalledWith("未找到目标异宝");
  give(lamp);
  pass(1000);
  tap(ui.btnTrans);
  expect(code.mock.lastCall?.slice(0, 2)).toEqual(["28.93", pbQueryYibaoTrans.EC_SUCC]);
  // The scabbard stays in the bag at level 0, and the lamp that had level 2 keeps it.
  expect(own()).toEqual([
    [scabbard, 0],
    [lamp, 2],
    [lamp, 4],
  ]);
  // The client's copy of the bag must show the same levels as the server's.
  expect([...world.data.bag.items.values()].map(({ param1 }) => param1)).toEqual([0, 2, 4]);
  expect([ItemGetPanel.getMe().isOpen, ui.btnTrans.disabled]).toEqual([true, true]);
});

test("forged requests change nothing", () => {
  give(scabbard, 3);
  give(lamp);
  const [source, heir] = server.player.bag.all.map(({ i64ItemID }) => i64ItemID);
  // Sends a request without any page and returns the code of the latest answer. The wait lets that
  // answer arrive before the next request replaces it.
  const visitor = (id: "28.70" | "28.93", body: object) => {
    SysRef.sendRpcNotice(id, body);
    pass(1000);
    return code.mock.lastCall?.[1];
  };
  const exchange = (itemOnlyId: number, targetId: number) => visitor("28.70", { itemOnlyId, targetId });
  // The activity hasn't started yet, so even two valid kinds are refused.
  expect(exchange(source, lamp)).toBe(results.EYR_OPEN);
  startActivity(server.world, 2046);
  const { EYR_NOTREASURE, EYR_SAME, EYR_CONDITION, EYR_ITEM } = results;
  // In order: an item id that the player doesn't own, the same kind again, a kind that fails the
  // condition, and a proper request without the marrow to pay for it.
  expect([exchange(99, lamp), exchange(source, scabbard), exchange(source, 716_011), exchange(source, lamp)]).toEqual([
    ...[EYR_NOTREASURE, EYR_SAME, EYR_CONDITION, EYR_ITEM],
  ]);
  openPage("limitManager", 2066);
  const inherit = (srcitemonlyid: number, targetitemonlyid: number) =>
    visitor("28.93", { srcitemonlyid, targetitemonlyid });
  const { EC_SRCITEMCON, EC_TARITEMCON } = pbQueryYibaoTrans;
  // The lamp at level 0 is refused as a source, and the scabbard is refused as its own heir.
  expect([inherit(heir, source), inherit(source, source)]).toEqual([EC_SRCITEMCON, EC_TARITEMCON]);
  expect(own()).toEqual([
    [scabbard, 3],
    [lamp, 0],
  ]);
});

test("nothing is chosen after the last day", () => {
  tap(openPage<xianshizi2UI>("limitManager", 2046).box2);
  expect(JewTargetTip.getMe().isOpen).toBe(true);
  // The chooser closes itself when the day changes, so it can't stay open beyond the activity's
  // end.
  pass(7 * day);
  expect(JewTargetTip.getMe().isOpen).toBe(false);
});
