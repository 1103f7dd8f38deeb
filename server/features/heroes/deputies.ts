/*
 * Keeps the list that ties a hero to the deputies who serve him, and turns those deputies into
 * attributes for him. The list lives on the owner as siscards, where itemid is the deputy's id and
 * itemcount the place, counted from 0; who serves whom is found by searching these lists. Message
 * 2.89 seats a deputy after a chain of refusals and 2.91 takes him out, and both then send the
 * whole list of pairs again. The hooks pass on what follows elsewhere: a changed deputy changes
 * his owner, and an undressed owner loses his list.
 */
import { fits } from "#client/gamePlay/rules/camps";
import { sumAttributes } from "#client/gamePlay/rules/combatPower";
import { commonStar, deputyAttributes, deputyPowerRows, deputyStarRow } from "#client/gamePlay/rules/companions";
import { deputyPower, deputyStar } from "#client/gamePlay/rules/companionTables";
import { pbQueryCancelSisRet, pbSetSisCardRet } from "#messages/codes";
import { feature, type Hero, HeroBook, type Obstacle, type Player, refuseBy } from "#server/feature";
import { curiosBy } from "../curios/curioBag";
import { powerOf } from "./strength";

/** The rows of the table of places that tell from which star on heroes have deputies. */
const DEPUTY_PLACE = 3;
/** What a place asks of a deputy: his camp, or his family. */
const Wanted = { CAMP: 1, FAMILY: 2 } as const;

/**
 * These codes stand in the map of hindrances below; the handler of 2.89 picks the rest out of the
 * same enum itself.
 */
const { EC_ALREADY, EC_INFORMATION, EC_CHANGING, EC_LOCKING, EC_HASSIS, EC_FST } = pbSetSisCardRet;

/** Obstacles that keep a hero from serving another one; whoever sits in the crystal can. */
const hindrances: Readonly<Partial<Record<Obstacle, number>>> = {
  lineUp: EC_INFORMATION,
  locked: EC_LOCKING,
  conversion: EC_CHANGING,
  deputy: EC_ALREADY,
  hasDeputies: EC_HASSIS,
  platform: EC_FST,
};

/** A hero's deputies with their places. */
const deputiesOf = (player: Player, { siscards = [] }: Hero): { deputy: Hero; place: number }[] =>
  siscards.flatMap(({ itemid, itemcount: place = 0 }) => {
    // An entry whose hero can no longer be found is left out, so a stale id adds neither
    // attributes nor a card to show.
    const deputy = player.heroes.find(itemid!);
    return deputy ? [{ deputy, place }] : [];
  });

/** Whom a hero serves. */
const findOwner = (player: Player, { cardonlyid }: Hero): Hero | undefined =>
  player.heroes.all.find(({ siscards = [] }) => siscards.some(({ itemid }) => itemid === cardonlyid));

/**
 * The pairs are put together differently from siscards: itemcount carries the owner's id here, not
 * a place.
 */
function tell(player: Player): void {
  const syscards = player.heroes.all.flatMap(({ cardonlyid: itemcount, siscards = [] }) =>
    siscards.map(({ itemid }) => ({ itemid, itemcount })),
  );
  player.send("2.88", { syscards });
}

/** Great heroes have deputies: others who stay at home and make them stronger, the more the greater they are themselves. */
export const deputies = feature({
  // the client reckons with them as soon as it knows the heroes
  order: 4,
  enter: tell,
  heroes: {
    // Each deputy gives two shares, one by his star and one by his combat power. The rows are
    // chosen by the owner's sign, while star and power are the deputy's. Without deputies the sum
    // is taken over nothing.
    attributes(player, hero) {
      const { tables } = player.world;
      const { sign } = player.heroes.formOf(hero);
      const brackets = tables.get("mydb_fujiangzhanli_tbl");
      const rows = deputyPowerRows(sign).flatMap(id => brackets.find(id)?.as(deputyPower) ?? []);
      const gains = deputiesOf(player, hero).flatMap(({ deputy, place }) => {
        const { star } = player.heroes.formOf(deputy);
        const row = tables.get("mydb_fujiangxingji_tbl").find(deputyStarRow(sign, star))?.as(deputyStar);
        const { byStar, byPower } = deputyAttributes({ power: powerOf(player, deputy), place }, row, rows);
        return [byStar, byPower];
      });
      return sumAttributes(...gains);
    },
    shows: (player, hero) => ({
      siscards: deputiesOf(player, hero).map(({ deputy, place: gridindex }) => {
        const { sign: cardmark, star: starlev } = player.heroes.formOf(deputy);
        return {
          siscardonlyid: deputy.cardonlyid,
          cardmark,
          gridindex,
          starlev,
          fightscore: powerOf(player, deputy),
        };
      }),
    }),
    // Being a deputy is looked at first, so one word at most is reported. Both words are keys of
    // the hindrances, which is how 2.89 turns such a hero away.
    obstacle: (player, hero) =>
      findOwner(player, hero) ? "deputy" : hero.siscards?.length ? "hasDeputies" : undefined,
    // what a deputy is worth decides what he gives
    changed(player, hero) {
      // The owner's attributes contain the power of his deputy, so they would be out of date if
      // the change stopped here.
      const owner = findOwner(player, hero);
      if (owner) player.heroes.change(owner);
    },
    undress(player, hero) {
      if (!hero.siscards) return;
      hero.siscards = undefined;
      // Sending waits for the end, by which time the list is already gone.
      player.atEnd(tell);
    },
  },

  "2.89"(player, { srconlyid, targetonlyid, gridindex }) {
    const { EC_SUCC, EC_NOSRC, EC_NOTARGET, EC_GRIDCONDITION, EC_STARLEV, EC_LOWSTAR, EC_MAINAL } = pbSetSisCardRet;
    const refuse = (thecode: number) => refuseBy("2.90", { thecode });
    const owner = player.heroes.find(srconlyid) ?? refuse(EC_NOSRC);
    const { star, sign } = player.heroes.formOf(owner);
    // A place that doesn't exist asks for infinitely many stars, so this comparison refuses it as
    // well.
    if (star < starOfPlace(player, gridindex)) refuse(pbSetSisCardRet.EC_NOGRID);
    const deputy = player.heroes.find(targetonlyid) ?? refuse(EC_NOTARGET);
    // Whoever serves somebody can't have deputies of his own; together with the hindrance
    // hasDeputies this keeps the ties one step deep.
    if (findOwner(player, owner)) refuse(EC_MAINAL);
    const { sign: family, camp, star: ownStar } = player.heroes.formOf(deputy);
    const wanted = HeroBook.of(player.world.tables).family(sign)?.fujiang[gridindex];
    // A place without an entry in the table, or with another type, matches neither case and is
    // refused.
    const isWanted =
      wanted?.type === Wanted.FAMILY
        ? wanted.value === family
        : wanted?.type === Wanted.CAMP && fits(camp, wanted.value, ownStar);
    if (!isWanted) refuse(EC_GRIDCONDITION);
    // The deputy's star has to lie strictly between commonStar and the owner's: an owner of 8
    // stars can take one of 7, but not another of 8. This also keeps a hero from serving himself.
    if (ownStar <= commonStar) refuse(EC_LOWSTAR);
    if (ownStar >= star) refuse(EC_STARLEV);
    for (const obstacle of player.heroes.obstaclesOf(deputy)) {
      // Obstacles without a code in the map, such as the crystal, are passed over.
      const code = hindrances[obstacle];
      if (code) refuse(code);
    }
    if (curiosBy(player, deputy).length) refuse(pbSetSisCardRet.EC_WEARCOLLECTION);
    // Whoever held the place before drops out here, so a place can be filled anew without emptying
    // it first.
    const others = (owner.siscards ?? []).filter(({ itemcount = 0 }) => itemcount !== gridindex);
    owner.siscards = [...others, { itemid: targetonlyid, itemcount: gridindex }];
    tell(player);
    player.heroes.tell(owner);
    player.send("2.90", { thecode: EC_SUCC });
  },

  "2.91"(player, { cardonlyid, gridindex }) {
    const { EC_SUCC, EC_NOCARD, EC_ERRGRID, EC_NOSIS } = pbQueryCancelSisRet;
    const refuse = (thecode: number) => refuseBy("2.92", { thecode });
    const owner = player.heroes.find(cardonlyid) ?? refuse(EC_NOCARD);
    if (starOfPlace(player, gridindex) === Number.POSITIVE_INFINITY) refuse(EC_ERRGRID);
    const { siscards = [] } = owner;
    // An unchanged length means that nobody sat in the place.
    const left = siscards.filter(({ itemcount = 0 }) => itemcount !== gridindex);
    if (left.length === siscards.length) refuse(EC_NOSIS);
    // The empty list becomes undefined, since undress takes any list, even an empty one, for
    // something to remove.
    owner.siscards = left.length ? left : undefined;
    tell(player);
    player.heroes.tell(owner);
    player.send("2.92", { thecode: EC_SUCC });
  },
});

/** From which star on a hero has a place for a deputy; never for one that doesn't exist. */
function starOfPlace(player: Player, place: number): number {
  // The place is an index into the filtered rows, so their order in the table decides which star
  // belongs to which place.
  const rows = player.world.tables.get("mydb_opengrids_tbl").rows.filter(row => row.number("类型") === DEPUTY_PLACE);
  return rows[place]?.number("需要星级") ?? Number.POSITIVE_INFINITY;
}
