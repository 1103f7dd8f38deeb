import { readdirSync, readFileSync } from "node:fs";
import { basename, join } from "node:path";

const folder = join(import.meta.dirname, "../../client/gamePlay/proxys/renderImpl/sysImple/Managers");
let files: ReadonlyMap<string, string> | undefined;

/** The source of a class of the screens: what it has can be told without loading it and all that it needs. */
function sourceOf(className: string): string {
  files ??= new Map(
    (readdirSync(folder, { recursive: true }) as string[]).map(path => [basename(path, ".ts"), join(folder, path)]),
  );
  const file = files.get(className);
  return file ? readFileSync(file, "utf8") : "";
}

/** Whether the program has a manager for this field of `SysRef`. */
export const isProvided = (field: string, className: string): boolean =>
  sourceOf(className).includes(`provideManager("${field}"`);

/** What a field of a new object holds, by its type or its first value. */
const beginnings: readonly (readonly [kind: RegExp, make: () => unknown])[] = [
  [/\bMap\b/, () => new Map()],
  [/\bSet\b/, () => new Set()],
  [/\bRecord\b|: \{| = \{/, () => ({})],
  [/\[/, () => []],
];

/** Methods that do nothing and fields in which nothing is, by name. */
function membersOf(className: string): Map<string, unknown> {
  const source = sourceOf(className);
  const [begin = "", parent] = new RegExp(`class ${className}(?:<.*>)? extends (\\w+)`).exec(source) ?? [];
  const members = parent ? membersOf(parent) : new Map<string, unknown>();
  const lines = source.slice(source.indexOf(begin)).matchAll(/^ {2}(?:readonly |override |async )*(get )?(\w+)(.*)/gm);
  for (const [, getter, name, rest] of lines) {
    const isMethod = !getter && /^(<.*>)?\(/.test(rest);
    members.set(name, isMethod ? () => {} : beginnings.find(([kind]) => kind.test(rest))?.[1]());
  }
  return members;
}

/** Stands in for an object of a class: it does nothing and has nothing but what is given. */
export function silent(className: string, given: object = {}): object {
  let members: Map<string, unknown> | undefined;
  return new Proxy(given, {
    get: (target, name) =>
      name in target ? Reflect.get(target, name) : (members ??= membersOf(className)).get(String(name)),
  });
}
