import type { Sheet } from "../../tables/csv";
import { fromTables } from "../../tables/sources";

/** What an icon of the tables stands for. */
export interface Subject {
  kind: "item" | "skill" | "hero" | "figure" | "word" | "cry" | "title";
  /** The name of the thing, as players read it. */
  name: string;
  /** The number of the camp's pictures, where the row has a camp. */
  camp?: number;
  /** The subject stands in one of the large tables, whose pictures are drawn when somebody asks for them. */
  late?: boolean;
}

/** What a column's icons show, by its heading; the first that fits counts. */
const columns: [RegExp, Subject["kind"]][] = [
  [/触发飘字/, "cry"],
  [/飘字|名称图片|段位名称资源/, "word"],
  [/称号图片/, "title"],
  // the body of an appearance has a portrait of its own
  [/^头像框ID$/, "hero"],
  [/头像框/, "item"],
  [/头像|图片资源/, "hero"],
  [/半身像|立绘|技能底图/, "figure"],
  [/(技能|状态|绝学|buff|锦囊).*图标/i, "skill"],
  [/图标/, "item"],
];

/** Tables of heroes, monsters and their skills lie in folders of their own. */
const firstTables = /^content\/tables\/[^/]+$/;

/** Camps as tables count them, by the numbers of their pictures. */
export const campPictures = [0, 1, 2, 3, 5, 4, 9];

function read(sheet: Sheet, known: Map<string, Subject>): void {
  const nameAt = sheet.headings.findIndex(heading => /名称|名字|^name$/.test(heading));
  const campAt = sheet.headings.findIndex(heading => heading.startsWith("阵营"));
  sheet.headings.forEach((heading, at) => {
    const kind = columns.find(([pattern]) => pattern.test(heading))?.[1];
    if (!kind) return;
    for (const { cells } of sheet.rows) {
      const icon = cells[at]?.replace(/\.\w+$/, "");
      if (!icon || icon === "0" || known.has(icon)) continue;
      const camp = campPictures[Number(cells[campAt] || Number.NaN)];
      known.set(icon, {
        kind,
        name: cells[nameAt] ?? "",
        camp: kind === "item" ? undefined : camp,
        late: !firstTables.test(sheet.file),
      });
    }
  });
}

/** All icons that the tables name. */
export const subjects = fromTables((sheets): ReadonlyMap<string, Subject> => {
  const known = new Map<string, Subject>();
  for (const sheet of sheets) read(sheet, known);
  return known;
});
