// Everything that must hold: the check, the unit tests and the road through a real browser.
import { mkdirSync, readFileSync, rmSync } from "node:fs";
import { join } from "node:path";
import { installPackages, needBrowser, root, run, script, tool } from "./tools.mjs";

installPackages();
await needBrowser();
const checked = run(process.execPath, ["scripts/check.mjs"]) === 0;
const built = script("builder/build.ts", "--client") === 0;

const report = join(root, "build", "test-report.json");
mkdirSync(join(root, "build"), { recursive: true });
rmSync(report, { force: true });
const tested =
  built && tool("vitest", "run", "--reporter=default", "--reporter=json", `--outputFile.json=${report}`) === 0;

let passed = 0;
let failed = [checked, built].filter(fine => !fine).length;
try {
  const counts = JSON.parse(readFileSync(report, "utf8"));
  passed = counts.numPassedTests;
  failed += counts.numFailedTests;
} catch {
  failed += 1;
}
if (!tested && failed === 0) failed = 1;
console.log(`${passed} passed, ${failed} failed`);
process.exit(failed ? 1 : 0);
