/*
 * Follows announcements from the filled template to the banner and the chat, and from the server
 * to those who hear them. The tests feed messages in with answer or ask, let time go by with pass,
 * and then read the banner's texts from the display tree and the chat's lines from a spy on
 * commandHandler. Screen, server and spy are shared by all tests, so time has to pass before each
 * of them until older banners are gone.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import type { Container } from "#engine/Container";
import { page } from "#engine/host/page";
import type { HtmlText } from "#engine/text/HtmlText";
import { RankKind, rank } from "#server/feature";
import { developers } from "#server/features/developers";
import { announcements } from "#server/features/social/announcements";
import { answer, ask, pass, startScreens } from "#test/kit/screens";
import { giveTables, tableFor } from "#test/kit/tables";
import { joinWorld } from "#test/kit/world";
import "./NoticeManager";
import { NoticeDef } from "./NoticeDef";
import { NoticeTpl } from "./NoticeTpl";

startScreens();
const server = joinWorld(announcements, developers);
const row = (id: number, content: string, type = 1) => ({ id, type, content });
// Row 7 wants a tenth number that its notice doesn't have, so its text must come out empty. Row 8
// is for the banner alone, and row 6 has a link around plain text.
giveTables(
  tableFor(
    "mydb_gonggao_tbl",
    NoticeTpl,
    row(0, "恭喜[1|0]成为VIP[5|0]"),
    row(5, "[13|0]在[16|0]得到[3|3]和[8|0]"),
    row(6, "[1|0]将[4|0]提升到[5|1]星{去看看|17}", 4),
    row(7, "[4|9]"),
    row(8, "[20|0][20|1]", 2),
  ),
);
/**
 * The spy only listens; the real handler still runs.
 */
const calls = vi.spyOn(ACGRender.proxy!, "commandHandler");

/**
 * Escaped signs stay as they are, so that a test can tell "&lt;b&gt;" from a tag that got through.
 */
const plain = (html: string): string => html.replace(/<[^>]*>/g, "").replaceAll("&nbsp;", " ");

/** The texts on the banner and the places where they begin. */
function banner(): [text: string, x: number][] {
  // Marquee gives its banner this zOrder, by which it is found here. The texts hang two levels
  // below it, in the clipped view; without a banner the list is empty.
  const plate = ACGRender.myTips.children.find(({ zOrder }) => zOrder === -999);
  const texts = (plate?.children.flatMap(({ children }) => children) ?? []) as (Container & HtmlText)[];
  return texts.map(text => [plain(text.html), text.x]);
}

/** What the chat was given since the last time: channel and text. */
const told = (): [channel: number, text: string][] =>
  calls.mock.calls.splice(0).flatMap(([name, body]) => {
    const { notice } = (body ?? {}) as { notice?: { btChatType: number; szChatMsg: string } };
    return name === "addNotice2Chat" && notice ? [[notice.btChatType, plain(notice.szChatMsg)]] : [];
  });

// At 180 pixels a second, half a minute is enough for what an earlier test left on the banner to
// pass and for the banner to close.
beforeEach(() => {
  pass(30_000);
  calls.mockClear();
});

test("announcements are filled in one pass, and what is filled in stays a text", () => {
  const fill = (nID: number, more: Partial<netData.stChatNotice>): string =>
    NoticeDef.getFmtedMsg({ nID, szSrcName: [], nParam: [], BoardItems: [], onlyids: [], ...more });
  // In the second case the player's name looks like a placeholder and a tag: it must be neither
  // filled in nor obeyed. The third has no BoardItems, which leaves the end empty but keeps the
  // sentence.
  const cases: [nID: number, more: Partial<netData.stChatNotice>, text: string][] = [
    [0, { szSrcName: ["s1.晚霞"], nParam: [12] }, "恭喜s1.晚霞成为SVIP2"],
    [
      5,
      { szSrcName: ["[13|0]<b>"], nParam: [703001], BoardItems: [{ itemid: 703001, itemcount: 3 }] },
      "[13|0]&lt;b&gt;在无效的地图:703001得到[小还丹]和[小还丹]x3 ",
    ],
    [5, { szSrcName: ["晚霞"], nParam: [1] }, "晚霞在无效的地图:1得到[无效的物品id]和"],
    [6, { szSrcName: ["s1.晚霞"], nParam: [10105, 5] }, "s1.晚霞将[灶小七]提升到5星去看看"],
    [7, { nParam: [10105] }, ""],
    [8, { nParam: [5, 14] }, "【神魄境】"],
  ];
  for (const [nID, more, text] of cases) expect(plain(fill(nID, more))).toBe(text);
  expect(fill(6, { szSrcName: ["晚霞"], nParam: [10105, 5], onlyids: [9] })).toContain("href='81?9'");
});

test("texts pass one after the other on a banner that closes behind them", () => {
  // Type 1 goes to the banner only, type 2 to the chat only.
  const say = (type: number) => answer("26.5", { szBuf: "服务器将于今晚维护", byNtTypeByLink: type });
  for (let i = 0; i < 2; i++) say(1);
  // The banner needs 500 ms to unfold before the first text starts.
  pass(600);
  const [[text, start], ...others] = banner();
  expect([text, others]).toEqual(["服务器将于今晚维护", []]);
  pass(1000);
  // Three pixels a frame at sixty frames make 180 in a second; the precision of -1 allows a
  // difference of less than 5.
  expect(start - banner()[0][1]).toBeCloseTo(180, -1);
  pass(1000);
  // The second text starts once the end of the first has passed 630, the banner's width less the
  // gap.
  expect(banner().length).toBe(2);
  // meanwhile announcements keep silent
  answer("2.28", { nID: 8, nParam: [14, 15] });
  expect(told()).toEqual([]);
  while (banner().length) pass(100);
  // one more comes while the banner closes
  say(1);
  // 500 ms at most to close and 500 to unfold again, and then the new text starts.
  pass(1200);
  // Notice 0 would go to both chat and banner. That neither gets it shows that the silence
  // outlasts a banner that opens again for a waiting text.
  answer("2.28", { nID: 0, szSrcName: ["s1.晚霞"], nParam: [1] });
  expect([told(), banner().length]).toEqual([[], 1]);
  pass(10_000);
  expect(banner()).toEqual([]);
  say(2);
  expect(told()).toEqual([[13, "服务器将于今晚维护"]]);
  // The banner has closed for good, so announcements are heard again.
  answer("2.28", { nID: 8, nParam: [14, 15] });
  pass(600);
  expect([banner().map(([shown]) => shown), told()]).toEqual([["【神魄境】【轮回境】"], []]);
});

test("a game master speaks to everybody, on the banner and in the chat", () => {
  const friend = server.join("晚霞");
  // Drops what joining has brought, so that the next hear() holds only the game master's text.
  friend.hear();
  ask("9.9", { nIndex: 16, szinput: "今晚维护" });
  pass(600);
  // The text reaches both places here, so the server must have sent a type other than 1 and 2.
  expect([friend.hear(), told(), banner().length]).toMatchObject([
    [["26.5", { szBuf: "今晚维护" }]],
    [[13, "今晚维护"]],
    1,
  ]);
});

test("all hear which player has become the strongest, once, and nothing of neighbours", () => {
  // tellMissing would call this in debug mode, as notice 103 has no row here.
  const alert = vi.spyOn(page, "alert").mockImplementation(() => {});
  const friend = server.join("晚霞");
  friend.hear();
  const { world } = friend.player;
  const neighbour = world.player(world.createRole("", "s1.邻家", 0)!.id)!;
  const reach = (power: number, player = friend.player) => server.change(() => rank(player, RankKind.POWER, power));
  // The neighbour leads with 400 and nobody is told. The friend's 500 takes the lead and is
  // announced; his 600 only keeps it. The neighbour's 700 takes it back in silence, which leaves
  // one message.
  reach(400, neighbour);
  for (const power of [500, 600]) reach(power);
  reach(700, neighbour);
  expect(friend.hear()).toMatchObject([["2.28", { nID: 103, szSrcName: ["s1.晚霞"], onlyids: [friend.player.id] }]]);
  expect(alert, "the test's table has no such row, and nobody is held up by that").not.toHaveBeenCalled();
});
