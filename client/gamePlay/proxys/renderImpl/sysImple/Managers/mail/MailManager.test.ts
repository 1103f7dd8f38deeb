/*
 * Plays the mailbox and the letter panel against a joined server world. Tests write letters on the
 * server, tap through the screens, and compare what look reads from the list with what the bag,
 * the messages or the sent requests show. The screens are shared by all tests, so both are closed
 * and the player's letters are emptied before each one. Time moves only as far as pass lets it,
 * which is how delays, expiry and slow answers are reached.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { readPairs } from "#client/game/resource/format/lists";
import type { Label } from "#engine/text/Label";
import { mail } from "#server/features/mail";
import { role } from "#server/features/role";
import { type Letter, mailbox, sendMail } from "#server/world/letters";
import { SysRef } from "#sys/SysRef";
import { answer, day, open, pass, screenOf, standIn, startScreens, takeRequests, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { partsOf } from "../Others/ListCell";
import "./MailManager";
import { MailPanel } from "./MailPanel";

const HERB = 703001;
const SWORD = 710001;

const refreshMailTip = vi.fn();

startScreens();
standIn({ actEntranceManager: { refreshMailTip } });
const server = joinWorld(role, mail);
const message = vi.spyOn(SendMsgTools, "message");

/**
 * The things are written as id_count pairs with "|" between them, so "703001_3" is three of item
 * 703001.
 */
const letter = (title: string, things = "", more?: Partial<Letter>): Letter => ({
  title,
  text: "恭喜您名列{#3b9063 第三}！",
  things: readPairs(things),
  ...more,
});
const write = (...letters: Letter[]): void =>
  server.change(player => {
    // Each letter is sent by itself, so the client can hear of several letters from one call.
    for (const one of letters) sendMail(player, one);
  });

/** What the open mailbox shows: titles, and the number of letters. */
function look(): string[] {
  const { listMail, labMailCnt } = screenOf(SysRef.mailManager);
  // Titles are read from the cells as they are drawn, so a shortened title comes with its "…". The
  // count is the last entry, which is why tests use at(-1) for it.
  const titles = listMail.cells.map(cell => partsOf<{ labTitle: Label }>(cell).labTitle.text);
  return [...titles, labMailCnt.text];
}

/** Fills the bag up to so many free cells. */
const leaveRoom = (cells: number): void =>
  server.change(({ bag }) => bag.add(SWORD, bag.cells - bag.all.length - cells));

/** Takes what all letters hold, and looks at what came. */
function takeAll(): void {
  tap(screenOf(SysRef.mailManager).btnGet);
  screenOf(ItemGetPanel.getMe());
  ItemGetPanel.getMe().closeMe();
  pass(500);
}

beforeEach(() => {
  SysRef.mailManager.closeMe();
  MailPanel.getMe().closeMe();
  server.change(player => {
    mailbox.of(player).letters = [];
    // Swords are what leaveRoom fills the bag with, so they are taken out to give the next test
    // its free cells back.
    player.bag.take(SWORD, player.bag.count(SWORD));
  });
});

test("a long title ends before the time beside it", () => {
  write(letter("昨夜停服维护致歉补偿礼物若干请各位少侠查收"));
  open(SysRef.mailManager);
  const [title] = look();
  // Only the beginning and the "…" are checked, since the exact cut depends on how wide the
  // letters are drawn.
  expect(title).toMatch(/^昨夜停服维护.*…$/);
});

test("a letter that comes while the player reads joins the others", () => {
  write(letter("奖励"));
  open(SysRef.mailManager);
  write(letter("来信"));
  pass(500);
  // Sorted, because this test is about both letters being there and not about their order.
  expect(look().toSorted()).toEqual(["2", "奖励", "来信"]);
});

test("the first red dot waits for the home screen; later ones tell every new letter up to 50", () => {
  // The manager is shared, so an earlier test may already have used up its first tip; this brings
  // the waiting state back.
  Reflect.set(SysRef.mailManager, "_first", true);
  write(letter("奖励"));
  expect(refreshMailTip).not.toHaveBeenCalled();
  // Just past the 1500 milliseconds that showTip waits for the first time.
  pass(1600);
  expect(refreshMailTip.mock.calls).toEqual([[1, true]]);
  write(...Array<Letter>(60).fill(letter("奖励")));
  // One letter and sixty more make 61, which the manager cuts to 50 for the dot; the label in the
  // mailbox has the same limit.
  expect(refreshMailTip).toHaveBeenLastCalledWith(50, true);
  open(SysRef.mailManager);
  expect(look().at(-1)).toBe("50");
});

test("a letter is read, and what it holds is taken once", () => {
  write(letter("奖励", `${HERB}_3`), letter("公告"));
  const { listMail } = open(SysRef.mailManager);
  tap(listMail.cells[look().indexOf("公告")]);
  const { labTitle, btnGet, btnClose, listRwd, labExpire } = screenOf(MailPanel.getMe());
  // A letter without things offers deletion instead of taking. The days are rounded down, so
  // anything from 29 to just under 30 days reads "29天".
  expect([labTitle.text, btnGet.label, listRwd.array.length, labExpire.text]).toEqual(["【公告】", "删 除", 0, "29天"]);
  tap(btnClose);
  expect(look(), "what was read stands last").toEqual(["奖励", "公告", "2"]);
  tap(listMail.cells[0]);
  screenOf(MailPanel.getMe());
  expect([labTitle.text, btnGet.label, listRwd.array.length]).toEqual(["【奖励】", "领 取", 1]);
  // Two taps in a row must still bring three herbs and not six.
  tap(btnGet, btnGet);
  expect(world.data.bag.getItemCountByBaseId(HERB)).toBe(3);
  expect(message.mock.lastCall).toEqual(["附件领取成功"]);
  expect(MailPanel.getMe().isOpen).toBe(false);
});

test("each letter is read from its beginning, and the newest stand in sight", () => {
  // Six things at 106 each need at least 636, more than the 494 the list may be wide, so it has
  // something to scroll.
  const things = [HERB, SWORD, 701001, 701002, 702001, 702101].map(id => `${id}_1`).join("|");
  write(...Array<Letter>(20).fill({ ...letter("奖励", things), text: "第一行{br}".repeat(40) }));
  const { listMail } = open(SysRef.mailManager);
  tap(listMail.cells[0]);
  const { boxText, listRwd, btnClose } = screenOf(MailPanel.getMe());
  for (const { scrollBar } of [boxText, listRwd, listMail]) scrollBar.value = 200;
  tap(btnClose);
  pass(500);
  // Closing a letter asks for the list again, and filling it anew must not throw the player back
  // to the top.
  expect(listMail.scrollBar.value).toBe(200);
  tap(listMail.cells[2]);
  screenOf(MailPanel.getMe());
  // The panel is one shared instance, so it would keep the old positions if its render didn't set
  // both bars to 0.
  expect([boxText, listRwd].map(({ scrollBar }) => scrollBar.value)).toEqual([0, 0]);
  tap(btnClose);
  pass(500);
  SysRef.mailManager.closeMe();
  pass(500);
  open(SysRef.mailManager);
  expect(listMail.scrollBar.value).toBe(0);
});

test("a full bag takes whole letters only", () => {
  // With one free cell the two swords don't fit, and not even one of them may be taken. The herb
  // gets the cell, and the money raises the gold by 100.
  write(letter("剑", `${SWORD}_2`), letter("药", `${HERB}_1`), letter("钱", "701001_100"));
  leaveRoom(1);
  const gold = world.data.wealth.gold;
  const { btnGet, btnDel } = open(SysRef.mailManager);
  takeAll();
  expect(message.mock.calls.slice(-2)).toEqual([["附件领取成功"], ["附件所属的背包已满，未能全部领取"]]);
  expect([world.data.bag.getItemCountByBaseId(HERB) > 0, world.data.wealth.gold - gold]).toEqual([true, 100]);
  expect(look()[0], "it is still unread").toBe("剑");
  // Deleting removes the two letters that were emptied; the swords' letter is unread and stays.
  tap(btnDel);
  expect(look()).toEqual(["剑", "1"]);
  tap(btnGet);
  expect(message.mock.lastCall).toEqual(["附件所属的背包已满，未能全部领取"]);
});

test("letters that hold something are not deleted with the others", () => {
  write(letter("药", `${HERB}_1`), letter("公告"));
  const { listMail, btnDel, btnGet } = open(SysRef.mailManager);
  // Nothing has been read yet, so there is nothing to delete, but there are letters to take from.
  expect([btnDel.disabled, btnGet.disabled]).toEqual([true, false]);
  for (const title of ["药", "公告"]) {
    // The index is looked up anew each time, because reading a letter moves it behind the unread
    // ones.
    tap(listMail.cells[look().indexOf(title)]);
    tap(screenOf(MailPanel.getMe()).btnClose);
    look();
  }
  tap(btnDel);
  // The herb's letter is read but still holds something, and one such letter stops the whole
  // deletion.
  expect(message.mock.lastCall).toEqual(["还有附件未领取,不可删除"]);
  expect(look().at(-1)).toBe("2");
  takeAll();
  tap(btnDel);
  expect(SysRef.mailManager.isOpen, "nothing is left to look at").toBe(false);
});

test("a server that says only how it went is asked for the letters that are left", () => {
  write(letter("药", `${HERB}_1`), letter("公告"));
  const { btnGet } = open(SysRef.mailManager);
  // Drops the requests made by opening, so that the last check sees only what follows the tap.
  takeRequests();
  server.isLate = true;
  tap(btnGet);
  // Commands 8 and 24 together are the id 8.24, MailCmd.RESULT. No list comes with it, so the
  // manager has to ask for one with 8.1.
  answer("2.6", { maincmd: 8, subcmd: 24, code: 12 });
  pass(1000);
  expect(takeRequests()).toEqual([["8.10", {}], ["8.1"]]);
});

test("on a slow line a letter doesn't open for somebody who has left", () => {
  write(letter("公告"));
  const { listMail } = open(SysRef.mailManager);
  server.isLate = true;
  tap(listMail.cells[0]);
  // The mailbox is closed while the answer is still on its way; showLetter then leaves the panel
  // shut.
  SysRef.mailManager.closeMe();
  server.isLate = false;
  pass(1000);
  expect(MailPanel.getMe().isOpen).toBe(false);
});

test("what is asked for on a dead line can be asked for again on the next", () => {
  write(letter("药", `${HERB}_1`));
  const { btnGet } = open(SysRef.mailManager);
  const herbs = world.data.bag.getItemCountByBaseId(HERB);
  tell("logicShowOffLine");
  // Makes the connection check give nothing for a single call, so the first tap gets nowhere and
  // the second one must work.
  vi.spyOn(ACGRender.net!, "checkSendSes2Srv").mockReturnValueOnce();
  tap(btnGet);
  tell("2.47");
  tap(btnGet);
  expect(world.data.bag.getItemCountByBaseId(HERB) - herbs).toBe(1);
});

test("a letter goes when its time is over, before everybody's eyes", () => {
  write(letter("旧", "", { keepDay: 1 }), letter("新"));
  open(SysRef.mailManager);
  // Ten seconds before the end the letter still stands; twelve seconds later it is two seconds
  // over, enough for the sweep that runs every second.
  pass(day - 10_000);
  expect(look()).toEqual(["旧", "新", "2"]);
  pass(12_000);
  expect(look()).toEqual(["新", "1"]);
});

test("a letter with what somebody has paid for stays until he takes it", () => {
  write(letter("礼包", `${HERB}_2`, { isPaid: true }));
  // Far longer than the thirty days or less that the other letters here are shown with.
  pass(100 * day);
  open(SysRef.mailManager);
  expect(look()).toEqual(["礼包", "1"]);
  takeAll();
  expect([look(), world.data.bag.getItemCountByBaseId(HERB)]).toEqual([["0"], 2]);
});

test("players who are away find their letters when they come", () => {
  const { player } = server.join("远山");
  // The letter is sent while the player is out of the world, so it can only reach him with the
  // list he gets on joining.
  server.world.leave(player);
  server.change(() => sendMail(server.world.player(player.id)!, letter("奖励", `${HERB}_2`)));
  const back = server.join("远山");
  expect(back.hear()).toContainEqual([
    "8.2",
    { mails: [expect.objectContaining({ szTitle: "奖励", boAccessory: true })] },
  ]);
  expect(back.player.bag.count(HERB)).toBe(0);
  back.ask("8.10", {});
  // The second request finds nothing more to take, so the count stays at two.
  back.ask("8.10", {});
  expect(back.player.bag.count(HERB)).toBe(2);
});
