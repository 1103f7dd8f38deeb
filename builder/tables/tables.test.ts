/*
 * Runs the table builder on small files in temporary folders and reads the packs back, so parsing,
 * checking, joining and packing are tested together. Most cases go through `build`, which gives
 * tables on success and messages on failure. The test of entrances starts from the real table in
 * the content folder, and the last test compares packs that were already built with the client's
 * sources, so it needs a finished build.
 */
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { dirname, join } from "node:path";
import { expect, test } from "vitest";
import type { PackTable } from "#client/game/resource/format/PackTable";
import { readPack } from "#client/game/resource/format/pack";
import type { Columns } from "#client/game/resource/pattern/resource/templates/columns";
import { TplType } from "#client/game/resource/pattern/resource/templates/TplType";
import { Bytes } from "#client/simAPI/Bytes";
import { listFiles, out } from "../files";
import { idReader } from "./references";
import { buildTables } from "./step";

/** Builds files of these names and texts; gives what was read back, or the messages of what was wrong. */
function build(files: Record<string, string | Uint8Array>): Map<string, PackTable> | string[] {
  // A fresh folder for each call keeps files of one test out of the next. The packs go into
  // subfolders of it, so one removal at the end clears both.
  const folder = mkdtempSync(join(tmpdir(), "tables-"));
  for (const [name, text] of Object.entries(files)) writeFileSync(join(folder, name), text);
  try {
    buildTables([folder], join(folder, "out"), join(folder, "server"));
    // Only this pack is read back: a table that belongs to the first packs or has the server
    // prefix would be absent from the result.
    return openPack(join(folder, "out/gameTemplates"));
  } catch (error) {
    // The temporary folder has another name in each run, so everything up to the last slash is cut
    // off. A message with a slash in its own text would lose its beginning too.
    return (error as AggregateError).errors.map(({ message }) => message.slice(message.lastIndexOf("/") + 1));
  } finally {
    rmSync(folder, { recursive: true });
  }
}

function openPack(path: string): Map<string, PackTable> {
  const data = new Bytes(readFileSync(path));
  // Packs are written deflated, so they must be inflated before `readPack` can make sense of the
  // bytes.
  data.uncompress();
  const tables = new Map<string, PackTable>();
  readPack(data, tables);
  return tables;
}

test("a table comes out of the pack as a spreadsheet program saved it", () => {
  // Covers a byte order mark, a comma and doubled quotes within quotes, a line break inside a
  // cell, an empty line that is no row, an empty last cell and a last row without a line end. Key
  // 7 occurs twice and keeps both records.
  const text = '\ufeff编号|id,"说明, ""长"""\r\n7,"第一行\n第二行"\r\n\r\n7,\r\na,"{br}"';
  const table = (build({ "mydb_a_tbl.csv": text }) as Map<string, PackTable>).get("mydb_a_tbl")!;
  expect(table.headings).toEqual(["编号|id", '说明, "长"']);
  expect(table.keys.map(key => table.records(key))).toEqual([
    [
      ["7", "第一行\n第二行"],
      ["7", ""],
    ],
    [["a", "{br}"]],
  ]);
});

test("levels announce functions when they are there", () => {
  // Function 9 is still to come and 54 is not. Level 5 therefore keeps 54 out of "54|9", while
  // level 6 loses its only id and gets "0".
  const tables = build({
    "mydb_exp_tbl.csv": "等级,功能预告\n5,54|9\n6,9\n",
    "mydb_FunctionOpen_tbl.csv": "id,敬请期待\n54,0\n9,1\n",
  }) as Map<string, PackTable>;
  const levels = tables.get("mydb_exp_tbl")!;
  expect(levels.keys.map(key => levels.records(key)[0][1])).toEqual(["54", "0"]);
});

test("everything that is wrong is told at once, with its place", () => {
  // The last two bytes are not valid UTF-8, so decoding puts the replacement character there,
  // which `readSheet` looks for.
  const gbk = Uint8Array.from([...new TextEncoder().encode("id,名\n1,"), 0xbd, 0xa3]);
  // The order matters: mistakes found while reading the sheets come before those of references.
  // The cell "9_5|2_1" names the ids 9 and 2, and only 9 is missing from the other table.
  expect(
    build({
      "mydb_a_tbl.csv": 'id,cost,id\n1,"9_5|2_1",0\n2,0\n',
      "mydb_a_tbl.refs":
        "# what things cost\ncost: id_count|id_count in mydb_b_tbl\nprice: id in mydb_b_tbl\nnonsense\n",
      "mydb_b_tbl.csv": "id\n2\n",
      "mydb_c_tbl.csv": 'id,x\n1,"a\n2,b\n',
      "mydb_d_tbl.csv": gbk,
    }),
  ).toEqual([
    'mydb_a_tbl.csv:1:9: a second column "id"',
    "mydb_a_tbl.csv:3:1: 2 cells under 3 headings",
    "mydb_c_tbl.csv:2:3: the quotes of this cell don't pair",
    "mydb_d_tbl.csv:2:3: this is no UTF-8 text; save the file with that encoding",
    'mydb_a_tbl.csv:2:3: "cost" names 9, which mydb_b_tbl lacks',
    'mydb_a_tbl.refs:3: mydb_a_tbl has no column "price"',
    'mydb_a_tbl.refs:4: expected "column: shape in table"',
  ]);
});

test("the files that make a table have the same headings, and a key belongs to one of them", () => {
  const folder = mkdtempSync(join(tmpdir(), "tables-"));
  const files = ["general", "feature"].map(name => join(folder, name, "mydb_a_tbl.csv"));
  // The first text goes to `general`, the second to `feature`, each replacing what the previous
  // call left there.
  const write = (...texts: string[]) => {
    for (const [index, text] of texts.entries()) {
      mkdirSync(dirname(files[index]), { recursive: true });
      writeFileSync(files[index], text);
    }
    buildTables([join(folder, "general"), join(folder, "feature")], join(folder, "out"), join(folder, "server"));
  };
  // Key 1 may repeat because both rows stand in one file. This call must not throw.
  write("id,text\n1,a\n1,b\n", "id,text\n2,c\n");
  // Keys 1 and 2 are taken in the first case, so the search for a free one ends at 3. In the last
  // two, one list of headings is longer, and the empty quotes stand for the place where the other
  // has ended.
  for (const [feature, mistake] of [
    ["id,text\n2,c\n1,d\n", /feature.*:3: 1 stands here and in .*; 3 is free/],
    ["text,id\nc,2\n", /feature.*:1: the headings differ .*: "text" in place of "id"/],
    ["id\n2\n", /: "" in place of "text"/],
    ["id,text,note\n2,c,d\n", /: "note" in place of ""/],
  ] as const) {
    // The list holds one matcher, so a second error would fail the test as well.
    const errors = [expect.objectContaining({ message: expect.stringMatching(mistake) })];
    expect(() => write("id,text\n1,a\n", feature)).toThrow(expect.objectContaining({ errors }));
  }
  rmSync(folder, { recursive: true });
});

test("an entrance of the home screen has a row and a sign, and one name", () => {
  const path = "content/tables/mydb_zhujiemiantubiao_tbl.csv";
  const text = readFileSync(path, "utf8");
  // Replacing the row of `btnFund` causes two mistakes: a row without a sign and a sign without a
  // row. The latter has no line to point at.
  const changed = text
    .replace("btnEgg,15,0,砸金蛋", "btnEgg,15,0,彩蛋")
    .replace(/.*btnFund.*/, "99,1,1,btnWish,1,0,许愿,0");
  expect(build({ "mydb_zhujiemiantubiao_tbl.csv": changed })).toEqual([
    "mydb_zhujiemiantubiao_tbl.csv:4: btnWish is 许愿 here, and townSigns lacks it",
    "mydb_zhujiemiantubiao_tbl.csv:18: btnEgg is 彩蛋 here, and townSigns calls it 砸金蛋",
    "mydb_zhujiemiantubiao_tbl.csv: townSigns has btnFund, which needs a row here",
  ]);
});

test("ids are found in cells of any shape", () => {
  expect(idReader("id")("12")).toEqual(["12"]);
  // Where every part of the shape is an id, a cell may hold more parts than the shape shows.
  expect(idReader("id_id")("3_4_5")).toEqual(["3", "4", "5"]);
  expect(idReader("id_count|id_count")("3_100|0_5|4_1")).toEqual(["3", "4"]);
  // A colon in the shape makes it the only separator within an entry, so "4_5" stays whole.
  expect(idReader("id:count|id:count")("3:100|4_5:1")).toEqual(["3", "4_5"]);
  expect(idReader("level_id;level_id")("1_7;2_8")).toEqual(["7", "8"]);
  expect(["", "0"].flatMap(idReader("id_count|id_count"))).toEqual([]);
});

/** A line that gives a table its row class. */
const registration = /registerTpl(?:Parser)?\(\s*(?:"(\w+)"|TplType\.(\w+)),\s*(\w+),?\s*\)/g;

test("the game's tables have the names and columns that the client looks for", async () => {
  const packs = ["nameTable", "templates", "gameTemplates"];
  const tables = new Map(packs.flatMap(pack => [...openPack(join(out.res, "template", pack))]));
  const files = listFiles("client").filter(file => /(?<!\.test)\.ts$/.test(file));
  const texts = files.map(file => readFileSync(file, "utf8"));
  // Importing a module runs it, so only files that define row classes are loaded.
  const withRows = files.filter((_, at) => /extends rows\w+\(/.test(texts[at]));
  const modules: object[] = await Promise.all(withRows.map(file => import(file)));
  const rowClasses: Record<string, { columns: Columns } | undefined> = Object.assign({}, ...modules);

  const known = new Set<string>(Object.values(TplType));
  const missing: string[] = [];
  for (const [, name, constant, rowClass] of texts.flatMap(text => [...text.matchAll(registration)])) {
    const table = name ?? Reflect.get(TplType, constant);
    // Registered names count as known even if `TplType` lacks them, which the last check relies
    // on.
    known.add(table);
    // a few read their records by themselves
    for (const { heading } of Object.values(rowClasses[rowClass]?.columns ?? {}))
      if (heading && tables.get(table)?.indexOf(heading) === -1) missing.push(`${table} lacks ${heading}`);
  }
  expect(missing).toEqual([]);
  // The opposite direction: a packed table that the client has no name for fails here.
  expect([...tables.keys()].filter(name => !known.has(name))).toEqual([]);
});
