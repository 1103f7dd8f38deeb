import { stQueryGetHeroTujianPrize } from "#messages/codes";
import { feature, HeroBook, type Player, record, refuseBy, WealthType } from "#server/feature";

const { emRet_EC_SUCC, emRet_EC_HERO, emRet_EC_GOT } = stQueryGetHeroTujianPrize;

/** Every form of a hero that the player has ever had, with 1 once its reward was claimed. */
const lit = record("heroLibrary", () => ({}) as Record<number, number>);

/** Whether a player has ever had a hero of a family with at least so many stars. */
export function hasHad(player: Player, family: number, star: number): boolean {
  const book = HeroBook.of(player.world.tables);
  const forms = Object.keys(lit.of(player)).map(template => book.form(Number(template)));
  return forms.some(form => form?.sign === family && form.star >= star);
}

/** Whoever has been there from the beginning is no discovery: nothing waits for the player in the library. */
export function introduce(player: Player, template: number): void {
  lit.of(player)[template] = 1;
}

/** The library of heroes: each is worth something the first time. */
export const library = feature({
  order: 5,
  enter(player) {
    const log = Object.entries(lit.of(player)).map(([id, itemcount]) => ({ itemid: Number(id), itemcount }));
    player.send("3.127", { log });
  },
  heroes: {
    changed(player, { cardid }) {
      lit.of(player)[cardid] ??= 0;
    },
  },
  "3.128"(player, { heroId }) {
    const known = lit.of(player);
    const refuse = (retcode: number) => refuseBy("3.128", { retcode, heroId });
    if (known[heroId] === undefined) refuse(emRet_EC_HERO);
    if (known[heroId]) refuse(emRet_EC_GOT);
    known[heroId] = 1;
    const ingots = player.world.tables.get("mydb_HeroMap_tbl").find(heroId)?.number("奖励元宝") ?? 0;
    player.wallet.add(WealthType.YB, ingots);
    player.send("3.128", { retcode: emRet_EC_SUCC, heroId });
  },
});
