import { readInts } from "#client/game/resource/format/lists";
import type { HeroForm } from "#client/gamePlay/rules/heroTables";
import { PLACES } from "#client/gamePlay/rules/lineUps";
import { drawSeveral, type Hero, HeroBook, type Item, type Player, type Row } from "#server/feature";
import type { Companion } from "../parties";
import { diceOf, type Run } from "./run";

// What waits on the stages where nobody fights.

/** The kind of the expedition's shops, and how much they sell. */
const shopType = 3;
const goodsCount = 6;

/** The goods of a shop in the order in which they lie there. */
export function goodsAt({ world }: Player, run: Run, level: number, index: number): Row[] {
  const rows = world.tables.get("mydb_shenmishangdian_tbl").rows.filter(row => row.number("类型") === shopType);
  return drawSeveral(rows, goodsCount, () => 1, diceOf(run, level, index).source);
}

/** As messages name who lends the heroes of taverns. No role has this number. */
const TAVERN = 1;
const guests = 3;
const fewestStars = 5;
const mostStars = 10;

/** The row of the kit that heroes of a job and star wear in taverns. */
export const kitOf = ({ world }: Player, { job, star }: HeroForm): Row | undefined =>
  world.tables
    .get("mydb_Arsenal_tbl")
    .rows.find(row => row.number("英雄职业") === job && row.number("英雄星级") === star);

/** The heroes who wait in a tavern: of as many stars as the player's best, and no weaker than those who go with him. */
export function guestsAt(player: Player, run: Run, level: number, index: number): Companion[] {
  const { world, heroes } = player;
  const book = HeroBook.of(world.tables);
  const star = Math.min(Math.max(heroes.bestStar, fewestStars), mostStars);
  const forms = world.tables
    .get("mydb_cardobj_tbl")
    .rows.map(row => book.form(row.number("英雄ID"))!)
    .filter(form => form.star === star && form.putOut);
  const levels = heroes.all.map(({ lev }) => lev).sort((one, other) => other - one);
  const lev = levels[Math.min(PLACES, levels.length) - 1] ?? 1;
  const firstId = run.floor * 10_000 + level * 100 + index * 10;
  return drawSeveral(forms, guests, () => 1, diceOf(run, level, index).source).map((form, place) => {
    const worn = readInts(kitOf(player, form)?.text("对应装备"), "|").map(wear);
    const hero: Hero = { cardonlyid: firstId + place, cardid: form.id, lev, insqua: star, task: 0, worn };
    return { hero, owner: TAVERN, life: 1 };
  });
}

const wear = (dwBaseID: number): Item => ({ i64ItemID: 0, dwBaseID, dwCount: 1 });
