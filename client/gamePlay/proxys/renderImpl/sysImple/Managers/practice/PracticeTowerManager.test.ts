/*
 * Plays the towers through their real screens against a server in the same process, and checks
 * both what is shown and what the server's player owns. The part before the first test joins the
 * server's features, sets up the player and gathers small helpers: `fight` carries a battle to its
 * result, `takeItems` checks and closes a reward, `beatFirst` clears floor 1. Time moves only as
 * far as the tests push it with `pass` and `play`. The later cases hold the server's answers back
 * with `isLate` to see what happens when the player does something else meanwhile.
 */
import { expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { page } from "#engine/host/page";
import { registerControl } from "#engine/scene/components";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { WealthType } from "#server/feature";
import { battles } from "#server/features/battles";
import { factionTowers } from "#server/features/factionTowers";
import { ADVENTURE, lineUpsOf, tellScores } from "#server/features/heroes/formations";
import { replays } from "#server/features/replays/replays";
import { role } from "#server/features/role";
import { chat } from "#server/features/social/chat";
import { rankings } from "#server/features/social/rankings";
import { tower } from "#server/features/tower";
import { mailbox } from "#server/world/letters";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { answer, day, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../card/cardBase/CardBagManager";
import "../card/format/CardFormatManager";
import "../chat/ChatManager";
import { ChatMsgBox } from "../chat/ChatMsgBox";
import "../combat/CombatInfoManager";
import type { Card } from "../card/cardBase/Card";
import { CardCamp } from "../card/type/CardCamp";
import { ChlgFailPanel } from "../combat/result/ChlgFailPanel";
import { ChlgRwdPanel } from "../combat/result/ChlgRwdPanel";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { MessageBox } from "../messageBox/MessageBox";
import { partsOf } from "../Others/ListCell";
import { RaceMainPanel } from "../race/RaceMainPanel";
import { RaceTowerFormat } from "../race/RaceTowerFormat";
import "../race/RaceTowerField";
import "../race/RaceTowerManager";
import { RaceTowerRankPanel } from "../race/RaceTowerRankPanel";
import "../arena/ArenaManager";
import "../video/VideoManager";
import { PracticeTowerChaPanel } from "./PracticeTowerChaPanel";
import "./PracticeTowerField";
import "./PracticeTowerManager";
import { PracticeTowerRankPanel } from "./PracticeTowerRankPanel";
import { PracticeTowerRecordPanel } from "./PracticeTowerRecordPanel";
import { PracticeTowerRwdPanel } from "./PracticeTowerRwdPanel";
import { PracticeTowerTimeBuyPanel } from "./PracticeTowerTimeBuyPanel";
import type { Floor } from "./TowerState";

startScreens();
const server = joinWorld(role, ...heroFeatures, battles, rankings, tower, factionTowers, chat, replays);
startAvatars();
registerControl("gamePlay.proxys.renderImpl.sysImple.Managers.chat.ChatMsgBox", ChatMsgBox);
standIn({ autoHuntingManager: { openMe: vi.fn(), closeMe: vi.fn() } });
tell("baseLoadingOk");

const { practiceTower: manager, practiceTowerField, raceTower, combatInfoManager } = SysRef;
const message = vi.spyOn(SendMsgTools, "message");
/**
 * Each row becomes a string such as "1 next". The flags are asked in a fixed order, so a row that
 * is cleared reads "cleared" whatever else is set.
 */
const floors = () =>
  (screenOf(manager).listTower.array as Floor[]).map(({ index, com, curFloor, maxFloor }) =>
    [index, com ? "cleared" : curFloor ? "next" : maxFloor ? "clouds" : "open"].join(" "),
  );

// Several numbers below rest on this purse of 1000 and on these three heroes, who stand in the
// line-up at places 0 to 2.
server.change(player => {
  player.wallet.set(WealthType.LEVEL, 60);
  player.wallet.set(WealthType.YB, 1000);
  const ids = [10405, 20406, 30505].map(form => player.heroes.add(form, { lev: 200, insqua: 9 }).cardonlyid);
  lineUpsOf(player)[ADVENTURE].heroes = ids.map((id, pos) => ({ id, pos }));
  tellScores(player);
});

/** Fights as far as the result. */
async function fight(): Promise<void> {
  // The battle needs time to come up first, because its skip button belongs to the view that is
  // used two lines below.
  await play(3000);
  combatInfoManager.disContinue = false;
  tap(combatInfoManager.view!.btnSkip);
  await play(600);
}

/** Looks at what has come, and closes it. */
function takeItems(): void {
  // Fails on an empty reward, so each call also proves that something was paid.
  expect(screenOf(ItemGetPanel.getMe()).listRwd.array.length).toBeGreaterThan(0);
  ItemGetPanel.getMe().closeMe();
  pass(1000);
}

/**
 * Rows count from the top and the highest floor comes first: with three rows shown, row 2 is floor
 * 1.
 */
const buttonOf = (row: number) => partsOf<Record<"btnCha", never>>(screenOf(manager).listTower.cells[row]).btnCha;

/**
 * Needs the tower open with floor 1 still to be beaten; on a cleared floor the same button would
 * sweep and the challenge panel would stay shut. It ends with the victory panel dismissed.
 */
async function beatFirst(): Promise<void> {
  tap(buttonOf(2));
  tap(screenOf(PracticeTowerChaPanel.getMe()).btnCha);
  await fight();
  expect(ChlgRwdPanel.getMe().isOpen).toBe(true);
  tap(screenOf(ChlgRwdPanel.getMe()).btnDone);
}

/** Who has won on the first floor. */
function openRecords() {
  // Goes through `info` because the row's button sweeps once the floor is cleared, while `info`
  // opens the panel either way.
  tap(partsOf<Record<"info", never>>(screenOf(manager).listTower.cells[2]).info);
  tap(screenOf(PracticeTowerChaPanel.getMe()).btnView);
  return screenOf(PracticeTowerRecordPanel.getMe());
}

test("floors are fought for one after the other, then swept", async () => {
  // the way to the towers asks how far the player is
  manager.myInfo.topfloor = 7;
  const { boxPractice } = open(RaceMainPanel.getMe());
  // The false 7 set above has given way to the server's 0, which shows that the state was asked
  // for and the panel redrawn.
  expect(partsOf<{ floor: Label }>(boxPractice).floor.text).toBe("0层");
  open(manager);
  expect(floors()).toEqual(["3 clouds", "2 clouds", "1 next"]);
  await beatFirst();
  expect([manager.isOpen, ...floors()]).toEqual([true, "3 clouds", "2 next", "1 cleared"]);

  // Three sweeps use up the three free times, from 3/3 down to 0/3.
  for (let times = 0; times < 3; times++) {
    tap(buttonOf(2));
    takeItems();
  }
  expect(screenOf(manager).labRestCnt.text).toBe("0/3");
  // A fourth sweep has no time left, so it opens the shop instead and waits there for the
  // purchase.
  tap(buttonOf(2));
  const shop = screenOf(PracticeTowerTimeBuyPanel.getMe());
  expect([shop.labPrice.text, shop.labDesc.text]).toEqual(["20", "购买一次扫荡次数"]);
  const ingots = server.player.wallet.get(WealthType.YB);
  tap(shop.btnSure);
  // the sweep that waited for it follows by itself
  takeItems();
  // Only the price of 20 is gone; the sweep itself costs nothing more.
  expect(server.player.wallet.get(WealthType.YB)).toBe(ingots - 20);
  expect(PracticeTowerTimeBuyPanel.getMe().isOpen).toBe(false);

  // what was too dear once doesn't follow when he buys a time for something else
  const buy = (purse: number) => {
    // Sets the purse, tries to buy, and closes the panel whether or not the purchase went through.
    // A purse of 0 makes it fail, one of 1000 lets it succeed.
    server.change(({ wallet }) => wallet.set(WealthType.YB, purse));
    tap(screenOf(PracticeTowerTimeBuyPanel.getMe()).btnSure);
    PracticeTowerTimeBuyPanel.getMe().closeMe();
    pass(1000);
  };
  // This sweep waits for a purchase that can't be paid, and closing the panel has to drop it.
  tap(buttonOf(2));
  buy(0);
  tap(screenOf(manager).btnBuy);
  buy(1000);
  // The time bought is still there, 1 of 3, and no reward is open: the sweep given up before was
  // not sent after all.
  expect([screenOf(manager).labRestCnt.text, ItemGetPanel.getMe().isOpen]).toEqual(["1/3", false]);

  // Midnight closes the screen, and the used times count from zero again, which leaves 3.
  pass(day);
  expect([manager.isOpen, manager.myInfo.timesLeft], "a new day, also for the red dot").toEqual([false, 3]);
});

test("a result that comes with the fight waits for its end", async () => {
  open(manager);
  tap(buttonOf(2));
  tap(screenOf(PracticeTowerChaPanel.getMe()).btnCha);
  // Hands the client a victory while the battle is only beginning, earlier than anybody could have
  // seen its end.
  answer("16.30", { iswin: true, topfloor: 1 });
  await play(3000);
  // After 3000 the battle is still on the screen and the outcome has not been given away.
  expect([practiceTowerField.isOpen, ChlgRwdPanel.getMe().isOpen]).toEqual([true, false]);
  // From here on the server's answers are held back, so the panel that opens after the skip has to
  // come from the result received earlier.
  server.isLate = true;
  tap(combatInfoManager.view!.btnSkip);
  await play(600);
  // The floor's name must be right even though the result came before the battle was over.
  expect(screenOf(ChlgRwdPanel.getMe()).htmlInsName.html).toContain("第1层");
});

test("goals pay once, and records and places are there for all", async () => {
  open(manager);
  await beatFirst();
  tap(screenOf(manager).btnRwdBox);
  const { listRwd } = screenOf(PracticeTowerRwdPanel.getMe());
  // The first goal is reached with floor 1, so its button claims the reward and doesn't lead away.
  tap(partsOf<Record<"btnGo", never>>(listRwd.cells[0]).btnGo);
  pass(50);
  ItemGetPanel.getMe().closeMe();
  pass(1000);
  // The goal index has moved from 0 to 1, and the next goal isn't reached yet, so there is nothing
  // left to claim.
  expect([manager.myInfo.index, manager.myInfo.hasGoal]).toEqual([1, false]);
  PracticeTowerRwdPanel.getMe().closeMe();

  tap(screenOf(manager).btnRank);
  // One victory is enough for a place in the ranking, with floor 1 as the record.
  expect(screenOf(PracticeTowerRankPanel.getMe()).labMyFloor.text).toBe("1层");
  PracticeTowerRankPanel.getMe().closeMe();
  const { listView } = openRecords();
  // With a single player on the server both public records are his, and the third row is his own
  // victory with its number of rounds.
  expect(listView.array).toMatchObject([
    { rectype: 0, name: "s1.晨星" },
    { rectype: 1, name: "s1.晨星" },
    { rectype: 2, round: expect.any(Number) },
  ]);

  // a kept fight is watched, and leads back to the tower
  const [fastest] = listView.cells;
  tap(partsOf<Record<"btnLook", never>>(fastest).btnLook);
  await play(3000);
  // The tower makes room while the kept fight runs.
  expect([practiceTowerField.combating, manager.isOpen]).toEqual([true, false]);
  tap(combatInfoManager.view!.btnSkip);
  await play(600);
  // Once the fight is skipped the tower opens again by itself.
  expect([practiceTowerField.combating, manager.isOpen]).toEqual([false, true]);
});

test("a victory is shown in the chat, and whoever watches it comes back there", async () => {
  const { chatManager } = SysRef;
  open(manager);
  await beatFirst();
  const { listView, listShare } = openRecords();
  // Row 2 is the player's own victory, the one that is shared here.
  tap(partsOf<Record<"btnShare", never>>(listView.cells[2]).btnShare);
  // The first target in the list is the world channel, which comes before the guild and the
  // friends.
  tap(listShare.cells[0]);
  expect(message.mock.lastCall).toEqual(["分享成功，可以到对应频道查看录像。"]);
  chatManager.openMe();
  // The chat doesn't open at once: each attempt pushes the clock by 16 until it has.
  await vi.waitFor(() => {
    pass(16);
    expect(chatManager.isOpen).toBe(true);
  });
  const { msg } = partsOf<{ msg: HtmlText }>(screenOf(chatManager).boxMsg.children[0]);
  // Tags are stripped so that only the words are compared, not colours or links.
  expect(msg.html.replace(/<[^>]*>/g, "")).toBe("试练塔通关录像分享[s1.晨星vs试练塔第1层]点击观看");
  // Raises the event a click on the text would raise, with the address that the message itself
  // carries in its first piece.
  msg.event("link", msg.lines[0].pieces[0].run.href);
  await play(3000);
  expect([practiceTowerField.combating, chatManager.isOpen]).toEqual([true, false]);
  tap(combatInfoManager.view!.btnSkip);
  await play(600);
  // The way back leads to where the fight was started from: the chat is open and the tower is not.
  expect([practiceTowerField.combating, manager.isOpen, chatManager.isOpen]).toEqual([false, false, true]);
  chatManager.closeMe();
});

test("a faction's tower asks for its heroes, on its days", async () => {
  manager.closeMe();
  // these towers are for those who have come far
  server.change(({ heroes }) => {
    // Raises the three heroes he already has; those added below get the same level.
    for (const hero of heroes.all) Object.assign(hero, { lev: 380 });
    // who of the wind he has isn't among his best
    for (const form of [10607, 20307, 40607, 50307, 50507]) heroes.add(form, { lev: 380, insqua: 9 });
  });
  // a Wednesday: wind and yin
  open(RaceMainPanel.getMe());
  tap(screenOf(RaceMainPanel.getMe()).box0);
  // The first box belongs to a faction that has no turn on this day, so its tower stays shut.
  expect(raceTower.isOpen).toBe(false);
  tap(screenOf(RaceMainPanel.getMe()).box2);
  const { listStage, labTime } = screenOf(raceTower);
  // from noon to the midnight before Monday
  expect(labTime.text).toBe("4天11小时");
  const press = () => tap(partsOf<Record<"btnChlg", never>>(listStage.cells[0]).btnChlg);
  press();
  // somebody of the faction is there already
  const format = screenOf(RaceTowerFormat.getMe());
  // The search must find a hero of the wind, otherwise the lines below have nothing to take out.
  const native = (format.listCard.array as Card[]).find(({ Camp }) => Camp === CardCamp.WIND)!;
  expect(RaceTowerFormat.getMe().SaveTeams).toContain(native.OnlyID);
  // Taking out the one native leaves a line-up without a hero of the wind, which saving must
  // refuse.
  RaceTowerFormat.getMe().delCard(native);
  tap(format.btnSave);
  expect(message).toHaveBeenLastCalledWith("至少上阵1个风系英雄");
  // The automatic choice has to bring such a hero back, or the second save would be refused like
  // the first.
  tap(format.btnAuto);
  tap(format.btnSave);
  await fight();
  tap(screenOf(ChlgRwdPanel.getMe()).btnDone);
  expect([raceTower.isOpen, raceTower.myScore, screenOf(raceTower).labCount.text]).toEqual([true, 11, "1/2"]);
  // The floor is beaten now, so this press pays at once and uses up the second of the two times.
  press();
  takeItems();
  const asked = vi.spyOn(MessageBox, "showMsg");
  // With both times gone a third press asks whether to buy one.
  press();
  const ingots = server.player.wallet.get(WealthType.YB);
  // Calls the confirm callback handed to the box directly. That doesn't close the box, so the next
  // line does.
  asked.mock.lastCall![1]!(undefined as never);
  (asked.mock.results[0].value as MessageBox).closeMe();
  takeItems();
  expect(server.player.wallet.get(WealthType.YB)).toBe(ingots - 50);

  tap(screenOf(raceTower).btnRank);
  pass(100);
  // Three rounds in the tower at 11 points each make 33: the fight, the free sweep and the bought
  // one.
  expect(screenOf(RaceTowerRankPanel.getMe()).labVal.text).toBe("33");
  // the server may keep to itself what the first three look like
  const alert = vi.spyOn(page, "alert");
  // The entry carries no looks at all. The panel must still list it, without raising an alert.
  const info = [{ szName: "晚霞", guid: 5, dwValue: 40 }];
  server.change(player => player.send("16.2", { retmsgValid: true, _type: 22, info }));
  pass(100);
  expect([screenOf(RaceTowerRankPanel.getMe()).listRank.array, alert.mock.calls]).toMatchObject([info, []]);
  // who is still asked at midnight has new ones, and that tower is closed
  RaceTowerRankPanel.getMe().closeMe();
  // Leaves the question open on purpose, so that the day changes before it is answered.
  press();
  pass(day);
  asked.mock.lastCall![1]!(undefined as never);
  pass(100);
  // The purse is still only 50 lighter than before the first purchase: the late yes was refused,
  // not charged.
  expect([server.player.wallet.get(WealthType.YB), message.mock.lastCall]).toEqual([
    ingots - 50,
    ["今天这座塔没有开放"],
  ]);
  // With the day above, this leads from Wednesday to the next Tuesday, past the end of the week,
  // when scores are cleared and places are paid by letter.
  pass(5 * day);
  expect([raceTower.isOpen, raceTower.myScore, ChlgFailPanel.getMe().isOpen]).toEqual([false, 0, false]);
  expect(mailbox.of(server.player).letters.map(({ title }) => title)).toEqual(["种族塔排行奖励"]);
});

test("on a slow line a challenge that was bought opens no line-up for somebody who has left", () => {
  // Pretends that no challenge is left, which sends the press below to the question about buying
  // one.
  const canFight = vi.spyOn(raceTower, "canCha", "get").mockReturnValue(false);
  const asked = vi.spyOn(MessageBox, "showMsg");
  open(RaceMainPanel.getMe());
  tap(screenOf(RaceMainPanel.getMe()).box2);
  tap(partsOf<Record<"btnChlg", never>>(screenOf(raceTower).listStage.cells[0]).btnChlg);
  // Has to come before the confirmation, so that the answer to the purchase is still on its way
  // when the player leaves.
  server.isLate = true;
  tap(screenOf(asked.mock.results.at(-1)!.value as MessageBox).btnConfirm);
  raceTower.closeMe();
  // Lets the held answer through, now that the tower is closed.
  server.isLate = false;
  pass(1000);
  // The getter is shared by all tests, so the pretence ends here.
  canFight.mockRestore();
  // The purchase itself counts, 1000 less 50 is 950; only the line-up that would have followed is
  // dropped.
  expect([RaceTowerFormat.getMe().isOpen, server.player.wallet.get(WealthType.YB)]).toEqual([false, 950]);
});

test("on a slow line a kept fight closes nothing that was opened since", async () => {
  open(manager);
  await beatFirst();
  const [fastest] = openRecords().listView.cells;
  // Holds back the kept fight, so that the arena can be opened before it arrives.
  server.isLate = true;
  tap(partsOf<Record<"btnLook", never>>(fastest).btnLook);
  open(SysRef.arenaManager);
  server.isLate = false;
  await play(600);
  // The fight came too late: the arena stays open and no battle begins over it.
  expect([SysRef.arenaManager.isOpen, practiceTowerField.isOpen]).toEqual([true, false]);
});
