import { levelLimit } from "#client/gamePlay/rules/heroGrowth";
import { type Hero, HeroBook, type Player, type Row, record, seconds } from "#server/feature";

/** So many heroes carry the crystal. */
const pillars = 6;
/** Slots that are open from the beginning. */
const firstSlots = 2;

type Grade = Pick<Hero, "lev" | "insqua">;

/** What a hero has by himself, while he sits in a slot. */
interface Guest extends Grade {
  hero: number;
}

export const kept = record("crystal", () => ({
  /** The level that it has by itself since it has broken through; 0 before. */
  level: 0,
  slots: firstSlots,
  guests: {} as Record<number, Guest>,
  /** When slots that were left take somebody again, in seconds. */
  pauses: {} as Record<number, number>,
  /** The level of the bonus for all heroes. */
  bonus: 0,
  /** The most stars that six heroes have ever had together. */
  stars: 0,
  /** What the client knows of the crystal and of those who carry it. */
  told: "",
}));

const starOf = (player: Player, hero: Hero): number => player.heroes.formOf(hero).star;

/** The slot in which a hero sits; nothing for one who has his own level. */
export const slotOf = (player: Player, { cardonlyid }: Hero): string | undefined =>
  Object.entries(kept.seenOf(player).guests).find(([, { hero }]) => hero === cardonlyid)?.[0];

/** The highest heroes who sit in no slot: the lowest of them gives the crystal its level. */
export function pillarsOf(player: Player): Hero[] {
  const guests = new Set(Object.values(kept.seenOf(player).guests).map(({ hero }) => hero));
  return player.heroes.all
    .filter(({ cardonlyid }) => !guests.has(cardonlyid))
    .map(hero => ({ hero, star: starOf(player, hero) }))
    .sort((a, b) => b.hero.lev - a.hero.lev || b.star - a.star)
    .slice(0, pillars)
    .map(({ hero }) => hero);
}

/** The level of the crystal. Star-ups and places on the platform of the deified ask for it, too. */
export function levelOf(player: Player): number {
  const heroes = pillarsOf(player);
  return kept.seenOf(player).level || (heroes.length ? Math.min(...heroes.map(({ lev }) => lev)) : 0);
}

/** The highest level that heroes with so many stars can have. */
const limitFor = (player: Player, star: number, hero?: Hero): number => {
  const book = HeroBook.of(player.world.tables);
  return levelLimit(book.levels, { rank: Number.POSITIVE_INFINITY, star }, hero ? book.doneTasks(hero) : []);
};

/** The highest level that is of use to the player's best hero. */
export function mostLevel(player: Player): number {
  const last = Math.max(0, ...player.world.tables.get("mydb_dengjitupo_tbl").rows.map(row => row.number("等级")));
  return Math.max(kept.seenOf(player).level, Math.min(last, limitFor(player, player.heroes.bestStar)));
}

/** What the crystal makes of a hero in a slot. It takes nothing away, and his star has to bear it. */
export function lentTo(player: Player, hero: Hero, own: Grade): Grade {
  const lev = Math.max(own.lev, Math.min(levelOf(player), limitFor(player, starOf(player, hero), hero)));
  const rank = HeroBook.of(player.world.tables).level(lev)?.insqua ?? 0;
  return { lev, insqua: Math.max(own.insqua, rank) };
}

/** Changes a hero's level and rank, and shows him. */
export function setGrade(player: Player, hero: Hero, grade: Grade): void {
  const isWeaker = grade.lev < hero.lev;
  Object.assign(hero, grade);
  if (isWeaker) player.heroes.weaken(hero);
  player.heroes.tell(hero);
}

// ---- the bonus

export const bonusRow = (player: Player, level = kept.seenOf(player).bonus): Row | undefined =>
  player.world.tables.get("mydb_yingxiongtisheng_tbl").find(level);

/** By how much the stars of the crystal's heroes raise the bonus, in ten-thousandths. */
export const bonusRate = (player: Player): number =>
  player.world.tables.get("mydb_xingshujiacheng_tbl").find(kept.seenOf(player).stars)?.number("加成比例") ?? 0;

// ---- what follows from a change of the heroes

/** Sees to it that everybody has the level that the crystal lends now, and that the client knows who carries it. */
export function follow(player: Player): void {
  const crystal = kept.of(player);
  for (const guest of Object.values(crystal.guests)) {
    const hero = player.heroes.find(guest.hero);
    const grade = hero && lentTo(player, hero, guest);
    if (grade && grade.lev !== hero.lev) setGrade(player, hero, grade);
  }
  const stars = player.heroes.all.map(hero => starOf(player, hero)).sort((a, b) => b - a);
  const sum = stars.slice(0, pillars).reduce((total, star) => total + star, 0);
  if (sum > crystal.stars) {
    crystal.stars = sum;
    if (crystal.bonus) player.heroes.changeAll();
  }
  if (crystal.told !== summary(player)) tell(player);
}

const summary = (player: Player): string =>
  [
    levelOf(player),
    kept.seenOf(player).stars,
    ...pillarsOf(player).map(({ cardid, lev }) => `${cardid}:${lev}`),
  ].join();

export function tell(player: Player): void {
  const crystal = kept.of(player);
  crystal.told = summary(player);
  const slots = Array.from({ length: crystal.slots }, (_, index) => index + 1);
  player.send("3.110", {
    lev: levelOf(player),
    breach: crystal.level > 0,
    heros: pillarsOf(player),
    slotVal: crystal.slots,
    attrLev: crystal.bonus,
    starVal: crystal.stars,
    slotInfo: slots.map(index => {
      const { hero = 0, lev: nOldLev } = crystal.guests[index] ?? {};
      const cdVal = Math.max(0, (crystal.pauses[index] ?? 0) - seconds());
      return { index, cardInfo: player.heroes.find(hero), cdVal, nOldLev };
    }),
    maxLev: mostLevel(player),
  });
}
