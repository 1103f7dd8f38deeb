import { existsSync, readFileSync } from "node:fs";
import { basename, dirname, join, resolve } from "node:path";
import { type Plugin, parseAst } from "vite";
import { listFiles, out, root, withSlashes } from "../files";

/**
 * What runs in the login or in every frame: with it comes all that it names. What only functions of those files name may come
 * later, and until then a call of it says "is not a function".
 */
const running = /\/(telmaro\/\w+|MessageBox|ManagerBase|SoundCtrl|\w+Proxy)\.ts$/;
/** A manager's file says so; they are made as soon as the first part is there. */
const isManager = (text: string): boolean => /^provideManager\(/m.test(text);
/** The start and the login find these classes of the game by name. */
const namedInLogin = `${root}/client/game/acg/render/gamePlay.ts`;
/** What runs when a manager is made, and what that calls; other methods come later. */
const making = ["constructor", "setUp", "initManager", "getNoticeList", "getCallList"];
/** Expressions with a type; all other nodes of this kind are types only. */
const typed = new Set(["TSAsExpression", "TSNonNullExpression", "TSSatisfiesExpression", "TSParameterProperty"]);

/** The beginnings of words such as "#sys/requests", and the folders that they mean. */
const roads = Object.entries<string>(JSON.parse(readFileSync(`${root}/package.json`, "utf8")).imports)
  .filter(([word]) => word.endsWith("*"))
  .map(([word, files]) => [word.slice(0, -1), dirname(files)]);

interface Node {
  type: string;
  name?: string;
  [field: string]: unknown;
}

/** A file of the client. */
class Source {
  readonly text: string;
  /** The files that it imports, also those of which it needs only types, by the words that name them. */
  readonly files = new Map<string, string>();
  /** The names that it imports, with the words for their files. */
  readonly names = new Map<string, { name: string; from: string }>();
  /** Of these names, those that it needs as soon as it is there. */
  needed = new Set<string>();
  /** What its functions and methods do, by their names, until it is known what they need. */
  private readonly _functions = new Map<string, unknown[]>();

  constructor(readonly file: string) {
    this.text = readFileSync(file, "utf8");
    const { body } = parseAst(this.text, { lang: "ts" }) as unknown as { body: Node[] };
    for (const node of body) if (node.type === "ImportDeclaration") this.addImport(node);
    this.findFunctions(body);
    this.run(body);
    for (const name of making) this.call(name);
    if (running.test(file)) this.needed = new Set(this.names.keys());
  }

  private addImport({ source, specifiers, importKind: kind }: Node): void {
    const from = (source as { value: string }).value;
    const road = roads.find(([beginning]) => from.startsWith(beginning));
    const path = road ? join(root, road[1], from.slice(road[0].length)) : resolve(dirname(this.file), from);
    const file = `${withSlashes(path)}.ts`;
    if (!existsSync(file)) return;
    this.files.set(from, file);
    if (kind === "type") return;
    const named = specifiers as { local: Node; imported?: Node; importKind?: string }[];
    for (const { local, imported, importKind } of named)
      if (imported && importKind !== "type") this.names.set(local.name!, { name: imported.name!, from });
    if (named.length && named.every(({ imported }) => imported)) return;
    // nothing can stand for a file that is imported whole, or for what it does
    this.names.set(from, { name: "*", from });
    this.needed.add(from);
  }

  /** Finds the functions and methods, which run only when somebody calls them. */
  private findFunctions(part: unknown): void {
    eachNode(part, node => {
      const { key, id, value, init } = node as Record<string, Node | undefined>;
      const name = (key ?? id)?.name;
      const body = [node, value, init].find(one => one && isFunction(one))?.["body"];
      // a getter's call looks like any other word
      if (node["kind"] === "get" && !node["static"]) this.run(body);
      else if (name && body) this._functions.set(name, [...(this._functions.get(name) ?? []), body]);
      for (const field in node) this.findFunctions(node[field]);
    });
  }

  /** Notes what is needed when this runs. */
  private run(part: unknown): void {
    eachNode(part, node => {
      if (node.type === "ImportDeclaration" || (node.type.startsWith("TS") && !typed.has(node.type))) return;
      if (node.type === "Identifier" && this.names.has(node.name!)) this.needed.add(node.name!);
      if (node.type === "CallExpression") {
        const { name, property } = node["callee"] as Node & { property?: Node };
        this.call(name ?? property?.name ?? "");
      }
      if (!isFunction(node)) for (const field in node) this.run(node[field]);
    });
  }

  private call(name: string): void {
    const bodies = this._functions.get(name);
    this._functions.delete(name);
    this.run(bodies);
  }
}

/** Also asked of plain values, which have no type. */
const isFunction = ({ type }: Partial<Node>): boolean => type?.includes("Function") ?? false;

function eachNode(part: unknown, visit: (node: Node) => void): void {
  if (Array.isArray(part)) for (const one of part) eachNode(one, visit);
  else if (typeof (part as Node | null)?.type === "string") visit(part as Node);
}

/** Whether a file belongs to the game itself, and not to the start and the login. */
const isOfGame = (file: string): boolean => file.startsWith(`${root}/client/gamePlay/`) || file.startsWith(out.ui);

/** Which files come first, and what these import from the others. */
export class Parts {
  private readonly _sources = new Map<string, Source>();
  private readonly _first = new Set<string>();
  /** The imports over the border: file and name, with a name of their own for each. */
  private readonly _places = new Map<string, { file: string; name: string; place: string }>();

  constructor() {
    for (const file of ["client", out.ui].flatMap(listFiles))
      if (/(?<!\.test|\.d)\.ts$/.test(file)) this._sources.set(file, new Source(file));
    for (const { file, text } of this._sources.values())
      if (!isOfGame(file) || file.startsWith(out.ui) || running.test(file) || isManager(text)) this.takeFirst(file);
    for (const file of this._sources.get(namedInLogin)!.files.values()) this.takeFirst(file);
    for (const file of this._first)
      for (const { name, from } of this._sources.get(file)!.names.values()) this.addPlace(this.later(from, file), name);
  }

  /** Takes a file into the first part, with all that it needs at once. */
  private takeFirst(file: string): void {
    const source = this._sources.get(file);
    if (!source || this._first.has(file)) return;
    this._first.add(file);
    for (const [local, { from }] of source.names) {
      const other = source.files.get(from)!;
      // constants, and what else stands alone, are used everywhere and bring nothing with them
      if (source.needed.has(local) || !this._sources.get(other)?.names.size) this.takeFirst(other);
    }
  }

  private addPlace(file: string | undefined, name: string): void {
    const key = `${file} ${name}`;
    if (file && !this._places.has(key)) this._places.set(key, { file, name, place: `place${this._places.size}` });
  }

  /** The file behind an import, if that leads from the first part to the second. */
  later(word: string, importer: string): string | undefined {
    const file = this._first.has(importer) ? this._sources.get(importer)!.files.get(word) : undefined;
    return file && this._sources.has(file) && !this._first.has(file) ? file : undefined;
  }

  /** The program of the first part: its classes by path, as `registerModules` takes them. */
  get first(): string {
    const missing = `import { Missing } from ${JSON.stringify(PLACES)};`;
    return this.classesOf(file => this._first.has(file), [missing], ['"./gamePlay/Missing.ts": { Missing },']);
  }

  /** That of the second, which also puts into their places what the first part imports. */
  get second(): string {
    const places = [...this._places.values()];
    const imports = places.map(
      ({ file, name, place }) => `import { ${name} as ${place} } from ${JSON.stringify(file)};`,
    );
    const fill = `import { fill } from ${JSON.stringify(PLACES)};\nfill([${places.map(({ place }) => place)}]);`;
    return this.classesOf(file => !this._first.has(file), [...imports, fill]);
  }

  /** What the first part imports from the second, in the order in which it is missing at first. */
  get missing(): string[] {
    return Array.from(this._places.values(), ({ name }) => name);
  }

  get places(): string {
    const places = Array.from(this._places.values(), ({ place }) => place).join(", ");
    return `export class Missing { constructor(at) { this.at = at; } }
export let [${places}] = Array.from({ length: ${this._places.size} }, (_, at) => new Missing(at));
export function fill(values) { [${places}] = values; }`;
  }

  /** Stands for a file of the second part. */
  placesOf(wanted: string): string {
    const own = [...this._places.values()].filter(({ file }) => file === wanted);
    return `export { ${own.map(({ name, place }) => `${place} as ${name}`)} } from ${JSON.stringify(PLACES)};`;
  }

  private classesOf(isWanted: (file: string) => boolean, lines: string[], entries: string[] = []): string {
    for (const { file, text } of this._sources.values()) {
      const name = basename(file, ".ts");
      const hasClass = new RegExp(`^export (abstract )?(class|const) ${name}\\b`, "m").test(text);
      if (!hasClass || !isOfGame(file) || !isWanted(file)) continue;
      const own = `class${entries.length}`;
      lines.push(`import { ${name} as ${own} } from ${JSON.stringify(file)};`);
      const path = file.startsWith(out.ui) ? `gamePlay/ui/${name}.ts` : file.slice(`${root}/client/`.length);
      entries.push(`${JSON.stringify(`./${path}`)}: { ${name}: ${own} },`);
    }
    return [...lines, "export default {", ...entries, "};"].join("\n");
  }
}

const PART = "game:";
const FIRST = `${PART}managers`;
const LATER = `${PART}screens`;
/** Holds what the first part imports from files of the second, once these are there. */
const PLACES = "\0places";

/** What a file of the program is called, by the modules in it; nothing for those of the start. */
export const nameOfFile = (modules: readonly string[]): string | undefined =>
  modules.find(id => id.startsWith(`\0${PART}`))?.slice(PART.length + 1) ??
  (modules.some(isOfGame) ? "game" : undefined);

/**
 * The game's program comes in two parts, since most of it is screens that nobody sees before the login. "game:managers" holds
 * their classes and all that these are made of, "game:screens" the others. Files of the first part use those of the
 * second like any others, but not before "baseLoadingOk": until then the names that they import stand for a `Missing`.
 * The page says which files belong to each.
 */
export function twoParts(): Plugin {
  let parts: Parts;
  return {
    name: "two-parts",
    enforce: "pre",
    buildStart() {
      parts = new Parts();
    },
    resolveId(word, importer = "") {
      if (word === FIRST || word === LATER) return `\0${word}`;
      if (word.startsWith(PLACES)) return word;
      const file = parts.later(word, importer);
      return file && PLACES + file;
    },
    load(id) {
      if (id === `\0${FIRST}`) return parts.first;
      if (id === `\0${LATER}`) return parts.second;
      if (id === PLACES) return parts.places;
      return id.startsWith(PLACES) ? parts.placesOf(id.slice(PLACES.length)) : undefined;
    },
    transformIndexHtml: {
      order: "post",
      handler(page, { bundle = {}, filename }) {
        if (!filename.endsWith("index.html")) return [];
        let known = page;
        return [FIRST, LATER].map(part => {
          const file = Object.values(bundle).find(one => "facadeModuleId" in one && one.facadeModuleId === `\0${part}`);
          if (!file || !("imports" in file)) throw new Error(`${part} has no file`);
          const content = [file.fileName, ...file.imports].filter(name => !known.includes(name)).join(" ");
          known += content;
          return { tag: "meta", attrs: { name: part, content }, injectTo: "head" };
        });
      },
    },
  };
}
