// Prints one line a figure: ours, the plain way, and their ratio. npm run bench [-- name]
import { installPackages, needBrowser, script } from "./tools.mjs";

installPackages();
await needBrowser();
if (script("builder/build.ts", "--client") !== 0) process.exit(1);
process.exit(script("test/bench/main.ts", ...process.argv.slice(2)));
