/*
 * Holds the generated models and their tables against the names, times and marks written down
 * here. Skeletons are read back through drawModel as parsed JSON, the tables as split text, so the
 * tests see what ends up in the files. A motion that is renamed, added or dropped fails here until
 * the lists below follow.
 */
import { expect, test } from "vitest";
import type { SkeletonData } from "#engine/skeleton/SkeletonData";
import { drawModel } from "./draw";
import { effectOf } from "./effects/catalogue";
import { motionsOf } from "./effects/effect";
import { actNames } from "./figures/figure";
import { makeRelic } from "./relic";
import { effectTable, modelTable } from "./rows";

/**
 * Compared after sorting, so the order is free, but each name has to occur exactly once.
 */
const heroMotions =
  "idle run walk hold beaten die bored hit skill attack attack2 attack1_1 attack1_2 attack1_3 cast1 cast2 cast3 cast4 tiaoyue fangun xuanzhuan texiao";

/** Motions of effects that code names, with their marks. */
const effectMotions: Record<string, string> = {
  1014: "zhaomu1:white zhaomu2:open",
  1143: "idle open:open",
  1031: "open loop",
  1042: "open loop",
  1191: "open loop",
  1037: "loop open:open loop2",
  1064: "idle open:open",
  1165: "show loop",
  1171: "show loop",
  1128: "show loop open:open",
  1085: "idle levelup",
  1086: [1, 2, 3, 4, 5].map(n => `taozi${n}_idle taozi${n}_die`).join(" "),
  1129: "texiao1 texiao2 texiao3 texiao4 texiao5 texiao6",
  1117: "animation",
  50034: "animation",
  50033: "kuosan changzhu",
  shengxingchenggong: "shengxing_open shengxing_loop dengjitisheng_open dengjitisheng_loop shenqi_open shenqi_loop",
  login: "idle",
  kaishizhandou: "texiao",
  "10004": "texiao",
  "987654": "texiao",
};

/**
 * Splits at every comma without regard to quotes, so it only suits tables whose cells hold no
 * commas. Trimming drops the newline at the end, which would otherwise become an extra row.
 */
const rowsOf = (table: string): string[][] =>
  table
    .trim()
    .split("\n")
    .map(line => line.split(","));

/**
 * Only for addresses that drawModel knows; for others it gives undefined and this throws.
 */
function read(address: string): SkeletonData {
  return JSON.parse(String(drawModel(address)!.get(address)));
}

test("a figure can do all that the game asks for, in the time that its row tells", () => {
  const { motions, parts } = read("avatar/10001/10001.sk");
  expect(motions.map(({ name }) => name).sort()).toEqual(heroMotions.split(" ").sort());
  expect(parts.length).toBeGreaterThan(15);
  const [headings, ...rows] = rowsOf(modelTable(["102160"]));
  const row = rows.find(([id]) => id === "10001")!;
  // Motions without a column of their own, such as tiaoyue, are passed over. The name is compared
  // along with the time so that a failure tells which motion is off.
  for (const { name, duration } of motions)
    if (headings.includes(name)) expect([name, Number(row[headings.indexOf(name)])]).toEqual([name, duration]);
  // The first id is handed in above, the second is added by modelTable itself; neither may be
  // doubled or lost.
  for (const id of ["102160", "99999993"]) expect(rows.filter(([first]) => first === id)).toHaveLength(1);
  const relic = makeRelic({ icon: "1", name: "昆仑镜", quality: 0, relic: true }, actNames);
  expect(relic.motions.map(({ name }) => name).sort()).toEqual(heroMotions.split(" ").sort());
});

test("effects have the motions and marks that code waits for", () => {
  for (const [id, expected] of Object.entries(effectMotions)) {
    // A motion becomes its name with its marks behind colons, as in "zhaomu2:open". Here the order
    // of the motions counts too.
    const motions = motionsOf(effectOf(id)).map(({ name, marks = [] }) =>
      [name, ...marks.map(mark => mark.name)].join(":"),
    );
    expect([id, motions.join(" ")]).toEqual([id, expected]);
  }
  expect(motionsOf(effectOf("1076")).map(({ name }) => name)).toEqual(expect.arrayContaining(["idle", "walk"]));
  const rows = rowsOf(effectTable());
  // Cells are compared as text, since the table was split and not parsed. The fifth is the
  // duration.
  expect(rows.find(([id, motion]) => id === "1014" && motion === "zhaomu1")).toEqual([
    "1014",
    "zhaomu1",
    "0",
    "0",
    "2600",
    "0",
  ]);
});

test("every address of a model gives its files, always the same, and no other address gives any", () => {
  const files = drawModel("effect/4711/4711.webp")!;
  expect([...files.keys()]).toEqual(["effect/4711/4711.sk", "effect/4711/4711.webp"]);
  // Either ending gives both files, and the buffers have to agree byte for byte.
  expect(drawModel("effect/4711/4711.sk")).toEqual(files);
  const frames = drawModel("effect/215/start/A3.json")!;
  expect(JSON.parse(String(frames.get("effect/215/start/A3.json"))).meta.image).toBe("A3.webp");
  expect([...frames.keys()][1]).toBe("effect/215/start/A3.webp");
  // Refused are an id that differs from its folder, a path that climbs, another folder and another
  // ending.
  for (const address of ["avatar/1/2.sk", "avatar/../../1.sk", "icon/1.png", "effect/1/1.txt"])
    expect(drawModel(address)).toBeUndefined();
});
