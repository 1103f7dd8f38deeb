import { join } from "node:path";
import { hashOf } from "../../art/brush";
import { root } from "../../files";
import { ContentError } from "../../Step";
import { readSheet, type Sheet } from "../../tables/csv";
import { fromTables } from "../../tables/sources";
import { watched } from "../../watched";
import { type KindName, kinds } from "./kinds";
import { numberedPlan } from "./numbered";
import { type ThemeName, themes } from "./themes";

/** Somebody who is played like an effect, and somebody who walks up and down. */
const people = ["figure", "stroller"] as const;

/** What an effect shows. */
export interface EffectPlan {
  kind: KindName | (typeof people)[number];
  theme: ThemeName;
  size: number;
  thing: string;
  /** Names of its motions, where they aren't those of its kind. */
  names: Record<string, string>;
}

const handmade = "content/models/effects.csv";

/** Columns that tell something about effects, but name none. */
const aboutEffects = /编号|子名称|类型|延迟|偏移|层级|翻转|描述|动作和特效/;

/** What the effects in a column of the tables are for; the first that fits counts. */
const columns: [RegExp, KindName][] = [
  [/施法特效|释放特效/, "cast"],
  [/飞行特效/, "missile"],
  [/爆炸特效/, "blast"],
  [/被击特效/, "hit"],
  [/触发特效/, "heal"],
  [/状态调用特效|多层调用特效|头顶特效|附加特效/, "status"],
  [/特效/, "ring"],
];

/** Powers that a name speaks of. */
const powers: [RegExp, ThemeName][] = [
  [/火|炎|焰|烧|爆/, "fire"],
  [/冰|霜|雪|寒/, "ice"],
  [/水|海|雨|浪/, "water"],
  [/风|林|木|叶/, "wind"],
  [/雷|电/, "thunder"],
  [/毒|蛊|咒/, "poison"],
  [/治疗|回复|生命|愈/, "life"],
  [/石|土|岩|山/, "earth"],
  [/月|夜|暗|鬼|魂/, "moon"],
  [/盾|护|甲|剑|刀|斩/, "steel"],
  [/花|情|心|魅/, "love"],
  [/日|阳|光/, "sun"],
];

const themeNames = Object.keys(themes) as ThemeName[];
const anyHits: KindName[] = ["hit", "blast", "flash", "cast", "status"];

/** "open:kuosan|loop:changzhu" */
const readNames = (cell: string): Record<string, string> =>
  Object.fromEntries(cell ? cell.split("|").map(pair => pair.split(":")) : []);

/** The effects that people have written down. */
const written = watched([handmade], (): ReadonlyMap<string, EffectPlan> => {
  const errors: ContentError[] = [];
  const known = new Map<string, EffectPlan>();
  for (const { cells, file, line, columns: at } of readSheet(join(root, handmade), errors).rows) {
    const [id, kind, theme, size, thing, names] = cells;
    if (!people.some(name => name === kind) && !Object.hasOwn(kinds, kind))
      errors.push(new ContentError(`there is no kind "${kind}"`, file, line, at[1]));
    else if (!Object.hasOwn(themes, theme))
      errors.push(new ContentError(`there is no theme "${theme}"`, file, line, at[2]));
    else
      known.set(id, {
        kind: kind as KindName,
        theme: theme as ThemeName,
        size: Number(size) || 1,
        thing,
        names: readNames(names),
      });
  }
  if (errors.length) throw new AggregateError(errors);
  return known;
});

/** Effects that a table names: "id_x_y|id_x_y" or a plain id. */
function readNamed({ headings, rows }: Sheet, known: Map<string, EffectPlan>): void {
  const nameAt = headings.findIndex(heading => /名称|名字/.test(heading));
  headings.forEach((heading, at) => {
    if (!heading.includes("特效") || aboutEffects.test(heading)) return;
    const kind = columns.find(([pattern]) => pattern.test(heading))![1];
    for (const { cells } of rows)
      for (const entry of (cells[at] ?? "").split(/[|,]/)) {
        const id = entry.split("_")[0];
        if (/^\d{3,}$/.test(id) && !known.has(id))
          known.set(id, numberedPlan(id) ?? { ...chance(id), kind, ...powerIn(cells[nameAt]) });
      }
  });
}

const named = fromTables((sheets): ReadonlyMap<string, EffectPlan> => {
  const known = new Map<string, EffectPlan>();
  for (const sheet of sheets) readNamed(sheet, known);
  return known;
});

/** The theme that a name speaks of. */
export const powerIn = (name = ""): { theme?: ThemeName } => {
  const theme = powers.find(([words]) => words.test(name))?.[1];
  return theme ? { theme } : {};
};

/** Something for every id, and always the same. */
const chance = (id: string): EffectPlan => ({
  kind: anyHits[hashOf(`kind ${id}`) % anyHits.length],
  theme: themeNames[hashOf(`theme ${id}`) % themeNames.length],
  size: 1,
  thing: "star",
  names: {},
});

/** All effects that are written down or named by tables. */
export const effects = (): ReadonlyMap<string, EffectPlan> => new Map([...named(), ...written()]);

export const effectOf = (id: string): EffectPlan =>
  written().get(id) ?? named().get(id) ?? numberedPlan(id) ?? chance(id);
