/*
 * Checks that the guild's screens close when the player loses his guild. Each entry of a table
 * opens one screen, often on top of others, and the same test runs for every entry. It puts the
 * player into another's guild, opens the screens, lets the founder send the request that removes
 * him, and compares what is open before and after. The bare imports are needed for their effect:
 * loading a manager's module provides it on SysRef.
 */
import { expect, test } from "vitest";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { WealthType } from "#server/feature";
import { donations } from "#server/features/guild/donations";
import { guildSkills } from "#server/features/guild/skills";
import { guildTasks } from "#server/features/guild/tasks";
import { guildPackets } from "#server/features/guild/packets";
import { guildTreasury } from "#server/features/guild/treasury";
import { guildBoss } from "#server/features/guildBoss/boss";
import { guildWar } from "#server/features/guildWar/war";
import { battles } from "#server/features/battles";
import { Guild, GuildRank } from "#server/features/guild/Guild";
import { settleIn } from "#server/features/guild/membership";
import { SysRef } from "#sys/SysRef";
import { guildFeatures } from "#test/kit/guild";
import { pass, startScreens, day } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ClanApplyListPanel } from "./ClanApplyListPanel";
import { ClanRankPanel } from "./ClanRankPanel";
import { ClanRecruitPanel } from "./ClanRecruitPanel";
import { ClanDefNoticePanel } from "./ClanDefNoticePanel";
import { ClanJoinReqPanel } from "./ClanJoinReqPanel";
import { ClanDonatePanel } from "./ClanDonatePanel";
import { ClanMemberPanel } from "./ClanMemberPanel";
import "./ClanManager";
import "./boss/ClanBossManager";
import "./boss/ClanBossField";
import "./battle/ClanBattleManager";
import "./battle/ClanBattleField";
import "./battle/ClanWarTrophiesManager";
import "./treasury/ClanTreasuryManager";
import "./treasury/ClanTreasuryGiveManager";
import "./treasury/ClanTreasuryLogManager";
import "./skill/ClanSkillManager";
import "./task/ClanTaskManager";
import "./redBag/ClanRedBagManager";
import { ClanActRwdPanel } from "./task/ClanActRwdPanel";
import { CBRankManager } from "./battle/CBRankManager";
import { CBTopListPanel } from "./battle/CBTopListPanel";
import { CBTopRwdPanel } from "./battle/CBTopRwdPanel";
import { CBChlgRcdPanel } from "./battle/CBChlgRcdPanel";
import { ClanBossDmgTip } from "./boss/ClanBossDmgTip";
import { ClanBossRwdTip } from "./boss/ClanBossRwdTip";

startScreens();
/**
 * One server is set up for the whole table, with the features whose screens are opened below.
 */
const server = joinWorld(...guildFeatures, battles, donations, guildTasks, guildPackets, guildTreasury, guildBoss, guildWar, guildSkills);

/**
 * Collects the class names of the open screens from four layers. Views without a stage config,
 * closed ones and those without a commander are left out. Names instead of a count mean that a
 * failing test tells which screen stayed open.
 */
function findOpen() {
  const layers = [ACGRender.myMain, ACGRender.myFloat, ACGRender.myTips, ACGRender.myAlert];
  const configs = layers.flatMap(({ children }) => children.map(view => UIStage.getInstance().getStagePosConfig(view)));
  return configs.flatMap(config => (config?.isOpen && config.cmder ? config.cmder.constructor.name : []));
}
const hall = () => SysRef.clanManager.openMe();
/**
 * The key becomes the test's name. Where one screen is opened from another, time passes in
 * between, so that the first is up before the next is asked for.
 */
const ways: Record<string, () => void> = {
  hall,
  members: () => { hall(); pass(500); ClanMemberPanel.getMe().openMe(); },
  join: () => { hall(); pass(500); ClanMemberPanel.getMe().openMe(); pass(500); ClanJoinReqPanel.getMe().openMe(); pass(500); ClanRecruitPanel.getMe().openMe(); },
  apply: () => { hall(); pass(500); ClanApplyListPanel.getMe().openMe(); },
  rank: () => { hall(); pass(500); ClanRankPanel.getMe().openMe(); },
  notice: () => { hall(); pass(500); ClanDefNoticePanel.getMe().openMe(); },
  donate: () => { ClanDonatePanel.getMe().openMe(); },
  task: () => { hall(); pass(500); SysRef.clanTaskManager.openMe(); pass(500); ClanActRwdPanel.getMe().openMe(); },
  redBag: () => SysRef.clanRedBagManager.openMe(),
  skill: () => SysRef.clanSkillManager.openMe(),
  treasury: () => { SysRef.clanTreasury.openMe(); pass(500); SysRef.clanTreasuryGive.openMe(); },
  log: () => { SysRef.clanTreasury.openMe(); pass(500); SysRef.clanTreasuryLog.open([]); },
  // The tip gets a made-up fight with just a few fields, hence the cast; the test only needs it to
  // open.
  boss: () => { hall(); pass(500); SysRef.clanBossManager.openMe(); pass(500); ClanBossDmgTip.getMe().showInfo({ infos: [], bossId: 1, bosshp: 5, Ing: true } as never); },
  bossR: () => { SysRef.clanBossManager.openMe(); pass(500); ClanBossRwdTip.getMe().showInfo([], 0); },
  war: () => { hall(); pass(500); SysRef.clanBattleManager.openMe(); pass(500); CBRankManager.getMe().openMe(); },
  war2: () => { SysRef.clanBattleManager.openMe(); pass(500); CBTopListPanel.getMe().openMe(); },
  war3: () => { SysRef.clanBattleManager.openMe(); pass(500); CBTopRwdPanel.getMe().openMe(); },
  war4: () => { SysRef.clanBattleManager.openMe(); pass(500); CBChlgRcdPanel.getMe().openMe(); },
  war5: () => { SysRef.clanBattleManager.openMe(); pass(500); SysRef.clanWarTrophies.openMe(); },
  war6: () => { SysRef.clanBattleManager.openMe(); pass(500); SysRef.clanBattleManager.reqUIInfo(4); },
};
test.each(Object.entries(ways))("%s closes with the guild", (_name, openIt) => {
  const other = server.join("晚霞");
  // Both players get level 30 before the guild is founded. The other is the founder and the player
  // only his deputy, so the founder can remove him.
  server.change(player => {
    for (const p of [player, other.player]) p.wallet.set(WealthType.LEVEL, 30);
    Guild.found(other.player, { name: "长风阁" }).add(player, GuildRank.VICE_LEADER);
    settleIn(player);
  });
  pass(day);
  openIt();
  pass(1000);
  const before = findOpen();
  // The founder sends this with the player's id, and the player's client must react to what the
  // server then tells it.
  other.ask("6.18", { onlyId: server.player.id });
  pass(1000);
  // The first value guards against an empty success: if the screen had never opened, nothing would
  // be open afterwards either, and the test would prove nothing.
  expect([before.length > 0, findOpen()]).toEqual([true, []]);
});
