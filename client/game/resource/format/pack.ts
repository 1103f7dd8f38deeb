import { Bytes } from "#client/simAPI/Bytes";
import { PackTable, SHARED_TEXTS, type SharedTexts } from "./PackTable";

/** A table on its way into a pack; a number in a cell names a shared text. */
export interface TableSource {
  name: string;
  headings: readonly string[];
  records: readonly (readonly (string | number)[])[];
}

/** Every table's name holds this; other entries of a pack are documents. */
const TABLE_MARK = "mydb_";

/** Takes the tables of an inflated pack in, over those of the same names; gives its documents. */
export function readPack(data: Bytes, tables: Map<string, PackTable>): Map<string, string> {
  const documents = new Map<string, string>();
  const texts: SharedTexts = { table: tables.get(SHARED_TEXTS) };
  data.position = 0;
  while (data.bytesAvailable > 0) {
    const name = data.readUTF();
    if (name.includes(TABLE_MARK)) tables.set(name, readTable(name, data, texts));
    else documents.set(name, data.readUTFBytes(data.readInt()));
    if (name === SHARED_TEXTS) texts.table = tables.get(name);
  }
  return documents;
}

/** Reads a table's headings and passes over its records, so that a broken pack shows at once. */
function readTable(name: string, data: Bytes, texts: SharedTexts): PackTable {
  const count = data.readInt();
  const headings = Array.from({ length: data.readByte() }, () => data.readUTF());
  const start = data.position;
  for (let i = 0; i < count; i++) {
    const length = data.readInt();
    const end = data.position + length;
    if (length < headings.length || end > data.length)
      throw new Error(`${name} is cut off in record ${i + 1} of ${count}`);
    if (data.readBoolean() && !texts.table) throw new Error(`${name} comes before the shared texts of its keys`);
    data.position = end;
  }
  return new PackTable(name, headings, count, data, start, texts);
}

/** The pack of these tables, not yet compressed. */
export function writePack(tables: readonly TableSource[]): Bytes {
  const data = new Bytes();
  for (const { name, headings, records } of tables) {
    data.writeUTF(name);
    data.writeInt(records.length);
    data.writeByte(headings.length);
    for (const heading of headings) data.writeUTF(heading);
    for (const record of records) writeRecord(data, record);
  }
  return data;
}

function writeRecord(data: Bytes, record: readonly (string | number)[]): void {
  const start = data.position;
  data.writeInt(0);
  for (const cell of record) {
    data.writeBoolean(typeof cell === "number");
    if (typeof cell === "number") data.writeInt(cell);
    else data.writeUTF(cell);
  }
  const end = data.position;
  data.position = start;
  data.writeInt(end - start - 4);
  data.position = end;
}
