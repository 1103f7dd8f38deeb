/*
 * Lets a player roll one set of heroes for each of four draw types and take a single set home.
 * Rolls are stored per player until the choice is made, so entering again shows the same sets.
 * Request 3.133 rolls and stores a set; 3.135 hands one over, discards the rest and closes the
 * offer for good. Both answer with the refreshed state first and their result code after it.
 */
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { stFreeCardsGotPrizeRet, stFreeCardsQueryGenRet } from "#messages/codes";
import { draw, feature, type Player, record, refuseBy } from "#server/feature";
import { progress } from "../adventure/progress";
import { isOpen } from "../functions";
import { oddsOf } from "./kinds";

/** The draws from which the sets come. */
const sets = [44, 45, 46, 47];
const HEROES = 10;
const GREAT = 5;

/** The items of the heroes in the sets that were turned over. */
const kept = record("freeChoice", () => ({ isTaken: false, sets: {} as Record<number, number[]> }));

function tellSets(player: Player): void {
  const { isTaken, sets } = kept.of(player);
  const cards = isTaken
    ? []
    : Object.entries(sets).map(([type, heroes]) => ({ typetype: Number(type), cards: heroes }));
  player.send("3.132", { got: isTaken, cards });
}

/** Ten heroes, and a great one among them for sure. */
function drawSet(player: Player, type: number): number[] {
  // Ten independent rolls by weight, so duplicates can occur. If all ten show 3 or 4 stars, the
  // one at index 9 is rolled again among rows of 5 or more.
  const odds = oddsOf(player, type);
  const drawn = Array.from({ length: HEROES }, () => draw(odds, ({ weight }) => weight));
  if (!drawn.some(({ star = 0 }) => star >= GREAT))
    drawn[HEROES - 1] = draw(
      odds.filter(({ star = 0 }) => star >= GREAT),
      ({ weight }) => weight,
    );
  return drawn.map(prize => prize.type);
}

/** Newcomers call four times ten heroes for nothing, and keep one of these sets. */
export const freeChoice = feature({
  enter: tellSets,

  "3.133"(player, { thetype }) {
    const { EC_SUCC, EC_NOTYPE, EC_GENED, EC_ETC } = stFreeCardsQueryGenRet;
    const refuse = (thecode: number) => refuseBy("3.134", { thetype, thecode });
    const own = kept.of(player);
    if (!sets.includes(thetype)) refuse(EC_NOTYPE);
    if (own.isTaken || !isOpen(player, functions.FREE_SUMMON)) refuse(EC_ETC);
    // A stored set blocks a second roll of its type; otherwise players could roll until they liked
    // the result.
    if (own.sets[thetype]) refuse(EC_GENED);
    own.sets[thetype] = drawSet(player, thetype);
    tellSets(player);
    player.send("3.134", { thetype, thecode: EC_SUCC, gotcards: own.sets[thetype] });
  },

  "3.135"(player, { thetype }) {
    const { EC_SUCC, EC_NOTYPE, EC_NOCARD, EC_BAGFULL, EC_ETC } = stFreeCardsGotPrizeRet;
    const refuse = (thecode: number) => refuseBy("3.136", { thetype, thecode });
    const own = kept.of(player);
    if (!sets.includes(thetype)) refuse(EC_NOTYPE);
    if (own.isTaken || progress.of(player).stage < player.world.tables.constant(constants.FREE_CHOICE_STAGE))
      refuse(EC_ETC);
    const heroes = own.sets[thetype] ?? refuse(EC_NOCARD);
    // Room for the whole set is checked before anything is given, because the stored sets are
    // cleared right afterwards.
    if (!player.heroes.fits(heroes.length)) refuse(EC_BAGFULL);
    player.gain(heroes.map(type => ({ type, value: 1 })));
    Object.assign(own, { isTaken: true, sets: {} });
    tellSets(player);
    player.send("3.136", { thetype, thecode: EC_SUCC, gotcards: heroes });
  },
});
