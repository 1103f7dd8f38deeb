/*
 * Plays the ladder through its windows against a server that runs in the same process. Most steps
 * tap a button, let time pass and read the labels, while `server.change` alters the world directly
 * and `answer` hands the client a message as if the server had sent it. Before each test the
 * player gets the same level, money, line-up and arena points. Places count from 0 on the server
 * and from 1 on the labels, so many expectations add 1.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { WealthType } from "#server/feature";
import { arena } from "#server/features/arena/arena";
import { setPoints } from "#server/features/arena/season";
import { battles } from "#server/features/battles";
import { contend } from "#server/features/ladder/fights";
import { ladder } from "#server/features/ladder/ladder";
import { climb, placeOn, standings } from "#server/features/ladder/places";
import { attack } from "#server/features/ladder/visitors";
import { replays } from "#server/features/replays/replays";
import { role } from "#server/features/role";
import { profiles } from "#server/features/social/profiles";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { setLineUp } from "#test/kit/lineUps";
import { answer, day, open, pass, screenOf, startScreens, tap, tapAtOnce, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../arena/ArenaManager";
import "../card/cardBase/CardBagManager";
import "../card/format/CardFormatManager";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { MessageBox } from "../messageBox/MessageBox";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import "../video/VideoManager";
import { LadderDazenPanel } from "./LadderDazenPanel";
import "./LadderManager";
import { LadderRankPanel } from "./LadderRankPanel";
import type { LadderReportBox } from "./LadderReportBox";
import { LadderReportPanel } from "./LadderReportPanel";
import { LadderRetPanel } from "./LadderRetPanel";
import { NoticeType } from "./NoticeType";
import { RivalPartnerPanel } from "./RivalPartnerPanel";

startScreens();
const server = joinWorld(role, ...heroFeatures, battles, replays, profiles, arena, ladder);
const { world, player } = server;
startAvatars();
const message = vi.spyOn(SendMsgTools, "message");
const { ladderManager, ladderField } = SysRef;
tell(BASE_LOADED);
pass(12 * day);

beforeEach(() =>
  server.change(player => {
    player.wallet.set(WealthType.LEVEL, 45);
    player.wallet.set(WealthType.YB, 1000);
    setLineUp(player, 3, [10305, 20405, 30505, 40605, 50305, 60307], { lev: 300, insqua: 12 });
    setPoints(world, player.id, 3000);
  }),
);

/**
 * Hidden cells are left out, but visible ones with an empty label stay as "", so positions in the
 * result match the visible rows.
 */
const texts = (list: List, name: string) =>
  list.cells.flatMap(cell => (cell.visible ? String(partsOf<Record<string, Label>>(cell)[name].text) : []));

/** Closes a window, and waits until it has gone. */
function close(panel: Parameters<typeof screenOf>[0]): void {
  panel.closeMe();
  pass(1000);
}
/**
 * Undefined if nothing was said since the last `mockClear`.
 */
const lastMessage = () => message.mock.lastCall?.[0];

/** Plays the fight that runs to its end. */
async function finish(): Promise<void> {
  // The first stretch lets the fight run, the check makes the field notice its end, and the second
  // lets the windows after it open.
  await play(600);
  ladderField.checkFinishChlg();
  await play(600);
}

test("a player challenges a rival, sees how both have moved, and watches the fight again", async () => {
  const page = open(ladderManager);
  // The buying label holds the closing bracket of a text that is split over labels, hence "5)".
  expect([page.labMyRank.text, page.labFightTime.text, page.labBuyTime.text]).toEqual(["暂未上榜", "5", "5)"]);
  expect(RDBinder.tipType(RDType.LADDER)).toBe(true);
  const name = partsOf<{ labName: Label }>(page.box4).labName.text;
  tap(page.box4);
  const rival = screenOf(RivalPartnerPanel.getMe());
  expect([rival.labName.text, rival.listCard.cells.filter(({ visible }) => visible).length]).toEqual([name, 6]);
  // A gain is announced before the fight starts, so that the check below has something to catch:
  // its text would give the result away.
  SendMsgTools.messageWealth(WealthType.LADDER_SCORE, 40);
  tap(rival.btnAdd);
  // nothing tells how it ends before it was seen
  expect(SendMsgTools.msgTexts).toEqual([]);
  await play(600);
  // While the fight runs, the ladder page refuses to open.
  expect([ladderField.combating, ladderManager.openMe()]).toEqual([true, false]);
  await finish();
  // Read only after the fight, because winning has moved the player. With a place of 99 the labels
  // show 100 and a climb of `MIN_RANK` - 99.
  const place = placeOn(world, player.id);
  const result = screenOf(LadderRetPanel.getMe());
  const { MIN_RANK } = NoticeType;
  expect([result.labRivalName.text, result.labCP.text, result.labArrow.text, result.imgRivalArrow.visible]).toEqual([
    name,
    String(place + 1),
    String(MIN_RANK - place),
    true,
  ]);
  tap(result.btnReturnArena);
  pass(1000);
  expect([ladderManager.isOpen, page.labMyRank.text, page.labMyScore.text]).toEqual([true, String(place + 1), "40"]);

  tap(page.btnReport);
  const reports = screenOf(LadderReportPanel.getMe());
  // The first tab lists the player's own fights. He was the attacker, so the rival stands on the
  // right.
  reports.tabReport.selectedIndex = 0;
  const [row] = reports.listReport.cells as LadderReportBox[];
  const { boxRight, btnLook } = partsOf<{ boxRight: Container; btnLook: Container }>(row);
  expect(partsOf<{ labName: Label }>(boxRight).labName.text).toBe(name);
  tap(btnLook);
  // A fight watched from the report isn't marked as a replay. `LadderField` therefore relies on
  // there being no `fightResult` to keep the result window shut, which the last line of the test
  // checks.
  expect([ladderField.combating, ladderField.isReplay]).toEqual([true, false]);
  await finish();
  expect([ladderManager.isOpen, LadderRetPanel.getMe().isOpen]).toEqual([true, false]);
});

test("what the player does on the page is refused before anybody hears of it", () => {
  const page = open(ladderManager);
  tap(page.btnRefresh);
  // One second after a refresh is too soon; with the five seconds below, the third tap is allowed.
  pass(1000);
  tap(page.btnRefresh);
  expect(lastMessage()).toBe("你的操作过于频繁，请稍后再试");
  pass(5000);
  // Without this the refusal above would still count as a call.
  message.mockClear();
  tap(page.btnRefresh);
  expect(message).not.toHaveBeenCalled();

  // Five fights use up the free attempts. Each opens a window with two rewards, which is closed
  // before the next tap.
  for (let fight = 0; fight < 5; fight++) {
    tap(page.btnAuto);
    pass(1000);
    expect(screenOf(ItemGetPanel.getMe()).listRwd.array.length).toBe(2);
    close(ItemGetPanel.getMe());
  }
  expect([page.labFightTime.text, RDBinder.tipType(RDType.LADDER)]).toEqual(["0", false]);
  tap(page.btnAuto);
  expect(lastMessage()).toBe("挑战次数不足");

  // the fifth purchase costs 150, and the fight that he wanted follows each
  const boxes = vi.spyOn(MessageBox, "showMsg");
  tap(page.btnBuyTime);
  expect(boxes.mock.lastCall?.[0]).toContain("50元宝");
  // The message box is whatever the spied call returned, so `results[0]` is the box of the first
  // purchase and `results[1]` that of the second.
  tap(screenOf(boxes.mock.results[0].value as MessageBox).btnConfirm);
  pass(1000);
  expect([page.labFightTime.text, page.labBuyTime.text]).toEqual(["1", "4)"]);

  // on a slow line nobody reads the price of the last one for the next
  tap(page.btnAuto);
  // Spends the attempt just bought, so that the next purchase starts from 0 again.
  pass(1000);
  close(ItemGetPanel.getMe());
  // From here the answer to the purchase is held back. The page still knows of no attempt, and a
  // challenge now would otherwise ask for another purchase at the old price.
  server.isLate = true;
  tap(page.btnBuyTime);
  tap(screenOf(boxes.mock.results[1].value as MessageBox).btnConfirm);
  pass(1000);
  tapAtOnce(page.box4);
  pass(1000);
  tapAtOnce(screenOf(RivalPartnerPanel.getMe()).btnAdd);
  // One box for each purchase; a third would mean that the challenge had offered to buy again.
  expect(boxes).toHaveBeenCalledTimes(2);
  server.isLate = false;
  pass(1000);
  // Two of five purchases are gone, and the blocked challenge has cost no attempt.
  expect([page.labFightTime.text, page.labBuyTime.text]).toEqual(["1", "3)"]);
});

test("who never stood high in the arena looks, but isn't called", () => {
  answer("31.32", { racerank: 101 });
  expect(RDBinder.tipType(RDType.LADDER)).toBe(false);
  const page = open(ladderManager);
  // A `myrank` of -1 stands for a player who isn't on the ladder.
  answer("31.21", { thecode: 0, topracerank: 101, myrank: -1 });
  for (const button of [page.btnAuto, page.btnBuyTime]) {
    // Cleared for each button, so that the second can't pass on the message of the first.
    message.mockClear();
    tap(button);
    expect(lastMessage()).toBe("竞技场排名不够");
  }
  expect(
    [page.box0, page.labTime2Over].map(part =>
      String(partsOf<{ labName: Label }>(part).labName?.text ?? (part as Label).text),
    ),
  ).toEqual(["虚位以待", "已结束"]);
});

test("an attack is told by a red dot, until he looks at it", () => {
  const page = open(ladderManager);
  server.change(() => {
    // The player is put on place 20 first, so that there is something to attack. The attack may
    // move him, which is why the label is compared with `placeOn` and not with 21.
    climb(world, player.id, standings(world)[20]);
    attack(player);
    // everybody hears of a fight for the first place
    const [first, second] = standings(world);
    contend(world, [second, first]);
  });
  expect([page.imgTipRecord.visible, page.labMyRank.text]).toEqual([true, String(placeOn(world, player.id) + 1)]);
  tap(page.btnReport);
  expect(page.imgTipRecord.visible).toBe(false);
  const reports = screenOf(LadderReportPanel.getMe());
  // Only the attack is listed here; the fight between the first two goes to the second tab.
  expect(reports.listReport.array).toHaveLength(1);
  reports.tabReport.selectedIndex = 1;
  pass(10);
  expect(reports.listReport.array.length).toBeGreaterThan(0);
});

test("votes go to the heroes of the hall, and places lead to rewards", () => {
  const page = open(ladderManager);
  tap(page.btnDazen);
  const hall = screenOf(LadderDazenPanel.getMe());
  // The three votes go to the same hero, one at a time, since the count on the label comes with
  // the server's answer.
  for (const votes of ["1", "2", "3"]) {
    tap(hall.btnWorship0);
    pass(1000);
    expect(hall.labWorship0.text).toBe(votes);
  }
  // The second hero got no vote, yet his button is disabled too: votes are counted for the player,
  // not for each hero.
  expect([hall.btnWorship0.disabled, hall.btnWorship1.disabled]).toEqual([true, true]);
  close(LadderDazenPanel.getMe());

  // Place 14 is rank 15 on the label. Closing and opening the page again brings it the new place.
  server.change(() => climb(world, player.id, standings(world)[14]));
  close(ladderManager);
  open(ladderManager);
  tap(page.btnRank);
  const ranks = screenOf(LadderRankPanel.getMe());
  expect([ranks.labMyRank.text, ranks.listRank.array.length > 200]).toEqual(["15", true]);
  ranks.tabType.selectedIndex = 1;
  pass(10);
  // The first three rows have no text for their rank. Rank 15 falls into "11-20", and the player's
  // own reward below has to match that row.
  expect(texts(ranks.listRwd, "labRank").slice(0, 5)).toEqual(["", "", "", "4-10", "11-20"]);
  expect(ranks.listMyRwd.array[0]).toMatchObject({ dwBaseId: 701_014, dwCount: 650 });

  // This message sets the score to the number it carries.
  answer("31.22", { point: 60 });
  expect(page.labMyScore.text).toBe("60");
});

test("a shared fight is a line in the chat that plays it", () => {
  const said = vi.spyOn(ACGRender.proxy!, "commandHandler");
  // The attacker brings his name along, but the target has only a `botid`, so the name in the chat
  // line has to come from the robot table.
  const rec = { attacker: { name: "s2.苏小小", onlyid: 7 }, target: { botid: 901_001 }, recordid: 33 };
  const shared = { srcplayeronlyid: 7, srcname: "s2.苏小小", srclev: 50, rec };
  // Share type 0 goes to the family. The player has none, so he gets a message and no chat command
  // is issued.
  answer("31.35", { ...shared, sharetype: 0 });
  expect([lastMessage(), said.mock.calls.length]).toEqual(["当前未加入家族", 0]);
  answer("31.35", { ...shared, sharetype: 3 });
  const { notice } = said.mock.lastCall![1] as { notice: { btChatType: number; szChatMsg: string } };
  expect(notice.btChatType).toBe(19);
  // The link carries the id of the record, 33, by which the fight is found when the line is
  // clicked.
  expect(notice.szChatMsg).toContain("90?33");
  // Without the tags only the readable text is left to compare.
  expect(notice.szChatMsg.replace(/<[^>]*>/g, "")).toBe("跨服天梯对战录像分享[s2.苏小小]vs[卧云书生]点击观看");
});
