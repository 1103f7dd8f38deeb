/*
 * Plays divine gear from both ends: screens are tapped and messages sent as a player would, a
 * server joined to the same world answers, and the tests compare what the two sides hold. `give`
 * changes the server's bag, `own` reads the piece back as the client knows it, and `setChance`
 * fixes the draws. Answers and timed steps need `pass` to move on, so its place between taps
 * matters. The server is shared by the tests, while `beforeEach` adds a fresh hero and more
 * supplies.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { readSkillCode } from "#client/gamePlay/rules/divineGear";
import { pbSuperWeaponSkillRandRet as codes, pbQuerySuperWeapon as works } from "#messages/codes";
import { type Hero, type Item, WealthType } from "#server/feature";
import { divineGear } from "#server/features/divineGear/divineGear";
import { powerOf } from "#server/features/heroes/strength";
import { melting } from "#server/features/melting";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { know, pass, screenOf, standIn, startScreens, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../bags/BagManager";
import "../card/cardBase/CardBagManager";
import { CardPanel } from "../card/CardPanel";
import { CardTool } from "../card/cardBase/CardTool";
import "../card/equip/CardEquipManager";
import "../card/format/CardFormatManager";
import "../combat/CombatChlgManager";
import "../fate/FateMainManager";
import { ResolvePrePanel } from "../graph/tip/ResolvePrePanel";
import type { ItemInfo } from "../item/ItemInfo";
import { CPChangeTip } from "../rolePortrait/CPChangeTip";
import "../Rune/RuneManager";
import { RiseListTips } from "./rise/RiseListTips";
import { SZRiseTip } from "./rise/SZRiseTip";
import "./SZManager";
import { SZIntensTip } from "./tips/SZIntensTip";
import { SZListTip } from "./tips/SZListTip";
import { SZMeltTips } from "./tips/SZMeltTips";
import { SZRollTip } from "./tips/SZRollTip";
import { SZTips } from "./tips/SZTips";
import { SzMasterTips } from "./tips/SzMasterTips";

const [armour, necklace, bracer, ring] = [718001, 718002, 718003, 718004];
const [iron, charm, fire, scroll] = [702431, 702432, 702433, 702434];

startScreens();
know(CardPanel, RiseListTips, SZIntensTip, SZListTip, SZMeltTips, SZTips);
// With both answers fixed to true, no test depends on which systems the hero's level would open.
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
const server = joinWorld(...heroFeatures, divineGear, melting);
vi.spyOn(CPChangeTip.getMe(), "showCPChange").mockReturnValue();
const message = vi.spyOn(SendMsgTools, "msgByOper");

/** The tab of the hero's screen. */
const TAB = 7;

/**
 * Set again before each test, so helpers that read it must run inside a test.
 */
let hero: Hero;

/**
 * Returns the id of the last item in the bag, so it counts on the new piece being put at the end.
 */
const give = (kind: number, traits?: Partial<Item>): number => {
  server.change(player => player.bag.add(kind, 1, traits));
  return server.player.bag.all.at(-1)!.i64ItemID;
};
/**
 * Looks among worn equipment first, because a piece that is put on is no longer found in the bag.
 * The object is fetched anew at each call, so an assertion sees the present state.
 */
const own = (id: number) => SysRef.cardEquipManager.getEquip2(id) ?? world.data.bag.items.get(id)!;
/**
 * Shadows the plain call with one that also lets time pass, so the code after it can count on the
 * answer.
 */
const send: typeof SysRef.sendRpcNotice = (id, body) => {
  SysRef.sendRpcNotice(id, body);
  pass(1000);
};
const wear = (i64WearId: number): void => send("3.6", { i64WearId, cardonlyid: hero.cardonlyid });
/**
 * The client's number comes first and the server's second; tests pick them by place.
 */
const powers = () => [
  CardTool.getCard(hero.cardonlyid)!.Cp,
  powerOf(server.player, server.player.heroes.find(hero.cardonlyid)!),
];
const lastCode = () => message.mock.lastCall?.[1];
/**
 * The longer pause lets the tap's whole course end, so that the next tap counts as a new try.
 */
const intensify = (): void => {
  tap(screenOf(SZIntensTip.getMe()).btnIntens);
  pass(1600);
};

beforeEach(() => {
  message.mockClear();
  server.change(player => {
    player.wallet.set(WealthType.LEVEL, 60);
    player.wallet.set(WealthType.GOLD, 100_000_000);
    for (const thing of [iron, charm, fire, scroll]) player.bag.add(thing, 500);
    hero = player.heroes.add(10410, { lev: 100 });
  });
});
// Drops the fixed draw, which would otherwise decide the next test's chances too.
afterEach(() => setChance());

test("a hero wears four pieces, which are worth the same for him and for the server", () => {
  const pieces = [armour, necklace, bracer, ring].map(kind => give(kind));
  expect(own(pieces[0]).swskillinfo).toBeGreaterThan(0);
  // Taken from the server before anything is worn, as the base that the fourth entry of `grown`
  // must exceed.
  const before = powers()[1];
  const grown = pieces.map(id => {
    wear(id);
    return powers();
  });
  // Compared after one, two, three and four pieces, so incomplete sets have to agree as well as
  // the full one.
  for (const [forHim, forServer] of grown) expect(forHim).toBe(forServer);
  expect(grown[3][0]).toBeGreaterThan(before);

  CardPanel.getMe().openCardTabs(hero.cardonlyid, TAB);
  pass(1000);
  const page = screenOf(SysRef.szManager);
  tap(page.btnMaster);
  expect(screenOf(SzMasterTips.getMe()).labLevTotal.text).toBe("注：[全身强化+3]可升至下一级");
  SzMasterTips.getMe().closeMe();
  tap(page.box1);
  tap(screenOf(SZTips.getMe()).btnOff);
  pass(1000);
  // The first box holds slot 6, so taking off its piece must leave that slot empty.
  expect(CardTool.getEquip(hero.cardonlyid, 6)).toBeUndefined();
  tap(page.btnMaster);
  // Three pieces are left, and the master tip opens for four only.
  expect(SzMasterTips.getMe().isOpen).toBe(false);

  // the way back leads to the hero
  tap(page.btnReturn);
  pass(1000);
  expect([SysRef.szManager.isOpen, CardPanel.getMe().View.boxContent.visible]).toEqual([false, true]);
  CardPanel.getMe().closeMe();
  pass(1000);
  expect(CardPanel.getMe().isOpen).toBe(false);
});

test("a piece keeps its name in its tip when the player's purse changes", () => {
  const id = give(bracer, { swlev: 3, swhislev: 3 });
  SZTips.getMe().open(own(id) as never);
  const { labName } = screenOf(SZTips.getMe());
  const name = labName.text;
  // The name shows the highest level reached, which is why `swhislev` is given along with `swlev`.
  expect(name).toContain("+3");
  server.change(player => player.wallet.add(WealthType.GOLD, 5));
  pass(100);
  expect(labName.text).toBe(name);
});

test("a level is won or lost; a charm keeps it, and what was reached counts on", () => {
  const id = give(bracer, { swlev: 5, swhislev: 5 });
  wear(id);
  SZIntensTip.getMe().open(own(id));
  // A draw of 0 wins and raises both levels from 5 to 6; 0.9999 further down loses, which takes
  // `swlev` back to 5 and leaves `swhislev` at 6.
  setChance(() => 0);
  intensify();
  expect([lastCode(), own(id).swlev, own(id).swhislev]).toEqual([codes.EC_SUCC, 6, 6]);
  const [best] = powers();
  setChance(() => 0.9999);
  intensify();
  expect([lastCode(), own(id).swlev, own(id).swhislev]).toEqual([codes.EC_INTENFAIL, 5, 6]);
  // With the charm ticked, the next loss leaves the level at 5 and uses up one of the 500 charms.
  tap(screenOf(SZIntensTip.getMe()).checkItem1);
  intensify();
  expect([own(id).swlev, server.player.bag.count(charm)]).toEqual([5, 499]);
  // Power is reckoned from the highest level, so both sides still give the value noted at level 6.
  expect(powers()).toEqual([best, best]);
  // The tip is still open here: its cost row has to follow the bag without being opened again.
  server.change(player => player.bag.add(iron, 7));
  expect(screenOf(SZIntensTip.getMe()).listCost.array[0]).toMatchObject({ count: server.player.bag.count(iron) });
});

test("on a slow line each level and each roll is paid for the piece in view", () => {
  const ids = [give(bracer), give(bracer)];
  setChance(() => 0);
  // The buttons are functions because a tip's screen is looked up after the tip has been opened.
  for (const [tip, button] of [
    [SZIntensTip.getMe(), () => screenOf(SZIntensTip.getMe()).btnIntens],
    [SZRollTip.getMe(), () => screenOf(SZRollTip.getMe()).btnRoll],
  ] as const) {
    // The first piece's answer is held back until the second piece is in view. If that answer were
    // drawn into the open tip, the next tap would work on the wrong piece, and the ids would not
    // end with one level and one preview each.
    server.isLate = true;
    tip.open(own(ids[0]));
    tap(button());
    tip.closeMe();
    pass(500);
    tip.open(own(ids[1]));
    pass(500);
    server.isLate = false;
    pass(500);
    tap(button());
    pass(1600);
    tip.closeMe();
    pass(500);
  }
  expect(ids.map(id => [own(id).swlev, Boolean(own(id).swrefinepreview)])).toEqual([
    [1, true],
    [1, true],
  ]);
});

test("skills and other pieces are drawn, and hold when they are kept", () => {
  const id = give(bracer, { swskillinfo: 10970101 });
  setChance(() => 0.9999);
  SZRollTip.getMe().openIndex(own(id), 1);
  const tip = screenOf(SZRollTip.getMe());
  tap(tip.btnSkillRoll);
  const drawn = own(id).szSkill2;
  // The drawn skill waits in `szSkill2` while the old one stays in force; saving moves it over and
  // sets the preview to 0.
  expect([readSkillCode(drawn), own(id).swskillinfo]).toEqual([{ id: 109708, level: 2 }, 10970101]);
  tap(tip.btnSkillSave);
  expect([own(id).szSkill2, own(id).swskillinfo]).toEqual([0, drawn]);

  SZRollTip.getMe().openIndex(own(id));
  tap(tip.btnRoll);
  // A roll works the same way for the piece itself: 718003 stays until `btnSave` turns it into
  // 718015, and the skill saved before goes along.
  expect([own(id).dwBaseId, own(id).swrefinepreview]).toEqual([bracer, 718015]);
  tap(tip.btnSave);
  expect([own(id).dwBaseId, own(id).swrefinepreview, own(id).swskillinfo]).toEqual([718015, 0, drawn]);
});

test("two pieces make a third one better; those that don't fit are refused", () => {
  const id = give(bracer, { swlev: 4, swhislev: 4, swskillinfo: 10970101 });
  const others = [give(718007), give(718011)];
  // Sends the request directly, past the list that would not offer such pieces, so that the
  // server's own refusals are tested.
  const rise = (...costitemonlyids: number[]) => {
    send("3.184", { optype: works.OP_GRADE, itemonlyid: id, costitemonlyids });
    return lastCode();
  };
  // In order: one piece is too few, the same piece twice counts as one, a piece can't use up
  // itself, and a necklace doesn't fit a bracer.
  const refusals = [rise(others[0]), rise(others[0], others[0]), rise(others[0], id), rise(others[0], give(necklace))];
  expect(refusals).toEqual([codes.EC_NOTENOUGH, codes.EC_NOTENOUGH, codes.EC_MUSTSAME, codes.EC_MUSTSAME]);
  SZRiseTip.getMe().open(own(id));
  pass(500);
  // Hands over the choice as the list would when it is done.
  SZRiseTip.getMe().confirmSelect(others);
  tap(screenOf(SZRiseTip.getMe()).btnBreak);
  // 718003 becomes 718103, level 4 is kept, and the skill goes one level up, from 10970101 to
  // 10970102.
  expect([own(id).dwBaseId, own(id).swhislev, own(id).swskillinfo]).toEqual([718103, 4, 10970102]);
  expect([others.some(other => server.player.bag.find(other)), SZRiseTip.getMe().isOpen]).toEqual([false, false]);
});

test("what is melted brings what was shown", () => {
  const id = give(bracer, { swlev: 2, swhislev: 3 });
  give(ring);
  SZMeltTips.getMe().open({ onlyId: id });
  const tip = screenOf(SZMeltTips.getMe());
  // The piece that the tip was opened with is already chosen, hence 1 of 15.
  expect(tip.labCnt.text).toBe("1/15");
  tap(tip.btnAuto);
  tap(tip.btnSure);
  const returns = screenOf(ResolvePrePanel.getMe()).listItems.array as ItemInfo[];
  // Read before the sale is confirmed, since the promise is what the bag is checked against: 500
  // iron from the start plus the count shown.
  const shown = returns.find(({ dwBaseId }) => dwBaseId === iron)!;
  tap(screenOf(ResolvePrePanel.getMe()).btnSell);
  expect(server.player.bag.count(iron)).toBe(500 + shown.dwCount!);
  expect([server.player.bag.count(bracer), server.player.bag.count(ring)]).toEqual([0, 0]);
});
