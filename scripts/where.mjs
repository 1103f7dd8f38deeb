// Finds a feature by any of its names: a command id, a table, a scene, a class, a file of the server, or a title on the screen.
import { readdirSync, readFileSync } from "node:fs";
import { basename, dirname, join } from "node:path";
import { root } from "./tools.mjs";

const [word] = process.argv.slice(2);
if (!word) {
  console.log('npm run where -- 3.29, and likewise "cangku", "mydb_gemFB_tbl", "VaultManager", "warehouse", "乾坤袋"');
  process.exit(1);
}

const MOST = 3;
const MOST_FILES = 8;
const managers = "client/gamePlay/proxys/renderImpl/sysImple/Managers";
const list = (folder, kind) =>
  readdirSync(join(root, folder), { recursive: true })
    .map(file => join(folder, file).replaceAll("\\", "/"))
    .filter(file => kind.test(file));
const read = file => readFileSync(join(root, file), "utf8");
const nameOf = file => basename(file).replace(/\.\w+$/, "");
const all = (text, pattern) => [...new Set([...text.matchAll(pattern)].map(match => match[1]))];

const client = list(managers, /\.ts$/);
const scenes = new Map(list("content/scenes", /\.tsx$/).map(file => [nameOf(file), file]));
const tables = list("content/tables", /\.csv$/);
const schemas = list("content/protobuf", /\.proto$/).map(file => [file, read(file)]);
const server = list("server/features", /(?<!\.test)\.ts$/).map(file => [file, all(read(file), /"(\d+\.\d+)"/g)]);

/** A folder of the client, and what its classes name: that is a feature. */
const features = [...new Set(client.map(dirname))].map(folder => {
  const own = client.filter(file => dirname(file) === folder);
  const text = own
    .filter(file => !file.endsWith(".test.ts"))
    .map(read)
    .join("\n");
  const ids = all(text, /"(\d+\.\d+)"/g);
  return {
    folder,
    own,
    text,
    ids,
    scenes: all(text, /#ui\/(\w+)UI"/g).flatMap(name => scenes.get(name) ?? []),
    tables: all(text, /registerTplParser\("(\w+)"/g).flatMap(name => tables.filter(file => nameOf(file) === name)),
    schemas: schemas.flatMap(([file, schema]) => (ids.some(id => schema.includes(`"${id}"`)) ? file : [])),
    server: server.flatMap(([file, known]) => (ids.some(id => known.includes(id)) ? file : [])),
  };
});

// of a family of command ids, such as 28, people want the next free one
const commands = [...features.flatMap(({ ids }) => ids), ...schemas.flatMap(([, text]) => all(text, /"(\d+\.\d+)"/g))];
const family = commands.filter(id => id.startsWith(`${word}.`)).map(id => Number(id.split(".")[1]));
if (family.length) {
  console.log(`${word}.${Math.max(...family) + 1} is free`);
  process.exit();
}

const same = name => name.toLowerCase() === word.toLowerCase();
/** From the surest sign to the weakest; the first that finds something counts. */
const signs = [
  ({ folder, own, scenes, tables }) => [folder, ...own, ...scenes, ...tables].map(nameOf).some(same),
  ({ ids }) => ids.includes(word),
  ({ server }) => server.map(nameOf).some(same),
  ({ scenes }) => scenes.some(file => read(file).replaceAll(" ", "").includes(`"${word}"`)),
  ({ scenes }) => scenes.some(file => read(file).includes(word)),
  ({ text }) => text.includes(word),
];
const found = signs.map(sign => features.filter(sign)).find(some => some.length) ?? [];
// what all features share names nearly everything, so those stand first of which the word is the greatest part
const partOf = ({ text }) => text.split(word).length / text.length;
found.sort((one, other) => partOf(other) - partOf(one));

for (const feature of found.slice(0, MOST)) {
  console.log(`\n${feature.folder}\n  ${feature.own.map(file => basename(file)).join(" ")}`);
  for (const kind of ["scenes", "tables", "schemas", "server"]) {
    const files = feature[kind].slice(0, MOST_FILES).join(" ");
    const more = feature[kind].length - MOST_FILES;
    if (files) console.log(`  ${kind}: ${files}${more > 0 ? ` and ${more} more` : ""}`);
  }
}
if (found.length > MOST)
  console.log(
    `\nalso in ${found
      .slice(MOST)
      .map(({ folder }) => folder.slice(managers.length + 1))
      .join(", ")}`,
  );
if (!found.length) {
  const others = [...list("content", /\.(tsx|csv|proto)$/), ...list("server", /\.ts$/), ...list("client", /\.ts$/)];
  const files = others.filter(file => same(nameOf(file)) || read(file).includes(word));
  console.log(files.slice(0, 20).join("\n") || `nothing is called ${word}`);
}
