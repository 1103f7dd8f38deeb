import { mkdtempSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, it } from "vitest";
import { writeMessageTypes } from "./messageTypes";
import { readMessages } from "./step";

const folder = mkdtempSync(join(tmpdir(), "schemas-"));

/** Puts a schema into a file. */
function schema(text: string): string {
  const file = join(folder, `${text.length}.proto`);
  writeFileSync(file, `syntax = "proto3";\npackage netData;\n${text}`);
  return file;
}

it("types what arrives as whole records, and requests by their ids", () => {
  const types = writeMessageTypes(
    readMessages([
      schema(`
// "8.3" to the server: opens a letter.
message stMailQuery {
  int64 id = 1; // the letter
  bytes szName = 2;
  repeated stPart parts = 3;
  stPart best = 4;
}
message stPart { bool open = 1; }`),
    ]),
  );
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

it("says where a mistake is", () => {
  expect(() => readMessages([schema("message stA {\n  int32 a == 1;\n}")])).toThrow(/\.proto:4: illegal/);
  expect(() => readMessages([schema("message stA { stNowhere a = 1; }")])).toThrow(/stNowhere/);
});
