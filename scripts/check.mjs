// Types, lint and the doors between the folders, side by side.
import { spawn } from "node:child_process";
import { fileOf, installPackages, root, script } from "./tools.mjs";

installPackages();
// the screen classes and message types are generated; the rest of the check reads them
const isBuilt = script("builder/build.ts", "--types") === 0;

const checks = [
  ["types", fileOf("tsc"), "--pretty", "false"],
  ["lint", fileOf("biome"), "check", "--diagnostic-level=warn", "--max-diagnostics=40", "."],
  ["doors", "scripts/doors.mjs"],
];
const results = await Promise.all(
  checks.map(
    ([name, ...args]) =>
      new Promise(resolve => {
        const child = spawn(process.execPath, args, { cwd: root });
        let output = "";
        child.stdout.on("data", data => (output += data));
        child.stderr.on("data", data => (output += data));
        child.on("close", code => resolve({ name, code, output }));
      }),
  ),
);
for (const { name, code, output } of results) {
  if (code !== 0) console.log(output.trimEnd());
  console.log(`${name}: ${code === 0 ? "fine" : "failed"}`);
}
if (!isBuilt) console.log("content: failed");
process.exit(isBuilt && results.every(({ code }) => code === 0) ? 0 : 1);
