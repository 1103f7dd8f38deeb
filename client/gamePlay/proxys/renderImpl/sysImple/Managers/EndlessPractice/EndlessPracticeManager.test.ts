/*
 * Plays the endless trial through its own screens against a test server built from the server's
 * features, so that a tap, the request it sends, the answer and the redrawn screen are checked
 * together. One player, with level 28 and three heroes, and one set of managers are made at module
 * level and serve every test. The helpers build on each other: begin leads from the trial's screen
 * into the first battle, fight ends a battle, and lose gives one up and returns to the screen.
 * Time moves only as the tests ask for it, so waits, reminders and midnight are reached by passing
 * time.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import { RankKind, rank, WealthType } from "#server/feature";
import { battles } from "#server/features/battles";
import { endless } from "#server/features/endless/endless";
import { kept, keyOf, party, todayOf } from "#server/features/endless/run";
import { parties } from "#server/features/parties";
import { role } from "#server/features/role";
import { keepFriendship } from "#server/features/social/friendships";
import { rankings } from "#server/features/social/rankings";
import { support } from "#server/features/support";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { answer, ask, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import "../card/cardBase/CardBagManager";
import "../card/format/AdvFmtManager";
import { AdvFmtType } from "../card/format/AdvFmtType";
import "../combat/CombatInfoManager";
import { ChlgFailPanel } from "../combat/result/ChlgFailPanel";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { MessageBox } from "../messageBox/MessageBox";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import "../training/TrainingManager";
import { BuffPanel } from "./BuffPanel";
import { BuffRwdPanel } from "./BuffRwdPanel";
import "./EndlessPracField";
import "./EndlessPracticeManager";
import { RankPanel } from "./RankPanel";
import { RwdPanel } from "./RwdPanel";
import { SupportPanel } from "./SupportPanel";

startScreens();
const server = joinWorld(role, ...heroFeatures, battles, parties, support, rankings, endless);
startAvatars();
Object.assign(LoginInfo, { loginOnlyID: server.player.id, loginRole: server.player.role.name });
standIn({ autoHuntingManager: { openMe: vi.fn(), closeMe: vi.fn() } });
server.change(player => {
  player.wallet.set(WealthType.LEVEL, 28);
  for (const form of [10405, 10305, 10205]) player.heroes.add(form, { lev: 160, insqua: 8 });
});
tell("baseLoadingOk");

/**
 * The bare imports of the manager modules have to run first, because each of the two for the trial
 * ends with provideManager, which puts its manager on SysRef.
 */
const { endlessPractice: trial, endlessPracField: field, advFmtManager, combatInfoManager } = SysRef;
const message = vi.spyOn(SendMsgTools, "message");
const asked = vi.spyOn(MessageBox, "showMsg");
/**
 * The spy lets the real box open and remembers it, so this confirms the latest question. Something
 * must have been asked before.
 */
const confirm = () => tap(screenOf(asked.mock.results.at(-1)!.value as MessageBox).btnConfirm);
const blessings = BuffPanel.getMe();
const partOf = <Part extends string>(cell: Container, name: Part) =>
  partsOf<Record<Part, Container & { text: string; label: string }>>(cell)[name];

// nobody has left a run
beforeEach(() => {
  // Both are looked at in beforeOpen. If one were left from an earlier test, opening the trial
  // would take up a run or a choice of blessings in place of showing the screen.
  SysRef.funEntranceManager.tipEndless(false);
  trial.forgetLeftRun();
});

/** Quick fingers press twice before an answer comes. */
const tapTwice = (button: Container): void => tap(button, button);

/**
 * Hour 24 of today is the next local midnight: at 23:50 this gives 600,000 ms. It has to be worked
 * out anew after time has passed.
 */
const untilMidnight = (): number => new Date().setHours(24, 0, 0, 0) - Date.now();

/** The player comes so far; from there he begins tomorrow. */
const reach = (floor: number): void =>
  server.change(player => {
    // The record and the ranking are kept apart on the server. The screens show both, so both are
    // set.
    kept.of(player).top = floor;
    rank(player, RankKind.ENDLESS, floor);
  });

/** A run that he has left is told to him, as when he comes back. */
const tellRun = (curchallengeindex: number, nextRandomBuffIndex: number): void => {
  // The server's own run has to agree with the message, because going on makes it start the battle
  // of this floor. A blessing is already there, so no choice stands in the way.
  server.change(player => {
    todayOf(player).run = { floor: curchallengeindex, offer: [], blessing: { id: 830001, level: 1 } };
  });
  tell("13.49", { curchallengeindex, nextRandomBuffIndex });
};

/** A friend with a hero whom he lends. */
function befriend(name: string, lev: number): Neighbour {
  const friend = server.join(name);
  server.world.change(() => {
    keepFriendship(friend.player, server.player.id);
    friend.player.heroes.add(10105, { lev, insqua: 2 });
  });
  // The offer goes through the friend's own request. It names the first hero of his list, which
  // the tests below take to be the 10105 just added.
  friend.ask("13.11", { cardonlyId: friend.player.heroes.all[0].cardonlyid, fromType: 0 });
  return friend;
}

/** Puts everybody into the line-up and saves it. */
function sendHeroes(): void {
  // Saving runs the callback that the trial gave to the line-up, which closes it and asks for
  // blessings. Callers can therefore look at the blessings right afterwards.
  const { btnAuto, btnSave } = screenOf(advFmtManager);
  tap(btnAuto);
  tap(btnSave);
}

async function fight(givesUp = false): Promise<void> {
  // The battle's view with its skip button is there only once the battle has begun, so time passes
  // first.
  await play(3000);
  // Set on every call, so that a battle given up earlier doesn't make the next one a defeat.
  combatInfoManager.disContinue = givesUp;
  tapTwice(combatInfoManager.view!.btnSkip);
  await play(600);
}

async function lose(): Promise<void> {
  await fight(true);
  // what the run has brought is shown on the way back, and covers nothing before
  expect(SendMsgTools.msgTexts).toEqual([]);
  // Confirming the defeat leads back to the trial's screen, which the battle field has named as
  // the panel to open at its end.
  tap(screenOf(ChlgFailPanel.getMe()).btnConfirm);
}

/** Whoever doesn't choose gets a blessing by chance. */
function leaveToChance(): void {
  screenOf(blessings);
  blessings.closeMe();
}

/** Begins a run. */
async function begin(): Promise<void> {
  // Works only while no floor has been passed today. Otherwise the challenge would first open a
  // question, which nobody confirms here, and no line-up would come.
  tap(open(trial).btnCha);
  sendHeroes();
  leaveToChance();
  await play(3000);
}

// One run with a choice before floor 1 and another before floor 4: three floors are won, the
// fourth is lost.
test("from floor to floor, with a blessing now and then", async () => {
  tap(open(trial).btnCha);
  sendHeroes();
  const { listBuff, listPartner, labNextIndex } = screenOf(blessings);
  expect([advFmtManager.isOpen, listBuff.array.length, labNextIndex.text]).toEqual([false, 3, "1"]);
  expect(listPartner.array.filter(Boolean)).toHaveLength(3);
  // The second press must not reach the server as a second choice, which would be answered with a
  // message. The check after the fight looks for that.
  tapTwice(partOf(listBuff.cells[0], "btnChoose"));
  await fight();
  expect(message).not.toHaveBeenCalled();
  expect([field.isOpen, blessings.isOpen, trial.isOpen]).toEqual([true, false, false]);
  // the second and the third floor come by themselves
  await fight();
  expect(screenOf(BuffRwdPanel.getMe()).labCurIndex.text).toBe("第3关");
  expect(screenOf(BuffRwdPanel.getMe()).listRwd.array).toHaveLength(2);
  await fight();
  expect([blessings.isOpen, screenOf(blessings).labNextIndex.text]).toEqual([true, "4"]);

  // a lost line chooses nothing
  tell("2.47");
  expect([blessings.isOpen, todayOf(server.player).run?.blessing]).toEqual([false, undefined]);
  // The waiting floor and the next choice are both 4, so the run goes on with the list of
  // blessings and not with a battle.
  tell("13.49", { curchallengeindex: 4, nextRandomBuffIndex: 4 });
  pass(1000);
  expect(blessings.isOpen).toBe(true);

  // whoever doesn't choose gets one all the same
  pass(21_000);
  expect([blessings.isOpen, todayOf(server.player).run?.blessing !== undefined]).toEqual([false, true]);
  await lose();
  // the three floors are paid for
  expect(screenOf(ItemGetPanel.getMe()).listRwd.array).toHaveLength(3);
  ItemGetPanel.getMe().closeMe();
  const { labTodayTopFloor, labTodayFloor, labRank, box0, box1 } = screenOf(trial);
  // Today began on floor 1 and reached floor 3, which makes 3 - 1 + 1 = 3 floors passed.
  expect([labTodayTopFloor.text, labTodayFloor.text, labRank.text]).toEqual(["3", "今日已通3关", "1"]);
  expect([partOf(box0, "name").text, partOf(box1, "value").text]).toEqual(["s1.晨星", "--"]);
});

test("a line-up that is told after the blessings shows beside them, too", () => {
  tap(open(trial).btnCha);
  sendHeroes();
  const { listPartner } = screenOf(blessings);
  answer("7.5", { formationType: AdvFmtType.ENDLESS_PRACTICE });
  // The told line-up names no heroes, so the row empties. This shows that the open panel is drawn
  // again when a line-up arrives.
  expect(listPartner.array.filter(Boolean)).toEqual([]);
  blessings.pass = true;
  blessings.closeMe();
});

test("heroes of whom nobody has asked open nothing", () => {
  // The list is meant for the trial, but no challenge was asked for and no line-up lacks its
  // heroes, so it is only kept for later.
  answer("2.33", { funcType: 1 });
  pass(1000);
  expect(advFmtManager.isOpen).toBe(false);
});

test("a hired hero can go also when the server tells of him after the line-up", () => {
  // Opening the screen asks the server for the player's state. It has to happen before the mock
  // below, whose single use is meant for the challenge.
  const { btnCha } = open(trial);
  const hireHrros = [{ hero: { cardid: 10105, cardonlyid: 1 }, hpnow: 1, hpMax: 1, hireOnlyId: 5 }];
  vi.spyOn(server, "ask").mockImplementationOnce(() => {
    answer("7.5", { formationType: AdvFmtType.ENDLESS_PRACTICE });
    answer("2.33", { funcType: 1, hireHrros });
  });
  tap(btnCha);
  // The line-up opened first without the hired hero and is opened again when the list comes. Four
  // cards are the player's own three and the hired one.
  expect(screenOf(advFmtManager).listCard.array).toHaveLength(4);
  advFmtManager.closeMe();
});

test("another run of the day asks first, and its wounds stay", () => {
  server.change(player => {
    const today = todayOf(player);
    today.top = 3;
    // With every life at 0 nobody can fight. The top floor of 3 set above is what makes the
    // challenge ask for confirmation first.
    for (const { cardonlyid } of player.heroes.all) today.lives[keyOf(player.id, cardonlyid)] = 0;
  });
  tap(open(trial).btnCha);
  confirm();
  expect(message).toHaveBeenLastCalledWith("英雄们都倒下了，明天再来吧");
});

test("new floors bring rewards once, places every day", () => {
  reach(11);
  server.change(player => void (kept.of(player).taken = [10]));
  open(trial);
  tap(screenOf(trial).btnRwd);
  const panel = RwdPanel.getMe();
  const { listSuper, tabRank, listRwd, labMyRank, listRwdRank } = screenOf(panel);
  const floors = () => listSuper.array.slice(0, 3).map(entry => (entry as { index: number }).index);
  // With a record of 11, floors 5 and 10 are reached. The unclaimed 5 comes first, then those
  // still ahead, and the claimed 10 goes to the end.
  expect([floors(), (listSuper.array.at(-1) as { index: number }).index]).toEqual([[5, 15, 20], 10]);
  message.mockClear();
  tapTwice(partOf(listSuper.cells[0], "btnGo"));
  expect(message).not.toHaveBeenCalled();
  expect(floors()).toEqual([15, 20, 25]);
  ItemGetPanel.getMe().closeMe();
  tabRank.selectedIndex = 1;
  pass(100);
  expect(listRwd.cells.slice(0, 5).map(cell => partOf(cell, "labRank").text)).toEqual(["", "", "", "4-10", "11-20"]);
  expect([labMyRank.text, listRwdRank.array.length]).toEqual(["", 3]);
  // a place gets what its bracket says
  const rank = vi.spyOn(trial.state, "rankIndex", "get").mockReturnValue(15);
  // Leaving the tab and coming back makes the panel draw the place anew. Place 15 lies in the
  // bracket 11-20, which brings two items, where first place brought three.
  tabRank.selectedIndex = 2;
  tabRank.selectedIndex = 1;
  expect([labMyRank.text, listRwdRank.array.length]).toEqual(["15", 2]);
  // The state lives as long as the manager, so a mocked place would reach into later tests.
  rank.mockRestore();
  panel.closeMe();
  tap(screenOf(trial).labRankDetail);
  const { listRank, labMyRank: place } = screenOf(RankPanel.getMe());
  expect([partOf(listRank.cells[0], "labFloor").text, place.text]).toEqual(["11", "1"]);
});

test("a reward that was claimed is marked, also when the server only pays it", () => {
  reach(11);
  tap(open(trial).btnRwd);
  const { listSuper } = screenOf(RwdPanel.getMe());
  // Stands in for the whole answer to the claim: the server notes floor 5 as taken but sends no
  // reply, so only the changed state can mark the reward.
  const take = () => server.change(player => void kept.of(player).taken.push(5));
  vi.spyOn(server, "ask").mockImplementationOnce(take);
  tap(partOf(listSuper.cells[0], "btnGo"));
  pass(1200);
  expect(listSuper.array.at(-1)).toMatchObject({ index: 5, hasGet: true });
});

test("friends lend each other a hero a day", () => {
  tap(open(trial).btnSupport);
  const panel = SupportPanel.getMe();
  const { listSupportMe, tabSupport, listMySupport, labState } = screenOf(panel);
  expect(listSupportMe.array).toEqual([]);
  panel.closeMe();
  befriend("晚霞", 50);
  const { player: morning } = server.join("朝露");
  server.world.change(() => {
    keepFriendship(morning, server.player.id);
    // nobody plays her
    Object.assign(morning.role, { account: "" });
    // Two heroes of one friend, yet the list below has one entry for her. Both are far above the
    // player's level, so her entry carries the mark that 晚霞 with level 50 lacks.
    for (const lev of [290, 300]) morning.heroes.add(10413, { lev, insqua: 9 });
  });
  tap(screenOf(trial).btnSupport);
  pass(600);
  const names = listSupportMe.cells.map(cell => [
    partOf(cell, "labOthersName").text,
    partOf(cell, "labOverCP").visible,
  ]);
  expect(names).toEqual([
    ["s1.朝露", true],
    ["s1.晚霞", false],
  ]);
  tapTwice(partOf(listSupportMe.cells[1], "btnChoose"));
  expect(partOf(listSupportMe.cells[1], "btnChoose").label).toBe("已招募");
  tabSupport.selectedIndex = 1;
  pass(100);
  expect([labState.text, listMySupport.array.length]).toEqual(["可选英雄", 3]);
  tapTwice(partOf(listMySupport.cells[0], "btnChoose"));
  expect([labState.text, panel.meSupport.length]).toEqual(["今日派遣", 1]);
  expect(message).not.toHaveBeenCalled();

  // the dot reminds him when he can do it again
  const isReminded = () => {
    // The dots are worked out every 3000 ms, so 4000 ms hold at least one check.
    pass(4000);
    return RDBinder.tipType(RDType.ENDLESS_SUPPORT);
  };
  expect(isReminded()).toBe(false);
  // A new day frees the player to send a hero again. It also closes the support panel, which still
  // showed yesterday's.
  pass(untilMidnight());
  expect([isReminded(), panel.isOpen]).toEqual([true, false]);
});

test("no hero who can be hired gives way to another under a finger", () => {
  befriend("晚霞", 50);
  tap(open(trial).btnSupport);
  const { listSupportMe } = screenOf(SupportPanel.getMe());
  // Gives false while the list is hidden, which is how it should be until the fresh answer has
  // come.
  const first = () => listSupportMe.visible && partOf(listSupportMe.cells[0], "labOthersName").text;
  SupportPanel.getMe().closeMe();
  befriend("朝露", 60);
  // Answers are held back from here, so the panel has only the old list with 晚霞. Showing it would
  // put 朝露 under a finger that aims at her.
  server.isLate = true;
  tap(screenOf(trial).btnSupport);
  pass(600);
  const before = first();
  server.isLate = false;
  pass(500);
  expect([before, first()]).toEqual([false, "s1.朝露"]);
});

test("on a slow line nobody who has left is led to the trial's line-up, then or when he comes back", () => {
  // The answer to the challenge is held back until the screen has closed, and closing drops the
  // wish for a line-up.
  server.isLate = true;
  tap(open(trial).btnCha);
  trial.closeMe();
  server.isLate = false;
  pass(1000);
  const before = advFmtManager.isOpen;
  open(trial);
  expect([before, advFmtManager.isOpen]).toEqual([false, false]);
});

test("a hired hero goes along, and a run that was left goes on", async () => {
  const { player: friend } = befriend("晚霞", 50);
  ask("13.12", { onlyId: friend.id, cardonlyId: friend.heroes.all[0].cardonlyid, fromType: 0 });
  tap(open(trial).btnCha);
  expect(screenOf(advFmtManager).listCard.array).toHaveLength(4);
  sendHeroes();
  const { units } = party.sideOf(server.player, 9);
  expect(units.map(({ cardid }) => cardid)).toContain(10105);
  leaveToChance();
  await lose();
  // While the screen is closed, the message about the run is only stored. It is openMe that takes
  // the run up, and so it returns false.
  trial.closeMe();

  // as the server tells those who come back
  tellRun(3, 4);
  // a battle that was lost with the line ends nothing
  answer("7.13", { thecode: 1, insid: 91_001 });
  expect(trial.openMe()).toBe(false);
  await play(3000);
  expect([field.isOpen, field.insTpl?.id]).toEqual([true, 91_003]);
});

test("a run ends with its day", async () => {
  reach(11);
  // Ten seconds are left: enough for the run to begin today, while its battle ends after midnight.
  pass(untilMidnight() - 10_000);
  await begin();
  pass(untilMidnight());
  tapTwice(combatInfoManager.view!.btnSkip);
  await play(600);
  expect([ChlgFailPanel.getMe().isOpen, message.mock.lastCall]).toEqual([true, ["新的一天开始了，本次挑战已结束"]]);
  // The record of 11 lets the new day begin on floor 6. Wounds, today's top floor and the run are
  // gone.
  expect(todayOf(server.player)).toMatchObject({ begin: 6, top: 0, lives: {}, run: undefined });

  // on the new day too, whoever doesn't choose gets a blessing
  tap(screenOf(ChlgFailPanel.getMe()).btnConfirm);
  tap(screenOf(trial).btnCha);
  sendHeroes();
  expect(blessings.isOpen).toBe(true);
  pass(21_000);
  expect(todayOf(server.player).run?.blessing).toBeDefined();
});

test("a run that went on after a lost line isn't taken up again", async () => {
  await begin();
  // The message comes while the battle is on and the screen closed, so it is stored. The battle's
  // result then drops it, and the screen finds nothing to go on with.
  server.change(player => player.send("13.49", { curchallengeindex: 1, nextRandomBuffIndex: 4 }));
  message.mockClear();
  await lose();
  expect(trial.isOpen).toBe(true);
  expect(message).not.toHaveBeenCalled();
});

test("whoever stands before the screen when the line is back goes on with his run", async () => {
  await begin();
  await lose();
  expect(trial.isOpen).toBe(true);
  // The screen is open this time, so the message itself starts the battle of floor 3 without
  // another tap.
  tellRun(3, 4);
  await play(3000);
  expect([trial.isOpen, field.insTpl?.id]).toEqual([false, 91_003]);
  await lose();
});

test("whoever leaves a run that he has taken up again is only reminded of the next choice", async () => {
  await begin();
  await lose();
  trial.closeMe();
  tellRun(3, 4);
  trial.openMe();
  await play(3000);
  const { funEntranceManager: home } = SysRef;
  home.changeUI2HomeMode();
  // The battles go on without the player until floor 4 needs a choice, for at most 60 times 3
  // seconds. The loop also stops at an opened panel, so that the check below can tell the two
  // apart.
  for (let turns = 0; turns < 60 && !home.buffInfo && !blessings.isOpen; turns++) await play(3000);
  expect([home.buffInfo?.nextIndex, blessings.isOpen, field.isOpen]).toEqual([4, false, false]);
});
