import { Enum, type Field, type ReflectionObject, Type } from "protobufjs";
import { isText } from "#client/game/acg/netconnection/wire/Schemas";
import { ContentError } from "../Step";

const header = `// Made from content/protobuf.

/**
 * The messages between client and server.
 *
 * A message that was received is a whole record, such as \`netData.stItem\`: where the server left something out stands 0,
 * false, an empty text or an empty list, and null for a message within the message.
 *
 * A message to be sent may leave things out: \`netData.Body<netData.stItem>\`. What belongs to a command follows from its
 * id, so a misspelt field shows where it is written: \`netData.Request<"3.105">\`. Ids that no schema names take any record.
 *
 * The ids come from the schemas' comments, which begin with "3.105" to the server, "3.41" from the server, or "2.27", both
 * ways.
 */
declare namespace netData {
  /** A message with any of its fields. */
  type Body<Message> = Message extends Uint8Array | string | number | boolean | null
    ? Message
    : Message extends (infer Item)[]
      ? Body<Item>[]
      : { [Name in keyof Message]?: Body<Message[Name]> };

  /** What may be sent with a command id. */
  type Request<Id extends string> = Id extends keyof Requests ? Body<Requests[Id]> : object;
`;

/** How a message's comment begins: "3.105" to the server, "7.3", "7.21" from the server, or "2.27", both ways. */
const opening = /^((?:"[\d.]+x*"(?:, )?)+)(?: (to|from) the server|, both ways)/;

/** A command that carries nothing stands in a comment of its own: "3.36" to the server, empty. */
const emptyCommand = /^\/\/ ((?:"[\d.]+x*"(?:, )?)+ (?:to|from) the server, empty.*)/gm;

/**
 * How a request's comment goes on when its answer has another id: "3.102" to the server, answered as "3.103" and "3.104". The
 * finger that has asked waits for it, unless the request is "unanswered" or may go out "at will": it only asks, or a player
 * wants as much of it as he taps.
 */
const answering =
  /^[^:]*?(?: to the server|, both ways)(?:, empty)?, (?:answered (?:as|by) ((?:"[\d.]+"(?:,\s|\sand\s)?)+)|unanswered|at will)/;

/** Command ids with the names of the messages that they carry, empty for none. */
export interface Commands {
  requests: Map<string, string>;
  answers: Map<string, string>;
  /** The ids under which a request is answered, when that isn't its own. */
  answeredBy: Map<string, string[]>;
}

/** Finds all command ids in the comments of messages, and those of empty commands in the schemas' texts. */
export function findCommands(messages: Type[], texts: string[]): Commands {
  const commands: Commands = { requests: new Map(), answers: new Map(), answeredBy: new Map() };
  const learn = (comment: string, name: string): void => {
    const [, ids = "", way] = comment.match(opening) ?? [];
    const answered = comment.match(answering);
    for (const [, id] of ids.matchAll(/"([^"]+)"/g)) {
      if (way !== "from") add(commands.requests, id, name);
      if (way !== "to") add(commands.answers, id, name);
      if (answered) commands.answeredBy.set(id, answered[1]?.match(/[\d.]+/g) ?? []);
    }
  };
  for (const type of messages) if (type.comment) learn(type.comment, type.name);
  for (const text of texts) for (const [, comment] of text.matchAll(emptyCommand)) learn(comment, "");
  // most answers have the id that follows the request's
  for (const id of commands.requests.keys()) {
    const next = id.replace(/\d+x*$/, last => String(Number.parseInt(last, 10) + 1));
    if (!commands.answeredBy.has(id) && commands.answers.has(next)) commands.answeredBy.set(id, [next]);
  }
  return commands;
}

function add(commands: Map<string, string>, id: string, name: string): void {
  const other = commands.get(id);
  if (other !== undefined)
    throw new ContentError(`"${id}" carries both ${other || "nothing"} and ${name || "nothing"}`, "content/protobuf");
  commands.set(id, name);
}

const indent = (text: string): string => text.replace(/^(?=.)/gm, "  ");

const comment = ({ comment }: ReflectionObject): string =>
  comment ? `/** ${comment.replaceAll("\n", " ").replaceAll("*/", "* /")} */\n` : "";

function typeOf(field: Field): string {
  const { type, resolvedType } = field;
  if (resolvedType instanceof Type) return resolvedType.fullName.slice(1);
  if (type === "bool") return "boolean";
  if (type === "string" || isText(field)) return "string";
  return type === "bytes" ? "Uint8Array" : "number";
}

function writeField(field: Field): string {
  const missing = field.resolvedType instanceof Type ? " | null" : "";
  return `${comment(field)}${field.name}: ${typeOf(field)}${field.repeated ? "[]" : missing};\n`;
}

function writeMessage(type: Type): string {
  const parts = type.nestedArray.filter(part => part instanceof Type);
  const fields = indent(type.fieldsArray.map(writeField).join(""));
  const own = `${comment(type)}interface ${type.name} {${fields && `\n${fields}`}}\n`;
  return parts.length ? `${own}namespace ${type.name} {\n${indent(parts.map(writeMessage).join("\n"))}}\n` : own;
}

/** Messages by the command ids that carry them in one direction. */
function writeCommands(name: string, commands: ReadonlyMap<string, string>): string {
  const lines = [...commands].map(([id, message]) => `"${id}": ${message || "Record<string, never>"};\n`);
  return `interface ${name} {\n${indent(lines.join(""))}}\n`;
}

/** Writes the TypeScript types of all messages of the package. */
export function writeMessageTypes(messages: Type[], { requests, answers }: Commands): string {
  const commands = [writeCommands("Requests", requests), writeCommands("Answers", answers)];
  return `${header}\n${indent([...commands, ...messages.map(writeMessage)].join("\n"))}}\n`;
}

/** Writes a module that tells what each command id carries. */
export function writeCommandModule({ requests, answers, answeredBy }: Commands): string {
  const table = (name: string, commands: ReadonlyMap<string, string>) =>
    `export const ${name}: Readonly<Record<string, string>> = ${JSON.stringify(Object.fromEntries(commands), null, 2)};\n`;
  const others = `/** The ids under which requests are answered, when that isn't their own. For some nobody waits. */\nexport const answeredBy: Readonly<Record<string, readonly string[]>> = ${JSON.stringify(Object.fromEntries(answeredBy), null, 2)};\n`;
  return `// Made from content/protobuf: the messages that command ids carry, empty for none.\n\n${table("requests", requests)}\n${table("answers", answers)}\n${others}`;
}

const valuesOf = ({ values }: Enum): object => values;

/** Values whose names begin with that of their group do without it. */
const writeValues = (group: string, values: object): string =>
  JSON.stringify(
    Object.fromEntries(Object.entries(values).map(([name, value]) => [name.replace(`${group}_`, ""), value])),
  );

/** Writes a module with the values of all enumerations; those within a message stand under its name. */
export function writeCodeModule(messages: Type[], enums: Enum[]): string {
  const groups = messages
    .map(({ name, nestedArray }) => [name, nestedArray.filter(part => part instanceof Enum)] as const)
    .filter(([, parts]) => parts.length);
  const lines = [...groups, ...enums.map(one => [one.name, [one]] as const)].map(
    ([name, parts]) =>
      `export const ${name} = ${writeValues(name, Object.assign({}, ...parts.map(valuesOf)))} as const;\n`,
  );
  return `// Made from content/protobuf: result codes and other values of messages, by their names.\n\n${lines.join("")}`;
}
