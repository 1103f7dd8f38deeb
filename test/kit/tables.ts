import { readFileSync } from "node:fs";
import { join } from "node:path";
import { deflateSync } from "node:zlib";
import { type TableSource, writePack } from "#client/game/resource/format/pack";
import type { Columns } from "#client/game/resource/pattern/resource/templates/columns";
import { TplBase } from "#client/game/resource/pattern/resource/templates/TplBase";
import { TplParser } from "#client/game/resource/pattern/resource/templates/TplParser";
import "./rows";

/** A table from lines of cells parted by blanks; the first line holds the headings. */
export const table = (name: string, headings: string, ...lines: string[]): TableSource => ({
  name,
  headings: headings.split(" "),
  records: lines.map(line => line.split(" ")),
});

/** A table for a row class, from the fields that matter; the other cells hold "0". */
export function tableFor(
  name: string,
  { columns }: { columns: Columns },
  ...rows: Record<string, string | number>[]
): TableSource {
  const headings = [...new Set(Object.values(columns).map(({ heading }) => heading))];
  const toRecord = (row: Record<string, string | number>) => {
    const cells = new Map(Object.entries(row).map(([field, value]) => [columns[field].heading, String(value)]));
    return headings.map(heading => cells.get(heading) ?? "0");
  };
  return { name, headings, records: rows.map(toRecord) };
}

/** The rows that have been read, by table. */
const readRows = Reflect.get(TplBase, "_decodedRcd") as Map<string, unknown>;

/** Takes tables in as the game does with its pack. */
export function parseTables(...tables: TableSource[]): void {
  TplParser.getIns().parse(deflateSync(writePack(tables)._byteView_));
}

/** Gives tables, which replace those of the same names, also where their rows have been read. */
export function giveTables(...tables: TableSource[]): void {
  for (const { name } of tables) readRows.delete(name);
  parseTables(...tables);
}

/** Takes in all tables that the game has. */
export function giveGameTables(): void {
  for (const pack of ["templates", "gameTemplates"])
    TplParser.getIns().parse(readFileSync(join(import.meta.dirname, "../../build/res/template", pack)));
}

/** The tables as they were before the first test. */
export const keptTables = {
  all: new Map(TplBase.templates),
  keep() {
    keptTables.all = new Map(TplBase.templates);
  },
  restore() {
    const { templates } = TplBase;
    for (const name of templates.keys()) {
      const kept = keptTables.all.get(name);
      if (templates.get(name) === kept) continue;
      readRows.delete(name);
      if (kept) templates.set(name, kept);
      else templates.delete(name);
    }
  },
};
