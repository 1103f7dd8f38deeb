/*
 * Plays the supply carts through the real screens against a server in the same process. The tests
 * press buttons, move the clock with pass and compare what the page shows with what the server
 * holds. Where the order of messages matters, answers are held back with isLate or given by hand
 * with answer. The world, the player and the spies are shared by the whole file, so beforeEach
 * arms the player again and tests look at the last call of a spy.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world as client } from "#client/game/acg/logic/world";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { WealthType } from "#server/feature";
import { cartsOnRoad } from "#server/features/escort/carts";
import { escort } from "#server/features/escort/escort";
import { Guild, GuildRank } from "#server/features/guild/Guild";
import { settleIn } from "#server/features/guild/membership";
import { ADVENTURE, tellScores } from "#server/features/heroes/formations";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { guildFeatures } from "#test/kit/guild";
import { setLineUp } from "#test/kit/lineUps";
import { answer, day, open, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { junxuUI } from "#ui/junxuUI";
import "../card/cardBase/CardBagManager";
import "../clan/ClanManager";
import "../combat/CombatInfoManager";
import { ChlgFailPanel } from "../combat/result/ChlgFailPanel";
import { ChlgRwdPanel } from "../combat/result/ChlgRwdPanel";
import { LimitFunPanel } from "../funEntrance/LimitFunPanel";
import type { ItemInfo } from "../item/ItemInfo";
import { MessageBox } from "../messageBox/MessageBox";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { tellWindows } from "./DoubleHours";
import "./EscortBuff";
import "./EscortClanHelp";
import { EscortCmd } from "./EscortCmd";
import "./EscortDetai";
import "./EscortField";
import "./EscortManager";
import "./EscortMenu";
import "./EscortReport";

const minute = 60_000;
const ORE = 702431;

startScreens();
const server = joinWorld(...guildFeatures, escort);
const { world, player } = server;
startAvatars();
const { escort: manager, escortMenu, escortHelp, escortDetai, escortReport } = SysRef;
/**
 * The spy still calls the real method; the tests read its last call to see what the player was
 * told.
 */
const message = vi.spyOn(SendMsgTools, "message");
// Spied on for its return value: confirm needs the box that was opened last.
vi.spyOn(MessageBox, "showMsg");
// The manager schedules the double hours when it hears this.
tell(BASE_LOADED);
pass(14 * day + 180 * minute);

/** Six heroes for the adventure. */
function arm(one = player, lev = 120): void {
  one.wallet.set(WealthType.LEVEL, 45);
  // Pays for the best cart, which the first test buys.
  one.wallet.set(WealthType.YB, 1000);
  setLineUp(one, ADVENTURE, [10305, 20405, 30505, 40605, 50305, 60305], { lev, insqua: 3 });
  tellScores(one);
}

beforeEach(() => {
  // An unlucky draw by default; a test that wants a better cart sets 0 itself.
  setChance(() => 0.99);
  server.change(() => arm());
});

type Page = ReturnType<typeof open<junxuUI>>;
/**
 * The track box holds the tracks, and the riders are the children of those.
 */
const ridersOf = ({ boxJunxuTrack }: Page): Container[] => boxJunxuTrack.children.flatMap(({ children }) => children);
const nameOn = (cell: Container): string => partsOf<{ labPlayerName: Label }>(cell).labPlayerName.text;
const countsIn = (list: List) =>
  (list.array as readonly ItemInfo[]).map(({ dwBaseId, dwCount }) => [dwBaseId, dwCount]);
const buttonOf = (cell: Container): Container => partsOf<{ btnChoose: Container }>(cell).btnChoose;
const confirm = (): void =>
  tap(screenOf(vi.mocked(MessageBox.showMsg).mock.results.at(-1)!.value as MessageBox).btnConfirm);
/** Somebody with a strong team robs a player's cart. */
function robbed(owner: number, robber = server.join("飞贼")): void {
  world.change(() => arm(robber.player, 240));
  robber.ask("31.119", { opttype: EscortCmd.ROB, targetonlyid: owner });
}

test("a better cart sets out with a member of the guild, and brings what the page shows", () => {
  const mate = server.join("朝露");
  server.change(player => {
    arm(mate.player);
    Guild.found(player, { name: "长风阁" }).add(mate.player, GuildRank.MEMBER);
    settleIn(player);
  });
  const page = open(manager);
  // With the lowest draw the refresh succeeds and brings quality 2, which still leaves room for a
  // better one.
  setChance(() => 0);
  tap(page.btnRefresh);
  expect([manager.QualityIndex, page.btnRefresh.disabled]).toEqual([2, false]);
  tap(page.btnLuck);
  confirm();
  // 5 is the best quality, so there is nothing left to refresh or to buy.
  expect([manager.QualityIndex, page.btnRefresh.disabled, page.btnLuck.visible]).toEqual([5, true, false]);
  expect(countsIn(page.ListItem)[1]).toEqual([ORE, 20]);

  setChance(() => 0.99);
  tap(page.btnEscort);
  const { listSupportMe } = screenOf(escortHelp);
  expect(listSupportMe.cells).toHaveLength(1);
  tap(buttonOf(listSupportMe.cells[0]));
  pass(1000);
  // the player's own is the first that drives
  expect([escortHelp.isOpen, ridersOf(page).map(nameOn)]).toEqual([false, ["s1.晨星"]]);
  pass(10_000);
  // A press on his own cart reaches choose like any other, and is refused there.
  tap(ridersOf(page).find(cell => nameOn(cell) === "s1.晨星")!);
  expect(message.mock.lastCall?.[0]).toBe("不可以掠夺自己");
  expect([page.btnEscort.label, page.btnEscort.disabled, page.boxBuff.visible]).toEqual(["护送中", true, true]);

  robbed(player.id);
  pass(1000);
  // One robbery takes 5 of the 20 ore.
  expect(countsIn(page.ListItem)[1]).toEqual([ORE, 15]);
  manager.closeMe();
  // Long enough for the cart to arrive while the page is closed; the red dots must appear all the
  // same.
  pass(31 * minute);
  expect([RDBinder.tipType(RDType.ESCORT), RDBinder.tipType(RDType.CS_ENTER)]).toEqual([true, true]);
  const before = player.bag.spare(ORE);
  open(manager);
  expect([page.btnEscort.label, page.imgTip.visible]).toEqual(["领取奖励", true]);
  expect(countsIn(page.ListItem)[1]).toEqual([ORE, 15]);
  tap(page.btnEscort);
  // The bag gains what the page showed after the robbery, not the full 20.
  expect(player.bag.spare(ORE) - before).toBe(15);
  // One of three daily trips is used up.
  expect([page.btnEscort.label, page.LabSurPlus.text]).toEqual(["开始护送", "2"]);
  expect(RDBinder.tipType(RDType.ESCORT)).toBe(false);
  // nothing is missing from what the next one will bring
  answer("31.120", { infos: [] });
  // The former cart's robbery must not lower the new offer: an empty list brings no robcount, and
  // the 5 ore of the plain cart stay whole.
  expect(countsIn(page.ListItem)[1]).toEqual([ORE, 5]);
});

test("he robs a cart, loses at another, reads of both, and is told what he can't rob", async () => {
  const finishFight = async (): Promise<void> => {
    await play(600);
    SysRef.combatChlgManager.curField!.checkFinishChlg();
    await play(600);
  };
  const [weak, strong] = ["小贩", "镖头"].map(name => server.join(name));
  world.change(() => {
    // Level 1 loses to the player's 120 and level 300 beats it, so both outcomes are certain.
    arm(weak.player, 1);
    arm(strong.player, 300);
  });
  weak.ask("31.119", { opttype: EscortCmd.ESCORT });
  strong.ask("31.119", { opttype: EscortCmd.ESCORT });
  const page = open(manager);
  const attack = (owner: number): void => {
    manager.choose(owner);
    tap(screenOf(escortDetai).btnCha);
  };

  attack(weak.player.id);
  // The loot has arrived with the answer, but no message may give it away before the fight has
  // been seen.
  expect(SendMsgTools.msgTexts).toEqual([]);
  await finishFight();
  expect(countsIn(screenOf(ChlgRwdPanel.getMe()).listRwd)).toEqual([
    [701001, 2000],
    [ORE, 1],
  ]);
  tap(screenOf(ChlgRwdPanel.getMe()).btnDone);
  pass(1000);
  // The win counts on both sides: one of three robberies is used, and the cart has been robbed
  // once.
  expect([manager.isOpen, manager.robberiesLeft, manager.getEscoer(weak.player.id)!.robbedcount]).toEqual([true, 2, 1]);

  attack(strong.player.id);
  await finishFight();
  tap(screenOf(ChlgFailPanel.getMe()).btnConfirm);
  pass(1000);
  // A lost fight costs no robbery, so two are still left.
  expect([manager.isOpen, manager.robberiesLeft]).toEqual([true, 2]);
  attack(strong.player.id);
  pass(500);
  expect(message.mock.lastCall).toEqual(["这个阵容刚刚败过，换个阵容再来吧"]);
  escortDetai.closeMe();

  tap(page.btnReport);
  // Tags are stripped so that only the words are compared. The later fight, the lost one, stands
  // first.
  const lines = screenOf(escortReport)._box.children.map(line => (line as HtmlText).html?.replace(/<[^>]+>/g, ""));
  expect(lines).toEqual([
    expect.stringContaining("出师不利！我方掠夺s1.镖头镖车失败！"),
    expect.stringContaining("出师大捷！我方掠夺s1.小贩镖车成功！成功掠夺金币*2000，混沌玄铁*1，收益颇丰！"),
  ]);
  escortReport.closeMe();

  // The second robbery of this cart, after the player's own, which brings it to its limit.
  robbed(weak.player.id);
  const told = (owner: number): string => {
    manager.choose(owner);
    return message.mock.lastCall![0];
  };
  // Longer than the 180 seconds between two requests for carts, so the page knows of the second
  // robbery.
  pass(200_000);
  expect(told(weak.player.id)).toBe("该玩家已经无法被掠夺");
  // All three robberies used: the strong cart could still be robbed, so the refusal now comes from
  // the player's own limit.
  manager.PlayerInfo.dailyescortrobcount = 3;
  expect(told(strong.player.id)).toBe("已经没有掠夺次数了");
  tap(page.btnEscortMenu);
  const { listSupportMe } = screenOf(escortMenu);
  expect(listSupportMe.array).toHaveLength(12);
  expect(listSupportMe.cells.every(cell => buttonOf(cell).disabled)).toBe(true);
});

test("what the server has counted before its answer isn't counted again", () => {
  const page = open(manager);
  // Holds the server's own answers back, so that the ones below arrive in a chosen order.
  server.isLate = true;
  tap(page.btnRefresh);
  message.mockClear();
  // The player's record comes before the result and already holds quality 2. Compared with that,
  // the result would look like no gain; it has to be compared with the offer before the request.
  answer("31.122", { currefreshqua: 2 });
  answer("31.119", { opttype: EscortCmd.REFRESH, param1: 2 });
  expect(message).not.toHaveBeenCalled();
  // Keeps the fight from starting, as only the counting matters here.
  vi.spyOn(SysRef.combatChlgManager, "handleChlgCombat").mockReturnValueOnce(undefined as never);
  manager.rob(7);
  answer("31.122", { dailyescortrobcount: 1 });
  answer("31.119", { opttype: EscortCmd.ROB, targetonlyid: 7, fightresult: { win: true } });
  // The record says 1 and the result would add another; the count has to stay at 1.
  expect(manager.robberiesLeft).toBe(manager.QjDailyEscortRobCount - 1);
});

test("the list has carts that have only just set out", () => {
  const page = open(manager);
  const late = server.join("迟来客");
  world.change(() => arm(late.player));
  // He sets out after the page has asked for its carts, so only the request made by the menu
  // button can bring him.
  late.ask("31.119", { opttype: EscortCmd.ESCORT });
  tap(page.btnEscortMenu);
  const owners = (screenOf(escortMenu).listSupportMe.array as { playeronlyid: number }[]).map(one => one.playeronlyid);
  expect(owners).toContain(late.player.id);
});

test("carts that can be robbed come first, the best of them before the others", () => {
  open(manager);
  // A copy of a real cart supplies the fields that the cases below don't set.
  const own = { ...manager.getEscoer(cartsOnRoad(world)[0].owner)!, robbedcount: 0 };
  const cart = (playeronlyid: number, quality: number, more: Partial<typeof own> = {}) => ({
    ...own,
    playeronlyid,
    quality,
    escortendtick: Math.floor(client.data.srvSysSec) + 600,
    ...more,
  });
  const sooner = { escortendtick: Math.floor(client.data.srvSysSec) + 300 };
  const carts = [cart(11, 5, { robbedcount: 2 }), cart(12, 3), cart(13, 5), cart(14, 3, sooner), cart(player.id, 5)];
  escortMenu.open(new Map(carts.map(one => [one.playeronlyid, one])));
  const { listSupportMe } = screenOf(escortMenu);
  const shown = () => (listSupportMe.array as typeof carts).map(one => one.playeronlyid);
  // 13 has the best quality. 14 and 12 are equal, but 14 arrives sooner. 11 has been robbed twice
  // and goes last, and the player's own is left out.
  expect(shown()).toEqual([13, 14, 12, 11]);
  // Cart 14 arrives after 300 seconds and leaves the list while it is open.
  pass(5 * minute);
  expect(shown()).not.toContain(14);
});

test("double hours are told ten minutes before, and while they last; a window may pass midnight", () => {
  const setVis = vi.spyOn(LimitFunPanel.getMe(), "setVis");
  // The clock stands at about 15:00, so this leads to 17:49, a minute before the notice is due.
  pass(169 * minute);
  expect(setVis.mock.lastCall?.[0]).not.toBe(true);
  pass(2 * minute);
  const evening = new Date(client.data.srvSysSec * 1000).setHours(18, 0, 0, 0) / 1000;
  // At 17:51 the notice carries the start, 18:00, in seconds.
  expect(setVis.mock.lastCall).toEqual([true, manager, 101, evening]);
  pass(10 * minute);
  // At 18:01 the hours are running, and the start is 0.
  expect(setVis.mock.lastCall).toEqual([true, manager, 101, 0]);
  const row = { beginTime: "12_0_0|23_0_0", dureTime: 7200 } as Parameters<typeof tellWindows>[0];
  // 7200 seconds are two hours, so the window from 23:00 ends at 01:00 of the next day.
  expect(tellWindows(row)).toEqual(["12:00 - 14:00", "23:00 - 01:00"]);
});

test("a buff tells what it does and how long, and twinkles in its last minute", () => {
  const page = open(manager);
  const endtick = Math.floor(client.data.srvSysSec) + 70;
  // Sent in the wrong order on purpose: the manager sorts by id, so buff 2 has to come first.
  answer("31.127", { buffinfos: [3, 2].map(buffid => ({ buffid, endtick })) });
  const [sign] = page.ListBuffs.cells;
  tap(sign);
  const { listBuffs } = screenOf(SysRef.escortBuff);
  const [first] = listBuffs.cells.map(cell => partsOf<{ labName: Label; labtime: Label }>(cell));
  expect([listBuffs.height, first.labName.text, first.labtime.text.slice(0, 6)]).toEqual([232, "护镖军令", "00:01:"]);
  const picture = partsOf<{ imgBuff: Container }>(sign).imgBuff;
  pass(5000);
  // About 65 seconds are left, so the picture is still steady.
  expect(picture.alpha).toBe(1);
  pass(10_150);
  // About 55 seconds are left, and it twinkles.
  expect(picture.alpha).toBeLessThan(1);
  pass(minute);
  // The buff has run out, and the picture must not stay half faded.
  expect(picture.alpha).toBe(1);
});

test("the task folds away from the road and comes back, also when it is pressed twice", () => {
  const page = open(manager);
  // Folding moves the children, so their places are compared after the way back.
  const places = page.boxEscort.children.map(({ y }) => y);
  tap(page.btnTween);
  pass(500);
  expect(page.boxEscort.visible).toBe(false);
  tap(page.btnTween);
  pass(500);
  expect([page.boxEscort.visible, page.boxEscort.children.map(({ y }) => y)]).toEqual([true, places]);
});

test("whoever looks at two carts in a row sees the last one", () => {
  const [one, other] = ["小贩", "镖头"].map(name => server.join(name));
  for (const owner of [one, other]) {
    world.change(() => arm(owner.player, 1));
    owner.ask("31.119", { opttype: EscortCmd.ESCORT });
  }
  open(manager);
  const opened = vi.spyOn(escortDetai, "openMe");
  server.isLate = true;
  manager.choose(one.player.id);
  manager.choose(other.player.id);
  // what he may not rob isn't asked for
  manager.choose(player.id);
  // This refusal must leave the target alone, or the answer for the second cart would be dropped
  // too.
  server.isLate = false;
  pass(500);
  // Both answers arrive now, but only the one for the current target may open the window.
  expect(opened).toHaveBeenCalledOnce();
  expect(screenOf(escortDetai).labName.text).toBe("s1.镖头");
});
