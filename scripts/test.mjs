// Everything that must hold: the check, the unit tests and the road through a real browser.
import { existsSync, mkdirSync, readFileSync, rmSync } from "node:fs";
import { join } from "node:path";
import { installPackages, needBrowser, root, script, startNode, tool } from "./tools.mjs";

const report = join(root, "build", "test-report.json");

/** How many tests of each file have passed and failed, by its path. */
const counts = new Map();

/** Runs the test files that these arguments choose; false when anything went wrong. */
function runTests(...args) {
  rmSync(report, { force: true });
  const isFine = tool("vitest", "run", "--reporter=default", "--reporter=json", `--outputFile.json=${report}`, ...args);
  // there is none when the tests couldn't even begin
  const { testResults } = existsSync(report) ? JSON.parse(readFileSync(report, "utf8")) : { testResults: [] };
  for (const { name, status, assertionResults } of testResults) {
    const count = wanted => assertionResults.filter(test => test.status === wanted).length;
    // a file that can't be read has no tests
    counts.set(name, { passed: count("passed"), failed: count("failed") || Number(status === "failed") });
  }
  return isFine === 0;
}

installPackages();
await needBrowser();
const built = script("builder/build.ts", "--client") === 0;
// it needs one core, and the unit tests leave it that
const check = startNode("scripts/check.mjs");
mkdirSync(join(root, "build"), { recursive: true });
// no unit test may rely on another one; what a player does in a browser has an order
const units = built && runTests("--project=unit", "--sequence.shuffle.tests", "--sequence.seed=31");
const checked = await check;
let played = built && runTests("--project=road");

// whoever plays in a browser may have waited in vain for a machine that was busy with something else
const failedFiles = [...counts].filter(([, { failed }]) => failed).map(([name]) => name);
if (units && failedFiles.length > 0) {
  console.log(`Once more, one after the other:\n${failedFiles.join("\n")}`);
  played = runTests("--project=road", "--maxWorkers=1", ...failedFiles);
}

const sum = key => [...counts.values()].reduce((all, count) => all + count[key], 0);
const isFine = checked && built && units && played;
const failed = [checked, built].filter(fine => !fine).length + sum("failed");
console.log(`${sum("passed")} passed, ${failed || Number(!isFine)} failed`);
process.exit(isFine ? 0 : 1);
