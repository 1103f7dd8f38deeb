import { readPairs } from "#client/game/resource/format/lists";
import { inSeconds } from "#client/game/resource/format/times";
import { ROSE_EVENT, roseRankings } from "#client/gamePlay/rules/roses";
import { Dice } from "#server/battle/dice";
import {
  clearRanking,
  findPlace,
  type Player,
  type Ranked,
  RankKind,
  rank,
  ranking,
  record,
  seconds,
  sendMail,
  setPlace,
  snapshot,
  type World,
} from "#server/feature";
import { prizeLetter } from "../activities/prizes";
import { type Stranger, strangerOf, strangersOf } from "../contests/strangers";
import { asEntry, showsRanking } from "../social/rankings";
import { isUnplayed } from "../social/unplayed";
import { type Season, seasonOf } from "./season";

/** What the most eager player of another server gives until the end, and what the best loved one gets. */
const most = 420;

/** Both rankings are kept under numbers of their own: other features use those of the client too. */
const kinds = [
  { type: roseRankings.given, kind: RankKind.ROSES },
  { type: roseRankings.received, kind: RankKind.GLAMOUR },
];

const rosesOf = (somebody: Ranked, kind: number): number => findPlace(somebody, kind)?.value ?? 0;

/** Somebody of this server or another has given or got so many more. */
export function raise(somebody: Player | Ranked, kind: number, roses: number): void {
  const value = rosesOf(somebody, kind) + roses;
  if ("role" in somebody) rank(somebody, kind, value);
  else setPlace(somebody, kind, value);
}

// ---- players of other servers

/** The hour until which they have given roses to each other. */
const strangers = record("roseStrangers", () => ({ hour: 0 }));

/** Strangers give and get a few roses each hour, each as many as suits him. */
function letStrangersGive(world: World, { version, begins, ends }: Season): void {
  const last = strangers.of(world);
  const hour = Math.floor(Math.min(seconds(), ends) / inSeconds.hour);
  const from = Math.max(last.hour, Math.floor(begins / inSeconds.hour));
  if (hour <= from) return;
  last.hour = hour;
  const share = (at: number): number => (at * inSeconds.hour - begins) / (ends - begins);
  for (const { id } of strangersOf(world))
    for (const { kind } of kinds) {
      const goal = most * new Dice(version * 31 + kind * 101 + id * 7).next() ** 2;
      const roses = Math.floor(goal * share(hour)) - Math.floor(goal * Math.max(0, share(from)));
      if (roses > 0) raise({ world, id }, kind, roses);
    }
}

const strangerEntry = (stranger: Stranger, dwValue: number): netData.Body<netData.stHumanRankInfo> => ({
  szName: stranger.name,
  guid: stranger.id,
  dwLevel: stranger.level,
  btSex: stranger.sex,
  btVip: stranger.vipLevel,
  dwValue,
  dwValue2: stranger.power,
  headId: stranger.look,
  headframeid: stranger.headFrame,
});

// ---- the lists

const places = snapshot((world, kind: number) => {
  const season = seasonOf(world);
  if (season) letStrangersGive(world, season);
  return ranking(world, kind).map(({ role, value }) => {
    const stranger = strangerOf(world, role);
    return stranger ? strangerEntry(stranger, value) : asEntry(world.player(role)!, value);
  });
});

for (const { type, kind } of kinds)
  showsRanking(type, asker => ({
    info: places(asker, kind),
    myflowervalue: rosesOf(asker, RankKind.ROSES),
    mymeilivalue: rosesOf(asker, RankKind.GLAMOUR),
  }));

/** Sends the prizes of both rankings, and empties these. Each row is for the places behind the row before it. */
export function award(world: World, season: Season): void {
  letStrangersGive(world, season);
  strangers.of(world).hour = 0;
  for (const { type, kind } of kinds) {
    const prizes = world.tables
      .get("mydb_kuafuhuodongjiangli_tbl")
      .rows.filter(row => row.number("跨服活动类型") === ROSE_EVENT && row.number("榜类型") === type);
    for (const [index, { role }] of ranking(world, kind).entries()) {
      const player = world.player(role);
      const prize = prizes.find(row => index < row.number("排行榜排名"));
      if (!player || isUnplayed(player) || !prize) continue;
      const event = `${season.name}·${type === roseRankings.given ? "鲜花榜" : "魅力榜"}`;
      sendMail(player, prizeLetter(event, index + 1, readPairs(prize.text("排行奖励"))));
    }
    clearRanking(world, kind);
  }
}
