import { type Field, type ReflectionObject, Type } from "protobufjs";
import { isText } from "#client/game/acg/netconnection/wire/Schemas";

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

/** How a message's comment begins: "3.105" to the server, "3.41" from the server, or "2.27", both ways. */
const commandIds = {
  Requests: /^"([\d.]+x*)"(?: to the server|, both ways)/,
  Answers: /^"([\d.]+)"(?: from the server|, both ways)/,
};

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
function writeCommands(name: keyof typeof commandIds, messages: Type[]): string {
  const lines = messages.flatMap(type => {
    const id = type.comment?.match(commandIds[name])?.[1];
    return id ? `"${id}": ${type.name};\n` : [];
  });
  return `interface ${name} {\n${indent(lines.join(""))}}\n`;
}

/** Writes the TypeScript types of all messages of the package. */
export function writeMessageTypes(messages: Type[]): string {
  const commands = [writeCommands("Requests", messages), writeCommands("Answers", messages)];
  return `${header}\n${indent([...commands, ...messages.map(writeMessage)].join("\n"))}}\n`;
}
