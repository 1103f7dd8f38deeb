/*
 * Compares reading a large table from a pack with parsing the same rows as JSON. The rows are made
 * once and written in both forms, and each form is timed as it is and deflated. Only reading is
 * timed, with inflating where the data is compressed; making and packing the rows is not.
 */
import { deflateSync } from "node:zlib";
import type { PackTable } from "#client/game/resource/format/PackTable";
import { readPack, writePack } from "#client/game/resource/format/pack";
import { MonsterTpl } from "#client/game/resource/pattern/resource/templates/MonsterTpl";
import { Bytes } from "#client/simAPI/Bytes";

const NAME = "mydb_monster_tbl";
const ROWS = 100_000;
const FIRST_ID = 1_000_000;
const RUNS = 9;

const fields = Object.keys(MonsterTpl.columns);

/** Monsters as a table might hold them: short numbers, a few names and lists. */
function makeRecords(): string[][] {
  let seed = 1;
  // The fixed seed gives the same rows in every run. The products stay below 2 ** 53, so they are
  // exact.
  const random = (below: number) => (seed = (seed * 16807) % 2147483647) % below;
  const letters = "烈焰战士寒冰法师雷霆守卫幽影刺客圣光祭司";
  const special: Record<string, (row: number) => string> = {
    id: row => String(FIRST_ID + row),
    name: () => Array.from({ length: 4 }, () => letters[random(letters.length)]).join(""),
    // Row 2 gives "1_20|2_40|3_60|8_160"; the values repeat after 500 rows.
    attrs: row => [1, 2, 3, 8].map(type => `${type}_${(row % 500) * 10 * type}`).join("|"),
    skills: () => `${random(5000)}_${random(10)}|${random(5000)}_${random(10)}`,
    sceneModel: () => String(10_000 + random(800)),
  };
  return Array.from({ length: ROWS }, (_, row) =>
    fields.map(field => special[field]?.(row) ?? String(random(3) ? 0 : random(200))),
  );
}

/** The median time of a few runs, in milliseconds. */
function time(run: () => unknown): number {
  const times = Array.from({ length: RUNS }, () => {
    const start = performance.now();
    run();
    return performance.now() - start;
  });
  // Nine runs are sorted, and index 9 >> 1 = 4 is the middle one.
  return times.sort((a, b) => a - b)[RUNS >> 1];
}

/**
 * The map is new for each run, so none finds a table that an earlier one has read. Asking for the
 * first row also proves that the pack could be read.
 */
function takeIn(pack: Bytes): void {
  const tables = new Map<string, PackTable>();
  readPack(pack, tables);
  if (tables.get(NAME)?.records(String(FIRST_ID)).length !== 1) throw new Error("the pack lacks its first row");
}

const inflate = (packed: Uint8Array): Bytes => {
  const data = new Bytes(packed);
  data.uncompress();
  return data;
};

/** From a pack to its first row, beside the same rows as JSON; once already inflated, once both still compressed. */
export async function tables(): Promise<{ name: string; ours: number; plain: number; unit: string }[]> {
  const records = makeRecords();
  const pack = writePack([{ name: NAME, headings: fields, records }]);
  // Cells of digits alone become JSON numbers, while lists such as "1_20|2_40" and names stay
  // strings.
  const toValue = (cell: string) => (/^\d+$/.test(cell) ? Number(cell) : cell);
  const json = JSON.stringify(
    records.map(cells => Object.fromEntries(cells.map((cell, i) => [fields[i], toValue(cell)]))),
  );
  const [packedPack, packedJson] = [pack._byteView_, Buffer.from(json)].map(data => deflateSync(data, { level: 9 }));
  const parseInflated = () => {
    const data = inflate(packedJson);
    return JSON.parse(data.readUTFBytes(data.length));
  };
  return [
    { name: "100,000 table rows", ours: time(() => takeIn(pack)), plain: time(() => JSON.parse(json)), unit: "ms" },
    {
      name: "100,000 table rows, compressed",
      ours: time(() => takeIn(inflate(packedPack))),
      plain: time(parseInflated),
      unit: "ms",
    },
  ];
}
