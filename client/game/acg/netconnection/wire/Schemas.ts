import { configure, Enum, type Field, type Namespace, parse, type Reader, Root, Type, types, util } from "protobufjs";
import { makeDecoder } from "./decoder";

// 64-bit numbers are plain numbers in this program
util.Long = undefined as never;
configure();

/** One kind of message. Bodies to write may leave fields out; records that were read have them all. */
export interface MessageType {
  /** Says what is wrong with a body; null when it can be written. */
  verify(body: object): string | null;
  encode(body: object): { finish(): Uint8Array };
  /** A function put in its place also reads this message where it stands within others. */
  decode(source: Uint8Array | Reader, length?: number): object;
}

/** Where message types are looked up by their full names, such as "netData.stItem". */
export interface MessageTypes {
  find(path: string): MessageType | undefined;
}

/** The one field that holds bytes; in all others of that type stands text. */
const binaryField = ".netData.pbFightCompressRounds.compressdata";

/** Whether a field of type bytes carries text, as nearly all do. */
export const isText = (field: Field): boolean => field.type === "bytes" && field.fullName !== binaryField;

/** An enumeration can be looked up by its name like a message, but nothing can be read or written as one. */
const noMessage: MessageType = {
  verify: () => "an enumeration, no message",
  encode: () => {
    throw new TypeError("an enumeration, no message");
  },
  decode: () => {
    throw new TypeError("an enumeration, no message");
  },
};

/** The message types that schema files describe. */
export class Schemas implements MessageTypes {
  readonly root = new Root();
  private _types = new Map<string, MessageType>();

  constructor(texts: Iterable<string> = []) {
    for (const text of texts) this.add(text);
  }

  /** Takes in a schema file and gives the names of those that it imports; their order doesn't matter. */
  add(text: string): string[] {
    return parse(text, this.root, { keepCase: true }).imports ?? [];
  }

  /** Throws when one of these messages or a part of any is missing: a file that was cut between two of them still reads. */
  checkWhole(names: readonly string[]): void {
    const find = (space: Namespace, name: string): void => {
      if (!(name in types.basic || space.lookup(name))) throw new Error(`no schema has ${name}`);
    };
    const space = this.root.lookup("netData") as Namespace;
    for (const name of names) find(space, name);
    for (const type of space.nestedArray)
      if (type instanceof Type) for (const field of type.fieldsArray) find(type, field.type);
  }

  find(path: string): MessageType | undefined {
    let type = this._types.get(path);
    if (!type) {
      const found = this.root.lookup(path);
      if (found instanceof Enum) type = noMessage;
      else if (found instanceof Type) type = setUp(found);
      else return undefined;
      this._types.set(path, type);
    }
    return type;
  }
}

/** Makes a type and the types of its parts ready for use, once. */
function setUp(type: Type): Type {
  if (Object.hasOwn(type, "decode")) return type;
  for (const field of type.fieldsArray) if (isText(field)) Object.assign(field, { type: "string", bytes: false });
  type.setup();
  type.decode = makeDecoder(type) as Type["decode"];
  for (const { resolvedType } of type.fieldsArray) if (resolvedType instanceof Type) setUp(resolvedType);
  return type;
}

/**
 * Fetches schema files and, once each, the files that they import. `loaded` is called for every entry of the list,
 * also for one that names a file again.
 */
export async function loadSchemas(
  files: string[],
  fetchText: (file: string) => Promise<string>,
  loaded = (_file: string): void => {},
): Promise<Schemas> {
  const schemas = new Schemas();
  const loading = new Map<string, Promise<unknown>>();
  const load = (file: string): Promise<unknown> => {
    const running =
      loading.get(file) ?? fetchText(file).then(text => Promise.all(schemas.add(text).map(name => load(name))));
    loading.set(file, running);
    return running;
  };
  await Promise.all(files.map(file => load(file).then(() => loaded(file))));
  return schemas;
}
