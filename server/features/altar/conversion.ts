import { functions } from "#client/gamePlay/rules/functions";
import { pbExchangeHeroRet as codes } from "#messages/codes";
import { feature, type Hero, HeroBook, type Obstacle, type Player, pick, record, refuseBy } from "#server/feature";
import { isOpen } from "../functions";
import { withRoom } from "../heroes/returns";

/** Whoever can't reach this star is no prize. */
const NEXT_STAR = 6;

/** Who waits to be kept, and who he was; the source is 0 while nobody waits. */
const offered = record("conversion", () => ({ source: 0, template: 0 }));

const refuse = (thecode: number) => refuseBy("3.103", { thecode });

const hindrances: Readonly<Record<Obstacle, number>> = {
  lineUp: codes.EC_SRCCARDUSING,
  locked: codes.EC_HEROLOCK,
  conversion: codes.EC_ETC,
  crystal: codes.EC_CRYSTALSLOT,
  deputy: codes.EC_SIS,
  hasDeputies: codes.EC_SIS,
  platform: codes.EC_FST,
};

/** Refuses heroes who have something else to do. */
function checkFree({ heroes }: Player, hero: Hero, mind: (obstacle: Obstacle) => boolean = () => true): void {
  const obstacle = heroes.obstaclesOf(hero).find(mind);
  if (obstacle) refuse(hindrances[obstacle]);
}

/** The hero as he would be: what was put into the old one is his. */
const shapeOf = ({ lev, insqua, task, juexue }: Hero, template: number): netData.Body<netData.stSingleCardInfo> => ({
  cardid: template,
  lev,
  insqua,
  task,
  juexue,
});

function tellOffer(player: Player, isfromcancel = false): void {
  const { source, template } = offered.of(player);
  const hero = player.heroes.find(source);
  player.send("3.104", hero ? { newcard: shapeOf(hero, template), srccardonlyid: source } : { isfromcancel });
}

function forget(player: Player): void {
  Object.assign(offered.of(player), { source: 0, template: 0 });
}

/** Somebody else of the same camp and star. */
function findShape({ heroes, world }: Player, hero: Hero): number {
  const from = heroes.formOf(hero);
  const book = HeroBook.of(world.tables);
  const others = book.forms.filter(
    ({ camp, star, sign, putOut }) =>
      camp === from.camp && star === from.star && sign !== from.sign && putOut && book.formOf(sign, NEXT_STAR),
  );
  return others.length ? pick(others).id : refuse(codes.EC_ERRTRANS);
}

/** The altar turns a hero into another one, whom the player keeps or gives up. */
export const conversion = feature({
  enter: player => tellOffer(player),

  heroes: {
    obstacle: (player, hero) => (offered.seenOf(player).source === hero.cardonlyid ? "conversion" : undefined),
  },

  "3.102"(player, { cardonlyid, issave, iscancel }) {
    if (iscancel) {
      forget(player);
      return tellOffer(player, true);
    }
    if (issave) return keep(player);
    if (!isOpen(player, functions.WISHING)) refuse(codes.EC_NOSTART);
    if (offered.of(player).source) refuse(codes.EC_ETC);
    const { heroes, world } = player;
    const hero = heroes.find(cardonlyid) ?? refuse(codes.EC_NOCARD);
    const { camp, star } = heroes.formOf(hero);
    const row =
      world.tables
        .get("mydb_yingxiongzhuanhuan_tbl")
        .rows.find(one => one.number("阵营") === camp && one.number("星级") === star) ?? refuse(codes.EC_NODATA);
    checkFree(player, hero);
    if (!heroes.fits(1)) refuse(codes.EC_CARDFULL);
    const template = findShape(player, hero);
    for (const { type, value } of row.pairs("消耗道具")) if (!player.bag.take(type, value)) refuse(codes.EC_NOITEM);
    Object.assign(offered.of(player), { source: cardonlyid, template });
    player.send("3.103", { thecode: codes.EC_SUCC, newcard: shapeOf(hero, template) });
  },
});

/** The old one goes. What he wore comes back, all else the new one has. */
function keep(player: Player): void {
  const { heroes } = player;
  const { source, template } = offered.of(player);
  const hero = heroes.find(source) ?? refuse(codes.EC_NOVALIDTARGET);
  checkFree(player, hero, obstacle => obstacle !== "conversion");
  withRoom(
    player,
    () => refuse(codes.EC_NOBAGSPACE),
    () => heroes.undress(hero),
  );
  forget(player);
  heroes.replace(hero, template);
  player.send("3.103", { thecode: codes.EC_SUCC, cardonlyiddel: source });
}
