/*
 * Runs small schemas through readSchemas, findCommands and the writers, and compares the texts and
 * maps that come out. Schemas go through a temporary folder because readSchemas takes paths.
 * Commands with a message are found in the comments of the parsed messages, empty ones only in the
 * raw text, so findCommands is given both.
 */
import { mkdirSync, mkdtempSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, it } from "vitest";
import { findCommands, writeCodeModule, writeMessageTypes } from "./messageTypes";
import { readSchemas } from "./step";

const folder = mkdtempSync(join(tmpdir(), "schemas-"));

/** Puts a schema into a file. */
function schema(text: string): string {
  // The length of the text names the file, so a schema must be read before another of the same
  // length is written.
  const file = join(folder, `${text.length}.proto`);
  writeFileSync(file, `syntax = "proto3";\npackage netData;\n${text}`);
  return file;
}

const letters = `
// "8.3" to the server: opens a letter.
message stMailQuery {
  int64 id = 1; // the letter
  bytes szName = 2;
  repeated stPart parts = 3;
  stPart best = 4;
}
message stPart { bool open = 1; }
// "8.4", "8.5" from the server: how it ended.
message stMailRet {
  enum em_code {
    SUCCESS = 0;
    FULL = 3;
  }
}
// "8.6" to the server, empty: deletes all letters.
`;

it("types what arrives as whole records, and requests by their ids", () => {
  const { messages } = readSchemas([schema(letters)]);
  const types = writeMessageTypes(messages, findCommands(messages, [letters]));
  expect(types).toContain(`  /** "8.3" to the server: opens a letter. */
  interface stMailQuery {
    /** the letter */
    id: number;
    szName: string;
    parts: netData.stPart[];
    best: netData.stPart | null;
  }
`);
  expect(types).toContain(`    "8.3": stMailQuery;`);
});

it("finds what each command carries, and the codes of messages", () => {
  const { messages, enums } = readSchemas([schema(letters)]);
  const { requests, answers, answeredBy } = findCommands(messages, [letters]);
  expect([...requests]).toEqual([
    ["8.3", "stMailQuery"],
    ["8.6", ""],
  ]);
  expect([...answers]).toEqual([
    ["8.4", "stMailRet"],
    ["8.5", "stMailRet"],
  ]);
  // "8.3" names no answer, so the next id, "8.4", is taken because a message carries it; "8.6"
  // gets no entry, as nothing carries "8.7".
  expect([...answeredBy]).toEqual([["8.3", ["8.4"]]]);
  const says = (words: string) => {
    const text = letters.replace('"8.6" to the server, empty', `"8.6" to the server, empty, ${words}`);
    return findCommands(messages, [text]).answeredBy.get("8.6");
  };
  // "unanswered" gives an empty list, not a missing entry, which keeps the next id from being
  // tried.
  expect([says('answered as "8.4" and "8.5"'), says("unanswered")]).toEqual([["8.4", "8.5"], []]);
  // The list of answers may run on to a second comment line, since a line break counts as the
  // space after "and".
  const long = schema(letters.replace("server: opens", 'server, answered as "8.4" and\n// "8.5": opens'));
  expect(findCommands(readSchemas([long]).messages, []).answeredBy.get("8.3")).toEqual(["8.4", "8.5"]);
  expect(writeCodeModule(messages, enums)).toContain(`export const stMailRet = {"SUCCESS":0,"FULL":3} as const;`);
  expect(() => findCommands(messages, [letters.replaceAll("8.6", "8.3")])).toThrow(`"8.3" carries both`);
});

it("says where a mistake is", () => {
  // The head fills two lines, so the second line of this text is the fourth of the file.
  expect(() => readSchemas([schema("message stA {\n  int32 a == 1;\n}")])).toThrow(/\.proto:4: illegal/);
  expect(() => readSchemas([schema("message stA { stNowhere a = 1; }")])).toThrow(/stNowhere/);
});

it("reads a feature's own file, which has no head, from its first line on", () => {
  // A grandparent folder named "protobuf" is what makes readSchemas put the head before the text.
  const room = join(folder, "protobuf", "about_mail");
  mkdirSync(room, { recursive: true });
  const file = join(room, "stamps.proto");
  writeFileSync(file, '// "8.9" to the server: buys a stamp.\nmessage stStamp { int32 kind = 1; }\n');
  expect([...findCommands(readSchemas([file]).messages, []).requests]).toEqual([["8.9", "stStamp"]]);
  writeFileSync(file, "message stStamp {\n  int32 kind;\n}\n");
  expect(() => readSchemas([file])).toThrow(expect.objectContaining({ line: 2 }));
});
