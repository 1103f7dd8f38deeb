import { type GlyphName, glyphs } from "../art/items/items";
import { ContentError } from "../Step";
import { readSheet, type SheetRow } from "../tables/csv";

/** A row that people write: its cells go by their headings, and words that nobody knows are told with their place. */
export class Entry {
  constructor(
    private readonly _headings: readonly string[],
    private readonly _row: SheetRow,
    private readonly _errors: ContentError[],
  ) {}

  text(heading: string): string {
    return this._row.cells[this._headings.indexOf(heading)] ?? "";
  }

  /** 0 for an empty cell. */
  number(heading: string): number {
    return Number(this.text(heading)) || 0;
  }

  /** What a word stands for. */
  word<T>(heading: string, meanings: Readonly<Record<string, T>>): T {
    const word = this.text(heading);
    if (!Object.hasOwn(meanings, word)) this.wrong(heading, `nobody knows "${word}"; there are ${all(meanings)}`);
    return meanings[word];
  }

  /** A thing that can be drawn. */
  thing(heading: string): GlyphName {
    this.word(heading, glyphs);
    return this.text(heading) as GlyphName;
  }

  /** What the row's icon shows; by chance without one. */
  get icon(): GlyphName | undefined {
    return this.text("icon") ? this.thing("icon") : undefined;
  }

  /** Reads "灼烧:40|虚弱:30" as words with what belongs to each. */
  pairs<T>(heading: string, meanings: Readonly<Record<string, T>>): { word: string; meaning: T; value: number }[] {
    return this.parts(heading).flatMap(({ word, value }) => {
      if (Object.hasOwn(meanings, word)) return [{ word, meaning: meanings[word], value: Number(value) }];
      this.wrong(heading, `nobody knows "${word}"; there are ${all(meanings)}`);
      return [];
    });
  }

  /** The same without a meaning; a word may stand alone. */
  parts(heading: string): { word: string; value?: string }[] {
    const text = this.text(heading);
    return text ? text.split("|").map(part => ({ word: part.split(":")[0], value: part.split(":")[1] })) : [];
  }

  wrong(heading: string, message: string): void {
    const { file, line, columns } = this._row;
    this._errors.push(new ContentError(message, file, line, columns[this._headings.indexOf(heading)]));
  }
}

const all = (meanings: object): string => Object.keys(meanings).join("、");

/** The rows of such a sheet. */
export function readEntries(path: string, errors: ContentError[]): Entry[] {
  const { headings, rows } = readSheet(path, errors);
  return rows.map(row => new Entry(headings, row, errors));
}
