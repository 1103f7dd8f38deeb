/*
 * Plays the making of awakened equipment through the real panel against a server world that runs
 * in the same process. A test fills the bag with have, opens the panel, taps products, places and
 * bag cells, and then reads the ids in the three places, the labels and the messages. The panel,
 * the server and the message spy are shared by all tests, so each test sets its own bag and price
 * currency first. The last test leaves the panel out and asks the server directly.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world as client } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { registerClass } from "#client/vudra/tools/classes";
import type { List } from "#engine/controls/List";
import { WealthType } from "#server/feature";
import { synthesis } from "#server/features/synthesis";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { ask, open, pass, startScreens, takeRequests, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { combine3UI } from "#ui/combine3UI";
import type { daojutips8UI } from "#ui/daojutips8UI";
import type { gongxihuodeUI } from "#ui/gongxihuodeUI";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { EffBox } from "../../Others/runtime/EffBox";
import { CoinIcon } from "../../shop/CoinIcon";
import "../../Rune/CombineManager";
import "../EquipComPanel";
import "./AwakeCombManager";
import { AwakeEquipTip } from "./AwakeEquipTip";

// an awakened weapon, what it is made of, and the next one
const material = 714001;
/**
 * Stands on both sides: it is made of three pieces of material, and three of it make the greater
 * one.
 */
const awakened = 715001;
const greater = 715101;
/**
 * A marked piece carries 100 plus its mark as parameter, so this one is added with 102 and read
 * back as mark 2.
 */
const WIND = 2;

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
startScreens();
registerClass(`${screens}.Others.runtime.EffBox`, EffBox);
registerClass(`${screens}.shop.CoinIcon`, CoinIcon);
const world = joinWorld(synthesis);
// The manager reads its products when it hears that the base data is loaded; without this the
// product list would stay empty.
tell("baseLoadingOk");
const message = vi.spyOn(SendMsgTools, "message");

/** Fills the bag with single pieces, marked ones by their parameter; gives their ids. */
function have(pieces: readonly (readonly [baseId: number, nparm?: number])[], exp = 10_000): number[] {
  world.change(player => {
    for (const item of player.bag.all) player.bag.remove(item);
    for (const [baseId, nparm] of pieces) player.bag.add(baseId, 1, nparm ? { nparm } : undefined);
    player.wallet.set(WealthType.HERO_EXP, exp);
  });
  // Drops what was sent up to here, so that a later takeRequests gives only the requests of the
  // test itself.
  takeRequests();
  return world.player.bag.all.map(({ i64ItemID }) => i64ItemID);
}

/** Which materials the places show. */
function places(): unknown[] {
  const { box0, box1, box2 } = SysRef.awakeCombMan.uiLoader!.view as combine3UI;
  // An empty place gives undefined, so the position in the result is still the place.
  return [box0, box1, box2].map(box => box.dataSource?.item?.i64Id);
}
const cell = (list: List, index: number) => list.getCell(index)!;

beforeEach(() => message.mockClear());

// The dot asks only for more than 0 of the currency, not for the whole price: 1 is enough here,
// though the last test is refused with 100.
test("the dot needs three pieces and any amount of the currency", () => {
  const dots = [
    [3, 1],
    [3, 0],
    [2, 1],
  ].map(([count, exp]) => {
    have(Array(count).fill([material]), exp);
    return RDBinder.tipType(RDType.AWAKE_COMB);
  });
  expect(dots).toEqual([true, false, false]);
});

test("the player puts other materials into the places", () => {
  const ids = have(Array(4).fill([material]));
  const { listEquip, box1, listBag, labNum, imgMask1, boxEff1, boxEff2, btnCancel, btnCom } = open(SysRef.awakeCombMan);
  tap(cell(listEquip, 0));
  expect([places(), boxEff1.visible]).toEqual([ids.slice(0, 3), true]);
  // The place is filled, so the click opens the tip of its piece instead of the bag; it also sets
  // bagIndex to 1, which decides where the next piece goes.
  tap(box1);
  pass(600);
  tap((AwakeEquipTip.getMe().uiLoader!.view as daojutips8UI).btnAwakeChange);
  pass(200);
  expect([imgMask1.visible, AwakeEquipTip.getMe().isOpen]).toEqual([true, false]);
  // The fourth piece replaces the second one in place 1, so the count stays at 3.
  tap(cell(listBag, 3));
  expect([places(), labNum.text]).toEqual([[ids[0], ids[3], ids[2]], "3/3"]);
  // This piece already lies in place 0, so the click gives it back and leaves a gap; the others
  // don't move up.
  tap(cell(listBag, 0));
  expect([places(), labNum.text, boxEff2.visible]).toEqual([[undefined, ids[3], ids[2]], "2/3", true]);

  // one that was sold meanwhile is neither counted nor sent
  world.change(player => player.bag.remove(player.bag.find(ids[3])!));
  // The bag's update leads to showSelect, which looks each id up in the bag again and empties the
  // place of the missing one.
  expect([places(), labNum.text]).toEqual([[undefined, undefined, ids[2]], "1/3"]);
  SysRef.awakeCombMan.BagVis = false;
  tap(btnCom);
  // The panel sends even a single piece; it is the server that refuses for want of materials.
  expect([takeRequests(), message.mock.lastCall]).toEqual([
    [["3.153", { targetequipbaseid: awakened, costequiponlyids: [ids[2]] }]],
    ["材料不足"],
  ]);
  tap(btnCancel);
  expect(places()).toEqual([undefined, undefined, undefined]);
});

// The result may come before or after the used pieces leave the bag. Filling skips the used ids,
// so both orders must end alike.
test.each(["last", "first"])("marks raise the chance, and the places fill up again; results come %s", place => {
  world.resultsFirst = place === "first";
  have([[awakened], [awakened, 100 + WIND], [awakened, 100 + WIND], [awakened]]);
  const { listEquip, labSucRate, btnCom, boxCost } = open(SysRef.awakeCombMan);
  // Going from 0 to 1 changes the selection whatever was selected before, so the places are
  // emptied and filled from the new bag.
  for (const product of [0, 1]) tap(cell(listEquip, product));
  // The first three of the four pieces go in, two of them marked, so the chance is the entry at
  // position 2 of the product's list, divided by 100.
  expect([labSucRate.text, boxCost.html.html.replace(/<.*?>/g, "")]).toEqual(["70%", "10000/2000"]);
  // A draw of 0.5 lies below the chance of 70%, so the product gets a mark.
  setChance(() => 0.5);
  tap(btnCom);
  pass(600);
  const made = client.data.bag.getItemByBaseId(greater);
  expect([made?.mark, client.data.wealth.getNumByType(WealthType.HERO_EXP)]).toEqual([WIND, 8000]);
  expect((ItemGetPanel.getMe().uiLoader!.view as gongxihuodeUI).listRwd.array).toMatchObject([
    { dwBaseId: greater, mark: WIND },
  ]);
  ItemGetPanel.getMe().closeMe();
  // Four pieces less the three used leave one to fill a place.
  expect([places().filter(Boolean).length, message.mock.lastCall]).toEqual([1, ["合成成功"]]);
});

test.each([
  ["for all places", [6, 5, 4], [6, 5, 4]],
  ["for one, and the others fill up", [6], [6, 3, 4]],
])("on a slow line the materials stay that were chosen for the next piece, %s", (_where, chosen, kept) => {
  const ids = have(Array(7).fill([awakened]));
  const { listEquip, btnCom } = open(SysRef.awakeCombMan);
  for (const product of [0, 1]) tap(cell(listEquip, product));
  // Must be set before the tap, so that the answer is still on its way while the next materials
  // are chosen.
  world.isLate = true;
  tap(btnCom);
  // Does what clicks on a place and on a bag piece do: the first sets bagIndex, the second adds
  // the id there.
  for (const [place, piece] of chosen.entries()) {
    SysRef.awakeCombMan.bagIndex = place;
    SysRef.awakeCombMan.addSelect(ids[piece]);
  }
  pass(1000);
  world.isLate = false;
  pass(100);
  // Pieces 0, 1 and 2 are used. With only 6 chosen, places 1 and 2 still hold used ids and take
  // the first free pieces, 3 and 4. Seven pieces less three plus the product make 5.
  expect([places(), world.player.bag.all.length]).toEqual([kept.map(piece => ids[piece]), 5]);
});

test("the server takes only what fits", () => {
  // 100 of the currency is less than the price, so even the three right pieces of the last case
  // fail.
  const ids = have([[material], [material], [material], [awakened]], 100);
  const awake = (costequiponlyids: number[]): string => {
    ask("3.153", { targetequipbaseid: awakened, costequiponlyids });
    return message.mock.lastCall![0];
  };
  expect([
    awake([ids[0], ids[0], ids[1]]),
    awake([ids[0], ids[1], ids[3]]),
    awake([ids[0], ids[1], 99]),
    awake(ids.slice(0, 3)),
  ]).toEqual(["材料装备重复", "材料装备不符合条件", "找不到材料装备", "资源不足"]);
  // No refusal may use anything up: all four pieces are still there.
  expect(client.data.bag.usedGrid).toBe(4);
});
