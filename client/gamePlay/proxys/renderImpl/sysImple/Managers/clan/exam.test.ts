import { expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { WealthType } from "#server/feature";
import { donations } from "#server/features/guild/donations";
import { guildTasks } from "#server/features/guild/tasks";
import { guildPackets } from "#server/features/guild/packets";
import { guildTreasury } from "#server/features/guild/treasury";
import { Guild, GuildRank } from "#server/features/guild/Guild";
import { SysRef } from "#sys/SysRef";
import { foundGuild, guildFeatures, joinGuild } from "#test/kit/guild";
import { ask, day, know, open, pass, screenOf, startScreens, tap, tapAtOnce } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ClanApplyListPanel } from "./ClanApplyListPanel";
import { ClanJoinReqPanel } from "./ClanJoinReqPanel";
import { ClanDonatePanel } from "./ClanDonatePanel";
import { ClanMemberPanel } from "./ClanMemberPanel";
import "./ClanManager";
import { MyClanData } from "./MyClanData";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";

startScreens();
const server = joinWorld(...guildFeatures, donations, guildTasks, guildPackets, guildTreasury);
const message = vi.spyOn(SendMsgTools, "message");
know(ClanMemberPanel);

test("settings reopened", () => {
  foundGuild(server);
  open(SysRef.clanManager);
  open(ClanMemberPanel.getMe());
  const ui = open(ClanJoinReqPanel.getMe());
  ui.boxVerify.selectedIndex = 1;
  ui.boxLevel.selectedIndex = 2;
  tap(ui.btnConfirm);
  console.log(message.mock.lastCall, Guild.of(server.player)!.state.needsApproval);
  ClanJoinReqPanel.getMe().closeMe();
  open(ClanJoinReqPanel.getMe());
  expect([ui.boxVerify.selectedIndex, ui.boxLevel.selectedIndex]).toEqual([1, 2]);
});

test("promotion seen live", () => {
  const other = server.join("晚霞");
  server.world.change(() => { other.player.wallet.set(WealthType.LEVEL, 20); });
  const guild = server.world.change(() => { server.player.wallet.set(WealthType.LEVEL, 20); return Guild.found(other.player, { name: "长风阁", notice: "x" }); });
  ask("6.6", { clanID: guild.id });
  const hall = open(SysRef.clanManager);
  const members = open(ClanMemberPanel.getMe());
  expect([hall.btnNotice.visible, members.btnApp.visible]).toEqual([false, false]);
  other.ask("6.16", { onlyId: server.player.id, btClanPower: 1 });
  pass(100);
  expect(MyClanData.ClanPower).toBe(1);
  expect([hall.btnNotice.visible, members.btnApp.visible]).toEqual([true, true]);
});

test("joining dots and midnight", () => {
  foundGuild(server);
  expect(RDBinder.tipType(RDType.CLAN_DONATE)).toBe(true);
  const ui = open(ClanDonatePanel.getMe());
  server.change(({ wallet }) => wallet.set(WealthType.GOLD, 1_000_000));
  ask("6.42", { nType: 1 });
  console.log(ui.htmlDesc.html, Guild.of(server.player)!.state.funds);
  expect(RDBinder.tipType(RDType.CLAN_DONATE)).toBe(false);
  pass(day);
  console.log(ui.htmlDesc.html);
  expect(RDBinder.tipType(RDType.CLAN_DONATE)).toBe(true);
  ask("6.53");
  expect(RDBinder.tipType(RDType.CLAN_DONATE)).toBe(false);
  expect(RDBinder.tipType(RDType.CLAN)).toBe(false);
  expect(RDBinder.tipType(RDType.CLAN_TASK)).toBe(false);
});

test("accept all", () => {
  foundGuild(server);
  Guild.of(server.player);
  server.change(() => Guild.of(server.player)!.change({ needsApproval: true }));
  const others = ["晚霞", "朝露", "远山"].map(n => joinGuild(server, n));
  pass(100);
  open(SysRef.clanManager);
  const members = open(ClanMemberPanel.getMe());
  tap(members.btnApp);
  const list = screenOf(ClanApplyListPanel.getMe());
  expect(list.listApply.array!.length).toBe(3);
  tap(list.btnAgree);
  pass(100);
  expect(others.every(o => Guild.of(o.player))).toBe(true);
  expect(members.listMass.array!.length).toBe(4);
  void GuildRank; void tapAtOnce;
});
