/*
 * Plays through the gem screens against a test server: the tests change the player on the server,
 * tap buttons on the client, and compare what both sides hold afterwards. The time that pass lets
 * go by, in milliseconds, gives answers and opening screens room to settle before the next look.
 * Each test begins with the same level and gold and without loose gems, and the shared screens are
 * closed after it. The last two digits of a gem id are its level, so 723107 shows as 7.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import { WealthType } from "#server/feature";
import { addGem, gems, gemsOf, takeGems } from "#server/features/gems/gems";
import { gemWorks } from "#server/features/gems/gemWorks";
import { powerOf } from "#server/features/heroes/strength";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { answer, ask, know, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { BagManager } from "../bags/BagManager";
import { CardGem } from "../card/CardGem";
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
import type { ItemInfo } from "../item/ItemInfo";
import { FunID } from "../Others/FunID";
import { partsOf } from "../Others/ListCell";
import "../Rune/CombineManager";
import "../Rune/RuneForgePanel";
import "../Rune/RuneManager";
import { CPChangeTip } from "../rolePortrait/CPChangeTip";
import { EquipTip } from "../tips/EquipTip";
import { GemBagDerive } from "./GemBagDerive";
import { GemBagPanel } from "./GemBagPanel";
import { GemBreakPanel } from "./GemBreakPanel";
import { GemComPanel } from "./GemComPanel";
import "./GemManager";
import { GemMeltPanel } from "./GemMeltPanel";
import { GemOperPanel } from "./GemOperPanel";
import { GemRecastPanel } from "./GemRecastPanel";
import { GemRefinePanel } from "./GemRefinePanel";
import { GemTips } from "./GemTips";
import type { Gem } from "./gem";
import { gemObTips } from "./gemObTips";
import { RecastPanel } from "./RecastPanel";

startScreens();
know(CardGem, CardPanel, EquipTip, GemBagDerive, GemBreakPanel, GemComPanel, GemOperPanel, GemTips, RecastPanel);
const server = joinWorld(role, ...heroFeatures, gems, gemWorks);
// All functions count as open here; the test about closed gems puts a stricter version in its
// place.
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
vi.spyOn(CPChangeTip.getMe(), "showCPChange").mockReturnValue();
/**
 * The spy records the calls while the real method still runs.
 */
const message = vi.spyOn(SendMsgTools, "message");

const panel = CardPanel.getMe();
const essence = 723001;

const give = (...list: [gem: number, count: number][]): void =>
  server.change(player => {
    for (const [gem, count] of list) addGem(player, gem, count);
  });
/**
 * Read from the client's manager, so a match also shows that the server's change has arrived
 * there.
 */
const bag = (): Record<number, number | undefined> =>
  Object.fromEntries(SysRef.gemManager.getGemBag().map(({ tpl, data }) => [tpl.id, data.dwCount]));
const part = <Part = Button>(list: List, index: number, name: string): Part =>
  partsOf<Record<string, Part>>(list.cells[index])[name];

beforeEach(() => {
  // Makes the gem manager read its item table. It skips gems it has no item for, so this has to
  // come before the server sends a bag.
  tell(BASE_LOADED);
  // Some tests compare the whole list of messages or the last one, so those of an earlier test
  // must be gone.
  message.mockClear();
  server.change(player => {
    player.wallet.set(WealthType.LEVEL, 60);
    player.wallet.set(WealthType.GOLD, 5_000_000);
    takeGems(player, gemsOf(player));
  });
});
afterEach(() => {
  // Each of these is a single shared instance and would otherwise still be open in the next test.
  for (const one of [GemTips, GemBagDerive, GemComPanel, RecastPanel, ItemGetPanel]) one.getMe().closeMe();
  SysRef.combineManager.closeMe();
  panel.closeMe();
  pass(600);
});

/** A hero with a weapon that has a socket, and boots that have none. */
function openHero(): { id: number; power: () => number } {
  let id = 0;
  server.change(({ heroes, bag: things }) => {
    id = heroes.add(10308, { lev: 120 }).cardonlyid;
    things.add(713001, 1);
    things.add(710004, 1);
  });
  panel.openCard(CardTool.getCard(id));
  pass(600);
  // Puts on the two pieces from the bag; the gem tab opened next needs them worn.
  tap(screenOf(panel).btnEquip);
  pass(600);
  panel.openCardTabs(id, 4);
  pass(600);
  // Power is a function because it has to be worked out anew from the server's player after each
  // change.
  return { id, power: () => powerOf(server.player, server.player.heroes.find(id)!) };
}

test("a gem goes into a hero's weapon, makes him stronger, and comes out again", () => {
  const { id, power } = openHero();
  const hero = CardTool.getCard(id)!;
  const before = hero.Cp;
  const ui = screenOf(CardGem.getMe());
  expect([ui.labLev0.text, ui.labCP.text, ui.imgTip0.visible]).toEqual(["", "0", false]);
  // Box 1 has no piece and box 2 holds the boots, so each tap is refused with its own message, in
  // this order.
  tap(ui.boxGem1);
  tap(ui.boxGem2);
  expect(message.mock.calls.flat()).toEqual(["没有装备", "此装备无法镶嵌宝石"]);

  give([723107, 1], [723501, 2], [723201, 1]);
  expect([ui.imgTip0.visible, ui.imgTip1.visible]).toEqual([true, false]);
  tap(ui.boxGem0);
  pass(600);
  const list = screenOf(GemBagDerive.getMe());
  // Two entries for three kinds: 723201 is not offered for the weapon, and the two 723501 share
  // one entry. The socket is empty, so no worn gem is shown.
  expect([list.listBag.array.length, list.boxEquip.visible]).toEqual([2, false]);
  tap(part(list.listBag, 0, "btnOper"));
  pass(600);
  // The gem of level 7 has left the bag. The dot goes out although the gems of level 1 would still
  // fit.
  expect([bag(), ui.labLev0.text, ui.imgTip0.visible]).toEqual([{ 723201: 1, 723501: 2 }, "7", false]);
  // The client works out the power by itself, and it has to agree with the server's.
  expect([hero.Cp > before, hero.Cp]).toEqual([true, power()]);

  tap(ui.boxGem0);
  pass(600);
  const tip = screenOf(GemTips.getMe());
  // For a gem in a socket the buttons carry other words than for one in the bag: btnMelt exchanges
  // it and btnCom takes it out.
  expect([tip.btnMelt.label, tip.btnCom.label, tip.btnAct.label, tip.labActivation.text]).toEqual([
    "更 换",
    "卸 下",
    "突 破",
    "10级可激活",
  ]);
  tap(tip.btnMelt);
  pass(600);
  expect([list.boxEquip.visible, list.listBag.array.length]).toEqual([true, 1]);
  tap(part(list.listBag, 0, "btnOper"));
  pass(600);
  // An exchange returns the old gem: 723107 is back in the bag, and one of the two 723501 has gone
  // into the socket.
  expect([bag(), ui.labLev0.text]).toEqual([{ 723107: 1, 723201: 1, 723501: 1 }, "1"]);
  tap(ui.boxGem0);
  pass(600);
  tap(tip.btnCom);
  pass(600);
  // Taking the gem out must undo its whole effect, down to the exact power at the start.
  expect([bag()[723501], ui.labLev0.text, hero.Cp]).toEqual([2, "", before]);
});

test("a gem shows with the list of all worn pieces, without another message", () => {
  const { id } = openHero();
  const { i64Id, dwBaseId } = CardTool.getEquip(id, 0)!;
  // Just the client is told of this gem; the server's player has none. The label therefore has to
  // follow from this message alone.
  answer("3.25", { cardequips: [{ i64ItemID: i64Id, dwBaseID: dwBaseId, gemstoneID: 723107 }] });
  pass(100);
  expect(screenOf(CardGem.getMe()).labLev0.text).toBe("7");
});

test("the list for a piece of the bag is about that piece, not about the one that the hero wears", () => {
  openHero();
  give([723101, 2], [723501, 1]);
  tap(screenOf(CardGem.getMe()).boxGem0);
  pass(600);
  tap(part(screenOf(GemBagDerive.getMe()).listBag, 0, "btnOper"));
  pass(600);
  server.change(player => player.bag.add(713001, 1));
  // The worn weapon has the same base id, so the spare one is looked up among the things in the
  // bag.
  const spare = [...world.data.bag.items.values()].find(({ dwBaseId }) => dwBaseId === 713001)!;
  GemBagDerive.getMe().showMe(spare);
  pass(600);
  const { boxEquip, listBag } = screenOf(GemBagDerive.getMe());
  // The spare weapon has an empty socket, so no gem may be shown as worn although the hero's own
  // weapon has one.
  expect([boxEquip.visible, listBag.array.length]).toEqual([false, 1]);
  tap(part(listBag, 0, "btnOper"));
  pass(600);
  // The hero's weapon took the single 723501, so the spare one draws on the two 723101 and leaves
  // one.
  expect([server.player.bag.find(spare.i64Id)?.gemstoneID, bag()]).toEqual([723101, { 723101: 1 }]);
});

/** The same hero with a gem in his weapon. */
function openArmed(): number {
  const { id } = openHero();
  give([723101, 1]);
  tap(screenOf(CardGem.getMe()).boxGem0);
  pass(600);
  tap(part(screenOf(GemBagDerive.getMe()).listBag, 0, "btnOper"));
  pass(600);
  return id;
}

test("the gem moves into a better weapon", () => {
  const id = openArmed();
  server.change(player => player.bag.add(714001, 1));
  panel.openCardTabs(id, 0);
  pass(600);
  tap(screenOf(panel).btnEquip);
  pass(600);
  const [{ dwBaseID, gemstoneID }] = server.player.heroes.find(id)!.worn!.filter(one => one.dwBaseID === 714001);
  // The empty bag shows that the gem went straight over and was not dropped back among the loose
  // ones.
  expect([dwBaseID, gemstoneID, bag()]).toEqual([714001, 723101, {}]);
  expect(CardTool.getCard(id)!.Cp).toBe(powerOf(server.player, server.player.heroes.find(id)!));
});

test("on a slow line a gem stays with its hero when another one has got the weapon", () => {
  const id = openArmed();
  let other = 0;
  server.change(({ heroes, bag: things }) => {
    other = heroes.add(10308, { lev: 120 }).cardonlyid;
    things.add(714001, 1);
  });
  panel.openCardTabs(id, 0);
  pass(600);
  server.isLate = true;
  // Asked for directly, past the screens. While the line is slow the client still believes the
  // weapon to be free, so the tap below tries to put it on the first hero.
  ask("3.6", { i64WearId: world.data.bag.getItemByBaseId(714001)!.i64Id, cardonlyid: other });
  tap(screenOf(panel).btnEquip);
  pass(600);
  server.isLate = false;
  pass(600);
  const gems = [id, other].map(hero => server.player.heroes.find(hero)!.worn![0].gemstoneID);
  // The gem is still in the first hero's weapon, the other hero got a weapon without one, and
  // nothing fell into the bag.
  expect([gems, bag()]).toEqual([[723101, undefined], {}]);
});

test("three gems become one, by hand or placed at once", () => {
  give([723101, 2], [723501, 1], [723102, 1], [723201, 3]);
  GemOperPanel.getMe().openByIndex(0);
  pass(900);
  const ui = screenOf(GemOperPanel.getMe());
  expect([ui.listGem.array.length, ui.btnUpAuto.label, ui.labTipUp.visible, ui.imgTip0.visible]).toEqual([
    4,
    "一键放入",
    true,
    true,
  ]);
  tap(ui.listGem.cells[3]);
  tap(ui.listGem.cells[0]);
  expect(message).toHaveBeenLastCalledWith("只能同品类同等级宝石可合成");
  // A second tap takes the gem out again, so that the automatic choice starts with empty places.
  tap(ui.listGem.cells[3]);
  tap(ui.btnUpAuto);
  expect([ui.btnUpAuto.label, ui.labLev.text, ui.labUpSrc.text]).toEqual(["合 成", "2级", "1000"]);
  tap(ui.imgItem0);
  pass(600);
  tap(screenOf(gemObTips.getMe()).btnCom);
  pass(600);
  expect(ui.btnUpAuto.label).toBe("一键放入");
  // The same button first places three gems and then, under its new label, merges them.
  tap(ui.btnUpAuto);
  tap(ui.btnUpAuto);
  pass(600);
  // Two 723101 and one 723501 gave one 723102 beside the one already there: gems with different
  // ids can merge if kind and level agree.
  expect(bag()).toEqual({ 723102: 2, 723201: 3 });
  tap(ui.btnUpAuto);
  expect(message).toHaveBeenLastCalledWith("宝石不足");
});

test("the bag lists gems, and leads to what can be done with one", () => {
  give([723101, 2], [723107, 1]);
  SysRef.bagManager.openBag(BagManager.GEM);
  pass(1500);
  const { listItems, boxCom } = screenOf(SysRef.bagManager);
  // The higher level comes first, although 723101 was given first.
  expect([boxCom.visible, (listItems.array as ItemInfo[]).map(({ dwBaseId, dwCount }) => [dwBaseId, dwCount])]).toEqual(
    [
      true,
      [
        [723107, 1],
        [723101, 2],
      ],
    ],
  );
  tap(listItems.cells[1]);
  pass(600);
  const { btnMelt, btnAct, btnCom } = screenOf(GemTips.getMe());
  expect([btnMelt.label, btnAct.label, btnCom.visible]).toEqual(["分 解", "合 成", false]);
  tap(btnMelt);
  pass(900);
  // The tapped gem is already chosen when the screen opens, hence one of fifteen.
  expect(screenOf(RecastPanel.getMe()).labCount.text).toBe("1/15");
  expect(GemOperPanel.getMe().isOpen).toBe(true);
});

test("while gems are closed their tip leads nowhere, least of all to an empty screen", () => {
  give([723101, 3]);
  standIn({
    funcopenManager: { sysAvailable: (id: number) => id !== FunID.GEM, panelCanOpen: (id: number) => id !== FunID.GEM },
  });
  const [gem] = SysRef.gemManager.getGemBag();
  // The tip is opened anew for each button, so that the second tap does not depend on what the
  // first one did.
  for (const button of ["btnAct", "btnMelt"] as const) {
    GemTips.getMe().open(gem);
    pass(600);
    tap(screenOf(GemTips.getMe())[button]);
    pass(900);
    expect([SysRef.combineManager.isOpen, RecastPanel.getMe().isOpen]).toEqual([false, false]);
  }
});

test("a whole bag is merged once the player has chosen what he gets", () => {
  give([723101, 5], [723501, 2]);
  GemOperPanel.getMe().openByIndex(0);
  pass(900);
  const ui = screenOf(GemOperPanel.getMe());
  tap(ui.btnCom);
  // Merging the whole bag is locked at first, so the test lets eight days go by before it tries
  // again.
  expect(message).toHaveBeenLastCalledWith("开服第8天开启或vip3开启");
  pass(8 * 86_400_000);
  tap(ui.btnCom);
  pass(600);
  const { listGem, btnSure } = screenOf(GemComPanel.getMe());
  const choices = part<List>(listGem, 0, "gem");
  tap(btnSure);
  expect(message).toHaveBeenLastCalledWith("未选择合成的宝石数量");
  tap(part(choices, 1, "add"));
  tap(btnSure);
  // Seven gems of level 1 allow two merges of three, and one result is chosen so far.
  expect(message).toHaveBeenLastCalledWith("未选择所有可合成的宝石");
  tap(part(choices, 0, "add"));
  // With two results chosen no further three gems are left, so no more can be added.
  expect(part(choices, 0, "add").disabled).toBe(true);
  tap(btnSure);
  pass(600);
  // Six of the seven gems are used up; one 723501 remains beside the two results.
  expect([bag(), GemComPanel.getMe().isOpen]).toEqual([{ 723102: 1, 723501: 1, 723502: 1 }, false]);
});

test("a gem breaks through with two others, and the last one is refined and recast", () => {
  give([723109, 3], [723509, 1]);
  const [first] = SysRef.gemManager.getGemBag();
  GemTips.getMe().open(first);
  pass(600);
  tap(screenOf(GemTips.getMe()).btnAct);
  pass(600);
  const ui = screenOf(GemBreakPanel.getMe());
  tap(ui.btnBreak);
  expect(message).toHaveBeenLastCalledWith("需消耗两个材料宝石");
  tap(ui.imgItem1);
  pass(600);
  const { listBag, btnOper } = screenOf(GemBagPanel.getMe());
  expect(listBag.array.length).toBe(3);
  // Entries 0 and 2 are accepted and the third tap is refused, so one 723109 and the 723509 serve
  // as material.
  for (const index of [0, 2, 1]) tap(part(listBag, index, "checkState"));
  expect(message).toHaveBeenLastCalledWith("最多只能选择2个宝石");
  tap(btnOper);
  pass(600);
  tap(ui.btnBreak);
  pass(600);
  // Of four gems one was raised to 723110 and two were consumed, which leaves one 723109.
  expect(bag()).toEqual({ 723109: 1, 723110: 1 });
  ItemGetPanel.getMe().closeMe();

  // The bag is read again because the manager builds new entries from each report; entry 1 is now
  // the raised gem.
  GemTips.getMe().open(SysRef.gemManager.getGemBag()[1]);
  pass(600);
  tap(screenOf(GemTips.getMe()).btnRoll);
  pass(600);
  const refine = screenOf(GemRefinePanel.getMe());
  expect([refine.labVal1.text, refine.labVal2.text, refine.labVal4.text]).toEqual(["460", "575", "[烈焰之心]"]);
  tap(refine.btnRefine);
  expect(message).toHaveBeenLastCalledWith("道具不足");
  server.give(`${essence}_2000`);
  tap(refine.btnRefine);
  pass(600);
  expect(bag()).toEqual({ 723109: 1, 723111: 1 });
  ItemGetPanel.getMe().closeMe();

  GemTips.getMe().open(SysRef.gemManager.getGemBag()[1]);
  pass(600);
  tap(screenOf(GemTips.getMe()).btnRoll);
  pass(900);
  const chooser = screenOf(RecastPanel.getMe());
  expect([chooser.labPanelTitle.text, chooser.labCount.text]).toEqual(["宝石重铸", "1/15"]);
  tap(chooser.btnOper);
  pass(600);
  const confirm = screenOf(GemRecastPanel.getMe());
  expect(confirm.listRwd.array.length).toBe(2);
  // Cancelling closes the confirmation alone; the chooser stays open and can ask again.
  tap(confirm.btnCancel);
  pass(600);
  expect(RecastPanel.getMe().isOpen).toBe(true);
  tap(chooser.btnOper);
  pass(600);
  tap(confirm.btnOper);
  pass(600);
  // Recasting takes back the refining in full: 723111 is 723110 again, and the essence is back at
  // the 2000 that were given.
  expect([bag(), server.player.bag.count(essence)]).toEqual([{ 723109: 1, 723110: 1 }, 2000]);
});

test("gems are decomposed, fifteen at most, the precious ones only by hand", () => {
  give([723101, 12], [723201, 8], [723107, 1]);
  GemOperPanel.getMe().openByIndex(0);
  pass(900);
  tap(screenOf(GemOperPanel.getMe()).btnMelt);
  pass(600);
  const ui = screenOf(RecastPanel.getMe());
  tap(ui.btnOper);
  expect(message).toHaveBeenLastCalledWith("请选择宝石");
  tap(ui.btnAuto, ui.btnAuto);
  // The last message is still the old one, so filling up to the limit brings no complaint.
  expect([ui.labCount.text, message.mock.lastCall]).toEqual(["15/15", ["请选择宝石"]]);
  // The list has a place for every single gem, 12 + 8 + 1 = 21, so 20 is the last index.
  RecastPanel.getMe().setInUpArr(ui.listGem.array[20] as Gem);
  expect(message).toHaveBeenLastCalledWith("最多选择15个宝石");
  tap(part(ui.listGem, 0, "checkBox"));
  expect(ui.labCount.text).toBe("14/15");
  tap(ui.btnOper);
  pass(600);
  tap(screenOf(GemMeltPanel.getMe()).btnOper);
  pass(600);
  // Fourteen of 21 gems are gone. The one of level 7 was left out by the automatic choice.
  expect(bag()).toEqual({ 723101: 1, 723107: 1, 723201: 5 });
});
