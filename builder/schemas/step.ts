import { readFileSync, rmSync } from "node:fs";
import { basename, dirname, join, relative } from "node:path";
import { Enum, Namespace, parse, Root, Type } from "protobufjs";
import { listFiles, out, root, writeFile } from "../files";
import { ContentError, type Step } from "../Step";
import { findCommands, writeCodeModule, writeCommandModule, writeMessageTypes } from "./messageTypes";

const sources = "content/protobuf";
const options = { keepCase: true, alternateCommentMode: true, preferTrailingComment: true };

/** A file in a folder holds messages only: they join the schema file that has the folder's name. */
const isShare = (file: string): boolean => basename(dirname(dirname(file))) === basename(sources);
/** A line of its own, since the parser takes what follows on the same line for a comment on it. */
const shareHead = 'syntax = "proto3"; package netData;\n';
const schemaOf = (file: string): string => (isShare(file) ? `${basename(dirname(file))}.proto` : basename(file));

/** Reads schema files into one package and checks that every message they speak of exists. */
export function readSchemas(files: string[]): { messages: Type[]; enums: Enum[] } {
  const schemas = new Root();
  for (const file of files) {
    try {
      const text = readFileSync(file, "utf8");
      parse(isShare(file) ? shareHead + text : text, schemas, options);
    } catch (error) {
      const [, message, line] = (error as Error).message.match(/^(.*?)(?: \(line (\d+)\))?$/s)!;
      throw new ContentError(message, relative(root, file), Number(line) - Number(isShare(file)) || undefined);
    }
  }
  try {
    schemas.resolveAll();
  } catch (error) {
    throw new ContentError((error as Error).message, sources);
  }
  const found = schemas.lookup("netData", Namespace);
  const parts = found instanceof Namespace ? found.nestedArray : [];
  return { messages: parts.filter(part => part instanceof Type), enums: parts.filter(part => part instanceof Enum) };
}

/** Message types for the compiler, what each command id carries, and the schema files for the client. */
export const schemasStep: Step = {
  name: "schemas",
  reads: ["builder/schemas", "client/game/acg/netconnection/wire", sources],
  run() {
    const files = listFiles(sources).filter(file => file.endsWith(".proto"));
    const { messages, enums } = readSchemas(files);
    const commands = findCommands(
      messages,
      files.map(file => readFileSync(file, "utf8")),
    );
    writeFile(join(out.types, "netData.d.ts"), writeMessageTypes(messages, commands));
    writeFile(join(out.messages, "commands.ts"), writeCommandModule(commands));
    writeFile(join(out.messages, "codes.ts"), writeCodeModule(messages, enums));

    const folder = join(out.res, "protobuf");
    const schemas = new Map<string, string>();
    for (const file of files.sort((a, b) => Number(isShare(a)) - Number(isShare(b))))
      schemas.set(schemaOf(file), (schemas.get(schemaOf(file)) ?? "") + readFileSync(file, "utf8"));
    for (const [name, text] of schemas) writeFile(join(folder, name), text);
    for (const file of listFiles(folder)) if (!schemas.has(basename(file))) rmSync(file);
  },
};
