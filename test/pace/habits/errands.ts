/*
 * Asks for what finished orders bring, then fills the open ones from the latest 9.14 answer,
 * highest 品质 first, so that these get first pick of the heroes at home. Who is away is worked out
 * anew for each order, because the one before may have sent heroes off.
 */
import type { Hero } from "#server/feature";
import type { Gamer } from "../Gamer";

/** Takes what his heroes have brought, and sends those who are at home on the best orders that they can do. */
export function errands(me: Gamer): void {
  me.ask("9.17", {}, 3);
  const { heroes, world } = me.player;
  const news = () => me.heard("9.14").at(-1);
  const open = (news()?.infos ?? []).filter(({ nState }) => !nState);
  const rows = open.map(order => ({ order, row: world.tables.get("mydb_waimaidingdan_tbl").find(order.nID!)! }));
  for (const { order, row } of rows.sort((a, b) => b.row.number("品质") - a.row.number("品质"))) {
    const away = new Set(news()?.ings?.map(({ itemid }) => itemid));
    const free = heroes.all.filter(({ cardonlyid }) => !away.has(cardonlyid));
    const star = row.number("英雄星级要求");
    const of = (camp: number): Hero[] => free.filter(hero => heroes.formOf(hero).camp === camp);
    const isStrong = (hero: Hero): boolean => heroes.formOf(hero).star >= star;
    const camps = row.text("伙伴类型要求").split("|").map(Number);
    // Each camp listed gives one hero, if possible one with enough stars. A camp without free
    // heroes gives none, so "1|3" may yield one hero for two camps, and the order is left alone.
    const team = camps.flatMap(camp => of(camp).find(isStrong) ?? of(camp).slice(0, 1));
    if (team.length === camps.length && team.some(isStrong))
      me.ask("9.16", { nID: order.nIndex, cardOnlyId: team.map(({ cardonlyid }) => cardonlyid) }, 6);
  }
}
