// Lets a simulated player go through his first fortnight; test/pace/main.ts explains it. npm run pace [-- fit]
import { installPackages, needBrowser, script } from "./tools.mjs";

installPackages();
const [first, ...words] = process.argv.slice(2);
const inBrowser = first === "newcomer";
if (inBrowser) await needBrowser();
if (script("builder/build.ts", ...(inBrowser ? ["--client"] : [])) !== 0) process.exit(1);
process.exit(
  inBrowser ? script("test/pace/newcomer.ts", ...words) : script("test/pace/main.ts", ...process.argv.slice(2)),
);
