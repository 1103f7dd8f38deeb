/*
 * Plays the synthesis of equipment from the client's panels through to the server feature and
 * back. `have` puts the bag and the gold into a known state, a test then opens the panel and taps,
 * and the outcome is read from the bag, the messages and the requests that were sent. The recipes
 * used here take three pieces for one; bamboo to iron costs 200 gold and iron to heavy 500. The
 * world is shared by all the tests, so each of them begins with `have`.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world as client } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { registerClass } from "#client/vudra/tools/classes";
import { WealthType } from "#server/feature";
import { synthesis } from "#server/features/synthesis";
import { SysRef } from "#sys/SysRef";
import { ask, open, pass, startScreens, takeRequests, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { combine2UI } from "#ui/combine2UI";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { EffBox } from "../Others/runtime/EffBox";
import "../Rune/CombineManager";
import { AllComPanel } from "./AllComPanel";
import "./awakeComb/AwakeCombManager";
import "./EquipComPanel";

// weapons, each made of three of the one before
const bamboo = 710001;
const iron = 711001;
const heavy = 712001;

startScreens();
registerClass("gamePlay.proxys.renderImpl.sysImple.Managers.Others.runtime.EffBox", EffBox);
const world = joinWorld(synthesis);
tell("baseLoadingOk");
const message = vi.spyOn(SendMsgTools, "message");

const owned = (baseId: number): number => client.data.bag.getItemCountByBaseId(baseId);

/** Empties the bag and gives these pieces and so much gold. */
function have(things: string, gold = 100_000): void {
  world.change(player => {
    for (const item of player.bag.all) player.bag.remove(item);
    player.wallet.set(WealthType.GOLD, gold);
  });
  if (things) world.give(things);
  // Drops the requests made so far, so that a test sees only its own.
  takeRequests();
}

beforeEach(() => message.mockClear());

test("dots tell that something can be made; the one at the entrance only until the hub was opened", () => {
  const dots = () =>
    [RDType.COMBINE_TAB0, RDType.EQUIP_COM_0, RDType.EQUIP_COM_3, RDType.COMBINE].map(RDBinder.tipType);
  // Without a `ui` the hub counts as never opened, which lets the dot at the entrance appear until
  // the mock is restored.
  const hub = vi.spyOn(SysRef.combineManager, "ui", "get").mockReturnValue(undefined);
  // There are enough pieces but no gold, so no dot shows.
  have(`${bamboo}_3`, 0);
  expect(dots()).toEqual([false, false, false, false]);
  have(`${bamboo}_3`);
  expect(dots()).toEqual([true, true, false, true]);
  hub.mockRestore();
  open(SysRef.combineManager);
  expect(dots()).toEqual([true, true, false, false]);
  have("710003_3");
  expect(dots()).toEqual([true, false, true, false]);
  const { imgTip2, imgTip3 } = open(SysRef.equipComPanel);
  expect([imgTip2.visible, imgTip3.visible]).toEqual([true, false]);
});

test("makes as many as the player wants", () => {
  have(`${bamboo}_7`);
  // A piece with a gem in it isn't used as material: the bag holds eight, yet the panel says 7/3.
  world.change(player => player.bag.add(bamboo, 1, { gemstoneID: 723101 }));
  const { labPro, labCnt, labSrc, btnDecrease, btnAdd, btnCom, proCnt } = open(SysRef.equipComPanel);
  // Seven pieces are enough for two products, which is chosen at first and costs 2 * 200 = 400.
  // The bar stops at 1, and no more can be added.
  expect([labPro.text, proCnt.value, labCnt.text, labSrc.text, btnAdd.disabled]).toEqual(["7/3", 1, "2", "400", true]);
  tap(btnDecrease);
  // whatever comes in meanwhile
  world.change(({ wallet }) => wallet.set(WealthType.GOLD, 100_001));
  // The change of gold makes the panel count again, but the player's 1 stays and doesn't jump back
  // to 2.
  expect(labCnt.text).toBe("1");
  tap(btnCom);
  const request = { isbatch: false, srcequipid: bamboo, targetnum: 1, equippos: 0 };
  expect(takeRequests()).toEqual([["3.100", request]]);
  // Eight pieces less three leave five, one of them the piece with the gem; that is why the label
  // below says 4/3.
  expect([owned(bamboo), owned(iron), message.mock.lastCall]).toEqual([5, 1, ["合成成功"]]);
  expect([labPro.text, labCnt.text]).toEqual(["4/3", "1"]);

  have(`${bamboo}_2`);
  tap(btnCom);
  expect([message.mock.lastCall, takeRequests()]).toEqual([["合成所需材料不足"], []]);
});

test("what comes in meanwhile isn't used up as well", () => {
  have(`${bamboo}_3`);
  const { labCnt, btnCom } = open(SysRef.equipComPanel);
  world.give(`${bamboo}_3`);
  // Six pieces would now be enough for two, but the choice made for three stays.
  expect(labCnt.text).toBe("1");
  tap(btnCom);
  expect([owned(bamboo), owned(iron)]).toEqual([3, 1]);
});

test("whoever agrees to make all that he has read makes no more than that", () => {
  have(`${bamboo}_3`);
  tap(open(SysRef.equipComPanel).btnAll);
  pass(600);
  const { btnSure } = AllComPanel.getMe().uiLoader!.view as combine2UI;
  world.give(`${bamboo}_6`);
  tap(btnSure);
  // The plan was for three pieces and nine are there now, so nothing is made and all nine remain.
  expect([owned(bamboo), message.mock.lastCall]).toEqual([9, ["材料已变化，请重新确认"]]);
});

test("makes all: what is made is the next one's material", () => {
  const press = (): void => tap(open(SysRef.equipComPanel).btnAll);
  const plan = (): unknown[] => {
    press();
    pass(600);
    const { listItem, labTip } = AllComPanel.getMe().uiLoader!.view as combine2UI;
    return [listItem.array.map(item => Object.values(item as object).slice(0, 2)), labTip.text, listItem.width];
  };
  have(`${bamboo}_5`);
  // Three of the five pieces become one iron for 200 gold; two are left over. The width is that of
  // a single cell.
  expect(plan()).toEqual([[[iron, 1]], "200", 106]);
  AllComPanel.getMe().closeMe();
  have(`${bamboo}_9`);
  // Nine bamboo become three iron for 600, and these one heavy for 500, 1100 together. Only the
  // end product is listed, not the iron used up on the way.
  expect(plan()).toEqual([[[heavy, 1]], "1100", 106]);
  tap((AllComPanel.getMe().uiLoader!.view as combine2UI).btnSure);
  expect([bamboo, iron, heavy].map(owned)).toEqual([0, 0, 1]);
  expect(client.data.wealth.getNumByType(WealthType.GOLD)).toBe(98_900);

  pass(200);
  press();
  expect(message).toHaveBeenLastCalledWith("当前没有可合成的装备");
  // The whole chain needs 1100 gold, so 1000 stops all of it, even the steps that could be paid.
  have(`${bamboo}_9`, 1000);
  press();
  expect(message).toHaveBeenLastCalledWith("金币不足");
});

test("the server makes what the gold is enough for, and nothing that isn't there", () => {
  have(`${bamboo}_9`, 500);
  const merge = (targetnum: number, srcequipid = bamboo): unknown => {
    ask("3.100", { isbatch: false, srcequipid, targetnum, equippos: 0 });
    return [message.mock.lastCall![0], owned(srcequipid)];
  };
  // The calls run in this order and build on each other. Of three wanted, 500 gold pays for two,
  // which leaves 9 - 6 = 3 pieces and 100 gold, too little for the last call.
  expect([merge(-1), merge(1, heavy), merge(3), merge(1)]).toEqual([
    ["合成数量不正确", 9],
    ["材料不足", 0],
    ["金币不足，只合成了一部分", 3],
    ["金币不足", 3],
  ]);
});
