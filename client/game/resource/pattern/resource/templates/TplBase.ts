import { type Columns, type RowFrom, rowReader } from "#client/game/resource/format/columns";
import type { PackTable } from "#client/game/resource/format/PackTable";
import { Logger } from "#client/vudra/tools/log/Logger";

/** A row of a table that has no row class: the text of each column by its heading. */
export type PlainRow = Readonly<Record<string, string>>;

type RowClass = new (name: string) => TplBase<unknown>;

/** The store of all loaded tables, and the base of the row classes, which turn records of texts into typed rows. */
export class TplBase<Row = PlainRow> {
  /** The loaded tables by name. */
  static readonly templates = new Map<string, PackTable>();
  private static readonly _tpls = new Map<string, RowClass>();
  /** The rows of each table by key, made once and shared by all who read them. */
  private static readonly _decodedRcd = new Map<string, Map<string, unknown>>();

  private _reader?: (record: readonly string[]) => unknown;

  constructor(protected readonly _name: string) {}

  /** Sets the class that makes a table's rows. Each of the features that share a table may do so. */
  static registerTpl(name: string, Class: RowClass): void {
    if ((TplBase._tpls.get(name) ?? Class) !== Class) throw new Error(`模板表注册重复， 名称：${name}`);
    TplBase._tpls.set(name, Class);
  }

  static getTpl(name: string): TplBase<unknown> {
    return new (TplBase._tpls.get(name) ?? TplBase)(name);
  }

  /** The column headings. */
  get session(): readonly string[] {
    return TplBase.templates.get(this._name)?.headings ?? [];
  }

  /** The place of a column, -1 when there is none. */
  getSessionIndex(heading: string): number {
    return TplBase.templates.get(this._name)?.indexOf(heading) ?? -1;
  }

  /** The records of a key as lists of texts, the key first. */
  getParsedRcd(key: string): string[][] {
    const records = TplBase.templates.get(this._name)?.records(key) ?? [];
    if (!records.length) Logger.getMe().fatal(`${this._name} template unit is not exist! id:${key}`, this);
    return records;
  }

  /** Makes the rows of records by key; of several with one key the last wins. */
  getCustome(records: readonly string[][]): Record<string, Row> {
    const { session } = this;
    const toRow = (record: string[]) => Object.fromEntries(session.map((heading, index) => [heading, record[index]]));
    return Object.fromEntries(records.map(record => [record[0], toRow(record) as Row]));
  }

  /** The row of a key, shared by all who ask: whoever wants to change it copies it first. */
  makeTplRecord(key: string): Row | undefined {
    let rows = TplBase._decodedRcd.get(this._name);
    if (!rows) TplBase._decodedRcd.set(this._name, (rows = new Map()));
    let row = rows.get(key) as Row | undefined;
    if (row) return row;
    const records = this.getParsedRcd(key);
    if (records.length) row = this.getCustome(records)[key];
    if (row) rows.set(key, row);
    return row;
  }

  /** Reads the columns of a record; a row class has one set of them. */
  protected readRow<Fields extends Columns>(columns: Fields, record: readonly string[]): RowFrom<Fields> {
    if (record.length !== this.session.length)
      Logger.getMe().error(`配置表有空缺 ${this._name} --->${record.join()}`, this);
    this._reader ??= rowReader(columns, heading => this.getSessionIndex(heading));
    return this._reader(record) as RowFrom<Fields>;
  }
}
