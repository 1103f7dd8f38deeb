export type Cells = Readonly<Record<string, string | number>>;

const quoted = (cell: string | number): string =>
  /[",\r\n]/.test(String(cell)) ? `"${String(cell).replaceAll('"', '""')}"` : String(cell);

/** A table as a file. All rows have the same headings, which are those of the first one. */
export function tableText(rows: readonly Cells[]): string {
  const headings = Object.keys(rows[0]);
  const lines = rows.map(row => headings.map(heading => quoted(row[heading])).join());
  return `${[headings.map(quoted).join(), ...lines].join("\n")}\n`;
}
