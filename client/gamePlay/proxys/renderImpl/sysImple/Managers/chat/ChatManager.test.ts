/*
 * Tests the chat from the input box to the other player's ear, on a simulated server that the
 * player and a friend have both joined. Lines reach the screen in two ways: the friend sends them
 * through the server, with its checks, or `hear` hands them straight to the client as if the
 * server had sent them. What is checked are the rows on the screen, the messages shown, the count
 * on the chat's dot and what the friend receives. Server, clock and chat window are shared by all
 * tests, so the set-up before each one empties the conversations and waits.
 */
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { PfApi } from "#client/pf/PfApi";
import { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { registerClass } from "#client/vudra/tools/classes";
import type { Container } from "#engine/Container";
import { registerControl } from "#engine/scene/components";
import type { HtmlText } from "#engine/text/HtmlText";
import { type Player, WealthType } from "#server/feature";
import { roster } from "#server/features/heroes/roster";
import { role } from "#server/features/role";
import { settings } from "#server/features/settings";
import { blocked } from "#server/features/social/blocks";
import { chat } from "#server/features/social/chat";
import { SysRef } from "#sys/SysRef";
import { answer, ask, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { IntroPanel } from "../Others/IntroPanel";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import type { ChatHistory } from "./ChatHistory";
import { ChatItem } from "./ChatItem";
import type { ChatLine } from "./ChatLine";
import { ChatManager } from "./ChatManager";
import { ChatMsgBox } from "./ChatMsgBox";
import { shortName } from "./ChatPMCell";
import { ChatType } from "./ChatType";
import { ShareDef } from "./ShareDef";

const { WORLD, PRIVATE, GUILD } = ChatType;
const HERO = 10105;

startScreens();
registerControl("gamePlay.proxys.renderImpl.sysImple.Managers.chat.ChatMsgBox", ChatMsgBox);
/**
 * Kept outside the class, so that whichever object `getMe` returns, the calls land in the same
 * mock and the hero test can read them.
 */
const showCard = vi.fn();
const viewer = class {
  static getMe = () => ({ showCard });
};
registerClass("CardInfo", viewer);
const server = joinWorld(role, settings, chat, roster);
const message = vi.spyOn(SendMsgTools, "message");
const friend = server.join("晚霞");
const grow = (player: Player, level: number): void => player.wallet.set(WealthType.LEVEL, level);
server.change(player => {
  grow(player, 30);
  grow(friend.player, 20);
});

/** Opens the chat; its rows are loaded the first time. */
async function openChat() {
  SysRef.chatManager.openMe();
  // Opening is asynchronous while the game's clock stands still by itself, so every try moves it
  // on by 16 ms before it looks.
  await vi.waitFor(() => {
    pass(16);
    expect(SysRef.chatManager.isOpen).toBe(true);
  });
  return screenOf(SysRef.chatManager);
}

/** The texts of all rows, and whether they stand at the player's own side. */
const rows = (box: Container): string[] =>
  box.children.map(row => {
    // Rows without a part called `msg` have their text as the second child.
    const texts = partsOf<{ msg?: HtmlText }>(row).msg ?? (row.children[1] as HtmlText);
    const text = texts.lines.map(line => line.pieces.map(piece => piece.text).join("")).join("");
    return row.x > 0 ? `${text} <` : text;
  });

/**
 * Goes past the server's checks, so the pace of sending doesn't matter here. `more` is spread last
 * and can replace the sender 99 or the time 1.
 */
const hear = (channel: number, text: string, more: Partial<ChatLine> = {}): void => {
  answer("2.9", { btChatType: channel, szChatMsg: text, szName: "s1.远山", dwSrcOnlyId: 99, dwSendTime: 1, ...more });
};

/**
 * Empty while the dot isn't raised, so "" stands for nothing new.
 */
const count = (): string => (RDBinder.tipType(RDType.CHAT) ? RDBinder.getTypeDesc(RDType.CHAT) : "");

beforeEach(() => {
  // Lines sent too quickly are refused, and the last test may have sent one just now.
  pass(10_000);
  const { chatManager } = SysRef;
  chatManager.closeMe();
  pass(1000);
  // nothing has been said yet
  const history = Reflect.get(chatManager, "_history") as ChatHistory;
  // This empties the lines and the counters of the channels. Unread private lines are kept with
  // the conversations, which is why those are removed as well.
  for (const channel of [WORLD, PRIVATE, GUILD]) history.clear(channel);
  // Loops over a copy, because each call takes an entry out of the list.
  for (const { dwOnlyId } of [...chatManager.pmTargets]) chatManager.checkDelPMTarget(dwOnlyId);
  message.mockClear();
  friend.hear();
});

test("players hear each other under the names that the world knows", async () => {
  const { inputWords, btnSend, boxMsg } = await openChat();
  inputWords.text = "我来了";
  tap(btnSend);
  expect([inputWords.text, rows(boxMsg)]).toEqual(["", ["我来了 <"]]);
  expect(friend.hear()).toMatchObject([["2.9", { szChatMsg: "我来了", szName: "s1.晨星", nLev: 30 }]]);
  // The friend claims the player's name and id. The row without "<" shows that the server has put
  // in the true sender.
  friend.ask("2.9", { btChatType: WORLD, szChatMsg: "你好", szName: "s1.晨星", dwSrcOnlyId: server.player.id });
  pass(100);
  expect(rows(boxMsg)).toEqual(["我来了 <", "你好"]);
  // Sent right after the first line, it is refused, and the words stay in the box to be sent
  // later.
  inputWords.text = "再来";
  tap(btnSend);
  expect([message.mock.lastCall, inputWords.text]).toEqual([["发送过快请稍后再试"], "再来"]);
});

test("what players write stands there as they wrote it, without links or markup", async () => {
  const { boxMsg } = await openChat();
  // The first would be a link to action 1 with the value 7, the last a text in red; the others
  // hold a tag and a lone brace. All must arrive as plain characters.
  const tricks = ["{~领元宝|1|7~}", "<b>大</b>{ 后面", "and/now", "{#ff0000 99px 大}"];
  for (const szChatMsg of tricks) {
    friend.ask("2.9", { btChatType: WORLD, szChatMsg });
    pass(6000);
  }
  expect(rows(boxMsg).slice(-4)).toEqual(tricks);
  // other servers change nothing, and other clients may not either
  hear(WORLD, "{x}一个{ 后面{#ff0000 大}");
  pass(100);
  // `{x}` and the lone brace begin no markup, so ChatItem escapes them and they stay visible.
  // `{#ff0000 大}` is markup of the game, and only its text is left.
  expect(rows(boxMsg).at(-1)).toBe("{x}一个{ 后面大");
  const texts = boxMsg.children.map(row => partsOf<{ msg: HtmlText }>(row).msg);
  expect(texts.some(({ lines }) => lines.some(({ pieces }) => pieces.some(({ run }) => run.href)))).toBe(false);
});

test("a refused line comes back to its player", async () => {
  const { inputWords, btnSend } = await openChat();
  // Sent without the chat window, so the window doesn't know of it and lets the second line go to
  // the server. The refusal is the server's: its text has a comma that the window's own lacks.
  ask("2.9", { btChatType: WORLD, szChatMsg: "第一句" });
  inputWords.text = "第二句";
  tap(btnSend);
  expect([message.mock.calls, inputWords.text]).toEqual([[["发送过快，请稍后再试"]], "第二句"]);
});

test("private lines wait in their conversation, and go with it", async () => {
  const { tabType, listPMTargets, boxPMMsg, inputWords, btnSend } = await openChat();
  for (const szChatMsg of ["在吗", "出来玩"]) {
    friend.ask("2.9", { btChatType: PRIVATE, szChatMsg, dwDestOnlyId: server.player.id });
    pass(2000);
  }
  expect([SysRef.chatManager.pmUnread, count()]).toEqual([2, "2"]);
  tap(tabType.getChildAt(3)!);
  pass(100);
  expect([rows(boxPMMsg), SysRef.chatManager.pmUnread, count()]).toEqual([["在吗", "出来玩"], 0, ""]);
  inputWords.text = "来了";
  tap(btnSend);
  expect(rows(boxPMMsg).at(-1)).toBe("来了 <");
  expect(friend.hear().at(-1)).toMatchObject(["2.9", { szChatMsg: "来了", dwDestOnlyId: friend.player.id }]);
  // A line from 99 opens a second conversation while the friend's is on the screen, so this one
  // counts as unread. Removing the conversation below takes its count along.
  hear(PRIVATE, "你好", { dwDestOnlyId: world.data.OnlyId });
  expect([SysRef.chatManager.pmTargets.length, count()]).toEqual([2, "1"]);
  SysRef.chatManager.checkDelPMTarget(99);
  expect([listPMTargets.array.length, count()]).toEqual([1, ""]);
  // whoever waits for somebody to talk to sees him at once
  SysRef.chatManager.checkDelPMTarget(friend.player.id);
  pass(2000);
  friend.ask("2.9", { btChatType: PRIVATE, szChatMsg: "还在吗", dwDestOnlyId: server.player.id });
  pass(100);
  expect([rows(boxPMMsg).at(-1), listPMTargets.selectedIndex, count()]).toEqual(["还在吗", 0, ""]);
});

test("a line goes where it was written, once, however long the platform looks at it", async () => {
  const { tabType, inputWords, btnSend } = await openChat();
  friend.ask("2.9", { btChatType: PRIVATE, szChatMsg: "在吗", dwDestOnlyId: server.player.id });
  pass(100);
  friend.hear();
  SysRef.chatManager.open4PM(friend.player.id);
  // The check gives no answer yet, so the test decides below when the platform has finished
  // looking.
  const check = vi.spyOn(PfApi.getMe(), "checkContentSensitive").mockReturnValue();
  inputWords.text = "别告诉别人";
  // The second tap comes while the first line is still being checked; it must bring a refusal and
  // not a second line.
  tap(btnSend, btnSend);
  // The player changes to another channel before the answer comes. The line must still go to the
  // friend, as PRIVATE, where it was written.
  tap(tabType.getChildAt(1)!);
  for (const [text, decide] of check.mock.calls) decide(false, text);
  pass(100);
  expect(friend.hear()).toMatchObject([["2.9", { btChatType: PRIVATE, szChatMsg: "别告诉别人" }]]);
  expect([message.mock.calls, inputWords.text]).toEqual([[["发送过快请稍后再试"]], ""]);
  // what only the player himself may see looks to him as if it was sent
  pass(10_000);
  SysRef.chatManager.open4PM(friend.player.id);
  check.mockImplementation((text, decide) => decide(false, text, true));
  inputWords.text = "加我微信";
  tap(btnSend);
  expect(rows(screenOf(SysRef.chatManager).boxPMMsg).at(-1)).toBe("加我微信 <");
  // The third argument `true` keeps a line from the server: the player sees his row, but the
  // friend hears nothing.
  expect([friend.hear(), SysRef.chatManager.pmTargets.length]).toEqual([[], 1]);
  check.mockRestore();
});

test("after a replay the chat shows again what the player has left", async () => {
  const { tabType } = await openChat();
  tap(tabType.getChildAt(0)!);
  SysRef.chatManager.closeMe();
  SysRef.chatManager.reopen();
  expect(tabType.selectedIndex).toBe(0);
});

test("who is blocked is heard no more", async () => {
  server.change(player => blocked.of(player).ids.push(friend.player.id));
  const { boxMsg } = await openChat();
  const before = rows(boxMsg);
  friend.ask("2.9", { btChatType: WORLD, szChatMsg: "听得到吗" });
  pass(6000);
  friend.ask("2.9", { btChatType: PRIVATE, szChatMsg: "听得到吗", dwDestOnlyId: server.player.id });
  pass(100);
  expect(rows(boxMsg)).toEqual(before);
  expect(friend.hear().slice(-2)).toMatchObject([
    ["2.6", { code: 6 }],
    ["2.6", { code: 0 }],
  ]);
  // whom somebody has blocked is in none of his conversations when he comes back
  const leaver = server.join("远山");
  leaver.ask("2.9", { btChatType: PRIVATE, szChatMsg: "再见", dwDestOnlyId: friend.player.id });
  blocked.of(leaver.player).ids.push(friend.player.id);
  // Joining again under the same name brings the history. The private line was sent before the
  // block, so it has to be left out when the history is put together.
  const [, history] = server
    .join("远山")
    .hear()
    .find(([id]) => id === "2.76")!;
  expect((history as netData.pbSendChatCacheToPlayer).chatmsgs.map(line => line.btChatType)).not.toContain(PRIVATE);
  // The player is the same in all tests, and the friend would stay silent for him in the later
  // ones.
  server.change(player => void (blocked.of(player).ids = []));
});

test("lines that come again after a lost connection are not doubled, and a channel keeps a hundred", async () => {
  const { boxMsg } = await openChat();
  const before = rows(boxMsg);
  const chatmsgs = [{ btChatType: WORLD, szChatMsg: "早上好", szName: "s1.远山", dwSrcOnlyId: 99, dwSendTime: 5 }];
  // Time, sender and text are the same both times, which is what ChatHistory goes by, so the
  // second delivery adds no row.
  for (let i = 0; i < 2; i++) answer("2.76", { chatmsgs });
  expect(rows(boxMsg)).toEqual([...before, "早上好"]);
  const record = {
    btChatType: WORLD,
    szChatMsg: "看我的",
    chatspecialtype: 1,
    i64parm1: 5,
    i32parm1: 18,
    dwSendTime: 6,
  };
  // The player's own record comes live and then again with the history. It must give one row and
  // one message, not two.
  answer("2.9", { ...record, dwSrcOnlyId: world.data.OnlyId });
  answer("2.76", { chatmsgs: [{ ...record, dwSrcOnlyId: world.data.OnlyId }] });
  expect([rows(boxMsg).slice(-2), message.mock.calls.length]).toEqual([["早上好", "看我的 点击观看 <"], 1]);
  // Of 120 lines the last hundred stay, 20 to 119, so the oldest row is 第20句.
  for (let i = 0; i < 120; i++) hear(WORLD, `第${i}句`, { dwSendTime: 10 + i });
  expect([rows(boxMsg).length, rows(boxMsg)[0]]).toEqual([100, "第20句"]);
  SysRef.chatManager.closeMe();
  // A hundred lines come while the chat is closed, one more than the dot shows as a number.
  for (let i = 0; i < 100; i++) hear(WORLD, `又是第${i}句`, { dwSendTime: 200 + i });
  expect(count()).toBe("99+");
  await openChat();
  expect(count()).toBe("");
});

test("the chat's button brings it out from under another window, and closes it when it is in front", async () => {
  const { tabType } = await openChat();
  tap(tabType.getChildAt(0)!);
  IntroPanel.getMe().showIntro(1138);
  pass(1000);
  SysRef.chatManager.openOrClose();
  pass(1000);
  // The chat was open but covered, so the first press must not close it, and the chosen tab has to
  // survive.
  expect([SysRef.chatManager.isOpen, tabType.selectedIndex]).toEqual([true, 0]);
  SysRef.chatManager.openOrClose();
  expect(SysRef.chatManager.isOpen).toBe(false);
  IntroPanel.getMe().closeMe();
});

test("closed channels lead back to the world", async () => {
  const { tabType, imgBan, boxSend } = await openChat();
  tap(tabType.getChildAt(2)!);
  expect([message.mock.lastCall, tabType.selectedIndex]).toEqual([["同省聊天功能暂时关闭"], 1]);
  hear(GUILD, "家族的话");
  tap(tabType.getChildAt(0)!);
  // Nothing can be written on the first tab: the ban picture shows and the box for sending is
  // hidden. The line for GUILD has left no count either.
  expect([imgBan.visible, boxSend.visible, count()]).toEqual([true, false, ""]);
  tell("addNotice2Chat", { notice: { btChatType: ChatType.SYS_BOX_2, szChatMsg: "切磋" } }, true);
  expect(rows(screenOf(SysRef.chatManager).boxMsg)).toEqual(["切磋"]);
});

test("a name is no markup, wherever a line tells it", () => {
  const shared = ShareDef.getMsg({ szChatMsg: "1", szName: "<i>晨星", i32parm1: 3 } as ChatLine);
  expect(shared).toContain("&lt;i&gt;晨星");
});

test("a hero who is shown can be looked at", async () => {
  const { boxMsg } = await openChat();
  server.change(({ heroes }) => heroes.add(HERO, { lev: 40 }));
  const hero = server.player.heroes.all.at(-1)!;
  // The hero is named by the player's own copy, not by the template; `param2` is the channel that
  // gets the line.
  ask("3.122", { opttype: 2, param1: hero.cardonlyid, param2: WORLD });
  expect(rows(boxMsg).at(-1)).toMatch(/^大家看看我这个\[.+\]如何？点击英雄名查看 <$/);
  expect(friend.hear().at(-1)).toMatchObject(["2.9", { sharecardinfo: { cardid: HERO, cardlev: 40 } }]);
  const [line] = partsOf<{ msg: HtmlText }>(boxMsg.children.at(-1)!).msg.lines;
  // The link carries a place in ChatItem's list of shown heroes. For the first one the target is
  // `75?0`, which `linkClick` takes apart into action 75 and the value "0"; the viewer then gets
  // the hero stored at that place.
  ChatItem.linkClick(line.pieces.find(({ run }) => run.href)!.run.href!);
  expect(showCard.mock.lastCall).toMatchObject([{ display: { cardid: HERO, cardlev: 40 }, onlyId: -1 }]);
});

test("private lines that he hasn't seen are still new when the page loads anew", async () => {
  await openChat();
  const chatmsgs = [98, 99].map(dwSrcOnlyId => ({
    btChatType: PRIVATE,
    szChatMsg: "在吗",
    szName: `s1.${dwSrcOnlyId}`,
    dwSrcOnlyId,
    dwDestOnlyId: world.data.OnlyId,
    dwSendTime: Math.floor(world.data.srvSysSec),
  }));
  answer("2.76", { chatmsgs });
  SysRef.chatManager.open4PM(98);
  // A line counts as seen only if it was sent before the stamp, not in the same second, so some
  // time must go by before the chat is closed.
  pass(5000);
  SysRef.chatManager.closeMe();
  // A new manager has no lines of its own, as after loading the page; only the times stored on the
  // device tell it what was seen.
  const anew = new ChatManager();
  // it raises the dot too
  onTestFinished(() => RDBinder.clearTip(RDType.CHAT));
  anew.exeNotice(new TotemNotice("2.76", { chatmsgs }));
  expect(anew.pmTargets.map(({ dwOnlyId, unread }) => [dwOnlyId, unread])).toEqual([
    [98, 0],
    [99, 1],
  ]);
});

test("what he has said himself isn't news when the page loads anew", () => {
  // Sent now, after the chat was last closed, so no stored time can make it look seen. Only the
  // sender decides whether it counts.
  const line = { szChatMsg: "大家好", btChatType: WORLD, dwSendTime: Math.floor(world.data.srvSysSec) };
  const hearAnew = (dwSrcOnlyId: number): string => {
    new ChatManager().exeNotice(new TotemNotice("2.76", { chatmsgs: [{ ...line, dwSrcOnlyId }] }));
    return count();
  };
  onTestFinished(() => RDBinder.clearTip(RDType.CHAT));
  expect([world.data.OnlyId, 99].map(hearAnew)).toEqual(["", "1"]);
});

test("long names are shortened for the list", () => {
  // Chinese characters weigh more than Latin letters: ten of them are cut to four and an ellipsis,
  // while nine letters stay whole, as do five Chinese characters.
  expect(["一二三四五六七八九十", "abcdefghi", "一二三四五"].map(shortName)).toEqual([
    "一二三四…",
    "abcdefghi",
    "一二三四五",
  ]);
});
