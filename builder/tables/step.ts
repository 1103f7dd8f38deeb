import { readFileSync } from "node:fs";
import { join } from "node:path";
import { deflateSync } from "node:zlib";
import { writePack } from "#client/game/resource/format/pack";
import { Bytes } from "#client/simAPI/Bytes";
import { listFiles, out, writeFile } from "../files";
import { ContentError, type Step } from "../Step";
import { keepBackWhatIsToCome } from "./announcements";
import { readSheet, type Sheet } from "./csv";
import { checkEntrances } from "./entrances";
import { checkReferences } from "./references";

const SOURCES = "content/tables";
/** Rows that other steps make, such as the places of skeletons' feet; they join those of the table with that name. */
const GENERATED = "build/tables";
/**
 * What the client reads before the game itself is there comes in packs of its own; one more has all other tables, the items
 * among them: a client that has these already doesn't ask for it.
 */
const firstPacks: { readonly [file: string]: readonly string[] } = {
  nameTable: ["mydb_playername_tbl_utf8"],
  // constants, and what effects and models are made of
  templates: ["mydb_quanju_tbl", "mydb_texiaocanshu_tbl", "mydb_moxingshuju_tbl"],
};
/** The entrances of the home screen, whose signs are drawn. */
const ENTRANCES = "mydb_zhujiemiantubiao_tbl";
/** Tables that only the local world reads begin so; the client never loads them. */
const SERVER_TABLE = "mydb_server_";

/** The table packs and the banned words. */
export const tablesStep: Step = {
  name: "tables",
  reads: [
    ...["builder/tables", "builder/art/entrances.ts", "client/game/resource/format", "client/simAPI/Bytes.ts"],
    ...[SOURCES, GENERATED],
  ],
  run: () => buildTables([SOURCES, GENERATED], join(out.res, "template"), out.server),
};

/** Packs the tables of these folders; throws all that is wrong with them at once. */
export function buildTables(sources: string[], target: string, serverTarget: string): void {
  const errors: ContentError[] = [];
  const files = sources.flatMap(listFiles);
  const sheets = readSheets(files, errors);
  for (const file of files) if (file.endsWith(".refs")) checkReferences(file, sheets, errors);
  const entrances = sheets.get(ENTRANCES);
  if (entrances) checkEntrances(entrances, errors);
  if (errors.length) throw new AggregateError(errors);
  keepBackWhatIsToCome(sheets);

  const write = (file: string, data: Bytes, folder = target): boolean =>
    writeFile(join(folder, file), deflateSync(data._byteView_, { level: 9 }));
  const pack = (file: string, isWanted: (name: string) => boolean, folder?: string): boolean =>
    write(file, packTables(sheets, isWanted), folder);
  for (const [file, names] of Object.entries(firstPacks)) pack(file, name => names.includes(name));
  const first = Object.values(firstPacks).flat();
  pack("gameTemplates", name => !first.includes(name) && !name.startsWith(SERVER_TABLE));
  pack("tables", () => true, serverTarget);
  write("bannedWords", packWords(files.find(file => file.endsWith("bannedWords.txt"))));
}

function readSheets(files: string[], errors: ContentError[]): Map<string, Sheet> {
  const sheets = new Map<string, Sheet>();
  for (const file of files) {
    if (!file.endsWith(".csv")) continue;
    const sheet = readSheet(file, errors);
    const first = sheets.get(sheet.name);
    if (!first) sheets.set(sheet.name, sheet);
    else if (first.headings.join() === sheet.headings.join()) first.rows.push(...sheet.rows);
    else errors.push(new ContentError(findOtherHeading(sheet, first), sheet.file, 1));
  }
  for (const sheet of sheets.values()) checkKeys(sheet, errors);
  return sheets;
}

function findOtherHeading({ headings }: Sheet, first: Sheet): string {
  const at = [...headings, ""].findIndex((heading, place) => heading !== first.headings[place]);
  return `the headings differ from those in ${first.file}: "${headings[at] ?? ""}" in place of "${first.headings[at] ?? ""}"`;
}

/** Rows of one key, such as the levels of a skill, stand together in one file. */
function checkKeys({ rows }: Sheet, errors: ContentError[]): void {
  const owners = new Map<string, string>();
  for (const { cells, file } of rows) if (!owners.has(cells[0])) owners.set(cells[0], file);
  for (const { cells, file, line } of rows) {
    const [key] = cells;
    if (owners.get(key) === file) continue;
    let free = Number(key);
    while (owners.has(String(free))) free++;
    const hint = Number.isNaN(free) ? "" : `; ${free} is free`;
    errors.push(new ContentError(`${key} stands here and in ${owners.get(key)}${hint}`, file, line));
  }
}

function packTables(sheets: ReadonlyMap<string, Sheet>, wanted: (name: string) => boolean): Bytes {
  return writePack(
    [...sheets]
      .filter(([name]) => wanted(name))
      .map(([name, { headings, rows }]) => ({ name, headings, records: rows.map(row => row.cells) })),
  );
}

/** One document: the words, a line each. */
function packWords(file?: string): Bytes {
  const lines = file ? readFileSync(file, "utf8").trim().split(/\r?\n/) : [];
  const words = new TextEncoder().encode(lines.join("\r\n"));
  const data = new Bytes();
  data.writeUTF("bannedWords");
  data.writeInt(words.length);
  data.writeArrayBuffer(words);
  return data;
}
