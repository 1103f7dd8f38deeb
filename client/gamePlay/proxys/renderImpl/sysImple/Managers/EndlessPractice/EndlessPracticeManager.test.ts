import { expect, test, vi } from "vitest";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import { WealthType } from "#server/feature";
import { battles } from "#server/features/battles";
import { endless } from "#server/features/endless";
import { kept, party, todayOf } from "#server/features/endless/run";
import { parties } from "#server/features/parties";
import { role } from "#server/features/role";
import { keepFriendship } from "#server/features/social/friendships";
import { rankings } from "#server/features/social/rankings";
import { support } from "#server/features/support";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../card/cardBase/CardBagManager";
import "../card/format/AdvFmtManager";
import "../combat/CombatInfoManager";
import { ChlgFailPanel } from "../combat/result/ChlgFailPanel";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { MessageBox } from "../messageBox/MessageBox";
import { partsOf } from "../Others/ListCell";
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
tell("baseLoadingOk");

const { endlessPractice: trial, endlessPracField: field, advFmtManager, combatInfoManager } = SysRef;
const message = vi.spyOn(SendMsgTools, "message");
const asked = vi.spyOn(MessageBox, "showMsg");
const confirm = () => tap(screenOf(asked.mock.results.at(-1)!.value as MessageBox).btnConfirm);
const blessings = BuffPanel.getMe();
const partOf = <Part extends string>(cell: Container, name: Part) =>
  partsOf<Record<Part, Container & { text: string; label: string }>>(cell)[name];

/** Quick fingers press twice before an answer comes. */
const tapTwice = (button: Container): void => tap(button, button);

const untilMidnight = (): number => new Date().setHours(24, 0, 0, 0) - Date.now();

/** Puts everybody into the line-up and saves it. */
function sendHeroes(): void {
  const { btnAuto, btnSave } = screenOf(advFmtManager);
  tap(btnAuto);
  tap(btnSave);
}

async function fight(givesUp = false): Promise<void> {
  await play(3000);
  combatInfoManager.disContinue = givesUp;
  tap(combatInfoManager.view!.btnSkip);
  await play(600);
}

test("from floor to floor, with a blessing now and then", async () => {
  server.change(player => {
    player.wallet.set(WealthType.LEVEL, 28);
    for (const form of [10405, 10305, 10205]) player.heroes.add(form, { lev: 160, insqua: 8 });
  });
  tap(open(trial).btnCha);
  sendHeroes();
  const { listBuff, listPartner, labNextIndex } = screenOf(blessings);
  expect([advFmtManager.isOpen, listBuff.array.length, labNextIndex.text]).toEqual([false, 3, "1"]);
  expect(listPartner.array.filter(Boolean)).toHaveLength(3);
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

  // whoever doesn't choose gets one all the same
  pass(21_000);
  expect([blessings.isOpen, todayOf(server.player).run?.blessing !== undefined]).toEqual([false, true]);
  await fight(true);
  tap(screenOf(ChlgFailPanel.getMe()).btnBack2Sys);
  // the three floors are paid for
  expect(screenOf(ItemGetPanel.getMe()).listRwd.array).toHaveLength(3);
  ItemGetPanel.getMe().closeMe();
  const { labTodayTopFloor, labTodayFloor, labRank, box0, box1 } = screenOf(trial);
  expect([labTodayTopFloor.text, labTodayFloor.text, labRank.text]).toEqual(["3", "今日已通3关", "1"]);
  expect([partOf(box0, "name").text, partOf(box1, "value").text]).toEqual(["s1.晨星", "--"]);
});

test("another run of the day asks first, and its wounds stay", () => {
  server.change(player => {
    const { lives } = todayOf(player);
    for (const id of Object.keys(lives)) lives[id] = 0;
  });
  tap(screenOf(trial).btnCha);
  confirm();
  expect(message).toHaveBeenLastCalledWith("英雄们都倒下了，明天再来吧");
});

test("new floors bring rewards once, places every day", () => {
  server.change(player => {
    kept.of(player).top = 11;
    kept.of(player).taken = [10];
  });
  open(trial);
  tap(screenOf(trial).btnRwd);
  const panel = RwdPanel.getMe();
  const { listSuper, tabRank, listRwd, labMyRank, listRwdRank } = screenOf(panel);
  const floors = () => listSuper.array.slice(0, 3).map(entry => (entry as { index: number }).index);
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
  tabRank.selectedIndex = 2;
  tabRank.selectedIndex = 1;
  expect([labMyRank.text, listRwdRank.array.length]).toEqual(["15", 2]);
  rank.mockRestore();
  panel.closeMe();
  tap(screenOf(trial).labRankDetail);
  const { listRank, labMyRank: place } = screenOf(RankPanel.getMe());
  expect([partOf(listRank.cells[0], "labFloor").text, place.text]).toEqual(["3", "1"]);
  RankPanel.getMe().closeMe();
});

test("friends lend each other a hero a day", () => {
  tap(screenOf(trial).btnSupport);
  const panel = SupportPanel.getMe();
  const { listSupportMe, tabSupport, listMySupport, labState, labNone } = screenOf(panel);
  expect(labNone.visible).toBe(true);
  panel.closeMe();
  const [evening, morning] = ["晚霞", "朝露"].map(name => server.join(name));
  server.world.change(() => {
    for (const { player } of [evening, morning]) keepFriendship(player, server.player.id);
    evening.player.heroes.add(10105, { lev: 50, insqua: 2 });
    // nobody plays her
    Object.assign(morning.player.role, { account: "" });
    for (const [lev, insqua] of [
      [1, 0],
      [200, 9],
    ])
      morning.player.heroes.add(10105, { lev, insqua });
  });
  evening.ask("13.11", { cardonlyId: evening.player.heroes.all[0].cardonlyid, fromType: 0 });
  tap(screenOf(trial).btnSupport);
  pass(600);
  expect(labNone.visible).toBe(false);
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
  panel.closeMe();
});

test("a hired hero goes along, and a run that was left goes on", async () => {
  server.change(player => {
    todayOf(player).lives = {};
  });
  tap(screenOf(trial).btnCha);
  confirm();
  expect(screenOf(advFmtManager).listCard.array).toHaveLength(4);
  sendHeroes();
  const { units } = party.sideOf(server.player, 9);
  expect(units.map(({ cardid }) => cardid)).toContain(10105);
  blessings.closeMe();
  await fight(true);
  tap(screenOf(ChlgFailPanel.getMe()).btnBack2Sys);
  trial.closeMe();

  // as the server tells those who come back
  server.change(player => {
    todayOf(player).run = { floor: 3, offer: [], blessing: { id: 830001, level: 1 } };
    player.send("13.49", { curchallengeindex: 3, nextRandomBuffIndex: 4 });
  });
  expect(trial.openMe()).toBe(false);
  await play(3000);
  expect([field.isOpen, field.insTpl?.id]).toEqual([true, 91_003]);
});

test("a run ends with its day", async () => {
  await fight(true);
  tap(screenOf(ChlgFailPanel.getMe()).btnBack2Sys);
  pass(untilMidnight() - 10_000);
  tap(screenOf(trial).btnCha);
  confirm();
  sendHeroes();
  blessings.closeMe();
  await play(3000);
  pass(untilMidnight());
  tap(combatInfoManager.view!.btnSkip);
  await play(600);
  expect([ChlgFailPanel.getMe().isOpen, message.mock.lastCall]).toEqual([true, ["新的一天开始了，本次挑战已结束"]]);
  expect(todayOf(server.player)).toMatchObject({ begin: 6, top: 0, lives: {}, run: undefined });

  // on the new day too, whoever doesn't choose gets a blessing
  tap(screenOf(ChlgFailPanel.getMe()).btnBack2Sys);
  tap(screenOf(trial).btnCha);
  sendHeroes();
  expect(blessings.isOpen).toBe(true);
  pass(21_000);
  expect(todayOf(server.player).run?.blessing).toBeDefined();
});

test("a run that went on after a lost line isn't taken up again", async () => {
  await play(3000);
  server.change(player => player.send("13.49", { curchallengeindex: 6, nextRandomBuffIndex: 7 }));
  message.mockClear();
  await fight(true);
  tap(screenOf(ChlgFailPanel.getMe()).btnBack2Sys);
  expect(trial.isOpen).toBe(true);
  expect(message).not.toHaveBeenCalled();
});

test("whoever leaves a run that he has taken up again is only reminded of the next choice", async () => {
  trial.closeMe();
  server.change(player => {
    todayOf(player).run = { floor: 3, offer: [], blessing: { id: 830001, level: 1 } };
    player.send("13.49", { curchallengeindex: 3, nextRandomBuffIndex: 4 });
  });
  trial.openMe();
  await play(3000);
  const { funEntranceManager: home } = SysRef;
  home.changeUI2HomeMode();
  for (let turns = 0; turns < 60 && !home.buffInfo && !blessings.isOpen; turns++) await play(3000);
  expect([home.buffInfo?.nextIndex, blessings.isOpen, field.isOpen]).toEqual([4, false, false]);
});
