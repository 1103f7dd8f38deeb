import { mkdtempSync, readdirSync, utimesSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, test } from "vitest";
import { clearOld } from "./step";

test("a page that was opened within the last hour finds its files, however old these are", () => {
  const folder = mkdtempSync(join(tmpdir(), "web-"));
  const now = Date.now() / 1000;
  const day = 24 * 3600;
  for (const [file, age] of Object.entries({ older: 3 * day, last: 2 * day, lastToo: 2 * day + 5, now: 0 })) {
    writeFileSync(join(folder, file), "");
    utimesSync(join(folder, file), now - age, now - age);
  }
  clearOld(folder, now * 1000);
  expect(readdirSync(folder)).toEqual(["last", "lastToo", "now"]);
});
