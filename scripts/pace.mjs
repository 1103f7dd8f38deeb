// Lets a simulated player go through his first weeks; test/pace/main.ts explains it. npm run pace [-- fit]
import { installPackages, needBrowser, script } from "./tools.mjs";

installPackages();
const [first, ...words] = process.argv.slice(2);
const inBrowser = first === "newcomer";
if (inBrowser) await needBrowser();
const run = (...program) => {
  const code = script(...program);
  if (code !== 0) process.exit(code);
};
run("builder/build.ts", ...(inBrowser ? ["--client"] : []));
if (inBrowser) run("test/pace/newcomer.ts", ...words);
else if (first !== "robots" && first !== "bosses") run("test/pace/main.ts", ...process.argv.slice(2));
// bosses and robots are as strong as players, so they follow what was found for these
if (first === "fit") run("builder/build.ts");
if (first === "fit" || first === "bosses") run("test/pace/bosses.ts");
if (first === "fit" || first === "robots") for (const made of ["robots", "rivals"]) run(`test/pace/${made}.ts`);
