/*
 * Builds a hero's attributes from the rule tables and the numbers of a tier alone, so two players
 * with the same form in the same tier get the same result. A request goes through a cache first;
 * on a miss the base values, the guild skill, the treasure and the artifact are worked out and
 * summed into two lists. A part without a matching row adds nothing instead of failing.
 */
import type { Pair } from "#client/game/resource/format/lists";
import { artifactEffects, artifactLevel } from "#client/gamePlay/rules/artifacts";
import { sumAttributes } from "#client/gamePlay/rules/combatPower";
import { guildSkill, stepKey } from "#client/gamePlay/rules/guildSkills";
import { baseAttributes, taskAttributes } from "#client/gamePlay/rules/heroAttributes";
import type { HeroForm } from "#client/gamePlay/rules/heroTables";
import type { ContestTier } from "#client/gamePlay/rules/kingsContest";
import { treasure, treasureLevel } from "#client/gamePlay/rules/treasures";
import { wornAttributes } from "#client/gamePlay/rules/wornAttributes";
import { HeroBook } from "#server/feature";
import type { Tables } from "#server/world/tables";

/** What a standard hero has: `shown` is what the client reckons with too, `inBattle` comes on top when he fights. */
export interface StandardAttributes {
  shown: Pair[];
  inBattle: Pair[];
}

/**
 * Held weakly by tables, so results go when their tables do and are not mixed with those of
 * others.
 */
const remembered = new WeakMap<Tables, Map<string, StandardAttributes>>();

/** The attributes of a hero as a tier makes everybody, whatever his player has done for him. */
export function standardAttributes(tables: Tables, form: HeroForm, tier: ContestTier): StandardAttributes {
  let known = remembered.get(tables);
  if (!known) remembered.set(tables, (known = new Map()));
  // The separator keeps pairs apart: form 12 in tier 3 gives 12_3, form 1 in tier 23 gives 1_23.
  const key = `${form.id}_${tier.rankId}`;
  let attributes = known.get(key);
  if (!attributes) known.set(key, (attributes = reckon(tables, form, tier)));
  return attributes;
}

function reckon(tables: Tables, form: HeroForm, tier: ContestTier): StandardAttributes {
  const book = HeroBook.of(tables);
  const grade = { lev: tier.heroLev, insqua: tier.heroUpScale };
  const born = baseAttributes(grade, form, book.family(form.sign), taskAttributes([]), book.constants);
  const taught = tables.get("mydb_guildskill_tbl").find(stepKey(form.job, tier.guildCGSkillLev))?.as(guildSkill);
  const gear = [treasureOf(tables, form, tier.jewelLev), artifactOf(tables, form, tier.fairyLev)];
  return {
    shown: sumAttributes(born, taught?.attrs ?? [], ...gear.map(({ shown }) => shown)),
    inBattle: sumAttributes(...gear.map(({ inBattle }) => inBattle)),
  };
}

/**
 * Shared by all heroes without a treasure, so it must stay empty.
 */
const nothing: StandardAttributes = { shown: [], inBattle: [] };

/** The treasure that is made for his family. */
function treasureOf(tables: Tables, { sign }: HeroForm, level: number): StandardAttributes {
  const row = level ? tables.get("mydb_yibao_tbl_utf8").rows.find(one => one.as(treasure).card === sign) : undefined;
  if (!row) return nothing;
  const { id } = row.as(treasure);
  const levels = tables.get("mydb_yibaoqianghua_tbl_utf8").findAll(id);
  // Only the exact level counts. Without such a row the item's own attributes remain, but nothing
  // comes on top in battle.
  const reached = levels.map(one => one.as(treasureLevel)).find(one => one.level === level);
  const attributes = tables.get("mydb_item_equip_tbl").find(id)?.pairs("属性") ?? [];
  const piece = { attributes, level: reached?.attrs, expired: false, suit: 0 };
  return { shown: wornAttributes([piece], []), inBattle: reached?.buff ?? [] };
}

/** The fairy artifact for his ascension; nothing for one who has not ascended. */
function artifactOf(tables: Tables, { id }: HeroForm, level: number): StandardAttributes {
  const layer = level && tables.get("mydb_feishengjineng_tbl").rows.find(row => row.number("卡牌id") === id);
  const buff = layer ? layer.number("BUFID") : 0;
  const rows = buff ? tables.get("mydb_xianqiqianghua_tbl").as(artifactLevel) : [];
  // The buff leads to one row of the artifact, whose id then gathers the rows of all its levels.
  // With level 0 the buff is 0, no rows are read, and shown ends up empty.
  const artifact = rows.find(({ expd, con }) => expd && con === buff)?.id;
  const levels = rows.filter(row => row.id === artifact);
  const shown = [...(levels.find(({ lev }) => lev === level)?.attr ?? [])];
  return { shown, inBattle: artifactEffects(levels, level, buff) };
}
