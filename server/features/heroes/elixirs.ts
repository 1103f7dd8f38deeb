/*
 * Feeds a hero one elixir at a time and turns what he has eaten into attributes. The record is
 * danyao, a list of kinds with their counts, which both hooks read and message 3.142 rewrites. The
 * kind is drawn among those still below the limit of his star.
 */
import { attributesOfElixirs, elixirGainRows } from "#client/gamePlay/rules/companions";
import { elixirLimit } from "#client/gamePlay/rules/companionTables";
import { constants } from "#client/gamePlay/rules/constants";
import { stQueryEatDanYaoRet } from "#messages/codes";
import { feature, pick, refuseBy } from "#server/feature";

/** Heroes eat elixirs. Chance decides what each does, and their stars how many they can have of a kind. */
export const elixirs = feature({
  heroes: {
    attributes: ({ world }, { danyao = [] }) =>
      attributesOfElixirs(
        danyao,
        elixirGainRows.map(row => world.tables.constant(row)),
      ),
    // The kinds don't matter here: each count is entered under the one item that was eaten for it.
    investment({ world }, { danyao = [] }, { elixirs }) {
      const type = world.tables.constant(constants.ELIXIR);
      elixirs.push(...danyao.map(({ itemcount: value = 0 }) => ({ type, value })));
    },
  },

  "3.142"(player, { cardonlyid }) {
    const { EC_SUCC, EC_NOITEM, EC_NOSTARLEV, EC_NOCARD, EC_CANT } = stQueryEatDanYaoRet;
    const refuse = (thecode: number) => refuseBy("3.143", { thecode });
    const { tables } = player.world;
    const hero = player.heroes.find(cardonlyid) ?? refuse(EC_NOCARD);
    const { star } = player.heroes.formOf(hero);
    const { attr: limits } = tables.get("mydb_yingxiongdanyao_tbl").find(star)?.as(elixirLimit) ?? refuse(EC_NOSTARLEV);
    const eaten = new Map((hero.danyao ?? []).map(({ itemid = 0, itemcount = 0 }) => [itemid, itemcount]));
    // With a limit of 3, a kind eaten twice stays open and one eaten three times is closed. A kind
    // never eaten counts as 0.
    const open = limits.filter(({ type, value }) => (eaten.get(type) ?? 0) < value);
    if (!open.length) refuse(EC_CANT);
    // The elixir is taken after the other checks, so a hero who is full costs the player nothing.
    if (!player.bag.take(tables.constant(constants.ELIXIR), 1)) refuse(EC_NOITEM);
    const { type: danyaotype } = pick(open);
    eaten.set(danyaotype, (eaten.get(danyaotype) ?? 0) + 1);
    hero.danyao = [...eaten].map(([itemid, itemcount]) => ({ itemid, itemcount }));
    player.heroes.tell(hero);
    player.send("3.143", { thecode: EC_SUCC, danyaotype });
  },
});
