/*
 * Builds the records that players look up or share, and hands out the leaders of past seasons. A
 * record joins the seasons stored in past with the running one, whose place is worked out on
 * demand. Records are read without starting a new road for their owner. Seasons are stored from 0
 * but requested and shown from 1.
 */
import { emDuanweiRet as codes } from "#messages/codes";
import { type Player, refuse } from "#server/feature";
import { Refusal } from "#server/world/refusal";
import { looksOf } from "../settings";
import { findGag, share } from "../social/chat";
import { type Feats, type PastSeason, placeIn, roads, seasons } from "./roads";

type Shown = netData.Body<netData.stDwrPlayInfoDetail>;

/** All seasons of a player in which he has fought, the present one last. */
function seasonsOf(player: Player): PastSeason[] {
  const { season, feats, past } = roads.seenOf(player);
  // After a season ends, the old feats stay on the road until roadOf renews it. They are already
  // in past by then, so without the comparison of seasons they would count twice.
  if (!feats.fights || season !== seasons.seenOf(player.world).number) return [...past];
  const { points, tier, place } = placeIn(player.world, player.id);
  return [...past, { ...feats, season, points, tier, place }];
}

/** The sum of all seasons; the place is that of the last. */
function addUp(all: readonly PastSeason[]): PastSeason | undefined {
  return all.reduce<PastSeason | undefined>((sum, one) => {
    if (!sum) return one;
    // Best values take the maximum, while fights and wins are added. Season, tier, points and
    // streak come from the later season.
    const most = (name: keyof Feats & `most${string}`): number => Math.max(sum[name], one[name]);
    const isTougher = (one.toughest?.power ?? 0) > (sum.toughest?.power ?? 0);
    return {
      ...one,
      fights: sum.fights + one.fights,
      wins: sum.wins + one.wins,
      mostWins: most("mostWins"),
      mostTier: most("mostTier"),
      mostPoints: most("mostPoints"),
      mostDamage: most("mostDamage"),
      toughest: isTougher ? one.toughest : sum.toughest,
    };
  }, undefined);
}

const show = ({ toughest, ...one }: PastSeason): Shown => ({
  PlayCount: one.fights,
  winCount: one.wins,
  winsCount: one.streak,
  maxDwId: one.mostTier,
  maxDwVal: one.mostPoints,
  maxDamage: one.mostDamage,
  maxWins: one.mostWins,
  dstLev: toughest?.level,
  dstHeadId: toughest?.headId,
  dstDwVal: toughest?.points,
  dstScoreVal: toughest?.power,
  dstName: toughest?.name,
  dstHeadFrame: toughest?.headframeid,
  seasonIndex: one.season + 1,
  nRank: one.place,
  DwId: one.tier,
  dwVal: one.points,
});

/** What somebody has done in a season, counted from 1, or in all with 0. */
export function tellRecord(player: Player, id: number, season: number): void {
  // An unknown id gives an empty list; the answer still goes out, without info.
  const other = player.world.player(id);
  const all = other ? seasonsOf(other) : [];
  const found = season ? all.find(one => one.season + 1 === season) : addUp(all);
  player.send("31.77", { ullOnlyId: id, seasonIndex: season, info: found && show(found) });
}

/** The first of a season that is over. */
export function tellLeaders(player: Player, season: number): void {
  const infos = seasons.seenOf(player.world).leaders[season - 1] ?? [];
  player.send("31.80", { nSeasonIndex: season, ullOnlyId: player.id, infos });
}

/** Shows a player's record to those who would hear him in a channel. */
export function shareRecord(player: Player, channel: number): void {
  // Checked before the gag, so somebody without a record hears EC_JOIN even while gagged.
  if (!seasonsOf(player).length) refuse(codes.EC_JOIN);
  const { headId, headframeid } = looksOf(player);
  const gag = findGag(player, channel);
  if (gag)
    throw new Refusal((speaker, request) => {
      // Two answers: the gag itself under "2.9", then EC_NONE for the request that was refused.
      speaker.sendResult("2.9", gag);
      speaker.sendResult(request, codes.EC_NONE);
    });
  share(player, channel, "2.75", {
    tarUllonlyId: player.id,
    shareType: channel,
    headId,
    lev: player.level,
    headframeid,
    szName: player.role.name,
  });
}
