import { readPairs } from "#client/game/resource/format/lists";
import { readCampCosts } from "#client/gamePlay/rules/camps";
import { levelLimit, starTasksOf } from "#client/gamePlay/rules/heroGrowth";
import { PLACES } from "#client/gamePlay/rules/lineUps";
import { pbZhenFaQuery } from "#messages/codes";
import type { Hero } from "#server/feature";
import { ADVENTURE, arrays as formationArrays } from "#server/features/heroes/formations";
import type { Gamer } from "../Gamer";
import { relicOf } from "./relics";

const formOf = ({ player }: Gamer, hero: Hero) => player.heroes.formOf(hero);

/** How much of a hero he expects: stars first, then what was put into him. */
const worthOf = (me: Gamer, hero: Hero): number => formOf(me, hero).star * 1000 + hero.lev * 5;

const byWorth = (me: Gamer, heroes: readonly Hero[]): Hero[] =>
  heroes.toSorted((one, other) => worthOf(me, other) - worthOf(me, one));

/** A team has no use for more tanks, warriors, mages and supporters than these. */
const mostOfJob = [1, PLACES, PLACES, 1];

/** The heroes in their order, but those of whose job there are enough stand last. */
function balance(me: Gamer, heroes: readonly Hero[]): Hero[] {
  const isSpare = (hero: Hero, index: number): boolean => {
    const { job } = formOf(me, hero);
    return heroes.slice(0, index).filter(other => formOf(me, other).job === job).length >= mostOfJob[job];
  };
  return [...heroes.filter((hero, index) => !isSpare(hero, index)), ...heroes.filter(isSpare)];
}

/** The best of each family go, tanks in front. Who has to stay begins anew, so that his successor gets what he had. */
export function lineUp(me: Gamer): void {
  const { player, team } = me;
  const best = new Map<number, Hero>();
  for (const hero of byWorth(me, [...team, ...player.heroes.all])) {
    const { sign } = formOf(me, hero);
    if (!best.has(sign)) best.set(sign, hero);
  }
  const chosen = balance(me, [...best.values()])
    .slice(0, PLACES)
    .sort((one, other) => formOf(me, one).job - formOf(me, other).job);
  const godweaponindex = relicOf(me);
  const zhenfatype = formationArrays.of(player).active.at(-1) ?? 0;
  const isHelped = godweaponindex + zhenfatype > 0 && me.isFirstToday("lineUp");
  if (!isHelped && chosen.length === team.length && chosen.every(hero => team.includes(hero))) return;
  me.ask(
    "7.2",
    {
      ftype: ADVENTURE,
      cardids: chosen.map(({ cardonlyid }, postype) => ({ cardonlyid, belongtype: ADVENTURE, postype })),
      godweaponindex,
      ishide: false,
      zhenfatype,
      selectedbeautys: [],
    },
    15,
  );
  for (const { lev, cardonlyid } of team.filter(hero => !chosen.includes(hero)))
    if (lev > 5) me.ask("3.129", { cardonlyid }, 10);
}

/** Raises the lowest of the team, as long as there is something to raise them with. */
export function heroes(me: Gamer): void {
  const raise = (hero: Hero): boolean => {
    const { star } = formOf(me, hero);
    const limit = levelLimit(me.book.levels, { rank: hero.insqua, star }, me.book.doneTasks(hero));
    return me.ask("3.32", { heroOnlyId: hero.cardonlyid, bQua: hero.lev >= limit }, 1.2);
  };
  while (me.team.toSorted((one, other) => one.lev - other.lev).some(raise));
}

/** Others are raised so far only: then they are worth a place in the team, and before it they can be given for somebody else. */
const spareStars = 7;

/** Gives heroes a star for others whom he doesn't need. */
export function stars(me: Gamer): void {
  const { player, book, team } = me;
  const others = player.heroes.all.filter(hero => !team.includes(hero) && formOf(me, hero).star < spareStars);
  for (const hero of [...byWorth(me, team), ...byWorth(me, others)]) {
    const row = book.starUp(hero.cardid);
    if (!player.heroes.find(hero.cardonlyid) || !row?.newID || starTasksOf(row).length) continue;
    const spare = player.heroes.all.filter(
      one => one.cardonlyid !== hero.cardonlyid && !player.heroes.obstaclesOf(one).length,
    );
    const cards = player.bag.all.flatMap(({ dwBaseID, dwCount }) => {
      const stands = book.starCard(dwBaseID);
      return stands ? Array.from({ length: dwCount }, () => stands) : [];
    });
    const take = (count: number, isRight: (hero: Hero) => boolean): number[] => {
      const found = spare.filter(isRight).slice(0, count);
      for (const one of found) spare.splice(spare.indexOf(one), 1);
      return found.map(({ cardonlyid }) => cardonlyid);
    };
    const Parm1OnlyId = readPairs(row.cost1).flatMap(({ type, value }) => take(value, one => one.cardid === type));
    const others = readCampCosts(row.cost2).map(({ camp, star, count }) => {
      const found = take(count, one => formOf(me, one).star === star && (camp === -1 || formOf(me, one).camp === camp));
      const fitting = cards.filter(card => card.star === star && [camp, -1].includes(card.camp));
      const given = fitting.slice(0, count - found.length);
      for (const card of given) cards.splice(cards.indexOf(card), 1);
      return { found, cards: given.map(({ id }) => id) };
    });
    const Parm2OnlyId = others.flatMap(({ found }) => found);
    const Parm2Item = others.flatMap(({ cards }) => cards);
    if (me.ask("3.56", { HeroOnlyId: hero.cardonlyid, Parm1OnlyId, Parm2OnlyId, Parm2Item }, 20))
      me.diary.note(`${formOf(me, hero).name} rises to ${formOf(me, hero).star} stars`);
  }
}

/** So many free places he wants to have before he draws again. */
const spareRoom = 20;
/** Heroes with fewer stars are of no use to anybody. */
const useful = 3;

/** Makes room for new heroes: the least of the old ones go, and there are more places for ingots. */
export function room(me: Gamer): void {
  const { heroes } = me.player;
  if (heroes.cells - heroes.all.length >= spareRoom) return;
  const isSpare = (hero: Hero): boolean =>
    formOf(me, hero).star < useful && Boolean(formOf(me, hero).canBack) && !heroes.obstaclesOf(hero).length;
  const cardonlyid = heroes.all.filter(isSpare).map(({ cardonlyid }) => cardonlyid);
  if (cardonlyid.length) me.ask("3.79", { cardonlyid }, 12);
  else me.ask("3.36", {}, 4);
}

/** The crystal, which gives its level to others, and makes all stronger. */
export function crystal(me: Gamer): void {
  for (const id of ["3.111", "3.112", "3.117"] as const) while (me.ask(id, {}, 2));
}

/** What makes one hero stronger for good. */
export function elixirs(me: Gamer): void {
  for (const { cardonlyid } of me.team) while (me.ask("3.142", { cardonlyid }, 2));
}

/** Arts that everybody can learn; one hero learns each once. */
const easyArts = [109101, 109102, 109103];
/** How far these grow. */
const lastStep = 10;
/** A great art does more than the first of them, takes its place one day, and asks for insight that is hard to find. */
const greatArt = 109113;
const insight = 702106;
/** With less of it the great art would be the weaker one. */
const enoughInsight = 6;

/** Heroes learn arts, as many as their stars allow. */
export function arts(me: Gamer): void {
  for (const { cardonlyid, juexue } of me.team) {
    const isFull = juexue?.some(({ pos, skillid, lev }) => !pos && skillid === easyArts[0] && lev === lastStep);
    if (isFull && me.player.bag.count(insight) >= enoughInsight && me.ask("3.98", { cardonlyid, pos: 0 }, 8))
      me.ask("3.97", { cardonlyid, pos: 0, skillid: greatArt }, 8);
    for (const [pos, skillid] of easyArts.entries()) {
      me.ask("3.97", { cardonlyid, pos, skillid }, 8);
      while (me.ask("3.99", { cardonlyid, pos }, 5));
    }
  }
}

/** So many steps the arrays are raised at once. */
const stepsEach = 8;

/** Formation arrays are activated for heroes whom he doesn't need, and raised together. */
export function arrays(me: Gamer): void {
  const { player, world, team } = me;
  for (const row of world.tables.get("mydb_zhenfaact_tbl").rows) {
    const type = row.number("阵法类型");
    if (formationArrays.of(player).active.includes(type)) continue;
    const [{ star, count }] = readCampCosts(row.text("激活消耗卡牌"));
    const spare = player.heroes.all.filter(
      hero => formOf(me, hero).star === star && !team.includes(hero) && !player.heroes.obstaclesOf(hero).length,
    );
    const Parm2OnlyId = spare.slice(0, count).map(({ cardonlyid }) => cardonlyid);
    if (!me.ask("2.81", { querytype: pbZhenFaQuery.QT_ACT, parm1: type, Parm2OnlyId }, 10)) break;
  }
  // heroes need the gold too
  const raise = (): boolean => me.ask("2.81", { querytype: pbZhenFaQuery.QT_UP, parm1: 0 }, 2);
  if (me.isFirstNow("arrays")) for (let step = 0; step < stepsEach && raise(); step++);
}
