/*
 * Lets a hero learn a skill in a slot, raise it level by level and forget it again, each at a
 * client request that is answered under its own message id. The handlers find the hero and the
 * skill's row, check the price, pay, change the hero's juexue list, tell the client and send the
 * success code; a failed check ends in refuse with the matching code. What is learned goes through
 * the heroes part to strength.ts, and from there into combat power and battles.
 */
import { stComprehendJueXue, stResetJueXue, stUpgradeJueXue } from "#messages/codes";
import { feature, type Hero, HeroBook, type Player, refuseBy } from "#server/feature";

declare global {
  interface Deeds {
    /** A hero has learned a skill, or a higher level of it. */
    heroSkill: { skill: number; level: number };
  }
}

/** The rows of the table of cells that tell when a skill slot opens. */
const SKILL_SLOT = 2;

/** Heroes learn up to three skills besides those that they were born with. */
export const skills = feature({
  heroes: {
    skills: (_player, { juexue = [] }) => juexue.map(({ skillid: id, lev: level }) => ({ id, level })),
    investment(player, { juexue = [] }, { skills }) {
      const book = HeroBook.of(player.world.tables);
      skills.push(...juexue.flatMap(({ skillid, lev }) => book.skill(skillid, lev) ?? []));
    },
  },

  "3.97"(player, { cardonlyid, pos, skillid }) {
    const { EC_SUCC, EC_NONE, EC_EXIST_SKILL, EC_EXIST_CARD, EC_ITEM, EC_STAR, EC_GET } = stComprehendJueXue;
    const refuse = (thecode: number) => refuseBy("3.97", { cardonlyid, pos, skillid, thecode });
    const hero = player.heroes.find(cardonlyid) ?? refuse(EC_EXIST_CARD);
    const row = HeroBook.of(player.world.tables).skill(skillid, 1) ?? refuse(EC_EXIST_SKILL);
    if (player.heroes.formOf(hero).star < (starOfSlot(player, pos) ?? refuse(EC_NONE))) refuse(EC_STAR);
    const { juexue = [] } = hero;
    if (juexue.some(known => known.skillid === skillid)) refuse(EC_GET);
    if (findIn(hero, pos)) refuse(EC_NONE);
    if (!player.has(row.itemCost)) refuse(EC_ITEM);
    player.pay(row.itemCost, EC_ITEM);
    // The list is assigned anew rather than pushed to: a hero without skills has no juexue, and
    // the default empty array above isn't attached to him.
    hero.juexue = [...juexue, { skillid, lev: 1, pos }];
    player.heroes.tell(hero);
    player.did("heroSkill", 1, { skill: skillid, level: 1 });
    player.send("3.97", { cardonlyid, pos, skillid, thecode: EC_SUCC });
  },

  "3.99"(player, { cardonlyid, pos }) {
    const { EC_SUCC, EC_EXIST_CARD, EC_EXIST_JUEXUE, EC_LEVEL, EC_ITEM } = stUpgradeJueXue;
    const refuse = (thecode: number) => refuseBy("3.99", { cardonlyid, pos, thecode });
    const hero = player.heroes.find(cardonlyid) ?? refuse(EC_EXIST_CARD);
    const known = findIn(hero, pos) ?? refuse(EC_EXIST_JUEXUE);
    // The lookup is also the test for the highest level: a skill at level 3 needs a row for level
    // 4, and without one the answer is EC_LEVEL.
    const next = HeroBook.of(player.world.tables).skill(known.skillid, known.lev + 1) ?? refuse(EC_LEVEL);
    if (!player.has(next.itemCost)) refuse(EC_ITEM);
    player.pay(next.itemCost, EC_ITEM);
    known.lev = next.lev;
    player.heroes.tell(hero);
    player.did("heroSkill", 1, { skill: next.id, level: next.lev });
    player.send("3.99", { cardonlyid, pos, thecode: EC_SUCC });
  },

  "3.98"(player, { cardonlyid, pos }) {
    const { EC_SUCC, EC_EXIST_CARD, EC_EXIST_JUEXUE, EC_ITEM, EC_BAG } = stResetJueXue;
    const refuse = (thecode: number) => refuseBy("3.98", { cardonlyid, pos, thecode });
    const hero = player.heroes.find(cardonlyid) ?? refuse(EC_EXIST_CARD);
    const known = findIn(hero, pos) ?? refuse(EC_EXIST_JUEXUE);
    const row = HeroBook.of(player.world.tables).skill(known.skillid, known.lev) ?? refuse(EC_EXIST_JUEXUE);
    // A missing or zero amount makes the price an empty list, so such a skill is reset without
    // payment.
    const [type, value] = row.srcCost.map(Number);
    const price = value ? [{ type, value }] : [];
    if (!player.has(price)) refuse(EC_ITEM);
    player.pay(price, EC_ITEM);
    if (!player.fits(row.itemReturn)) refuse(EC_BAG);
    player.gain(row.itemReturn);
    hero.juexue = hero.juexue!.filter(skill => skill !== known);
    player.heroes.tell(hero);
    player.send("3.98", { cardonlyid, pos, thecode: EC_SUCC });
  },
});

/**
 * Gives the entry of the hero's own list, not a copy. The upgrade relies on this when it sets lev,
 * and the reset when it filters by identity.
 */
const findIn = ({ juexue = [] }: Hero, slot: number): netData.stJueXueInfo | undefined =>
  juexue.find(({ pos }) => pos === slot);

/** The stars that a slot takes; nothing for one that doesn't exist. */
function starOfSlot(player: Player, slot: number): number | undefined {
  // Slots count from 0 in table order among the rows of this type: slot 0 takes the first row's
  // stars. An index outside the list gives undefined, which the caller refuses with EC_NONE.
  const rows = player.world.tables.get("mydb_opengrids_tbl").rows.filter(row => row.number("类型") === SKILL_SLOT);
  return rows[slot]?.number("需要星级");
}
