import { constants } from "#client/gamePlay/rules/constants";
import { PLACES } from "#client/gamePlay/rules/lineUps";
import { type Player, pick, record, snapshot, type World } from "#server/feature";
import { type Entrant, entryOf, isRobot, robotOf } from "../contests/entrants";
import { showStranger, strangerOf } from "../contests/strangers";
import { Guild } from "../guild/Guild";
import { arrays } from "../heroes/formations";
import { summarize } from "../social/profiles";
import { LINE_UP } from "./fights";
import { HEROES, heroesOf, isFilled, placeOn, standings } from "./places";
import { votes } from "./season";

/** Where rivals stand, as parts of the player's own place: most above him, and one whom he surely beats. */
const aims = [0.6, 0.75, 0.87, 0.95, 1.1];
/** Each is one of those who stand nearest there: at least so many, and this part of the player's place. */
const fewest = 3;
const spread = 0.04;

/** So many places the rankings of all servers have. */
const listed = 100;

/** Whom the player may challenge: those who were offered last. */
const offers = record("ladderOffers", () => ({ offered: [] as Entrant[] }));

export function offeredTo(player: Player): readonly Entrant[] {
  if (!offers.seenOf(player).offered.length) offerRivals(player);
  return offers.seenOf(player).offered;
}

const isPlayer = (world: World, entrant: Entrant): boolean => !isRobot(entrant) && !strangerOf(world, entrant);

/** Finds other rivals. Players of this server come before all others who stand as near. */
export function offerRivals(player: Player): void {
  const { world, id } = player;
  const all = standings(world);
  const own = placeOn(world, id);
  const place = own < 0 ? all.length : own;
  const chosen: Entrant[] = [];
  for (const aim of aims.slice(0, world.tables.constant(constants.LADDER_RIVALS))) {
    const near = all
      .map((entrant, at) => ({ entrant, distance: Math.abs(at - place * aim) }))
      .filter(({ entrant }) => entrant !== id && !chosen.includes(entrant))
      .sort((one, other) => one.distance - other.distance)
      .slice(0, Math.max(fewest, Math.round(place * spread)))
      .map(({ entrant }) => entrant);
    if (near.length) chosen.push(near.find(entrant => isPlayer(world, entrant)) ?? pick(near));
  }
  offers.of(player).offered = chosen;
}

// ---- what players see of each other

type Place = netData.Body<netData.pbSimpleRankInfo>;

/** Of robots the client knows the rest. */
function showPlace(world: World, entrant: Entrant, rank: number): Place {
  if (isRobot(entrant)) return { botid: -entrant, rank, name: robotOf(world, entrant)!.name };
  const { name, sex, level, power, headId, headframeid, bodyId } = entryOf(world, entrant, LINE_UP)!;
  const player = strangerOf(world, entrant) ? undefined : world.player(entrant);
  return {
    onlyid: entrant,
    name,
    clanname: player && Guild.of(player)?.state.name,
    headid: headId,
    sex,
    lev: level,
    fightscore: power,
    bodyid: bodyId,
    rank,
    headframeid,
    viplevel: player ? player.vipLevel : strangerOf(world, entrant)?.vipLevel,
  };
}

/** All who stand on the ladder. */
export const showPlaces = snapshot((world: World) =>
  standings(world).map((entrant, place) => showPlace(world, entrant, place)),
);

/** The ranking as players find it among those of all servers. */
export function showRanking(player: Player): netData.Body<netData.stReturnCrossSvrTianTiRankData> {
  const { world } = player;
  if (!isFilled(world)) return {};
  const top3 = standings(world)
    .slice(0, HEROES)
    .map(entrant => {
      const { role: onlyId, bodyId, titleId } = entryOf(world, entrant, LINE_UP)!;
      return { onlyId, bodyId, titleId };
    });
  return { simpleranks: showPlaces(player).slice(0, listed), top3 };
}

/** Somebody whom a player can challenge, with his heroes by their positions. */
function showRival(world: World, entrant: Entrant): netData.Body<netData.pbSimpleRankInfoEx> {
  const basemsg = showPlace(world, entrant, placeOn(world, entrant));
  if (isRobot(entrant)) return { basemsg };
  const { array: zhenfatype, team } = entryOf(world, entrant, LINE_UP)!;
  const cards = Array.from({ length: PLACES }, (_, place) => {
    const hero = team.find(({ value }) => value === place);
    return { itemid: hero?.type, itemcount: hero?.lev };
  });
  const player = strangerOf(world, entrant) ? undefined : world.player(entrant);
  return { basemsg, cards, zhenfatype, zhenfalev: player && arrays.of(player).level };
}

export const showRivals = (player: Player): netData.Body<netData.pbSimpleRankInfoEx>[] =>
  offeredTo(player).map(entrant => showRival(player.world, entrant));

/** The first three, as far as they are players. */
export const showHeroes = (world: World): netData.Body<netData.pbHeroInfo>[] =>
  heroesOf(world).map(({ entrant, place }) => {
    const stranger = strangerOf(world, entrant);
    return {
      therank: place,
      display: stranger ? showStranger(world, stranger).simpleinfo : summarize(world.player(entrant)!),
      votes: votes.seenOf(world)[entrant] ?? 0,
    };
  });
