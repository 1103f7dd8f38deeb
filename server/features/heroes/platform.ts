/*
 * Keeps which heroes stand on the places of the platform, and adds up the attributes they give in
 * battle. Request 2.130 empties or fills a place: it checks the place, then the hero, takes off
 * what he wears and stores him, and the full list goes back as 2.129. Standing there is an
 * obstacle that other features see, and a hero who leaves the player loses his place.
 */
import type { Pair } from "#client/game/resource/format/lists";
import { readPairs } from "#client/game/resource/format/lists";
import { camps } from "#client/gamePlay/rules/camps";
import { sumAttributes } from "#client/gamePlay/rules/combatPower";
import { platformPlace } from "#client/gamePlay/rules/companionTables";
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { emFengshentaiModifyQueryRet, pbFengshentaiModifyQuery } from "#messages/codes";
import { answeredAs, feature, type Hero, type Obstacle, type Player, record, refuse } from "#server/feature";
import { isOpen } from "../functions";
import { levelOf } from "./crystal/resonance";
import { refuseFull, withRoom } from "./returns";

const { EC_REMOVE_SUCC, EC_SET_SUCC, EC_FUNC, EC_CARD, EC_NULL, EC_LIMIT, EC_PACKAGE, EC_FATE, EC_AMULET } =
  emFengshentaiModifyQueryRet;
const { EC_CAMP, EC_FORMATION, EC_SIS, EC_CHANGE, EC_LOCK, EC_ING, EC_STAR } = emFengshentaiModifyQueryRet;

/**
 * Typed over all obstacles, so a new kind won't compile until it has a code here.
 */
const busy: Readonly<Record<Obstacle, number>> = {
  lineUp: EC_FORMATION,
  deputy: EC_SIS,
  conversion: EC_CHANGE,
  locked: EC_LOCK,
  platform: EC_ING,
  crystal: EC_CARD,
  hasDeputies: EC_CARD,
};
const stopFull = refuseFull({ bag: EC_PACKAGE, fates: EC_FATE, stones: EC_AMULET });

/** A hero on a place of a camp's platform; he may be of another camp himself. */
interface Place {
  /**
   * The camp and the index together name a place, so the same index can be taken once in each
   * camp.
   */
  camp: number;
  index: number;
  hero: number;
}

const kept = record("platform", () => ({ places: [] as Place[] }));

function tell(player: Player): void {
  const datas = kept.of(player).places.map(({ camp, index, hero: onlyid }) => ({ camp, index, onlyid }));
  player.send("2.129", { datas });
}

/**
 * Ids that no longer belong to a hero of the player are passed over.
 */
const heroesOn = (player: Player): Hero[] =>
  kept.seenOf(player).places.flatMap(({ hero }) => player.heroes.find(hero) ?? []);

/** What the deified give to all who fight. Of each family the greatest counts. */
function blessing(player: Player): Pair[] {
  // Keyed by family. With two of one family at 10 and 12 stars, the attributes of the second alone
  // count; at equal stars the one found first stays.
  const best = new Map<number, { star: number; conferAttr: string }>();
  for (const hero of heroesOn(player)) {
    const { sign, star, conferAttr } = player.heroes.formOf(hero);
    if (star > (best.get(sign)?.star ?? 0)) best.set(sign, { star, conferAttr });
  }
  return sumAttributes(...[...best.values()].map(({ conferAttr }) => readPairs(conferAttr)));
}

/** Great heroes stand on the platform of the deified. They fight no more, but bless those who do. */
export const platform = feature({
  // the client asks who stands there as soon as it knows the heroes
  order: 4,
  enter: tell,
  shows: player => ({ fstIds: heroesOn(player).map(({ cardid }) => cardid) }),
  heroes: {
    inBattle: player => ({ attributes: blessing(player) }),
    obstacle: (player, { cardonlyid }) =>
      kept.of(player).places.some(({ hero }) => hero === cardonlyid) ? "platform" : undefined,
    // Runs for any hero who leaves, so it stops early, without a message, if he had no place.
    left(player, { cardonlyid }) {
      const platform = kept.of(player);
      const others = platform.places.filter(({ hero }) => hero !== cardonlyid);
      if (others.length === platform.places.length) return;
      platform.places = others;
      player.atEnd(tell);
    },
  },

  "2.130": answeredAs("2.129", (player, { mType, index, camp, onlyid }) => {
    if (!isOpen(player, functions.CONFER_GOD)) refuse(EC_FUNC);
    const platform = kept.of(player);
    // All places but the one asked for. The same length as before means that it was empty, and
    // adding to this list when filling a place replaces whoever stood there.
    const others = platform.places.filter(place => place.camp !== camp || place.index !== index);
    if (mType === pbFengshentaiModifyQuery.ET_REMOVE) {
      if (others.length === platform.places.length) refuse(EC_NULL);
      platform.places = others;
      tell(player);
      return EC_REMOVE_SUCC;
    }
    // The checks come before undressing, so a refused hero keeps what he wears.
    const hero = player.heroes.find(onlyid) ?? refuse(EC_CARD);
    checkPlace(player, index, camp);
    checkHero(player, hero, camp);
    // nobody could reach what he wears as long as he stands there
    withRoom(player, stopFull, () => player.heroes.undress(hero));
    // He has lost his equipment, so the client needs him anew before it hears of his place.
    player.heroes.tell(hero);
    platform.places = [...others, { camp, index, hero: onlyid }];
    tell(player);
    return EC_SET_SUCC;
  }),
});

function checkPlace(player: Player, index: number, camp: number): void {
  const row = player.world.tables.get("mydb_fengshentai_tbl").find(index)?.as(platformPlace);
  // Chaos has no places of its own: camps run from 0 to just below it.
  if (camp < 0 || camp >= camps.CHAOS) refuse(EC_CAMP);
  // The index must have a row that isn't locked, and the player's level must reach what that row
  // asks for.
  if (!row || row.locked || levelOf(player) < row.crysLev) refuse(EC_LIMIT);
}

/** Heroes of chaos stand wherever they like. */
function checkHero(player: Player, hero: Hero, platformCamp: number): void {
  const { tables } = player.world;
  const { star, camp } = player.heroes.formOf(hero);
  if (camp !== platformCamp && camp !== camps.CHAOS) refuse(EC_CAMP);
  // Both limits are included.
  if (star < tables.constant(constants.DEIFICATION_STAR) || star > tables.constant(constants.DEIFICATION_MOST_STAR))
    refuse(EC_STAR);
  // Only the first obstacle is told. A hero already on the platform has one too, so he must be
  // removed before he can take another place.
  const [obstacle] = player.heroes.obstaclesOf(hero);
  if (obstacle) refuse(busy[obstacle]);
}
