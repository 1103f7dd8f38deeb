/*
 * Plays the screens of fairy artifacts against a server that runs within the test, and compares
 * what both sides hold afterwards. Each test begins with a fresh hero on an open CardPanel. Taps
 * go through the real screens, ask sends a command without them, and pass lets time run so that
 * answers and closing panels can take effect. The hero's power is reckoned by client and server
 * separately, and the two must agree.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import { type Hero, WealthType } from "#server/feature";
import { artifacts } from "#server/features/heroes/artifacts";
import { tellWorn } from "#server/features/heroes/equipment";
import { sideOf } from "#server/features/heroes/sides";
import { powerOf } from "#server/features/heroes/strength";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { ask, know, pass, screenOf, standIn, startScreens, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../../combat/CombatChlgManager";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { MessageBox } from "../../messageBox/MessageBox";
import { partsOf } from "../../Others/ListCell";
import { CPChangeTip } from "../../rolePortrait/CPChangeTip";
import { CardPanel } from "../CardPanel";
import "../cardBase/CardBagManager";
import { CardTool } from "../cardBase/CardTool";
import "../equip/CardEquipManager";
import { FairyBagPanel } from "../FairyBagPanel";
import { FairyIntenPanel } from "../FairyIntenPanel";
import { FairyMeltPanel } from "../FairyMeltPanel";
import { FairyRecastPanel } from "../FairyRecastPanel";
import { FairyTips } from "../FairyTips";
import { FariyAutoMelt } from "../FariyAutoMelt";
import "../format/CardFormatManager";
import "../rise/CardRiseManager";
import "./FairyEquipManager";

// a sword for those of the wind, a pearl for those of the fire, and a flute for anybody
const [sword, pearl, flute] = [717001, 717002, 717011];
const [dust, recastStone] = [706003, 706001];
const DAM_UP = 23;

startScreens();
know(CardPanel, FairyBagPanel, FairyTips);
// Each function counts as open, so that checkTipFairy gets as far as the hero's own star and
// level.
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
const server = joinWorld(...heroFeatures, artifacts);
/**
 * Only watched: messages are still carried out, and the tests read the last one.
 */
const message = vi.spyOn(SendMsgTools, "message");
const question = vi.spyOn(MessageBox, "showMsg").mockReturnValue({} as MessageBox);
vi.spyOn(CPChangeTip.getMe(), "showCPChange").mockReturnValue();
const panel = CardPanel.getMe();

/**
 * Replaced before each test, which is why the helpers below are functions that look the hero up
 * anew.
 */
let hero: Hero;

const onServer = () => server.player.heroes.find(hero.cardonlyid)!;
const worn = () => CardTool.getEquip(hero.cardonlyid, 5);
/** The hero's worth, here and there. */
const powers = () => [CardTool.getCard(hero.cardonlyid)!.Cp, powerOf(server.player, onServer())];
const part = (list: List, index: number, name: string) => partsOf<Record<string, Container>>(list.cells[index])[name];

// The messages are forgotten first, so that a test sees just its own. Level 240 lies above the 150
// that the last test finds in the refusal.
beforeEach(() => {
  message.mockClear();
  server.change(player => {
    player.wallet.set(WealthType.LEVEL, 60);
    player.wallet.set(WealthType.YB, 1000);
    hero = player.heroes.add(30313, { lev: 240, insqua: 6 });
  });
  panel.openCard(CardTool.getCard(hero.cardonlyid));
  screenOf(panel);
});

/**
 * Gives one of each thing, as in "717001_1", and taps the first row of the artifact bag. With
 * several things the order of that list decides which one is worn, not the order of the arguments.
 */
function putOn(...things: number[]): void {
  server.give(things.map(thing => `${thing}_1`).join("|"));
  tap(screenOf(panel).boxEquip7);
  tap(part(screenOf(FairyBagPanel.getMe()).listBag, 0, "btnOper"));
  pass(1000);
}

test("a hero wears the artifact that awakes on him, and is as strong as the server says", () => {
  const { boxEquip7 } = screenOf(panel);
  // The level given to the server as gemstoneID shows up in the client as param1, as the list
  // below expects.
  server.change(({ bag }) => bag.add(pearl, 1, { gemstoneID: 5 }));
  server.give(`${sword}_1|${flute}_1`);
  const [before] = powers();
  expect(SysRef.fairyManager.checkTipFairy(panel.card)).toBe(true);
  tap(boxEquip7);
  const { listBag, boxEquip } = screenOf(FairyBagPanel.getMe());
  // The sword made for this hero comes before the pearl, although the pearl has level 5 and the
  // sword none. The box for the worn piece stays hidden, as he wears nothing yet.
  expect([listBag.array, boxEquip.visible]).toMatchObject([
    [{ dwBaseId: sword }, { dwBaseId: pearl, param1: 5 }, { dwBaseId: flute }],
    false,
  ]);
  tap(part(listBag, 0, "btnOper"));
  pass(1000);
  const [own, told] = powers();
  expect([worn()?.dwBaseId, own, FairyBagPanel.getMe().isOpen]).toEqual([sword, told, false]);
  expect(own).toBeGreaterThan(before);
  // The hint goes out though two artifacts are left in the bag, because maxFairy wants an empty
  // slot.
  expect(SysRef.fairyManager.checkTipFairy(panel.card)).toBe(false);
});

test("from the bag the way leads to the heroes", () => {
  server.give(`${sword}_1`);
  panel.closeMe();
  pass(500);
  FairyTips.getMe().openTips(world.data.bag.getItemByBaseId(sword)!);
  tap(screenOf(FairyTips.getMe()).btnOn);
  pass(500);
  // The empty list of calls shows that the way was open and no refusal was told.
  expect([SysRef.cardBagManager.isOpen, message.mock.calls]).toEqual([true, []]);
  SysRef.cardBagManager.closeMe();
});

test("on somebody else's hero it awakes for him", () => {
  panel.closeMe();
  pass(500);
  // A bare record with the hero's template in cardid, and no own id by which a wearer could be
  // found.
  const shown = { dwBaseId: sword, param1: 4, cardid: 30313 };
  FairyTips.getMe().openTips(shown, false, false);
  const { labEff, labCP, boxBtn } = screenOf(FairyTips.getMe());
  expect([labEff.text, labCP.text, boxBtn.visible]).toEqual(["已激活", "3200", false]);
});

test("it gains levels that help in battles, and loses them for all that they took", () => {
  putOn(sword);
  const tip = FairyTips.getMe();
  tip.openTips(worn()!, true, false);
  // At level 0 there is nothing to take back, so the button for it is hidden.
  expect([screenOf(tip).labEff.text, screenOf(tip).btnRedo.visible]).toEqual(["已激活", false]);
  tap(screenOf(tip).btnIntens);
  const ui = screenOf(FairyIntenPanel.getMe());
  tap(ui.btnIntens);
  expect(message.mock.lastCall?.[0]).toBe("道具不足");
  FairyIntenPanel.getMe().closeMe();

  // The attribute is missing as long as nothing gives it, hence the 0.
  const damage = () => sideOf(server.player, 1).units[0].attrs.find(({ type }) => type === DAM_UP)?.value ?? 0;
  // The hero is sent in as the only card, and damage() reads the first unit.
  ask("7.2", { ftype: 0, cardids: [{ cardonlyid: hero.cardonlyid, postype: 0 }] });
  const weak = damage();
  server.give(`${dust}_60`);
  FairyIntenPanel.getMe().open(worn()!);
  for (const level of ["0", "1"]) {
    expect(screenOf(FairyIntenPanel.getMe()).labLev.text).toBe(level);
    // the records of all pieces may come anew at any time
    server.change(player => tellWorn(player));
    tap(ui.btnIntens);
    pass(1000);
  }
  const [own, told] = powers();
  // Two levels together add 100 to the attribute in battle, and the client's power still equals
  // the server's.
  expect([ui.labLev.text, worn()?.param1, own, damage() - weak]).toEqual(["2", 2, told, 100]);
  FairyIntenPanel.getMe().closeMe();

  server.give(`${recastStone}_1`);
  tip.openTips(worn()!, true, false);
  tap(screenOf(tip).btnRedo);
  const { btnConfirm, imgItem } = screenOf(FairyRecastPanel.getMe());
  expect(imgItem.resID).toBe(`${recastStone}.png`);
  tap(btnConfirm);
  pass(1000);
  // All 60 dust are there again, so whatever the two levels took has come back, and the level is
  // 0.
  expect([worn()?.param1, server.player.bag.count(dust), powers()[0]]).toEqual([0, 60, powers()[1]]);
});

test("only plain copies are used up, never the one that grows", () => {
  server.change(({ bag }) => {
    bag.add(sword, 1, { gemstoneID: 4 });
    bag.add(sword, 1, { gemstoneID: 1 });
    bag.add(dust, 999);
  });
  const [grown] = world.data.bag.getItemsByBaseId(sword)!;
  FairyIntenPanel.getMe().open(grown);
  const ui = screenOf(FairyIntenPanel.getMe());
  // The bag holds two swords, but the list counts 0: neither the one that grows nor the other,
  // which has level 1, serves as material.
  expect(ui.listCost.array).toMatchObject([{ count: 999 }, { dwBaseId: sword, count: 0 }]);
  // Goes past the screen to see that the server refuses too, and that it takes no dust when it
  // does.
  ask("3.174", { querytype: 0, cardonlyid: 0, itemonlyid: grown.i64Id });
  expect([message.mock.lastCall?.[0], server.player.bag.count(dust)]).toEqual(["作为材料的仙器不足", 999]);
  server.give(`${sword}_1`);
  FairyIntenPanel.getMe().open(grown);
  tap(ui.btnIntens);
  pass(500);
  // Of three swords the plain one is gone. The level is read from the object fetched at the start,
  // since handleOper changes the bag's item in place.
  expect([grown.param1, world.data.bag.getItemsByBaseId(sword)?.length]).toEqual([5, 2]);
});

test("artifacts are melted; those with levels are refused", () => {
  server.change(({ bag }) => bag.add(flute, 1, { gemstoneID: 1 }));
  server.give(`${flute}_22|${pearl}_1`);
  const melt = FariyAutoMelt.getMe();
  FairyTips.getMe().openTips(world.data.bag.getItemByBaseId(pearl)!);
  tap(screenOf(FairyTips.getMe()).btnResolve);
  const ui = screenOf(melt);
  tap(ui.btnCancel);
  // The count ends at 20 although 22 plain flutes and a pearl lie in the bag.
  expect(ui.labCount.text).toBe("20/20");
  tap(ui.btnResolve);
  expect(question.mock.lastCall?.[0]).toContain("红色仙器");
  melt.closeMe();

  const [leveled, plain] = [1, 0].map(level =>
    world.data.bag.getItemsByBaseId(flute)!.find(({ param1 = 0 }) => param1 === level),
  );
  FairyMeltPanel.getMe().showMe([leveled!]);
  tap(screenOf(FairyMeltPanel.getMe()).btnResolve);
  pass(1000);
  expect(message.mock.lastCall?.[0]).toBe("强化过的仙器请先重铸");
  FairyMeltPanel.getMe().showMe([plain!]);
  expect(screenOf(FairyMeltPanel.getMe()).listItems.array).toMatchObject([{ dwBaseId: dust, dwCount: 10 }]);
  tap(screenOf(FairyMeltPanel.getMe()).btnResolve);
  pass(1000);
  // One flute with a level and 22 plain ones make 23; the question above went unanswered, so just
  // one has been melted and 22 are left. The 10 dust are what the panel had announced.
  expect([server.player.bag.count(dust), server.player.bag.count(flute), ItemGetPanel.getMe().isOpen]).toEqual([
    10,
    22,
    true,
  ]);
});

test("a hero who is too weak wears none, and whoever begins anew gives it back", () => {
  putOn(sword);
  ask("3.129", { cardonlyid: hero.cardonlyid });
  pass(1000);
  expect([onServer().lev, worn(), server.player.bag.count(sword)]).toEqual([1, undefined, 1]);
  const item = world.data.bag.getItemByBaseId(sword)!;
  ask("3.6", { i64WearId: item.i64Id, cardonlyid: hero.cardonlyid });
  // checkLock gets true for its tip, so the message read in the next line is its own.
  expect([worn(), SysRef.fairyManager.checkLock(CardTool.getCard(hero.cardonlyid)!, true)]).toEqual([undefined, false]);
  expect(message.mock.lastCall?.[0]).toBe("英雄达到8星150级开启");
});
