import type { Pair } from "#client/game/resource/format/lists";

export type Cells = Readonly<Record<string, string | number>>;

/** "1_100|2_50", as tables hold lists of things with their amounts; "0" for none. */
export const pairsCell = (list: readonly Pair[]): string =>
  list.map(({ type, value }) => `${type}_${value}`).join("|") || "0";

/** An amount of gold as a cost. */
export const goldCell = (amount: number): string => `1_${amount}`;

/** 1, 2, 3 and on: the levels for which a table has rows. */
export const upTo = (last: number): number[] => Array.from({ length: last }, (_, index) => index + 1);

const quoted = (cell: string | number): string =>
  /[",\r\n]/.test(String(cell)) ? `"${String(cell).replaceAll('"', '""')}"` : String(cell);

/** A table as a file. All rows have the same headings, which are those of the first one. */
export function tableText(rows: readonly Cells[]): string {
  const headings = Object.keys(rows[0]);
  const lines = rows.map(row => headings.map(heading => quoted(row[heading])).join());
  return `${[headings.map(quoted).join(), ...lines].join("\n")}\n`;
}
