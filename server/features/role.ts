import { countedStartOf, dailyRecord, dayOf, feature, type Player, seconds, today, WealthType } from "#server/feature";
import { roleRecord } from "#server/world/roleRecord";
import { runsEvent } from "./activities/loops";
import { Guild } from "./guild/Guild";
import { waitUntil } from "./guild/leavings";
import { scoreOf } from "./heroes/formations";
import { looksOf } from "./settings";
import { showDays } from "./sevenDays";
import { dailyClaims } from "./welfare/firstCharges";
import { worldLevelOf } from "./worldLevel";

declare global {
  interface Deeds {
    /** The player was in the game on another day. */
    dayPlayed: object;
    /** The player is back after some days without him; it counts these. */
    returned: object;
  }
}

/** The VIP level with which he has claimed the gift of today; 0 until he has. */
export const vipGift = dailyRecord("vipGift", () => ({ level: 0 }));

/** The role itself: who he is, his values, and the server's clock. Its state comes before that of all others. */
export const role = feature({
  order: 1,
  enter(player) {
    countDay(player);
    tellRole(player);
    // with the level the client sees what is open, which also depends on the server's day
    player.send("2.13", { svropendate: countedStartOf(dayOf(player.world.openingTime)), dwSystemTime: seconds() });
    player.send("2.12", showValues(player));
    player.send("2.3", { dwVipLevel: player.vipLevel });
    player.send("2.10", { Ability: { valuedetail: [] }, tmpid: player.id, FightScore: scoreOf(player) });
  },
  tellTime: player => player.send("2.12", showValues(player)),
  midnight: countDay,
  // the client is still there
  "2.49"() {},
});

function countDay(player: Player): void {
  const days = roleRecord.of(player);
  if (days.lastDay === today()) return;
  const missed = days.lastDay ? today() - days.lastDay - 1 : 0;
  days.lastDay = today();
  if (missed > 0) player.did("returned", missed);
  player.did("dayPlayed");
}

/** Tells the player who he is. The client forgets what it knew of that, such as his portrait. */
export const tellRole = (player: Player): void =>
  player.send("2.15", { dwTmpId: player.id, feature: showFeature(player) });

function showFeature(player: Player): netData.Body<netData.stCretFeature> {
  const { headId: HeadId, bodyId: BodyId } = looksOf(player);
  const guild = Guild.of(player);
  return {
    btCretType: 1,
    sex: player.role.sex,
    dwOnlyID: player.id,
    VIPLevel: player.vipLevel,
    level: player.level,
    isPlayer: true,
    HeadId,
    BodyId,
    ClanID: guild?.id,
    szClanName: guild?.state.name,
  };
}

function showValues(player: Player): netData.Body<netData.stCretCharBase> {
  const { id, role, wallet, level, heroes } = player;
  const { renames } = roleRecord.of(player);
  return {
    onlyid: id,
    platform: "s",
    zoneid: 1,
    dwSvrTime: seconds(),
    rolecreatets: role.created,
    rolecreatetime: today() - dayOf(role.created),
    changenametime: renames,
    quitclantime: waitUntil(player),
    // at midnight the client counts the new day by itself
    ...showDays(player),
    vipdaily: vipGift.of(player).level,
    worldlev: worldLevelOf(player.world),
    finalherobagsize: heroes.cells,
    buyherobagcount: heroes.purchases,
    histopstar: heroes.bestStar,
    dwLevel: level,
    i64NowExp: wallet.get(WealthType.CUR_EXP),
    i64MaxExp: wallet.expOfLevel,
    dwGold: wallet.get(WealthType.GOLD),
    dwZhuGold: wallet.get(WealthType.YB),
    dwFship: wallet.get(WealthType.FRIEND_POINT),
    EPVal: wallet.get(WealthType.HERO_EXPD_POINT),
    jjpoints: wallet.get(WealthType.JJ_POINTS),
    partnerspirit: wallet.get(WealthType.FELLOW_SPIRIT),
    experience: wallet.get(WealthType.EXPERIENCE),
    shengwang: wallet.get(WealthType.PREST),
    yhgold: wallet.get(WealthType.CARD_SOUL),
    takeawayVal: wallet.get(WealthType.ORDER_ENERGY),
    xzpoints: wallet.get(WealthType.WISH_POINT),
    dwrplayval: wallet.get(WealthType.KR_RANK),
    zppoints: wallet.get(WealthType.TURNTABLE),
    contribution: wallet.get(WealthType.CONTRIBUTE),
    oamidasisopen: runsEvent(player, "goldenTouch"),
    dailychargelog: dailyClaims(player),
    luckyboxstate: true,
  };
}
