/*
 * Finds the template rows of relics, by relic alone or by relic and level. The level lookups share
 * one builder, which indexes a table on its first use and answers from that index afterwards; a
 * level without a row gives undefined.
 */
import { TplBase } from "#client/game/resource/pattern/resource/templates/TplBase";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RelicEmblem, RelicLevel, RelicRefinement, RelicRow, RelicSkillRow } from "#client/gamePlay/rules/relics";

export const relicRows = (): readonly RelicRow[] => QueryTools.getTplList("mydb_shenqi_tbl") ?? [];
export const findRelic = (relic: number): RelicRow | undefined => QueryTools.findTpl(relic, "mydb_shenqi_tbl");

interface LevelRows {
  mydb_shenqishengji_tbl: RelicLevel;
  mydb_shenqijineng_tbl: RelicSkillRow;
  mydb_shenqijinglian_tbl: RelicRefinement;
  mydb_shenqishengyin_tbl: RelicEmblem;
}

/** The rows of each table by relic and level: dots look for them whenever the bag changes. */
const indexes = new WeakMap<object, ReadonlyMap<string, unknown>>();

const rowOf =
  <Name extends keyof LevelRows>(name: Name) =>
  (relic: number, level: number): LevelRows[Name] | undefined => {
    const table = TplBase.templates.get(name);
    // Leaves before anything is stored, so a table that arrives later is still indexed.
    if (!table) return undefined;
    // The index belongs to the table object: a replaced table gets a new one, but rows added to
    // the same object later are not found.
    let index = indexes.get(table);
    if (!index) {
      const rows = (QueryTools.getTplList(name) ?? []) as readonly LevelRows[Name][];
      // The space keeps relic 1 at level 12 ("1 12") apart from relic 11 at level 2 ("11 2").
      index = new Map(rows.map(row => [`${row.relicID} ${row.level}`, row]));
      indexes.set(table, index);
    }
    return index.get(`${relic} ${level}`) as LevelRows[Name] | undefined;
  };

export const levelRow = rowOf("mydb_shenqishengji_tbl");
export const skillLevelRow = rowOf("mydb_shenqijineng_tbl");
export const refineRow = rowOf("mydb_shenqijinglian_tbl");
export const emblemRow = rowOf("mydb_shenqishengyin_tbl");

/** What each level of a relic's skill brings, as far as there is something to tell. */
export const skillLandmarks = (relic: number): RelicSkillRow[] =>
  (QueryTools.getTplList("mydb_shenqijineng_tbl") ?? []).filter(row => row.relicID === relic && row.desc !== "0");
