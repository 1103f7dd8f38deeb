/*
 * Checks that lookAgain makes a watched reader drop its remembered text, using a real file.
 */
import { mkdtempSync, readFileSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, it } from "vitest";
import { lookAgain, watched } from "./watched";

it("reads anew at once what a step of the build has just written", () => {
  const file = join(mkdtempSync(join(tmpdir(), "watched-")), "rows.csv");
  writeFileSync(file, "one");
  const read = watched([file], () => readFileSync(file, "utf8"));
  expect(read()).toBe("one");
  writeFileSync(file, "one and two");
  // Without this call the second read would come within the patience and give "one".
  lookAgain();
  expect(read()).toBe("one and two");
});
