import { heroCells } from "#client/gamePlay/rules/heroTables";
import { emHeroOtherFuncOptRet, pbHeroOtherFuncOpt, stBuyHeroBagRet } from "#messages/codes";
import { feature, type Hero, type Player, refuse, refuseBy, WealthType } from "#server/feature";
import { findGag, speak, TOO_FAST } from "../social/chat";
import { showAlone } from "../social/shownHero";

/** Item type of heroes: whoever gets such an item gets the hero. */
const HERO = 7;

const { HOFOT_LOCK, HOFOT_SHARECARD } = pbHeroOtherFuncOpt;
const { HOF_SUCC, HOF_NOHERO, HOF_LOCKED, HOF_UNLOCKED, HOF_TOOOFTEN, HOF_CHANNEL } = emHeroOtherFuncOptRet;

/** The template of the hero who comes with an item, 0 for other items. */
export const heroOf = ({ world }: Player, item: number): number =>
  world.tables.get("mydb_item_base_tbl_utf8").find(item)?.number("卡片id") ?? 0;

/** The heroes themselves, their room, and the locks that keep them from being used up. */
export const roster = feature({
  order: 6,
  enter(player) {
    const { all: cards, purchases: buyedtime } = player.heroes;
    player.send("3.45", { cards: [...cards], buyedtime, heroExp: player.wallet.get(WealthType.HERO_EXP) });
    tellExtras(player);
  },
  rooms: { heroes: ({ heroes }) => heroes.cells - heroes.all.length },
  keeps: {
    [HERO]: {
      add(player, item, count) {
        for (let i = 0; i < count; i++) player.heroes.add(heroOf(player, item));
      },
      fits: (player, heroes) => player.heroes.fits(heroes.reduce((sum, { value }) => sum + value, 0)),
    },
  },
  heroes: {
    obstacle: (_player, { locked }) => (locked ? "locked" : undefined),
  },

  "3.36"(player) {
    const refuse = (thecode: number) => refuseBy("3.37", { thecode });
    const { heroes, wallet, world } = player;
    const next =
      world.tables.get("mydb_yingxiongbeibao_tbl").find(heroes.purchases + 1) ?? refuse(stBuyHeroBagRet.EC_DATA);
    const { grid, cost } = next.as(heroCells);
    if (!wallet.spend(WealthType.YB, cost)) refuse(stBuyHeroBagRet.EC_NOYB);
    heroes.enlarge(grid);
    player.send("3.37", { thecode: 0, finalherobagsize: heroes.cells, finalbuytime: heroes.purchases });
  },

  "3.122"(player, { opttype, param1, param2 }) {
    const hero = player.heroes.find(param1) ?? refuse(HOF_NOHERO);
    if (opttype === HOFOT_SHARECARD) return show(player, hero, param2);
    const locked = opttype === HOFOT_LOCK;
    if (locked === Boolean(hero.locked)) refuse(locked ? HOF_LOCKED : HOF_UNLOCKED);
    hero.locked = locked || undefined;
    return { code: HOF_SUCC, parm1: opttype, parm2: param1 };
  },
});

/** Shows a hero to all who hear a channel. */
function show(player: Player, hero: Hero, channel: number) {
  const gag = findGag(player, channel);
  if (gag) refuse(gag === TOO_FAST ? HOF_TOOOFTEN : HOF_CHANNEL);
  speak(player, channel, { sharecardinfo: showAlone(player, hero) });
  return { code: HOF_SUCC, parm1: HOFOT_SHARECARD, parm2: hero.cardonlyid };
}

/** Tells which heroes are locked, and what their star tasks have taken that comes back. */
export function tellExtras(player: Player): void {
  const { all } = player.heroes;
  const idOf = ({ cardonlyid }: Hero): number => cardonlyid;
  player.send("3.123", {
    alllockedcards: all.filter(({ locked }) => locked).map(idOf),
    itemlogs: all.flatMap(hero => (hero.seals ? [{ cardonlyId: idOf(hero), logs: hero.seals }] : [])),
  });
}
