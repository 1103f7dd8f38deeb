import { join } from "node:path";
import { root, writeFile } from "../files";
import { firstHeroes, pictureOf } from "../heroes/families";
import type { Step } from "../Step";
import { fromTables, tableSources } from "../tables/sources";
import { contentOf, sourcesOf, Workshop } from "../Workshop";
import { beingOf } from "./beings";
import { drawModel } from "./draw";
import { effectOf } from "./effects/catalogue";
import { effectTable, modelTable } from "./rows";

const tools = ["builder/models", "builder/art", "builder/fonts.ts"];

/** Models that code names. */
const namedModels = ["102160", "101450"];

/** Who and what moves in the town. */
const townEffects = fromTables(sheets => {
  const town = sheets.find(({ name }) => name === "mydb_zhujiemianspine_tbl");
  return town?.rows.map(({ cells }) => cells[town.headings.indexOf("特效编号")]) ?? [];
});

/** The effects of the skills that the opening story shows, and those that it plays by themselves. */
const storyEffects = fromTables(sheets => {
  const find = (name: string) => sheets.filter(sheet => sheet.name === name);
  const idsOf = (cell = ""): string[] => cell.split("|").map(entry => entry.split("_")[0]);
  const steps = find("mydb_jiazhandou_tbl").flatMap(({ headings, rows }) =>
    rows.map(({ cells }) => ["释放技能", "播放特效id"].map(heading => cells[headings.indexOf(heading)])),
  );
  const skills = new Set(steps.map(([skill]) => skill));
  const shown = find("mydb_skillinfo_tbl").flatMap(({ headings, rows }) => {
    const columns = headings.flatMap((heading, at) => (/特效$/.test(heading) ? [at] : []));
    return rows.filter(({ cells }) => skills.has(cells[0])).flatMap(({ cells }) => columns.map(at => cells[at]));
  });
  return [...shown, ...steps.map(([, effect]) => effect)].flatMap(idsOf).filter(id => /^\d{4,}$/.test(id));
});

/** What every player sees in his first minutes. The rest is drawn when somebody asks for it. */
const firstModels = (): string[] => [
  ...["1001", "1002", "1003", "1004", "1005", "10001", "10002", "10003", "10904", "11916"].map(
    id => `avatar/${id}/${id}.sk`,
  ),
  ...firstHeroes.map(hero => `avatar/${pictureOf(hero)}/${pictureOf(hero)}.sk`),
  ...[
    ...new Set([...townEffects(), ...storyEffects()]),
    "kaishizhandou",
    "10030",
    "1009",
    "10004",
    "1007",
    "1008",
    "1012",
    "1013",
    "1030",
    "1031",
    "1032",
    "1042",
    "1066",
    "shengxingchenggong",
  ].map(id => `effect/${id}/${id}.sk`),
];

/** Skeletons of heroes, monsters and effects, and the rows that tell the game their sizes and times. */
export const modelsStep: Step = {
  name: "models",
  reads: [...tools, "builder/Workshop.ts", "builder/tables", "content/models", ...tableSources],
  async run() {
    writeFile(join(root, "build/tables/mydb_moxingshuju_tbl.csv"), modelTable(namedModels));
    writeFile(join(root, "build/tables/mydb_texiaocanshu_tbl.csv"), effectTable());
    const workshop = new Workshop("models");
    // no model shows the words of pictures
    const code = contentOf(sourcesOf("builder/models/draw.ts", ["builder/art/captions.ts"]));
    for (const address of firstModels()) {
      const id = address.split("/")[1];
      const subject = address.startsWith("avatar/") ? beingOf(id) : effectOf(id);
      await workshop.make(address, code + JSON.stringify(subject), () => drawModel(address)!);
    }
    await workshop.close();
  },
};
