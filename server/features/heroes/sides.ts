import type { Pair } from "#client/game/resource/format/lists";
import { activeBonuses, campsInLineUp } from "#client/gamePlay/rules/campBonuses";
import { type SkillLevel, strongestSkills, sumAttributes } from "#client/gamePlay/rules/combatPower";
import { FIRST_REALM } from "#client/gamePlay/rules/heroGrowth";
import type { Side, Unit } from "#server/battle/teams";
import type { Hero, Player } from "#server/feature";
import { ADVENTURE, arrays, attributesAt, lineUpsOf, type Member, membersOf } from "./formations";
import { attributesOf, skillsOf } from "./strength";

/** What the camps of a line-up give to everybody in it. */
function campBonusOf(player: Player, heroes: readonly Hero[]): Pair[] {
  const bonuses = player.world.tables.get("mydb_zhenyingshuxing_tbl").rows.map(row => ({
    camp: row.number("阵营ID"),
    reqNum: row.number("需要英雄数量"),
    attrs: row.pairs("增加属性"),
  }));
  const camps = campsInLineUp(heroes.map(hero => player.heroes.formOf(hero).camp));
  return activeBonuses(bonuses, camps).flatMap(({ attrs }) => attrs);
}

/** A line-up as it goes into a battle of a kind: what heroes have in battles only may count in some and not in others. */
export const sideOf = (player: Player, kind: number, type = ADVENTURE): Side =>
  sideWith(player, kind, membersOf(player, type), lineUpsOf(player)[type].array);

/** Heroes who go into a battle together, by a formation array or, with 0, without one. Some may be lent by others. */
export function sideWith(
  player: Player,
  kind: number,
  members: readonly (Member & { lender?: Player })[],
  array: number,
): Side {
  const bonus = campBonusOf(
    player,
    members.map(({ hero }) => hero),
  );
  return {
    name: player.role.name,
    zhenfa: { type: array, lev: arrays.of(player).level },
    units: members.map(({ hero, pos, lender = player }) =>
      unitOf(lender, hero, kind, pos, sumAttributes(bonus, attributesAt(player, array, pos) ?? [])),
    ),
  };
}

/** A hero as he fights; `more` is what his line-up gives him. */
function unitOf(player: Player, hero: Hero, kind: number, pos: number, more: readonly Pair[]): Unit {
  const { cardid, lev, task } = hero;
  const form = player.heroes.formOf(hero);
  const shares = [...player.world.features].map(({ heroes }) => heroes.inBattle?.(player, hero, kind) ?? {});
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

/** Those of a form's skills that a rank has opened. */
const bornSkills = (skills: string, rank: number): SkillLevel[] =>
  skills
    .split("|")
    .map(skill => skill.split("_").map(Number))
    .flatMap(([id, level, from]) => (from <= rank ? [{ id, level }] : []));

/** The spell that comes with a hero's ascension. */
function findSpell(player: Player, template: number): SkillLevel | undefined {
  const layer = player.world.tables.get("mydb_feishengjineng_tbl").rows.find(row => row.number("卡牌id") === template);
  return layer && { id: layer.number("BUFID"), level: layer.number("BUFLEV") };
}
