/*
 * Plays hero expeditions through the client's screens against the server's own features, by
 * tapping, letting time pass and looking at what is shown or sent. Helpers wrap the recurring
 * steps: pressing a stage, fighting, taking a buff, handling each kind of stage. The first test
 * walks a whole expedition; the others take single situations, often with the server held back and
 * answers written by hand. All tests share one server, player and map, so what one leaves behind,
 * such as trained heroes or a stored setting, is there for the next.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { isFoe } from "#client/gamePlay/rules/expedition";
import type { Container } from "#engine/Container";
import { Dice } from "#server/battle/dice";
import { WealthType } from "#server/feature";
import { battles } from "#server/features/battles";
import { expedition } from "#server/features/expedition/expedition";
import { runOf } from "#server/features/expedition/run";
import { parties } from "#server/features/parties";
import { role } from "#server/features/role";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import {
  answer,
  ask,
  day,
  know,
  open,
  pass,
  screenOf,
  standIn,
  startScreens,
  takeRequests,
  tap,
  tapAtOnce,
  tell,
} from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../card/cardBase/CardBagManager";
import type { Card } from "../card/cardBase/Card";
import "../card/format/AdvFmtManager";
import "../card/format/CardFormatManager";
import "../combat/CombatInfoManager";
import { ChlgFailPanel } from "../combat/result/ChlgFailPanel";
import { ChlgRwdPanel } from "../combat/result/ChlgRwdPanel";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { GameAction } from "../Others/GameAction";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import "../training/TrainingManager";
import "./HeroExpdManager";
import "./HExpdField";
import type { HExpdBuffCell } from "./HExpdBuffCell";
import { HExpdBuffSelector } from "./HExpdBuffSelector";
import { HExpdRelivePanel } from "./HExpdRelivePanel";
import { HExpdRestorePanel } from "./HExpdRestorePanel";
import { HExpdShopPanel } from "./HExpdShopPanel";
import { HExpdStagePanel } from "./HExpdStagePanel";
import { HExpdStageType } from "./HExpdStageType";
import { HExpdTavernPanel } from "./HExpdTavernPanel";
import { HeroExpdLevPanel } from "./HeroExpdLevPanel";
import type { Stage } from "./Journey";

startScreens();
know(HeroExpdLevPanel);
const server = joinWorld(role, ...heroFeatures, battles, parties, expedition);
startAvatars();
Object.assign(LoginInfo, { loginOnlyID: server.player.id, loginRole: server.player.role.name });
// With these answers no function is locked, so nothing but the expedition's own rules decides what
// opens.
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true, checkAwaitSysGuide: () => {} } });
const message = vi.spyOn(SendMsgTools, "message");
const { heroExpdManager: map } = SysRef;
server.change(player => {
  // High enough for two of the three difficulties, as the first test checks.
  player.wallet.set(WealthType.LEVEL, 85);
  // The hero ids are built from the family: 101 becomes 10105.
  for (const family of [101, 104, 201, 203, 304, 405, 502, 604]) player.heroes.add(family * 100 + 5, { lev: 20 });
});
tell(BASE_LOADED);
// The same seed before each test makes its chances repeatable, however many rolls the tests before
// it have used.
beforeEach(() => setChance(new Dice(1).source));

const enter = (): void => {
  GameAction.doAction(47);
  pass(1000);
};
/**
 * Takes all requests gathered so far and not just those with this id. Tests call takeRequests
 * beforehand to drop earlier ones.
 */
const sent = (id: string) => takeRequests().filter(([command]) => command === id);

/** Every hero of the player gets this level. */
const train = (lev: number): void =>
  server.change(({ heroes }) => {
    for (const hero of heroes.all) heroes.tell(Object.assign(hero, { lev }));
  });

/** What a finger touches of a stage. */
function bodyOf({ lev, pos }: Stage): Container {
  const { listStages } = screenOf(map);
  // The list runs from the last level down to the first: of 10 levels, level 1 lies in cell 9 and
  // level 10 in cell 0.
  const level = partsOf<{ listStages: { cells: Container[] } }>(listStages.cells[listStages.array.length - lev]);
  const { boxRoot } = partsOf<{ boxRoot: Container }>(level.listStages.cells[pos]);
  // The stage cell listens on this part, so a tap elsewhere on the island wouldn't reach it.
  return partsOf<{ boxHitA: Container }>(boxRoot).boxHitA;
}
const press = (stage: Stage, isHasty = false): void => {
  const body = bodyOf(stage);
  // A hasty player taps the same body twice, which must not count as two visits.
  tap(body, ...(isHasty ? [body] : []));
  pass(600);
};

/** The stages of the next level to which a way leads. */
const ahead = (): Stage[] =>
  [0, 1, 2]
    .filter(place => map.checkCanMove2(map.curLev + 1, place))
    .map(place => map.getStageData(map.curLev + 1, place)!);

/** Fights without looking, and closes the result. */
async function fight(): Promise<boolean> {
  const { btnChallenge } = screenOf(HExpdStagePanel.getMe());
  // The second tap must not lead to a second request or a complaint.
  tap(btnChallenge, btnChallenge);
  await play(300);
  // Whatever isn't a victory is taken for a defeat, whose panel has another button.
  const won = ChlgRwdPanel.getMe().isOpen;
  if (won) tap(screenOf(ChlgRwdPanel.getMe()).btnDone);
  else tap(screenOf(ChlgFailPanel.getMe()).btnConfirm);
  await play(1200);
  return won;
}

function takeItem(): void {
  // Callers needn't know whether a victory offers something; without an open selector nothing
  // happens.
  if (!HExpdBuffSelector.getMe().isOpen) return;
  const { listBuffs } = screenOf(HExpdBuffSelector.getMe());
  // The first tap picks the cell, the second confirms with the button inside it.
  tap(listBuffs.cells[0]);
  tap((listBuffs.cells[0] as HExpdBuffCell).btnSelect);
  pass(1500);
}

/** Does what there is to do on a stage. */
async function visit(stage: Stage): Promise<void> {
  const { SHOP, TAVERN, FUNTAIN, REVIVE, PORTAL, TREASURE } = HExpdStageType;
  // Portals and treasures open no panel to confirm in: the press itself does the work, so the
  // double tap is tried on them.
  press(stage, stage.nType === PORTAL || stage.nType === TREASURE);
  if (isFoe(stage.nType)) {
    expect(await fight()).toBe(true);
    takeItem();
  } else if (stage.nType === SHOP) {
    const shop = HExpdShopPanel.getMe();
    const { btnOper } = screenOf(shop);
    // The first tap on this button goes to the shop; once the player is inside, the same button
    // gives it up. That is why the quick second tap below could throw him out again.
    tap(btnOper);
    pass(200);
    // a second tap of the same finger doesn't lead out again
    tapAtOnce(btnOper);
    expect([shop.isOpen, btnOper.label]).toEqual([true, "放弃"]);
    pass(500);
    // After the pause a tap counts again, and now it leaves the shop.
    tap(btnOper);
  } else if (stage.nType === TAVERN) {
    const tavern = screenOf(HExpdTavernPanel.getMe());
    // Confirming without a choice has to bring the message before a hero is picked.
    tap(tavern.btnConfirm);
    expect(message).toHaveBeenLastCalledWith("请先选择要雇佣的对象");
    tap(tavern.listHeros.cells[2]);
    tap(tavern.btnConfirm);
  } else if (stage.nType === FUNTAIN || stage.nType === REVIVE) tap(screenOf(HExpdRestorePanel.getMe()).btnUse);
  pass(1200);
  // A stage may hand out items, and their panel has to be gone before the next press on the map.
  if (ItemGetPanel.getMe().isOpen) ItemGetPanel.getMe().closeMe();
  pass(400);
}

test("an expedition from the first floor to the end", { timeout: 30_000 }, async () => {
  // the difficulty
  enter();
  const { img0, img1, img2, btnConfirm } = screenOf(HeroExpdLevPanel.getMe());
  expect([img0, img1, img2].map(({ visible }) => visible)).toEqual([true, true, false]);
  takeRequests();
  // The button is gray but can be tapped, and without a choice it must send nothing.
  tap(btnConfirm);
  expect(sent("2.118")).toEqual([]);
  tap(img1);
  tap(btnConfirm);
  pass(1000);
  // The second picture has index 1 and is sent as 2, hence the difficulty of 2 on the first level.
  expect([map.isOpen, map.stageLev, map.curLev, screenOf(map).labFloor.text]).toEqual([true, 2, 1, "远征第1层"]);
  expect(RDBinder.tipType(RDType.HERO_EXPD)).toBe(true);

  // a beginner alone loses, and falls
  const [first] = ahead();
  press(first);
  const foe = screenOf(HExpdStagePanel.getMe());
  // The box keeps its state in storage, so it is tapped only if it is off.
  if (!foe.cSkip.selected) tap(foe.cSkip);
  tap(foe.btnChallenge);
  expect(message).toHaveBeenLastCalledWith("请先布置远征阵容");
  tap(foe.btnFormat);
  pass(600);
  const lineUp = screenOf(SysRef.advFmtManager);
  // One hero of level 20 is too weak, which makes the defeat certain enough to test.
  tap(lineUp.listCard.cells[0]);
  tap(lineUp.btnSave);
  await play(300);
  // Saving the line-up closes it and starts the fight without another tap on the challenge button.
  expect([ChlgFailPanel.getMe().isOpen, SysRef.advFmtManager.isOpen]).toEqual([true, false]);
  tap(screenOf(ChlgFailPanel.getMe()).btnConfirm);
  await play(600);
  expect(map.heroList.filter(({ hpnow }) => hpnow === 0).length).toBe(1);

  // he can't fight again before somebody revives him
  press(first);
  tap(foe.btnFormat);
  pass(600);
  const cells = lineUp.listCard.cells as (Container & { dataSource: Card })[];
  // The fallen hero is still offered in the list, but choosing him is refused.
  tap(cells.find(({ dataSource }) => dataSource.ext?.hpnow === 0)!);
  expect(message).toHaveBeenLastCalledWith("英雄已阵亡");
  SysRef.advFmtManager.closeMe();
  HExpdStagePanel.getMe().closeMe();
  tap(screenOf(map).btnRevive);
  pass(600);
  const relive = screenOf(HExpdRelivePanel.getMe());
  tap(relive.btnUse);
  expect(message).toHaveBeenLastCalledWith("道具不足");
  // A single item is given, so after its use the count is back at "0" and every hero has health
  // again.
  server.give("702003_1");
  tap(relive.btnUse);
  pass(100);
  expect([map.heroList.every(({ hpnow }) => hpnow > 0), relive.labCount.text]).toEqual([true, "0"]);
  HExpdRelivePanel.getMe().closeMe();
  pass(400);

  // the others have grown since
  train(280);
  press(first);
  tap(foe.btnFormat);
  pass(600);
  tap(lineUp.btnAuto);
  tap(lineUp.btnSave);
  await play(300);
  tap(screenOf(ChlgRwdPanel.getMe()).btnDone);
  await play(1200);
  // The victory alone doesn't move the player on: he stays on level 1 until the buff is taken, and
  // then stands on level 2.
  expect(map.curLev).toBe(1);
  // the choice can wait, and its stage brings it back
  HExpdBuffSelector.getMe().closeMe();
  pass(300);
  // The stage is fetched anew, because its data has changed since the victory.
  press(map.getStageData(first.lev, first.pos)!);
  takeItem();
  expect([map.curLev, map.gotBuffs.length]).toEqual([2, 1]);

  // Forgets the messages provoked on purpose above, so that the check after the walk sees only
  // what the walk has caused.
  message.mockClear();
  // The walk ends when no way leads on; the limit keeps it from running forever if the player gets
  // stuck.
  for (let steps = 0; steps < 60; steps++) {
    const [next] = ahead();
    if (!next) break;
    const { nIndex } = map.info!;
    const level = map.curLev;
    expect(screenOf(map).labFloor.text).toBe(`远征第${nIndex}层`);
    await visit(next);
    // A portal leads to the first level of the next floor, any other stage one level up: from
    // floor 1, level 4, the results are [2, 1] and [1, 5].
    expect([map.info!.nIndex, map.curLev]).toEqual(
      next.nType === HExpdStageType.PORTAL ? [nIndex + 1, 1] : [nIndex, level + 1],
    );
  }
  expect([map.info!.nIndex, map.curLev]).toEqual([3, runOf(server.player).levels.length]);
  expect(screenOf(map).labFloor.text).toBe("远征已走完");
  // nothing was asked for twice
  expect(message.mock.calls.flat().filter(text => text !== "请先选择要雇佣的对象")).toEqual([]);
  expect(RDBinder.tipType(RDType.HERO_EXPD)).toBe(false);

  // the days go by
  pass(day);
  // After the first day the map is closed but the expedition still stands; the second day brings
  // its difficulty back to 0.
  expect([map.isOpen, map.stageLev]).toEqual([false, 2]);
  pass(day);
  expect(map.stageLev).toBe(0);
  enter();
  expect([map.isOpen, HeroExpdLevPanel.getMe().isOpen]).toEqual([false, true]);
  tap(img0);
  tap(btnConfirm);
  pass(1000);
  expect([map.isOpen, map.stageLev, map.curLev]).toEqual([true, 1, 1]);
  // Closing the map leads back to the training screen.
  tap(screenOf(map).btnClose);
  pass(500);
  expect([map.isOpen, SysRef.trainingManager.isOpen]).toEqual([false, true]);
});

test("a shop can be left from inside, also when it is empty and counts as the player's place", () => {
  const { SHOP, ABANDONED, TREASURE } = HExpdStageType;
  // The shop lies on level 2 at place 1, beside an abandoned stage.
  const levels = [[0], [ABANDONED, SHOP], [TREASURE]];
  const shop = HExpdShopPanel.getMe();
  // Holds back the server's own replies, so that those written below decide what the client knows.
  server.isLate = true;
  open(map);
  // The player counts as standing on the level before the shop, then on the shop's own level, and
  // at last there with everything bought.
  for (const [nSubID, bBuy] of [
    [1, false],
    [2, false],
    [2, true],
  ] as const) {
    // Only the shop has a state other than 0, which is what makes the panel regard the player as
    // inside.
    const Layers = levels.map(kinds => ({ info: kinds.map(nType => ({ nType, nState: nType === SHOP ? 1 : 0 })) }));
    answer("2.29", { nIndex: 1, nSubID, nModel: 1, Layers });
    const goods = { subID: 2, pos: 1, goods: [{ nIndex: 3001, i64Id: 1, bBuy }] };
    shop.ask(2, 1);
    answer("2.32", goods);
    const { btnOper } = screenOf(shop);
    expect([shop.isOpen, btnOper.label, btnOper.disabled]).toEqual([true, "放弃", false]);
    // The first answer has used up the request, so once the shop is closed the same answer must
    // not open it again.
    shop.closeMe();
    pass(500);
    // what he has just bought there is answered late
    answer("2.32", goods);
    expect(shop.isOpen).toBe(false);
  }
});

test("a foe is shown also when no table knows his rewards", () => {
  open(map);
  server.isLate = true;
  ask("2.36", { subId: 2, pos: 0 });
  // The answer names no id, so no row of the table is found; the panel still has to open, with an
  // empty list.
  answer("2.36", { subId: 2 });
  const { listRwd } = screenOf(HExpdStagePanel.getMe());
  expect([HExpdStagePanel.getMe().isOpen, listRwd.array]).toEqual([true, []]);
});

test("what a victory offers waits until the player is back on the map", () => {
  // The offer arrives while the map is closed, so the selector has to wait.
  answer("2.40", { waitGetItems: [11] });
  pass(500);
  expect(HExpdBuffSelector.getMe().isOpen).toBe(false);
  open(map);
  expect(HExpdBuffSelector.getMe().isOpen).toBe(true);
  // Closing the selector puts the offer off: opening the map again doesn't bring it up by itself.
  HExpdBuffSelector.getMe().closeMe();
  map.closeMe();
  pass(500);
  open(map);
  expect(HExpdBuffSelector.getMe().isOpen, "the player has put it off").toBe(false);
});

test("when an expedition has ended, the next one begins with its difficulty", async () => {
  train(280);
  enter();
  const { img0, btnConfirm } = screenOf(HeroExpdLevPanel.getMe());
  tap(img0);
  tap(btnConfirm);
  pass(1000);
  press(ahead()[0]);
  const { cSkip, btnFormat } = screenOf(HExpdStagePanel.getMe());
  // The first test has left skipping switched on. Here the fight has to last, so that the
  // expedition can end in the middle of it.
  if (cSkip.selected) tap(cSkip);
  tap(btnFormat);
  const { btnAuto, btnSave } = screenOf(SysRef.advFmtManager);
  tap(btnAuto);
  tap(btnSave);
  await play(3000);
  // An end of 0 lies in the past, so the expedition is over while the player is still fighting;
  // the request below lets the client learn of it.
  server.change(player => void (runOf(player).ends = 0));
  ask("2.34");
  tap(SysRef.combatInfoManager.view!.btnSkip);
  await play(600);
  tap(screenOf(ChlgRwdPanel.getMe()).btnDone);
  await play(1200);
  // After the result he comes to the choice of difficulty instead of a map that no longer exists.
  expect([map.isOpen, HeroExpdLevPanel.getMe().isOpen]).toEqual([false, true]);

  // and when the server tells it only to those who look at the map
  tap(img0);
  tap(btnConfirm);
  pass(1000);
  // This information has neither difficulty nor levels, which tells the client that there is no
  // expedition.
  answer("2.29", { nIndex: 1, nSubID: 1 });
  pass(500);
  expect([map.isOpen, HeroExpdLevPanel.getMe().isOpen]).toEqual([false, true]);
});

test("who presses one foe after the other fights the one that he sees, and who has left sees nobody", () => {
  enter();
  tap(screenOf(HeroExpdLevPanel.getMe()).img0, screenOf(HeroExpdLevPanel.getMe()).btnConfirm);
  pass(1000);
  // Both stages have to be reachable from the start, since each is challenged in turn.
  const [one, other] = ahead();
  const foe = HExpdStagePanel.getMe();
  const look = (...stages: Stage[]): unknown => {
    // While the server is late, the questions for all pressed stages stay open together and their
    // answers arrive afterwards.
    server.isLate = true;
    for (const stage of stages) press(stage);
    server.isLate = false;
    pass(1000);
    const { listTarget, btnChallenge } = screenOf(foe);
    const team = (listTarget.array as (Card | undefined)[]).map(hero => hero?.CardID);
    // Drops the questions about the stages, so that what follows holds just the requests of the
    // challenge.
    takeRequests();
    tap(btnChallenge);
    foe.closeMe();
    pass(500);
    return [team, sent("2.30")];
  };
  const alone = look(one);
  // The two foes have to differ, or the next comparison would prove nothing.
  expect(look(other)).not.toEqual(alone);
  // Both were pressed, but the last one counts: team and move have to match those of a press on it
  // alone.
  expect(look(other, one)).toEqual(alone);

  server.isLate = true;
  press(one);
  // The map closes before the answer comes, and the late answer must not open the panel.
  map.closeMe();
  server.isLate = false;
  pass(1000);
  expect(foe.isOpen).toBe(false);
});
