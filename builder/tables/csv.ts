import { readFileSync } from "node:fs";
import { basename, relative } from "node:path";
import { root, withSlashes } from "../files";
import { ContentError } from "../Step";

/** One row of a table file and where it stands. */
export interface SheetRow {
  cells: string[];
  /** As error messages name it. */
  file: string;
  line: number;
  /** Where in its line each cell begins, counted from 1. */
  columns: number[];
}

/** A table as people edit it: its first line holds the headings. */
export interface Sheet {
  name: string;
  file: string;
  headings: string[];
  rows: SheetRow[];
}

/** A pack counts the columns of a table and the bytes of a cell in so many bits. */
const MOST_COLUMNS = 127;
const MOST_BYTES = 65535;

/** Reads a table file; what is wrong with it joins the errors. */
export function readSheet(path: string, errors: ContentError[]): Sheet {
  const file = withSlashes(relative(root, path));
  const [head, ...rows] = readRows(readFileSync(path, "utf8"), file, errors);
  const headings = head?.cells ?? [];
  const wrong = (message: string, row?: SheetRow, cell = 0) =>
    errors.push(new ContentError(message, file, row?.line ?? 1, row?.columns[cell]));

  if (!head) wrong("the line of headings is missing");
  if (headings.length > MOST_COLUMNS) wrong(`${headings.length} columns, ${MOST_COLUMNS} fit`);
  headings.forEach((heading, i) => {
    if (headings.indexOf(heading) < i) wrong(`a second column "${heading}"`, head, i);
  });
  for (const row of rows) {
    if (row.cells.length !== headings.length) wrong(`${row.cells.length} cells under ${headings.length} headings`, row);
    row.cells.forEach((cell, i) => {
      if (cell.length * 3 > MOST_BYTES && Buffer.byteLength(cell) > MOST_BYTES) wrong("the text is too long", row, i);
      if (cell.includes("\ufffd")) wrong("this is no UTF-8 text; save the file with that encoding", row, i);
    });
  }
  return { name: basename(path, ".csv"), file, headings, rows };
}

/** A cell with what ends it: in quotes, where two quotes mean one, or plain. */
const cellPattern = /(?:"([^"]*(?:""[^"]*)*)"|([^",\r\n]*))(,|\r?\n|$)/y;

/** Splits a file of comma-separated values. */
function readRows(text: string, file: string, errors: ContentError[]): SheetRow[] {
  const rows: SheetRow[] = [];
  let line = 1;
  let lineStart = text.startsWith("\ufeff") ? 1 : 0;
  let row: SheetRow = { cells: [], file, line, columns: [] };
  cellPattern.lastIndex = lineStart;
  while (cellPattern.lastIndex < text.length || row.cells.length) {
    const start = cellPattern.lastIndex;
    const found = cellPattern.exec(text);
    if (!found) {
      errors.push(new ContentError("the quotes of this cell don't pair", file, line, start - lineStart + 1));
      break;
    }
    const [whole, quoted, plain, end] = found;
    row.cells.push(quoted?.replaceAll('""', '"') ?? plain);
    row.columns.push(start - lineStart + 1);
    if (whole.includes("\n")) {
      line += whole.split("\n").length - 1;
      lineStart = start + whole.lastIndexOf("\n") + 1;
    }
    if (end === ",") continue;
    // an empty line is no row
    if (row.cells.length > 1 || row.cells[0]) rows.push(row);
    row = { cells: [], file, line, columns: [] };
  }
  return rows;
}
