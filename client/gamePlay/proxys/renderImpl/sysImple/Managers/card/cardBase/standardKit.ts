import { readInts, readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ItemInfo } from "../../item/ItemInfo";
import type { KnownItem } from "../../item/ItemTool";

/** What a hero for hire wears; he has no divine stones. */
interface Kit {
  fates: netData.stItemForFate[];
  amulets: netData.pbAmulet[];
  equips: KnownItem[];
}

const readItem = (item: ItemInfo): KnownItem => QueryTools.readItemTemplate(item);

/** "fate_level|...", 0 for none. */
export const genFates = (text: string): netData.stItemForFate[] =>
  readPairs(text)
    .filter(({ type }) => type)
    .map(({ type: baseId, value: level }) => ({ baseId, level, expVal: 0, onlyId: 0, cellIndex: 0 }));

/** "item|item", 0 for none. */
export const genEquips = (text: string): KnownItem[] =>
  readInts(text, "|")
    .filter(Boolean)
    .map(dwBaseId => readItem({ dwBaseId }));

/** The kit of a job and star, with the treasure and the fairy artifact that suit the hero; empty where there is none. */
export function standardKit(template: number, job: number, star: number): Kit {
  const kit = QueryTools.getTplList("mydb_Arsenal_tbl")?.find(row => row.job === job && row.star === star);
  if (!kit) return { fates: [], amulets: [], equips: [] };
  const extras = [findTreasure(template, kit.jewel), findArtifact(template, kit.fairy)];
  const equips = [...genEquips(kit.equipInfo), ...extras.filter(item => item !== undefined)];
  return { fates: genFates(kit.fateInfo), amulets: [], equips };
}

/** The treasure that is made for the hero's family; `text` is "1_level", or begins with 0. */
function findTreasure(template: number, text: string): KnownItem | undefined {
  const [wanted, level] = readInts(text);
  const family = QueryTools.getTpl(template, "mydb_cardobj_tbl")?.sign;
  const row = wanted ? QueryTools.getTplList("mydb_yibao_tbl_utf8")?.find(({ card }) => card === family) : undefined;
  return row && readItem({ dwBaseId: row.id, param1: level });
}

/** The artifact for the hero's ascension that stands at its level among those for expeditions. */
function findArtifact(template: number, text: string): KnownItem | undefined {
  const [wanted, level] = readInts(text);
  const buff = wanted ? findAscensionBuff(template) : undefined;
  if (buff === undefined) return undefined;
  const rows = QueryTools.getTplList("mydb_xianqiqianghua_tbl")?.filter(row => row.con === buff && row.expd === 1);
  const row = rows?.[level - 1];
  return row && readItem({ dwBaseId: row.id, param1: level });
}

/** The buff of a hero's ascension; nothing for one who doesn't ascend. */
export const findAscensionBuff = (template: number): number | undefined =>
  QueryTools.getTplList("mydb_feishengjineng_tbl")?.find(({ cardID }) => cardID === template)?.buffID;
