import { type Look, lookOf } from "../art/heroes/Look";
import { subjects } from "../art/icons/subjects";
import type { Sheet } from "../tables/csv";
import { fromTables } from "../tables/sources";

/** Who stands behind the id of a model, as the tables tell. */
export interface Being {
  /** The icon of its portrait; figure and portrait are drawn from the same look. */
  icon: string;
  name: string;
  quality: number;
  /** A treasure that fights along, rather than somebody. */
  relic: boolean;
}

const modelColumns = /模型(id)?$|^ModelID$|^战场待机资源$/i;

function read({ name, headings, rows }: Sheet, known: Map<string, Being>): void {
  const find = (pattern: RegExp): number => headings.findIndex(heading => pattern.test(heading));
  const [iconAt, nameAt, qualityAt] = [
    find(/头像(?!框|品质)|图标|^HeadID$/),
    find(/名称|名字|^NpcName$/),
    find(/品质$/),
  ];
  headings.forEach((heading, at) => {
    if (!modelColumns.test(heading)) return;
    for (const { cells } of rows) {
      const id = cells[at]?.replace(/-.*$/, "");
      if (!id || id === "0" || known.has(id)) continue;
      const icon = cells[iconAt]?.replace(/\.\w+$/, "");
      known.set(id, {
        icon: icon && icon !== "0" ? icon : id,
        name: cells[nameAt] ?? "",
        quality: Number(cells[qualityAt]) || 0,
        relic: name.startsWith("mydb_shenqi"),
      });
    }
  });
}

/** All models that the tables name. */
export const beings = fromTables((sheets): ReadonlyMap<string, Being> => {
  const known = new Map<string, Being>();
  for (const sheet of sheets) read(sheet, known);
  return known;
});

/** Somebody for every id: those whom no table knows have a look of their own too. */
export const beingOf = (id: string): Being => beings().get(id) ?? { icon: id, name: "", quality: 0, relic: false };

export function lookOfBeing({ icon, name }: Being): Look {
  const shown = subjects().get(icon);
  return lookOf(icon, shown?.camp, shown?.name ?? name);
}
