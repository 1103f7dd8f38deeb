/*
 * Drives the share hub and its tabs against a joined server: daily shares, red packets, invited
 * friends, their levels and what they recharge. Most tests act on the screen or as another player,
 * let time pass, and then compare the texts, dots and messages with the server's wallet, bag or
 * mail. One server and one player serve the whole run, so shares, friends and claimed rewards pile
 * up and the order of the tests matters. The helpers at the top open a tab, read its reward list,
 * dismiss the window of gains and bring in invited players.
 */
import { expect, test, vi } from "vitest";
import { BASE_LOADED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { foldAttributes, heroPower } from "#client/gamePlay/rules/combatPower";
import { PfApi } from "#client/pf/PfApi";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { Scene } from "#engine/scene/Scene";
import type { Label } from "#engine/text/Label";
import { WealthType } from "#server/feature";
import { strengthOf } from "#server/features/heroes/strength";
import { mail } from "#server/features/mail";
import { friendsHelp } from "#server/features/platform/friendsHelp";
import { invitations, invitationsOf } from "#server/features/platform/invitations";
import { sharing } from "#server/features/platform/sharing";
import { role } from "#server/features/role";
import { showAlone } from "#server/features/social/shownHero";
import { mailbox } from "#server/world/letters";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { ask, day, open, pass, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import type { fenxiangzi1UI } from "#ui/fenxiangzi1UI";
import type { fenxiangzi2UI } from "#ui/fenxiangzi2UI";
import type { fenxiangzi3UI } from "#ui/fenxiangzi3UI";
import type { fenxiangzi4UI } from "#ui/fenxiangzi4UI";
import type { fenxiangzi5UI } from "#ui/fenxiangzi5UI";
import "../card/cardBase/CardBagManager";
import { CardTool } from "../card/cardBase/CardTool";
import type { DisplayRecord } from "../card/cardBase/HeroRecord";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import "./WechatShareActManager";

/**
 * Places in the hub's tab list, not the types used in requests: red packets stand at place 4 here
 * but are type 5 in message 28.116.
 */
const [DAILY, FRIENDS, LEVELS, HELP, PACKETS, RECHARGES] = [0, 1, 2, 3, 4, 5];
const TICKET = 702021;
const BUTTON = 55;

startScreens();
/**
 * Kept in a constant of its own because the first test looks at the calls it received.
 */
const setBtnState = vi.fn();
standIn({ soundCtrl: { playEffectSound() {} }, actEntranceManager: { setBtnState, hideByCmder() {} } });
const server = joinWorld(role, mail, ...heroFeatures, invitations, sharing, friendsHelp);
tell(BASE_LOADED);
const message = vi.spyOn(SendMsgTools, "message");
const me = server.player;

/** Opens a tab of the hub and gives its page. */
function turnTo<UI extends Scene>(tab: number): UI {
  const { listTab, boxContent } = open(SysRef.wechatShareManager);
  listTab.selectedIndex = tab;
  pass(1000);
  // The page opened last is the last child of the box, which is why time has to pass before it is
  // taken.
  return boxContent.children.at(-1) as UI;
}

interface Reward {
  labPro: Label;
  btnGet: Button;
}
/**
 * The cells are read anew at each call, because the rows change places when something is claimed.
 */
const rewards = (list: List): Reward[] => list.cells.map(cell => partsOf<Reward>(cell));
/** What a list says of each reward. */
const read = (list: List): string[] => rewards(list).map(({ labPro, btnGet }) => `${btnGet.label} ${labPro.text}`);
const dots = (): boolean[] =>
  SysRef.wechatShareManager.UI.listTab.cells.map(cell => (cell.getChildByName("dot") as Container).visible);
// The dots are read before any test runs, since looking at a tab can put its dot out.
open(SysRef.wechatShareManager);
const dotsAtFirst = dots();
SysRef.wechatShareManager.closeMe();

/** Waits until what was got is on the screen, and goes on. */
const takeGains = (): void => {
  // Time passes before the window is closed so that it is there, and afterwards so that the list
  // behind it has settled.
  pass(500);
  ItemGetPanel.getMe().closeMe();
  pass(500);
};

/** A new player who comes by an invitation, and rises. */
function invite(name: string, level = 1, inviter = me.id): Neighbour {
  const guest = server.join(name);
  // The guest names his inviter while still new; his level is raised afterwards, as it would be in
  // play.
  guest.ask("2.114", { masterid: inviter, isnew: true });
  server.world.change(() => guest.player.wallet.set(WealthType.LEVEL, level));
  return guest;
}

test("the way in is there where players can share, and calls until they have looked", () => {
  // The button depends on canShare, but the dot is lit in both rounds.
  for (const canShare of [false, true]) {
    PfApi.getMe().canShare = canShare;
    tell(SERVER_READY);
    expect(setBtnState).toHaveBeenLastCalledWith(BUTTON, canShare, SysRef.wechatShareManager);
    expect(RDBinder.tipType(RDType.WXFX)).toBe(true);
  }
  const { btnShop } = turnTo<fenxiangzi1UI>(DAILY);
  expect(dotsAtFirst.indexOf(true)).toBe(HELP);
  turnTo(HELP);
  // Looking at the help tab puts out its own dot, and with it the hub's.
  expect([dots()[HELP], RDBinder.tipType(RDType.WXFX)]).toEqual([false, false]);
  turnTo(DAILY);
  const openByType = vi.fn();
  standIn({ shopManager: { openByType } });
  tap(btnShop);
  expect(openByType).toHaveBeenCalledWith(1, 13);
});

test("each share counts and brings a red packet; what it brings is claimed once, and the next day begins anew", () => {
  const { listRwd } = turnTo<fenxiangzi1UI>(DAILY);
  expect([read(listRwd), dots()[DAILY]]).toEqual([["分享游戏 0/1", "分享游戏 0/3", "分享游戏 0/5"], false]);
  for (const _ of [1, 2, 3]) {
    // Cell 2 holds the goal of five in each round: goals that are reached move ahead of it, and
    // three shares don't reach it. Each round taps twice in quick succession, yet six taps make
    // three shares.
    const { btnGet: btnShare } = rewards(listRwd)[2];
    tap(btnShare, btnShare);
  }
  expect([read(listRwd), dots()[DAILY]]).toEqual([["领取 3/1", "领取 3/3", "分享游戏 3/5"], true]);

  // two quick taps claim once
  const { btnGet } = rewards(listRwd)[1];
  tap(btnGet, btnGet);
  takeGains();
  // The claimed goal of three goes to the end, behind the goal of five that isn't reached, and
  // exactly one ticket has arrived.
  expect([read(listRwd), me.bag.count(TICKET)]).toEqual([["领取 3/1", "分享游戏 3/5", "已领取 3/3"], 1]);

  const { listHB, labHBStr, imgBj } = turnTo<fenxiangzi4UI>(PACKETS);
  const before = me.wallet.get(WealthType.YB);
  // Three shares brought three packets. Each one opened leaves the list and raises the count, from
  // (1/5) to (3/5), and the picture for an empty list appears with the last.
  for (const left of [2, 1, 0]) {
    tap(listHB.cells[0]);
    takeGains();
    expect([listHB.array.length, labHBStr.text, imgBj.visible]).toEqual([left, `(${3 - left}/5)`, left === 0]);
  }
  expect(me.wallet.get(WealthType.YB)).toBe(before + 30);

  // more shares than count are no mistake
  message.mockClear();
  // With the three from before this makes six shares, but five count in a day: two new packets,
  // two messages, and silence for the sixth.
  for (const _ of [1, 2, 3]) SysRef.wechatShareManager.share();
  pass(100);
  expect([listHB.array.length, message.mock.calls]).toEqual([2, [["操作成功"], ["操作成功"]]]);
  // A new day takes away the two unopened packets too, and sets both counts back to 0.
  pass(day);
  expect([listHB.array.length, labHBStr.text]).toEqual([0, "(0/5)"]);
  expect(read(turnTo<fenxiangzi1UI>(DAILY).listRwd)).toEqual(["分享游戏 0/1", "分享游戏 0/3", "分享游戏 0/5"]);
});

test.each([
  ["a reward that isn't reached", { index: 8, type: 2, operate: 1 }, "还差一点，继续邀请好友吧"],
  ["one of another kind", { index: 8, type: 1, operate: 1 }, "没有这项奖励"],
  ["a red packet without a share", { index: 16, type: 5, operate: 1 }, "还差一点，继续邀请好友吧"],
  ["what can't be claimed", { index: 24, type: 6, operate: 1 }, "没有这项活动"],
  ["one of a kind that there isn't", { index: 1, type: 99, operate: 1 }, "没有这项活动"],
  ["an operation that there isn't", { index: 1, type: 1, operate: 7 }, "没有这项活动"],
])("nobody gets %s", (_, request, text) => {
  // These requests go to the server past the screen, which has no button for them. The index must
  // fit its type: 8 is refused under type 2 as not yet reached, but under type 1 as another kind.
  // The red packet case relies on the day that has just begun without a share.
  const before = [me.wallet.get(WealthType.YB), me.wallet.get(WealthType.GOLD)];
  ask("28.116", request);
  pass(100);
  expect(message).toHaveBeenCalledWith(text);
  // A refusal must cost and bring nothing, in either currency.
  expect([me.wallet.get(WealthType.YB), me.wallet.get(WealthType.GOLD)]).toEqual(before);
});

test("a new player counts once, for the one whom he names first and who is somebody else", () => {
  const guest = invite("初九");
  const other = server.join("阿七");
  // The guest has already named me, so this second inviter gains nothing.
  guest.ask("2.114", { masterid: other.player.id, isnew: true });
  other.ask("2.114", { masterid: other.player.id, isnew: true });
  // He named himself first, and naming me afterwards no longer counts; my total stays at 1 instead
  // of rising to 2.
  other.ask("2.114", { masterid: me.id, isnew: true });
  expect([me, other.player].map(invitationsOf)).toEqual([
    { total: 1, today: 1 },
    { total: 0, today: 0 },
  ]);
  expect(read(turnTo<fenxiangzi1UI>(FRIENDS).listRwd).slice(0, 2)).toEqual(["领取 1/1", "分享游戏 1/3"]);

  // whoever has invited him may be away
  server.world.leave(other.player);
  invite("小二", 1, other.player.id);
  // The count is kept for a player who has left the world, and is read through his id.
  expect(invitationsOf(server.world.player(other.player.id)!).total).toBe(1);

  // two can't have invited each other
  const [first, second] = ["早早", "晚晚"].map(name => server.join(name));
  first.ask("2.114", { masterid: second.player.id, isnew: true });
  second.ask("2.114", { masterid: first.player.id, isnew: true });
  expect([first, second].map(({ player }) => invitationsOf(player).total)).toEqual([1, 0]);
});

test("a share that a dead line has kept from the server counts when the line is back", () => {
  const { listRwd } = turnTo<fenxiangzi1UI>(DAILY);
  // Takes the number before the slash. Each row shows the same count there, so it doesn't matter
  // which goal stands first.
  const shares = () => Number(read(listRwd)[0].match(/\d+/));
  const before = shares();
  // From here to mockRestore what the client sends is swallowed, so neither of the two shares gets
  // through.
  const line = vi.spyOn(ACGRender.net!, "checkSendSes2Srv").mockImplementation(() => {});
  for (const _ of [1, 2]) SysRef.wechatShareManager.share();
  pass(100);
  line.mockRestore();
  tell(SERVER_READY);
  // one has reached it, only its answer was lost
  server.change(player => sharing.handlers.get("28.116")!(player, { index: 0, type: 0, operate: 0 }));
  pass(100);
  // Two, not three: the share that the server has already counted by itself must not be added
  // again when the client catches up.
  expect(shares()).toBe(before + 2);
});

test("a friend who comes later lights the dot of the hub again", () => {
  turnTo(HELP);
  SysRef.wechatShareManager.closeMe();
  // Puts the hub's dot out by hand, so that only the friend who comes next can have lit it.
  RDBinder.sendTip(SysRef.wechatShareManager, RDType.WXFX, false);
  invite("后来");
  pass(100);
  expect(RDBinder.tipType(RDType.WXFX)).toBe(true);
});

test("friends who rise bring rewards, and make all heroes stronger on both sides", () => {
  server.change(player => player.heroes.add(10305, { lev: 60, insqua: 3 }));
  // Returns the client's reckoning first and the server's second. The latter is rounded before the
  // two are compared.
  const [hero] = me.heroes.all;
  /** The hero's combat power as the client and as the server reckon it. */
  const powers = (): number[] => [CardTool.getCard(hero.cardonlyid)!.Cp, Math.round(heroPower(strengthOf(me, hero)))];
  const [alone] = powers();
  expect(turnTo<fenxiangzi5UI>(HELP).labStr.text).toBe("累计邀请到达60级的新用户（0/1）");

  for (const [name, level] of Object.entries({ 十娘: 30, 老顾: 60, 阿青: 61 })) invite(name, level);
  pass(100);
  const [stronger, same] = powers();
  // The bonus must raise the power and leave both sides with the same number.
  expect([stronger > alone, same]).toEqual([true, stronger]);
  // and so do others see him
  const { owner, ...record } = showAlone(me, hero);
  // Built from what another player would be sent, with the owner's data laid under the hero's
  // record. The sums must equal those the owner sees, so the bonus has to be part of both.
  const seen = CardTool.getInsAttr({ ...owner, ...record } as DisplayRecord);
  expect(foldAttributes(seen)).toEqual(foldAttributes(CardTool.getInsAttrByID(hero.cardonlyid)));
  const { htmlAttr1Str, htmlAttr2Str, labStr } = turnTo<fenxiangzi5UI>(HELP);
  expect(htmlAttr1Str.html).toContain("生命：1000");
  expect(htmlAttr2Str.html).toContain("对应属性：PK加伤+1.0%&nbsp;&nbsp;PK减伤+1.0%");
  // Of the levels 30, 60 and 61, two reach 60, and the next goal is three such friends.
  expect(labStr.text).toBe("累计邀请到达60级的新用户（2/3）");

  const { listRwd, btnLev60, labStr: count } = turnTo<fenxiangzi3UI>(LEVELS);
  // The page first counts all three risen friends; the button for level 60 leaves the two at 60
  // and 61.
  expect([read(listRwd).slice(2, 4), count.text]).toEqual([["领取 3/3", "分享游戏 3/4"], "(3/7)"]);
  // Scrolled away on purpose, to see that changing the level brings the list back to its top.
  listRwd.scrollTo(6);
  tap(btnLev60);
  expect(listRwd.startIndex).toBe(0);
  expect([read(listRwd).slice(1, 3), count.text]).toEqual([["领取 2/2", "分享游戏 2/3"], "(2/7)"]);
  tap(rewards(listRwd)[0].btnGet);
  takeGains();
  // The claimed first goal has moved to the end, so the goal of two now leads the list.
  expect(read(listRwd).slice(0, 2)).toEqual(["领取 2/2", "分享游戏 2/3"]);
});

test("a share of what a friend recharges comes by mail", () => {
  const friend = invite("财神");
  server.world.change(() => friend.player.did("recharge", 680));
  pass(100);
  // A tenth of what was recharged: 680 gives 68.
  expect(mailbox.of(me).letters.at(-1)!.things).toEqual([{ type: 701002, value: 68 }]);
  expect(turnTo<fenxiangzi2UI>(RECHARGES).htmlStr.html).toContain(">68<");
});

test("a reward that finds no room stays", () => {
  invite("初九");
  server.change(player => {
    // Fills the bag until not even one more of this item fits.
    while (player.fits([{ type: 710001, value: 1 }])) player.bag.add(710001, 1);
  });
  const { listRwd } = turnTo<fenxiangzi1UI>(FRIENDS);
  const before = me.wallet.get(WealthType.YB);
  // Remembered rather than written out, because the number of friends depends on the tests before.
  const first = read(listRwd)[0];
  tap(rewards(listRwd)[0].btnGet);
  pass(100);
  expect(message).toHaveBeenCalledWith("背包已满，请先整理背包");
  // The row must still offer the reward and the wallet must be unchanged, so it can be claimed
  // once there is room.
  expect([read(listRwd)[0], me.wallet.get(WealthType.YB)]).toEqual([first, before]);
});
