// Checks which folder may import which, and that nothing goes in a circle where it must not.
import { readdirSync, readFileSync } from "node:fs";
import { basename, dirname, join, normalize } from "node:path";
import { root } from "./tools.mjs";

const aliases = Object.entries(JSON.parse(readFileSync(join(root, "package.json"), "utf8")).imports).map(
  ([name, path]) => [name.replace("*", ""), path.replace("./", "").replace("*.ts", "")],
);

/** What the local world and the builder share with the client: bytes, frames, messages, file formats, and rules. */
const shared = /^client\/(simAPI\/|game\/acg\/netconnection\/wire\/|game\/resource\/format\/|gamePlay\/rules\/)/;
/**
 * Serves two rules: checkDoor bars these folders from gamePlay and build/ui, and isStraight has
 * them searched for circles.
 */
const groundFloor = /^client\/(vudra|simAPI|game|pf|start|customUI|preUI)\//;

/**
 * Paths are relative to the root and use forward slashes on every system, because the patterns
 * below are written that way.
 */
const files = ["engine", "client", "content/scenes", "builder", "server", "test"]
  .flatMap(folder => readdirSync(join(root, folder), { recursive: true }).map(file => join(folder, file)))
  .filter(file => /\.tsx?$/.test(file))
  .map(file => file.replaceAll("\\", "/"));
const known = new Set(files);

/** The project's file that an import names, or the package's name. */
function resolve(file, target) {
  let path = target;
  if (target.startsWith(".")) path = normalize(join(dirname(file), target));
  else {
    // The longest matching prefix wins: with "#a/" and "#a/b/", the target "#a/b/c" takes the
    // second. Without a match the target is a package and keeps its name.
    const alias = aliases.filter(([name]) => target.startsWith(name)).sort((a, b) => b[0].length - a[0].length)[0];
    if (!alias) return target;
    path = alias[1] + target.slice(alias[0].length);
  }
  path = path.replaceAll("\\", "/");
  // A path that matches no listed file is still returned, so that checkDoor can judge it by its
  // folder, as with build/ui, which isn't among the folders read.
  return [path, `${path}.ts`, `${path}.tsx`, `${path}/index.ts`].find(name => known.has(name)) ?? path;
}

/**
 * Group 1 holds what is imported, even over several lines, and is undefined for a bare import "x";
 * group 2 is the module. Lines with import type don't match, since types make no dependency at run
 * time.
 */
const importLine = /^\s*(?:import|export)\s+(?!type\b)(?:([^"';]*?)\s+from\s+)?["']([^"']+)["']/gm;
const problems = [];
const imports = new Map();

for (const file of files) {
  const text = readFileSync(join(root, file), "utf8");
  const test = /\.test\.tsx?$/.test(file) || file.startsWith("test/");
  const targets = [];
  for (const match of text.matchAll(importLine)) {
    const named = match[1]?.match(/^\{([^}]*)\}$/)?.[1];
    // Skips { type A, type B } but keeps { type A, b }. The empty name after a trailing comma
    // doesn't count as a value.
    if (named?.split(",").every(name => !name.trim() || name.trim().startsWith("type "))) continue;
    const target = resolve(file, match[2]);
    targets.push(target);
    if (!test) checkDoor(file, target);
  }
  // Tests may pass through any door, and they stay out of the graph that findCircles walks.
  if (!test) imports.set(file, targets);
  checkName(file, text);
}

/**
 * The rules are tested independently, so one import can add several problems.
 */
function checkDoor(file, target) {
  const say = way => problems.push(`${file} imports ${target}: ${way}`);
  if (/^pixi\.js/.test(target) && !file.startsWith("engine/pixi/"))
    say("PixiJS stays inside engine/pixi; draw through the engine's nodes and painters");
  if (file.startsWith("engine/") && /^(client|content|builder|server|test|build)\//.test(target))
    say("the engine knows no game; give it a hook and set the hook from the client");
  if (file.startsWith("client/") && /^(builder|server|test|content)\//.test(target))
    say("the client meets the rest of the project only over the wire and in built files");
  if (/^(builder|server)\//.test(file) && target.startsWith("client/") && !shared.test(target))
    say(
      "of the client only bytes, wire, file formats and rules are shared (simAPI, netconnection/wire, resource/format, gamePlay/rules)",
    );
  if (file.startsWith("client/gamePlay/rules/") && !shared.test(target) && /^(client|engine|build)\//.test(target))
    say("rules are pure: they get what they need from whoever asks, on the client and on the server");
  if (groundFloor.test(file) && /^(client\/gamePlay|build\/ui)\//.test(target))
    say(
      "the ground floor imports no value of gamePlay; use a notice, a leader by totem, the class registry, or import type",
    );
  if (file.endsWith("/sysImple/SysRef.ts") && /\/Managers\//.test(target))
    say("SysRef imports no manager; a manager provides itself with provideManager");
}

/** A class of the client stands in a file of its own name, so that its full name tells its place. */
function checkName(file, text) {
  // Only the last extension goes, so Vault.test.ts gives "Vault.test", which the pattern below
  // rejects, as it does names in lower case.
  const name = basename(file).replace(/\.tsx?$/, "");
  if (!file.startsWith("client/") || !/^[A-Z]\w*$/.test(name)) return;
  if (!new RegExp(`export\\s+(abstract\\s+)?(class|const|function|enum|interface|type|let)\\s+${name}\\b`).test(text))
    problems.push(`${file} exports no ${name}: the class a.b.C stands in client/a/b/C.ts and is exported by its name`);
}

/** Where modules may go in no circle: everywhere but among the client's managers, which meet through SysRef. */
const isStraight = file => /^(engine|server|builder)\//.test(file) || groundFloor.test(file);

/**
 * Walks the imports depth first. A file is open while it is on the current path, so meeting it
 * again closes a circle: a imports b and b imports a gives "a > b > a". Done files are not walked
 * again.
 */
function findCircles() {
  const state = new Map();
  const walk = (file, path) => {
    if (state.get(file) === "done") return;
    if (state.get(file) === "open") {
      const circle = [...path.slice(path.indexOf(file)), file];
      problems.push(
        `imports go in a circle: ${circle.join(" > ")}; import a type, or move what both need into a module of its own`,
      );
      return;
    }
    state.set(file, "open");
    // Targets without an entry, such as tests, count as importing nothing.
    for (const target of imports.get(file) ?? []) if (isStraight(target)) walk(target, [...path, file]);
    state.set(file, "done");
  };
  for (const file of imports.keys()) if (isStraight(file)) walk(file, []);
}
// Must come after the loop over the files, which fills the graph.
findCircles();

if (problems.length) console.log(problems.join("\n"));
process.exit(problems.length ? 1 : 0);
