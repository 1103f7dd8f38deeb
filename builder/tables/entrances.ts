import { type EntranceSign, townSigns } from "../art/entrances";
import { ContentError } from "../Step";
import type { Sheet } from "./csv";

/** Checks that the entrances of the home screen have a row and a sign each, with the same name on both. */
export function checkEntrances({ headings, rows, file }: Sheet, errors: ContentError[]): void {
  const signs = new Map<string, EntranceSign>(Object.entries(townSigns));
  const [button, name] = ["控件名", "功能名称"].map(heading => headings.indexOf(heading));
  for (const { cells, file, line } of rows) {
    const word = signs.get(cells[button])?.[2];
    signs.delete(cells[button]);
    if (word === cells[name]) continue;
    const told = word ? `calls it ${word}` : "lacks it";
    errors.push(new ContentError(`${cells[button]} is ${cells[name]} here, and townSigns ${told}`, file, line));
  }
  for (const lost of signs.keys()) errors.push(new ContentError(`townSigns has ${lost}, which needs a row here`, file));
}
