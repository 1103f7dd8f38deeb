import { Logger } from "#client/vudra/tools/log/Logger";
import { type PlainRow, TplBase } from "./TplBase";

declare global {
  /** The row of each table by the table's name; every row class adds its line. */
  interface TplRows {}
}

type RowIn<Name> = Name extends keyof TplRows ? TplRows[Name] : PlainRow;

/** Values that fields of a row must have. */
type Filter<Row> = { readonly [Field in keyof Row]?: string | number | boolean };

/** A handle on one table: the way to read rows. */
export class TplTable<Row = PlainRow> extends TplBase<Row> {
  static getTbl<Name extends string>(name: Name): TplTable<RowIn<Name>> {
    return new TplTable(name);
  }

  /** The row of an id; or, as a list, all rows that the filter lets through. */
  getTplInfo(id: number | string): Row | undefined;
  getTplInfo(id: 0, filter: Filter<Row> | undefined, asList: true): { list: Row[] };
  getTplInfo(id: number | string, filter?: Filter<Row>, asList = false): Row | { list: Row[] } | undefined {
    if (asList) return { list: this.getTplUnits(filter) };
    if (!TplBase.templates.has(this._name)) {
      Logger.getMe().fatal(`error, ${this._name} template is not exist`, this);
      return undefined;
    }
    const row = TplBase.getTpl(this._name).makeTplRecord(String(id)) as Row | undefined;
    if (!row) Logger.getMe().info(`${this._name} unit is not exist, id:${id}`, this);
    return row;
  }

  /** The rows whose fields have all values of the filter: first those with numbers as keys, in rising order. */
  getTplUnits(filter: Filter<Row> = {}): Row[] {
    const table = TplBase.templates.get(this._name);
    if (!table) {
      Logger.getMe().fatal(`${this._name}  template is not exist!`, this);
      return [];
    }
    const reader = TplBase.getTpl(this._name) as TplBase<Row>;
    const wanted = Object.entries(filter) as [keyof Row, unknown][];
    const rows: Row[] = [];
    for (const key of table.keys) {
      const row = reader.makeTplRecord(key);
      // biome-ignore lint/suspicious/noDoubleEquals: a number equals the text that says it
      if (row && wanted.every(([field, value]) => row[field] == value)) rows.push(row);
    }
    return rows;
  }
}
