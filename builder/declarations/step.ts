import { readFileSync } from "node:fs";
import { basename, dirname, join, relative } from "node:path";
import { listFiles, out, root, withSlashes, writeFile } from "../files";
import { ContentError, type Step } from "../Step";

/** A line of the generated interfaces: a manager's field or a table, with its type. */
type Line = [name: string, type: string];

const isSource = (file: string): boolean => file.endsWith(".ts") && !file.endsWith(".test.ts");

/** The word by which a file of the client is imported from anywhere: "#client/game/acg/logic/world". */
const importOf = (path: string): string => `#${withSlashes(relative(root, path)).replace(/\.ts$/, "")}`;

/** The type of a class as seen from outside, whether this file exports it or imports it. */
function typeOf(file: string, text: string, name: string): string {
  if (new RegExp(`^export (abstract )?class ${name}\\b`, "m").test(text)) return `import("${importOf(file)}").${name}`;
  const from = text.match(new RegExp(`^import [^;]*\\b${name}\\b[^;]* from "([^"]+)";`, "m"))?.[1];
  if (!from) throw new ContentError(`${name} has to be exported`, relative(root, file));
  return `import("${from.startsWith(".") ? importOf(join(dirname(file), from)) : from}").${name}`;
}

/** The names that files declare themselves, since their type is another one than that of the class. */
function ownNames(text: string, name: string): string[] {
  const blocks = [...text.matchAll(new RegExp(`interface ${name}(?: extends \\w+)? \\{\\n(.*?)\\n {0,2}\\}`, "gs"))];
  return blocks.flatMap(([, body = ""]) => [...body.matchAll(/^ +(\w+)\??:/gm)].map(([, field]) => field!));
}

const rowOf = 'import("#client/game/resource/pattern/resource/templates/columns").RowOf';

/** Finds the managers that files provide and the row classes that they register, and writes their types. */
export function writeDeclarations(files: string[]): string {
  const order = files.find(file => basename(file) === "managerTable.ts");
  const ordered = order ? readFileSync(order, "utf8") : "";
  const managers: Line[] = [];
  const rows: Line[] = [];
  const classes: Line[] = [];
  const declared = new Set<string>();
  for (const file of files) {
    const text = readFileSync(file, "utf8");
    const ownClass = basename(file, ".ts");
    if (file.includes("/sysImple/Managers/") && new RegExp(`^export (abstract )?class ${ownClass}\\b`, "m").test(text))
      classes.push([ownClass, `typeof import("${importOf(file)}").${ownClass}`]);
    for (const name of [...ownNames(text, "Managers"), ...ownNames(text, "TplRows")]) declared.add(name);
    if (/^[ \t]+provideManager\(/m.test(text))
      throw new ContentError("each manager is provided by a line of its own", relative(root, file));
    for (const [, field = "", name = ""] of text.matchAll(/^provideManager\(\s*"(\w+)",\s*(\w+),?\s*\);/gm)) {
      if (!ordered.includes(`entry("${field}",`))
        throw new ContentError(`managerTable.ts needs a line entry("${field}", "${name}")`, relative(root, file));
      managers.push([field, typeOf(file, text, name)]);
    }
    for (const [, table = "", name = ""] of text.matchAll(/\.registerTplParser\(\s*"(\w+)",\s*(\w+),?\s*\)/g))
      if (!ownNames(text, "TplRows").includes(table)) rows.push([table, `${rowOf}<${typeOf(file, text, name)}>`]);
  }
  // a name that two classes have finds neither
  const names = classes.map(([name]) => name);
  const found = classes.filter(([name]) => names.indexOf(name) === names.lastIndexOf(name));
  const write = (lines: Line[]): string =>
    [...new Map(lines)]
      .filter(([name]) => !declared.has(name))
      .sort(([a], [b]) => (a < b ? -1 : 1))
      .map(([name, type]) => `    ${name}: ${type};\n`)
      .join("");
  return `export {};

declare module "#client/game/acg/render/managers" {
  interface Managers {
${write(managers)}  }
}

declare global {
  interface TplRows {
${write(rows)}  }
  /** The classes of the features that \`found\` finds. */
  interface BuiltClasses {
${write(found)}  }
}
`;
}

/** The types of managers in `SysRef` and of the tables' rows, for the compiler. */
export const declarationsStep: Step = {
  name: "declarations",
  reads: ["builder/declarations", "client"],
  run() {
    writeFile(join(out.types, "declared.d.ts"), writeDeclarations(listFiles("client").filter(isSource)));
  },
};
