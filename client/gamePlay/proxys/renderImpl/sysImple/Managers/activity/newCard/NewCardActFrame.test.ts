/*
 * Plays the whole event around a new hero against a test server: the packs before the launch, the
 * daily rewards after it, the trial with its battles, and the gifts for its chapters. Each test
 * starts the activities that it needs, opens their page in the hub and reads the screens and the
 * player's bag. Purchases and requests also go straight to the server, to show that it refuses
 * what the screens wouldn't offer. Battles run in play, everything else moves on by passing time.
 */
import { expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Button } from "#engine/controls/Button";
import type { Scene } from "#engine/scene/Scene";
import { WealthType } from "#server/feature";
import { activities, endActivity, startActivity } from "#server/features/activities/activities";
import "#server/features/activities/draws";
import { packs } from "#server/features/activities/packs";
import { paidLines } from "#server/features/activities/paidLines";
import { fragments } from "#server/features/bag";
import { battles } from "#server/features/battles";
import { developers } from "#server/features/developers";
import { draws } from "#server/features/draws/draws";
import { mail } from "#server/features/mail";
import "#server/features/newHero/launch";
import { heroTrial } from "#server/features/newHero/trial";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { ask, day, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { huodongzi21UI } from "#ui/huodongzi21UI";
import type { leijidenglu2UI } from "#ui/leijidenglu2UI";
import type { leijidengluUI } from "#ui/leijidengluUI";
import type { xinyingxiongzi1UI } from "#ui/xinyingxiongzi1UI";
import "../../card/cardBase/CardBagManager";
import "../../card/format/CardFormatManager";
import "../../combat/CombatInfoManager";
import { ChlgRwdPanel } from "../../combat/result/ChlgRwdPanel";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { partsOf } from "../../Others/ListCell";
import { CardPracChaPanel } from "../limit/CardPracChaPanel";
import { CardPracTipPanel } from "../limit/CardPracTipPanel";
import { CardPracFmtPanel } from "../limit/others/CardPracFmtPanel";
import type { TabEntry } from "../listTabs";
import type { DayReward } from "../preCard/DayReward";
import { PreCardTips } from "../preCard/PreCardTips";
import { NewCardType } from "./NewCardType";
import "./NewCardActFrame";

/**
 * The activities that the tests start one by one, so that the hub holds just the pages in
 * question.
 */
const [SALE, LOGIN, TRIAL, GIFT] = [34070, 34071, 34072, 34102];
const FAMILY = 34;
const RECRUIT = 702020;
const FRAGMENT = 709706;
/** The developers' command that clears stages. */
const CLEAR = 157;
const LANTERN_BEARER = 70605;
/** The packs of the first day and of the first chapter. */
const goods = { day: 3407001, chapter: 3410201 } as const;

startScreens();
/**
 * The trial needs more than the activities: battles for its stages, and the developers' command to
 * clear them quickly.
 */
const server = joinWorld(
  ...heroFeatures,
  role,
  mail,
  activities,
  packs,
  paidLines,
  battles,
  draws,
  heroTrial,
  developers,
);
startAvatars();
standIn({
  actEntranceManager: { setBtnState() {}, hideByCmder() {} },
  autoHuntingManager: { openMe: vi.fn(), closeMe: vi.fn() },
});
tell("baseLoadingOk");
const message = vi.spyOn(SendMsgTools, "message");
const player = () => server.player;

/**
 * Opens the hub on one kind of page and returns that page, which is the last child of the content.
 * The caller names the type of its screen, as nothing checks it here.
 */
function page<UI extends Scene>(kind: number): UI {
  SysRef.newCardFrame.openByType(FAMILY, kind);
  pass(1000);
  return SysRef.newCardFrame.UI!.boxContent.children.at(-1) as UI;
}
/**
 * Waits for the window with the gains, closes it and lets the screens settle, so that the next tap
 * isn't caught by it.
 */
const takeGains = () => {
  pass(500);
  ItemGetPanel.getMe().closeMe();
  pass(500);
};
/**
 * The kinds of pages whose tabs call at the moment, in the order of the tabs.
 */
const dots = () =>
  (SysRef.newCardFrame.ActList!.array as TabEntry[]).filter(({ dot }) => dot).map(({ tpl }) => tpl.subType);

test("before he comes, each day on which the player is there has a pack; whoever has looked at it isn't called again", () => {
  startActivity(server.world, SALE);
  const ui = page<leijidengluUI>(NewCardType.PRE_SALE);
  const { box1, box2, box7, btnGet, imgTip, tabAddLogin } = ui;
  // The page opens on the hero's own view: no button to buy, a mark on the other tab, and
  // fragments of the hero as the seventh day's item.
  expect([btnGet.visible, imgTip.visible, (box7.dataSource as DayReward).item.dwBaseId]).toEqual([
    false,
    true,
    FRAGMENT,
  ]);
  tabAddLogin.selectedIndex = 1;
  // Looking at the second tab removes both the mark and the dot, though nothing has been bought.
  expect([btnGet.label, btnGet.disabled, imgTip.visible, dots()]).toEqual(["12元", false, false, []]);

  tap(box1);
  expect(screenOf(PreCardTips.getMe()).btnSure.label).toBe("12元购买");
  tap(screenOf(PreCardTips.getMe()).btnCancel);
  tap(box2);
  // The second day's pack can't be bought yet, and tapping its box opens no dialog either.
  expect([btnGet.disabled, PreCardTips.getMe().isOpen]).toEqual([true, false]);
  // The server keeps to the day as well, whatever the screen allows.
  expect(() => server.buy(goods.day + 1)).toThrow();
  server.buy(goods.day);
  takeGains();
  expect([player().bag.count(RECRUIT), (box1.dataSource as DayReward).hasGet]).toEqual([4, true]);
  // A pack is sold once; the second purchase is refused although its day isn't over.
  expect(() => server.buy(goods.day)).toThrow();

  pass(day);
  page(NewCardType.PRE_SALE);
  // The mark comes back on the next day, as there is a new pack to look at.
  expect(imgTip.visible).toBe(true);
  tabAddLogin.selectedIndex = 1;
  expect([btnGet.disabled, imgTip.visible]).toEqual([false, false]);
});

test("after the launch a reward waits each day, and the last one is the hero", () => {
  startActivity(server.world, LOGIN);
  const open = () => page<leijidenglu2UI>(NewCardType.LOGIN);
  // Each box is claimed on its own day; the page is opened anew every time, because the day has
  // changed in between.
  for (const name of ["box1", "box2", "box3", "box4", "box5", "box6", "box7"] as const) {
    expect(open()[name].dataSource).toMatchObject({ tip: true, hasGet: false });
    tap(open()[name]);
    takeGains();
    // Once taken, the reward no longer calls, and no dot is left until the next day.
    expect([open()[name].dataSource, dots()]).toMatchObject([{ tip: false, hasGet: true }, []]);
    pass(day);
  }
  // The seventh reward comes as 50 fragments of the hero.
  expect(fragments.of(player())[FRAGMENT]).toBe(50);
});

/** Opens the line-up of the first stage. */
function prepare() {
  // Goes from the map through the stage's window to the line-up, and returns the screen of the
  // last.
  tap(page<xinyingxiongzi1UI>(NewCardType.TRIAL).box0);
  tap(screenOf(CardPracChaPanel.getMe()).btnCha);
  return screenOf(CardPracFmtPanel.getMe());
}

test("a stage is fought with the heroes that it lends, and its hero has to stay", async () => {
  startActivity(server.world, TRIAL);
  const team = prepare();
  const panel = CardPracFmtPanel.getMe();
  // -1 is the id under which the line-up holds the stage's own hero, who is lent and not the
  // player's.
  panel.delCard(panel.getCard(-1)!);
  // The attempt gives a message, and the hero is still the one member of the team.
  expect([message.mock.lastCall, panel.SaveTeams]).toEqual([["该英雄无法下阵"], [-1]]);
  tap(team.btnAuto);
  // Filling up adds five others, and the lent hero stands at place 4.
  expect([panel.SaveTeams.length, panel.getSaveCardPos(-1), team.labChange.visible]).toEqual([6, 4, false]);
  // Forgets the message about the hero, so that the check after the battle sees new ones alone.
  message.mockClear();
  tap(team.btnSave);
  await play(3000);
  // Noted before the battle is skipped, so that the reward shows as a difference.
  const before = player().wallet.get(WealthType.GOLD);
  tap(SysRef.combatInfoManager.view!.btnSkip);
  await play(600);
  expect([message.mock.calls, ChlgRwdPanel.getMe().isOpen]).toEqual([[], true]);
  expect(player().wallet.get(WealthType.GOLD)).toBeGreaterThan(before);
  ChlgRwdPanel.getMe().closeMe();
  pass(1500);
  const map = SysRef.newCardFrame.UI!.boxContent.children.at(-1) as xinyingxiongzi1UI;
  // After the result the player is back on the map: the first stage is cleared, and the marker has
  // moved to the second.
  expect([SysRef.newCardFrame.isOpen, map.box0.dataSource, map.imgSelectBox.parent]).toMatchObject([
    true,
    { clear: true },
    map.box1,
  ]);
});

test("a battle that ends after the trial leads to the town, with a word", async () => {
  startActivity(server.world, TRIAL);
  tap(prepare().btnAuto);
  tap(screenOf(CardPracFmtPanel.getMe()).btnSave);
  await play(3000);
  // The trial ends while the battle still runs, so there is no map to return to.
  endActivity(server.world, TRIAL);
  message.mockClear();
  tap(SysRef.combatInfoManager.view!.btnSkip);
  await play(1600);
  expect(message.mock.calls).toEqual([["新的一天开始了，本次挑战已结束"]]);
  // Neither the result, the hub nor the battlefield of the trial may stay open.
  expect([ChlgRwdPanel.getMe().isOpen, SysRef.newCardFrame.isOpen, SysRef.cardPracField.isOpen]).toEqual([
    ...[false, false, false],
  ]);
  // whoever still asks for it isn't left in a hub without a page
  SysRef.newCardFrame.openByType(FAMILY, NewCardType.TRIAL);
  pass(1000);
  // The hub closes again by itself and gives the reason.
  expect([SysRef.newCardFrame.isOpen, message.mock.lastCall]).toEqual([false, ["活动未开启"]]);
});

test("the server lends only what belongs to a stage, and lets nobody skip one", () => {
  startActivity(server.world, TRIAL);
  // itemid names the hero and itemcount the place in the line-up.
  const hero = { itemid: LANTERN_BEARER, itemcount: 4 };
  const friend = { itemid: 20305, itemcount: 0 };
  // Sends a line-up straight to the server and returns the message it answers with, or undefined
  // if there was none. Earlier messages are cleared first, so an old refusal can't pass for a new
  // one.
  const refused = (nIndex: number, setinfos: { itemid: number; itemcount: number }[], zhenfatype = 0) => {
    message.mockClear();
    ask("28.108", { nIndex, setinfos, zhenfatype });
    return message.mock.lastCall?.[0];
  };
  // In order: a stage whose predecessor isn't cleared, one that doesn't exist, an empty team, a
  // team without the stage's hero, a hero who doesn't belong to the stage, a place that is taken,
  // place 6, which is outside the line-up, the same hero twice, a formation that isn't active, and
  // an artifact that isn't either.
  expect([
    refused(2, [hero]),
    refused(99, [hero]),
    refused(1, []),
    refused(1, [friend]),
    refused(1, [hero, { itemid: 10405, itemcount: 1 }]),
    refused(1, [hero, { ...friend, itemcount: 4 }]),
    refused(1, [hero, { ...friend, itemcount: 6 }]),
    refused(1, [hero, friend, { ...friend, itemcount: 1 }]),
    refused(1, [hero], 1),
    refused(1, [hero, { itemid: 1, itemcount: -1 }]),
  ]).toEqual([
    "现在还不能挑战这一关",
    "现在还不能挑战这一关",
    "请先布置阵容",
    "该英雄不在此关的试炼中",
    "该英雄不在此关的试炼中",
    "站位有误",
    "站位有误",
    "不能上阵相同的英雄",
    "阵法尚未激活",
    "神器尚未激活",
  ]);
});

test("a cleared chapter opens its chest, the gift and the pack; the next one waits for its day", () => {
  startActivity(server.world, TRIAL);
  startActivity(server.world, GIFT);
  // No stage is cleared yet, so the chapter's pack isn't for sale.
  expect(() => server.buy(goods.chapter)).toThrow();
  // Clears six stages, which is exactly one chapter.
  ask("9.9", { nIndex: CLEAR, szinput: "6" });
  const map = page<xinyingxiongzi1UI>(NewCardType.TRIAL);
  // The map has moved on to the next chapter: there is a way back but none forward, and both the
  // chest and the gift call.
  expect([map.btnPre.visible, map.btnNext.visible, dots()]).toEqual([
    true,
    false,
    [NewCardType.TRIAL, NewCardType.TRIAL_GIFT],
  ]);
  tap(map.box0);
  // Tapping a stage of the waiting chapter tells how long it still takes.
  expect(screenOf(CardPracTipPanel.getMe()).htmlTime.html).toContain("11小时");
  CardPracTipPanel.getMe().closeMe();
  // A chest that isn't earned yet shows what is in it and gives nothing.
  tap(partsOf<{ btnRwd: Button }>(map.listTask.cells[1]).btnRwd);
  expect(map.imgPreview.visible).toBe(true);
  tap(partsOf<{ btnRwd: Button }>(map.listTask.cells[0]).btnRwd);
  takeGains();
  // The first chest brings one recruit item and stops the trial's call; the gift still calls.
  expect([player().bag.count(RECRUIT), dots()]).toEqual([1, [NewCardType.TRIAL_GIFT]]);

  const { listRwd } = page<huodongzi21UI>(NewCardType.TRIAL_GIFT);
  const row = () => partsOf<{ btnFree: Button; btnRmb: Button }>(listRwd.cells[0]);
  // Both halves have opened with the chapter: the gift can be claimed, and the pack shows its
  // price.
  expect([row().btnFree.disabled, row().btnRmb.label]).toEqual([false, "6元"]);
  tap(row().btnFree);
  takeGains();
  // what costs money calls nobody
  expect([row().btnFree.label, player().bag.count(RECRUIT), dots()]).toEqual(["已领取", 2, []]);
  server.buy(goods.chapter);
  takeGains();
  // The pack adds 5 to the 2 from before. With both halves taken, the first tier has moved to the
  // end, so the second one leads the list.
  expect([player().bag.count(RECRUIT), listRwd.array[0]]).toMatchObject([7, { tpl: { subID: 2 } }]);
});
