import { listFiles, stampOf } from "../../files";
import type { ContentError } from "../../Step";
import { readSheet, type Sheet } from "../../tables/csv";

/** What an icon of the tables stands for. */
export interface Subject {
  kind: "item" | "skill" | "hero" | "figure";
  /** The name of the thing, as players read it. */
  name: string;
  /** The number of the camp's pictures, where the row has a camp. */
  camp?: number;
  quality?: number;
}

const folder = "content/tables";

/** What a column's icons show, by its heading; the first that fits counts. */
const columns: [RegExp, Subject["kind"]][] = [
  [/头像框/, "item"],
  [/头像|头像资源/, "hero"],
  [/半身像|立绘/, "figure"],
  [/(技能|状态|绝学|buff|锦囊).*图标/i, "skill"],
  [/图标/, "item"],
];

/** Camps as tables count them, by the numbers of their pictures. */
const campPictures = [0, 1, 2, 3, 5, 4, 9];

let known = new Map<string, Subject>();
let seen = "";

function read(sheet: Sheet): void {
  const nameAt = sheet.headings.findIndex(heading => /名称|名字|^name$/.test(heading));
  const campAt = sheet.headings.findIndex(heading => heading.startsWith("阵营"));
  const qualityAt = sheet.headings.findIndex(heading => /品质$/.test(heading));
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
        quality: Number(cells[qualityAt]),
      });
    }
  });
}

/** All icons that the tables name. The tables are read again when one of them has changed. */
export function subjects(): ReadonlyMap<string, Subject> {
  const stamp = stampOf([folder]);
  if (stamp === seen) return known;
  seen = stamp;
  known = new Map();
  // what is wrong with a table is told by the step that packs the tables
  const errors: ContentError[] = [];
  for (const file of listFiles(folder)) if (file.endsWith(".csv")) read(readSheet(file, errors));
  return known;
}
