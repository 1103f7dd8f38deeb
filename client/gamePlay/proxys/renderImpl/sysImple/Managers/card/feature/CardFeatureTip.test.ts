/*
 * Drives the skin screen by taps against a joined server world and checks that client and server
 * agree on looks and strength. Each test starts with two new heroes of level 30 and cleared spies.
 * Skins are unlocked either by tapping through the screen or by a helper that sends the request
 * directly. Where an outcome needs a request or an animation, time is moved on with pass before
 * the test looks at it.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { fight } from "#server/battle/fight";
import type { Hero } from "#server/feature";
import { sideOf } from "#server/features/heroes/sides";
import { skins } from "#server/features/heroes/skins";
import { powerOf } from "#server/features/heroes/strength";
import { role } from "#server/features/role";
import { showAlone } from "#server/features/social/shownHero";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { answer, ask, day, know, pass, screenOf, standIn, startScreens, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { FightRecord } from "../../combat/FightRecord";
import { dressUnits } from "../../combat/field/dressUnits";
import { MessageBox } from "../../messageBox/MessageBox";
import { CardPanel } from "../CardPanel";
import "../cardBase/CardBagManager";
import "../cardBase/CardFrameManager";
import { CardTool } from "../cardBase/CardTool";
import "../format/CardFormatManager";
import "./CardFeatureTip";
import { FashionAniPanel } from "./FashionAniPanel";
import { FeatureCollectTip } from "./FeatureCollectTip";
import { FeatureUpTip } from "./FeatureUpTip";
import { isSkin, type LookEntry } from "./skinEntries";

// the cook's skin for good, and a taste of it for a week
const [forGood, taste] = [103001, 103002];
const [forGoodItem, tasteItem, silk] = [791031, 791032, 702107];
/** A battle of the adventure. */
const firstStage = 10_001;
/**
 * Texts, while a battle record holds models as numbers; comparisons that mix the two go through
 * String.
 */
const ownModel = "20103";
const skinModel = "2010301";

startScreens();
know(CardPanel);
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
const server = joinWorld(role, ...heroFeatures, skins);
const message = vi.spyOn(SendMsgTools, "message");
/**
 * Answers each question with yes at once, so a tap on btnGet goes straight on to the request.
 */
const question = vi.spyOn(MessageBox, "showMsg").mockImplementation((_text, sure) => {
  sure?.(true);
  return {} as MessageBox;
});
const tip = SysRef.cardFeatureTip;

let hero: Hero;
let other: Hero;

beforeEach(() => {
  message.mockClear();
  question.mockClear();
  server.change(({ heroes }) => {
    hero = heroes.add(10305, { lev: 30 });
    other = heroes.add(20305, { lev: 30 });
  });
});

const card = () => CardTool.getCard(hero.cardonlyid)!;
/**
 * The client's own figure comes first and the server's second, so a test can compare how both
 * sides count.
 */
const powers = ({ cardonlyid }: Hero) => [
  CardTool.getCard(cardonlyid)!.Cp,
  powerOf(server.player, server.player.heroes.find(cardonlyid)!),
];
/** How the first of the line-up looks while he fights. */
function modelInBattle(): number {
  // The fixed seed and the same line-up on both sides keep the battle repeatable. dressUnits works
  // on the record in place, so it has to run before the model is read.
  const side = sideOf(server.player, 1);
  const { record } = fight(server.world.tables, { seed: 1, insid: firstStage, left: side, right: side });
  dressUnits(record as FightRecord);
  return record.carobjs![0].feature![0];
}
/**
 * A hero's own look has no template and becomes 0, so [0, 103001] is his own look followed by one
 * skin.
 */
const looks = () => (screenOf(tip).listSkins.array as LookEntry[]).map(entry => (isSkin(entry) ? entry.tpl.id : 0));

/**
 * Goes round the screen: the server is told the key's own id in the bag, not its template number.
 * The answer opens the reveal, which is closed here so that it doesn't stay open into the steps
 * that follow.
 */
function unlock(item: number): void {
  server.give(`${item}_1`);
  ask("2.63", { itemid: server.player.bag.all.find(({ dwBaseID }) => dwBaseID === item)!.i64ItemID });
  pass(1000);
  FashionAniPanel.getMe().closeMe();
  pass(500);
}

test("a skin is unlocked, worn and taken off; screens and battles show it", () => {
  server.give(`${forGoodItem}_1`);
  const [before] = powers(hero);
  tip.open({ card: card() });
  const ui = screenOf(tip);
  // The skin for a week isn't listed while it isn't owned. The hero wears his own look, so there
  // is nothing to put on.
  expect([looks(), ui.labTime.text, ui.btnDone.visible]).toEqual([[0, forGood], "永久", false]);
  tap(ui.btnNext);
  pass(500);
  expect([ui.btnGet.visible, ui.boxWear.visible, ui.labNameSkin.text]).toEqual([true, false, "年夜饭掌勺"]);
  tap(ui.btnGet);
  pass(1000);
  expect([question.mock.lastCall?.[0], FashionAniPanel.getMe().isOpen]).toEqual([
    expect.stringContaining("年夜饭掌勺"),
    true,
  ]);
  FashionAniPanel.getMe().closeMe();
  pass(500);
  // The skin is owned but not worn yet: owning it is enough for the gain.
  const [own, told] = powers(hero);
  expect(own).toBe(told);
  expect(own).toBeGreaterThan(before);

  tap(ui.btnDone);
  pass(500);
  // The battle takes its fighters from the line-up, so the hero has to be put there first.
  ask("7.2", { ftype: 0, cardids: [{ cardonlyid: hero.cardonlyid, postype: 0 }] });
  expect([card().ModelUI, card().ModelScene, modelInBattle()].map(String)).toEqual([skinModel, skinModel, skinModel]);
  expect([ui.btnOff.visible, ui.btnDone.visible]).toEqual([true, false]);
  tap(ui.btnOff);
  pass(500);
  expect([card().ModelUI, modelInBattle()].map(String)).toEqual([ownModel, ownModel]);
});

test.each([
  ["first", { cardselects: [{ itemid: forGood }], fashions: [{ itemid: 103, itemcount: forGood }] }],
  ["second", { cardselects: [{ itemid: 103, itemcount: forGood }], fashions: [{ itemid: forGood }] }],
])("the skins may come in the %s list", (_, lists) => {
  // One entry names the skin owned and the other pairs 103 with the skin worn; the two cases swap
  // the lists that carry them.
  answer("2.62", { ...lists, acedfashions: [forGood] });
  expect(card().ModelUI).toBe(skinModel);
  // An empty message takes the skin away again: a sync replaces the state and doesn't add to it.
  answer("2.62", {});
  expect(card().ModelUI).toBe(ownModel);
});

test("a taste of a skin takes its place on the list, and is over after a week", () => {
  const [plain] = powers(hero);
  server.give(`${tasteItem}_1`);
  tip.open({ card: card() });
  tap(screenOf(tip).btnNext);
  pass(500);
  // The list still offers the skin for good, yet findKey takes the version whose key is in the
  // bag, here the one for a week.
  tap(screenOf(tip).btnGet);
  pass(1000);
  FashionAniPanel.getMe().closeMe();
  tip.closeMe();
  pass(500);
  ask("2.65", { fashionindex: taste });
  tip.open({ card: card() });
  const ui = screenOf(tip);
  // Some time has gone since the unlocking, so both 6 and 7 days are accepted.
  expect([looks(), String(card().ModelUI), ui.labTime.text, ui.btnUP.visible]).toEqual([
    [0, taste],
    skinModel,
    expect.stringMatching(/^[67]天/),
    false,
  ]);
  expect(powers(hero)[0]).toBeGreaterThan(plain);
  tip.closeMe();
  // The screen is closed while the week runs out, so the end has to be noticed on opening and not
  // by the countdown.
  pass(8 * day);
  tip.open({ card: card() });
  pass(500);
  const [own, told] = powers(hero);
  expect([String(card().ModelUI), own, screenOf(tip).labTime.text]).toEqual([ownModel, told, "未解锁"]);
  // A skin whose time is over still counts for the collection, though it is no longer active.
  expect([tip.getCollectNum(), tip.isActivedOnce(taste)]).toEqual([1, false]);
  ask("2.65", { fashionindex: taste });
  expect(message.mock.lastCall?.[0]).toBe("皮肤已过期");
});

test("levels of a skin make its family stronger, and the collection everybody", () => {
  unlock(forGoodItem);
  // The second hero is of another family, so what he gains can come only from the collection.
  const [[cook], [somebody]] = [powers(hero), powers(other)];
  server.give(`${silk}_50`);
  expect(tip.checkTipCard(card())).toBe(true);
  tip.open({ card: card() });
  tap(screenOf(tip).btnNext);
  pass(500);
  tap(screenOf(tip).btnUP);
  const ui = screenOf(FeatureUpTip.getMe());
  // the result comes before the silk is gone
  server.resultsFirst = true;
  // Two rises take 30 of the 50 pieces of silk. The 20 left are too few for a third, so the tip
  // goes out and one more tap brings only a message.
  for (const level of ["0", "1"]) {
    expect(ui.labLev.text).toBe(level);
    tap(ui.btnIntens);
    pass(700);
  }
  expect([ui.labLev.text, ui.imgTip.visible, server.player.bag.count(silk)]).toEqual(["2", false, 20]);
  tap(ui.btnIntens);
  expect(message.mock.lastCall?.[0]).toContain("不足");
  // One skin and its two levels make a collection of 3.
  tap(ui.btnCollect);
  expect(screenOf(FeatureCollectTip.getMe()).labLev.text).toBe("3");
  const [[cookNow, cookTold], [somebodyNow, somebodyTold]] = [powers(hero), powers(other)];
  expect([cookNow, somebodyNow]).toEqual([cookTold, somebodyTold]);
  expect([cookNow > cook, somebodyNow > somebody]).toEqual([true, true]);
});

test("others see a hero as strong as he is", () => {
  unlock(forGoodItem);
  const { owner, ...shown } = showAlone(server.player, server.player.heroes.find(hero.cardonlyid)!);
  expect(owner?.fashions).toEqual([{ itemid: forGood, itemcount: 0 }]);
  // The client reads levels from an object keyed by skin, so the server's list of pairs is turned
  // into one.
  const levels = Object.fromEntries((owner?.fashionlevs ?? []).map(({ itemid, itemcount }) => [itemid, itemcount]));
  const disInfo = { ...shown, fashions: owner?.fashions, fashionlev: levels } as never;
  const own = CardTool.getBounsAttrByID(hero.cardonlyid);
  // The shown hero may have further attributes; the owner's need only be among them.
  expect(CardTool.getBounsAttr(disInfo)).toEqual(expect.arrayContaining([...own]));
});

test("nobody wears what he doesn't have", () => {
  const answers = (id: string, body: object) => {
    // Cleared first, so that a request without a message yields undefined and not the message of
    // the one before.
    message.mockClear();
    ask(id as "2.65", body);
    pass(1000);
    return message.mock.lastCall?.[0];
  };
  expect(answers("2.65", { fashionindex: forGood })).toBe("还没有获得该皮肤");
  unlock(forGoodItem);
  server.give(`${forGoodItem}_1|${tasteItem}_1`);
  // Both keys come after the unlocking: neither the same skin nor a week of it is accepted once it
  // is owned for good.
  const [again, week] = [forGoodItem, tasteItem].map(
    item => server.player.bag.all.find(({ dwBaseID }) => dwBaseID === item)!.i64ItemID,
  );
  expect([answers("2.63", { itemid: again }), answers("2.63", { itemid: week })]).toEqual([
    "已经拥有该皮肤",
    "已经拥有该皮肤",
  ]);
});

test("a level that comes late doesn't offer one for the skin of another hero", () => {
  const [chef, embers] = [hero, 10405];
  unlock(forGoodItem);
  server.change(({ heroes }) => void (other = heroes.add(embers, { lev: 30 })));
  unlock(791041);
  server.give(`${silk}_100`);
  const levelTip = FeatureUpTip.getMe();
  const show = ({ cardonlyid }: Hero): void => {
    tip.open({ card: CardTool.getCard(cardonlyid)! });
    tap(screenOf(tip).btnNext);
    pass(500);
  };
  show(chef);
  tap(screenOf(tip).btnUP);
  // Holds the answer back until the screen shows the other hero. When it arrives, the chosen skin
  // is no longer the one that was raised, so FeatureUpTip has to stay closed.
  server.isLate = true;
  tap(screenOf(levelTip).btnIntens);
  levelTip.closeMe();
  tip.closeMe();
  pass(500);
  show(other);
  server.isLate = false;
  pass(500);
  expect([screenOf(tip).btnUP.visible, levelTip.isOpen]).toEqual([true, false]);
});
