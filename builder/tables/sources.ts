import { listFiles } from "../files";
import type { ContentError } from "../Step";
import { watched } from "../watched";
import { readSheet, type Sheet } from "./csv";

/** What people write, and the rows that follow from the sheets of heroes, fates and stones. Pictures and models are made from both. */
export const tableSources = [
  "content/tables",
  "build/tables/heroes",
  "build/tables/companions",
  "build/tables/fates",
  "build/tables/stones",
  "build/tables/gems",
  "build/tables/curios",
  "build/tables/inscriptions",
  "build/tables/picks",
  "build/tables/relics",
  "build/tables/treasures",
  "build/tables/divineGear",
  "build/tables/farm",
];

const currentSheets = watched(tableSources, (): readonly Sheet[] => {
  // what is wrong with a table is told by the step that packs the tables
  const ignored: ContentError[] = [];
  const files = tableSources.flatMap(listFiles).filter(file => file.endsWith(".csv"));
  return files.map(file => readSheet(file, ignored));
});

/** Makes a function that gives what was read from all tables, and reads again only when they have changed. */
export function fromTables<T>(read: (sheets: readonly Sheet[]) => T): () => T {
  let from: readonly Sheet[] | undefined;
  let result: T;
  return () => {
    const now = currentSheets();
    if (now !== from) {
      result = read(now);
      from = now;
    }
    return result;
  };
}
