/*
 * Runs the donation and notice windows against a server world whose purses and guilds the tests
 * can change and read directly. Each case compares what the screen shows with what the server
 * holds. Time is moved by hand, so replies arrive and days end when a test says so. Requests from
 * other players are sent raw, past the windows, to see the server's own refusals.
 */
import { expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { WealthType } from "#server/feature";
import { donations } from "#server/features/guild/donations";
import { Guild } from "#server/features/guild/Guild";
import { SysRef } from "#sys/SysRef";
import { foundGuild, guildFeatures, joinGuild } from "#test/kit/guild";
import { day, know, open, pass, screenOf, startScreens, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { partsOf } from "../Others/ListCell";
import { ClanDefNoticePanel } from "./ClanDefNoticePanel";
import { ClanDonatePanel } from "./ClanDonatePanel";
import "./ClanManager";
import { MyClanData } from "./MyClanData";

startScreens();
const server = joinWorld(...guildFeatures, donations);
const message = vi.spyOn(SendMsgTools, "message");
know(ClanDefNoticePanel);
know(ClanDonatePanel);

/** The button of a kind of donation. */
const button = (kind: number) =>
  partsOf<{ btnCon: Button; contri: Label }>(screenOf(ClanDonatePanel.getMe()).listType.cells[kind]).btnCon;

/**
 * The sentence is put together from coloured pieces; without the tags it can be compared as plain
 * words.
 */
const textOf = (html: string): string => html.replace(/<[^>]*>/g, "");

test("donations bring contribution and funds, once a day for all kinds together", () => {
  const guild = foundGuild(server);
  // One less than the price, so the first tap must be refused and the next, with 20,000, must go
  // through.
  server.change(({ wallet }) => wallet.set(WealthType.GOLD, 19_999));
  const { htmlDesc, labDesc } = open(ClanDonatePanel.getMe());
  expect(labDesc.text).toBe("人数上限提升至14人");
  tap(button(0));
  expect(message).toHaveBeenLastCalledWith("金币不足");
  server.change(({ wallet }) => wallet.set(WealthType.GOLD, 20_000));
  tap(button(0));
  // A single donation gives 10 to the member and 10 to the guild, and takes the whole 20,000.
  expect([MyClanData.MyContribute, guild.state.funds, server.player.wallet.get(WealthType.GOLD)]).toEqual([10, 10, 0]);
  // Both kinds are locked after one donation, because they share the day's count.
  expect([textOf(htmlDesc.html), button(0).disabled, button(1).disabled]).toEqual([
    "今日可捐献0次，每日0点重置捐献次数",
    true,
    true,
  ]);
  // Closing asks for the guild's data; the client knows the new funds once that reply is in.
  ClanDonatePanel.getMe().closeMe();
  pass(100);
  expect(MyClanData.ClanDB?.i64CurrentExp).toBe(10);
  // A day later the count starts anew, and the same button can be used again.
  pass(day);
  open(ClanDonatePanel.getMe());
  expect(button(0).disabled).toBe(false);
});

test("another guild brings no new donations on the same day", () => {
  foundGuild(server);
  const other = joinGuild(server, "晚霞");
  // Plenty of gold, so that a refusal can't come from the price.
  server.world.change(() => other.player.wallet.set(WealthType.GOLD, 100_000));
  const codes = (): unknown[] =>
    other
      .hear()
      .filter(([id]) => id === "2.6")
      .map(([, body]) => (body as { code: number }).code);
  other.ask("6.42", { nType: 3 });
  other.ask("6.42", { nType: 1 });
  other.ask("6.19");
  // Empties what he has heard so far, so that codes() sees just what follows his joining.
  other.hear();
  other.ask("6.6", { clanID: Guild.of(server.player)!.id });
  other.ask("6.42", { nType: 1 });
  // A single code in all: joining brings none, and the donation after it is turned down.
  expect(codes()).toEqual([29]);
});

test("leaders write the notice; it is refused when it is empty, and nothing is sent when it is the same", () => {
  const guild = foundGuild(server);
  const notice = () => screenOf(ClanDefNoticePanel.getMe());
  tap(open(SysRef.clanManager).btnNotice);
  // The counter shows two characters of the 200 allowed.
  expect([notice().inputMsg.text, notice().labNum.text]).toEqual(["来吧", "(2/200)"]);
  tap(notice().btnEnter);
  expect(message).toHaveBeenLastCalledWith("公告内容无改动");
  // A blank differs from the notice in force, so the panel's test for changes lets it through, and
  // the refusal has to come after that.
  notice().inputMsg.text = " ";
  tap(notice().btnEnter);
  expect(message).toHaveBeenLastCalledWith("公告内容不能为空");
  notice().inputMsg.text = "大 & 小 <b>";
  tap(notice().btnEnter);
  pass(100);
  // others may show it as it comes
  expect([guild.state.notice, MyClanData.ClanDB?.szNotice]).toEqual(Array(2).fill("大 &amp; 小 &lt;b&gt;"));
  expect(ClanDefNoticePanel.getMe().isOpen).toBe(false);
  tap(open(SysRef.clanManager).btnNotice);
  // Stored escaped, shown unescaped: the leader finds the very characters he typed.
  expect(notice().inputMsg.text).toBe("大 & 小 <b>");
  const member = joinGuild(server, "晚霞");
  // An ordinary member has no such button, so he sends the request by hand and must be refused.
  member.ask("6.13", { szNotice: "我说了算" });
  expect(member.hear()).toMatchObject([["2.6", { code: 22 }]]);
});
