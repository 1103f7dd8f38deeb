import { readPairs } from "#client/game/resource/format/lists";
import { conversionPrice } from "#client/gamePlay/rules/exchanges";
import { pbExchangeHeroRet as codes } from "#messages/codes";
import {
  type Hero,
  HeroBook,
  type HeroPart,
  type Obstacle,
  type Player,
  pick,
  record,
  refuseBy,
} from "#server/feature";
import { withRoom } from "./returns";

interface Terms {
  /** The name of its record. */
  name: string;
  /** The ids of its answers: how a request went, and who waits to be kept. */
  result: "3.103" | "28.82";
  offer: "3.104" | "28.83";
  /** The prices by camp and star. */
  prices: string;
  /** Whom a hero of a camp can become, by their camps. */
  campsFor(camp: number): readonly number[];
  /** While it is closed, nobody comes and nobody is busy. Whoever waits is there again when it opens. */
  isOpen(player: Player): boolean;
}

/** The same for all that convert heroes. */
interface Request {
  cardonlyid: number;
  issave: boolean;
  iscancel: boolean;
}

/** Whoever can't reach this star is no prize. */
const NEXT_STAR = 6;

const hindrances: Readonly<Record<Obstacle, number>> = {
  lineUp: codes.EC_SRCCARDUSING,
  locked: codes.EC_HEROLOCK,
  conversion: codes.EC_ETC,
  crystal: codes.EC_CRYSTALSLOT,
  deputy: codes.EC_SIS,
  hasDeputies: codes.EC_SIS,
  platform: codes.EC_FST,
};

/** The hero as he would be: what was put into the old one is his. */
const shapeOf = ({ lev, insqua, task, juexue }: Hero, template: number): netData.Body<netData.stSingleCardInfo> => ({
  cardid: template,
  lev,
  insqua,
  task,
  juexue,
});

/** A place where a hero turns into another one, whom the player keeps or gives up. */
export class Conversion {
  /** Who waits to be kept, and who he was; the source is 0 while nobody waits. */
  private readonly _offered;

  constructor(private readonly _terms: Terms) {
    this._offered = record(_terms.name, () => ({ source: 0, template: 0 }));
  }

  /** The conversion's part in heroes. */
  readonly part: HeroPart = {
    obstacle: (player, hero) =>
      this._offered.seenOf(player).source === hero.cardonlyid && this._terms.isOpen(player) ? "conversion" : undefined,
  };

  /** Tells who waits to be kept, if anybody does. */
  readonly tell = (player: Player, isfromcancel = false): void => {
    const source = this._terms.isOpen(player) ? this.findSource(player) : undefined;
    const { template } = this._offered.of(player);
    player.send(
      this._terms.offer,
      source ? { newcard: shapeOf(source, template), srccardonlyid: source.cardonlyid } : { isfromcancel },
    );
  };

  readonly answer = (player: Player, { cardonlyid, issave, iscancel }: Request): void => {
    if (!this._terms.isOpen(player)) this.refuse(codes.EC_NOSTART);
    if (iscancel) {
      this.forget(player);
      return this.tell(player, true);
    }
    if (issave) this.keep(player);
    else this.convert(player, cardonlyid);
  };

  private refuse(thecode: number): never {
    return refuseBy(this._terms.result, { thecode });
  }

  private forget(player: Player): void {
    Object.assign(this._offered.of(player), { source: 0, template: 0 });
  }

  /** The hero for whom another one waits. Who has gone or risen while it was closed becomes nobody else. */
  private findSource(player: Player): Hero | undefined {
    const { source, template } = this._offered.of(player);
    const hero = player.heroes.find(source);
    const star = HeroBook.of(player.world.tables).form(template)?.star;
    if (hero && player.heroes.formOf(hero).star === star) return hero;
    this.forget(player);
    return undefined;
  }

  /** Refuses heroes who have something else to do. */
  private checkFree({ heroes }: Player, hero: Hero, mind: (obstacle: Obstacle) => boolean = () => true): void {
    const obstacle = heroes.obstaclesOf(hero).find(mind);
    if (obstacle) this.refuse(hindrances[obstacle]);
  }

  private convert(player: Player, id: number): void {
    if (this.findSource(player)) this.refuse(codes.EC_ETC);
    const { heroes, world } = player;
    const hero = heroes.find(id) ?? this.refuse(codes.EC_NOCARD);
    const { camp, star } = heroes.formOf(hero);
    const { cost } =
      world.tables
        .get(this._terms.prices)
        .as(conversionPrice)
        .find(row => row.camp === camp && row.star === star) ?? this.refuse(codes.EC_NODATA);
    this.checkFree(player, hero);
    if (!heroes.fits(1)) this.refuse(codes.EC_CARDFULL);
    const template = this.findShape(player, hero);
    for (const { type, value } of readPairs(cost)) if (!player.bag.take(type, value)) this.refuse(codes.EC_NOITEM);
    Object.assign(this._offered.of(player), { source: id, template });
    player.send(this._terms.result, { thecode: codes.EC_SUCC, newcard: shapeOf(hero, template) });
  }

  /** Somebody else of the same star. */
  private findShape({ heroes, world }: Player, hero: Hero): number {
    const from = heroes.formOf(hero);
    const camps = this._terms.campsFor(from.camp);
    const book = HeroBook.of(world.tables);
    const others = book.forms.filter(
      ({ camp, star, sign, putOut }) =>
        camps.includes(camp) && star === from.star && sign !== from.sign && putOut && book.formOf(sign, NEXT_STAR),
    );
    return others.length ? pick(others).id : this.refuse(codes.EC_ERRTRANS);
  }

  /** The old one goes. What he wore comes back, all else the new one has. */
  private keep(player: Player): void {
    const { heroes } = player;
    const hero = this.findSource(player) ?? this.refuse(codes.EC_NOVALIDTARGET);
    const { template } = this._offered.of(player);
    this.checkFree(player, hero, obstacle => obstacle !== "conversion");
    withRoom(
      player,
      () => this.refuse(codes.EC_NOBAGSPACE),
      () => heroes.undress(hero),
    );
    this.forget(player);
    heroes.replace(hero, template);
    player.send(this._terms.result, { thecode: codes.EC_SUCC, cardonlyiddel: hero.cardonlyid });
  }
}
