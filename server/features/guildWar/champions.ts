/*
 * Keeps the champions of past seasons for the whole world, takes the daily bows of players before
 * them, and closes a season. Closing reads the standings first, then mails the rewards guild by
 * guild and wipes each guild's feats, and at last adds the leader to the list and starts anew.
 * Bows are counted twice: for the player, to limit him, and for the champion, to be shown.
 */
import { emClanBattleRet as codes } from "#messages/codes";
import { dailyRecord, type Player, record, refuse, sendMail, type World } from "#server/feature";
import { Guild } from "../guild/Guild";
import { isUnplayed } from "../social/unplayed";
import { beginAnew, type Contender, feats, heroesOfSeason, leaders, nameOf, noFeats, scoreOf, stageAt } from "./league";

interface Champion {
  season: number;
  /**
   * May be negative, as in the first entry; such a champion is sent to players with clanId 0.
   */
  guild: Contender;
  /**
   * Stored when the season ends, so the list needs no guild to be looked up later.
   */
  name: string;
  salutes: number;
}

/** The champions of all seasons, the latest last. The first season was over before this world began. */
const hall = record("guildWarChampions", () => ({
  champions: [{ season: 1, guild: -20, name: "s8.问鼎阁", salutes: 128 }] as Champion[],
}));
const salutes = dailyRecord("guildWarSalutes", () => ({ count: 0 }));

/**
 * Within the callback, salutes is the number of the champion, not the daily record of the same
 * name.
 */
export const tellChampions = (player: Player): void =>
  player.send("31.56", {
    infos: hall.of(player.world).champions.map(({ season, guild, name, salutes }) => ({
      clanId: Math.max(guild, 0),
      nVal: salutes,
      nSeason: season,
      szClanName: name,
    })),
  });

/** One bow a day before a champion. */
export function salute(player: Player, season: number): void {
  const { world } = player;
  const champion = hall.of(world).champions.find(one => one.season === season) ?? refuse(codes.ECBR_TARGET);
  // The count is not kept by season, so one bow uses up the day for all champions.
  if (salutes.of(player).count) refuse(codes.ECBR_WORSHIP);
  salutes.of(player).count++;
  champion.salutes++;
  player.reward(stageAt(world, 0).pairs("膜拜奖励"));
  tellChampions(player);
}

// ---- the end of a season

/** Members who have stood for their guild in this season, and still belong to it. */
const membersOf = (guild: Guild): Player[] => {
  // Reads the fighters of the season, so it must run before endSeason resets the feats.
  const { fighters } = feats.of(guild);
  return guild.players.filter(player => !isUnplayed(player) && fighters.includes(player.id));
};

/** Pays a season, crowns its champion, and begins the next one. */
export function endSeason(world: World, season: number): void {
  const [first] = leaders(world, 1);
  const best = stageAt(world, 0);
  for (const { guild } of Guild.all(world)) {
    const score = scoreOf(world, guild.id);
    const stage = stageAt(world, score);
    const isChampion = guild.id === first?.role;
    // A guild with a score of 0 gets no letters, but its feats are still reset below.
    for (const player of score ? membersOf(guild) : []) {
      sendMail(player, {
        title: "家族战赛季奖励",
        text: `家族战赛季已结束，您的家族最终段位为{#3b9063 ${stage.text("段位名称")}}，这是您的奖励。`,
        things: stage.pairs("赛季奖励"),
      });
      if (isChampion)
        sendMail(player, {
          title: "最强家族奖励",
          text: "您的家族荣登本赛季家族战{#3b9063 榜首}，名留冠军殿堂！这是您的奖励。",
          things: best.pairs("最强公会奖励"),
        });
    }
    Object.assign(feats.of(guild), noFeats);
  }
  // Only the first is asked for: if nobody plays him, the prize goes to no one else.
  const [hero] = heroesOfSeason(world, 1);
  const player = hero && world.player(hero.role);
  if (player && !isUnplayed(player))
    sendMail(player, {
      title: "最强个人奖励",
      text: "您在本赛季家族战中立下{#3b9063 头功}，这是您的奖励。",
      things: best.pairs("最强个人奖励"),
    });
  // Appended at the end, which keeps the latest last. A season without a leader adds nobody.
  if (first) hall.of(world).champions.push({ season, guild: first.role, name: nameOf(world, first.role), salutes: 0 });
  beginAnew(world);
}
