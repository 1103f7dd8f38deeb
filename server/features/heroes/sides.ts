import type { Pair } from "#client/game/resource/format/lists";
import { activeBonuses, campsInLineUp } from "#client/gamePlay/rules/campBonuses";
import { type SkillLevel, strongestSkills, sumAttributes } from "#client/gamePlay/rules/combatPower";
import { baseAttributes, taskAttributes } from "#client/gamePlay/rules/heroAttributes";
import { FIRST_REALM } from "#client/gamePlay/rules/heroGrowth";
import { evened } from "#server/battle/expected";
import type { Side, Unit } from "#server/battle/teams";
import { type Hero, HeroBook, type Player, type World } from "#server/feature";
import { relicUnit } from "../relics/relicBook";
import { isUnplayed } from "../social/unplayed";
import { ADVENTURE, arrays, attributesAt, lineUpOf, type Member, membersOf } from "./formations";
import { attributesOf, skillsOf } from "./strength";

/** What the camps of a line-up give to everybody in it. */
export function campBonusOf({ world: { tables } }: { world: World }, heroes: readonly { cardid: number }[]): Pair[] {
  const bonuses = tables.get("mydb_zhenyingshuxing_tbl").rows.map(row => ({
    camp: row.number("阵营ID"),
    reqNum: row.number("需要英雄数量"),
    attrs: row.pairs("增加属性"),
  }));
  const book = HeroBook.of(tables);
  const camps = campsInLineUp(heroes.map(({ cardid }) => book.form(cardid)!.camp));
  return activeBonuses(bonuses, camps).flatMap(({ attrs }) => attrs);
}

/** A line-up as it goes into a battle of a kind: what heroes have in battles only may count in some and not in others. */
export function sideOf(player: Player, kind: number, type = ADVENTURE): Side {
  const { array, relic } = lineUpOf(player, type);
  return sideWith(player, kind, membersOf(player, type), array, relic);
}

/** Heroes who go into a battle together, by a formation array and with a relic; 0 for none. Some may be lent by others. */
export function sideWith(
  player: Player,
  kind: number,
  members: readonly (Member & { lender?: Player })[],
  array: number,
  relic: number,
): Side {
  const bonus = campBonusOf(
    player,
    members.map(({ hero }) => hero),
  );
  const units = members.map(({ hero, pos, lender = player }) =>
    unitOf(lender, hero, kind, pos, sumAttributes(bonus, attributesAt(player, array, pos) ?? [])),
  );
  return {
    name: player.role.name,
    zhenfa: { type: array, lev: arrays.seenOf(player).level },
    units: isUnplayed(player) ? evened(units) : units,
    relic: relicUnit(player, relic),
  };
}

/** A hero whom a battle lends to whoever fights it. */
export interface LentHero {
  cardid: number;
  lev: number;
  insqua: number;
  pos: number;
}

/** Lent heroes who fight together: they have what their tables say, and nothing of what makes the player's own stronger. */
export function lentSide(player: Player, heroes: readonly LentHero[], array: number, relic: number): Side {
  const bonus = campBonusOf(player, heroes);
  const units = heroes.map(hero =>
    lentUnit(player, hero, sumAttributes(bonus, attributesAt(player, array, hero.pos) ?? [])),
  );
  return {
    name: player.role.name,
    zhenfa: { type: array, lev: arrays.seenOf(player).level },
    units,
    relic: relicUnit(player, relic),
  };
}

function lentUnit({ world: { tables } }: Player, { cardid, lev, insqua, pos }: LentHero, more: readonly Pair[]): Unit {
  const book = HeroBook.of(tables);
  const form = book.form(cardid)!;
  const born = baseAttributes({ lev, insqua }, form, book.family(form.sign), taskAttributes([]), book.constants);
  return {
    cardid,
    lev,
    pos,
    job: form.job,
    attrs: sumAttributes(born, more),
    skills: bornSkills(form.skills, insqua),
    model: Number(form.sceneModel),
  };
}

/** A hero as he fights; `more` is what his line-up gives him. */
function unitOf(player: Player, hero: Hero, kind: number, pos: number, more: readonly Pair[]): Unit {
  const { cardid, lev, task } = hero;
  const form = player.heroes.formOf(hero);
  const shares = player.world.features.heroParts("inBattle").map(part => part.inBattle(player, hero, kind));
  const gained = shares.flatMap(({ skills = [] }) => skills);
  return {
    cardid,
    lev,
    pos,
    job: form.job,
    attrs: sumAttributes(attributesOf(player, hero), more, ...shares.map(({ attributes = [] }) => attributes)),
    skills: [...bornSkills(form.skills, hero.insqua), ...strongestSkills([...skillsOf(player, hero), ...gained])],
    spell: form.star > FIRST_REALM || (form.star === FIRST_REALM && task) ? findSpell(player, cardid) : undefined,
    model: Number(form.sceneModel),
    skin: shares.find(({ skin }) => skin)?.skin,
    isLent: shares.some(({ isLent }) => isLent) || undefined,
    task,
  };
}

/** The skills of a form that a rank has opened. */
export const bornSkills = (skills: string, rank: number): SkillLevel[] =>
  skills
    .split("|")
    .map(skill => skill.split("_").map(Number))
    .flatMap(([id, level, from]) => (from <= rank ? [{ id, level }] : []));

/** The spell that comes with a hero's ascension. */
function findSpell(player: Player, template: number): SkillLevel | undefined {
  const layer = player.world.tables.get("mydb_feishengjineng_tbl").rows.find(row => row.number("卡牌id") === template);
  return layer && { id: layer.number("BUFID"), level: layer.number("BUFLEV") };
}
