/*
 * Runs writeDeclarations on a throwaway RiddleManager.ts that provides a manager while no
 * managerTable.ts is among the files, so that its entry counts as missing.
 */
import { mkdtempSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, test } from "vitest";
import { writeDeclarations } from "./step";

test("whoever provides a manager hears which line is missing in managerTable.ts", () => {
  const file = join(mkdtempSync(join(tmpdir(), "managers-")), "RiddleManager.ts");
  writeFileSync(file, 'export class RiddleManager {}\n\nprovideManager("riddle", RiddleManager);\n');
  expect(() => writeDeclarations([file])).toThrow(/RiddleManager\.ts: .* entry\("riddle", "RiddleManager"\)$/);
});
