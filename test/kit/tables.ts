import { readFileSync } from "node:fs";
import { join } from "node:path";
import { deflateSync } from "node:zlib";
import { type TableSource, writePack } from "#client/game/resource/format/pack";
import { TplParser } from "#client/game/resource/pattern/resource/templates/TplParser";

/** A table from lines of cells parted by blanks; the first line holds the headings. */
export const table = (name: string, headings: string, ...lines: string[]): TableSource => ({
  name,
  headings: headings.split(" "),
  records: lines.map(line => line.split(" ")),
});

/** Takes tables in as the game does with its pack; they replace those of the same names. */
export function giveTables(...tables: TableSource[]): void {
  TplParser.getIns().parse(deflateSync(writePack(tables)._byteView_));
}

/** Takes in all tables that the game has. */
export function giveGameTables(): void {
  TplParser.getIns().parse(readFileSync(join(import.meta.dirname, "../../build/res/template/templates")));
}
